namespace Tomoshibi;

/// <summary>What more than others an enemy drops who is placed with it.</summary>
public sealed class BattlePvpDropCoinParam : Component
{
    [Wired(Optional = true)] int m_CoinNum;
    [Wired(Optional = true)] PVP_ITEM_TYPE m_Item;

    public static BattlePvpDropCoinParam? Of(BattleCharacterBase actor) => actor.EnemyParam.Alive()?.Get<BattlePvpDropCoinParam>();

    public int CoinNum => m_CoinNum;
    public PVP_ITEM_TYPE Item => m_Item;
}
