/*
 * Plays the victory animation once, with its sounds, and reports when it ends. Init must come
 * before PlaySpine, as it fetches the skeleton and hooks up the callback. The sounds run on a
 * timed routine of their own, not on events of the animation.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>A whole room is won: a word is cut into the dark, stroke by stroke.</summary>
public sealed class ContinualBattleRoomTotalSuppressionViewCtrl : Component
{
    const string TOTAL_SUPPRESSION_ANIM = "conquer";
    const float KANJI_DELAY_SE_INTERVAL = 0.295f, SLASH_SE_INTERVAL = 0.575f;
    const int Strokes = 4;

    Skeleton? m_SpineState;
    Action? m_CompleteCallback;

    public void Init(Action? completeCallback)
    {
        if (m_SpineState == null)
            m_SpineState = Get<Skeleton>();
        if (completeCallback is null)
            return;
        m_CompleteCallback = completeCallback;
        // Removing the handler first leaves it attached just once, however often Init is called.
        m_SpineState!.Completed -= Complete;
        m_SpineState.Completed += Complete;
    }

    public void PlaySpine()
    {
        m_SpineState!.Play(0, TOTAL_SUPPRESSION_ANIM, false);
        StartRoutine(Sound());
    }

    void Complete(SkeletonTrack track)
    {
        m_SpineState!.Completed -= Complete;
        var complete = m_CompleteCallback;
        // Cleared before the call, so the callback may itself call Init with a new one without
        // losing it.
        m_CompleteCallback = null;
        complete?.Invoke();
    }

    static IEnumerator Sound()
    {
        SA.m_SoundManagerCtrl.PlaySE("se537", 1f, 1f);
        // The four stroke sounds end at 4 x 0.295 = 1.18 seconds, and the final slash follows at
        // about 1.755; changing the animation's timing means changing these constants too.
        for (var i = 0; i < Strokes; i++)
        {
            yield return Wait.Seconds(KANJI_DELAY_SE_INTERVAL);
            SA.m_SoundManagerCtrl.PlaySE("se004_a", 1f, 1f);
        }
        yield return Wait.Seconds(SLASH_SE_INTERVAL);
        SA.m_SoundManagerCtrl.PlaySE("se004_b", 1f, 1f);
    }
}
