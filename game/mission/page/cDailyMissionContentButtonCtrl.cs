namespace Tomoshibi;

/// <summary>A button of a mission's row, which can be there without being seen.</summary>
public sealed class cDailyMissionContentButtonCtrl : ButtonCtrl
{
    public void SetOriginColor(Color color)
    {
        Prepare();
        m_OrgColor = color;
    }

    public void SetDownColor(Color color) => m_DownChangeColor = color;
}
