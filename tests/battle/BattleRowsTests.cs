/*
 * Checks how battle rows are chosen and how their cells are understood. Each test writes a small
 * table as text and lets Read pass it through the static proxies into BattleMasterData, with "a"
 * and "b" as owners. Rows are then named by Index, their place among the loaded ones counted from
 * 0, or by EndTime. Many columns pack several meanings into one number or use negative values as
 * marks, and the tests pin these down by example.
 */
using System.Globalization;
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Tests.Battle;

/// <summary>Whose rows count, and which of them is due.</summary>
[Collection("stage")]
public sealed class BattleRowsTests : IDisposable
{
    /// <summary>
    /// The proxies filled from here are static. The shared "stage" collection keeps xUnit from
    /// running this class beside others of that collection.
    /// </summary>
    readonly MasterTables m_Tables = new();

    public void Dispose()
    {
        m_Tables.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// "a" is the more specific owner. A b row falls when an a row with the same id follows, but
    /// stays when it comes after it. Rows of the same owner do not push each other out, ids do not
    /// touch each other, and c, who is no owner here, is dropped.
    /// </summary>
    [Theory]
    [InlineData("b,100,1 a,100,2", "2")]
    [InlineData("a,100,1 b,100,2", "1 2")]
    [InlineData("c,100,1 a,100,2 a,100,3 b,200,4", "2 3 4")]
    public void A_row_gives_way_to_a_later_one_of_a_more_specific_owner(string rows, string taken) =>
        Assert.Equal(taken, string.Join(' ', Read("chain", "chara_id,id,end_time", rows).m_BattleChain.Datas.Select(static row => row.EndTime)));

    /// <summary>
    /// The windows of 20010 end at 0.1, 0.2 and 0.4. At 0.35 with row 0 dealt last, row 1 is over
    /// but still handed out, together with row 2. With nothing dealt before, missed windows are not
    /// made up for: at 0.15 only row 1 comes. After the last row nothing is left.
    /// </summary>
    [Theory]
    [InlineData(0.35f, 0, "1 2")] // one window went by unseen
    [InlineData(0.05f, 0, "0")]
    [InlineData(0.15f, -1, "1")]
    [InlineData(0.5f, 1, "2")]
    [InlineData(0.5f, 2, "")]
    public void Blows_that_nobody_asked_for_in_time_still_come(float time, int before, string due)
    {
        var blows = Read("attack", "chara_id,id,end_time,power", "a,20010,0.1,1 a,20010,0.2,1 a,20010,0.4,1 a,20020,-1,-1 a,20020,-1,2").m_BattleAttack;
        // A before of -1 in the cases stands for no earlier blow.
        Assert.Equal(due, string.Join(' ', blows.GetDatas(20010, time, before < 0 ? null : blows.Datas[before]).Select(static row => row.Index)));
        // Both rows of 20020 end at -1. The one with power 2 is taken, not the one with -1.
        Assert.Equal(4, blows.GetEnableAttackData(20020)!.Index);
    }

    [Fact]
    public void What_a_blow_goes_on_doing_hangs_on_it()
    {
        // A negative end time makes a row an addition to the blow before it, and its value says
        // which slot it fills. The rows are listed out of order to show that the value counts and
        // not the place. The id 2 rows do not attach to the blow of id 1.
        var blows = Read("attack", "chara_id,id,end_time", "a,1,0.5 a,1,-10 a,1,-15 a,1,-14 a,1,-12 a,1,-13 a,2,-11 a,2,-11").m_BattleAttack.Datas;
        Assert.Equal([blows[1], blows[2], blows[3], blows[4], blows[5]],
            [blows[0].m_BodyBullet, blows[0].WallDamage2, blows[0].m_WallDamageFieldOn, blows[0].m_GroundDamage, blows[0].m_CameraSideDamage]);
        // Without a blow before it, a mark is one itself.
        Assert.Same(blows[7], blows[6].WallDamageOld);
    }

    /// <summary>
    /// A row begins where the window before it ends: rows 0 and 1 at 0, rows 2 and 3 at 0.5. Row 1
    /// is given again at 0.3, while its window lasts, but no longer at 0.6. Row 4 is never due,
    /// since row 3, of type 14, stands before it.
    /// </summary>
    [Theory]
    [InlineData(0f, -1, "0 1")]
    [InlineData(0.3f, 1, "1")]
    [InlineData(0.6f, 1, "2 3")]
    [InlineData(0.6f, -1, "0 1 2 3")]
    public void Effects_begin_with_their_window_and_a_cut_in_holds_back_the_rest(float time, int before, string due)
    {
        var effects = Read("effect", "chara_id,id,end_time,type", "a,5,0,1 a,5,0.5,1 a,5,0.5,1 a,5,-1,14 a,5,-1,1").m_BattleEffect;
        Assert.Equal(due, string.Join(' ', effects.GetDatas(5, time, before < 0 ? null : effects.Datas[before], true).Select(static row => row.Index)));
    }

    [Fact]
    public void A_move_lasts_as_long_as_the_hit_that_it_belongs_to()
    {
        // The end time -3 is no time but picks one of those handed to Get, here the 0.8. So row 0
        // holds up to and including 0.8, row 1 from there to its own end at 1, and then there is
        // none.
        var moves = Read("move", "chara_id,id,end_time,shape_type,through", "a,1,-3,102050200,5 a,1,1,200,-2 a,2,-1,0,-1").m_BattleMove;
        Assert.Equal([moves.Datas[0], moves.Datas[1], null],
            [moves.Get(1, 0.8f, 9f, 0.8f, 9f, 9f, 0f, null), moves.Get(1, 0.81f, 9f, 0.8f, 9f, 9f, 0f, null), moves.Get(1, 1.1f, 9f, 0.8f, 9f, 9f, 0f, null)]);
        // The row after row 1 belongs to id 2, so the chain of id 1 ends there.
        Assert.Equal([moves.Datas[1], null], [moves.GetNext(moves.Datas[0]), moves.GetNext(moves.Datas[1])]);
        // One number packs four values: 102050200 holds order type 1, order 2, the target and
        // shape 200. A bare 200 leaves the target at LOW_RANGE.
        Assert.Equal((1, 2, ENEMY_AI_TARGET.LOW_HP, ATTACK_SHAPE.FRONT_RECT),
            (moves.Datas[0].TargetOrderType, moves.Datas[0].TargetOrder, moves.Datas[0].TargetType, moves.Datas[0].Shape!.ShapeType));
        Assert.Equal(ENEMY_AI_TARGET.LOW_RANGE, moves.Datas[1].TargetType);
        // One letter for each flag, in the order of the array below; the rows have 5, -2 and -1 in
        // "through".
        Assert.Equal(["TTTFT", "TTFTF", "TFFTF"], moves.Datas.Select(static row =>
            string.Concat(new[] { row.IsWallThrough, row.IsOuterWallThrough, row.IsGroundThrough, row.IsCharacterThrough, row.IsOuterWallHitWithBodySize }
                .Select(static is_ => is_ ? 'T' : 'F'))));
    }

    /// <summary>
    /// An empty cell counts as a word and not as 0, and so does NaN. Blanks around a number do no
    /// harm. The text "null" gives no word list at all, not an empty one.
    /// </summary>
    [Theory]
    [InlineData("1.5,,abc,2", "1.5 2", "|abc")]
    [InlineData("null", "", null)]
    [InlineData(" -1e1 ,NaN", "-10", "NaN")]
    public void Parameters_are_numbers_and_words(string text, string numbers, string? words)
    {
        var parameters = new BattleParamCtrl();
        parameters.Init(text);
        Assert.Equal((numbers, words),
            (string.Join(' ', (parameters.ParamFloatList ?? []).Select(static value => value.ToString(CultureInfo.InvariantCulture))),
                parameters.ParamList is null ? null : string.Join('|', parameters.ParamList)));
        // Index 2 lies behind the end of both lists in each case, so the fallback must come back,
        // also where there is no list.
        Assert.Equal((7f, "none"), (parameters.TryGetFloatParam(2, 7f), parameters.TryGetStringParam(2, "none")));
    }

    [Fact]
    public void Effects_are_sorted_by_what_they_are_and_where_they_go()
    {
        var rows = Read("effect", "chara_id,id,type,effect_id,start_mode",
            "a,1,152,x,0 a,1,52,x,0 a,1,110,x,0 a,1,1409,x,0 a,1,41,ShadowHide,0 a,1,42,CameraVib,0 a,1,8.7,x,0 a,1,1101,x,305").m_BattleEffect.Datas;
        string[] expected =
        [
            "IsBullet IsChild", "IsBullet IsCoopSyncBullet", "IsChild",
            "IsAnimSpineChild IsBoneTraceEffect IsBreakableBox IsReverseRegion IsTrap", "IsCamera IsGimmick", "IsCamera IsGimmick",
            "IsEffect IsEndWithParentAttack IsEndWithParentDamage", "IsEffect IsRandomStartMode",
        ];
        // Collects every public bool that is true, by name. A new flag on BattleEffectData that
        // holds for one of these rows therefore has to be added to the expected list.
        Assert.Equal(expected, rows.Select(static row => string.Join(' ', typeof(BattleEffectData).GetProperties()
            .Where(flag => flag.PropertyType == typeof(bool) && (bool)flag.GetValue(row)!).Select(static flag => flag.Name).Order(StringComparer.Ordinal))));
        Assert.Equal((300, 305), (rows[7].GetStartMode([2, 0, 3, 1]), new BattleEffectData(new() { start_mode = 305 }, 0, 0).GetStartMode([1])));
    }

    [Fact]
    public void An_attack_reads_its_cells()
    {
        // Has to be loaded before the attack rows that name its ids. "lost" is left out on
        // purpose: an unknown buff is passed over, and the others keep their order.
        m_Tables.Set("battle_buff_mast", "id\nwarm\ndim");
        battle_buff_mast_Proxy.mfLoadAsync();
        var row = Read("attack", "chara_id,id,hit_stop_time,hit_effect,hit_se,buff,buff_param,characteristic,max_hit_num,shape_type,power,damage_motion",
            "a,1,-0.1,\"Spark,Shatter\",null,\"warm,lost,dim\",20,GUARD_INVALID,-12,333,0,10405 a,2,0.1,\"Spark,Shatter\",null,null,0,SWITCH,5,0,0,0").m_BattleAttack.Datas;

        // The minus sign of -0.1 is a flag for the target only, and the time itself is positive.
        // The hit effect is split at its comma only with GUARD_INVALID; the second row keeps it
        // whole.
        Assert.Equal((0.1f, true, "Spark", "Shatter", null),
            (row[0].HitStopTime, row[0].IsHitStopTargetOnly, row[0].HitEffect, row[0].GuardInvalidHitEffect, row[0].HitSe));
        Assert.Equal((0.1f, false, "Spark,Shatter", null, null),
            (row[1].HitStopTime, row[1].IsHitStopTargetOnly, row[1].HitEffect, row[1].GuardInvalidHitEffect, row[1].HitSe));
        Assert.Equal(["warm 20", "dim 20"], row[0].Buffs!.Select(static buff => $"{buff.BuffVo.id} {buff.Param}"));
        Assert.Equal((0.2f, -1f), (row[0].NoOnceHitTime, row[1].NoOnceHitTime));
        // Both rows have power 0, so power alone does not make a blow harmless.
        Assert.Equal((true, true, false), (row[0].IsNoDamage, row[0].IsDanceOnly, row[1].IsNoDamage));
        Assert.Equal((SHAPE_TARGET.TARGET, ATTACK_SHAPE.CIRCLE), (row[0].ShapeTarget, row[0].Shape.ShapeType));

        // A copy must own its shape and its list of buffs, or changing it would change the row in
        // the table.
        var copy = row[0].Clone();
        copy.Shape.Width = 9f;
        copy.Buffs!.Clear();
        Assert.Equal((0f, 2), (row[0].Shape.Width, row[0].Buffs!.Count));
    }

    /// <summary>Rows stand between blanks; a, then b count.</summary>
    BattleMasterData Read(string table, string columns, string rows)
    {
        // Each blank becomes a line break, so no cell may contain one. Commas within a cell need
        // quotes.
        m_Tables.Set(table, columns + "\n" + rows.Replace(' ', '\n'));
        // All five are loaded anew before Load, whichever table was set, as a proxy left out could
        // still hold rows of an earlier test.
        motion_Proxy.mfLoadAsync();
        chain_Proxy.mfLoadAsync();
        move_Proxy.mfLoadAsync();
        attack_Proxy.mfLoadAsync();
        effect_Proxy.mfLoadAsync();
        return BattleMasterData.Load(["a", "b"], null, null);
    }
}
