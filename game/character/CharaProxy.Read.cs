/*
 * Turns the server's answers into CharaVO records with their sheets, slots and stories. Reading
 * has two stages: AnswerReader takes the plain fields, and ContinueListDeserialize_chara adds what
 * needs the tables, at once or later. ListDeserialize rebuilds the whole of SVO.chara_list this
 * way, and the favourites are read through the same methods. ReviseCheckDeserialize serves both a
 * full person and a mere check of the sheets. Deserialize_csread changes only the flags of stories
 * that the viewed person already has.
 */
using System.Globalization;

namespace Tomoshibi;

public static partial class CharaProxy
{
    /// <summary>The player's people anew. Should one come twice, the first counts.</summary>
    public static void ListDeserialize(Dictionary<string, object?> a_response)
    {
        var list = SVO.chara_list;
        // Emptied before reading, because IsSameCharaInList would otherwise find people from the
        // earlier list and drop their new records.
        list.chara.Clear();
        foreach (var entry in DictionaryUtil.GetListDictionary(a_response, "chara"))
            if (entry is not null && ListDeserialize_chara(entry, true) is var character && !IsSameCharaInList(character.chara_id))
                list.chara.Add(character);
        AnswerReader.Fill(list, a_response);
    }

    /// <summary>
    /// A person in any answer. Without the tables only what stands there is read; <see cref="ContinueListDeserialize_chara"/> does the rest later.
    /// </summary>
    public static CharaVO ListDeserialize_chara(Dictionary<string, object?> a_chara, bool isMasterLoaded)
    {
        var character = AnswerReader.Read<CharaVO>(a_chara);
        if (isMasterLoaded)
            ContinueListDeserialize_chara(a_chara, character);
        return character;
    }

    /// <summary>
    /// Must run just once for each record. Sheets and slots are added to the lists that are there,
    /// so a second run would double them.
    /// </summary>
    public static void ContinueListDeserialize_chara(Dictionary<string, object?> a_chara, CharaVO character)
    {
        ReviseCheckDeserialize(a_chara, character.soulSheet, true);
        foreach (var slot in DictionaryUtil.GetListDictionary(a_chara, "slot"))
            if (slot is not null)
                character.slot_normal.Add(ListDeserialize_slot(slot, null));
        character.GetClientMaster();

        // Set before the check, so that a person without stories has an empty object here and not
        // null.
        character.chara_story = new();
        if (DictionaryUtil.GetDictionary(a_chara, "chara_story") is not { } stories)
            return;
        // "sub" and "awake" stories are opened whatever the answer says, the other two only if it
        // says so. The costume stories come under the key "cos".
        character.chara_story.main = Stories("main", false);
        character.chara_story.sub = Stories("sub", true);
        character.chara_story.costume = Stories("cos", false);
        character.chara_story.awake = Stories("awake", true);

        List<CharaStoryVO> Stories(string kind, bool forceOpen) =>
            [.. DictionaryUtil.GetListDictionary(stories, kind).OfType<Dictionary<string, object?>>()
                .Select(story => ListDeserialize_CharaStory(story, forceOpen))];
    }

    /// <summary>
    /// The owner is used only for the table lookup and may be null, as it is when a whole person is
    /// read.
    /// </summary>
    public static CharaSlotVO ListDeserialize_slot(Dictionary<string, object?> a_slot, CharaVO? charaVO)
    {
        var slot = new CharaSlotVO
        {
            no = DictionaryUtil.GetInt(a_slot, "no"),
            type = DictionaryUtil.GetString(a_slot, "type"),
            accessory_uqid = DictionaryUtil.GetLong(a_slot, "accessory_uqid"),
            accessory_id = DictionaryUtil.GetString(a_slot, "accessory_id"),
            level = DictionaryUtil.GetInt(a_slot, "level"),
            limit_over = DictionaryUtil.GetInt(a_slot, "limit_over"),
        };
        slot.GetClientMaster(charaVO);
        return slot;
    }

    public static CharaStoryVO ListDeserialize_CharaStory(Dictionary<string, object?> a_cs, bool forceOpen)
    {
        var story = AnswerReader.Read<CharaStoryVO>(a_cs);
        // Forcing can only open a story. Without it, the answer's own value stands.
        story.open |= forceOpen;
        story.GetClientMaster();
        return story;
    }

    /// <summary>The sheets of one person. Whom the screen shows takes them too, and so does the same person in the player's list.</summary>
    public static void ReviseCheckDeserialize(Dictionary<string, object?> a_response, List<SoulSheetVO> a_soulSheet, bool isCharaList)
    {
        var chara_id = DictionaryUtil.GetString(a_response, "chara_id");
        var sheets = DictionaryUtil.GetListDictionary(a_response, "soul_sheet");
        foreach (var sheet in sheets)
            if (sheet is not null)
                a_soulSheet.Add(Sheet(sheet, chara_id));

        // An answer without sheets must not replace the sheets the viewed person has. Otherwise
        // the viewed record and the person in the list get the very same list object and stay in
        // step from then on.
        if (sheets.Count > 0 && SVO.on_view_chara.chara_id == chara_id)
        {
            SVO.on_view_chara.soulSheet = a_soulSheet;
            if (CharaVO.SerchFrom_chara_id(chara_id) is { } character)
                character.soulSheet = a_soulSheet;
        }

        // A person's entry is also read for items, the answer to a sheet check is not.
        if (isCharaList)
            ItemBoxProxy.ListDeserialize(a_response);
    }

    static SoulSheetVO Sheet(Dictionary<string, object?> answer, string chara_id)
    {
        var sheet = AnswerReader.Read<SoulSheetVO>(answer);
        ReadReward(sheet, DictionaryUtil.GetString(answer, "comp_item_info"));
        sheet.GetClientMaster(chara_id);
        return sheet;
    }

    /// <summary>What completing the sheet gives.</summary>
    static void ReadReward(SoulSheetVO sheet, string info)
    {
        // Split gives at least one field, so fields[0] exists even for an empty text. "G:500"
        // becomes 500 gold coins and "I:abc:3" three of item abc. A bare "abc" falls to the
        // default case, as does a letter with too few parts after it.
        var fields = info.Split(':');
        switch (fields)
        {
            case ["G", var amount, ..]: Currency(OutGameConst.gold_coin, amount, "SHOP_GOLD_CURRENCY"); break;
            case ["S", var amount, ..]: Currency(OutGameConst.silver_coin, amount, "SHOP_SILVER_CURRENCY"); break;
            case ["C", var amount, ..]: Currency(OutGameConst.copper_coin, amount, "SHOP_COPPER_CURRENCY"); break;
            case ["I", var id, var amount, ..]: Thing(id, amount, IconOfItem(id)); break;
            case ["H", var id, var amount, ..]: Thing(id, amount, cItemIconController.TYPE_CHARA); break;
            case ["A", var id, var amount, ..]:
                // Only an accessory found with TYPE_SKL gets the skill icon. An id that is not in
                // the table counts as equipment.
                Thing(id, amount, accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(id) is { accessory_type: AccessoryVO.TYPE_SKL }
                    ? cItemIconController.TYPE_ACCESSORY_SKILL : cItemIconController.TYPE_ACCESSORY_EQUIP);
                break;
            default:
                // A bare id brings neither type nor count, so those two fields keep what the sheet
                // already has.
                sheet.comp_item_id = fields[0];
                sheet.comp_item_name = item_mast_Proxy.GetItemNameFromID(fields[0]);
                break;
        }

        // The amount has to be a whole number, since int.Parse throws on anything else. The name
        // is not set here.
        void Thing(string id, string amount, int icon) =>
            (sheet.comp_item_id, sheet.comp_item_type, sheet.comp_item_count) = (id, icon, int.Parse(amount, CultureInfo.InvariantCulture));

        // Currencies take their name from the text table, so it is set here in addition to what
        // Thing fills in.
        void Currency(string id, string amount, [TextKey] string name)
        {
            Thing(id, amount, cItemIconController.TYPE_CURRENCY);
            sheet.comp_item_name = text_mast_Proxy.Get_string(name);
        }
    }

    /// <summary>
    /// An id without a table row gives null, which ends in TYPE_ITEM_OTHER like an unlisted icon
    /// type.
    /// </summary>
    static int IconOfItem(string id) => item_mast_Proxy.GetItemMasterFromID(id)?.icon_type switch
    {
        OutGameConst.item_icon_costume => cItemIconController.TYPE_ITEM_COSTUME,
        OutGameConst.item_icon_bg => cItemIconController.TYPE_ITEM_BG,
        OutGameConst.item_icon_gift => cItemIconController.TYPE_ITEM_GIFT,
        OutGameConst.item_icon_consume => cItemIconController.TYPE_ITEM_CONSUME,
        _ => cItemIconController.TYPE_ITEM_OTHER,
    };

    /// <summary>Which stories of the viewed person are read and open. Further stories of a person are always open and have no such answer.</summary>
    static void Deserialize_csread(Dictionary<string, object?> a_response)
    {
        if (DictionaryUtil.GetDictionary(a_response, "chara_story") is not { } answer)
            return;
        var stories = SVO.on_view_chara.chara_story;
        Update(stories.main, "main");
        Update(stories.costume, "cos");
        Update(stories.awake, "awake");

        void Update(List<CharaStoryVO> known, string kind)
        {
            var changes = DictionaryUtil.GetListDictionary(answer, kind);
            // Stories are matched by the scenario_id of their table row, so one without a row
            // stays as it is. Both flags are overwritten, which means that an answer can also
            // close a story. Stories the answer does not name keep their flags.
            foreach (var story in known)
                foreach (var change in changes)
                    if (change is not null && story.m_chara_story_condition_mast_VO is { } row
                        && DictionaryUtil.GetString(change, "scenario_id") == row.scenario_id)
                        (story.read, story.open) = (DictionaryUtil.GetBool(change, "read"), DictionaryUtil.GetBool(change, "open"));
        }
    }
}
