/*
 * Leads the player from the closed gate through the prizes to the result. After AwaitStart and
 * OpenDoors, each prize runs through Summon, Reveal, Present and SelectCharaDialog, with a way
 * through the dialogs of RenditionPeople for new or risen persons. The button for the next prize
 * moves m_RewardIndex on, and ClearStage makes room. Public methods are called from outside as the
 * mode changes; the pauses between steps run through draw.After. The last prize or a skip ends in
 * showResult.
 */
using static Tomoshibi.SQ_GachaRenditionCtrl;

namespace Tomoshibi;

/// <summary>The gate opens; then, for each prize, a whirl rises, the light turns white, and somebody stands in it.</summary>
public sealed class RenditionPrizes(SceneModes<MODE> mode, ClickLock clicks,
    StagedDraw draw, GachaRenditionCtrl stage, RenditionPeople people, Action showResult)
{
    const float DoorSoundDelay = 0.7f, DoorDelay = 0.6f, CameraSoundDelay = 1.5f, BackTime = 0.3f;
    const float FADE_WAIT_TIME = 0.15f, CHANGE_COLOR_TIME_FADE_IN = 0.1f, CHANGE_COLOR_TIME_FADE_OUT = 0.5f;
    /// <summary>
    /// The DOUBLE times are the shorter ones, used while draw.IsFast.
    /// </summary>
    const float NEXT_RENDITION_WAIT_TIME = 0.5f, NEXT_RENDITION_DOUBLE_WAIT_TIME = 0.2f, ZOOM_IN_WAIT_TIME = 0.9f, ZOOM_IN_DOUBLE_WAIT_TIME = 0.4f;
    const float MusicDelay = 0.5f;
    const string MAHOJIN_CHANGE_NR = "mahojin_change_NR", MAHOJIN_CHANGE_SR = "mahojin_change_SR", MAHOJIN_CHANGE_UR = "mahojin_change_UR";
    const string MAHOJIN_KEEP_NR = "mahojin_keep_NR", MAHOJIN_KEEP_SR = "mahojin_keep_SR", MAHOJIN_KEEP_UR = "mahojin_keep_UR";
    const string MAHOJIN_BACK_NR = "mahojin_back_NR", MAHOJIN_BACK_SR = "mahojin_back_SR", MAHOJIN_BACK_UR = "mahojin_back_UR";

    ButtonCtrl Next => stage.GetGachaRenditionNextButton();
    ButtonCtrl Skip => stage.GetGachaRenditionSkipButton();

    public void AwaitStart()
    {
        Next.SetOnPointerClickCallback(GachaRenditionStartCallBack);
        // Set here already, though the button stays hidden until OpenDoors.
        Skip.SetOnPointerClickCallback(SkipButtonCallBack);
        Next.Node.Active = stage.GetTapToNextIcon().Active = true;
        Skip.Node.Active = false;
        mode.Change(MODE.UI_OPEN_LOOP);
    }

    void GachaRenditionStartCallBack()
    {
        // One tap takes the lock, and a second one is refused while it is held.
        if (!clicks.Take())
            return;
        stage.GetTapToNextIcon().Active = false;
        draw.After(DoorSoundDelay, static () => SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_GachaDoorOpen));
        mode.Change(MODE.OPEN_RENDITION_INIT);
    }

    public void OpenDoors()
    {
        Next.SetOnPointerClickCallback(GachaRenditionNextCallBack);
        Next.Node.Active = false;
        Skip.Node.Active = true;
        mode.Change(MODE.CLICK_WAIT_LOOP);
        // Counted from here, the doors open at 0.6 seconds, the camera sounds at 2.1 and the music
        // starts at 2.6. The mode changes at 0.6 already, because the inner steps are only put on
        // the clock.
        draw.After(DoorDelay, () =>
        {
            stage.RenditionOpenRq();
            stage.DoorOpenAnim();
            draw.After(CameraSoundDelay, () =>
            {
                SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_GachaCameraRun);
                draw.After(MusicDelay, PlayGachaBGM);
            });
            mode.Change(MODE.OPEN_RENDITION_LOOP);
        });
    }

    /// <summary>Whirl, circle and sound tell the rarity before anything is seen, and never lie.</summary>
    public void Summon()
    {
        mode.Change(MODE.CLICK_WAIT_LOOP);
        // From here until the prize is seen a skip does nothing, so it can't cut into the flash.
        draw.m_CanSkip = draw.IsSeen = false;
        if (draw.IsLastRendition)
            Skip.Node.Active = false;
        if (draw.IsAllSpine)
        {
            // Nobody answered: the empty list is the way out.
            showResult();
            return;
        }
        stage.PlayTornado(draw.Rarity);
        // A rarity without a circle of its own, such as NON, leaves the circle as it is.
        if (CircleOf(draw.Rarity) is { } circle)
            stage.MahojinChangeColorAnim(circle.Change, circle.Keep);
        if (draw.IsFast)
            stage.RenditionSummonZoomInDoubleRq();
        else
            stage.RenditionSummonZoomInRq();
        // The white is full 0.1 seconds after the wait, so Reveal comes after about 1.0 seconds,
        // or 0.5 when fast.
        draw.After(draw.IsFast ? ZOOM_IN_DOUBLE_WAIT_TIME : ZOOM_IN_WAIT_TIME, () => stage.FadeRq(false, CHANGE_COLOR_TIME_FADE_IN, Reveal, false));
    }

    /// <summary>
    /// Runs under full white, where the whirl can vanish and the prize be made without being seen.
    /// </summary>
    void Reveal()
    {
        stage.StopTornadoEffect();
        // The dialog for a new person makes the prize itself, so it must not be made here as well.
        if (draw.Prize is CharaRewardVO { isNew: true })
        {
            mode.Change(MODE.NEW_CHARA_ENTRY_INIT);
            return;
        }
        stage.CreateRenditionItems(draw.m_GachaResultResponseVO, draw.m_RewardIndex);
        mode.Change(MODE.ITEM_SUMMON_ZOOM_IN_LOOP);
    }

    /// <summary>The white goes, and the prize is there.</summary>
    public void Present()
    {
        mode.Change(MODE.CLICK_WAIT_LOOP);
        stage.PlaySakuraEffect();
        if (draw.IsFast)
            stage.RenditionSummonZoomOutDoubleRq();
        else
            stage.RenditionSummonZoomOutRq();
        // The buttons come back when the white has gone, about 0.65 seconds from here.
        draw.After(FADE_WAIT_TIME, () => stage.FadeRq(true, CHANGE_COLOR_TIME_FADE_OUT, SelectCharaDialog, false));
    }

    void SelectCharaDialog()
    {
        (draw.m_CanSkip, draw.IsSeen) = (true, true);
        // A risen person waits for a tap before the dialog opens, and the mode stays in
        // CLICK_WAIT_LOOP until then.
        if (draw.Prize is CharaRewardVO { isNew: false, isLimitOver: true })
        {
            Next.SetOnPointerClickCallback(CharaRankUpDialogCallBack);
            Next.Node.Active = true;
            Skip.Node.Active = false;
            return;
        }
        SetRanditionButton(isSkipTime: false);
    }

    void CharaRankUpDialogCallBack() => mode.Change(MODE.CHARA_RANK_UP_INIT);

    public void GoOnFromDialog()
    {
        (draw.m_CanSkip, draw.IsSeen) = (true, true);
        // The dialogs hid this button. After the last prize there is nothing left to skip.
        Skip.Node.Active = !draw.IsLastRendition;
        SetRanditionButton(isSkipTime: true);
    }

    void SetRanditionButton(bool isSkipTime)
    {
        Next.Node.Active = false;
        Next.SetOnPointerClickCallback(draw.IsLastRendition ? ShowResultDialogCallBack : GachaRenditionNextCallBack);
        // After a dialog the button is there without a pause, otherwise after 0.5 seconds, or 0.2
        // when fast. The last prize keeps 0.5 even when fast, so a hasty tap doesn't run past it
        // into the result.
        draw.After(isSkipTime ? 0f : draw.IsFast && !draw.IsLastRendition ? NEXT_RENDITION_DOUBLE_WAIT_TIME : NEXT_RENDITION_WAIT_TIME,
            () => Next.Node.Active = true);
        mode.Change(MODE.CLICK_WAIT_INIT);
    }

    void GachaRenditionNextCallBack()
    {
        // The camera is asked first, so a tap that comes too early doesn't take the lock.
        if (!stage.RenditionIsSummonZoomOut() || !clicks.Take())
            return;
        Next.Node.Active = false;
        // Asked before the index moves on, because the circle has to give back the colour of the
        // prize just shown.
        if (CircleOf(draw.Rarity) is { } circle)
            stage.MahojinBackAnim(circle.Back);
        draw.m_RewardIndex++;
        // The index points to the next prize now. Were this still true, a skip would add one more
        // and pass over somebody.
        draw.IsSeen = false;
        draw.After(BackTime, () => mode.Change(MODE.NEXT_RENDITION_INIT));
    }

    public void ClearStage()
    {
        stage.PrizeFadeOutRq();
        mode.Change(MODE.NEXT_RENDITION_LOOP);
    }

    void ShowResultDialogCallBack()
    {
        if (clicks.Take())
            showResult();
    }

    /// <summary>Nobody who came is passed over: they are introduced one after the other, then the list follows.</summary>
    void SkipButtonCallBack()
    {
        if (!draw.m_CanSkip)
            return;
        // Held from here on, so that no tap on the stage is taken while the introductions run.
        clicks.IsOn = true;
        (draw.m_CanSkip, draw.m_IsSkip) = (false, true);
        // Steps still on the clock would otherwise change the mode or bring the button back after
        // the skip.
        draw.ForgetSteps();
        // At index 2 with the prize seen, the introductions start at 3; unseen, they start at 2,
        // and that person is still shown.
        if (draw.IsSeen)
            draw.m_RewardIndex++;
        Skip.Node.Active = Next.Node.Active = false;
        // Comes before the button sound, or it would silence that too.
        SA.m_SoundManagerCtrl.StopAllSE();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        stage.SetSkip();
        // The timed start of the music may just have been forgotten with the other steps.
        PlayGachaBGM();
        people.SelectCharaSituationOrder(showResult);
    }

    /// <summary>How the circle takes the colour of a rarity, keeps it and gives it back.</summary>
    static (string Change, string Keep, string Back)? CircleOf(RarityType rarity) => rarity switch
    {
        RarityType.N or RarityType.R => (MAHOJIN_CHANGE_NR, MAHOJIN_KEEP_NR, MAHOJIN_BACK_NR),
        RarityType.SR => (MAHOJIN_CHANGE_SR, MAHOJIN_KEEP_SR, MAHOJIN_BACK_SR),
        RarityType.UR => (MAHOJIN_CHANGE_UR, MAHOJIN_KEEP_UR, MAHOJIN_BACK_UR),
        _ => null,
    };

    /// <summary>
    /// Music that is playing already is left alone, so a call from both the timer and the skip
    /// doesn't start it over.
    /// </summary>
    static void PlayGachaBGM()
    {
        var music = SVO.user_data.HasLearnedToFight ? OutGameConst.se_GachaRenditionBGM : OutGameConst.se_TutorialGachaRenditionBGM;
        if (!SA.m_SoundManagerCtrl.IsPlayBGMbyName(music))
            SA.m_SoundManagerCtrl.PlayBGM(music, 1f, false);
    }
}
