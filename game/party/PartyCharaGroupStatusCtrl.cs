/*
 * Writes a party's strength, leader skill and name into its texts each time Make is called, with
 * the skill prefix set once in Awake.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>What a party is called, what it is worth, and what its leader does for it.</summary>
public sealed class PartyCharaGroupStatusCtrl : BaseUI
{
    [Wired] Text m_TotalPower = null!, m_PartySkillPrefixText = null!, m_PartySkillName = null!, m_PartySkillDesc = null!, m_PartyName = null!;

    protected override void Awake()
    {
        base.Awake();
        m_PartySkillPrefixText.Value = text_mast_Proxy.Get_string("QUEST_LEADER_EFFECT");
    }

    public void Make(PartyVO party)
    {
        var skill = party.leader_chara?.GetLeaderSkillByCharacterRank();
        m_TotalPower.Value = party.TotalStrength.ToString(CultureInfo.InvariantCulture);
        // Without a leader, or without a leader skill, both skill texts become empty, so nothing
        // of the party before stays.
        m_PartySkillName.Value = skill?.leader_skill_name ?? "";
        m_PartySkillDesc.Value = skill?.leader_skill_desc ?? "";
        m_PartyName.Value = GetPartyName(party.party_no);
    }

    /// <summary>
    /// Number 3 looks up PARTY_SELECT_PARTY_NAME_03 and adds the team word after it.
    /// </summary>
    public static string GetPartyName(int number) =>
        text_mast_Proxy.Get_string(string.Create(CultureInfo.InvariantCulture, $"PARTY_SELECT_PARTY_NAME_{number:D2}"))
        + text_mast_Proxy.Get_string("PARTY_SELECT_PARTY_NAME_TEAM");
}
