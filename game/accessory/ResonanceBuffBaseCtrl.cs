namespace Tomoshibi;

/// <summary>Shows one thing that an accessory does for those whom it suits; grey where it doesn't.</summary>
public abstract class ResonanceBuffBaseCtrl : Component
{
    protected static readonly Color Grey = new(0.5f, 0.5f, 0.5f);

    [Wired] protected Image m_Icon = null!;
    [Wired(Optional = true)] List<Image> m_ColorChangeImageList = [];
    protected accessory_resonance_mast_VO? m_ResonanceMastVO;
    readonly List<Color> m_ImageDefaultColorList = [], m_ImageDownColorList = [];
    bool hasColors;

    /// <summary>The icon's picture has come, or will not.</summary>
    public bool IsLoadComplete { get; protected set; }
    public bool IsBuffEnable => m_ResonanceMastVO is not null;

    /// <summary>The colours as they are drawn; taken once, before any of them changes.</summary>
    protected virtual void RememberColors()
    {
        foreach (var image in m_ColorChangeImageList)
        {
            m_ImageDefaultColorList.Add(image.Color);
            m_ImageDownColorList.Add(Grey);
        }
    }

    public virtual void Release() => MemUtil.SafeReleaseSprite(m_Icon);
    public virtual void SetActive(bool active) => Node.Active = active;

    public virtual void SetResonanceBuff(accessory_resonance_mast_VO? row)
    {
        m_ResonanceMastVO = row;
        SetActive(row is not null);
        if (row is not null)
            LoadIcon(row);
    }

    /// <summary>Also before the dialog around it has ever been shown.</summary>
    public virtual void SetMatchedTarget(bool isMatched)
    {
        if (!hasColors)
            RememberColors();
        hasColors = true;
        foreach (var (image, color) in m_ColorChangeImageList.Zip(isMatched ? m_ImageDefaultColorList : m_ImageDownColorList))
            image.Color = color;
    }

    void LoadIcon(accessory_resonance_mast_VO row)
    {
        IsLoadComplete = false;
        m_Icon.Node.Active = false;
        ResourceUtil.LoadCharaReviseIconImage(row.type, row.set, texture =>
        {
            if (this == null || m_ResonanceMastVO != row)
                return;
            if (texture is not null)
                m_Icon.Sprite = new(texture);
            m_Icon.Node.Active = true;
            IsLoadComplete = true;
        });
    }
}
