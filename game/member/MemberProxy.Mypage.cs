/*
 * Reads the answer for the home page into SVO.mypageDataVo and into the counters that SVO keeps
 * beside it. AnswerReader fills the page first; marquees and banners are then built entry by
 * entry, because their texts and addresses have to be put together.
 */
namespace Tomoshibi;

public static partial class MemberProxy
{
    public static void MypageDeserialize(Dictionary<string, object?> data)
    {
        var page = SVO.mypageDataVo;
        // Both lists are only added to below, so without clearing them the entries of the last
        // visit would show again.
        page.marqueeDatas.Clear();
        page.bannerDatas.Clear();
        AnswerReader.Fill(page, data);

        SVO.m_NewsCnt = DictionaryUtil.GetInt(data, "news_cnt");
        // Sets the count outright, replacing what the login bonus added to it.
        SVO.user_data.present_cnt = DictionaryUtil.GetInt(data, "present_cnt");
        // One number for both kinds: 2 achievements and 3 daily missions give 5.
        SVO.m_AchievementNotReceiveCnt = DictionaryUtil.GetInt(data, "achievement_not_receive_cnt") + DictionaryUtil.GetInt(data, "daily_mission_attained_cnt");
        SVO.m_AwakeNotificationFlag = DictionaryUtil.GetBool(data, "awake_notification_flag");

        // OfType drops the nulls that ReadMarquee returns.
        page.marqueeDatas.AddRange(DictionaryUtil.GetObjects(data, "marquees").Select(ReadMarquee).OfType<MarqueeData>());
        // The lowest priority number comes first; equal ones keep the order of the answer.
        page.bannerDatas.AddRange(DictionaryUtil.GetObjects(data, "banners").Select(ReadBanner).OrderBy(static banner => banner.priority));
    }

    /// <summary>Null for an achievement that the tables don't know: there would be nothing to read.</summary>
    static MarqueeData? ReadMarquee(Dictionary<string, object?> entry)
    {
        var line = new MarqueeData { marqueetype = DictionaryUtil.GetString(entry, "type"), priority = DictionaryUtil.GetInt(entry, "priority") };
        // Only "info" brings its own text; whatever else comes is read as an achievement.
        if (line.marqueetype == "info")
        {
            line.marquee_id = DictionaryUtil.GetInt(entry, "marquee_id");
            line.message = DictionaryUtil.GetString(entry, "message");
            return line;
        }
        line.achievement_id = DictionaryUtil.GetString(entry, "achievement_id");
        if (achievement_mast_proxy.GetById(line.achievement_id) is not { } row)
            return null;
        line.message = text_mast_Proxy.Format("MARQUEE_MESSAGE_ACHIEVEMENT", row.desc);
        return line;
    }

    static BannerData ReadBanner(Dictionary<string, object?> entry)
    {
        var banner = AnswerReader.Read<BannerData>(entry);
        // Must be set before the file name, which is cut from it.
        banner.server_url = SVO.m_GlimmetAssetBaseUrl + DictionaryUtil.GetString(entry, "image_url");
        // An address ending in "/pic.png" gives "pic.bytes"; the name stops at its first dot, so
        // "pic.v2.png" gives the same.
        banner.fileName = PictureFile(banner.server_url);
        return banner;
    }

    /// <summary>Named after the address's last part, so a changed picture needs a name of its own.</summary>
    public static string PictureFile(string address) => address[(address.LastIndexOf('/') + 1)..].Split('.')[0] + ".bytes";
}
