/*
 * Runs the dialogs over an accessory list as steps of the scene's modes. Button callbacks take the
 * click lock and change the mode; methods such as LoadDetail, OpenDetail and CloseDetail then
 * carry out one step and set the mode that follows. Build has to run first, since it loads the
 * detail and resonance dialogs and wires the rest. The shared road holds the accessory looked at,
 * the list mode and the mode that follows once the detail has closed, while the choice holds what
 * the player has picked.
 */
using System.Globalization;
using static Tomoshibi.AccessoryEnvironmentVO;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_AccessoryCtrl;

namespace Tomoshibi;

/// <summary>What opens over a list: one accessory closely looked at, its resonances, how the list is sorted, and what may be chosen by itself.</summary>
public sealed class AccessoryDialogs(SceneModes<MODE> mode, ClickLock clickLock, AccessoryRoad road, AccessoryChoice choice, AccessoryListCtrl list,
    AccessorySortDialogCtrl sort, AccessoryAutoSelectDialog autoSelect)
{
    AccessoryDetailCtrl m_AccessoryDetailCtrl = null!;
    ResonanceBuffDialogCtrl m_ResonanceBuffDialogCtrl = null!;
    /// <summary>Where the resonances were opened, and lead back to.</summary>
    MODE resonanceOpener;
    /// <summary>
    /// Kept from the press of the button until Protect sends it, because the request is made in a
    /// later mode.
    /// </summary>
    bool m_ReleaseProtect;

    /// <summary>
    /// Usable only while the road holds an entry: LookAt sets it and the close button clears it.
    /// Opening the resonances leaves it alone, so that the detail can come back.
    /// </summary>
    AccessoryVO Detail => road.m_DetailAccessoryData!.AccessoryVo;

    public bool IsDetailLoaded => m_AccessoryDetailCtrl.IsLoadCompleted();
    public bool IsDetailOpen => m_AccessoryDetailCtrl.IsOpen();
    public bool IsDetailClose => m_AccessoryDetailCtrl.IsClose();
    public bool IsResonanceLoaded => m_ResonanceBuffDialogCtrl.IsLoadComplete();
    public bool IsResonanceOpen => m_ResonanceBuffDialogCtrl.IsOpen();
    public bool IsResonanceClose => m_ResonanceBuffDialogCtrl.IsClose();

    public void Build(Node dialogLayer, Node resonanceLayer, Action improve, Action raiseLimit, Action sell)
    {
        m_AccessoryDetailCtrl = AccessoryDetailCtrl.Load(dialogLayer);
        m_AccessoryDetailCtrl.m_PowerUpButton.SetOnPointerClickCallback(improve);
        m_AccessoryDetailCtrl.m_LimitButton.SetOnPointerClickCallback(raiseLimit);
        m_AccessoryDetailCtrl.m_SellButton.SetOnPointerClickCallback(sell);
        m_AccessoryDetailCtrl.m_CloseButton.SetOnPointerClickCallback(OnDetailCloseButtonCallback);
        m_AccessoryDetailCtrl.OuterDialogButton.SetOnPointerClickCallback(OnDetailCloseButtonCallback);
        m_AccessoryDetailCtrl.SetOnReleaseProtectButtonCallback(OnReleaseProtectButtonCallback);
        m_AccessoryDetailCtrl.SetOnResonanceBuffButtonCallback(OnResonanceBuffButtonCallback);
        // Stays off until LoadDetail turns it on.
        m_AccessoryDetailCtrl.Node.Active = false;
        m_ResonanceBuffDialogCtrl = ResonanceBuffDialogCtrl.Load(resonanceLayer);
        m_ResonanceBuffDialogCtrl.SetOnCloseButtonCallback(() => When(COMMON_SE_CANCEL, MODE.RESONANCE_BUFF_CLOSE_INIT));

        sort.SetOnDecisionButtonCallback(() =>
        {
            if (!clickLock.Take())
                return;
            list.ShowSortButton();
            list.AccessorySet();
            // Comes after the list has been set again. Entries with IsFilterTarget drop out and
            // the rest are renumbered: of three chosen, if the second is hidden, the third now
            // shows 2.
            choice.UpdateAccessoryListSortAll();
            mode.Change(MODE.SORT_DIALOG_CLOSE_INIT);
        });
        sort.SetOnCloseButtonCallback(CloseSort);
        autoSelect.Init();
        autoSelect.SetCallbackClose(CloseAutoSelect);
        autoSelect.SetCallbackSetting(() =>
        {
            // Choose reads the ticks through GetFlag, which must happen before EndAutoSelect loads
            // the saved flags over them.
            CloseAutoSelect();
            Choose();
        });
        list.SetOnSortButtonCallback(() => When(null, MODE.SORT_DIALOG_OPEN_INIT));
        list.SetOnAutoSettingCallback(() => When(null, MODE.AUTO_SELECT_DIALOG_OPEN_INIT));
        list.SetOnAutoSelectCallback(ChooseAutomatically);
        list.SetOnAccessoryLongPressCallback(LookAt);
    }

    public void LookAt(AccessoryData entry)
    {
        if (!clickLock.Take())
            return;
        // Must be set before the mode changes, as LoadDetail and the steps after it read the entry
        // through Detail.
        road.m_DetailAccessoryData = entry;
        mode.Change(MODE.DETAIL_LOAD_INIT);
    }

    public void LoadDetail()
    {
        m_AccessoryDetailCtrl.Node.Active = true;
        // Only these four list modes are logged; the others, such as the choice of materials, give
        // null. A skill looked at while selling is logged as
        // ACCESSORY_SKILL_SALE_LIST_SELECT_INFO.
        if (road.m_ListMode switch
        {
            LIST_MODE_LIST => "LIST_SELECT_ITEM",
            LIST_MODE_POWER_UP => "POWER_UP_LIST_SELECT_INFO",
            LIST_MODE_LIMIT_OVER => "LIMIT_OVER_LIST_SELECT_INFO",
            LIST_MODE_SELL => "SALE_LIST_SELECT_INFO",
            _ => null
        } is { } name)
            Log(name, Detail);
        m_AccessoryDetailCtrl.Make(Detail, road.m_ListMode, null);
        mode.Change(MODE.DETAIL_LOAD_LOOP);
    }

    /// <summary>What has been looked at is no longer new.</summary>
    public void OpenDetail()
    {
        road.m_DetailAccessoryData!.SetActiveNewMark(false);
        // Written the same way in every culture, so that the comparison with the stored ids holds.
        var id = Detail.accessory_uqid.ToString(CultureInfo.InvariantCulture);
        // Saves only when the id is new; without a list of known ids nothing is noted.
        if (SVO.m_KnownAccessoryUniqueIDs is { } known && !known.Contains(id))
        {
            known.Add(id);
            AccessoryProxy.SaveKnownAccessoryUniqueIDs(known);
        }
        m_AccessoryDetailCtrl.OpenRq();
        mode.Change(MODE.DETAIL_OPEN_LOOP);
    }

    public void CloseDetail()
    {
        m_AccessoryDetailCtrl.CloseRq();
        mode.Change(MODE.DETAIL_CLOSE_LOOP);
    }

    public void OnDetailCloseButtonCallback()
    {
        if (!clickLock.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        // From here on Detail can't be read, so the closing steps must do without it.
        road.m_DetailAccessoryData = null;
        road.m_DetailCloseAfterMode = MODE.CLICK_INIT;
        mode.Change(MODE.DETAIL_CLOSE_INIT);
    }

    public void OpenResonancesOfResult()
    {
        if (clickLock.Take())
            OpenResonances(MODE.RESULT_OPEN_INIT, MODE.RESULT_RESONANCE_CLOSE_INIT);
    }

    public void LoadResonances()
    {
        // From the detail it is the accessory looked at; from the result, the one selected on the
        // road.
        m_ResonanceBuffDialogCtrl.Init(resonanceOpener == MODE.DETAIL_OPEN_INIT ? Detail : road.m_SelectAccessoryVO!, null);
        mode.Change(MODE.RESONANCE_BUFF_LOAD_LOOP);
    }

    public void ShowResonances()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
        m_ResonanceBuffDialogCtrl.OpenRq();
        mode.Change(MODE.RESONANCE_BUFF_OPEN_LOOP);
    }

    public void EndOpeningResonances()
    {
        // Lifts the mask that OnResonanceBuffButtonCallback puts up to block touches while one
        // dialog gives way to the other.
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
        mode.Change(MODE.CLICK_INIT);
    }

    public void CloseResonances()
    {
        m_ResonanceBuffDialogCtrl.CloseRq();
        mode.Change(MODE.RESONANCE_BUFF_CLOSE_LOOP);
    }

    /// <summary>
    /// Leads to DETAIL_OPEN_INIT or RESULT_OPEN_INIT. The detail is thus opened again without being
    /// loaded anew, and still needs its entry on the road.
    /// </summary>
    public void ReturnFromResonances() => mode.Change(resonanceOpener);

    public void OpenSort()
    {
        sort.Node.Active = true;
        sort.OpenRq(road.m_AccessoryEnvironmentVO);
        mode.Change(MODE.SORT_DIALOG_OPEN_LOOP);
    }

    public void BeginClosingSort()
    {
        sort.CloseRq();
        mode.Change(MODE.SORT_DIALOG_CLOSE_LOOP);
    }

    public void EndSort()
    {
        // Only in this last step, since an inactive node could not play its closing to the end.
        sort.Node.Active = false;
        mode.Change(MODE.CLICK_INIT);
    }

    /// <summary>Skills and equipment, materials and sales have settings of their own, however the player came to the list.</summary>
    public void LoadAutoSelect()
    {
        // Type and mode have to be set before LoadFlag, because they decide which settings it
        // loads.
        autoSelect.SetAccessoryType(road.m_AccessoryType);
        autoSelect.SetMode(road.m_ListMode);
        autoSelect.LoadFlag();
    }

    public void OpenAutoSelect()
    {
        autoSelect.Node.Active = true;
        autoSelect.OpenRq();
        mode.Change(MODE.AUTO_SELECT_DIALOG_OPEN_LOOP);
    }

    public void BeginClosingAutoSelect()
    {
        autoSelect.CloseRq();
        mode.Change(MODE.AUTO_SELECT_DIALOG_CLOSE_LOOP);
    }

    /// <summary>What was ticked but not decided must not choose for the player.</summary>
    public void EndAutoSelect()
    {
        // The list's own automatic button chooses by GetFlag without opening the dialog, so the
        // saved flags must be back in place by then.
        autoSelect.LoadFlag();
        autoSelect.Node.Active = false;
        mode.Change(MODE.CLICK_INIT);
    }

    /// <summary>
    /// Detail and the wish are read when the request is made, so the entry must stay on the road
    /// until then.
    /// </summary>
    public void Protect() => mode.Call(MODE.ACCESSORY_PROTECT_API_LOOP, () => AccessoryProxy.Protect(Detail, m_ReleaseProtect), MODE.CLICK_INIT);

    /// <summary>What is protected is neither used up nor sold.</summary>
    public void ShowProtection()
    {
        // Harmless for an entry that wasn't chosen: nothing is removed and the numbers stay the
        // same. In a list mode without a choice, Change returns at once.
        if (Detail.is_protect)
            choice.DeselectAccessory(road.m_DetailAccessoryData!);
        m_AccessoryDetailCtrl.ReleaseProtect(true);
        list.UpdateInfoAccessory(Detail);
        mode.Change(MODE.CLICK_INIT);
    }

    /// <summary>Each with the accessory that it is about.</summary>
    public static void Log(string name, AccessoryVO accessory) =>
        SA.m_HadoopLogManager.Add($"ACCESSORY_{(accessory.IsSkill() ? "SKILL" : "EQUIP")}_{name}",
            "item_id", accessory.accessory_id, "item_name", accessory.accessory_name);

    void OnReleaseProtectButtonCallback(bool protect)
    {
        if (!clickLock.Take())
            return;
        m_ReleaseProtect = protect;
        mode.Change(MODE.ACCESSORY_PROTECT_API_INIT);
    }

    void OnResonanceBuffButtonCallback()
    {
        if (!clickLock.Take())
            return;
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(true);
        OpenResonances(MODE.DETAIL_OPEN_INIT, MODE.DETAIL_CLOSE_INIT);
    }

    /// <summary>
    /// The present window closes first, and the resonances load after it. From the detail the path
    /// is DETAIL_CLOSE_INIT, RESONANCE_BUFF_LOAD_INIT and, once the resonances are closed,
    /// DETAIL_OPEN_INIT again by way of the opener noted here.
    /// </summary>
    void OpenResonances(MODE opener, MODE closing)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        resonanceOpener = opener;
        road.m_DetailCloseAfterMode = MODE.RESONANCE_BUFF_LOAD_INIT;
        mode.Change(closing);
    }

    void CloseSort() => When(null, MODE.SORT_DIALOG_CLOSE_INIT);

    /// <summary>Whether or not the dialog has come to rest.</summary>
    void CloseAutoSelect()
    {
        // Set directly and not through Take, which could refuse and leave the dialog open.
        clickLock.IsOn = true;
        mode.Change(MODE.AUTO_SELECT_DIALOG_CLOSE_INIT);
    }

    void ChooseAutomatically()
    {
        if (!clickLock.Take())
            return;
        Choose();
        // No mode change follows on this path, so the lock taken above has to be given back by
        // hand, or the list would go on ignoring presses.
        clickLock.IsOn = false;
    }

    void Choose()
    {
        // Replaces the former choice as a whole, and numbers the new entries from 1.
        choice.ChooseAutomatically(autoSelect.GetFlag());
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        if (road.m_ListMode == LIST_MODE_SELL)
            road.m_SceneMovemode = SCENE_MOVEMODE_SELL_SELL_TO_SELL;
    }

    void When(int? sound, MODE next)
    {
        if (!clickLock.Take())
            return;
        // Comes after Take, so a refused press makes no sound; null means that this method plays
        // none.
        if (sound is { } number)
            SA.m_SoundManagerCtrl.PlayCommonSE(number);
        mode.Change(next);
    }
}
