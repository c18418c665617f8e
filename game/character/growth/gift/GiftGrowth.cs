/*
 * Drives the part of the gift sequence in which trust rises, as a state machine that OnUpdate
 * steps with the current mode. The gauge branch animates the experience bar and ends in
 * CHARACTER_GIFT_RENDITION_CLOSE_INIT. The level-up branch starts at
 * CHARACTER_GIFT_TRUSTLV_UP_OPEN_INIT, plays a voice, opens the dialog, shows the rewards page by
 * page and then chooses between return gifts, after-care, a story offer and a reload. Its steps
 * read the shared Answer and the viewed person, and tap handlers move the mode on through
 * gift.IfFree.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharacterInfo_State_Scene_MoveMode;

namespace Tomoshibi;

/// <summary>Trust grows: the gauge, then a celebration with what the reached levels give.</summary>
public sealed class GiftGrowth(SQ_CharacterInfo_Gift gift, GiftingMessageCtrl window,
    RequestCharaInfoCtrl panel, ButtonCtrl m_GiftingButtonCtrl, CharacterInfoProductionDialogCtrl dialog)
{
    /// <summary>
    /// The order matters: a voice's position here is also the index of its threshold in
    /// trustLevelArray, and the choice of voice expects the thresholds to rise along it.
    /// </summary>
    static readonly string[] voices = [OutGameConst.giftingTrustLevelUpFiveVoiceKey,
        OutGameConst.giftingTrustLevelUpSixVoiceKey, OutGameConst.giftingTrustLevelUpSevenVoiceKey];

    /// <summary>From which trust each of the voices is heard.</summary>
    readonly int[] trustLevelArray = new int[voices.Length];
    readonly TrustPages pages = new(dialog);
    /// <summary>
    /// The delayed voice, kept so that it can be stopped before another one starts and when the
    /// dialog closes.
    /// </summary>
    Routine? m_DelayMethod;

    static GiftingResponseVo Answer => SQ_CharacterInfo_Gift.Answer;
    static CharaVO Person => SVO.on_view_chara;
    public bool IsShown => panel.Node.Active || dialog.IsOpen();

    public void Hide()
    {
        panel.Init(Person, null);
        panel.Node.Active = m_GiftingButtonCtrl.Node.Active = false;
    }

    public void OnUpdate(MODE mode)
    {
        // A case whose when clause does not hold leaves the mode unchanged, so it is tried again
        // at the next call. That is how the loop modes wait.
        switch (mode)
        {
            case MODE.CHARACTER_GIFT_TRUSTLV_UP_GAUGE_INIT: RunGauge(Answer.chara!); break;
            case MODE.CHARACTER_GIFT_TRUSTLV_UP_GAUGE_LOOP when panel.m_IsGaugeAnimComplete:
                // From here a tap no longer cuts the animation short but asks for
                // CHARACTER_GIFT_TRUSTLV_UP_GAUGE_CLOSE, the same mode that is set below without a
                // tap.
                m_GiftingButtonCtrl.SetOnPointerClickCallback(OnClickGaugeAfter);
                panel.StopExpAnimation();
                // Also when nobody tapped the gauge: what follows must not be passed over while it still comes in.
                gift.m_CharacterInfo_Common.clickLock = true;
                gift.Mode = MODE.CHARACTER_GIFT_TRUSTLV_UP_GAUGE_CLOSE;
                break;
            case MODE.CHARACTER_GIFT_TRUSTLV_UP_GAUGE_CLOSE:
                panel.Node.Active = m_GiftingButtonCtrl.Node.Active = false;
                // This mode has no case here, so the class rests until one of its own modes is set
                // again.
                gift.Mode = MODE.CHARACTER_GIFT_RENDITION_CLOSE_INIT;
                break;

            case MODE.CHARACTER_GIFT_TRUSTLV_UP_OPEN_INIT:
                DoGiftLevelupRendition();
                gift.Mode = MODE.CHARACTER_GIFT_TRUSTLV_UP_DIALOG_INIT;
                break;
            case MODE.CHARACTER_GIFT_TRUSTLV_UP_DIALOG_INIT: Celebrate(Answer.chara!); break;
            // The rewards belong to the dialog, so they wait until it has finished opening.
            case MODE.CHARACTER_GIFT_TRUSTLV_UP_DIALOG_LOOP when dialog.IsOpen(): gift.Mode = MODE.CHARACTER_GIFT_TRUSTLV_UP_REWARD_PRODUCTION_OPEN_INIT; break;
            case MODE.CHARACTER_GIFT_TRUSTLV_UP_REWARD_PRODUCTION_OPEN_INIT:
                // Runs once for each page: the close loop comes back to this mode as long as
                // pages.HasMore is true, and the item is filled anew before it opens again.
                pages.Fill();
                dialog.rewardProductionItem.OpenRq(null);
                gift.Mode = MODE.CHARACTER_GIFT_TRUSTLV_UP_REWARD_PRODUCTION_OPEN_LOOP;
                break;
            // No case here handles INPUT_WAIT_INIT. The way on is the dialog's button, whose
            // callback OnTrustLVUpClose sets the close mode of the rewards.
            case MODE.CHARACTER_GIFT_TRUSTLV_UP_REWARD_PRODUCTION_OPEN_LOOP when dialog.rewardProductionItem.IsOpen(): gift.Mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.CHARACTER_GIFT_TRUSTLV_UP_REWARD_PRODUCTION_CLOSE_INIT:
                dialog.rewardProductionItem.CloseRq(null);
                gift.Mode = MODE.CHARACTER_GIFT_TRUSTLV_UP_REWARD_PRODUCTION_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_GIFT_TRUSTLV_UP_REWARD_PRODUCTION_CLOSE_LOOP when dialog.rewardProductionItem.IsClose():
                gift.Mode = pages.HasMore ? MODE.CHARACTER_GIFT_TRUSTLV_UP_REWARD_PRODUCTION_OPEN_INIT : MODE.CHARACTER_GIFT_TRUSTLV_UP_DIALOG_CLOSE_INIT;
                break;
            case MODE.CHARACTER_GIFT_TRUSTLV_UP_DIALOG_CLOSE_INIT:
                m_GiftingButtonCtrl.Node.Active = false;
                dialog.CloseRq(null);
                // A voice still waiting for its delay must not start once the dialog is on its way
                // out.
                gift.StopRoutine(m_DelayMethod);
                // Brings back the picture of the person that Celebrate closed.
                gift.m_EmoteRenderImageCtrl.OpenRq();
                gift.m_EmoteRenderImageCtrl.TweenPosition(EmoteRenderImageCtrl.AT_CENTER_POSITION);
                gift.Mode = MODE.CHARACTER_GIFT_TRUSTLV_UP_DIALOG_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_GIFT_TRUSTLV_UP_DIALOG_CLOSE_LOOP when dialog.IsClose():
                gift.PlaySpecialBGM(Person.costume_id);
                // Return gifts come first, then after-care, and the closing steps with the story
                // offer only when there is neither. An answer with two return gifts and an
                // after-care goes to CHARACTER_GIFT_PRESENT_OPEN_INIT; GiftReturn then takes up
                // the after-care at its own end.
                gift.Mode = Answer.return_gift is { Count: > 0 } ? MODE.CHARACTER_GIFT_PRESENT_OPEN_INIT
                    : Answer.chara_after_care is not null ? MODE.CHARA_BURNISH_API_INIT : MODE.CHARACTER_GIFT_TRUSTLV_UP_CLOSE_INIT;
                break;
            case MODE.CHARACTER_GIFT_TRUSTLV_UP_CLOSE_INIT:
                window.Init(false);
                gift.Mode = MODE.CHARACTER_GIFT_TRUSTLV_UP_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_GIFT_TRUSTLV_UP_CLOSE_LOOP:
                if (CheckOpenNewStoryNoticeDialog())
                    OfferStory();
                else
                    gift.Mode = MODE.CHARACTER_GIFT_LOAD_INIT;
                break;
        }
    }

    void RunGauge(CharaTrustGrowthPatternResponseVO trust)
    {
        window.Init(false);
        // The panel takes its growth as this type, so the trust levels, the experience before and
        // after and the table are copied into one.
        var growth = new CharaGrowthPatternResponseVO();
        growth.SetParam(trust.chara_id, trust.trust_level_before, trust.trust_level_after,
            trust.trust_exp_before, trust.trust_exp_after, trust.trust_exp_table);
        m_GiftingButtonCtrl.Node.Active = true;
        m_GiftingButtonCtrl.SetOnPointerClickCallback(OnClickGauge);
        panel.Node.Active = true;
        panel.Init(Person, growth);
        panel.PlayExpAnimation();
        // Unlocked only now that the tap handler, the panel and the animation are in place.
        gift.m_CharacterInfo_Common.clickLock = false;
        gift.Mode = MODE.CHARACTER_GIFT_TRUSTLV_UP_GAUGE_LOOP;
    }

    /// <summary>
    /// A tap only cuts the animation short. The change of mode is left to the loop case, which
    /// waits for m_IsGaugeAnimComplete.
    /// </summary>
    void OnClickGauge() => gift.IfFree(() =>
    {
        if (!panel.m_IsGaugeAnimComplete)
            panel.StopExpAnimation();
    });

    void OnClickGaugeAfter() => gift.IfFree(() => gift.Mode = MODE.CHARACTER_GIFT_TRUSTLV_UP_GAUGE_CLOSE);

    /// <summary>The voice is heard when the celebration stands.</summary>
    void DoGiftLevelupRendition()
    {
        // Running voices and one still waiting from an earlier celebration are stopped first, so
        // that they do not mix with the new one.
        SA.m_SoundManagerCtrl.StopAllVoice();
        gift.StopRoutine(m_DelayMethod);
        // Collects the threshold of each celebration voice from the person's voice rows. Rows with
        // another voice_id give -1 and are passed over.
        foreach (var row in Person.m_chara_voice_mast_VOs)
            if (Array.IndexOf(voices, row.voice_id) is >= 0 and var place)
                trustLevelArray[place] = (int)row.trust_level;
        // With a trust state above 0 the level is first converted by the proxy, so that it can be
        // compared with the thresholds; otherwise the plain trust level counts.
        var level = Person.user_trust_state > 0
            ? chara_voice_mast_Proxy.SpecifiedTrustLvBasedOnNormalization(Person.user_trust_state, Person.trust_level)
            : Person.trust_level;
        // Were the thresholds 5, 6 and 7, level 5 would pick the first voice, 6 the second and 7
        // or more the third. The first threshold is not compared, so a lower level gets the first
        // voice too.
        var voice = voices[level < trustLevelArray[1] ? 0 : level < trustLevelArray[2] ? 1 : 2];
        m_DelayMethod = gift.StartRoutine(SA.m_SoundManagerCtrl.PlayVoiceDelay(OutGameConst.CharaTrustUpVoiceDelayTime, voice));
    }

    void Celebrate(CharaTrustGrowthPatternResponseVO trust)
    {
        dialog.SetupTrustLv(trust.trust_level_before, trust.trust_level_after, CharaVO.SerchFrom_chara_id(trust.chara_id)?.costume_id);
        // The pages need the range of levels and the rewards now, because pages.Fill draws on them
        // in a later mode.
        pages.Begin(Person.m_chara_mast_VO?.trust_table_type ?? "", trust.trust_level_before, trust.trust_level_after, Answer.reward_gift);
        dialog.OpenRq(null);
        // The celebration has a picture of its own.
        gift.m_EmoteRenderImageCtrl.CloseRq();
        dialog.SetButtonCallBack(OnTrustLVUpClose);
        m_GiftingButtonCtrl.Node.Active = false;
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.trustLevelupSE, 1f, 1f);
        gift.Mode = MODE.CHARACTER_GIFT_TRUSTLV_UP_DIALOG_LOOP;
    }

    /// <summary>
    /// Closes the reward item, not the dialog. Once it is closed, the update decides between
    /// another page and closing the dialog.
    /// </summary>
    void OnTrustLVUpClose() => gift.IfFree(() =>
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        gift.Mode = MODE.CHARACTER_GIFT_TRUSTLV_UP_REWARD_PRODUCTION_CLOSE_INIT;
    });

    /// <summary>
    /// An after-care that is still due holds the offer back, even if a story has opened.
    /// </summary>
    static bool CheckOpenNewStoryNoticeDialog() => Answer.chara_after_care is null && OpenedStory is not null;

    /// <summary>
    /// The first opened story whose chara_id is that of the person in the answer. Null entries and
    /// stories of others are passed over, and a missing list gives null.
    /// </summary>
    static Dictionary<string, object?>? OpenedStory =>
        Answer.chara_story_open?.Find(static story => story is not null && DictionaryUtil.GetString(story, "chara_id") == Answer.chara?.chara_id);

    void OfferStory()
    {
        // Leaves CHARACTER_GIFT_TRUSTLV_UP_CLOSE_LOOP at once; otherwise each further update would
        // open the dialog again.
        gift.Mode = MODE.DIALOG_LOOP;
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("CHARACTER_RELEASE_NEW_STORY_TITLE"),
            text_mast_Proxy.Get_string("CHARACTER_RELEASE_NEW_STORY_AND_READ_MESSAGE"),
            left: MessageDialog.Closing("CHARACTER_RELEASE_NEW_STORY_AND_READ_NO", SoundManagerCtrl.COMMON_SE_CANCEL,
                () => Choose(MODE.CHARACTER_GIFT_LOAD_INIT, "1")),
            right: MessageDialog.Closing("CHARACTER_RELEASE_NEW_STORY_AND_READ_YES", SoundManagerCtrl.COMMON_SE_OK, () =>
            {
                Choose(MODE.CHARACTER_GIFT_CLOSE_INIT, "0");
                gift.m_CharacterInfo_Common.sceneMovemode = SCENE_MOVEMODE_STORY;
                // The story is looked up again when the button is tapped; if none matches, the
                // scenario id becomes empty.
                gift.m_CharacterInfo_Common.charaStorySelectedScenarioID = OpenedStory is { } story ? DictionaryUtil.GetString(story, "scenario_id") : "";
            }), isOpenedByUser: true);

        // Both answers set the next mode and write a log entry. Note the values of story_now: "0"
        // stands for yes, "1" for no.
        void Choose(MODE mode, string now)
        {
            gift.Mode = mode;
            SA.m_HadoopLogManager.Add("CHARACTER_INFO_CLICK_GIFT_STORY", "chara_id", Person.chara_id,
                "item_id", SVO.m_Chara_Gift_ItemVo_For_Log?.item_id ?? "", "story_now", now);
        }
    }
}
