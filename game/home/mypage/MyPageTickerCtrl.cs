namespace Tomoshibi;

/// <summary>The line of news on the home page. Two texts take turns: the next one comes in while the last one leaves.</summary>
public sealed class MyPageTickerCtrl : Component
{
    const float FADE_PER_SEC = 4f;
    const float MOVE_PER_SEC = 100f;
    const float WaitBeforeScroll = 2f;
    /// <summary>A text waits so far inside the bar's right edge, as a part of its width; what can be seen ends there.</summary>
    const float WaitingPlace = 4.5f;

    [Wired] Node m_Back = null!;
    [Wired] Node[] m_TextRectTransform = new Node[2];
    [Wired] Text[] m_Texts = new Text[2];
    [Wired(Optional = true)] Node? m_TestButton;
    [Wired(Optional = true)] bool m_IsSample;
    [Wired] Image m_TickerBGImage = null!;
    [Wired] Image m_IPhoneXTickerBGImage = null!;

    CanvasGroup m_CanvasGroup = null!;
    readonly FadeSwitch fade = new(FADE_PER_SEC);
    float m_Width;
    readonly Vector3[] m_Positions = new Vector3[2];
    bool m_IsStartScroll, m_IsInitialize;
    bool m_isPause = true;
    int m_MessageDisplayCount;
    readonly List<MarqueeData> shown_marquee_list = [];
    TickerDisplayType m_TickerDisplayType;
    float m_TextSizeRatioOne, m_TextSizeRatioTwo;

    float WaitingX => m_Width + m_Width / -WaitingPlace;

    public bool IsStartScroll => m_IsStartScroll;

    protected override void Awake()
    {
        m_CanvasGroup = Get<CanvasGroup>()!;
        m_CanvasGroup.BlocksTouches = m_IsSample;
        m_CanvasGroup.Alpha = fade.Alpha;
        if (!m_IsSample)
            MemUtil.SafeDestroyGameObject(ref m_TestButton);
        else if (m_TestButton != null)
            m_TestButton.Get<ButtonCtrl>()?.SetOnPointerClickCallback(OnClickButton);
        SetEnabledTickerBG(!SVO.IsIphoneX());
    }

    protected override void Update()
    {
        m_CanvasGroup.Alpha = fade.Advance();
        if (m_isPause)
            return;
        if (m_Width <= 0f)
            Begin();
        else if (IsOpen() && m_IsStartScroll && (shown_marquee_list.Count > 1 || WidthOf(0) >= WaitingX))
            Scroll();
    }

    public void OpenRq() => fade.OpenRq();
    public void CloseRq() => fade.CloseRq();
    public bool IsOpen() => fade.IsOpen;
    public bool IsClose() => fade.IsClose;
    public void Pause(bool isPause) => m_isPause = isPause;
    public void StartScroll() => StartRoutine(OutGameUtility.CoWaitTime(WaitBeforeScroll, () => m_IsStartScroll = true));

    void Begin()
    {
        m_Width = m_Back.Size.X;
        shown_marquee_list.Clear();
        SetMessage("");
        shown_marquee_list.AddRange(SVO.mypageDataVo.marqueeDatas);
        m_MessageDisplayCount = 0;
        if (shown_marquee_list.Count == 0)
            return;
        AddMessage(shown_marquee_list[0].message, 0);
        if (shown_marquee_list.Count == 1)
            return;
        m_MessageDisplayCount = 1;
        AddMessage(shown_marquee_list[1].message, 1);
    }

    void Scroll()
    {
        var way = MOVE_PER_SEC * Clock.SmoothDelta;
        if (m_TickerDisplayType != TickerDisplayType.Two)
            Move(0, way);
        if (m_TickerDisplayType != TickerDisplayType.One)
            Move(1, way);

        if (shown_marquee_list.Count == 1)
        {
            if (HasLeft(0))
                ShowNext(0);
            return;
        }

        m_TextSizeRatioOne = RatioOf(0);
        if (m_Positions[0].X < -WidthOf(0) / m_TextSizeRatioOne && m_TickerDisplayType == TickerDisplayType.One)
            m_TickerDisplayType = TickerDisplayType.OneToTwo;
        m_TextSizeRatioTwo = RatioOf(1);
        if (m_Positions[1].X < -WidthOf(1) / m_TextSizeRatioTwo && m_TickerDisplayType == TickerDisplayType.Two)
            m_TickerDisplayType = TickerDisplayType.TwoToOne;
        if (HasLeft(0))
        {
            ShowNext(0);
            m_TickerDisplayType = TickerDisplayType.Two;
        }
        if (HasLeft(1))
        {
            ShowNext(1);
            m_TickerDisplayType = TickerDisplayType.One;
        }
    }

    void Move(int slot, float way)
    {
        m_Positions[slot].X -= way;
        m_TextRectTransform[slot].AnchoredPosition = new(m_Positions[slot].X, m_Positions[slot].Y);
    }

    float WidthOf(int slot) => m_Texts[slot].PreferredWidth;
    bool HasLeft(int slot) => m_Positions[slot].X < -WidthOf(slot);
    /// <summary>The other text sets out when this part of the leaving one is beyond the edge.</summary>
    float RatioOf(int slot) => WidthOf(slot) < m_Width * 0.5f ? 5f : 3f;

    void ShowNext(int slot)
    {
        m_Positions[slot].X = m_Width;
        m_MessageDisplayCount = (m_MessageDisplayCount + 1) % shown_marquee_list.Count;
        AddMessage(shown_marquee_list[m_MessageDisplayCount].message, slot);
    }

    void SetMessage(string a_text)
    {
        if (!IsOpen())
            return;
        m_Positions[0].X = m_Positions[1].X = m_Width;
        m_Texts[0].Value = m_Texts[1].Value = a_text;
    }

    void AddMessage(string a_text, int count)
    {
        m_Positions[count].X = m_IsInitialize ? WaitingX : 0f;
        m_IsInitialize = true;
        Move(count, 0f);
        m_Texts[count].Value = a_text;
    }

    void OnClickButton() => AddMessage("テストテキスト", 0);

    void SetEnabledTickerBG(bool enabled) => (m_TickerBGImage.Enabled, m_IPhoneXTickerBGImage.Enabled) = (enabled, !enabled);
}
