namespace Tomoshibi;

/// <summary>One player who offers to come along, and whom he lends.</summary>
public sealed class QuestHelperCtrl : Component
{
    public void Make(HelperVO helperVO, QuestVO? questVO) { }
    public void SetFavoriteChara(FavoriteCharaIndex index) { }
    public void SetActiveInfoButton(bool isActive) { }
    public void SetButtonInteractiveWithShadow(bool isInteractive) { }
    public void SetOnHelperClickCallback(Action<HelperVO>? callback) { }
    public void SetOnClickHelperDetaolCallback(Action<HelperVO>? callback) { }
    public bool IsLoaded() => true;
}
