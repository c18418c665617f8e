namespace Tomoshibi;

/// <summary>The opacity of something that fades in and out at an even pace, toward what was asked for last. It begins open.</summary>
public sealed class FadeSwitch(float perSecond)
{
    bool isWanted = true;

    public float Alpha { get; private set; } = 1f;
    public bool IsOpen => Alpha >= 1f;
    public bool IsClose => Alpha <= 0f;

    public void OpenRq() => isWanted = true;
    public void CloseRq() => isWanted = false;

    /// <summary>Called once a frame.</summary>
    public float Advance() => Alpha = Math.Clamp(Alpha + (isWanted ? perSecond : -perSecond) * Clock.SmoothDelta, 0f, 1f);
}
