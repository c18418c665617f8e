namespace Tomoshibi.Tables;

/// <summary>An entry of the menu for sending presents.</summary>
public sealed class send_present_mast_VO
{
    public string Menu = "";
    public int param;
    public string id = "";
}
