/*
 * Tests the order of things within a picture of a battle: chains, steps, blows, buttons, and how
 * bodies meet each other and the walls. MasterTables supplies small tables as text and SmallBattle
 * the fight with its actors. Where a test needs motions, it sets the tables, loads them through
 * their proxies and only then adds the actor that uses them. Some tests run whole pictures of 1/30
 * second, others call the colliders directly to look at a single rule.
 */
using Tomoshibi.BattleDefine;
using Tomoshibi.Engine;

namespace Tomoshibi.Tests.Battle;

/// <summary>What an actor does first within a picture decides who is hit.</summary>
[Collection("stage")]
public sealed class ActorFrameTests : Stage
{
    readonly MasterTables m_Tables;
    readonly SmallBattle m_Battle;

    public ActorFrameTests() => (m_Tables, m_Battle) = (new(), new());

    public override void Dispose()
    {
        m_Battle.Dispose();
        m_Tables.Dispose();
        base.Dispose();
    }

    /// <summary>One picture: its chain leads to the blow, the blow's step carries it on, and only from there it reaches somebody.</summary>
    [Theory]
    [InlineData(1.2f, true)]
    [InlineData(1.45f, false)]
    public void A_blow_lands_where_its_step_has_led(float distance, bool hits)
    {
        // Motion 100 leads by its chain to 20010, whose rows in move and attack bear the same id.
        // A speed of 9 makes 9 / 30 = 0.3 in one picture, which the range further down checks.
        m_Tables.Set("motion",
            "chara_id,id,end_time,anime_id,anime_speed,chain_id,move_id,attack_id,effect_id,se_id\na,100,-1,null,1,-1,-1,-1,-1,-1\na,20010,-1,null,1,-1,-1,-1,-1,-1");
        m_Tables.Set("chain", "chara_id,id,end_time,next_condition_type_1,next_motion_id_1\na,100,-1,1,20010");
        m_Tables.Set("move", "chara_id,id,end_time,x,y,z,type\na,20010,-1,9,0,0,0");
        m_Tables.Set("attack", "chara_id,id,end_time,power,shape_type,size_x,size_y,size_z,max_hit_num\na,20010,-1,1,303,0.65,1,1,-1");
        motion_Proxy.mfLoadAsync();
        chain_Proxy.mfLoadAsync();
        move_Proxy.mfLoadAsync();
        attack_Proxy.mfLoadAsync();
        var player = m_Battle.AddPlayer(distance);
        var shade = m_Battle.AddThing("a");
        shade.ModeChange(CHARA_MODE.WAIT);
        // Stops at the picture in which the blow begins, so that just one step has been made. From
        // 0.3 the player is 0.9 away in the first case and 1.15 in the second, which misses.
        // Measured from the start, 1.2 would miss too, so the first case fails if the hit is
        // looked for before the step.
        for (var frames = 0; frames < 3 && shade.Mode != CHARA_MODE.ATTACK1; frames++)
            Frame.Run(1f / 30f, draw: false);
        Assert.InRange(shade.Node.Position.X, 0.25f, 0.35f);
        Assert.Equal(hits, shade.AttackCollider!.HitList.Contains(player));
    }

    /// <summary>The buttons come a moment before the fight begins, which breaks off whatever somebody does.</summary>
    [Theory]
    [InlineData(CONDITION.ON_SUPER_SKILL, CHARA_MODE.SUPER_SKILL)]
    [InlineData(CONDITION.ON_SKILL1, CHARA_MODE.SKILL1)]
    public void Arts_wait_for_the_beginning_of_the_fight(CONDITION press, CHARA_MODE art)
    {
        m_Tables.Set("motion", "chara_id,id,end_time,anime_id,anime_speed,chain_id,move_id,attack_id,effect_id,se_id\na,100,-1,null,1,-1,-1,-1,-1,-1");
        // The chain names the condition and the art of the case at hand, so both buttons can be
        // pressed below and only the one under test has an effect.
        m_Tables.Set("chain", $"chara_id,id,end_time,next_condition_type_1,next_motion_id_1\na,100,-1,{(int)press},{(int)art}");
        motion_Proxy.mfLoadAsync();
        chain_Proxy.mfLoadAsync();
        var bearer = m_Battle.AddThing("a");
        bearer.ModeChange(CHARA_MODE.WAIT);
        m_Battle.Ctrl.ModeChange(SQ_BattleCtrl.MODE.WAVE_IN_LOOP);
        // The three pictures take 0.1 seconds, less than the 0.2 set here, so the press still
        // counts when the fight begins.
        m_Battle.Ctrl.GameConstPreInputTime = 0.2f;
        bearer.Input.SuperSkillButtonLastPressTime = 0f;
        bearer.Input.SetSkillButton(0);
        Frame.Run(1f / 30f, draw: false);
        Frame.Run(1f / 30f, draw: false);
        Assert.Equal(CHARA_MODE.WAIT, bearer.Mode);
        m_Battle.Ctrl.ModeChange(SQ_BattleCtrl.MODE.BATTLE_LOOP);
        Frame.Run(1f / 30f, draw: false);
        Assert.Equal(art, bearer.Mode);
    }

    /// <summary>A great art stops the world, and those whom it hits still move, close together.</summary>
    [Fact]
    public void Bodies_that_touch_in_a_stopped_world_stay_where_they_are()
    {
        // With 0.3 for each, two bodies 0.5 apart are within 0.6 and touch.
        BattleCharacterBase[] pair = [m_Battle.AddEnemy(0f), m_Battle.AddEnemy(0.5f)];
        Frame.Run(1f / 30f, draw: false);
        m_Battle.Ctrl.GameTimeScaleCtrl.SetAndAllClear(TIME_SCALE_LAYER.SYSTEM_PAUSE, 0f, -1f, false);
        foreach (var one in pair)
        {
            one.BodyCollider = new(one, 0.3f, 1f, 1f);
            one.SetNoGameTimeScale(BattleCharacterBase.NO_TIME_SCALE_TYPE.NO_SCALE);
        }
        // Makes sure that the collision is switched on. Otherwise the bodies would stay in place
        // for the wrong reason.
        Assert.True(pair[1].BodyCollider!.CharaCollisionEnableSelf);
        pair[0].BodyCollider!.SetCollision(pair[1]);
        foreach (var one in pair)
            one.BodyCollider!.EndCollision();
        Assert.Equal([0f, 0.5f], pair.Select(static one => one.Node.Position.X));
    }

    /// <summary>Whoever meets somebody gives way, whichever way he looks.</summary>
    [Theory]
    [InlineData(0.4f, false)]
    [InlineData(0.4f, true)]
    [InlineData(0f, false)]
    public void Bodies_that_overlap_part(float distance, bool isLeft)
    {
        BattleCharacterBase[] pair = [m_Battle.AddEnemy(0f), m_Battle.AddEnemy(distance)];
        Frame.Run(1f / 30f, draw: false);
        foreach (var one in pair)
            one.BodyCollider = new(one, 0.3f, 5f, 1f);
        pair[0].IsLeft = isLeft;
        // Put back in place, because the picture that has just run may have moved them.
        pair[0].Node.Position = default;
        pair[1].Node.Position = new(distance, 0f, 0f);
        pair[0].BodyCollider!.SetCollision(pair[1]);
        // SetCollision only works out the meeting of the two; the places are read after
        // EndCollision has run for both.
        foreach (var one in pair)
            one.BodyCollider!.EndCollision();
        Assert.True(pair[1].Node.Position.X - pair[0].Node.Position.X > distance, $"{pair[0].Node.Position.X} {pair[1].Node.Position.X}");
    }

    /// <summary>The buttons lie over the right end of the stage. Nobody is safe there from whoever flies, which isn't jerked back afterwards.</summary>
    [Fact]
    public void Only_lantern_bearers_go_to_the_very_end_by_themselves()
    {
        var (player, shade, bird) = (m_Battle.AddPlayer(), m_Battle.AddEnemy(6f), m_Battle.AddEnemy(6f));
        // Set by the name of the member, so renaming it breaks this line without an error from the
        // compiler. The motion makes the bird a flyer.
        SmallBattle.Set(bird, "m_BattleMotionData", new BattleMotionData(new() { invalid = (int)INVALID_TYPE.FLYING }));
        Assert.Equal((999f, 998f, 998f), (EndFor(player), EndFor(shade), EndFor(bird)));
        player.Node.Position = new(998.5f, 0f, 0f);
        // With the player at 998.5, beyond the usual 998, the flyer may follow him to where he is,
        // but the one on the ground may not.
        Assert.Equal((998f, 998.5f), (EndFor(shade), EndFor(bird)));
        (bird.Node.Position, player.Node.Position) = (player.Node.Position, default);
        // The right side is evaluated first, so the bird gets the player's old place before he
        // goes back to 0. It then stays about where it is and isn't pulled back to 998.
        Assert.InRange(EndFor(bird), 998.4f, 998.5f);

        static float EndFor(BattleCharacterBase actor)
        {
            // A new collider for each question, aimed far beyond the end, so that the place that
            // comes back is the limit itself.
            new BattleBodyCollider(actor, 0.3f, 1f, 1f).UpdateWallHit(new(2000f, 0f, 0f), out var place);
            return place.X;
        }
    }

    /// <summary>A ship lies on the beach, or a rock; the stage ends in front of the one that lies at its edge.</summary>
    [Theory]
    [InlineData(BattleWallCollision.BODY_SHAPE.RECT, 4f, 4f)]
    [InlineData(BattleWallCollision.BODY_SHAPE.RECT, 4.3f, 3.8f)]
    [InlineData(BattleWallCollision.BODY_SHAPE.RECT, 0.2f, 0.2f)]
    [InlineData(BattleWallCollision.BODY_SHAPE.CIRCLE, 4f, 4f)]
    public void Whoever_fights_by_herself_walks_round_what_lies_between(BattleWallCollision.BODY_SHAPE shape, float from, float to)
    {
        var (player, shade) = (m_Battle.AddPlayer(), m_Battle.AddEnemy(6f));
        player.BodyCollider = new(player, 0.3f, 1f, 1f);
        var ship = new Node("ship").Add<BattleWallCollision>();
        ship.CreateChainWall(shape, new(0.8f, 1f, 0.8f));
        // The ship has the same depth as the enemy and lies halfway between the two, 1.1 from
        // each.
        ship.Node.Position = new(4f, 0f, to);
        m_Battle.Ctrl.Map.AddWall(ship);
        (player.Node.Position, shade.Node.Position) = (new(2.9f, 0f, from), new(5.1f, 0f, to));
        var steps = 0;
        // FindWayRound returns null once no detour is needed, which ends the loop. The check
        // inside stops a walk that goes to and fro without end.
        for (; player.FindWayRound(shade) is { } way; steps++)
        {
            Assert.InRange(steps, 0, 60);
            player.BodyCollider.UpdateWallHit(player.Node.Position,
                player.Node.Position + new Vector3(way.X, 0f, way.Y).Direction() * 0.12f, out var place, true);
            player.Node.Position = place;
        }
        // Fewer than 10 steps would mean that the ship was hardly noticed: 10 steps of 0.12 make
        // 1.2, just past the 1.1 to its middle.
        Assert.InRange(steps, 10, 60);
    }
}
