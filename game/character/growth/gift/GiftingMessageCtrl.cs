/*
 * Shows the message and the chests of the gift sequence and holds the indices and flags that
 * GiftReturn works with. The message setters only store up to three lines; MessageOpen hands them
 * to the window, and UpdateTextSending must then be called repeatedly until isPlay falls. Chests
 * take their rewards from return_gift by index and open singly or all at once. A tap goes to
 * running text first, then to chests in motion, and only then to the callback given to
 * SetCallback.
 */
using System.Globalization;
using System.Text;
using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>
/// What the viewed person says to a gift, and the chests with what comes back. A tap completes whatever is still on its way; the next one goes on.
/// </summary>
public sealed class GiftingMessageCtrl : Component
{
    /// <summary>
    /// The box_rarity that gets the rare opening sound. Any other value, or a chest without a
    /// reward, gets the normal one.
    /// </summary>
    const int RareBox = 3;

    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    [Wired] AdventureMessageWindowCtrl m_AdventureMessageWindowCtrl = null!;
    [Wired] GoNextCtrl m_GoNextCtrl = null!;
    [Wired] Image m_Background = null!;
    [Wired] Node m_MessageWindowParent = null!;
    [Wired] DropItemCtrl[] m_DropItemCtrlList = [];
    [Wired(Optional = true)] Node? m_IPhoneXBottomFrame;

    Action? m_ClickCallback;
    string m_Message1 = "", m_Message2 = "", m_Message3 = "";

    /// <summary>Letters are still coming.</summary>
    public bool isPlay { get; private set; }
    /// <summary>
    /// GiftReturn sets this flag and the next one when chests begin to appear or to open. SkipBoxes
    /// clears them on a tap, and GiftReturn takes that as the sign to stop waiting.
    /// </summary>
    public bool IsDropItemBoxShowing { get; set; }
    public bool IsDropItemBoxOpening { get; set; }
    /// <summary>The next thing to put into a chest, and the next chest to fill or to open.</summary>
    public int GiftResponseIndex { get; set; }
    public int DropItemBoxIndex { get; set; }
    public int DropItemBoxIndexStart { get; set; }
    /// <summary>Chests in use.</summary>
    public int DropItemBoxIndexEnd { get; set; }
    public int DropItemCtrlListCount => m_DropItemCtrlList.Length;

    static List<RewardBase> Gifts => SVO.m_GiftingResponseVo.return_gift ?? [];

    protected override void Awake()
    {
        m_ButtonCtrl.SetOnPointerClickCallback(OnClick);
        SetActiveGiftItemDisplayAll(false);
        if (m_IPhoneXBottomFrame != null)
            m_IPhoneXBottomFrame.Active = false;
        if (SVO.IsIphoneX())
            m_ButtonCtrl.NormalScale = m_ButtonCtrl.RectTransform.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
    }

    public void Init(bool isBackground)
    {
        m_MessageWindowParent.Active = m_ButtonCtrl.Node.Active = m_Background.Enabled = isBackground;
        m_GoNextCtrl.mfCloseRq();
        // GiftReturn advances the text only while this is true, so unfinished text stops here.
        isPlay = false;
        if (!SVO.IsIphoneX())
            return;
        SA.m_CommonCanvasCtrl.SetIphoneXMessageWidth(m_AdventureMessageWindowCtrl.Node);
        if (m_IPhoneXBottomFrame != null)
            m_IPhoneXBottomFrame.Active = isBackground;
    }

    public void SetCallback(Action? callback) => m_ClickCallback = callback;
    public bool IsMessageWindowParentActive() => m_MessageWindowParent.Active;
    /// <summary>
    /// DropItemBoxIndexEnd lies one past the last chest in use: with an end of 3, chests 0 to 2 are
    /// still to be handled and an index of 3 means done.
    /// </summary>
    public bool IsEndAllDropBoxReference() => DropItemBoxIndex >= DropItemBoxIndexEnd;
    /// <summary>
    /// An index past the list gives false instead of failing, so whoever waits for that chest goes
    /// on waiting.
    /// </summary>
    public bool IsLoadCompleteDropBox(int index) => index < m_DropItemCtrlList.Length && m_DropItemCtrlList[index].IsLoadComplete;
    public bool IsOpenDropBox(int index) => index < m_DropItemCtrlList.Length && m_DropItemCtrlList[index].IsOpen();

    /// <summary>The viewed person speaks.</summary>
    public void SetMessages(string message, string? message2, string message3)
    {
        m_AdventureMessageWindowCtrl.mfSetTalkName(Talker.chara, SVO.on_view_chara.m_chara_mast_VO?.chara_name ?? "");
        // Fills the first two lines, which is why only the third is set here.
        SplitMessage(message);
        m_Message3 = message3;
    }

    public void SetMessageGifting(string message, string message2)
    {
        m_AdventureMessageWindowCtrl.mfSetTalkName(Talker.monologue, "");
        (m_Message1, m_Message2, m_Message3) = (message, message2, "");
    }

    public void SetMessageLevelup(string beforeLevel, string afterLevel) =>
        SetMessageGifting(text_mast_Proxy.Format("CHARACTER_GIFT_LEVELUP_TEXT_ONE", beforeLevel, afterLevel),
            text_mast_Proxy.Get_string("CHARACTER_GIFT_LEVELUP_TEXT_TWO"));

    /// <summary>A backslash and the letter after it end the first line; later ones only go.</summary>
    public void SplitMessage(string message)
    {
        var (first, second) = (new StringBuilder(), new StringBuilder());
        var line = first;
        for (var i = 0; i < message.Length; i++)
        {
            // With backslash-n as the pair, A\nB\nC becomes "A" and "BC". A backslash that is the
            // very last character has no letter after it and stays in the text.
            if (message[i] == '\\' && i + 1 < message.Length)
            {
                line = second;
                // Moves on to the character after the pair, which is appended below. If the pair
                // ends the message, there is none.
                if ((i += 2) >= message.Length)
                    break;
            }
            line.Append(message[i]);
        }
        (m_Message1, m_Message2) = (first.ToString(), second.ToString());
    }

    public void MessageOpen()
    {
        m_AdventureMessageWindowCtrl.mfClearMessageAll();
        m_GoNextCtrl.mfCloseRq();
        // isPlay rises together with the window, so a tap before the first letter already counts
        // as one on running text.
        m_MessageWindowParent.Active = m_Background.Enabled = isPlay = true;
        // All three lines are set each time, empty ones as inactive, so that none is left over
        // from the message before.
        foreach (var (i, line) in (ReadOnlySpan<(int, string)>)[(0, m_Message1), (1, m_Message2), (2, m_Message3)])
        {
            m_AdventureMessageWindowCtrl.mfSetMessageActive(i, line.Length > 0, line.Length > 0);
            m_AdventureMessageWindowCtrl.mfSetMessage(i, line, "", null);
        }
    }

    /// <param name="isSkip">All at once, and with it the chests that are on their way.</param>
    public void UpdateTextSending(bool isSkip)
    {
        if (m_AdventureMessageWindowCtrl.TextSending(isSkip))
        {
            isPlay = false;
            m_GoNextCtrl.mfOpenRq();
        }
        if (isSkip)
            SkipBoxes();
    }

    public void OnClick()
    {
        if (isPlay)
            UpdateTextSending(true);
        else if (!SkipBoxes())
            m_ClickCallback?.Invoke();
    }

    /// <summary>
    /// The two directions are not opposites. True fills only the chests of the batch that are still
    /// due and moves both indices to its end; false empties and hides every chest and leaves the
    /// indices alone.
    /// </summary>
    public void SetActiveGiftItemDisplayAll(bool isActive)
    {
        if (isActive)
            while (!IsEndAllDropBoxReference())
                SetActiveGiftItemDisplay(DropItemBoxIndex++, GiftResponseIndex++);
        else
            foreach (var box in m_DropItemCtrlList)
            {
                Empty(box);
                box.Node.Active = false;
            }
    }

    public void SetActiveGiftItemDisplay(int boxIndex, int responseIndex)
    {
        // Either index may lie past its list, when there are fewer gifts than chests for instance;
        // the call then changes nothing.
        if (boxIndex >= m_DropItemCtrlList.Length || responseIndex >= Gifts.Count)
            return;
        var (box, gift) = (m_DropItemCtrlList[boxIndex], Gifts[responseIndex]);
        box.Node.Active = true;
        // A reward without a count is shown as one piece.
        box.Init(gift, gift.m_RewardCount ?? 1);
        box.Reset(false);
    }

    /// <summary>So many places wait for their chests.</summary>
    public void SetActiveAndHideGiftItem(int showCnt)
    {
        // Take stops at the end of the list if showCnt is larger. Chests beyond showCnt keep their
        // state.
        foreach (var box in m_DropItemCtrlList.Take(showCnt))
        {
            Empty(box);
            box.Node.Active = true;
        }
    }

    /// <summary>
    /// The index is not checked here and must name an existing chest. GiftReturn keeps to that by
    /// capping DropItemBoxIndexEnd at the number of chests.
    /// </summary>
    public void BoxOpenItemAnimation(int index)
    {
        PlayBoxSound(index);
        m_DropItemCtrlList[index].Open();
    }

    public void BoxOpenItemAnimationSkipAll()
    {
        // Starts at 0 rather than at DropItemBoxIndex, so chests in the middle of opening are
        // completed as well as those not yet begun.
        for (var i = 0; i < DropItemBoxIndexEnd; i++)
        {
            PlayBoxSound(i);
            m_DropItemCtrlList[i].Skip();
            m_DropItemCtrlList[i].RemoveSpainStateCompleteCallback();
        }
    }

    public void SetDropBoxOpenCompleteCallback(int index, Action<string> callback)
    {
        if (index < m_DropItemCtrlList.Length)
            m_DropItemCtrlList[index].SetOnOpenCompleteCallBack(callback);
    }

    /// <summary>
    /// True means that the tap was used up here, and OnClick then holds back the callback.
    /// Otherwise one tap would both complete the chests and go on.
    /// </summary>
    bool SkipBoxes()
    {
        if (IsDropItemBoxShowing)
        {
            // Moves DropItemBoxIndex to the end of the batch, so GiftReturn finds nothing left to
            // fill and only waits for the last chest to load.
            SetActiveGiftItemDisplayAll(true);
            IsDropItemBoxShowing = false;
            return true;
        }
        if (!IsDropItemBoxOpening)
            return false;
        BoxOpenItemAnimationSkipAll();
        IsDropItemBoxOpening = false;
        return true;
    }

    static void Empty(DropItemCtrl box)
    {
        box.Init(null, 1);
        box.Hide();
    }

    void PlayBoxSound(int index) => SA.m_SoundManagerCtrl.PlaySE(
        m_DropItemCtrlList[index].DisplayRewardBase?.box_rarity == RareBox
            ? OutGameConst.treasureBoxOpenSE_Rare : OutGameConst.treasureBoxOpenSE_Normal, 1f, 1f);
}
