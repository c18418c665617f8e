/*
 * Brings the shared state in SVO into line with what the server answers when somebody leaves on a
 * request or comes back. TakeStart marks the one who goes as away, on the list and on the
 * favourite, and finds a substitute if need be. TakeResult undoes this through BringBack,
 * UpdateSubstituteChara and Empty, and takes in the rewards between. Abort runs the same three
 * steps in the same order, without a result.
 */
namespace Tomoshibi;

public static partial class RequestProxy
{
    public static void TakeStart(Dictionary<string, object?> data, string request_type_id, string request_id, string chara_group_id)
    {
        // Read before the rest is touched: an answer without a slot throws here and leaves the
        // state as it was.
        DeserializeSlots([Expect(data, "slot")]);
        if (SVO.chara_list.GetCharaVOByCharaGroupId(chara_group_id) is { } sent)
            sent.is_salvage = true;

        var favorite = SVO.user_data.favorite.Main;
        if (favorite?.chara_group_id == chara_group_id)
            favorite.is_salvage = true;
        // A substitute is needed only when the favourite or the present substitute leaves. The
        // server's choice counts if the list knows it, otherwise ChooseSubstitute picks. The away
        // flag is set above, so that the one just leaving cannot be picked.
        if (favorite?.chara_group_id == chara_group_id || SVO.user_data.substitute_chara_group_id == chara_group_id)
            SVO.user_data.SetCharaVOToSubstituteChara(
                SVO.chara_list.GetCharaVOByCharaGroupId(DictionaryUtil.GetString(data, "substitute_chara_group_id")) ?? ChooseSubstitute());

        if (FindQuest(request_type_id, request_id) is { } quest)
            quest.flag = null;
        SVO.request_proposal = null;
    }

    /// <summary>Somebody who is at home; the guide when nobody is.</summary>
    static CharaVO ChooseSubstitute()
    {
        var atHome = SVO.chara_list.chara.FindAll(static chara => !chara.is_salvage);
        return atHome.Count > 0
            ? new(atHome[Dice.Range(0, atHome.Count)])
            : new() { chara_id = game_const_mast_Proxy.Get_string("NAVI_CHARA_ID"), costume_id = SVO.on_view_chara.chara_id };
    }

    /// <summary>
    /// Without a slot of this number the rewards are still taken in, but no quest, person or slot
    /// is changed.
    /// </summary>
    public static void TakeResult(Dictionary<string, object?> data, long request_no)
    {
        // More than a read: DeserializeResult also replaces the proposal and writes the new trust
        // values to the list.
        var result = SVO.request_result = DeserializeResult(data);
        var slot = SVO.request_slots.Find(slot => slot.request_no == request_no);
        if (slot is not null)
        {
            (result.cleared_request_type_id, result.cleared_request_id) = (slot.request_type_id, slot.request_id);
            // A failure leaves the quest's flag and progress as they were.
            if (result.success_degree != RequestResultVO.SUCCESS_DEGREE_FAILURE && FindQuest(slot.request_type_id, slot.request_id) is { } quest)
                (quest.flag, quest.progress) = (RequestQuestVO.FLAG_CLEARD, result.progress_after);
            BringBack(slot.chara_id);
        }

        SVO.m_IsNewRewardItems = RewardBase.FindNew(result.pickup_reward);
        PresentBoxProxy.TakeGranted(data);
        if (slot is not null)
        {
            UpdateSubstituteChara(slot.chara_id);
            // Remove is true only if the number was in the list, so storage is written only after
            // a change.
            if (SVO.complete_request_no.Remove(slot.request_no))
                Save_RenditionPlayedRequestNOs(SVO.complete_request_no);
            // Comes after the ids were copied to the result, since it blanks them in the slot.
            Empty(slot);
        }
        ItemBoxProxy.SyncUserdataFromReward(data);
    }

    static void BringBack(string chara_id)
    {
        if (SVO.chara_list.GetCharaVOByCharaId(chara_id) is { } chara)
            chara.is_salvage = false;
        if (SVO.user_data.favorite.Main is { } favorite && favorite.chara_id == chara_id)
            favorite.is_salvage = false;
    }

    /// <summary>
    /// The blank ids matter: RequestQuestCtrl looks for them to tell whether a quest is busy.
    /// </summary>
    static void Empty(RequestSlotVO slot)
    {
        slot.status = RequestSlotVO.STATUS_EMPTY;
        slot.request_type_id = slot.request_id = "";
        Settle();
    }

    /// <summary>Who comes back greets again at home: the favourite always, another in place of the guide.</summary>
    public static void UpdateSubstituteChara(string chara_id)
    {
        if (SVO.user_data.favorite.Main?.chara_id == chara_id)
            SVO.user_data.SubStituteCharaReset();
        else if (SVO.user_data.substitute_chara_id == game_const_mast_Proxy.Get_string("NAVI_CHARA_ID"))
            SVO.user_data.SetCharaVOToSubstituteChara(SVO.chara_list.GetCharaVOByCharaId(chara_id));
    }

    /// <summary>A failure that needs no server: nothing has changed.</summary>
    public static RequestResultVO GetFailureResult(RequestSlotVO slot)
    {
        // Progress is the same before and after, so 40 stays 40; a quest that is not found counts
        // as 0.
        var progress = FindQuest(slot.request_type_id, slot.request_id)?.progress ?? 0;
        var result = new RequestResultVO { success_degree = RequestResultVO.SUCCESS_DEGREE_FAILURE, progress_before = progress, progress_after = progress };
        if (SVO.chara_list.GetCharaVOByCharaId(slot.chara_id) is { } chara)
            result.grown_chara = new(chara.chara_id, chara.chara_group_id, chara.level, chara.level, 0, 0, 0, 0, chara.exp, chara.exp, chara.exp_table,
                chara.trust_level, chara.trust_level, chara.trust_exp, chara.trust_exp, chara.trust_exp_table);
        return result;
    }
}
