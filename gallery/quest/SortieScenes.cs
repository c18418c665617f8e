/*
 * Shows the party panel before a sortie, the list of helpers and several dialogs around them, with
 * data made up here. Each scene waits for WithTables and builds its view in Ready. The party
 * scenes go through Show, which writes the boost and the quest type into the static SVO and copies
 * the panel; the panel is then filled and handed to Open. Open sets quest and mode, opens the
 * panel and adds Arrows, which waits for it to be open.
 */
namespace Tomoshibi.Gallery;

/// <summary>The party before it leaves, in its kinds. Start with --installed.</summary>
static class SortieScenes
{
    /// <summary>One of the player's parties with a helper; the arrows turn the page.</summary>
    [GalleryScene]
    static void Party() => Show("", panel =>
    {
        PartyVO[] parties = [Of(1, "c01001", "c00570", "c01630"), Of(2, "c00130", "", "c01001"), Of(3, "c01630", "c00130", "")];
        // Both are captured by the local function below: shown remembers the page between clicks,
        // and the helper stays the same on every page.
        var (shown, helper) = (0, new HelperVO { favorite = new(Somebody("c00130", 52)) });
        Make(panel, parties[0], helper, "");
        panel.m_ArrowLeftButton.SetOnPointerClickCallback(() => Turn(-1, QuestPartyGroupCtrl.SLIDE_MODE.RIGHT_OUT));
        panel.m_ArrowRightButton.SetOnPointerClickCallback(() => Turn(1, QuestPartyGroupCtrl.SLIDE_MODE.LEFT_OUT));

        void Turn(int step, QuestPartyGroupCtrl.SLIDE_MODE mode)
        {
            // The length is added because the remainder of a negative number is negative in C#.
            // From page 0 a step of -1 gives (0 - 1 + 3) % 3 = 2, and from page 2 a step of 1
            // gives 6 % 3 = 0.
            shown = (shown + step + parties.Length) % parties.Length;
            // Later pages only slide in on the panel that was made once; Make and Open are not run
            // again.
            panel.SetSlide(parties[shown], helper, mode);
        }
    });

    /// <summary>Nobody has been asked to come along yet.</summary>
    [GalleryScene]
    static void PartyWithoutHelper() => Show("", static panel => Make(panel, Of(4, "c01001", "", ""), null, ""));

    /// <summary>The party of a battle room.</summary>
    [GalleryScene]
    static void PartyOfRoom() => Show("E6", static panel => Make(panel, Of(10, "c01001", "", "c00570"), null, "E6"));

    /// <summary>Three players; the second still chooses.</summary>
    [GalleryScene]
    static void PartyOfPlayers() => Show("U", static panel =>
    {
        var company = new CoopPartyVO { player = new() { chara = Somebody("c01001", 45), phase = CoopPlayerVO.PHASE_MATCHING_READY } };
        company.sub_players.Add(new() { chara = Somebody("c00570", 60), user_name = "夜番のトメキチ", phase = CoopPlayerVO.PHASE_MATCHING_ORGANAZING });
        // A company of players is filled by a different overload of the panel's Make, so this
        // scene goes round the Make below and has to choose the display mode itself.
        panel.Make(company, Quest, null, false, "U");
        Open(panel, QuestPartyGroupCtrl.DISP_MODE_SINGLE);
    });

    /// <summary>Who offers to come along; the tabs change whom they lend.</summary>
    [GalleryScene]
    static void Helpers() => Build.Canvas().Add<WithTables>().Ready = static () =>
    {
        // The canvas outside carries only the component that waits; what is seen is built on this
        // second one.
        var canvas = Build.Canvas("Page");
        Build.Image(canvas, Resources.Load<Sprite>("quest/place"), 0, 0, 1640, 750);
        var place = new Node("Lists", canvas)
        {
            AnchorMin = new(1f, 0f), AnchorMax = Vector2.One, Pivot = new(1f, 0.5f), AnchoredPosition = new(0f, -32f), SizeDelta = new(894f, -64f)
        };
        string[] people = ["c00130", "c01001", "c01630", "c00570"];
        // The index makes the helpers differ: ranks run from 18 to 21 and levels are 40, 47, 54
        // and 61, while only the second has an award. All are in SVO before the list control is
        // copied and filled.
        foreach (var (i, id) in people.Index())
            SVO.helper_list.Add(new()
            {
                user_name = "夜番のトメキチ", rank = 18 + i, relation = i, award_id = i == 1 ? "aw0002" : "", favorite = new(Somebody(id, 40 + 7 * i))
            });
        var list = Build.Copy<QuestHelperListCtrl>("quest/sortie/helper_list", place);
        list.Node.Active = true;
        // InitTab gets the starting tab and what to do on a change: mark the tab with that index,
        // then fill the list for it.
        list.InitTab(FavoriteCharaIndex.SUB_DEFAULT, index =>
        {
            list.ChangeSelectedTab(index);
            list.UpdateList(index);
        });
        list.Init(Quest);
        // The first filling is asked for here, for the same tab that InitTab was given.
        list.UpdateList(FavoriteCharaIndex.SUB_DEFAULT);
        list.OpenRq();
        list.Node.Add<Times>();
    };

    [GalleryScene]
    static void Boosts() => Build.Canvas().Add<WithTables>().Ready = static () =>
    {
        (SVO.user_data.silver_coin, SVO.user_data.gold_coin) = (1_234_567, 3);
        SVO.gold_shop.gold_shop_list.Add(new() { category = "expboost", silver_coin = 200, gold_coin = 20, apply_num = 1 });
        // The component sits somewhere below the copied node, so it is searched for; First throws
        // if there is none.
        var dialog = Build.Copy("quest/sortie/boost_dialog", Build.Canvas("Page")).GetAll<QuestBoostRecoverDialogCtrl>(true).First();
        dialog.SetActive(true);
        dialog.Init(dialog.CloseRq, dialog.CloseRq, dialog.CloseRq);
        dialog.OpenRq();
    };

    /// <summary>The parties that a room remembers; the last quest has none.</summary>
    [GalleryScene]
    static void History() => Build.Canvas().Add<WithTables>().Ready = static () =>
    {
        const string Chapter = "a00002";
        // Gives q00001 to q00004, all in the chapter that the room's maps use as their key.
        List<QuestVO> quests = [.. Enumerable.Range(1, 4).Select(static i => new QuestVO { chapter_id = Chapter, quest_id = $"q0000{i}" })];
        SVO.event_chapters.Add(new()
        {
            event_id = "ev",
            chapter = [new() { chapter_id = Chapter, free_quest = { [1] = quests } }, new() { chapter_id = "a00003" }, new() { chapter_id = "a00004" }]
        });
        // Keys join chapter and quest, as in "a00002-q00001". Three of the four quests get an
        // entry; the empty string in the middle of a party is a place without a character.
        var last = quests.Take(3).ToDictionary(static quest => $"{Chapter}-{quest.quest_id}", static _ => (string?[])["c01001", "", "c00570"]);
        // The chapter's map is handed over twice, once with all three entries and once as a copy
        // with only two, so that the quests differ in what the room holds for them.
        SVO.continual_battle_room = new("ev", [], [], new() { [Chapter] = last }, [], new() { [Chapter] = last.Take(2).ToDictionary() }, "");
        var dialog = Build.Copy<SortieHistoryDialogCtrl>("quest/sortie/history", Build.Canvas("Page"));
        // The dialog is named inside its own callback; that works because the callback runs only
        // with the variable already assigned.
        dialog.Init("ev", dialog.CloseRq, index =>
        {
            dialog.ChangeAreaButtonSprite(index);
            dialog.ChangeViewArea(index);
        });
        dialog.OpenRq();
    };

    /// <summary>A room is won quest by quest, then as a whole.</summary>
    [GalleryScene]
    static void RoomWon() => Build.Canvas().Add<WithTables>().Ready = static () =>
    {
        var canvas = Build.Canvas("Page");
        Build.Backdrop(canvas);
        var gauge = Build.Copy<ContinualBattleRoomSuppressionGaugeCtrl>("quest/sortie/room_gauge", canvas);
        gauge.Node.Active = true;
        gauge.Init(0.335f, false);
        gauge.OpenRq();
        gauge.StartAnimation(0.8f);
        var won = Build.Copy<ContinualBattleRoomTotalSuppressionViewCtrl>("quest/sortie/room_won", canvas);
        won.Node.Active = true;
        won.Init(null);
        won.PlaySpine();
    };

    [GalleryScene]
    static void RoomCertificate() => Build.Canvas().Add<WithTables>().Ready = static () =>
    {
        var dialog = Build.Copy<ContinualBattleRoomAllClearDialogCtrl>("quest/sortie/room_certificate", Build.Canvas("Page"));
        var room = new ContinualBattleRoomVO("ev", [], [], [], [], [], "");
        room.SetCert(["r00001", "r00101", "r00002", "r00102", "r00003", "r00103", "r00004", "r00005"], "c01001", "c01001", 12, 34);
        dialog.Node.Active = true;
        dialog.Init("ev", room, () => dialog.CloseRq(null));
        dialog.OpenRq(null);
    };

    /// <summary>
    /// Every read builds a new object, so Make and Open hand the panel two equal quests, not the
    /// same one. A change made to one of them does not reach the other.
    /// </summary>
    static QuestVO Quest
    {
        get
        {
            var quest = new QuestVO { chapter_id = "a00002", quest_id = "q00001", mission_clear = [true, true, false], cost = 6 };
            quest.GetClientMaster();
            return quest;
        }
    }

    static void Show(string eventType, Action<QuestPartyGroupCtrl> fill) => Build.Canvas().Add<WithTables>().Ready = () =>
    {
        // The static values are written before the panel is copied and filled. The boost's last
        // argument is counted from the present time, so it lies ahead whenever the scene is
        // opened.
        SVO.user_data.exp_boost = new(2, 3, 3600, TimeUtil.GetNowUnixTimeStamp() + 754_000);
        SVO.m_IsExpBoost = true;
        SVO.battle_quest_list_type = eventType;
        fill(Build.Copy<QuestPartyGroupCtrl>("quest/sortie/party"));
    };

    static void Make(QuestPartyGroupCtrl panel, PartyVO party, HelperVO? helper, string eventType)
    {
        panel.Make(party, helper, eventType, Quest, false, true, null, null, null);
        // The event type chooses the mode: "" gives DISP_MODE_MULTI, while "E6" from the battle
        // room gives DISP_MODE_SINGLE.
        Open(panel, eventType.Length == 0 ? QuestPartyGroupCtrl.DISP_MODE_MULTI : QuestPartyGroupCtrl.DISP_MODE_SINGLE);
    }

    /// <summary>
    /// Expects a panel that one of the panel's Make overloads has already filled. Arrows is added
    /// last and does its work in a later frame, since the panel may not count as open right after
    /// OpenRq.
    /// </summary>
    static void Open(QuestPartyGroupCtrl panel, int mode)
    {
        panel.Set(Quest, null, null);
        panel.SetDispMode(mode);
        panel.OpenRq();
        panel.Node.Add<Arrows>();
    }

    /// <summary>
    /// An empty id leaves a supporting place free: Of(2, "c00130", "", "c01001") has null as
    /// sub1_chara and "" as its id. The leader has no such case and needs a real id.
    /// </summary>
    static PartyVO Of(int number, string leader, string second, string third) => new()
    {
        party_no = number,
        leader_chara = Somebody(leader, 45), leader_chara_id = leader,
        sub1_chara = second.Length == 0 ? null : Somebody(second, 41), sub1_chara_id = second,
        sub2_chara = third.Length == 0 ? null : Somebody(third, 38), sub2_chara_id = third,
    };

    /// <summary>
    /// Makes a new character on every call, so two parties that name the same id do not share an
    /// object.
    /// </summary>
    static CharaVO Somebody(string id, int level)
    {
        var somebody = new CharaVO();
        somebody.SetupForTutorial(id, level, []);
        return somebody;
    }

    /// <summary>Shows the arrows once the panel is open, as its page does.</summary>
    sealed class Arrows : Component
    {
        protected override void Update()
        {
            var panel = Get<QuestPartyGroupCtrl>()!;
            if (!panel.IsOpen())
                return;
            panel.SetArrow(true);
            // Removes only this component, not the panel, so the arrows are shown once and
            // SetArrow is not called on every frame.
            Destroy(this);
        }
    }

    /// <summary>Tells the helpers' list how long it has been moving, as its page does.</summary>
    sealed class Times : Component
    {
        float time;

        /// <summary>
        /// The assignment hands on the new sum, not the step: two frames of 0.02 give SetTime 0.02
        /// and then 0.04. The sum starts at zero with each new component.
        /// </summary>
        protected override void Update() => Get<QuestHelperListCtrl>()!.SetTime(time += Clock.SmoothDelta);
    }
}
