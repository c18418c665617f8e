namespace Tomoshibi;

/// <summary>Says that the viewed person is the favourite already.</summary>
public sealed class CharacterFavoriteConfirmDialogCtrl : BaseDialogCtrl
{
    public void Setup(string charaId)
    {
    }

    public void SetButtonCallback(Action close)
    {
    }
}
