namespace Tomoshibi;

/// <summary>The light in which somebody comes: gold for the rarest, violet, pale blue and softer for all others.</summary>
static class RarityLight
{
    static readonly Color gold = Color.FromBytes(255, 206, 112), violet = Color.FromBytes(176, 124, 240), blue = Color.FromBytes(104, 150, 214);

    public static Color Of(RarityType rarity) => rarity switch { RarityType.UR => gold, RarityType.SR => violet, _ => blue };
}
