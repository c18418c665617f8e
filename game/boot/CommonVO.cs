namespace Tomoshibi;

/// <summary>Switches and values that the server sets for everybody.</summary>
public sealed class CommonVO
{
    public bool is_obt_progress { get; }
    public bool is_show_opening_movie { get; }
    public bool is_force_delete_assetbundles { get; }
    public int limit_dl_file_num_to_zip { get; }
    public bool is_show_review { get; }
    public string? review_server_subdomain { get; }
    public string? store_url { get; }
    /// <summary>This build is newer than the newest that the server knows: it is being reviewed.</summary>
    public bool apple_flag { get; }
    public string? opening_movie_file_name { get; }
    public List<TitleEventVO> title_event_list { get; } = [];
    public HomeNewsVO? news { get; }
    public string? campaign_shop_web_skey { get; }
    public string? campaign_shop_banner_url { get; }
    public string? campaign_shop_banner_fileName { get; }
    public string? campaign_shop_item_icon { get; }
    public int debug_user { get; }

    public CommonVO() { }

    public CommonVO(Dictionary<string, object?> data)
    {
        is_obt_progress = DictionaryUtil.GetBool(data, "is_obt_progress");
        is_show_opening_movie = DictionaryUtil.GetBool(data, "is_show_opening_movie");
        is_force_delete_assetbundles = DictionaryUtil.GetBool(data, "is_force_delete_assetbundles");
        limit_dl_file_num_to_zip = DictionaryUtil.GetInt(data, "limit_dl_file_num_to_zip");
        is_show_review = DictionaryUtil.GetBool(data, "is_show_review");
        review_server_subdomain = DictionaryUtil.GetString(data, "review_server_subdomain");
        store_url = DictionaryUtil.GetString(data, "store_url");
        opening_movie_file_name = DictionaryUtil.GetString(data, "opening_movie_file_name");
        campaign_shop_web_skey = DictionaryUtil.GetString(data, "campaign_shop_web_skey");
        campaign_shop_banner_url = DictionaryUtil.GetString(data, "campaign_shop_banner_url");
        campaign_shop_banner_fileName = DictionaryUtil.GetString(data, "campaign_shop_banner_fileName");
        campaign_shop_item_icon = DictionaryUtil.GetString(data, "campaign_shop_item_icon");
        debug_user = DictionaryUtil.GetInt(data, "debug_user");
        apple_flag = IsReviewServerMode();
        DeserializeTitleEventList(DictionaryUtil.GetListDictionary(data, "title_events"));
    }

    public static bool IsReviewServerMode() => !SVO.latestAppVersion.IsNullOrNullStringOrEmpty() && APIProxy.IsOlder(SVO.latestAppVersion, SVO.APP_VERSION);

    void DeserializeTitleEventList(List<Dictionary<string, object?>?> events)
    {
        foreach (var item in events)
            if (item is not null)
                title_event_list.Add(new TitleEventVO(item));
    }
}
