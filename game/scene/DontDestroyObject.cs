namespace Tomoshibi;

/// <summary>The resident root, under which the services live for the whole run. There is only one.</summary>
public sealed class DontDestroyObject : Component
{
    public static DontDestroyObject? Instance { get; private set; }

    protected override void Awake()
    {
        if (Instance != null)
        {
            Destroy(this);
            return;
        }
        Instance = this;
        Scenes.Keep(Node);
    }

    protected override void OnDestroy()
    {
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }
}
