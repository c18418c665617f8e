using System.Globalization;

namespace Tomoshibi;

public static partial class MemberProxy
{
    /// <summary>What the answer leaves out of the substitute, the last quest and a ban stays as it was.</summary>
    public static void GetUserDataDeserialize(Dictionary<string, object?> data)
    {
        var player = SVO.user_data;
        player.user_id = DictionaryUtil.GetLong(data, "user_id");
        player.user_uqid = DictionaryUtil.GetString(data, "user_uqid");
        player.user_name = DictionaryUtil.GetString(data, "user_name");
        player.user_profile = DictionaryUtil.GetString(data, "user_profile");
        player.user_base = DictionaryUtil.GetString(data, "user_base");
        player.last_play_time = DictionaryUtil.GetLong(data, "last_play_time");
        player.last_login_time = DictionaryUtil.GetLong(data, "last_login_dt");
        player.rank = DictionaryUtil.GetInt(data, "rank");
        player.max_rank = DictionaryUtil.GetInt(data, "max_rank");
        player.exp = DictionaryUtil.GetLong(data, "exp");
        player.exp_table = DictionaryUtil.GetListLong(data, "exp_table");
        player.gold_coin = DictionaryUtil.GetInt(data, "gold_coin");
        player.silver_coin = DictionaryUtil.GetInt(data, "silver_coin");
        player.copper_coin = DictionaryUtil.GetLong(data, "copper_coin");
        player.exchange_ticket = DictionaryUtil.GetLong(data, "exchange_ticket");
        player.soul = DictionaryUtil.GetInt(data, "soul");
        player.max_party_cnt = DictionaryUtil.GetInt(data, "max_party_cnt");
        player.curr_chara_cnt = DictionaryUtil.GetInt(data, "curr_chara_cnt");
        player.curr_skl_accessory_cnt = DictionaryUtil.GetInt(data, "curr_skl_accessory_cnt");
        player.max_skl_accessory_cnt = DictionaryUtil.GetInt(data, "max_skl_accessory_cnt");
        player.max_skl_accessory_cnt_limit = DictionaryUtil.GetInt(data, "max_skl_accessory_cnt_limit");
        player.curr_equ_accessory_cnt = DictionaryUtil.GetInt(data, "curr_equ_accessory_cnt");
        player.max_equ_accessory_cnt = DictionaryUtil.GetInt(data, "max_equ_accessory_cnt");
        player.max_equ_accessory_cnt_limit = DictionaryUtil.GetInt(data, "max_equ_accessory_cnt_limit");
        player.curr_follow_cnt = DictionaryUtil.GetInt(data, "curr_follow_cnt");
        player.max_follow_cnt = DictionaryUtil.GetInt(data, "max_follow_cnt");
        player.curr_follower_cnt = DictionaryUtil.GetInt(data, "curr_follower_cnt");
        player.max_salvage_cnt = DictionaryUtil.GetInt(data, "max_salvage_cnt");
        player.exp_boost = DeserializeMandateVO(DictionaryUtil.GetDictionary(data, "exp_boost"));
        player.quest_key = DeserializeMandateVO(DictionaryUtil.GetDictionary(data, "quest_key"));
        player.event_key = DeserializeMandateVO(DictionaryUtil.GetDictionary(data, "event_key"));
        player.quest_key?.AddRecoverPushNotification(LocalPushManager.ID_ACTION_RECOVER);
        CharaProxy.DeserializeFavoriteChara(player.favorite.chara_array, data);
        ReadSubstitute(player, DictionaryUtil.GetDictionary(data, "substitute_chara"));
        ReadLastQuest(player, DictionaryUtil.GetDictionary(data, "last_quest"));
        player.next_quest_id = DictionaryUtil.GetString(data, "next_quest_id");
        ReadTutorials(player, DictionaryUtil.GetDictionary(data, "tutorial_progress"));
        player.play_time_sec = DictionaryUtil.GetInt(data, "play_time_sec");
        player.appearanceCharaVoList.Clear();
        foreach (var entry in DictionaryUtil.GetObjects(data, "appearance_chara"))
            player.appearanceCharaVoList.Add(new(
                DictionaryUtil.GetString(entry, "chara_id"), DictionaryUtil.GetString(entry, "e_mote_id"),
                DictionaryUtil.GetLong(entry, "validation_from"), DictionaryUtil.GetLong(entry, "validation_to"),
                DictionaryUtil.GetLong(entry, "occurrence_from"), DictionaryUtil.GetLong(entry, "occurrence_to")));
        if (DictionaryUtil.GetDictionary(data, "member_account_ban") is { } ban)
            player.accountBanVo = new(ban);
        player.award_id = DictionaryUtil.GetString(data, "award_id");
    }

    static void ReadSubstitute(UserDataVO player, Dictionary<string, object?>? substitute)
    {
        if (substitute is null)
            return;
        player.substitute_chara_id = DictionaryUtil.GetString(substitute, "chara_id");
        player.substitute_chara_group_id = DictionaryUtil.GetString(substitute, "chara_group_id");
        player.substitute_chara_level = DictionaryUtil.GetInt(substitute, "level");
        player.substitute_chara_trust_level = DictionaryUtil.GetInt(substitute, "trust_level");
        player.substitute_chara_trust_state = DictionaryUtil.GetInt(substitute, "trust_state");
        player.substitute_chara_costume_id = DictionaryUtil.GetString(substitute, "costume_id");
        player.substitute_chara_status = DictionaryUtil.GetString(substitute, "status");
    }

    static void ReadLastQuest(UserDataVO player, Dictionary<string, object?>? quest)
    {
        if (quest is null)
            return;
        player.last_quest_no = DictionaryUtil.GetString(quest, "quest_no");
        player.last_quest_id = DictionaryUtil.GetString(quest, "quest_id");
        player.last_quest_status = DictionaryUtil.GetString(quest, "status");
        player.last_quest_update_time = DictionaryUtil.GetLong(quest, "update_time");
    }

    /// <summary>Every category has an entry; what the answer doesn't name has not begun.</summary>
    static void ReadTutorials(UserDataVO player, Dictionary<string, object?>? progress)
    {
        player.tutorial_progress.Clear();
        foreach (var category in Enum.GetValues<TutorialManager.CATEGORY>())
            player.tutorial_progress[(int)category] = 0;
        foreach (var name in progress?.Keys ?? Enumerable.Empty<string>())
            if (int.TryParse(name, NumberStyles.Integer, CultureInfo.InvariantCulture, out var category) && player.tutorial_progress.ContainsKey(category))
                player.tutorial_progress[category] = DictionaryUtil.GetInt(progress!, name);
    }

    public static void FriendDataDeserialize(Dictionary<string, object?> data)
    {
        var friend = SVO.friend_data;
        friend.user_id = DictionaryUtil.GetLong(data, "user_id");
        friend.user_uqid = DictionaryUtil.GetString(data, "user_uqid");
        friend.user_name = DictionaryUtil.GetString(data, "user_name");
        friend.user_profile = DictionaryUtil.GetString(data, "user_profile");
        friend.user_base = DictionaryUtil.GetString(data, "user_base");
        friend.last_play_time = DictionaryUtil.GetLong(data, "last_play_time");
        friend.rank = DictionaryUtil.GetInt(data, "rank");
        friend.max_rank = DictionaryUtil.GetInt(data, "max_rank");
        friend.exp = DictionaryUtil.GetLong(data, "exp");
        friend.exp_table = DictionaryUtil.GetListLong(data, "exp_table");
        friend.curr_chara_cnt = DictionaryUtil.GetInt(data, "curr_chara_cnt");
        friend.curr_accessory_cnt = DictionaryUtil.GetInt(data, "curr_accessory_cnt");
        friend.max_accessory_cnt = DictionaryUtil.GetInt(data, "max_accessory_cnt");
        friend.curr_skl_accessory_cnt = DictionaryUtil.GetInt(data, "curr_skl_accessory_cnt");
        friend.max_skl_accessory_cnt_limit = DictionaryUtil.GetInt(data, "max_skl_accessory_cnt");
        friend.curr_equ_accessory_cnt = DictionaryUtil.GetInt(data, "curr_equ_accessory_cnt");
        friend.max_equ_accessory_cnt_limit = DictionaryUtil.GetInt(data, "max_equ_accessory_cnt");
        friend.curr_follow_cnt = DictionaryUtil.GetInt(data, "curr_follow_cnt");
        friend.max_follow_cnt = DictionaryUtil.GetInt(data, "max_follow_cnt");
        friend.curr_follower_cnt = DictionaryUtil.GetInt(data, "curr_follower_cnt");
        CharaProxy.DeserializeFavoriteChara(friend.favorite.chara_array, data);
        friend.relation = DictionaryUtil.GetInt(data, "relation");
        friend.pvpRelation = DictionaryUtil.GetInt(data, "multi_relation");
        friend.is_blacklisted_user = DictionaryUtil.GetBool(data, "block");
        friend.last_login_dt = DictionaryUtil.GetLong(data, "last_login_dt");
        friend.award_id = DictionaryUtil.GetString(data, "award_id");
    }

    public static MemberRecordVO ReadRecord(Dictionary<string, object?> data) => new()
    {
        play_days = DictionaryUtil.GetInt(data, "play_days"),
        max_continuous_login_days = DictionaryUtil.GetInt(data, "max_continuous_login_days"),
        battle_clear_cnt_normal = DictionaryUtil.GetInt(data, "battle_clear_cnt_normal"),
        battle_clear_cnt_event = DictionaryUtil.GetInt(data, "battle_clear_cnt_event"),
        coop_owner_cnt = DictionaryUtil.GetInt(data, "coop_owner_cnt"),
        coop_play_cnt = DictionaryUtil.GetInt(data, "coop_play_cnt"),
        battle_help_cnt = DictionaryUtil.GetInt(data, "battle_help_cnt"),
        request_clear_cnt = DictionaryUtil.GetInt(data, "request_clear_cnt"),
        chara_total_level = DictionaryUtil.GetInt(data, "chara_total_level"),
        chara_total_trust_level = DictionaryUtil.GetInt(data, "chara_total_trust_level"),
        gift_cnt = DictionaryUtil.GetInt(data, "gift_cnt"),
        gift_return_cnt = DictionaryUtil.GetInt(data, "gift_return_cnt"),
        burnish_cnt = DictionaryUtil.GetInt(data, "burnish_cnt"),
        skill_powerup_cnt = DictionaryUtil.GetInt(data, "skill_powerup_cnt"),
        skill_limitover_cnt = DictionaryUtil.GetInt(data, "skill_limitover_cnt"),
        equip_powerup_cnt = DictionaryUtil.GetInt(data, "equip_powerup_cnt"),
        equip_limitover_cnt = DictionaryUtil.GetInt(data, "equip_limitover_cnt"),
        chara_cnt = DictionaryUtil.GetInt(data, "chara_cnt"),
        skill_total_num = DictionaryUtil.GetInt(data, "skill_total_num"),
        equip_total_num = DictionaryUtil.GetInt(data, "equip_total_num"),
        chara_story_open_cnt = DictionaryUtil.GetInt(data, "chara_story_open_cnt"),
    };
}
