namespace Tomoshibi;

/// <summary>The player's parties. That of the battle room stands after them while it is loaded.</summary>
public partial class PartyListVO
{
    [Answered] public int last_use_party_no;
    [Answered] public int default_party_no;
    public List<PartyVO> party = [];
    /// <summary>The one that a quest starts with.</summary>
    public PartyVO? default_party;

    /// <summary>Looks the people up again, and the default party; one that is not there leaves the old.</summary>
    public void SetReference()
    {
        foreach (var entry in party)
        {
            entry.SetReference();
            if (entry.party_no == default_party_no)
                default_party = entry;
        }

        default_party ??= party.FirstOrDefault();
    }

    public static PartyVO GetPrevPartyVO(PartyVO a_PartyVO)
    {
        var parties = SVO.party_list.party;
        return parties[parties.IndexOf(a_PartyVO) is > 0 and var index ? index - 1 : parties.Count - 1];
    }

    public static PartyVO GetNextPartyVO(PartyVO a_PartyVO)
    {
        var parties = SVO.party_list.party;
        return parties[(parties.IndexOf(a_PartyVO) + 1) % parties.Count];
    }

    public static int GetPartyIndex(PartyVO a_PartyVO) => Math.Max(0, SVO.party_list.party.IndexOf(a_PartyVO));
    public static int GetPartyIndex(int a_PartyNo) => Math.Max(0, SVO.party_list.party.FindIndex(entry => entry.party_no == a_PartyNo));
    public static PartyVO? GetPartyVoByPartyNo(int a_PartyNo) => SVO.party_list.party.Find(entry => entry.party_no == a_PartyNo);
}
