/*
 * Gives buttons their pressed look and passes clicks on to Run. Subclasses supply the picture to
 * paint, its resting colour and the action; both picture and colour are asked for anew each time,
 * so they may change between calls.
 */
namespace Tomoshibi;

/// <summary>A button of one picture at a time, which shrinks and darkens while it is held.</summary>
public abstract class PressedImageButton : Component, IPointerDown, IPointerUp, IPointerClick
{
    static readonly Color m_DownColor = Color.FromBytes(220, 220, 220);
    static readonly Vector3 m_NormalScale = Vector3.One, m_DownScale = new(0.95f);

    [Wired] Node m_RectTransform = null!;
    bool m_Interactive = true, isPressed;

    private protected abstract Image Shown { get; }
    private protected abstract Color OwnColor { get; }
    private protected abstract void Run();

    public void SetInteractive(bool value) => m_Interactive = value;

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (!m_Interactive)
            return;
        isPressed = true;
        Look(m_DownScale, m_DownColor);
    }

    /// <summary>
    /// Does not ask m_Interactive, so a button switched off while held still regains its look.
    /// </summary>
    public virtual void OnPointerUp(PointerEvent pointer) => LetGo();
    protected override void OnDisable() => LetGo();

    void LetGo()
    {
        // An untouched button keeps whatever colour it has when it is disabled.
        if (isPressed)
            Look(m_NormalScale, OwnColor);
        isPressed = false;
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (!m_Interactive)
            return;
        // Comes before Run, whose callback may change which picture is shown.
        Look(m_NormalScale, OwnColor);
        Run();
    }

    void Look(Vector3 scale, Color color) => (m_RectTransform.LocalScale, Shown.Color) = (scale, color);
}
