using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_NoticeCtrl.MODE;

namespace Tomoshibi;

/// <summary>Home, and wherever a letter leads.</summary>
sealed class NoticeExits(SceneModes<SQ_NoticeCtrl.MODE> m_Mode, ClickLock m_ClickLock)
{
    public SQ m_JumpSQ { get; private set; }

    public void Return()
    {
        if (!m_ClickLock.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        m_Mode.Change(TO_MY_PAGE_INIT);
    }

    public void Cover(SQ_NoticeCtrl.MODE waiting)
    {
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        m_Mode.Change(waiting);
    }

    public void GoTo(SQ scene)
    {
        m_Mode.Change(FINISH);
        SA.m_SQManager.LoadAsync(scene, null);
    }

    /// <summary>The way that the opened letter offers.</summary>
    public void Follow(cNoticeDetailDialogCtrl dialog, Action showAsRead)
    {
        showAsRead();
        var notice = dialog.noticeVO!;
        switch (notice.NoticeCategory)
        {
            case eNoticeCategory.STORY when notice.Narrator is { } narrator:
                Jump(CharacterInfoArrival.Person(narrator.chara_id, CharacterInfoType.Story));
                break;
            case eNoticeCategory.STORY: break;
            case eNoticeCategory.FOLLOW:
                Jump(FollowArrival.Profile(notice.Info(1)));
                break;
            case eNoticeCategory.REQUEST: Jump(SQ.REQUEST); break;
            case eNoticeCategory.GACHA:
                Jump(GachaArrival.Draw(notice.gacha_control_id));
                break;
            default:
                SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
                dialog.CloseRq(null);
                m_Mode.Change(CLICK_INIT);
                break;
        }
    }

    void Jump(SQ scene)
    {
        if (!m_ClickLock.Take())
            return;
        m_JumpSQ = scene;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        m_Mode.Change(TO_OTHER_SQ_INIT);
    }
}
