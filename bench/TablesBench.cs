/*
 * Measures lookups in three tables that Load makes up, packs and hands to the proxies from memory,
 * so no content folder is read. Load has to run first, since the benchmarks ask the loaded proxies
 * and the scan walks the rows that it keeps in m_Rows. The scan finds the rows of an actor with
 * two nested passes, as a baseline for the proxy's answer.
 */
using BenchmarkDotNet.Attributes;
using Tomoshibi.Tables;

namespace Tomoshibi.Bench;

/// <summary>What a battle asks the tables for: an actor's rows when it enters, buffs and animations in every frame.</summary>
[MemoryDiagnoser]
public class TablesBench
{
    const int Owners = 400;
    const int RowsOfAnOwner = 60;

    /// <summary>
    /// The place in this array is the rank: an earlier owner beats a later one. Of these only
    /// "c00399", the last block of rows, and "player", the first, own any rows here.
    /// </summary>
    readonly string[] m_Owners = ["c00399", "super_dawn", "chara_type1", "player", "null"];
    readonly int m_BuffHash = battle_buff_mast_Proxy.HashOf("buff199");
    List<attack_VO> m_Rows = [];

    [GlobalSetup]
    public void Load()
    {
        // Three rows in succession share an id, and each owner has the same 20 ids. Row 65 belongs
        // to c00001 and has id 20000 + 5 / 3 = 20001.
        var attacks = Enumerable.Range(0, Owners * RowsOfAnOwner)
            .Select(static i => new attack_VO { chara_id = i < RowsOfAnOwner ? "player" : $"c{i / RowsOfAnOwner:D5}", id = 20000 + i % RowsOfAnOwner / 3 });
        var buffs = Enumerable.Range(0, 200).Select(static i => new battle_buff_mast_VO { id = $"buff{i}" });
        var names = Enumerable.Range(0, 100).Select(static i => new motion_anim_mast_VO { chara_id = $"c{i:D5}", attack1_1 = $"attack{i}" });

        var packed = new Dictionary<string, byte[]>
        {
            ["attack_VOs"] = PackedTable.Write(typeof(attack_VO), attacks.ToList()),
            ["battle_buff_mast_VOs"] = PackedTable.Write(typeof(battle_buff_mast_VO), buffs.ToList()),
            ["motion_anim_mast_VOs"] = PackedTable.Write(typeof(motion_anim_mast_VO), names.ToList()),
        };
        // Must be set before the loads below, which get their bytes through it. A name that isn't
        // packed is answered with null.
        MasterAssets.Request = (name, answer) => answer(packed.GetValueOrDefault(name));
        attack_Proxy.mfLoadAsync();
        battle_buff_mast_Proxy.mfLoadAsync();
        motion_anim_mast_Proxy.mfLoadAsync();
        m_Rows = attack_Proxy.Get_attack_VOs()!.elements;
    }

    [Benchmark]
    public List<int> RowsOfAnActor() => attack_Proxy.PositionsOf(m_Owners);

    /// <summary>The same answer without the index, for comparison.</summary>
    [Benchmark(Baseline = true)]
    public List<int> RowsOfAnActorByScan()
    {
        var found = new List<int>();
        for (var i = 0; i < m_Rows.Count; i++)
        {
            var rank = Array.IndexOf(m_Owners, m_Rows[i].chara_id);
            // Row 3 of "player" has id 20001 and rank 3, and gives way to row 23943 of "c00399"
            // with rank 0. So all 60 rows of "player" drop out and the 60 from 23940 on remain.
            if (rank >= 0 && !HasBetterLaterRow(i, rank))
                found.Add(i);
        }

        return found;
    }

    [Benchmark]
    public battle_buff_mast_VO? Buff() => battle_buff_mast_Proxy.Get_buff_mast_VO_From_id("buff199");

    [Benchmark]
    public battle_buff_mast_VO? BuffByHash() => battle_buff_mast_Proxy.Get_buff_mast_VO_From_hash(m_BuffHash);

    [Benchmark]
    public string Animation() => motion_anim_mast_Proxy.Get_anim("c00099", "attack0");

    bool HasBetterLaterRow(int position, int rank)
    {
        for (var i = position + 1; i < m_Rows.Count; i++)
        {
            // Only a strictly better rank counts, so rows of one owner that share an id are all
            // kept.
            if (m_Rows[i].id == m_Rows[position].id && Array.IndexOf(m_Owners, m_Rows[i].chara_id) is var other && other >= 0 && other < rank)
                return true;
        }

        return false;
    }
}
