/*
 * Runs the two-page button menu of the viewed person. Init sets up the scrolling and works out
 * whether burnishing awaits; UpdateSoulReviseButton does the same for soul revising, and OpenRq
 * renews the count of unread stories. The two resulting flags steer Update, which in each frame
 * hides the effects while the pages move or the second one is open. Only the scroll buttons get
 * their callbacks here; the others are public so that they can be connected from outside.
 */
using static Tomoshibi.CharacterInfo_Common;

namespace Tomoshibi;

/// <summary>Everything that can be done with the viewed person, on two pages of buttons. What awaits the player glows.</summary>
public sealed class CharacterInfoSubMenuCtrl : BaseUI
{
    const int SCROLL_CONTENT_CNT = 2;
    static readonly Vector2 SOUL_REVISE_BUTTON_POS = new(0f, 20f), SOUL_REVISE_SPECIAL_BUTTON_POS = new(-5f, 35f);
    /// <summary>Degrees a second.</summary>
    static readonly Vector3 m_FlashRotateVector = new(0f, 0f, -30f);

    [Wired] public ButtonCtrl m_SoulReviceButton = null!, m_EquipButton = null!, m_GiftButton = null!, m_StoryButton = null!, m_BurnishButton = null!;
    [Wired] public ButtonCtrl m_FavoriteButton = null!, m_ProfileButton = null!, m_CostumeButton = null!, m_BGButton = null!;
    [Wired] Sprite m_SoulReviceSpecialSprite = null!, m_SoulReviseNormalSprite = null!;
    [Wired] CharacterReviseGuideEffectCtrl m_ReviseGuideEffectCtrl = null!;
    /// <summary>Stories that have opened and wait.</summary>
    [Wired] NewCtrl m_UnreadNumBadge = null!;
    [Wired] Image m_BurnishButtonFlash = null!;
    /// <summary>For somebody who is the favourite already, and for everybody else.</summary>
    [Wired] Sprite m_DisableFavoriteSprite = null!, m_FavoriteSprite = null!;
    [Wired] Image m_FavoriteButtonImage = null!;
    [Wired] ScrollSelector m_ScrollSelector = null!;
    [Wired] ButtonCtrl m_ScrollRightButton = null!, m_ScrollLeftButton = null!;

    /// <summary>
    /// Both belong to the person viewed when they were set, so Init and UpdateSoulReviseButton have
    /// to run again for another one.
    /// </summary>
    bool m_burnishEnableFlag, m_reviseEnableFlag;

    public ScrollSelector scrollSelector => m_ScrollSelector;

    public void Init(Action leftScrollCallback, Action rightScrollCallback)
    {
        m_ScrollLeftButton.SetOnPointerClickCallback(leftScrollCallback);
        m_ScrollRightButton.SetOnPointerClickCallback(rightScrollCallback);
        m_ScrollSelector.Init(SCROLL_CONTENT_CNT, 1, m_ScrollLeftButton, m_ScrollRightButton, 0, 0);

        var person = SVO.on_view_chara;
        // In any state but these two, the flash and the button's animation stay off.
        m_burnishEnableFlag = person.status is CharaVO.STATUS_FATIGUE or CharaVO.STATUS_LEFT;
        m_BurnishButtonFlash.Enabled = m_burnishEnableFlag;
        ButtonAnimatorEnabled(m_BurnishButton, m_burnishEnableFlag);
        // Stands at zero until OpenRq reads the real count.
        m_UnreadNumBadge.Set(0);
        // The parent is switched off, not just the button, so whatever shares it disappears too.
        if (!person.burnish_flg)
            m_BurnishButton.Node.Parent!.Active = false;
    }

    public void OpenRq()
    {
        OpenRq(null);
        // Read at each opening, so the badge follows stories read since the last one.
        m_UnreadNumBadge.Set(SVO.on_view_chara.chara_story.GetUnreadStoryCntByDisplayMode(CharaStoryListVO.STORY_TYPE.MAIN));
    }

    public void CloseRq() => CloseRq(null);

    public override void Open()
    {
        // The node may have been switched off after closing, as BackgroundChange does, so it has
        // to be on again before the base opens it.
        Node.Active = true;
        base.Open();
        m_ReviseGuideEffectCtrl.SetActive(true);
    }

    public override void Close()
    {
        base.Close();
        m_ReviseGuideEffectCtrl.SetActive(false);
    }

    protected override void Update()
    {
        base.Update();
        // Stands before the check below, because the revise effect needs it even when there is no
        // burnish flash.
        SetActiveEffectImage(!m_ScrollSelector.moving);
        if (!m_BurnishButtonFlash.Enabled)
            return;
        // Copied in each frame, so the flash stays on its button while scrolling moves it. At 30
        // degrees a second a full turn takes 12 seconds.
        m_BurnishButtonFlash.Node.Position = m_BurnishButton.Node.Position;
        m_BurnishButtonFlash.Node.LocalEulerAngles += m_FlashRotateVector * Clock.SmoothDelta;
    }

    /// <summary>Somebody can't become the favourite twice; the button says so and doesn't give way.</summary>
    public void SetActiveFavoriteButton(bool favorite)
    {
        m_FavoriteButtonImage.Sprite = favorite ? m_DisableFavoriteSprite : m_FavoriteSprite;
        m_FavoriteButton.enabledDownScale = !favorite;
        // Has to follow the change of sprite, as the size is taken from the new picture.
        m_FavoriteButtonImage.SetNativeSize();
    }

    void SetSoulReviceButton(bool isSpecialSheetOpen)
    {
        var sprite = isSpecialSheetOpen ? m_SoulReviceSpecialSprite : m_SoulReviseNormalSprite;
        m_SoulReviceButton.SetImageSprite(sprite);
        // Size and position change together with the sprite, so the button fits whichever picture
        // it carries.
        m_SoulReviceButton.Node.SizeDelta = sprite.Size;
        m_SoulReviceButton.SetAnchoredPosition(isSpecialSheetOpen ? SOUL_REVISE_SPECIAL_BUTTON_POS : SOUL_REVISE_BUTTON_POS);
    }

    /// <summary>Each time the page opens: the special sheet may have opened or been begun meanwhile.</summary>
    public void UpdateSoulReviseButton(bool isSpecialSheetOpen)
    {
        SetSoulReviceButton(isSpecialSheetOpen);
        var person = SVO.on_view_chara;
        // The button calls for attention only between two points: the normal sheets are complete,
        // but not yet all sheets. The special sheet's own condition has to hold as well.
        m_reviseEnableFlag = person.IsSoulSheetsNormalComplete() && !person.IsSoulSheetsAllComplete() && person.IsSpecialSheetSoulReleaseNonRevise();
        ButtonAnimatorEnabled(m_SoulReviceButton, m_reviseEnableFlag);
        // Below the dialogs of the page.
        m_ReviseGuideEffectCtrl.Init(sortingLayerName: "Default", sortingOrder: 0);
        // Only starts the effect; from then on SetActiveEffectImage shows and hides it.
        if (m_reviseEnableFlag)
            m_ReviseGuideEffectCtrl.Play(OutGameConst.sarvekPulsBtn3Key, true);
    }

    static void ButtonAnimatorEnabled(ButtonCtrl button, bool isEnabled)
    {
        // A button without an image or an animator is passed over, so callers needn't check.
        if (button.Image != null && button.Image.Get<Animator>() is { } animator)
            animator.Enabled = isEnabled;
    }

    void SetActiveEffectImage(bool isActive)
    {
        // An effect whose flag is off isn't touched here. Otherwise it shows only at rest on page
        // 0: scrolling makes isActive false, and resting on page 1 fails the index test.
        if (m_burnishEnableFlag)
            SetActiveBurnishFlashImage(isActive && m_ScrollSelector.m_CurrentHorizontalIndex == 0);
        if (m_reviseEnableFlag)
            m_ReviseGuideEffectCtrl.SetActive(isActive && m_ScrollSelector.m_CurrentHorizontalIndex == 0);
    }

    public void SetActiveBurnishFlashImage(bool active) => m_BurnishButtonFlash.Node.Active = active;

    /// <summary>Lessons leave the player the one button that they are about.</summary>
    public void SetEnabledSubMenuButton(bool isEnabled, MODE nowMode)
    {
        // When isEnabled is false, TUTORIAL_GIFT_TAP_INIT leaves only the gift button of these six
        // usable, TUTORIAL_BURNISH_GUIDE_INIT only the burnish button, and any other mode none.
        // When it is true, the mode doesn't matter. Buttons outside this array keep their state.
        foreach (var button in (ButtonCtrl[])[m_SoulReviceButton, m_EquipButton, m_GiftButton, m_StoryButton, m_BurnishButton, m_ScrollRightButton])
            button.SetInteractive(isEnabled || (button == m_GiftButton && nowMode == MODE.TUTORIAL_GIFT_TAP_INIT)
                || (button == m_BurnishButton && nowMode == MODE.TUTORIAL_BURNISH_GUIDE_INIT));
        // Dragging is locked along with the buttons, or the player could swipe away from the one
        // that the lesson needs.
        m_ScrollSelector.SetEnabledScrollRect(isEnabled);
    }

    public Node GetBurnishButtonTransform() => m_BurnishButton.Node;
    public Node GetGiftButtonTransform() => m_GiftButton.Node;
}
