namespace Tomoshibi;

/// <summary>The tab of an event, with the address of its banner.</summary>
[Answered]
public sealed class ExchangerEventVO
{
    public string event_achievement_control_id = "";
    public string image_url = "";
}
