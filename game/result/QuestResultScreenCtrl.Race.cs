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
    public PvpCoinEffectCtrl Race => m_pvpCoinEffectCtrl;
    public Pvp2CoinEffectCtrl RaceTogether => m_pvp2CoinEffectCtrl;

    public void CreatePvPScreenInit() => m_characterObj.LocalPosition = m_characterObj.LocalPosition with { Y = RacersY };

    public void StartPvPAnimation()
    {
        m_pvpCoinEffectCtrl.Init();
        m_pvpCoinEffectCtrl.AnimRun();
    }

    public void SetPvpWindowEnable(bool isEnabled) => PvpWindow.Node.Active = isEnabled;
    public void SetPvp2SlideAnimationButtonEnable(bool isEnabled) => pvp2Window.Node.Active = isEnabled;
    public void SetPvp2NextButtonEnable(bool isEnabled) => pvp2Nextbutton.Node.Active = isEnabled;
    public void SetPvp2SkipButtonEnable(bool isEnabled) => Pvp2SkipButton.Node.Active = isEnabled;

    void PrepareRace()
    {
        var isRace = SQ_QuestResultCtrl.IsPvP;
        (m_UIBackCanvas[0].Active, m_UIBackCanvas[1].Active) = (!isRace, isRace);
        m_pvpCoinEffectCtrl.Node.Active = ResultCompany.EventType == OutGameConst.EVENT_TYPE_PVP;
        m_pvp2CoinEffectCtrl.Node.Active = ResultCompany.EventType == OutGameConst.EVENT_TYPE_PVP2;
        PvpWindow.Node.Active = pvp2Window.Node.Active = pvp2Nextbutton.Node.Active = Pvp2SkipButton.Node.Active = false;
        if (!isRace)
            return;
        Array.ForEach(m_Characters, static place => place.Node.Active = false);
        m_Characters = m_pvp2CoinEffectCtrl.Node.Active ? m_pvp2CoinEffectCtrl.Racers : m_pvpCoinEffectCtrl.Racers;
        m_Effects = m_RacerEffects;
    }
}
