namespace Tomoshibi;

/// <summary>Compares what is worn with what may be.</summary>
public sealed class CharacterEquipChangeDialogCtrl : BaseDialogCtrl;
