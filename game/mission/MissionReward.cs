using System.Globalization;

namespace Tomoshibi;

/// <summary>A reward as missions show it: by an icon, a name and an amount.</summary>
/// <param name="Type">As in answers.</param>
/// <param name="Id">That of its icon; for coins, their kind.</param>
/// <param name="Count">Null when it has none.</param>
public readonly record struct MissionReward(string Type, string Id, int? Count)
{
    public string Name => Type switch
    {
        OutGameConst.gold_coin or OutGameConst.silver_coin or OutGameConst.copper_coin => OutGameUtility.GetCoinName(RewardBase.TypeOf(Type)),
        OutGameConst.exchange_ticket => text_mast_Proxy.Get_string("CURRENCY_EXCHANGE_TICKET_NAME"),
        OutGameConst.rewardtype_award => award_mast_proxy.Get_award_mast_VO_From_Id(Id)?.award_name ?? "",
        _ => OutGameUtility.GetRewardItemName(Type, Id),
    };

    public static MissionReward Of(RewardBase? reward) => reward is null ? default : new(reward.reward_type, reward.m_RewardId, reward.m_RewardCount);

    /// <summary>Of a list such as "S:50;I:itm10001:3".</summary>
    public static List<MissionReward> ReadList(string list) => [.. list.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(Read)];

    static MissionReward Read(string entry)
    {
        var fields = entry.Split(':');
        var type = fields[0] switch
        {
            "G" => OutGameConst.gold_coin,
            "S" => OutGameConst.silver_coin,
            "C" => OutGameConst.copper_coin,
            "E" => OutGameConst.exchange_ticket,
            "I" => OutGameConst.rewardtype_item,
            "A" => OutGameConst.rewardtype_accessory,
            "H" => OutGameConst.rewardtype_chara,
            "W" => OutGameConst.rewardtype_award,
            _ => "",
        };
        var isCurrency = fields[0] is "G" or "S" or "C" or "E";
        int? count = int.TryParse(fields[^1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;
        return new(type, isCurrency ? type : fields.ElementAtOrDefault(1) ?? "", count);
    }

    /// <summary>In an icon of the pool, which is asked for when there is none yet.</summary>
    public void Show(ref cItemIconController? icon, Node place)
    {
        if (icon == null)
            icon = SA.m_ItemIconPoolCtrl.Request(place);
        RewardLook.Show(icon, Id ?? "", Type ?? "");
    }

    public void ShowWithCount(ref cItemIconController? icon, Node place)
    {
        Show(ref icon, place);
        if (Count is not { } count)
            return;
        if (count == 0)
            icon!.SetActiveItemCountObject(false);
        else
            icon!.SetItemCount(count, false);
    }
}
