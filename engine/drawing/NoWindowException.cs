namespace Tomoshibi.Engine;

/// <summary>The system gives no window to draw in. The message is the system's own.</summary>
public sealed class NoWindowException(string message) : Exception(message);
