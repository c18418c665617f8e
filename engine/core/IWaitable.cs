namespace Tomoshibi.Engine;

/// <summary>An operation whose end a routine can wait for.</summary>
public interface IWaitable
{
    bool IsDone { get; }
}
