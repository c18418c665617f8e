namespace Tomoshibi;

/// <summary>Salvage quests have no table: nothing to load, nothing to find.</summary>
public static class battle_salvage_mast_Proxy
{
    public static void mfLoadAsync() { }
    public static bool mfIsLoadFinish() => true;
    public static void Make() { }

    public static battle_salvage_mast_VO? Get_battle_salvage_mast_VO_From_salvage_id(string a_salvage_id) => null;
}
