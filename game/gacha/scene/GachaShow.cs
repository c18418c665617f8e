using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_GachaCtrl;

namespace Tomoshibi;

/// <summary>
/// The stage on which a draw is seen lies over the page: it is brought behind the curtain,
/// hangs up its list when the page says so, and goes behind the curtain again.
/// </summary>
public sealed class GachaShow(SQ_GachaCtrl scene, SceneModes<MODE> mode, PageFrame<MODE> page, GachaVisit visit,
    GachaTopScreenCtrl topScreen, Node background, GachaInfoFrameCtrl info, GachaBoxItemListCtrl boxList)
{
    static GachaRenditionResultCtrl List => GachaRenditionResultCtrl.Instance!;
    static SQ_GachaRenditionCtrl Stage => SQ_GachaRenditionCtrl.Instance!;

    GachaResultResponseVO Answer => visit.m_GachaResultResponseVO!;

    public static bool IsLoaded => Stage != null && Stage.IsLoadCompleted() && List.IsLoadFinished();
    public static bool IsGone => Stage == null && List == null;

    public void Load()
    {
        mode.Change(MODE.GACHA_RENDITION_LOAD_LOOP);
        SA.m_SQManager.LoadAsyncAdditive(SQ.GACHA_RENDITION, () =>
        {
            Stage.Init(scene, Answer, visit.m_GachaButtonType);
            Stage.Run();
            ShowPage(false);
        });
    }

    void ShowPage(bool isShown)
    {
        topScreen.Node.Active = background.Active = isShown;
        SA.m_HeaderCtrl.SetActiveUiObject(isShown);
    }

    public void Begin()
    {
        Stage.SetGachaRenditionFinishCallback(GachaRenditionFinishCallBack);
        SA.m_CommonCanvasCtrl.Fade2DOut();
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        mode.Change(MODE.GACHA_RENDITION_INIT);
    }

    public void OpenResult()
    {
        mode.Change(MODE.GACHA_RESULT_LOOP);
        UnseenDraw.Forget();
        List.OpenRq(() => List.SetGachaRenditionFinishCallBack(Answer.HasRewardBonus()
            ? Stage.CloseGachaRenditionResultToBonusCallback : GachaRenditionFinishCallBack));
        // What comes next comes by itself.
        if (Answer.HasCeilingReward() && !Answer.HasRewardBonus())
            List.GetTapNextButton.Node.Active = false;
    }

    public void GachaRenditionFinishCallBack() => page.Take(COMMON_SE_OK, () =>
    {
        Stage.FadeInRendition(null);
        page.Cover(MODE.GACHA_RENDITION_CLOSE_INIT, isDarkened: true);
    });

    public void Close()
    {
        mode.Change(MODE.GACHA_RENDITION_CLOSE_LOOP);
        List.CloseRq(Stage.CloseRq);
    }

    /// <summary>The list has taken all icons back to the pool, those of the page too.</summary>
    public void Return()
    {
        visit.m_IsGachaAnimation = false;
        MemUtil.CollectAsset();
        ShowPage(true);
        info.ResetItemListIcon();
        boxList.ResetItemListIcon();
        if (visit.IsTutorial)
            visit.m_TutorialProgress = TutorialProgress.GACHA_AFTER;
        mode.Change(visit.IsTutorial ? MODE.GACHA_LIST_API_SKIP : MODE.GACHA_LIST_API_INIT);
    }
}
