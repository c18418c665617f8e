/*
 * Holds the settings of one GetStaticData answer. AnswerReader.Fill takes over the values first;
 * then the constructor compares versions for apple_flag and adds the title events. Later changes
 * in SVO don't reach an object that is already built.
 */
namespace Tomoshibi;

/// <summary>Switches and values that the server sets for everybody.</summary>
[Answered]
public sealed class CommonVO
{
    public bool is_obt_progress { get; init; }
    public bool is_show_opening_movie { get; init; }
    public bool is_force_delete_assetbundles { get; init; }
    public int limit_dl_file_num_to_zip { get; init; }
    public bool is_show_review { get; init; }
    public string? review_server_subdomain { get; init; }
    public string? store_url { get; init; }
    /// <summary>This build is newer than the newest that the server knows: it is being reviewed.</summary>
    public bool apple_flag { get; }
    public string? opening_movie_file_name { get; init; }
    public List<TitleEventVO> title_event_list { get; } = [];
    public HomeNewsVO? news { get; }
    public string? campaign_shop_web_skey { get; init; }
    public string? campaign_shop_banner_url { get; init; }
    public string? campaign_shop_banner_fileName { get; init; }
    public string? campaign_shop_item_icon { get; init; }
    public int debug_user { get; init; }

    public CommonVO() { }

    public CommonVO(Dictionary<string, object?> data)
    {
        AnswerReader.Fill(this, data);
        // Worked out from SVO and not from the answer, so SVO.latestAppVersion must be known
        // before this object is built.
        apple_flag = IsReviewServerMode();
        // The answer's key differs from the property's name, so this list is filled by hand.
        DeserializeTitleEventList(DictionaryUtil.GetObjects(data, "title_events"));
    }

    /// <summary>
    /// With 1.2.0 as the latest version, build 1.3.0 gives true; while no latest version is known
    /// the result is false.
    /// </summary>
    public static bool IsReviewServerMode() => !SVO.latestAppVersion.IsNullOrNullStringOrEmpty() && APIProxy.IsOlder(SVO.latestAppVersion, SVO.APP_VERSION);

    void DeserializeTitleEventList(IEnumerable<Dictionary<string, object?>> events) =>
        title_event_list.AddRange(events.Select(AnswerReader.Read<TitleEventVO>));
}
