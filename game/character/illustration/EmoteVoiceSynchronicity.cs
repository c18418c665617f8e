/*
 * Speaks one voice line through an EmoteCtrl and keeps the mouth moving until the sound is over.
 * The Play overloads differ in how the face is chosen and reset; they all end in Speak, which
 * starts sound, face and mouth and leaves AwaitEnd running to finish the line. m_IsPlaying is the
 * gate between them: Speak sets it, AwaitEnd or Stop clears it, and a call made in between is
 * dropped, not queued.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Lets an illustration speak: voice, face and mouth begin together and end together. While one line plays, others are not taken.</summary>
public sealed class EmoteVoiceSynchronicity : Component
{
    const int DEFAULT_FACE = 1;

    /// <summary>
    /// The pause after the sound is the same for every line: it comes from the initial span, not
    /// from the talkSpan a line is given.
    /// </summary>
    readonly Wait m_WaitTime = Wait.Seconds(OutGameConst.InitialTalkSpan);
    bool m_ResetAnimationOnComplete = true;

    public bool m_IsPlaying { get; set; }

    /// <summary>With the face that belongs to the voice.</summary>
    public void Play(CharaVO charaVO, EmoteCtrl emoteCtrl, string voiceKey, EmoteVoiceParameter emoteVoiceParameter, bool resetAnimationOnComplete) =>
        Play(charaVO, emoteCtrl, voiceKey, GetEmoteMotionId(charaVO, voiceKey), emoteVoiceParameter, resetAnimationOnComplete);

    public void Play(CharaVO charaVO, EmoteCtrl emoteCtrl, string voiceKey, int faceKey,
        EmoteVoiceParameter emoteVoiceParameter, bool resetAnimationOnComplete) =>
        Speak(emoteCtrl, voiceKey, emoteVoiceParameter, resetAnimationOnComplete,
            () => emoteCtrl.PlayAnimationByCharAnimeMaster(charaVO.voice_key_id, faceKey, true), emoteCtrl.PlayDefaultAnimation);

    /// <summary>With a face by its timelines, and another one to return to.</summary>
    public void Play(string chara_id, EmoteCtrl emoteCtrl, string voiceKey, string faceName, List<string>? animationList,
        string returnFaceName, List<string>? returnAnimations, EmoteVoiceParameter emoteVoiceParameter, bool resetAnimationOnComplete) =>
        Speak(emoteCtrl, voiceKey, emoteVoiceParameter, resetAnimationOnComplete,
            () => emoteCtrl.PlayAnimation(faceName, animationList, returnFaceName, returnAnimations, resetAnimationOnComplete),
            emoteCtrl.PlaySpecifiedAnimation);

    /// <summary>The face stays as it is.</summary>
    public void Play(EmoteCtrl emoteCtrl, string voiceKey, EmoteVoiceParameter emoteVoiceParameter, bool resetAnimationOnComplete) =>
        Speak(emoteCtrl, voiceKey, emoteVoiceParameter, resetAnimationOnComplete, null, emoteCtrl.PlayDefaultAnimation);

    /// <summary>Mouth and face rest at once; the sound plays on.</summary>
    public void Stop(EmoteCtrl emoteCtrl)
    {
        m_IsPlaying = false;
        emoteCtrl.StopTalkAnimation();
        emoteCtrl.PlayDefaultAnimation();
        // The routine waiting in AwaitEnd is not ended here; with true it resets the face when it
        // finishes.
        m_ResetAnimationOnComplete = true;
    }

    /// <summary>
    /// Rows are matched by the costume's id, so the same voice can have another face in another
    /// costume. Without a matching row the result is face 1.
    /// </summary>
    public int GetEmoteMotionId(CharaVO chara, string voiceKey) =>
        chara.m_chara_voice_mast_VOs.Find(row => row.chara_id == chara.costume_id && row.voice_id == voiceKey) is { } row ? (int)row.emote_id : DEFAULT_FACE;

    void Speak(EmoteCtrl emoteCtrl, string voiceKey, EmoteVoiceParameter parameter, bool resetAnimationOnComplete, Action? showFace, Action resetFace)
    {
        if (m_IsPlaying)
            return;
        SA.m_SoundManagerCtrl.StopAllVoice();
        m_IsPlaying = true;
        SA.m_SoundManagerCtrl.PlayVoice(voiceKey, parameter.volume, parameter.pitch);
        showFace?.Invoke();
        emoteCtrl.PlayTalkAnimation(parameter.mouseSize, parameter.talkSpan);
        // AwaitEnd reads this only at the end, so Stop can still change it while the sound plays.
        m_ResetAnimationOnComplete = resetAnimationOnComplete;
        StartRoutine(AwaitEnd(emoteCtrl, resetFace));
    }

    IEnumerator AwaitEnd(EmoteCtrl emoteCtrl, Action resetFace)
    {
        // This asks about any voice, so another one begun meanwhile also keeps the mouth moving.
        while (SA.m_SoundManagerCtrl.IsPlayingAnyVoice())
            yield return null;
        yield return m_WaitTime;
        m_IsPlaying = false;
        emoteCtrl.StopTalkAnimation();
        if (m_ResetAnimationOnComplete)
            resetFace();
    }
}
