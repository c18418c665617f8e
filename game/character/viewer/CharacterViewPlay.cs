/*
 * Keeps the chosen line, movement and face as numbers, and turns them into face names and lists of
 * labels for the emote control. TakePerson loads the lists and CharaViewReset puts the numbers
 * back; the reset must come second, because it reads both lists. The buttons step the numbers, and
 * Speak plays the current line with whatever is chosen. Where nothing is chosen, the line's own
 * face and movement are used. Pressing the voice or play button during a line only silences it.
 */
using System.Collections;
using System.Text.RegularExpressions;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>What the player lets the viewed person do: the next line, another expression, another movement, and all three together.</summary>
public sealed partial class CharacterViewPlay(SQ_CharacterInfo_View view, CharacterViewUICtrl ui)
{
    const int ANIMATION_MAX = 22;

    readonly List<chara_voice_mast_VO> m_CharacterViewPlayVoiceList = [];
    List<chara_emote_mast_VO> m_chara_emote_mast_VOs = [];
    /// <summary>
    /// Index into the lines, from 0; the button shows it plus one.
    /// </summary>
    int m_PlayVoiceCount = 1;
    bool m_isPlayVoice;
    /// <summary>0 is none.</summary>
    int m_AnimationCount;
    /// <summary>0 is none: the face goes with the line.</summary>
    int m_FaceCount;
    /// <summary>
    /// The kind of the chosen face and its number within that kind, both for the button's title.
    /// </summary>
    int m_EmoteTypeNow, m_EmoteTypeCount;
    Routine? m_CoPlay;

    /// <summary>All three play together, without the interface.</summary>
    public bool m_IsPressedPlayButton { get; private set; }

    static CharaVO Person => SVO.on_view_chara;
    /// <summary>
    /// A word that marks labels belonging to each line, for the persons who have such labels; null
    /// for others.
    /// </summary>
    static string? ExceptionWord => OutGameConst.characterViewExceptionAnimationList.GetValueOrDefault(Person.chara_id);
    /// <summary>
    /// Null when the index lies outside the list, so a person without lines simply stays silent.
    /// </summary>
    chara_voice_mast_VO? Line => m_CharacterViewPlayVoiceList.ElementAtOrDefault(m_PlayVoiceCount);
    chara_emote_mast_VO? Face => m_FaceCount > 0 ? m_chara_emote_mast_VOs.ElementAtOrDefault(m_FaceCount) : null;
    /// <summary>
    /// A balloon still on the screen counts as speaking, even when the voice has ended.
    /// </summary>
    bool IsSpeaking => view.m_CharacterViewMessageCtrl.m_IsShield || view.m_EmoteVoiceSynchronicity.m_IsPlaying;

    [GeneratedRegex("<RUBY:(?<rubi>.*?)>(?<name>.*?)</RUBY>")]
    private static partial Regex Ruby();

    public void TakePerson()
    {
        m_chara_emote_mast_VOs = chara_emote_mast_Proxy.Get_chara_emote_mast_VOs_From_chara_id(Person.voice_key_id);
        m_CharacterViewPlayVoiceList.Clear();
        m_CharacterViewPlayVoiceList.AddRange(LinesOf(Person));
    }

    /// <summary>Each kind of line once, as far as trust has opened it.</summary>
    public static IEnumerable<chara_voice_mast_VO> LinesOf(CharaVO person) =>
        OutGameConst.characterViewVoiceList.Select(id => person.m_chara_voice_mast_VOs.Find(row => row.voice_id == id))
            .OfType<chara_voice_mast_VO>().Where(row => row.trust_level <= person.trust_level);

    public void CharaViewReset()
    {
        m_isPlayVoice = false;
        m_PlayVoiceCount = m_AnimationCount = m_FaceCount = m_EmoteTypeCount = 0;
        m_EmoteTypeNow = m_chara_emote_mast_VOs is [var first, ..] ? (int)first.emote_type : 0;
        ui.SetPlayVoiceButtonTitle(1, m_CharacterViewPlayVoiceList.Count);
        ui.ShowAnimationDefaultImage();
        ui.ShowFaceDefaultImage();
    }

    public void OnPlayVoiceButton()
    {
        PlayButtonSE();
        if (IsSpeaking)
        {
            Silence();
            return;
        }
        // With three lines the presses give 0, 1, 2 and 0 again.
        m_PlayVoiceCount = m_isPlayVoice && m_PlayVoiceCount + 1 < m_CharacterViewPlayVoiceList.Count ? m_PlayVoiceCount + 1 : 0;
        m_isPlayVoice = true;
        // A chosen movement goes on, unless the person has one that belongs to each line.
        Speak(m_AnimationCount != 0 && ExceptionWord is null ? GetCharaViewFaceAnimation() : GetConnectAnimation());
        ui.SetPlayVoiceButtonTitle(m_PlayVoiceCount + 1, m_CharacterViewPlayVoiceList.Count);
    }

    public void OnPlayButton()
    {
        if (IsSpeaking)
        {
            Silence();
            return;
        }
        m_IsPressedPlayButton = true;
        view.ShowUI(false);
        Speak(GetConnectAnimation());
        // Started after Speak, because the routine ends at once if nothing is playing. It waits
        // for the voice only, not for the balloon.
        m_CoPlay = view.StartRoutine(AwaitEnd());

        IEnumerator AwaitEnd()
        {
            while (view.m_EmoteVoiceSynchronicity.m_IsPlaying)
                yield return null;
            m_CoPlay = null;
            // The flag and the routine are given up before the interface returns, so a StopPlaying
            // from then on finds nothing to silence.
            m_IsPressedPlayButton = false;
            view.ShowUI(true);
        }
    }

    /// <summary>The interface comes back before the line has ended, or the viewer goes.</summary>
    public void StopPlaying()
    {
        if (!m_IsPressedPlayButton)
            return;
        m_IsPressedPlayButton = false;
        // Stopped before the voice is; left running, the routine would see the end of the voice
        // and show the interface by itself.
        view.StopRoutine(m_CoPlay);
        m_CoPlay = null;
        Silence();
    }

    /// <summary>The balloon goes too, read or not: the next line waits for its place.</summary>
    public void Silence()
    {
        view.m_EmoteCtrl.StopTalkAnimation();
        SA.m_SoundManagerCtrl.StopAllVoice();
        view.m_CharacterViewMessageCtrl.CloseRq();
    }

    void Speak(List<string>? animations)
    {
        if (Line is not { } line)
            return;
        // The balloon shows plain text: of each marked word the reading is dropped and the word
        // itself is kept.
        view.ShowMessage(Ruby().Replace(line.message, "${name}"));
        view.m_EmoteVoiceSynchronicity.Play(Person.voice_key_id, view.m_EmoteCtrl, line.voice_id, GetCharaViewFaceName(),
            animations, GetCharaViewReturnFaceName(), GetCharaViewFaceAnimation(), view.m_EmoteVoiceParameter, true);
    }

    public void OnFaceButton()
    {
        PlayButtonSE();
        // Four expressions give 1, 2, 3 and then 0, the default. With an empty list the number
        // stays 0.
        if (m_FaceCount < m_chara_emote_mast_VOs.Count - 1)
            ChooseNextFace();
        else
            (m_FaceCount, m_EmoteTypeCount) = (0, 0);

        if (Face is null)
            ui.ShowFaceDefaultImage();
        else
            ui.SetFaceButtonImageAndTitle(m_EmoteTypeNow, m_EmoteTypeCount);
        // With no face chosen, a line under way shows its own face, and silence shows the first
        // expression. An empty list of labels is passed as null.
        view.m_EmoteCtrl.PlayAnimation(IsSpeaking ? GetCharaViewFaceName() : GetCharaViewReturnFaceName(),
            GetCharaViewFaceAnimation() is { Count: > 0 } labels ? labels : null, true, 1);
        view.m_EmoteCtrl.SetSpecifiedFaceNameAndAnimation(GetCharaViewReturnFaceName(), GetCharaViewFaceAnimation());
    }

    /// <summary>Expressions of one kind are counted. The first of all has no number, since the default face is of its kind.</summary>
    void ChooseNextFace()
    {
        var type = (int)m_chara_emote_mast_VOs[++m_FaceCount].emote_type;
        // For the kinds A, A, A, B, B the places 1 to 4 get the numbers 0, 1, 1, 2: the second A
        // has none, and B starts counting at 1.
        m_EmoteTypeCount = m_FaceCount == 1 ? 0 : type == m_EmoteTypeNow ? m_EmoteTypeCount + 1 : 1;
        m_EmoteTypeNow = type;
    }

    public void OnAnimationButton()
    {
        PlayButtonSE();
        // Runs from 1 to 22 and then back to 0. At 0 only the button changes, and no new movement
        // is played.
        m_AnimationCount = m_AnimationCount < ANIMATION_MAX ? m_AnimationCount + 1 : 0;
        if (m_AnimationCount == 0)
        {
            ui.ShowAnimationDefaultImage();
            return;
        }
        view.m_EmoteCtrl.PlayAnimation(GetCharaViewFaceName(), GetConnectAnimation(), GetCharaViewReturnFaceName(), GetCharaViewFaceAnimation(), false);
        ui.SetAnimationButtonTitle(m_AnimationCount, ANIMATION_MAX);
    }

    /// <summary>The chosen face, or the one that goes with the line.</summary>
    public string GetCharaViewFaceName() =>
        Face?.face_name ?? (m_FaceCount == 0 && LineAnimation is { } animation ? animation.face_name : GetCharaViewReturnFaceName());

    /// <summary>
    /// Falls back to the first expression, and to an empty name if the person has none.
    /// </summary>
    string GetCharaViewReturnFaceName() => (Face ?? m_chara_emote_mast_VOs.FirstOrDefault())?.face_name ?? "";

    /// <summary>A list of its own each time: whoever plays it keeps it.</summary>
    List<string>? GetCharaViewFaceAnimation() => Face is { } face ? [.. new[] { face.sub_face_name, face.sub_face_name2 }.Where(IsLabel)] : null;

    chara_anime_mast_VO? LineAnimation => Line is { } line ? chara_anime_mast_Proxy.Get_chara_anim_mast_VO(Person.voice_key_id, (int)line.emote_id) : null;

    List<string>? GetAnimationList()
    {
        // A chosen movement is looked up by its number, otherwise the line's own is taken; a
        // missing row gives no labels.
        var source = m_AnimationCount > 0 ? chara_anime_mast_Proxy.Get_chara_anim_mast_VO(Person.voice_key_id, m_AnimationCount) : LineAnimation;
        // A marked label is exchanged for the line's own marked one, or dropped if a face is
        // chosen or the line has none. If "x" is the word, "a, x1" with a line that has "x2"
        // becomes "a, x2", and with a chosen face just "a".
        var labels = ActionsOf(source).Select(label => !IsException(label) ? label : m_FaceCount != 0 ? null
            : ActionsOf(LineAnimation).FirstOrDefault(IsException)).OfType<string>().ToList();
        return labels.Count > 0 ? labels : null;

        static bool IsException(string label) => ExceptionWord is { } word && label.Contains(word, StringComparison.Ordinal);
    }

    /// <summary>
    /// The labels of the face come before those of the movement. The result is null only when
    /// neither has a label, and never an empty list.
    /// </summary>
    List<string>? GetConnectAnimation() => GetCharaViewFaceAnimation() is { Count: > 0 } face ? [.. face, .. GetAnimationList() ?? []] : GetAnimationList();

    static IEnumerable<string> ActionsOf(chara_anime_mast_VO? row) =>
        row is null ? [] : new[] { row.action_name1, row.action_name2, row.action_name3, row.action_name4, row.action_name5 }.Where(IsLabel);

    static bool IsLabel(string label) => !label.IsNullOrNullStringOrEmpty();

    static void PlayButtonSE() => SA.m_SoundManagerCtrl.PlaySE(OutGameConst.burnishPressedSE);
}
