/*
 * Loads one stage through CoroutineLoad, whose steps depend on their order: HUD and managers,
 * party or room, stage, enemies, effects, places, HUD details and sounds. What is shared by the
 * stages is kept on the battle and made only if missing, so a later stage mostly brings its own
 * field and enemies. Loads that answer by callback become waits on a flag or counter that the
 * callback changes. A missing HUD, race manager or stage reports a failure and stops the load. At
 * the end Finish chooses music and story, sets the next mode and takes the loading screens away.
 */
using System.Collections;
using static Tomoshibi.BattleCharacterBase;
using static Tomoshibi.SQ_BattleCtrl;

namespace Tomoshibi;

/// <summary>
/// Brings a stage: what everybody shares once, then the place and who waits there. Each part says when it is done, also if it could not be had.
/// </summary>
public sealed class BattleLoading(SQ_BattleCtrl battle)
{
    /// <summary>
    /// Place of the own gauge in battle.BattleUILoading. It stays 0 outside a room, where the list
    /// has a single gauge.
    /// </summary>
    int myLoadinIndex;
    /// <summary>
    /// Set after the first party or room is made, so later stages keep those players and skip the
    /// loops.
    /// </summary>
    bool isPlayerMade;

    BattleMap Map => battle.Map;

    public IEnumerator CoroutineLoad()
    {
        battle.BgCanvasGameObject.Active = false;
        // Must come before anything reads SVO.battle_party, since it may replace it.
        UseLessonParty();
        yield return OpenScreen();
        // The scene of the stage before is unloaded while its name is still known; the name is
        // cleared right after.
        if (battle.HasNavMesh)
            Scenes.Unload(battle.m_AdditiveSceneName);
        battle.m_AdditiveSceneName = "";
        yield return MakeGauges();
        SetMyLoadingRate(0f);
        // Game time stands still during the load. The limits below use BattleLimit, which counts
        // real time and so runs out all the same.
        battle.GameTimeScaleCtrl.SetAndAllClear(TIME_SCALE_LAYER.SYSTEM_PAUSE, 0f, -1f, true);

        // Taken before MakeHud fills the field, because later steps need to know whether this is
        // the first stage.
        var isFirstLoad = battle.m_BattleUI == null;
        if (isFirstLoad)
            yield return MakeHud();
        // MakePanel reports a missing panel only by leaving the field empty, so it is tested again
        // here.
        if (battle.m_BattleUI == null)
        {
            battle.Fail(APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE);
            yield break;
        }
        SetMyLoadingRate(Define.LOADING_RATE_UI);
        MakeManagers();
        yield return SweepField();
        if (battle.IsOsd && battle.PvpManager == null)
        {
            yield return MakeRace();
            if (battle.PvpManager == null || battle.PvpCoinCtrl == null)
            {
                battle.Fail(APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE);
                yield break;
            }
        }

        // A party of one's own goes before a room. UseLessonParty can have put one there for a
        // lesson.
        if (SVO.battle_party is not null)
            yield return MakeParty();
        else if (battle.IsCoop)
        {
            yield return MakeRoom();
            if (isFirstLoad)
                yield return MakeChat();
        }
        // Each player's effects are loaded before PostInitAfterEffect runs for that player.
        foreach (var player in battle.AllPlayer)
        {
            yield return battle.EffectManager.LoadPlayer(player, CACHE_FLAG.PLAYER);
            player.PostInitAfterEffect();
        }
        SetMyLoadingRate(Define.LOADING_RATE_PLAYER_EFFECT);
        foreach (var player in battle.AllPlayer)
            battle.SoundManager.Load(player);

        // The old stage goes before the new one is fetched, so the two don't overlap on the field.
        Map.Delete(isReset: true);
        yield return Map.LoadStage(SVO.battle_quest!, battle.m_StageNo);
        // The steps after this use both values without asking again, so a stage that lacks either
        // must stop here.
        if (Map.FieldParam == null || Map.BattleStageParam == null)
        {
            battle.Fail(APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE);
            yield break;
        }
        yield return LoadNavMesh();
        if (battle.IsCoop)
            yield return SA.m_PhotonNetworkCtrl.CreateBossCores();
        yield return Map.LoadEnemy();
        yield return PrepareStage();
        yield return LoadCommonEffects();
        if (isFirstLoad && battle.IsOsd)
            yield return LoadRaceEffects();
        // Players are placed before their agents are made, and the camera starts from the position
        // returned.
        var cameraInitialPos = PlaceParty();
        if (battle.HasNavMesh)
            foreach (var player in battle.AllPlayer)
                player.InitNavMeshAgent();
        // Targets found on the stage before must not be looked up on this one.
        battle.BattleFindTargetsCache.Clear();
        yield return MemUtil.Collect(true);

        battle.BattleCamera.Init(cameraInitialPos, Map.BattleStageParam.m_ReverseScroll);
        battle.EndSwitch();
        yield return PrepareHud(isFirstLoad);
        yield return LoadSounds();
        SetMyLoadingRate(Define.LOADING_RATE_END);
        // The wait comes last, when everything of one's own is loaded and the gauge has reached
        // its end.
        if (battle.IsCoop)
            yield return AwaitOthers();
        Finish();
    }

    /// <summary>Lessons are fought with people of their own.</summary>
    static void UseLessonParty()
    {
        // The key is chapter and quest joined by a dash, so chapter 1 and quest 2 give "1-2".
        // Without a row the chosen party stays.
        if (SVO.battle_quest is not { } quest || tutorial_party_mast_Proxy.GetTutorialPartyByStageId($"{quest.chapter_id}-{quest.quest_id}") is not { } row)
            return;
        SVO.battle_party = new(row);
        // The helper comes from the same row or is removed; one chosen earlier doesn't stay for a
        // lesson.
        SVO.battle_helper = row.chara4_id.IsNullOrNullStringOrEmpty() ? null : new(row);
    }

    IEnumerator OpenScreen()
    {
        // Later stages only get the screen for a change of view; the tips belong to the first.
        if (!battle.IsFirstStage)
        {
            SA.m_ChangeViewLoadingCtrl.OpenRq();
            yield break;
        }
        if (SA.m_TipLoadingCtrl != null && SVO.user_data.HasLearnedToFight)
        {
            if (battle.IsCoop)
                SA.m_TipLoadingCtrl.OpenRqCoopBattle();
            else if (!SA.m_TipLoadingCtrl.IsOpen())
            {
                var leader = SA.m_BattleLoadingBarCtrl.LoadingCharacterCtrl;
                // The character on the loading screen is only decoration, so after 5 real seconds
                // the load goes on without it.
                var limit = new BattleLimit(5f);
                if (!leader.IsLoadPreMiniChara())
                    leader.LoadingChara();
                while (!leader.IsLoadPreMiniChara() && !limit.IsOver)
                    yield return null;
                SA.m_BattleLoadingBarCtrl.LoadingCtrl.Init(0f);
                SA.m_TipLoadingCtrl.OpenRq(true);
                SA.m_TipLoadingCtrl.LoadingUIClose();
            }
        }
        SA.m_ChangeViewLoadingCtrl.CloseRq();
    }

    IEnumerator MakeGauges()
    {
        // Gauges from an earlier load are hidden and set to 0 instead of being made again.
        if (battle.BattleUILoading is { } gauges)
        {
            foreach (var gauge in gauges)
            {
                gauge.Node.Active = false;
                gauge.LoadingRate = 0f;
            }
            yield break;
        }
        Node? template = null;
        yield return LoadTemplate("BattleUILoading", found => template = found);
        // The list is set even if no template was found. SetMyLoadingRate then sees an empty list
        // and passes over it.
        battle.BattleUILoading = [];
        if (template == null)
            yield break;
        if (SVO.battle_coop_party is { } party)
        {
            foreach (var member in party.PlayerList)
            {
                var gauge = Node.Copy(template, SA.m_TipLoadingCtrl.UILoadingParent).Get<BattleUILoading>()!;
                gauge.Init(member.user_name, member.loading_rate, true);
                // Read before the gauge is added, so the count equals its coming index: with two
                // gauges already there, the own one is at 2.
                if (member.self)
                    myLoadinIndex = battle.BattleUILoading.Count;
                battle.BattleUILoading.Add(gauge);
            }
            yield break;
        }
        var own = Node.Copy(template, battle.UILoadingParent).Get<BattleUILoading>()!;
        own.Init("", 0f, false);
        battle.BattleUILoading.Add(own);
    }

    /// <summary>
    /// Shows the rate on the own gauge if there is one, and also sends it to the room or, outside a
    /// room, to the loading bar.
    /// </summary>
    void SetMyLoadingRate(float rate)
    {
        if (battle.BattleUILoading is { } gauges && myLoadinIndex < gauges.Count)
            gauges[myLoadinIndex].LoadingRate = rate;
        if (battle.IsCoop)
            SA.m_PhotonNetworkCtrl.SendLoadingRate(rate);
        else if (SA.m_BattleLoadingBarCtrl != null)
            SA.m_BattleLoadingBarCtrl.LoadingCtrl.LoadingRate = rate;
    }

    /// <summary>
    /// Turns the callback into something that can be yielded. The template, or null, is handed over
    /// before the flag is set, so the caller has its answer when the wait ends; a callback that
    /// comes at once costs no frame.
    /// </summary>
    static IEnumerator LoadTemplate(string name, Action<Node?> took)
    {
        var isLoaded = false;
        ResourceUtil.LoadBattlePrefab(name, (_, template) =>
        {
            took(template);
            isLoaded = true;
        }, false);
        while (!isLoaded)
            yield return null;
    }

    /// <summary>
    /// Calls took only when the panel was made. Otherwise it logs and ends normally, so callers to
    /// whom the panel matters must test their field.
    /// </summary>
    IEnumerator MakePanel<T>(string name, Action<T> took) where T : Component
    {
        Node? template = null;
        yield return LoadTemplate(name, found => template = found);
        if (template != null && Node.Copy(template, battle.UIParent).Get<T>() is { } panel)
            took(panel);
        else
            Log.Error($"{name}: no such panel");
    }

    IEnumerator MakeHud()
    {
        yield return MakePanel<BattleUI>("BattleUI", ui => battle.m_BattleUI = ui);
        if (battle.m_BattleUI == null)
            yield break;
        var (chapter, quest) = (SVO.battle_quest!.chapter_id, SVO.battle_quest.quest_id);
        // Lessons hang below the left buttons, and only in a quest that has a tutorial battle.
        if (tutorial_battle_mast_Proxy.HasTutorialBattle(chapter, quest) && Resources.Load<Node>("Tutorial/TutorialManager") is { } lessons)
            Node.Copy(lessons, battle.m_BattleUI.LeftButtonPanel.Node);
        battle.m_BattleUI.Fade(false, 0f, false, false);
        battle.m_BattleUI.PlayWipeAnimation(BattleUI.WipeType.ForceClose, false);
    }

    /// <summary>
    /// Each manager is made only if missing, so later stages keep the same ones. Whether the quest
    /// is a tutorial is asked again each time.
    /// </summary>
    void MakeManagers()
    {
        if (battle.EnemyManager == null)
            battle.EnemyManager = new();
        if (battle.EffectManager == null)
            battle.EffectManager = new();
        if (battle.m_AdventureCtrl == null)
            battle.m_AdventureCtrl = battle.Node.Ensure<BattleAdventureCtrl>();
        if (battle.TutorialCtrl == null)
            battle.TutorialCtrl = battle.Node.Ensure<BattleTutorialCtrl>();
        battle.IsTutorialBattle = SVO.battle_quest is { } quest && tutorial_battle_mast_Proxy.HasTutorialBattle(quest.chapter_id, quest.quest_id);
        if (!battle.IsFirstStage)
            battle.m_BattleUI.Screenfade.Reset();
    }

    /// <summary>
    /// Manager and coins sit on one copied node. If the template is missing both stay null, which
    /// CoroutineLoad tests.
    /// </summary>
    IEnumerator MakeRace()
    {
        Node? template = null;
        yield return LoadTemplate("BattlePvpManager", found => template = found);
        if (template == null)
            yield break;
        var race = Node.Copy(template, battle.Node);
        (battle.PvpManager, battle.PvpCoinCtrl) = (race.Get<BattlePvpManager>(), race.Get<BattlePvpCoinCtrl>());
        yield return MakePanel<BattlePvpUICtrl>("BattlePvpUI", panel => battle.PvpUICtrl = panel);
    }

    /// <summary>What flew or shone on the stage before.</summary>
    IEnumerator SweepField()
    {
        battle.DestroyAllBullets();
        // The frame in between lets the destroyed bullets disappear, so that RemoveAll finds them
        // as null.
        yield return null;
        foreach (var player in battle.AllPlayer)
            player.BulletList.RemoveAll(static bullet => bullet == null);
        // The loop walks a copy because DestroySelf may change the list. Effects whose parent is
        // not EffectParent aren't destroyed here, only forgotten when the list is cleared.
        foreach (var effect in battle.Effects.ToArray())
            if (effect != null && effect.Node.Parent == battle.EffectParent)
                effect.DestroySelf(false);
        battle.Effects.Clear();
    }

    IEnumerator MakeParty()
    {
        var party = SVO.battle_party!;
        // Three slots are tried. An empty one is passed over but still moves the gauge, which goes
        // 0.1, 0.2, 0.3.
        for (var slot = 0; slot < 3 && !isPlayerMade; slot++)
        {
            if (party.GetByInex(slot) is { } chara)
            {
                var player = NewPlayer();
                yield return player.Init(battle, CHARACTER_TYPE.PLAYER, (ushort)slot, chara, party.leader_chara, SVO.battle_helper?.m_HelperChara,
                    null, null, battle.m_BattleUI, slot - 1, SVO.battle_quest!.chapter_id, SVO.battle_quest.quest_id, null, SVO.user_id, null);
                if (!player.IsInit)
                {
                    battle.Fail(APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE);
                    yield break;
                }
                battle.AddPartyMember(player);
                SVO.m_QuestRegisterBattleVO.AddParty(player.Id, 0);
            }
            SetMyLoadingRate(0.1f + 0.1f * slot);
        }
        isPlayerMade = true;
        // Stands outside the guard of the loop, because the friend may join on a later stage: with
        // FriendAppearMap at 2, stage 1 goes without and stage 2 loads the friend. The test for
        // null keeps a second one from coming.
        if (battle.Friend == null && SVO.battle_helper is { m_HelperChara: { } friendChara } helper && battle.m_StageNo >= SVO.battle_quest!.FriendAppearMap)
            yield return CoroutineLoadFriend(helper, friendChara);
        SetMyLoadingRate(Define.LOADING_RATE_FRIEND);
    }

    /// <summary>
    /// Makes the helper's character as an NPC with dummy input. Unlike in MakeParty, a failed Init
    /// only removes the copy and doesn't stop the battle.
    /// </summary>
    IEnumerator CoroutineLoadFriend(HelperVO battle_helper, CharaVO chara)
    {
        var friend = NewPlayer();
        yield return friend.Init(battle, CHARACTER_TYPE.NPC, FRIEND_UNIT_ID, chara, SVO.battle_party!.leader_chara,
            chara, battle_helper.user_name, battle_helper.award_id, new BattleInputDummy(), -1,
            SVO.battle_quest!.chapter_id, SVO.battle_quest.quest_id, null, battle_helper.user_id, null);
        if (!friend.IsInit)
        {
            // The party can do without help.
            EngineObject.Destroy(friend.Node);
            yield break;
        }
        // The owner's name is appended once Init has succeeded, to tell whose character it is.
        friend.Name += $"({battle_helper.user_name})";
        battle.AddFriend(friend);
    }

    /// <summary>
    /// Makes one character for each member, in the order of the list, which also gives the unit
    /// numbers. Only the own one is a PLAYER with the HUD as input; the others get dummy input, and
    /// a computer is a PHOTON_NPC.
    /// </summary>
    IEnumerator MakeRoom()
    {
        var members = SVO.battle_coop_party!.PlayerList;
        SA.m_PhotonNetworkCtrl.UpdatePlayerPhaseEverywhere(CoopPlayerVO.PHASE_BATTLE_LOADING);
        for (var i = 0; i < members.Count && !isPlayerMade; i++)
        {
            var member = members[i];
            // In place of somebody whom no table knows, and without whom nobody could begin.
            if (member.chara?.m_chara_mast_VO is null)
                member.chara = SVO.battle_coop_party.player.chara;
            var player = NewPlayer();
            yield return player.Init(battle, member.self ? CHARACTER_TYPE.PLAYER : member.npc ? CHARACTER_TYPE.PHOTON_NPC : CHARACTER_TYPE.PHOTON_PLAYER,
                (ushort)i, member.chara!, null, null,
                member.self ? null : member.user_name, member.self ? null : member.award_id, member.self ? battle.m_BattleUI : new BattleInputDummy(), -1,
                SVO.battle_quest!.chapter_id, SVO.battle_quest.quest_id, null, member.user_id, members);
            if (!player.IsInit)
            {
                battle.Fail(APIErrorDialogCtrl.ERROR_CODE_NOT_EXIST_FILE);
                yield break;
            }
            // He may have left while his person was fetched.
            if (member.npc && player.CharacterType == CHARACTER_TYPE.PHOTON_PLAYER)
                player.SetNpc();
            // Only strangers in a race run as shadows.
            player.IsRunningShadow = battle.IsOsd && member.IsStranger;
            battle.AddRoomMember(player, member.self);
            // Goes from 0.1 to 0.4: with four members the first gives 0.175. The product with 0.3
            // comes first, so the division isn't one of whole numbers.
            SetMyLoadingRate(0.1f + 0.3f * (i + 1) / members.Count);
        }
        isPlayerMade = true;
        // The cores must exist for all members before they can be attached to the characters.
        yield return SA.m_PhotonNetworkCtrl.IsCreatedPlayerCores(members.Count);
        SA.m_PhotonNetworkCtrl.AttachCoopCoreToBattleCharacter(battle.AllPlayer);
    }

    /// <summary>Short words for each other, over whoever says them.</summary>
    IEnumerator MakeChat()
    {
        RadioChatCtrl.Create(battle.UIRadioChatParent, battle.OnRecieveRadioChatMessage,
            battle.IsOsdVs ? OutGameConst.EVENT_TYPE_PVP : battle.IsOsdCoop ? OutGameConst.EVENT_TYPE_PVP2 : OutGameConst.EVENT_TYPE_COOP);
        battle.UIRadioChatParent.Active = false;
        var isLoaded = false;
        ResourceUtil.LoadUIPrefab("CommonUI/BalloonPopupPrefab", template =>
        {
            // Set even if there is no template; the chat then lacks balloons, but the load goes
            // on.
            isLoaded = true;
            if (template != null)
                foreach (var player in battle.AllPlayer)
                    player.SetBalloonPopup(template);
        });
        while (!isLoaded)
            yield return null;
    }

    /// <summary>
    /// The copy is bare: the caller must run Init, check IsInit, and only then add it to the
    /// battle.
    /// </summary>
    BattlePlayer NewPlayer() => Node.Copy(battle.PlayerPrefab.Node, battle.Node).Get<BattlePlayer>()!;

    IEnumerator PrepareStage()
    {
        if (battle.EnemyManager.ExistsSignboard())
            battle.m_BattleUI.LoadSideboard();
        else
            battle.m_BattleUI.DeleteSideboard();
        // On a stage that scrolls the other way, both wipes change direction too.
        var isReverse = Map.BattleStageParam!.m_ReverseScroll;
        battle.OpenWipeType = isReverse ? BattleUI.WipeType.OpenLeftToRight : BattleUI.WipeType.OpenRightToLeft;
        battle.CloseWipeType = isReverse ? BattleUI.WipeType.CloseLeftToRight : BattleUI.WipeType.CloseRightToLeft;
        // The index counts from 0, the display from 1.
        battle.m_BattleUI.ShowMapNum(Map.CurrentMapIndex + 1, Map.AllMapNum);
        if (Map.BattleStageParam.m_BreakFieldBattle)
            Map.ChangeLevel(Map.Level);
        SetMyLoadingRate(Define.LOADING_RATE_ENEMY);
        // A panel from an earlier stage is reset. A new one is made only if some map can run out
        // of time, or for a race.
        if (battle.m_TimeUp != null)
            battle.m_TimeUp.Reset(null);
        else if (Map.IsTimeUpConditionAnyMap || battle.IsOsd)
            yield return MakePanel<BattleUITimeUp>("BattleUITimeUp", panel => battle.m_TimeUp = panel);
        if (battle.IsCoop && battle.m_RetireLimit == null)
            yield return MakePanel<BattleUIRetireLimit>("BattleUIRetireLimit", panel => (battle.m_RetireLimit = panel).Init());
    }

    /// <summary>
    /// Gathers the names this stage needs, then loads them together. A race leaves out RoundCall,
    /// since LoadRaceEffects brings its own; boss, gimmick and rare waves add theirs.
    /// </summary>
    IEnumerator LoadCommonEffects()
    {
        List<string> names =
        [
            .. battle.IsOsd ? (string[])[] : ["RoundCall"], "Focus_line", "SpineGuard", "CriticalHit", "GrabGuide",
            .. Map.IsBoss ? (string[])["CutInBossAppear"] : [], "GuardBreak",
            .. Map.IsGimmickWave ? (string[])["DefenseAppear"] : [], "Drop",
        ];
        if (Map.CurrentMapParam.Alive() is { } map && map.IsRareEnemyAppear)
            names.Add(map.GetRareWaveEffectName());
        yield return battle.EffectManager.LoadAll(names, CACHE_FLAG.PLAYER);
        SetMyLoadingRate(Define.LOADING_RATE_EFFECT);
    }

    IEnumerator LoadRaceEffects()
    {
        yield return battle.EffectManager.LoadAll(
            [Define.PVP_GOAL_EFFECT, Define.PVP_CONFETTI_EFFECT, Define.PVP_GOAL_FIREWORKS_EFFECT, Define.PVP_ROUND_CALL_EFFECT], CACHE_FLAG.PLAYER);
        // Loaded in full only if PreLoadGimmick answers false.
        if (!battle.EnemyManager.PreLoadGimmick(Define.PVP_ITEM_COIN_BOM, CACHE_FLAG.PLAYER))
            yield return battle.EnemyManager.LoadOneGimmick(Define.PVP_ITEM_COIN_BOM, CACHE_FLAG.PLAYER);
        // Ids without a row in the buff table are passed over.
        foreach (var id in battle.PvpManager!.SpiderWebDebuffs)
            if (battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(id) is { } row)
                yield return battle.EffectManager.LoadBuff(row, CACHE_FLAG.PLAYER);
    }

    /// <summary>Only racers need a plan of the ways. Without one they go straight ahead.</summary>
    IEnumerator LoadNavMesh()
    {
        if (battle.IsOsd && Map.BattleStageParam!.m_NavMeshName != "")
        {
            var isLoaded = false;
            ResourceUtil.LoadNavMeshScene(Map.BattleStageParam.m_NavMeshName, scene =>
            {
                // No scene means nothing to load. The flag must still be set, or the loop below
                // would wait forever.
                if (scene is null)
                {
                    isLoaded = true;
                    return;
                }
                Scenes.Load(scene, SceneMode.Additive, () =>
                {
                    // Stored only after the scene is loaded, so the next call of CoroutineLoad
                    // unloads just what is really there.
                    battle.m_AdditiveSceneName = scene;
                    isLoaded = true;
                });
            });
            while (!isLoaded)
                yield return null;
        }
        yield return Wait.FrameEnd;
    }

    /// <summary>Where the camera begins.</summary>
    Vector3 PlaceParty()
    {
        var isReverse = Map.BattleStageParam!.m_ReverseScroll;
        var places = Map.FieldParam!.GetStartPos();
        var area = Map.FieldParam.MoveArea;
        for (var i = 0; i < battle.FieldPlayers.Count; i++)
        {
            var player = battle.FieldPlayers[i];
            // With more players than places, those left over share the last one; with no places at
            // all, everybody stands at the origin.
            var place = places.Length > 0 ? places[Math.Min(i, places.Length - 1)] : default;
            // Mirrors the place within the area: with edges at 2 and 20, an X of 5 lies 3 from the
            // left and becomes 17, 3 from the right.
            if (isReverse)
                place.X = area.XMax - (place.X - area.X);
            player.SetPos(place);
            player.InitialStagePos = place;
            // The dead get a place too, but keep their mode and don't start.
            if (player.IsDead)
                continue;
            player.IsLeft = isReverse;
            player.ModeChange(CHARA_MODE.START);
        }
        return battle.FieldPlayers is [var first, ..] ? first.Node.Position : default;
    }

    IEnumerator PrepareHud(bool isFirstLoad)
    {
        var ui = battle.m_BattleUI;
        // Buttons and race panels are set up once, on the first load. This needs battle.Player, so
        // the party must have been made before.
        if (isFirstLoad)
        {
            ui.Init(battle.Player!, "", battle.QuestMast?.quest_name ?? "");
            var race = battle.PvpUICtrl;
            if (race != null)
                race.Init(battle.UIParent, ui);
            ui.PauseButton.SetOnPointerClickCallback(battle.OnPauseOrRetireMenu);
            if (race != null)
                race.MiniMap!.ReflectPlayerParam();
            ui.AutoButton.SetOnPointerClickCallback(battle.OnAuto);
            yield return ui.LoadBattleExtraUI();
        }
        ui.ResetAllLastTime();
        // With forced auto play, the player's buttons are greyed out on each stage.
        if (SVO.battle_quest is { AutoFlag: BattleQuestAutoFlag.FORCE_AUTO })
            ui.SetAllButtonGrayout(true, false);
        if (battle.EffectManager.IsExistScreenCaptureEffect || battle.IsOsd)
            ui.ScreenCaptureEffect.Init(battle.EffectManager.IsExistScreenCaptureEffect, battle.IsOsd);
    }

    IEnumerator LoadSounds()
    {
        // Counts the callbacks still to come: two from the streaming asset, three otherwise. The
        // number is set before the load starts, because a callback may come at once.
        var waiting = 2;
        void Heard() => waiting--;
        if (battle.IsStreamingAssetTutorialBattle)
            battle.SoundManager.LoadStartFromStreamingAsset(Heard, Heard);
        else
        {
            waiting = 3;
            battle.SoundManager.LoadStart(Heard, Heard, Heard);
        }
        // One limit covers all the waits here: if the first takes 12 seconds, 3 are left for the
        // songs. When time is up, the battle begins even if sounds are missing.
        var limit = new BattleLimit(15f);
        while (waiting > 0 && !limit.IsOver)
            yield return null;
        SetMyLoadingRate(Define.LOADING_RATE_SE);
        var sounds = SA.m_SoundManagerCtrl;
        // The external music is fetched only if it isn't loaded yet, and not for a streaming asset
        // tutorial.
        if (!battle.IsStreamingAssetTutorialBattle && !sounds.IsLoadSoundData(Adx2Const.CATEGORY.BGM, "external_bgm"))
        {
            sounds.LoadExternalBgm();
            while (sounds.m_IsLoading && !limit.IsOver)
                yield return null;
        }
        // Only the song of a character needs a load of its own; without a song there is nothing to
        // do.
        if (Map.BattleStageParam!.m_BgmId is { } song && Adx2Const.IsCharaSongBGMKey(song))
        {
            var isLoaded = false;
            sounds.LoadCharaSongBgmAsync(song, () => isLoaded = true);
            while (!isLoaded && !limit.IsOver)
                yield return null;
        }
    }

    /// <summary>Everybody begins at the same time; a computer is ready when its master is.</summary>
    IEnumerator AwaitOthers()
    {
        // A computer's index counts from 1 and the gauges from 0, so index 2 fills gauge 1. An
        // index outside the list is ignored.
        foreach (var computer in SVO.battle_coop_party!.sub_players.Where(static member => member.npc))
            if (battle.BattleUILoading?.ElementAtOrDefault(computer.index - 1) is var gauge && gauge != null)
                gauge.LoadingRate = Define.LOADING_RATE_END;
        yield return battle.CoroutineWaitCoopPlayerPhase(CoopPlayerVO.PHASE_BATTLE_READY_START);
    }

    void Finish()
    {
        foreach (var gauge in battle.BattleUILoading ?? [])
            gauge.Node.Active = false;
        var story = ChooseStory();
        // After a retry the story of the first map isn't told again. The flag is used up here, so
        // it counts for one load only.
        if (SVO.m_BattleRetriedFlg && Map.CurrentMapIndex == 0)
        {
            SVO.m_BattleRetriedFlg = false;
            story = null;
        }
        // Stored before the mode changes to ADV_INIT below, so the request is there when that mode
        // begins.
        battle.m_RequestAdvParam = story;

        var map = Map.CurrentMapParam;
        // Music begins here unless the stage is newly entered and has a boss or a gimmick to keep
        // alive; such a stage starts in silence. An old entry plays its song in any case.
        if (!battle.IsNewEntryStage || !Map.IsBoss && (map == null || map.m_ClearCondition != CLEAR_CONDITION.GIMMICK_ALIVE))
        {
            battle.m_StageBgmID = Map.BattleStageParam!.m_BgmId;
            // With a story, the song isn't started here but given along as the one to restore.
            if (story is not null)
                story.RestoreBgm = battle.m_StageBgmID;
            else
                SA.m_SoundManagerCtrl.PlayBGM(battle.m_StageBgmID, 1f, Map.BattleStageParam.m_ReplayBgm);
        }
        else
        {
            battle.m_StageBgmID = null;
            SA.m_SoundManagerCtrl.StopAllBGM();
        }
        FPSManager.Set(FPSManager.MODE.BATTLE);
        battle.ModeChange(story is not null ? MODE.ADV_INIT : MODE.WAVE_IN_INIT);
        if (SVO.IsIphoneX())
            SA.m_CommonCanvasCtrl.SetActionIphoneXBackground(story is not null, false, true);
        // The loading screens and the touch mask go last, after the next mode is set.
        if (SA.m_TipLoadingCtrl != null)
            SA.m_TipLoadingCtrl.CloseRq();
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        SA.m_APILoadingCtrl.CloseRq();
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
    }

    /// <summary>
    /// No story if stories are skipped, in a room, or on a stage that isn't newly entered.
    /// Otherwise the boss story of the last map goes before that of the first map, so a quest with
    /// a single map and both tells only the boss story. Null means the wave begins directly.
    /// </summary>
    RequestAdvParam? ChooseStory()
    {
        if (battle.m_AdvSkipFlg || battle.IsCoop || !battle.IsNewEntryStage)
            return null;
        var scenario = battle.IsLastMap() && AdventureConst.mfIsExistMainScenario(battle.QuestMast, AdventureConst.enBattleScenario.BossMap)
            ? AdventureConst.enBattleScenario.BossMap
            : Map.CurrentMapIndex == 0 && AdventureConst.mfIsExistMainScenario(battle.QuestMast, AdventureConst.enBattleScenario.FirstMap)
            ? AdventureConst.enBattleScenario.FirstMap
            : (AdventureConst.enBattleScenario?)null;
        return scenario is { } kind ? new(kind, battle.ChangeWaveInInitMode, false) : null;
    }
}
