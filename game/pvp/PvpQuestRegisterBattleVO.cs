namespace Tomoshibi;

/// <summary>The race in a battle's record.</summary>
public sealed class PvpQuestRegisterBattleVO
{
    /// <summary>One racer.</summary>
    public sealed class PvpCategoryRankingData
    {
        public long user_id;
        public string chara_id = "";
        public int get_coin;
        public int damage;
        public int attack_count;
        public int kill;
        public int lost_coin;
        public int damage_lost_coin;
        public float move;
        public int warp;
        public int distance;
        public int item_use;
        /// <summary>From 0; 9999 for who did not arrive.</summary>
        public int goal_order;
        public int bonus;
        public int coin;
        public int final_score;
    }

    public List<PvpCategoryRankingData> m_Pvp = [];
    /// <summary>The course around the player at his end.</summary>
    public RenderTexture? m_RenderTexture;

    /// <summary>What a coin counts beside a point of damage when people have run together.</summary>
    public static float ContributionRate => game_const_mast_Proxy.Get_int("PVP2_CONTRIBUTION_RATE") / 100f;

    public PvpCategoryRankingData? GetPvpCategoryDataFromUserID(long userId) => m_Pvp.Find(racer => racer.user_id == userId);

    /// <summary>The order of a race against each other.</summary>
    public List<PvpCategoryRankingData> GetFinalResultList() => [.. m_Pvp.Order(Comparer<PvpCategoryRankingData>.Create(CategorySort))];

    /// <summary>The order of a race together: by what each has done for all.</summary>
    public List<PvpCategoryRankingData> GetPvp2FinalResultList()
    {
        var rate = ContributionRate;
        return [.. m_Pvp.OrderByDescending(racer => Pvp2ContributionCalculator.CalculateContribution(racer, rate)).ThenByDescending(static racer => racer.coin)
            .ThenByDescending(static racer => racer.damage).ThenByDescending(static racer => racer.kill).ThenBy(static racer => racer.user_id)];
    }

    /// <summary>From 0; -1 for who did not run.</summary>
    public int GetOrderFromUserID(long userId) => GetFinalResultList().FindIndex(racer => racer.user_id == userId);
    /// <inheritdoc cref="GetOrderFromUserID"/>
    public int GetPvp2OrderFromUserID(long userId) => GetPvp2FinalResultList().FindIndex(racer => racer.user_id == userId);

    public static int CheckSort(PvpCategoryRankingData a, PvpCategoryRankingData b)
    {
        foreach (var (first, second) in ((int, int)[])[(a.final_score, b.final_score), (a.get_coin, b.get_coin), (a.damage, b.damage), (a.kill, b.kill)])
            if (CharaSortMethods.Base_Sort(first, second) is var result and not 0)
                return result;
        return 0;
    }

    /// <summary>More comes first.</summary>
    public static int CategorySort(PvpCategoryRankingData a, PvpCategoryRankingData b) => -CheckSort(a, b);
}
