namespace Tomoshibi;

/// <summary>The page of whoever has come back: how it went, what is in the parcel, and whether to go again.</summary>
public sealed class RequestResultCtrl : BaseUI
{
    [Wired] Text m_TypeNameText = null!, m_QuestNameText = null!;
    [Wired] RequestResultTextCtrl m_RequestResultTextCtrl = null!;
    [Wired] DropItemRewardCtrl m_DropItemRewardCtrl = null!;
    [Wired] ButtonCtrl m_OnceMoreButton = null!, m_CloseButton = null!;
    /// <summary>The whole screen, while something runs or waits to be seen.</summary>
    [Wired] ButtonCtrl m_ScreenInput = null!;
    [Wired] Node m_RequestGoNextObject = null!;

    public RequestResultTextCtrl Degree => m_RequestResultTextCtrl;
    public DropItemRewardCtrl Parcel => m_DropItemRewardCtrl;

    public void Bind(Action tapped, Action onceMore, Action close)
    {
        m_ScreenInput.SetOnPointerClickCallback(tapped);
        m_OnceMoreButton.SetOnPointerClickCallback(onceMore);
        m_CloseButton.SetOnPointerClickCallback(close);
    }

    public void Init(RequestResultVO result)
    {
        m_TypeNameText.Value = request_type_mast_Proxy.Get_request_type_mast_VO(result.cleared_request_type_id)?.request_type_name ?? "";
        m_QuestNameText.Value = request_mast_Proxy.Get_request_mast_VO(result.cleared_request_type_id, result.cleared_request_id)?.request_name ?? "";
        m_RequestResultTextCtrl.Init(result.success_degree);
        m_DropItemRewardCtrl.CreateRewardItems(result.pickup_reward);
        m_OnceMoreButton.Node.Active = m_CloseButton.Node.Active = false;
        m_ScreenInput.Node.Active = m_RequestGoNextObject.Active = true;
    }

    /// <summary>Everything was seen.</summary>
    public void EnableButtons(bool mayGoAgain)
    {
        m_ScreenInput.Node.Active = m_RequestGoNextObject.Active = false;
        m_CloseButton.Node.Active = true;
        m_OnceMoreButton.Node.Active = mayGoAgain;
    }
}
