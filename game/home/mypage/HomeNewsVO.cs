/*
 * Holds the running messages and picture banners of the home page's news as plain data; both lists
 * start empty, not null.
 */
namespace Tomoshibi;

public sealed class HomeNewsVO
{
    public List<HomeMarqueeVO> marquee_list { get; set; } = [];
    public List<HomeNewsBannerVO> news_banner_list { get; set; } = [];
}

public sealed class HomeMarqueeVO
{
    public string message { get; set; } = "";
    public long start_time { get; set; }
    public long message_period { get; set; }
    public int priority { get; set; } = 1;
    public int shown_flag { get; set; }

    /// <summary>
    /// Start and period must share one unit: 1000 and 300 give 1300.
    /// </summary>
    public long end_time => start_time + message_period;
}

public sealed class HomeNewsBannerVO
{
    public string news_id { get; set; } = "";
    public string news_url { get; set; } = "";
    public string image_path { get; set; } = "";
}
