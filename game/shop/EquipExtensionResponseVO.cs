/*
 * Holds both coin balances and the equipment box's size before and after an extension;
 * GoldShopProxy.AddAccessoryBox reads it from the answer into SVO.equip_extension_response.
 */
namespace Tomoshibi;

/// <summary>A larger box for equipment, and what it cost.</summary>
[Answered]
public sealed class EquipExtensionResponseVO
{
    public int silver_coin_before { get; init; }
    public int silver_coin_after { get; init; }
    public int gold_coin_before { get; init; }
    public int gold_coin_after { get; init; }
    public int max_equ_accessory_cnt_before { get; init; }
    public int max_equ_accessory_cnt_after { get; init; }
    public int max_equ_accessory_cnt_limit { get; init; }
}
