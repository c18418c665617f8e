namespace Tomoshibi;

/// <summary>Which of two souls raises the rank.</summary>
public sealed class CharacterReviseRankupSRDialogCtrl : BaseDialogCtrl;
