namespace Tomoshibi;

/// <summary>The movements of a message frame: it opens, closes, and shakes for some frames or until it is told to stop.</summary>
sealed class MessageFrame(Animator frame, Animator shaker, MessageFrame.Names names)
{
    internal readonly record struct Names(string OpenLoop, string CloseLoop, string ShakeLoop, string Close, string ShakeOn, string ShakeOff);

    readonly PanelSwitch panel = new(frame, names.OpenLoop, names.CloseLoop);
    string openTrigger = "";
    bool isShakeWanted, isRestWanted, isShaking;
    int framesLeft;

    public bool IsOpen => panel.IsOpen;
    public bool IsClose => panel.IsClose;
    public bool IsShake => shaker.RestsIn(names.ShakeLoop);

    public void Open(string trigger)
    {
        openTrigger = trigger;
        panel.OpenRq();
    }

    public void Close() => panel.CloseRq();

    /// <summary>Without a number of frames it goes on until <see cref="Rest"/>.</summary>
    public void Shake(int frames)
    {
        framesLeft = frames;
        (isShakeWanted, isRestWanted) = (true, false);
    }

    public void Rest() => (isShakeWanted, isRestWanted) = (false, true);

    /// <summary>Called once a frame.</summary>
    public void Update()
    {
        if (isShaking && framesLeft > 0 && --framesLeft == 0)
            Rest();
        panel.Serve(openTrigger, names.Close);
        if (isShakeWanted && !isShaking)
            Turn(names.ShakeOn);
        if (isRestWanted && isShaking)
            Turn(names.ShakeOff);
    }

    void Turn(string trigger)
    {
        shaker.SetTrigger(trigger);
        isShaking = !isShaking;
        isShakeWanted = isRestWanted = false;
    }
}
