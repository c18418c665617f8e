using System.Collections;

namespace Tomoshibi;

/// <summary>The list can be made long: its people get doubles of other ranks, who are nobody's at the server.</summary>
static class CharacterListArrival
{
    const string Doubles = "23456789abcdefghijklmnopqrstuvwxyz";

    /// <param name="people">So many stand in the list; fewer leave it as it is.</param>
    [Arrival(SQ.CHARACTER_LIST)]
    static IEnumerator Arrive(int people = 0)
    {
        yield return ScreenlessLogIn.Call(CharaProxy.List, CharaProxy.m_List);
        var owned = SVO.chara_list.chara;
        var real = owned.Count;
        for (var i = 0; owned.Count < people && i / real < Doubles.Length; i++)
        {
            var origin = owned[i % real];
            owned.Add(new(origin)
            {
                chara_id = origin.GetOriginCharaId() + Doubles[i / real],
                level = 1 + i * 7 % origin.max_level,
                trust_level = 1 + i * 11 % CharaVO.TRUST_LEVEL_RELEASE_SLOT6,
                chara_rank = 1 + i % 4,
                get_time = origin.get_time + i,
                is_busy = false,
            });
        }
    }
}
