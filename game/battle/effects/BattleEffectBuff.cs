/*
 * Shows a buff on its bearer, in step with his own time scale and on his bones, while the author
 * is passed on as the root parent whose damage and shader count. Init hangs the traces, starts the
 * base effect and then restarts the sequences. SetEnd asks for a closing, and DestroySelf brings
 * the traces home.
 */
namespace Tomoshibi;

/// <summary>What somebody shows while a buff lasts. Parts of it may hang on his bones.</summary>
public sealed class BattleEffectBuff : BattleEffectBase
{
    [Wired(Optional = true)] BattleSpineAnimator[] m_BuffAnims = [];
    [Wired(Optional = true)] BattleBoneTrace[] m_BoneTraceList = [];

    public void Init(BattleCharacterBase parent, string? animeName, float animeSpeed, float animeOffsetTime, Vector3 pos, Vector3 angle, float sign,
        EFFECT_TURN_TYPE turnType, Vector3 scale, Color color, BattleCharacterBase? author, bool isEndWithAuthorDamage, Action<BattleEffectBase>? onComplete)
    {
        if (parent.Anim is var figure && figure != null)
            foreach (var trace in m_BoneTraceList)
                trace.Init(figure);
        Init(animeName, animeSpeed, parent.GameTimeScaleSelf, animeOffsetTime, pos, angle,
            sign, turnType, scale, color, author, isEndWithAuthorDamage, false, onComplete);
        Init();
    }

    /// <summary>Its sequences begin anew.</summary>
    public void Init()
    {
        foreach (var sequence in m_BuffAnims)
            sequence.ResetAnim();
    }

    /// <summary>Its closing steps play first, if it has any.</summary>
    public override void SetEnd()
    {
        foreach (var sequence in m_BuffAnims)
            sequence.SetTrigger();
        StopParticle();
        if (m_SyncParentAnim != null)
            m_SyncParentAnim.SetEnd();
        // Only a buff without sequences and particles ends by the clock here; otherwise the end
        // must come from its time mode once the closing has played.
        if (m_BuffAnims.Length == 0 && ParticleList.Count == 0)
            base.SetEnd();
    }

    public override void SetNextLoopAnim()
    {
        foreach (var sequence in m_BuffAnims)
            sequence.SetNextLoopAnim();
    }

    public override void DestroySelf(bool fromComplete)
    {
        // Must come before the base call, which hides or destroys Node and whatever hangs under
        // it.
        foreach (var trace in m_BoneTraceList)
            if (trace != null)
                trace.Node.SetParent(Node, keepWorldPlace: false);
        base.DestroySelf(fromComplete);
    }

    public override void ShowEffect(bool isShow)
    {
        base.ShowEffect(isShow);
        // Traces on the bearer's bones are not under Node, so hiding Node would leave them in
        // sight.
        foreach (var trace in m_BoneTraceList)
            trace.Node.Active = isShow;
    }
}
