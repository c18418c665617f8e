namespace Tomoshibi;

public sealed partial class BattlePvpPlayerCtrl
{
    /// <summary>What a racer has done.</summary>
    public sealed class PvpRecord
    {
        public int Coin;
        /// <summary>What was left of the health counts, not more.</summary>
        public float TotalDamage;
        public int TotalAttackHitCount, TotalKill;
        public int[] TotalGetCoins = new int[(int)ADD_COIN_TYPE.MAX], TotalLostCoins = new int[(int)ADD_COIN_TYPE.MAX];
        public float TotalMoveDistance;
        public int TotalWarpCount, TotalItemUseCount;
        /// <summary>In milliseconds; 0 until the race is over for the racer.</summary>
        public int ClearTime;
    }
}
