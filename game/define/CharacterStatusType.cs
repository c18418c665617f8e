namespace Tomoshibi;

/// <summary>What keeps a person busy.</summary>
public enum CharacterStatusType { None, Equip, Request, Party }
