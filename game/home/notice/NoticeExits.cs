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
                (SVO.m_TransrateCharacterInfoId, SVO.m_CharacterInfoType) = (narrator.chara_id, CharacterInfoType.Story);
                Jump(SQ.CHARACTER_INFO);
                break;
            case eNoticeCategory.STORY: break;
            case eNoticeCategory.FOLLOW:
                SVO.m_JumpFollowUserId = notice.Info(1);
                Jump(SQ.FOLLOW);
                break;
            case eNoticeCategory.REQUEST: Jump(SQ.REQUEST); break;
            case eNoticeCategory.GACHA:
                if (notice.gacha_control_id is not ("" or "null" or "NULL"))
                    SVO.m_JumpInfoToScene = new() { ["gacha_control_id"] = notice.gacha_control_id };
                Jump(SQ.GACHA);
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
        m_JumpSQ = scene;
        m_Mode.Change(TO_OTHER_SQ_INIT);
    });
}
