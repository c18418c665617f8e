/*
 * Shows one title in detail and reports what the player taps, without attaching or removing
 * anything itself. MakeInfoDialog fills it for a title, and Decided or Closed then tells the owner
 * how it was left.
 */
namespace Tomoshibi;

/// <summary>One title looked at, to be worn or taken off.</summary>
public sealed class AwardInfoDialogCtrl : BaseUI
{
    [Wired] Node m_IconAnchor = null!;
    [Wired] Text m_NameText = null!, m_DescriptionText = null!;
    [Wired] ButtonCtrl m_AttachOrRemoveButton = null!, m_CloseButton = null!, m_OuterDialogButton = null!;
    cItemIconController? m_IconCtrl;

    public Action? Decided { get; set; }
    public Action? Closed { get; set; }

    /// <summary>
    /// The back key, the close button and a tap outside the dialog end alike, through Closed.
    /// </summary>
    protected override Action BackKey => () => Closed?.Invoke();

    protected override void Awake()
    {
        base.Awake();
        // The lambda reads Decided at the moment of the tap, so the owner may set or replace it
        // after Awake.
        m_AttachOrRemoveButton.SetOnPointerClickCallback(() => Decided?.Invoke());
        m_CloseButton.SetOnPointerClickCallback(() => Closed?.Invoke());
        m_OuterDialogButton.SetOnPointerClickCallback(() => Closed?.Invoke());
    }

    public void MakeInfoDialog(AwardVO award)
    {
        new MissionReward(OutGameConst.rewardtype_award, award.award_id, null).Show(ref m_IconCtrl, m_IconAnchor);
        m_IconCtrl!.SetActiveItemCountObject(false);
        var row = award_mast_proxy.Get_award_mast_VO_From_Id(award.award_id);
        (m_NameText.Value, m_DescriptionText.Value) = (row?.award_name ?? "", row?.description ?? "");
        // Only the label depends on is_set. Decided carries no argument, so the owner must look at
        // the same title to know whether to attach or remove.
        m_AttachOrRemoveButton.SetTitle(text_mast_Proxy.Get_string(award.is_set ? "AWARD_INFO_DIALOG_REMOVE_TEXT" : "AWARD_INFO_DIALOG_ATTACH_TEXT"));
    }
}
