namespace Tomoshibi.Gallery;

/// <summary>What moves on the home page: the street and who stands in it.</summary>
static class HomeScene
{
    [GalleryScene]
    static void Home()
    {
        PlaceScenes.Show(OutGameConst.mypage3DBackground_yoru);
        var canvas = Build.Canvas();
        var player = new Node("Player").Add<IllustrationPlayer>();
        player.Illustration = Resources.Load<Illustration>("AssetBundle/chara/motion_image/c01001");
        (player.TextureWidth, player.TextureHeight) = (2048, 2048);
        player.PlayTimeline("微笑", 0);
        Build.Place(canvas, "Navigator", -29f, -346f, 1474f, 1474f).Add<RawImage>().Source = player.Picture;
    }
}
