/*
 * Shows a race's rank as a stamp; SetRank picks the picture, AnimationStart fires the opening, and
 * both IsFinished and SkipAnimation go by the state named in m_LastAnimatorName.
 */
namespace Tomoshibi;

/// <summary>The rank that a race together has reached, as a stamp.</summary>
public sealed class RankImageView : Component
{
    public enum Rank { C, B, A, S }

    [Wired] Image m_Image = null!;
    [Wired] Sprite[] m_RankImages = null!;
    [Wired] Animator m_Animator = null!;
    [Wired(Optional = true)] string m_LastAnimatorName = "OpenLoop";

    /// <summary>
    /// The enum value is the index, so m_RankImages must be wired in the order C, B, A, S.
    /// </summary>
    public void SetRank(Rank rank) => m_Image.Sprite = m_RankImages[(int)rank];
    public void AnimationStart() => m_Animator.SetTrigger("Open");
    public bool IsFinished() => m_Animator.RestsIn(m_LastAnimatorName);

    public void SkipAnimation()
    {
        if (!IsFinished())
            m_Animator.Play(m_LastAnimatorName, 1f);
    }

    public void OnEventPressingStamp() => SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_PvpScoreConfirm, 1f, 1f);
}
