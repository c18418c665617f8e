/*
 * Fades the page of one gacha out and the next one in as the row of banners moves. Update runs
 * LeapInTime, which sets Now to a blend of the two looks held in change, and then LeapValueInit,
 * which starts the next fade through InitBackgroundObjects. When a fade-out ends, FixedContent
 * fills in the new page while it is hidden, and the fade-in starts in the same frame.
 * InitBackgroundObjects must have run before the first blend, since the default change holds null
 * Tints.
 */
namespace Tomoshibi;

public sealed partial class GachaCarouselScroll
{
    const float CHANGE_COLOR_TIME = 0.3f;
    /// <summary>Widths of the buttons' area, hidden and shown; heights of the money's.</summary>
    const float GACHA_BUTTON_OPEN_POSITION_X = -1334f, GACHA_BUTTON_CLOSE_POSITION_X = -600f,
        RIGHT_HEADER_OPEN_POSITION_Y = -750f, RIGHT_HEADER_CLOSE_POSITION_Y = -841f;
    const string Tint = "_TintColor";

    static readonly Color BG_PAY_COLOR = Color.FromBytes(228, 130, 186),
        BG_FREE_COLOR = Color.FromBytes(139, 241, 250), BG_TICKET_COLOR = Color.FromBytes(153, 89, 204, 218);
    /// <summary>
    /// BG_BLACK_COLOR doubles as the mark of a hidden page: LeapInTime and FixedContent compare
    /// with it, so no page colour may equal it.
    /// </summary>
    static readonly Color BG_BLACK_COLOR = new(0f, 0f, 0f, 0f), PERTICLE_MATERIAL_INIT_COLOR = Color.FromBytes(128, 128, 128, 128);

    /// <summary>The light behind the page, in the colour of what is paid.</summary>
    [Wired] Image m_BG = null!;
    [Wired(Optional = true)] Material[] m_ParticleMaterials = [];
    [Wired] Node m_RightHeader = null!;

    /// <summary>The page is hidden, or about to be.</summary>
    bool m_IsDragging = true;
    /// <summary>
    /// Set when a fade-out starts and cleared once the light is BG_BLACK_COLOR; until then
    /// LeapValueInit may not fade in.
    /// </summary>
    bool m_ToColorWhite;
    /// <summary>
    /// At CHANGE_COLOR_TIME or above, no fade is running.
    /// </summary>
    float m_ElapsedTime;
    (Look From, Look To) change = (default, default);
    /// <summary>
    /// This same array goes into change.To on pages in BG_PAY_COLOR, so its elements must not be
    /// written to.
    /// </summary>
    Color[] PERTICLE_MATERIAL_DEFAULT_COLOR = [];

    /// <summary>All that changes with the page.</summary>
    readonly record struct Look(Color Light, float Picture, float Buttons, float Money, Color[] Tints)
    {
        /// <summary>
        /// Zip stops at the shorter array, while the setter of Now counts by m_ParticleMaterials,
        /// so both looks need one tint for each material.
        /// </summary>
        public static Look Between(Look from, Look to, float ratio) =>
            new(Color.Lerp(from.Light, to.Light, ratio), float.Lerp(from.Picture, to.Picture, ratio), float.Lerp(from.Buttons, to.Buttons, ratio),
                float.Lerp(from.Money, to.Money, ratio), [.. from.Tints.Zip(to.Tints, (a, b) => Color.Lerp(a, b, ratio))]);
    }

    Look Now
    {
        get => new(m_BG.Color, m_GachaContent.CharaCanvasGroup.Alpha, m_GachaContent.GachaButtonGridsParent.SizeDelta.X,
            m_RightHeader.SizeDelta.Y, Array.ConvertAll(m_ParticleMaterials, static material => material.GetColor(Tint)));
        set
        {
            m_BG.Color = value.Light;
            m_GachaContent.CharaCanvasGroup.Alpha = value.Picture;
            var buttons = m_GachaContent.GachaButtonGridsParent;
            buttons.SizeDelta = buttons.SizeDelta with { X = value.Buttons };
            m_RightHeader.SizeDelta = m_RightHeader.SizeDelta with { Y = value.Money };
            for (var i = 0; i < m_ParticleMaterials.Length; i++)
                m_ParticleMaterials[i].Set(Tint, value.Tints[i]);
        }
    }

    Color PageColor => ColorOf(GetViewGachaGroupVO().m_CurrencyType);

    static Color ColorOf(CurrencyType currency) => currency switch
    {
        CurrencyType.COPPER_COIN => BG_FREE_COLOR,
        CurrencyType.GACHA_TICKET => BG_TICKET_COLOR,
        _ => BG_PAY_COLOR,
    };

    /// <summary>
    /// Resets the tints before reading them back, so that a tint left faded earlier can't become
    /// the default.
    /// </summary>
    void KeepParticleColors()
    {
        foreach (var material in m_ParticleMaterials)
            material.Set(Tint, PERTICLE_MATERIAL_INIT_COLOR);
        PERTICLE_MATERIAL_DEFAULT_COLOR = Now.Tints;
    }

    protected override void Update()
    {
        base.Update();
        // The fade's clock stands still while images load, so a newly filled page waits at the
        // start of its fade-in.
        if (!IsLoadCompleted || !m_GachaBannerScroller.IsInit || !IsGachaImageLoadCompleted)
            return;
        LeapInTime();
        LeapValueInit();
        SwitchActiveProbabilityButton();
    }

    void InitBackgroundObjects(bool enable)
    {
        m_IsDragging = !enable;
        m_ElapsedTime = 0f;
        // Starting from what is on screen lets a fade-out cut into an unfinished fade-in without a
        // jump.
        var now = Now;
        var faded = Array.ConvertAll(now.Tints, static tint => tint.WithAlpha(0f));
        if (!enable)
        {
            m_ToColorWhite = true;
            change = (now, new(BG_BLACK_COLOR, 0f, GACHA_BUTTON_OPEN_POSITION_X, RIGHT_HEADER_OPEN_POSITION_Y, faded));
            return;
        }
        // An open list of box items keeps the money's area at its hidden height.
        var isBoxOpen = GetViewGachaGroupVO().IsBox && m_GachaBoxItemListCtrl.IsShow;
        change = (now, new(PageColor, 1f, GACHA_BUTTON_CLOSE_POSITION_X,
            isBoxOpen ? RIGHT_HEADER_OPEN_POSITION_Y : RIGHT_HEADER_CLOSE_POSITION_Y, PageColor == BG_PAY_COLOR ? PERTICLE_MATERIAL_DEFAULT_COLOR : faded));
    }

    void LeapInTime()
    {
        if (m_ElapsedTime < CHANGE_COLOR_TIME)
        {
            m_ElapsedTime += Clock.Delta;
            var isOver = m_ElapsedTime >= CHANGE_COLOR_TIME;
            // With frames of 0.16 s the ratio is about 0.53 after the first; the second reaches
            // 0.32 and takes change.To as it is. That exact end matters, because a hidden page is
            // recognised by comparing colours.
            Now = isOver ? change.To : Look.Between(change.From, change.To, m_ElapsedTime / CHANGE_COLOR_TIME);
            if (isOver)
                FixedContent();
        }
        m_ToColorWhite &= m_BG.Color != BG_BLACK_COLOR;
    }

    /// <summary>The other banner's page, or the same one again, comes once the old one is gone.</summary>
    void LeapValueInit()
    {
        // While m_IsDragging is set, a further move starts nothing. FixedContent reads the index
        // when the fade-out ends, so banners passed in between are not filled in.
        if (m_PageIndex != m_GachaBannerScroller.CurrentIndex)
        {
            if (!m_IsDragging)
                InitBackgroundObjects(false);
        }
        else if (!m_ToColorWhite && m_IsDragging)
            InitBackgroundObjects(true);
    }

    void FixedContent()
    {
        if (m_PageIndex != m_GachaBannerScroller.CurrentIndex)
        {
            m_PageIndex = m_GachaBannerScroller.CurrentIndex;
            ChangeContent(SVO.m_GachaList[m_PageIndex]);
        }
        // A finished fade-out stops here, so a view is logged when a page has faded in.
        if (change.To.Light == BG_BLACK_COLOR)
            return;
        // PageColor is read anew because the content may have changed just above, while change.To
        // still holds the colour of the page before.
        m_BG.Color = PageColor;
        SA.m_HadoopLogManager.Add("GACHA_TOP_VIEW", "gacha_control_id", GetViewGachaControlId());
    }
}
