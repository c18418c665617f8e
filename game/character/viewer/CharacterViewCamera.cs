/*
 * Leads the page through starting the camera, taking a picture and showing messages. The buttons
 * set clickLock and a first mode; OnUpdate then does one step for the current mode and sets the
 * next, until INPUT_WAIT_INIT is reached, directly or through a dialog. Starting ends with the
 * camera's picture behind the person, or with GiveUp and a message. This class sets the lock but
 * never clears it.
 */
using System.Collections;
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The machine's camera behind the person, and pictures of both.</summary>
public sealed class CharacterViewCamera(SQ_CharacterInfo_View view, CharacterViewUICtrl ui)
{
    /// <summary>Seconds until a camera counts as none; the player may be asked for his leave meanwhile.</summary>
    const float BootLimit = 20f;

    CharacterInfoARBGCtrl m_CharacterInfoARBGCtrl => view.m_CharacterInfoBGCtrl.m_CharacterInfoARBGCtrl;

    /// <summary>
    /// Decides whether the AR button ends the camera or starts it. Written only by SetARMode, which
    /// keeps the background node and the buttons in step with it.
    /// </summary>
    bool m_IsARMode;
    float bootTime;

    public void OnUpdate(MODE mode)
    {
        switch (mode)
        {
            case MODE.CAMERA_PERMISSION_CHECK_INIT:
                Change(DeviceCameraUtil.HasDeviceCamera ? MODE.CHARACTER_VIEW_AR_CAMERA_BOOT_INIT : MODE.NO_CAMERA_AVAILABLE_DIALOG_OPEN_INIT);
                break;
            // While Frame.IsPutAway holds, the mode stays as it is and the start is tried again at
            // the next update.
            case MODE.CHARACTER_VIEW_AR_CAMERA_BOOT_INIT when !Frame.IsPutAway: Boot(); break;
            case MODE.CHARACTER_VIEW_AR_CAMERA_BOOT_WAIT: AwaitPicture(); break;
            case MODE.CAMERA_PERMISSION_DIALOG_OPEN_INIT: Tell("CAMERA_PERMISSION_DESC_MESSAGE"); break;
            case MODE.NO_CAMERA_AVAILABLE_DIALOG_OPEN_INIT: Tell("NO_CAMERA_AVAILABLE_DIALOG_MESSAGE"); break;

            case MODE.CHARACTER_VIEW_SCREENSHOT_HIDE_UI: SetUIVisible(false, MODE.CHARACTER_VIEW_SCREENSHOT_INIT); break;
            case MODE.CHARACTER_VIEW_SCREENSHOT_INIT: TakePicture(); break;
            case MODE.CHARACTER_VIEW_SCREENSHOT_SHOW_UI:
                // An empty log means that the picture succeeded. The error mode empties it before
                // the message, so an old error does not spoil the next picture.
                SetUIVisible(true, DeviceCameraUtil.m_ErrorLog.Length == 0 ? MODE.INPUT_WAIT_INIT : MODE.CHARACTER_VIEW_SCREENSHOT_ERROR_DIALOG_OPEN_INIT);
                break;
            case MODE.CHARACTER_VIEW_SCREENSHOT_ERROR_DIALOG_OPEN_INIT:
                DeviceCameraUtil.m_ErrorLog = "";
                Tell("SCREENSHOT_ERROR_DESC_MESSAGE");
                break;

            case MODE.COMMON_DIALOG_OPEN_LOOP when SA.m_CommonDialogCtrl.IsOpen(): Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.COMMON_DIALOG_CLOSE_INIT:
                SA.m_CommonDialogCtrl.CloseRq();
                Change(MODE.COMMON_DIALOG_CLOSE_LOOP);
                break;
            case MODE.COMMON_DIALOG_CLOSE_LOOP when SA.m_CommonDialogCtrl.IsClose(): Change(MODE.INPUT_WAIT_INIT); break;
        }
    }

    public void OnARButton()
    {
        if (view.m_CharacterInfo_Common.clickLock)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        if (m_IsARMode)
            End();
        else
            LockAndChange(MODE.CAMERA_PERMISSION_CHECK_INIT);
    }

    public void OnFrontBackDeviceCameraButton()
    {
        if (view.m_CharacterInfo_Common.clickLock)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        // The running picture is unloaded before the switch, and the usual start brings up the
        // other camera. AR mode stays on meanwhile; if the start fails, GiveUp turns it off.
        m_CharacterInfoARBGCtrl.UnloadBackground();
        m_CharacterInfoARBGCtrl.SwitchDeviceCamera();
        LockAndChange(MODE.CHARACTER_VIEW_AR_CAMERA_BOOT_INIT);
    }

    public void OnShutterButton()
    {
        if (!view.m_CharacterInfo_Common.clickLock)
            LockAndChange(MODE.CHARACTER_VIEW_SCREENSHOT_HIDE_UI);
    }

    /// <summary>The place that belongs to the person is behind it again.</summary>
    public void End()
    {
        SetARMode(false);
        m_CharacterInfoARBGCtrl.UnloadBackground();
    }

    void Boot()
    {
        // Each start gets the full limit, also one that is repeated after the window was put away.
        bootTime = 0f;
        SA.m_APILoadingCtrl.OpenRq();
        m_CharacterInfoARBGCtrl.InitDeviceCamera();
        m_CharacterInfoARBGCtrl.LoadBackground();
        Change(MODE.CHARACTER_VIEW_AR_CAMERA_BOOT_WAIT);
    }

    void AwaitPicture()
    {
        // Unscaled time keeps the limit in real seconds, whatever the speed of the game.
        bootTime += Clock.UnscaledDelta;
        // The order of the cases matters. A window put away starts all over, and a playing camera
        // wins over the limit: at 20.1 seconds it still counts if it plays in that very update. A
        // refusal gets its own message, while a failed load and a passed limit share the one for
        // no camera.
        if (Frame.IsPutAway)
        {
            m_CharacterInfoARBGCtrl.UnloadBackground();
            Change(MODE.CHARACTER_VIEW_AR_CAMERA_BOOT_INIT);
        }
        else if (m_CharacterInfoARBGCtrl.IsPlayingDeviceCamera())
        {
            SetARMode(true);
            Finish(MODE.INPUT_WAIT_INIT);
        }
        else if (m_CharacterInfoARBGCtrl.IsRefused)
            GiveUp(MODE.CAMERA_PERMISSION_DIALOG_OPEN_INIT);
        else if (!m_CharacterInfoARBGCtrl.IsCompleteLoad || bootTime >= BootLimit)
            GiveUp(MODE.NO_CAMERA_AVAILABLE_DIALOG_OPEN_INIT);
    }

    void GiveUp(MODE next)
    {
        End();
        Finish(next);
    }

    void Finish(MODE next)
    {
        SA.m_APILoadingCtrl.CloseRq();
        Change(next);
    }

    void SetARMode(bool isOn)
    {
        m_IsARMode = isOn;
        m_CharacterInfoARBGCtrl.Node.Active = isOn;
        ui.GetViewARButtonCtrl.SetARMode(isOn);
        // Shown only while the camera is on and there is another one to change to.
        ui.DeviceCameraSwitchButtonCtrl.SetActive(isOn && m_CharacterInfoARBGCtrl.CanSwitchDeviceCamera());
    }

    void SetUIVisible(bool isVisible, MODE next)
    {
        ui.Node.Active = isVisible;
        // The effect of touches is hidden too, or it could get into the picture.
        SA.m_InputEffectCtrl.Node.Active = isVisible;
        Change(next);
    }

    void TakePicture()
    {
        // OnUpdate has no case for this mode, so no second picture starts while the routine runs.
        Change(MODE.CHARACTER_VIEW_SCREENSHOT_LOOP);
        view.StartRoutine(Take());

        IEnumerator Take()
        {
            // The interface was hidden one mode earlier, so at the end of this frame the screen is
            // drawn without it. One more frame passes before the mode that brings it back.
            yield return Wait.FrameEnd;
            DeviceCameraUtil.TakeScreenshot();
            yield return null;
            Change(MODE.CHARACTER_VIEW_SCREENSHOT_SHOW_UI);
        }
    }

    void Tell([TextKey] string key)
    {
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string(key), center: new("TEXT_OK", OnDialogOk));
        Change(MODE.COMMON_DIALOG_OPEN_LOOP);
    }

    /// <summary>The dialog takes a single tap, and a quick one comes before the page waits again.</summary>
    void OnDialogOk()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        LockAndChange(MODE.COMMON_DIALOG_CLOSE_INIT);
    }

    void LockAndChange(MODE mode)
    {
        view.m_CharacterInfo_Common.clickLock = true;
        Change(mode);
    }

    void Change(MODE mode) => view.m_CharacterInfo_Common.mode = mode;
}
