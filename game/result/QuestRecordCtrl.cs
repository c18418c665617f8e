/*
 * Shows one labelled figure of a battle, which can roll through random numbers before it settles.
 * SetValue stores the final text, empties the display and stops the rolling, so it has to come
 * before Init, which lets Update roll. Finish then stops it, writes the stored text and triggers
 * the new record animation, if there is one.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>One figure of a battle: it runs through any numbers until it is told to stand.</summary>
public sealed class QuestRecordCtrl : Component
{
    const int MostOfTime = 99, Most = 999_999;

    [Wired(Optional = true)] Animator? m_AnimatorNewRecord;
    [Wired] Text m_TextParam = null!;
    [Wired] Text m_TextValue = null!;
    [Wired(Optional = true)] Image? m_NewImage;
    [Wired(Optional = true)] Image? m_GaugeFront;
    bool m_IsStart;
    bool m_IsTime = true;
    string m_FinishText = "";

    public void Init() => m_IsStart = true;
    public void SetParam(string label) => m_TextParam.Value = label;

    public void SetValue(string iValue, bool iIsTime)
    {
        m_IsStart = false;
        m_TextValue.Value = "";
        (m_IsTime, m_FinishText) = (iIsTime, iValue);
    }

    public void SetNewRecord(bool isNew)
    {
        if (m_NewImage != null)
            m_NewImage.Node.Active = isNew;
    }

    public void SetGauge(float cur, float max)
    {
        if (m_GaugeFront != null)
            m_GaugeFront.FillAmount = cur / max;
    }

    public void Finish()
    {
        m_IsStart = false;
        m_TextValue.Value = m_FinishText;
        OpenNewRecordRq();
    }

    public void OpenNewRecordRq()
    {
        if (m_AnimatorNewRecord != null)
            m_AnimatorNewRecord.SetTrigger("Open");
    }

    protected override void Update()
    {
        if (!m_IsStart)
            return;
        // One draw fills all three places of a time, so 42 shows as 42:42:42, and a new one is
        // made on each Update.
        var any = Dice.Range(0, m_IsTime ? MostOfTime : Most).ToString(CultureInfo.InvariantCulture);
        m_TextValue.Value = m_IsTime ? $"{any}:{any}:{any}" : any;
    }
}
