namespace Tomoshibi;

/// <summary>The coins on the road. Each has the same number on every device.</summary>
public sealed partial class BattlePvpCoinCtrl : Component
{
    public struct CoinData
    {
        public int m_CoinID;
    }

    public void CreateCoin(Vector3 position, int value, float delayTime, BattlePlayer? damagePlayer, bool isLineDrop, float velocityRate) { }
    public void CreateBomCoin(Vector3 position, int sumNum) { }
    /// <summary>Null when no coin of that number lies here.</summary>
    public CoinData? GetCoinData(int coinId) => null;
    /// <summary>There was a coin of that number and value.</summary>
    public bool IsWorth(int coinId, int value) => false;
    public void RemoveCoin(int coinId, bool isGet) { }
}
