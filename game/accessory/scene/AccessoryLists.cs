/*
 * Leads into, out of and between the lists, in steps that set the next mode. The road holds which
 * list is meant and which move is under way; the move mode picks the way through loading and
 * opening and must stay set until EndMove clears it. Coming from elsewhere, the list is loaded
 * behind a fade, uncovered and then opened, while a change between bases and materials swaps the
 * list without a fade.
 */
using static Tomoshibi.AccessoryEnvironmentVO;
using static Tomoshibi.SQ_AccessoryCtrl;

namespace Tomoshibi;

/// <summary>The ways into and out of the lists, and between a list of accessories and that of the materials for one.</summary>
public sealed class AccessoryLists(SceneModes<MODE> mode, AccessoryRoad road, AccessoryWindows windows, AccessoryChoice choice, AccessoryNavigator navigator,
    CommonBGCtrl background, Action leave)
{
    /// <summary>The screen stays open: only the list itself is exchanged.</summary>
    bool IsWithinScreen => road.m_SceneMovemode is SCENE_MOVEMODE_POWER_UP_BASE_TO_MATERIAL or SCENE_MOVEMODE_POWER_UP_MATERIAL_TO_BASE
        or SCENE_MOVEMODE_LIMIT_OVER_BASE_TO_MATERIAL or SCENE_MOVEMODE_LIMIT_OVER_MATERIAL_TO_BASE;

    public bool IsReady => !windows.IsMakingContent;

    public void Load()
    {
        SA.m_SoundManagerCtrl.StopAllVoice();
        if (!IsWithinScreen)
            SA.m_CommonCanvasCtrl.SetFade2DIn();
        SA.m_HeaderCtrl.SetTitleName(road.GetTitleForList());
        Renew();
        ShowBackground(true);
        mode.Change(MODE.LIST_LOAD_LOOP);
    }

    /// <summary>The present list as it is now, with nothing chosen.</summary>
    public void Renew()
    {
        // Icons go back to their pool before the list is made, since making it destroys the grids
        // that held them.
        windows.List.ReturnAllPoolIcon();
        choice.Clear();
        windows.Make(leave);
    }

    /// <summary>
    /// Both directions within the screen skip the uncovering, as Load set no fade for them.
    /// Materials reached from the detail view take the default way and get their window in
    /// GoOnFromUncovering.
    /// </summary>
    public void GoOnFromLoading() => mode.Change(road.m_SceneMovemode switch
    {
        SCENE_MOVEMODE_POWER_UP_BASE_TO_MATERIAL => MODE.POWER_UP_WINDOW_OPEN_INIT,
        SCENE_MOVEMODE_LIMIT_OVER_BASE_TO_MATERIAL => MODE.LIMIT_OVER_WINDOW_OPEN_INIT,
        SCENE_MOVEMODE_POWER_UP_MATERIAL_TO_BASE or SCENE_MOVEMODE_LIMIT_OVER_MATERIAL_TO_BASE => MODE.LIST_ONLY_OPEN_INIT,
        _ => MODE.LIST_OPEN_FADE_OUT_INIT,
    });

    public void Uncover()
    {
        SA.m_CommonCanvasCtrl.Fade2DOut();
        SA.m_HeaderCtrl.OpenRq();
        mode.Change(MODE.LIST_OPEN_FADE_OUT_LOOP);
    }

    public void GoOnFromUncovering() => mode.Change(road.m_SceneMovemode switch
    {
        SCENE_MOVEMODE_LIMIT_OVER_DETAIL_TO_MATERIAL => MODE.LIMIT_OVER_WINDOW_OPEN_INIT,
        SCENE_MOVEMODE_POWER_UP_DETAIL_TO_MATERIAL => MODE.POWER_UP_WINDOW_OPEN_INIT,
        _ => MODE.LIST_OPEN_INIT,
    });

    public void Open()
    {
        // Cleared at opening and again after closing, so Close takes the header away only if that
        // was asked for in between.
        road.m_IsNeedCloseHeader = false;
        windows.List.OpenRq();
        // The two base lists have a different voice line when they are empty; the material modes
        // give null.
        var isBlank = windows.List.IsBlankList();
        navigator.PlayNaviVoice(road.m_ListMode switch
        {
            LIST_MODE_LIST => OutGameConst.AccessoryListVoiceKey,
            LIST_MODE_POWER_UP => isBlank ? OutGameConst.AccessoryNoThingPowerUpVoiceKey : OutGameConst.AccessoryPowerUpVoiceKey,
            LIST_MODE_LIMIT_OVER => isBlank ? OutGameConst.AccessoryNoThingLimitOverVoiceKey : OutGameConst.AccessoryLimitOverVoiceKey,
            LIST_MODE_SELL => OutGameConst.AccessorySellVoiceKey,
            _ => null,
        });
        mode.Change(MODE.LIST_OPEN_LOOP);
    }

    public void Close()
    {
        SA.m_CommonCanvasCtrl.Fade2DIn();
        if (road.m_IsNeedCloseHeader)
            SA.m_HeaderCtrl.CloseRq();
        windows.List.CloseRq();
        mode.Change(MODE.LIST_CLOSE_LOOP);
    }

    public void GoOnFromClosing()
    {
        windows.List.ReturnAllPoolIcon();
        road.m_IsNeedCloseHeader = false;
        windows.Hide();
        // The road tells where to go next, so m_ListCloseAfterMode must be set by the time the
        // list has closed.
        mode.Change(road.m_ListCloseAfterMode);
    }

    public void OpenWithinScreen()
    {
        windows.List.OpenRq();
        mode.Change(MODE.LIST_ONLY_OPEN_LOOP);
    }

    public void EndMove()
    {
        road.m_SceneMovemode = SCENE_MOVEMODE_NONE;
        mode.Change(MODE.CLICK_INIT);
    }

    public void CloseForMaterials()
    {
        windows.List.CloseRq();
        mode.Change(MODE.LIST_ONLY_CLOSE_LOOP);
    }

    public void GoToMaterials()
    {
        // The move mode decides the kind of materials: those for the limit with this one value,
        // those for power up with any other.
        road.Enter(road.m_SceneMovemode == SCENE_MOVEMODE_LIMIT_OVER_BASE_TO_MATERIAL ? LIST_MODE_MATERIAL_LIMIT_OVER : LIST_MODE_MATERIAL_POWER_UP);
        mode.Change(MODE.LIST_LOAD_INIT);
    }

    public void OpenBase(MODE waiting)
    {
        windows.Base.OpenRq();
        mode.Change(waiting);
    }

    /// <summary>Back from the materials.</summary>
    public void CloseMaterials(MODE waiting)
    {
        windows.List.CloseRq();
        windows.Base.CloseRq();
        mode.Change(waiting);
    }

    /// <summary>
    /// CloseMaterials closes both at the same time, so both must be done before the way back goes
    /// on.
    /// </summary>
    public bool IsMaterialsClosed => windows.List.IsClose() && windows.Base.IsClose();

    public void GoToBases(int listMode)
    {
        road.Enter(listMode);
        mode.Change(MODE.LIST_LOAD_INIT);
    }

    public void ShowBackground(bool isShown)
    {
        background.Node.Active = isShown;
        if (isShown)
            background.EnabledParticles(true);
    }
}
