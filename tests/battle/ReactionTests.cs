/*
 * Strikes a Target with rows and results made for the purpose and looks at its health, mode, holds
 * and events. The damage is given ready in the DamageResult, so the tests are about what Damage
 * does with it and not about how it is reckoned. xUnit makes a new instance for each case, and the
 * constructor a new battle and target, so no case sees what another did. Target takes up a mode
 * directly, which lets the tests read the mode a hit has chosen.
 */
using Tomoshibi.BattleDefine;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC;
using static Tomoshibi.BattleDefine.BUFF_ID;
using static Tomoshibi.BattleDefine.CHARA_MODE;

namespace Tomoshibi.Tests.Battle;

/// <summary>What a hit does to whom it meets.</summary>
public sealed class ReactionTests : Stage
{
    readonly SmallBattle m_Battle;
    readonly Target m_Target;

    public ReactionTests()
    {
        m_Battle = new();
        m_Target = m_Battle.AddOther<Target>();
    }

    /// <summary>
    /// The battle goes before the stage it lives on.
    /// </summary>
    public override void Dispose()
    {
        m_Battle.Dispose();
        base.Dispose();
    }

    BattleDamageUtili.DamageResult? Hit(BattleAttackData row, BattleDamageUtili.DamageResult result) =>
        m_Target.Damage(new(null, row, null, m_Target.Node.Position, 1f, true, result));

    static BattleAttackData Row(CHARA_MODE mode, ATTACK_CHARACTERISTIC characteristic = ATTACK_CHARACTERISTIC.NON)
    {
        var row = SmallBattle.Blow(1f, characteristic);
        row.DamageMode = mode;
        return row;
    }

    /// <summary>
    /// The target starts with 1000. A damage of 1500 stops at 1, and IsDeadly tells that it would
    /// have killed; with GUTS that mark stays off, unless the blow is COMBO_NO_KILL. VIRTUAL_HP of
    /// 2 takes its share first, 1000 + 2 - 100 = 902, but not of SLIP_DAMAGE.
    /// </summary>
    [Theory]
    [InlineData(100f, ATTACK_CHARACTERISTIC.NON, BUFF_ID.NON, 900f, false)]
    [InlineData(1500f, ATTACK_CHARACTERISTIC.NON, BUFF_ID.NON, 1f, true)] // a number alone fells nobody
    [InlineData(1500f, SLIP_DAMAGE, BUFF_ID.NON, 1f, false)]
    [InlineData(1500f, ATTACK_CHARACTERISTIC.NON, GUTS, 1f, false)]
    [InlineData(1500f, COMBO_NO_KILL, GUTS, 1f, true)]
    [InlineData(100f, ATTACK_CHARACTERISTIC.NON, VIRTUAL_HP, 902f, false)]
    [InlineData(100f, SLIP_DAMAGE, VIRTUAL_HP, 900f, false)]
    [InlineData(100f, HEAL_HP, BUFF_ID.NON, 1000f, false)]
    [InlineData(float.NaN, ATTACK_CHARACTERISTIC.NON, BUFF_ID.NON, 1000f, false)] // as somebody else's device told it
    public void A_hit_takes_health(float damage, ATTACK_CHARACTERISTIC characteristic, BUFF_ID buff, float health, bool isDeadly)
    {
        m_Target.Buff!.AttachBuffFromID(buff, 2f, -1f);
        Hit(SmallBattle.Blow(1f, characteristic), new() { m_Damage = damage });
        Assert.Equal((health, isDeadly), (m_Target.Hp, m_Target.IsDeadly));
    }

    /// <summary>
    /// Height 1 puts the target in the air, where DAMAGE becomes AIR_DAMAGE while SIDE_BLOW and
    /// FALL stay what they are. BLOW_INVALID turns a SIDE_BLOW into a lesser mode that fits the
    /// place: CONST_GROUND_DAMAGE at 0, AIR_DAMAGE at 1.
    /// </summary>
    [Theory]
    [InlineData(DAMAGE, BUFF_ID.NON, 0f, DAMAGE)]
    [InlineData(DAMAGE, BUFF_ID.NON, 1f, AIR_DAMAGE)]
    [InlineData(CONST_MOVE_GROUND_AND_AIR_DAMAGE, BUFF_ID.NON, 1f, CONST_MOVE_AIR_DAMAGE)]
    [InlineData(SIDE_BLOW, BUFF_ID.NON, 1f, SIDE_BLOW)]
    [InlineData(SIDE_BLOW, BLOW_INVALID, 0f, CONST_GROUND_DAMAGE)]
    [InlineData(SIDE_BLOW, BLOW_INVALID, 1f, AIR_DAMAGE)]
    [InlineData(UPPER_DAMAGE_UNLIMIT, BUFF_ID.NON, 0f, UPPER_DAMAGE_UNLIMIT)]
    [InlineData(UPPER_DAMAGE_UNLIMIT, UPPER_INVALID, 0f, CONST_GROUND_DAMAGE)]
    [InlineData(FALL, BUFF_ID.NON, 1f, FALL)]
    public void A_hit_moves(CHARA_MODE told, BUFF_ID buff, float height, CHARA_MODE mode)
    {
        m_Target.Node.LocalPosition = new(1f, height, 0f);
        m_Target.Buff!.AttachBuffFromID(buff, 1f, -1f);
        Hit(Row(told), new() { m_Damage = 1f });
        Assert.Equal(mode, m_Target.Mode);
    }

    /// <summary>
    /// DEAD_END needs both the characteristic and a large enough limit: 0.5 gives it, 0.2 falls
    /// back to DEAD_FLY. A SIDE_BLOW keeps its own mode even when it kills.
    /// </summary>
    [Theory]
    [InlineData(DAMAGE, ATTACK_CHARACTERISTIC.EXTINCTION_WHEN_DEAD, 0.5f, DEAD_END)]
    [InlineData(DAMAGE, ATTACK_CHARACTERISTIC.EXTINCTION_WHEN_DEAD, 0.2f, DEAD_FLY)]
    [InlineData(DAMAGE, ATTACK_CHARACTERISTIC.NON, 0.5f, DEAD_FLY)]
    [InlineData(SIDE_BLOW, ATTACK_CHARACTERISTIC.NON, 0.5f, SIDE_BLOW)]
    [InlineData(DOWN, ATTACK_CHARACTERISTIC.NON, 0.5f, DEAD_BOUND)]
    public void A_hit_that_kills_ends_in(CHARA_MODE told, ATTACK_CHARACTERISTIC characteristic, float smallest, CHARA_MODE mode)
    {
        m_Battle.Ctrl.ExtinctionWhenDeadSize = smallest;
        var deaths = 0;
        m_Target.OnDeadEvent += _ => deaths++;
        Hit(Row(told, characteristic), new() { m_Damage = 1f, m_IsKilled = true });
        // m_IsKilled brings the health to 0 although the damage is 1, and the event must come
        // exactly once.
        Assert.Equal((0f, mode, 1), (m_Target.Hp, m_Target.Mode, deaths));
    }

    [Fact]
    public void Who_guards_or_wears_armour_goes_on()
    {
        foreach (var result in (BattleDamageUtili.DamageResult[])[new() { m_IsGuard = true },
            new() { m_IsExGuard = true }, new() { m_IsArmor = true }, new() { m_IsSuperArmor = true }])
            Assert.False(m_Target.DamageModeChange(new(null, Row(DAMAGE), null, default, 1f, true, result), out _));
        Assert.Equal(WAIT, m_Target.Mode);
    }

    /// <summary>Each who is let go leaves the list by himself, and looks away from the holder.</summary>
    [Fact]
    public void A_holder_who_is_hit_lets_everybody_go()
    {
        m_Target.IsLeft = true;
        var held = Enumerable.Range(0, 3).Select(_ => m_Battle.AddOther<Target>()).ToArray();
        // Three are held, so that one passed over while the list shrinks would show.
        foreach (var one in held)
            one.Damage(new(m_Target, Row(PLURAL_THROWN_INVISIBLE), null, default, 1f, false, new() { m_Damage = 1f }));
        Assert.All(held, one => Assert.Equal((true, PLURAL_THROWN_INVISIBLE), (one.IsThrown, one.Mode)));

        Hit(Row(DAMAGE), new() { m_Damage = 1f });
        Assert.All(held, static one => Assert.Equal((false, THROWN_RELEASE, 1f), (one.IsThrown, one.Mode, one.Node.WorldScale.X)));
        Assert.False(m_Target.IsThrownChildren);
    }

    [Fact]
    public void Who_is_held_stays_when_the_stage_goes_with_his_holder()
    {
        var player = m_Battle.AddPlayer();
        player.SetThrown(new(m_Target, Row(ATTRACT_THROWN), null, default, 1f, false, new()));
        // The player is let go before the holder's node is destroyed, so that he doesn't go with
        // it.
        m_Battle.Ctrl.ReleaseThrowChildFieldPlayer();
        EngineObject.Destroy(m_Target.Node);
        Step();
        // A destroyed engine object compares equal to null, though the variable still refers to
        // it.
        Assert.True(player != null);
    }

    /// <summary>Whoever is hit again and again without a break is held more shortly.</summary>
    [Fact]
    public void Reactions_grow_shorter()
    {
        var row = Row(DAMAGE);
        row.DamageTime = 1f;
        m_Target.HeldSoFar = 5f;
        Hit(row, new() { m_Damage = 1f });
        // 0.9375 is 15/16: after 5 of being held, both rates have dropped below 1.
        Assert.Equal((0.9375f, 0.9375f), (m_Target.OnGround, m_Target.Upwards));
    }

    /// <summary>Takes up a mode without rows for it.</summary>
    sealed class Target : BattleCharacterBase
    {
        public Target() => m_Mode = WAIT;

        public float HeldSoFar { set => (m_DamageTotalTime, m_DamageMoveWeight) = (value, 1f); }
        public float OnGround => m_DamageTimeRevGround;
        public float Upwards => m_DamageTimeRevUpper;

        public override void ModeChange(CHARA_MODE mode)
        {
            // Asked while m_Mode is still the old one: whoever leaves a thrown mode for one of
            // another kind must be released here, or he would still count as held.
            if (m_Mode.IsThrown() && !mode.IsThrown())
                ReleaseThrown();
            m_Mode = mode;
        }
    }
}
