namespace Tomoshibi;

/// <summary>How long somebody waits for something that may never come, in real time.</summary>
public readonly struct BattleLimit(float seconds)
{
    readonly double end = Clock.RealTime + seconds;

    public bool IsOver => Clock.RealTime >= end;
}
