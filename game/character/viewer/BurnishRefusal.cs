/*
 * Plays the refusal as a chain of modes: the person moves to the centre, says a line, waits for a
 * tap and goes back to the page. OnUpdate acts on the mode it is given, and each step writes the
 * next one into the mode shared with the view. TakePerson must run first for each person, since it
 * looks up the line. In a lesson the first tap leads to the guide window and back to waiting, and
 * the second one closes.
 */
using static Tomoshibi.CharacterInfo_Common;

namespace Tomoshibi;

/// <summary>Somebody whose lantern burns well wants no care, and says so.</summary>
public sealed class BurnishRefusal(SQ_CharacterInfo_View view, Node m_TapScreenUIObject)
{
    /// <summary>
    /// Null when the person has no such line.
    /// </summary>
    chara_voice_mast_VO? m_BurnishCancelVoiceMast;

    /// <summary>Says a line and shows it.</summary>
    public Action<chara_voice_mast_VO, bool>? m_BurnishCancelAction { get; set; }
    /// <summary>A lesson waits for the refusal, and goes on after it.</summary>
    public bool IsProgresBurnishCancelTutorial { get; set; }

    MODE Mode { get => view.m_CharacterInfo_Common.mode; set => view.m_CharacterInfo_Common.mode = value; }

    public void TakePerson() =>
        m_BurnishCancelVoiceMast = SVO.on_view_chara.m_chara_voice_mast_VOs.Find(static row => row.voice_id == OutGameConst.commonBadmoodVoiceKey);

    public void OnUpdate(MODE mode)
    {
        switch (mode)
        {
            case MODE.CHARA_BURNISH_CANCEL_OPEN_INIT: Open(); break;
            // As with the other waiting modes, no case matches while the condition fails, so the
            // mode stays and is tested again at the next update.
            case MODE.CHARA_BURNISH_CANCEL_OPEN_LOOP when !SA.m_CommonCanvasCtrl.IsFade(): Mode = MODE.CHARA_BURNISH_CANCEL_MESSAGE_INIT; break;
            case MODE.CHARA_BURNISH_CANCEL_MESSAGE_INIT: Refuse(); break;
            case MODE.CHARA_BURNISH_CANCEL_MESSAGE_LOOP when !m_TapScreenUIObject.Active && view.m_CharacterViewMessageCtrl.IsSaid: AwaitTap(); break;
            case MODE.CHARA_BURNISH_CANCEL_CLOSE_INIT: Close(); break;
            case MODE.CHARA_BURNISH_CANCEL_CLOSE_LOOP when view.m_CharacterViewMessageCtrl.IsClose() && !SA.m_CommonCanvasCtrl.IsFade(): Return(); break;

            case MODE.TUTORIAL_BURNISH_CANCEL_INIT:
                SA.m_TutorialManager.TutorialGuidWindowOpen(TutorialGuideWindowCtrl.Chara.C01000,
                    text_mast_Proxy.Get_string("TUTORIAL_CHARA_WORD_BURNISH_CANCEL"), TutorialManager.CHARA_BURNISH_TUTORIAL_GUID_WINDOW_POSITION, -1f, true);
                Mode = MODE.TUTORIAL_BURNISH_CANCEL_LOOP;
                break;
            case MODE.TUTORIAL_BURNISH_CANCEL_LOOP:
                // Lowered before waiting again, so that the next tap closes instead of opening the
                // guide once more.
                IsProgresBurnishCancelTutorial = false;
                AwaitTap();
                break;
        }
    }

    void Open()
    {
        view.characterViewInputCtrl.SetClickCallback(_ => OnBurnishCancelClick());
        view.characterViewInputCtrl.SetDoubleClickCallback(OnBurnishCancelClick);
        view.m_HeaderCtrl.Node.Active = false;
        Stand(EmoteRenderImageCtrl.AT_CENTER_POSITION);
        SA.m_CommonCanvasCtrl.Fade2DOut();
        Mode = MODE.CHARA_BURNISH_CANCEL_OPEN_LOOP;
    }

    void Refuse()
    {
        view.characterViewInputCtrl.Open();
        // Without a line nothing is played or said, but the input is open and the mode goes on, so
        // a tap can still end the refusal.
        if (m_BurnishCancelVoiceMast is { } line)
        {
            view.m_EmoteCtrl.PlayAnimationByCharAnimeMaster(SVO.on_view_chara.voice_key_id, (int)line.emote_id, true);
            m_BurnishCancelAction?.Invoke(line, false);
        }
        Mode = MODE.CHARA_BURNISH_CANCEL_MESSAGE_LOOP;
    }

    void AwaitTap()
    {
        Mode = MODE.CHARA_BURNISH_CANCEL_INPUT_WAIT;
        view.CallLater(OpenTapScreenUI, OutGameConst.burnishCancelMessageCloseDelayTime);
    }

    void OpenTapScreenUI()
    {
        // This call comes after a delay. A tap may have moved the mode on meanwhile, and the tap
        // screen must not appear over the closing.
        if (Mode != MODE.CHARA_BURNISH_CANCEL_INPUT_WAIT)
            return;
        view.m_CharacterViewMessageCtrl.CloseRq();
        m_TapScreenUIObject.Active = true;
    }

    void OnBurnishCancelClick()
    {
        // Single and double taps both come here. The first accepted tap changes the mode, so a
        // second one during the closing is dropped.
        if (Mode is not (MODE.CHARA_BURNISH_CANCEL_MESSAGE_LOOP or MODE.CHARA_BURNISH_CANCEL_INPUT_WAIT))
            return;
        if (IsProgresBurnishCancelTutorial)
        {
            view.m_CharacterViewMessageCtrl.CloseRq();
            Mode = MODE.TUTORIAL_BURNISH_CANCEL_INIT;
            return;
        }
        Mode = MODE.CHARA_BURNISH_CANCEL_CLOSE_INIT;
    }

    void Close()
    {
        // Takes back what Open and Refuse set up. The next mode then waits until both the balloon
        // and the fade are done before the page returns.
        view.characterViewInputCtrl.Close();
        view.characterViewInputCtrl.SetClickCallback(null);
        view.characterViewInputCtrl.SetDoubleClickCallback(null);
        view.m_CharacterViewMessageCtrl.CloseRq();
        m_TapScreenUIObject.Active = false;
        SA.m_CommonCanvasCtrl.Fade2DIn();
        if (SA.m_TutorialManager != null)
            SA.m_TutorialManager.GuideWindow.Close();
        Mode = MODE.CHARA_BURNISH_CANCEL_CLOSE_LOOP;
    }

    void Return()
    {
        view.m_HeaderCtrl.Node.Active = true;
        view.m_EmoteCtrl.SetOuterForce(Vector2.Zero);
        view.m_EmoteCtrl.PlayDefaultAnimation();
        Stand(EmoteRenderImageCtrl.AT_LEFT_POSITION);
        Mode = MODE.CHARACTER_INFO_OPEN_INIT;
    }

    void Stand(Vector3 place)
    {
        // A movement still under way is reset before the new place and the default scale are set.
        // Open and Return differ here only in the place.
        view.m_EmoteRenderImageCtrl.ResetTween();
        view.m_EmoteRenderImageCtrl.SetPosition(place, 1f);
        view.m_EmoteRenderImageCtrl.SetScale(view.m_EmoteRenderImageCtrl.m_DefaultScale);
    }
}
