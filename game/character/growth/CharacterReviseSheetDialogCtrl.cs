namespace Tomoshibi;

/// <summary>Asks before a sheet of souls is opened.</summary>
public sealed class CharacterReviseSheetDialogCtrl : BaseDialogCtrl
{
    public bool IsDialogSizeS { get; private set; }
}
