namespace Tomoshibi;

/// <summary>The light in which somebody comes: gold for the rarest, violet, pale blue for all others.</summary>
static class RarityLight
{
    static readonly Color gold = Color.FromBytes(255, 206, 112), violet = Color.FromBytes(196, 146, 255), blue = Color.FromBytes(150, 200, 255);

    public static Color Of(RarityType rarity) => rarity switch { RarityType.UR => gold, RarityType.SR => violet, _ => blue };
}
