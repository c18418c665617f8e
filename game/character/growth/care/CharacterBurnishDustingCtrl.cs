/*
 * Opens and closes the dusting panel through a PanelSwitch on this component's animator, served on
 * each Update. Init must run before the panel is asked or told anything; only Update allows for a
 * missing panel.
 */
namespace Tomoshibi;

/// <summary>The part in which the coat is dusted, with the person's lantern put down beside.</summary>
public sealed class CharacterBurnishDustingCtrl : Component
{
    static readonly Vector2 IPHONEX_KATANA_PIVOT = new(0.05f, 0.1f);

    /// <summary>The lantern.</summary>
    [Wired] Image m_imgKatana = null!;
    [Wired] Node m_KatanaImageTransForm = null!;

    Animator m_Animator = null!;
    PanelSwitch panel = null!;

    public bool IsWait() => panel.IsClose;
    public bool IsOpen() => panel.IsOpen;
    /// <summary>
    /// Not the same as IsWait: this reads the CloseLoop state straight from the animator, while the
    /// panel counts Wait as its closed rest.
    /// </summary>
    public bool IsClose() => m_Animator.RestsIn("CloseLoop");

    public void Init()
    {
        if (SVO.IsIphoneX())
            m_KatanaImageTransForm.Pivot = IPHONEX_KATANA_PIVOT;
        m_Animator = Get<Animator>()!;
        panel = new(m_Animator, closeRest: "Wait");
    }

    public void OpenRq() => panel.OpenRq();
    public void CloseRq() => panel.CloseRq();
    public void KatanaImageHide() => m_imgKatana.Enabled = false;

    protected override void Update() => panel?.Serve();
}
