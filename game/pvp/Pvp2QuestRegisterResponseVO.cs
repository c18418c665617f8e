namespace Tomoshibi;

/// <summary>What a race that was run together was worth.</summary>
public sealed class Pvp2QuestRegisterResponseVO(string? rank, int next_rank, IReadOnlyList<int> coin_final_each,
    int coin_bonus_rate, IReadOnlyList<int> coin_bonuses, IReadOnlyList<RewardBase> coin_rank_reward)
{
    public Pvp2QuestRegisterResponseVO() : this(null, 0, [], 0, [], []) { }

    /// <summary>S, A, B or C.</summary>
    public string? rank { get; } = rank;
    /// <summary>The score of the next rank.</summary>
    public int next_rank { get; } = next_rank;
    /// <summary>By racer, in the order of the battle's record.</summary>
    public IReadOnlyList<int> coin_final_each { get; } = coin_final_each;
    public int coin_bonus_rate { get; } = coin_bonus_rate;
    /// <summary>What time added to each racer's coins, in the same order.</summary>
    public IReadOnlyList<int> coin_bonuses { get; } = coin_bonuses;
    public IReadOnlyList<RewardBase> coin_rank_reward { get; } = coin_rank_reward;
}
