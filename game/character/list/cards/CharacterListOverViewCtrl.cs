namespace Tomoshibi;

/// <summary>The panel that sums somebody up.</summary>
public sealed class CharacterListOverViewCtrl : BaseUI;
