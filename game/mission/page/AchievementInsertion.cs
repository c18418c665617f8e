/*
 * Plays, one after another, the arrival of achievements that follow those just received. Collect
 * fills a queue from the screen's entries, and InsertAnimation, called once a frame, advances the
 * pair at its head by one step of a state machine. That pair stays in the queue until FINISH,
 * where the screen's list really gets the new entry; before that only rows and a stand-alone row
 * object are moved. Once the queue is empty, further calls do nothing.
 */
namespace Tomoshibi;

/// <summary>Under an achievement whose reward was taken, rows make room, and the next one of its series slides in. Distances are those of one frame.</summary>
sealed class AchievementInsertion(cDailyMissionUICtrl screen, cDailyMissionContentCtrl m_InsertObject,
    ScrollView view, Vector3 m_SlideSpeed, Vector3 m_InsertSpeed)
{
    /// <summary>So long the mark may take; a row that scrolled away never shows it.</summary>
    const float LongestWait = 3f;

    /// <summary>
    /// The order of running is not the order written here: INIT, WAIT_FOR_RECEVIEDMARK, MOVE_DOWN
    /// if the list has to scroll, SLIDE_INIT, SLIDE, INSERT, FINISH. The wait and SLIDE_INIT can go
    /// straight to FINISH when there is no row to animate.
    /// </summary>
    enum INSERT_ANIMATION_PHASE { INIT, MOVE_DOWN, WAIT_FOR_RECEVIEDMARK, SLIDE_INIT, SLIDE, INSERT, FINISH }

    readonly Queue<(AchievementVO Received, AchievementVO Next)> m_NewAchievements = new();
    readonly int m_ScrollUpFrame = game_const_mast_Proxy.Get_int("MISSION_REWARD_ANIMATION_SCROLL_SPEED");
    readonly float m_ScrollSpeedThreshold = game_const_mast_Proxy.Get_float("MISSION_REWARD_ANIMATION_SCROLL_SPEED_THRESHOLD");
    INSERT_ANIMATION_PHASE m_CurrentParse;
    float m_ScrollSpeed, m_ScrollUpTargetPos, m_TotalSideDistanceBuff, waitedFrom;
    cDailyMissionContentCtrl? received;

    public bool isAnimationFinish => m_NewAchievements.Count == 0;

    /// <summary>Each is queued once.</summary>
    public void Collect()
    {
        m_NewAchievements.Clear();
        m_CurrentParse = INSERT_ANIMATION_PHASE.INIT;
        foreach (var achievement in screen.Entries.Select(static entry => entry.Achievement).OfType<AchievementVO>())
            if (achievement is { IsAchieved: true, IsReceived: true, next_achievement_vo: { } next })
            {
                // The pair is kept here before the link is cut. With the link gone, a later
                // Collect passes over this achievement and does not insert the same follower
                // twice.
                m_NewAchievements.Enqueue((achievement, next));
                achievement.next_achievement_vo = null;
            }
    }

    public void InsertAnimation()
    {
        if (isAnimationFinish)
            return;
        var (achievement, next) = m_NewAchievements.Peek();
        switch (m_CurrentParse)
        {
            case INSERT_ANIMATION_PHASE.INIT:
                waitedFrom = Clock.Time;
                m_CurrentParse = INSERT_ANIMATION_PHASE.WAIT_FOR_RECEVIEDMARK;
                break;
            case INSERT_ANIMATION_PHASE.WAIT_FOR_RECEVIEDMARK:
                received = screen.m_ContentControllers.FirstOrDefault(row => row.Node.ActiveInScene && row.ThisAchievementVO == achievement);
                // If the mark has not ended in time, the movement is skipped, but FINISH still
                // puts the next achievement into the list.
                if (received != null && received.IsReceivedAnimeEnd())
                    AimAt(achievement);
                else if (Clock.Time - waitedFrom > LongestWait)
                    m_CurrentParse = INSERT_ANIMATION_PHASE.FINISH;
                break;
            case INSERT_ANIMATION_PHASE.MOVE_DOWN: Scroll(); break;
            case INSERT_ANIMATION_PHASE.SLIDE_INIT: Place(achievement, next); break;
            case INSERT_ANIMATION_PHASE.SLIDE: MakeRoom(); break;
            case INSERT_ANIMATION_PHASE.INSERT:
                m_InsertObject.Node.AnchoredPosition += new Vector2(m_InsertSpeed.X, m_InsertSpeed.Y);
                // The row starts one view width to the right, so the X speed must be negative for
                // this to end.
                if (m_InsertObject.Node.AnchoredPosition.X <= received!.Node.AnchoredPosition.X)
                    m_CurrentParse = INSERT_ANIMATION_PHASE.FINISH;
                break;
            case INSERT_ANIMATION_PHASE.FINISH:
                m_NewAchievements.Dequeue();
                m_InsertObject.Node.Active = false;
                // The follower goes directly below: a received entry at index 3 puts it at 4. If
                // the entry is no longer listed, the search gives -1 and the follower goes to 0.
                screen.Insert(GetAchieveAttainedItemIndex(achievement) + 1, next);
                m_CurrentParse = INSERT_ANIMATION_PHASE.INIT;
                break;
        }
    }

    int GetAchieveAttainedItemIndex(AchievementVO achievement) => screen.Entries.ToList().FindIndex(entry => entry.Achievement == achievement);

    /// <summary>The list only goes down, so that the row that follows is seen.</summary>
    void AimAt(AchievementVO achievement)
    {
        // A position of 1 is the top. Index 3 of 12 entries aims at 0.75; from the top, with 10
        // frames, that is a step of 0.025. A row above the present position gives a negative
        // speed, which a threshold of 0 or more sends straight to SLIDE_INIT.
        m_ScrollUpTargetPos = 1f - (float)GetAchieveAttainedItemIndex(achievement) / screen.Entries.Count;
        m_ScrollSpeed = (view.NormalizedPosition.Y - m_ScrollUpTargetPos) / m_ScrollUpFrame;
        m_CurrentParse = m_ScrollSpeed > m_ScrollSpeedThreshold ? INSERT_ANIMATION_PHASE.MOVE_DOWN : INSERT_ANIMATION_PHASE.SLIDE_INIT;
    }

    void Scroll()
    {
        var place = view.NormalizedPosition.Y;
        if (place > m_ScrollUpTargetPos)
            view.NormalizedPosition = view.NormalizedPosition with { Y = Math.Max(place - m_ScrollSpeed, 0f) };
        // The place was read before the move, so arrival is noticed on the following call. A view
        // that did not move also ends the phase, or it would wait here for good.
        if (place <= m_ScrollUpTargetPos || view.NormalizedPosition.Y == place)
            m_CurrentParse = INSERT_ANIMATION_PHASE.SLIDE_INIT;
    }

    void Place(AchievementVO achievement, AchievementVO next)
    {
        // Searched again, because the list may have scrolled since the wait and the row found then
        // may no longer show this achievement.
        received = screen.m_ContentControllers.FirstOrDefault(row => row.Node.ActiveInScene && row.ThisAchievementVO == achievement);
        if (received == null)
        {
            m_CurrentParse = INSERT_ANIMATION_PHASE.FINISH;
            return;
        }
        m_TotalSideDistanceBuff = m_InsertObject.Node.Size.Y;
        m_InsertObject.Node.Active = true;
        m_InsertObject.Init(next, screen);
        // Outside the view to the right and one row height below the received row, level with the
        // gap that MakeRoom opens.
        m_InsertObject.Node.AnchoredPosition = received.Node.AnchoredPosition + new Vector2(view.Node.Size.X, -m_TotalSideDistanceBuff);
        m_CurrentParse = INSERT_ANIMATION_PHASE.SLIDE;
    }

    void MakeRoom()
    {
        var from = received!.Node.AnchoredPosition.Y;
        foreach (var row in screen.m_ContentControllers.Where(row => row != received && row.Node.AnchoredPosition.Y < from))
            row.Node.AnchoredPosition += new Vector2(m_SlideSpeed.X, m_SlideSpeed.Y);
        // Counts the height still to be opened, so the Y speed must be negative: a height of 120
        // at -10 a frame takes 12 calls.
        m_TotalSideDistanceBuff += m_SlideSpeed.Y;
        if (m_TotalSideDistanceBuff <= 0f)
            m_CurrentParse = INSERT_ANIMATION_PHASE.INSERT;
    }
}
