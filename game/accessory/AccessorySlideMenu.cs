namespace Tomoshibi;

/// <summary>A frame at the right edge whose contents slide in and out one after the other. The scene tells it how much time has passed since it asked.</summary>
public abstract class AccessorySlideMenu : Component
{
    public const string FRAME_IN_NAME = "FrameInAnchorRight", FRAME_IN_LOOP_NAME = "FrameInLoopAnchorRight";
    public const string FRAME_OUT_NAME = "FrameOutAnchorRight", FRAME_OUT_LOOP_NAME = "FrameOutLoop";

    [Wired(Optional = true)] protected List<SlideContentCtrl> m_SlideContents = [];
    Animator? m_Animator;
    PanelSwitch? panel;

    PanelSwitch Panel => panel ??= new(m_Animator = Get<Animator>(), FRAME_IN_LOOP_NAME, FRAME_OUT_LOOP_NAME);

    public bool m_IsCompleteSlide => m_SlideContents.TrueForAll(static content => content.IsFInish());
    public bool IsOpen() => Panel.IsOpen;
    public bool IsClose() => Panel.IsClose;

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

    public void Open() => Start(FRAME_IN_NAME);
    public void Close() => Start(FRAME_OUT_NAME);

    public void SetTime(float time)
    {
        foreach (var content in m_SlideContents)
            content.SetTime(time);
    }

    public void AllDestroyGameObjectAndCtrl() { }

    protected override void Update() => Panel.Serve(Open, Close);

    void Start(string trigger)
    {
        m_Animator!.SetTrigger(trigger);
        foreach (var content in m_SlideContents)
            content.OnStartSlide();
    }
}
