/*
 * Gives a panel one wired button whose tap action callers set, replace or clear with null.
 */
namespace Tomoshibi;

public abstract class BaseClickAbleUI : BaseUI
{
    [Wired] protected ButtonCtrl m_Button = null!;

    public virtual void SetClickCallback(Action? callback) => m_Button.SetOnPointerClickCallback(callback);
}
