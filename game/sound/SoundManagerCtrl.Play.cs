/*
 * Starts, stops and queries music, effects and voices on the players that Awake creates. A request
 * picks a player with Choose, sets place and pitch where they apply, and goes through PlayNormal
 * or PlayFast to the manager. A player's LastSoundName stays after its cue ends, so searches by
 * name check IsPlaying as well. m_LastPlayKeySameFrame links effects and voices: PlaySE sets it,
 * voices read it, and LateUpdate clears it.
 */
using System.Collections;
using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

public partial class SoundManagerCtrl
{
    /// <summary>Starts a piece of music; one that the player was last asked for goes on, or stays ended, unless replay is wanted.</summary>
    public void PlayBGM(string? key, float volume = 1f, bool isEnableReplay = false)
    {
        if (string.IsNullOrEmpty(key))
            return;
        // Awake makes a single music player, so Choose answers that one even while it is busy.
        var player = Choose(m_BGMAudioSources);
        if (isEnableReplay || player.LastSoundName != key)
            player.PlayNormal(key, volume, false);
    }

    public void PlayBGMForce(string? key, float volume = 1f) => PlayBGM(key, volume, true);

    public bool IsPlayBGMbyName(string? key) => IsPlayingByName(m_BGMAudioSources, key);

    public void PlaySE(string? key, float volume = 1f, float pitch = 0f) => PlaySE(key, volume, pitch, CameraPosition);

    /// <summary>The same effect twice in a row within one frame is heard once.</summary>
    public void PlaySE(string? key, float volume, float pitch, Vector3 position)
    {
        if (string.IsNullOrEmpty(key) || key == m_LastPlayKeySameFrame)
            return;
        // Holds just the latest key: A, A in one frame plays once, but A, B, A plays three times.
        m_LastPlayKeySameFrame = key;
        // With all sixteen busy FindIndex gives -1, which Choose raises to 0, so a seventeenth
        // effect goes to the first player.
        var player = Choose(m_SEAudioSources);
        player.Node.LocalPosition = position;
        // Set before playing, because pitch counts for what starts afterwards.
        player.Pitch = pitch;
        player.PlayNormal(key, volume, false);
    }

    public void PlayCommonSE(int index)
    {
        // The bound keeps the array access within its 16 entries; -1 or 16 plays nothing.
        if (index is >= 0 and < COMMON_SE_MAXNUM)
            PlaySE(COMMON_SE_KEY[index], 1f, 1f, Vector3.Zero);
    }

    public bool IsPlaySEbyName(string? key) => IsPlayingByName(m_SEAudioSources, key);

    public void StopSE(string? key) => StopByName(m_SEAudioSources, key);

    public void PlayVoice(string? key, float volume = 1f, float pitch = 0f) => PlayVoice(key, volume, pitch, CameraPosition);

    public void PlayVoice(string? key, float volume, float pitch, Vector3 position)
    {
        // BesideEffect sees an effect requested earlier in this frame: after PlaySE with the same
        // key a volume of 1 becomes 0.5, while a voice requested before the effect keeps its full
        // volume.
        if (!string.IsNullOrEmpty(key))
            VoicePlayer(pitch, position).PlayNormal(key, BesideEffect(key, volume), false);
    }

    public void PlayVoice(string sourceName, string? key, float volume = 1f, float pitch = 0f) => PlayVoice(sourceName, key, volume, pitch, CameraPosition);

    public void PlayVoice(string sourceName, string? key, float volume, float pitch, Vector3 position)
    {
        if (!string.IsNullOrEmpty(key))
            VoicePlayer(pitch, position).PlayFast(sourceName, key, BesideEffect(key, volume), false);
    }

    Adx2Player VoicePlayer(float pitch, Vector3 position)
    {
        var player = Choose(m_VoiceAudioSources);
        player.Node.Position = position;
        player.Pitch = pitch;
        return player;
    }

    /// <summary>A voice that begins with the effect of the same name takes half the volume.</summary>
    float BesideEffect(string key, float volume) => key == m_LastPlayKeySameFrame ? volume * 0.5f : volume;

    public void StopVoice(string? key) => StopByName(m_VoiceAudioSources, key);

    /// <summary>Afterwards the same music plays again when it is asked for.</summary>
    public void StopAllBGM()
    {
        StopBusy(m_BGMAudioSources);
        m_BGMAudioSources.ForEach(static player => player.LastSoundName = "");
    }

    public void StopAllSE() => StopBusy(m_SEAudioSources);
    public void StopAllVoice() => m_VoiceAudioSources.ForEach(static player => player.Stop());
    public void StopSound(CATEGORY category, string key) => SA.m_Adx2Manager.Stop(category, key);

    public bool IsPlayingAnyBGM() => SA.m_Adx2Manager.IsPlaying(CATEGORY.BGM);
    public bool IsPlayingAnySE() => SA.m_Adx2Manager.IsPlaying(CATEGORY.SE);
    public bool IsPlayingAnyVoice() => SA.m_Adx2Manager.IsPlaying(CATEGORY.VOICE);

    /// <summary>A routine for whoever may have to stop it.</summary>
    public IEnumerator PlayVoiceDelay(float delay, string key)
    {
        // The body runs as the routine is stepped, so calling the method alone plays nothing. The
        // instance in SA is looked up after the wait.
        yield return Wait.Seconds(delay);
        SA.m_SoundManagerCtrl.PlayVoice(key, 1f, 1f);
    }

    public IEnumerator PlayVoiceDelay(float delay, string sourceName, string key)
    {
        yield return Wait.Seconds(delay);
        if (IsPlayingAnyVoice())
            StopAllVoice();
        // Checked after the wait, because the sheet may have been unloaded meanwhile; voices that
        // were playing are stopped either way.
        if (IsLoadSoundData(CATEGORY.VOICE, sourceName))
            PlayVoice(sourceName, key, 1f, 1f);
    }

    /// <summary>The first idle player, or the first of all when every one is busy.</summary>
    static Adx2Player Choose(List<Adx2Player> players) => players[Math.Max(0, players.FindIndex(static player => !player.IsPlaying()))];

    static bool IsPlayingByName(List<Adx2Player> players, string? key) =>
        !string.IsNullOrEmpty(key) && players.Exists(player => player.LastSoundName == key && player.IsPlaying());

    static void StopByName(List<Adx2Player> players, string? key)
    {
        // Stops the first match; another player with the same key goes on.
        var playing = string.IsNullOrEmpty(key) ? null : players.Find(player => player.LastSoundName == key && player.IsPlaying());
        if (playing != null)
            playing.Stop();
    }

    static void StopBusy(List<Adx2Player> players)
    {
        foreach (var player in players)
            if (player.IsPlaying())
                player.Stop();
    }
}
