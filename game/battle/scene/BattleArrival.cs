using System.Collections;
using System.Globalization;
using System.Text;
using System.Text.Json;

namespace Tomoshibi;

/// <summary>Leaves behind what the quest page does when it sends a party out.</summary>
static class BattleArrival
{
    const int RefusedWish = 400;
    const int AsTheFormSays = -99;
    const int EnoughForCompany = 30;

    /// <param name="quest">
    /// Chapter and quest, or else the first for one alone or for company. The practice (t00001-q00001) and the prologue (a00001-q00001) bring their own party.
    /// </param>
    /// <param name="party">One to three people, the leader first. Who isn't there yet joins the account.</param>
    /// <param name="level">That of the whole party; 0 leaves them as they are.</param>
    /// <param name="sheets">They have woven so many sheets.</param>
    /// <param name="tools">Each of them carries these: a skill, something to wear, or one of both.</param>
    /// <param name="helper">Takes somebody along where the quest allows it.</param>
    /// <param name="shades">So many more stand there.</param>
    /// <param name="foes">They alone stand there, all at once; a level goes behind a colon: o02010:5,o07120.</param>
    /// <param name="spells">Rows of buffs; the first shades have one each.</param>
    /// <param name="drops">So many chests lie ready; below 0 as many as always.</param>
    /// <param name="stage">Begins there, at that map of it: each lesson can be entered alone.</param>
    /// <param name="ahead">So many levels are the shades above those of their stage.</param>
    /// <param name="room">Its leader fights with those who come with the same wish, instead of the party.</param>
    /// <param name="members">How many they are to be; helpers take the places that stay free.</param>
    /// <param name="line">How poor the line to the others is: milliseconds, how many more at times, and per cent that get lost, as in 100,30,2.</param>
    /// <param name="road">A race begins so far up its road.</param>
    /// <param name="coins">So many lie around where a race begins.</param>
    /// <param name="art">The great art can begin at once.</param>
    /// <param name="buffs">The log tells why each buff ends.</param>
    /// <param name="dice">The same number brings the same chances, here and at the server.</param>
    [Arrival(SQ.BATTLE)]
    internal static IEnumerator Arrive(string quest = "", int difficulty = 1, string party = "c01001,c00570,c01630", int level = 0,
        string tools = "", bool helper = true, int shades = 0, string foes = "", string spells = "", int dice = 1, int drops = -1, int stage = 1,
        int map = 1, int sheets = 0, int ahead = AsTheFormSays, string room = "", int members = 3,
        string line = "", int road = 0, int coins = 0, bool art = false, bool buffs = false)
    {
        if (quest == "")
            (quest, level) = room == "" ? ("a00002-q00001", level) : ("e02201-q00001", level == 0 ? EnoughForCompany : level);
        if (SA.m_SQManager.CurrectSQ is not (SQ.NONE or SQ.EMPTY))
            yield return LeaveScene();
        yield return Prepare(new { SVO.session, quest, difficulty, party, level, sheets, tools, dice, drops });
        yield return AskForPlayer();
        yield return ScreenlessLogIn.Call(static () => ItemBoxProxy.List(), ItemBoxProxy.m_List);

        BattleBuff.IsEndTold = buffs;
        Dice.Seed(dice);
        if (quest.StartsWith(OutGameConst.HIDE_TUTORIAL_QUEST, StringComparison.Ordinal))
            SetLesson(quest);
        else
            SetQuest(quest, difficulty, helper);
        if (ahead != AsTheFormSays && SVO.battle_quest?.m_battle_quest_rarity_VO is { } form)
            form.map_add_lv = ahead;
        var isGuest = SVO.battle_quest_list_type == OutGameConst.EVENT_TYPE_GUEST;
        if (isGuest)
            yield return ScreenlessLogIn.Call(static () => QuestProxy.TrialQuestStart(SVO.battle_quest!, "", null, null), QuestProxy.m_TrialQuestStart);
        else
            yield return ScreenlessLogIn.Call(static () => QuestProxy.QuestStart(false, "", null, false), QuestProxy.m_QuestStart);
        if (!isGuest && SVO.battle_party!.party_no != SVO.party_list.default_party_no)
            yield return ScreenlessLogIn.Call(static () => PartyProxy.SetDefault(SVO.battle_party, null, null), PartyProxy.m_SetDefault);
        // Whoever comes alone to what is done together has a room to himself, too.
        var isShared = CoopPartyVO.IsWithOthers(SVO.battle_quest_list_type);
        if (room == "" && isShared)
            (room, members) = ($"alone{SVO.user_id}", 1);
        if (room != "")
        {
            if (line != "" && line.Split(',').Select(static part => int.Parse(part, CultureInfo.InvariantCulture) / 1000.0)
                .ToArray() is [var delay, var jitter, var loss])
                PhotonNetworkCtrl.NewLine = () =>
                    new PoorRoomLine(new UdpRoomLine(), () => new(static () => Dice.Value) { Delay = delay, Jitter = jitter, Loss = loss * 10.0 });
            yield return CoopArrival.Meet(room, members, SVO.battle_party!.leader_chara!, isShared ? SVO.battle_quest_list_type : OutGameConst.EVENT_TYPE_COOP);
            (SVO.battle_party, SVO.battle_helper) = (null, null);
        }
        QuestProxy.SaveQuestPageHierarchy();
        SA.m_HeaderCtrl.CloseRq();
        SA.m_SQManager.ChangeSQ(SQ.QUEST_PAGE, false);
        Dice.Seed(dice);
        if (shades > 0 || spells != "")
            SA.m_SQManager.StartRoutine(Crowd(shades, spells.Split(',', StringSplitOptions.RemoveEmptyEntries)));
        if (art)
            SA.m_SQManager.StartRoutine(Charge());
        if (road > 0)
            SA.m_SQManager.StartRoutine(GoAhead(road));
        if (coins > 0)
            SA.m_SQManager.StartRoutine(Spill(coins));
        if (foes != "")
            SA.m_SQManager.StartRoutine(Replace(foes.Split(',')));
        if (stage > 1 || map > 1)
            SA.m_SQManager.StartRoutine(BeginAt(stage, map));
    }

    /// <summary>A page, a fight and a result give back their room and party when they go, so they go before there are new ones.</summary>
    static IEnumerator LeaveScene()
    {
        var hasLeft = false;
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        SA.m_SQManager.LoadAsync(SQ.EMPTY, () => hasLeft = true);
        while (!hasLeft)
            yield return null;
        SA.m_PhotonNetworkCtrl.Disconnect(null);
        while (SA.m_PhotonNetworkCtrl.IsConnected())
            yield return null;
        SVO.battle_coop_party = null;
    }

    static IEnumerator UntilLoading()
    {
        while (SQ_BattleCtrl.Instance == null || SQ_BattleCtrl.Instance.m_Mode != SQ_BattleCtrl.MODE.LOAD_INIT)
            yield return null;
    }

    static IEnumerator Replace(string[] foes)
    {
        yield return UntilLoading();
        SQ_BattleCtrl.Instance!.Map.StageLoaded += stage =>
        {
            var map = stage.MapParams[0];
            var wave = map.WaveParams[0];
            wave.EnemyParams = [.. map.WaveParams.SelectMany(static wave => wave.EnemyParams).Where(static placement => placement.IsEnemy).Take(foes.Length)];
            wave.EnemyNum = wave.EnemyParams.Length;
            (stage.MapParams, map.WaveParams, map.m_ClearCondition) = ([map], [wave], CLEAR_CONDITION.ALL_KILL);
            foreach (var (placement, foe) in wave.EnemyParams.Zip(foes))
            {
                placement.m_EnemyId = foe.Split(':')[0];
                placement.m_BossFlag = enemy_mast_Proxy.Get_enemy_mast_VO_From_enemy_id(placement.m_EnemyId) is { hp_gauge_num: > 0 };
                if (foe.Split(':') is [_, var level])
                    placement.m_Lv = int.Parse(level, CultureInfo.InvariantCulture);
            }
        };
    }

    static IEnumerator BeginAt(int stage, int number)
    {
        yield return UntilLoading();
        var battle = SQ_BattleCtrl.Instance!;
        battle.m_StageNo = stage;
        while (battle.m_Mode != SQ_BattleCtrl.MODE.WAVE_IN_LOOP)
            yield return null;
        for (var map = battle.Map; number > 1 && map.CurrentMapParam != null; number--)
        {
            map.ClearMap();
            if (map.NextMapParam.Alive() is not { } next)
                throw new ArgumentException("No such map");
            map.StartMap(next);
            foreach (var player in battle.FieldPlayers)
            {
                player.SetPos(player.InitialStagePos with { X = next.MoveArea.X + 2f });
                player.InitialStagePos = player.Node.Position;
            }
        }
        battle.m_BattleUI.ShowMapNum(battle.Map.CurrentMapIndex + 1, battle.Map.AllMapNum);
    }

    static IEnumerator UntilFighting()
    {
        while (SQ_BattleCtrl.Instance == null || SQ_BattleCtrl.Instance.m_Mode != SQ_BattleCtrl.MODE.BATTLE_LOOP)
            yield return null;
    }

    static IEnumerator GoAhead(int road)
    {
        yield return UntilFighting();
        foreach (var player in SQ_BattleCtrl.Instance!.FieldPlayers)
            player.SetPos(player.Node.Position with { X = road });
    }

    static IEnumerator Spill(int coins)
    {
        yield return UntilFighting();
        yield return null;
        var place = SQ_BattleCtrl.Instance!.Player!.Node.Position;
        for (var i = 0; i < coins; i++)
            SA.m_PhotonNetworkCtrl.SendCreateCoin(place + new Vector3(4f + i % 10 * 0.4f, 0.3f, i / 10 % 10 * 0.4f - 1.8f), 1, 0f);
    }

    static IEnumerator Charge()
    {
        yield return UntilFighting();
        SQ_BattleCtrl.Instance!.Player!.ChargeSuperSkillNum(1f);
    }

    static IEnumerator Crowd(int shades, string[] spells)
    {
        const string Small = "o00010";
        yield return UntilFighting();
        var map = SQ_BattleCtrl.Instance!.Map;
        for (var i = 0; i < shades; i++)
            map.AddExEnemy(Small, 30, new(4f + i % 7 * 0.9f, 0f, i / 7 * 1.5f - 1.5f), true, 0, CHARA_MODE.WAIT);
        for (var i = 0; i < Math.Min(spells.Length, map.Enemies.Count); i++)
            if (battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(spells[i]) is { } row)
            {
                yield return SQ_BattleCtrl.Instance.EffectManager.LoadBuff(row, CACHE_FLAG.STAGE);
                map.Enemies[i].AttachBuff(null, null, null, row, 1f, 60f, out _, false, null);
            }
    }

    /// <summary>The servers that come with the game put the account in order. Others don't, and the battle begins with what is there.</summary>
    internal static IEnumerator Prepare(object sortie)
    {
        HttpAnswer? answer = null;
        Http.PostForm(ServerSettings.LiveAddress + "/sortie", [new("sortie", JsonSerializer.Serialize(sortie))], 0f, came => answer = came);
        while (answer is null)
            yield return null;
        if (answer.Status == RefusedWish)
            throw new ArgumentException($"No such battle: {Encoding.UTF8.GetString(answer.Body)}");
    }

    /// <summary>The player and what he has, as the server has just put it in order.</summary>
    internal static IEnumerator AskForPlayer()
    {
        SVO.m_CallAccessoryProxyList = SVO.m_CallCharaProxyList = SVO.m_CallItemBoxProxyList = SVO.m_CallPartyProxyList = false;
        yield return ScreenlessLogIn.Call(MemberProxy.GetUserData, MemberProxy.m_GetUserData);
        yield return ScreenlessLogIn.Call(static () => AccessoryProxy.List(), AccessoryProxy.m_List);
        yield return ScreenlessLogIn.Call(static () => QuestProxy.List(null, null), QuestProxy.m_List);
        yield return ScreenlessLogIn.Call(CharaProxy.List, CharaProxy.m_List);
        yield return ScreenlessLogIn.Call(static () => QuestProxy.Helper(null, null), QuestProxy.m_Helper);
        yield return ScreenlessLogIn.Call(static () => PartyProxy.List(null, null, false), PartyProxy.m_List);
    }

    internal static void SetQuest(string id, int difficulty, bool withHelper)
    {
        var (chapter, quest) = SVO.main_quests.SelectMany(static part => part.quests).Concat(SVO.event_chapters.SelectMany(static entry => entry.chapter))
            .SelectMany(static chapter => chapter.quest.Values.Concat(chapter.free_quest.Values)
                .SelectMany(static list => list).Select(quest => (chapter, quest)))
            .First(entry => $"{entry.quest.chapter_id}-{entry.quest.quest_id}" == id && entry.quest.difficulty == difficulty);
        SVO.battle_quest_list_type = chapter.event_type ?? "";
        SVO.battle_quest = quest;
        SVO.battle_party = quest.IsPrologueChapter() ? PartyVO.CreatePrologueParty(RowOf(id))
            : quest.GetGuestCharaId() is var guest && !guest.IsNullOrNullStringOrEmpty() ? new(guest)
            : SVO.party_list.party[^1];
        SVO.battle_helper = withHelper && !quest.IsPrologueChapter() && quest.m_battle_quest_mast_VO is { is_helper: not 0 }
            ? SVO.helper_list.FirstOrDefault() : null;
        if (SVO.battle_helper is { } helper)
            helper.m_HelperFavoriteCharaIndex = FavoriteCharaIndex.SUB_DEFAULT;
        SVO.m_QuestDifficulty = difficulty;
        SVO.m_SelectQuestPartNo = quest.part_no;
    }

    /// <summary>The page starts the practice by itself, with whoever of its party the player has.</summary>
    static void SetLesson(string id)
    {
        var ids = id.Split('-');
        SVO.battle_quest = new() { part_no = 1, chapter_id = ids[0], quest_id = ids[1] };
        SVO.battle_quest.GetClientMaster();
        SVO.battle_party = new(RowOf(id)) { party_no = 1 };
        SVO.battle_helper = null;
        for (var i = 0; i < SVO.battle_quest_randoms.Length; i++)
            SVO.battle_quest_randoms[i] = Dice.Range(0, 100);
    }

    static tutorial_party_mast_VO RowOf(string stage) => tutorial_party_mast_Proxy.GetTutorialPartyByStageId(stage)!;
}
