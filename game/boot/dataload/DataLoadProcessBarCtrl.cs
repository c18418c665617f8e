using System.Globalization;

namespace Tomoshibi;

/// <summary>The bar over the whole data load. Each step has a range of its own on it; what is seen follows smoothly and never goes back.</summary>
public sealed class DataLoadProcessBarCtrl : Component
{
    const float MAX_LERP_RATIO = 0.99f;
    const float LERP_PER_SECOND = 2f;

    [Wired] Image m_ImageProgressBar = null!;
    [Wired] Text m_TextStatus = null!;
    [Wired] Text m_TextProgressPercentage = null!;
    [Wired] Text m_TextMessage = null!;
    /// <summary>Walks along with the light.</summary>
    [Wired(Optional = true)] Node? m_Walker;

    Animator m_Animator = null!;
    float m_StartPercentage, m_EndPercentage, m_CurRatio, m_Endratio;
    int m_CurrentNum, m_EndNum;

    protected override void Awake()
    {
        m_Animator = Get<Animator>()!;
        ResetBar();
    }

    protected override void Update()
    {
        m_CurRatio += (m_Endratio - m_CurRatio) * Math.Clamp(LERP_PER_SECOND * Clock.Delta, 0f, 1f);
        if (m_CurRatio >= MAX_LERP_RATIO)
            m_CurRatio = 1f;
        m_ImageProgressBar.FillAmount = m_CurRatio;
        m_TextProgressPercentage.Value = m_EndNum < 1
            ? string.Create(CultureInfo.InvariantCulture, $"{m_CurRatio * 100f:f1}%")
            : string.Create(CultureInfo.InvariantCulture, $"{m_CurRatio * 100f:f1}%({m_CurrentNum}/{m_EndNum})");
        if (m_Walker != null)
            m_Walker.AnchoredPosition = m_Walker.AnchoredPosition with { X = m_CurRatio * m_ImageProgressBar.Node.Size.X };
    }

    public void ResetBar()
    {
        m_StartPercentage = m_EndPercentage = m_CurRatio = m_Endratio = 0f;
        SetProgress(0, 0);
        SetMessage(MessageDialog.Text("DATA_DOWNLOADING_TIME_MESSAGE"));
    }

    public void SetRangePercentage(float start, float end) => (m_StartPercentage, m_EndPercentage) = (start, end);
    public void SetContinueRangePercentage(float end) => SetRangePercentage(m_EndPercentage, end);

    /// <summary>A step without anything to do is done.</summary>
    public void SetProgress(int current, int max)
    {
        SetProgressCountOnly(current, max);
        SetProgress(max < 1 ? 1f : (float)current / max);
    }

    /// <summary>A step that begins anew, after a fault, waits until it is where the light already was.</summary>
    public void SetProgress(float ratio) =>
        m_Endratio = Math.Max(m_Endratio, (m_StartPercentage + Math.Clamp(ratio, 0f, 1f) * (m_EndPercentage - m_StartPercentage)) / 100f);

    /// <summary>A total below 1 hides the count.</summary>
    public void SetProgressCountOnly(int current, int max) => (m_CurrentNum, m_EndNum) = (current, max);
    public void AddProgressCountOnly(int count) => m_CurrentNum += count;

    public void SetTextStatus(string text) => m_TextStatus.Value = text;
    public void SetMessage(string text) => m_TextMessage.Value = text;

    /// <summary>Nothing has been seen to move yet.</summary>
    public bool IsFirst() => m_CurRatio == 0f;
    public bool IsFinished() => m_CurRatio >= MAX_LERP_RATIO;

    public void OpenRq() => m_Animator.SetTrigger("Open");
    public void CloseRq() => m_Animator.SetTrigger("Close");
    public bool IsOpen() => m_Animator.RestsIn("OpenLoop");
    public bool IsClose() => m_Animator.RestsIn("CloseLoop");
}
