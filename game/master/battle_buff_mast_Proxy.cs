namespace Tomoshibi;

public sealed class battle_buff_mast_Proxy : StaticProxy<battle_buff_mast_Proxy, battle_buff_mast_VOs, battle_buff_mast_VO>
{
    readonly Dictionary<int, battle_buff_mast_VO> m_BattleBuffMastVoByHash = [];

    public static battle_buff_mast_VO? Get_buff_mast_VO_From_id(string? a_buff_id, bool assert = false) => Find(a_buff_id);

    /// <summary>The last row whose id has that hash.</summary>
    public static battle_buff_mast_VO? Get_buff_mast_VO_From_hash(int hash, bool assert = false) =>
        singletonInstance?.m_BattleBuffMastVoByHash.GetValueOrDefault(hash);

    /// <summary>Names a buff in messages between players, so it must be the same on every machine and in every version.</summary>
    public static int HashOf(string id)
    {
        unchecked
        {
            int even = 5381, odd = 5381;
            for (var i = 0; i < id.Length && id[i] != 0; i += 2)
            {
                even = (even * 33) ^ id[i];
                if (i + 1 >= id.Length || id[i + 1] == 0)
                    break;

                odd = (odd * 33) ^ id[i + 1];
            }

            return even + (odd * 1566083941);
        }
    }

    protected override string KeyOf(battle_buff_mast_VO row) => row.id;

    protected override void Setup(List<battle_buff_mast_VO> rows)
    {
        foreach (var row in rows)
            m_BattleBuffMastVoByHash[HashOf(row.id)] = row;
    }
}
