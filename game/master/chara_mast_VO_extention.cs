namespace Tomoshibi;

public static class chara_mast_VO_extention
{
    /// <summary>The names without their parameters; an empty cell gives one empty name.</summary>
    public static List<string> Get_buff_name_list(this chara_mast_VO row) => row.buff.Split(',').Select(static entry => entry.Split(':')[0]).ToList();
}
