/*
 * Carries the data of one banner through the carousel and MyPageBannerContent to MyPageExits,
 * which compares m_MoveType with the constants here; any other value leads nowhere and is logged
 * as SQ.NONE.
 */
namespace Tomoshibi;

/// <summary>One banner of the home page.</summary>
public sealed class MyPageBannerContentParam(string id, int no, string moveType, string url, string questChapterID, string questChapterType,
    int difficulty, string gachaControlId, string bannerImageUrl, string fileName, long updateTime, long lastUpdateTime)
{
    /// <summary>Where a tap leads.</summary>
    public const string GACHA = "1", QUEST = "2", REQUEST = "3", COOP = "4", SCENARIO_MISSION = "5",
        MARATHON_MISSION = "6", WEBVIEW = "7", WEBVIEW_GLIMMET = "8", WEB_BROWSER = "9", SHOP = "10";

    /// <summary>
    /// Also the key of the carousel's picture store, so banners with the same id share the picture
    /// that was fetched last.
    /// </summary>
    public string m_Id = id;
    public int m_No = no;
    public string m_MoveType = moveType;
    public string m_Url = url;
    public string m_QuestChapterID = questChapterID;
    public string m_QuestChapterType = questChapterType;
    public int m_Difficulty = difficulty;
    public string m_GachaControlId = gachaControlId;
    public string m_BannerImageUrl = bannerImageUrl;
    public string m_FileName = fileName;
    public long m_UpdateTime = updateTime;
    public long m_LastUpdateTime = lastUpdateTime;
}
