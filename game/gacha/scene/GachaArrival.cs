using System.Collections;

namespace Tomoshibi;

/// <summary>What the draws open with.</summary>
static class GachaArrival
{
    /// <param name="id">The control id of one; without it the first is shown.</param>
    public static SQ Draw(string? id) => id.IsNullOrNullStringOrEmpty() ? SQ.GACHA : SVO.Ask(SQ.GACHA, new() { ["gacha_control_id"] = id });

    /// <param name="helped">All help pages have been read.</param>
    [Arrival(SQ.GACHA)]
    static IEnumerator? Arrive(string draw = "", bool helped = false)
    {
        Draw(draw);
        if (helped)
            foreach (var key in new[] { OutGameConst.key_ViewedBoxGachaIds, OutGameConst.key_ViewedNotBoxGachaIds })
                GachaProxy.SaveViewedHelpGachaIds(
                    [.. gacha_control_mast_Proxy.Get_gacha_control_mast_VOs()!.elements.Select(static row => row.gacha_control_id)], key);
        return null;
    }
}
