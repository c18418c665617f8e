namespace Tomoshibi;

/// <summary>All states of one shade's mind. Those of its own hide the common ones that came before them.</summary>
public sealed class BattleEnemyAI
{
    readonly List<BattleEnemyAiData> m_Datas = [];

    public List<BattleEnemyAiData> Datas => m_Datas;

    /// <param name="character_ids">Whose rows count; earlier ones come first.</param>
    public void Load(string[] character_ids)
    {
        m_Datas.Clear();
        if (enemy_ai_Proxy.Get_enemy_ai_VOs() is not { } table)
        {
            Log.Error("BattleMotionの読み込みに失敗しました。");
            return;
        }
        foreach (var position in enemy_ai_Proxy.PositionsOf(character_ids))
            m_Datas.Add(new(table.elements[position]));
    }

    public BattleEnemyAiData? Get(ENEMY_AI ai) => m_Datas.Find(row => row.Ai == ai);

    /// <summary>The next row of the same state.</summary>
    public BattleEnemyAiData? GetNext(BattleEnemyAiData prev)
    {
        var place = m_Datas.IndexOf(prev) + 1;
        return place > 0 && place < m_Datas.Count && m_Datas[place].Ai == prev.Ai ? m_Datas[place] : null;
    }

    public IEnumerable<BattleEnemyAiData> ChainFrom(BattleEnemyAiData? first)
    {
        for (var row = first; row is not null; row = GetNext(row))
            yield return row;
    }
}
