/*
 * Plays an actor's effects and voices. PlaySe and PlayTriggerSe lead to PlaySeInner, which sends a
 * row's cue to PlayEffectSound and its voice key to Speak. Both can end in PlayAudio, which makes
 * the actor's player when first needed and writes the name into m_LastPlayLoopSe or
 * m_LastPlayVoice. Sounds are stopped by name, so a null row and StopVoice depend on those two
 * fields.
 */
using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

/// <summary>What it sounds like. One actor never speaks twice at once.</summary>
public partial class BattleCharacterBase
{
    /// <summary>
    /// Rows of a trigger type stay silent here; PlayTriggerSe lets them through.
    /// </summary>
    public void PlaySe(BattleSeData? seData) => PlaySeInner(seData, seData is not null && !seData.Type.IsTrigger());

    public void PlayTriggerSe(BattleSeData? seData) => PlaySeInner(seData, true);

    public void PlaySeInner(BattleSeData? seData, bool enable)
    {
        // Tested before enable, because PlaySe passes false along with a null row and the loop
        // must still stop.
        if (seData is null)
        {
            if (m_LastPlayLoopSe != "")
                SA.m_SoundManagerCtrl.StopSound(CATEGORY.SE, m_LastPlayLoopSe);
            m_LastPlayLoopSe = "";
            return;
        }
        if (!enable)
            return;
        if (!string.IsNullOrEmpty(seData.SeId))
            PlayEffectSound(seData, seData.SeId);
        if (!string.IsNullOrEmpty(seData.VoiceKey) && CharacterType != CHARACTER_TYPE.NPC)
            Speak(seData, seData.VoiceKey);
    }

    void PlayEffectSound(BattleSeData seData, string cue)
    {
        if (seData.Type == SE_TYPE.STOP_SE)
            SA.m_SoundManagerCtrl.StopSound(CATEGORY.SE, cue);
        else if (seData.Type == SE_TYPE.BATTLE_BGM)
            Battle.SoundManager.PlaySe2D(cue, seData.Volume, seData.BattleSpeedPitch);
        else
            PlayAudio(CATEGORY.SE, cue, seData.Volume, seData.BattleSpeedPitch, seData.Loop);
    }

    void Speak(BattleSeData seData, string key)
    {
        var name = GetVoiceKey(key);
        // StopVoice needs the old name, so it runs before PlayAudio writes the new one over it.
        if (name is not null)
            StopVoice();
        if (name is not null && seData.Type == SE_TYPE.COPIED_LEADER_SKILL_CHARA_VOICE
            && BattleCopyOtherCharaAnim is { } copy && copy != null && copy.CopyCharaID != Id)
            name = name.Replace(Id, copy.CopyCharaID, StringComparison.Ordinal);
        PlayAudio(CATEGORY.VOICE, name ?? "", 1f, 1f, false);
    }

    public void PlayAudio(CATEGORY category, string soundName, float volume, float pitch, bool isLoop)
    {
        if (m_AudioPlayer == null)
            m_AudioPlayer = Node.Ensure<Adx2Player>();
        // A loop of the same name is stopped first, so that two don't run together.
        if (isLoop)
            SA.m_SoundManagerCtrl.StopSound(category, soundName);
        m_AudioPlayer.pitch = BattleUtili.ToADXPitch(pitch);
        if (soundName != "")
            m_AudioPlayer.PlayNormal(category, soundName, volume, isLoop);
        if (isLoop)
            m_LastPlayLoopSe = soundName;
        if (category == CATEGORY.VOICE)
            m_LastPlayVoice = soundName;
    }

    /// <summary>One of the words for a moment. Who comes in may speak to whoever just left.</summary>
    public string? GetVoiceKey(string baseKey)
    {
        var key = baseKey;
        // The overwriting key serves for one wake or damage voice and is then emptied.
        if (OverWriteVoiceKey != "" && (baseKey is Define.VOICE_WAKE or Define.VOICE_DAMAGE))
            (key, OverWriteVoiceKey) = (OverWriteVoiceKey, "");
        string? voice = null;
        // With key K and partner 12 this asks for K_12, or K_Dead if the partner is dead; where
        // that finds no voice, plain K is tried below.
        if (baseKey == Define.VOICE_SWITCH_IN && Battle.SwitchOutPlayer.Alive() is { } partner)
            voice = m_BattleVoice?.GetRandomVoice(key + (partner.IsDead ? "_Dead" : "_" + partner.Id));
        voice ??= m_BattleVoice?.GetRandomVoice(key);
        return !string.IsNullOrEmpty(voice) && HasBuff(BUFF_ID.VOICE_CHANGE) ? voice + "_2" : voice;
    }

    public void StopVoice()
    {
        if (m_LastPlayVoice != "")
            SA.m_SoundManagerCtrl.StopSound(CATEGORY.VOICE, m_LastPlayVoice);
        m_LastPlayVoice = "";
    }

    public void PauseAudio(bool pauseSw)
    {
        if (m_AudioPlayer != null && m_AudioPlayer.IsPaused != pauseSw)
            m_AudioPlayer.Pause(pauseSw);
    }
}
