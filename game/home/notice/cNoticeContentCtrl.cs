/*
 * Shows one letter as a row: title, time, a mark for new ones and a seal that comes off when it is
 * tapped. The page fills it through Set and hears of taps through a callback that receives the row
 * itself. Set always starts from the letter, so ForceUpdateContent can redraw the row after the
 * letter has changed.
 */
namespace Tomoshibi;

/// <summary>One letter in the list.</summary>
public sealed class cNoticeContentCtrl : Component
{
    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    [Wired] SlideContentCtrl m_SlideContentCtrl = null!;
    [Wired] Text m_ReceivedTimeText = null!, m_TitleText = null!;
    [Wired] Node m_NewMarkGO = null!;
    [Wired] Animator m_Seal = null!;

    public NoticeVO? ThisNoticeVO { get; set; }
    /// <summary>
    /// Asks about the same state that BreakSeal plays, so the two names have to match.
    /// </summary>
    public bool IsSealBreaking => m_Seal.RestsIn("ComeOff");
    public SlideContentCtrl SlideContentCtrl { get => m_SlideContentCtrl; set => m_SlideContentCtrl = value; }

    protected override void Start() => m_ButtonCtrl.enabledDownScale = false;

    /// <summary>A row that moves can't be hit.</summary>
    protected override void Update() => m_ButtonCtrl.SetInteractiveExceptColor(!m_SlideContentCtrl.IsStart || m_SlideContentCtrl.m_IsEnd);

    /// <param name="isGachaForceRead">Letters about draws count as new until somebody says otherwise.</param>
    public void Set(NoticeVO noticeVO, bool isGachaForceRead)
    {
        ThisNoticeVO = noticeVO;
        m_TitleText.Value = TitleOf(noticeVO);
        m_ReceivedTimeText.Value = noticeVO.ReceivedTime;
        // The row may have shown another letter whose seal was broken.
        RestoreSeal();
        // For a draw letter only the flag counts, even if read_time says it was read.
        m_NewMarkGO.Active = noticeVO.NoticeCategory == eNoticeCategory.GACHA ? !isGachaForceRead : noticeVO.IsUnread;
    }

    /// <summary>
    /// Does nothing for a row that holds no letter yet.
    /// </summary>
    public void ForceUpdateContent(bool isGachaForceRead)
    {
        if (ThisNoticeVO is { } notice)
            Set(notice, isGachaForceRead);
    }

    public void BreakSeal() => m_Seal.Play("ComeOff");
    /// <summary>For a letter that could not be opened.</summary>
    public void RestoreSeal() => m_Seal.Play("Whole");

    public string GetTitle() => m_TitleText.Value;

    public void SetOnStartButtonClickCallback(Action<cNoticeContentCtrl>? callback) => m_ButtonCtrl.SetOnPointerClickCallback(() => callback?.Invoke(this));

    /// <summary>
    /// A name missing from the master data is passed on as null, and kinds not listed get an empty
    /// title. For senders, "FL:7:Ann" gives "Ann", while "FL:7:A:B" has four pieces and is joined
    /// again from the third on.
    /// </summary>
    public static string TitleOf(NoticeVO notice) => notice.NoticeCategory switch
    {
        eNoticeCategory.STORY => text_mast_Proxy.Format("NOTICE_CONTENT_TITLE_STORY",
            chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(notice.Info(1))?.chara_name),
        eNoticeCategory.FOLLOW => text_mast_Proxy.Format("NOTICE_CONTENT_TITLE_FOLLOW", SenderOf(notice.notice_info).ToPlain()),
        eNoticeCategory.ADMIN => text_mast_Proxy.Get_string("NOTICE_CONTENT_TITLE_ADMIN"),
        eNoticeCategory.REQUEST => text_mast_Proxy.Format("NOTICE_CONTENT_TITLE_REQUEST",
            request_mast_Proxy.Get_request_mast_VO(notice.Info(1), notice.Info(2))?.request_name),
        eNoticeCategory.GACHA => text_mast_Proxy.Format("NOTICE_CONTENT_TITLE_GACHA", gacha_control_mast_Proxy.GetGachaNameFromID(notice.gacha_control_id)),
        _ => "",
    };

    /// <summary>A name with colons in it came in pieces.</summary>
    static string SenderOf(string[] info) => info.Length < 4 ? info[^1] : string.Join(text_mast_Proxy.Get_string("TEXT_COLON"), info[2..]);
}
