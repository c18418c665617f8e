/*
 * Controls how the dialog looks: button sprites, sizes, fonts and spacing, the place of the
 * message and the size of the frame. OpenRq runs ResetButtonLayout and then ResizeFrame, so
 * adjustments to sizes, button fonts, spacing and position must follow OpenRq or they are
 * overwritten. Sprites and the message font size outlive that step and return to their defaults in
 * ResetAfterClose. Setting a sprite also runs CheckButtonSize, which may replace button sizes
 * chosen earlier.
 */
namespace Tomoshibi;

public sealed partial class CommonDialogCtrl
{
    /// <summary>
    /// These values index both m_SpriteButtons and BUTTON_TEXT_COLOR, so the order must agree in
    /// both. Type 3, for example, takes the fourth sprite and the fourth colour (76, 101, 95).
    /// </summary>
    public const int BUTTON_TYPE_BLUE = 0;
    public const int BUTTON_TYPE_WHITE = 1;
    public const int BUTTON_TYPE_RED = 2;
    public const int BUTTON_TYPE_NONE = 3;

    public static readonly Vector2 BUTTON_SIZE_LARGE = new(270f, 87.75f), BUTTON_SIZE_NORMAL = new(245f, 72.5f), BUTTON_SIZE_SMALL = new(211.5f, 60f);
    static readonly Vector3 BUTTON_DOWN_ADD_LOCAL = new(10f, -10f, 0f);
    /// <summary>
    /// The default belongs to ResetButtonLayout, the other three to SetType. A reset button and one
    /// of type Normal are therefore both 245 by 72.5, but their fonts are 33 and 38.
    /// </summary>
    public const int BUTTON_FONT_SIZE_DEFAULT = 33, BUTTON_FONT_SIZE_SMALL = 35, BUTTON_FONT_SIZE_NORMAL = 38, BUTTON_FONT_SIZE_LARGE = 42;
    static readonly Vector3 DEFAULT_BUTTON_POSITION = new(0f, -225f, 0f);
    const float DEFAULT_SPACING = -173f, CENTER_BUTTON_DEFAULT_SPACE = 1000f, CENTER_BUTTON_COMPACT_SPACE = 160f, THREE_BUTTONS_SPACING = -220f;

    static readonly Color[] BUTTON_TEXT_COLOR = [Color.FromBytes(247, 255, 253),
        Color.FromBytes(247, 255, 253), Color.FromBytes(247, 255, 253), Color.FromBytes(76, 101, 95)];

    public enum ButtonSizeType { Small, Normal, Large }

    public static void SetButtonTextColor(Text text, int colorType) => text.Color = BUTTON_TEXT_COLOR[colorType];

    public void SetLeftButtonImage(Sprite sprite) => SetImage(m_CommonDialog.lButton, sprite);
    public void SetCenterButtonImage(Sprite sprite) => SetImage(m_CommonDialog.cButton, sprite);
    public void SetRightButtonImage(Sprite sprite) => SetImage(m_CommonDialog.rButton, sprite);
    public void SetLeftButtonImage(int spriteType) => SetImage(m_CommonDialog.lButton, spriteType);
    public void SetCenterButtonImage(int spriteType) => SetImage(m_CommonDialog.cButton, spriteType);
    public void SetRightButtonImage(int spriteType) => SetImage(m_CommonDialog.rButton, spriteType);

    /// <summary>
    /// Choose the sprite first and the size second, since SetImage can end in CheckButtonSize
    /// writing all three sizes.
    /// </summary>
    public void SetLeftButtonSize(Vector2 size) => m_LButtonRect.SizeDelta = size;
    public void SetCenterButtonSize(Vector2 size) => m_CButtonRect.SizeDelta = size;
    public void SetRightButtonSize(Vector2 size) => m_RButtonRect.SizeDelta = size;

    public void SetLeftButtonType(ButtonSizeType type) => SetType(m_LButtonRect, m_LeftButton, m_CommonDialog.lButton, type);
    public void SetCenterButtonType(ButtonSizeType type) => SetType(m_CButtonRect, m_CenterButton, m_CommonDialog.cButton, type);
    public void SetRightButtonType(ButtonSizeType type) => SetType(m_RButtonRect, m_RightButton, m_CommonDialog.rButton, type);

    public void SetLeftButtonDownAddLocalPosition(Vector3 offset) => m_LeftButton.SetDownAddLocalPosition(offset);
    public void SetCenterButtonDownAddLocalPosition(Vector3 offset) => m_CenterButton.SetDownAddLocalPosition(offset);
    public void SetRightButtonDownAddLocalPosition(Vector3 offset) => m_RightButton.SetDownAddLocalPosition(offset);

    public void SetLeftButtonTextSize(int size) => m_CommonDialog.lButton.text.Size = size;
    public void SetCenterButtonTextSize(int size) => m_CommonDialog.cButton.text.Size = size;
    public void SetRightButtonTextSize(int size) => m_CommonDialog.rButton.text.Size = size;

    /// <summary>For the question before stored content is deleted.</summary>
    public void SetCacheButtonPos()
    {
        // ResetButtonLayout puts the root and the spacing back, so this holds for one dialog and
        // has to be called after OpenRq.
        m_BottonRoot.LocalPosition = new(10f, -268f, 0f);
        SetButtonSpace(-236f);
    }

    /// <summary>For the offer to go on after a lost battle.</summary>
    public void SetContinuePos()
    {
        m_BottonRoot.LocalPosition = new(0f, -134f, 0f);
        // OpenRq writes this height too (33, or 0 or -30 with the close mark), so the 20 lasts
        // only if set afterwards.
        m_Message.Node.SetLocalPositionY(20f);
    }

    public void SetBattleDialogButtonMagine() => SetButtonSpace(-234f);
    public void SetButtonSpace(float space) => m_HorizontalLayoutGroup.Spacing = space;
    public void SetMessageFontSize(int size) => m_Message.Size = size;

    /// <summary>What begins at the top keeps to its place, or the first line would slip under the frame.</summary>
    public void SetMessageAlignment(TextPlace a_Anchor)
    {
        m_Message.Place = a_Anchor;
        // Relies on the order of TextPlace: the values up to UpperRight count as beginning at the
        // top. MiddleCenter, which SetMessage passes, lies beyond and leaves the height alone.
        if (a_Anchor <= TextPlace.UpperRight)
            m_Message.Node.SetLocalPositionY(0f);
    }

    /// <summary>
    /// SetMessage switches this off during OpenRq, so that tags in a message show as plain text
    /// unless the caller asks again for that dialog.
    /// </summary>
    public void EnableMessageRichText(bool enable) => m_Message.IsRich = enable;

    public void EnableOutLine(bool flg, Color color, float outLineRadius)
    {
        var outline = m_Message.Get<UiOutline2D>();
        if (outline == null)
            return;
        outline.Color = color;
        // Switching off also puts the radius back to 2, so a wide outline is not left over for
        // later use.
        outline.SetRadius(flg ? outLineRadius : 2f);
        outline.Enabled = flg;
    }

    public void SetScrollObjDeactive() => m_ScrollParent.Active = false;
    public void AddDialogObject(Node obj) => obj.SetParent(m_CommonDialog.parent, keepWorldPlace: false);
    /// <summary>
    /// The button's click handler reads this field when tapped, so a new action works after OpenRq.
    /// It does not reach the close mark, which keeps its action in m_Close_Callback.
    /// </summary>
    public void SetCallbackLButton(Action? callback) => m_L_Callback = callback;
    public void SetCallbackRButton(Action? callback) => m_R_Callback = callback;
    /// <summary>
    /// Open reads this when the animation starts, so a change counts between OpenRq and that frame;
    /// OpenRq itself overwrites it.
    /// </summary>
    public void SetNeedsPlayOpenSE(bool isPlay) => m_NeedsPlayOpenSE = isPlay;

    public void SetActiveCommercialLawButton(bool isActive)
    {
        if (m_ButtonCommercialLaw != null)
            m_ButtonCommercialLaw.Node.Active = isActive;
    }

    /// <summary>
    /// Undoes what the last dialog, ResizeFrame or CheckButtonSize left behind. It must run before
    /// ResizeFrame, whose values for three buttons would otherwise be lost.
    /// </summary>
    void ResetButtonLayout()
    {
        foreach (var rect in (Node[])[m_LButtonRect, m_CButtonRect, m_RButtonRect])
            rect.SizeDelta = BUTTON_SIZE_NORMAL;
        foreach (var button in (ButtonType[])[m_CommonDialog.lButton, m_CommonDialog.cButton, m_CommonDialog.rButton])
            button.text.Size = BUTTON_FONT_SIZE_DEFAULT;
        foreach (var button in (ButtonCtrl[])[m_LeftButton, m_CenterButton, m_RightButton])
            button.SetDownAddLocalPosition(BUTTON_DOWN_ADD_LOCAL);
        m_CenterButtonSpacing.PreferredWidth = CENTER_BUTTON_DEFAULT_SPACE;
        m_BottonRoot.LocalPosition = DEFAULT_BUTTON_POSITION;
        SetButtonSpace(DEFAULT_SPACING);
    }

    void ResizeFrame(int type, bool hasThreeButtons)
    {
        switch (type)
        {
            case TYPE_SMALL or TYPE_ERROR:
                m_DialogAutoResizer.Resize(DialogAutoResizer.ResizeType.S);
                // Three buttons do not fit the small frame at normal size, so they shrink to 211.5
                // by 60 and the centre gap falls from 1000 to 160. The wider frames keep the
                // defaults.
                if (!hasThreeButtons)
                    break;
                m_CenterButtonSpacing.PreferredWidth = CENTER_BUTTON_COMPACT_SPACE;
                SetButtonSpace(THREE_BUTTONS_SPACING);
                m_LButtonRect.SizeDelta = m_CButtonRect.SizeDelta = m_RButtonRect.SizeDelta = BUTTON_SIZE_SMALL;
                break;
            case TYPE_MIDDLE: m_DialogAutoResizer.Resize(DialogAutoResizer.ResizeType.M); break;
            case TYPE_LARGE: m_DialogAutoResizer.Resize(DialogAutoResizer.ResizeType.L); break;
        }
    }

    /// <summary>
    /// Both overloads end here, so every change of sprite through them checks the sizes again.
    /// </summary>
    void SetImage(ButtonType button, Sprite sprite)
    {
        button.button.SetImageSprite(sprite);
        CheckButtonSize();
    }

    void SetImage(ButtonType button, int type)
    {
        // The type must be a valid index of m_SpriteButtons and of the text colours; any other
        // value throws.
        SetImage(button, m_SpriteButtons[type]);
        SetButtonTextColor(button.text, type);
    }

    /// <summary>
    /// Sets size, press offset and font together. A value outside the enum falls to Small.
    /// </summary>
    static void SetType(Node rect, ButtonCtrl button, ButtonType parts, ButtonSizeType type)
    {
        var (size, font) = type switch
        {
            ButtonSizeType.Large => (BUTTON_SIZE_LARGE, BUTTON_FONT_SIZE_LARGE),
            ButtonSizeType.Normal => (BUTTON_SIZE_NORMAL, BUTTON_FONT_SIZE_NORMAL),
            _ => (BUTTON_SIZE_SMALL, BUTTON_FONT_SIZE_SMALL),
        };
        rect.SizeDelta = size;
        button.SetDownAddLocalPosition(BUTTON_DOWN_ADD_LOCAL);
        parts.text.Size = font;
    }

    /// <summary>A right button that alone is recommended is drawn larger than its neighbours.</summary>
    void CheckButtonSize()
    {
        // Recommended means visible and showing the very blue or red sprite object from
        // m_SpriteButtons; another sprite that merely looks alike does not count.
        bool IsRecommended(ButtonType button) =>
            button.button.Node.Active && button.button.GetImageSprite() is { } sprite
            && (ReferenceEquals(sprite, m_SpriteButtons[BUTTON_TYPE_BLUE]) || ReferenceEquals(sprite, m_SpriteButtons[BUTTON_TYPE_RED]));

        // With a white left and a blue right button, the right becomes 270 by 87.75 and the others
        // 211.5 by 60. With both blue nothing changes. Sizes are not restored here when the
        // condition ends; ResetButtonLayout does that.
        if (!IsRecommended(m_CommonDialog.rButton) || IsRecommended(m_CommonDialog.cButton) || IsRecommended(m_CommonDialog.lButton))
            return;
        m_LButtonRect.SizeDelta = m_CButtonRect.SizeDelta = BUTTON_SIZE_SMALL;
        m_RButtonRect.SizeDelta = BUTTON_SIZE_LARGE;
    }
}
