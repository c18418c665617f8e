/*
 * Fills one row of the box list with a prize's icon, name and remaining number. SetContent finds
 * the name by the kind of reward, borrows an icon from the shared pool if the row has none yet,
 * and writes the texts. ReleaseIcon gives the icon back, either when the row is destroyed or when
 * the list asks for it. The row may be filled again and again and keeps its icon in between.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A prize of a box, and how many are left.</summary>
public sealed class GachaBoxContentCtrl : Component
{
    [Wired] Node m_IconParent = null!;
    [Wired] Text m_ItemText = null!, m_LimitItemText = null!, m_RemainText = null!;
    cItemIconController? m_Icon;

    protected override void OnDestroy() => ReleaseIcon();

    public void SetContent(GachaBoxItemVO prize)
    {
        var id = prize.m_RewardId;
        var name = prize.reward_type switch
        {
            OutGameConst.rewardtype_chara => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id)?.chara_name,
            OutGameConst.rewardtype_accessory => accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(id)?.accessory_name,
            OutGameConst.rewardtype_item => item_mast_Proxy.GetItemNameFromID(id),
            OutGameConst.copper_coin => text_mast_Proxy.Get_string("CURRENCY_COPPER_NAME"),
            OutGameConst.silver_coin => text_mast_Proxy.Get_string("CURRENCY_SILVER_NAME"),
            OutGameConst.gold_coin => text_mast_Proxy.Get_string("CURRENCY_GOLD_NAME"),
            _ => null,
        };
        // An unknown kind or a missing master row ends here, before an icon is borrowed.
        if (name is null)
            return;
        if (m_Icon == null)
            m_Icon = SA.m_ItemIconPoolCtrl.Request(m_IconParent);
        // Coins have no id of their own, so their kind is passed in its place.
        var isCoin = prize.reward_type is OutGameConst.copper_coin or OutGameConst.silver_coin or OutGameConst.gold_coin;
        RewardLook.Show(m_Icon, isCoin ? prize.reward_type : id, prize.reward_type);
        if (CountOf(prize) is > 1 and var count)
            m_Icon.SetItemCount(count, false);
        m_ItemText.Value = name;
        m_LimitItemText.Value = text_mast_Proxy.Get_string("GACHA_BOX_CONTENT_LIMIT");
        m_RemainText.Value = GachaBoxItemListCtrl.RemainText(prize.remain_cnt, prize.include_cnt);
    }

    public void ReleaseIcon()
    {
        // The pool can already be gone when the row is destroyed; then the icon is merely
        // forgotten.
        if (m_Icon != null && SA.m_ItemIconPoolCtrl != null)
        {
            // The icon goes on to other users of the pool, so a scale set here must not travel
            // with it.
            m_Icon.Node.LocalScale = Vector3.One;
            SA.m_ItemIconPoolCtrl.Return(m_Icon);
        }
        // Makes a second release harmless and lets the next SetContent borrow a new icon.
        m_Icon = null;
    }

    /// <summary>"C:1000", "I:ID:3"; a person or an accessory is one.</summary>
    static int CountOf(GachaBoxItemVO prize) =>
        prize.reward_type is OutGameConst.rewardtype_chara or OutGameConst.rewardtype_accessory ? 1
        : int.Parse(prize.item_info.Split(':')[^1], CultureInfo.InvariantCulture);
}
