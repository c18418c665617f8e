namespace Tomoshibi;

/// <summary>What a race shows over the battle.</summary>
public partial class BattlePvpUICtrl : Component
{
    [Wired(Optional = true)] public BattlePvpUIMiniMapView? MiniMap;
    [Wired(Optional = true)] public BattlePvpUIPlayerArrow? PlayerArrow;
    [Wired(Optional = true)] public Node? TotalCoinGroup;
    [Wired(Optional = true)] public Sprite[] PvpItemIcons = [];

    public void Init(Node parent, BattleUI ui) { }
}
