using System.Collections;
using Tomoshibi.BattleDefine;
using static Tomoshibi.Gallery.GalleryFight;

namespace Tomoshibi.Gallery;

/// <summary>What somebody leaves behind or wears in a fight.</summary>
static class FightEffectScenes
{
    /// <summary>Whoever is fast leaves himself behind; renewed before it ends, and again after.</summary>
    [GalleryScene]
    static void BattleAfterImages()
    {
        InFight(Run);

        static IEnumerator Run()
        {
            Battle.SetAuto(BattleAutoModeCtrl.AUTO_MODE.SPEED_1);
            while (!IsOver)
            {
                yield return Give("swift_light", 20f, 6f);
                yield return Wait.Seconds(4f);
                yield return Give("swift_light", 20f, 6f);
                yield return Wait.Seconds(8f);
            }
        }
    }

    /// <summary>Lines from one lantern-bearer to the other.</summary>
    [GalleryScene]
    static void BattleLightning()
    {
        InFight(Run);

        static IEnumerator Run()
        {
            var (first, second) = (Battle.FieldPlayers[0].Node, Battle.Map.Enemies[0].Node);
            foreach (var line in Build.Copy("gallery/battle_lightning", Battle.EffectParent).GetAll<BattleLightningLine>())
                line.Init(first, new(0f, 0.6f, 0f), second, new(0f, 0.4f, 0f), default);
            yield break;
        }
    }

    /// <summary>
    /// What hangs on a figure: an owl on the head that starts when its seat is hit, a glow at the lantern, and the figure's own blow beside it.
    /// </summary>
    [GalleryScene]
    static void BattleAttached()
    {
        InFight(Run);

        static IEnumerator Run()
        {
            var player = Battle.FieldPlayers[0];
            yield return Battle.EffectManager.LoadAll(["HeadOwl"], CACHE_FLAG.PLAYER);
            while (!IsOver)
            {
                var owl = player.AttachBuffEffect("HeadOwl", default, BUFF_CENTER_POS.NON)!;
                for (var i = 0; i < 4; i++)
                {
                    yield return Wait.Seconds(2f);
                    var echo = Node.Copy(Battle.AnimeEffectPrefab.Node, Battle.EffectParent).Get<BattleAnimeEffect>()!;
                    echo.Init(player, player.Anim!, "attack5_1", player.Node.LocalPosition + new Vector3(1.2f, 0f, 0.4f),
                        default, Vector3.One, player.MoveSign, null);
                }
                owl.SetEnd();
                yield return Wait.Seconds(2f);
            }
        }
    }

    /// <summary>
    /// What takes after its owner: a lantern in the colour of his side with sparks that drift ahead,
    /// a double in his colours, and a dart along everybody's way.
    /// </summary>
    [GalleryScene]
    static void BattleFacing()
    {
        InFight(Run);

        static IEnumerator Run()
        {
            var sample = SampleFigure.Make();
            sample.Data.Skins.AddRange([new("left", sample.Data.Skins[1].Pictures), new("right", [])]);
            var figure = new Figure(sample.Data, sample.Texture);
            Battle.SetAuto(BattleAutoModeCtrl.AUTO_MODE.SPEED_1);
            var player = Battle.FieldPlayers[0];
            var follower = Build.Copy<BattleBullet>("gallery/battle_facing/double", Battle.EffectParent);
            follower.InitByBuff(BattleCharacterBase.CHARACTER_TYPE.BULLET, player, null, false, player.Anim!.Node,
                false, player.Node.Position + new Vector3(1.2f, 0f, 0.4f), "", CHARA_MODE.WAIT, null, "");
            (follower.Anim!.AnimationName, follower.EffectAnim!.AnimationName) = ("stand", "null");
            for (var i = 0; !IsOver && Battle.m_Mode == SQ_BattleCtrl.MODE.BATTLE_LOOP; i++)
            {
                player.AnimEventObjectColor!.ColorToUpdate(i % 20 < 10 ? new(1f, 0.5f, 0.4f) : new(0.4f, 0.7f, 1f), 0.1f, 1f);
                if (i % 5 == 0)
                {
                    var lantern = Build.Copy("gallery/battle_facing/lantern", Battle.EffectParent);
                    lantern.GetInChildren<Skeleton>()!.Figure = figure;
                    Start(lantern, "stand", player, player.Node.LocalPosition + new Vector3(0f, 1.5f, 0f));
                }
                foreach (var actor in (BattleCharacterBase[])[player, .. Battle.Map.Enemies])
                    if (actor.MoveVector != default)
                    {
                        var dart = Build.Copy("gallery/battle_facing/dart", actor.Node);
                        dart.GetInChildren<LineRenderer>()!.Points.AddRange([new(0.4f, 0f, 0f), new(1.4f, 0f, 0f)]);
                        Start(dart, null, actor, new(0f, 0.6f, 0f));
                    }
                yield return Wait.Seconds(0.2f);
            }
            EngineObject.Destroy(follower.Node);
        }

        static void Start(Node effect, string? motion, BattleCharacterBase owner, Vector3 at) =>
            effect.Get<BattleEffectBase>()!.Init(motion, 1f, 1f, 0f, at, default, 1f,
                EFFECT_TURN_TYPE.NON, Vector3.One, Color.White, owner, false, false, null);
    }
}
