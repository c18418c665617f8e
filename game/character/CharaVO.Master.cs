/*
 * Binds a character to its table rows and sets characters up for the tutorial and trial quests.
 * GetClientMaster is the full binding, and both setup methods assign the ids first, call it, and
 * later take chara_group_id from the row it found. Songs are derived at the end of the binding,
 * from the costumes in that row, and kept in bgm_dictionary for GetCostumeSongName.
 */
namespace Tomoshibi;

public partial class CharaVO
{
    /// <summary>Unique id of accessories that no player owns.</summary>
    const long TutorialAccessory = 1;

    /// <summary>Binds the table rows. Needed again whenever the ids, the costume, the souls or the slots change.</summary>
    public void GetClientMaster()
    {
        // Without a row the method stops below: the other rows, the slots and the souls keep what
        // they held before.
        m_chara_mast_VO = chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara_id);
        if (m_chara_mast_VO is not { } row)
            return;

        accessory_default.accessory_id = row.accessory_default_id;
        accessory_default.chara_VO = this;
        accessory_default.level = 1;
        accessory_default.GetClientMaster();
        foreach (var slot in slot_normal)
            slot.GetClientMaster(this);

        m_chara_special_skill_level_mast_VO = chara_special_skill_level_mast_Proxy.Get_chara_special_skill_level_mast_VO_From_chara_id(chara_id);
        // The elements are replaced only when the row names some; otherwise the array already
        // there stays.
        if (m_chara_special_skill_level_mast_VO is { } special && !special.attack_elements.IsNullOrNullStringOrEmpty())
            super_skill_attack_elements = special.attack_elements.Split(',');
        m_chara_leader_skill_level_mast_VOs = chara_leader_skill_level_mast_Proxy.Get_chara_leader_skill_level_mast_VOs_From_chara_id(chara_id);
        m_chara_default_skill_mast_VO = accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(row.accessory_default_id);

        // These four lookups go by costume_id, whereas the special and leader skills above go by
        // chara_id.
        m_chara_image_position_mast_VO = chara_image_position_mast_Proxy.Get_chara_image_position_mast_VO_From_chara_id(costume_id);
        m_chara_touch_rect_mast_VOs = chara_touch_rect_mast_Proxy.Get_chara_touch_rect_mast_VOs_From_chara_id(costume_id);
        m_chara_zoom_rect_mast_VOs = chara_zoom_rect_mast_Proxy.Get_chara_zoom_rect_mast_VOs_From_chara_id(costume_id);
        m_chara_voice_mast_VOs = chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_chara_id(costume_id);
        m_chara_attack_rate_mast_VO = chara_attack_rate_mast_Proxy.GetOrDefault(chara_id);

        // The same list, since copies share it.
        m_release_soul_vos.Clear();
        // GetReviseValue sums over this list, so released ids count only after this step.
        m_release_soul_vos.AddRange(chara_soul_mast_Proxy.Get_From_soul_ids(release_soul_id));
        bgm_dictionary = GetBGMIntoDictionary();
    }

    /// <summary>Only what the person's own row and leader skill need.</summary>
    public void GetClientMasterWithQuest()
    {
        m_chara_mast_VO = chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara_id);
        m_chara_leader_skill_level_mast_VOs = chara_leader_skill_level_mast_Proxy.Get_chara_leader_skill_level_mast_VOs_From_chara_id(chara_id);
    }

    public void SetupForTutorial(string charaId, int lv, List<(string Id, int Level)> slots)
    {
        chara_id = charaId;
        level = lv;
        costume_id = "";
        chara_rank = 1;
        GetClientMaster();

        // The slots are put in after the binding, so each one has to be bound here by itself.
        slot_normal = [];
        foreach (var (id, slotLevel) in slots)
        {
            // The slot first looks for this unique id in the player's list; finding none, it
            // builds the accessory from the id and level given here.
            var slot = new CharaSlotVO { accessory_uqid = TutorialAccessory, accessory_id = id, level = slotLevel, limit_over = 0 };
            slot.GetClientMaster(this);
            slot_normal.Add(slot);
        }

        chara_group_id = m_chara_mast_VO?.chara_group_id ?? "";
    }

    /// <summary>A guest without accessories, as strong as the constants say.</summary>
    public void SetupForTrialQuest(string charaId)
    {
        chara_id = charaId;
        costume_id = "";
        max_chara_rank = chara_rank = game_const_mast_Proxy.Get_int("TRIAL_QUEST_CHARA_RANK");
        max_level = level = game_const_mast_Proxy.Get_int("TRIAL_QUEST_CHARA_LV");
        slot_normal = [];
        // Sheets count from 1 up to and including the constant, and a missing one is skipped. The
        // ids must be collected before GetClientMaster, which turns them into soul rows.
        for (var sheet = 1; sheet <= game_const_mast_Proxy.Get_int("TRIAL_QUEST_CHARA_REVISE_SHEET"); sheet++)
            if (chara_soul_sheet_mast_Proxy.Get_chara_soul_sheet_mast_VO(charaId, sheet) is { } row)
                release_soul_id.AddRange(SoulIds(row));
        GetClientMaster();
        chara_group_id = m_chara_mast_VO?.chara_group_id ?? "";
    }

    public string[]? GetMasterCostumeIds() => m_chara_mast_VO?.costume_id.Split(',');

    /// <summary>The song of each of the person's costumes; none while the group is unknown.</summary>
    public Dictionary<string, string> GetBGMIntoDictionary()
    {
        // Keyed by the costume_id of the song's row; for a key met twice the first song stays.
        var songs = new Dictionary<string, string>();
        foreach (var costume in GetMasterCostumeIds() ?? [])
            if (chara_bgm_mast_Proxy.GetCostumeBgmMast(costume) is { } row && chara_mast_Proxy.Get_chara_ids_From_chara_group_id(chara_group_id).Count > 0)
                songs.TryAdd(row.costume_id, row.bgm_name);
        return songs;
    }

    /// <summary>
    /// Built here only if no binding has done it yet; a costume without a song gives an empty
    /// string.
    /// </summary>
    public string GetCostumeSongName(string costumeId) => (bgm_dictionary ??= GetBGMIntoDictionary()).GetValueOrDefault(costumeId, "");
}
