namespace Tomoshibi;

/// <summary>The base of feature dialogs that open and close in their own way.</summary>
public abstract class BaseDialogCtrl : Component
{
    protected override void Awake() { }
}
