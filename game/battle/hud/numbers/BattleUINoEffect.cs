/*
 * Shows a short notice above a character and keeps it there while the character moves. Reset
 * starts it, and Step follows the target and closes it through the same wait as the damage
 * numbers.
 */
namespace Tomoshibi;

/// <summary>Says over somebody's head that a blow did nothing.</summary>
public sealed class BattleUINoEffect : BattleEffectBase
{
    [Wired] Node m_TargetPos = null!;
    [Wired] Animator m_Anim = null!;

    BattleCharacterBase? m_Target;
    float m_HitStopTime;

    public void Reset(BattleAttackData? attackData, BattleCharacterBase? target, float delayTime, bool isPoolObject)
    {
        m_CurrentDestroyTime = 0f;
        m_Target = target;
        // Without a target or attack data the hold is 0, so it closes as soon as it has opened.
        m_HitStopTime = target == null ? 0f : attackData?.HitStopTime ?? 0f;
        if (target == null)
            m_TargetPos.LocalPosition = default;
        // A pooled notice is hidden by Rest when it is done, ready for the next Reset; any other
        // gets no callback.
        Init(isPoolObject ? Rest : null);
        m_Anim.SetTrigger("Open");
        Step();
    }

    void Rest(BattleEffectBase effect)
    {
        Node.Active = false;
        m_Target = null;
    }

    protected override void Step()
    {
        base.Step();
        if (IsEnd)
            return;
        var battle = SQ_BattleCtrl.Instance!;
        // Without a camera or target it stays where it is, but the closing below still runs.
        if (battle.BattleCamera != null && m_Target != null)
        {
            var place = m_Target.Node.Position + new Vector3(0f, m_Target.MiniHpHeight * 0.5f, 0f);
            m_TargetPos.LocalPosition =
                new(CameraUtil.WorldPosToCanvasLocalPosForBattle(battle.BattleCamera.TargetCamera, battle.Canvas, place, Node.Parent!), 0f);
        }
        if (BattleUIDamageNumber.WaitHitStopAnime(m_Anim, ref m_HitStopTime))
            SetEnd();
    }
}
