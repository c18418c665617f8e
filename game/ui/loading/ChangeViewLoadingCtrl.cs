namespace Tomoshibi;

/// <summary>Lies over the screen from one scene to the next: a lantern-bearer on the road and, where the scene allows it, a small comic.</summary>
public sealed class ChangeViewLoadingCtrl : Component
{
    [Wired] CanvasGroupTweenAlpha m_CanvasGroupAlpha = null!;
    [Wired] Node[] m_ObjectLoadCharas = [];
    [Wired] Node m_Gradation = null!;
    [Wired(Optional = true)] LoadingComicImageCtrl? m_LoadingComicImageCtrl;

    readonly List<Action> opened = [];

    public LoadingComicImageCtrl ComicImageCtrl => m_LoadingComicImageCtrl!;

    protected override void Awake()
    {
        Node.Active = false;
        m_CanvasGroupAlpha.CloseRq(null);
        SA.m_ChangeViewLoadingCtrl = this;
        LoadingCharas.Pick(m_ObjectLoadCharas);
        if (m_LoadingComicImageCtrl != null)
            m_LoadingComicImageCtrl.Init();
    }

    protected override void Start() => CommonCanvasCtrl.SetIphoneXBand(m_Gradation);

    /// <summary>Whoever waits for the covered screen is told, also when it is covered already or somebody else asked first.</summary>
    public void OpenRq(Action? callbackFinished = null)
    {
        if (IsOpen())
        {
            callbackFinished?.Invoke();
            return;
        }
        if (callbackFinished is not null)
            opened.Add(callbackFinished);
        if (IsClose())
            Prepare();
        Get<CanvasGroup>()!.BlocksTouches = true;
        m_CanvasGroupAlpha.OpenRq(TellOpened);
    }

    /// <summary>At once, for a page that was entered without it: what isn't built yet stays hidden, also behind a message that it can't be built.</summary>
    public void Cover()
    {
        // A new player reads a tip there, which stays as long.
        if (SA.m_TipLoadingCtrl.IsOpen())
            return;
        OpenRq();
        m_CanvasGroupAlpha.ResetToVisible();
        TellOpened();
    }

    /// <summary>
    /// Touches reach the scene as soon as it begins to show.
    /// While somebody waits for the covered screen nothing happens: that scene is about to go.
    /// </summary>
    public void CloseRq(Action? callbackFinished = null)
    {
        if (opened.Count > 0)
            return;
        Get<CanvasGroup>()!.BlocksTouches = false;
        m_CanvasGroupAlpha.CloseRq(() =>
        {
            if (m_LoadingComicImageCtrl != null)
                m_LoadingComicImageCtrl.ComicImageSpriteClear();
            callbackFinished?.Invoke();
        });
    }

    public bool IsOpen() => m_CanvasGroupAlpha.IsOpen();
    public bool IsClose() => m_CanvasGroupAlpha.IsClose();

    public void UpdateComicImageForLocalCache()
    {
        if (m_LoadingComicImageCtrl == null)
            return;
        if (IsClose())
            Node.Active = true;
        m_LoadingComicImageCtrl.UpdateComicImageForLocalCache();
    }

    void Prepare()
    {
        LoadingCharas.Pick(m_ObjectLoadCharas);
        if (m_LoadingComicImageCtrl != null && m_LoadingComicImageCtrl.HasWebAssetImageList && m_LoadingComicImageCtrl.IsShowComicImage)
            m_LoadingComicImageCtrl.UpdateComicImage();
    }

    void TellOpened()
    {
        var waiting = opened.ToArray();
        opened.Clear();
        foreach (var action in waiting)
            action();
    }
}
