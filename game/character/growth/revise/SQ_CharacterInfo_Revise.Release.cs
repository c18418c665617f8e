/*
 * Takes one soul from the tap on its icon to the end of its celebration, as a chain of modes that
 * UpdateRelease works through step by step. The tap stores the icon and its soul, the dialog is
 * filled, opened and answered, and a yes sends the request. The answer does not lead straight to
 * the celebration: TakeRelease raises m_IsSuccessRevise and has the sheets fetched again, and only
 * then does the dialog close and the flag choose the celebration over Resume. EndRelease reads the
 * refreshed sheets to decide whether a completed sheet is celebrated next.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>A soul is tapped, asked about, released and celebrated.</summary>
public sealed partial class SQ_CharacterInfo_Revise
{
    void UpdateRelease(MODE mode)
    {
        switch (mode)
        {
            case MODE.CHARACTER_REVISE_DIALOG_LOAD_INIT: FillReleaseDialog(); break;
            // While a guard like this one fails, no case matches and the mode stays, so the same
            // test is made on the next call.
            case MODE.CHARACTER_REVISE_DIALOG_LOAD_LOOP when !ReleaseDialog.IsMakingContent():
                // A dialog that shows its close button can also be left through the outer button,
                // which then acts like a no; CloseDialog takes the callback away again.
                if (ReleaseDialog.IsActiveCloseButton())
                    m_characterInfoDialogParent.m_OuterDialogButton.SetOnPointerClickCallback(OnReviseDialogNoCallback);
                Mode = MODE.CHARACTER_REVISE_DIALOG_OPEN_INIT;
                break;
            case MODE.CHARACTER_REVISE_DIALOG_OPEN_INIT:
                OpenDialog(CharacterInfoDialogParent.DialogType.ReviseRevise, OnReviseDialogNoCallback);
                Mode = MODE.CHARACTER_REVISE_DIALOG_OPEN_LOOP;
                break;
            case MODE.CHARACTER_REVISE_DIALOG_OPEN_LOOP when m_characterInfoDialogParent.IsOpen(): Mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.CHARACTER_REVISE_DIALOG_CLOSE_INIT:
                CloseDialog();
                // A voice line that SoundProduction scheduled may still be waiting, and would
                // otherwise speak into what comes next.
                StopRoutine(m_DelayMethod);
                Mode = MODE.CHARACTER_REVISE_DIALOG_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_REVISE_DIALOG_CLOSE_LOOP when m_characterInfoDialogParent.IsClose():
                if (m_IsSuccessRevise)
                    Mode = MODE.CHARACTER_REVISE_STRENGTH_DIALOG_BEFORE_INIT;
                else
                    Resume();
                break;

            case MODE.CHARACTER_REVISE_STRENGTH_API_INIT: Release(); break;
            case MODE.CHARACTER_REVISE_STRENGTH_API_LOOP: Modes.Await(CharaProxy.m_Revise, TakeRelease); break;
            case MODE.CHARACTER_REVISE_STRENGTH_DIALOG_BEFORE_INIT:
                // The flag is used up here; left set, it would make TakeSheets close a dialog
                // after the next look at the sheets instead of building the carousel.
                m_IsSuccessRevise = false;
                PlayRelease(m_SelectSoulRelease);
                BeginTimedStep(MODE.CHARACTER_REVISE_STRENGTH_DAILOG_BEFORE_LOOP);
                break;
            case MODE.CHARACTER_REVISE_STRENGTH_DAILOG_BEFORE_LOOP: AwaitRelease(); break;
            case MODE.CHARACTER_REVISE_STRENGTH_DIALOG_OPEN_INIT:
                voiceKey = GetVoiceKeyRandom(false);
                OpenProduction(MODE.CHARACTER_REVISE_STRENGTH_DAILOG_OPEN_LOOP);
                break;
            case MODE.CHARACTER_REVISE_STRENGTH_DAILOG_OPEN_LOOP: SoundProduction(Resume); break;
            case MODE.CHARACTER_REVISE_STRENGTH_DIALOG_CLOSE_INIT: CloseProduction(MODE.CHARACTER_REVISE_STRENGTH_DAILOG_CLOSE_LOOP); break;
            case MODE.CHARACTER_REVISE_STRENGTH_DAILOG_CLOSE_LOOP when m_CharacterInfoProductionDialogCtrl.IsClose(): EndRelease(); break;
        }
    }

    /// <summary>
    /// Icon and soul are stored before the mode changes, because the later steps read them from the
    /// fields.
    /// </summary>
    void OnCharacterReviseIconClickCallback(CharacterReviseIconCtrl icon) => IfFree(() =>
    {
        (m_SelectReviseIconCtrl, m_SelectSoulRelease) = (icon, icon.soulRelease);
        Mode = MODE.CHARACTER_REVISE_DIALOG_LOAD_INIT;
        SA.m_HadoopLogManager.Add("CHARACTER_INFO_CLICK_REVISE_INFO", "sheet_id", icon.sheetId, "soul_id",
            m_SelectSoulRelease.soul_id ?? "", "effect_id", icon.charaSoulMastVO?.soul_type ?? "");
    });

    void OnReviseDialogYesCallback() => IfFree(COMMON_SE_DECIDE, MODE.CHARACTER_REVISE_STRENGTH_API_INIT);
    void OnReviseDialogNoCallback() => IfFree(COMMON_SE_CANCEL, MODE.CHARACTER_REVISE_DIALOG_CLOSE_INIT);
    void OnClickStrengthDialog() => IfFree(COMMON_SE_OK, MODE.CHARACTER_REVISE_STRENGTH_DIALOG_CLOSE_INIT);

    void FillReleaseDialog()
    {
        // Scrolling stays off while the dialog is up, since the open step goes on to input without
        // Resume, which is what turns it on again.
        m_CharacterReviseCarouselScroll.scrollRect.Enabled = false;
        // A body that is hidden fills nothing.
        m_characterInfoDialogParent.EnabledDialog(CharacterInfoDialogParent.DialogType.ReviseRevise);
        // When Make returns false no dialog follows, and Resume gives the page back at once.
        if (ReleaseDialog.Make(m_SelectSoulRelease, materials.OnClickMaterialItem))
            Mode = MODE.CHARACTER_REVISE_DIALOG_LOAD_LOOP;
        else
            Resume();
    }

    void Release()
    {
        // Cleared before the call, so that a success can only come from the answer to this one.
        m_IsSuccessRevise = false;
        m_CharacterReviseCarouselScroll.scrollRect.Enabled = false;
        // Shows the values before and after, so it has to be filled before the answer.
        m_CharacterInfoProductionDialogCtrl.SetupRevise(m_SelectSoulRelease);
        m_CharacterInfoProductionDialogCtrl.SetButtonCallBack(OnClickStrengthDialog);
        Modes.Call(MODE.CHARACTER_REVISE_STRENGTH_API_LOOP,
            () => CharaProxy.Revise(Person.chara_id, m_SelectSoulRelease.soul_id ?? "", null, null), recover: MODE.INPUT_WAIT_INIT);
    }

    void TakeRelease()
    {
        m_IsSuccessRevise = true;
        // The shown record shares the list of released souls, but has values of its own.
        Person.GetClientMaster();
        PlaceRelease(m_SelectReviseIconCtrl!);
        m_SelectReviseIconCtrl!.ChangeColorIcon();
        // The sheets are fetched again before anything is celebrated; TakeSheets then sees the
        // flag and closes the dialog.
        Mode = MODE.CHARACTER_REVISE_CHECK_API_INIT;
    }

    void EndRelease()
    {
        // A completed ordinary sheet leaves early for its own effect, while a completed special
        // sheet and an unfinished one both refresh the carousel first.
        var isComplete = IsCurrentCompleteSheet();
        if (isComplete && !CurrentSheet!.IsSpecialSheet())
        {
            Mode = MODE.CHARACTER_REVISE_SHEET_COMPLETE_EFFECT_INIT;
            return;
        }
        m_CharacterReviseCarouselScroll.UpdateContentSheet(m_SoulSheetList);
        if (isComplete)
            Mode = MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_EFFECT_INIT;
        else
            Resume();
    }

    /// <summary>
    /// No sheet holding the soul counts as not complete.
    /// </summary>
    bool IsCurrentCompleteSheet() => CurrentSheet?.IsSheetComplete() == true;

    /// <summary>Shows the soul as released.</summary>
    void CharaReviseCallback(string soul_id)
    {
        // The soul is looked up by id in the present list, because a fetch replaces the list and
        // an older object may no longer be in it; an unknown id changes nothing.
        if (m_SoulSheetList.SelectMany(static sheet => sheet.soul_release).FirstOrDefault(soul => soul.soul_id == soul_id) is not { } released)
            return;
        released.release = true;
        m_CharacterReviseCarouselScroll.UpdateContentIcon(m_SoulSheetList);
        m_CharacterInfoUnderLeftObjects.MakeCharacterInformationRevise();
        m_CharacterReviseNumCtrl.UpdateInfo(m_SoulSheetList);
    }
}
