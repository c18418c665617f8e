/*
 * Debug panel that runs the sound installer, plays or stops the cue typed into a field, and shows
 * the manager's state while it updates. The install button starts a coroutine that checks files,
 * executes the installer and then loads external effects and music, in that order. Both installer
 * steps report errors to the same callback, which either schedules a retry or stops the whole
 * coroutine, so the loading at the end is reached only after both steps finish.
 */
using System.Collections;
using System.Globalization;
using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

/// <summary>Installs the downloadable sounds anew and plays any of them.</summary>
public sealed class Adx2ManagerTest : DebugPanel
{
    /// <summary>
    /// Counts failures, not retries: the first four failures are each followed by a retry, and the
    /// fifth ends the install.
    /// </summary>
    const int Tries = 5;
    const float PauseBetweenTries = 3f;

    [Wired] Adx2Player m_SoundPlayer = null!;
    [Wired] InputField m_Cue = null!;
    [Wired] Text m_InstallProgressText = null!, m_IsPlayingSeText = null!, m_IsPlayingBgmText = null!, m_IsPlayingVoiceText = null!, m_LoadingText = null!;

    /// <summary>Ends when the panel is closed.</summary>
    Routine? installing;
    int tries;

    static Adx2Manager Manager => SA.m_Adx2Manager;
    static Adx2Installer Installer => SA.m_Adx2Installer;

    public void OnClickInstallButton()
    {
        // A null routine also passes this pattern, so the first click works; an unfinished install
        // blocks a second one, which would reset the shared failure count.
        if (installing is not { IsDone: false })
            installing = StartRoutine(CoInstall());
    }

    public void OnClickClearData() => Manager.ClearLocalData();

    public void OnClickPlaySeButton() => Play(CATEGORY.SE);
    public void OnClickPlayBgmButton() => Play(CATEGORY.BGM);
    public void OnClickPlayVoiceButton() => Play(CATEGORY.VOICE);
    public void OnClickStopSeButton() => Manager.Stop(CATEGORY.SE, m_Cue.Value);
    public void OnClickStopBgmButton() => Manager.Stop(CATEGORY.BGM, m_Cue.Value);
    public void OnClickStopVoiceButton() => Manager.Stop(CATEGORY.VOICE, m_Cue.Value);
    public void OnClickStopAllSeButton() => Manager.Stop(CATEGORY.SE);
    public void OnClickStopAllBgmButton() => Manager.Stop(CATEGORY.BGM);
    public void OnClickStopAllVoiceButton() => Manager.Stop(CATEGORY.VOICE);
    public void OnClickSetSeVolumeButton(float volume) => Manager.SetCategoryVolume(CATEGORY.SE, volume);
    public void OnClickSetBgmVolumeButton(float volume) => Manager.SetCategoryVolume(CATEGORY.BGM, volume);
    public void OnClickSetVoiceVolumeButton(float volume) => Manager.SetCategoryVolume(CATEGORY.VOICE, volume);

    void Play(CATEGORY category) => m_SoundPlayer.PlayNormal(category, m_Cue.Value, 1f, false);

    IEnumerator CoInstall()
    {
        // Reset once per install, so both steps share the allowance: three failures while checking
        // leave room for one more retry while executing.
        tries = 0;
        yield return Installer.CoCheckFiles(TryAgain, static () => { });
        yield return Installer.CoExecute(TryAgain, static () => { });
        SA.m_SoundManagerCtrl.LoadExternalSe(true);
        SA.m_SoundManagerCtrl.LoadExternalBgm();
    }

    /// <summary>A file that can't be had is asked for a few times, with a pause.</summary>
    void TryAgain(string error)
    {
        Log.Warning(error);
        if (++tries < Tries)
            StartRoutine(RetryLater());
        else
            StopRoutine(installing);
    }

    /// <summary>
    /// Runs as a routine of its own because the error callback is a plain method and can't wait.
    /// </summary>
    static IEnumerator RetryLater()
    {
        yield return Wait.Seconds(PauseBetweenTries);
        Installer.Retry();
    }

    protected override void Update()
    {
        // Until the manager is initialised the labels keep their former text.
        if (!Manager.IsInitialized)
            return;
        m_IsPlayingSeText.Value = Manager.IsPlaying(CATEGORY.SE).ToString();
        m_IsPlayingBgmText.Value = Manager.IsPlaying(CATEGORY.BGM).ToString();
        m_IsPlayingVoiceText.Value = Manager.IsPlaying(CATEGORY.VOICE).ToString();
        // A progress of 0.5 reads "Install 50.00%", with a point in every locale.
        m_InstallProgressText.Value = "Install " + (Installer.GetProgress() * 100f).ToString("F2", CultureInfo.InvariantCulture) + "%";
        m_LoadingText.Value = "Loading " + Manager.IsLoading;
    }
}
