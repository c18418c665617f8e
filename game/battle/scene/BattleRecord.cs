/*
 * Fills the shared QuestRegisterBattleVO with the outcome of a battle: damage, times, scores,
 * forms, rank, missions and, in a room, the shares of records. SetResult does this in a fixed
 * order, since the rank needs the clear time and the missions read the rank, the damage and the
 * time. SetRecordCount can also be called by itself when the last blow is still to be counted.
 * ShowTitles stands apart and opens or closes the award display of the other players.
 */
using System.Globalization;
using static Tomoshibi.BattleCharacterBase;

namespace Tomoshibi;

/// <summary>What the battle was like, for the server and the page after it.</summary>
public sealed class BattleRecord(SQ_BattleCtrl battle)
{
    /// <summary>Somebody's share of the records of a room.</summary>
    sealed record RecordPram(long user_id, string chara_id, int coop_index, int damage)
    {
        public int record_cnt { get; set; }
    }

    static QuestRegisterBattleVO Result => SVO.m_QuestRegisterBattleVO;

    IEnumerable<BattlePlayer> All => battle.AllPlayer.Where(static player => player != null);

    /// <param name="isCoroutineLast">The shares of a room are counted later, with the last blow.</param>
    public void SetResult(string result, bool isCoroutineLast)
    {
        BattlePlayer[] own = [.. All.Where(static player => player.CharacterType == CHARACTER_TYPE.PLAYER)];
        Result.m_QuestResult = result;
        foreach (var player in own)
            Result.AddParty(player.Id, player.SuperSkillCount);
        if (battle.IsOsd)
            SetPvpOrder();
        if (battle.IsCoop && !isCoroutineLast)
            SetRecordCount();

        Result.m_GaveDamage = All.Sum(static player => player.TotalDamage);
        Result.m_ReceiveDamage = own.Sum(LostHp);
        // Milliseconds when taken from GameTime: 83.5 seconds become 83500. A finished race has
        // its own ClearTime, taken over unscaled.
        Result.m_ClearTime = battle is { IsOsdCoop: true, PvpManager.IsPvpClear: true } ? (long)battle.PvpManager.ClearTime : (long)(battle.GameTime * 1000f);
        var aim = battle.RarityMast?.aim_time ?? 0u;
        Result.m_Score = HpScore() + TimeScore(Result.m_ClearTime, aim);
        // The index counts from 0, so the second of three maps gives 2; Min holds the number at
        // AllMapNum should the index have run past the last map.
        Result.m_ReachWaveNum = Math.Min(battle.Map.CurrentMapIndex + 1, battle.Map.AllMapNum);
        Result.m_IsUseAutoMode = battle.AutoModeCtrl.IsUseAuto;
        Result.m_CurrentAutoMode = (int)battle.AutoMode;
        Result.m_PartyRestHP = Count(own, static player => (int)player.Hp);
        Result.m_PartyUseCount = Count(own.Where(static player => player.ActiveCount > 0), static player => player.ActiveCount);
        Result.m_PartyMaxHP = Count(own, static player => (int)player.MaxHp);
        SetForms(own);
        // Players of type AREA are left out of the lost health here, though they count in
        // m_ReceiveDamage above.
        Result.m_ClearRank = EvaluationCtrl.CalcEvaluation(own.Where(static player => player.MotionType != CharacterType.AREA).Sum(LostHp),
            Result.GetTotalMaxHp(), Result.m_ClearTime, aim, (int)(battle.RarityMast?.evaluation_type ?? 0));
        // Judged last, for IsMet reads m_ClearRank, m_ReceiveDamage and m_ClearTime from the
        // result; any other outcome leaves the missions as they were.
        if (result == QuestRegisterBattleVO.RESULT_CLEAR)
            JudgeMissions(own);
        if (SVO.battle_quest is { } quest)
            SA.m_HadoopLogManager.Add("BATTLE_AUTO", "chapter_id", quest.chapter_id, "quest_id", quest.quest_id,
                "difficulty", quest.difficulty.ToString(CultureInfo.InvariantCulture), "auto", battle.AutoMode.ToString());
    }

    /// <summary>Places count from 0.</summary>
    void SetPvpOrder()
    {
        // The place is the index in this list, so the third to arrive gets 2; whoever is not in it
        // gets NotArrived.
        var arrived = battle.Map.PvpMapCtrl?.GoalPlayerList ?? [];
        foreach (var player in All)
            if (player.PvpCtrl is { } state)
                Result.AddPvp(player.UserId, player.Id, state,
                    arrived.FindIndex(other => other.UserId == player.UserId) is >= 0 and var place ? place : QuestRegisterBattleVO.NotArrived);
    }

    /// <summary>Each time somebody went on, all health was lost once more.</summary>
    static float LostHp(BattlePlayer player) => player.MaxHp - player.Hp + player.MaxHp * Result.m_QuestContinue;

    static Dictionary<string, int> Count(IEnumerable<BattlePlayer> players, Func<BattlePlayer, int> value)
    {
        Dictionary<string, int> counts = [];
        // Assignment instead of Add: of two players with the same Id the last one counts, and
        // nothing is thrown.
        foreach (var player in players)
            counts[player.Id] = value(player);
        return counts;
    }

    int HpScore()
    {
        BattlePlayer[] people = [.. All.Where(static player => player.CharacterType is CHARACTER_TYPE.PLAYER or CHARACTER_TYPE.PHOTON_PLAYER)];
        // Summed as long, so that the product with 100000 does not overflow an int. Health of 600
        // and 300 out of 1000 each gives 900 * 100000 / 2000 = 45000.
        var most = people.Sum(static player => (long)player.MaxHp);
        return most == 0 ? 0 : (int)(people.Sum(static player => (long)player.Hp) * 100000 / most);
    }

    public static int TimeScore(long clearTime, uint aimTime)
    {
        // Points fall evenly from 300000 at time 0 to none at one and a half times the aim. With
        // an aim of 60000 the end is 90000, so a clear time of 60000 gives 30000 * 300000 / 90000
        // = 100000.
        var longest = aimTime * 1.5;
        return aimTime == 0 ? 0 : Math.Max((int)((longest - clearTime) * 300000 / longest), 0);
    }

    void SetForms(BattlePlayer[] own)
    {
        static bool HasChanged(BattlePlayer player) => player.HasBuff(BUFF_ID.FORM_CHANGE) && !player.HasBuff(BUFF_ID.NO_RESULT_FORM_CHANGE_MOTION);
        Result.m_PartyCharaForm = [];
        // A room is keyed by UserId, a party of one's own by the player's Id; 2 stands for a
        // changed form, 0 for none.
        if (battle.IsCoop)
        {
            foreach (var player in All.Where(static player =>
                player.CharacterType is CHARACTER_TYPE.PLAYER or CHARACTER_TYPE.PHOTON_PLAYER or CHARACTER_TYPE.PHOTON_NPC))
                Result.m_PartyCharaForm[player.UserId.ToString(CultureInfo.InvariantCulture)] = HasChanged(player) ? 2 : 0;
            return;
        }
        foreach (var player in own)
        {
            // A collaboration form is looked at only if the plain change does not count, and only
            // the leader's turns on the clear voice.
            var isTogether = !HasChanged(player) && IsCollaborationForm(player);
            Result.m_PartyCharaForm[player.Id] = HasChanged(player) || isTogether ? 2 : 0;
            if (isTogether && SVO.battle_party?.leader_chara is { } leader && leader.chara_id == player.CharacterVo?.chara_id)
                Result.m_IsClearVoiceChange = true;
        }
    }

    /// <summary>Everybody is there with whom this form belongs.</summary>
    bool IsCollaborationForm(BattlePlayer player) =>
        player.HasBuff(BUFF_ID.FORM_CHANGE_COLLABORATION)
        && player.Buff!.BuffList.Find(static buff => buff.BuffId == BUFF_ID.FORM_CHANGE_COLLABORATION)?.BuffVo is { } row
        && row.param.Split(',')
            .All(id => All.Any(other => other != player && other.CharacterType == CHARACTER_TYPE.PLAYER && other.CharacterVo?.chara_id == id));

    void JudgeMissions(BattlePlayer[] own)
    {
        if (battle.DifficalityMast is not { } difficulty)
            return;
        string[] missions = [difficulty.mission_type_1, difficulty.mission_type_2, difficulty.mission_type_3];
        for (var i = 0; i < missions.Length && i < Result.m_MissionClear.Count; i++)
            if (!missions[i].IsNullOrNullStringOrEmpty() && battle_quest_mission_mast_Proxy.Get_VO_From_id(missions[i]) is { } mission)
                Result.m_MissionClear[i] = IsMet(mission, own, Result.m_MissionClear[i]);
    }

    /// <summary>
    /// Times are cut to whole seconds, so 60999 still meets a limit of 60. Health is averaged:
    /// rates of 0.5 and 0.9 give 70; the length test comes first because Average throws on an empty
    /// array. An unknown type keeps the earlier answer.
    /// </summary>
    static bool IsMet(battle_quest_mission_mast_VO mission, BattlePlayer[] own, bool before) => mission.mission_type switch
    {
        "Sur" => Result.m_QuestContinue == 0 && !own.Any(static player => player.IsDead),
        "Sra" => Result.m_ClearRank == EvaluationCtrl.RANK_S,
        "Sub" => true,
        "Cmb" => Result.m_MaxCombo >= mission.mission_param,
        "Nim" => own.Sum(static player => player.UseHealItemCount) == 0,
        "Nsp" => own.Sum(static player => player.SuperSkillCount) == 0,
        "Usp" => own.Sum(static player => player.SuperSkillCount) > 0,
        "Nda" => Result.m_ReceiveDamage == 0f,
        "Wit" => mission.mission_param >= Result.m_ClearTime / 1000,
        "Uch" => Result.m_UseSwitchButtonCount > 0,
        "Nch" => Result.m_UseSwitchButtonCount < 1,
        "Ghp" => own.Length > 0 && own.Average(static player => player.HpRate) * 100f >= mission.mission_param,
        _ => before,
    };

    /// <summary>Twenty records shared by what each did; what remains goes round from the strongest.</summary>
    public void SetRecordCount()
    {
        if (SVO.battle_coop_party is not { } party)
            return;
        var total = All.Sum(static player => player.TotalDamageNoOverKill);
        // Strongest first, ties by coop_index. Each share is rounded down: with twenty to give,
        // damage of 500, 300 and 100 yields 11, 6 and 2.
        List<RecordPram> shares =
        [
            .. All.Select(player =>
                new RecordPram(player.UserId, player.Id, party.GetPlayerVOByUserId(player.UserId)?.index ?? 0, (int)Math.Max(player.TotalDamageNoOverKill, 0f))
                {
                    record_cnt = player.TotalDamageNoOverKill > 0f ? (int)(player.TotalDamageNoOverKill * Define.RECORD_CNT_MAX / total) : 0,
                }).OrderByDescending(static share => share.damage).ThenBy(static share => share.coop_index),
        ];
        if (shares.Count == 0)
            return;
        // In that example 20 - 19 = 1 is left, which makes the first share 12. If nobody did
        // damage, all twenty go round, as 7, 7 and 6 among three.
        var left = Define.RECORD_CNT_MAX - shares.Sum(static share => share.record_cnt);
        for (var i = 0; i < left; i++)
            shares[i % shares.Count].record_cnt++;
        (Result.m_MvpUserId, Result.m_MvpCharaId) = (shares[0].user_id, shares[0].chara_id);
        Result.m_PartyRecordCnt = [];
        foreach (var share in shares)
            Result.m_PartyRecordCnt[share.user_id] = share.record_cnt;
    }

    public void ShowTitles(bool isShown)
    {
        foreach (var player in battle.FieldPlayers)
        {
            // The own player and those without a small health bar are passed over.
            if (player == null || player == battle.Player || player.BattleUiMiniHp == null)
                continue;
            if (isShown)
                player.BattleUiMiniHp.SetOpenAward();
            else
                player.BattleUiMiniHp.CloseRqAward();
        }
    }
}
