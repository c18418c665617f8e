/*
 * Checks the numbers that a CharaVO works out from its level, its souls and its accessories, and
 * the objects it builds on the way. SmallWorld sets up small tables before each case and makes
 * people from them, so every expected value can be followed by hand. Most cases go through one
 * theory that looks up a getter by name; the other tests cover changed equipment, leader skills,
 * copies and slots. Tables and SVO are static, which is why the class belongs to the "stage"
 * collection and disposes of its world.
 */
namespace Tomoshibi.Tests;

[Collection("stage")]
public sealed class CharacterValueTests : IDisposable
{
    readonly SmallWorld world = new();

    /// <summary>
    /// The names let a line of test data choose a getter, since an attribute can't hold a lambda.
    /// For the accessory, -1 stands for the person's own level or limit, and the last argument says
    /// whether souls count: at level 2 the skill power is 146 with them and 133.33 without.
    /// </summary>
    static readonly Dictionary<string, Func<CharaVO, float>> values = new()
    {
        ["hp"] = static person => person.current_hp,
        ["attack"] = static person => person.current_attack,
        ["defence"] = static person => person.current_defense,
        ["speed"] = static person => person.current_speed,
        ["tech"] = static person => person.current_tech,
        ["total"] = static person => person.current_total,
        ["super power"] = static person => person.current_super_skill_power,
        ["super revision"] = static person => person.current_super_skill_revision,
        ["super time"] = static person => person.current_super_skill_buff_time,
        ["charge"] = static person => person.current_super_skill_max_charge,
        ["weight"] = static person => person.damage_move_weight,
        ["skill power"] = static person => person.accessory_default.current_power,
        ["skill revision"] = static person => person.accessory_default.CalculateParameterByLevel(AccessoryVO.PARAM_REVISION, -1, -1, true),
        ["skill wait"] = static person => person.accessory_default.current_cooltime,
        ["skill count"] = static person => person.accessory_default.current_count,
        ["skill time"] = static person => person.accessory_default.current_buff_time,
        ["skill wait at limit 3"] = static person => person.accessory_default.CalculateParameterByLevel(AccessoryVO.PARAM_COOL_TIME, 1, 3, false),
        ["skill power, bare"] = static person => person.accessory_default.CalculateParameterByLevel(AccessoryVO.PARAM_POWER, -1, -1, false),
    };

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Fractions are dropped from each part before it is added: attack at level 2 with the lamp is
    /// 83 (from 83.33) plus 10 (from 10.5), which makes 93. Levels outside the curve take its
    /// nearest end, so 0 gives the 50 of level 1. A burden can press attack down to 0 but leaves 1
    /// hp. The total of 211 has no room for the speed of 110. The tolerance is there because the
    /// getters return floats, and 3.3 has no exact float.
    /// </summary>
    [Theory]
    [InlineData("attack", 1, "", "", 50)]
    [InlineData("attack", 2, "", "", 83)] // 83.33
    [InlineData("attack", 0, "", "", 50)]
    [InlineData("attack", 99, "", "", 150)] // the curve's last point
    [InlineData("attack", 2, "attack", "", 123)] // 83 + 40
    [InlineData("attack", 2, "", "shell", 90)]
    [InlineData("attack", 2, "", "lamp", 93)] // its own light: 7 x 1.5
    [InlineData("attack", 2, "lamps_attack", "lamp", 94)] // 7 x 1.7
    [InlineData("attack", 2, "", "stone", 0)]
    [InlineData("defence", 1, "lamps_defence lamps_body", "lamp", 52)] // 40 + 7 x 1.8
    [InlineData("speed", 1, "lamps_attack lamps_body", "lamp", 110)] // no soul raises it
    [InlineData("hp", 2, "hp", "", 405)] // 400.6 + 5
    [InlineData("hp", 2, "", "stone", 1)]
    [InlineData("tech", 1, "", "stone", 260)] // 30 in 100 more
    [InlineData("total", 1, "", "lamp", 211)] // 60 + 50 + 101
    [InlineData("super power", 2, "super", "", 146)] // 133 + 13
    [InlineData("super revision", 3, "super", "", 3.3)]
    [InlineData("super time", 2, "super_long", "", 4.33325)]
    [InlineData("charge", 1, "gauge", "", 135)]
    [InlineData("weight", 1, "weight", "", 1.2)]
    [InlineData("skill power", 2, "skill", "", 146)] // 133.33 + 13.333
    [InlineData("skill power, bare", 2, "skill", "", 133.33)]
    [InlineData("skill revision", 3, "skill", "", 3.3)]
    [InlineData("skill wait", 1, "quick", "", 14.5)] // 20 - 2 x 2 - 1.5: the rank counts as its limit
    [InlineData("skill wait at limit 3", 1, "quick", "", 14)]
    [InlineData("skill count", 1, "more", "", 5)] // 4.5 loses its half first
    [InlineData("skill time", 1, "long", "", 3)]
    public void A_value_comes_from_level_souls_and_accessories(string value, int level, string souls, string accessories, double expected) =>
        Assert.Equal(expected, values[value](SmallWorld.Person("c00010", level, souls, accessories)), 0.0001);

    [Fact]
    public void Who_has_no_element_gets_no_bonus_and_nothing_is_divided_by_a_missing_unit()
    {
        // The lamp gives its plain 7 here, 50 + 7, where a person of its own light gets 7 x 1.5.
        Assert.Equal(57, SmallWorld.Person("c00020", 1, "", "lamp").current_attack);
        using var bare = new MasterTables();
        // Loading from the empty tables takes the constants away, so this has to follow the check
        // above. The rate then falls back to 1 and the technique stays at its bare 200.
        game_const_mast_Proxy.mfLoadAsync();
        Assert.Equal((200, 1f), (SmallWorld.Person("c00010", 1, "", "stone").current_tech, SmallWorld.Person("c00010", 1, "", "stone").accessory_tech_rate));
    }

    /// <summary>
    /// The accessory's rate applies to the soul's share as well: (200 + 150) x 1.3 = 455. Adding
    /// 150 to the finished 260 would give only 410.
    /// </summary>
    [Fact]
    public void A_soul_gives_the_technique_that_it_promised() =>
        Assert.Equal((455, 455), (SmallWorld.Person("c00010", 1, "", "stone").TechWith(150), SmallWorld.Person("c00010", 1, "tech", "stone").current_tech));

    [Fact]
    public void A_change_of_equipment_is_foretold()
    {
        var person = SmallWorld.Person("c00010", 1, "", "lamp");
        var shell = SmallWorld.Person("c00020", 1, "", "shell").slot[0].accessory_vo;
        // The cast picks the overload that takes lists, as a bare null would fit both. With
        // nothing to change, the result is the present attack, 50 + 10.
        var now = person.CalculateCurrentParamEquipDelta(ParamType.Attack, -1, (List<long?>?)null, null);
        // The lamp's 10 is given up for the shell's 7, hence -3.
        Assert.Equal((60, -3), (now, person.CalculateCurrentParamEquipDelta(ParamType.Attack, -1, person.slot[0].accessory_vo, shell) - now));
    }

    /// <summary>
    /// 90 and 120 are shown as five sixths of themselves. For 59 that would be 49.17, and 50 is
    /// shown.
    /// </summary>
    [Theory]
    [InlineData(59, "50")]
    [InlineData(90, "75")]
    [InlineData(120, "100")]
    public void Speed_is_shown_on_a_scale_of_its_own(int speed, string shown) => Assert.Equal(shown, CharaVO.GetCharaCalculationSpeedText(speed));

    /// <summary>
    /// The number has a meaning only together with the type: 3 is plain HP under "sta" and an
    /// element bonus under "equ". A type that isn't known gives UNKNOWN and doesn't throw.
    /// </summary>
    [Theory]
    [InlineData("sta", 3, CharaReviseType.HP)]
    [InlineData("equ", 3, CharaReviseType.ACCESSORY_ELEMENT_BONUS_HP)]
    [InlineData("warm", 3, CharaReviseType.BUFF)]
    [InlineData("cold", 3, CharaReviseType.UNKNOWN)]
    public void A_souls_kind_is_found_by_its_type_and_number(string type, uint set, CharaReviseType kind) =>
        Assert.Equal(kind, CharaVO.GetCharaReviseType(type, set));

    [Fact]
    public void A_leader_skill_that_copies_takes_the_companions()
    {
        var plain = SmallWorld.Person("c00010", 1, "leader");
        var copying = SmallWorld.Person("c00020", 1);
        Assert.Equal("three", plain.GetLeaderSkillByCharacterRank()!.leader_skill_name);
        // A rank that is passed in overrides the person's own, which the soul has raised to the
        // third skill.
        Assert.Equal("one", plain.GetLeaderSkillByCharacterRank(0)!.leader_skill_name);

        // In battle the copying skill is replaced by the helper's. It is the helper's first skill,
        // although the same person shows "three" outside.
        SVO.battle_helper = new() { favorite = new(plain) };
        Assert.Equal("one", copying.GetLeaderSkillByCharacterRankInBattle(false)!.leader_skill_name);
        // When both would copy, the lookup ends with "copy" and doesn't go round in a circle.
        SVO.battle_helper = new() { favorite = new(copying) };
        Assert.Equal("copy", copying.GetLeaderSkillByCharacterRankInBattle(false)!.leader_skill_name);
        // The helper is static and would otherwise be found by the tests that follow.
        SVO.battle_helper = null;
    }

    [Fact]
    public void A_copy_has_its_own_skill_and_shares_the_rest()
    {
        var person = SmallWorld.Person("c00010", 1);
        // The level is changed on the copy alone, and GetClientMaster then works out its skill
        // anew. If the skill were shared, the first number below would be 200, too.
        var copy = new CharaVO(person) { level = 3 };
        copy.GetClientMaster();
        Assert.Equal((100, 200), (person.accessory_default.current_power, copy.accessory_default.current_power));
        // The list of slots is the same object in both, so a slot added to one person appears on
        // the other.
        Assert.Same(person.slot_normal, copy.slot_normal);
    }

    [Fact]
    public void Somebody_elses_accessory_is_made_after_the_slot()
    {
        // Nothing in the player's own box has to match this number: the accessory is put together
        // from the id, level and limit that the slot carries, and from the group of the person
        // passed in.
        var slot = new CharaSlotVO { accessory_uqid = 77, accessory_id = "lamp", level = 20, limit_over = 2 };
        slot.GetClientMaster(new() { chara_group_id = "G9" });
        Assert.Equal(("lamp", 20, 2u, "G9"),
            (slot.accessory_vo!.accessory_id, slot.accessory_vo.level, slot.accessory_vo.limit_over, slot.accessory_vo.equip_chara_group_id));
        Assert.Equal(3f, slot.accessory_vo.GetCurrentBuffParams(0)); // 2 at the curve's end, and twice a half

        slot.accessory_id = "";
        // The slot still holds the lamp from above, so this also shows that an old accessory is
        // cleared away and that no person is needed for it.
        slot.GetClientMaster(null);
        Assert.Null(slot.accessory_vo);
    }
}
