namespace Tomoshibi;

/// <summary>One tap at a time: on until the scene listens, and again from the tap that it takes until it listens anew.</summary>
public sealed class ClickLock
{
    public bool IsOn { get; set; } = true;

    /// <summary>False while something else is under way.</summary>
    public bool Take()
    {
        if (IsOn)
            return false;
        IsOn = true;
        return true;
    }
}
