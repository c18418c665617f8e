/*
 * Attaches buffs from small hand-written tables to a character and checks their sums, replacement,
 * resistance, conditions, damage over time and log lines. The constructor loads the tables before
 * it adds the owner, since Attach and AttachBuffFromList look rows up by id. Where time must pass
 * or a condition be judged, a test calls Update on the buffs itself, because Other overrides his
 * own Update with nothing.
 */
using System.Reflection;
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests.Battle;

/// <summary>What buffs come to, how they get along, and how they end.</summary>
public sealed class BuffTests : Stage
{
    readonly MasterTables m_Tables;
    readonly SmallBattle m_Battle;
    readonly Other m_Owner;
    readonly BattleBuff m_Buff;

    public BuffTests()
    {
        (m_Tables, m_Battle) = (new(), new());
        m_Tables.Set("battle_buff_mast", """
            id,condition_type,type,group_id,cancel_group_id,resist_id,limit_same_num,cancel_on_detach,limiter_flg,param
            rise,0,1021,0,,,0,0,0,
            free,0,1021,0,,,0,0,1,
            guts,0,8003,0,,,0,0,0,
            count,0,45,0,,,0,0,0,
            most,0,46,0,,,0,0,0,
            warm,0,8190,1,1,fire,0,2,0,
            glow,0,1022,2,,,0,0,0,
            pair,0,1023,0,,,2,0,0,
            weak,14,1024,0,,,0,0,0,
            chain,160,1001,0,,,0,0,0,
            own,64,1002,0,,,0,0,0,
            fire,0,8130,0,,fire,0,0,0,
            """);
        m_Tables.Set("buff_cap_mast", "buff_type,cap,cap_type,down_cap\n1021,100,2,-50");
        battle_buff_mast_Proxy.mfLoadAsync();
        buff_cap_mast_Proxy.mfLoadAsync();
        m_Owner = m_Battle.AddOther<Other>();
        m_Buff = m_Owner.Buff!;
    }

    public override void Dispose()
    {
        m_Battle.Dispose();
        m_Tables.Dispose();
        base.Dispose();
    }

    BattleBuffData? Attach(string id, float param = 1f, float time = -1f) =>
        m_Buff.AttachBuffFromVo(battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(id)!, param, time);

    string Held => string.Join(' ', m_Buff.BuffList.Select(static entry => $"{entry.BuffVo?.id}:{entry.Param}"));

    /// <summary>
    /// Each further buff of the kind counts for less by the attenuation: 10 + 5 + 2.5 = 17.5. A row
    /// with limiter_flg 1 stands outside that and outside the cap, so free adds its whole 10 to 10
    /// + 5, and its 20 to a 130 cut down to 100. Below zero down_cap is the limit: -80 becomes -50.
    /// </summary>
    [Theory]
    [InlineData("rise:10 rise:10 rise:10", 0.5f, 17.5f)]
    [InlineData("rise:-10 rise:-10 rise:-10", 0.5f, -20f)]
    [InlineData("rise:10 free:10 rise:10", 0.5f, 25f)]
    [InlineData("rise:10 rise:10 rise:10", 1f, 30f)]
    [InlineData("rise:130 free:20", 1f, 120f)]
    [InlineData("rise:-80", 1f, -50f)]
    public void Buffs_of_a_kind_add_up(string buffs, float attenuation, float sum)
    {
        m_Buff.AttachBuffFromList(buffs.Replace(' ', ','));
        Assert.Equal(sum, m_Buff.GetBuffParamSum(BUFF_ID.ATK_RATEUP, attenuation));
    }

    /// <summary>
    /// A missing or unreadable number becomes 1, and an unknown id is passed over. The second guts
    /// joins the first as 1 + 1 and stands last. The counts would make 10, but most holds them at
    /// 8. A new warm removes the old one through its cancel_group_id, and the old one takes glow,
    /// of group 2, along through cancel_on_detach.
    /// </summary>
    [Theory]
    [InlineData("rise:3,free,rise:x,lost:4", "rise:3 free:1 rise:1")]
    [InlineData("guts:1,rise,guts:1", "rise:1 guts:2")]
    [InlineData("most:8,count:5,count:5", "most:8 count:8")]
    [InlineData("warm:1,warm:2", "warm:2")]
    [InlineData("warm:1,glow,warm:2", "warm:2")]
    [InlineData("null", "")]
    public void Buffs_join_or_replace_each_other(string text, string held)
    {
        m_Buff.AttachBuffFromList(text);
        Assert.Equal(held, Held);
    }

    [Fact]
    public void The_log_says_why_each_buff_ended_if_it_is_asked()
    {
        var ends = new List<string>();
        void Hear(LogLevel level, string text) => ends.AddRange(text.Split(" loses ")[1..]);
        Log.Written += Hear;
        // The switch and the log event are static, so both are put back before the test ends. The
        // third warm replaces the second while the switch is off and must add no line.
        BattleBuff.IsEndTold = true;
        m_Buff.AttachBuffFromList("warm:1,glow,warm:2,rise");
        m_Buff.DetachBuff(BUFF_ID.ATK_RATEUP);
        BattleBuff.IsEndTold = false;
        m_Buff.AttachBuffFromList("warm:3");
        Log.Written -= Hear;
        // After the colon stands the cause: the id of the buff that pushed it out, or the name of
        // the method that called DetachBuff.
        Assert.Equal(["warm (RATE_REGENERATION), 0.0 s left: warm", "glow (DEF_RATEUP), 0.0 s left: warm",
            "rise (ATK_RATEUP), 0.0 s left: The_log_says_why_each_buff_ended_if_it_is_asked"], ends);
    }

    [Fact]
    public void Only_so_many_of_a_row_fit_and_only_on_the_field()
    {
        // Refused because the owner's IsInit is still false; once Come has set it, limit_same_num
        // 2 turns away the third.
        Assert.Null(Attach("pair"));
        m_Owner.Come();
        Assert.Equal([true, true, false], Enumerable.Range(0, 3).Select(_ => Attach("pair") is not null));
    }

    [Fact]
    public void Who_resists_has_it_shorter_and_weaker()
    {
        // The numbers are the percentage that remains, and entries for the same resist_id
        // multiply: 8 s × 0.5 × 0.5 = 2 s, and 100 × 0.2 = 20. The entry for ice doesn't touch
        // fire.
        m_Buff.Init(m_Owner, null, "fire:50,fire:50,ice:10", "fire:20");
        var entry = Attach("fire", 100f, 8f)!;
        Assert.Equal((2f, 20f), (entry.EffectTime, entry.Param));

        m_Buff.Init(m_Owner, null, "fire:0", null);
        Assert.Null(Attach("fire", 100f, 8f));
    }

    [Theory]
    [InlineData(70f, 0f, 30f, 1)]
    [InlineData(120f, 20f, 0f, 0)]
    public void A_store_gives_what_it_has(float wanted, float missing, float left, int entries)
    {
        // Two stores of 50 make 100. Taking 70 empties one and leaves 30 in the other; taking 120
        // empties and removes both and returns the 20 that nobody could pay.
        m_Buff.AttachBuffFromID(BUFF_ID.VIRTUAL_HP, 50f, -1f);
        m_Buff.AttachBuffFromID(BUFF_ID.VIRTUAL_HP, 50f, -1f);
        Assert.Equal(missing, m_Buff.SubBuffParam(BUFF_ID.VIRTUAL_HP, wanted));
        Assert.Equal((left, entries), (m_Buff.GetBuffParamSum(BUFF_ID.VIRTUAL_HP, 1f), m_Buff.BuffList.Count));
    }

    /// <summary>In a chain it begins with a blow, so nobody has it from the start.</summary>
    [Fact]
    public void A_buff_holds_while_its_condition_does()
    {
        Assert.False(Attach("chain")!.EnableCondition);
        m_Owner.Come();
        var entry = Attach("weak", 10f)!;
        var enabled = new List<bool>();
        foreach (var health in (float[])[1000f, 310f, 300f, 0f])
        {
            m_Owner.Hp = health;
            // EnableCondition is judged in Update, so it is read after each call. It holds at 300
            // health but not at 310, nor at 0.
            m_Buff.Update(false);
            enabled.Add(entry.EnableCondition);
        }
        Assert.Equal([false, false, true, false], enabled);
    }

    [Theory]
    [InlineData(BattleCharacterBase.CHARACTER_TYPE.PLAYER, true)]
    [InlineData(BattleCharacterBase.CHARACTER_TYPE.NPC, false)]
    public void Some_help_is_not_for_friends(BattleCharacterBase.CHARACTER_TYPE type, bool isTaken)
    {
        var player = m_Battle.AddPlayer();
        player.CharacterType = type;
        typeof(BattlePlayer).GetField("m_CharacterVo", BindingFlags.Instance | BindingFlags.NonPublic)!.SetValue(player,
            new CharaVO { m_chara_mast_VO = new() { element_type = 4 } });
        var buff = new BattleBuff(player);
        buff.AttachBuffFromList("own");
        Assert.Equal(isTaken, buff.BuffList.Count == 1);
    }

    /// <summary>Ten seconds of a twentieth each, whatever the pictures add up to.</summary>
    [Theory]
    [InlineData(BUFF_ID.RATE_SLIP_DAMAGE, 5f, 500f)]
    [InlineData(BUFF_ID.BURNING, 5f, 950f)]
    [InlineData(BUFF_ID.BURNING, 500f, 1f)]
    public void What_hurts_by_the_second_does_so_to_its_last(BUFF_ID id, float param, float health)
    {
        // Five per cent of 1000 health and five plain points take 50 and 5 a second, so 500 and 50
        // in all. Burning for 500 a second stops at 1 health and doesn't count as deadly. The 310
        // frames are the 300 of ten seconds and a few more, to see the buff go.
        m_Buff.AttachBuffFromID(id, param, 10f);
        for (var frames = 0; frames < 310; frames++)
        {
            Step();
            m_Buff.Update(false);
        }
        Assert.Equal((health, 0, false), (m_Owner.Hp, m_Buff.BuffList.Count, m_Owner.IsDeadly));
    }

    [Theory]
    [InlineData(3.4f, 9.4f)]
    [InlineData(12.4f, 9.4f)]
    public void A_fire_renewed_keeps_its_beat(float left, float renewed)
    {
        var fire = Attach("fire", 1f, left)!;
        // The part of a second that is left stays, and the whole seconds are set anew within the
        // 10 s: both 3.4 and 12.4 become 9.4.
        m_Buff.ResetMultipleBurningTime(new() { DefaultEffectTime = 10f });
        Assert.Equal(renewed, fire.EffectTime, 0.001f);
    }

    /// <summary>Stands there and does nothing by himself.</summary>
    sealed class Other : BattleCharacterBase
    {
        public void Come() => IsInit = true;
        protected override void Update() { }
    }
}
