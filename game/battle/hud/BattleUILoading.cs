/*
 * Shows a name beside a loading gauge; the rate is kept in the gauge itself, so reading
 * LoadingRate gives back its FillRate.
 */
namespace Tomoshibi;

/// <summary>How far somebody has loaded.</summary>
public sealed class BattleUILoading : Component
{
    [Wired] RectMaskGaugeCtrl m_Gauge = null!;
    [Wired] Text m_UserName = null!;

    public float LoadingRate { get => m_Gauge.FillRate; set => m_Gauge.SetGaugeRate(value); }

    public void Init(string userName, float loadingRate, bool isShown)
    {
        m_UserName.Value = userName;
        LoadingRate = loadingRate;
        Node.Active = isShown;
    }
}
