namespace Tomoshibi;

/// <summary>The balloon beside a person who speaks; it fits itself to each line. A request waits until the balloon rests.</summary>
public class CharacterViewMessageCtrl : Component
{
    public const int SPRITE_BG_ID_DEFAULT = 0, SPRITE_BG_ID_PINK = 1;
    public const int SIZE_TYPE_NORMAL = 0, SIZE_TYPE_LARGE = 1;
    const float AUTO_CLOSE_TIME = 3f;
    /// <summary>The tail takes this much of a picture's upper or lower end, and the text moves out of its way by half of that.</summary>
    const float TAIL_OFFSET = 20f, SIDE_OFFSET = 9.5f;

    /// <summary>On paper, and for guides.</summary>
    [Wired] List<Sprite?> m_BackgroundSprites = [];
    /// <summary>One for each picture.</summary>
    [Wired(Optional = true)] List<Node> m_Tails = [];
    [Wired] Image m_Bg = null!;
    [Wired] Node m_Background = null!;
    [Wired] Text m_MessageText = null!;
    /// <summary>The balloon stays where its screen has put it.</summary>
    [Wired(Optional = true)] bool m_isMessageWindowPositionDisable;
    /// <summary>Less where there is little room beside the balloon.</summary>
    [Wired(Optional = true)] int m_LongestLine = OutGameConst.DivisionLength;
    Animator m_Animator = null!;
    bool m_RiseOpenRq, m_FallOpenRq, m_CloseRq, m_AutoClose;
    float m_OpenTime;
    float readingTime;

    /// <summary>A line is shown: the balloon was told to open, and not yet to close.</summary>
    public bool m_IsShield { get; set; }

    /// <summary>Whoever reads has had the time for it.</summary>
    public bool IsRead => readingTime <= 0f;

    /// <summary>A line ends with its voice, but not before it could be read.</summary>
    public bool IsSaid => !SA.m_SoundManagerCtrl.IsPlayingAnyVoice() && IsRead;

    public bool IsOpen() => m_Animator.RestsIn("OpenLoop");
    public bool IsClose() => m_Animator.RestsIn("CloseLoop");

    protected override void Awake()
    {
        m_Animator = Get<Animator>()!;
        m_Bg.Enabled = true;
    }

    protected override void Update()
    {
        if (m_FallOpenRq && IsClose())
        {
            Open("FallOpen");
            m_FallOpenRq = false;
        }
        if (m_RiseOpenRq && IsClose())
        {
            Open("RiseOpen");
            m_RiseOpenRq = false;
        }
        if (m_CloseRq && IsOpen())
        {
            Close();
            m_CloseRq = false;
        }
        readingTime -= Clock.Delta;
        if (!m_AutoClose || !IsOpen())
            return;
        m_OpenTime += Clock.FixedDelta;
        if (m_OpenTime >= AUTO_CLOSE_TIME)
            CloseRq();
    }

    protected override void OnDestroy()
    {
        m_Bg.Sprite = null;
        m_BackgroundSprites.Clear();
    }

    public virtual void Init(bool a_AutoClose) => m_AutoClose = a_AutoClose;

    /// <summary>Counts from the balloon's parent. Opening puts it back to its usual place, unless its screen forbids that.</summary>
    public void SetWindowPosition(Vector3 pos) => m_Background.LocalPosition = pos;

    /// <summary>Large lines are white, for the guides' balloon. <paramref name="isCorrectionRichText"/> leaves tags out of the measure.</summary>
    public virtual void SetMessageText(string message, bool isLarge, bool isCorrectionRichText)
    {
        var type = isLarge ? SIZE_TYPE_LARGE : SIZE_TYPE_NORMAL;
        var shown = BalloonText.AutoNewLineMessage(message.ToCorrectLine(), m_LongestLine);
        readingTime = BalloonText.ReadingTimeOf(shown);
        m_MessageText.Size = OutGameConst.MessageBalloonFontSize[type];
        m_MessageText.Value = shown;
        m_MessageText.Color = isLarge ? Color.White : Color.Black;
        m_Background.SizeDelta = BalloonText.SizeOf(isCorrectionRichText ? RegexUtil.GetCorrectionRichText(shown) : shown, type);
        AdjustMessage(SPRITE_BG_ID_DEFAULT);
    }

    public virtual void FallOpenRq()
    {
        PrepareOpening();
        m_FallOpenRq = true;
    }

    public virtual void RiseOpenRq()
    {
        PrepareOpening();
        m_RiseOpenRq = true;
    }

    public void CloseRq() => (m_FallOpenRq, m_CloseRq) = (false, true);

    public virtual void Close()
    {
        m_IsShield = false;
        m_Animator.SetTrigger("Close");
    }

    /// <summary>Changes the picture; the text keeps clear of its tail.</summary>
    public virtual void AdjustMessage(int id)
    {
        if (id >= m_BackgroundSprites.Count)
            return;
        m_Bg.Sprite = m_BackgroundSprites[id];
        foreach (var (i, tail) in m_Tails.Index())
            tail.Active = i == id;
        var y = id == SPRITE_BG_ID_DEFAULT ? -TAIL_OFFSET : TAIL_OFFSET;
        m_MessageText.Node.OffsetMax = new(-SIDE_OFFSET, y);
        m_MessageText.Node.OffsetMin = new(SIDE_OFFSET, y);
    }

    void PrepareOpening()
    {
        if (!m_isMessageWindowPositionDisable)
            SetWindowPosition(OutGameConst.MessageWindowPosition);
        m_CloseRq = m_FallOpenRq = m_RiseOpenRq = false;
    }

    void Open(string trigger)
    {
        m_Animator.SetTrigger(trigger);
        m_OpenTime = 0f;
        m_IsShield = true;
    }
}
