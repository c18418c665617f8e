/*
 * Holds two pictures for each tab, from which cNoticePageUICtrl.SetTabDisplay takes index 1 for
 * the chosen tab and index 0 for the rest.
 */
namespace Tomoshibi;

/// <summary>The tabs' pictures: closed, open.</summary>
public sealed class cNoticeResourceManager : Component
{
    [Wired] Sprite[] m_TabAllNoticeImageArray = [], m_TabAdminNoticeImageArray = [], m_TabFollowNoticeImageArray = [], m_TabStoryNoticeImageArray = [];

    public Sprite[] TabAllNoticeImageArray => m_TabAllNoticeImageArray;
    public Sprite[] TabAdminNoticeImageArray => m_TabAdminNoticeImageArray;
    public Sprite[] TabFollowNoticeImageArray => m_TabFollowNoticeImageArray;
    public Sprite[] TabStoryNoticeImageArray => m_TabStoryNoticeImageArray;
}
