/*
 * Shows one of three coloured variants and shrinks and tints it while pressed. SelectType picks
 * the current variant, and the pointer events pass through Show, which changes that variant and
 * the shared label together.
 */
namespace Tomoshibi;

/// <summary>A dialog's button in one of three colours.</summary>
public sealed class DialogButtonCtrl : Component, IPointerClick, IPointerDown, IPointerUp
{
    /// <summary>
    /// The numbers differ from the BUTTON_TYPE constants of CommonDialogCtrl: 2 is blue here but
    /// red there, so the two must not be mixed.
    /// </summary>
    public const int TYPE_NONE = 0, TYPE_RED = 1, TYPE_BLUE = 2, TYPE_GRAY = 3;

    static readonly Vector3 m_NormalScale = Vector3.One, m_DownScale = new(0.95f);

    [Wired] Node m_RRectTransform = null!;
    [Wired] Node m_BRectTransform = null!;
    [Wired] Node m_GRectTransform = null!;
    [Wired] Node m_TextRectTransform = null!;
    [Wired] Image m_RImage = null!;
    [Wired] Image m_BImage = null!;
    [Wired] Image m_GImage = null!;
    [Wired] Text m_Text = null!;
    [Wired(Optional = true)] Color m_DownColor = Color.FromBytes(220, 220, 220);

    Color m_RColor, m_BColor, m_GColor, m_CurrentDefaultColor;
    Node? m_CurrentRectTransform;
    Image m_CurrentImage = null!;
    Action? m_OnPointerClickCallback;

    protected override void Awake()
    {
        (m_RColor, m_BColor, m_GColor) = (m_RImage.Color, m_BImage.Color, m_GImage.Color);
        // The normal colours are read just before this, while no press has tinted the images yet.
        SelectType(TYPE_NONE);
    }

    public void SelectType(int a_Type)
    {
        // With TYPE_NONE, or an unknown value, all three variants are hidden and the current one
        // stays remembered. Before the first real choice it is null.
        m_RRectTransform.Active = a_Type == TYPE_RED;
        m_BRectTransform.Active = a_Type == TYPE_BLUE;
        m_GRectTransform.Active = a_Type == TYPE_GRAY;
        (m_CurrentRectTransform, m_CurrentImage, m_CurrentDefaultColor) = a_Type switch
        {
            TYPE_RED => (m_RRectTransform, m_RImage, m_RColor),
            TYPE_BLUE => (m_BRectTransform, m_BImage, m_BColor),
            TYPE_GRAY => (m_GRectTransform, m_GImage, m_GColor),
            _ => (m_CurrentRectTransform, m_CurrentImage, m_CurrentDefaultColor),
        };
    }

    public void SetLabel(string a_text) => m_Text.Value = a_text;
    public void SetOnPointerClickCallback(Action? a_OnPointerClickCallback) => m_OnPointerClickCallback = a_OnPointerClickCallback;

    public void OnPointerDown(PointerEvent pointer) => Show(m_DownScale, m_DownColor);
    public void OnPointerUp(PointerEvent pointer) => Show(m_NormalScale, m_CurrentDefaultColor);
    /// <summary>
    /// A button switched off while held may get no pointer up, so it is put back here and does not
    /// return shrunken.
    /// </summary>
    protected override void OnDisable() => Show(m_NormalScale, m_CurrentDefaultColor);

    public void OnPointerClick(PointerEvent pointer)
    {
        Show(m_NormalScale, m_CurrentDefaultColor);
        m_OnPointerClickCallback?.Invoke();
    }

    void Show(Vector3 scale, Color color)
    {
        // Also guards m_CurrentImage, since SelectType sets both together.
        if (m_CurrentRectTransform == null)
            return;
        m_CurrentRectTransform.LocalScale = m_TextRectTransform.LocalScale = scale;
        m_CurrentImage.Color = color;
    }
}
