using System.Collections;

namespace Tomoshibi;

/// <summary>The quest that those who meet in the test scene set out for.</summary>
static class CoopTestArrival
{
    [Arrival(SQ.COOP)]
    static IEnumerator Arrive(string quest = "e02201-q00001", int difficulty = 1)
    {
        yield return BattleArrival.Prepare(new
        {
            SVO.session, quest, difficulty, party = "c01001,c00570,c01630", level = 0, sheets = 0, tools = "", dice = 1, drops = -1
        });
        yield return BattleArrival.AskForPlayer();
        BattleArrival.SetQuest(quest, difficulty, false);
    }
}