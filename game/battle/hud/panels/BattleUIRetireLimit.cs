/*
 * Shows a countdown in whole seconds. SetDisp opens it with a first value or closes it, and
 * SetLimit takes the time that is left and redraws only when the second changes. The base and zoom
 * numbers get the same value. Both animators are optional: without the one for opening, the panel
 * counts as open, and never as closed or animating.
 */
namespace Tomoshibi;

/// <summary>How long a room waits for somebody to get up.</summary>
public class BattleUIRetireLimit : Component
{
    [Wired] Text m_MessLast = null!, m_MessTime = null!;
    [Wired] List<SpriteNumber> m_NumbersBase = [], m_NumbersZoom = [];
    [Wired(Optional = true)] Animator? m_AnimatorOpenClose, m_AnimatorNumber;

    public bool IsOpen => m_AnimatorOpenClose == null || m_AnimatorOpenClose.RestsIn("OpenLoop");
    public bool IsClose => m_AnimatorOpenClose != null && m_AnimatorOpenClose.RestsIn("CloseLoop");
    public bool IsAnimate => m_AnimatorOpenClose != null && (m_AnimatorOpenClose.RestsIn("Open") || m_AnimatorOpenClose.RestsIn("Close"));

    protected override void Awake()
    {
        if (SQ_BattleCtrl.Instance == null)
        {
            Destroy(Node);
            return;
        }
        m_MessLast.Value = text_mast_Proxy.Get_string("COOP_BATTLE_UI_RETIRELIMIT_LAST");
        m_MessTime.Value = text_mast_Proxy.Get_string("COOP_BATTLE_UI_RETIRELIMIT_TIME");
    }

    public void Init()
    {
        foreach (var number in m_NumbersBase.Concat(m_NumbersZoom))
            number.Init();
        m_NumbersZoom[0].Value = -1;
    }

    public void SetDisp(bool disp, float timelimit)
    {
        if (!disp)
        {
            Close();
            return;
        }
        Init();
        SetLimit(timelimit);
        Open();
    }

    public void SetLimit(float timelimit)
    {
        // The fraction is cut off, so 9.8 and 9.1 both give 9. The second of these calls returns
        // early, and the zoom plays once for each new second.
        var seconds = (int)timelimit;
        if (m_NumbersBase[0].Value == seconds)
            return;
        foreach (var number in m_NumbersBase.Concat(m_NumbersZoom))
            number.Value = seconds;
        Zoom();
    }

    public virtual void Open() => Turn("Close", "Open");
    public virtual void Close() => Turn("Open", "Close");

    public virtual void Zoom()
    {
        if (m_AnimatorNumber != null)
            m_AnimatorNumber.SetTrigger("Zoom");
    }

    void Turn(string from, string to)
    {
        if (m_AnimatorOpenClose == null)
            return;
        // A trigger still waiting from the opposite call could fire after this one and leave the
        // panel in the wrong state.
        m_AnimatorOpenClose.ResetTrigger(from);
        m_AnimatorOpenClose.SetTrigger(to);
    }

    public void ForceClose() => Node.Active = false;
}
