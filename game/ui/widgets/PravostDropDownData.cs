namespace Tomoshibi;

/// <summary>What a row of a drop-down list stands for, with a badge for what is new there.</summary>
public sealed class PravostDropDownData : Component
{
    [Wired(Optional = true)] NewCtrl? m_NewCtrl;

    public int Category { get; set; }
    public string EventID { get; set; } = "";

    public void SetCount(int Count)
    {
        if (m_NewCtrl != null)
            m_NewCtrl.Set(Count);
    }
}
