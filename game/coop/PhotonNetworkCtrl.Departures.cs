namespace Tomoshibi;

/// <summary>Before a battle whoever leaves is gone; in one his person stays, and the master leads it.</summary>
public partial class PhotonNetworkCtrl
{
    /// <summary>The fight goes on: whoever is left alone leads everybody.</summary>
    void OnDisconnected()
    {
        (m_CountOfConnectedMaster, IsConnectedToMaster, SuccessConnectRoom, FailedConnectRoom) = (0, false, false, false);
        Once(ref m_OnDisonnectedPhotonCallback);
        if (SVO.battle_coop_party is { } party)
        {
            party.player.master_client = true;
            foreach (var other in party.sub_players)
                (other.npc, other.master_client) = (true, false);
        }
        if (SQ_BattleCtrl.Instance != null)
        {
            foreach (var player in SQ_BattleCtrl.Instance.AllPlayer)
                HandOver(player);
            CheckAllUserPhase();
            // Whoever has seen the end of a great art may have said so too late to hear it himself.
            if (SQ_BattleCtrl.Instance is { GameTimeScale: 0f } battle && !battle.AllPlayer.Exists(static player => player.IsSuperSkill))
                GetSuperSkillEnd(isTimedOut: false);
            RepeatLostNews();
            SpeakForAbsentRacers();
        }
        AllDestroyGameObjectAndCtrl();
    }

    void OnMasterSwitched(RoomMember master)
    {
        foreach (var member in SVO.battle_coop_party?.PvpPlayerList ?? [])
            member.master_client = !member.npc && member.photon_player_id == master.Number;
        var isOwn = master == m_Client.Self;
        if (isOwn)
            DecideWaitingLocks();
        m_OnSwitchedMasterClientCallback?.Invoke(isOwn);
    }

    void OnMemberLeft(RoomMember gone)
    {
        if (SVO.battle_coop_party is not { } party)
            return;
        var isBattle = party.player.phase > CoopPlayerVO.PHASE_MATCHING_READY || party.player.phase == CoopPlayerVO.PHASE_MATCHING_READY && !m_Client.IsOpen;
        if (!isBattle)
            ForgetMember(gone.Number);
        else if (party.sub_players.Find(other => other.photon_player_id == gone.Number && !other.npc) is { } member)
        {
            (member.npc, member.master_client) = (true, false);
            if (SQ_BattleCtrl.Instance != null && SQ_BattleCtrl.Instance.AllPlayer.ElementAtOrDefault(member.index - 1).Alive() is { } player)
                HandOver(player);
            CheckAllUserPhase();
            UpdateSuperSkillEnd();
            ReleaseUnused();
            SpeakForAbsentRacers();
        }
    }

    /// <summary>What was said in a race just before the line broke has reached nobody, oneself included.</summary>
    static void RepeatLostNews()
    {
        if (!IsRace)
            return;
        Coins.ForgetClaims();
        foreach (var player in SQ_BattleCtrl.Instance!.AllPlayer)
            if (player is { PvpCtrl.IsGoal: true } && SQ_BattleCtrl.Instance.Map.PvpMapCtrl?.GoalPlayerList.Contains(player) == false)
                SA.m_PhotonNetworkCtrl.SendGoal(player);
    }

    /// <summary>Who left after the end of a race may not have told yet what he did in it.</summary>
    static void SpeakForAbsentRacers()
    {
        if (IsRace && Race.IsPvpClear)
            SQ_BattleCtrl.Instance!.SendNpcPvpRecord();
    }

    /// <summary>Those behind move up.</summary>
    void ForgetMember(int number)
    {
        var party = SVO.battle_coop_party!;
        if (party.sub_players.Find(other => other.photon_player_id == number) is not { } member)
            return;
        party.RemoveSubPlayerInfoByUserId(member.user_id);
        SetPlayerCustomProperties(party.MakePlayerIndexHash());
        foreach (var core in m_CoopPlayerCores.Where(core => core.Creator == number).ToArray())
        {
            m_CoopPlayerCores.Remove(core);
            core.End();
        }
    }

    static void HandOver(BattlePlayer player)
    {
        if (player.CharacterType != BattleCharacterBase.CHARACTER_TYPE.PHOTON_PLAYER)
            return;
        player.ContinueLimitTimeCtrl?.Clear();
        player.SetNpc();
    }
}
