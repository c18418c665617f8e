/*
 * Shows a help dialog that comes back whenever it is closed, and speech balloons on both sides of
 * the screen. The help needs the table of game constants, so its scene starts the loading and an
 * Opener watches for the end before it calls Init. The balloons need no such wait: each is placed
 * at once and played later by its own timer.
 */
namespace Tomoshibi.Gallery;

static class HelpScenes
{
    [GalleryScene]
    static void SpecialHelp()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        OutGameUtility.ChangeGlimmetInitialized();
        game_const_mast_Proxy.mfLoadAsync();
        canvas.Add<Opener>().Help = Build.Copy<SpecialCharaChangeHelpDialogCtrl>("common/special_help", canvas);
    }

    /// <summary>Words over the heads of the player's people and of others.</summary>
    [GalleryScene]
    static void BalloonPopups()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        foreach (var (index, text) in new[] { "まかせて！", "灯りはこちらにあります。", "すこし休んでから行きましょうか。" }.Index())
            foreach (var isSelf in new[] { true, false })
            {
                var balloon = Build.Copy<BalloonPopupCtrl>("CommonUI/BalloonPopupPrefab", canvas);
                // Both sides share the index, so a pair stands at one height: 150, 20 and -110 for
                // the three texts.
                balloon.Node.AnchoredPosition = new(isSelf ? -310 : 310, 150 - index * 130);
                // Lower pairs start later, at 0.2, 0.35 and 0.5 seconds, so that they don't pop up
                // together.
                balloon.CallLater(() => balloon.PlayBalloonPopup(text, isSelf), 0.2f + index * 0.15f, 3f);
            }
    }

    sealed class Opener : Component
    {
        public SpecialCharaChangeHelpDialogCtrl Help = null!;
        bool begun;

        /// <summary>
        /// Init runs in one frame and OpenRq in a later one at the earliest, because the second
        /// branch needs begun. After that the dialog opens again each time it is loaded and found
        /// closed, which makes closing it repeatable.
        /// </summary>
        protected override void Update()
        {
            if (!begun && game_const_mast_Proxy.mfIsLoadFinish())
            {
                begun = true;
                Help.Init(Help.CloseRq, false);
            }
            else if (begun && Help.IsCompletedLoad && Help.IsClose())
                Help.OpenRq();
        }
    }
}
