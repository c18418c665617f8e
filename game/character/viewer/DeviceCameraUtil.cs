using System.Globalization;

namespace Tomoshibi;

/// <summary>The machine's cameras, and the player's folder of pictures.</summary>
public static class DeviceCameraUtil
{
    const string ShutterSE = "shutter";

    /// <summary>Why the last picture could not be kept; empty when it was.</summary>
    public static string m_ErrorLog { get; set; } = "";

    public static bool HasDeviceCamera => DeviceCamera.All.Count > 0;

    /// <summary>Keeps what the last frame showed. Never throws: whoever has hidden the interface for it must bring it back.</summary>
    public static void TakeScreenshot()
    {
        m_ErrorLog = "";
        try
        {
            SaveImageToGallery(Display.Capture(), Clock.Now.ToString("yyMMddhhmmss", CultureInfo.InvariantCulture));
            PlayShutterSound();
        }
        catch (Exception exception)
        {
            SetErrorLog(exception.Message);
        }
    }

    static void SetErrorLog(string errorDescription)
    {
        m_ErrorLog = errorDescription;
        Log.Warning($"screenshot: {errorDescription}");
    }

    static void PlayShutterSound() => SA.m_SoundManagerCtrl.PlaySE(ShutterSE);

    /// <summary>Two pictures may have the same title.</summary>
    static void SaveImageToGallery(byte[] picture, string title)
    {
        if (picture.Length == 0)
            throw new IOException("nothing was drawn");
        var folder = Device.PicturesFolder;
        var path = Path.Combine(folder, title + ".png");
        for (var copy = 2; File.Exists(path); copy++)
            path = Path.Combine(folder, $"{title} ({copy}).png");
        Files.WriteWhole(path, picture);
    }
}
