using System.Collections;

namespace Tomoshibi;

/// <summary>What the draws open with.</summary>
static class GachaArrival
{
    /// <param name="id">The control id of one; without it the first is shown.</param>
    public static SQ Draw(string? id) => id.IsNullOrNullStringOrEmpty() ? SQ.GACHA : SVO.Ask(SQ.GACHA, new() { ["gacha_control_id"] = id });

    [Arrival(SQ.GACHA)]
    static IEnumerator? Arrive(string draw = "")
    {
        Draw(draw);
        return null;
    }
}
