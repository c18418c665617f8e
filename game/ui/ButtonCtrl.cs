namespace Tomoshibi;

public partial class ButtonCtrl : Component
{
    public void SetOnPointerClickCallback(Action? a_OnPointerClickCallback, string? title = null) { }
}
