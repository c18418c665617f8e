/*
 * Pins down which numbers belong to which class of battle values, and how the words of the battle
 * tables turn into enums. For the classes, Ranges runs a test found by name over a whole span of
 * numbers and writes the hits as text, which is compared with the expected ranges; a border that
 * moves by one therefore fails. The other tests call the conversions directly and include unknown,
 * empty, null and malformed words, because these have settled results too.
 */
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests.Battle;

/// <summary>The borders of the ranges that classify modes, conditions, buffs and regions, and the words in the tables.</summary>
public class VocabularyTests
{
    /// <summary>
    /// Gaps count as much as borders. IsThrown leaves out 10310, IsNotWakeDown leaves out 18001 and
    /// 18002, and IsSuperSkillAndEnd differs from IsSuperSkill by the single value 40900. The scan
    /// goes to 42000 so that the highest range, which ends at 41899, is seen to end.
    /// </summary>
    [Theory]
    [InlineData(nameof(CHARA_MODE_Extension.IsCommon), "0-999")]
    [InlineData(nameof(CHARA_MODE_Extension.IsWait), "100 500")]
    [InlineData(nameof(CHARA_MODE_Extension.IsRun), "200-210")]
    [InlineData(nameof(CHARA_MODE_Extension.IsDash), "300-399")]
    [InlineData(nameof(CHARA_MODE_Extension.IsZuzirariThrow), "510-519")]
    [InlineData(nameof(CHARA_MODE_Extension.IsPvpWarp), "6000-6001")]
    [InlineData(nameof(CHARA_MODE_Extension.IsClear), "9400-9498")]
    [InlineData(nameof(CHARA_MODE_Extension.IsDamage), "10010-19999")]
    [InlineData(nameof(CHARA_MODE_Extension.IsBlowDamage), "10100-10109 10140 10150")]
    [InlineData(nameof(CHARA_MODE_Extension.IsUpperBlowDamage), "10170-10179")]
    [InlineData(nameof(CHARA_MODE_Extension.IsThrown), "10300-10309 10311-10319")]
    [InlineData(nameof(CHARA_MODE_Extension.IsQuelmiDance), "10400-10409")]
    [InlineData(nameof(CHARA_MODE_Extension.IsDown), "18000-18999")]
    [InlineData(nameof(CHARA_MODE_Extension.IsNotWakeDown), "18000 18003-18999")]
    [InlineData(nameof(CHARA_MODE_Extension.IsCommonAttack), "20000-29999")]
    [InlineData(nameof(CHARA_MODE_Extension.IsUniqueAction), "20100-29999")]
    [InlineData(nameof(CHARA_MODE_Extension.IsSkillStart), "30100 30200 30300 30400 30500 30600 30700 30800")]
    [InlineData(nameof(CHARA_MODE_Extension.IsAttack), "9040 20000-39999 40100-40899")]
    [InlineData(nameof(CHARA_MODE_Extension.IsSuperSkill), "40100-40899")]
    [InlineData(nameof(CHARA_MODE_Extension.IsSuperSkillAndEnd), "40100-40900")]
    [InlineData(nameof(CHARA_MODE_Extension.IsSpecialSkillSkipMode), "40400-40499")]
    [InlineData(nameof(CHARA_MODE_Extension.IsNoStopSuperSkill), "41000-41899")]
    public void Modes_belong_to_their_classes(string test, string ranges) =>
        Assert.Equal(ranges, Ranges(typeof(CHARA_MODE_Extension), test, 42000));

    /// <summary>
    /// The scan stops at 1000, or at 11000 for buff ids, whose ranges lie higher. A range that ends
    /// on the limit, such as 200-1000, may go on beyond it. The text -1-179 reads as minus one to
    /// 179.
    /// </summary>
    [Theory]
    [InlineData(typeof(CONDITION_Extension), nameof(CONDITION_Extension.IsSuperSkillButton), "60-61")]
    [InlineData(typeof(CONDITION_Extension), nameof(CONDITION_Extension.IsRandom), "410-419 470")]
    [InlineData(typeof(CONDITION_Extension), nameof(CONDITION_Extension.IsRecoverBuffCondition), "360-361")]
    [InlineData(typeof(CONDITION_Extension), nameof(CONDITION_Extension.IsDashFlick), "15 315 320-321 353 600-619")]
    [InlineData(typeof(CONDITION_Extension), nameof(CONDITION_Extension.IsMotionDivergeCondition), "2 62 200 202 206 208 230 280-281 410-419 470")]
    [InlineData(typeof(BUFF_ID_Extension), nameof(BUFF_ID_Extension.IsSpdBuff), "1005 1015 1025 1105 1115 1125")]
    [InlineData(typeof(BUFF_ID_Extension), nameof(BUFF_ID_Extension.IsLoadEffectBuff), "11 150 1200-1299 8023")]
    [InlineData(typeof(BUFF_ID_Extension), nameof(BUFF_ID_Extension.IsBulletBuff), "8070-8071 8080-8082")]
    [InlineData(typeof(BUFF_CONDITION_Extension), nameof(BUFF_CONDITION_Extension.IsShowNoEffect), "-1-179 200-1000")]
    [InlineData(typeof(BUFF_CONDITION_Extension), nameof(BUFF_CONDITION_Extension.IsChainCombo), "160-163")]
    [InlineData(typeof(BUFF_CONDITION_Extension), nameof(BUFF_CONDITION_Extension.IsChainComboV2), "220-223")]
    [InlineData(typeof(INVALID_TYPE_Extension), nameof(INVALID_TYPE_Extension.IsRaidSuperArmer), "10 14 17")]
    [InlineData(typeof(INVALID_TYPE_Extension), nameof(INVALID_TYPE_Extension.IsFlying), "9 12-14")]
    [InlineData(typeof(CLEAR_CONDITION_Extension), nameof(CLEAR_CONDITION_Extension.IsEnemyDead), "0-1 4 6")]
    [InlineData(typeof(CLEAR_CONDITION_Extension), nameof(CLEAR_CONDITION_Extension.IsGimmickDead), "2 6")]
    public void Values_belong_to_their_classes(Type tests, string test, string ranges) =>
        Assert.Equal(ranges, Ranges(tests, test, tests == typeof(BUFF_ID_Extension) ? 11000 : 1000));

    /// <summary>
    /// The expected elements fit a count that begins anew at 1200 and at 1250: 1249 gives 49, 1250
    /// gives 0 and 1261 gives 11. With 1300 the buff lies past both blocks and lends 0.
    /// </summary>
    [Theory]
    [InlineData(1249, 49)]
    [InlineData(1250, 0)]
    [InlineData(1261, 11)]
    [InlineData(1300, 0)]
    public void A_buff_lends_its_element(int buff, int element) => Assert.Equal((ATTACK_ELEMENT)element, ((BUFF_ID)buff).GetElement());

    /// <summary>
    /// The static type picks the overload. For a plain element NON means that nothing is shown yet,
    /// so FIRE simply takes its place. For a nullable one null has that meaning, and NON is an
    /// element like the others, which differs from FIRE and so gives SPECIAL.
    /// </summary>
    [Fact]
    public void Elements_that_differ_show_as_special()
    {
        Assert.Equal(ATTACK_ELEMENT.FIRE, ATTACK_ELEMENT.NON.SetViewElement(BUFF_ID.FIRE_ATTACK));
        Assert.Equal(ATTACK_ELEMENT.SPECIAL, ATTACK_ELEMENT.ICE.SetViewElement(BUFF_ID.FIRE_ATTACK));
        Assert.Equal(ATTACK_ELEMENT.FIRE, ((ATTACK_ELEMENT?)null).SetViewElement(BUFF_ID.FIRE_ATTACK));
        Assert.Equal(ATTACK_ELEMENT.SPECIAL, ((ATTACK_ELEMENT?)ATTACK_ELEMENT.NON).SetViewElement(BUFF_ID.FIRE_ATTACK));
    }

    /// <summary>
    /// Friendship goes by side, so a fighter and a gimmick of the same side are friends. A region
    /// that holds both sides is no friend of ENEMY, though it contains that flag, and NON has no
    /// side to share.
    /// </summary>
    [Theory]
    [InlineData(REGION.PLAYER, REGION.PLAYER_GIMMICK, true)]
    [InlineData(REGION.PLAYER | REGION.ENEMY, REGION.ENEMY, false)]
    [InlineData(REGION.ENEMY_GIMMICK, REGION.ENEMY, true)]
    [InlineData(REGION.NON, REGION.ENEMY, false)]
    public void Sides_know_their_friends(REGION me, REGION target, bool friends) => Assert.Equal(friends, me.IsFriend(target));

    /// <summary>
    /// One text feeds two enums, and a word unknown to one of them is passed over there without an
    /// error. Words are compared whole and exactly: REVISE_Z_RANGE_UP_DISABLE does not count as
    /// REVISE_Z_RANGE_UP, and neither a leading space nor lower case is forgiven in ARMORLESS.
    /// </summary>
    [Theory]
    [InlineData("GD,SWITCH,GUARDLESS", ATTACK_CHARACTERISTIC.GUARDLESS | ATTACK_CHARACTERISTIC.SWITCH_ATTACK, ATTACK_CHARACTERISTIC_2.NON)]
    [InlineData("REVISE_Z_RANGE_UP_DISABLE", ATTACK_CHARACTERISTIC.NON, ATTACK_CHARACTERISTIC_2.REVISE_Z_RANGE_UP_DISABLE)]
    [InlineData("REVISE_Z_RANGE_UP,COMMON_FATAL", ATTACK_CHARACTERISTIC.REVISE_Z_RANGE_UP, ATTACK_CHARACTERISTIC_2.COMMON_FATAL)]
    [InlineData("SLIP_DAMAGE,NON, ARMORLESS,armorless", ATTACK_CHARACTERISTIC.NON, ATTACK_CHARACTERISTIC_2.NON)]
    [InlineData("null", ATTACK_CHARACTERISTIC.NON, ATTACK_CHARACTERISTIC_2.NON)]
    [InlineData(null, ATTACK_CHARACTERISTIC.NON, ATTACK_CHARACTERISTIC_2.NON)]
    public void Words_become_characteristics(string? text, ATTACK_CHARACTERISTIC first, ATTACK_CHARACTERISTIC_2 second)
    {
        List<string>? other = null;
        Assert.Equal(first, BattleUtili.ConvCharacteristic(text, out _));
        Assert.Equal(second, BattleUtili.ConvCharacteristic2(text, ref other));
        // The list handed in as null must come back created, even when the text itself is null.
        Assert.NotNull(other);
    }

    [Fact]
    public void Resistances_are_read_or_refused()
    {
        BattleUtili.ConvResistCharacteristic("fire:30,ice:-5", out var resist);
        Assert.Equal(new Dictionary<string, int> { ["fire"] = 30, ["ice"] = -5 }, resist);

        // A missing number, a number that cannot be read and a name given twice must end in the
        // same exception. Assert.Throws wants exactly FormatException, so the ArgumentException of
        // a dictionary that meets a key twice would not do.
        foreach (var broken in new[] { "fire", "fire:x", "fire:1,fire:2" })
            Assert.Throws<FormatException>(() => BattleUtili.ConvResistCharacteristic(broken, out _));
    }

    [Theory]
    [InlineData("darkness", 1)]
    [InlineData("special", 12)]
    [InlineData("Fire", 0)]
    [InlineData("", 0)]
    public void Words_name_elements(string word, int element)
    {
        Assert.Equal((ATTACK_ELEMENT)element, BattleUtili.StringToAttackElement(word));
        // Element 0 is also the answer to words that are not known, such as Fire with a capital,
        // so the way back to the word can be checked for the others alone.
        if (element != 0)
            Assert.Equal(word, ((ATTACK_ELEMENT)element).ToAttackElementString());
    }

    [Theory]
    [InlineData("armor,plant", BRELVANTO_DICE_NUMBER.DICE_TWO)]
    [InlineData("doll,hell", BRELVANTO_DICE_NUMBER.DICE_THREE)]
    [InlineData("beast", BRELVANTO_DICE_NUMBER.DICE_ONE)]
    public void The_dice_shows_the_race(string races, BRELVANTO_DICE_NUMBER number) =>
        Assert.Equal(number, BattleUtili.EnemyRaceStringToBrelvantoDiceNumber(races));

    /// <summary>
    /// In o00010, o07120 and o08310 the two digits before the last equal the rank: 01, 12 and 31.
    /// Yet o03010 has the same 01 there and ranks 2, so the digits in front count too. Letters in
    /// that place give 0, which still falls under COMMON, and the short o001 gives 1.
    /// </summary>
    [Theory]
    [InlineData("o001", 1, ENEMY_RANK.COMMON)]
    [InlineData("o00010", 1, ENEMY_RANK.COMMON)]
    [InlineData("o03010", 2, ENEMY_RANK.ELITE)]
    [InlineData("o00ab0", 0, ENEMY_RANK.COMMON)]
    [InlineData("o07120", 12, ENEMY_RANK.BOSS)]
    [InlineData("o08310", 31, ENEMY_RANK.NAMED_BOSS)]
    public void An_id_tells_the_rank(string id, int rank, ENEMY_RANK category)
    {
        Assert.Equal(rank, BattleUtili.GetEnemyRank(id));
        Assert.Equal(category, BattleUtili.GetEnemyRankCategory(id));
    }

    /// <summary>All values from -1 to a limit for which a test is true, written as ranges.</summary>
    static string Ranges(Type tests, string test, int limit)
    {
        // The method is looked up by name alone, so a second public overload of a tested method
        // would make GetMethod throw. Extension methods are static: Invoke gets no target, and the
        // value goes in as the first argument.
        var method = tests.GetMethod(test)!;
        var type = method.GetParameters()[0].ParameterType;
        // Starting at -1, limit + 2 numbers end exactly at limit. Enum.ToObject also accepts
        // numbers without a named member, so the gaps between names are tested. The hits stay in
        // rising order, which BinarySearch below relies on.
        var found = Enumerable.Range(-1, limit + 2).Where(value => (bool)method.Invoke(null, [Enum.ToObject(type, value)])!).ToList();
        // A range starts at a hit whose predecessor is no hit: 60, 61 and 70 give the starts 60
        // and 70, and in the end the text "60-61 70".
        var starts = found.Where(value => !found.Contains(value - 1));
        return string.Join(' ', starts.Select(start =>
        {
            var end = start;
            while (found.BinarySearch(end + 1) >= 0)
                end++;
            return start == end ? $"{start}" : $"{start}-{end}";
        }));
    }
}
