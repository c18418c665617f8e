/*
 * Opens the shared message and error dialogs with texts of several lengths and with different sets
 * of buttons. Most scenes hang a Night component on a fresh node and put their opening code into
 * its Shown callback, which runs when the component starts. The dialogs come from SA and aren't
 * built here, so a dialog that follows another reuses the same object and has to close it first.
 * The last kind of scene opens nothing: its component throws in each frame, to show how the game
 * takes that.
 */
namespace Tomoshibi.Gallery;

/// <summary>The message dialog in its sizes.</summary>
static class DialogScenes
{
    const string Long = "灯りは北の峠まで届きました。\nここから先は、影の濃い夜が続きます。\n\n";

    [GalleryScene]
    static void DialogSmall() => Open(CommonDialogCtrl.TYPE_SMALL, "", "通信がとぎれました。\nもういちどためしますか？", "やめる", "", "ためす");

    [GalleryScene]
    static void DialogThree() => Open(CommonDialogCtrl.TYPE_SMALL, "", "この灯りをどうしますか？", "しまう", "わたす", "ともす");

    [GalleryScene]
    static void DialogNotice() => Open(CommonDialogCtrl.TYPE_MIDDLE, "お知らせ", "ただいま灯台の手入れをしています。\n夜明けまでお待ちください。", "", "とじる", "");

    /// <summary>
    /// The text is repeated eight times. One piece is two lines and a blank one, so the dialog gets
    /// 24 lines and has to cope with more than a short message.
    /// </summary>
    [GalleryScene]
    static void DialogLarge() => Open(CommonDialogCtrl.TYPE_LARGE, "旅のきまり", string.Concat(Enumerable.Repeat(Long, 8)), "ことわる", "", "みとめる");

    /// <summary>Each button opens the next dialog while its own is still there.</summary>
    [GalleryScene]
    static void DialogAfterDialog()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var told = Build.Label(canvas, "まだ灯っていない", 0, 330, 26);
        new Node("Night").Add<Night>().Shown = Ask;

        // Ask and ShowRules name each other as the next step, so a player can go back and forth
        // without end. Only the two outer answers leave the ring, by adding a word to the label.
        void Ask() => Show(CommonDialogCtrl.TYPE_SMALL, "", "灯りを峠まで運びますか？", "やめる", () => told.Value += "・やめた", "はこぶ", ShowRules);
        void ShowRules() =>
            Show(CommonDialogCtrl.TYPE_LARGE, "旅のきまり", string.Concat(Enumerable.Repeat(Long, 8)), "もどる", Ask, "みとめる", () => told.Value += "・運んだ");

        static void Show(int type, string title, string message, string left, Action leftTapped, string right, Action rightTapped)
        {
            var dialog = SA.m_CommonDialogCtrl;
            dialog.OpenRq(type, title, message, true, left, After(leftTapped), false, "", null, true, right, After(rightTapped), true, true);

            // Wraps a button's action so that the dialog closes before the next step runs. The
            // order matters because the next step may open the same dialog object: closing
            // afterwards would close the one just opened. A tap on the right button of the
            // question thus runs CloseRq, then ShowRules, which calls OpenRq.
            Action After(Action next) => () =>
            {
                dialog.CloseRq();
                next();
            };
        }
    }

    /// <summary>What a player sees when an answer is lost, and when the game can't go on.</summary>
    [GalleryScene]
    static void ErrorRetry() => OpenError("errors.server.connect");

    [GalleryScene]
    static void ErrorTitle() => OpenError("errors.session.expired");

    [GalleryScene]
    static void ErrorPlatform() => OpenError("OAUTH_CANCELED");

    /// <summary>Every frame of this scene fails, so after a second the title comes, with a word about it.</summary>
    [GalleryScene]
    static void Broken() => new Node("Night").Add<Fault>();

    sealed class Fault : Component
    {
        protected override void Start()
        {
            // The tables are loaded once at the start, ahead of the failing frames.
            MemberProxy.LoadServerDefine();
            ExcelMasterUtil.mfLoadInternalAll();
        }

        /// <summary>As a page that begins to show, fails, and begins again.</summary>
        protected override void Update()
        {
            // Has to stand before the throw, which ends the method. The loading cover is therefore
            // asked to close in each frame, as a page would do that begins to show.
            SA.m_ChangeViewLoadingCtrl.CloseRq();
            throw new InvalidOperationException("a fault on purpose");
        }
    }

    static void OpenError(string code) => new Node("Night").Add<Night>().Shown = () =>
    {
        // The tables are loaded before the dialog opens, so that they are there when it is given
        // the error code.
        ExcelMasterUtil.mfLoadInternalAll();
        SA.m_APIErrorDialogCtrl.OpenErrorDialog(code, null, "", true);
    };

    static void Open(int type, string title, string message, string left, string center, string right)
    {
        new Node("Night").Add<Night>().Shown = () =>
        {
            var dialog = SA.m_CommonDialogCtrl;
            // A button is switched on only if its label isn't empty. With "", "とじる" and "" the
            // dialog shows the middle button alone. Whichever buttons there are, a tap just closes
            // the dialog.
            dialog.OpenRq(type, title, message, left != "", left, dialog.CloseRq, center != "",
                center, dialog.CloseRq, right != "", right, dialog.CloseRq, true, true);
            // The picture is changed after OpenRq, and only where there is a left button to
            // change.
            if (left != "")
                dialog.SetLeftButtonImage(CommonDialogCtrl.BUTTON_TYPE_WHITE);
        };
    }

    sealed class Night : Component
    {
        /// <summary>
        /// Must be set before the component starts, as Start calls it without a check for null. The
        /// scenes do so in the same statement that adds the component.
        /// </summary>
        public Action Shown = null!;
        protected override void Start() => Shown();
    }
}
