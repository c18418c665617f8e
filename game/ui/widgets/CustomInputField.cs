namespace Tomoshibi;

/// <summary>A text field that sounds when it is chosen and can be made deaf to touches.</summary>
public sealed class CustomInputField : InputField
{
    [Wired(Optional = true)] public bool IsEnableTouch { get; set; } = true;

    public override void OnSelect()
    {
        if (!IsEnableTouch)
            return;
        base.OnSelect();
        if (IsFocused)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (IsEnableTouch)
            base.OnPointerClick(pointer);
    }

    protected override void Update()
    {
        if (IsEnableTouch)
            base.Update();
    }
}
