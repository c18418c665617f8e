/*
 * Moves a panel with two toggles between an open place and one further left. OnClickOpen switches
 * the whole node, while OnClickShow only moves it and turns the arrow.
 */
namespace Tomoshibi;

/// <summary>A small panel at the edge with two switches.</summary>
public sealed class ResonanceBuffDebugCtrl : Component
{
    /// <summary>
    /// Both have the same height, so only x changes, by 350.
    /// </summary>
    static readonly Vector2 SHOW_POS = new(20f, 63f), HIDE_POS = new(-330f, 63f);

    [Wired] Text m_ShowText = null!;
    [Wired] Toggle m_GachaToggle = null!, m_ShopToggle = null!;

    bool m_IsShow = true;

    public bool IsGacha => m_GachaToggle.IsOn;
    public bool IsShop => m_ShopToggle.IsOn;

    protected override void Awake() => Node.Active = false;

    /// <summary>
    /// Opening always calls Show, even if the panel was tucked away when it was closed.
    /// </summary>
    public void OnClickOpen()
    {
        Node.Active = !Node.Active;
        if (Node.Active)
            Show();
    }

    public void OnClickShow()
    {
        if (m_IsShow)
            Hide();
        else
            Show();
    }

    public void Show() => (Node.AnchoredPosition, m_ShowText.Value, m_IsShow) = (SHOW_POS, "←", true);
    public void Hide() => (Node.AnchoredPosition, m_ShowText.Value, m_IsShow) = (HIDE_POS, "→", false);
}
