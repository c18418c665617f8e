using System.Collections;

namespace Tomoshibi;

static class GachaArrival
{
    /// <param name="gacha">The one to be looked at first.</param>
    /// <param name="helped">All help pages have been read.</param>
    [Arrival(SQ.GACHA)]
    static IEnumerator Arrive(string gacha = "", bool helped = false)
    {
        if (gacha.Length > 0)
            SVO.m_JumpInfoToScene = new() { ["gacha_control_id"] = gacha };
        if (helped)
            foreach (var key in new[] { OutGameConst.key_ViewedBoxGachaIds, OutGameConst.key_ViewedNotBoxGachaIds })
                GachaProxy.SaveViewedHelpGachaIds([.. gacha_control_mast_Proxy.Get_gacha_control_mast_VOs()!.elements.Select(static row => row.gacha_control_id)], key);
        yield break;
    }
}
