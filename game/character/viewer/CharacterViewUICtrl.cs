/*
 * Sends the parts of the viewer's interface to their places and fades the sub menu. Awake sorts
 * the parts into groups, and each change picks its groups and asks every part in them for the
 * fitting movement. The methods only start movements, so the caller polls IsRotate or
 * IsSlideMoving, or waits for the callback of OnSystemButton. Changing sides takes two calls:
 * StartSlideOut, and StartSlideIn once nothing slides any more. Whether the sub menu is open,
 * which side the menu for pictures is on and which way the next turn goes are remembered here, and
 * Init must have run before the places are right.
 */
using System.Collections;
using static Tomoshibi.CharaViewWindowDirection;

namespace Tomoshibi;

/// <summary>
/// Leads all parts of the viewer's interface through its changes: turned and upright, sub menu open and closed, menu for pictures on either side.
/// </summary>
public sealed class CharacterViewUICtrl : Component
{
    public static readonly Vector3 ROTATE = new(0f, 0f, 90f);

    /// <summary>
    /// In degrees, and exclusive: a difference of 0.1 itself does not count as arrived.
    /// </summary>
    const float RANGE_OF_ERROR = 0.1f;
    /// <summary>
    /// Length of any fade, whatever the alpha it starts from, because the step is worked out from
    /// the remaining distance.
    /// </summary>
    const float FadeFrames = 15f;

    [Wired] CharacterViewWindowRotateButtonCtrl m_CharacterViewWindowRotateButtonCtrl = null!;
    [Wired] CharacterViewHideButtonCtrl m_CharacterViewHideButtonCtrl = null!;
    [Wired] CharacterViewReturnButtonCtrl m_CharacterViewReturnButtonCtrl = null!;
    [Wired] CharacterViewSystemButtonCtrl m_CharacterViewSystemButtonCtrl = null!;
    [Wired] CharacterViewSubMenuCtrl m_CharacterViewSubMenuCtrl = null!;
    [Wired] CharacterViewBGCtrl m_CharacterViewBGCtrl = null!;
    [Wired] CharacterViewPlayEmoteButtonCtrl m_CharacterViewPlayEmoteButtonCtrl = null!;
    [Wired] CharacterViewMessageAnimationCtrl m_CharacterViewMessageAnimationCtrl = null!;
    [Wired] CharacterViewARButtonCtrl m_CharacterViewARButtonCtrl = null!;
    [Wired] CharacterViewShutterButtonCtrl m_CharacterViewShutterButtonCtrl = null!;
    [Wired] CharacterViewDeviceCameraSwitchButtonCtrl m_CharacterViewDeviceCameraSwitchButtonCtrl = null!;
    [Wired] CharacterViewUIPositionFlipButtonCtrl m_CharacterViewUIPositionFlipButtonCtrl = null!;
    [Wired] CharacterViewARCameraMenuBGCtrl m_CharacterViewARCameraMenuBGCtrl = null!;
    [Wired] ButtonCtrl m_PlayVoiceButtonCtrl = null!, m_FaceButtonCtrl = null!, m_AnimationButtonCtrl = null!;
    /// <summary>The kind of the chosen expression, and what stands on the buttons while nothing is chosen.</summary>
    [Wired] Text m_FaceType = null!;
    [Wired] Image m_FaceDefaultImage = null!, m_AnimationDefaultImage = null!;
    /// <summary>How far the menu for pictures slides out of sight before it comes back on the other side.</summary>
    [Wired] Vector3 m_UISlideMoveOffset, m_UISlideMoveIphoneXOffset;
    /// <summary>More, where the opened sub menu has pushed it up.</summary>
    [Wired] Vector3 m_UISlideMoveSystemButtonOffset;
    /// <summary>In fixed steps.</summary>
    [Wired] float m_UISlideMoveActionSpeed;

    string[] m_FaceTypeStrings = [];
    /// <summary>
    /// True means closed, so it starts closed; IsMenuOpen is the reverse and reads more easily.
    /// </summary>
    bool m_IsCliclSystemButton = true;
    /// <summary>
    /// Must agree with IsPositionFlipped of the sliding parts, so it is changed only in SetFlipped.
    /// </summary>
    bool m_IsUIPositionFlipped;
    /// <summary>Parents before children, since places are taken from them in this order.</summary>
    CharacterViewUIAnimationBase[] all = [];
    /// <summary>
    /// The groups overlap: the rotate and AR buttons are in the frame and also slide in the upright
    /// layout. The sub menu and the emote button never slide.
    /// </summary>
    CharacterViewUIAnimationBase[] frame = [], menu = [], slidingUpright = [], sliding = [];
    CharacterViewCameraMenuPart[] camera = [];

    public CharacterViewMessageAnimationCtrl MessageAnimationCtrl => m_CharacterViewMessageAnimationCtrl;
    public CharacterViewSubMenuCtrl SubMenuCtrl => m_CharacterViewSubMenuCtrl;
    public CharacterViewARButtonCtrl GetViewARButtonCtrl => m_CharacterViewARButtonCtrl;
    public CharacterViewShutterButtonCtrl ShutterButtonCtrl => m_CharacterViewShutterButtonCtrl;
    public CharacterViewDeviceCameraSwitchButtonCtrl DeviceCameraSwitchButtonCtrl => m_CharacterViewDeviceCameraSwitchButtonCtrl;
    public CharacterViewUIPositionFlipButtonCtrl UIPositionFlipButtonCtrl => m_CharacterViewUIPositionFlipButtonCtrl;

    /// <summary>Towards which side the next turn goes. A window has none of its own, so one follows the other.</summary>
    public bool IsTurnedRight { get; private set; }

    bool IsMenuOpen => !m_IsCliclSystemButton;
    /// <summary>
    /// Converts the wired number of fixed steps into the time that the movements expect.
    /// </summary>
    float SlideTime => m_UISlideMoveActionSpeed * Clock.FixedDelta;

    protected override void Awake()
    {
        frame = [m_CharacterViewWindowRotateButtonCtrl, m_CharacterViewHideButtonCtrl, m_CharacterViewReturnButtonCtrl,
            m_CharacterViewBGCtrl, m_CharacterViewMessageAnimationCtrl, m_CharacterViewARButtonCtrl];
        camera = [m_CharacterViewARCameraMenuBGCtrl, m_CharacterViewShutterButtonCtrl,
            m_CharacterViewDeviceCameraSwitchButtonCtrl, m_CharacterViewUIPositionFlipButtonCtrl];
        menu = [m_CharacterViewSubMenuCtrl, m_CharacterViewPlayEmoteButtonCtrl];
        slidingUpright = [m_CharacterViewWindowRotateButtonCtrl, m_CharacterViewARButtonCtrl, m_CharacterViewSystemButtonCtrl];
        // A spread copies the elements at this moment, so the smaller groups have to be filled
        // before the larger ones.
        sliding = [.. slidingUpright, .. camera];
        all = [.. frame, m_CharacterViewSystemButtonCtrl, .. camera, .. menu];
        // The keys count from 1 and the array from 0, so type 0 shows the text whose key ends in
        // 1, and type 4 the one ending in 5.
        m_FaceTypeStrings = [.. Enumerable.Range(1, 5).Select(static i => text_mast_Proxy.Get_string($"CHARACTER_VIEW_MODE_EMOTION_TYPE_{i}"))];
    }

    /// <summary>Upright, on the usual side, sub menu closed; places are found anew, since the window may have another shape by now.</summary>
    public void Init()
    {
        // Places first, since InitRectTransform then puts each part on the upright place that Init
        // has just found.
        foreach (var part in all)
            part.Init();
        foreach (var part in all)
            part.InitRectTransform();
        // The parts have already cleared their own flags; this brings the flag here and the two
        // mirrored pictures into line.
        SetFlipped(false);
        m_IsCliclSystemButton = true;
    }

    /// <summary>
    /// Takes its side from IsTurnedRight but leaves it alone; only the way back changes it. The
    /// first turn therefore goes left, the one after the next return goes right.
    /// </summary>
    public void VerticalRotate()
    {
        foreach (var part in frame)
            Turn(part, false);
        // A closed sub menu has to travel to its hidden place in the new layout, or it would come
        // into view with the turn.
        foreach (var part in menu)
            Turn(part, !IsMenuOpen);
        VerticalRotateARCameraMenu(IsMenuOpen);
    }

    /// <summary>
    /// Here true means that the sub menu is open, contrary to the field with nearly the same name.
    /// </summary>
    void VerticalRotateARCameraMenu(bool isClickSystemButton)
    {
        Turn(m_CharacterViewSystemButtonCtrl, isClickSystemButton);
        foreach (var part in camera)
            Turn(part, isClickSystemButton);
    }

    /// <param name="isAside">To the place beside the usual one: out of sight for the sub menu, pushed up for the others.</param>
    void Turn(CharacterViewUIAnimationBase part, bool isAside)
    {
        // Picks one of four movements without running it. Turned left with the sub menu open, for
        // example, a camera part gets (false, true) and goes to its pushed place in the left
        // layout.
        Action turn = (IsTurnedRight, isAside) switch
        {
            (true, true) => part.OnSystemButtonRightVerticalAnimation,
            (true, false) => part.RightVerticalAnimation,
            (false, true) => part.OnSystemButtonLeftVerticalAnimation,
            (false, false) => part.LeftVerticalAnimation,
        };
        turn();
    }

    public void HorizontalRotate()
    {
        // Nothing is pushed in the upright layout, so all but the sub menu's own parts take their
        // plain places, open or not.
        foreach (var part in all.Except(menu))
            part.HorizontalAnimation();
        foreach (var part in menu)
            if (IsMenuOpen)
                part.HorizontalAnimation();
            else
                part.OnSystemButtonHorizontalAnimation();
        // Changed only after the way back, so that VerticalRotate and whoever asked for the side
        // before it see the same value.
        IsTurnedRight = !IsTurnedRight;
    }

    /// <summary>Whether the turn to that layout is still on its way.</summary>
    public bool IsRotate(int screen_orientation) =>
        !IsAt(m_CharacterViewWindowRotateButtonCtrl.GetRotate().Z,
            screen_orientation switch { SQ_CharacterInfo_View.Portrait => ROTATE.Z, SQ_CharacterInfo_View.PortraitUpsideDown => -ROTATE.Z, _ => 0f });

    /// <summary>359.95 degrees are as good as none.</summary>
    public static bool IsAt(float angle, float target) => MathF.Abs(MathF.IEEERemainder(angle - target, 360f)) < RANGE_OF_ERROR;

    /// <param name="is_click">Closes the sub menu.</param>
    public void OnSystemButton(bool is_click, int direction, Action? call_back)
    {
        // Stored before anything else, because IsMenuOpen is read from it further down.
        m_IsCliclSystemButton = is_click;
        // Portrait is the layout turned left and PortraitUpsideDown the one turned right; any
        // other number counts as upright. Closing goes to the hidden place, opening to the plain
        // one.
        Action move = (direction, is_click) switch
        {
            (SQ_CharacterInfo_View.Portrait, true) => m_CharacterViewSubMenuCtrl.OnSystemButtonLeftVerticalMove,
            (SQ_CharacterInfo_View.Portrait, false) => m_CharacterViewSubMenuCtrl.LeftVerticalMove,
            (SQ_CharacterInfo_View.PortraitUpsideDown, true) => m_CharacterViewSubMenuCtrl.OnSystemButtonRightVerticalMove,
            (SQ_CharacterInfo_View.PortraitUpsideDown, false) => m_CharacterViewSubMenuCtrl.RightVerticalMove,
            (_, true) => m_CharacterViewSubMenuCtrl.OnSystemButtonHorizontalMove,
            _ => m_CharacterViewSubMenuCtrl.HorizontalMove,
        };
        move();
        // Runs beside the movement. The callback follows the end of the fade alone, so parts may
        // still be moving when it comes.
        StartRoutine(FadeTo(is_click ? 0f : 1f, call_back));
        OnSystemButtonARCameraMenu(IsMenuOpen, direction);
    }

    /// <summary>What stands below in a turned layout makes room for the sub menu.</summary>
    void OnSystemButtonARCameraMenu(bool isClickSystemButton, int direction)
    {
        // Upright, the sub menu pushes nothing away.
        if (direction is not (SQ_CharacterInfo_View.Portrait or SQ_CharacterInfo_View.PortraitUpsideDown))
            return;
        var isRight = direction == SQ_CharacterInfo_View.PortraitUpsideDown;
        // The camera parts are below when turned left on the usual side or turned right on the
        // other one. Otherwise they are above and stay, while the system button makes room in both
        // cases.
        IEnumerable<CharacterViewUIAnimationBase> below = m_IsUIPositionFlipped == isRight
            ? [m_CharacterViewSystemButtonCtrl, .. camera] : [m_CharacterViewSystemButtonCtrl];
        // Going back takes half the usual time, 30 fixed steps instead of 60.
        var shortTime = CharacterViewUIAnimationBase.ActionSpeed * Clock.FixedDelta * 0.5f;
        foreach (var part in below)
            switch (isClickSystemButton, isRight)
            {
                case (true, true): part.OnSystemButtonRightVerticalMove(); break;
                case (true, false): part.OnSystemButtonLeftVerticalMove(); break;
                case (false, true): part.RightVerticalMove(shortTime); break;
                case (false, false): part.LeftVerticalMove(shortTime); break;
            }
    }

    IEnumerator FadeTo(float alpha, Action? call_back)
    {
        // From 0 to 1 the step is 1/15, from 0.5 to 1 it is 1/30. The target has to be 0 or 1,
        // since the loop ends only at those bounds. If the alpha is there already, the step is 0
        // and the loop is skipped.
        var speed = (alpha - m_CharacterViewSubMenuCtrl.GetAlpha()) / FadeFrames;
        for (var now = m_CharacterViewSubMenuCtrl.GetAlpha() + speed; now is > 0f and < 1f; now += speed)
        {
            m_CharacterViewSubMenuCtrl.SetAlpha(now);
            yield return null;
        }
        // Sets the exact end value, which the added steps may miss by a rounding error or
        // overshoot.
        m_CharacterViewSubMenuCtrl.SetAlpha(alpha);
        call_back?.Invoke();
    }

    /// <summary>
    /// The distance without its side; WayOut adds the sign. It reads the present side, so the
    /// result changes once SetFlipped has run.
    /// </summary>
    Vector3 GetUISlideMoveOffset(CharaViewWindowDirection windowDirection)
    {
        var offset = SVO.IsIphoneX() ? m_UISlideMoveIphoneXOffset : m_UISlideMoveOffset;
        // The same rule for "below" as in OnSystemButtonARCameraMenu; the two have to change
        // together.
        var isBelow = windowDirection == (m_IsUIPositionFlipped ? Vertical_From_Orientation_Right : Vertical_From_Orientation_Left);
        return IsMenuOpen && isBelow ? offset + m_UISlideMoveSystemButtonOffset : offset;
    }

    /// <summary>Out over its own edge: to the right, or to the left when it stands there.</summary>
    Vector3 WayOut(CharaViewWindowDirection windowDirection) => GetUISlideMoveOffset(windowDirection) * (m_IsUIPositionFlipped ? -1f : 1f);

    /// <summary>
    /// The side is still the old one here, so the parts leave from where they stand.
    /// </summary>
    public void StartSlideOut(CharaViewWindowDirection windowDirection) => StartSlideMove(windowDirection, IsMenuOpen, WayOut(windowDirection), SlideTime);

    /// <summary>
    /// The offset is added to the target place and not to the present one, so an offset of zero
    /// brings the parts exactly home.
    /// </summary>
    void StartSlideMove(CharaViewWindowDirection windowDirection, bool isClickSystemButton, Vector3 offset, float time)
    {
        foreach (var part in SlidingIn(windowDirection))
            part.Move(part.GetMoveTargetPosition(windowDirection, isClickSystemButton) + offset, time);
    }

    /// <summary>On the other side now.</summary>
    public void StartSlideIn(CharaViewWindowDirection windowDirection)
    {
        // Comes first, because both the target places and the sign of the way out depend on it.
        // With an offset of 300 the parts leave the usual side by +300, then start at -300 from
        // their new places and come in from the left.
        SetFlipped(!m_IsUIPositionFlipped);
        var wayOut = WayOut(windowDirection);
        // Jumps there without a movement, which is why the slide out has to be over.
        foreach (var part in SlidingIn(windowDirection))
            part.SetPosition(part.GetMoveTargetPosition(windowDirection, IsMenuOpen) + wayOut);
        StartSlideMove(windowDirection, IsMenuOpen, Vector3.Zero, SlideTime);
    }

    /// <summary>
    /// Asks all parts that can slide, even in a turned layout where only the camera parts do. A
    /// push by the sub menu that is still running counts as well.
    /// </summary>
    public bool IsSlideMoving() => sliding.Any(static part => part.IsMoving);

    /// <summary>
    /// In a turned layout the rotate and system buttons have the same place on either side, so
    /// sliding them would lead nowhere.
    /// </summary>
    CharacterViewUIAnimationBase[] SlidingIn(CharaViewWindowDirection windowDirection) => windowDirection == Horizontal ? sliding : camera;

    /// <summary>
    /// Moves nothing by itself; it only decides which places the parts name from now on.
    /// </summary>
    void SetFlipped(bool isFlipped)
    {
        m_IsUIPositionFlipped = isFlipped;
        foreach (var part in sliding)
            part.IsPositionFlipped = isFlipped;
        m_CharacterViewARCameraMenuBGCtrl.SetHorizontalFlip(isFlipped);
        m_CharacterViewUIPositionFlipButtonCtrl.SetHorizontalFlip(isFlipped);
    }

    public void SetPlayVoiceButtonTitle(int count, int max) => m_PlayVoiceButtonCtrl.SetTitle($"{count}/{max}");

    public void SetFaceButtonImageAndTitle(int emoteType, int typeCount)
    {
        // A type outside the list, or one without a text, leaves the former text standing, but the
        // label is shown all the same.
        if (emoteType >= 0 && emoteType < m_FaceTypeStrings.Length && m_FaceTypeStrings[emoteType].Length > 0)
            m_FaceType.Value = m_FaceTypeStrings[emoteType];
        (m_FaceType.Enabled, m_FaceDefaultImage.Enabled) = (true, false);
        // Zero gives an empty title instead of a "0".
        m_FaceButtonCtrl.SetTitle(typeCount == 0 ? "" : $"{typeCount}");
    }

    /// <summary>
    /// Only hides the type; its text stays and is shown again by the next
    /// SetFaceButtonImageAndTitle.
    /// </summary>
    public void ShowFaceDefaultImage()
    {
        (m_FaceType.Enabled, m_FaceDefaultImage.Enabled) = (false, true);
        m_FaceButtonCtrl.SetTitle("");
    }

    /// <summary>
    /// The picture and the count share the button, so one goes when the other comes.
    /// </summary>
    public void SetAnimationButtonTitle(int count, int max)
    {
        m_AnimationDefaultImage.Enabled = false;
        m_AnimationButtonCtrl.SetTitle($"{count}/{max}");
    }

    public void ShowAnimationDefaultImage()
    {
        m_AnimationDefaultImage.Enabled = true;
        m_AnimationButtonCtrl.SetTitle("");
    }
}
