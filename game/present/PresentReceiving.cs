/*
 * Takes presents out of the box in steps chosen by the scene's mode. The call for one or for all
 * is awaited, characters are introduced, a dialog names the rewards, the received rows go and the
 * page is laid out again, and last the player hears of what stayed behind. The screen object
 * carries the outcome between the steps: the rewards and the ids that succeeded or failed.
 * Routines and dialogs run while Step has nothing to do, and their callbacks set the next mode.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_PresentBoxCtrl.MODE;

namespace Tomoshibi;

/// <summary>Presents are taken out: whoever was in one is introduced, then everything is named, and the rows close up.</summary>
sealed class PresentReceiving(SceneModes<SQ_PresentBoxCtrl.MODE> m_Mode, SQ_PresentBoxCtrl scene,
    PresentBoxUICtrl screen, PresentResultDialogCtrl result, CharaRenditions renditions, BoxExtension extension)
{
    bool m_IsAllReceive, isSeen;

    public void Step()
    {
        switch (m_Mode.Now)
        {
            case RECEIVE_PRESENT_INIT: Send(false, screen.GetReceivePresentIds()); break;
            case RECEIVE_ALLPRESENT_INIT: Send(true, screen.GetAllItemIds()); break;
            case RECEIVE_PRESENT_LOOP or RECEIVE_ALLPRESENT_LOOP: m_Mode.Await(PresentBoxProxy.m_ReceivePresent, ITEM_REWARD_INIT); break;
            case ITEM_REWARD_INIT: Introduce(); break;
            case ITEM_GET_DIALOG_INIT: Name(); break;
            // Only the dialog's own callback sets isSeen, so a dialog that has not opened yet
            // isn't taken for one that was closed.
            case ITEM_GET_DIALOG_LOOP when isSeen && result.IsClose(): CloseUp(); break;
            // UpdateContentsRq sets this to false before the mode is entered, so a true left from
            // the page before can't end the wait.
            case ITEM_GET_DIALOG_SLIDE_IN when screen.IsFinishContentsCreated: TellOfRest(); break;
        }
    }

    void Send(bool isAll, List<long> ids)
    {
        m_IsAllReceive = screen.isReceiveAll = isAll;
        screen.SetAllButtonImage(PresentBoxUICtrl.ButtonType.BUTTON_TYPE_OFF);
        m_Mode.Call(isAll ? RECEIVE_ALLPRESENT_LOOP : RECEIVE_PRESENT_LOOP, () => PresentBoxProxy.ReceivePresent_Call(ids, screen));
    }

    /// <summary>The last one who came is met first.</summary>
    void Introduce()
    {
        var people = screen.rewardList.OfType<CharaRewardVO>().ToList();
        CharaRenditions.MarkAsNew(people.Where(static person => person.isNew && !person.IsNormalRarity()));
        var known = AccessoryProxy.LoadNewAccessoryIds();
        // Joined with the ids saved earlier, so that those are not lost and none is stored twice.
        AccessoryProxy.SaveNewAccessoryIds([.. known.Union(screen.accessoryList.accessory.Select(static accessory => accessory.accessory_id))]);
        // Leaves ITEM_REWARD_INIT at once; otherwise the next Step would introduce everyone again
        // while Meet runs.
        m_Mode.Change(GET_NEW_CHARA_INIT);
        if (people.Count == 0)
        {
            m_Mode.Change(ITEM_GET_DIALOG_INIT);
            return;
        }
        scene.StartRoutine(Meet());

        System.Collections.IEnumerator Meet()
        {
            // Those with isLimitOver come first, in the order of FromLast; the others follow in
            // plain reverse.
            yield return renditions.Show([.. FromLast(people.FindAll(static person => person.isLimitOver)),
                .. people.Where(static person => !person.isLimitOver).Reverse()]);
            m_Mode.Change(ITEM_GET_DIALOG_INIT);
        }
    }

    /// <summary>Who has grown more than once still does it step by step.</summary>
    static IEnumerable<CharaRewardVO> FromLast(List<CharaRewardVO> grown)
    {
        var steps = grown.GroupBy(static person => person.chara_id)
            .ToDictionary(static person => person.Key, static person => new Queue<CharaRewardVO>(person));
        // For A1, B1, A2 the reversed list gives the characters as A, B, A, and the queues then
        // hand out A1, B1, A2: who came last leads, but A's steps keep their order.
        return Enumerable.Reverse(grown).Select(person => steps[person.chara_id].Dequeue());
    }

    void Name()
    {
        if (screen.rewardList.Count == 0)
        {
            // Without rewards there is no dialog to wait for, yet the rows and the list still have
            // to be brought up to date.
            CloseUp();
            return;
        }
        isSeen = false;
        SA.m_HeaderCtrl.UpdateParameter();
        result.Node.Active = true;
        result.Init(screen.rewardList, m_IsAllReceive, () =>
        {
            // A press counts once, and only when the dialog is open.
            if (isSeen || !result.IsOpen())
                return;
            isSeen = true;
            result.CloseRq(null);
        });
        result.OpenRq(null);
        m_Mode.Change(ITEM_GET_DIALOG_LOOP);
    }

    void CloseUp()
    {
        m_Mode.Change(ITEM_GET_DIALOG_WAIT_SLIDE_IN);
        scene.StartRoutine(screen.CoRemoveReceivedContent(m_IsAllReceive, () =>
        {
            // After a single present the list keeps its place and the rows are simply there; after
            // all of them the new page slides in from the top.
            screen.UpdateContentsRq(m_IsAllReceive, keepsPlace: !m_IsAllReceive);
            m_Mode.Change(ITEM_GET_DIALOG_SLIDE_IN);
        }));
    }

    /// <summary>
    /// What found no room stays in the box; of two that are full, the player is told of the first. Why else something stays is the server's to say.
    /// </summary>
    void TellOfRest()
    {
        if (screen.fail_present_id.Count == 0)
        {
            m_Mode.Change(INPUT_WAIT_INIT);
            return;
        }
        // The first failed id decides for all. A present that can't be found gives null and so
        // ends here too, with the server's message.
        if (screen.GetRewardFromPresentID(screen.fail_present_id[0]) is not AccessoryRewardVO || IsOver(screen.fail_present_id[0]))
        {
            m_Mode.Change(ERROR_DIALOG_LOOP);
            MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", screen.message,
                center: MessageDialog.Closing("TEXT_OK", COMMON_SE_OK, () => m_Mode.Change(GET_PRESENT_LIST_INIT)));
            return;
        }
        // At the limit there is nothing to choose, so the shop step follows without a question.
        if (IsSkillBoxFull ? SVO.user_data.IsSkillExtensionMax() : SVO.user_data.IsEquipExtensionMax())
        {
            m_Mode.Change(SHOP_LIST_API_INIT);
            return;
        }
        m_Mode.Change(ERROR_DIALOG_LOOP);
        // Counts everything that failed, whatever its kind.
        var lost = screen.fail_present_id.Count;
        var question = IsSkillBoxFull
            ? text_mast_Proxy.Format("PRESENT_BOX_FAILED_MAX_SKILL", lost) + "\n\n" + text_mast_Proxy.Get_string("SHOP_SKILL_EXTENSION_DIALOG_MESSAGE")
            : text_mast_Proxy.Format("PRESENT_BOX_FAILED_MAX_EQUIP", lost) + "\n\n" + text_mast_Proxy.Get_string("SHOP_EQUIP_EXTENSION_DIALOG_MESSAGE");
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", question,
            left: MessageDialog.Closing("TEXT_NO", COMMON_SE_CLOSE, () => m_Mode.Change(GET_PRESENT_LIST_INIT)),
            right: MessageDialog.Closing("TEXT_YES", COMMON_SE_OK, () => m_Mode.Change(SHOP_LIST_API_INIT)));
        SA.m_CommonDialogCtrl.SetRightButtonImage(CommonDialogCtrl.BUTTON_TYPE_RED);
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
    }

    /// <summary>A larger box, or the word that there is none. The player comes back to the presents, with room for them or not.</summary>
    public void Enlarge()
    {
        // Entered first, so that the mode that led here can't start a second sale.
        m_Mode.Change(SHOP_LIST_API_LOOP);
        scene.StartRoutine(Run());

        System.Collections.IEnumerator Run()
        {
            // IsSkillBoxFull still reads the first failed id, so fail_present_id must not be
            // emptied before this.
            yield return scene.StartRoutine(extension.Sell(IsSkillBoxFull));
            m_Mode.Change(GET_PRESENT_LIST_INIT);
        }
    }

    /// <summary>Its time ran out while the page was open.</summary>
    bool IsOver(long present) => screen.GetPresentVOFromID(present) is { expire_time: > 0 and var end } && end <= TimeUtil.GetNowUnixTimeStamp();

    /// <summary>Otherwise the one for equipment is.</summary>
    bool IsSkillBoxFull => screen.GetRewardFromPresentID(screen.fail_present_id[0]) is not AccessoryRewardVO { accessory_id: var id }
        || accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(id)?.accessory_type != "equ";
}
