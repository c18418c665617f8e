/*
 * Plays the lights for releasing a soul, completing a sheet, and opening or completing the special
 * sheet, and steps through the modes that tie them together. An effect's INIT mode starts lights
 * and sound and begins a timed step; its LOOP mode calls an Await method, which acts at a set
 * moment and moves on when the effects have finished. Once the common sheets are complete, closing
 * the completion dialog leads to adding the special sheet, scrolling to it and lighting it up.
 * PlayRelease sets m_SpecialEffectReviseIndex, and AwaitRelease reads it until the lights are
 * over. InitEffects has to run before anything is played.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.OutGameConst;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The lights over the sheets, and what follows when a sheet is complete.</summary>
public sealed partial class SQ_CharacterInfo_Revise
{
    [Wired] CharacterReviseEffectCtrl m_CharacterReviseEffectCtrl = null!,
        m_CharacterReviseCompleteSheetEffectCtrl = null!, m_CharacterReviseOpenSpecialSheetEffectCtrl = null!;
    [Wired] CharacterReviseEffectCtrl m_CharacterRevisePanel1EffectCtrl = null!,
        m_CharacterRevisePanel2EffectCtrl = null!, m_CharacterRevisePanel2FrontEffectCtrl = null!;
    [Wired] CharacterReviseEffectCtrl m_CharacterRevisePanel3EffectCtrl = null!,
        m_CharacterRevisePanel3FrontEffectCtrl = null!, m_CharacterRevisePanel3BackEffectCtrl = null!;
    [Wired] CharacterReviseEffectCtrl m_CompleteSpecialSheetBackEffectCtrl = null!, m_CompleteSpecialSheetFrontEffectCtrl = null!;
    /// <summary>Falls while the person's special sheet is complete.</summary>
    [Wired] Node m_CharacterReviseCompleteSpecialSheetPetalEffect = null!;
    [Wired] ParticleSystem m_CharacterReviseCompleteSpecialSheetLightEffect = null!;
    /// <summary>As large as the screen: ends the special sheet's celebration.</summary>
    [Wired] ButtonCtrl m_CompleteSpecialSheetButton = null!;
    [Wired] Node m_NextTapButton = null!;
    /// <summary>Keeps fingers from the sheets.</summary>
    [Wired] Node m_ScrollFilter = null!;
    /// <summary>
    /// The first wait runs from the end of the scroll to the opening light, the second from the
    /// start of the special sheet's completion to its particle light.
    /// </summary>
    [Wired(Optional = true)] float m_SpecialSheetOpenStartTime = 0.15f, m_SpecialCompleteLightEffectStartTime = 1f;

    /// <summary>Which lights play for the present release: -1 on a common sheet; on the special one each step shines more than the one before.</summary>
    int m_SpecialEffectReviseIndex = -1;

    /// <param name="FlashTime">When the soul changes in their light.</param>
    sealed record ReleaseLights(string Sound, float FlashTime, params (CharacterReviseEffectCtrl Effect, string Key)[] Played);

    /// <summary>
    /// Builds a new record from the index at each read. Index 0 plays one effect, 1 plays two, 2
    /// plays three, and any other value plays the common light.
    /// </summary>
    ReleaseLights Lights => m_SpecialEffectReviseIndex switch
    {
        0 => new(revisePanelFirstEffectSEKey, reviseEffectPanel2FlashTime, (m_CharacterRevisePanel1EffectCtrl, sarvekPulsPanel2Key)),
        1 => new(revisePanelSecondEffectSEKey, reviseEffectPanel3FlashTime, (m_CharacterRevisePanel2EffectCtrl, sarvekPulsPanel3Key),
            (m_CharacterRevisePanel2FrontEffectCtrl, sarvekPulsPanel3FrontKey)),
        2 => new(revisePanelFinalEffectSEKey, reviseEffectPanel4FlashTime, (m_CharacterRevisePanel3EffectCtrl, sarvekPulsPanel4Key),
            (m_CharacterRevisePanel3FrontEffectCtrl, sarvekPulsPanel4FrontKey), (m_CharacterRevisePanel3BackEffectCtrl, sarvekPulsPanel4BackKey)),
        _ => new(reviseEffectSEKey, reviseEffectWhiteoutTime, (m_CharacterReviseEffectCtrl, reviseIconEffectKey)),
    };

    /// <summary>
    /// Built anew at each read from the fields as they stand. InitEffects and DestroyEffects both
    /// walk it, so an effect left out would be neither set up nor destroyed by them.
    /// </summary>
    CharacterReviseEffectCtrl[] Effects =>
    [
        m_CharacterReviseEffectCtrl, m_CharacterReviseCompleteSheetEffectCtrl, m_CharacterReviseOpenSpecialSheetEffectCtrl, m_CharacterRevisePanel1EffectCtrl,
        m_CharacterRevisePanel2EffectCtrl, m_CharacterRevisePanel2FrontEffectCtrl, m_CharacterRevisePanel3EffectCtrl,
        m_CharacterRevisePanel3FrontEffectCtrl, m_CharacterRevisePanel3BackEffectCtrl,
        m_CompleteSpecialSheetBackEffectCtrl, m_CompleteSpecialSheetFrontEffectCtrl,
    ];

    void UpdateCompletion(MODE mode)
    {
        switch (mode)
        {
            case MODE.CHARACTER_REVISE_SHEET_COMPLETE_EFFECT_INIT:
                Play(m_CharacterReviseCompleteSheetEffectCtrl, reviseCompleteEffectKey);
                SA.m_SoundManagerCtrl.PlaySE(reviseEffectSEKey, 1f, 1f);
                // The dialog is filled while the light plays, so that it is ready when
                // AwaitCompletion asks for it to be opened.
                m_CharacterInfoProductionDialogCtrl.SetupCompleteItem(CurrentSheet!);
                m_CharacterInfoProductionDialogCtrl.SetButtonCallBack(OnClickCompleteItemDialog);
                BeginTimedStep(MODE.CHARACTER_REVISE_SHEET_COMPLETE_EFFECT_LOOP);
                break;
            case MODE.CHARACTER_REVISE_SHEET_COMPLETE_EFFECT_LOOP: AwaitCompletion(); break;
            case MODE.CHARACTER_REVISE_SHEET_COMPLETE_DIALOG_OPEN_INIT:
                voiceKey = "";
                OpenProduction(MODE.CHARACTER_REVISE_SHEET_COMPLETE_DIALOG_OPEN_LOOP);
                break;
            case MODE.CHARACTER_REVISE_SHEET_COMPLETE_DIALOG_OPEN_LOOP: SoundProduction(() => Mode = MODE.INPUT_WAIT_INIT); break;
            case MODE.CHARACTER_REVISE_SHEET_COMPLETE_DIALOG_CLOSE_INIT: CloseProduction(MODE.CHARACTER_REVISE_SHEET_COMPLETE_DIALOG_CLOSE_LOOP); break;
            case MODE.CHARACTER_REVISE_SHEET_COMPLETE_DIALOG_CLOSE_LOOP when m_CharacterInfoProductionDialogCtrl.IsClose():
                // The callback is taken off because the same dialog also serves the rank-up, which
                // sets its own.
                m_CharacterInfoProductionDialogCtrl.SetButtonCallBack(null);
                // Both tests are needed: the first skips special sheets and is true even for an
                // empty list, so it can't tell whether there is a special sheet to add.
                if (IsAllCompleteNormalSheet() && IsExistSpecialSheet())
                    Mode = MODE.CHARACTER_REVISE_SPECIAL_SHEET_CREATE_INIT;
                else
                    Resume();
                break;

            case MODE.CHARACTER_REVISE_SPECIAL_SHEET_CREATE_INIT: AddSpecialSheet(); break;
            case MODE.CHARACTER_REVISE_SPECIAL_SHEET_CREATE_LOOP when m_CharacterReviseCarouselScroll.m_IsLoadCompleted:
                // This mode has no case here: OnScrollEndMove, hooked up in AddSpecialSheet, leads
                // out of it after a short wait. The scroll starts only after loading, when the new
                // sheet is there to be scrolled to.
                Mode = MODE.CHARACTER_REVISE_SPECIAL_SHEET_SCROLL_LOOP;
                m_CharacterReviseCarouselScroll.SetSpecialSheetScrollPos(true);
                m_CharacterReviseCarouselScroll.scrollRect.Enabled = true;
                break;
            case MODE.CHARACTER_REVISE_SPECIAL_SHEET_OPEN_EFFECT_INIT:
                // Noted as the light starts, not when it ends. IsSpecialSheetOpenedEffect looks
                // for this id and is false once it is listed.
                CharaProxy.SaveSpecialSheetOpendCharaIds(Person.chara_id);
                m_CharacterReviseOpenSpecialSheetEffectCtrl.Node.Active = true;
                Play(m_CharacterReviseOpenSpecialSheetEffectCtrl, sarvekPulsPanel1Key);
                SA.m_SoundManagerCtrl.PlaySE(reviseSpecialSheetOpenEffectSEKey, 1f, 1f);
                BeginTimedStep(MODE.CHARACTER_REVISE_SPECIAL_SHEET_OPEN_EFFECT_LOOP);
                break;
            case MODE.CHARACTER_REVISE_SPECIAL_SHEET_OPEN_EFFECT_LOOP: AwaitSpecialOpening(); break;

            case MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_EFFECT_INIT:
                m_CompleteSpecialSheetBackEffectCtrl.Node.Active = m_CompleteSpecialSheetFrontEffectCtrl.Node.Active = true;
                Play(m_CompleteSpecialSheetBackEffectCtrl, sarvekPulsPanel5SeatKey);
                Play(m_CompleteSpecialSheetFrontEffectCtrl, sarvekPulsPanel5frontstartKey);
                SA.m_SoundManagerCtrl.PlaySE(reviseSpecialSheetCompleteEffectSEKey, 1f, 1f);
                BeginTimedStep(MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_EFFECT_LOOP);
                break;
            case MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_EFFECT_LOOP: AwaitSpecialCompletion(); break;
            case MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_DIALOG_OPEN_INIT:
                // The back light has finished by now, while the front one goes on in a loop until
                // OnClickCompleteSpecialSheetButton puts its ending in its place.
                Hide(m_CompleteSpecialSheetBackEffectCtrl);
                Play(m_CompleteSpecialSheetFrontEffectCtrl, sarvekPulsPanel5frontLoopKey, true);
                Mode = MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_DIALOG_OPEN_LOOP;
                break;
            case MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_DIALOG_OPEN_LOOP:
                // Whatever the mode's name says, no dialog is opened: the large button takes the
                // tap that ends the celebration.
                m_NextTapButton.Active = m_CompleteSpecialSheetButton.Node.Active = true;
                Mode = MODE.INPUT_WAIT_INIT;
                break;
            case MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_DIALOG_CLOSE_INIT: Mode = MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_DIALOG_CLOSE_LOOP; break;
            // Waits for the ending that the tap began. It isn't looped, so it can complete; only
            // then do the petals fall and Resume run.
            case MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_DIALOG_CLOSE_LOOP when m_CompleteSpecialSheetFrontEffectCtrl.isCompleteAnimation:
                Hide(m_CompleteSpecialSheetFrontEffectCtrl);
                m_CharacterReviseCompleteSpecialSheetPetalEffect.Active = true;
                Resume();
                break;
        }
    }

    void InitEffects()
    {
        foreach (var effect in Effects)
            effect.Init();
        m_CharacterRevisePanel3BackEffectCtrl.SetRenderOrderInLayer("Default", -1);
        m_CompleteSpecialSheetBackEffectCtrl.SetRenderOrderInLayer("FrontUI", -1);
        m_CompleteSpecialSheetFrontEffectCtrl.SetRenderOrderInLayer("FrontUI", -1);
        // The remaining effects stay active and are only reset after use. What is listed here
        // stays hidden until its own step activates it.
        foreach (var hidden in (Node[])[m_CharacterReviseOpenSpecialSheetEffectCtrl.Node, m_CompleteSpecialSheetBackEffectCtrl.Node,
            m_CompleteSpecialSheetFrontEffectCtrl.Node, m_NextTapButton, m_ScrollFilter, m_CompleteSpecialSheetButton.Node,
            m_CharacterReviseCompleteSpecialSheetPetalEffect, m_CharacterReviseCompleteSpecialSheetLightEffect.Node])
            hidden.Active = false;
        m_CompleteSpecialSheetButton.SetOnPointerClickCallback(OnClickCompleteSpecialSheetButton);
    }

    void DestroyEffects()
    {
        // An effect that is already gone is passed over.
        foreach (var effect in Effects)
            if (effect != null)
                Destroy(effect.Node);
        MemUtil.SafeDestroyGameObject(ref m_CharacterReviseCompleteSpecialSheetPetalEffect);
        MemUtil.SafeDestroy(ref m_CharacterReviseCompleteSpecialSheetLightEffect);
        MemUtil.SafeDestroy(ref m_CompleteSpecialSheetButton);
    }

    /// <summary>
    /// Reset comes first so that nothing of an earlier run carries over. The node isn't activated
    /// here: for an effect that InitEffects or Hide has hidden, the caller does that before playing
    /// it.
    /// </summary>
    static void Play(CharacterReviseEffectCtrl effect, string key, bool isLoop = false)
    {
        effect.Reset();
        effect.Play(key, isLoop);
    }

    static void Hide(CharacterReviseEffectCtrl effect)
    {
        effect.Reset();
        effect.Node.Active = false;
    }

    /// <summary>
    /// Gives the icon's node to each release light, whichever will play, because the choice is made
    /// only in PlayRelease. An effect added to Lights has to be added here and to Effects as well.
    /// </summary>
    void PlaceRelease(CharacterReviseIconCtrl icon)
    {
        foreach (var effect in (CharacterReviseEffectCtrl[])[m_CharacterReviseEffectCtrl, m_CharacterRevisePanel1EffectCtrl, m_CharacterRevisePanel2EffectCtrl,
            m_CharacterRevisePanel2FrontEffectCtrl, m_CharacterRevisePanel3EffectCtrl,
            m_CharacterRevisePanel3FrontEffectCtrl, m_CharacterRevisePanel3BackEffectCtrl])
            effect.Make(icon.Node);
    }

    void PlayRelease(SoulSheetVO.SoulRelease soul)
    {
        // Has to be set before Lights is read below. A missing current sheet counts as a common
        // one and gives -1. On the special sheet both limits are inclusive: an order equal to
        // reviseSpecialReleaseOrder1 gives 0, the next one up gives 1, and anything above
        // reviseSpecialReleaseOrder2 gives 2.
        m_SpecialEffectReviseIndex = CurrentSheet?.IsSpecialSheet() != true ? -1
            : soul.release_order switch { <= reviseSpecialReleaseOrder1 => 0, <= reviseSpecialReleaseOrder2 => 1, _ => 2 };
        foreach (var (effect, key) in Lights.Played)
            Play(effect, key);
        SA.m_SoundManagerCtrl.PlaySE(Lights.Sound, 1f, 1f);
    }

    void AwaitRelease()
    {
        // Read once, so that timing, waiting and clearing all concern the same set; the index goes
        // back to -1 only after that.
        var lights = Lights;
        if (IsMoment(lights.FlashTime))
            CharaReviseCallback(m_SelectSoulRelease.soul_id ?? "");
        // The slowest light decides: at index 2, three effects must report completion before the
        // strength dialog may open.
        if (!Array.TrueForAll(lights.Played, static light => light.Effect.isCompleteAnimation))
            return;
        foreach (var (effect, _) in lights.Played)
            effect.Reset();
        m_SpecialEffectReviseIndex = -1;
        Mode = MODE.CHARACTER_REVISE_STRENGTH_DIALOG_OPEN_INIT;
    }

    void AwaitCompletion()
    {
        // The sheets are refreshed at the whiteout, while the light is still playing, and not
        // after it.
        if (IsMoment(reviseEffectWhiteoutTime))
            m_CharacterReviseCarouselScroll.UpdateContentSheet(m_SoulSheetList);
        if (!m_CharacterReviseCompleteSheetEffectCtrl.isCompleteAnimation)
            return;
        m_CharacterReviseCompleteSheetEffectCtrl.Reset();
        Mode = MODE.CHARACTER_REVISE_SHEET_COMPLETE_DIALOG_OPEN_INIT;
    }

    void AddSpecialSheet()
    {
        // The filter goes up first and stays until AwaitSpecialOpening is done, so the sheets
        // can't be touched during the scroll and the light, even though scrollRect is enabled in
        // between.
        m_ScrollFilter.Active = true;
        m_CharacterReviseCarouselScroll.AddReviseCarouselScroll(m_SoulSheetList);
        // Works on the sheet just added, so it has to follow AddReviseCarouselScroll.
        // AwaitSpecialOpening shows the icons again at reviseIconOpenTime.
        m_CharacterReviseCarouselScroll.SpecialSheetReviseIconsSetActive(false);
        m_CharacterReviseCarouselScroll.SetOnReviseIconClickCallback(OnCharacterReviseIconClickCallback);
        // Hooked up before the scroll, which starts only in
        // CHARACTER_REVISE_SPECIAL_SHEET_CREATE_LOOP; without it nothing would lead out of the
        // scroll mode.
        m_CharacterReviseCarouselScroll.scrollSelector.SetCallbackEndMove(OnScrollEndMove);
        UpdateInfo();
        Mode = MODE.CHARACTER_REVISE_SPECIAL_SHEET_CREATE_LOOP;
    }

    void OnScrollEndMove()
    {
        // Takes itself off at the first call, or any later scroll would start the opening light
        // again.
        m_CharacterReviseCarouselScroll.scrollSelector.SetCallbackEndMove(null);
        StartRoutine(OutGameUtility.CoWaitTime(m_SpecialSheetOpenStartTime, () => Mode = MODE.CHARACTER_REVISE_SPECIAL_SHEET_OPEN_EFFECT_INIT));
    }

    void AwaitSpecialOpening()
    {
        if (IsMoment(reviseIconOpenTime))
            m_CharacterReviseCarouselScroll.SpecialSheetReviseIconsSetActive(true);
        // The icons may already be showing, but the filter and the mode wait for the whole light
        // to end.
        if (!m_CharacterReviseOpenSpecialSheetEffectCtrl.isCompleteAnimation)
            return;
        Hide(m_CharacterReviseOpenSpecialSheetEffectCtrl);
        m_ScrollFilter.Active = false;
        Mode = MODE.INPUT_WAIT_INIT;
    }

    void AwaitSpecialCompletion()
    {
        // Adds up elapsed time, not frames. With the default of 1, a count of 0.98 does nothing
        // and 1.01 starts the light; IsPlaying then keeps the following updates from starting it
        // over.
        m_ReviseFrameCount += Clock.Delta;
        if (m_ReviseFrameCount > m_SpecialCompleteLightEffectStartTime && !m_CharacterReviseCompleteSpecialSheetLightEffect.IsPlaying)
        {
            m_CharacterReviseCompleteSpecialSheetLightEffect.Node.Active = true;
            m_CharacterReviseCompleteSpecialSheetLightEffect.Play();
        }
        // Back and front must both have ended. The particle light doesn't count towards the wait
        // and is stopped even if it is still playing.
        if (!m_CompleteSpecialSheetBackEffectCtrl.isCompleteAnimation || !m_CompleteSpecialSheetFrontEffectCtrl.isCompleteAnimation)
            return;
        m_CharacterReviseCompleteSpecialSheetLightEffect.Stop();
        m_CharacterReviseCompleteSpecialSheetLightEffect.Node.Active = false;
        Mode = MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_DIALOG_OPEN_INIT;
    }

    void OnClickCompleteItemDialog() => IfFree(COMMON_SE_OK, MODE.CHARACTER_REVISE_SHEET_COMPLETE_DIALOG_CLOSE_INIT);

    /// <summary>
    /// The ending replaces the looping front light, and the closing modes wait for it. The button
    /// is hidden at once, so it can't be tapped a second time while the ending plays.
    /// </summary>
    void OnClickCompleteSpecialSheetButton() => IfFree(() =>
    {
        Play(m_CompleteSpecialSheetFrontEffectCtrl, sarvekPulsPanel5frontEndKey);
        m_NextTapButton.Active = m_CompleteSpecialSheetButton.Node.Active = false;
        Mode = MODE.CHARACTER_REVISE_SPECIAL_SHEET_COMPLETE_DIALOG_CLOSE_INIT;
    });

    /// <summary>
    /// The &amp;&amp; binds before the ||: a special sheet passes at once, while a common one must
    /// be both open and complete. One closed common sheet is enough to make this false.
    /// </summary>
    bool IsAllCompleteNormalSheet() => m_SoulSheetList.TrueForAll(static sheet => sheet.IsSpecialSheet() || sheet.open && sheet.IsSheetComplete());
    bool IsExistSpecialSheet() => m_SoulSheetList.Exists(static sheet => sheet.IsSpecialSheet());

    /// <summary>The special sheet is open, and nobody has seen it open yet.</summary>
    static bool IsSpecialSheetOpenedEffect() =>
        Person.IsSpecialSheetOpen() && !CharaProxy.LoadSpecialSheetOpendCharaIds().Contains(Person.chara_id) && Person.IsSpecialSheetSoulReleaseNonRevise();
}
