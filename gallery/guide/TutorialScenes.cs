/*
 * Puts the tutorial's windows over a still page, where each scene differs only in the callback it
 * hands to Show. Show builds a canvas with a backdrop and a button and adds an Opener, which
 * starts two table loads, polls them each frame, then loads the manager's prefab and runs the
 * callback with SA.m_TutorialManager. A callback can therefore count on tables and prefab being
 * there. Guide and Signpost go on to start endless coroutines on that manager.
 */
using System.Collections;

namespace Tomoshibi.Gallery;

/// <summary>What teaches the player, over a page that waits.</summary>
static class TutorialScenes
{
    /// <summary>Who speaks changes every three seconds; each says more than the last.</summary>
    [GalleryScene]
    static void Guide() => Show(static manager => manager.StartRoutine(Speak(manager)));

    /// <summary>The pages about people. Start with --installed, or their pictures are missing.</summary>
    [GalleryScene]
    static void HelpPages() => Show(static manager => manager.InitScrollWindow(TutorialManager.CATEGORY.CHARAINFO));

    /// <summary>Start with --installed, or its icon waits.</summary>
    [GalleryScene]
    static void Reward() => Show(static manager =>
    {
        manager.TutorialRewardWindowCtrl.Init(new SilverCoinRewardVO("silver_coin", false, 0, "", 300));
        manager.TutorialRewardWindowCtrl.OpenRq();
    });

    /// <summary>Somebody stands before a signpost for three seconds out of five.</summary>
    [GalleryScene]
    static void Signpost() =>
        Show(static manager => manager.StartRoutine(Read(Build.Copy<TutorialSideboardWindowCtrl>("Tutorial/TutorialSideboardWindow", manager.Node))));

    static IEnumerator Read(TutorialSideboardWindowCtrl board)
    {
        while (true)
        {
            board.Open("峠をこえると、灯りのない村です。", "影を三体、はらいましょう");
            // Hold stands in the loop's iterator place, so it is called once after each frame that
            // passes, for three units of Clock.Time. The wait of two below completes the cycle of
            // five, and the next round opens the board anew.
            for (var until = Clock.Time + 3f; Clock.Time < until; board.Hold())
                yield return null;
            yield return Wait.Seconds(2f);
        }
    }

    static IEnumerator Speak(TutorialManager manager)
    {
        manager.TutorialTapIcon.SetActive(true);
        // The name is the one Show gives to the plate beside the manager. If it is changed there,
        // Find has nothing to return and reading Position throws.
        manager.TutorialTapIcon.SetPosition(manager.Node.Parent!.Find("Button")!.Position, new(40f, -40f, 0f));
        // The four signs share one height, y = -250, and differ only in x.
        foreach (var (sign, x) in new[] { (manager.TutorialVirtualPadIcon, -500f), (manager.TutorialDashIcon, -270f),
            (manager.TutorialDangerIcon, -90f), (manager.TutorialMiniTapIcon, 560f) })
        {
            sign.Active = true;
            sign.LocalPosition = new(x, -250f, 0f);
        }
        manager.TutorialTouchScreenCtrl.SetActive(true);
        manager.TutorialTouchScreenCtrl.ActiveTapObject();
        (TutorialGuideWindowCtrl.Chara Who, string Line, TutorialGuideWindowCtrl.AddImage Sign)[] lines =
        [
            (TutorialGuideWindowCtrl.Chara.C00570, "灯りを動かして、歩いてみよう！", TutorialGuideWindowCtrl.AddImage.AttackButton),
            (TutorialGuideWindowCtrl.Chara.C01000, "困ったときは、めあての札を見てください。\\nつぎにすることが書いてあります。", TutorialGuideWindowCtrl.AddImage.None),
            (TutorialGuideWindowCtrl.Chara.C01630, "あわてるな。\\n石は逃げん。\\nゆっくり行こう。", TutorialGuideWindowCtrl.AddImage.None),
            (TutorialGuideWindowCtrl.Chara.C02350, "潮が変わるわ。", TutorialGuideWindowCtrl.AddImage.None),
            (TutorialGuideWindowCtrl.Chara.C00010, "お日さまはねえ、\\nそりゃあまぶしかったんだよ。", TutorialGuideWindowCtrl.AddImage.None),
        ];
        // There is no end condition; the remainder brings the index back, so with five lines (4 +
        // 1) % 5 gives 0. The window is not closed between lines, each Open simply replaces what
        // the last one set.
        for (var i = 0; ; i = (i + 1) % lines.Length)
        {
            manager.GuideWindow.Open(lines[i].Line, lines[i].Who, lines[i].Sign, "このしるしにふれると、灯りをふります。", 0f, true);
            yield return Wait.Seconds(3f);
        }
    }

    static void Show(Action<TutorialManager> begin)
    {
        var canvas = Build.Canvas();
        _ = Build.Copy("common/backdrop", canvas);
        var button = Build.Copy("common/plate_main", canvas);
        (button.Name, button.AnchoredPosition) = ("Button", new(120f, -60f));
        // Begin is read only in the callback of LoadUIPrefab, so it can be set after the component
        // has been added.
        canvas.Add<Opener>().Begin = begin;
    }

    sealed class Opener : Component
    {
        public Action<TutorialManager>? Begin;

        protected override void Start()
        {
            text_mast_Proxy.mfLoadAsync();
            tutorial_outgame_mast_Proxy.mfLoadAsync();
        }

        protected override void Update()
        {
            // Both tables must have arrived; until then each frame ends here and the next one asks
            // again.
            if (!text_mast_Proxy.mfIsLoadFinish() || !tutorial_outgame_mast_Proxy.mfIsLoadFinish())
                return;
            // Switched off before the prefab is requested, or the next Update would pass the check
            // above and load it a second time.
            Enabled = false;
            TutorialManager.LoadUIPrefab(Node, () => Begin!(SA.m_TutorialManager));
        }
    }
}
