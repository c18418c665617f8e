using static Tomoshibi.cItemIconController;

namespace Tomoshibi;

public sealed partial class TutorialRewardWindowCtrl
{
    /// <summary>What an icon needs to know of a reward.</summary>
    public readonly record struct Look(int Type, RarityType Rarity, Element Element = Element.NON, CharacterType CharaType = CharacterType.UNDEFINED);

    [Wired] Node m_PoolIconParentTransform = null!;

    /// <summary>Borrowed for the first reward and kept for the next ones.</summary>
    cItemIconController? m_PoolIconCtrl;

    public void SwitchItemIconActive(bool active)
    {
        Borrow();
        if (m_PoolIconCtrl != null)
            m_PoolIconCtrl.SwitchItemIconActive(active);
    }

    protected override void OnDestroy()
    {
        if (m_PoolIconCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_PoolIconCtrl);
        m_PoolIconCtrl = null;
    }

    void ShowIcon(string id, string type)
    {
        Borrow();
        if (m_PoolIconCtrl == null)
            return;
        var look = LookOf(id, type);
        m_PoolIconCtrl.Initialize(look.Type, id, () => SwitchItemIconActive(true), look.Rarity, look.Element, look.CharaType, CharacterStatusType.None, "", "normal", false);
    }

    void Borrow()
    {
        if (m_PoolIconCtrl == null)
            m_PoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_PoolIconParentTransform);
    }

    public static Look LookOf(string id, string type)
    {
        switch (type)
        {
            case OutGameConst.gold_coin or OutGameConst.silver_coin or OutGameConst.copper_coin:
                return new(TYPE_CURRENCY, RarityType.N);
            case OutGameConst.rewardtype_chara when chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id) is { } row:
                return new(TYPE_CHARA, (RarityType)row.rarity, (Element)row.element_type, chara_sort_mast_Proxy.GetMainTypeFromCharaType(row.chara_type));
            case OutGameConst.rewardtype_accessory when accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(id) is { } row:
                return new(row.accessory_type == "skl" ? TYPE_ACCESSORY_SKILL : TYPE_ACCESSORY_EQUIP, (RarityType)row.rarity, (Element)row.element_type);
            case OutGameConst.rewardtype_item when item_mast_Proxy.GetItemMasterFromID(id) is { } row:
                return new(GetIconType(row.icon_type, false), (RarityType)row.rarity);
            default:
                return new(TYPE_ITEM_OTHER, RarityType.N);
        }
    }
}
