using static Tomoshibi.BattleCharacterBase;

namespace Tomoshibi;

/// <summary>
/// A lantern-bearer's shadow on the far side of her target: it does what she does, the other way round. It chooses nothing itself;
/// she moves it along with her own steps.
/// </summary>
public sealed class BattleShadowAvater
{
    const float BodyWeightRate = 6f;

    BattlePlayer m_Parent = null!;
    BattlePlayer? m_ShadowPlayer;
    Vector3 m_CenterPos;
    BattleCharacterBase? m_CenterTarget;
    readonly List<BattleCharacterBase> DeadEndTargets = [];

    public BattlePlayer? ShadowPlayer => m_ShadowPlayer;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    BattlePlayer? Following => m_ShadowPlayer != null && m_ShadowPlayer.Mode != CHARA_MODE.SUPER_SKILL_VEZOV_SHADOW_END ? m_ShadowPlayer : null;

    public void Init(BattlePlayer parent) => m_Parent = parent;

    public void Start(BattleCharacterBase? centerTarget, Vector3 pos, CHARA_MODE mode)
    {
        if (m_ShadowPlayer != null)
            OnDeadEndEvent(m_ShadowPlayer);
        m_CenterTarget = centerTarget;
        m_CenterPos = (m_Parent.Node.Position + pos) / 2f;

        var shadow = m_ShadowPlayer = Node.Copy(Battle.PlayerPrefab.Node, m_Parent.Node.Parent).Get<BattlePlayer>()!;
        var person = m_Parent.CharacterVo!;
        var buffs = m_Parent.Buff!.Clone(shadow);
        buffs.DetachBuff(BUFF_ID.VEZOV_SHADOW);
        var size = m_Parent.DamageBodySize;
        var arg = new CharacterBaseInitArg();
        arg.Set(CHARACTER_TYPE.SHADOW_AVATER, REGION.PLAYER, Define.UNIT_ID_UNDEFINE, m_Parent.CharaName, person.level, m_Parent.Status, buffs,
            new BattleInputDummy(), Node.Copy(m_Parent.ImageParam!.Node), null, BattlePlayer.RowOwnersOf(person, isInRace: false), person.chara_id,
            size, size, size, size * BodyWeightRate, 1f, m_Parent.ShadowSize, person.damage_move_weight, OnDeadEndEvent);
        m_Parent.CopyInitForShadow(arg, shadow);
        shadow.Node.Position = shadow.InitialStagePos = pos;
        shadow.IsLeft = !m_Parent.IsLeft;
        shadow.Enabled = false;
        if (shadow.BattleUiMiniHp != null)
            shadow.BattleUiMiniHp.ShowBuffIcon(false);
        shadow.ModeChange(mode);
    }

    /// <summary>One whose bullets still fly waits for them.</summary>
    public void OnPreUpdate()
    {
        DeadEndTargets.RemoveAll(static ended =>
        {
            if (ended != null && ended.BulletList.Count > 0)
                return false;
            if (ended != null)
                EngineObject.Destroy(ended.Node);
            return true;
        });
        if (m_ShadowPlayer != null)
            m_ShadowPlayer.UpdateForShadow();
    }

    public void OnPostUpdate()
    {
        if (Following.Alive() is not { } shadow)
            return;
        if (m_CenterTarget != null && m_CenterTarget.IsDead)
            m_CenterTarget = null;
        if (m_CenterTarget != null)
            m_CenterPos = m_CenterTarget.Node.Position;
        var place = Mirror(m_Parent.Node.Position);
        if (m_CenterTarget == null)
        {
            if (Battle.m_Mode == SQ_BattleCtrl.MODE.WAVE_IN_LOOP)
                m_CenterPos = MiddleOfArea;
            else if (!m_Parent.IsOuterWallThrough)
            {
                var area = Battle.Map.MoveArea;
                Hold(ref place.X, ref m_CenterPos.X, area.X, area.XMax);
                Hold(ref place.Z, ref m_CenterPos.Z, area.Y, area.YMax);
            }
        }
        shadow.SetPos(place, place - shadow.Node.Position);
    }

    static Vector3 MiddleOfArea => new(Battle.Map.MoveArea.Center.X, 0f, Battle.Map.MoveArea.Center.Y);

    /// <summary>The middle gives way by half, so that the next image lies on the edge.</summary>
    static void Hold(ref float place, ref float middle, float min, float max)
    {
        var held = Math.Clamp(place, min, max);
        middle += (held - place) / 2f;
        place = held;
    }

    Vector3 Mirror(Vector3 place) => place with { X = 2f * m_CenterPos.X - place.X };

    public void OnUpdateAfterPos()
    {
        if (Following.Alive() is not { } shadow)
            return;
        shadow.UpdateAfterPos();
        if (m_Parent.IsBoneTrace && shadow.AnimParent != null && m_Parent.AnimParent != null)
            shadow.AnimParent.Position = Mirror(m_Parent.AnimParent.Position);
        if (m_Parent.ThrowParent != null)
            shadow.IsLeft = !m_Parent.ThrowParent.IsLeft;
    }

    public void OnReturn()
    {
        if (Following.Alive() is { } shadow)
            shadow.IsLeft = !m_Parent.IsLeft;
    }

    public void OnModeChange()
    {
        if (Following.Alive() is not { } shadow || m_Parent.Mode.IsSuperSkill())
            return;
        shadow.CurrentSkillindex = m_Parent.CurrentSkillindex;
        shadow.ModeChange(m_Parent.Mode);
    }

    public void OnSwitch()
    {
        if (Following.Alive() is not { } shadow)
            return;
        if (m_CenterTarget == null)
            m_CenterPos = MiddleOfArea;
        shadow.Node.Active = true;
    }

    public void End()
    {
        if (m_ShadowPlayer == null)
            return;
        m_ShadowPlayer.Buff!.DetachBuff(BUFF_ID.VEZOV_SHADOW_AVATER);
        m_ShadowPlayer.Buff.ShowBuffEffect(false);
        m_ShadowPlayer.ModeChange(CHARA_MODE.SUPER_SKILL_VEZOV_SHADOW_END);
    }

    public void HomingFinish() => m_CenterTarget = null;

    public void OnSetNoGameTimeScale(NO_TIME_SCALE_TYPE type)
    {
        if (m_ShadowPlayer != null)
            m_ShadowPlayer.SetNoGameTimeScale(type);
    }

    public void OnChangeTimeScale(bool enableNoTimeScaleFlag)
    {
        if (m_ShadowPlayer != null)
            m_ShadowPlayer.OnChangeTimeScale(enableNoTimeScaleFlag);
    }

    public void OnDeadEndEvent(BattleCharacterBase me)
    {
        DeadEndTargets.Add(me);
        me.Node.Active = false;
        m_ShadowPlayer = null;
    }
}
