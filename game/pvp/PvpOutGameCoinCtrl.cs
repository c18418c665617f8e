using System.Globalization;

namespace Tomoshibi;

/// <summary>The coins that somebody starts a race with, or the most that he can bring home.</summary>
public sealed class PvpOutGameCoinCtrl : Component
{
    [Wired] Text m_Label = null!, m_CoinText = null!;

    public void SetEventType(string eventType) => m_Label.Value = text_mast_Proxy.Get_string(eventType switch
    {
        OutGameConst.EVENT_TYPE_PVP => "PVP_INIT_COIN_LABEL",
        OutGameConst.EVENT_TYPE_PVP2 => "PVP2_MAX_COIN_LABEL",
        _ => throw new InvalidOperationException("予期しないcase文です。" + eventType),
    });

    public void SetCoin(long coin) => m_CoinText.Value = coin.ToString(CultureInfo.InvariantCulture);
}
