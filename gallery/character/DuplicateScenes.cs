/*
 * Plays the rank up dialog and the soul dialog with made-up rewards. Both scenes begin in the
 * Ready callback of WithTables and move on when the dialog's button is tapped. RankUps closes and
 * reopens its dialog in an endless coroutine, while Wicks keeps one open and changes its content.
 */
using System.Collections;

namespace Tomoshibi.Gallery;

/// <summary>What becomes of people who come a second time. Start with --installed.</summary>
static class DuplicateScenes
{
    /// <summary>One who rises twice, then another.</summary>
    [GalleryScene]
    static void RankUps()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        canvas.Add<WithTables>().Ready = () => canvas.Get<WithTables>()!.StartRoutine(Run());

        IEnumerator Run()
        {
            var dialog = Build.Copy<CharaRankUpDialogCtrl>("CommonUI/CharaRankUpDialogPrefab", canvas);
            // The round is c02350 at rank 1, c02350 at rank 2, then c00130 at rank 1.
            for (var i = 0; ; i = (i + 1) % 3)
            {
                // Fresh in each round, so an earlier tap can't end the next wait.
                var (isTapped, isLast) = (false, i == 2);
                dialog.SetButtonCallBack(() => isTapped = true);
                dialog.Setup(Reward(isLast ? "c00130" : "c02350", isLast ? 1 : i + 1), () => dialog.OpenRq(true));
                yield return Wait.Until(() => isTapped);
                dialog.CloseRq(!isLast);
                yield return Wait.Until(dialog.IsClose);
            }
        }
    }

    /// <summary>Three who can't rise any higher.</summary>
    [GalleryScene]
    static void Wicks()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        canvas.Add<WithTables>().Ready = () =>
        {
            var dialog = Build.Copy<CharaSoulDialogCtrl>("CommonUI/CharaSoulDialogPrefab", canvas);
            string[] people = ["c02350", "c00130", "c00570"];
            var next = 0;
            dialog.SetButtonCallBack(Show);
            dialog.Setup(Reward(people[next++], 3), () => dialog.OpenRq(dialog.RequestUpdate));

            void Show()
            {
                // next already points past the person on show, so the tap on the third finds 3 and
                // closes the dialog.
                if (next == people.Length)
                    dialog.CloseRq(null);
                else
                    dialog.Setup(Reward(people[next++], 3), dialog.RequestUpdate);
            }
        };
    }

    /// <summary>
    /// The second rank is one higher but at most 3: rank 1 gives 2, and rank 3 stays 3.
    /// </summary>
    static CharaRewardVO Reward(string id, int rank) => new("chara", false, 1, "", id, "soul", 0, rank, Math.Min(rank + 1, 3), [], 0, 0);
}
