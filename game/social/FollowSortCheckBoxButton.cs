/*
 * Shows one tick box with its caption; a click is only reported, so the owner must call
 * ChangeButtonCheck itself to move the tick.
 */
namespace Tomoshibi;

/// <summary>A choice of the sort dialog with its caption.</summary>
public sealed class FollowSortCheckBoxButton : Component
{
    [Wired] Node checkObjectOn = null!, checkObjectOff = null!;
    [Wired] SimpleButtonCtrl checkBoxButton = null!;
    [Wired] Text checkBoxtext = null!;

    public void ChangeButtonCheck(bool isCheck)
    {
        checkObjectOn.Active = isCheck;
        checkObjectOff.Active = !isCheck;
    }

    public void SetOnPointerClickCallback(Action? callback, string text)
    {
        checkBoxtext.Value = text;
        // Null sets just the caption and leaves an earlier click callback in place.
        if (callback is not null)
            checkBoxButton.SetOnPointerClickCallback(callback);
    }
}
