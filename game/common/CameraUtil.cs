/*
 * Scales window coordinates to the size of a parent node, with the origin in the middle.
 */
namespace Tomoshibi;

/// <summary>Puts marks of the battle screen over places in the world.</summary>
public static class CameraUtil
{
    public static Vector2 WorldPosToCanvasLocalPosForBattle(Camera camera, Canvas scaler, Vector3 worldPos, Node parent, bool correction = false)
    {
        var screen = camera.WorldToScreen(worldPos);
        return ScreenPosToCanvasLocalPosForBattle(camera, scaler, new(screen.X, screen.Y), parent, correction);
    }

    /// <summary>
    /// With a window 1920 wide and a parent 960 wide, X 1440 gives (1440 - 960) * 960 / 1920 = 240.
    /// </summary>
    public static Vector2 ScreenPosToCanvasLocalPosForBattle(Camera camera, Canvas scaler, Vector2 screenPos, Node parent, bool correction = false) =>
        new((screenPos.X - Window.Width / 2) * parent.Size.X / Window.Width, (screenPos.Y - Window.Height / 2) * parent.Size.Y / Window.Height);
}
