namespace Tomoshibi.Gallery;

static class RadarScenes
{
    /// <summary>All values at their highest, different ones, and one below the width of the rim.</summary>
    [GalleryScene]
    static void Radar()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        float[][] charts = [[1, 1, 1, 1, 1, 1], [0.9f, 0.5f, 0.7f, 0.3f, 0.8f, 0.6f], [1f, 0.02f, 1f, 0.4f, 2f, -1f]];
        foreach (var (i, rates) in charts.Index())
        {
            var chart = Build.Copy<RadarChart>("gallery/radar", canvas);
            chart.Node.AnchoredPosition = new((i - 1) * 400, 0);
            chart.SetParamRate(rates);
        }
    }
}
