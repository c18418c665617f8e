/*
 * Plays the result of a finished request as a chain of modes, moved on by repeated calls of Step.
 * A pickup call comes first; from RESULT_LOAD_INIT the chain runs through loading, degree of
 * success, trust gauge, level-up dialog and the rewards one by one, and then waits for a button.
 * What a tap on the screen means changes on the way: during an animation it raises m_IsSkip, in a
 * pause it moves on to m_ResultNextMode. Bind has to come before the buttons are used, and Load
 * resets the flag and the reward index for each result.
 */
using System.Collections;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_RequestCtrl;

namespace Tomoshibi;

/// <summary>Whoever is back is met: how it went, the trust that has grown, the parcel; then the next story, the same again, or the list.</summary>
public sealed class RequestReturning(SceneModes<MODE> mode, PageFrame<MODE> page, RequestRoad road, Component scene, RequestResultCtrl screen,
    RequestBGCharaCtrl picture, RequestCharaInfoCtrl panel, CharacterInfoProductionDialogCtrl dialog, RequestPageLayerCtrl layers, RequestTales tales)
{
    /// <summary>
    /// OpenNext compares it with box_rarity: 3 gets the rare chest sound, other values the normal
    /// one.
    /// </summary>
    const int RareBox = 3;

    readonly TrustPages pages = new(dialog);
    /// <summary>
    /// Made by OpenNext at the first reward that needs it and kept for later ones; the
    /// RESULT_NEW_REWARD modes rely on that.
    /// </summary>
    NewItemDialogCtrl? m_NewItemDialogCtrl;
    MODE m_ResultNextMode;
    /// <summary>
    /// Raised by a tap, cleared by Load, Run and TakeSkip. The reward loop reads it without
    /// clearing it, so there it outlasts a single chest.
    /// </summary>
    bool m_IsSkip;
    /// <summary>
    /// Counts in pickup_reward, m_IsNewRewardItems and the parcel alike, so the three must keep the
    /// same order.
    /// </summary>
    int m_RewardIndex;

    static RequestResultVO Result => SVO.request_result;
    /// <summary>
    /// A change in level or exp is enough. Without one the gauge is passed over, and with it the
    /// level-up dialog, which is reached from the gauge's loop.
    /// </summary>
    static bool HasTrustGrown => Result.grown_chara.trust_level_before != Result.grown_chara.trust_level_after
        || Result.grown_chara.trust_exp_before != Result.grown_chara.trust_exp_after;
    static bool m_IsTrustLevelup => Result.GetTrustLevelupCharaId() is not null;
    /// <summary>
    /// Null when the list has nobody with this id, so each use has to allow for that.
    /// </summary>
    static CharaVO? m_ResultChara => SVO.chara_list.GetCharaVOByCharaId(Result.grown_chara.chara_id);
    /// <summary>
    /// Throws once the index has passed the last reward; OpenNext checks the count before it reads
    /// this.
    /// </summary>
    RewardBase Reward => Result.pickup_reward[m_RewardIndex];

    public void Bind()
    {
        screen.Buttons.m_OnceMoreButton.SetOnPointerClickCallback(OnDoThisRequestOnceMoreButtonClickCallback);
        screen.Buttons.m_CloseButton.SetOnPointerClickCallback(OnCloseResultScreenButtonClickCallback);
        dialog.SetButtonCallBack(OnLvUpDialogClickCallback);
    }

    /// <summary>
    /// Handles the present mode alone. When a case's condition fails, nothing happens and the same
    /// mode is tried again at the next call; that is how the loops wait.
    /// </summary>
    public void Step()
    {
        switch (mode.Now)
        {
            case MODE.REQUEST_PICKUP_API_INIT:
                mode.Call(MODE.REQUEST_PICKUP_API_LOOP, () => RequestProxy.Pickup(road.m_SelectedSlotVO.request_no), MODE.INPUT_WAIT_INIT);
                break;
            case MODE.REQUEST_PICKUP_API_LOOP: mode.Await(RequestProxy.m_Pickup, Receive); break;
            case MODE.RESULT_LOAD_INIT: Load(); break;
            // The dialog has to be ready for a level-up only, since Load sets it up in no other
            // case.
            case MODE.RESULT_LOAD_LOOP when picture.IsLoadComplete && screen.Parcel.m_IsLoadComplete
                && (!m_IsTrustLevelup || dialog.IsCompletedLoad) && !SA.m_SoundManagerCtrl.m_IsLoading:
                SA.m_CommonCanvasCtrl.Fade2DOut();
                screen.OpenRq(null);
                picture.OpenRq(null);
                panel.Node.Active = true;
                mode.Change(MODE.RESULT_UI_OPEN_LOOP);
                break;
            case MODE.RESULT_UI_OPEN_LOOP when !SA.m_CommonCanvasCtrl.IsFade() && screen.IsOpen(): TellDegree(); break;
            case MODE.RESULT_SUCCESS_DEGREE_LOOP:
                // A skip completes the animation but doesn't leave the mode. A later pass finds
                // the degree open and pauses, so a second tap is needed to go on.
                if (TakeSkip())
                    screen.Degree.OpenComplete();
                else if (screen.Degree.m_IsOpen)
                    Pause(MODE.RESULT_EXP_INIT);
                break;
            case MODE.RESULT_EXP_INIT when !HasTrustGrown: mode.Change(MODE.RESULT_REWARD_INIT); break;
            case MODE.RESULT_EXP_INIT:
                panel.PlayExpAnimation();
                Run(MODE.RESULT_EXP_LOOP);
                break;
            case MODE.RESULT_EXP_LOOP:
                // A level-up follows the full gauge without a tap, while a plain gain pauses for
                // one.
                if (TakeSkip())
                    panel.StopExpAnimation();
                else if (panel.m_IsGaugeAnimComplete && m_IsTrustLevelup)
                    mode.Change(MODE.RESULT_LEVELUP_DIALOG_OPEN_INIT);
                else if (panel.m_IsGaugeAnimComplete)
                    Pause(MODE.RESULT_REWARD_INIT);
                break;

            case MODE.RESULT_LEVELUP_DIALOG_OPEN_INIT: Celebrate(); break;
            case MODE.RESULT_LEVELUP_DIALOG_OPEN_LOOP when dialog.IsOpen(): mode.Change(MODE.RESULT_LEVELUP_REWARD_PRODUCTION_OPEN_INIT); break;
            case MODE.RESULT_LEVELUP_REWARD_PRODUCTION_OPEN_INIT:
                pages.Fill();
                dialog.rewardProductionItem.OpenRq(null);
                mode.Change(MODE.RESULT_LEVELUP_REWARD_PRODUCTION_OPEN_LOOP);
                break;
            case MODE.RESULT_LEVELUP_REWARD_PRODUCTION_OPEN_LOOP when dialog.rewardProductionItem.IsOpen(): mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.RESULT_LEVELUP_REWARD_PRODUCTION_CLOSE_INIT:
                dialog.rewardProductionItem.CloseRq(null);
                mode.Change(MODE.RESULT_LEVELUP_REWARD_PRODUCTION_CLOSE_LOOP);
                break;
            case MODE.RESULT_LEVELUP_REWARD_PRODUCTION_CLOSE_LOOP when dialog.rewardProductionItem.IsClose():
                // A page is closed before Fill runs for the next, so its content doesn't change in
                // full view.
                mode.Change(pages.HasMore ? MODE.RESULT_LEVELUP_REWARD_PRODUCTION_OPEN_INIT : MODE.RESULT_LEVELUP_DIALOG_CLOSE_INIT);
                break;
            case MODE.RESULT_LEVELUP_DIALOG_CLOSE_INIT:
                // Has to name the method that Celebrate pushed, or the back key would go on
                // answering for a closed dialog.
                SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(OnLvUpDialogClickCallback);
                dialog.CloseRq(null);
                picture.OpenRq(null);
                mode.Change(MODE.RESULT_LEVELUP_DIALOG_CLOSE_LOOP);
                break;
            case MODE.RESULT_LEVELUP_DIALOG_CLOSE_LOOP when dialog.IsClose(): mode.Change(MODE.RESULT_REWARD_INIT); break;

            case MODE.RESULT_REWARD_INIT: OpenNext(); break;
            case MODE.RESULT_REWARD_LOOP:
                // The flag stays up here. With five normal rewards and a tap at index 1, the
                // chests at 2, 3 and 4 each end on their first pass through this case; a new item
                // among them would clear the flag through Run.
                if (m_IsSkip)
                    screen.Parcel.DropItemAnimSkip(m_RewardIndex);
                if (m_IsSkip || screen.Parcel.IsOpen(m_RewardIndex))
                    EndReward();
                break;
            case MODE.RESULT_NEW_REWARD_LOOP when screen.Parcel.IsFinishNewEffect() && m_NewItemDialogCtrl!.IsLoaded():
                m_NewItemDialogCtrl.OpenRq(null);
                mode.Change(MODE.RESULT_NEW_REWARD_DIAROG_OPEN_LOOP);
                break;
            // The dialog is closed by OnNewItemDialogClickCallback; the next mode just waits for
            // that.
            case MODE.RESULT_NEW_REWARD_DIAROG_OPEN_LOOP when m_NewItemDialogCtrl!.IsOpen(): mode.Change(MODE.RESULT_NEW_REWARD_DIAROG_CLOSE_LOOP); break;
            case MODE.RESULT_NEW_REWARD_DIAROG_CLOSE_LOOP when m_NewItemDialogCtrl!.IsClose(): EndReward(); break;

            case MODE.RESULT_CLOSE_INIT:
                SA.m_CommonCanvasCtrl.Fade2DIn();
                mode.Change(MODE.RESULT_CLOSE_LOOP);
                break;
            case MODE.RESULT_CLOSE_LOOP when !SA.m_CommonCanvasCtrl.IsFade(): Leave(); break;
            case MODE.REDO_REQUEST_INIT:
                // The choice is stored before the check, so it also holds when a story comes first
                // and the way leads through Leave.
                GoAgain();
                if (RequestTales.IsDueAfterReturn)
                {
                    mode.Change(MODE.RESULT_CLOSE_INIT);
                    break;
                }
                layers.m_ResultRectTransform.Active = false;
                screen.CloseRq(null);
                mode.Change(MODE.REDO_REQUEST_LOOP);
                break;
            case MODE.REDO_REQUEST_LOOP when screen.IsClose(): mode.Change(MODE.CHARA_SELECT_LOAD_INIT); break;
        }
    }

    void Receive()
    {
        road.m_SceneMovemode = SCENE_MOVEMODE_RESULT;
        mode.Change(MODE.SLOT_LIST_CLOSE_INIT);
    }

    void Load()
    {
        var growth = Result.grown_chara;
        screen.Init(Result);
        layers.m_ResultRectTransform.Active = true;
        (m_IsSkip, m_RewardIndex) = (false, 0);
        if (m_ResultChara is { } person)
        {
            picture.MakeCharaImageRq(person);
            panel.Init(person, growth);
        }
        if (m_IsTrustLevelup)
        {
            dialog.SetupTrustLv(growth.trust_level_before, growth.trust_level_after, m_ResultChara?.costume_id);
            pages.Begin(m_ResultChara?.m_chara_mast_VO?.trust_table_type ?? "",
                growth.trust_level_before, growth.trust_level_after, Result.trust_level_up_reward);
        }
        SA.m_SoundManagerCtrl.LoadOutgameVoice(growth.chara_id, m_ResultChara?.voice_key_id ?? growth.chara_id);
        mode.Change(MODE.RESULT_LOAD_LOOP);
    }

    void TellDegree()
    {
        screen.Degree.OpenRq();
        // Whatever is neither excellent nor a failure, an unknown value included, sounds like a
        // plain success.
        var (sound, voice, delay) = Result.success_degree switch
        {
            RequestResultVO.SUCCESS_DEGREE_EXCELLENT =>
                (OutGameConst.requestExcellentSEKey, OutGameConst.requestExcellentVoiceKey, OutGameConst.RequestExcellentVoiceDelayTime),
            RequestResultVO.SUCCESS_DEGREE_FAILURE =>
                (OutGameConst.requestFailureSEKey, OutGameConst.requestFailureVoiceKey, OutGameConst.RequestFailureVoiceDelayTime),
            _ => (OutGameConst.requestSuccessSEKey, OutGameConst.requestSuccessVoiceKey, OutGameConst.RequestSuccessVoiceDelayTime),
        };
        SA.m_SoundManagerCtrl.PlaySE(sound, 1f, 1f);
        scene.StartRoutine(SA.m_SoundManagerCtrl.PlayVoiceDelay(delay, voice));
        Run(MODE.RESULT_SUCCESS_DEGREE_LOOP);
    }

    /// <summary>What runs comes to its end.</summary>
    void OnSkipClickCallback() => m_IsSkip = true;
    /// <summary>What waits goes on.</summary>
    void OnNextClickCallback() => page.Take(() => mode.Change(m_ResultNextMode));
    void OnDoThisRequestOnceMoreButtonClickCallback() => page.Take(COMMON_SE_OK, MODE.REDO_REQUEST_INIT);
    void OnCloseResultScreenButtonClickCallback() => page.Take(COMMON_SE_CLOSE, MODE.RESULT_CLOSE_INIT);

    /// <summary>
    /// The flag is cleared first, because a tap left from an earlier stage would otherwise end this
    /// one as it begins.
    /// </summary>
    void Run(MODE running)
    {
        m_IsSkip = false;
        screen.SetTapCallback(OnSkipClickCallback);
        mode.Change(running);
    }

    void Pause(MODE next)
    {
        m_ResultNextMode = next;
        screen.SetTapCallback(OnNextClickCallback);
        mode.Change(MODE.INPUT_WAIT_INIT);
    }

    /// <summary>
    /// Reads and clears in one go, so one tap counts once. If the flag stayed up, the callers would
    /// take their skip branch at each pass and not reach the check for the finished animation.
    /// </summary>
    bool TakeSkip()
    {
        var skipped = m_IsSkip;
        m_IsSkip = false;
        return skipped;
    }

    void Celebrate()
    {
        dialog.OpenRq(null);
        // The celebration has a picture of its own.
        picture.CloseRq(null);
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(OnLvUpDialogClickCallback);
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.trustLevelupSE, 1f, 1f);
        // Where no line is found for the new level, the dialog opens without a voice.
        if (chara_voice_mast_Proxy.Get_chara_voice_mast_VO_From_TrustLevel(m_ResultChara?.voice_key_id ?? "",
            Result.grown_chara.trust_level_after, OutGameConst.trustLVUpVoiceKeys, m_ResultChara?.user_trust_state ?? 0) is { } line)
            scene.StartRoutine(SA.m_SoundManagerCtrl.PlayVoiceDelay(OutGameConst.CharaTrustUpVoiceDelayTime, line.voice_id));
        mode.Change(MODE.RESULT_LEVELUP_DIALOG_OPEN_LOOP);
    }

    void OnLvUpDialogClickCallback() => page.Take(COMMON_SE_OK, MODE.RESULT_LEVELUP_REWARD_PRODUCTION_CLOSE_INIT);

    /// <summary>
    /// Comes back here after each reward. With two rewards it opens 0 and 1, and at index 2 it
    /// offers the buttons; an empty list leads to the buttons at once.
    /// </summary>
    void OpenNext()
    {
        if (m_RewardIndex >= Result.pickup_reward.Count)
        {
            screen.EnableButtons(Result.success_degree != RequestResultVO.SUCCESS_DEGREE_FAILURE);
            mode.Change(MODE.INPUT_WAIT_INIT);
            return;
        }
        SA.m_SoundManagerCtrl.PlaySE(Reward.box_rarity == RareBox ? OutGameConst.treasureBoxOpenSE_Rare : OutGameConst.treasureBoxOpenSE_Normal, 1f, 1f);
        // A missing entry in m_IsNewRewardItems counts as not new. The dialog is kept for items
        // that are new and not of normal rarity.
        if (!SVO.m_IsNewRewardItems.ElementAtOrDefault(m_RewardIndex) || Reward.IsNormalRarity())
        {
            // Replaces the callback that Pause left, which would change the mode instead of
            // skipping. Run isn't used, as it would clear a skip carried over from the chest
            // before.
            screen.SetTapCallback(OnSkipClickCallback);
            screen.Parcel.RewardItemOpen(m_RewardIndex);
            // The type is handed over now, because m_RewardIndex may have moved on when the delay
            // ends.
            scene.StartRoutine(Jingle(Reward.reward_type));
            mode.Change(MODE.RESULT_REWARD_LOOP);
            return;
        }
        if (m_NewItemDialogCtrl == null)
        {
            m_NewItemDialogCtrl = PrefabHolder.InstantiatePrefabTo<NewItemDialogCtrl>("CommonUI/NewItemDialogPrefab", layers.m_DialogRectTransform);
            m_NewItemDialogCtrl.SetUseCustomSE(true);
            m_NewItemDialogCtrl.Init(OnNewItemDialogClickCallback, null, false);
        }
        screen.Parcel.SetTreasureBoxOpendCallBack(m_RewardIndex, static () => SA.m_SoundManagerCtrl.PlaySE(OutGameConst.rewardGetSE_NewItem, 1f, 1f));
        screen.Parcel.NewRewardOpen(m_RewardIndex);
        m_NewItemDialogCtrl.CreateRewardItem(Reward);
        // Clearing the flag here makes even a hurried player stop for a new item.
        Run(MODE.RESULT_NEW_REWARD_LOOP);
    }

    /// <summary>A tap while it still opens counts, too.</summary>
    void OnNewItemDialogClickCallback()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        m_NewItemDialogCtrl!.CloseRq(null);
    }

    /// <summary>A hurried player hears only the chests.</summary>
    IEnumerator Jingle(string reward_type)
    {
        // The flag is looked at after the delay, so a tap during it silences the sound as well.
        yield return Wait.Seconds(OutGameConst.delayTime_RewardGetSE);
        if (!m_IsSkip)
            SA.m_SoundManagerCtrl.PlaySE(reward_type switch
            {
                OutGameConst.gold_coin => OutGameConst.rewardGetSE_GoldCoin,
                OutGameConst.copper_coin => OutGameConst.rewardGetSE_CopperCoin,
                _ => OutGameConst.rewardGetSE_OtherItem,
            }, 1f, 1f);
    }

    void EndReward()
    {
        // Saved before the index moves, since Reward reads through it: after the last of three
        // rewards the index is 3, and Reward would throw.
        LocalDataManager.SaveGotUserRewardList(Reward.m_RewardId);
        m_RewardIndex++;
        mode.Change(MODE.RESULT_REWARD_INIT);
    }

    void Leave()
    {
        screen.CloseRq(null);
        picture.CloseRq(null);
        panel.Node.Active = layers.m_ResultRectTransform.Active = false;
        SA.m_SoundManagerCtrl.UnloadByCategoryAndName(Adx2Const.CATEGORY.VOICE, Result.grown_chara.chara_id);
        tales.TakeResult();
        mode.Change(MODE.ADV_EVENT_INIT);
    }

    void GoAgain()
    {
        // A type that isn't found leaves the former choice standing, and so does a missing person
        // below.
        road.SelectType(Result.cleared_request_type_id);
        road.m_SelectedRequestQuestId = Result.cleared_request_id;
        if (m_ResultChara is { } person)
            road.SelectPerson(person);
        // Makes IsGoingStraightToRequestConfirmationScreen true on the road.
        road.m_RedoRequest = true;
    }
}
