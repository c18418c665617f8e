namespace Tomoshibi;

/// <summary>Salvage areas have no table: nothing to load, nothing to find.</summary>
public static class battle_salvage_area_mast_Proxy
{
    public static void mfLoadAsync() { }
    public static bool mfIsLoadFinish() => true;
    public static void Make() { }

    public static battle_salvage_area_mast_VO? Get_battle_salvage_area_mast_VO_From_area_id(string a_area_id) => null;
}
