/*
 * Opens the review dialog over a backdrop once WithTables calls Ready; each callback it gets is
 * its own CloseRq, so whichever one it calls just closes it.
 */
namespace Tomoshibi.Gallery;

static class HomePartsScenes
{
    /// <summary>The request for a word in the store.</summary>
    [GalleryScene]
    static void ReviewDialog()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        canvas.Add<WithTables>().Ready = () =>
        {
            var dialog = Build.Copy<MyPageConfirmReviewDialog>("home/review_dialog", canvas);
            dialog.Node.Active = true;
            dialog.Init(dialog.CloseRq, dialog.CloseRq, dialog.CloseRq);
            dialog.OpenRq();
        };
    }
}
