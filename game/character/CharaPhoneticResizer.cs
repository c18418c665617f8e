namespace Tomoshibi;

/// <summary>Keeps the reading above a name.</summary>
public sealed class CharaPhoneticResizer : Component
{
    public void UpdatePosition()
    {
    }

    public void SetOnResizeFontCallback(Action? callback)
    {
    }
}
