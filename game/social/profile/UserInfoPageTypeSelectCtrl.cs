namespace Tomoshibi;

/// <summary>What can be done from a profile: the player's own leads to his deeds, another's to following him.</summary>
public sealed class UserInfoPageTypeSelectCtrl : BaseUI
{
    [Wired] ButtonCtrl m_RecordButton = null!, m_AcheivementButton = null!, m_FollowButton = null!, m_UnfollowButton = null!;

    public void Make(bool isMySelf, bool isFollow)
    {
        m_RecordButton.Node.Active = m_AcheivementButton.Node.Active = isMySelf;
        m_FollowButton.Node.Active = m_UnfollowButton.Node.Active = false;
        if (!isMySelf)
            SetFollow(isFollow);
        m_FollowButton.Enabled = m_UnfollowButton.Enabled = false;
    }

    public void SetFollow(bool isFollow)
    {
        m_UnfollowButton.Node.Active = isFollow;
        m_FollowButton.Node.Active = !isFollow;
    }
}
