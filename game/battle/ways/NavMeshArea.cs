namespace Tomoshibi;

/// <summary>The kinds of ground that a plan of ways tells apart. Plans name them, and masks have a bit for each.</summary>
public static class NavMeshArea
{
    public const int None = -1;
    public const string Ground = "Walkable";
    /// <summary>Something lies on the ground that does no good to whoever walks there.</summary>
    public const string GroundGimmick = "GroundGimmick";

    static readonly (string Name, float Cost)[] all = [(Ground, 1f), (GroundGimmick, 4f)];

    public static int Count => all.Length;

    /// <summary><see cref="None"/> for a name that no plan uses.</summary>
    public static int GetAreaFromName(string name) => Array.FindIndex(all, area => area.Name == name);

    /// <summary>How much longer a step there counts than one on open ground.</summary>
    public static float GetAreaCost(int area) => area >= 0 && area < all.Length ? all[area].Cost : 1f;
}
