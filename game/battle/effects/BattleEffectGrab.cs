/*
 * Starts a mark at a given place, without an owner or a timed end, and remembers whom it belongs
 * to. SetEnd triggers the closing of its sequences.
 */
namespace Tomoshibi;

/// <summary>Marks whom one could throw.</summary>
public sealed class BattleEffectGrab : BattleEffectBase
{
    [Wired(Optional = true)] BattleSpineAnimator[] m_BuffAnims = [];
    BattleCharacterBase? m_Parent;

    public BattleCharacterBase? Parent => m_Parent;

    public void Init(BattleCharacterBase parent, Vector3 pos, Vector3 angle, Vector3 scale)
    {
        m_IsInit = true;
        m_Parent = parent;
        (Node.LocalPosition, Node.LocalEulerAngles, Node.LocalScale) = (pos, angle, scale);
        m_CurrentDestroyTime = 0f;
        Init(null);
        // Only the first sequence reports its completion, so it decides when the mark ends.
        // SequenceCompleted listens only in the two sequence time modes.
        if (m_BuffAnims is [var first, ..])
        {
            first.OnComplete -= SequenceCompleted;
            first.OnComplete += SequenceCompleted;
        }
        foreach (var sequence in m_BuffAnims)
            sequence.ResetAnim();
    }

    public override void SetEnd()
    {
        if (m_BuffAnims.Length == 0)
            base.SetEnd();
        foreach (var sequence in m_BuffAnims)
            sequence.SetTrigger();
    }
}
