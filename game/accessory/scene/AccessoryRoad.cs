using static Tomoshibi.AccessoryEnvironmentVO;
using static Tomoshibi.AccessoryListCtrl;
using static Tomoshibi.SQ_AccessoryCtrl;

namespace Tomoshibi;

/// <summary>Which list the player is in, for which accessory, how he came there and where what closes leads to.</summary>
public sealed class AccessoryRoad
{
    static readonly string[] purposes = ["1", "2", "3", "4", "2", "3"];

    /// <summary>One of SCENE_MOVEMODE.</summary>
    public int m_SceneMovemode { get; set; } = SCENE_MOVEMODE_TOP_MENU;
    /// <summary>One of RETURN_BUTTON_MODE.</summary>
    public int m_ReturnButtonMode { get; set; } = RETURN_BUTTON_MODE_MY_PAGE;
    public int m_ListMode { get; private set; }
    public int m_OpenMode { get; private set; }
    public AccessoryType m_AccessoryType { get; set; } = AccessoryType.Skill;
    public AccessoryEnvironmentVO m_AccessoryEnvironmentVO { get; private set; } = SVO.m_AccessoryEnvironmentVO_List;

    /// <summary>What is being made better.</summary>
    public AccessoryVO? m_SelectAccessoryVO { get; set; }
    /// <summary>What is looked at closely.</summary>
    public AccessoryData? m_DetailAccessoryData { get; set; }

    public MODE m_TopMenuCloseAfterMode { get; set; } = MODE.CLICK_INIT;
    public MODE m_ListCloseAfterMode { get; set; } = MODE.CLICK_INIT;
    public MODE m_DetailCloseAfterMode { get; set; } = MODE.CLICK_INIT;
    /// <summary>The bar at the top goes along with the list.</summary>
    public bool m_IsNeedCloseHeader { get; set; }

    public bool IsMaterialList => m_ListMode is LIST_MODE_MATERIAL_POWER_UP or LIST_MODE_MATERIAL_LIMIT_OVER;

    /// <summary>The order and the filter of a list, as all scenes share them.</summary>
    public static AccessoryEnvironmentVO EnvironmentOf(int listMode) => listMode switch
    {
        LIST_MODE_POWER_UP => SVO.m_AccessoryEnvironmentVO_PowerUp,
        LIST_MODE_LIMIT_OVER => SVO.m_AccessoryEnvironmentVO_LimitOver,
        LIST_MODE_SELL => SVO.m_AccessoryEnvironmentVO_Sell,
        LIST_MODE_MATERIAL_POWER_UP => SVO.m_AccessoryEnvironmentVO_PowerUpMaterial,
        LIST_MODE_MATERIAL_LIMIT_OVER => SVO.m_AccessoryEnvironmentVO_LimitOverMaterial,
        _ => SVO.m_AccessoryEnvironmentVO_List,
    };

    /// <summary>The next list to be loaded; only lists of materials keep the accessory that they are for.</summary>
    public void Enter(int listMode)
    {
        m_ListMode = listMode;
        m_AccessoryEnvironmentVO = EnvironmentOf(listMode);
        InitTabMode();
        m_OpenMode = IsMaterialList ? OPEN_MODE_SHORT : listMode == LIST_MODE_LIST ? OPEN_MODE_BIG : OPEN_MODE_NORMAL;
        m_ReturnButtonMode = IsMaterialList ? RETURN_BUTTON_MODE_LIST_TO_LIST : RETURN_BUTTON_MODE_TOP;
        if (!IsMaterialList)
            m_SelectAccessoryVO = null;
    }

    public void InitPowerUpBase() => Enter(LIST_MODE_POWER_UP);

    public void InitTabMode() => m_AccessoryEnvironmentVO.SetTabIndexFromTabMode(m_AccessoryType == AccessoryType.Equip ? TAB_MODE_EQUIPMENT : TAB_MODE_SKILL);

    public string GetTitleForList() =>
        text_mast_Proxy.Get_string($"ACCESSORY_TOP_SUB_{(m_AccessoryType == AccessoryType.Equip ? 1 : 2)}_{purposes[m_ListMode]}");

    /// <summary>Where the detail, or what else has closed, leads; once.</summary>
    public MODE TakeDetailCloseAfterMode()
    {
        var next = m_DetailCloseAfterMode;
        m_DetailCloseAfterMode = MODE.NONE;
        return next;
    }
}
