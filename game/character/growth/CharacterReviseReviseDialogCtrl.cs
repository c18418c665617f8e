namespace Tomoshibi;

/// <summary>Asks before a soul is lit.</summary>
public sealed class CharacterReviseReviseDialogCtrl : BaseDialogCtrl;
