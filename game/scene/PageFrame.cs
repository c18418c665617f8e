using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>
/// What all pages under the header do alike: "back", one tap at a time, the way in and out behind the curtain, and what they give back at their end.
/// A controller makes it in <c>Awake</c> and says in its own modes when each step is due.
/// </summary>
/// <param name="back">For the device's "back" and the header's; it takes the lock itself, mostly with <see cref="Take(int, TMode)"/>.</param>
/// <param name="clear">Destroys what the page has made, once: behind the curtain, or with the page when the scene changes in another way.</param>
public sealed class PageFrame<TMode>(SceneModes<TMode> mode, ClickLock clickLock, Action back, Action? clear = null) where TMode : struct, Enum
{
    Node? headerPlace;
    int depth;

    /// <summary>The curtain is up and the header there.</summary>
    public bool IsOpen => SA.m_ChangeViewLoadingCtrl.IsClose() && SA.m_HeaderCtrl.IsOpen() && !SA.m_CommonCanvasCtrl.IsFade();

    /// <summary>Nothing of the page is seen any more: the next scene may come.</summary>
    public bool IsCovered => SA.m_ChangeViewLoadingCtrl.IsOpen() && !SA.m_CommonCanvasCtrl.IsFade();

    /// <summary>The first step. A page on top of another leaves the other's "back" below its own.</summary>
    /// <param name="backdrop">Where the background that most pages share comes; a page with one of its own gives none.</param>
    public void Enter(Node? backdrop = null)
    {
        SA.m_ChangeViewLoadingCtrl.Cover();
        if (!SVO.m_IsSceneAdditive)
            SA.m_AndroidBackKeyCtrl.ClearBackKeyCallback();
        depth = SA.m_SQManager.AdditiveSceneCount;
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(GoBack);
        if (backdrop == null)
            return;
        if (SVO.IsIphoneX())
            backdrop.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
        ResourceUtil.LoadCommonBGPrefab()!.SetParent(backdrop, keepWorldPlace: false);
    }

    /// <summary>Puts the header into the page; it is seen from <see cref="Open"/> on.</summary>
    /// <param name="titleKey">The text that names the page.</param>
    /// <param name="isWhole">With name, rank, lamp oil and coins; otherwise title and "back" are all.</param>
    /// <param name="sellsCoins">With the way to buy gold coins.</param>
    /// <param name="menu">For a page that has something to settle before the menu opens.</param>
    public void ShowHeader(Node place, [TextKey] string titleKey, bool isWhole = true, bool sellsCoins = true, Action? menu = null)
    {
        var header = SA.m_HeaderCtrl;
        headerPlace = place;
        header.SetActiveUiObject(true);
        header.SetActiveCommonObject(isWhole);
        header.Init(isActiveSQObject: true, sellsCoins);
        header.SetTitleName(text_mast_Proxy.Get_string(titleKey));
        header.SetCallbackReturnButton(GoBack);
        header.SetCallbackMenuButton(() => WhileFree(menu ?? OpenMenu));
        header.SetCallbackAddGoidCoinButton(() => WhileFree(header.OnAddGoldCoinButtonCallback));
        header.SetParent(place);
    }

    /// <summary>The page is built: whatever covers it goes.</summary>
    public void Open()
    {
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        SA.m_HeaderCtrl.OpenRq();
        if (!SA.m_CommonCanvasCtrl.IsFade2DOut())
            SA.m_CommonCanvasCtrl.Fade2DOut();
    }

    /// <summary>The player may tap again, once.</summary>
    public void Listen(TMode waiting)
    {
        clickLock.IsOn = false;
        mode.Change(waiting);
    }

    /// <summary>For everything that the player taps: it happens, unless an earlier tap is still being carried out.</summary>
    public void Take(Action then)
    {
        if (clickLock.Take())
            then();
    }

    public void Take(int sound, Action then) => Take(() =>
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
        then();
    });

    public void Take(int sound, TMode next) => Take(sound, () => mode.Change(next));

    /// <summary>The curtain comes down; the page waits for <see cref="IsCovered"/> in that mode.</summary>
    /// <param name="isDarkened">The page darkens meanwhile.</param>
    public void Cover(TMode waiting, bool isDarkened = false)
    {
        clickLock.IsOn = true;
        if (isDarkened)
            SA.m_CommonCanvasCtrl.Fade2DIn();
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        mode.Change(waiting);
    }

    /// <summary>Behind the curtain, to the next scene. The page rests in that mode until it is gone.</summary>
    public void GoTo(SQ scene, TMode last)
    {
        SA.m_CommonCanvasCtrl.SetFade2DOut();
        Clear();
        mode.Change(last);
        SA.m_SQManager.LoadAsync(scene, null);
    }

    /// <summary>Behind the curtain, from a page on top of another: the one below lifts it and takes the header back.</summary>
    public void GiveWay(SQ own, TMode last)
    {
        Clear();
        mode.Change(last);
        SA.m_SQManager.Unload(own);
    }

    void Clear()
    {
        // Somebody else may have taken the header already.
        if (headerPlace != null && ReferenceEquals(SA.m_HeaderCtrl.Node.Parent, headerPlace))
            SA.m_HeaderCtrl.ResetParent();
        var due = clear;
        clear = null;
        due?.Invoke();
    }

    /// <summary>With the controller.</summary>
    public void End()
    {
        mode.Stop();
        SA.m_AndroidBackKeyCtrl.CallbackCleanupByAdditiveSceneCount();
        Clear();
    }

    /// <summary>A page stays as long as another scene lies on top of it, or is on its way there.</summary>
    void GoBack()
    {
        if (SA.m_SQManager.AdditiveSceneCount <= depth)
            back();
    }

    void WhileFree(Action then)
    {
        if (!clickLock.IsOn)
            then();
    }

    static void OpenMenu()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
        SA.m_CommonMenuCtrl.OpenRq();
    }
}
