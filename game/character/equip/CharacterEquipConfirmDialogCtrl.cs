namespace Tomoshibi;

/// <summary>Asks before somebody else loses what is put on.</summary>
public sealed class CharacterEquipConfirmDialogCtrl : BaseDialogCtrl;
