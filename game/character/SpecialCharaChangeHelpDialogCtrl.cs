/*
 * Downloads the help images named in the master data and shows them as pages of a scroll. Init
 * starts Load, which fills the sprite cache, then builds the pages and raises IsCompletedLoad
 * last, so OpenRq belongs after that. OnUpdateItem puts the cached sprite on a page, and ShowPage
 * keeps the pager and the close button in step with the selector's current index.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Pages about people who have two forms, fetched from the server. Their owner waits until they are here, and reads which are missing.</summary>
public sealed class SpecialCharaChangeHelpDialogCtrl : Component, IInfiniteScrollSetup
{
    const string Folder = "Server_Asset/Event/Help";
    const float FadeSpeed = 5f;

    [Wired] CanvasGroupTweenAlpha m_TweenAlpha = null!;
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] ScrollSelector m_ScrollSelector = null!;
    [Wired] ButtonCtrl m_ButtonPrev = null!;
    [Wired] ButtonCtrl m_ButtonNext = null!;
    [Wired] ButtonCtrl m_CloseButton = null!;
    /// <summary>Everything around the dialog.</summary>
    [Wired] ButtonCtrl m_ModalButton = null!;
    [Wired] Pager m_Pager = null!;
    /// <summary>Stands for a page that did not come.</summary>
    [Wired] Sprite m_NonSprite = null!;
    [Wired] Node m_BackGroundRectTransform = null!;
    string[] m_HelpImageFileNames = [];
    /// <summary>
    /// Keyed by file name. Load stores m_NonSprite where no picture came, so that OnUpdateItem
    /// finds an entry for such a page too.
    /// </summary>
    readonly Dictionary<string, Sprite> m_CacheHelpSprites = [];
    readonly List<string> m_ErrorUrlList = [];

    public bool IsCompletedLoad { get; private set; }
    public IReadOnlyList<string> ErrorUrlList => m_ErrorUrlList;
    public bool IsOpen() => m_TweenAlpha.IsOpen();
    public bool IsClose() => m_TweenAlpha.IsClose();

    public void Init(Action closeButtonCallback, bool activeCloseButton)
    {
        m_CloseButton.SetOnPointerClickCallback(closeButtonCallback);
        m_ModalButton.SetOnPointerClickCallback(closeButtonCallback);
        m_CloseButton.Node.Active = activeCloseButton;
        StartRoutine(Load());
        if (SVO.IsIphoneX())
            m_BackGroundRectTransform.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
    }

    public void OpenRq()
    {
        m_TweenAlpha.SetSpeed(FadeSpeed);
        m_TweenAlpha.OpenRq(null);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
    }

    public void CloseRq()
    {
        // Only a fully open dialog closes, so a second tap during the fade neither restarts it nor
        // sounds again.
        if (!m_TweenAlpha.IsOpen())
            return;
        m_TweenAlpha.CloseRq(null);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
    }

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem += OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        // An index outside the list hides the node instead of reaching into the array, also when
        // there are no names.
        obj.Active = itemIndex >= 0 && itemIndex < m_HelpImageFileNames.Length;
        if (obj.Active)
            obj.GetInChildren<Image>()!.Sprite = m_CacheHelpSprites[m_HelpImageFileNames[itemIndex]];
    }

    protected override void OnDestroy() => m_CacheHelpSprites.Clear();

    IEnumerator Load()
    {
        // Lowered before the first download, because Init runs again for a later person and the
        // owner polls this.
        IsCompletedLoad = false;
        m_ErrorUrlList.Clear();
        m_HelpImageFileNames = game_const_mast_Proxy.Get_StringArray("CHARA_SPECIAL_HELP_IMAGE_PATH", ',');
        m_CacheHelpSprites.Clear();
        // Downloads run one after another, each name once: the list a,b,a makes two downloads but
        // three pages.
        foreach (var name in m_HelpImageFileNames.Distinct())
            yield return SA.m_ServerResourceManager.DownloadBanner(name, SVO.m_GlimmetAssetBaseUrl + name, Folder, (sprite, _, error) =>
            {
                m_CacheHelpSprites[name] = sprite ?? m_NonSprite;
                if (!string.IsNullOrEmpty(error))
                    m_ErrorUrlList.Add(error);
            });
        BuildPages();
        IsCompletedLoad = true;
    }

    void BuildPages()
    {
        var count = m_HelpImageFileNames.Length;
        // After a second Init the list exists already, and is only given its new count.
        if (m_InfiniteScroll.isInitListComplete)
            m_InfiniteScroll.UpdateList(this, m_ScrollRect.Content!, count, true);
        else
            m_InfiniteScroll.InitForLimited(this, m_ScrollRect, count);

        m_ScrollSelector.Init(count, 1, m_ButtonPrev, m_ButtonNext, 0, 0);
        m_ScrollSelector.SetCallbackStartMove(() =>
        {
            ShowPage();
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_PAGE_CHANGE);
        });
        m_ButtonPrev.SetOnPointerClickCallback(() => Turn(m_ScrollSelector.OnHorizontalPrev));
        m_ButtonNext.SetOnPointerClickCallback(() => Turn(m_ScrollSelector.OnHorizontalNext));
        m_Pager.Reset();
        m_Pager.Init(count, 0);
        ShowPage();
    }

    void Turn(Action<bool> step)
    {
        // The selector has to move first, as ShowPage reads its current index.
        step(false);
        ShowPage();
    }

    /// <summary>Who has seen the last page may go.</summary>
    void ShowPage()
    {
        var page = m_ScrollSelector.m_CurrentHorizontalIndex;
        // Matters when Init hid the button: with 3 pages it appears at index 2, with 1 page as
        // soon as BuildPages ends. Paging back doesn't hide it again.
        if (page == m_HelpImageFileNames.Length - 1)
            m_CloseButton.Node.Active = true;
        m_Pager.SetPageDisplayFromIndex(page);
    }
}
