/*
 * Runs the viewer as a chain of modes: OnUpdate gets the current mode, acts on it and writes the
 * next one. Wire connects the buttons, Open and Close start a fade with its own waiting mode, and
 * Return hands over to the information screen. Turning and changing sides set clickLock, start
 * their movements and leave it to a loop mode to notice the end. Playing, the device's camera and
 * the refusal of a burnish are left to three helpers, which share the layout and the state of the
 * sub menu with this class.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharaViewWindowDirection;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The viewed person alone, as large as the screen, to look at, to listen to and to take pictures of.</summary>
public sealed class SQ_CharacterInfo_View : SQ_CharacterInfo_Base
{
    /// <summary>How the content lies: turned by 90 degrees, by -90, or as the game does.</summary>
    public const int Portrait = 1, PortraitUpsideDown = 2, Landscape = 5;

    /// <summary>Cloth and hair give way more upwards than to the sides.</summary>
    const float m_OuterforceCorrectionY = 1.5f;

    [Wired] CharacterViewInputCtrl m_CharacterViewInputCtrl = null!;
    /// <summary>Asks for a tap after a refusal.</summary>
    [Wired] Node m_TapScreenUIObject = null!;
    [Wired] CharacterViewUICtrl m_CharacterViewUICtrl = null!;
    [Wired] ButtonCtrl m_WindowRotateButtonCtrl = null!, m_PlayVoiceButtonCtrl = null!,
        m_AnimationButtonCtrl = null!, m_FaceButtonCtrl = null!, m_PlayButtonCtrl = null!;
    [Wired] ButtonCtrl m_SystemButton = null!, m_HiddenButtonCtrl = null!, m_ShowButtonCtrl = null!;
    [Wired] Node m_CharacterViewHorizontalRectTransfrom = null!, m_CharacterViewVerticalRectTransform = null!;

    CharacterViewPlay play = null!;
    CharacterViewCamera camera = null!;
    BurnishRefusal refusal = null!;
    /// <summary>
    /// Written only by SetDirection, together with ScreenOrientation, so that the two never tell of
    /// different layouts.
    /// </summary>
    CharaViewWindowDirection m_CharaViewWindowDirection = Horizontal;
    /// <summary>
    /// The window's size when the places were last found; FitToScreen compares against it.
    /// </summary>
    Vector2 screenSize;

    public CharacterViewInputCtrl characterViewInputCtrl => m_CharacterViewInputCtrl;
    public int ScreenOrientation { get; private set; } = Landscape;
    /// <summary>The sub menu is closed.</summary>
    public bool IsClickSystemButton { get; private set; } = true;
    public bool m_IsPressedPlayButton => play.m_IsPressedPlayButton;
    public bool IsProgresBurnishCancelTutorial { get => refusal.IsProgresBurnishCancelTutorial; set => refusal.IsProgresBurnishCancelTutorial = value; }

    /// <summary>
    /// Kept in the common object. Writing it does not change the argument of an OnUpdate that is
    /// already running.
    /// </summary>
    MODE Mode { get => m_CharacterInfo_Common.mode; set => m_CharacterInfo_Common.mode = value; }

    public string GetCharaViewFaceName() => play.GetCharaViewFaceName();
    public void SetBurnishCancelAction(Action<chara_voice_mast_VO, bool> action) => refusal.m_BurnishCancelAction = action;

    /// <summary>
    /// Several properties read straight from these helpers, so they must not be asked before this
    /// has run.
    /// </summary>
    protected override void Awake()
    {
        play = new(this, m_CharacterViewUICtrl);
        camera = new(this, m_CharacterViewUICtrl);
        refusal = new(this, m_TapScreenUIObject);
    }

    /// <summary>
    /// Either object may be missing already, so each is checked by itself.
    /// </summary>
    public override void AllDestroyGameObjectAndCtrl()
    {
        if (m_CharacterViewInputCtrl != null)
            Destroy(m_CharacterViewInputCtrl.Node);
        if (m_TapScreenUIObject != null)
            Destroy(m_TapScreenUIObject);
    }

    /// <summary>
    /// True while the controller exists.
    /// </summary>
    public override bool IsNullCheckController() => m_CharacterViewInputCtrl != null;

    public override void OnUpdate(MODE mode)
    {
        // A waiting mode whose condition does not hold yet falls through to the default, so the
        // helpers are called during the wait too. They are not called for a mode that is handled
        // here.
        switch (mode)
        {
            case MODE.UI_CREATE_INIT: Wire(); break;
            // This mode also occurs outside the viewer, so the scene has to be checked before
            // anything is laid out anew.
            case MODE.INPUT_WAIT_LOOP when m_CharacterInfo_Common.sceneMovemode == CharacterInfo_State_Scene_MoveMode.SCENE_MOVEMODE_CHARA_VIEW:
                FitToScreen();
                break;
            case MODE.CHARACTER_VIEW_OPEN_INIT: Open(); break;
            // Input opens only when the fade is over, and the scene is marked as the viewer before
            // the waiting for input begins.
            case MODE.CHARACTER_VIEW_OPEN_LOOP when !SA.m_CommonCanvasCtrl.IsFade():
                m_CharacterViewInputCtrl.Open();
                m_CharacterInfo_Common.sceneMovemode = CharacterInfo_State_Scene_MoveMode.SCENE_MOVEMODE_CHARA_VIEW;
                Mode = MODE.INPUT_WAIT_INIT;
                break;
            // The rotate button's angle stands for the whole turn, and SetDirection has already
            // set the layout it is compared with.
            case MODE.CHARACTER_VIEW_ROTATE_LOOP when !m_CharacterViewUICtrl.IsRotate(ScreenOrientation): Mode = MODE.INPUT_WAIT_INIT; break;
            // The parts jump to the other side in StartSlideIn, so all of them have to be out of
            // sight before.
            case MODE.CHARACTER_VIEW_UI_SLIDE_OUT_LOOP when !m_CharacterViewUICtrl.IsSlideMoving():
                m_CharacterViewUICtrl.StartSlideIn(m_CharaViewWindowDirection);
                Mode = MODE.CHARACTER_VIEW_UI_SLIDE_IN_LOOP;
                break;
            case MODE.CHARACTER_VIEW_UI_SLIDE_IN_LOOP when !m_CharacterViewUICtrl.IsSlideMoving(): Mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.CHARACTER_VIEW_CLOSE_INIT: Close(); break;
            // Close starts both the closing of the balloon and the fade, and either may end last.
            case MODE.CHARACTER_VIEW_CLOSE_LOOP when m_CharacterViewMessageCtrl.IsClose() && !SA.m_CommonCanvasCtrl.IsFade(): Return(); break;
            default:
                camera.OnUpdate(mode);
                refusal.OnUpdate(mode);
                break;
        }
    }

    void Wire()
    {
        m_CharacterViewInputCtrl.Init(null);
        refusal.TakePerson();
        // The same node that ShowMessage puts in place, so both act on one balloon.
        m_CharacterViewUICtrl.MessageAnimationCtrl.Carrier = m_CharacterInfoLayerCtrl.m_MessageRectTransform;
        // Wrapped in IfFree, like all the callbacks below, so that the lock is checked at the
        // moment of the tap and not now.
        m_PlayVoiceButtonCtrl.SetOnPointerClickCallback(() => IfFree(play.OnPlayVoiceButton));
        m_AnimationButtonCtrl.SetOnPointerClickCallback(() => IfFree(play.OnAnimationButton));
        m_FaceButtonCtrl.SetOnPointerClickCallback(() => IfFree(play.OnFaceButton));
        m_PlayButtonCtrl.SetOnPointerClickCallback(() => IfFree(play.OnPlayButton));
        m_HiddenButtonCtrl.SetOnPointerClickCallback(() => IfFree(OnHiddenButton));
        m_ShowButtonCtrl.SetOnPointerClickCallback(() => IfFree(OnShowButton));
        m_WindowRotateButtonCtrl.SetOnPointerClickCallback(() => IfFree(OnWindowRotateButton));
        m_SystemButton.SetOnPointerClickCallback(() => IfFree(OnSystemButton));
        m_CharacterViewUICtrl.GetViewARButtonCtrl.SetARButtonCallback(() => IfFree(camera.OnARButton));
        m_CharacterViewUICtrl.ShutterButtonCtrl.SetCallback(() => IfFree(camera.OnShutterButton));
        m_CharacterViewUICtrl.DeviceCameraSwitchButtonCtrl.SetCallback(() => IfFree(camera.OnFrontBackDeviceCameraButton));
        m_CharacterViewUICtrl.UIPositionFlipButtonCtrl.SetCallback(() => IfFree(OnUIPositionFlipButton));
        // Both stay hidden until the viewer opens; Open shows the interface, and the show button
        // appears only through ShowUI.
        m_ShowButtonCtrl.Node.Active = m_CharacterViewUICtrl.Node.Active = false;
        IsClickSystemButton = true;
    }

    /// <summary>
    /// A tap during the lock is dropped and not kept for later.
    /// </summary>
    void IfFree(Action action)
    {
        if (!m_CharacterInfo_Common.clickLock)
            action();
    }

    void Open()
    {
        m_CharacterViewInputCtrl.SetClickCallback(m_EmoteRenderImageCtrl.OnPointerClick);
        // The home for the upright layout; OnWindowRotateButton replaces it with each turn.
        m_CharacterViewInputCtrl.SetDoubleClickCallback(m_EmoteRenderImageCtrl.TweenCenterPosition);
        m_CharacterViewInputCtrl.SetPointerUpCallback(OnPointerUp);
        m_CharacterViewInputCtrl.SetMoveCallback(OnCharacterMove);
        m_CharacterViewInputCtrl.SetScaleCallback(m_EmoteRenderImageCtrl.Scaling);
        m_CharacterViewInputCtrl.Init(null);
        m_CharacterViewUICtrl.Node.Active = true;
        m_HeaderCtrl.SetActiveCommonObject(false);
        m_EmoteRenderImageCtrl.TweenCenterPosition();
        SA.m_CommonCanvasCtrl.Fade2DOut();
        play.TakePerson();
        CharacterViewUIInit();
        Mode = MODE.CHARACTER_VIEW_OPEN_LOOP;
    }

    /// <summary>Interface upright, on the usual side and without sub menu; nothing chosen.</summary>
    void CharacterViewUIInit()
    {
        m_CharacterViewUICtrl.Init();
        // Remembered here, so that one change of the window leads to one new layout and not to one
        // in every update.
        screenSize = Window.Size;
        play.CharaViewReset();
        m_SystemButton.SetInteractive(true);
        SetMenuInteractive(false);
        // The interface keeps its own note of the closed sub menu, set by its Init; both have to
        // say the same.
        IsClickSystemButton = true;
        m_CharacterViewUICtrl.DeviceCameraSwitchButtonCtrl.SetActive(false);
        SetDirection(Horizontal);
    }

    void SetDirection(CharaViewWindowDirection direction)
    {
        m_CharaViewWindowDirection = direction;
        // Converted by number, so the members of both enums have to keep the same values.
        m_EmoteRenderImageCtrl.windowDirection = (EmoteRenderImageCtrl.WindowDirection)direction;
        ScreenOrientation = direction switch
        {
            Vertical_From_Orientation_Right => PortraitUpsideDown,
            Vertical_From_Orientation_Left => Portrait,
            _ => Landscape
        };
    }

    /// <summary>In a window of another shape all places are others.</summary>
    void FitToScreen()
    {
        // The sub menu may still be on its way.
        if (screenSize == Window.Size || m_CharacterInfo_Common.clickLock)
            return;
        // Playing and the camera end first, because the layout they were started in is given up:
        // the viewer comes back upright with the sub menu closed.
        play.StopPlaying();
        camera.End();
        CharacterViewUIInit();
        // CharacterViewUIInit resets only the interface and the noted direction; the person has to
        // be turned back and centred separately.
        m_EmoteRenderImageCtrl.ResetRotate();
        m_EmoteRenderImageCtrl.TweenCenterPosition();
        // After a turn the double tap still leads to the place for that layout.
        m_CharacterViewInputCtrl.SetDoubleClickCallback(m_EmoteRenderImageCtrl.TweenCenterPosition);
    }

    void Close()
    {
        // Undoes what Open has connected, so no gesture reaches the person while the screen fades.
        m_CharacterViewInputCtrl.Close();
        m_CharacterViewInputCtrl.SetClickCallback(null);
        m_CharacterViewInputCtrl.SetDoubleClickCallback(null);
        m_CharacterViewInputCtrl.SetPointerUpCallback(null);
        m_CharacterViewInputCtrl.SetMoveCallback(null);
        m_CharacterViewInputCtrl.SetScaleCallback(null);
        play.StopPlaying();
        m_EmoteRenderImageCtrl.ResetTween();
        m_EmoteCtrl.PlayDefaultAnimation();
        SA.m_SoundManagerCtrl.StopAllVoice();
        // The closing loop waits for this and for the fade below.
        m_CharacterViewMessageCtrl.CloseRq();
        SA.m_CommonCanvasCtrl.Fade2DIn();
        OutGameUtility.EnabledMultiTouch(false);
        Mode = MODE.CHARACTER_VIEW_CLOSE_LOOP;
    }

    /// <summary>
    /// Runs only when the fade is over, so the person's jump back to the left, to the default size
    /// and to no rotation needs no movement.
    /// </summary>
    void Return()
    {
        m_HeaderCtrl.SetActiveCommonObject(true);
        m_EmoteCtrl.SetOuterForce(Vector2.Zero);
        m_EmoteCtrl.ForgetSpecifiedFace();
        m_EmoteCtrl.PlayDefaultAnimation();
        m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_LEFT_POSITION, 1f);
        m_EmoteRenderImageCtrl.SetScale(m_EmoteRenderImageCtrl.m_DefaultScale);
        m_EmoteRenderImageCtrl.ResetRotate();
        CharacterViewUIInit();
        camera.End();
        // The show button too, since the viewer may have been left with its interface hidden.
        m_CharacterViewUICtrl.Node.Active = m_ShowButtonCtrl.Node.Active = false;
        Mode = MODE.CHARACTER_INFO_OPEN_INIT;
    }

    /// <summary>Nothing but the person, and a way back.</summary>
    public void ShowUI(bool isShown)
    {
        // One of the two is active at any time while the viewer is open, so there is always a way
        // back.
        m_CharacterViewUICtrl.Node.Active = isShown;
        m_ShowButtonCtrl.Node.Active = !isShown;
    }

    void OnHiddenButton()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        ShowUI(false);
    }

    void OnShowButton()
    {
        ShowUI(true);
        // Hiding the interface lets the playing go on; bringing it back ends it.
        play.StopPlaying();
    }

    void OnSystemButton()
    {
        if (m_CharacterViewMessageCtrl.IsOpen())
            play.Silence();
        m_EmoteCtrl.PlayDefaultAnimation();
        // Locks all wired buttons until the fade calls back. Lock and button are set before the
        // call, so that the callback has the last word on both.
        m_CharacterInfo_Common.clickLock = true;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        // Turned round before the call, which expects the new state: true closes, false opens.
        IsClickSystemButton = !IsClickSystemButton;
        m_SystemButton.SetInteractive(false);
        m_CharacterViewUICtrl.OnSystemButton(IsClickSystemButton, ScreenOrientation, () =>
        {
            m_SystemButton.SetInteractive(true);
            m_CharacterInfo_Common.clickLock = false;
        });
        // Opening starts with nothing chosen; closing leaves the choice as it is.
        if (!IsClickSystemButton)
            play.CharaViewReset();
        // Takes effect before the fade ends, but the lock still drops taps until then.
        SetMenuInteractive(!IsClickSystemButton);
    }

    /// <summary>
    /// Fading and moving the sub menu do not decide whether it takes taps, so its buttons and its
    /// blocking of pointers are switched together here.
    /// </summary>
    void SetMenuInteractive(bool isOpen)
    {
        foreach (var button in (ButtonCtrl[])[m_PlayButtonCtrl, m_AnimationButtonCtrl, m_PlayVoiceButtonCtrl, m_FaceButtonCtrl])
            button.SetInteractiveExceptColor(isOpen);
        m_CharacterViewUICtrl.SubMenuCtrl.SetBlocksRaycasts(isOpen);
    }

    void OnWindowRotateButton()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        // A turned layout goes back to upright first, and the sides alternate: left, upright,
        // right, upright. This must be read before HorizontalRotate, which changes the side for
        // the next turn.
        var direction = m_CharaViewWindowDirection != Horizontal ? Horizontal : m_CharacterViewUICtrl.IsTurnedRight ? Vertical_From_Orientation_Right
            : Vertical_From_Orientation_Left;
        if (direction == Horizontal)
            m_CharacterViewUICtrl.HorizontalRotate();
        else
            m_CharacterViewUICtrl.VerticalRotate();
        // The person's turn, place and home for double taps. The right layout is the left one with
        // turn and place negated, and the cast gives the third value its delegate type.
        var (turn, place, home) = direction switch
        {
            Vertical_From_Orientation_Right =>
                (-CharacterViewUICtrl.ROTATE, -EmoteRenderImageCtrl.AT_CHARA_VIEW_VERTICAL_POSITION, (Action)m_EmoteRenderImageCtrl.TweenVerticalRightPosition),
            Vertical_From_Orientation_Left =>
                (CharacterViewUICtrl.ROTATE, EmoteRenderImageCtrl.AT_CHARA_VIEW_VERTICAL_POSITION, m_EmoteRenderImageCtrl.TweenVerticalLeftPosition),
            _ => (Vector3.Zero, EmoteRenderImageCtrl.AT_CENTER_POSITION, m_EmoteRenderImageCtrl.TweenCenterPosition),
        };
        m_EmoteRenderImageCtrl.TweenRotation(turn);
        m_EmoteRenderImageCtrl.TweenPosition(place);
        m_CharacterViewInputCtrl.SetDoubleClickCallback(home);
        // Has to be done before the rotate loop, which compares the button's angle with
        // ScreenOrientation.
        SetDirection(direction);
        m_CharacterInfo_Common.clickLock = true;
        Mode = MODE.CHARACTER_VIEW_ROTATE_LOOP;
    }

    void OnUIPositionFlipButton()
    {
        m_CharacterInfo_Common.clickLock = true;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        // Only the way out starts here; OnUpdate changes the side and brings the parts in again.
        m_CharacterViewUICtrl.StartSlideOut(m_CharaViewWindowDirection);
        Mode = MODE.CHARACTER_VIEW_UI_SLIDE_OUT_LOOP;
    }

    void OnPointerUp(PointerEvent pointer)
    {
        m_EmoteRenderImageCtrl.OnPointerUp(pointer);
        // Without this, cloth and hair would stay pushed after the finger has gone.
        m_EmoteCtrl.SetOuterForce(Vector2.Zero);
    }

    void OnCharacterMove(Vector2 moveVec)
    {
        // While the balloon is open, dragging moves neither the person nor cloth and hair.
        if (m_CharacterViewMessageCtrl.IsOpen())
            return;
        m_EmoteRenderImageCtrl.Move(moveVec);
        // A zero vector has no direction, and normalizing it would give NaN.
        var way = moveVec == Vector2.Zero ? Vector2.Zero : Vector2.Normalize(moveVec);
        // Only the direction of the drag counts, not its length, and sideways the force points
        // against it. A drag of (3, 4) becomes (0.6, 0.8) and then a force of (-0.6, 1.2).
        m_EmoteCtrl.SetOuterForce(new(-way.X, way.Y * m_OuterforceCorrectionY));
    }

    /// <summary>In the balloon, wherever that stands in the present layout.</summary>
    public void ShowMessage(string message)
    {
        m_CharacterViewMessageCtrl.SetMessageText(message, false, false);
        var balloon = m_CharacterInfoLayerCtrl.m_MessageRectTransform;
        var place = (ScreenOrientation == Landscape ? m_CharacterViewHorizontalRectTransfrom : m_CharacterViewVerticalRectTransform).Position;
        // Both turned layouts share one wired place. Turned right, it is mirrored through the
        // world's origin, so (200, -50) becomes (-200, 50) while Z stays.
        balloon.Position = ScreenOrientation == PortraitUpsideDown ? place with { X = -place.X, Y = -place.Y } : place;
        // Opened last, when text and place are already set.
        m_CharacterViewMessageCtrl.FallOpenRq();
    }
}
