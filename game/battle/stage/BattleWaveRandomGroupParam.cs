namespace Tomoshibi;

/// <summary>Waves that share one chance for the whole battle.</summary>
public sealed class BattleWaveRandomGroupParam : Component
{
    const int NotDrawn = -1;

    [Wired] List<BattleWave> m_Waves = [];
    [Wired(Optional = true)] public int RandomSeed = NotDrawn;

    protected override void Awake()
    {
        foreach (var wave in m_Waves)
            wave.InitRandomGroup(this);
    }

    /// <summary>What starts with its map draws from the list that everybody in a room has.</summary>
    public int GetRandomSeed(int seed, bool isStartWave)
    {
        if (RandomSeed >= 0)
            return RandomSeed;
        if (isStartWave)
        {
            var map = SQ_BattleCtrl.Instance!.Map;
            if (map.RandomWaveIndex >= SVO.battle_quest_randoms.Length)
                map.RandomWaveIndex = 0;
            seed = SVO.battle_quest_randoms[map.RandomWaveIndex++];
        }
        return RandomSeed = seed;
    }
}
