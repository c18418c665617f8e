/*
 * Tests the coins and items of a race on a small stage without a whole battle: how sums are split,
 * what a hit costs, who may pick coins up and when they vanish, whom a thrown item seeks, and how
 * a record is packed into bytes. The constructor sets up the services and the party before the
 * RaceStage. Tests then add racers to the stage and let time pass with Step, counting thirty steps
 * to a second.
 */
using Tomoshibi.BattleDefine;
using static Tomoshibi.BattlePvpPlayerCtrl;

namespace Tomoshibi.Tests.Pvp;

/// <summary>What coins come to: in pieces, in purses, and on the road.</summary>
public sealed class RaceCoinTests : Stage
{
    readonly MasterTables m_Tables = new();
    readonly RaceStage m_Race;

    public RaceCoinTests()
    {
        AddServices().Add<PhotonNetworkCtrl>();
        SVO.battle_coop_party = new() { player = new() { master_client = true } };
        m_Race = new();
    }

    /// <summary>
    /// The party sits in the static SVO and would stay for the next test. The race goes before the
    /// tables, and the base comes last.
    /// </summary>
    public override void Dispose()
    {
        SVO.battle_coop_party = null;
        m_Race.Dispose();
        m_Tables.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// The four kinds are worth 1, 3, 10 and 100: 237 = 1 + 2 * 3 + 3 * 10 + 2 * 100. A sum that
    /// just equals a large piece is still paid in smaller ones, so 10 is 1 + 3 * 3 and 100 is ten
    /// tens, while 110 has a hundred in it.
    /// </summary>
    [Theory]
    [InlineData(0, "0 0 0 0")]
    [InlineData(7, "1 2 0 0")]
    [InlineData(10, "1 3 0 0")]
    [InlineData(20, "0 0 2 0")]
    [InlineData(100, "0 0 10 0")]
    [InlineData(110, "0 0 1 1")]
    [InlineData(237, "1 2 3 2")]
    public void A_sum_comes_in_pieces(int value, string pieces)
    {
        var total = new BattlePvpCoinTotal();
        total.CalcValue(value);
        Assert.Equal(pieces, string.Join(' ', Enumerable.Range(0, 4).Select(kind => total.GetNum((PVP_COIN_VALUE_TYPE)kind))));
    }

    /// <summary>
    /// Fractions are cut off: 99999 * 0.33333 is 33332.67 and costs 33332. Whoever holds anything
    /// loses at least 1, even at a rate of 0, but an empty purse loses nothing.
    /// </summary>
    [Theory]
    [InlineData(3, 0.1f, 1)]
    [InlineData(10, 0.5f, 5)]
    [InlineData(0, 0.5f, 0)]
    [InlineData(100, 0f, 1)]
    [InlineData(99999, 0.33333f, 33332)]
    public void At_least_one_coin_is_lost(int held, float rate, int lost)
    {
        var racer = m_Race.AddRacer(1).PvpCtrl!;
        racer.Coin = held;
        Assert.Equal(lost, racer.CountLostCoins(rate));
    }

    /// <summary>Whoever dropped them has to wait, the next one hardly.</summary>
    [Theory]
    [InlineData(0f, 0.5f, 1)]
    [InlineData(50f, 5f, 0)]
    public void Lost_coins_are_there_for_the_next(float distance, float wait, int taker)
    {
        // At distance 0 both stand on the coins, and the second may take them after half a second.
        // At 50 only the one who dropped them is near, and he waits five.
        BattlePvpPlayerCtrl[] racers = [m_Race.AddRacer(1).PvpCtrl!, m_Race.AddRacer(2, distance).PvpCtrl!];
        racers[0].SendLostCoin(0.1f, 0f, ADD_COIN_TYPE.COMMON_ATTACK);
        Assert.Equal(-10, racers[0].TotalLostCoins[(int)ADD_COIN_TYPE.COMMON_ATTACK]);
        // Stops three steps short of the wait, where nobody may have anything yet. The six steps
        // below lead three past it: for half a second that is 12, then 18.
        Step((int)(wait * 30f) - 3);
        Assert.All(racers, static racer => Assert.Equal(0, racer.TotalGetCoin));
        Step(6);
        Assert.Equal([taker], Enumerable.Range(0, 2).Where(place => racers[place].TotalGetCoin > 0));
    }

    [Fact]
    public void What_nobody_takes_goes_and_bombs_go_off()
    {
        // The only racer stands 50 away, so the coins end by their age and not in a purse.
        m_Race.AddRacer(1, 50f);
        m_Race.Coins.CreateBomCoin(default, 10);
        // This holds only if all ten places from 0 to 9 are filled.
        Assert.Equal(4, Enumerable.Range(0, 10).Count(coin => m_Race.Coins.GetCoinData(coin) is not null) - 6);
        Step((int)(m_Race.Manager.BomCoinLifeTime * 30f) + 3);
        Assert.Null(m_Race.Coins.GetCoinData(0));
        m_Race.Coins.CreateCoin(default, 1, 0f, null, false, 1f);
        // Numbers go on after the bombs are gone: the next coin is 10, not 0.
        Assert.NotNull(m_Race.Coins.GetCoinData(10));
        Step((int)(m_Race.Manager.CoinLifeTime * 30f) + 3);
        Assert.Null(m_Race.Coins.GetCoinData(10));
    }

    /// <summary>The first racer throws; the others are ahead of him, and some have arrived.</summary>
    [Theory]
    [InlineData(0, "", -1)]
    [InlineData(2, "", 2)]
    [InlineData(2, "2", 1)]
    [InlineData(2, "12", 2)]
    public void Things_fly_to_the_foremost_who_still_runs(int others, string arrived, int target)
    {
        List<BattlePlayer> racers = [.. Enumerable.Range(0, others + 1).Select(place => m_Race.AddRacer(place + 1, place * 10f))];
        // Each digit is the place of a racer who has arrived. With "2" the foremost is out and the
        // one at 1 is sought; with "12" nobody else still runs, and it is the foremost again.
        foreach (var place in arrived)
            racers[place - '0'].PvpCtrl!.SetGoal();
        var found = racers[0].PvpCtrl!.GetItemTarget();
        Assert.Equal(target, found == null ? -1 : racers.IndexOf(found));
    }

    /// <summary>
    /// In 200 draws each allowed item has to turn up at least once and the excluded one not at all.
    /// </summary>
    [Theory]
    [InlineData(PVP_ITEM_TYPE.NON, "COIN_BOM SPIDER_WEB SUPER_SKILL")]
    [InlineData(PVP_ITEM_TYPE.SUPER_SKILL, "COIN_BOM SPIDER_WEB")]
    public void Chance_knows_what_must_not_be(PVP_ITEM_TYPE excluded, string items) =>
        Assert.Equal(items, string.Join(' ', Enumerable.Range(0, 200).Select(_ => GetRandomItem(Define.OSD_VS_ITEM_LIST, excluded)).Distinct().Order()));

    [Fact]
    public void A_record_is_128_bytes()
    {
        Assert.Equal(new byte[128], SerializePvpRecord(new PvpRecord()));
        var record = new PvpRecord
        {
            Coin = 258, TotalDamage = 1.5f, TotalAttackHitCount = 3, TotalKill = 4,
            TotalMoveDistance = 7f, TotalWarpCount = 8, TotalItemUseCount = 9, ClearTime = 61900
        };
        (record.TotalGetCoins[7], record.TotalLostCoins[0]) = (5, -6);
        var bytes = SerializePvpRecord(record);
        // Numbers are written with the highest byte first, four bytes each: 258 is 00000102 and
        // 1.5 is 3FC00000.
        Assert.Equal("000001023FC000000000000300000004", Convert.ToHexString(bytes[..16]));
        // The coins won start at byte 16, so number 7 lies at 16 + 7 * 4 = 44, and the lost ones
        // follow at 48.
        Assert.Equal("00000005FFFFFFFA", Convert.ToHexString(bytes[44..52]));
        Assert.Equal("40E0000000000008000000090000F1CC00000000", Convert.ToHexString(bytes[80..100]));
        Assert.Equal(bytes, SerializePvpRecord(DeserializePvpRecord(bytes)!));
        // ClearTime ends at byte 96, so 95 bytes are one too few and give null instead of half a
        // record. A negative purse is refused in the same way.
        Assert.Null(DeserializePvpRecord(bytes[..95]));
        record.Coin = -1;
        Assert.Null(DeserializePvpRecord(SerializePvpRecord(record)));
    }
}
