namespace Tomoshibi;

public static partial class game_const_mast_Proxy
{
    public static int Get_int(string id) => 0;
}
