using System.Collections;

namespace Tomoshibi;

/// <summary>Explains in pictures what it means to have the same person twice.</summary>
public sealed class SpecialCharaChangeHelpDialogCtrl : Component, IInfiniteScrollSetup
{
    const string Folder = "Server_Asset/Event/Help";
    const float FadeSpeed = 5f;

    /// <summary>The dialog itself; this object stays, so that its pictures load while nothing is seen.</summary>
    [Wired] CanvasGroupTweenAlpha m_TweenAlpha = null!;
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] ScrollSelector m_ScrollSelector = null!;
    [Wired] ButtonCtrl m_ButtonPrev = null!;
    [Wired] ButtonCtrl m_ButtonNext = null!;
    [Wired] ButtonCtrl m_CloseButton = null!;
    [Wired] ButtonCtrl m_ModalButton = null!;
    [Wired] Pager m_Pager = null!;
    /// <summary>For a page that can't be had.</summary>
    [Wired] Sprite m_NonSprite = null!;
    [Wired] Node m_BackGroundRectTransform = null!;

    readonly List<string> m_ErrorUrlList = [];
    readonly Dictionary<string, Sprite> m_CacheHelpSprites = [];
    string[] m_HelpImageFileNames = [];
    bool m_Initialized;

    public bool IsCompletedLoad { get; private set; }
    public List<string> ErrorUrlList => m_ErrorUrlList;

    protected override void Awake()
    {
        m_TweenAlpha.Node.Active = false;
        m_TweenAlpha.CloseRq(null);
    }

    protected override void OnDestroy() => m_CacheHelpSprites.Clear();

    /// <summary>Without its close button from the start, the dialog shows it on the last page.</summary>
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
        obj.Active = itemIndex >= 0 && itemIndex < m_HelpImageFileNames.Length;
        if (obj.Active)
            obj.GetInChildren<Image>(withInactive: true)!.Sprite = m_CacheHelpSprites[m_HelpImageFileNames[itemIndex]];
    }

    IEnumerator Load()
    {
        IsCompletedLoad = false;
        m_ErrorUrlList.Clear();
        m_HelpImageFileNames = game_const_mast_Proxy.Get_StringArray("CHARA_SPECIAL_HELP_IMAGE_PATH", ',');
        m_CacheHelpSprites.Clear();
        foreach (var name in m_HelpImageFileNames)
            yield return SA.m_ServerResourceManager.DownloadBanner(name, SVO.m_GlimmetAssetBaseUrl + name, Folder, (sprite, _, error) =>
            {
                m_CacheHelpSprites.TryAdd(name, sprite ?? m_NonSprite);
                if (!string.IsNullOrEmpty(error))
                    m_ErrorUrlList.Add(error);
            });
        BuildPages(m_HelpImageFileNames.Length);
        IsCompletedLoad = true;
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
