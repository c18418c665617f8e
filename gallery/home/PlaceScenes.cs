/*
 * Loads a street from its bundle, copies the node inside and adds a Swing to its CameraCenter;
 * HomeScene calls Show as well, to get the street behind its figure.
 */
namespace Tomoshibi.Gallery;

static class PlaceScenes
{
    [GalleryScene]
    static void StreetByDay() => Show(OutGameConst.mypage3DBackground_hiru);

    [GalleryScene]
    static void StreetByNight() => Show(OutGameConst.mypage3DBackground_yoru);

    /// <summary>Straight from the bundle that the content server has; the camera swings from side to side.</summary>
    internal static void Show(string place)
    {
        var bundle = Path.Combine(Resources.Folder, "server", "Archive", AssetBundleConst._STR_PLATFORM_AND, AssetRules.Background3D.BundlePath(place));
        AssetBundleExtensions.CoLoadFromEncryptoFile(bundle).Completed += loaded =>
            Node.Copy(loaded!.Load<Node>(AssetRules.Background3D.AssetName(place))!).Find("CameraCenter")!.Add<Swing>();
    }

    sealed class Swing : Component
    {
        /// <summary>
        /// The sine stays between -1 and 1, so the camera turns at most 4 degrees to either side of
        /// straight ahead.
        /// </summary>
        protected override void Update() => Node.LocalEulerAngles = new(0f, MathF.Sin(Clock.Time) * 4f, 0f);
    }
}
