/*
 * Describes an offer of a lent character and the player behind it. The lent characters sit in
 * favorite, and m_HelperFavoriteCharaIndex picks the one that m_HelperChara returns, so changing
 * the index changes who goes into battle. The constructor that takes a row builds the same shape
 * from tutorial data instead of a server answer.
 */
namespace Tomoshibi;

/// <summary>Another player who lends somebody for a battle.</summary>
public sealed class HelperVO
{
    public HelperVO() { }

    /// <summary>The guest of the prologue.</summary>
    public HelperVO(tutorial_party_mast_VO row)
    {
        var guest = new CharaVO();
        guest.SetupForTutorial(row.chara4_id, row.chara4_lv, row.CreateChara4Slots());
        favorite = new(guest);
        // A guest without a master row gets an empty name, so the default "test_user" does not
        // remain.
        user_name = guest.m_chara_mast_VO?.chara_name ?? "";
    }

    /// <summary>The server's name for this offer.</summary>
    [Answered] public string helper_token { get; set; } = "";
    [Answered] public int relation { get; set; }
    [Answered] public long user_id { get; set; }
    [Answered] public string user_name { get; set; } = "test_user";
    [Answered] public string user_profile { get; set; } = "";
    [Answered] public string user_base { get; set; } = "";
    [Answered] public long last_login_dt { get; set; }
    [Answered] public int rank { get; set; }
    public FavoriteVO favorite { get; set; } = new(new CharaVO());
    /// <summary>Who of them is lent.</summary>
    public FavoriteCharaIndex m_HelperFavoriteCharaIndex { get; set; } = FavoriteCharaIndex.MAIN;
    [Answered] public string? award_id { get; set; }

    public CharaVO? m_HelperChara => favorite.GetCharaVO(m_HelperFavoriteCharaIndex, true);
    public int m_LastLoginDay => SinceLogin.Days;
    public int m_LastLoginHours => SinceLogin.Hours;
    public int m_LastLoginMinutes => SinceLogin.Minutes;

    /// <summary>
    /// Days, Hours and Minutes are parts of one span, not totals: 26 hours and 5 minutes give 1, 2
    /// and 5. last_login_dt is in Unix milliseconds.
    /// </summary>
    TimeSpan SinceLogin => TimeSpan.FromMilliseconds(TimeUtil.GetNowUnixTimeStamp() - last_login_dt);
}
