/*
 * Looks up the owner's animation name in m_Datas and sets the target animators to the index found
 * there. A name without a row falls back to the "else" row. SetEnd closes the effect, after which
 * names are refused until the component is enabled again.
 */
namespace Tomoshibi;

/// <summary>An effect that moves with its owner: each of his animations picks a step of its sequences.</summary>
public sealed class BattleEffectSyncParentAnim : Component
{
    public const string END_ANIM_NAME = "end";
    public const string ELSE_ANIM_NAME = "else";

    public sealed class Data
    {
        public string m_AnimName = "";
        public int m_AnimIndex;
    }

    [Wired] BattleSpineAnimator[] m_Targets = [];
    [Wired] Data[] m_Datas = [];
    bool m_IsEnd;

    public BattleSpineAnimator[] Targets => m_Targets;

    public bool OnParentSetAnim(string animName)
    {
        // The end name gets no "else" fallback, so a missing end row returns false and SetEnd
        // finishes the targets itself.
        if (m_IsEnd || (Find(animName) ?? (animName == END_ANIM_NAME ? null : Find(ELSE_ANIM_NAME))) is not { } found)
            return false;
        SetTargetAnimIndex(found.m_AnimIndex);
        return true;
    }

    public void SetEnd()
    {
        if (!OnParentSetAnim(END_ANIM_NAME))
            foreach (var target in m_Targets)
                target.SetEnd();
        // Set last, because OnParentSetAnim would refuse the end name once this is true.
        m_IsEnd = true;
    }

    public void SetTargetAnimIndex(int animIndex)
    {
        foreach (var target in m_Targets)
            target.SetIndex(animIndex);
    }

    Data? Find(string animName) => Array.Find(m_Datas, data => data.m_AnimName == animName);

    protected override void OnEnable() => m_IsEnd = false;
}
