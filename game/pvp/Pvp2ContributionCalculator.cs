/*
 * Splits a fixed number of marks among the members of a party after a race. A racer's contribution
 * is his coins times a rate plus his damage, and his exact share is that contribution measured
 * against the sum over the whole record. CalculateContributions rounds the shares down, hands the
 * marks left over to the largest fractions, and then divides each member's marks into a coin part
 * and a damage part. It reads the record, the answer and the party from SVO, so these have to be
 * filled before.
 */
using PvpCategoryRankingData = Tomoshibi.PvpQuestRegisterBattleVO.PvpCategoryRankingData;

namespace Tomoshibi;

/// <summary>Shares a race's marks among those who ran it together, by their coins and by the damage that they dealt.</summary>
public static class Pvp2ContributionCalculator
{
    public const int CONTRIBUTION_MAX_COUNT = 20;

    /// <summary>The most that somebody brings home whom no row of the table names; the same as against each other.</summary>
    const int CoinLimitOfAnybody = 99999;

    /// <summary>One racer's share.</summary>
    public sealed class ContributionData(PvpCategoryRankingData categoryData, float contribution,
        float realContribution, int contributionCount, int clearTimeBonus, int maxCoin)
    {
        public PvpCategoryRankingData CategoryData { get; } = categoryData;
        public float Contribution { get; } = contribution;
        /// <summary>The exact share of the marks.</summary>
        public float RealContribution { get; } = realContribution;
        /// <summary>
        /// Starts as the exact share rounded down and may rise by one when the rest is handed out.
        /// </summary>
        public int ContributionCount { get; private set; } = contributionCount;
        public int CoinContributionCount { get; set; }
        public int DamageContributionCount { get; set; }
        public int MaxCoin { get; } = maxCoin;
        public int ClearTimeBonus { get; } = clearTimeBonus;
        public int Coin => CategoryData.coin;

        public void SetContributionCount(int count) => ContributionCount = count;
    }

    /// <summary>By member, the player first.</summary>
    public static List<ContributionData> CalculateContributions()
    {
        var rate = PvpQuestRegisterBattleVO.ContributionRate;
        var racers = SVO.m_QuestRegisterBattleVO.m_PvpVo?.m_Pvp ?? [];
        var bonuses = SVO.m_Pvp2QuestRegisterResponseVO.coin_bonuses;
        var total = racers.Sum(racer => CalculateContribution(racer, rate));
        var shares = new List<ContributionData>();
        foreach (var member in SVO.battle_coop_party?.PvpPlayerList ?? [])
        {
            // Whom the record doesn't know has done nothing, and whom the answer doesn't know gets nothing.
            var place = racers.FindIndex(racer => racer.user_id == member.user_id);
            var racer = place < 0 ? new() { user_id = member.user_id, chara_id = member.chara?.chara_id ?? "" } : racers[place];
            var contribution = CalculateContribution(racer, rate);
            var real = CalculateContributionCount(contribution, total);
            shares.Add(new(racer, contribution, real, (int)real, place < 0 ? 0 : bonuses.ElementAtOrDefault(place), GetMaxCoin(member.chara)));
        }

        // Contributions of 500, 300 and 100 give 11.11, 6.67 and 2.22, rounded down to 11, 6 and
        // 2. One mark is left and goes to the fraction .67, which makes 11, 7 and 2. On equal
        // fractions the larger contribution goes first, then the lower user_id, so the outcome
        // doesn't hang on the party's order.
        var rest = CONTRIBUTION_MAX_COUNT - shares.Sum(static share => share.ContributionCount);
        foreach (var share in shares.OrderByDescending(static share => share.RealContribution % 1f)
            .ThenByDescending(static share => share.Contribution).ThenBy(static share => share.CategoryData.user_id).Take(rest))
            share.SetContributionCount(share.ContributionCount + 1);
        foreach (var share in shares)
        {
            // This needs the final counts, so it can't move into the first loop.
            share.CoinContributionCount = CalculateCoinContributionCount(share.CategoryData, share.ContributionCount, rate);
            share.DamageContributionCount = CalculateDamageContributionCount(share.ContributionCount, share.CoinContributionCount);
        }
        return shares;
    }

    /// <summary>The most that somebody can bring home from the quest that is being run.</summary>
    public static int GetMaxCoin(CharaVO? chara) =>
        chara is not null && osd_coop_coin_mast_Proxy.Get(chara.m_CharacterType, chara.chara_id, SVO.battle_quest?.chapter_id ?? "") is { } row
            ? (int)row.limit_coin : CoinLimitOfAnybody;

    /// <summary>
    /// The rate weighs a coin against a point of damage: at a rate of 2, 150 coins and 100 damage
    /// make 400.
    /// </summary>
    public static float CalculateContribution(PvpCategoryRankingData racer, float rate) => racer.coin * rate + racer.damage;
    public static float CalculateContributionCount(float contribution, float total) => total == 0f ? 0f : CONTRIBUTION_MAX_COUNT * contribution / total;
    public static float CalculateCoinRate(PvpCategoryRankingData racer, float rate) =>
        Share(CalculateCoinContributionRate(racer, rate), CalculateContribution(racer, rate));
    public static float CalculateDamageRate(PvpCategoryRankingData racer, float rate) =>
        Share(CalculateDamageContributionRate(racer), CalculateContribution(racer, rate));
    public static float CalculateCoinContributionRate(PvpCategoryRankingData racer, float rate) => racer.coin * rate;
    public static float CalculateDamageContributionRate(PvpCategoryRankingData racer) => racer.damage;
    public static int CalculateCoinContributionCount(PvpCategoryRankingData racer, int count, float rate) =>
        (int)MathF.Round(CalculateCoinRate(racer, rate) * count);
    /// <summary>
    /// Taken as the remainder and not rounded by itself, so the two parts add up to the member's
    /// marks.
    /// </summary>
    public static int CalculateDamageContributionCount(int count, int coinCount) => count - coinCount;

    /// <summary>
    /// Somebody without coins or damage gets 0 here instead of the NaN of a division of zero by
    /// zero.
    /// </summary>
    static float Share(float part, float whole) => whole == 0f ? 0f : part / whole;
}
