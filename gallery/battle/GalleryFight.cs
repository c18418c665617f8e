/*
 * Enters a battle with a fixed quest and party, waits until it is running and then plays the
 * coroutine a scene passes in. Scenes reach the fight through Battle, which needs a living
 * instance, and use IsOver to end their loops.
 */
using System.Collections;
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Gallery;

/// <summary>For what needs a whole fight around it. Start with --installed, or everything is fetched first.</summary>
static class GalleryFight
{
    const string Quest = "a00002-q00001";

    public static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;
    public static bool IsOver => SQ_BattleCtrl.Instance == null;

    public static void InFight(Func<IEnumerator> show, string foes = "o00010:30,o00010:30,o00010:30")
    {
        Arrivals.Enter(SQ.BATTLE,
            new Dictionary<string, string> { ["quest"] = Quest, ["party"] = "c01001,c00570,c01630", ["foes"] = foes, ["level"] = "20", ["helper"] = "false" });
        SA.m_SQManager.StartRoutine(Run());

        IEnumerator Run()
        {
            // The instance must exist before its mode can be read, and the scene starts only in
            // BATTLE_LOOP.
            while (SQ_BattleCtrl.Instance == null || Battle.m_Mode != SQ_BattleCtrl.MODE.BATTLE_LOOP)
                yield return null;
            yield return show();
        }
    }

    public static IEnumerator Give(string buff, float param, float time)
    {
        var row = battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(buff)!;
        // The buff's effect is loaded before any player gets the buff.
        yield return Battle.EffectManager.LoadBuff(row, CACHE_FLAG.PLAYER);
        foreach (var player in Battle.FieldPlayers)
            player.AttachBuff(null, null, null, row, param, time, out _, false, null);
    }
}
