/*
 * Shows the result of a race against each other in three steps: Begin starts the coin animation,
 * AwaitCoins waits for its end or a tap, and End goes on once ResultTopPlayers has shown its
 * dialog. SQ_QuestResultCtrl calls them by mode.
 */
using static Tomoshibi.SQ_QuestResultCtrl;

namespace Tomoshibi;

/// <summary>After a race against each other: coins pile up, and whoever did best at something is told.</summary>
public sealed class ResultRace(SceneModes<MODE> mode, ResultPace pace, QuestResultScreenCtrl screen)
{
    public void Begin()
    {
        screen.SetPvp2SkipButtonEnable(true);
        pace.Listen();
        screen.StartPvPAnimation();
        mode.Change(MODE.QUEST_RESULT_PVP_EFFECT_LOOP);
    }

    public void AwaitCoins()
    {
        if (screen.IsFrameIn((int)QuestResultScreenCtrl.CONTENTS.MISSION))
            return;
        // A tap brings the animation to its end at once; either way Listen then clears the tap, so
        // it doesn't skip what comes next.
        if (pace.m_IsSkip)
            screen.SkipChangePvp();
        else if (!screen.IsFinishChangePvp())
            return;
        screen.SetPvp2SkipButtonEnable(false);
        pace.Listen();
        mode.Change(MODE.QUEST_RESULT_PVP_LOAD_INIT);
    }

    public void End()
    {
        screen.OnClickPvpNextButtonEnable();
        screen.SetActivePvpTapToNext(true);
        mode.Change(SVO.m_QuestRegisterResponseVO.GotEventPoint() > 0 ? MODE.EVENT_POINT_GET_DIALOG_OPEN : MODE.QUEST_RESULT_COMPLETION_INIT);
    }
}
