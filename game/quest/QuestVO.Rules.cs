using System.Globalization;

namespace Tomoshibi;

public sealed partial class QuestVO
{
    /// <summary>After a victory, until the server's list is read again.</summary>
    public void AddRoundCountOnLevelUpEvent(int add) => clear_cnt = WithinLevelLimit(clear_cnt + add);

    /// <summary>That victory has made its enemy stronger. Beyond the last step, or when he is left as he is, none does.</summary>
    public bool HasGrownSince(QuestVO won) => !won.IsLimitAddLevel && clear_cnt > won.prev_clear_cnt;

    /// <summary>What has been achieved once stays so.</summary>
    public void RefreshMissionClear(List<bool> listFlag)
    {
        flag = "cleared";
        for (var i = 0; i < Math.Min(mission_clear.Count, listFlag.Count); i++)
            mission_clear[i] |= listFlag[i];
    }

    public bool IsFreeBossQuest() =>
        quest_type == QUEST_TYPE_FREE
        && m_battle_quest_mast_VO is { battle_type: OutGameConst.BATTLE_TYPE_BOSS or OutGameConst.BATTLE_TYPE_BOSS_AND_LIMIT_TIME };

    /// <summary>A lord, and nobody is left to fight after it; a story may follow.</summary>
    public bool IsLastLordOfChapter() =>
        m_battle_quest_mast_VO is { battle_type: OutGameConst.BATTLE_TYPE_BOSS or OutGameConst.BATTLE_TYPE_BOSS_AND_LIMIT_TIME } row
        && battle_quest_mast_Proxy.Get_battle_quest_VO_list_From_id(chapter_id)
            .FindLast(static quest => quest.battle_type != OutGameConst.BATTLE_TYPE_ONLY_SCENARIO) == row;

    public string GetConsumeItemId() => string.IsNullOrEmpty(battle_item_info) ? "" : battle_item_info.Split(':')[0];

    /// <summary>-1 when nothing is used up, or the count can't be read.</summary>
    public int GetConsumeItemCnt() =>
        battle_item_info?.Split(':') is [_, var count]
        && int.TryParse(count, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : -1;

    public bool IsNullAllMission() =>
        m_battle_quest_dificality_VO is { } row && row.mission_type_1.IsNullOrNullStringOrEmpty()
        && row.mission_type_2.IsNullOrNullStringOrEmpty() && row.mission_type_3.IsNullOrNullStringOrEmpty();

    public CharacteristicType GetCharacteristicType(int id) =>
        Enum.IsDefined((CharacteristicType)id) ? (CharacteristicType)id : CharacteristicType.ATTRIBUTION_TYPE_1;

    /// <summary>Icons of elements; otherwise there is one text, or nothing to recommend.</summary>
    public bool IsDisplayIcon(List<int> characteristic) => characteristic.Count > 1 || characteristic is [not 99 and not 100];

    /// <summary>Only certain leaders may go.</summary>
    public bool IsLimitQuest() => m_battle_quest_mast_VO is { limit_chara_type_group: not 0 };

    public string? GetGuestCharaId() => m_battle_quest_mast_VO?.is_use_guest_chara;
    public bool IsPrologueChapter() => m_battle_quest_mast_VO is not null && tutorial_party_mast_Proxy.IsPrologueChapter(chapter_id);

    /// <summary>
    /// The player has somebody who may go. Of the conditions on rarity, element and type each may be met by somebody else.
    /// </summary>
    public bool IsPlayableCharacterAvailable()
    {
        if (string.IsNullOrEmpty(enlist_chara_group_id) || battle_group_mast_Proxy.GetGroupId(enlist_chara_group_id) is not { } group)
            return true;
        var owned = SVO.chara_list.chara;
        if (group.chara_id_list.Count > 0)
            return owned.Exists(chara => group.chara_id_list.Contains(chara.chara_id));
        if (group.buff_list.Count > 0)
            return owned.Exists(chara => chara.m_chara_mast_VO?.Get_buff_name_list().Exists(group.buff_list.Contains) == true);
        return Allows(group.rarity, static chara => (int?)chara.m_chara_mast_VO?.rarity)
            && Allows(group.element_type, static chara => (int?)chara.m_chara_mast_VO?.element_type)
            && Allows(group.chara_type, static chara => (int)chara.m_CharacterType);

        bool Allows(List<int> wanted, Func<CharaVO, int?> valueOf) =>
            wanted.Contains(0) || owned.Exists(chara => valueOf(chara) is { } value && wanted.Contains(value));
    }

    /// <summary>Whoever is none of those named, or has none of the buffs, stays; without either, rarity, element and type all have to fit.</summary>
    public bool IsPlayable(CharaVO chara)
    {
        if (battle_group_mast_Proxy.GetGroupId(enlist_chara_group_id ?? "") is not { } group)
            return true;
        if (group.chara_id_list.Count > 0)
            return group.chara_id_list.Contains(chara.chara_id);
        if (chara.m_chara_mast_VO is not { } row)
            return false;
        return group.buff_list.Count > 0 ? row.Get_buff_name_list().Exists(group.buff_list.Contains)
            : Fits(group.rarity, (int)row.rarity) && Fits(group.element_type, (int)row.element_type) && Fits(group.chara_type, (int)chara.m_CharacterType);

        static bool Fits(List<int> wanted, int value) => wanted.Contains(0) || wanted.Contains(value);
    }

    public bool IsInHeldTime() =>
        chapter_type == OutGameConst.CHAPTER_TYPE_NORMAL || enlist_chara_group_id_to_time == 0
        || enlist_chara_group_id_to_time > TimeUtil.GetNowUnixTimeStamp();
}
