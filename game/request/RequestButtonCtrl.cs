namespace Tomoshibi;

/// <summary>The plate of a place. While nobody is away, what happens to it happens to the round button on it, too.</summary>
public sealed class RequestButtonCtrl : ButtonCtrl
{
    [Wired(Optional = true)] Image[] m_SubImage = [];
    [Wired(Optional = true)] ButtonCtrl? m_SubButton;

    public bool IsBusyRequest { get; set; }

    public override void OnPointerClick(PointerEvent pointer)
    {
        base.OnPointerClick(pointer);
        Pass(sub => sub.OnPointerClick(pointer), m_OrgColor);
    }

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        Pass(sub => sub.OnPointerDown(pointer), m_DownChangeColor);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        Pass(sub => sub.OnPointerUp(pointer), m_OrgColor);
    }

    void Pass(Action<ButtonCtrl> same, Color colour)
    {
        if (m_SubButton != null && !IsBusyRequest)
            same(m_SubButton);
        if (Interactive && enableDownUpChangeColor)
            Array.ForEach(m_SubImage, image => image.Color = colour);
    }
}
