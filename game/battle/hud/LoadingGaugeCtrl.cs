/*
 * Passes a loading rate on to a masked gauge, which Init prepares before it sets the first rate.
 */
namespace Tomoshibi;

/// <summary>A bar from 0 to 1.</summary>
public sealed class LoadingGaugeCtrl : Component
{
    [Wired] RectMaskGaugeCtrl m_Gauge = null!;

    public float LoadingRate { get => m_Gauge.FillRate; set => m_Gauge.SetGaugeRate(value); }

    public void Init(float loadingRate)
    {
        m_Gauge.Init();
        m_Gauge.SetGaugeRate(loadingRate);
    }
}
