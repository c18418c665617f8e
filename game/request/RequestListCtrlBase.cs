namespace Tomoshibi;

/// <summary>A list that comes and goes while its rows follow one after another.</summary>
public abstract class RequestListCtrlBase : Component, ISlidingList
{
    [Wired] protected Node m_ContentRoot = null!;
    readonly List<SlideContentCtrl> m_SlideContents = [];
    PanelSwitch? panel;

    PanelSwitch Panel => panel ??= new(Get<Animator>(), "FrameInLoop", "FrameOutLoop");

    public bool IsOpen() => Panel.IsOpen;
    public bool IsClose() => Panel.IsClose;
    public bool IsCompleteSlide() => m_SlideContents.TrueForAll(static row => row.IsFInish());

    protected override void Update() => Panel.Serve(() => Start("FrameIn"), () => Start("FrameOut"));

    public void OpenRq()
    {
        Panel.OpenRq();
        for (var i = 0; i < m_SlideContents.Count; i++)
            m_SlideContents[i].SlideInSetUp(i);
    }

    public void CloseRq()
    {
        Panel.CloseRq();
        for (var i = 0; i < m_SlideContents.Count; i++)
            m_SlideContents[i].SlideOutSetUp(i);
    }

    public void SetTime(float time)
    {
        foreach (var row in m_SlideContents)
            row.SetTime(time);
    }

    protected T Add<T>(Node template) where T : Component
    {
        var row = PrefabHolder.InstantiatePrefabTo<T>(template, m_ContentRoot);
        m_SlideContents.Add(row.Node.GetInChildren<SlideContentCtrl>(withInactive: true)!);
        return row;
    }

    protected void Clear<T>(List<T> rows) where T : Component
    {
        m_SlideContents.Clear();
        foreach (var row in rows)
            EngineObject.Destroy(row.Node);
        rows.Clear();
    }

    void Start(string trigger)
    {
        Get<Animator>()!.SetTrigger(trigger);
        foreach (var row in m_SlideContents)
            row.OnStartSlide();
    }
}
