/*
 * Checks what boxes, slowing ground, wind, pillars, blocks, sliding ground, falls and the camera
 * do in a battle. Each test builds the little it needs around a SmallBattle, often setting fields
 * by name through SmallBattle.Set, then runs frames or calls the part directly and reads the
 * outcome. Where a buff comes from a table, the table is set and loaded before the buff is used.
 */
using System.Numerics;
using Tomoshibi.BattleDefine;
using Tomoshibi.Engine;

namespace Tomoshibi.Tests.Battle;

/// <summary>What stands about on a stage, and what the stage itself does to those who fight there.</summary>
[Collection("stage")]
public sealed class StageThingTests : Stage
{
    readonly MasterTables m_Tables;
    readonly SmallBattle m_Battle;

    public StageThingTests() => (m_Tables, m_Battle) = (new(), new());

    /// <summary>
    /// The reverse of the constructor: the tables came first and go after the battle that was made
    /// on top of them.
    /// </summary>
    public override void Dispose()
    {
        m_Battle.Dispose();
        m_Tables.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Two golden boxes are shared between two GOLD carriers, three silver ones pile up on the one
    /// SILVER. Without a GOLD carrier the golden box falls to NORMAL, which then has two with its
    /// own; NONE takes both kinds.
    /// </summary>
    [Theory]
    [InlineData("GOLD GOLD NORMAL", "GOLD GOLD", "1 1 0")]
    [InlineData("SILVER NORMAL", "SILVER SILVER SILVER", "3 0")]
    [InlineData("SILVER NORMAL", "GOLD NORMAL", "0 2")]
    [InlineData("NONE", "GOLD SILVER", "2")]
    public void Boxes_go_to_whoever_asks_for_their_kind(string carriers, string boxes, string expected)
    {
        var stage = new Node("stage").Add<BattleStageParam>();
        var wave = new Node("wave", new Node("map", stage.Node).Add<BattleMapParam>().Node).Add<BattleWave>();
        foreach (var rarity in carriers.Split(' '))
            new Node("shade", wave.Node).Add<BattleMapEnemyParam>().m_DropRarity = Enum.Parse<BoxRarity>(rarity);
        stage.Init(null);
        SmallBattle.Set(m_Battle.Ctrl.Map, "m_BattleStageParams", new List<BattleStageParam> { stage });
        SVO.m_QuestStartResponseVO = new() { drop = [.. boxes.Split(' ').Select(static box => new DropVO(Enum.Parse<BoxRarity>(box), "", "", "", ""))] };
        m_Battle.Ctrl.Map.InitResultDropRarity();
        // ResultDropRarity may be null for a carrier, which counts as 0.
        Assert.Equal(expected, string.Join(' ', wave.EnemyParams.Select(static placement => placement.ResultDropRarity?.Count ?? 0)));
    }

    [Fact]
    public void Ground_takes_back_what_it_gave_to_whoever_leaves_it_and_when_it_is_gone()
    {
        m_Tables.Set("battle_buff_mast", "id,condition_type,type\nmud,0,4");
        battle_buff_mast_Proxy.mfLoadAsync();
        var player = m_Battle.AddPlayer();
        var ground = new Node("mud").Add<BattleGimmickGround>();
        SmallBattle.Set(ground, "m_BuffId", "mud");
        SmallBattle.Set(ground, "m_ShapeType", ATTACK_SHAPE.CENTER_RECT);
        ground.SetShapeParam(0f, 1f, 1f);
        ground.Init(Define.UNIT_ID_START_GIMMICK, null, null, 1, new(), REGION.ENEMY_GIMMICK, false, default, Vector3.One, null, 0, "", CHARA_MODE.WAIT);
        Assert.True(IsHeldAt(0f));
        Assert.False(IsHeldAt(3f));
        // Back onto the ground, so that he stands in it when it is destroyed. The last question is
        // asked at the same place, and the missing ground is then what ends the buff.
        Assert.True(IsHeldAt(0.5f));
        EngineObject.Destroy(ground.Node);
        Assert.False(IsHeldAt(0.5f));

        bool IsHeldAt(float x)
        {
            // The ground acts when a frame runs, so one has to pass between the move and the
            // question.
            player.Node.LocalPosition = new(x, 0f, 0f);
            Frame.Run(1f / 30f, draw: false);
            return player.Buff!.CheckBuff(BUFF_ID.SLOW);
        }
    }

    [Theory]
    [InlineData(false, false, 2f)]
    [InlineData(true, false, -2f)]
    [InlineData(false, true, 4f)]
    public void Wind_carries_along_where_its_source_looks(bool isLeft, bool isFlying, float pictures)
    {
        var (player, vane) = (m_Battle.AddPlayer(), m_Battle.AddEnemy(0.5f));
        vane.IsLeft = isLeft;
        if (isFlying)
            player.Buff!.AttachBuffFromID(BUFF_ID.FLYING, 1f, -1f);
        Frame.Run(1f / 30f, draw: false);
        var step = vane.GameDeltaTime;
        m_Battle.Ctrl.BattleGravityCtrl.Entry(new(vane, BattleGravityCtrl.GRAVITY_TYPE.VEC, REGION.PLAYER,
            new(ATTACK_SHAPE.CENTER_RECT3D, 0f, 0f, 0f, 9f, 9f, 9f), Vector3.UnitX, 2f * step));
        // Update runs five times, but the entry was given 2 * step and runs out: the player goes 2
        // * step in all, twice that when flying, and to the negative side when the source looks
        // left.
        for (var i = 0; i < 5; i++)
            m_Battle.Ctrl.BattleGravityCtrl.Update();
        Assert.Equal(pictures * step, player.Node.Position.X, 4);
    }

    [Fact]
    public void Lights_stay_dim_until_the_last_pillar_of_a_kind_has_fallen()
    {
        m_Tables.Set("battle_buff_mast", "id,condition_type,type,group_id\ndim,0,1021,201");
        battle_buff_mast_Proxy.mfLoadAsync();
        var player = m_Battle.AddPlayer();
        m_Battle.Ctrl.AllPlayer.Add(player);
        player.Buff!.AttachBuffFromList("dim:-20");
        BattleGimmickElementPillar[] pillars = [m_Battle.AddOther<BattleGimmickElementPillar>(), m_Battle.AddOther<BattleGimmickElementPillar>()];
        foreach (var (index, pillar) in pillars.Index())
        {
            (pillar.Id, pillar.UnitId) = ("pillar", (ushort)(Define.UNIT_ID_START_GIMMICK + index));
            // Both pillars name group 201, the group_id of the dim row, which ties them to that
            // buff.
            SmallBattle.Set(pillar, "m_DebuffGroupIds", new[] { 201 });
            m_Battle.Ctrl.Map.EnemyGimmicks.Add(pillar);
        }
        Assert.True(IsDimAfterFallOf(pillars[0]));
        Assert.False(IsDimAfterFallOf(pillars[1]));

        bool IsDimAfterFallOf(BattleGimmickElementPillar pillar)
        {
            pillar.Hp = 0f;
            Frame.Run(1f / 30f, draw: false);
            // The fallen pillar is taken out by hand, after the frame in which its health was 0,
            // so that the next fall finds the other one alone.
            m_Battle.Ctrl.Map.EnemyGimmicks.Remove(pillar);
            return player.Buff.CheckBuff((BUFF_ID)1021);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_broken_block_goes_unless_it_was_mended_in_time(bool isMended)
    {
        var block = m_Battle.AddOther<BattleGimmickBlock>();
        block.GimmickSuicide(false);
        if (isMended)
            block.ChargeMax();
        // 40 frames of 1/30 are about 1.3 seconds, in which a block that wasn't mended has to be
        // gone.
        for (var i = 0; i < 40; i++)
            Frame.Run(1f / 30f, draw: false);
        // Null here means destroyed; the variable itself still refers to the block.
        Assert.Equal(isMended, block != null);
    }

    [Fact]
    public void Ground_that_has_slid_away_is_back_when_its_stage_loads_again()
    {
        var map = m_Battle.Ctrl.Map;
        var stage = new Node("stage", map.Node).Add<BattleStageParam>();
        SmallBattle.Set(map, "m_BattleStageParam", stage);
        new Node("field", map.Node).Add<BattleFieldParam>().RunEvent(null);
        // Makes sure that the stage has moved at all; otherwise the last check would hold without
        // Delete doing anything.
        Assert.NotEqual(default, stage.Node.Position);
        map.Delete(isReset: true);
        Assert.Equal(default, stage.Node.Position);
    }

    [Fact]
    public void A_fall_waits_until_the_pause_is_over()
    {
        var battle = m_Battle.Ctrl;
        var rig = new Node("rig");
        new Node("field", rig).Add<Camera>();
        SmallBattle.Set(battle, "m_Camera", rig.Add<BattleCamera>());
        SmallBattle.Set(battle, "m_BgFade", new Node("fade") { Active = false }.Add<BattleUIScreenFade>());
        SA.m_HadoopLogManager = new();
        m_Battle.AddDisplay(new Node("canvas").Add<Canvas>().Node);
        var map = new Node("map").Add<BattleMapParam>();
        map.m_ClearCondition = CLEAR_CONDITION.BOSS_KILL;
        SmallBattle.Set(battle.Map, "m_BattleMapParam", map);
        battle.Map.BossEnemies.Add(m_Battle.AddEnemy());
        var player = m_Battle.AddPlayer();
        player.CharacterType = BattleCharacterBase.CHARACTER_TYPE.PLAYER;
        SmallBattle.Set(player, "m_Mode", CHARA_MODE.FALL);

        // The pause is set before the battle is enabled, so that no step sees the fall unpaused.
        battle.PauseModeChange(SQ_BattleCtrl.PAUSE_MODE.PAUSE_LOOP);
        battle.Enabled = true;
        // The player is in FALL already, yet two paused steps must not leave BATTLE_LOOP; a single
        // one after the pause is enough.
        Step(2);
        Assert.Equal(SQ_BattleCtrl.MODE.BATTLE_LOOP, battle.m_Mode);
        battle.PauseModeChange(SQ_BattleCtrl.PAUSE_MODE.NONE);
        Step();
        Assert.Equal(SQ_BattleCtrl.MODE.STAGE_FALL_OUT_INIT, battle.m_Mode);
    }

    [Fact]
    public void The_camera_looks_ahead_again_after_two_have_fallen_one_after_the_other()
    {
        var battle = m_Battle.Ctrl;
        var rig = new Node("rig");
        new Node("field", rig).Add<Camera>();
        var camera = rig.Add<BattleCamera>();
        SmallBattle.Set(battle, "m_Camera", camera);
        foreach (var fallen in (BattlePlayer[])[m_Battle.AddPlayer(), m_Battle.AddPlayer()])
        {
            // The second routine starts while the first still has the camera moved aside. If it
            // took that offset for the one to return to, the camera would stay there after both
            // have ended.
            battle.StartRoutine(battle.CoroutinePlayerBreak(fallen, isGameOver: true));
            Step(20);
            Assert.NotEqual(camera.DefaultLookOffset, camera.LookOffset);
        }
        Step(60);
        Assert.Equal(camera.DefaultLookOffset, camera.LookOffset);
    }
}
