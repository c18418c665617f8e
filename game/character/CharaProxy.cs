/*
 * Sends the requests for the player's list, for costume, background, stories read and trust state,
 * and takes the answers over. Each request has its own BaseProxy, whose Ask gets a name, the
 * parameters and a handler that writes the answer into the shared state in SVO. Most handlers look
 * their person up in the list, so List should be answered before them. Some also change
 * SVO.on_view_chara, the separate record of the person on the screen.
 */
namespace Tomoshibi;

/// <summary>The operations on the player's people. Whoever starts one watches its slot.</summary>
public static partial class CharaProxy
{
    public static readonly BaseProxy m_List = new();
    public static readonly BaseProxy m_Visit = new();
    public static readonly BaseProxy m_SetFavorite = new();
    public static readonly BaseProxy m_SetCostume = new();
    public static readonly BaseProxy m_SetBackground = new();
    public static readonly BaseProxy m_CsRead = new();
    public static readonly BaseProxy m_SetSlot = new();
    public static readonly BaseProxy m_ChangeChara = new();
    public static readonly BaseProxy m_GetIdList = new();
    public static readonly BaseProxy m_SetTrustState = new();
    public static readonly BaseProxy m_Gifting = new();
    public static readonly BaseProxy m_MaxGiftCnt = new();

    /// <summary>Once a session: later answers keep the list in step.</summary>
    public static void List()
    {
        // The flag is set only in the answer's handler, so until an answer has been taken in, a
        // further call asks again.
        if (SVO.m_CallCharaProxyList)
        {
            m_List.Skip();
            return;
        }

        m_List.Ask("CharaList", [], static data =>
        {
            // The list must be filled first, since both saves below and the party's references
            // read from it.
            ListDeserialize(data);
            SaveUserCharaIds();
            SaveUserCharacterCostumeIds();
            if (SVO.m_CallPartyProxyList)
                SVO.party_list.SetReference();
            // Set before TakeOwnFavorites, which returns at once as long as this flag is false.
            SVO.m_CallCharaProxyList = true;
            TakeOwnFavorites();
        });
    }

    /// <summary>
    /// Nothing is taken from the answer, and asking is all that this does.
    /// </summary>
    public static void Visit() => m_Visit.Ask("Visit", new() { ["chara_group_id"] = SVO.on_view_chara.chara_group_id }, static _ => { });

    public static void SetCostume(string costume_id)
    {
        // Caught before asking, so that the answer reaches the person it was asked for even if
        // another is on view by then.
        var chara_id = SVO.on_view_chara.chara_id;
        m_SetCostume.Ask("SetCostume", new() { ["chara_id"] = chara_id, ["costume_id"] = costume_id }, data =>
        {
            // If the answer has no "chara" or the person is no longer in the list, everything
            // stays as it was, including the stored costumes.
            if (DictionaryUtil.GetDictionary(data, "chara") is not { } worn || CharaVO.SerchFrom_chara_id(chara_id) is not { } character)
                return;
            character.costume_id = DictionaryUtil.GetString(worn, "costume_id");
            // The table data is looked up again only after the new costume_id is in place. The
            // viewed record is then built anew from the person, so a reference taken earlier still
            // points to the old record.
            character.GetClientMaster();
            SVO.on_view_chara = new(character);
            // Whoever stands in for the favourite greets at home in these clothes.
            if (SVO.user_data.substitute_chara_id == chara_id)
                SVO.user_data.substitute_chara_costume_id = character.costume_id;
            SaveUserCharacterCostumeIds();
        });
    }

    public static void SetBackground(string item_id)
    {
        var chara_id = SVO.on_view_chara.chara_id;
        m_SetBackground.Ask("SetBackground", new() { ["chara_id"] = chara_id, ["item_id"] = item_id }, _ =>
        {
            // Takes the item_id that was asked for, since the answer's content is not read here.
            if (CharaVO.SerchFrom_chara_id(chara_id) is { } character)
                character.background_id = item_id;
        });
    }

    /// <summary>
    /// The handler changes the stories of SVO.on_view_chara without comparing ids, so sCharaID has
    /// to be the person on view.
    /// </summary>
    public static void CsRead(string sCharaID, string sScenarioID) =>
        m_CsRead.Ask("CsRead", new() { ["chara_id"] = sCharaID, ["scenario_id"] = sScenarioID }, Deserialize_csread);

    /// <summary>The callback hears the ids of everybody in the group; not after an error.</summary>
    public static void GetIdList(string chara_group_id, Action<List<string>>? callback) =>
        m_GetIdList.Ask("GetIdList", new() { ["chara_group_id"] = chara_group_id }, data => callback?.Invoke(DictionaryUtil.GetListString(data, "chara_ids")));

    /// <summary>
    /// The person in the list is found by the group in the answer, but the viewed record takes the
    /// state without a comparison. Call this only for the group of the person on view.
    /// </summary>
    public static void SetTrustState(string chara_group_id, int user_trust_state) =>
        m_SetTrustState.Ask("SetTrustState", new() { ["chara_group_id"] = chara_group_id, ["user_trust_state"] = user_trust_state }, static data =>
        {
            var state = DictionaryUtil.GetInt(data, "user_trust_state");
            if (SVO.chara_list.GetCharaVOByCharaGroupId(DictionaryUtil.GetString(data, "chara_group_id")) is { } character)
                character.user_trust_state = state;
            SVO.on_view_chara.user_trust_state = state;
        });

    public static bool IsSameCharaInList(string id) => CharaVO.SerchFrom_chara_id(id) is not null;

    /// <summary>A person as a reward; none in number means one.</summary>
    public static CharaVO GetCharaVO(Tables.chara_mast_VO vo, int count) => new() { chara_id = vo.chara_id, count = count == 0 ? 1 : count };
}
