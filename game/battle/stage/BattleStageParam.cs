namespace Tomoshibi;

/// <summary>One stage of a quest: its place, its music, and its maps in order.</summary>
public sealed class BattleStageParam : Component
{
    [Wired] public int m_FieldId;
    [Wired(Optional = true)] public string m_BgmId = "bgm004001";
    [Wired(Optional = true)] public bool m_ReplayBgm;
    /// <summary>The party walks to the left.</summary>
    [Wired(Optional = true)] public bool m_ReverseScroll;
    /// <summary>Its place keeps the damage that somebody did to it.</summary>
    [Wired(Optional = true)] public bool m_BreakFieldBattle;
    /// <summary>Below 0: the next one.</summary>
    [Wired(Optional = true)] public int m_NextStageNo = -1;
    [Wired(Optional = true)] public string m_NavMeshName = "";

    public BattleMapParam[] MapParams { get; set; } = [];

    public void Init(QuestVO? vo)
    {
        MapParams = [.. Node.GetAll<BattleMapParam>()];
        foreach (var map in MapParams)
            map.Init(vo);
    }

    public void Clear()
    {
        // The ground may have carried it along.
        Node.LocalPosition = default;
        foreach (var map in MapParams)
            map.Clear();
    }
}
