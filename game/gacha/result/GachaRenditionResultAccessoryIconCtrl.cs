namespace Tomoshibi;

/// <summary>A skill or a piece of equipment among the prizes.</summary>
public sealed class GachaRenditionResultAccessoryIconCtrl : Component
{
    [Wired] AccessoryCtrl m_AccessoryCtrl = null!;
    [Wired] Image m_BonusIcon = null!;
    /// <summary>Only around the rarest.</summary>
    [Wired] Node m_Rays = null!;

    public AccessoryCtrl AccessoryPrefab => m_AccessoryCtrl;

    public void Make(AccessoryVO accessory, bool isNew, bool isBonus)
    {
        Show(m_AccessoryCtrl, accessory, isNew, isTouched: true);
        m_BonusIcon.Node.Active = isBonus;
        m_Rays.Active = accessory.m_accessory_mast_VO?.rarity == (uint)RarityType.UR;
    }

    /// <summary>The same look in a line of a long list.</summary>
    public static void Show(AccessoryCtrl icon, AccessoryVO accessory, bool isNew, bool isTouched)
    {
        icon.Make(accessory, isTouched);
        icon.DispSortRule(false, 0);
        icon.Data!.IsDispNewMark = isNew;
        icon.SyncActiveNewMark();
    }
}
