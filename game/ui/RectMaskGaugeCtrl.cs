/*
 * Shows a rate as an image's fill amount. Init and SetGaugeRate both look up the parts first, so
 * either may run before Awake.
 */
namespace Tomoshibi;

/// <summary>A plain gauge.</summary>
public sealed class RectMaskGaugeCtrl : Component
{
    [Wired(Optional = true)] Image m_MaskImage = null!;
    [Wired(Optional = true)] Mask? m_Mask;

    /// <summary>
    /// Set once a rate has been given, so that a later Awake doesn't run Init and fill the gauge to
    /// 1 again.
    /// </summary>
    bool isSet;

    public float FillRate => m_MaskImage.FillAmount;

    /// <summary>A gauge may get its rate while it is still hidden.</summary>
    protected override void Awake()
    {
        if (!isSet)
            Init();
    }

    public void Init()
    {
        FindParts();
        if (m_MaskImage != null)
            m_MaskImage.FillAmount = 1f;
    }

    public void SetGaugeRate(float rate)
    {
        isSet = true;
        FindParts();
        m_MaskImage.FillAmount = rate;
    }

    void FindParts()
    {
        if (m_MaskImage == null)
            m_MaskImage = Get<Image>()!;
        if (m_Mask == null)
            m_Mask = Get<Mask>();
    }
}
