using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>Lotteries in steps, paid with several currencies.</summary>
public sealed class GlimmetMultiVcStepUpLot : GlimmetAPIBase<GlimmetMultiVcStepUpLot>
{
    public static GlimmetAPICallContext GetMultiVcStepUpLotRecords(OnSuccess? onSuccess, OnError? onError) =>
        Request("GetMultiVcStepUpLotRecords", onSuccess, onError);
    public static GlimmetAPICallContext GetMultiVcStepUpLotDetail(string? unique_key, int item_probability_display_digit,
        int group_key_probability_display_digit, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetMultiVcStepUpLotDetail", onSuccess, onError, ("unique_key", unique_key),
            ("item_probability_display_digit", item_probability_display_digit), ("group_key_probability_display_digit", group_key_probability_display_digit));
    public static GlimmetAPICallContext Purchase(string? unique_key, string? hash, int virtual_currency_id, OnSuccess? onSuccess, OnError? onError) =>
        Request("Purchase", onSuccess, onError, ("unique_key", unique_key), ("hash", hash), ("virtual_currency_id", virtual_currency_id));
}
