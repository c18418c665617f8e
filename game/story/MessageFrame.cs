namespace Tomoshibi;

/// <summary>The movements of a message frame: it opens, closes, and shakes for some frames or until it is told to stop.</summary>
sealed class MessageFrame(Animator frame, Animator shaker, MessageFrame.Names names)
{
    internal readonly record struct Names(string OpenLoop, string CloseLoop, string ShakeLoop, string Close, string ShakeOn, string ShakeOff);

    readonly PanelSwitch panel = new(frame, names.OpenLoop, names.CloseLoop);
    string openTrigger = "";
    bool _ShakeOnRq, _ShakeOffRq, _tIsShake;
    int _iShakeFrame;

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
        _iShakeFrame = frames;
        (_ShakeOnRq, _ShakeOffRq) = (true, false);
    }

    public void Rest() => (_ShakeOnRq, _ShakeOffRq) = (false, true);

    /// <summary>Called once a frame.</summary>
    public void Update()
    {
        if (_tIsShake && _iShakeFrame > 0 && --_iShakeFrame == 0)
            Rest();
        panel.Serve(openTrigger, names.Close);
        if (_ShakeOnRq && !_tIsShake)
            Turn(names.ShakeOn);
        if (_ShakeOffRq && _tIsShake)
            Turn(names.ShakeOff);
    }

    void Turn(string trigger)
    {
        shaker.SetTrigger(trigger);
        _tIsShake = !_tIsShake;
        _ShakeOnRq = _ShakeOffRq = false;
    }
}
