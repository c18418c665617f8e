using System.Globalization;

namespace Tomoshibi.BattleDefine;

/// <summary>Ids of enemies say how strong they are.</summary>
public static class ENEMY_RANK_Extension
{
    /// <summary>The rank in an enemy's id; a few ids are ranked higher than they say.</summary>
    public static int RankOf(string id)
    {
        if (id.Length < 5)
            return 1;

        if (id is "o03010" or "o02010" or "o02011" or "o02012")
            return 2;

        return int.TryParse(id.AsSpan(3, 2), NumberStyles.Integer, CultureInfo.InvariantCulture, out var rank) ? rank : 0;
    }

    public static ENEMY_RANK CategoryOf(string id)
    {
        var rank = RankOf(id);
        return rank < 2 ? ENEMY_RANK.COMMON : (ENEMY_RANK)(rank / 10 + 1);
    }
}
