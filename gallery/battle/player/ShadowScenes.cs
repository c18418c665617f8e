using System.Collections;
using Tomoshibi.BattleDefine;
using static Tomoshibi.Gallery.GalleryFight;

namespace Tomoshibi.Gallery;

/// <summary>Who stands beside a player.</summary>
static class ShadowScenes
{
    /// <summary>Her shadow stands on the far side of whoever is nearest, does what she does, and is called to the next when that one has fallen.</summary>
    [GalleryScene]
    static void BattleShadow()
    {
        InFight(Run);

        static IEnumerator Run()
        {
            Battle.SetAuto(BattleAutoModeCtrl.AUTO_MODE.SPEED_1);
            BattleEnemy? target = null;
            while (!IsOver)
            {
                if (Battle.Player is { IsDead: false, ShadowAvater: { } shadow } player && (shadow.ShadowPlayer == null || target == null || target.IsDead)
                    && Battle.Enemies.Where(static enemy => !enemy.IsDead)
                        .MinBy(enemy => Vector3.Distance(enemy.Node.Position, player.Node.Position)) is { } nearest)
                {
                    target = nearest;
                    shadow.Start(target, nearest.Node.Position * 2f - player.Node.Position, CHARA_MODE.WAIT);
                }
                yield return Wait.Seconds(0.2f);
            }
        }
    }
}
