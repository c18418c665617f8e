namespace Tomoshibi;

/// <summary>A frame that comes and goes while its rows follow it one after another. Whoever waits for them tells them how much time has passed.</summary>
public abstract class SlidingFrame : Component
{
    Animator animator = null!;
    PanelSwitch? panel;

    PanelSwitch Panel => panel ??= new(animator = Get<Animator>()!, Names.InRest, Names.OutRest);

    /// <summary>From the upper one down.</summary>
    protected abstract List<SlideContentCtrl> Rows { get; }
    /// <summary>The triggers of its machine and the states that it rests in.</summary>
    protected virtual (string In, string InRest, string Out, string OutRest) Names => ("FrameIn", "FrameInLoop", "FrameOut", "FrameOutLoop");

    public bool IsOpen() => Panel.IsOpen;
    public bool IsClose() => Panel.IsClose;

    public void OpenRq()
    {
        Panel.OpenRq();
        for (var i = 0; i < Rows.Count; i++)
            Rows[i].SlideInSetUp(i);
    }

    public void CloseRq()
    {
        Panel.CloseRq();
        for (var i = 0; i < Rows.Count; i++)
            Rows[i].SlideOutSetUp(i);
    }

    public void Open() => StartSlide(Names.In);
    public void Close() => StartSlide(Names.Out);

    public void SetTime(float time)
    {
        foreach (var row in Rows)
            row.SetTime(time);
    }

    protected override void Update() => Panel.Serve(Open, Close);

    protected bool HaveRowsArrived() => Rows.TrueForAll(static row => row.IsFInish());

    void StartSlide(string trigger)
    {
        animator.SetTrigger(trigger);
        foreach (var row in Rows)
            row.OnStartSlide();
    }
}
