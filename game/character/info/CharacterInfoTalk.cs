/*
 * Answers touches on the viewed person with a voice line, a gesture and a balloon. A click or a
 * zoomed touch looks up the touched area's voices, Answer draws one that trust has opened, and
 * PlayVoiceWithWindow plays it and shows its text on the page or in the viewer. A touch while the
 * balloon is open silences the person instead. GoOn, run while the page waits, tidies up when the
 * voice has ended.
 */
using System.Globalization;
using static Tomoshibi.CharacterInfo_State_Scene_MoveMode;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>What the viewed person answers to a touch, on the page and in the viewer.</summary>
public sealed class CharacterInfoTalk(SQ_CharacterInfo_InfoBoard board, SQ_CharacterInfo_View viewer)
{
    static CharaVO Person => SVO.on_view_chara;
    static bool HasLearned => SVO.user_data.IsFinishedTutorial(TutorialManager.CATEGORY.CHARAINFO);

    EmoteCtrl Emote => board.m_EmoteCtrl;
    CharacterViewMessageCtrl Balloon => board.m_CharacterViewMessageCtrl;
    CharacterInfo_State_Scene_MoveMode Page => board.m_CharacterInfo_Common.sceneMovemode;

    public void OnCharacterClick(int id)
    {
        if (Page is SCENE_MOVEMODE_EQUIP or SCENE_MOVEMODE_STORY or SCENE_MOVEMODE_GIFT or SCENE_MOVEMODE_CHARA_REVISE
            || viewer.m_IsPressedPlayButton || !HasLearned)
            return;
        if (Balloon.IsOpen())
        {
            Silence();
            return;
        }
        // A balloon that is neither open nor closed is still moving, and such a touch is dropped.
        if (!Balloon.IsClose() || !viewer.IsClickSystemButton)
            return;
        board.ResetLeaveAnimation();
        // An unknown area gives null and Answer returns false, so neither the tap sound nor the
        // log entry follows.
        if (!Answer(Person.m_chara_touch_rect_mast_VOs.Find(area => area.area_no == id)?.voice_id))
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(id == OutGameConst.touchRectId_Body ? COMMON_SE_CHARA_TAP_OTHER : COMMON_SE_CHARA_TAP_FACE);
        SA.m_HadoopLogManager.Add("CHARACTER_INFO_TOUCH_CHARA", "chara_id", Person.chara_id, "touch_area", id.ToString(CultureInfo.InvariantCulture));
    }

    public void OnCharacterZoomUp(int id)
    {
        // Unlike a click, this checks neither the page nor the lesson, and it makes no tap sound
        // and no log entry.
        if (!viewer.characterViewInputCtrl.IsTouchable() || !viewer.IsClickSystemButton)
            return;
        if (Balloon.IsOpen())
        {
            Emote.PlayDefaultAnimation();
            StopVoice();
        }
        else
            Answer(Person.m_chara_zoom_rect_mast_VOs.Find(area => area.area_no == id)?.voice_id);
    }

    /// <summary>While the viewer's own menu is open, its buttons decide what is heard.</summary>
    public void PlayVoiceWithWindow(chara_voice_mast_VO voiceVO, bool resetAnimation)
    {
        // With the menu open only the text below is shown; voice and gesture aren't started here.
        if (Page != SCENE_MOVEMODE_CHARA_VIEW || viewer.IsClickSystemButton)
            board.m_EmoteVoiceSynchronicity.Play(Person, Emote, voiceVO.voice_id, board.m_EmoteVoiceParameter, resetAnimation);
        if (Page is SCENE_MOVEMODE_CHARA_VIEW or SCENE_MOVEMODE_BURNISH_CANCEL)
            viewer.ShowMessage(voiceVO.message);
        else
            board.ShowMessage(voiceVO.message);
    }

    /// <summary>Every frame in which the page waits: whoever has finished closes the mouth, and the balloon goes once it is read.</summary>
    public void GoOn(GiftingMessageCtrl? gifts)
    {
        // The balloon needs both: a line already read stays until the voice ends, and a voice that
        // has ended leaves an unread line open.
        if (!SA.m_SoundManagerCtrl.IsPlayingAnyVoice())
        {
            if (Emote.IsTalking)
                Emote.StopTalkAnimation();
            if (Balloon.IsOpen() && Balloon.IsRead)
                Balloon.CloseRq();
        }
        if (gifts != null && gifts.isPlay)
            gifts.UpdateTextSending(false);
    }

    /// <summary>One of these lines, of those that trust has opened.</summary>
    bool Answer(List<string>? voices)
    {
        // Comes before the choice, so the old line stops even if no new one is found.
        board.m_EmoteVoiceSynchronicity.Stop(Emote);
        var lines = voices is null ? []
            : chara_voice_mast_Proxy.Get_chara_voice_mast_VOs_From_TrustLevel(Person.voice_key_id, Person.trust_level, voices, Person.user_trust_state);
        if (lines.Count == 0)
            return false;
        // The list isn't empty here, so there is a line to draw; touching the same area again may
        // bring another.
        PlayVoiceWithWindow(lines[Dice.Range(0, lines.Count)], true);
        return true;
    }

    /// <summary>In the viewer the chosen face comes back, with the gestures of how the person feels about the player.</summary>
    void Silence()
    {
        if (Page == SCENE_MOVEMODE_CHARA_VIEW)
            Emote.PlayAnimation(viewer.GetCharaViewFaceName(), GesturesOf(Person), true);
        else
            Emote.PlayDefaultAnimation();
        StopVoice();
    }

    void StopVoice()
    {
        Emote.StopTalkAnimation();
        SA.m_SoundManagerCtrl.StopAllVoice();
        Balloon.CloseRq();
    }

    static List<string>? GesturesOf(CharaVO person)
    {
        // A state chosen by the player goes before the one trust has reached; zero means that none
        // was chosen.
        var trust = person.user_trust_state > 0 ? person.user_trust_state : person.trust_state;
        if (person.m_chara_mast_VO?.expression is not { Count: > 0 } expressions)
            return null;
        // States count from 1 and the list from 0: state 3 of five expressions takes index 2. A
        // state outside the list, such as 0 or 6, falls back to the first.
        var motion = trust >= 1 && trust <= expressions.Count ? expressions[trust - 1] : expressions[0];
        // A missing row or an empty name gives null, so the caller never gets a list with an
        // unusable gesture in it.
        return chara_anime_mast_Proxy.Get_chara_anim_mast_VO(person.voice_key_id, (int)motion) is { } row
            && !row.action_name1.IsNullOrNullStringOrEmpty() ? [row.action_name1] : null;
    }
}
