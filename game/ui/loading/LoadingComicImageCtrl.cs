using System.Collections;

namespace Tomoshibi;

/// <summary>
/// A comic of one panel for the time between two scenes. Two of the server's pictures are kept ready; the one that was shown is replaced by another.
/// </summary>
public sealed class LoadingComicImageCtrl : Component
{
    const int COMIC_IMAGE_MAX_CACHE_NUM = 2;
    const int None = -1;

    [Wired] Image m_ComicImage = null!;
    /// <summary>For a picture that can't be had.</summary>
    [Wired] Sprite m_NonSprite = null!;

    readonly ComicSpriteCache[] m_ComicSpriteCacheList = new ComicSpriteCache[COMIC_IMAGE_MAX_CACHE_NUM];
    readonly List<string> m_ErrorUrlList = [];
    List<WebAssetImageVO> m_WebAssetImageVOList = [];
    /// <summary>The place to show next; of one or two pictures, the place that was shown last.</summary>
    int m_ShowCacheIndex;
    /// <summary>Pictures that are on their way, and the fetching of all of them.</summary>
    int open;
    /// <summary>The place whose picture is shown as soon as it is there.</summary>
    int awaited = None;

    /// <summary>A place has its picture's id from the moment on that it is asked for, so that no other place asks for the same one.</summary>
    record struct ComicSpriteCache(Sprite? sprite, int id)
    {
        public readonly bool IsEmpty => sprite is null && id == None;
        public void Clear() => this = new(null, None);
    }

    public bool FinishLoadingComicImage => open == 0;
    /// <summary>Pictures that could not be fetched.</summary>
    public List<string> ErrorUrlList => m_ErrorUrlList;
    public bool IsShowComicImage { get => m_ComicImage.Node.Active; set => m_ComicImage.Node.Active = value; }
    public bool HasWebAssetImageList => m_WebAssetImageVOList.Count > 0;
    bool HasMoreThanPlaces => m_WebAssetImageVOList.Count > COMIC_IMAGE_MAX_CACHE_NUM;
    public bool IsAllCacheEmpty => Array.TrueForAll(m_ComicSpriteCacheList, static place => place.IsEmpty);

    public void Init()
    {
        IsShowComicImage = false;
        m_ErrorUrlList.Clear();
        CacheClear();
    }

    public void SetComicImageInfoList(List<WebAssetImageVO> webAssetImageVOList) => m_WebAssetImageVOList = webAssetImageVOList;

    /// <summary>Brings all pictures to the device and makes the first two ready.</summary>
    public void UpdateComicImageForLocalCache()
    {
        if (!HasWebAssetImageList)
            return;
        m_ShowCacheIndex = 0;
        open++;
        m_ErrorUrlList.Clear();
        CacheClear();
        // Not on this object: the screen may be uncovered meanwhile, and somebody waits for the end.
        SA.m_ServerResourceManager.StartRoutine(FetchAll([.. m_WebAssetImageVOList]));
    }

    /// <summary>The next comic.</summary>
    public void UpdateComicImage()
    {
        if (!HasWebAssetImageList)
            return;
        if (!FinishLoadingComicImage)
        {
            var ready = m_ComicSpriteCacheList[m_ShowCacheIndex].sprite;
            SetComicImageSprite(ready);
            if (ready is null)
                awaited = m_ShowCacheIndex;
            return;
        }
        if (IsAllCacheEmpty)
        {
            SetComicImageSprite(null);
            awaited = 0;
            m_ShowCacheIndex = HasMoreThanPlaces ? 1 : 0;
            FillCache();
            return;
        }
        if (!HasMoreThanPlaces)
        {
            m_ShowCacheIndex = m_WebAssetImageVOList.Count == 1 ? 0 : Other(m_ShowCacheIndex);
            SetComicImageSprite(m_ComicSpriteCacheList[m_ShowCacheIndex].sprite);
            return;
        }
        SetComicImageSprite(m_ComicSpriteCacheList[m_ShowCacheIndex].sprite);
        var shown = m_ShowCacheIndex;
        m_ShowCacheIndex = Other(shown);
        LoadComicImageForLocal(PickUncached(), shown);
    }

    public void CacheClear()
    {
        for (var place = 0; place < COMIC_IMAGE_MAX_CACHE_NUM; place++)
            m_ComicSpriteCacheList[place].Clear();
        ComicImageSpriteClear();
    }

    /// <summary>A picture that no place holds either goes with it. What is left is the road alone, as before the server has named any.</summary>
    public void ComicImageSpriteClear()
    {
        awaited = None;
        m_ComicImage.Sprite = null;
        m_ComicImage.Enabled = false;
    }

    void SetComicImageSprite(Sprite? sprite)
    {
        m_ComicImage.Sprite = sprite ?? m_NonSprite;
        m_ComicImage.Enabled = true;
    }

    IEnumerator FetchAll(WebAssetImageVO[] pictures)
    {
        foreach (var picture in pictures)
        {
            var isAnswered = false;
            SA.m_ServerResourceManager.DownloadAndSaveBanner(AddressOf(picture),
                AssetBundleConst._STR_SERVERASSET_LOADING_COMIC_IMAGE_DIR, _ => isAnswered = true);
            if (!isAnswered)
                yield return null;
        }
        FillCache();
        open--;
    }

    /// <summary>All places choose before any picture comes: one that is shown at once makes room for another, which must not be a neighbour's.</summary>
    void FillCache()
    {
        var chosen = new int[COMIC_IMAGE_MAX_CACHE_NUM];
        for (var place = 0; place < chosen.Length; place++)
        {
            chosen[place] = PickUncached();
            m_ComicSpriteCacheList[place] = new(null, m_WebAssetImageVOList[chosen[place]].id);
        }
        for (var place = 0; place < chosen.Length; place++)
            LoadComicImageForLocal(chosen[place], place);
    }

    void LoadComicImageForLocal(int webAssetIndex, int cacheIndex)
    {
        var picture = m_WebAssetImageVOList[webAssetIndex];
        var address = AddressOf(picture);
        open++;
        m_ComicSpriteCacheList[cacheIndex] = new(null, picture.id);
        SA.m_ServerResourceManager.DownloadBannerNoCoroutine("", address, AssetBundleConst._STR_SERVERASSET_LOADING_COMIC_IMAGE_DIR,
            BannerDownloaderCache.CACHE_MODE.FORCE_TEMP, (sprite, _, _) =>
            {
                open--;
                m_ComicSpriteCacheList[cacheIndex] = new(sprite ?? m_NonSprite, picture.id);
                if (sprite is null && !m_ErrorUrlList.Contains(address))
                    m_ErrorUrlList.Add(address);
                if (awaited != cacheIndex)
                    return;
                awaited = None;
                SetComicImageSprite(sprite);
                if (HasMoreThanPlaces)
                    LoadComicImageForLocal(PickUncached(), cacheIndex);
            });
    }

    /// <summary>One of those that no place holds; the first when there is none.</summary>
    int PickUncached()
    {
        var free = Enumerable.Range(0, m_WebAssetImageVOList.Count)
            .Where(index => m_WebAssetImageVOList[index].id is var id
                && (id < 0 || !Array.Exists(m_ComicSpriteCacheList, place => !place.IsEmpty && place.id == id))).ToArray();
        return free.Length > 0 ? free[Dice.Range(0, free.Length)] : 0;
    }

    static int Other(int place) => (place + 1) % COMIC_IMAGE_MAX_CACHE_NUM;
    static string AddressOf(WebAssetImageVO picture) => SVO.m_GlimmetAssetBaseUrl + picture.image_url;
}
