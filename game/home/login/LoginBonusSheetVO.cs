namespace Tomoshibi;

/// <summary>Seven days of presents.</summary>
public sealed class LoginBonusSheetVO
{
    public const int Days = 7;

    public readonly string LOGIN_BONUS_DEFAULT_GROUP_ID = "default";

    public string sheet_id { get; set; } = "";
    public string? sheet_group_id { get; set; }
    /// <summary>Today's day, "day1" to "day7".</summary>
    public string progress { get; set; } = "";
    public string? image_url { get; set; }
    /// <summary>Up to three parts with ";" between them.</summary>
    public string? text { get; set; }
    public List<loginBonusRewardItemVO> item_info_day1 { get; set; } = [];
    public List<loginBonusRewardItemVO> item_info_day2 { get; set; } = [];
    public List<loginBonusRewardItemVO> item_info_day3 { get; set; } = [];
    public List<loginBonusRewardItemVO> item_info_day4 { get; set; } = [];
    public List<loginBonusRewardItemVO> item_info_day5 { get; set; } = [];
    public List<loginBonusRewardItemVO> item_info_day6 { get; set; } = [];
    public List<loginBonusRewardItemVO> item_info_day7 { get; set; } = [];

    /// <summary>From 1 to 7; 0 when the sheet has no such day.</summary>
    public int Today => DayOf(progress);

    public bool IsMain => sheet_group_id == LOGIN_BONUS_DEFAULT_GROUP_ID;

    public static int DayOf(string progress) => progress is ['d', 'a', 'y', >= '1' and <= '7' and var day] ? day - '0' : 0;

    /// <summary>The rewards of a day from 1 to 7; null for any other.</summary>
    public List<loginBonusRewardItemVO>? Day(int day) => day switch
    {
        1 => item_info_day1,
        2 => item_info_day2,
        3 => item_info_day3,
        4 => item_info_day4,
        5 => item_info_day5,
        6 => item_info_day6,
        7 => item_info_day7,
        _ => null,
    };
}
