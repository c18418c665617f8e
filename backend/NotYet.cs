namespace Tomoshibi.Backend;

/// <summary>What the operation is asked for comes in a moment; it is carried out again until then.</summary>
public sealed class NotYet : Exception;
