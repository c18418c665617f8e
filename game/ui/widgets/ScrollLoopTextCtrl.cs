namespace Tomoshibi;

/// <summary>A line of news that runs on for ever when it is too long to stand: two copies of it follow each other.</summary>
public sealed class ScrollLoopTextCtrl : Component
{
    /// <summary>Until then the text has found its width.</summary>
    const int SIZE_FITTER_UPDATE_WAIT_FRAME = 60;

    [Wired] List<Text?> m_TextList = [];
    [Wired(Optional = true)] float m_ScrollStartTextWidth = 750f;
    /// <summary>Units a frame.</summary>
    [Wired(Optional = true)] float m_Speed = 2f;
    /// <summary>-1 runs to the left, 1 to the right.</summary>
    [Wired(Optional = true)] public int m_ScrollDirection = -1;
    float m_StartPosX, m_EndPosX;
    bool m_IsScrollText, m_IsFinishSetup, m_IsWait;
    int m_WaitFrame;

    public bool IsScrollText => m_IsScrollText;

    public void Clear()
    {
        m_IsScrollText = m_IsFinishSetup = m_IsWait = false;
        m_WaitFrame = 0;
        m_StartPosX = m_EndPosX = 0f;
        foreach (var text in m_TextList)
            if (text != null)
                text.Value = "";
    }

    public void Setup(string text)
    {
        Clear();
        if (m_TextList.Count < 2 || m_TextList[0] == null || m_TextList[1] == null)
        {
            Log.Error("TextListがnullです。シリアライズを見直してください。");
            return;
        }
        m_TextList[0]!.Value = m_TextList[1]!.Value = text.Replace("\r", "", StringComparison.Ordinal).Replace("\n", "", StringComparison.Ordinal);
        m_TextList[0]!.Node.AnchoredPosition = Vector2.Zero;
        m_TextList[1]!.Node.Active = false;
        m_IsScrollText = m_IsWait = m_IsFinishSetup = true;
    }

    protected override void Update()
    {
        if (!m_IsFinishSetup || !m_IsScrollText)
            return;
        if (m_IsWait)
        {
            UpdateWaitFrame();
            return;
        }
        foreach (var text in m_TextList)
        {
            var place = text!.Node.AnchoredPosition;
            text.Node.AnchoredPosition = place with { X = CheckReturnPosition(place.X) ? m_StartPosX : place.X + m_Speed * m_ScrollDirection };
        }
    }

    public void UpdateWaitFrame()
    {
        if (++m_WaitFrame <= SIZE_FITTER_UPDATE_WAIT_FRAME)
            return;
        SetPosition();
        m_IsWait = false;
    }

    /// <summary>The second copy follows the first, and comes in where it came from.</summary>
    public void SetPosition()
    {
        var width = m_TextList[0]!.Node.Size.X;
        m_EndPosX = width * m_ScrollDirection;
        m_StartPosX = -m_EndPosX;
        m_TextList[1]!.Node.AnchoredPosition = new(m_StartPosX, 0f);
        m_IsScrollText = m_ScrollStartTextWidth <= width;
        m_TextList[1]!.Node.Active = m_IsScrollText;
    }

    public bool CheckReturnPosition(float pos) => m_ScrollDirection == -1 ? pos < m_EndPosX : pos > m_EndPosX;
}
