/*
 * Leads from a tap on a locked sheet to that sheet being open and the person's rank raised.
 * OpenReviseSheetDialog may first offer a choice of soul; then FillSheetDialog prepares the dialog
 * that asks for consent. Yes sends the request, and TakeRankUp raises m_IsSuccessSheet, which
 * makes the closing of the sheet dialog lead to the rank-up dialog instead of to Resume.
 * ReviseSheet marks the sheet open in the list only when that last dialog is closed.
 * m_ReviseSheetID and m_SelectRankupType carry the choices from mode to mode.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The next sheet is opened, which raises the person's rank.</summary>
public sealed partial class SQ_CharacterInfo_Revise
{
    void UpdateRankUp(MODE mode)
    {
        switch (mode)
        {
            case MODE.CHARACTER_REVISE_RANK_UP_API_INIT:
                m_CharacterReviseCarouselScroll.scrollRect.Enabled = false;
                // The same pairing as in CharacterReviseSheetDialogCtrl.Make, so the soul asked
                // about is the soul given. Whatever isn't SR gives charaSpecialSoulID.
                m_SoulID = m_SelectRankupType == SelectRankup.SR ? OutGameConst.charaSoulID : OutGameConst.charaSpecialSoulID;
                Modes.Call(MODE.CHARACTER_REVISE_RANK_UP_API_LOOP,
                    () => CharaProxy.RankUp(Person.chara_id, m_SoulID, null, null), recover: MODE.INPUT_WAIT_INIT);
                break;
            case MODE.CHARACTER_REVISE_RANK_UP_API_LOOP: Modes.Await(CharaProxy.m_RankUp, TakeRankUp); break;
            // This mode and the next send no request; they only pass on, one step each, to
            // CHARACTER_REVISE_CHECK_API_INIT.
            case MODE.CHARACTER_REVISE_RANK_UP_LIST_API_INIT: Mode = MODE.CHARACTER_REVISE_RANK_UP_LIST_API_LOOP; break;
            case MODE.CHARACTER_REVISE_RANK_UP_LIST_API_LOOP: Mode = MODE.CHARACTER_REVISE_CHECK_API_INIT; break;

            case MODE.CHARACTER_REVISE_RANK_UP_SR_DIALOG_LOAD:
                m_CharacterReviseCarouselScroll.scrollRect.Enabled = false;
                m_characterInfoDialogParent.characterReviseRankupSRDialogCtrl.Init(OnClickRankupSRSoul, OnClickRankupURSoul, OnClickRankupClose,
                    CharacterReviseSheetDialogCtrl.GetSoul(OutGameConst.charaSoulID), CharacterReviseSheetDialogCtrl.GetSoul(OutGameConst.charaSpecialSoulID));
                Mode = MODE.CHARACTER_REVISE_RANK_UP_SR_DIALOG_OPEN_INIT;
                break;
            case MODE.CHARACTER_REVISE_RANK_UP_SR_DIALOG_OPEN_INIT:
                OpenDialog(CharacterInfoDialogParent.DialogType.ReviseSRRankup, OnClickRankupClose);
                m_characterInfoDialogParent.m_OuterDialogButton.SetOnPointerClickCallback(OnSheetDialogNoCallback);
                Mode = MODE.CHARACTER_REVISE_RANK_UP_SR_DIALOG_OPEN_LOOP;
                break;
            case MODE.CHARACTER_REVISE_RANK_UP_SR_DIALOG_OPEN_LOOP when m_characterInfoDialogParent.IsOpen(): Mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.CHARACTER_REVISE_RANK_UP_SR_DIALOG_CLOSE_INIT:
                CloseDialog();
                Mode = MODE.CHARACTER_REVISE_RANK_UP_SR_DIALOG_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_REVISE_RANK_UP_SR_DIALOG_CLOSE_LOOP when m_characterInfoDialogParent.IsClose():
                // Both dialogs share one parent, so the sheet dialog is loaded only after the
                // choice has closed.
                if (m_SelectRankupType == SelectRankup.CLOSE)
                    Resume();
                else
                    Mode = MODE.CHARACTER_SHEET_DIALOG_LOAD_INIT;
                break;

            case MODE.CHARACTER_SHEET_DIALOG_LOAD_INIT: FillSheetDialog(); break;
            case MODE.CHARACTER_SHEET_DIALOG_LOAD_LOOP when !SheetDialog.IsMakingContent():
                // When the dialog only informs, a tap outside it cancels as well.
                if (SheetDialog.IsCloseBtnOn)
                    m_characterInfoDialogParent.m_OuterDialogButton.SetOnPointerClickCallback(OnSheetDialogNoCallback);
                Mode = MODE.CHARACTER_SHEET_DIALOG_OPEN_INIT;
                break;
            case MODE.CHARACTER_SHEET_DIALOG_OPEN_INIT:
                OpenDialog(CharacterInfoDialogParent.DialogType.ReviseSheet, OnSheetDialogNoCallback);
                Mode = MODE.CHARACTER_SHEET_DIALOG_OPEN_LOOP;
                break;
            case MODE.CHARACTER_SHEET_DIALOG_OPEN_LOOP when m_characterInfoDialogParent.IsOpen(): Mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.CHARACTER_SHEET_DIALOG_CLOSE_INIT:
                CloseDialog();
                Mode = MODE.CHARACTER_SHEET_DIALOG_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_SHEET_DIALOG_CLOSE_LOOP when m_characterInfoDialogParent.IsClose():
                // True only after TakeRankUp; after a no it is false and the dialog simply goes
                // away.
                if (m_IsSuccessSheet)
                    Mode = MODE.CHARACTER_REVISE_RANK_UP_DIALOG_OPEN_INIT;
                else
                    Resume();
                break;

            case MODE.CHARACTER_REVISE_RANK_UP_DIALOG_OPEN_INIT:
                // Lowered at once, or cancelling the next sheet dialog would lead to another
                // rank-up dialog.
                m_IsSuccessSheet = false;
                voiceKey = GetVoiceKeyRandom(true);
                OpenProduction(MODE.CHARACTER_REVISE_RANK_UP_DIALOG_OPEN_LOOP);
                break;
            case MODE.CHARACTER_REVISE_RANK_UP_DIALOG_OPEN_LOOP: SoundProduction(() => Mode = MODE.INPUT_WAIT_INIT); break;
            case MODE.CHARACTER_REVISE_RANK_UP_DIALOG_CLOSE_INIT:
                // Done before the dialog closes, so the list and the info are up to date by the
                // time it is gone.
                ReviseSheet(m_ReviseSheetID);
                CloseProduction(MODE.CHARACTER_REVISE_RANK_UP_DIALOG_CLOSE_LOOP);
                break;
            case MODE.CHARACTER_REVISE_RANK_UP_DIALOG_CLOSE_LOOP when m_CharacterInfoProductionDialogCtrl.IsClose():
                Mode = MODE.CHARACTER_REVISE_RANK_UP_DIALOG_AFTER_INIT;
                break;
            case MODE.CHARACTER_REVISE_RANK_UP_DIALOG_AFTER_INIT: Mode = MODE.CHARACTER_REVISE_RANK_UP_DIALOG_AFTER_LOOP; break;
            case MODE.CHARACTER_REVISE_RANK_UP_DIALOG_AFTER_LOOP: Resume(); break;
        }
    }

    void OnReviseSheetUnlockClickCallback(int sheetId) => IfFree(COMMON_SE_OK, () => OpenReviseSheetDialog(sheetId));
    void OnSheetDialogYesCallback() => IfFree(COMMON_SE_DECIDE, MODE.CHARACTER_REVISE_RANK_UP_API_INIT);
    void OnSheetDialogNoCallback() => IfFree(COMMON_SE_CANCEL, MODE.CHARACTER_SHEET_DIALOG_CLOSE_INIT);
    void OnClickRankupSRSoul() => Choose(SelectRankup.SR, COMMON_SE_OK, MODE.CHARACTER_REVISE_RANK_UP_SR_DIALOG_CLOSE_INIT);
    void OnClickRankupURSoul() => Choose(SelectRankup.UR, COMMON_SE_OK, MODE.CHARACTER_REVISE_RANK_UP_SR_DIALOG_CLOSE_INIT);
    void OnClickRankupClose() => Choose(SelectRankup.CLOSE, COMMON_SE_CLOSE, MODE.CHARACTER_REVISE_RANK_UP_SR_DIALOG_CLOSE_INIT);
    /// <summary>
    /// Dismissing the rank-up dialog also puts the choice back to UR, so a sheet dialog that opens
    /// next without the choice asks for charaSpecialSoulID.
    /// </summary>
    void OnClickRankupDialog() => Choose(SelectRankup.UR, COMMON_SE_OK, MODE.CHARACTER_REVISE_RANK_UP_DIALOG_CLOSE_INIT);

    /// <summary>
    /// The choice is stored inside IfFree, so a tap that is turned away leaves the earlier one
    /// standing.
    /// </summary>
    void Choose(SelectRankup type, int sound, MODE next) => IfFree(sound, () =>
    {
        m_SelectRankupType = type;
        Mode = next;
    });

    /// <summary>Some may choose what they give.</summary>
    void OpenReviseSheetDialog(int sheetId)
    {
        m_ReviseSheetID = sheetId;
        // A person without master data fails the rarity test and goes straight to the sheet
        // dialog. So does an SR person with an earlier sheet still closed: that dialog then says
        // why the sheet can't be opened, and a choice of soul would serve nothing.
        Mode = Person.m_chara_mast_VO?.rarity == (uint)RarityType.SR && IsAllOpenPreSheet(sheetId)
            ? MODE.CHARACTER_REVISE_RANK_UP_SR_DIALOG_LOAD : MODE.CHARACTER_SHEET_DIALOG_LOAD_INIT;
    }

    /// <summary>
    /// With sheet 1 open and sheet 2 closed, sheet 2 passes and sheet 3 doesn't; the first sheet
    /// has none before it and passes. An unknown id needs its own test, since TakeWhile would run
    /// through the whole list and might pass.
    /// </summary>
    bool IsAllOpenPreSheet(int sheetId) =>
        GetSoulSheet(sheetId) is not null && m_SoulSheetList.TakeWhile(sheet => sheet.sheet_id != sheetId).All(static sheet => sheet.open);

    SoulSheetVO? GetSoulSheet(int sheetId) => m_SoulSheetList.Find(sheet => sheet.sheet_id == sheetId);

    void FillSheetDialog()
    {
        m_CharacterReviseCarouselScroll.scrollRect.Enabled = false;
        // A body that is hidden fills nothing.
        m_characterInfoDialogParent.EnabledDialog(CharacterInfoDialogParent.DialogType.ReviseSheet);
        // Make is false when the id isn't in the list; no dialog has been opened by then, so
        // Resume is enough.
        if (SheetDialog.Make(m_SoulSheetList, m_ReviseSheetID, m_SelectRankupType == SelectRankup.SR ? CharaSoulType.SR : CharaSoulType.UR))
            Mode = MODE.CHARACTER_SHEET_DIALOG_LOAD_LOOP;
        else
            Resume();
    }

    void TakeRankUp()
    {
        SA.m_HadoopLogManager.Add("CHARACTER_INFO_CLICK_REVISE_LIMIT_OVER", "chara_id",
            Person.chara_id, "limit_over_count", Number(Person.chara_rank), "soul_id", m_SoulID);
        m_IsSuccessSheet = true;
        // The rank counts as already raised here: at chara_rank 3 the dialog is set up for the
        // step from 2 to 3.
        m_CharacterInfoProductionDialogCtrl.SetupRankup(Person.chara_rank - 1, Person.chara_rank);
        m_CharacterInfoProductionDialogCtrl.SetButtonCallBack(OnClickRankupDialog);
        Mode = MODE.CHARACTER_REVISE_RANK_UP_LIST_API_INIT;
    }

    void ReviseSheet(int sheetId)
    {
        // Changes the entry in place, then gives the owned character this very list, so both hold
        // the sheet as open. Either step is passed over when nothing is found.
        if (GetSoulSheet(sheetId) is { } opened)
            opened.open = true;
        if (CharaVO.SerchFrom_chara_id(Person.chara_id) is { } owned)
            owned.soulSheet = m_SoulSheetList;
        UpdateInfo();
    }
}
