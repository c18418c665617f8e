namespace Tomoshibi;

/// <summary>Which stage a draw plays on.</summary>
public enum RenditionFieldType { NONE, GOLD, COPPER, EVENT, TYPE_MAX }
