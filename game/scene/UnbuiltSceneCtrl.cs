/*
 * Shows a plain page with a scene's name and a back button, either as the main scene or laid over
 * another one. Show must tell it which scene it stands for before Start runs, because the header
 * and the way back both depend on comparing that scene with the manager's current one. The button
 * and the device's back key lead to the same Back.
 */
namespace Tomoshibi;

/// <summary>Stands in for a scene that does not exist yet: shows its name and a way back, and lifts what the scene before has left down.</summary>
public sealed class UnbuiltSceneCtrl : Component
{
    [Wired] Text m_Name = null!;
    [Wired] Button m_Back = null!;

    static readonly Dictionary<SQ, string> names = new()
    {
        [SQ.REQUEST] = "依頼",
        [SQ.SCENARIO_MISSION] = "旅のめあて",
    };

    SQ m_Scene;
    bool isLeaving;

    public void Show(SQ scene)
    {
        m_Scene = scene;
        // The fallback is looked up even when names has an entry, so the scene must be in
        // m_SQ_List in either case.
        m_Name.Value = names.GetValueOrDefault(scene, SQManager.m_SQ_List[scene]);
        m_Back.Clicked = Back;
    }

    protected override void Start()
    {
        SA.m_ChangeViewLoadingCtrl.CloseRq(null);
        SA.m_TipLoadingCtrl.CloseRq();
        SA.m_CommonCanvasCtrl.SetFade2DOut();
        SA.m_APILoadingCtrl.CloseRq();
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(Back);
        if (!IsOnTop && SVO.user_data.user_id != 0)
            ShowHeader();
    }

    protected override void OnDestroy() => SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(Back);

    void ShowHeader()
    {
        var header = SA.m_HeaderCtrl;
        header.SetActiveUiObject(true);
        header.SetActiveCommonObject(true);
        header.Init(isActiveSQObject: false, isActiveGoldButton: true);
        header.OpenRq();
    }

    /// <summary>
    /// Another scene is still the current one, so this page lies over it and leaving means
    /// unloading, not loading.
    /// </summary>
    bool IsOnTop => SA.m_SQManager.CurrectSQ != m_Scene;

    void Back()
    {
        if (isLeaving)
            return;
        // Never set back: the first press decides, and a second one during the transition can't
        // start another.
        isLeaving = true;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
        if (IsOnTop)
            SA.m_SQManager.Unload(m_Scene);
        else if (SA.m_SQManager.PreviousSQ is SQ.NONE or SQ.INTRO or SQ.EMPTY)
            SA.m_SQManager.ReturnTitle();
        else
            // A battle and its result can't be entered again.
            SA.m_ChangeViewLoadingCtrl.OpenRq(static () => SA.m_SQManager.LoadAsync(SA.m_SQManager.PreviousSQ is SQ.BATTLE or SQ.QUEST_RESULT ? SQ.MY_PAGE : SA.m_SQManager.PreviousSQ, null));
    }
}
