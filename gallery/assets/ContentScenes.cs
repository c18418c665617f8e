namespace Tomoshibi.Gallery;

static class ContentScenes
{
    /// <summary>Fetches all packs of the content server. Ended at any moment, it goes on at the next start.</summary>
    [GalleryScene]
    static void Packs()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        SVO.fileListName ??= "v1";
        canvas.Add<PackLoad>().Line = Build.Label(canvas, "", 0, 0, 28);
    }
}
