/*
 * Turns a rarity into one of four sprites and shows it at its own size, or hides the badge when
 * there is none. The number overload of Init goes through GetRarityTypeFromInt, so an unknown
 * number ends as a hidden badge with a warning.
 */
namespace Tomoshibi;

/// <summary>The badge of a rarity.</summary>
public sealed class RarityIconCtrl : Component
{
    readonly BaseDebug m_BaseDebug = new();
    /// <summary>
    /// The order is N, R, SR, UR, as GetIconSprite reads it.
    /// </summary>
    [Wired] Sprite?[] m_IconArry = new Sprite?[4];
    [Wired] Image m_RarityIcon = null!;

    public void Init(int a_Rarity) => Init(GetRarityTypeFromInt(a_Rarity));

    /// <summary>What has no rarity has no badge.</summary>
    public void Init(RarityType a_RarityType)
    {
        var sprite = GetIconSprite(a_RarityType);
        m_RarityIcon.Node.Active = sprite is not null;
        // An empty slot in m_IconArry comes here as well as a missing rarity.
        if (sprite is null)
        {
            m_BaseDebug.LogWarning("rarityが0で設定されています。");
            return;
        }
        m_RarityIcon.Sprite = sprite;
        m_RarityIcon.SetNativeSize();
    }

    public static RarityType GetRarityTypeFromInt(int a_Rarity) =>
        (RarityType)a_Rarity is RarityType.N or RarityType.R or RarityType.SR or RarityType.UR ? (RarityType)a_Rarity : RarityType.NON;

    public Sprite? GetIconSprite(RarityType a_RarityType) => a_RarityType switch
    {
        RarityType.N => m_IconArry[0],
        RarityType.R => m_IconArry[1],
        RarityType.SR => m_IconArry[2],
        RarityType.UR => m_IconArry[3],
        _ => null,
    };

    protected override void OnDestroy()
    {
        MemUtil.SafeReleaseSprite(m_IconArry);
        MemUtil.SafeReleaseSprite(m_RarityIcon);
    }
}
