namespace Tomoshibi;

/// <summary>A picture that tells of every change of its colour.</summary>
public sealed class ImageCtrl : Image
{
    Action<Color>? m_OnChangeColor;

    protected override void Awake() => ColorChanged += () => m_OnChangeColor?.Invoke(Color);

    public void SetOnChangeColor(Action<Color>? _OnChangeColor) => m_OnChangeColor = _OnChangeColor;
}
