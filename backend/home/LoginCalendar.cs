namespace Tomoshibi.Backend;

/// <summary>Where a player is on the sheet of the log-in bonus.</summary>
public sealed class LoginCalendar
{
    public string Sheet = "";
    /// <summary>From 1 to 7; 0 before the first.</summary>
    public int Day;
    /// <summary>The day on the sheet for who came back after long; 0 when none runs.</summary>
    public int WelcomeDay;
}
