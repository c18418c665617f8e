/*
 * Plays two logos in turn and then either goes on to the game start or asks about deleting the
 * downloaded data. Update drives the modes: an _INIT mode starts something, the next _LOOP mode
 * waits, and dialog buttons move the chain on by setting a mode. A tap on the button plane cuts
 * the logos short through LOGO_SKIP, which meets the normal way again at
 * DELETE_ADV_SOUND_RESOURCE. There the length of the longest touch decides between the questions
 * and Leave. The questions and the result share one common dialog, so each waits until the one
 * before it has closed.
 */
namespace Tomoshibi;

/// <summary>The logos, one after the other. A long touch on them leads to a clean-up of everything that was downloaded.</summary>
public sealed class SQ_LogoCtrl : Component
{
    public enum MODE
    {
        NONE, START, LOGO1_INIT, LOGO1_LOOP, LOGO2_INIT, LOGO2_LOOP, LOGO_SKIP, DELETE_ADV_SOUND_RESOURCE, DELETE_ALL_RESOURCES_DIALOG_INIT,
        DELETE_ALL_RESOURCES_DIALOG_LOOP, DELETE_ALL_RESOURCES_CONFIRM_DIALOG_INIT, DELETE_ALL_RESOURCES_CONFIRM_DIALOG_LOOP,
        DELETE_ALL_RESOURCES_INIT, DELETE_ALL_RESOURCES_LOOP,
        DELETE_ALL_RESOURCES_DIALOG_CLOSE_INIT, DELETE_ALL_RESOURCES_DIALOG_CLOSE_LOOP, FINISH,
    }

    [Wired] LogoCtrl m_LogoCtrl1 = null!;
    [Wired] LogoCtrl m_LogoCtrl2 = null!;
    [Wired] LogoCacheClearTouchCtrl m_LogoCacheClearTouchCtrl = null!;
    [Wired(Optional = true)] Text? m_CacheClearWarning;
    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    [Wired] Node m_ButtonPlane = null!;
    [Wired] Node m_BackgroundTransform = null!;

    readonly SceneModes<MODE> m_Mode = new();

    protected override void Awake() => m_ButtonCtrl.SetOnPointerClickCallback(OnClickButtonSkip);

    protected override void Start()
    {
        m_Mode.Change(MODE.START);
        SA.m_HadoopLogManager.Add("LOGO_START");
    }

    protected override void Update()
    {
        switch (m_Mode.Now)
        {
            case MODE.START:
                // Clears the measured touch before the first logo, so that the decision after the
                // logos rests on touches made from here on.
                m_LogoCacheClearTouchCtrl.Init();
                if (SVO.IsIphoneX())
                    m_BackgroundTransform.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
                m_Mode.Change(MODE.LOGO1_INIT);
                break;
            case MODE.LOGO1_INIT:
                m_LogoCtrl1.Run();
                m_Mode.Change(MODE.LOGO1_LOOP);
                SetActiveButtonPlane(true);
                break;
            case MODE.LOGO1_LOOP when m_LogoCtrl1.IsFinish():
                m_Mode.Change(MODE.LOGO2_INIT);
                break;
            case MODE.LOGO2_INIT:
                m_LogoCtrl2.Run();
                m_Mode.Change(MODE.LOGO2_LOOP);
                break;
            case MODE.LOGO2_LOOP when m_LogoCtrl2.IsFinish():
                // The skip button must be dead before the logos are left: a late tap would set
                // LOGO_SKIP and throw the chain back from a later mode.
                SetActiveButtonPlane(false);
                m_Mode.Change(MODE.DELETE_ADV_SOUND_RESOURCE);
                break;
            // After a tap during the first logo the second was never run and stays in NONE, so
            // IsFinish alone would hold the chain here for good.
            case MODE.LOGO_SKIP when m_LogoCtrl1.IsFinishOrNone() && m_LogoCtrl2.IsFinishOrNone():
                m_Mode.Change(MODE.DELETE_ADV_SOUND_RESOURCE);
                break;
            case MODE.DELETE_ADV_SOUND_RESOURCE:
                SA.m_Adx2Manager.DeleteAllAdvFiles();
                // A finger still resting counts up to this moment: down at 10.0 s and asked at
                // 12.5 s gives 2.5, which reaches the limit of 2. Two holds of 1.5 s give 1.5, and
                // the scene is left without a question.
                if (m_LogoCacheClearTouchCtrl.IsActiveClear())
                    m_Mode.Change(MODE.DELETE_ALL_RESOURCES_DIALOG_INIT);
                else
                    Leave();
                break;
            case MODE.DELETE_ALL_RESOURCES_DIALOG_INIT:
                OpenQuestion();
                break;
            // The first question is still closing when its Yes sets this mode; the next one may
            // use the common dialog only when it is free.
            case MODE.DELETE_ALL_RESOURCES_CONFIRM_DIALOG_INIT when SA.m_CommonDialogCtrl.IsClose():
                OpenLastQuestion();
                break;
            case MODE.DELETE_ALL_RESOURCES_CONFIRM_DIALOG_LOOP:
                SA.m_CommonDialogCtrl.SetLeftButtonImage(CommonDialogCtrl.BUTTON_TYPE_WHITE);
                break;
            case MODE.DELETE_ALL_RESOURCES_INIT when SA.m_CommonDialogCtrl.IsClose():
                // The mode changes first, so the next Update can't delete again.
                // StoredContent.Delete runs while the arguments are built, before the dialog
                // opens, and its result picks the message.
                m_Mode.Change(MODE.DELETE_ALL_RESOURCES_LOOP);
                MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, MessageDialog.Text("CACHE_CLEAR_DIALOG_TITLE"),
                    MessageDialog.Text(StoredContent.Delete() ? "CACHE_CLEAR_RESULT_DIALOG_MESSAGE" : "CACHE_CLEAR_FAILED_MESSAGE"),
                    center: Answer("TEXT_OK", SoundManagerCtrl.COMMON_SE_CLOSE, MODE.DELETE_ALL_RESOURCES_DIALOG_CLOSE_INIT));
                break;
            // Both No answers and the OK of the result come here, because the choices made by
            // Answer don't close the dialog themselves.
            case MODE.DELETE_ALL_RESOURCES_DIALOG_CLOSE_INIT:
                SA.m_CommonDialogCtrl.CloseRq();
                m_Mode.Change(MODE.DELETE_ALL_RESOURCES_DIALOG_CLOSE_LOOP);
                break;
            case MODE.DELETE_ALL_RESOURCES_DIALOG_CLOSE_LOOP when SA.m_CommonDialogCtrl.IsClose():
                // The warning was handed to the common dialog in OpenQuestion, so it is removed
                // once that dialog has closed and before the scene changes.
                if (m_CacheClearWarning != null)
                    Destroy(m_CacheClearWarning.Node);
                Leave();
                break;
            // The next scene is loaded only when the loading view covers the screen. Stop then
            // keeps this case from loading it again in the next frame.
            case MODE.FINISH when SA.m_ChangeViewLoadingCtrl.IsOpen():
                SA.m_SQManager.LoadAsync(SQ.GAME_START, null);
                m_Mode.Stop();
                break;
        }
    }

    /// <summary>
    /// Both logos are told, whichever is showing, so a tap in the first also keeps the second from
    /// playing.
    /// </summary>
    public void OnClickButtonSkip()
    {
        SetActiveButtonPlane(false);
        m_LogoCtrl1.SkipOn();
        m_LogoCtrl2.SkipOn();
        m_Mode.Change(MODE.LOGO_SKIP);
    }

    public void SetActiveButtonPlane(bool isActive) => m_ButtonPlane.Active = isActive;

    /// <summary>
    /// Starts covering the screen and lets FINISH wait for it. The way without a clean-up and the
    /// way after the dialogs both end here.
    /// </summary>
    void Leave()
    {
        SA.m_ChangeViewLoadingCtrl.OpenRq(null);
        m_Mode.Change(MODE.FINISH);
    }

    void OpenQuestion()
    {
        // The warning is optional in the scene; without it the question is asked with the dialog's
        // own message alone.
        if (m_CacheClearWarning != null)
        {
            m_CacheClearWarning.Value = MessageDialog.Text("CACHE_CLEAR_DIALOG_MESSAGE2");
            SA.m_CommonDialogCtrl.AddDialogObject(m_CacheClearWarning.Node);
            m_CacheClearWarning.Node.Active = true;
        }
        m_Mode.Change(MODE.DELETE_ALL_RESOURCES_DIALOG_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_MIDDLE, MessageDialog.Text("CACHE_CLEAR_DIALOG_TITLE"), MessageDialog.Text("CACHE_CLEAR_DIALOG_MESSAGE"),
            left: Answer("TEXT_NO", SoundManagerCtrl.COMMON_SE_CANCEL, MODE.DELETE_ALL_RESOURCES_DIALOG_CLOSE_INIT),
            right: MessageDialog.Closing("TEXT_YES", SoundManagerCtrl.COMMON_SE_OK, () => m_Mode.Change(MODE.DELETE_ALL_RESOURCES_CONFIRM_DIALOG_INIT)),
            isOpenedByUser: true);
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
        SA.m_CommonDialogCtrl.SetMessageAlignment(TextPlace.UpperCenter);
    }

    void OpenLastQuestion()
    {
        // The common dialog still holds the warning from the first question; hidden here, it does
        // not show up in the second.
        if (m_CacheClearWarning != null)
            m_CacheClearWarning.Node.Active = false;
        m_Mode.Change(MODE.DELETE_ALL_RESOURCES_CONFIRM_DIALOG_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", MessageDialog.Text("CACHE_CLEAR_CONFIRM_DIALOG_MESSAGE"),
            left: Answer("TEXT_NO", SoundManagerCtrl.COMMON_SE_CANCEL, MODE.DELETE_ALL_RESOURCES_DIALOG_CLOSE_INIT),
            right: MessageDialog.Closing("TEXT_YES", SoundManagerCtrl.COMMON_SE_OK, () => m_Mode.Change(MODE.DELETE_ALL_RESOURCES_INIT)), isOpenedByUser: true);
        SA.m_CommonDialogCtrl.EnableOutLine(true, OutGameConst.Warning_Text_Outline_color, 3f);
        SA.m_CommonDialogCtrl.EnableMessageRichText(true);
    }

    /// <summary>
    /// Builds a button that plays its sound and sets the next mode, and leaves closing the dialog
    /// to that mode.
    /// </summary>
    MessageDialog.Choice Answer([TextKey(From = TextSource.Either)] string key, int sound, MODE next) => new(key, () =>
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
        m_Mode.Change(next);
    });
}
