namespace Tomoshibi;

/// <summary>Asks whether somebody else shall be the player's favourite.</summary>
public sealed class CharacterFavoriteDialogCtrl : BaseDialogCtrl
{
    public void Setup(string beforeCharaId, string afterCharaId, FavoriteCharaIndex index)
    {
    }

    public void SetButtonCallback(Action yes, Action no)
    {
    }
}
