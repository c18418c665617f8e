/*
 * Leads through the result page in two stages. Init fills the parts and hides the buttons, while
 * the whole screen takes taps that go to the callback from SetTapCallback. When everything was
 * seen, EnableButtons switches the tap area off and shows the buttons. What happens between is up
 * to the caller, through Degree, Parcel and Buttons.
 */
namespace Tomoshibi;

/// <summary>The page of whoever has come back: how it went, what is in the parcel, and whether to go again.</summary>
public sealed class RequestResultCtrl : BaseUI
{
    [Wired] RequestResultHeadCtrl m_RequestResultHeadCtrl = null!;
    [Wired] RequestResultTextCtrl m_RequestResultTextCtrl = null!;
    [Wired] RequestResultInfoCtrl m_RequestResultInfoCtrl = null!;
    [Wired] RequestResultButtonCtrl m_RequestResultButtonCtrl = null!;
    /// <summary>The whole screen, while something runs or waits to be seen.</summary>
    [Wired] ButtonCtrl m_RequestScreenInput = null!;
    [Wired] Node m_RequestGoNextObject = null!;

    public RequestResultTextCtrl Degree => m_RequestResultTextCtrl;
    public RequestResultInfoCtrl Parcel => m_RequestResultInfoCtrl;
    public RequestResultButtonCtrl Buttons => m_RequestResultButtonCtrl;

    public void Init(RequestResultVO result)
    {
        // Uses the ids copied to the result, since the slot's own are blank by then. Names without
        // master data stay empty.
        m_RequestResultHeadCtrl.SetTitleName(request_type_mast_Proxy.Get_request_type_mast_VO(result.cleared_request_type_id)?.request_type_name ?? "",
            request_mast_Proxy.Get_request_mast_VO(result.cleared_request_type_id, result.cleared_request_id)?.request_name ?? "");
        m_RequestResultTextCtrl.Init(result.success_degree);
        m_RequestResultInfoCtrl.CreateRewardItems(result.pickup_reward);
        m_RequestResultButtonCtrl.SetInteractiveAllButton(false);
        m_RequestScreenInput.Node.Active = m_RequestGoNextObject.Active = true;
    }

    public void SetTapCallback(Action tapped) => m_RequestScreenInput.SetOnPointerClickCallback(tapped);

    /// <summary>Everything was seen.</summary>
    public void EnableButtons(bool mayGoAgain)
    {
        m_RequestScreenInput.Node.Active = m_RequestGoNextObject.Active = false;
        m_RequestResultButtonCtrl.SetInteractiveAllButton(true);
        // Has to follow the line above, which shows both buttons again.
        if (!mayGoAgain)
            m_RequestResultButtonCtrl.SetOnceMoreButtonToInactive();
    }
}
