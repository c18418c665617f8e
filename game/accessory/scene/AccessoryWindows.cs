using static Tomoshibi.AccessoryEnvironmentVO;
using static Tomoshibi.AccessoryUnderInfoCtrl;
using static Tomoshibi.SQ_AccessoryCtrl;

namespace Tomoshibi;

/// <summary>The list and what stands around it: the accessory that is being made better at its left, the bar with cost and decision below.</summary>
public sealed class AccessoryWindows(AccessoryRoad road, AccessoryListCtrl list, AccessoryPowerUpCtrl powerUp, AccessoryLimitOverCtrl limitOver,
    AccessoryUnderInfoCtrl powerUpBar, AccessoryUnderInfoCtrl limitOverBar, AccessoryUnderInfoCtrl sellBar)
{
    public AccessoryListCtrl List => list;

    /// <summary>The one of the two that the list of materials is for.</summary>
    public AccessoryBasePanel Base => road.m_ListMode == LIST_MODE_MATERIAL_LIMIT_OVER ? limitOver : powerUp;
    public bool IsMakingContent => list.IsMakingContent() || (road.IsMaterialList && Base.IsMakingContent());

    AccessoryUnderInfoCtrl? Bar => road.m_ListMode switch
    {
        LIST_MODE_POWER_UP or LIST_MODE_MATERIAL_POWER_UP => powerUpBar,
        LIST_MODE_LIMIT_OVER or LIST_MODE_MATERIAL_LIMIT_OVER => limitOverBar,
        LIST_MODE_SELL => sellBar,
        _ => null,
    };

    /// <summary>Everything for the present list, with nothing chosen.</summary>
    /// <param name="leave">What a tap on the accessory that is being made better does.</param>
    public void Make(Action leave)
    {
        list.Node.Active = true;
        list.Make(road.m_AccessoryEnvironmentVO, road.IsMaterialList ? road.m_SelectAccessoryVO : null, road.m_OpenMode);
        if (road.IsMaterialList)
        {
            Base.Node.Active = true;
            Base.Make(road.m_SelectAccessoryVO!);
            Base.m_AccessoryCtrl.SetOnAccessoryClickCallback(_ => leave());
            Base.m_AccessoryCtrl.SetOnAccessoryLongPressCallback(_ => leave());
        }
        var bar = Bar;
        if (bar == null)
            return;
        bar.Node.Active = !list.IsBlankList();
        bar.Make(road.IsMaterialList ? DispType.MATERIAL : road.m_ListMode == LIST_MODE_SELL ? DispType.SELL : DispType.BASE, road.m_SelectAccessoryVO);
        if (road.m_ListMode == LIST_MODE_SELL)
            bar.UpdateData([]);
    }

    /// <summary>What follows from the chosen ones, and whether more can be chosen.</summary>
    public void ShowChosen(List<AccessoryData> chosen)
    {
        var isFull = road.m_ListMode switch
        {
            LIST_MODE_MATERIAL_POWER_UP => powerUp.UpdateData(chosen) || chosen.Count >= POWER_UP_SELECT_MAX_CNT,
            LIST_MODE_MATERIAL_LIMIT_OVER => limitOver.UpdateData(chosen),
            _ => chosen.Count >= SELL_SELECT_MAX_CNT,
        };
        if (Bar != null)
            Bar.UpdateData(chosen);
        list.SetEnableSelect(!isFull);
    }

    public void Hide()
    {
        foreach (var part in (Component[])[list, powerUp, limitOver, powerUpBar, limitOverBar, sellBar])
            part.Node.Active = false;
    }
}
