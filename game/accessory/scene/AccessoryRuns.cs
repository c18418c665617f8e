/*
 * Leads one accessory through being made better, by growing in level or by having its limit
 * raised. The steps are joined by MODE values: a tap starts a check by the server, then come the
 * list of materials, Run, the warnings, the request, the movie and the result. Shared steps ask
 * IsLimitOver, which follows the list mode in road, to tell the two kinds apart. After the result,
 * growing returns to the check for the same accessory, while raising the limit closes the list of
 * materials.
 */
using System.Globalization;
using static Tomoshibi.AccessoryEnvironmentVO;
using static Tomoshibi.OutGameConst;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_AccessoryCtrl;

namespace Tomoshibi;

/// <summary>
/// An accessory is made better out of others: chosen, checked by the server, paid for, shown. The lock is on from the first tap of each step to its end;
/// it is off only while a screen waits for an answer.
/// </summary>
public sealed class AccessoryRuns(SceneModes<MODE> mode, ClickLock clickLock, AccessoryRoad road, AccessoryChoice choice, AccessoryLists lists,
    AccessoryNavigator navigator, AccessoryConsumeMaterialDialogCtrl warning, AccessoryMovieCtrl movie, AccessoryResultCtrl result, Node screens)
{
    /// <summary>
    /// Warn resets it, the buttons of the warning set it, and GoOnFromWarning reads it once the
    /// dialog has closed.
    /// </summary>
    DialogResult m_DialogResult;
    /// <summary>The navigator has said a word about this result.</summary>
    bool m_isResultFirstVoice;

    /// <summary>
    /// Valid only after Begin has stored the accessory; road.Enter drops it again for lists that
    /// are not of materials.
    /// </summary>
    AccessoryVO Base => road.m_SelectAccessoryVO!;
    /// <summary>
    /// True only in the list of materials. In the list where the accessory itself is picked it is
    /// still false, which is why Choose compares with another mode and Begin is told the kind.
    /// </summary>
    bool IsLimitOver => road.m_ListMode == LIST_MODE_MATERIAL_LIMIT_OVER;
    /// <summary>
    /// Any list mode other than materials for the limit yields the materials for growing.
    /// </summary>
    List<AccessoryData> Materials => IsLimitOver ? choice.m_LimitOver_Material : choice.m_PowerUp_Material;

    /// <summary>From the list of those that can be made better.</summary>
    public void Choose(AccessoryVO accessory)
    {
        if (!clickLock.Take())
            return;
        var isLimitOver = road.m_ListMode == LIST_MODE_LIMIT_OVER;
        AccessoryDialogs.Log(isLimitOver ? "LIMIT_OVER_LIST_SELECT_ITEM" : "POWER_UP_LIST_SELECT_ITEM", accessory);
        // The scene move stored here is what GoOnFromCheck later uses to find the way on from
        // where the tap was made.
        Begin(accessory, isLimitOver, isLimitOver ? SCENE_MOVEMODE_LIMIT_OVER_BASE_TO_MATERIAL : SCENE_MOVEMODE_POWER_UP_BASE_TO_MATERIAL);
    }

    /// <summary>The one that is looked at closely.</summary>
    public void ChooseDetail(bool isLimitOver)
    {
        if (!clickLock.Take())
            return;
        var accessory = road.m_DetailAccessoryData!.AccessoryVo;
        AccessoryDialogs.Log(isLimitOver ? "LIST_SELECT_LIMIT_OVER" : "LIST_SELECT_POWER_UP", accessory);
        Begin(accessory, isLimitOver, isLimitOver ? SCENE_MOVEMODE_LIMIT_OVER_DETAIL_TO_MATERIAL : SCENE_MOVEMODE_POWER_UP_DETAIL_TO_MATERIAL);
    }

    /// <summary>Also after each time that it grew, since the next one costs more.</summary>
    public void CheckPowerUp() => mode.Call(MODE.ACCESSORY_POWER_UP_CHECK_API_LOOP, () => AccessoryProxy.PowerUpCheck(Base));
    public void CheckLimitOver() => mode.Call(MODE.ACCESSORY_LIMIT_OVER_CHECK_API_LOOP, () => AccessoryProxy.LimitOverCheck(Base), MODE.CLICK_INIT);

    /// <summary>
    /// From the list of bases only the list has to close; from the detail, the detail closes first
    /// and the list after it.
    /// </summary>
    public void GoOnFromCheck()
    {
        switch (road.m_SceneMovemode)
        {
            case SCENE_MOVEMODE_POWER_UP_BASE_TO_MATERIAL or SCENE_MOVEMODE_LIMIT_OVER_BASE_TO_MATERIAL: mode.Change(MODE.LIST_ONLY_CLOSE_INIT); break;
            case SCENE_MOVEMODE_POWER_UP_DETAIL_TO_MATERIAL: LeaveDetail(LIST_MODE_MATERIAL_POWER_UP); break;
            case SCENE_MOVEMODE_LIMIT_OVER_DETAIL_TO_MATERIAL: LeaveDetail(LIST_MODE_MATERIAL_LIMIT_OVER); break;
            // The check that follows a growth ends here, because TakeAnswer has changed the scene
            // move by then. The list of materials is already in place and only has to take taps
            // again.
            default: mode.Change(MODE.CLICK_INIT); break;
        }
    }

    /// <summary>Another one can be chosen in place of one that has reached its highest level.</summary>
    public void TellHighestLevel() =>
        Tell(CommonDialogCtrl.TYPE_SMALL, "ACCESSORY_POWER_UP_LIMIT", "ACCESSORY_POWER_UP_LIMIT_REACHED", "TEXT_OK", COMMON_SE_CANCEL, () =>
        {
            // Has to be read before the next line overwrites the scene move, or the open detail
            // would no longer be known.
            var isDetailOpen = road.m_SceneMovemode == SCENE_MOVEMODE_POWER_UP_DETAIL_TO_MATERIAL;
            road.m_SceneMovemode = SCENE_MOVEMODE_TOP_MENU;
            road.m_DetailAccessoryData = null;
            // Entering a list of bases also drops the selected accessory, so the one at its
            // highest level is not carried along.
            road.InitPowerUpBase();
            road.m_ListCloseAfterMode = MODE.LIST_LOAD_INIT;
            // Used only when the detail is open: it closes first, this mode then closes the list,
            // and the mode set above loads the new one.
            road.m_DetailCloseAfterMode = MODE.LIST_CLOSE_INIT;
            mode.Change(isDetailOpen ? MODE.DETAIL_CLOSE_INIT : MODE.LIST_CLOSE_INIT);
        });

    public void OnPowerUpRunButtonCallback() => Run("ACCESSORY_POWER_UP_LIMIT", MODE.CONFIRM_CONSUME_MATERIAL_LEVEL_OPEN_INIT,
        static grown => (grown.level == grown.max_level, grown.m_AccessoryPowerUpCheckVO.consume_copper_coin_par_material));

    /// <summary>
    /// Here the price comes from the rarity and the limit reached so far, while growing takes it
    /// from the answer to the last check.
    /// </summary>
    public void OnLimitOverRunButtonCallback() => Run("ACCESSORY_LIMIT_OVER_LIMIT", MODE.CONFIRM_CONSUME_MATERIAL_LIMITOVER_OPEN_INIT,
        static grown =>
            (grown.limit_over == grown.max_limit_over, accessory_rebirth_cost_mast_Proxy.GetCost(grown.m_accessory_mast_VO!.rarity, grown.limit_over)));

    /// <summary>Asks when something is used up that has been worked on.</summary>
    public void WarnOfWork(MODE waiting, MODE closing, MODE next)
    {
        // One question at most is asked here: a material with a raised limit goes before one with
        // a gained level, even if the choice holds both. When neither is found, the next mode
        // follows without a dialog.
        if (warning.IsNeedWarningLimitOverDialog(Materials))
            Warn(warning.MakeWarningLimitOver, waiting, closing);
        else if (warning.IsNeedWarningLevelDialog(Materials))
            Warn(warning.MakeWarningLevel, waiting, closing);
        else
            mode.Change(next);
    }

    public void WarnOfRarity()
    {
        if (warning.IsNeedWarningRarityDialog(Materials))
        {
            Warn(warning.MakeWarningRarity, MODE.CONFIRM_CONSUME_MATERIAL_RARITY_OPEN_LOOP, MODE.CONFIRM_CONSUME_MATERIAL_RARITY_CLOSE_INIT);
            return;
        }
        // Run makes no sound for a growth that passes its tests, so it is made here, or by Warn
        // when a question opens.
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
        mode.Change(MODE.ACCESSORY_POWER_UP_API_INIT);
    }

    public void CloseWarning(MODE waiting)
    {
        warning.CloseRq();
        mode.Change(waiting);
    }

    /// <summary>
    /// Anything but a yes leads back to the list, with no request sent.
    /// </summary>
    public void GoOnFromWarning(MODE next) => mode.Change(m_DialogResult == DialogResult.YES ? next : MODE.CLICK_INIT);

    public void PowerUp()
    {
        // The movie gets experience and level ahead of the request, so that it holds the state
        // from before the growth.
        movie.SetPreInfo(Base.exp, Base.level);
        mode.Call(MODE.ACCESSORY_POWER_UP_API_LOOP, () => AccessoryProxy.PowerUp(Base, Materials), MODE.CLICK_INIT);
    }

    public void LimitOver() => mode.Call(MODE.ACCESSORY_LIMIT_OVER_API_LOOP, () => AccessoryProxy.LimitOver(Base, Materials), MODE.CLICK_INIT);

    public void TakeAnswer()
    {
        SA.m_HeaderCtrl.UpdateParameter();
        // The chosen materials must still be in the list at this point, and later in LoadMovie
        // too, which passes their number to the movie.
        RemoveNewAccessoryUqId(Materials);
        // Makes the check after this growth return to the list of materials instead of closing a
        // list or the detail. Raising the limit has no such second check and sets its move in
        // GoOnFromResult.
        if (!IsLimitOver)
            road.m_SceneMovemode = SCENE_MOVEMODE_POWER_UP_MOVIE_TO_MATERIAL;
        mode.Change(MODE.FADE_IN_INIT);
    }

    public void LoadMovie()
    {
        SA.m_APILoadingCtrl.OpenRq();
        // Every degree of success other than the excellent one gets the ordinary movie for
        // growing.
        var type = IsLimitOver ? AccessoryMovieCtrl.DispType.LIMIT_OVER
            : SVO.m_AccessoryPowerUpResponseVO.success_degree == AccessoryPowerUpResponseVO.SUCCESS_DEGREE_EXCELLENT
            ? AccessoryMovieCtrl.DispType.POWER_UP_EXCELLENT : AccessoryMovieCtrl.DispType.POWER_UP_SUCCESS;
        movie.Node.Active = true;
        movie.Make(type, Base, Materials.Count);
        mode.Change(MODE.MOVIE_LOAD_LOOP);
    }

    public void OpenMovie()
    {
        SA.m_APILoadingCtrl.CloseRq();
        movie.OpenRq();
        SA.m_CommonCanvasCtrl.Fade2DOut();
        // The screens vanish by scale and stay active. ReturnToMaterials has to undo both this and
        // the hidden background, or the lists would remain invisible after the movie.
        screens.LocalScale = Vector3.Zero;
        lists.ShowBackground(false);
        mode.Change(MODE.MOVIE_OPEN_LOOP);
    }

    public void CloseMovie()
    {
        movie.CloseRq();
        mode.Change(MODE.MOVIE_CLOSE_LOOP);
    }

    /// <summary>The same accessory, ready for the next time.</summary>
    public void ReturnToMaterials()
    {
        SA.m_CommonCanvasCtrl.Fade2DOut();
        screens.LocalScale = Vector3.One;
        lists.ShowBackground(true);
        lists.Renew();
        mode.Change(MODE.FADE_OUT_LOOP);
    }

    public void MakeResult()
    {
        result.Make(Base, IsLimitOver ? AccessoryResultCtrl.OPEN_MODE_LIMIT_OVER : AccessoryResultCtrl.OPEN_MODE_POWER_UP);
        mode.Change(MODE.RESULT_LOAD_LOOP);
    }

    public void OpenResult()
    {
        result.OpenRq();
        // The flag outlasts CloseResult and is cleared only in GoOnFromResult, so a result that is
        // closed and opened again is not spoken about twice.
        if (!m_isResultFirstVoice)
        {
            m_isResultFirstVoice = true;
            navigator.PlayNaviVoice(IsLimitOver ? AccessoryLimitOverSuccessVoiceKey : SVO.m_AccessoryPowerUpResponseVO.success_degree switch
            {
                AccessoryPowerUpResponseVO.SUCCESS_DEGREE_SUCCESS => AccessoryPowerUpSuccessVoiceKey,
                AccessoryPowerUpResponseVO.SUCCESS_DEGREE_EXCELLENT => AccessoryPowerUpExcellentVoiceKey,
                _ => null,
            });
        }
        mode.Change(MODE.RESULT_OPEN_LOOP);
    }

    public void Result_OnCloseButtonCallback()
    {
        if (!clickLock.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        mode.Change(MODE.RESULT_CLOSE_INIT);
    }

    /// <summary>
    /// The caller names the mode to wait in, so the dialog can be closed for different reasons;
    /// only GoOnFromResult ends the showing for good.
    /// </summary>
    public void CloseResult(MODE waiting)
    {
        result.CloseRq();
        mode.Change(waiting);
    }

    public void GoOnFromResult()
    {
        result.Node.Active = false;
        m_isResultFirstVoice = false;
        if (IsLimitOver)
            road.m_SceneMovemode = SCENE_MOVEMODE_LIMIT_OVER_MATERIAL_TO_BASE;
        // Growing can be repeated at once with the same accessory, so its check is made again. A
        // raised limit leads out of the list of materials.
        mode.Change(IsLimitOver ? MODE.LIMIT_OVER_MATERIAL_CLOSE_INIT : MODE.ACCESSORY_POWER_UP_CHECK_API_INIT);
    }

    /// <summary>What is gone need not be remembered as seen.</summary>
    public static void RemoveNewAccessoryUqId(List<AccessoryData> gone)
    {
        // With nothing gone, or no list of known accessories, there is nothing to remove and
        // nothing is saved.
        if (gone.Count == 0 || SVO.m_KnownAccessoryUniqueIDs is not { } known)
            return;
        // The known IDs are kept as text, so the numbers are written without regard to the
        // player's language; otherwise equal IDs might not match.
        var ids = gone.Select(static entry => entry.AccessoryVo.accessory_uqid.ToString(CultureInfo.InvariantCulture)).ToHashSet();
        known.RemoveAll(ids.Contains);
        AccessoryProxy.SaveKnownAccessoryUniqueIDs(known);
    }

    void Begin(AccessoryVO accessory, bool isLimitOver, int move)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        // Accessory and move have to be in place before the mode changes, since the check reads
        // Base and its follow-up reads the move.
        road.m_SelectAccessoryVO = accessory;
        road.m_SceneMovemode = move;
        mode.Change(isLimitOver ? MODE.ACCESSORY_LIMIT_OVER_CHECK_API_INIT : MODE.ACCESSORY_POWER_UP_CHECK_API_INIT);
    }

    /// <summary>
    /// Lines up three steps: the detail closes, its after-mode closes the list, and the list's
    /// after-mode loads the materials. Enter already switches road to that list and, as it is one
    /// of materials, keeps the selected accessory.
    /// </summary>
    void LeaveDetail(int materials)
    {
        road.m_ListCloseAfterMode = MODE.LIST_LOAD_INIT;
        road.m_DetailCloseAfterMode = MODE.LIST_CLOSE_INIT;
        road.m_IsNeedCloseHeader = true;
        road.Enter(materials);
        mode.Change(MODE.DETAIL_CLOSE_INIT);
    }

    /// <param name="limit">The title of the dialog that tells why nothing more can be done.</param>
    /// <param name="judge">The price counts for each material; below zero it can't be bought.</param>
    void Run([TextKey("", "_REACHED")] [TextKey] string limit, MODE next, Func<AccessoryVO, (bool IsAtLimit, long Price)> judge)
    {
        // The lock is taken last, so a tap with no accessory or no materials leaves it untouched.
        if (road.m_SelectAccessoryVO is not { } grown || Materials.Count == 0 || !clickLock.Take())
            return;
        var (isAtLimit, price) = judge(grown);
        // Having exactly enough will do: at 1500 for each of 4 materials the sum is 6000, which
        // 6000 coins can pay and 5999 can't.
        var isTooDear = price < 0 || price * Materials.Count > SVO.user_data.copper_coin;
        // Without a question, growing is decided at once and sounds like it.
        if (IsLimitOver || isAtLimit || isTooDear)
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        // The limit is told before the price, so a player who is short of copper as well hears
        // only that nothing more can be gained.
        if (isAtLimit)
            Tell(CommonDialogCtrl.TYPE_ERROR, limit, limit + "_REACHED", "TEXT_CONFIRMATION", COMMON_SE_CLOSE, Unlock);
        else if (isTooDear)
            Tell(CommonDialogCtrl.TYPE_ERROR, "ACCESSORY_COPPER_NOT_ENOUGH", "ACCESSORY_COPPER_NOT_ENOUGH", "TEXT_CLOSE", COMMON_SE_CLOSE, Unlock);
        else
            mode.Change(next);

        // The two refusals change no mode, so their dialogs give the lock back when they close;
        // left on, it would swallow the next tap.
        void Unlock() => clickLock.IsOn = false;
    }

    static void Tell(int type, [TextKey] string title, [TextKey] string message, [TextKey(From = TextSource.Either)] string button, int sound, Action then) =>
        MessageDialog.Open(type, text_mast_Proxy.Get_string(title), text_mast_Proxy.Get_string(message).ToCorrectLine(),
            center: MessageDialog.Closing(button, sound, then));

    void Warn(Action<int, string, int> fill, MODE waiting, MODE closing)
    {
        // Clears the answer to an earlier warning, so that a former yes can't count for this one.
        m_DialogResult = DialogResult.NONE;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        // Set anew for each warning, because the mode that closes it differs from one to the next.
        warning.SetOnYesButtonCallback(() => Answer(DialogResult.YES, COMMON_SE_DECIDE));
        warning.SetOnNoButtonCallback(() => Answer(DialogResult.NO, COMMON_SE_CANCEL));
        warning.OpenRq();
        fill(road.m_ListMode, road.GetTitleForList(), (int)road.m_AccessoryType);
        navigator.PlayNaviVoice(AccessoryConfirmDialogVoiceKey);
        mode.Change(waiting);

        void Answer(DialogResult answer, int sound)
        {
            // The first answer takes the lock, so a quick tap on the other button can't change the
            // result while the dialog closes.
            if (!clickLock.Take())
                return;
            m_DialogResult = answer;
            SA.m_SoundManagerCtrl.PlayCommonSE(sound);
            mode.Change(closing);
        }
    }
}
