namespace Tomoshibi;

/// <summary>
/// Hands out a message character by character.
/// Each character of a tagged span comes in its own copy of the tag, so that what was handed out is always whole.
/// </summary>
public sealed class MessageCaption : Component
{
    Action<string>? m_Callback;
    Action? m_FinishCallback;
    char[] m_Captions = [];
    int m_MessageCount;
    bool m_IsChangeColor;
    string m_StartChangeType = "", m_EndChangeType = "";
    /// <summary>The first tick comes at once.</summary>
    float sinceTick = OutGameConst.messageCaptionSpeed;

    public bool isPlay { get; set; }

    public void SetCallback(Action<string> callback, Action finishCallback) => (m_Callback, m_FinishCallback) = (callback, finishCallback);

    public void Setup(string message)
    {
        m_Captions = message.ToCharArray();
        m_MessageCount = 0;
        CloseSpan();
        isPlay = true;
    }

    /// <summary>Ends without reporting the end.</summary>
    public void SkipCaption()
    {
        m_MessageCount = 0;
        isPlay = false;
    }

    protected override void Update()
    {
        for (sinceTick += Clock.Delta; sinceTick >= OutGameConst.messageCaptionSpeed; sinceTick -= OutGameConst.messageCaptionSpeed)
            UpdateMessage();
    }

    public void UpdateMessage()
    {
        if (!isPlay || m_Callback is null || m_FinishCallback is null)
            return;
        if (m_Captions.Length > 0)
        {
            m_Callback(AnalysisMessage());
            if (++m_MessageCount < m_Captions.Length)
                return;
        }
        isPlay = false;
        m_FinishCallback();
    }

    string AnalysisMessage()
    {
        var next = m_Captions[m_MessageCount];
        if (m_MessageCount == m_Captions.Length - 1)
            return next.ToString();
        if (next == '<' && !m_IsChangeColor)
        {
            if (!OpenSpan())
                return next.ToString();
            next = m_Captions[m_MessageCount];
        }
        if (m_IsChangeColor && next == '<' && m_MessageCount + 1 < m_Captions.Length && m_Captions[m_MessageCount + 1] == '/')
        {
            m_MessageCount = Math.Min(m_MessageCount + m_EndChangeType.Length + 2, m_Captions.Length - 1);
            CloseSpan();
            return "";
        }
        return m_IsChangeColor ? $"<{m_StartChangeType}>{next}</{m_EndChangeType}>" : next.ToString();
    }

    /// <summary>Steps over the opening tag. A bracket that opens nothing is a character like others.</summary>
    bool OpenSpan()
    {
        var end = Array.IndexOf(m_Captions, '>', m_MessageCount);
        if (end < 0 || end + 1 >= m_Captions.Length)
            return false;
        m_StartChangeType = new string(m_Captions, m_MessageCount + 1, end - m_MessageCount - 1);
        m_EndChangeType = m_StartChangeType.Split('=')[0];
        m_IsChangeColor = true;
        m_MessageCount = end + 1;
        return true;
    }

    void CloseSpan()
    {
        m_StartChangeType = m_EndChangeType = "";
        m_IsChangeColor = false;
    }
}
