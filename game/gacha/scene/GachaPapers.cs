/*
 * Opens and closes the dialogs and web pages that explain a gacha. A button callback takes the
 * click lock, keeps what the later step will need, and sets an INIT mode; the scene's Update then
 * calls the public method for that mode, which does the work and moves on to a LOOP mode. The wait
 * ends either by a callback given to the dialog or by the scene polling one of the properties
 * here. Build must have run, and its loading must have finished, before the resonance dialog is
 * used. Voices and the chosen step are kept in fields between the press and the work.
 */
using System.Globalization;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_GachaCtrl;

namespace Tomoshibi;

/// <summary>
/// All that there is to read about a gacha: who may come, with their voices, its steps, its help, and the pages of the law and of the chances.
/// </summary>
public sealed class GachaPapers(SceneModes<MODE> mode, ClickLock clicks, GachaCarouselScroll carousel,
    GachaInfoFrameCtrl info, GachaStepInfoDialog steps, GachaHelpViewCtrl help, Node dialogLayer)
{
    const string m_ProbabilityWeb = "{0}/gachainfo?gachaControlId={1}&stepNo={2}&isOneSpin={3}";

    /// <summary>
    /// Null until the load started in Build has finished. The scene waits for IsBuilt before it
    /// shows the page, and the other resonance properties rely on that, for they would throw on
    /// null.
    /// </summary>
    ResonanceBuffDialogCtrl? resonance;
    List<accessory_resonance_mast_VO> m_ResonanceBuffList = [];
    /// <summary>
    /// The character whose voice was last asked for, or empty when the info dialog has been closed
    /// since.
    /// </summary>
    string m_VoiceCharaId = "";
    Action? m_VoiceLoadedCallback;
    GachaVO? m_GachaVO;

    public bool IsInfoClose => info.IsClose();
    public bool IsStepsClose => steps.IsClose();
    public bool IsHelpLoaded => help.IsCompletedLoad;
    public bool IsHelpOpen => help.IsOpen();
    public bool IsHelpClose => help.IsClose();
    public bool IsBuilt => resonance != null;
    public bool IsResonanceLoaded => resonance!.IsLoadComplete();
    public bool IsResonanceOpen => resonance!.IsOpen();
    public bool IsResonanceClose => resonance!.IsClose();

    public void Build()
    {
        info.SetButtonCallback(GachaInfoCloseButtonCallback, GachaInfoVoiceButtonCallback, GachaInfoResonanceButtonCallback);
        steps.SetCloseButtonCallback(GachaStepInfoCloseButtonCallback);
        help.SetCloseButtonCallback(BoxGachaHelpViewCloseButtonCallback);
        // Build runs again whenever the lists are reloaded. The callbacks are simply set anew, but
        // a second dialog must not be loaded into the layer.
        if (resonance == null)
            ResonanceBuffDialogCtrl.LoadAsync(dialogLayer, dialog =>
            {
                resonance = dialog;
                dialog.SetOnCloseButtonCallback(ResonanceCloseButtonCallback);
            });
    }

    public void GachaInfoOpenButtonCallback()
    {
        if (!CheckOpenDialog())
            return;
        SA.m_HadoopLogManager.Add("GACHA_CLICK_DETAIL", "gacha_control_id", carousel.GetViewGachaControlId());
        mode.Change(MODE.GACHA_INFO_OPEN_INIT);
    }

    public void GachaStepInfoOpenButtonCallback()
    {
        if (CheckOpenDialog())
            mode.Change(MODE.GACHA_STEP_INFO_OPEN_INIT);
    }

    void GachaInfoCloseButtonCallback() => When(MODE.GACHA_INFO_CLOSE_INIT);
    void GachaStepInfoCloseButtonCallback() => When(MODE.GACHA_STEP_INFO_CLOSE_INIT);

    void ResonanceCloseButtonCallback()
    {
        if (!clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
        mode.Change(MODE.RESONANCE_BUFF_DIALOG_CLOSE_INIT);
    }

    public void GachaHelpViewOpenButtonCallback() => When(MODE.GACHA_BOX_INFO_LOAD_INIT);
    public void TokushoButtonCallBack() => When(MODE.TOKUSHO_WEB_VIEW_OPEN_INIT);

    public void ProbabilityButtonCallBack(GachaVO step)
    {
        if (!clicks.Take())
            return;
        SA.m_SoundManagerCtrl.StopAllVoice();
        m_GachaVO = step;
        mode.Change(MODE.PROBABILITY_WEB_VIEW_OPEN_INIT);
    }

    public void OpenInfo()
    {
        // The mode is set before the dialog is asked to open. No case in Update ends this LOOP
        // mode, so if the callback came at once and the mode were set after it, the page would
        // wait for good.
        mode.Change(MODE.GACHA_INFO_OPEN_LOOP);
        carousel.SetUpGachaInfo();
        info.OpenRq(() => mode.Change(MODE.INPUT_WAIT_INIT));
    }

    public void CloseInfo()
    {
        // The voices are unloaded, so the id must be forgotten with them. Otherwise the next press
        // for the same character would take the replay path with nothing loaded.
        UnloadVoices();
        (m_VoiceCharaId, m_VoiceLoadedCallback) = ("", null);
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        info.CloseRq(null);
        mode.Change(MODE.GACHA_INFO_CLOSE_LOOP);
    }

    /// <summary>Whose voice is there already speaks at once.</summary>
    void GachaInfoVoiceButtonCallback(string chara_id, Action voiceLoadedCallback)
    {
        // The lock is only read here, because a replay changes no mode and needs no lock. It is
        // taken further down, when a load is sure to follow.
        if (clicks.IsOn)
            return;
        // Pressing A loads A, pressing A again replays it, and pressing B then replaces A with B.
        if (chara_id == m_VoiceCharaId)
        {
            SA.m_SoundManagerCtrl.StopAllVoice();
            voiceLoadedCallback();
            return;
        }
        clicks.IsOn = true;
        (m_VoiceCharaId, m_VoiceLoadedCallback) = (chara_id, voiceLoadedCallback);
        mode.Change(MODE.GACHA_INFO_VOICE_LOAD_INIT);
    }

    public void LoadVoice()
    {
        // The whole voice category is emptied before the load, so voices from earlier presses
        // don't pile up.
        UnloadVoices();
        SA.m_SoundManagerCtrl.LoadOutgameVoice(VOICE_LOAD_KEY, m_VoiceCharaId);
        mode.Change(MODE.GACHA_INFO_VOICE_LOAD_LOOP);
    }

    public void Speak()
    {
        m_VoiceLoadedCallback?.Invoke();
        mode.Change(MODE.INPUT_WAIT_INIT);
    }

    static void UnloadVoices()
    {
        SA.m_SoundManagerCtrl.StopAllVoice();
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
    }

    void GachaInfoResonanceButtonCallback(List<accessory_resonance_mast_VO> rows)
    {
        if (!CheckOpenDialog())
            return;
        // Kept because the dialog is filled later, in LoadResonance, when Update reaches that
        // mode.
        m_ResonanceBuffList = rows;
        mode.Change(MODE.RESONANCE_BUFF_DIALOG_LOAD_INIT);
    }

    public void LoadResonance()
    {
        resonance!.Node.Active = true;
        resonance.Init(m_ResonanceBuffList, true);
        mode.Change(MODE.RESONANCE_BUFF_DIALOG_LOAD_LOOP);
    }

    public void OpenResonance()
    {
        resonance!.OpenRq();
        mode.Change(MODE.RESONANCE_BUFF_DIALOG_OPEN_LOOP);
    }

    public void CloseResonance()
    {
        resonance!.CloseRq();
        mode.Change(MODE.RESONANCE_BUFF_DIALOG_CLOSE_LOOP);
    }

    public void OpenSteps()
    {
        mode.Change(MODE.GACHA_STEP_INFO_OPEN_LOOP);
        steps.SetGachaControlId(carousel.GetViewGachaControlId());
        steps.OpenRq(() => mode.Change(MODE.INPUT_WAIT_INIT));
    }

    public void CloseSteps()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        steps.CloseRq(null);
        mode.Change(MODE.GACHA_STEP_INFO_CLOSE_LOOP);
    }

    /// <summary>Help that opens by itself wants to be read to its end.</summary>
    public void LoadHelp()
    {
        SA.m_APILoadingCtrl.OpenRq();
        // The flag is handed over inverted: false for help that opens by itself, true for help
        // opened by the button. It must therefore still be set at this point.
        help.Init(carousel.GetViewGachaControlId(), !carousel.m_IsAutoOpenGachaHelp);
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(BoxGachaHelpViewCloseButtonCallback);
        mode.Change(MODE.GACHA_BOX_INFO_LOAD_LOOP);
    }

    public void EndLoadingHelp()
    {
        // Cleared after LoadHelp has read it. If it stayed set, Idle would start loading the help
        // again as soon as the page waits for input.
        carousel.m_IsAutoOpenGachaHelp = false;
        SA.m_APILoadingCtrl.CloseRq();
        mode.Change(MODE.GACHA_BOX_INFO_ERROR_DIALOG_LIST_CHECK);
    }

    /// <summary>
    /// Goes round with TellMissingHelp, one message at a time, and the help opens once ErrorUrlList
    /// is empty. The round depends on TellNextMissing making that list shorter.
    /// </summary>
    public void CheckHelp() => mode.Change(help.ErrorUrlList.Count > 0 ? MODE.GACHA_BOX_INFO_ERROR_DIALOG_OPEN : MODE.GACHA_BOX_INFO_OPEN_INIT);

    public void TellMissingHelp()
    {
        mode.Change(MODE.GACHA_BOX_INFO_ERROR_DIALOG_LOOP);
        SA.m_APIErrorDialogCtrl.TellNextMissing(help.ErrorUrlList, () => mode.Change(MODE.GACHA_BOX_INFO_ERROR_DIALOG_LIST_CHECK));
    }

    public void OpenHelp()
    {
        help.OpenRq();
        mode.Change(MODE.GACHA_BOX_INFO_OPEN_LOOP);
    }

    void BoxGachaHelpViewCloseButtonCallback() => When(MODE.GACHA_BOX_INFO_CLOSE_INIT);

    public void HideHelp()
    {
        // Undoes the push made in LoadHelp. Both must name the same method, or the back key would
        // go on closing help that is no longer there.
        SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(BoxGachaHelpViewCloseButtonCallback);
        help.CloseRq();
        mode.Change(MODE.GACHA_BOX_INFO_CLOSE_LOOP);
    }

    public void OpenLegalNotice(string address) => OpenPage(address, MODE.TOKUSHO_WEB_VIEW_OPEN_LOOP);

    /// <summary>
    /// Needs the step stored by ProbabilityButtonCallBack. The invariant culture keeps the device's
    /// language from changing how values are written into the address.
    /// </summary>
    public void RequestProbabilityWebView() =>
        OpenPage(string.Format(CultureInfo.InvariantCulture, m_ProbabilityWeb, APIProxy.BaseUrl,
            m_GachaVO!.gacha_control_id, m_GachaVO.step_no, m_GachaVO.rate_type),
            MODE.PROBABILITY_WEB_VIEW_OPEN_LOOP);

    /// <summary>
    /// The wait can end in two ways: by the close callback, or by Update finding that IsOpenRq is
    /// false. The callback compares modes so that, coming late, it can't pull the page out of
    /// another flow.
    /// </summary>
    void OpenPage(string address, MODE waiting)
    {
        SA.m_WebViewCtrl.SetUrl(address);
        SA.m_WebViewCtrl.OpenReqWithCloseCallback(() =>
        {
            // Sent away before it has come, it never opens.
            if (mode.Now == waiting)
                mode.Change(MODE.INPUT_WAIT_INIT);
        });
        mode.Change(waiting);
    }

    /// <summary>
    /// Of two quick presses the second finds the lock taken and is dropped, so one mode change
    /// can't overwrite another.
    /// </summary>
    void When(MODE next)
    {
        if (clicks.Take())
            mode.Change(next);
    }

    /// <summary>
    /// The sound is played only after the lock is won, so a refused press stays silent.
    /// </summary>
    bool CheckOpenDialog()
    {
        if (!clicks.Take())
            return false;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
        return true;
    }
}
