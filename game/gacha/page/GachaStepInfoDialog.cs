/*
 * One callback serves the close button, a tap outside and the cancel of the base dialog. The
 * picture is loaded separately, by the control id of the gacha.
 */
namespace Tomoshibi;

/// <summary>The steps of a gacha on one picture.</summary>
public sealed class GachaStepInfoDialog : StandardDialogCtrl
{
    [Wired] ButtonCtrl m_CloseButton = null!, m_OuterDialogButton = null!;
    [Wired] LoadingBannerCtrl m_InfoImage = null!;

    public void SetCloseButtonCallback(Action callback)
    {
        m_CancellCallBack = callback;
        m_CloseButton.SetOnPointerClickCallback(callback);
        m_OuterDialogButton.SetOnPointerClickCallback(callback);
    }

    public void SetGachaControlId(string gachaControlId)
    {
        // With an unknown id nothing is loaded and the picture stays as it was.
        if (SVO.m_GachaList.Find(group => group.gacha_control_id == gachaControlId) is { } group)
            m_InfoImage.Load(SVO.m_GlimmetAssetBaseUrl + group.detail_image_url, gachaControlId);
    }
}
