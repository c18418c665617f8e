using static Tomoshibi.AccessoryEnvironmentVO;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_AccessoryCtrl;

namespace Tomoshibi;

/// <summary>What the player has chosen to use up or to sell, in the order in which he did; each shows its place.</summary>
public sealed class AccessoryChoice(AccessoryRoad road, AccessoryWindows windows)
{
    public List<AccessoryData> m_PowerUp_Material { get; } = [];
    public List<AccessoryData> m_LimitOver_Material { get; } = [];
    public List<AccessoryData> m_SellList { get; } = [];

    /// <summary>That of the present list; null where nothing is chosen.</summary>
    List<AccessoryData>? Chosen => road.m_ListMode switch
    {
        LIST_MODE_MATERIAL_POWER_UP => m_PowerUp_Material,
        LIST_MODE_MATERIAL_LIMIT_OVER => m_LimitOver_Material,
        LIST_MODE_SELL => m_SellList,
        _ => null,
    };

    bool HasRoom => road.m_ListMode switch
    {
        LIST_MODE_MATERIAL_POWER_UP => m_PowerUp_Material.Count < POWER_UP_SELECT_MAX_CNT,
        LIST_MODE_MATERIAL_LIMIT_OVER => m_LimitOver_Material.Count
            + road.m_SelectAccessoryVO!.limit_over < Math.Min(road.m_SelectAccessoryVO.max_limit_over, LIMIT_OVER_SELECT_MAX_CNT),
        _ => m_SellList.Count < SELL_SELECT_MAX_CNT,
    };

    public void Clear()
    {
        foreach (var chosen in (List<AccessoryData>[])[m_PowerUp_Material, m_LimitOver_Material, m_SellList])
            chosen.Clear();
    }

    /// <summary>Chooses an entry, or lets go of it.</summary>
    public void Toggle(AccessoryData entry)
    {
        var isLetGo = Chosen!.Contains(entry);
        var isTaken = isLetGo || HasRoom;
        if (isTaken)
            Change(chosen =>
            {
                if (!isLetGo)
                    chosen.Add(entry);
                else
                    chosen.Remove(entry);
            });
        SA.m_SoundManagerCtrl.PlayCommonSE(isTaken ? COMMON_SE_SELECT : COMMON_SE_ERROR);
    }

    public void DeselectAccessory(AccessoryData entry) => Change(chosen => chosen.Remove(entry));

    /// <summary>What the filter has come to hide is no longer chosen.</summary>
    public void UpdateAccessoryListSortAll() => Change(static chosen => chosen.RemoveAll(static entry => entry.IsFilterTarget));

    /// <summary>In place of what was chosen.</summary>
    public void ChooseAutomatically(AccessoryAutoSelectDialog.AUTO_FLAG allowed) => Change(chosen =>
    {
        chosen.Clear();
        chosen.AddRange(windows.List.GetSelectedListByFlag(allowed, POWER_UP_SELECT_MAX_CNT, road.m_SelectAccessoryVO));
    });

    void Change(Action<List<AccessoryData>> change)
    {
        if (Chosen is not { } chosen)
            return;
        chosen.ForEach(static entry => entry.SetSelectNumber(0));
        change(chosen);
        foreach (var (i, entry) in chosen.Index())
            entry.SetSelectNumber(i + 1);
        windows.ShowChosen(chosen);
    }
}
