namespace Tomoshibi;

/// <summary>How many of a gift are given.</summary>
public sealed class CharacterGiftingDialogCtrl : BaseDialogCtrl;
