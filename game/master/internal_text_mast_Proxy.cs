namespace Tomoshibi;

public static partial class internal_text_mast_Proxy
{
    public static string Get_string(string a_id) => a_id;
}
