/*
 * Puts the pieces of story telling on a canvas, in three scenes that stand apart and share only
 * Make, which copies a template and hands back the component wanted from it. The window scene
 * keeps its place in a counter that its local function reads and raises with each tap. The pieces
 * scene builds its parts once and leaves them to their own callbacks. The settings scene does its
 * work in a Ready callback, because it reads a stored preference and wires handlers to a dialog
 * that has to exist first.
 */
namespace Tomoshibi.Gallery;

/// <summary>What stories are told with.</summary>
static class StoryScenes
{
    /// <summary>Windows of all sizes, one after the other with each tap.</summary>
    [GalleryScene]
    static void StoryWindows()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas).TakesTouches = true;
        var window = Make<AdventureMessageCtrl>("story/message_frame", canvas);
        var second = Make<AdventureMessageOne>("story/message_one", canvas);
        second.Node.AnchoredPosition = new(0f, 560f);
        var count = 0;

        // Called once by hand so that a window stands there before the first tap; later calls come
        // from the button on the backdrop.
        Next();
        canvas.Find("Backdrop")!.Add<Button>().Clicked = Next;

        void Next()
        {
            // The counter is raised only in the switch below, after its value has been taken, so
            // both windows see the same number. With count at 5, kind is 1 here and the switch
            // takes case 1 as well.
            var kind = (AdventureMessageOne.eMwinType)(count % 4);
            // The second window is reset before it is set up again, because the same object serves
            // each tap and would otherwise go from one kind straight into the next.
            second.mfReset();
            second.mfSetWindowEnable((int)kind);
            second.mfSetMessage(0, "灯りはここにあります。", "あか");
            second.mfOpenRq();
            switch (count++ % 4)
            {
                case 0:
                    // The doubled backslash puts a backslash and the letter n into the text, not a
                    // line break. Turning that pair into a new line is left to the window.
                    window.PlayMessage("夜が長い。\\nでも、道はまだ続いています。\\n灯りを高くかかげて、行きましょう。");
                    window.mfSetTalkName("ミオ", AdventureMessWindowSize.eMwinIdt.eIdt3, false, ScriptCommandConst.WindowType.normal);
                    break;
                case 1:
                    window.PlayMessage("いちにさんしごろくしちはちきゅうじゅう、いちにさんしごろくしち、\\nそして次の行へ。");
                    window.mfSetTalkName("夜明けをはこぶひと", AdventureMessWindowSize.eMwinIdt.eIdt2, true, ScriptCommandConst.WindowType.normal);
                    break;
                case 2:
                    window.PlayMessage("ひとことだけ。");
                    window.mfSetWindowEnable(0, AdventureMessWindowSize.eMwinSize.eSize20,
                        AdventureMessWindowSize.eMwinIdt.eIdt2, AdventureMessWindowSize.eMwinPos.ePosL);
                    window.mfShakeRq(60);
                    break;
                // Takes the remainder 3, the last of the four. This case resets the window before
                // it sets the big message, since the same window has just shown the three cases
                // before it.
                default:
                    window.mfReset();
                    window.mfSetBigMessage(0, "灯れ！", "");
                    window.mfSetWindowEnable(0, AdventureMessWindowSize.eMwinSize.eSize20,
                        AdventureMessWindowSize.eMwinIdt.eIdt2, AdventureMessWindowSize.eMwinPos.ePosT);
                    break;
            }
        }
    }

    /// <summary>Marks, running titles, buttons and small effects.</summary>
    [GalleryScene]
    static void StoryPieces()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var told = Build.Label(canvas, "さわってみよう", 0, 320, 26);

        var mark = Make<GoNextCtrl>("story/next_mark", canvas, -400, 200);
        mark.mfOpenRq();
        // Both ends are included, so the last constant gets a mark too. The constant also gives
        // the place: each step up moves the mark 100 to the right, from -300 for a value of 0.
        for (var who = GoAutoCtrl.IMAGE_CHARA_TALK; who <= GoAutoCtrl.IMAGE_TOGAKI; who++)
        {
            var more = Make<GoAutoCtrl>("story/next_mark_who", canvas, -300 + 100 * who, 200);
            more.SwitchImage(who);
            more.mfOpenRq();
        }

        foreach (var (y, title) in new[] { (80f, "短い題"), (20f, "とても長いので、枠の中を走っていく物語の題") })
        {
            var telop = Make<TelopCtrl>("common/telop", canvas, -300, y);
            // The title goes in before Play, so that the run begins with the text it is to show:
            // one title short, one too long for its frame.
            telop.GetInChildren<Text>()!.Value = title;
            telop.Play();
        }

        var flip = Make<Button2ImgCtrl>("story/flip_button", canvas, 200, 200);
        flip.SetOnPointerClickCallback(flip.FlipImages);
        var row = Make<ScrViewNodeBoardCtrl>("story/script_row", canvas, 260, 50);
        row.m_AdventureScrName.Value = "峠の灯り・第一夜";
        // The name is read here, once, and handed over with the callback. The row must therefore
        // have its text already, and a later change of the text would not reach the label.
        row.m_AdventureScrButton.SetOnPointerClickCallback(name => told.Value = name, row.m_AdventureScrName.Value);

        Make<DelayEffectCreater>("story/hearts", canvas, 0, -200);
    }

    /// <summary>The cross hides the settings, a tap on the night brings them back.</summary>
    [GalleryScene]
    static void StorySettings()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas).TakesTouches = true;
        var told = Build.Label(canvas, "", 0, 0, 30);
        // The dialog and both handlers are made inside the callback, so a tap on the backdrop
        // can't ask for settings that don't exist yet.
        canvas.Add<WithTables>().Ready = () =>
        {
            var settings = Make<AdventureSettingsUICtrl>("story/settings", canvas);
            // Starts from the stored speed; without a stored one, NORMAL is the fallback.
            settings.Init((AdventureConst.MessageSpeed)Preferences.GetInt(OutGameConst.settingAdvMessageSpeedPrefsKey,
                (int)AdventureConst.MessageSpeed.NORMAL));
            settings.InitEmoteAnimation([]);
            settings.CloseButton.SetOnPointerClickCallback(() =>
            {
                settings.SetActiveAndSaveSettings(false);
                // Read after the call that closes and saves, to set the dialog's own value beside
                // the stored one. A -1 in second place means that nothing is stored under the key.
                told.Value = $"{settings.m_MessageSpead} {Preferences.GetInt(OutGameConst.settingAdvMessageSpeedPrefsKey, -1)}";
            });
            canvas.Find("Backdrop")!.Add<Button>().Clicked = () => settings.SetActiveAndSaveSettings(true);
        };
    }

    /// <summary>
    /// Copies a template and returns its T, which must sit on the top node of the copy, since
    /// children aren't searched.
    /// </summary>
    static T Make<T>(string template, Node parent, float? x = null, float? y = null) where T : Component
    {
        var node = Build.Copy(template, parent);
        // The place changes only when both numbers are given. With one or none, the copy keeps the
        // position its template gave it.
        if (x is { } right && y is { } up)
            node.AnchoredPosition = new(right, up);
        return node.Get<T>()!;
    }
}
