/*
 * Fills two skill areas, one for the leader and one for a companion. For a party both stand still;
 * in a room one of them may go through the players, with the blinker's callback at the end of a
 * cycle putting in the next skill. Both count with m_CurrentSubPlayerSkillIndex, so they must not
 * cycle at the same time. Each ShowSkills therefore sets up both blinkers before it writes the
 * names and descriptions.
 */
using System.Globalization;
using static Tomoshibi.OutGameConst;

namespace Tomoshibi;

/// <summary>What the leader does for everybody, and what the others add.</summary>
public sealed partial class QuestPartyRootCtrl
{
    [Wired] Text m_LeaderSkillPrefixText = null!, m_LeaderSkillName = null!, m_LeaderSkillDesc = null!;
    /// <summary>One cycle for each player whose skill is shown there.</summary>
    [Wired] CanvasGroupBlinkCtrl m_HelperCanvasGroupBlinkCtrl = null!, m_Osd2SkillCanvasGroupBlickCtrl = null!;
    [Wired] Text m_HelperSkillPrefixText = null!, m_HelperSkillName = null!, m_HelperSkillDesc = null!;
    [Wired] Node m_HelperPrefix = null!;
    List<PlayerSkillTextPare> m_CoopSubPlayerSkillList = [];
    int m_CurrentSubPlayerSkillIndex;

    public sealed record PlayerSkillTextPare(string name = "", string desc = "")
    {
        /// <summary>
        /// A missing row becomes two empty texts, so callers can pass on null for an absent leader,
        /// helper or skill.
        /// </summary>
        internal PlayerSkillTextPare(chara_leader_skill_level_mast_VO? row) : this(row?.leader_skill_name ?? "", row?.leader_skill_desc ?? "") { }
    }

    static string LeaderPrefix => text_mast_Proxy.Get_string("QUEST_LEADER_EFFECT");

    static string PrefixOf(int player) => string.Format(CultureInfo.InvariantCulture, text_mast_Proxy.Get_string("COOP_COMPANION_EFFECT"), player);

    void ShowSkills(CharaVO? leader, HelperVO? helper)
    {
        // Drops the players of an earlier room; the two calls below stop the cycles that would
        // read them.
        m_CoopSubPlayerSkillList = [];
        SetOsd2SkillText(false, null);
        SetHelperText(text_mast_Proxy.Get_string("QUEST_COMPANION_EFFECT"), false, null);
        m_Osd2SkillCanvasGroupBlickCtrl.Node.Active = leader is not null;
        ShowLeaderSkill(new(leader?.GetLeaderSkillByCharacterRank()));
        ShowHelperSkill(new(helper?.m_HelperChara?.GetLeaderSkillByCharacterRank()));
        m_HelperPrefix.Active = helper is not null;
    }

    void ShowSkills(CoopPartyVO company)
    {
        m_CoopSubPlayerSkillList = [.. company.sub_players.Take(CoopPartyVO.MAX_SUB_PLAYER_NUM)
            .Select(static player => new PlayerSkillTextPare(player.leader_skill_mast_vo))];
        m_Osd2SkillCanvasGroupBlickCtrl.Node.Active = true;
        var others = m_CoopSubPlayerSkillList.Count;
        // The player's own skill comes from his own row in a race or trial, otherwise from the
        // rank of his character.
        var own = new PlayerSkillTextPare(IsPvp ? company.player.leader_skill_mast_vo : company.player.chara?.GetLeaderSkillByCharacterRank());
        // The callback keeps this own skill, because m_CoopSubPlayerSkillList holds only the
        // others and the cycle has to come back to it.
        SetOsd2SkillText(m_EventType == EVENT_TYPE_PVP2 && others > 0, () => SwitchLeaderSkill(own));
        // With a single companion there is nothing to switch to, so his skill stands still.
        SetHelperText(PrefixOf(1), !IsPvp && others > 1, SwitchCompanionSkill);
        ShowLeaderSkill(own);
        m_HelperPrefix.Active = !IsPvp && others > 0;
        // The prefix is active only with at least one other player, so entry 0 exists here.
        ShowHelperSkill(m_HelperPrefix.Active ? m_CoopSubPlayerSkillList[0] : new());
    }

    void SetOsd2SkillText(bool isCycling, Action? cycle)
    {
        m_CurrentSubPlayerSkillIndex = 0;
        Prepare(m_Osd2SkillCanvasGroupBlickCtrl, isCycling, cycle);
        m_LeaderSkillPrefixText.Value = LeaderPrefix;
    }

    void SetHelperText(string prefix, bool isCycling, Action? cycle)
    {
        m_CurrentSubPlayerSkillIndex = 0;
        Prepare(m_HelperCanvasGroupBlinkCtrl, isCycling, cycle);
        m_HelperSkillPrefixText.Value = prefix;
    }

    static void Prepare(CanvasGroupBlinkCtrl blinker, bool isCycling, Action? cycle)
    {
        blinker.Reset();
        blinker.SetEndOneCycleCallback(cycle);
        // Switched on last, when the callback is already in place.
        blinker.Enabled = isCycling;
    }

    void SwitchCompanionSkill()
    {
        // Wraps at MAX_SUB_PLAYER_NUM and not at the length of the list, so the list has to be
        // full while this cycles. The prefix counts from 1: index 1 shows companion 2.
        m_CurrentSubPlayerSkillIndex = (m_CurrentSubPlayerSkillIndex + 1) % CoopPartyVO.MAX_SUB_PLAYER_NUM;
        m_HelperSkillPrefixText.Value = PrefixOf(m_CurrentSubPlayerSkillIndex + 1);
        ShowHelperSkill(m_CoopSubPlayerSkillList[m_CurrentSubPlayerSkillIndex]);
    }

    void SwitchLeaderSkill(PlayerSkillTextPare own)
    {
        // Position 0 is the player himself and position n is list entry n - 1. With two others it
        // runs 0, 1, 2 and back to 0.
        m_CurrentSubPlayerSkillIndex = (m_CurrentSubPlayerSkillIndex + 1) % (m_CoopSubPlayerSkillList.Count + 1);
        m_LeaderSkillPrefixText.Value = m_CurrentSubPlayerSkillIndex == 0 ? LeaderPrefix : PrefixOf(m_CurrentSubPlayerSkillIndex);
        ShowLeaderSkill(m_CurrentSubPlayerSkillIndex == 0 ? own : m_CoopSubPlayerSkillList[m_CurrentSubPlayerSkillIndex - 1]);
    }

    void ShowLeaderSkill(PlayerSkillTextPare skill) => (m_LeaderSkillName.Value, m_LeaderSkillDesc.Value) = (skill.name, skill.desc);
    void ShowHelperSkill(PlayerSkillTextPare skill) => (m_HelperSkillName.Value, m_HelperSkillDesc.Value) = (skill.name, skill.desc);
}
