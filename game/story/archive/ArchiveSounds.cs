using static Tomoshibi.SQ_ArchiveCtrl;

namespace Tomoshibi;

/// <summary>Songs play in place of the archive's music, voices over it while it is silent.</summary>
public sealed class ArchiveSounds(ClickLock clicks, Action<ArchiveContentVO, bool> show)
{
    const float FadeSeconds = 0.5f;

    ArchiveContentVO? m_PlayingSoundContent;

    static SoundManagerCtrl Sound => SA.m_SoundManagerCtrl;

    public void SoundPlay(ArchiveContentVO content)
    {
        if (content.IsBGM)
            PlaySong(content);
        else if (content.IsSE)
            PlayVoice(content);
    }

    /// <summary>Any song that is tapped while one plays ends it.</summary>
    void PlaySong(ArchiveContentVO song)
    {
        StopVoice();
        var isSongPlaying = m_PlayingSoundContent is { } before && Sound.IsPlayBGMbyName(before.filename);
        Forget();
        if (isSongPlaying)
        {
            PlayArchiveMusic();
            Sound.UnloadCharaSongBGM();
            return;
        }

        m_PlayingSoundContent = song;
        show(song, true);
        if (!Adx2Const.IsCharaSongBGMKey(song.filename))
        {
            Sound.PlayBGM(song.filename);
            return;
        }
        SA.m_APILoadingCtrl.OpenRq();
        clicks.IsOn = true;
        Sound.UnloadCharaSongBGM();
        Sound.LoadCharaSongBgmAsync(song.filename, () =>
        {
            SA.m_APILoadingCtrl.CloseRq();
            clicks.IsOn = false;
            // Whoever has left meanwhile doesn't hear it any more.
            if (m_PlayingSoundContent == song)
                Sound.PlayBGM(song.filename);
        });
    }

    void PlayVoice(ArchiveContentVO voice)
    {
        var isSecondTap = m_PlayingSoundContent?.resource_id == voice.resource_id;
        if (m_PlayingSoundContent is { } before)
            Sound.StopSE(before.filename);
        Forget();
        if (isSecondTap)
        {
            FadeMusic(1f);
            return;
        }
        m_PlayingSoundContent = voice;
        show(voice, true);
        Sound.PlaySE(voice.filename, 1f, 1f);
        FadeMusic(0f);
    }

    /// <summary>Every frame: the music comes back when a voice has ended, whatever its row shows by then.</summary>
    public void Watch()
    {
        if (m_PlayingSoundContent is { IsSE: true } voice && !Sound.IsPlaySEbyName(voice.filename))
            StopVoice();
    }

    /// <summary>On every way out.</summary>
    public void StopVoice()
    {
        if (m_PlayingSoundContent is not { IsSE: true } voice)
            return;
        Sound.StopSE(voice.filename);
        Forget();
        FadeMusic(1f);
    }

    public void LeaveList()
    {
        StopVoice();
        Forget();
        if (!Sound.IsPlayBGMbyName(BGM_NAME))
            Sound.StopAllBGM();
        PlayArchiveMusic();
    }

    public void Forget()
    {
        if (m_PlayingSoundContent is { } before)
            show(before, false);
        m_PlayingSoundContent = null;
    }

    static void FadeMusic(float volume) => Sound.SetFadeCategoryVolume(Adx2Const.CATEGORY.BGM, volume, FadeSeconds);
}
