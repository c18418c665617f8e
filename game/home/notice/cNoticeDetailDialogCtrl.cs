/*
 * Fills one dialog for two uses: SetDisplay shows a single letter, and SetDisplayAllReadConfirm
 * asks the question about reading them all. Both choose a Layout preset, apply it through LayOut,
 * and let Say write the body and set up the buttons. The same nodes serve both uses, so each entry
 * sets again what the other may have changed, such as the size, the font and the received panel.
 * Awake ties the optional outer button to the cancel path.
 */
using static Tomoshibi.DialogAutoResizer;

namespace Tomoshibi;

/// <summary>An opened letter; laid out anew, the question before all of them count as read.</summary>
public sealed class cNoticeDetailDialogCtrl : StandardDialogCtrl
{
    static readonly Layout letter = new(ResizeType.L, new(-334f, -44f), new(80f, 160f), new(-80f, -200f), TextPlace.UpperLeft, 36);
    static readonly Layout hint = new(ResizeType.S, new(-401f, -201f), new(80f, 135f), new(-80f, -160f), TextPlace.MiddleCenter, 32);
    /// <summary>
    /// Takes its size, offsets and centring from hint, so a change there moves the question too;
    /// only the font differs, 30 instead of 32.
    /// </summary>
    static readonly Layout question = hint with { FontSize = 30 };

    [Wired] Text m_TitleText = null!, m_ContentText = null!, m_ReceivedTimeText = null!;
    [Wired] Node m_ReceivedPanel = null!, m_ContentTextTransform = null!, m_TitleRoot = null!;
    [Wired(Optional = true)] ButtonCtrl? m_OuterDialogButton;
    /// <summary>The button that closes, alone or beside one that leads on.</summary>
    [Wired] Sprite m_OnlyWay = null!, m_OtherWay = null!;

    public NoticeVO? noticeVO { get; set; }

    protected override void Awake()
    {
        base.Awake();
        // The wiring is optional; without the button neither the click nor the scale below is set
        // up.
        if (m_OuterDialogButton == null)
            return;
        m_OuterDialogButton.SetOnPointerClickCallback(() =>
        {
            if (!m_IsUseCustomSE)
                SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
            OnCancellButton();
        });
        if (SVO.IsIphoneX())
            m_OuterDialogButton.Node.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
    }

    public void SetDisplay(NoticeVO notice)
    {
        noticeVO = notice;
        m_TitleText.Value = text_mast_Proxy.Get_string("NOTICE_CONTENT_TITLE_ADMIN");
        // SetDisplayAllReadConfirm hides this panel, so a letter opened after the question must
        // bring it back.
        m_ReceivedPanel.Active = true;
        m_ReceivedTimeText.Value = notice.ReceivedTime;
        // Only ADMIN shows the letter's own message, so it alone gets the large layout; every
        // other category has a fixed text or none and takes the small one.
        LayOut(notice.NoticeCategory == eNoticeCategory.ADMIN ? letter : hint);
        switch (notice.NoticeCategory)
        {
            case eNoticeCategory.ADMIN: Say(notice.message, null); break;
            case eNoticeCategory.FOLLOW:
                Say(text_mast_Proxy.Get_string("NOTICE_CONTENT_MESSAGE_FOLLOW"), text_mast_Proxy.Get_string("NOTICE_DIALOG_TO_FOLLOW_SCREEN"));
                break;
            case eNoticeCategory.REQUEST:
                Say(text_mast_Proxy.Get_string("NOTICE_CONTENT_MESSAGE_REQUEST"), text_mast_Proxy.Get_string("NOTICE_DIALOG_TO_REQUEST_SCREEN"));
                break;
            case eNoticeCategory.GACHA:
                Say(text_mast_Proxy.Get_string("NOTICE_CONTENT_MESSAGE_GACHA"), text_mast_Proxy.Get_string("NOTICE_DIALOG_TO_GACHA_SCREEN"));
                break;
            case eNoticeCategory.STORY: SayStory(notice.Narrator); break;
            // They have no words and lead nowhere.
            default: Say("", null); break;
        }
    }

    public void SetDisplayAllReadConfirm()
    {
        LayOut(question);
        m_ReceivedPanel.Active = false;
        Say(text_mast_Proxy.Get_string("NOTICE_ALL_READ_CONFIRM_TEXT"), text_mast_Proxy.Get_string("TEXT_YES"));
        // Say changes this button's picture but not whether it is shown; the question needs a way
        // to decline, so it is switched on here.
        if (m_CancellButton != null)
            m_CancellButton.Node.Active = true;
    }

    /// <summary>Who is away or not with the player can't tell anything.</summary>
    void SayStory(CharaVO? narrator)
    {
        // Three outcomes: a salvaged narrator gives the refusal text and no way on, an unknown one
        // (null) the usual text without a way on, and any other the usual text with the button to
        // the story.
        if (narrator is { is_salvage: true })
            Say(text_mast_Proxy.Get_string("NOTICE_REQUEST_CHARACTER_NOT_STORY"), null);
        else
            Say(text_mast_Proxy.Get_string("NOTICE_CONTENT_MESSAGE_STORY"),
                narrator is null ? null : text_mast_Proxy.Get_string("NOTICE_DIALOG_TO_STORY_SCREEN"));
    }

    /// <summary>Without a word for it there is no way on.</summary>
    void Say(string words, string? way)
    {
        m_ContentText.Value = words;
        if (m_CancellButton != null)
            m_CancellButton.SetImageSprite(way is null ? m_OnlyWay : m_OtherWay);
        if (m_DecisionButton == null)
            return;
        m_DecisionButton.SetTitle(way ?? "");
        // Set on every call, so that a button hidden by an ADMIN letter returns with the next
        // FOLLOW one.
        m_DecisionButton.Node.Active = way is not null;
    }

    void LayOut(Layout layout)
    {
        m_AutoResizer.Resize(layout.Size);
        m_ReceivedPanel.AnchoredPosition = layout.ReceivedPanelPosition;
        (m_ContentTextTransform.OffsetMin, m_ContentTextTransform.OffsetMax) = (layout.ContentTextOffsetMin, layout.ContentTextOffsetMax);
        m_ContentText.Place = m_ReceivedTimeText.Place = layout.Place;
        m_ContentText.Size = layout.FontSize;
        // SetDisplay fills the title for every category, but it is seen only in the large layout.
        m_TitleRoot.Active = layout.Size == ResizeType.L;
    }

    sealed record Layout(ResizeType Size, Vector2 ReceivedPanelPosition,
        Vector2 ContentTextOffsetMin, Vector2 ContentTextOffsetMax, TextPlace Place, int FontSize);
}
