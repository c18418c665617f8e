/*
 * Decides what the main button of an opened letter does. Follow first has the list show the letter
 * as read, then either stores a target scene in m_JumpSQ and starts the way out, or just closes
 * the dialog. SQ_NoticeCtrl reads m_JumpSQ once the screen is covered.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_NoticeCtrl.MODE;

namespace Tomoshibi;

/// <summary>Wherever a letter leads.</summary>
sealed class NoticeExits(SceneModes<SQ_NoticeCtrl.MODE> m_Mode, PageFrame<SQ_NoticeCtrl.MODE> page)
{
    public SQ m_JumpSQ { get; private set; }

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
            // Without a narrator there is nobody to go to; this case keeps such a letter out of
            // the default, which would close the dialog.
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

    void Jump(SQ scene) => page.Take(COMMON_SE_OK, () =>
    {
        // Set before the mode, as the way out ends by reading it.
        m_JumpSQ = scene;
        m_Mode.Change(TO_OTHER_SQ_INIT);
    });
}
