namespace Tomoshibi;

/// <summary>Starts the platform's library, and tells it when the game rests, returns and ends.</summary>
public class GlimmetInitializer : Component
{
    static GlimmetInitializer? instance;
    static bool initialized;

    [Wired(Optional = true)] int serverMode = (int)GlimmetSystem.ServerMode.PRODUCTION;
    [Wired(Optional = true)] GlimmetSystem.PaymentType paymentType = GlimmetSystem.PaymentType.V1;
    string glimmetGameId = ServerSettings.Get("sdk.gameId");
    string glimmetCommonKey = ServerSettings.Get("sdk.commonKey");

    protected override void Awake()
    {
        if (instance == null)
            instance = this;
    }

    protected override void Start()
    {
        if (!ReferenceEquals(instance, this))
            return;
        InitializeOnStart();
        GlimmetSystem.Resume();
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            GlimmetSystem.Pause();
        else
            GlimmetSystem.Resume();
    }

    protected override void OnQuit() => GlimmetSystem.Finish();

    protected override void OnDestroy()
    {
        if (ReferenceEquals(instance, this))
            (instance, initialized) = (null, false);
    }

    public virtual void InitializeOnStart()
    {
        if (Initialize() == 0)
        {
            Log.Info("Finished Glimmet initialization.");
            return;
        }
        Log.Error("Can't initialize Glimmet or Pirouk. May use debug build on production environment?");
        Device.Quit();
    }

    public static bool IsInitialized() => initialized;

    public static int Initialize() => Initialize(instance!.serverMode, instance.glimmetGameId, instance.glimmetCommonKey, instance.paymentType);

    public static int Initialize(int serverMode, string gameId, string commonKey, GlimmetSystem.PaymentType paymentType)
    {
        if (!initialized)
            initialized = GlimmetSystem.Initialize((GlimmetSystem.ServerMode)serverMode, gameId, commonKey, paymentType);
        return initialized ? 0 : -1;
    }

    /// <summary>Starts it anew with these values, which hold from then on.</summary>
    public static bool Initialize(int serverMode, string gameId, string commonKey)
    {
        if (instance == null)
            return false;
        (instance.serverMode, instance.glimmetGameId, instance.glimmetCommonKey) = (serverMode, gameId, commonKey);
        return initialized = GlimmetSystem.Initialize((GlimmetSystem.ServerMode)serverMode, gameId, commonKey, instance.paymentType);
    }
}
