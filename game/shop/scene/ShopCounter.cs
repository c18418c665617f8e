/*
 * Runs the exchange counter as a chain of modes, with Step doing the work of the current one. A
 * visit fetches the item box and the offers, builds the parts, loads the banners and slides the
 * list in. From EXCHANGE_LIST_LOOP the player can change tabs, open the exchange dialog with its
 * details, or ask for help. An exchange, a refusal or a new game day leads back to
 * ITEMBOXLIST_API_INIT, and the fresh data then goes into the parts already built. Clicks take the
 * shared clickLock or go through page.Take before they change the mode.
 */
using System.Collections;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_ShopCtrl;
using static Tomoshibi.SQ_ShopCtrl.MODE;

namespace Tomoshibi;

/// <summary>
/// The exchange counter: found things are traded.
/// It has the modes from <see cref="ITEMBOXLIST_API_INIT"/> to <see cref="EXCHANGE_DIALOG_CLOSE_LOOP"/>, and the lessons.
/// </summary>
public sealed class ShopCounter(SceneModes<MODE> mode, PageFrame<MODE> page, ClickLock clickLock, Component scene, ExchangeCounterCtrl parts, ShopKeeper keeper)
{
    /// <summary>
    /// The one error code after which Refuse does not bring the exchange dialog back.
    /// </summary>
    const string Expired = "errors.exchange.expired";
    const TutorialManager.CATEGORY m_TutorialCategory = TutorialManager.CATEGORY.EXCHANGER;

    readonly ListSlide slide = new();
    readonly CharaRenditions renditions = new(parts.m_DialogLayer);
    /// <summary>
    /// Made in Build, so it must not be touched before EXCHANGE_BANNER_LOAD_INIT has run.
    /// </summary>
    MaterialDetails material = null!;
    ExchangerType m_CurrentExchangerType;
    ExchangerDisplayType m_CurrentExchangerDisplayType;
    /// <summary>
    /// m_IsInitialize rises when the list has slid in for the first time; from then on fetched data
    /// refreshes the parts instead of building them. m_IsFirstExchange is true once the keeper has
    /// greeted, not before. isLesson tells whether the running tutorial has to be reported to the
    /// server.
    /// </summary>
    bool m_IsInitialize, m_IsFirstExchange, isLesson;
    /// <summary>Once a visit, even if the server won't note it.</summary>
    bool isTaught;
    /// <summary>The latest exchange was: the question comes again with the offer as it is now.</summary>
    bool isRefused;
    /// <summary>The game day for which the offers were last asked.</summary>
    DateTime day;

    static List<ExchangerVO> Offers => SVO.m_ExchangerList;
    Shop_ExchangeItemListCtrl List => parts.m_ExchangeItemListCtrl;

    /// <summary>The player reads, or listens to somebody else: nobody begins to talk.</summary>
    public bool IsOccupied => mode.Now is EXCHANGE_ITEM_DETAIL_DIALOG_OPEN_LOOP or EXCHANGE_ITEM_DETAIL_DIALOG_LOOP
        or EXCHANGE_ITEM_DETAIL_DIALOG_CLOSE_LOOP or EXCHANGE_LIST_CHECK_LOOP || parts.m_ShopBannerDropDownCtrl.IsOpenBannerList;

    public void Step()
    {
        // The mode is read once a call, so a call does at most one step. A case whose condition is
        // not met yet does nothing, and the same mode is looked at again on the next call.
        switch (mode.Now)
        {
            case ITEMBOXLIST_API_INIT:
                // Noted before the requests go out. If the day changes while they are under way,
                // the list loop still sees a difference and asks again; noted after the answers,
                // that change would be missed.
                day = OutGameUtility.Today;
                mode.Call(ITEMBOXLIST_API_LOOP, static () => ItemBoxProxy.List());
                break;
            case ITEMBOXLIST_API_LOOP: mode.Await(ItemBoxProxy.m_List, EXCHANGE_LIST_API_INIT); break;
            case EXCHANGE_LIST_API_INIT: mode.Call(EXCHANGE_LIST_API_LOOP, ExchangerProxy.List); break;
            // The fork between the first visit, which builds the parts, and every later fetch,
            // which only refills them.
            case EXCHANGE_LIST_API_LOOP: mode.Await(ExchangerProxy.m_ExchangerList, m_IsInitialize ? EXCHANGE_UPDATE_INIT : EXCHANGE_BANNER_LOAD_INIT); break;
            case EXCHANGE_BANNER_LOAD_INIT: Build(); break;
            case EXCHANGE_BANNER_LOAD_LOOP when parts.m_ShopBannerDropDownCtrl.IsLoadCompleted: mode.Change(EXCHANGE_BANNER_LOAD_ERROR_DIALOG_INIT); break;
            case EXCHANGE_BANNER_LOAD_ERROR_DIALOG_INIT: TellOfMissingBanner(); break;
            case EXCHANGE_CONTENTS_INIT: OpenTabs(); break;
            case EXCHANGE_UPDATE_INIT:
                parts.m_ExchangeTicketCtrl.UpdateTicketCount();
                Fill();
                // Fill has to come first, since TakeNewOffer works on the refilled list. It is
                // asked only after a refusal; if it returns false, the player is back at the list.
                // The flag is lowered afterwards, so the next ordinary refresh does not open the
                // dialog.
                mode.Change(isRefused && List.TakeNewOffer() ? EXCHANGE_DIALOG_OPEN_INIT : EXCHANGE_LIST_INIT);
                isRefused = false;
                break;

            case EXCHANGE_LIST_OPEN_INIT: Open(); break;
            // All three animations must have ended before the list takes over, as the tabs and the
            // drop-down move on their own clocks.
            case EXCHANGE_LIST_OPEN_LOOP when slide.IsIn(List) && parts.m_ExchangeTopButtonsCtrl.isAnimationCompleted
                && parts.m_ShopBannerDropDownCtrl.m_IsAnimationCompleted:
                m_IsInitialize = true;
                mode.Change(EXCHANGE_LIST_INIT);
                break;
            case EXCHANGE_LIST_INIT: Greet(); break;
            // Events take their offers along, and what was sold out is back.
            case EXCHANGE_LIST_LOOP when OutGameUtility.Today != day && !parts.m_ShopBannerDropDownCtrl.IsOpenBannerList && SA.m_CommonMenuCtrl.IsClose():
                // No tap has led here, so the lock is set by hand; otherwise a click could change
                // the mode in the middle of the fetch.
                clickLock.IsOn = true;
                mode.Change(ITEMBOXLIST_API_INIT);
                break;
            case EXCHANGE_LIST_CHANGE_CLOSE_INIT:
                slide.Begin();
                List.CloseRq();
                mode.Change(EXCHANGE_LIST_CHANGE_CLOSE_LOOP);
                break;
            // The new content is filled in by Open only after the old list is out, so the player
            // does not see the rows change in place.
            case EXCHANGE_LIST_CHANGE_CLOSE_LOOP when slide.IsOut(List): mode.Change(EXCHANGE_LIST_OPEN_INIT); break;

            case EXCHANGE_DIALOG_OPEN_INIT: OpenDialog(); break;
            case EXCHANGE_DIALOG_OPEN_LOOP when parts.m_ExchangerDialogCtrl.IsOpen():
                parts.m_ExchangerDialogCtrl.LoadIcons();
                page.Listen(EXCHANGE_DIALOG_LOOP);
                break;
            case EXCHANGE_DIALOG_CLOSE_INIT:
                parts.m_ExchangerDialogCtrl.CloseRq(null);
                mode.Change(EXCHANGE_DIALOG_CLOSE_LOOP);
                break;
            case EXCHANGE_DIALOG_CLOSE_LOOP when parts.m_ExchangerDialogCtrl.IsClose():
                // Reset waits until the dialog is closed, because its contents are still visible
                // while it goes.
                parts.m_ExchangerDialogCtrl.Reset();
                parts.m_ExchangerDialogCtrl.Node.Active = false;
                page.Listen(EXCHANGE_LIST_LOOP);
                break;
            case EXCHANGE_MATERIAL_DIALOG_OPEN_LOOP: AwaitMaterial(); break;
            case EXCHANGE_ITEM_DETAIL_DIALOG_OPEN_LOOP when parts.m_ItemDetailsConfirmCtrl.IsOpenDialog(): page.Listen(EXCHANGE_ITEM_DETAIL_DIALOG_LOOP); break;
            // The close button also stops the voices and prepares the keeper's again, so the
            // exchange dialog takes input only when the sound manager has finished loading.
            case EXCHANGE_ITEM_DETAIL_DIALOG_CLOSE_LOOP when parts.m_ItemDetailsConfirmCtrl.IsCloseDialog() && !SA.m_SoundManagerCtrl.m_IsLoading:
                parts.m_ItemDetailsConfirmCtrl.DisableDialog();
                page.Listen(EXCHANGE_DIALOG_LOOP);
                break;

            case EXCHANGE_API_INIT: mode.Call(EXCHANGE_API_LOOP, Exchange); break;
            case EXCHANGE_API_LOOP: mode.Await(ExchangerProxy.m_ExchangerExecute, TakeGoods, Refuse); break;
            // Goods and prices have changed what the player owns, so both lists are fetched again
            // before the counter goes on.
            case EXCHANGE_RECEIVE_DIALOG_CLOSE_LOOP when SA.m_CommonDialogCtrl.IsClose(): mode.Change(ITEMBOXLIST_API_INIT); break;

            // The manager appears some time after LoadUIPrefab was called; if it exists from an
            // earlier lesson, this passes at once.
            case TUTORIAL_LOAD_LOOP when SA.m_TutorialManager != null:
                SA.m_TutorialManager.InitScrollWindow(m_TutorialCategory);
                mode.Change(TUTORIAL_INIT);
                break;
            case TUTORIAL_INIT when SA.m_TutorialManager.TutorialScrollIsOpen():
                // The loading display opened in Explain stays up until the tutorial can be seen.
                SA.m_APILoadingCtrl.CloseRq();
                mode.Change(TUTORIAL_LOOP);
                break;
            case TUTORIAL_LOOP when SA.m_TutorialManager.IsFinishedScrollTutorial():
                // A first lesson is reported before the list returns; one opened by the help
                // button goes straight back.
                mode.Change(isLesson ? TUTORIAL_PROGRESS_API_INIT : EXCHANGE_LIST_INIT);
                break;
            case TUTORIAL_PROGRESS_API_INIT:
                mode.Call(TUTORIAL_PROGRESS_API_LOOP,
                    static () => MemberProxy.TutorialProgress((int)m_TutorialCategory, (int)TutorialManager.PROGRESS.FINISHED));
                break;
            case TUTORIAL_PROGRESS_API_LOOP: mode.Await(MemberProxy.m_TutorialProgress, EXCHANGE_LIST_INIT); break;
        }
    }

    /// <summary>Whatever was refused, the player chooses again.</summary>
    public void Return() => mode.Change(m_IsInitialize ? EXCHANGE_LIST_INIT : RETURN_MY_PAGE_INIT);

    /// <summary>
    /// Wires the parts together, once the item box and the offers are in, because the banner list
    /// is made from the tickets in SVO.item_list. Nothing is shown yet: the pictures named by the
    /// drop-down are awaited in the next mode.
    /// </summary>
    void Build()
    {
        material = new(parts.m_ExchangeMaterialDialog, parts.m_DialogLayer, Leave);
        parts.m_ExchangerDialogCtrl.InitDialog(() => page.Take(COMMON_SE_DECIDE, EXCHANGE_API_INIT),
            () => page.Take(COMMON_SE_CANCEL, EXCHANGE_DIALOG_CLOSE_INIT), OnClickItemDetailsConfirmDialogOpenButton);
        parts.m_HelpButtonCtrl.SetOnPointerClickCallback(HelpButtonCallbackProcess);
        parts.m_ExchangeTicketCtrl.Init();
        parts.m_ShopBannerDropDownCtrl.MayOpen = () => !clickLock.IsOn;
        parts.m_ShopBannerDropDownCtrl.SetOptionClickCallBack(OnUpdateDropDownBannerContent);
        // The drop-down is set up before the list, which is handed its AllBannerIdList below.
        parts.m_ShopBannerDropDownCtrl.Init(CreateSummonBannerList(), List, isOpen =>
        {
            if (isOpen)
                keeper.Hush();
        });
        // The result tells the list whether its tap was accepted: false means that another click
        // holds the lock and nothing has started.
        List.Init(() =>
        {
            if (!clickLock.Take())
                return false;
            keeper.PlayVoiceConfirmExchangeItem();
            mode.Change(EXCHANGE_DIALOG_OPEN_INIT);
            return true;
        }, parts.m_ShopBannerDropDownCtrl.AllBannerIdList);
        mode.Change(EXCHANGE_BANNER_LOAD_LOOP);
    }

    /// <summary>
    /// Tells of one missing picture at a time. Closing the message leads back here, so two missing
    /// pictures give two messages and the third pass finds the list empty and goes on. This ends
    /// only because each one told is taken out of ErrorUrlList.
    /// </summary>
    void TellOfMissingBanner()
    {
        if (parts.m_ShopBannerDropDownCtrl.ErrorUrlList.Count == 0)
        {
            mode.Change(EXCHANGE_CONTENTS_INIT);
            return;
        }
        mode.Change(EXCHANGE_BANNER_LOAD_ERROR_DIALOG_LOOP);
        SA.m_APIErrorDialogCtrl.TellNextMissing(parts.m_ShopBannerDropDownCtrl.ErrorUrlList, () => mode.Change(EXCHANGE_BANNER_LOAD_ERROR_DIALOG_INIT));
    }

    void OpenTabs()
    {
        m_CurrentExchangerType = FirstType();
        parts.m_ExchangeTopButtonsCtrl.Init(m_CurrentExchangerType, OnClickExchangerTypeButton, OnClickExchangerDisplyTypeButton);
        parts.m_ExchangeTopButtonsCtrl.OpenRq();
        mode.Change(EXCHANGE_LIST_OPEN_INIT);
    }

    void OnClickExchangerTypeButton(ExchangerType type) => page.Take(COMMON_SE_TAB_TAP, () =>
    {
        // Only the choice changes here; the rows follow in Open, after the old list has slid out.
        m_CurrentExchangerType = type;
        parts.m_ExchangeTopButtonsCtrl.ChangeDisplayExchangeType(type);
        mode.Change(EXCHANGE_LIST_CHANGE_CLOSE_INIT);
    });

    void OnClickExchangerDisplyTypeButton() => page.Take(COMMON_SE_OK, () =>
    {
        m_CurrentExchangerDisplayType = m_CurrentExchangerDisplayType == ExchangerDisplayType.All ? ExchangerDisplayType.Exchangable : ExchangerDisplayType.All;
        parts.m_ExchangeTopButtonsCtrl.ChangeSpriteDisplayButton(m_CurrentExchangerDisplayType == ExchangerDisplayType.All);
        mode.Change(EXCHANGE_LIST_CHANGE_CLOSE_INIT);
    });

    /// <summary>The choice has sounded already.</summary>
    void OnUpdateDropDownBannerContent()
    {
        // Takes the lock directly instead of through page.Take, which would want a sound.
        if (clickLock.Take())
            mode.Change(EXCHANGE_LIST_CHANGE_CLOSE_INIT);
    }

    /// <summary>The tab of the event from whose page the player comes; otherwise the first that has something.</summary>
    ExchangerType FirstType()
    {
        if (SVO.QuestJumpState == SQ_QuestPageCtrl.JUMP_STATE_FROM_EXCHANGE && SVO.m_SelectQuestListVO is { } quests
            && event_control_mast_Proxy.GetEventControlMastFromEventId(quests.event_id ?? "") is { } row)
            return row.sub_category switch
            {
                0 when row.event_type == OutGameConst.EVENT_TYPE_LEVELUP_EVENT => ExchangerType.Subjugation,
                0 or 3 => ExchangerType.Event,
                1 => ExchangerType.Collection,
                2 => ExchangerType.Character,
                _ => ExchangerType.Event,
            };
        // The order of the tabs decides, not that of the offers. If the tabs run A, B, C and the
        // offers are of C and B, the result is B; without offers it is Event.
        var present = Offers.Select(static offer => offer.ExchangerType).ToHashSet();
        return Shop_ExchangeTopButtons.ExchangeTabLabelList.FirstOrDefault(present.Contains, ExchangerType.Event);
    }

    /// <summary>The soonest to end first; those without an end come last.</summary>
    static List<ExchangeDropdownBannerData> CreateSummonBannerList() =>
        [.. SVO.item_list.GetSupriseTicketIdList()
            .OrderBy(static id => SVO.item_list.GetItemVoFromId(id)?.validation_to_time is > 0 and var end ? end : long.MaxValue)
            .Select(BannerOf).OfType<ExchangeDropdownBannerData>()];

    /// <summary>
    /// Null for a ticket with neither a summon event nor a row of its own; CreateSummonBannerList
    /// drops those. A ticket with only the row gets a banner without a picture address.
    /// </summary>
    static ExchangeDropdownBannerData? BannerOf(string ticket)
    {
        var summons = gacha_exchange_bridge_mast_Proxy.GetMastByItemID(ticket) is { } bridge
            ? SVO.m_CharaSurpriseTicketExchangerEventList.Find(entry => entry.gacha_conrol_id == bridge.gacha_control_id)
            : null;
        return summons is null && exchange_ticket_mast_Proxy.GetMasterFromID(ticket) is null ? null
            : new(ExchangerType.Special, null, 1, summons?.image_url ?? "", ticket, ExchangerBannerType.Event);
    }

    void Open()
    {
        // Must precede Fill, which reads the selected banner to choose the rows.
        parts.m_ShopBannerDropDownCtrl.ChangeDropDownBanner(m_CurrentExchangerType);
        parts.m_ExchangeTicketCtrl.SetInteractive(m_CurrentExchangerType == ExchangerType.ExchangeItem);
        List.SetActive(true);
        Fill();
        // The first opening is silent, as the flag rises only when that slide has ended.
        if (m_IsInitialize)
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_PAGE_CHANGE);
        slide.Begin();
        List.OpenRq();
        mode.Change(EXCHANGE_LIST_OPEN_LOOP);
    }

    /// <summary>
    /// Serves both the sliding list in Open and the refresh in EXCHANGE_UPDATE_INIT, where the list
    /// stays in place.
    /// </summary>
    void Fill()
    {
        List.UpdateListItem(parts.m_ShopBannerDropDownCtrl.SelectedBannerData, m_CurrentExchangerType, m_CurrentExchangerDisplayType);
        parts.m_ShopBannerDropDownCtrl.UpdateEventBannerExchageableIcon();
    }

    /// <summary>
    /// Runs at each return to the list. A lesson goes before the keeper's words and leaves early;
    /// when it is over the mode comes back here, isTaught keeps it from starting again, and the
    /// greeting follows.
    /// </summary>
    void Greet()
    {
        if (IsTriggerTutorial())
        {
            isTaught = true;
            Explain(isFirst: true);
            return;
        }
        if (!m_IsFirstExchange)
        {
            m_IsFirstExchange = true;
            if (List.IsExistNewItems())
                keeper.PlayVoiceAddedNewExchangeItem();
            else
                keeper.PlayVoiceWithExchangeTopView();
        }
        page.Listen(EXCHANGE_LIST_LOOP);
    }

    bool IsTriggerTutorial() => !isTaught && !SVO.user_data.IsFinishedTutorial(m_TutorialCategory);

    void HelpButtonCallbackProcess() => page.Take(COMMON_SE_OK, () => Explain(isFirst: false));

    /// <param name="isFirst">Only the first time is told to the server.</param>
    void Explain(bool isFirst)
    {
        isLesson = isFirst;
        SA.m_APILoadingCtrl.OpenRq();
        CreateTutorialManager();
        mode.Change(TUTORIAL_LOAD_LOOP);
    }

    void CreateTutorialManager()
    {
        if (SA.m_TutorialManager == null)
            TutorialManager.LoadUIPrefab(parts.m_DialogLayer);
    }

    /// <summary>
    /// Serves both a tap in the list and the return after a refusal; in either case the offer comes
    /// from List.m_SelectedExchangerVO, which must be set by then.
    /// </summary>
    void OpenDialog()
    {
        parts.m_ExchangerDialogCtrl.Node.Active = true;
        parts.m_ExchangerDialogCtrl.SetInformation(List.m_SelectedExchangerVO, (item, currency) =>
        {
            if (!clickLock.Take())
                return;
            material.OnMaterialItemButton(item, currency);
            mode.Change(EXCHANGE_MATERIAL_DIALOG_OPEN_LOOP);
        }, true);
        parts.m_ExchangerDialogCtrl.OpenRq(null);
        mode.Change(EXCHANGE_DIALOG_OPEN_LOOP);
    }

    /// <summary>
    /// The material details have several steps of their own behind this single mode, so they are
    /// driven from here until they are no longer busy.
    /// </summary>
    void AwaitMaterial()
    {
        material.Await();
        if (!material.IsBusy)
            page.Listen(EXCHANGE_DIALOG_LOOP);
    }

    void OnClickItemDetailsConfirmDialogOpenButton() => page.Take(COMMON_SE_OK, () =>
    {
        // The offer is there because this button belongs to the exchange dialog, which OpenDialog
        // has filled.
        parts.m_ItemDetailsConfirmCtrl.InitializeDialog(parts.m_ExchangerDialogCtrl.selectedExchangerVo!, OnClickItemDetailsConfirmDialogCloseButton);
        mode.Change(EXCHANGE_ITEM_DETAIL_DIALOG_OPEN_LOOP);
    });

    void OnClickItemDetailsConfirmDialogCloseButton() => page.Take(COMMON_SE_CLOSE, () =>
    {
        parts.m_ItemDetailsConfirmCtrl.CloseDialogRq();
        // Stops the voices heard in the details before the keeper's are set up again; the other
        // way round could cut off the keeper.
        SA.m_SoundManagerCtrl.StopAllVoice();
        keeper.InitVoice();
        mode.Change(EXCHANGE_ITEM_DETAIL_DIALOG_CLOSE_LOOP);
    });

    void Exchange()
    {
        // A surprise ticket is traded for a character, so the server gets the ticket's item id,
        // cut from the colon-separated cost, and the character id. Any other offer is known by its
        // exchange id.
        if (List.m_SelectedExchangerVO is CharaSurpriseTicketExchangerVO ticket)
            ExchangerProxy.ExecuteSummon(ticket.consume_item_info.Split(':')[ExchangerVO.ITEM_ID], ticket.chara_id, parts.m_ExchangerDialogCtrl.countNumber);
        else
            ExchangerProxy.Execute(List.m_SelectedExchangerVO!.exchange_id, parts.m_ExchangerDialogCtrl.countNumber);
    }

    void TakeGoods()
    {
        parts.m_ExchangerDialogCtrl.CloseRq(null);
        SA.m_HeaderCtrl.UpdateParameter();
        // Step has no case for this mode: the routine below carries the flow until TellReward
        // changes the mode. IsOccupied counts it, so nobody talks over the introduction.
        mode.Change(EXCHANGE_LIST_CHECK_LOOP);
        scene.StartRoutine(Introduce());
    }

    /// <summary>Whoever has come is met before the thanks.</summary>
    IEnumerator Introduce()
    {
        yield return Wait.Until(() => parts.m_ExchangerDialogCtrl.IsClose());
        yield return renditions.Show([.. SVO.m_ExchangeRewardList.OfType<CharaRewardVO>()]);
        keeper.InitVoice();
        TellReward();
    }

    void TellReward()
    {
        // The count is read after the dialog has closed, so the dialog must not be Reset before
        // this. Only the last reward decides isPresent: false then true gives true, true then
        // false gives false, and an empty list gives false. Characters get a text without a count.
        var (name, count, isPresent) = (List.GetSelectItemName(), parts.m_ExchangerDialogCtrl.countNumber, SVO.m_ExchangeRewardList is [.., { present: true }]);
        var message = (List.IsTypeCharacter(), isPresent) switch
        {
            (true, true) => text_mast_Proxy.Format("EXCHANGE_RECEIVE_DIALOG_DECISION_EXPLANATION_CHARA_MAX", name),
            (true, false) => text_mast_Proxy.Format("EXCHANGE_RECEIVE_DIALOG_DECISION_EXPLANATION_CHARA", name),
            (false, true) => text_mast_Proxy.Format("EXCHANGE_RECEIVE_DIALOG_DECISION_EXPLANATION_MAX", name, count),
            _ => text_mast_Proxy.Format("EXCHANGE_RECEIVE_DIALOG_DECISION_EXPLANATION", name, count),
        };
        // Changed before the dialog opens, so that the mode set by its closing button is the later
        // one and stays.
        mode.Change(EXCHANGE_RECEIVE_DIALOG_OPNE_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", message, center: MessageDialog.Closing("TEXT_OK", COMMON_SE_CLOSE, () =>
        {
            keeper.PlayVoiceResultExchangeItem();
            mode.Change(EXCHANGE_RECEIVE_DIALOG_CLOSE_LOOP);
        }));
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
        SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(false);
    }

    /// <summary>
    /// What can no longer be had is taken from the list; for anything else the question comes again. The player may have traded elsewhere meanwhile.
    /// </summary>
    void Refuse(string code)
    {
        // Remembered over the fetch that follows the error message and used up in
        // EXCHANGE_UPDATE_INIT. An expired offer leads to the list, any other code to another try
        // with TakeNewOffer.
        isRefused = code != Expired;
        parts.m_ExchangerDialogCtrl.CloseRq(null);
        mode.HandleError(code, ITEMBOXLIST_API_INIT);
        SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(false);
    }

    /// <summary>
    /// Accessories and requests have return modes of their own; any other scene asked for leads to
    /// the quests.
    /// </summary>
    void Leave(SQ where) => mode.Change(where switch { SQ.ACCESSORY => RETURN_ACCESSORY_INIT, SQ.REQUEST => RETURN_REQUEST_INIT, _ => RETURN_QUEST_INIT });
}
