namespace Tomoshibi.Tables;

/// <summary>A tip shown while loading.</summary>
public sealed class loading_tips_mast_VO
{
    [Key] public uint tips_id;
    public string title = "";
    public string message = "";
}
