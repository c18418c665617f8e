namespace Tomoshibi;

/// <summary>How many frames a second the game runs: thirty, or as many as there can be while it loads.</summary>
public static class FPSManager
{
    public const int DEFAULT_VSYNC_COUNT = 2;
    public const int DEFAULT_FPS = 30;
    public const int BATTLE_VSYNC_COUNT = 0;
    public const int LOADING_VSYNC_COUNT = 0;
    public const int LOADING_FPS = -1;

    public enum MODE { NON, NORMAL, BATTLE, LOADING }

    public static int FPS => Clock.TargetRate;

    public static void Init() => Use(DEFAULT_VSYNC_COUNT, DEFAULT_FPS);

    public static void Set(MODE mode)
    {
        if (mode == MODE.LOADING)
            Use(LOADING_VSYNC_COUNT, LOADING_FPS);
        else if (mode != MODE.NON)
            Use(DEFAULT_VSYNC_COUNT, DEFAULT_FPS);
    }

    static void Use(int vsync, int rate)
    {
        Clock.VSync = vsync;
        Clock.TargetRate = rate;
    }
}
