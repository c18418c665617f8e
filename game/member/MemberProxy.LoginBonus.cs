/*
 * Reads the answer to the daily login into SVO.user_data: the bonus sheets with the rewards of
 * each day, what was granted, the comeback bonus, and who is tired or out. DailyLogin hands the
 * answer to the parallel reader, which passes it to the reader for a single sheet when it has no
 * parallel ones. Amounts come from two sources: items and coins bring their own in the answer,
 * while characters and accessories take theirs from the login bonus table, found by sheet id and
 * day.
 */
using System.Globalization;

namespace Tomoshibi;

public static partial class MemberProxy
{
    public static readonly BaseProxy m_DailyLogin = new();

    /// <summary>Once a day: the server grants the day's presents and shows the sheets.</summary>
    public static void DailyLogin() => m_DailyLogin.Ask("DailyLogin", [], static data =>
    {
        // An empty answer leaves the sheets held so far untouched.
        if (data.Count == 0)
            return;
        // The parallel reader only adds to this list, so it has to be emptied before each answer
        // or old sheets would stay.
        SVO.user_data.parallelLoginBonusVoList.Clear();
        DailyLoginParallelDeserialize(data);
    });

    public static void DailyLoginDeserialize(Dictionary<string, object?> data)
    {
        // Works on the bonus that is already there, while the parallel reader makes a new one for
        // each sheet.
        var bonus = SVO.user_data.loginBonusVo;
        if (DictionaryUtil.GetDictionary(data, "login_bonus_sheet") is { } sheet)
            ReadSheet(sheet, bonus.loginBonusSheet);
        if (DictionaryUtil.GetDictionary(data, "next_login_bonus_sheet") is { } next)
            ReadSheet(next, bonus.nextLoginBonusSheet);
        GetLoginBonusRewardItemVo(DictionaryUtil.GetListDictionary(data, "login_bonus_reward"), bonus.loginBonusReward);
        GetLoginBonusRewardItemVo(DictionaryUtil.GetListDictionary(data, "login_bonus_add_reward"), bonus.loginBonusAddReward);
        ComebackCampaignDeserialize(data);
        Left_FatigueStatusCharaDeserialize(data);
        SVO.user_data.present_cnt += GetLoginBonusRewardCount(bonus.loginBonusSheet);
    }

    /// <summary>Several sheets at once; an answer without them has the usual one.</summary>
    public static void DailyLoginParallelDeserialize(Dictionary<string, object?> data)
    {
        var player = SVO.user_data;
        var sheets = DictionaryUtil.GetObjects(data, "login_bonus_sheet_parallel").ToList();
        if (sheets.Count == 0)
        {
            DailyLoginDeserialize(data);
            return;
        }

        foreach (var entry in sheets)
        {
            var bonus = new LoginBonusVO();
            var sheet = bonus.loginBonusSheet;
            sheet.sheet_group_id = DictionaryUtil.GetString(entry, "sheet_group_id");
            sheet.image_url = DictionaryUtil.GetString(entry, "image_url");
            sheet.text = DictionaryUtil.GetString(entry, "text");
            ReadSheet(entry, sheet);
            // The rewards of all groups come in one list beside the sheets, so each sheet picks
            // its own by the group id read above.
            GetParallelLoginBonusRewardItemVo(DictionaryUtil.GetListDictionary(data, "login_bonus_reward_parallel"),
                bonus.loginBonusReward, sheet.sheet_group_id);
            GetParallelLoginBonusRewardItemVo(DictionaryUtil.GetListDictionary(data, "login_bonus_add_reward_parallel"),
                bonus.loginBonusAddReward, sheet.sheet_group_id);
            // The main sheet takes the place of loginBonusVo; the others line up in the order of
            // the answer.
            if (sheet.IsMain)
                player.loginBonusVo = bonus;
            else
                player.parallelLoginBonusVoList.Add(bonus);
        }

        // What follows stands at the place of the sheet that it follows.
        foreach (var (place, entry) in DictionaryUtil.GetObjects(data, "next_login_bonus_sheet_parallel").Index())
        {
            var next = new LoginBonusSheetVO { sheet_group_id = DictionaryUtil.GetString(entry, "sheet_group_id") };
            ReadSheet(entry, next);
            if (next.IsMain)
                player.loginBonusVo.nextLoginBonusSheet = next;
            else if (place < player.parallelLoginBonusVoList.Count)
                player.parallelLoginBonusVoList[place].nextLoginBonusSheet = next;
        }

        // Must follow the loop: it writes into loginBonusVo, which the main sheet has just
        // replaced, and an earlier write would be lost with the old object.
        ComebackCampaignDeserialize(data);
        Left_FatigueStatusCharaDeserialize(data);
        player.present_cnt += player.parallelLoginBonusVoList.Sum(static bonus => GetLoginBonusRewardCount(bonus.loginBonusSheet));
    }

    /// <summary>People and accessories come as often as the table says; all else tells its own amount.</summary>
    public static loginBonusRewardItemVO DayItemVo(Dictionary<string, object?> entry, int count)
    {
        // The given count is only the start; items and coins overwrite it below with the amount
        // from the answer.
        var item = new loginBonusRewardItemVO { reward_type = DictionaryUtil.GetString(entry, "reward_type"), cnt = count };
        switch (item.reward_type)
        {
            case OutGameConst.rewardtype_item:
                item.id = DictionaryUtil.GetString(entry, "item_id");
                item.type = DictionaryUtil.GetString(entry, "item_type");
                item.cnt = DictionaryUtil.GetInt(entry, "cnt");
                break;
            case OutGameConst.rewardtype_chara: item.id = DictionaryUtil.GetString(entry, "chara_id"); break;
            case OutGameConst.rewardtype_accessory: item.id = DictionaryUtil.GetString(entry, "accessory_id"); break;
            // For coins the reward type is also the name of the field that holds the amount. They
            // get no id.
            case OutGameConst.gold_coin or OutGameConst.silver_coin or OutGameConst.copper_coin:
                item.cnt = DictionaryUtil.GetInt(entry, item.reward_type);
                break;
        }
        return item;
    }

    /// <summary>
    /// A day for which the sheet has no list drops the item silently.
    /// </summary>
    public static void AddLoginBonusOneDayRewardItemVo(int day, LoginBonusSheetVO sheet, loginBonusRewardItemVO item) => sheet.Day(day)?.Add(item);

    /// <summary>Each thing once, with all of its amount.</summary>
    public static void GetLoginBonusRewardItemVo(List<Dictionary<string, object?>?> entries, List<loginBonusRewardItemVO> target)
    {
        foreach (var entry in entries.OfType<Dictionary<string, object?>>())
        {
            // A character or accessory counts 1 for each entry, so three equal entries add up to
            // 3.
            var item = DayItemVo(entry, 1);
            // Type and id must both match: item "a" with 2 and again with 3 becomes one entry with
            // 5. Coins have no id set, so they merge by type alone.
            if (target.Find(known => known.reward_type == item.reward_type && known.id == item.id) is { } same)
                same.cnt += item.cnt;
            else
                target.Add(item);
        }
    }

    public static void GetParallelLoginBonusRewardItemVo(List<Dictionary<string, object?>?> entries,
        List<loginBonusRewardItemVO> target, string? sheet_group_id)
    {
        // A sheet without a group id takes no rewards, instead of matching entries that lack one
        // too.
        if (!sheet_group_id.IsNullOrNullStringOrEmpty())
            GetLoginBonusRewardItemVo(entries.FindAll(entry => entry is not null && DictionaryUtil.GetString(entry, "sheet_group_id") == sheet_group_id),
                target);
    }

    /// <summary>
    /// An unknown sheet or a day outside 1 to 7 gives an empty cell, which counts 0.
    /// </summary>
    public static int GetLoginBonusCount(LoginBonusSheetVO sheet, int day) => CountOf(GetLoginBonusItemInfo(sheet.sheet_id, day));

    /// <summary>"G:500" has 500, "I:itm10001:3" has 3; what has no number counts 0.</summary>
    public static int CountOf(string cell)
    {
        var fields = cell.Split(':');
        // An unknown first letter gives a place just past the last field, so the lookup below
        // finds nothing and the count is 0. An empty cell goes the same way, as its only field is
        // empty.
        var place = fields[0] switch { "G" or "S" or "C" => 1, "I" or "H" or "A" => 2, _ => fields.Length };
        // Only digits with a leading sign are taken; spaces or separators within the number make
        // it 0. "I:itm10001" has no third field and gives 0 as well.
        return int.TryParse(fields.ElementAtOrDefault(place), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var count) ? count : 0;
    }

    /// <summary>
    /// Counts today's entries, not their amounts: a single entry of 500 coins raises the present
    /// count by 1.
    /// </summary>
    public static int GetLoginBonusRewardCount(LoginBonusSheetVO sheet) => sheet.Day(sheet.Today)?.Count ?? 0;

    public static void ComebackCampaignDeserialize(Dictionary<string, object?> data) =>
        SVO.user_data.loginBonusVo.comebackBonusReward = ItemBoxProxy.DeserializeRewardList(data, "comeback_bonus");

    /// <summary>Who is tired today, and who is out.</summary>
    public static void Left_FatigueStatusCharaDeserialize(Dictionary<string, object?> data)
    {
        var player = SVO.user_data;
        player.today_fatigue_chara_id = DictionaryUtil.GetString(data, "today_fatigue_chara_id");
        player.today_left_chara_id = DictionaryUtil.GetString(data, "today_left_chara_id");
        player.today_fatigue_chara_group_id = DictionaryUtil.GetString(data, "today_fatigue_chara_group_id");
        player.today_left_chara_group_id = DictionaryUtil.GetString(data, "today_left_chara_group_id");
        // The list may be yesterday's, in a game that stayed open: who was tired then is not any more.
        SVO.m_CallCharaProxyList = false;
        // The list still held is marked too, so the change shows in it at once; an id that it
        // doesn't have is passed over.
        if (SVO.chara_list.GetCharaVOByCharaId(player.today_fatigue_chara_id) is { } tired)
            tired.status = CharaVO.STATUS_FATIGUE;
        // Comes second, so a character named in both fields ends up as left.
        if (SVO.chara_list.GetCharaVOByCharaId(player.today_left_chara_id) is { } absent)
            absent.status = CharaVO.STATUS_LEFT;
    }

    static void ReadSheet(Dictionary<string, object?> entry, LoginBonusSheetVO sheet)
    {
        // The id has to be set before the loop, since the count of each day is looked up in the
        // table by it.
        sheet.sheet_id = DictionaryUtil.GetString(entry, "sheet_id");
        sheet.progress = DictionaryUtil.GetString(entry, "progress");
        for (var day = 1; day <= LoginBonusSheetVO.Days; day++)
        {
            // One table count serves all entries of the day: for day 3 it comes from
            // item_info_day3, and the entries from "day3" in the answer.
            var count = GetLoginBonusCount(sheet, day);
            foreach (var reward in DictionaryUtil.GetObjects(entry, $"day{day}"))
                AddLoginBonusOneDayRewardItemVo(day, sheet, DayItemVo(reward, count));
        }
    }
}
