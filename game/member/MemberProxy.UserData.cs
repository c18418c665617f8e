/*
 * Reads the records of the player and of a friend into the objects that SVO holds. AnswerReader
 * fills the plain fields in place, and what is nested deeper is then read by hand: favorites for
 * both, and for the player also the substitute, the last quest, the tutorials and a ban.
 */
using System.Globalization;

namespace Tomoshibi;

public static partial class MemberProxy
{
    /// <summary>What the answer leaves out of the substitute, the last quest and a ban stays as it was.</summary>
    public static void GetUserDataDeserialize(Dictionary<string, object?> data)
    {
        var player = SVO.user_data;
        // Has to come first, since the next lines work with the quest key and favorites of the
        // filled record.
        AnswerReader.Fill(player, data);
        // Without a quest key no reminder is set.
        player.quest_key?.AddRecoverPushNotification(LocalPushManager.ID_ACTION_RECOVER);
        CharaProxy.DeserializeFavoriteChara(player.favorite.chara_array, data);
        CharaProxy.TakeOwnFavorites();
        ReadSubstitute(player, DictionaryUtil.GetDictionary(data, "substitute_chara"));
        ReadLastQuest(player, DictionaryUtil.GetDictionary(data, "last_quest"));
        ReadTutorials(player, DictionaryUtil.GetDictionary(data, "tutorial_progress"));
        if (DictionaryUtil.GetDictionary(data, "member_account_ban") is { } ban)
            player.accountBanVo = AnswerReader.Read<AccountBanVO>(ban);
    }

    static void ReadSubstitute(UserDataVO player, Dictionary<string, object?>? substitute)
    {
        // The whole block is skipped when the answer has no substitute; when it has one, every
        // field below is overwritten.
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
        // Left out as a whole or overwritten as a whole, so number, id and status belong to the
        // same quest.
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
        // Emptied in place and not replaced, as TutorialProgress hands this same dictionary to the
        // info page.
        player.tutorial_progress.Clear();
        // The zeros also fix which categories are accepted: the loop below passes over a number
        // that has no entry yet.
        foreach (var category in Enum.GetValues<TutorialManager.CATEGORY>())
            player.tutorial_progress[(int)category] = 0;
        // The names are numbers written as text: "3" with 99 sets category 3 to 99 if the enum has
        // a 3, while "abc" is skipped. No progress at all leaves the zeros.
        foreach (var name in progress?.Keys ?? Enumerable.Empty<string>())
            if (int.TryParse(name, NumberStyles.Integer, CultureInfo.InvariantCulture, out var category) && player.tutorial_progress.ContainsKey(category))
                player.tutorial_progress[category] = DictionaryUtil.GetInt(progress!, name);
    }

    public static void FriendDataDeserialize(Dictionary<string, object?> data)
    {
        // The one friend_data object is filled again for each friend asked for, so it shows the
        // last answer.
        var friend = SVO.friend_data;
        AnswerReader.Fill(friend, data);
        CharaProxy.DeserializeFavoriteChara(friend.favorite.chara_array, data);
    }
}
