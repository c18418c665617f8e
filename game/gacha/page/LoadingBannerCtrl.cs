using static Tomoshibi.AssetBundleConst;
using static Tomoshibi.BannerDownloaderCache;

namespace Tomoshibi;

/// <summary>Shows a picture that the server has, and a sign of waiting until it is there. Of several in a row only the latest counts.</summary>
public sealed class LoadingBannerCtrl : Component
{
    public enum SERVER_ASSET_DIR { GACHA_BANNER, GACHA_TOP, GACHA_DETAIL }
    public enum MODE { NON, LOADING, END }

    public static readonly string[] STR_SERVER_ASSET_DIR = [_STR_SERVERASSET_GACHA_BANNER_DIR,
        _STR_SERVERASSET_GACHA_TOP_DIR, _STR_SERVERASSET_GACHA_DETAIL_DIR];

    [Wired] Image m_Image = null!;
    /// <summary>For a picture that can't be had.</summary>
    [Wired] Sprite m_NonSprite = null!;
    [Wired(Optional = true)] Node? m_LoadingUI;
    [Wired] SERVER_ASSET_DIR m_ServerAssetDir;
    [Wired(Optional = true)] CACHE_MODE m_SceneCache = CACHE_MODE.SCENE;

    MODE m_Mode;
    string m_LastLoadId = "";

    public Image Image => m_Image;
    public bool IsFinishLoading => m_Mode == MODE.END;

    /// <summary><paramref name="onComplete"/> hears of every picture, also of one that came too late: sprite, id, and the address if it can't be had.</summary>
    public void Load(string url, string id, Action<Sprite?, string?, string?>? onComplete = null)
    {
        (m_Mode, m_LastLoadId) = (MODE.LOADING, id);
        SwitchLoadingUI(true);
        SA.m_ServerResourceManager.DownloadBannerNoCoroutine(id, url, STR_SERVER_ASSET_DIR[(int)m_ServerAssetDir], m_SceneCache, (sprite, answered, error) =>
        {
            onComplete?.Invoke(sprite, answered, error);
            if (this != null && m_Mode == MODE.LOADING && (answered is null || answered == m_LastLoadId))
                SetEnd(sprite);
        });
    }

    public void SetSprite(Sprite? sprite) => m_Image.Sprite = sprite;

    public void SetEnd(Sprite? sprite)
    {
        m_Mode = MODE.END;
        SetSprite(sprite ?? m_NonSprite);
        SwitchLoadingUI(false);
    }

    public void SwitchLoadingUI(bool isLoading)
    {
        m_Image.Enabled = !isLoading;
        if (m_LoadingUI != null)
            m_LoadingUI.Active = isLoading;
    }
}
