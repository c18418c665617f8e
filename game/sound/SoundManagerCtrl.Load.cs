/*
 * Loads and unloads cue sheets through SA.m_Adx2Manager and tells callers when loading is over.
 * LoadAsync raises m_IsLoading, hands the request on and queues an optional completion. Update
 * calls CompleteLoads once the flag is up and the manager no longer loads, so a completion waits
 * for the loads that run beside it, not just for its own. The character song methods also keep the
 * names of their finished sheets, so that these can be unloaded together.
 */
using System.Globalization;
using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

public partial class SoundManagerCtrl
{
    const string EXTERNAL_BGM = "external_bgm", EXTERNAL_SE_COMMON = "external_se_common", EXTERNAL_SE_OUTGAME = "external_se_outgame";
    const int CHARA_ID_LENGTH = 6;

    readonly List<Action> m_OnLoadComplete = [];
    readonly List<string> m_LoadedCharaSongBGMKey = [];

    /// <summary>From the start of a load until its completions have run.</summary>
    public bool m_IsLoading { get; private set; }

    /// <summary>All completions of loads that belong together run in one frame, when nothing loads any more.</summary>
    void CompleteLoads()
    {
        // The count is taken before the first call, so a completion that queues another leaves it
        // for a later pass: with two queued and the first adding a third, two run now and the
        // third keeps m_IsLoading up.
        for (var count = m_OnLoadComplete.Count; count > 0; count--)
        {
            var complete = m_OnLoadComplete[0];
            // Taken out before the call, so a completion that throws is not run again.
            m_OnLoadComplete.RemoveAt(0);
            complete();
        }
        // A completion may have started the next load.
        m_IsLoading = m_OnLoadComplete.Count > 0 || SA.m_Adx2Manager.IsLoading;
    }

    public void LoadCommonSoundAsync()
    {
        LoadAsync(CATEGORY.SE, "internal_se", "internal_se.acb", null, true);
        LoadAsync(CATEGORY.BGM, "internal_bgm", "internal_bgm.acb", "internal_bgm.awb", true);
        LoadAsync(CATEGORY.VOICE, "internal_voice", "internal_voice.acb", null, true);
    }

    /// <summary>
    /// The flag goes up at once, also when no completion is given, and comes down in CompleteLoads.
    /// </summary>
    public void LoadAsync(CATEGORY category, string sourceName, string acbFilePath, string? awbFilePath, bool isInternal, Action? onLoadComplete = null)
    {
        m_IsLoading = true;
        SA.m_Adx2Manager.LoadSoundDataAsync(category, sourceName, acbFilePath, awbFilePath, isInternal);
        if (onLoadComplete is not null)
            m_OnLoadComplete.Add(onLoadComplete);
    }

    /// <summary>What somebody says outside of battles.</summary>
    public void LoadOutgameVoice(string sourceName, string voiceId, Action? onLoadComplete = null)
    {
        LoadAsync(CATEGORY.VOICE, sourceName, FileOf(OUTGAME_VOICE_ACB_FORMAT), FileOf(OUTGAME_VOICE_AWB_FORMAT), false, onLoadComplete);

        string FileOf(string format) => string.Format(CultureInfo.InvariantCulture, format, voiceId);
    }

    public void LoadExternalBgm() =>
        SA.m_Adx2Manager.LoadSoundData(CATEGORY.BGM, EXTERNAL_BGM, EXTERNAL_BGM + EXTENSION_ACB, EXTERNAL_BGM + EXTENSION_AWB, false);

    public void LoadExternalSe(bool isAsync, Action? callbackOnFinished = null) => LoadEffects(EXTERNAL_SE_COMMON, null, isAsync, callbackOnFinished);

    public void LoadExternalOutgameSe(bool isAsync, Action? callbackOnFinished = null) =>
        LoadEffects(EXTERNAL_SE_OUTGAME, EXTERNAL_SE_OUTGAME + EXTENSION_AWB, isAsync, callbackOnFinished);

    /// <summary>
    /// The asynchronous path leaves the callback to CompleteLoads; the other one calls it before
    /// returning.
    /// </summary>
    void LoadEffects(string name, string? awbFilePath, bool isAsync, Action? callbackOnFinished)
    {
        if (isAsync)
        {
            LoadAsync(CATEGORY.SE, name, name + EXTENSION_ACB, awbFilePath, false, callbackOnFinished);
            return;
        }
        SA.m_Adx2Manager.LoadSoundData(CATEGORY.SE, name, name + EXTENSION_ACB, awbFilePath, false);
        callbackOnFinished?.Invoke();
    }

    public void UnloadExternalOutgameSe()
    {
        if (IsLoadSoundData(CATEGORY.SE, EXTERNAL_SE_OUTGAME))
            UnloadByCategoryAndName(CATEGORY.SE, EXTERNAL_SE_OUTGAME);
    }

    public bool IsLoadExternalSe() => IsLoadSoundData(CATEGORY.SE, EXTERNAL_SE_COMMON);

    /// <summary>Loads one sheet for each person that the voices belong to; answers the names of the sheets.</summary>
    public List<string> LoadVoicesAsync(CATEGORY category, string sourceNameFormat, string acbNameFormat,
        string? awbNameFormat, List<string> listVoice, bool isInternal, Action? onLoadComplete = null)
    {
        var names = new List<string>();
        // The first six characters of a voice name the person, so "100101_01" and "100101_07" give
        // one sheet for "100101"; a shorter name is used whole.
        foreach (var person in listVoice.Select(static voice => voice.Length > CHARA_ID_LENGTH ? voice[..CHARA_ID_LENGTH] : voice).Distinct())
        {
            string Format(string format) => string.Format(CultureInfo.InvariantCulture, format, person);
            names.Add(Format(sourceNameFormat));
            LoadAsync(category, names[^1], Format(acbNameFormat), string.IsNullOrEmpty(awbNameFormat) ? null : Format(awbNameFormat), isInternal);
        }
        // Queued once after the loop rather than per sheet, so it runs a single time, also for an
        // empty list.
        CompleteLater(onLoadComplete);
        return names;
    }

    public void LoadCharaSongBgmAsync(string key, Action? onLoadComplete = null)
    {
        // A key that is refused ends here and onLoadComplete is not called. The overload for lists
        // is unaffected, because it queues its own completion.
        if (key.IsNullOrNullStringOrEmpty() || !IsCharaSongBGMKey(key))
            return;
        // A key with OUTGAME_CHARASONG_PREFIX is turned into its BATTLE_CHARASONG_PREFIX form, so
        // both forms name the same sheet and files.
        if (key.StartsWith(OUTGAME_CHARASONG_PREFIX, StringComparison.Ordinal))
            key = key.Replace(OUTGAME_CHARASONG_PREFIX, BATTLE_CHARASONG_PREFIX);

        var name = string.Format(CultureInfo.InvariantCulture, CHARASONG_KEY_FORMAT, key);
        string FileOf(string extension) => string.Format(CultureInfo.InvariantCulture, CHARASONG_FILENAME_FORMAT, key, extension);
        LoadAsync(CATEGORY.BGM, name, FileOf(EXTENSION_ACB), FileOf(EXTENSION_AWB), false, () =>
        {
            // Recorded when the load completes, so UnloadCharaSongBGM does not touch one still
            // under way; the check keeps a sheet loaded twice from being listed twice.
            if (!m_LoadedCharaSongBGMKey.Contains(name))
                m_LoadedCharaSongBGMKey.Add(name);
            onLoadComplete?.Invoke();
        });
    }

    public void LoadCharaSongBgmAsync(List<string> keys, Action? onLoadComplete = null)
    {
        foreach (var key in keys)
            LoadCharaSongBgmAsync(key);
        CompleteLater(onLoadComplete);
    }

    /// <summary>Also when there was nothing to load, the completion comes with the next frame's step.</summary>
    void CompleteLater(Action? onLoadComplete)
    {
        if (onLoadComplete is null)
            return;
        // Raised even if no load was started, since Update looks at the queue only while this flag
        // is up.
        m_IsLoading = true;
        m_OnLoadComplete.Add(onLoadComplete);
    }

    public void UnloadCharaSongBGM()
    {
        foreach (var name in m_LoadedCharaSongBGMKey)
        {
            SA.m_Adx2Manager.UnloadSoundData(CATEGORY.BGM, name);
            // The player would otherwise still hold the key it was last asked for, and PlayBGM
            // would take a new request for it as music that goes on.
            var player = m_BGMAudioSources.Find(player => player.SheetName == name);
            if (player != null)
                player.LastSoundName = "";
        }
        m_LoadedCharaSongBGMKey.Clear();
    }

    public void UnloadByCategory(CATEGORY category) => SA.m_Adx2Manager.UnloadSoundData(category);
    public void UnloadByCategoryAndName(CATEGORY category, string sourceName) => SA.m_Adx2Manager.UnloadSoundData(category, sourceName);
    public bool IsLoadSoundData(CATEGORY category, string sourceName) => SA.m_Adx2Manager.IsLoadSoundData(category, sourceName);

    /// <summary>Whoever waited for the abandoned loads is gone, so their completions are dropped.</summary>
    public void UnloadAtLoadError()
    {
        UnloadAllResources();
        m_OnLoadComplete.Clear();
        // With the flag down Update no longer calls CompleteLoads, until another load raises it.
        m_IsLoading = false;
    }
}
