namespace Tomoshibi;

/// <summary>A plain gauge.</summary>
public sealed class RectMaskGaugeCtrl : Component
{
    [Wired(Optional = true)] Image? m_MaskImage;
    [Wired(Optional = true)] Mask? m_Mask;

    public float FillRate => m_MaskImage!.FillAmount;

    protected override void Awake() => Init();

    public void Init()
    {
        if (m_MaskImage == null)
            m_MaskImage = Get<Image>();
        if (m_Mask == null)
            m_Mask = Get<Mask>();
        if (m_MaskImage != null)
            m_MaskImage!.FillAmount = 1f;
    }

    public void SetGaugeRate(float rate) => m_MaskImage!.FillAmount = rate;
}
