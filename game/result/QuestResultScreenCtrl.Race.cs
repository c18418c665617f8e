/*
 * Prepares the result page for a race and gives callers one place from which to steer the two race
 * panels. PrepareRace, called by Init, picks the background and the panel for the event type and
 * replaces the page's places and effects with the racers' own. The remaining methods mostly pass a
 * call on to one of the two coin effect controls, in groups that start a step, skip it and ask
 * whether it has ended. The caller holds the order of these steps; no state of the sequence is
 * kept here.
 */
namespace Tomoshibi;

/// <summary>What is different after a race: racers stand elsewhere, and panels of their own tell what they brought home.</summary>
public sealed partial class QuestResultScreenCtrl
{
    const float RacersY = -86f;

    [Wired] ButtonCtrl PvpWindow = null!, pvp2Window = null!, pvp2Nextbutton = null!, Pvp2SkipButton = null!;
    [Wired] PvpCoinEffectCtrl m_pvpCoinEffectCtrl = null!;
    [Wired] Pvp2CoinEffectCtrl m_pvp2CoinEffectCtrl = null!;
    /// <summary>Holds whoever stands on the page.</summary>
    [Wired] Node m_characterObj = null!;
    /// <summary>Behind a fight's result, and behind a race's.</summary>
    [Wired] Node[] m_UIBackCanvas = null!;
    /// <summary>Light behind each racer.</summary>
    [Wired] Node[] m_RacerEffects = null!;

    public ButtonCtrl m_PvPWindow => PvpWindow;
    public ButtonCtrl m_Pvp2Window => pvp2Window;
    public ButtonCtrl m_Pvp2NextButton => pvp2Nextbutton;
    public ButtonCtrl m_Pvp2SkipButton => Pvp2SkipButton;

    /// <summary>
    /// Only the height changes; X and Z stay as the page has them.
    /// </summary>
    public void CreatePvPScreenInit() => m_characterObj.LocalPosition = m_characterObj.LocalPosition with { Y = RacersY };

    public void StartPvPAnimation()
    {
        // The panel is set up anew just before it runs, whereas for the second kind InitPvp2 and
        // StartPvP2Animation are separate calls.
        m_pvpCoinEffectCtrl.Init();
        m_pvpCoinEffectCtrl.AnimRun();
    }

    public bool IsFinishChangePvp() => m_pvpCoinEffectCtrl.IsPvpEffectFinish;
    public void SkipChangePvp() => m_pvpCoinEffectCtrl.SkipAnimation();
    public void SetActivePvpTapToNext(bool isActive) => m_pvpCoinEffectCtrl.SetActiveTapToNext(isActive);
    /// <summary>The way on is a tap anywhere.</summary>
    public void OnClickPvpNextButtonEnable() => PvpWindow.Node.Active = true;

    public void InitPvp2() => m_pvp2CoinEffectCtrl.Init();
    public bool IsPvp2FrameIn() => m_pvp2CoinEffectCtrl.IsFrameIn();
    public void ChangePvp2Contribution() => m_pvp2CoinEffectCtrl.StartContribution();
    public void SkipPvp2Contribution() => m_pvp2CoinEffectCtrl.SkipContribution();
    public bool IsFinishedPvp2Contribution() => m_pvp2CoinEffectCtrl.IsFinishContribution();
    public void StartPvP2Animation() => m_pvp2CoinEffectCtrl.AnimRun();
    public void SkipPvp2Effect() => m_pvp2CoinEffectCtrl.SkipAnimation();
    public bool IsFinishChangePvp2() => m_pvp2CoinEffectCtrl.IsPvpEffectFinish();
    public void StartSlidePvP2Result() => m_pvp2CoinEffectCtrl.SlideResult();
    public void SkipSlideAnimation() => m_pvp2CoinEffectCtrl.SkipSlideAnimation();
    public bool IsFinishedSlideAnimation() => m_pvp2CoinEffectCtrl.IsFinishedSlideAnimation();
    public bool IsAllScoreSlideAnimatorFrameInLoop() => m_pvp2CoinEffectCtrl.IsAllScoreSlideAnimatorFrameInLoop();
    public void StartPvp2ScoreAnimation() => m_pvp2CoinEffectCtrl.StartTotalScoresAnimation();
    public void SkipPvp2ScoreAnimation() => m_pvp2CoinEffectCtrl.SkipScoreAnimation();
    public bool IsFinishedPvp2ScoreAnimation() => m_pvp2CoinEffectCtrl.IsFinishedScoreAnimation();
    public void StartPvP2RankAnimation() => m_pvp2CoinEffectCtrl.StartRankAnimation();
    public void SkipPvp2RankAnimation() => m_pvp2CoinEffectCtrl.SkipRankAnimation();
    public bool IsFinishedPvP2RankAnimation() => m_pvp2CoinEffectCtrl.IsFinishedRankAnimation();
    public void SetActivePvp2TapToNext(bool isActive) => m_pvp2CoinEffectCtrl.SetActiveTapToNext(isActive);

    /// <summary>
    /// The three setters show or hide whole nodes, not merely whether they react. PrepareRace hides
    /// all of them, so each must be switched on when its step comes.
    /// </summary>
    public void SetPvp2SlideAnimationButtonEnable(bool isEnabled) => pvp2Window.Node.Active = isEnabled;
    public void SetPvp2NextButtonEnable(bool isEnabled) => pvp2Nextbutton.Node.Active = isEnabled;
    public void SetPvp2SkipButtonEnable(bool isEnabled) => Pvp2SkipButton.Node.Active = isEnabled;

    void PrepareRace()
    {
        var isRace = SQ_QuestResultCtrl.IsPvP;
        (m_UIBackCanvas[0].Active, m_UIBackCanvas[1].Active) = (!isRace, isRace);
        // Each panel shows for its own event type only, so at most one of them is visible and
        // after a plain fight neither is.
        m_pvpCoinEffectCtrl.Node.Active = ResultCompany.EventType == OutGameConst.EVENT_TYPE_PVP;
        m_pvp2CoinEffectCtrl.Node.Active = ResultCompany.EventType == OutGameConst.EVENT_TYPE_PVP2;
        // Hidden even when there was no race, so that no tap area lies over an ordinary result.
        PvpWindow.Node.Active = pvp2Window.Node.Active = pvp2Nextbutton.Node.Active = Pvp2SkipButton.Node.Active = false;
        if (!isRace)
            return;
        // The places of an ordinary fight must be hidden before the next line replaces the array,
        // since afterwards m_Characters no longer leads to them.
        Array.ForEach(m_Characters, static place => place.Node.Active = false);
        // Relies on the panel having been switched on or off above. From here on, Init fills the
        // racers' places through the same field.
        m_Characters = m_pvp2CoinEffectCtrl.Node.Active ? m_pvp2CoinEffectCtrl.Racers : m_pvpCoinEffectCtrl.Racers;
        // Exchanged together with the places, so that Init then switches off the lights behind the
        // racers instead of the fight's effects.
        m_Effects = m_RacerEffects;
    }
}
