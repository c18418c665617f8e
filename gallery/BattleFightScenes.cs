using System.Collections;
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Gallery;

/// <summary>What needs a whole fight around it. Start with --installed, or everything is fetched first.</summary>
static class BattleFightScenes
{
    const string Quest = "a00002-q00001";

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    static void InFight(Func<IEnumerator> show, string foes = "o00010:30,o00010:30,o00010:30")
    {
        Arrivals.Enter(SQ.BATTLE, new Dictionary<string, string> { ["quest"] = Quest, ["party"] = "c01001,c00570,c01630", ["foes"] = foes, ["level"] = "20", ["helper"] = "false" });
        SA.m_SQManager.StartRoutine(Run());

        IEnumerator Run()
        {
            while (SQ_BattleCtrl.Instance == null || Battle.m_Mode != SQ_BattleCtrl.MODE.BATTLE_LOOP)
                yield return null;
            yield return show();
        }
    }

    static bool IsOver => SQ_BattleCtrl.Instance == null;

    static IEnumerator Give(string buff, float param, float time)
    {
        var row = battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(buff)!;
        yield return Battle.EffectManager.LoadBuff(row, CACHE_FLAG.PLAYER);
        foreach (var player in Battle.FieldPlayers)
            player.AttachBuff(null, null, null, row, param, time, out _, false, null);
    }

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
                    && Battle.Enemies.Where(static enemy => !enemy.IsDead).MinBy(enemy => Vector3.Distance(enemy.Node.Position, player.Node.Position)) is { } nearest)
                {
                    target = nearest;
                    shadow.Start(target, nearest.Node.Position * 2f - player.Node.Position, CHARA_MODE.WAIT);
                }
                yield return Wait.Seconds(0.2f);
            }
        }
    }

    /// <summary>The picture breaks, is cut once and twice, and shows itself without colours.</summary>
    [GalleryScene]
    static void BattleScreenPieces()
    {
        InFight(Run);

        static IEnumerator Run()
        {
            var pieces = Battle.BattleUI.ScreenCaptureEffect;
            pieces.Init(true, false);
            while (!IsOver)
            {
                foreach (var look in (BLEND[])[BLEND.ALPHA, BLEND.MONO, BLEND.SEPIA])
                {
                    pieces.Blend(look);
                    pieces.ResetBreak(1.5f);
                    yield return Wait.Seconds(3f);
                    pieces.ResetSlash(1.5f, 0.1f, 0.35f, default);
                    yield return Wait.Seconds(3f);
                    pieces.ResetThreeSlash(1.5f, 0.1f, -12f, default, 90f, 1f);
                    yield return Wait.Seconds(3f);
                }
            }
        }
    }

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

    /// <summary>What hangs on a figure: an owl on the head that starts when its seat is hit, a glow at the lantern, and the figure's own blow beside it.</summary>
    [GalleryScene]
    static void BattleAttached()
    {
        InFight(Run);

        static IEnumerator Run()
        {
            var player = Battle.FieldPlayers[0];
            yield return Battle.EffectManager.LoadOne("HeadOwl", CACHE_FLAG.PLAYER);
            while (!IsOver)
            {
                var owl = player.AttachBuffEffect("HeadOwl", default, BUFF_CENTER_POS.NON)!;
                for (var i = 0; i < 4; i++)
                {
                    yield return Wait.Seconds(2f);
                    var echo = Node.Copy(Battle.AnimeEffectPrefab.Node, Battle.EffectParent).Get<BattleAnimeEffect>()!;
                    echo.Init(player, player.Anim!, "attack5_1", player.Node.LocalPosition + new Vector3(1.2f, 0f, 0.4f), default, Vector3.One, player.MoveSign, null);
                }
                owl.SetEnd();
                yield return Wait.Seconds(2f);
            }
        }
    }

    /// <summary>What takes after its owner: a lantern in the colour of his side with sparks that drift ahead, a double in his colours, and a dart along everybody's way.</summary>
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
            follower.InitByBuff(BattleCharacterBase.CHARACTER_TYPE.BULLET, player, null, false, player.Anim!.Node, false, player.Node.Position + new Vector3(1.2f, 0f, 0.4f), "", CHARA_MODE.WAIT, null, "");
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
            effect.Get<BattleEffectBase>()!.Init(motion, 1f, 1f, 0f, at, default, 1f, EFFECT_TURN_TYPE.NON, Vector3.One, Color.White, owner, false, false, null);
    }
}
