/*
 * Shows a free place of a room, with a title and a countdown that can be hidden on its own. Awake
 * sets the texts; after that the owner of the view switches the nodes and passes in the seconds
 * left, since nothing here counts down.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A free place of a room, and how long the others will wait for somebody.</summary>
public sealed class CoopMatchingWaitViewCtrl : Component
{
    const int LongestWait = 60;

    [Wired] Text m_Title = null!, m_LimitTime = null!;

    public bool IsActiveForcedSortieLimitTime => Node.Active && m_LimitTime.Node.Active;

    protected override void Awake()
    {
        m_Title.Value = text_mast_Proxy.Get_string("COOP_MATCHING_WAIT");
        // A time that was set before Awake ran is kept.
        if (m_LimitTime.Value.Length == 0)
            UpdateTimeText(LongestWait);
    }

    public void SetActive(bool enable) => Node.Active = enable;
    public void SetActiveForcedSortieLimitTime(bool enable) => m_LimitTime.Node.Active = enable;

    public void UpdateTimeText(int time) =>
        m_LimitTime.Value = string.Format(CultureInfo.InvariantCulture, text_mast_Proxy.Get_string("COOP_FORCE_START_LIMIT_SECONDS_TWO"), time);
}
