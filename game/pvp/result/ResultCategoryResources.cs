namespace Tomoshibi;

/// <summary>Pictures for what a racer can be best at, by <see cref="PvpCategoryTop"/>.</summary>
public sealed class ResultCategoryResources : Component
{
    [Wired] Sprite[] m_categoryImageResources = null!;

    public Sprite[] Sprites => m_categoryImageResources;
}
