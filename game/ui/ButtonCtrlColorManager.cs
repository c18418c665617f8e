/*
 * Switches a button between two sets of sprite, label colour and outline colour, entry 0 for on
 * and entry 1 for off. It writes the button's flag directly, without the grey of SetInteractive.
 */
namespace Tomoshibi;

/// <summary>Gives a button one of two prepared looks.</summary>
public sealed class ButtonCtrlColorManager : Component
{
    [Wired] ButtonCtrl _Button = null!;
    [Wired] Sprite[] _ButtonSprite = new Sprite[2];
    [Wired] Color[] _LabelColor = new Color[2];
    [Wired] Color[] _LabelOutlineColor = new Color[2];
    bool _enable = true;

    public bool enable
    {
        get => _enable;
        set
        {
            // Compares with its own field, which does not follow changes made on the button
            // directly.
            if (value == _enable)
                return;
            // Must come before the flag is written, since a first Prepare afterwards would turn
            // the button on again.
            _Button.Prepare();
            _enable = _Button.m_Interactive = value;
            var look = value ? 0 : 1;
            _Button.SetImageSprite(_ButtonSprite[look]);
            _Button.SetTextColor(_LabelColor[look]);
            _Button.SetTextOutlineColor(_LabelOutlineColor[look]);
        }
    }

    public void SetOnPointerClickCallback(Action? action, string? title = null) => _Button.SetOnPointerClickCallback(action, title);
}
