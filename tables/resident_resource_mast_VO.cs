namespace Tomoshibi.Tables;

/// <summary>A resource that stays loaded after the data load.</summary>
public sealed class resident_resource_mast_VO
{
    public int type; // 1 battle effect, 2 battle object, 3 story object
    public string key = "";
    public int level;
}
