namespace Tomoshibi;

/// <summary>The item that opens a sheet.</summary>
public enum CharaSoulType { SR, UR }
