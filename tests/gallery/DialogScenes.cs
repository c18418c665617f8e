/*
 * Opens the common message dialog and the error dialog with fixed texts for the gallery. Each
 * scene goes through Open or OpenError, which put a Night component on a new node and leave the
 * opening call in its Shown action. Start runs that action, so the dialog comes up once the scene
 * is running and not while it is being built.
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
    /// Eight times the same two lines with a blank one after them, so there is far more text than
    /// in the other sizes.
    /// </summary>
    [GalleryScene]
    static void DialogLarge() => Open(CommonDialogCtrl.TYPE_LARGE, "旅のきまり", string.Concat(Enumerable.Repeat(Long, 8)), "ことわる", "", "みとめる");

    /// <summary>What a player sees when an answer is lost, and when the game can't go on.</summary>
    [GalleryScene]
    static void ErrorRetry() => OpenError("errors.server.connect");

    [GalleryScene]
    static void ErrorTitle() => OpenError("errors.session.expired");

    [GalleryScene]
    static void ErrorPlatform() => OpenError("OAUTH_CANCELED");

    static void OpenError(string code) => new Node("Night").Add<Night>().Shown = () =>
    {
        // The masters are loaded first here, since these scenes pass an error code and no finished
        // text.
        ExcelMasterUtil.mfLoadInternalAll();
        SA.m_APIErrorDialogCtrl.OpenErrorDialog(code, null, "", true);
    };

    static void Open(int type, string title, string message, string left, string center, string right)
    {
        new Node("Night").Add<Night>().Shown = () =>
        {
            var dialog = SA.m_CommonDialogCtrl;
            // An empty label switches its button off, so DialogNotice shows just the middle one.
            // All buttons do the same and close the dialog.
            dialog.OpenRq(type, title, message, left != "", left, dialog.CloseRq, center != "", center, dialog.CloseRq, right != "", right, dialog.CloseRq, true, true);
            if (left != "")
                dialog.SetLeftButtonImage(CommonDialogCtrl.BUTTON_TYPE_WHITE);
        };
    }

    sealed class Night : Component
    {
        /// <summary>
        /// Has to be set before Start runs. Both callers assign it right after Add.
        /// </summary>
        public Action Shown = null!;
        protected override void Start() => Shown();
    }
}
