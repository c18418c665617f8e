namespace Tomoshibi;

/// <summary>One tap at a time: on until the scene listens, and again from the tap that it takes until it listens anew.</summary>
public sealed class ClickLock
{
    bool isOn = true;

    public bool IsOn { get => isOn || IsHeld; set => isOn = value; }

    /// <summary>Something is due that no tap may come before, even while the scene listens.</summary>
    public bool IsHeld { get; set; }

    /// <summary>False while something else is under way.</summary>
    public bool Take()
    {
        if (IsOn)
            return false;
        IsOn = true;
        return true;
    }
}
