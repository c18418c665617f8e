namespace Tomoshibi.Backend;

/// <summary>What an account may not do. Set by whoever looks after the players.</summary>
public sealed class Restriction
{
    /// <summary>0 none, 1 warned, 2 plays at certain hours, 3 lacks functions, 4 does not play.</summary>
    public int Status;
    public string Title = "";
    public string Message = "";
    /// <summary>For status 2, as "18:00".</summary>
    public string PlayFrom = "", PlayTo = "";
}
