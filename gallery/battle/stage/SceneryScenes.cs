using System.Collections;
using static Tomoshibi.Gallery.GalleryFight;

namespace Tomoshibi.Gallery;

/// <summary>The field and what stands on it.</summary>
static class SceneryScenes
{
    /// <summary>The world without colours and slow, then the field in the colours of two who wish them.</summary>
    [GalleryScene]
    static void BattleWorldLooks()
    {
        InFight(Run);

        static IEnumerator Run()
        {
            var map = Battle.Map;
            while (!IsOver)
            {
                map.WorldEffectCtrl.SetMono(true);
                yield return Wait.Seconds(3f);
                map.WorldEffectCtrl.SetMono(false);
                yield return Wait.Seconds(1f);
                var (first, second) = (Battle.AllPlayer[0], Battle.AllPlayer[1]);
                map.FieldParam!.SetDefault(first, static () => new(1f, 0.6f, 0.4f), new(1f, 0.6f, 0.4f), 0.2f);
                yield return Wait.Seconds(2f);
                map.FieldParam.SetDefault(second, null, new(0.4f, 0.6f, 1f), 0.2f);
                yield return Wait.Seconds(2f);
                map.FieldParam.ResetDefault(second, 0.2f);
                yield return Wait.Seconds(2f);
                map.FieldParam.ResetDefault(first, 0.2f);
                yield return Wait.Seconds(2f);
            }
        }
    }

    /// <summary>A tree that lets the player be seen, lightning, a cloud on its way, owls that the shaking ground startles, and a light in the lens.</summary>
    [GalleryScene]
    static void BattleScenery()
    {
        InFight(Run);

        static IEnumerator Run()
        {
            Build.Copy("gallery/battle_scenery", Battle.Map.FieldParam!.Node);
            Battle.SetAuto(BattleAutoModeCtrl.AUTO_MODE.SPEED_1);
            while (!IsOver)
            {
                yield return Wait.Seconds(4f);
                Battle.BattleCamera.SetVib(new Vector3(0f, 0.08f, 0f), 0.5f);
            }
        }
    }
}
