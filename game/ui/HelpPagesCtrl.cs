using System.Collections;

namespace Tomoshibi;

/// <summary>
/// Explains something in pictures that the server has, page by page. Without its close button from the start, it shows it on the last page.
/// Its object stays, so that the pictures load while nothing is seen.
/// </summary>
public abstract class HelpPagesCtrl : Component, IInfiniteScrollSetup
{
    const float FadeSpeed = 5f;

    [Wired] CanvasGroupTweenAlpha m_TweenAlpha = null!;
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] ScrollSelector m_ScrollSelector = null!;
    [Wired] ButtonCtrl m_ButtonPrev = null!, m_ButtonNext = null!;
    [Wired] protected ButtonCtrl m_CloseButton = null!;
    [Wired] Pager m_Pager = null!;
    /// <summary>For a page that can't be had.</summary>
    [Wired] Sprite m_NonSprite = null!;
    ServerPictures? pictures;
    string[] m_HelpImages = [];
    bool m_Initialized;

    /// <summary>Where the device keeps the pictures.</summary>
    protected virtual string Folder => "Server_Asset/Event/Help";
    public bool IsCompletedLoad { get; private set; }
    /// <summary>Pages that could not be had; whoever tells of one takes it out.</summary>
    public List<string> ErrorUrlList => Pictures.Errors;
    /// <summary>There also for pages that have never been shown.</summary>
    ServerPictures Pictures => pictures ??= new(Folder, m_NonSprite);
    public bool IsExistsImages => m_HelpImages.Length > 0;

    protected override void Awake()
    {
        m_TweenAlpha.Node.Active = false;
        m_TweenAlpha.CloseRq(null);
    }

    protected override void OnDestroy() => Clear();

    /// <summary>The pictures are kept by their names.</summary>
    protected void Load(string[] addresses)
    {
        Clear();
        m_HelpImages = addresses;
        IsCompletedLoad = false;
        StartRoutine(Load());
    }

    IEnumerator Load()
    {
        if (IsExistsImages)
        {
            yield return StartRoutine(Pictures.Load(m_HelpImages.Select(static address => (TrimmingIdFromUrl(address), address))));
            BuildPages(m_HelpImages.Length);
        }
        IsCompletedLoad = true;
    }

    /// <summary>The file's name without its ending.</summary>
    public static string TrimmingIdFromUrl(string url) => url[(url.LastIndexOf('/') + 1)..].Split('.')[0];

    public void Clear() => Pictures.Clear();

    public void OpenRq()
    {
        m_TweenAlpha.SetSpeed(FadeSpeed);
        m_TweenAlpha.OpenRq(null);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
    }

    public void CloseRq()
    {
        if (!IsOpen())
            return;
        m_TweenAlpha.CloseRq(null);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
    }

    public bool IsOpen() => m_TweenAlpha.IsOpen();
    public bool IsClose() => m_TweenAlpha.IsClose();

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        obj.Active = itemIndex >= 0 && itemIndex < m_HelpImages.Length;
        if (obj.Active)
            obj.GetInChildren<Image>(withInactive: true)!.Sprite = Pictures[TrimmingIdFromUrl(m_HelpImages[itemIndex])];
    }

    void BuildPages(int count)
    {
        if (SVO.IsIphoneX())
            foreach (var page in m_InfiniteScroll.Node.GetAll<HelpContentCtrl>(withInactive: true))
                page.Node.SetSize(width: m_ScrollRect.Node.Size.X);
        if (m_Initialized)
            m_InfiniteScroll.UpdateList(this, m_ScrollRect.Content!, count, true);
        else
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, count);
        m_Initialized = true;

        m_ScrollSelector.InitPages(count, m_ButtonPrev, m_ButtonNext, m_Pager, page =>
        {
            if (page == count - 1)
                m_CloseButton.Node.Active = true;
        });
    }
}
