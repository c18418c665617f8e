using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>The sets of items behind lotteries.</summary>
public sealed class GlimmetItemSet : GlimmetAPIBase<GlimmetItemSet>
{
    public static GlimmetAPICallContext GetItemSetRecord(string? itemSetName, int itemProbabilityDisplayDigit,
        int groupKeyProbabilityDisplayDigit, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetItemSetRecord", onSuccess, onError, ("itemSetName", itemSetName),
            ("itemProbabilityDisplayDigit", itemProbabilityDisplayDigit), ("groupKeyProbabilityDisplayDigit", groupKeyProbabilityDisplayDigit));
}
