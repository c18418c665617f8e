/*
 * Loads and shows the picture behind a sheet. Init loads the room, while the pictures of special
 * sheets take two steps: ParallelBackGroundDownload fetches them into a folder, and
 * ParallleBgSpriteLoad later reads one from there. Loading ends in callbacks, so the scene starts
 * a load and polls isLoaded, isParallelImageDownloaded or isParallelImageLoaded. These turn true
 * after a failure too, so a missing picture can't hold the scene up.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>What lies behind the sheets: the companion's room, or the picture that a special sheet brings along.</summary>
public sealed class UIBackgroundBase : Component
{
    const string NORMAL_SLIDE_IN = "SlideIn", IPHONEX_SLIDE_IN = "IphoneXSlideIn";
    const string PictureFolder = "Server_Asset/Event/Bg";

    [Wired] Image m_bgImage = null!;
    [Wired] Image m_ParallelBgImage = null!;
    [Wired] Animator m_ParallelBgAnimator = null!;
    Node m_RectTransform = null!;
    string m_ParallelBgAnimation = NORMAL_SLIDE_IN;
    readonly List<string> m_ErrorUrlList = [];

    public bool isLoaded { get; private set; }
    /// <summary>Every picture was fetched, or can't be.</summary>
    public bool isParallelImageDownloaded { get; private set; }
    public bool isParallelImageLoaded { get; private set; }
    /// <summary>
    /// Has a meaning only once isParallelImageLoaded is true; until then it is false for a picture
    /// that may still prove missing.
    /// </summary>
    public bool isNullParallelSprite { get; private set; }
    public bool enabledParallelLoginBonusBg => m_ParallelBgImage.Node.Active;
    /// <summary>Addresses that could not be reached, the oldest first.</summary>
    public List<string> ErrorUrlList => m_ErrorUrlList;

    protected override void Awake()
    {
        m_RectTransform = Node;
        if (SVO.IsIphoneX())
            m_ParallelBgAnimation = IPHONEX_SLIDE_IN;
    }

    protected override void OnDestroy()
    {
        // The room's sprite is only let go, as it came from ResourceUtil; the special picture's
        // sprite was made here and is destroyed with its texture.
        m_bgImage.Sprite = null;
        MemUtil.SafeDestroySpriteAndTexture2D(m_ParallelBgImage);
    }

    public void Init(string id)
    {
        m_bgImage.Node.Active = false;
        isLoaded = false;
        m_ErrorUrlList.Clear();
        ResourceUtil.LoadBackground(id, sprite =>
        {
            // The load may end after this component was destroyed, and then nothing must be
            // touched.
            if (this == null)
                return;
            m_bgImage.Sprite = sprite;
            m_bgImage.Node.Active = sprite is not null;
            // Set even without a sprite; the image then just stays hidden.
            isLoaded = true;
        }, true);
    }

    static string AddressOf(LoginBonusVO bonus) => SVO.m_GlimmetAssetBaseUrl + bonus.loginBonusSheet.image_url;

    /// <summary>Fetches the pictures of all special sheets, one after the other.</summary>
    public IEnumerator ParallelBackGroundDownload()
    {
        isParallelImageDownloaded = false;
        m_ErrorUrlList.Clear();
        // The loop pauses at each download, so it walks a copy that a change to the list meanwhile
        // can't disturb. Sheets without a picture address are passed over.
        foreach (var bonus in SVO.user_data.parallelLoginBonusVoList.ToArray())
            if (!bonus.loginBonusSheet.image_url.IsNullOrNullStringOrEmpty())
                yield return SA.m_ServerResourceManager.DownloadBanner("", AddressOf(bonus), PictureFolder, LoadEndCallback);
        isParallelImageDownloaded = true;
    }

    /// <summary>The pictures are only stored here; each is read when its sheet is shown.</summary>
    public void LoadEndCallback(Sprite? sprite, string? id, string? errorString)
    {
        // A failure is only noted and the download goes on with the next picture.
        if (!string.IsNullOrEmpty(errorString))
            m_ErrorUrlList.Add(errorString);
    }

    public void ParallleBgSpriteLoad(int index)
    {
        // The sprite of the sheet before is freed first, since each call makes a new one.
        MemUtil.SafeDestroySpriteAndTexture2D(m_ParallelBgImage);
        // Reset before the load begins, so that the scene can't take the last sheet's answer for
        // this one.
        isParallelImageLoaded = isNullParallelSprite = false;
        var address = AddressOf(SVO.user_data.parallelLoginBonusVoList[index]);
        ResourceUtil.LoadServerAssetImage(address, OutGameUtility.GetFileName(address), PictureFolder, texture =>
        {
            isNullParallelSprite = texture is null;
            if (texture is not null)
            {
                m_ParallelBgImage.Sprite = new(texture, pivot: new(0.5f));
                m_ParallelBgImage.Node.Active = true;
            }
            isParallelImageLoaded = true;
        });
    }

    public void SetBgImageActive(bool isBgImageActive, bool isParallelBgImageActive)
    {
        m_bgImage.Node.Active = isBgImageActive;
        m_ParallelBgImage.Node.Active = isParallelBgImageActive;
    }

    public void PlayParallelBgSlideInAnimation()
    {
        m_ParallelBgAnimator.Enabled = true;
        m_ParallelBgAnimator.Play(m_ParallelBgAnimation);
    }

    public bool IsPlayingSlideInAnimation()
    {
        // An image that is switched off would never finish its clip, so it counts as not playing
        // and the scene goes on.
        if (!m_ParallelBgAnimator.Enabled || !m_ParallelBgAnimator.Node.ActiveInScene)
            return false;
        // NormalizedTime is the share of the clip that has run: 0.4 is still sliding, 1 is the
        // end. The first call that finds the end also disables the animator, so later calls return
        // false at once.
        if (m_ParallelBgAnimator.State.NormalizedTime < 1f)
            return true;
        m_ParallelBgAnimator.Enabled = false;
        return false;
    }

    public void SetPosition(Vector2 position) => m_RectTransform.AnchoredPosition = position;
}
