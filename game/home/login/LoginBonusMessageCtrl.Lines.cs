/*
 * Composes the three lines that the companion says about today's presents, the next ones, a
 * campaign or a sheet with its own text. The public setters write into m_Messages, and MessageOpen
 * later formats and shows what they left there. Presents are named by NameOf and joined by
 * _getItemNames, which keeps the list short enough for a line.
 */
namespace Tomoshibi;

public sealed partial class LoginBonusMessageCtrl
{
    /// <summary>Names of presents that fit into a line.</summary>
    const int ITEM_NAMES_LENGTH_MAX = 30;

    public void SetMessage(string message1, string message2, string message3, string? name)
    {
        SetLines(message1, message2, message3);
        // Only stored here and drawn by MessageOpen, whereas SetName writes to the window at once.
        m_TalkerName = name;
    }

    public void LoginBonusSetMessage(string message, LoginBonusSheetVO loginBonusSheet, bool isDrawTalkName)
    {
        SetName(NavigatorName);
        SetLines(message, SetItemName(loginBonusSheet), _setNextItemName(loginBonusSheet));
    }

    public void NextLoginBonusSetMessage(string message1, string message3, LoginBonusSheetVO nextLoginBonusSheet) =>
        SetLines(message1, SetItemName(nextLoginBonusSheet), message3);

    public void NextSetMessage() => NextLoginBonusSetMessage(text_mast_Proxy.Get_string("NEXT_LOGIN_BONUS_MESSAGE_ONE"),
        text_mast_Proxy.Get_string("NEXT_LOGIN_BONUS_MESSAGE_THREE"), SVO.user_data.loginBonusVo.nextLoginBonusSheet);

    public void CampaignSetMessage() => SetLines(text_mast_Proxy.Get_string("CAMPAING_MESSAGE_ONE"),
        text_mast_Proxy.Get_string("CAMPAING_MESSAGE_TWO"), text_mast_Proxy.Get_string("CAMPAING_MESSAGE_THREE"));

    public void SetComebackMessage()
    {
        SetName(NavigatorName);
        SetLines(text_mast_Proxy.Get_string("COMEBACK_CAMPAING_MESSAGE_ONE"),
            text_mast_Proxy.Get_string("COMEBACK_CAMPAING_MESSAGE_TWO"), text_mast_Proxy.Get_string("COMEBACK_CAMPAING_MESSAGE_THREE"));
    }

    /// <summary>A sheet beside the main one brings its own lines; an empty part leaves its line as it is.</summary>
    public void ParallelLoginBonusSetMessage(LoginBonusSheetVO loginBonusSheet, bool isDrawTalkName)
    {
        if (loginBonusSheet.text.IsNullOrNullStringOrEmpty())
            return;
        SetName(isDrawTalkName ? NavigatorName : "");
        // Take keeps the index within the three lines. "a;;c;d" sets the first and third, leaves
        // the second and drops "d".
        foreach (var (i, part) in loginBonusSheet.text.Split(';').Take(MESSAGE_LINE_CNT).Index())
            if (!part.IsNullOrNullStringOrEmpty())
                m_Messages[i] = part;
    }

    static string NavigatorName => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(SVO.on_view_chara.chara_id)?.chara_name ?? "";

    void SetLines(string first, string second, string third) => (m_Messages[0], m_Messages[1], m_Messages[2]) = (first, second, third);

    /// <summary>
    /// When Today is 0 there is no list for the day, and the empty one keeps _getItemNames from
    /// running over null.
    /// </summary>
    static string SetItemName(LoginBonusSheetVO loginBonusSheet) =>
        text_mast_Proxy.Format("LOGIN_BONUS_ITEM_NAME_FORMAT", _getItemNames(loginBonusSheet.Day(loginBonusSheet.Today) ?? []));

    static string _setNextItemName(LoginBonusSheetVO _loginBonusSheet)
    {
        var today = _loginBonusSheet.Today;
        // Day 7 is the last of the sheet, so a fixed line replaces the next presents. Today 3
        // names those of day 4, and Today 0 gives an empty name. In the named case today + 1 lies
        // between 2 and 7, which Day knows.
        if (today == LoginBonusSheetVO.Days)
            return text_mast_Proxy.Get_string("LOGIN_BONUS_MESSAGE_THREE_B");
        return text_mast_Proxy.Format("LOGIN_BONUS_MESSAGE_THREE_A", today > 0 ? _getItemNames(_loginBonusSheet.Day(today + 1)!) : "");
    }

    static string _getItemNames(List<loginBonusRewardItemVO> _rewardList)
    {
        var names = "";
        foreach (var (i, reward) in _rewardList.Index())
        {
            if (i > 0)
                names += "、";
            var name = NameOf(reward);
            // The separator is already in names and counts, but the closing suffix does not. With
            // 27 characters so far, the separator makes 28; a name of 2 still fits at 30, while
            // one of 3 makes 31 and is replaced by the suffix. A first name of 31 leaves the
            // suffix alone.
            if (names.Length + name.Length > ITEM_NAMES_LENGTH_MAX)
                return names + text_mast_Proxy.Get_string("LOGIN_BONUS_GET_ITEM_PLUS");
            names += name;
        }
        return names;
    }

    static string NameOf(loginBonusRewardItemVO reward)
    {
        return OutGameUtility.GetIconType(reward.id) switch
        {
            OutGameUtility.IconType.Item => Count(item_mast_Proxy.GetItemNameFromID(reward.id)),
            OutGameUtility.IconType.Accessory => Count(accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(reward.id)?.accessory_name),
            OutGameUtility.IconType.Character => Count(chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(reward.id)?.chara_name),
            _ => reward.reward_type switch
            {
                "gold_coin" => text_mast_Proxy.Format("GOLD_COIN_PLUS", reward.cnt),
                "silver_coin" => text_mast_Proxy.Format("SILVER_COIN_PLUS", reward.cnt),
                "copper_coin" => text_mast_Proxy.Format("COPPER_COIN_PLUS", reward.cnt),
                _ => "",
            },
        };

        // A null name, as for an id that its table lacks, gives an empty string instead of a count
        // with no name.
        string Count(string? name) => name is null ? "" : text_mast_Proxy.Format("MESSAGE_ITEMS_COUNT", name, reward.cnt);
    }

}
