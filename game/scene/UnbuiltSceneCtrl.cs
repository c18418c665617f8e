namespace Tomoshibi;

/// <summary>Stands in for a scene that does not exist yet: shows its name and a way back, and lifts what the scene before has left down.</summary>
public sealed class UnbuiltSceneCtrl : Component
{
    [Wired] Text m_Name = null!;
    [Wired] Button m_Back = null!;

    SQ m_Scene;

    public void Show(SQ scene)
    {
        m_Scene = scene;
        m_Name.Value = SQManager.m_SQ_List[scene];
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

    bool IsOnTop => SA.m_SQManager.CurrectSQ != m_Scene;

    void Back()
    {
        if (IsOnTop)
            SA.m_SQManager.Unload(m_Scene);
        else if (SA.m_SQManager.PreviousSQ is SQ.NONE or SQ.INTRO or SQ.EMPTY)
            SA.m_SQManager.ReturnTitle();
        else
            SA.m_SQManager.LoadPreAsync(null);
    }
}
