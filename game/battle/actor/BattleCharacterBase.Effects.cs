/*
 * Sorts each due effect row to the method that carries it out. PlayEffect repeats a bullet row for
 * each target hit where the row asks for it, and PlayEffectInternal then follows the first flag
 * that fits, from camera and orders through pictures and effects to bullets, traps and the shadow.
 * The small members here answer questions of place, size and right that those methods share.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The effect rows of an action, one by one as they come due: things to show, things to send out, and orders.</summary>
public partial class BattleCharacterBase
{
    public Vector3 TempPos { get => m_TempPos; set => m_TempPos = value; }
    /// <summary>Where its running move ends.</summary>
    public Vector3? MoveEndPos => m_MoveEndPos;
    /// <summary>
    /// Below a speed of about 0.00001 the answer is zero, because normalising a zero vector would
    /// give NaN.
    /// </summary>
    public Vector3 MoveVector => m_Speed.LengthSquared() < 1e-10f ? default : Vector3.Normalize(m_Speed);
    public bool IsMoveEndWallCheck => m_BattleMoveData?.Characteristic.HasFlag(MOVE_CHARACTERISTIC.MOVE_END_WALL_CHECK) == true;
    public bool IsChangeSpainSize() => !(MathUtil.IsNear(SpainScale.X, 1f) && MathUtil.IsNear(SpainScale.Y, 1f) && MathUtil.IsNear(SpainScale.Z, 1f));

    public static Vector3 GetMapCenterPosition()
    {
        if (SQ_BattleCtrl.Instance is var battle && battle == null)
            return default;
        return new(battle.Map.MoveArea.Center, 0f);
    }

    /// <summary>May change how fast the world runs.</summary>
    public bool IsPossibleToTimeScale() =>
        RootParent.CharacterType is CHARACTER_TYPE.PLAYER or CHARACTER_TYPE.ENEMY or CHARACTER_TYPE.GIMMICK or CHARACTER_TYPE.PHOTON_ENEMY;

    /// <summary>Somebody else's helper or shadow changes nobody's picture, except while his great art lasts.</summary>
    bool IsMutedForScreen => RootParent.CharacterType switch
    {
        CHARACTER_TYPE.PHOTON_NPC or CHARACTER_TYPE.PHOTON_PLAYER => !IsSuperSkill,
        CHARACTER_TYPE.SHADOW_AVATER or CHARACTER_TYPE.NPC => true,
        _ => false,
    };

    public void PlayEffect(BattleEffectData effectData, float currentTime, bool isCallBackForce)
    {
        if (!effectData.IsBullet || !effectData.IsAttackTargetChild)
        {
            PlayEffectInternal(effectData, currentTime, isCallBackForce, 0);
            return;
        }
        // One bullet for each target, with count as its index in the hit list; with no collider or
        // no hit, none is sent.
        var targets = m_AttackCollider != null ? m_AttackCollider.HitNum : 0;
        for (var count = 0; count < targets; count++)
            PlayEffectInternal(effectData, currentTime, isCallBackForce, count);
    }

    public void PlayEffectInternal(BattleEffectData effectData, float currentTime, bool isCallBackForce, int count)
    {
        if (string.IsNullOrEmpty(effectData.EffectId))
            return;
        // The order counts: isCallBackForce turns any row that isn't camera, order or cut-in into
        // a shown effect, even one marked as bullet or trap. A camera row gets the time it has
        // left: due to end at 2.0 and played at 0.5, it runs 1.5.
        if (effectData.IsCamera)
        {
            if (!IsMutedForScreen)
                Battle.BattleCamera.PlayEffect(this, effectData, effectData.EndTime - currentTime);
        }
        else if (effectData.IsGimmick)
            RunCommand(effectData);
        else if (effectData.IsCutIn)
            StartCutIn(effectData);
        else if (effectData.IsEffect || effectData.IsSpecifyNoScaleTimeEffect || effectData.IsSpecifyTimeEffect || isCallBackForce)
            ShowEffect(effectData);
        else if (effectData.IsChildEffectToWorld || effectData.IsAllStopChildParticleEffect)
            LetEffectsGo(effectData);
        else if (effectData.IsAllChildBulletToWorld)
            LetBulletsGo(effectData);
        else if (effectData.IsBullet)
            SendBullet(effectData, count);
        else if (effectData.IsTrap)
            PlaceGimmick(effectData);
        else if (effectData.IsShadowAvater)
            CallShadow(effectData);
    }

    /// <summary>To the side that the actor faces.</summary>
    Vector3 Mirrored(Vector3 offset) => IsLeft ? offset with { X = -offset.X } : offset;

    /// <summary>
    /// Read the same under every system language, so "0.5" keeps its point. The whole-number form
    /// refuses "1.5"; the other refuses NaN and infinity.
    /// </summary>
    static bool TryNumber(string? text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);
    static bool TryNumber(string? text, out float number) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
}
