using System.Globalization;

namespace Tomoshibi;

public static partial class MemberProxy
{
    public static void MypageDeserialize(Dictionary<string, object?> data)
    {
        var page = SVO.mypageDataVo;
        page.marqueeDatas.Clear();
        page.bannerDatas.Clear();
        page.UnReadOpeningEventDatas.Clear();
        page.campaignData.Clear();

        SVO.m_NewsCnt = DictionaryUtil.GetInt(data, "news_cnt");
        SVO.user_data.present_cnt = DictionaryUtil.GetInt(data, "present_cnt");
        SVO.m_AchievementNotReceiveCnt = DictionaryUtil.GetInt(data, "achievement_not_receive_cnt") + DictionaryUtil.GetInt(data, "daily_mission_attained_cnt");
        SVO.m_AwakeNotificationFlag = DictionaryUtil.GetBool(data, "awake_notification_flag");

        page.marqueeDatas.AddRange(DictionaryUtil.GetObjects(data, "marquees").Select(ReadMarquee).OfType<MarqueeData>());
        page.bannerDatas.AddRange(DictionaryUtil.GetObjects(data, "banners").Select(ReadBanner).OrderBy(static banner => banner.priority));
        page.UnReadOpeningEventDatas.AddRange(DictionaryUtil.GetObjects(data, "event_scenario_unread_list").Select(static entry => new UnReadOpeningEventData
        {
            event_id = DictionaryUtil.GetString(entry, "event_id"),
            opening_scenario_id = DictionaryUtil.GetString(entry, "opening_scenario_id"),
        }));
        page.campaignData.AddRange(DictionaryUtil.GetObjects(data, "campaigns").Select(static entry => new CampaignData
        {
            campaign_type = DictionaryUtil.GetInt(entry, "campaign_type"),
            value = DictionaryUtil.GetDouble(entry, "value"),
        }));
    }

    /// <summary>Null for an achievement that the tables don't know: there would be nothing to read.</summary>
    static MarqueeData? ReadMarquee(Dictionary<string, object?> entry)
    {
        var line = new MarqueeData { marqueetype = DictionaryUtil.GetString(entry, "type"), priority = DictionaryUtil.GetInt(entry, "priority") };
        if (line.marqueetype == "info")
        {
            line.marquee_id = DictionaryUtil.GetInt(entry, "marquee_id");
            line.message = DictionaryUtil.GetString(entry, "message");
            return line;
        }
        line.achievement_id = DictionaryUtil.GetString(entry, "achievement_id");
        if (achievement_mast_proxy.GetById(line.achievement_id) is not { } row)
            return null;
        line.message = string.Format(CultureInfo.InvariantCulture, text_mast_Proxy.Get_string("MARQUEE_MESSAGE_ACHIEVEMENT"), row.desc);
        return line;
    }

    static BannerData ReadBanner(Dictionary<string, object?> entry)
    {
        var address = SVO.m_GlimmetAssetBaseUrl + DictionaryUtil.GetString(entry, "image_url");
        return new()
        {
            banner_id = DictionaryUtil.GetInt(entry, "banner_id"),
            banner_type = DictionaryUtil.GetString(entry, "banner_type"),
            image_path = DictionaryUtil.GetString(entry, "image_path"),
            chapter_id = DictionaryUtil.GetString(entry, "chapter_id"),
            chapter_type = DictionaryUtil.GetString(entry, "chapter_type"),
            difficulty = DictionaryUtil.GetInt(entry, "dificality"),
            gacha_control_id = DictionaryUtil.GetString(entry, "gacha_control_id"),
            url = DictionaryUtil.GetString(entry, "url"),
            priority = DictionaryUtil.GetInt(entry, "priority"),
            updateTime = DictionaryUtil.GetLong(entry, "moddt"),
            server_url = address,
            fileName = PictureFile(address),
        };
    }

    /// <summary>Named after the address's last part, so a changed picture needs a name of its own.</summary>
    public static string PictureFile(string address) => address[(address.LastIndexOf('/') + 1)..].Split('.')[0] + ".bytes";
}
