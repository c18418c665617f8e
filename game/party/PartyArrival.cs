using System.Collections;

namespace Tomoshibi;

/// <summary>Leaves behind what the menu does, or the quest page when it asks for another party.</summary>
static class PartyArrival
{
    /// <param name="quest">Chapter and quest that the party is for.</param>
    /// <param name="party">The party to begin with; 0 is the player's first choice.</param>
    [Arrival(SQ.PARTY)]
    static IEnumerator Arrive(string quest = "", int party = 0)
    {
        SVO.m_TransratePartyNo = party;
        yield return null;
        if (quest.Length == 0)
            yield break;
        var ids = quest.Split('-');
        SVO.m_SelectQuestVO = new() { chapter_id = ids[0], quest_id = ids[1] };
        SVO.m_SelectQuestVO.GetClientMaster();
        SVO.QuestJumpState = 1;
    }
}
