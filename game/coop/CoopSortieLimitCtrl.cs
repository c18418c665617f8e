/*
 * Shows a player who is still choosing how many seconds are left, in a panel that an animator
 * opens and closes. Others pass in the time and call Open or Close; nothing here counts. The
 * animator may be missing, and then the panel simply counts as open.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>While the player still chooses: how long the others will wait for him.</summary>
public class CoopSortieLimitCtrl : Component
{
    const int LongestWait = 60;

    [Wired] Text m_MessLast = null!, m_MessTimeNumber = null!, m_MessTime = null!;
    [Wired(Optional = true)] Animator? m_AnimatorOpenClose;

    protected override void Awake()
    {
        m_MessLast.Value = text_mast_Proxy.Get_string("COOP_QUEST_UI_SOURTIELIMIT_LAST");
        m_MessTime.Value = text_mast_Proxy.Get_string("COOP_QUEST_UI_SOURTIELIMIT_TIME");
        UpdateTimeText(LongestWait);
    }

    public void UpdateTimeText(int timelimit) => m_MessTimeNumber.Value = timelimit.ToString(CultureInfo.InvariantCulture);

    public virtual void Open() => Turn("Close", "Open");
    public virtual void Close() => Turn("Open", "Close");

    /// <summary>
    /// Without an animator this is true while IsClose and IsAnimate are false, so waiting for
    /// IsClose would not end.
    /// </summary>
    public bool IsOpen() => m_AnimatorOpenClose == null || m_AnimatorOpenClose.RestsIn("OpenLoop");
    public bool IsClose() => m_AnimatorOpenClose != null && m_AnimatorOpenClose.RestsIn("CloseLoop");
    public bool IsAnimate() => m_AnimatorOpenClose != null && (m_AnimatorOpenClose.RestsIn("Open") || m_AnimatorOpenClose.RestsIn("Close"));

    void Turn(string from, string to)
    {
        if (m_AnimatorOpenClose == null)
            return;
        // A trigger stays set until a transition uses it. Without this reset, a Close asked for
        // just before an Open could still fire afterwards and shut the panel again.
        m_AnimatorOpenClose.ResetTrigger(from);
        m_AnimatorOpenClose.SetTrigger(to);
    }
}
