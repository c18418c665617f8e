/*
 * Sends single blows through BattleDamageUtili.Damage and compares the cost and the flags it
 * reports. Buffs are written as text and attached to either side by Attach; Flags turns the
 * result's booleans into one sorted string. The other tests take the parts that need a setting or
 * a direction of their own: enemies striking players, the number of critical rolls, the curve for
 * high values and the packing of flags into an integer.
 */
using Tomoshibi.BattleDefine;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC;

namespace Tomoshibi.Tests.Battle;

/// <summary>What a hit costs. Who strikes has a strength of 100, who is struck 1000 health and a defence of 20.</summary>
public sealed class DamageTests : Stage
{
    readonly SmallBattle m_Battle;

    public DamageTests() => m_Battle = new();

    public override void Dispose()
    {
        m_Battle.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The cost isn't cut to the health that is left: 20 × 100 - 20 = 1980 stands against 1000
    /// health, and GUTS or VIRTUAL_HP only keep Killed away. NO_KILL does cut, to 999, and
    /// HP_RATE_GUTS:25 to 750, so that a quarter stays. Against a critical hit, TECH_RESIST:40
    /// takes 40 % off the bonus and brings 40 % of the defence back. Mending passes over defence
    /// and guard.
    /// </summary>
    [Theory]
    [InlineData(1f, NON, "", "", 80f, "")] // 100 - 20
    [InlineData(2.5f, NON, "", "", 230f, "")]
    [InlineData(2.5f, PENETRATION, "", "", 250f, "")]
    [InlineData(0.1f, NON, "", "", 1f, "")] // never less than the least
    [InlineData(1f, NON, "CRITICAL:100", "", 200f, "Critical")] // double, and the defence doesn't count
    [InlineData(1f, NON, "CRITICAL:100", "TECH_RESIST:40", 152f, "Critical")] // 160 - 8
    [InlineData(1f, NON, "COMMON_POWER_UP_ACTIVE:50", "", 130f, "")]
    [InlineData(1f, NON, "DAMAGE_CONST_ADD:7", "DAMAGE_CONST_SUB:10", 77f, "")]
    [InlineData(1f, NON, "", "DAMAGE_SUPER_ARMOR:100", 80f, "SuperArmor")]
    [InlineData(1f, ARMORLESS, "", "DAMAGE_SUPER_ARMOR:100", 80f, "")]
    [InlineData(1f, NON, "", "DAMAGE_CONST_SUB_AND_ARMOR:79", 1f, "SuperArmor")]
    [InlineData(1f, NON, "", "HYPER_ARMER:1", 0f, "Armor")]
    [InlineData(20f, NON, "", "", 1980f, "Killed")]
    [InlineData(20f, NO_KILL, "", "", 999f, "")]
    [InlineData(20f, HEAL_HP | NO_KILL, "", "", 2000f, "")] // spared from blows, not from mending
    [InlineData(20f, COMBO_NO_KILL, "", "", 1980f, "")]
    [InlineData(20f, NON, "", "GUTS:1", 1980f, "")]
    [InlineData(20f, NON, "", "VIRTUAL_HP:1000", 1980f, "")]
    [InlineData(20f, NON, "", "HP_RATE_GUTS:25", 750f, "")]
    [InlineData(1f, FATAL, "", "", 1000f, "Fatal Killed")]
    [InlineData(1f, HEAL_HP, "", "GUARD_BULLET_COUNTER:1", 100f, "")]
    [InlineData(1f, NON, "", "GUARD_BULLET_COUNTER:1", 0f, "Guard")]
    [InlineData(1f, GUARDLESS, "", "GUARD_BULLET_COUNTER:1", 80f, "")]
    [InlineData(1f, BULLET, "", "GUARD_FROM_BULLET:1", 0f, "BulletGuard")]
    [InlineData(1f, BULLET | MELEE, "", "GUARD_FROM_BULLET:1", 80f, "")]
    [InlineData(1f, NON, "", "MISS_RATE:100", 0f, "Miss")]
    [InlineData(1f, NO_MISS, "", "MISS_RATE:100", 80f, "")]
    public void A_hit_costs(float power, ATTACK_CHARACTERISTIC characteristic, string own, string others, float damage, string flags)
    {
        var (player, enemy) = (m_Battle.AddPlayer(), m_Battle.AddEnemy(defence: 20f));
        Attach(player, own);
        Attach(enemy, others);
        var result = BattleDamageUtili.Damage(player, SmallBattle.Blow(power, characteristic), null, enemy, 1f);
        Assert.Equal((damage, flags), (result.m_Damage, Flags(result)));
    }

    /// <summary>
    /// By plain subtraction 100 against 100 would cost only the least, 1; a player struck by an
    /// enemy pays 50.
    /// </summary>
    [Fact]
    public void Lantern_bearers_take_a_part() =>
        Assert.Equal(50f,
            BattleDamageUtili.Damage(m_Battle.AddEnemy(), SmallBattle.Blow(region: REGION.PLAYER), null, m_Battle.AddPlayer(defence: 100f), 1f).m_Damage);

    [Theory]
    [InlineData(0, 0f)]
    [InlineData(1, 200f)]
    [InlineData(3, 600f)]
    public void Critical_rolls_add_up(int limit, float damage)
    {
        // With CRITICAL:100 every roll succeeds, so the limit multiplies the critical 200: three
        // rolls make 600, and none make 0.
        m_Battle.Ctrl.GameConstCriticalRoolNum = limit;
        var player = m_Battle.AddPlayer();
        Attach(player, "CRITICAL:100");
        Assert.Equal(damage, BattleDamageUtili.Damage(player, SmallBattle.Blow(), null, m_Battle.AddEnemy(), 1f).m_Damage);
    }

    /// <summary>
    /// Up to the start a value passes unchanged. Just beyond, the curve begins a hundredth of the
    /// span higher, so 1001 gives about 1000 + 0.01 × 1000 = 1010, and even 100000 stays under the
    /// end. A span of nothing gives the start.
    /// </summary>
    [Theory]
    [InlineData(999f, 1000f, 2000f, 999f)]
    [InlineData(1001f, 1000f, 2000f, 1010.002f)]
    [InlineData(100000f, 1000f, 2000f, 1915.95f)]
    [InlineData(1500f, 1000f, 1000f, 1000f)]
    [InlineData(3f, 0.8f, 1f, 0.802f)]
    public void Beyond_a_line_values_grow_slower(float value, float start, float end, float expected) =>
        Assert.Equal(expected, BattleDamageUtili.DecayWithGomperz(value, start, end), 0.1f);

    [Fact]
    public void All_that_is_true_of_a_hit_fits_into_one_number()
    {
        var told = new BattleDamageUtili.DamageResult { m_IsCritical = true, m_IsKilled = true, m_IsLuckyHit = true };
        // 16384 + 16 + 1: bits 14, 4 and 0, one for each of the three.
        Assert.Equal(16401, told.Flags);
        // Each bit goes in and comes out alone, so a flag that is read from one place and written
        // to another shows up.
        for (var bit = 0; bit < 18; bit++)
            Assert.Equal(1 << bit, new BattleDamageUtili.DamageResult { Flags = 1 << bit }.Flags);
    }

    /// <summary>
    /// Takes "NAME:number" pairs parted by spaces; an empty text attaches nothing, and a name that
    /// BUFF_ID lacks throws.
    /// </summary>
    static void Attach(BattleCharacterBase actor, string buffs)
    {
        foreach (var buff in buffs.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(static buff => buff.Split(':')))
            actor.Buff!.AttachBuffFromID(Enum.Parse<BUFF_ID>(buff[0]), float.Parse(buff[1], System.Globalization.CultureInfo.InvariantCulture), -1f);
    }

    /// <summary>
    /// Finds the flags by reflection, so a new public bool field is told without a change here, as
    /// long as its name has a prefix of four characters to cut off. Sorting makes the text
    /// independent of the order of the fields.
    /// </summary>
    static string Flags(BattleDamageUtili.DamageResult result) => string.Join(' ', typeof(BattleDamageUtili.DamageResult).GetFields()
        .Where(field => field.FieldType == typeof(bool) && (bool)field.GetValue(result)!)
        .Select(static field => field.Name[4..]).Order(StringComparer.Ordinal));
}
