namespace Tomoshibi;

/// <summary>The base of the list scenes' controllers: one component a scene that drives its modes and owns its screens.</summary>
public abstract class BaseSQ : Component
{
    /// <summary>Destroys the scene's screens and controllers.</summary>
    public virtual void AllDestroyGameObjectAndCtrl() { }
    /// <summary>Releases what the scene loaded.</summary>
    public virtual void UnloadResources() { }
    /// <summary>Starts the state machine.</summary>
    public abstract void Run();
    /// <summary>The state machine has reached its end.</summary>
    public abstract bool IsClose();
    /// <summary>Locks input and moves to the closing mode.</summary>
    public abstract void CloseRq();
    /// <summary>A call to the server failed with that code: shows the error dialog and goes on as its answer says.</summary>
    public abstract void HandleError(string responceCode);

    protected override void OnDestroy()
    {
        SA.m_AndroidBackKeyCtrl.CallbackCleanupByAdditiveSceneCount();
        AllDestroyGameObjectAndCtrl();
        UnloadResources();
    }
}
