using System.Globalization;

namespace Tomoshibi;

public static partial class BattleUtili
{
    /// <summary>The rank in an enemy's id; a few ids are ranked higher than they say.</summary>
    public static int GetEnemyRank(string id)
    {
        if (id.Length < 5)
            return 1;

        if (id is "o03010" or "o02010" or "o02011" or "o02012")
            return 2;

        return int.TryParse(id.AsSpan(3, 2), NumberStyles.Integer, CultureInfo.InvariantCulture, out var rank) ? rank : 0;
    }

    public static ENEMY_RANK GetEnemyRankCategory(string id)
    {
        var rank = GetEnemyRank(id);
        return rank < 2 ? ENEMY_RANK.COMMON : (ENEMY_RANK)(rank / 10 + 1);
    }
}
