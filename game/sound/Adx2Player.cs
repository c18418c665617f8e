namespace Tomoshibi;

/// <summary>A source of sounds that knows its category and the last cue it was asked for.</summary>
public class Adx2Player : SoundSource
{
    const int BGM_FADEOUT_MS = 500;

    Adx2Const.CATEGORY m_DefaultCategory;

    public string LastSoundName { get; set; } = "";

    /// <summary>Hundredths of a semitone, for what starts from now on.</summary>
    public float pitch { get => Pitch; set => Pitch = value; }

    protected override void Awake() => IsPositioned = true;

    /// <summary>Music also gets its fade: the old piece goes while the next one comes.</summary>
    public void SetDefaultCategory(Adx2Const.CATEGORY category)
    {
        m_DefaultCategory = category;
        if (category == Adx2Const.CATEGORY.BGM)
            FadeOut = BGM_FADEOUT_MS;
    }

    public void SetLoop(bool isLoop) => Loops = isLoop;

    public void PlayNormal(string soundName, float volume, bool isLoop) => PlayNormal(m_DefaultCategory, soundName, volume, isLoop);

    public void PlayNormal(Adx2Const.CATEGORY category, string soundName, float volume, bool isLoop)
    {
        if (!SA.m_Adx2Manager.IsInitialized)
            return;
        SetLoop(isLoop);
        SA.m_Adx2Manager.Play(category, soundName, volume, this);
        LastSoundName = soundName;
    }

    public void PlayFast(string sourceName, string soundName, float volume, bool isLoop) => PlayFast(m_DefaultCategory, sourceName, soundName, volume, isLoop);

    public void PlayFast(Adx2Const.CATEGORY category, string sourceName, string soundName, float volume, bool isLoop)
    {
        if (!SA.m_Adx2Manager.IsInitialized)
            return;
        SetLoop(isLoop);
        SA.m_Adx2Manager.PlayFast(category, sourceName, soundName, volume, this);
        LastSoundName = soundName;
    }

    public bool IsPlaying() => Status != PlaybackStatus.Removed;
}
