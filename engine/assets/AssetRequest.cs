namespace Tomoshibi.Engine;

/// <summary>A load that goes on beside the game; its result may be missing.</summary>
public sealed class AssetRequest<T> : IWaitable where T : class
{
    public bool IsDone { get; private set; }
    public T? Result { get; private set; }
    public event Action<T?>? Completed;

    /// <summary>Ends the request, once.</summary>
    public void Finish(T? result)
    {
        if (IsDone)
            return;
        Result = result;
        IsDone = true;
        Completed?.Invoke(result);
    }
}
