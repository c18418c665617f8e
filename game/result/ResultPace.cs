using static Tomoshibi.SQ_QuestResultCtrl;

namespace Tomoshibi;

/// <summary>How fast the result goes on: pauses between its steps, and taps that leave out whatever still moves of its present part.</summary>
public sealed class ResultPace(SceneModes<MODE> mode, QuestResultScreenCtrl screen)
{
    float m_WaitTime;
    bool m_IsSkipScore, m_IsSkipUserLevel, m_IsSkipCharaLevelUp, m_IsSkipMission, m_IsSkipReward;

    public ClickLock m_ClickLock { get; } = new();
    public bool m_IsSkip { get; private set; }

    /// <summary>A part begins that can be left out.</summary>
    public void Listen() => m_ClickLock.IsOn = m_IsSkip = false;

    /// <summary>A tap on the bonus before them leaves their gauges alone.</summary>
    public void ListenToCharaLevels()
    {
        Listen();
        m_IsSkipCharaLevelUp = false;
    }

    public void SetWait(float seconds, MODE next)
    {
        mode.Recover = next;
        m_WaitTime = seconds;
        mode.Change(MODE.UI_WAIT_LOOP);
    }

    /// <summary>A pause that a tap leaves out.</summary>
    public void GoOn(float seconds, MODE next)
    {
        if (m_IsSkip)
            mode.Change(next);
        else
            SetWait(seconds, next);
    }

    public void Count()
    {
        m_WaitTime -= Clock.Delta;
        if (m_WaitTime < 0f)
            mode.Change(mode.Recover);
    }

    public void EndScore() => m_IsSkipScore = true;
    public void EndUserLevel() => m_IsSkipUserLevel = true;
    public void EndMissions() => m_IsSkipMission = true;
    public void EndRewards() => m_IsSkipReward = true;

    public void EndCharaLevels()
    {
        m_IsSkipCharaLevelUp = true;
        m_ClickLock.IsOn = true;
    }

    public void OnClickMissionSkip()
    {
        if (!Take())
            return;
        if (Leave(ref m_IsSkipScore))
            return;
        if (Leave(ref m_IsSkipUserLevel))
            screen.UserInfo.Skip();
        else if (Leave(ref m_IsSkipCharaLevelUp) && !screen.m_IsCharaExpGaugeAllFinished)
            screen.SkipExpAnimation();
    }

    /// <summary>Leaves out the whole rest of what runs.</summary>
    /// <returns>False when there is nothing to leave out.</returns>
    public bool Skip() => Take();

    public void OnClickRewardSkip()
    {
        if (Take() && !Leave(ref m_IsSkipMission))
            Leave(ref m_IsSkipReward);
    }

    bool Take()
    {
        if (m_ClickLock.IsOn || m_IsSkip)
            return false;
        return m_IsSkip = true;
    }

    /// <summary>False when that part is over.</summary>
    bool Leave(ref bool isOver)
    {
        if (isOver)
            return false;
        return isOver = m_ClickLock.IsOn = true;
    }
}
