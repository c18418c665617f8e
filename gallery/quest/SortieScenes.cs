namespace Tomoshibi.Gallery;

/// <summary>The party before it leaves, in its kinds. Start with --installed.</summary>
static class SortieScenes
{
    /// <summary>One of the player's parties with a helper; the arrows turn the page.</summary>
    [GalleryScene]
    static void Party() => Show("", panel =>
    {
        PartyVO[] parties = [Of(1, "c01001", "c00570", "c01630"), Of(2, "c00130", "", "c01001"), Of(3, "c01630", "c00130", "")];
        var (shown, helper) = (0, new HelperVO { favorite = new(Somebody("c00130", 52)) });
        Make(panel, parties[0], helper, "");
        panel.m_ArrowLeftButton.SetOnPointerClickCallback(() => Turn(-1, QuestPartyGroupCtrl.SLIDE_MODE.RIGHT_OUT));
        panel.m_ArrowRightButton.SetOnPointerClickCallback(() => Turn(1, QuestPartyGroupCtrl.SLIDE_MODE.LEFT_OUT));

        void Turn(int step, QuestPartyGroupCtrl.SLIDE_MODE mode)
        {
            shown = (shown + step + parties.Length) % parties.Length;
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
        panel.Make(company, Quest, null, false, "U");
        Open(panel, QuestPartyGroupCtrl.DISP_MODE_SINGLE);
    });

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
        SVO.user_data.exp_boost = new(2, 3, 3600, TimeUtil.GetNowUnixTimeStamp() + 754_000);
        SVO.m_IsExpBoost = true;
        SVO.battle_quest_list_type = eventType;
        fill(Build.Copy<QuestPartyGroupCtrl>("quest/sortie/party"));
    };

    static void Make(QuestPartyGroupCtrl panel, PartyVO party, HelperVO? helper, string eventType)
    {
        panel.Make(party, helper, eventType, Quest, false, true, null, null, null);
        Open(panel, eventType.Length == 0 ? QuestPartyGroupCtrl.DISP_MODE_MULTI : QuestPartyGroupCtrl.DISP_MODE_SINGLE);
    }

    static void Open(QuestPartyGroupCtrl panel, int mode)
    {
        panel.Set(Quest, null, null);
        panel.SetDispMode(mode);
        panel.OpenRq();
        panel.Node.Add<Arrows>();
    }

    static PartyVO Of(int number, string leader, string second, string third) => new()
    {
        party_no = number,
        leader_chara = Somebody(leader, 45), leader_chara_id = leader,
        sub1_chara = second.Length == 0 ? null : Somebody(second, 41), sub1_chara_id = second,
        sub2_chara = third.Length == 0 ? null : Somebody(third, 38), sub2_chara_id = third,
    };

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
            Destroy(this);
        }
    }
}
