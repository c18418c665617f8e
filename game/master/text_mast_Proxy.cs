namespace Tomoshibi;

public static partial class text_mast_Proxy
{
    public static string Get_string(string id) => id;
}
