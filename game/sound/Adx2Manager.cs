/*
 * Loads sheets of sounds into the sound engine and plays cues from them, with its own books for
 * each category. Initialize must come first; until then loading, playing and stopping do nothing.
 * A load runs as a routine that has Adx2Installer fetch missing downloads, registers the sheet
 * under its key and enters it in CueSheets. Play looks for a sheet that has the cue and leaves the
 * rest to PlayFast, which notes the playback for Stop and IsPlaying.
 */
using System.Collections;
using System.Globalization;

namespace Tomoshibi;

/// <summary>Loads sheets of sounds by category, plays their cues and knows which of them still play.</summary>
public partial class Adx2Manager : Component
{
    /// <summary>
    /// Goes behind SHIPPED_FOLDER: the name "x.acb" is looked up as "Sound/Android/x.acb".
    /// </summary>
    const string m_InternalSoundDataPath = "Android/";
    /// <summary>Where the program's own sheets lie among its assets.</summary>
    const string SHIPPED_FOLDER = "Sound/";

    /// <summary>
    /// A category enters with its first load and stays after unloading, so an entry here doesn't
    /// mean that a sheet is loaded.
    /// </summary>
    readonly Dictionary<Adx2Const.CATEGORY, CategoryData> m_SoundDataByCategory = [];
    /// <summary>
    /// Counts loads under way over all categories; IsLoading can't tell which one is still running.
    /// </summary>
    int m_LoadAsyncCounter;

    public bool IsInitialized { get; private set; }
    public bool IsLoading => m_LoadAsyncCounter > 0;

    protected override void Awake() => SA.m_Adx2Manager = this;

    public bool Initialize(string acfFileName)
    {
        // A second call answers true without looking at its file name, so the first settings stay.
        if (IsInitialized)
            return true;
        SoundEngine.RegisterSettings(ShippedFile(m_InternalSoundDataPath + acfFileName));
        IsInitialized = true;
        return true;
    }

    /// <summary>Loads a sheet whose file stays on the disk.</summary>
    public void LoadSoundData(Adx2Const.CATEGORY category, string keyName, string acbName, string? awbName, bool isInternalSound) =>
        StartLoad(category, keyName, acbName, awbName, isInternalSound, inMemory: false);

    /// <summary>
    /// Reads the whole file into memory on a background job. Like LoadSoundData it works in a
    /// routine, so callers look at IsLoading or IsLoadSoundData to learn when the sheet is there.
    /// </summary>
    public void LoadSoundDataAsync(Adx2Const.CATEGORY category, string keyName, string acbName, string? awbName, bool isInternalSound) =>
        StartLoad(category, keyName, acbName, awbName, isInternalSound, inMemory: true);

    void StartLoad(Adx2Const.CATEGORY category, string keyName, string acbName, string? awbName, bool isInternalSound, bool inMemory)
    {
        // A request before Initialize is dropped and not kept for later.
        if (IsInitialized)
            StartRoutine(CoLoad(category, keyName, acbName, awbName, isInternalSound, inMemory));
    }

    IEnumerator CoLoad(Adx2Const.CATEGORY category, string keyName, string acbName, string? awbName, bool isInternalSound, bool inMemory)
    {
        if (!m_SoundDataByCategory.TryGetValue(category, out var data))
            m_SoundDataByCategory.Add(category, data = new());
        // A loaded key keeps its sheet, even if the file names differ now. To exchange it, unload
        // the key first.
        if (data.CueSheets.ContainsKey(keyName))
            yield break;

        // Raised after the early exit above, so that each count has its matching decrease in the
        // finally block.
        m_LoadAsyncCounter++;
        try
        {
            if (!isInternalSound && SA.m_Adx2Installer != null)
            {
                // The installer may come back without the file, when it is not listed or can't be
                // stored. Loading goes on all the same, and Play later passes over a sheet without
                // data.
                if (acbName.Length > 0 && !File.Exists(ExternalFile(acbName)))
                    yield return SA.m_Adx2Installer.CoInstallOneFile(acbName);
                if (!string.IsNullOrEmpty(awbName) && !File.Exists(ExternalFile(awbName)))
                    yield return SA.m_Adx2Installer.CoInstallOneFile(awbName);
            }

            string FileOf(string name) => isInternalSound ? ShippedFile(m_InternalSoundDataPath + name) : ExternalFile(name);
            var companion = string.IsNullOrEmpty(awbName) ? null : FileOf(awbName);
            if (inMemory)
            {
                var reading = ReadFile(FileOf(acbName));
                yield return reading;
                // The entry keeps the bytes together with the sheet; one loaded from disk has null
                // in their place.
                data.CueSheets[keyName] = new(reading.Result, SoundEngine.AddSheet(keyName, reading.Result, companion));
            }
            else
                data.CueSheets[keyName] = new(null, SoundEngine.AddSheet(keyName, FileOf(acbName), companion));
        }
        finally
        {
            // Whatever went wrong, nobody waits for ever; abandoned loads are not counted any more.
            m_LoadAsyncCounter = Math.Max(0, m_LoadAsyncCounter - 1);
        }
    }

    /// <summary>The bytes are missing when the file can't be read.</summary>
    static AssetRequest<byte[]> ReadFile(string path)
    {
        var request = new AssetRequest<byte[]>();
        _ = Jobs.Run(() =>
        {
            byte[]? bytes = null;
            try
            {
                if (File.Exists(path))
                    bytes = File.ReadAllBytes(path);
            }
            finally
            {
                // Posted from the finally block, so the waiting load is released even if reading
                // throws, and the request is finished on the main thread.
                MainThread.Post(() => request.Finish(bytes));
            }
        });
        return request;
    }

    public bool UnloadSoundData(Adx2Const.CATEGORY category, string keyName)
    {
        if (!IsInitialized || !m_SoundDataByCategory.TryGetValue(category, out var data))
            return false;
        // The engine gets the key without the category. True tells that the category is known, not
        // that this sheet was loaded.
        SoundEngine.RemoveSheet(keyName);
        data.CueSheets.Remove(keyName);
        return true;
    }

    public bool UnloadSoundData(Adx2Const.CATEGORY category)
    {
        if (!IsInitialized || !m_SoundDataByCategory.TryGetValue(category, out var data))
            return false;
        // The engine's sheets go first, because their names are known from the dictionary that is
        // cleared afterwards.
        foreach (var name in data.CueSheets.Keys)
            SoundEngine.RemoveSheet(name);
        data.CueSheets.Clear();
        return true;
    }

    public bool IsLoadSoundData(Adx2Const.CATEGORY category, string keyName) =>
        IsInitialized && m_SoundDataByCategory.TryGetValue(category, out var data) && data.CueSheets.ContainsKey(keyName);

    /// <summary>Plays the cue from the first sheet of the category that has it.</summary>
    public void Play(Adx2Const.CATEGORY category, string soundName, float volume, Adx2Player player)
    {
        if (!IsInitialized || !m_SoundDataByCategory.TryGetValue(category, out var data))
            return;
        // If several sheets have the cue, the dictionary's order decides, which is not guaranteed.
        // Callers who need a certain sheet name it through PlayFast. Without a match nothing
        // plays.
        foreach (var (name, sheet) in data.CueSheets)
            if (sheet.CueSheet.HasData && sheet.CueSheet.Has(soundName))
            {
                PlayFast(category, name, soundName, volume, player);
                return;
            }
    }

    public void PlayFast(Adx2Const.CATEGORY category, string keyName, string soundName, float volume, Adx2Player player)
    {
        if (!IsInitialized || !m_SoundDataByCategory.TryGetValue(category, out var data))
            return;
        // Clears out ended cues at each new one, so the list doesn't grow with everything ever
        // played.
        ForgetEnded(data);
        // The player must know its sheet before Play, as the cue name alone is passed there. Sheet
        // and volume stay set on the caller's player.
        player.SheetName = keyName;
        player.Volume = volume;
        data.PlayingCues.Add(new(soundName, player.Play(soundName)));
    }

    /// <summary>
    /// Stops every noted playback of that name, so a cue started twice falls silent twice.
    /// </summary>
    public void Stop(Adx2Const.CATEGORY category, string soundName) => Stop(category, cue => cue.SoundName == soundName);
    public void Stop(Adx2Const.CATEGORY category) => Stop(category, static _ => true);

    void Stop(Adx2Const.CATEGORY category, Predicate<PlaybackData> which)
    {
        if (!IsInitialized || !m_SoundDataByCategory.TryGetValue(category, out var data))
            return;
        foreach (var cue in data.PlayingCues)
            if (which(cue))
                cue.Adx2Playback.Stop();
        // A second pass with the same condition, since the list can't change while it is being
        // walked. Stopped cues leave at once, so IsPlaying no longer counts them, whatever state
        // the engine reports.
        data.PlayingCues.RemoveAll(which);
    }

    /// <summary>Abandons every load under way; none of them registers anything.</summary>
    public void StopLoad()
    {
        // Makes IsLoading false at once. A load that still reaches its finally block can't push
        // the count below zero. Sheets registered earlier stay loaded.
        m_LoadAsyncCounter = 0;
        StopAllRoutines();
    }

    public bool IsPlaying(Adx2Const.CATEGORY category)
    {
        if (!IsInitialized || !m_SoundDataByCategory.TryGetValue(category, out var data))
            return false;
        // Without this, cues that ended by themselves would still count as playing.
        ForgetEnded(data);
        return data.PlayingCues.Count > 0;
    }

    static void ForgetEnded(CategoryData data) => data.PlayingCues.RemoveAll(static cue => cue.Adx2Playback.Status == PlaybackStatus.Removed);

    public void SetCategoryVolume(Adx2Const.CATEGORY category, float volumeRate)
    {
        if (IsInitialized)
            SoundEngine.SetVolume((int)category, volumeRate);
    }

    /// <summary>
    /// Answers 0 before Initialize too, which looks the same as a muted category.
    /// </summary>
    public float GetCategoryVolume(Adx2Const.CATEGORY category) => IsInitialized ? SoundEngine.GetVolume((int)category) : 0f;

    /// <summary>Deletes everything that was downloaded, as far as the system lets it.</summary>
    public void ClearLocalData() => TryDeleteAllFiles(Adx2Const.GetLocalInstallPath());

    /// <summary>
    /// Leaves the stored list and version alone, as they lie one folder higher. A sound deleted
    /// here is fetched again when a load finds it missing.
    /// </summary>
    public void DeleteAllAdvFiles() => TryDeleteAllFiles(Path.Combine(Adx2Const.GetLocalInstallPath(), Adx2Const.ADV_SOUND_FOLDER_NAME));

    /// <summary>
    /// Empties the folders but leaves them standing. The first file that can't be deleted throws
    /// and ends the walk, so the files after it remain.
    /// </summary>
    public void DeleteAllFiles(string folder)
    {
        foreach (var file in Directory.EnumerateFiles(folder))
            File.Delete(file);
        foreach (var below in Directory.EnumerateDirectories(folder))
            DeleteAllFiles(below);
    }

    /// <summary>
    /// A missing folder counts as done. Disk and access errors end in the log, so callers don't
    /// learn that files remained.
    /// </summary>
    void TryDeleteAllFiles(string folder)
    {
        try
        {
            if (Directory.Exists(folder))
                DeleteAllFiles(folder);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"sounds in {folder} stay: {exception.Message}");
        }
    }

    public void DeleteFile(string relativePath)
    {
        // Does nothing for a missing file or a name that leads outside the folder. Unlike the
        // deletion of whole folders, errors go on to the caller.
        if (ExternalFile(relativePath) is { Length: > 0 } path && File.Exists(path))
            File.Delete(path);
    }

    /// <summary>
    /// A relative path, such as "ExternalSounds/Adv" for "Adv"; the data folder is not part of it.
    /// </summary>
    public string GetExteranalSoundInstallPath(string folderPath) => Adx2Const.EXTERNAL_SOUND_FOLDER_NAME + "/" + folderPath;

    /// <summary>
    /// Looks at the disk and fetches nothing. For "12" both "Outgame/outgame_voice_12.acb" and its
    /// ".awb" must be there, so half a download counts as missing.
    /// </summary>
    public bool IsExistOutgameVoice(string charaId) =>
        File.Exists(ExternalFile(string.Format(CultureInfo.InvariantCulture, Adx2Const.OUTGAME_VOICE_ACB_FORMAT, charaId)))
        && File.Exists(ExternalFile(string.Format(CultureInfo.InvariantCulture, Adx2Const.OUTGAME_VOICE_AWB_FORMAT, charaId)));

    static string ShippedFile(string name) => Resources.FileOf(SHIPPED_FOLDER + name) ?? "";

    /// <summary>Empty when the name would lead out of the folder of downloaded sounds.</summary>
    static string ExternalFile(string name) => Files.Below(Adx2Const.GetLocalInstallPath(), name) ?? "";
}
