/*
 * Shows cut-in pictures and ties the world's time to them. StartCutIn copies a template and either
 * stops the SPECIAL_SKILL layer and keeps the picture in m_CutInEffect, or lets the world run and
 * keeps it in m_BGCutInEffect. Fade, end and skip lead to LetWorldGoOn, which empties
 * m_CutInEffect, so whichever comes first gives the time back and the later ones don't.
 */
using static Tomoshibi.BattleTimeScaleCtrl;

namespace Tomoshibi;

/// <summary>Pictures over the whole battle. Most stop the world; it goes on when they begin to fade, end, or are skipped.</summary>
public partial class BattleCharacterBase
{
    void StartCutIn(BattleEffectData row)
    {
        // Break cut-ins are also left out under apple_flag, and in co-op unless game time already
        // stands at 0.
        if (CharacterType is CHARACTER_TYPE.SHADOW_AVATER or CHARACTER_TYPE.NPC
            || row.IsBreakCutIn && (SVO.common_defines?.apple_flag == true || Battle.IsCoop && Battle.GameTimeScale != 0f)
            || Battle.EffectManager.GetPrefab(row.EffectId!) is not BattleEffectCutIn template)
            return;
        var cutIn = Node.Copy(template.Node).Get<BattleEffectCutIn>()!;
        if (row.IsCutInTimeStop)
        {
            // Must be read before the layer goes to 0. An actor outside game time may have stopped
            // the world himself: then 0 is kept, and the world stays still after the picture.
            m_CutinOldTimeScale = m_NoGameTimeScaleType != NO_TIME_SCALE_TYPE.NON ? Battle.GameTimeScale : 1f;
            Battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SPECIAL_SKILL, 0f, -1f);
            m_CutInEffect = cutIn;
        }
        else
            m_BGCutInEffect = cutIn;
        PlayEffectCutin(cutIn, row);
        if (row.IsCutInFadeStart && cutIn is BattleEffectAnimatorCutIn animated)
            animated.OnFadeInStart = OnCutInFadeStart;
    }

    public virtual void PlayEffectCutin(BattleEffectCutIn cutIn, BattleEffectData row) =>
        BattleUtili.ShowCutInEffect(cutIn, null, null, Vector2.Zero, null, 0f, true, row.IsSignCutIn && IsLeft, row.IsVib, true, OnCutInComplete);

    public void OnCutInFadeStart(BattleEffectBase effectBase)
    {
        // A late call from an older cut-in doesn't match and can't free the world under a newer
        // one.
        if (effectBase == m_CutInEffect)
            LetWorldGoOn();
    }

    public void OnCutInComplete(BattleEffectBase effectBase)
    {
        // After a fade or skip the field is already empty, and only the destroying is left.
        if (effectBase == m_CutInEffect)
            LetWorldGoOn();
        if (effectBase == m_BGCutInEffect)
            m_BGCutInEffect = null;
        effectBase.DestroySelf(false);
    }

    /// <summary>The player has seen enough: the picture plays on behind the display.</summary>
    public void OnSpecialSkillSkipCutIn()
    {
        if (m_CutInEffect == null)
            return;
        m_CutInEffect.Node.MoveToBack();
        LetWorldGoOn();
    }

    void LetWorldGoOn()
    {
        if (m_CutInEffect is BattleEffectAnimatorCutIn animated)
            animated.OnFadeInStart = null;
        m_CutInEffect = null;
        Battle.GameTimeScaleCtrl.Set(TIME_SCALE_LAYER.SPECIAL_SKILL, m_CutinOldTimeScale, -1f);
    }

    /// <summary>The world stays as it is: another command gives it its time back.</summary>
    void RemoveCutIn()
    {
        if (Battle.UIParent.Find("CutIn(Clone)") is not { } cutIn)
            return;
        EngineObject.Destroy(cutIn);
        m_CutInEffect = null;
    }
}
