/*
 * Plays the battle's screen capture effects on the running fight until it is over. Run initialises
 * the effect once and then goes through the blends, showing the break, the single cut and the
 * triple cut in each.
 */
using System.Collections;
using Tomoshibi.BattleDefine;
using static Tomoshibi.Gallery.GalleryFight;

namespace Tomoshibi.Gallery;

/// <summary>What happens to the whole picture.</summary>
static class ScreenPieceScenes
{
    /// <summary>The picture breaks, is cut once and twice, and shows itself without colours.</summary>
    [GalleryScene]
    static void BattleScreenPieces()
    {
        InFight(Run);

        static IEnumerator Run()
        {
            var pieces = Battle.m_BattleUI.ScreenCaptureEffect;
            pieces.Init(true, false);
            while (!IsOver)
            {
                // Three blends with three effects of 3 seconds each make a round of 27 seconds.
                foreach (var look in (BLEND[])[BLEND.ALPHA, BLEND.MONO, BLEND.SEPIA])
                {
                    pieces.Blend(look);
                    pieces.ResetBreak(1.5f);
                    yield return Wait.Seconds(3f);
                    pieces.ResetSlash(1.5f, 0.1f, 0.35f, default);
                    yield return Wait.Seconds(3f);
                    pieces.ResetThreeSlash(1.5f, 0.1f, -12f, default, 90f, 1f);
                    yield return Wait.Seconds(3f);
                }
            }
        }
    }
}
