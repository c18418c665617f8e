/*
 * Runs the stretch in which the person gives something back: chests appear, a message tells of it,
 * the chests open, and this repeats in batches until the entries of return_gift are used up.
 * OnUpdate steps through the modes, and m_RecoverMode holds the loop, showing or opening, to which
 * a timed wait returns. Indices and skip flags live in the window, which changes them itself when
 * a tap skips ahead, so the loops read them afresh at each step. After INPUT_WAIT_INIT the
 * window's click callback sets the next mode.
 */
using static Tomoshibi.CharacterInfo_Common;

namespace Tomoshibi;

/// <summary>What somebody gives back: chests, as many at a time as there are places.</summary>
public sealed class GiftReturn(SQ_CharacterInfo_Gift gift, GiftingMessageCtrl window)
{
    /// <summary>
    /// Gifts left when the current batch began. BeginOpening needs it for the size of the batch,
    /// because GiftResponseIndex has already moved past these gifts by then.
    /// </summary>
    int m_RemainGift;
    float m_WaitTime;
    MODE m_RecoverMode;
    /// <summary>
    /// The message is told once for all batches: after the first, a tap on the shown chests leads
    /// straight to opening them.
    /// </summary>
    bool m_IsShowReturnMessage;

    static List<RewardBase> Gifts => SQ_CharacterInfo_Gift.Answer.return_gift ?? [];
    int LastBox => window.DropItemBoxIndexEnd - 1;

    public void OnUpdate(MODE mode)
    {
        // Runs before the switch and in whatever mode is passed, so letters keep coming while the
        // chests move.
        if (window.isPlay)
            window.UpdateTextSending(false);
        switch (mode)
        {
            case MODE.CHARACTER_GIFT_PRESENT_OPEN_INIT:
                window.Init(true);
                gift.DoReturnRendition();
                window.DropItemBoxIndexStart = 0;
                gift.Mode = MODE.CHARACTER_GIFT_PRESENT_OPEN_LOOP;
                break;
            case MODE.CHARACTER_GIFT_PRESENT_OPEN_LOOP: gift.Mode = MODE.CHARACTER_GIFT_BOX_SHOW_INIT; break;
            case MODE.CHARACTER_GIFT_BOX_SHOW_INIT: BeginShowing(); break;
            case MODE.CHARACTER_GIFT_BOX_SHOW_LOOP: Show(); break;
            case MODE.CHARACTER_GIFT_PRESENT_LOAD_WAIT_INIT: gift.Mode = MODE.CHARACTER_GIFT_PRESENT_LOAD_WAIT_LOOP; break;
            // A tap that skips clears IsDropItemBoxShowing, which ends the wait before its time is
            // up.
            case MODE.CHARACTER_GIFT_PRESENT_LOAD_WAIT_LOOP: CountWaitTime(!window.IsDropItemBoxShowing); break;
            case MODE.CHARACTER_GIFT_PRESENT_BOX_OPEN_INIT:
                Tell();
                gift.Mode = MODE.CHARACTER_GIFT_PRESENT_BOX_OPEN_LOOP;
                break;
            case MODE.CHARACTER_GIFT_PRESENT_BOX_OPEN_LOOP: gift.Mode = MODE.CHARACTER_GIFT_BOX_OPEN_INIT; break;
            case MODE.CHARACTER_GIFT_BOX_OPEN_INIT: BeginOpening(); break;
            case MODE.CHARACTER_GIFT_BOX_OPEN_LOOP: Open(); break;
            case MODE.CHARACTER_GIFT_PRESENT_OPEN_WAIT_INIT: gift.Mode = MODE.CHARACTER_GIFT_PRESENT_OPEN_WAIT_LOOP; break;
            case MODE.CHARACTER_GIFT_PRESENT_OPEN_WAIT_LOOP: CountWaitTime(!window.IsDropItemBoxOpening); break;
            case MODE.CHARACTER_GIFT_PRESENT_CLOSE_INIT:
                window.Init(false);
                gift.Mode = MODE.CHARACTER_GIFT_PRESENT_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_GIFT_PRESENT_CLOSE_LOOP:
                window.SetActiveGiftItemDisplayAll(false);
                // Empties the answer's own list, so that a later look at return_gift finds nothing
                // left. The index and the message flag are reset along with it for the next gift.
                Gifts.Clear();
                window.GiftResponseIndex = 0;
                m_IsShowReturnMessage = false;
                gift.Mode = SQ_CharacterInfo_Gift.Answer.chara_after_care is null ? MODE.CHARACTER_GIFT_LOAD_INIT : MODE.CHARA_BURNISH_API_INIT;
                break;
        }
    }

    void BeginShowing()
    {
        window.DropItemBoxIndex = 0;
        window.IsDropItemBoxShowing = true;
        window.SetCallback(OnReturnGiftBoxOpen);
        // With 7 gifts and 3 places, the batches start with 7, 4 and 1 left and use 3, 3 and 1
        // chests.
        m_RemainGift = Gifts.Count - window.GiftResponseIndex;
        window.DropItemBoxIndexEnd = Math.Min(window.DropItemCtrlListCount, m_RemainGift);
        window.SetActiveAndHideGiftItem(window.DropItemBoxIndexEnd);
        m_RecoverMode = gift.Mode = MODE.CHARACTER_GIFT_BOX_SHOW_LOOP;
    }

    /// <summary>
    /// Each pass fills one chest and then waits, and the wait leads back here. When the batch is
    /// filled, it stays in this mode until the last chest has loaded.
    /// </summary>
    void Show()
    {
        if (!window.IsEndAllDropBoxReference())
        {
            window.SetActiveGiftItemDisplay(window.DropItemBoxIndex++, window.GiftResponseIndex++);
            Wait("GIFT_RETURN_ITEM_BOX_LOAD_TIME", MODE.CHARACTER_GIFT_PRESENT_LOAD_WAIT_INIT);
        }
        else if (window.IsLoadCompleteDropBox(LastBox))
        {
            // Opening goes through the same chests again, so it has to start from the first.
            window.DropItemBoxIndex = 0;
            window.IsDropItemBoxShowing = false;
            gift.Mode = MODE.INPUT_WAIT_INIT;
        }
    }

    void Tell()
    {
        // Needs at least one gift; GiftGrowth checks the count before it enters this path. The
        // first gift lends its title to the message, and with more than one the text for several
        // is used.
        var first = Gifts[0];
        var title = first.m_RewardTitle;
        if (first.m_RewardType == RewardType.ACCESSORY)
            title += text_mast_Proxy.Format("ITEM_ICON_COUNT", first.m_RewardCount);
        window.SetMessageGifting(text_mast_Proxy.Format("CHARACTER_GIFT_RETURN_TEXT_ONE", SVO.on_view_chara.m_chara_mast_VO?.chara_name),
            text_mast_Proxy.Format(Gifts.Count > 1 ? "CHARACTER_GIFT_RETURN_TEXT_MULTI" : "CHARACTER_GIFT_RETURN_TEXT_TWO", title));
        window.MessageOpen();
        m_IsShowReturnMessage = true;
    }

    void BeginOpening()
    {
        // From now on a tap that reaches the callback ends the batch instead of opening it.
        window.SetCallback(OnReturnGiftClose);
        window.IsDropItemBoxOpening = true;
        window.DropItemBoxIndexEnd = Math.Min(window.DropItemCtrlListCount, m_RemainGift);
        m_RecoverMode = gift.Mode = MODE.CHARACTER_GIFT_BOX_OPEN_LOOP;
    }

    void Open()
    {
        if (!window.IsEndAllDropBoxReference())
        {
            var box = window.DropItemBoxIndex++;
            // Set before the chest starts to open, so that its completion finds the callback in
            // place.
            window.SetDropBoxOpenCompleteCallback(box, OnDropBoxOpenCompleteCallback);
            // After a skip the window has already completed the whole batch. The remaining chests
            // are then only counted off, each without animation or delay.
            if (window.IsDropItemBoxOpening)
                window.BoxOpenItemAnimation(box);
            Wait("GIFT_RETURN_ITEM_BOX_OPEN_TIME", MODE.CHARACTER_GIFT_PRESENT_OPEN_WAIT_INIT);
        }
        else if (window.IsOpenDropBox(LastBox))
        {
            window.IsDropItemBoxOpening = false;
            gift.Mode = MODE.INPUT_WAIT_INIT;
        }
    }

    void Wait(string time, MODE mode)
    {
        m_WaitTime = game_const_mast_Proxy.Get_float(time);
        gift.Mode = mode;
    }

    /// <summary>
    /// Time is taken off before the test: with 0.5 left and steps of 0.2, the third call ends the
    /// wait. Then the mode goes back to the loop that asked for it.
    /// </summary>
    void CountWaitTime(bool isSkip)
    {
        m_WaitTime -= Clock.Delta;
        if (m_WaitTime > 0f && !isSkip)
            return;
        m_WaitTime = 0f;
        gift.Mode = m_RecoverMode;
    }

    void OnReturnGiftBoxOpen() =>
        gift.IfFree(() => gift.Mode = m_IsShowReturnMessage ? MODE.CHARACTER_GIFT_BOX_OPEN_INIT : MODE.CHARACTER_GIFT_PRESENT_BOX_OPEN_INIT);

    /// <summary>
    /// GiftResponseIndex counts the gifts already put into chests. At 3 of 7 the chests are cleared
    /// and the next batch begins; at 7 of 7 the window closes.
    /// </summary>
    void OnReturnGiftClose() => gift.IfFree(() =>
    {
        if (window.GiftResponseIndex >= Gifts.Count)
        {
            gift.Mode = MODE.CHARACTER_GIFT_PRESENT_CLOSE_INIT;
            return;
        }
        window.SetActiveGiftItemDisplayAll(false);
        gift.Mode = MODE.CHARACTER_GIFT_BOX_SHOW_INIT;
    });

    static void OnDropBoxOpenCompleteCallback(string rewardType) => SA.m_SoundManagerCtrl.PlaySE(
        rewardType switch
        {
            OutGameConst.gold_coin => OutGameConst.rewardGetSE_GoldCoin,
            OutGameConst.copper_coin => OutGameConst.rewardGetSE_CopperCoin,
            _ => OutGameConst.rewardGetSE_OtherItem
        }, 1f, 1f);
}
