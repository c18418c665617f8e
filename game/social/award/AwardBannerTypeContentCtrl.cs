/*
 * Fills one banner with a title's icon, name and sentence, and slides it in or out on request.
 * Make may be called again on the same banner, as its list does for each page. The slide requests
 * go to a PanelSwitch, which Update serves each frame, while the icon is held until the banner is
 * destroyed.
 */
namespace Tomoshibi;

/// <summary>A title with what it was given for.</summary>
public sealed class AwardBannerTypeContentCtrl : Component
{
    [Wired] Node m_IconParent = null!;
    [Wired] Text m_AwardNameText = null!, m_DescriptionText = null!;
    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    [Wired] Animator m_Animator = null!;
    cItemIconController? m_IconCtrl;
    PanelSwitch slide = null!;

    /// <summary>
    /// A banner that has no icon yet counts as loaded, so it holds nobody up.
    /// </summary>
    public bool FinishedIconLoad => m_IconCtrl == null || m_IconCtrl.IsLoadComplete;

    protected override void Awake() => slide = new(m_Animator, "SlideInLoop", "SlideOutLoop");
    protected override void Update() => slide.Serve("SlideIn", "SlideOut");

    protected override void OnDestroy()
    {
        // The pool may be gone before the banner when a scene is torn down, hence the second
        // check.
        if (m_IconCtrl != null && SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_IconCtrl);
        m_IconCtrl = null;
    }

    public void Make(AwardVO award, Action<string>? tapped)
    {
        // Show gets the field by reference and must leave a controller in it, since the next
        // statement uses it without a check.
        new MissionReward(OutGameConst.rewardtype_award, award.award_id, null).Show(ref m_IconCtrl, m_IconParent);
        m_IconCtrl!.SetActiveItemCountObject(false);
        // A title without a master row gets empty texts instead of an exception.
        var row = award_mast_proxy.Get_award_mast_VO_From_Id(award.award_id);
        (m_AwardNameText.Value, m_DescriptionText.Value) = (row?.award_name ?? "", row?.description ?? "");
        m_ButtonCtrl.SetOnPointerClickCallback(() => tapped?.Invoke(award.award_id));
    }

    public void SlideInRq() => slide.OpenRq();
    public void SlideOutRq() => slide.CloseRq();
    public bool IsFinishedSlideIn => slide.IsOpen;
    /// <summary>
    /// An inactive banner counts as out, so a wait for the whole list does not hang on banners that
    /// the page leaves unused.
    /// </summary>
    public bool IsFinishedSlideOut => !Node.Active || slide.IsClose;

    /// <summary>It stands there, as after a page was turned.</summary>
    public void Stand() => m_Animator.Play("SlideInLoop");
}
