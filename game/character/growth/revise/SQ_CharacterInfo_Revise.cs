/*
 * Drives the page for releasing souls as a state machine: OnUpdate receives the present mode, does
 * that mode's step and writes the next mode into m_CharacterInfo_Common. Opening runs from
 * ShowPerson through the request for the sheets to MakeSheets, BindSheets and EndOpening, and then
 * waits for input. Ranges of modes are handed on to UpdateRelease, UpdateRankUp, UpdateCompletion
 * and the materials helper, which share the sheet list, the selected soul, the success flags and
 * the step timer kept here. Build has to run before the other steps, since it creates the
 * materials helper and gives the dialogs their buttons.
 */
using System.Globalization;
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharacterInfoDialogParent;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>
/// The page on which the viewed person's souls are released. Every success is followed by another look at the sheets, and then by its celebration;
/// <see cref="m_IsSuccessRevise"/> and <see cref="m_IsSuccessSheet"/> remember it meanwhile.
/// </summary>
public sealed partial class SQ_CharacterInfo_Revise : SQ_CharacterInfo_Base
{
    /// <summary>The item that was chosen to open a sheet.</summary>
    public enum SelectRankup { SR, UR, CLOSE }

    const float VoiceDelay = 1.5f;

    [Wired] CharacterReviseCarouselScroll m_CharacterReviseCarouselScroll = null!;
    [Wired] CharacterReviseNumCtrl m_CharacterReviseNumCtrl = null!;
    [Wired] CharacterInfoProductionDialogCtrl m_CharacterInfoProductionDialogCtrl = null!;

    /// <summary>
    /// Replaced as a whole by each answer of ReviseCheck, so souls and sheets are found again by id
    /// and not by reference.
    /// </summary>
    List<SoulSheetVO> m_SoulSheetList = [];
    /// <summary>
    /// The person for whom the carousel was last initialised; TakeSheets compares it with the
    /// viewed one.
    /// </summary>
    string m_ViewCharaId = "";
    /// <summary>
    /// The tapped soul, from the list as it was at the time of the tap; after a new fetch only its
    /// soul_id links it to the present list.
    /// </summary>
    SoulSheetVO.SoulRelease m_SelectSoulRelease = new();
    /// <summary>
    /// Null until an icon is tapped; TakeRelease relies on the tap having come first.
    /// </summary>
    CharacterReviseIconCtrl? m_SelectReviseIconCtrl;
    int m_ReviseSheetID;
    SelectRankup m_SelectRankupType = SelectRankup.CLOSE;
    string m_SoulID = "";
    bool m_IsSuccessRevise, m_IsSuccessSheet;
    /// <summary>Seconds since the present effect or dialog began; its one moment has come when <see cref="m_IsReviseIconUpdate"/> says so.</summary>
    float m_ReviseFrameCount;
    bool m_IsReviseIconUpdate;
    string voiceKey = "";
    /// <summary>
    /// The voice line started last by SoundProduction, kept so that closing the release dialog can
    /// stop it.
    /// </summary>
    Routine? m_DelayMethod;
    ReviseMaterials materials = null!;

    static CharaVO Person => SVO.on_view_chara;
    /// <summary>
    /// Can only be written, because a step gets the present mode as an argument; a change made here
    /// does not alter the step that is running and takes effect when OnUpdate is called with it.
    /// </summary>
    MODE Mode { set => m_CharacterInfo_Common.mode = value; }
    SceneModes<MODE> Modes => m_CharacterInfo_Common.m_Mode;
    CharacterReviseReviseDialogCtrl ReleaseDialog => m_characterInfoDialogParent.characterReviseReviseDialogCtrl;
    CharacterReviseSheetDialogCtrl SheetDialog => m_characterInfoDialogParent.characterReviseSheetDialogCtrl;
    /// <summary>That of the tapped lamp; the carousel may have gone on gliding.</summary>
    SoulSheetVO? CurrentSheet => m_SoulSheetList.Find(sheet => sheet.soul_release.Exists(soul => soul.soul_id == m_SelectSoulRelease.soul_id));

    public override void OnUpdate(MODE mode)
    {
        switch (mode)
        {
            case MODE.UI_CREATE_INIT: Build(); break;
            case MODE.CHARACTER_REVISE_UI_LOAD_INIT: Mode = MODE.CHARACTER_REVISE_UI_LOAD_LOOP; break;
            case MODE.CHARACTER_REVISE_UI_LOAD_LOOP or MODE.CHARACTER_REVISE_UI_OPEN_INIT: Mode = MODE.CHARACTER_REVISE_UI_OPEN_LOOP; break;
            case MODE.CHARACTER_REVISE_UI_OPEN_LOOP: Mode = MODE.CHARACTER_REVISE_FADE_OUT_INIT; break;
            case MODE.CHARACTER_REVISE_FADE_OUT_INIT: ShowPerson(); break;
            case MODE.CHARACTER_REVISE_FADE_OUT_LOOP when m_CharacterReviseNumCtrl.IsOpen(): Mode = MODE.CHARACTER_REVISE_CHECK_API_INIT; break;
            case MODE.CHARACTER_REVISE_CHECK_API_INIT:
                // The callback stores the sheets, and TakeSheets runs from the waiting step
                // afterwards, so it can count on the new list.
                Modes.Call(MODE.CHARACTER_REVISE_CHECK_API_LOOP, () => CharaProxy.ReviseCheck(Person.chara_id, sheets => m_SoulSheetList = sheets, null));
                break;
            case MODE.CHARACTER_REVISE_CHECK_API_LOOP: Modes.Await(CharaProxy.m_ReviseCheck, TakeSheets); break;
            case MODE.CHARACTER_REVISE_CHECK_MAKE_UI_INIT: MakeSheets(); break;
            case MODE.CHARACTER_REVISE_CHECK_MAKE_UI_LOOP when m_CharacterReviseCarouselScroll.m_IsLoadCompleted: BindSheets(); break;
            case MODE.CHARACTER_REVISE_CHECK_MAKE_UI_OPEN_INIT:
                m_CharacterReviseCarouselScroll.OpenRq();
                // The petals need both conditions: all sheets complete and the special sheet open.
                // They are set anew at every opening, which also turns them off for a person who
                // fails one of them.
                m_CharacterReviseCompleteSpecialSheetPetalEffect.Active = Person.IsSoulSheetsAllComplete() && Person.IsSpecialSheetOpen();
                Mode = MODE.CHARACTER_REVISE_CHECK_MAKE_UI_OPEN_LOOP;
                break;
            case MODE.CHARACTER_REVISE_CHECK_MAKE_UI_OPEN_LOOP when m_CharacterReviseCarouselScroll.IsOpen(): EndOpening(); break;
            case MODE.CHARACTER_REVISE_UI_CLOSE_INIT: ClosePage(); break;
            // Both views must have finished closing before the info page may open, as either can
            // take longer than the other.
            case MODE.CHARACTER_REVISE_UI_CLOSE_LOOP when m_CharacterReviseCarouselScroll.IsClose() && m_CharacterReviseNumCtrl.IsClose():
                Mode = MODE.CHARACTER_INFO_OPEN_INIT;
                break;

            // These cases compare the numeric order of MODE, so a member that is moved or inserted
            // inside a range goes to that range's handler.
            case >= MODE.CHARACTER_REVISE_DIALOG_LOAD_INIT and <= MODE.CHARACTER_REVISE_DIALOG_CLOSE_LOOP
                or >= MODE.CHARACTER_REVISE_STRENGTH_API_INIT and <= MODE.CHARACTER_REVISE_STRENGTH_DAILOG_BEFORE_LOOP:
                UpdateRelease(mode);
                break;
            case >= MODE.CHARACTER_REVISE_RANK_UP_API_INIT and <= MODE.CHARACTER_REVISE_RANK_UP_DIALOG_AFTER_LOOP
                or >= MODE.CHARACTER_SHEET_DIALOG_LOAD_INIT and <= MODE.CHARACTER_SHEET_DIALOG_CLOSE_LOOP:
                UpdateRankUp(mode);
                break;
            case >= MODE.CHARACTER_REVISE_SHEET_COMPLETE_EFFECT_INIT and <= MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_DIALOG_CLOSE_LOOP:
                UpdateCompletion(mode);
                break;
            case >= MODE.CHARACTER_REVISE_MATERIAL_DIALOG_OPEN_INIT and <= MODE.DROP_LOCATION_DIALOG_CLOSE_LOOP: materials.OnUpdate(mode); break;
        }
    }

    public override bool IsNullCheckController() =>
        m_CharacterReviseCarouselScroll != null && m_CharacterReviseNumCtrl != null && m_CharacterReviseEffectCtrl != null
        && m_CharacterReviseCompleteSheetEffectCtrl != null && m_CharacterInfoProductionDialogCtrl != null && materials.IsThere;

    /// <summary>
    /// OnDestroy comes here too, and a page destroyed before Build has no materials yet, hence the
    /// null check on them.
    /// </summary>
    public override void AllDestroyGameObjectAndCtrl()
    {
        MemUtil.SafeDestroy(ref m_CharacterReviseCarouselScroll);
        MemUtil.SafeDestroy(ref m_CharacterReviseNumCtrl);
        MemUtil.SafeDestroy(ref m_CharacterInfoProductionDialogCtrl);
        DestroyEffects();
        materials?.Destroy();
    }

    protected override void OnDestroy() => AllDestroyGameObjectAndCtrl();

    /// <summary>A celebration is left by its own button.</summary>
    public override bool AndroidBackKeyLock() =>
        m_CharacterInfo_Common.mode is MODE.CHARACTER_REVISE_RANK_UP_DIALOG_OPEN_INIT or MODE.CHARACTER_REVISE_RANK_UP_DIALOG_OPEN_LOOP
            or MODE.CHARACTER_REVISE_STRENGTH_DIALOG_OPEN_INIT or MODE.CHARACTER_REVISE_STRENGTH_DAILOG_OPEN_LOOP
        || m_CharacterInfoProductionDialogCtrl.IsOpen() || m_CompleteSpecialSheetButton.Node.Active;

    void Build()
    {
        InitEffects();
        // The order must match the callbacks below: yes, no, close. No and close share one
        // callback, so both leave a dialog in the same way.
        string[] titles = [text_mast_Proxy.Get_string("TEXT_YES"), text_mast_Proxy.Get_string("TEXT_NO"), text_mast_Proxy.Get_string("TEXT_CLOSE")];
        ReleaseDialog.SetButtonCallback([OnReviseDialogYesCallback, OnReviseDialogNoCallback, OnReviseDialogNoCallback], titles);
        SheetDialog.SetButtonCallback([OnSheetDialogYesCallback, OnSheetDialogNoCallback, OnSheetDialogNoCallback], titles);
        // The materials dialogs use the same tap lock and the same way back to input as the rest
        // of the page.
        materials = new(m_CharacterInfo_Common, m_CharacterInfoLayerCtrl.m_MainDialogRectTransform, IfFree, Resume);
    }

    /// <summary>One tap at a time.</summary>
    void IfFree(Action action)
    {
        if (m_CharacterInfo_Common.clickLock)
            return;
        // Taken before the action and left set afterwards, so a second tap in the same step does
        // nothing.
        m_CharacterInfo_Common.clickLock = true;
        action();
    }

    /// <summary>
    /// The sound is played inside the lock, so a refused tap stays silent.
    /// </summary>
    void IfFree(int commonSound, Action action) => IfFree(() =>
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(commonSound);
        action();
    });

    void IfFree(int commonSound, MODE next) => IfFree(commonSound, () => Mode = next);

    /// <summary>
    /// The common way back to input; steps that turned scrolling off have to end here or turn it on
    /// themselves.
    /// </summary>
    void Resume()
    {
        m_CharacterReviseCarouselScroll.scrollRect.Enabled = true;
        Mode = MODE.INPUT_WAIT_INIT;
    }

    void ShowPerson()
    {
        m_EmoteRenderImageCtrl.TweenPosition(EmoteRenderImageCtrl.AT_CHARA_EQUIP_POSITION);
        m_CharacterInfoBoardCtrl.ChangeInformation(CharacterInfoBoardCtrl.StatusType.None);
        m_CharacterInfoUnderLeftObjects.ChangeInformation(CharacterInfoUnderLeftObjects.DisplayType.GiftAndStoryAndRevise);
        m_CharacterInfoUnderLeftObjects.MakeCharacterInformationRevise();
        m_CharacterInfoUnderLeftObjects.OpenRq();
        // Has to be requested here, because the next mode waits until this view is open.
        m_CharacterReviseNumCtrl.OpenRq();
        m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("CHARACTER_REVISE_TITLE"));
        Mode = MODE.CHARACTER_REVISE_FADE_OUT_LOOP;
    }

    void TakeSheets()
    {
        // The flags tell which success asked for this fetch. After a success the open dialog is
        // closed first and the carousel is left alone; with neither flag set this is a plain
        // opening.
        if (m_IsSuccessSheet)
            Mode = MODE.CHARACTER_SHEET_DIALOG_CLOSE_INIT;
        else if (m_IsSuccessRevise)
            Mode = MODE.CHARACTER_REVISE_DIALOG_CLOSE_INIT;
        else
        {
            // Another person needs a carousel built from scratch. Going from person A to B clears
            // the mark and MakeSheets calls Init; coming back to B later keeps it and only the
            // contents are updated.
            if (m_ViewCharaId != Person.chara_id)
                m_CharacterReviseCarouselScroll.isInitialize = false;
            Mode = MODE.CHARACTER_REVISE_CHECK_MAKE_UI_INIT;
        }
    }

    void MakeSheets()
    {
        if (m_CharacterReviseCarouselScroll.isInitialize)
            UpdateInfo();
        else
        {
            m_CharacterReviseCarouselScroll.Init(m_SoulSheetList, OnLeftButtonCallback, OnRightButtonCallback);
            m_CharacterReviseNumCtrl.Make(m_SoulSheetList);
            // Remembered only once the carousel really holds this person's sheets.
            m_ViewCharaId = Person.chara_id;
        }
        Mode = MODE.CHARACTER_REVISE_CHECK_MAKE_UI_LOOP;
    }

    void BindSheets()
    {
        // When the special sheet is about to be unveiled, its icons are hidden before the carousel
        // opens, or they would be seen ahead of the effect. EndOpening makes the same test to
        // start it.
        if (IsSpecialSheetOpenedEffect())
            m_CharacterReviseCarouselScroll.SpecialSheetReviseIconsSetActive(false);
        m_CharacterReviseCarouselScroll.SetOnReviseIconClickCallback(OnCharacterReviseIconClickCallback);
        m_CharacterReviseCarouselScroll.SetOnUnlockButtonClickCallback(OnReviseSheetUnlockClickCallback);
        m_CharacterReviseCarouselScroll.SetSpecialSheetScrollPos(false);
        Mode = MODE.CHARACTER_REVISE_CHECK_MAKE_UI_OPEN_INIT;
    }

    void EndOpening()
    {
        // Without a special sheet to unveil the opening ends here and taps are awaited.
        if (!IsSpecialSheetOpenedEffect())
        {
            Mode = MODE.INPUT_WAIT_INIT;
            return;
        }
        m_ScrollFilter.Active = true;
        Mode = MODE.CHARACTER_REVISE_SPECIAL_SHEET_SCROLL_LOOP;
        // Called after the mode is set, so that a mode chosen inside it is the one that remains.
        OnScrollEndMove();
    }

    void ClosePage()
    {
        m_CharacterInfoUnderLeftObjects.CloseRq();
        m_CharacterReviseCarouselScroll.CloseRq();
        m_CharacterReviseNumCtrl.CloseRq();
        // The petals are not part of the carousel's own closing and have to be turned off
        // separately.
        m_CharacterReviseCompleteSpecialSheetPetalEffect.Active = false;
        m_EmoteRenderImageCtrl.TweenPosition(EmoteRenderImageCtrl.AT_LEFT_POSITION);
        Mode = MODE.CHARACTER_REVISE_UI_CLOSE_LOOP;
    }

    /// <summary>
    /// Refreshes the three views that show the same sheets, so that none keeps old numbers; the
    /// carousel must have been initialised before.
    /// </summary>
    void UpdateInfo()
    {
        m_CharacterInfoUnderLeftObjects.MakeCharacterInformationRevise();
        m_CharacterReviseNumCtrl.UpdateInfo(m_SoulSheetList);
        m_CharacterReviseCarouselScroll.UpdateContentDisplays(m_SoulSheetList);
    }

    /// <summary>
    /// The arrows respect the lock but do not take it, so they can be tapped again and again while
    /// nothing else is going on.
    /// </summary>
    void OnLeftButtonCallback()
    {
        if (!m_CharacterInfo_Common.clickLock)
            m_CharacterReviseCarouselScroll.scrollSelector.OnHorizontalPrev(false);
    }

    void OnRightButtonCallback()
    {
        if (!m_CharacterInfo_Common.clickLock)
            m_CharacterReviseCarouselScroll.scrollSelector.OnHorizontalNext(false);
    }

    /// <summary>The host's frame with one of its bodies, which has been filled.</summary>
    void OpenDialog(DialogType type, Action back)
    {
        m_characterInfoDialogParent.SetDialogScale(type);
        m_characterInfoDialogParent.EnabledDialog(type);
        m_characterInfoDialogParent.OpenRq(true, back);
    }

    /// <summary>
    /// The outer button's callback is removed along with the dialog, or a later dialog without a
    /// close button would still answer to this one.
    /// </summary>
    void CloseDialog()
    {
        m_characterInfoDialogParent.CloseRq();
        m_characterInfoDialogParent.m_OuterDialogButton.SetOnPointerClickCallback(null);
    }

    /// <summary>The celebration has a picture of its own.</summary>
    void OpenProduction(MODE next)
    {
        m_CharacterInfoProductionDialogCtrl.OpenRq(null);
        // The person's picture is put away while the celebration is shown; CloseProduction brings
        // it back, so the two have to be used as a pair.
        m_EmoteRenderImageCtrl.CloseRq();
        BeginTimedStep(next);
    }

    void CloseProduction(MODE next)
    {
        m_CharacterInfoProductionDialogCtrl.CloseRq(null);
        m_EmoteRenderImageCtrl.OpenRq();
        Mode = next;
    }

    /// <summary>
    /// Clock and mark are reset together: with an old mark IsMoment would stay false, and with an
    /// old time it would come too early.
    /// </summary>
    void BeginTimedStep(MODE next)
    {
        m_ReviseFrameCount = 0f;
        m_IsReviseIconUpdate = false;
        Mode = next;
    }

    /// <summary>True in the one frame in which the step's moment comes.</summary>
    bool IsMoment(float time)
    {
        // Has to be called once a frame, as it adds the frame's time itself. With a time of 1 and
        // frames of 0.4 seconds the sum runs 0.4, 0.8, 1.2, so the third call returns true and
        // later ones false until BeginTimedStep.
        m_ReviseFrameCount += Clock.Delta;
        if (m_IsReviseIconUpdate || m_ReviseFrameCount <= time)
            return false;
        return m_IsReviseIconUpdate = true;
    }

    /// <summary>While the celebration comes in, it sounds, and the person says something to it.</summary>
    void SoundProduction(Action opened)
    {
        // Checked first, so once the dialog is open the step ends, and a moment that has not come
        // by then is passed over.
        if (m_CharacterInfoProductionDialogCtrl.IsOpen())
        {
            opened();
            return;
        }
        if (!IsMoment(OutGameConst.productionDialogMessageTime))
            return;
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.CharaGetDialogSE, 1f, 1f);
        // The voice follows the sound after a delay; with no key there is only the sound.
        if (voiceKey.Length > 0)
            m_DelayMethod = StartRoutine(SA.m_SoundManagerCtrl.PlayVoiceDelay(VoiceDelay, voiceKey));
    }

    /// <summary>
    /// A sheet has one fixed line, whatever is rolled. For a single soul a roll of 0 picks the
    /// first line and any other roll the second.
    /// </summary>
    static string GetVoiceKeyRandom(bool isSheet) => Dice.Range(0, 2) switch
    {
        _ when isSheet => OutGameConst.reviseSheetVoiceKey,
        0 => OutGameConst.reviseStrengthVoiceKey1,
        _ => OutGameConst.reviseStrengthVoiceKey2,
    };

    /// <summary>
    /// Independent of the device's culture, so the text is the same everywhere.
    /// </summary>
    static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
}
