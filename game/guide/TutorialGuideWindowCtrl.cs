namespace Tomoshibi;

/// <summary>A guide with a balloon that grows with the text. It stays for a time or until it is closed.</summary>
public sealed class TutorialGuideWindowCtrl : Component
{
    public enum Chara { C00570, C01630, C00010, C02350, C01000 }
    public enum AddImage { None, AttackButton }

    public const float WINDOW_SIZE_LINE_1 = 110f;
    public const float WINDOW_SIZE_LINE_4 = 252.5f;
    public const float WINDOW_DELTA_SIZE_ONCE_LINE = (WINDOW_SIZE_LINE_4 - WINDOW_SIZE_LINE_1) / 3f;
    public const float WINDOW_X_AXIS_DEFAULT_VALUE = 714f;
    public const int MAX_LENGTH_DISPLAYABLE_NORMAL = 16;
    public const float WINDOW_EXTENDED_VALUE = 35f;
    /// <summary>Its place over a button, from the bottom centre of the screen.</summary>
    public static readonly Vector2 ANCHOR_BUTTON_CENTER_WHEN_OF_COORDINATE = new(-100f, 655f);

    [Wired] Text m_GuideText = null!;
    [Wired] Text m_GuideAddText = null!;
    [Wired] List<Node> m_CharaList = [];
    [Wired] List<Node> m_AddImageList = [];
    [Wired] Node m_Window = null!;
    [Wired] Animator m_WindowAnimator = null!;
    [Wired] CanvasGroup m_WindowCanvasGroup = null!;
    [Wired] GoNextCtrl m_Next = null!;

    const float ReadingTime = 4f, SteppingTime = 0.25f, AsideScale = 0.6f, AsideDrop = 34f;

    Vector2 place;
    float m_ElapsedTime, m_EndTime, aside;
    bool m_IsOpened;

    public bool IsOpened => m_IsOpened;

    protected override void Awake() => place = Node.AnchoredPosition;

    /// <summary>What an open window gets, it shows at once.</summary>
    public void Open(string text, Chara chara, AddImage addImage, string addText, float displayTime, bool isExtend)
    {
        var size = SizeFor(text, isExtend);
        m_Window.SetSize(size.X, size.Y);
        for (var i = 0; i < m_CharaList.Count; i++)
            m_CharaList[i].Active = i == (int)chara;
        for (var i = 0; i < m_AddImageList.Count; i++)
            m_AddImageList[i].Active = addImage != AddImage.None && i == (int)addImage;
        m_GuideAddText.Node.Active = addImage != AddImage.None;
        m_GuideAddText.Value = addText;
        m_GuideText.Value = text.ToCorrectLine();
        (m_EndTime, m_ElapsedTime) = (displayTime, 0f);
        if (m_IsOpened)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        m_WindowAnimator.SetTrigger("Open");
        m_IsOpened = true;
    }

    public void Close()
    {
        if (!m_IsOpened)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
        m_WindowAnimator.SetTrigger("Close");
        m_Next.mfCloseRq();
        m_IsOpened = false;
    }

    /// <summary>Everything waits for the reader, and a mark says so.</summary>
    public void AskToGoOn() => m_Next.mfOpenRq();

    public void SetWindowPosition(Vector3 position) => m_Window.LocalPosition = position;
    public void SetBlocksRaycasts(bool flag) => m_WindowCanvasGroup.BlocksTouches = flag;

    public static Vector2 SizeFor(string text, bool isExtend)
    {
        var lines = text.ToCorrectLine().Split('\n');
        var count = lines[^1].Length == 0 ? lines.Length - 1 : lines.Length;
        var longest = isExtend ? Math.Max(lines.Max(static line => line.Length), MAX_LENGTH_DISPLAYABLE_NORMAL) : MAX_LENGTH_DISPLAYABLE_NORMAL;
        return new(WINDOW_X_AXIS_DEFAULT_VALUE + WINDOW_EXTENDED_VALUE * (longest - MAX_LENGTH_DISPLAYABLE_NORMAL),
            WINDOW_SIZE_LINE_1 + WINDOW_DELTA_SIZE_ONCE_LINE * (count - 1));
    }

    protected override void Update()
    {
        if (!m_IsOpened)
            return;
        m_ElapsedTime += Clock.Delta;
        StepAside();
        if (m_EndTime > 0f && m_ElapsedTime >= m_EndTime)
            Close();
    }

    /// <summary>What has been read leaves the field to the fight, as long as that goes on. At rest the window stays where a page has put it.</summary>
    void StepAside()
    {
        var isRead = m_EndTime <= 0f && m_ElapsedTime > ReadingTime && SQ_BattleCtrl.Instance.Alive() is { IsTutorialPause: false };
        var next = Math.Clamp(aside + (isRead ? 1f : -1f) * Clock.Delta / SteppingTime, 0f, 1f);
        if (next == aside)
            return;
        aside = next;
        var share = aside * aside * (3f - 2f * aside);
        Node.LocalScale = new(1f - share * (1f - AsideScale));
        Node.AnchoredPosition = place + new Vector2(-share * (1f - AsideScale) * WINDOW_X_AXIS_DEFAULT_VALUE / 2f, -share * AsideDrop);
    }

    /// <summary>Hiding puts the window's machine back to closed.</summary>
    protected override void OnDisable() => m_IsOpened = false;
}
