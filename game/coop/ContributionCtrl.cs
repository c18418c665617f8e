/*
 * Plays a panel and then its lights as a small sequence driven by Update. AnimStart closes the
 * panel; once it rests, ContributionIconAnimStart starts one light after another, and when the
 * counted lights rest open the callback is invoked. m_AnimType holds the stage, and Idle does
 * nothing.
 */
namespace Tomoshibi;

/// <summary>What somebody has done for the others, counted in lights that go on one after another.</summary>
public sealed class ContributionCtrl : Component
{
    public enum AnimType { Idle, Contribution, ContributionIcon }

    const float ICON_ANIM_START_SPACE_TIME = 0.05f;

    [Wired] Animator m_Contribution = null!;
    [Wired] Animator?[] m_ContributionIcons = [];
    int m_ContributionIconNum, m_IconIndex;
    AnimType m_AnimType;
    float m_WaitTime;
    Action? m_FinishedCallBack;

    /// <summary>
    /// Take copes with a count above the number of wired lights.
    /// </summary>
    IEnumerable<Animator?> Counted => m_ContributionIcons.Take(m_ContributionIconNum);

    public void AnimStart(int contributionNum, Action? callback)
    {
        (m_ContributionIconNum, m_FinishedCallBack, m_AnimType) = (contributionNum, callback, AnimType.Contribution);
        m_Contribution.Play("Close");
    }

    /// <summary>All lights at once; the end is still reported in its turn.</summary>
    public void SkipAnimation()
    {
        // With the index at the end, the starting step has nothing left to do, and Update goes on
        // to wait for the lights.
        m_IconIndex = m_ContributionIconNum;
        foreach (var icon in Counted)
            if (icon != null)
                icon.Play("OpenLoop", 1f);
    }

    protected override void Update()
    {
        if (m_AnimType == AnimType.Contribution && IsChangeContribution() && ContributionIconAnimStart())
            m_AnimType = AnimType.ContributionIcon;
        else if (m_AnimType == AnimType.ContributionIcon && IsChangeContributionIcon())
        {
            // Idle is set before the callback, so that a callback may call AnimStart without its
            // new stage being overwritten.
            m_AnimType = AnimType.Idle;
            m_FinishedCallBack?.Invoke();
        }
    }

    bool IsChangeContribution() => m_Contribution.RestsIn("CloseLoop");
    /// <summary>
    /// Empty slots count as done, and with no lights at all this is true at once.
    /// </summary>
    bool IsChangeContributionIcon() => Counted.All(static icon => icon == null || icon.RestsIn("OpenLoop"));

    /// <summary>True when every light has been started.</summary>
    bool ContributionIconAnimStart()
    {
        if (m_IconIndex >= m_ContributionIconNum || m_IconIndex >= m_ContributionIcons.Length)
            return true;
        if (m_WaitTime > 0f)
        {
            // With frames of 0.02, a pause of 0.05 runs down in three, and the next light starts
            // in the fourth.
            m_WaitTime -= Clock.Delta;
            return false;
        }
        // The index moves on even for an empty slot, which still takes its pause.
        var icon = m_ContributionIcons[m_IconIndex++];
        if (icon != null)
            icon.Play("Open");
        m_WaitTime = ICON_ANIM_START_SPACE_TIME;
        return false;
    }
}
