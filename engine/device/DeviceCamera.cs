using SDL;
using static SDL.SDL3;

namespace Tomoshibi.Engine;

/// <summary>A camera of the machine. Without one, the list is empty and nothing starts.</summary>
public sealed unsafe class DeviceCamera
{
    SDL_Camera* camera;
    Texture? picture;

    /// <summary>By name; one that doesn't say where it looks is taken to look at the player.</summary>
    public static IReadOnlyList<(string Name, bool IsFront)> All
    {
        get
        {
            List<(string, bool)> all = [];
            using var cameras = List();
            for (var i = 0; cameras != null && i < cameras.Count; i++)
                all.Add((SDL_GetCameraName(cameras[i]) ?? "", IsFront(cameras[i])));
            return all;
        }
    }

    public bool IsOpen => camera != null;
    /// <summary>The player was asked, and said no.</summary>
    public bool IsRefused => camera != null && (int)SDL_GetCameraPermissionState(camera) < 0;

    /// <summary>What the camera sees now; null until its first picture, which also needs the player's leave.</summary>
    public Texture? Picture
    {
        get
        {
            Take();
            return picture;
        }
    }

    /// <summary>The player sees himself as in a mirror.</summary>
    public bool IsMirrored { get; private set; }
    /// <summary>Degrees by which the picture must be turned to stand upright; a desktop's camera is fixed.</summary>
    public int Angle => 0;

    public bool Start(string name)
    {
        Stop();
        using var cameras = List();
        for (var i = 0; cameras != null && i < cameras.Count; i++)
        {
            if (SDL_GetCameraName(cameras[i]) != name)
                continue;
            camera = SDL_OpenCamera(cameras[i], null);
            IsMirrored = IsFront(cameras[i]);
            break;
        }
        return camera != null;
    }

    public void Stop()
    {
        if (camera != null)
            SDL_CloseCamera(camera);
        camera = null;
        picture = null;
    }

    static bool IsFront(SDL_CameraID camera) => SDL_GetCameraPosition(camera) != SDL_CameraPosition.SDL_CAMERA_POSITION_BACK_FACING;

    static SDLArray<SDL_CameraID>? List() =>
        Window.IsOpen && SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_CAMERA) ? SDL_GetCameras() : null;

    void Take()
    {
        if (camera == null)
            return;
        ulong time;
        var frame = SDL_AcquireCameraFrame(camera, &time);
        if (frame == null)
            return;
        var rgba = SDL_ConvertSurface(frame, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888);
        SDL_ReleaseCameraFrame(camera, frame);
        if (rgba == null)
            return;
        var pixels = new byte[rgba->w * rgba->h * 4];
        for (var row = 0; row < rgba->h; row++)
            new ReadOnlySpan<byte>((byte*)rgba->pixels + row * rgba->pitch, rgba->w * 4).CopyTo(pixels.AsSpan(row * rgba->w * 4));
        if (picture is null || picture.Width != rgba->w || picture.Height != rgba->h)
            picture = new(rgba->w, rgba->h);
        picture.SetPixels(0, 0, rgba->w, rgba->h, pixels);
        SDL_DestroySurface(rgba);
    }
}
