namespace Tomoshibi;

/// <summary>How many pieces of each kind make a number of coins.</summary>
public sealed class BattlePvpCoinTotal
{
    readonly int[] m_Values = new int[(int)PVP_COIN_VALUE_TYPE.COMMON_NUM];

    /// <summary>A value that one larger piece would make alone comes as several, for there is more to pick up then.</summary>
    public void CalcValue(int value)
    {
        var rest = value;
        for (var kind = PVP_COIN_VALUE_TYPE.VALUE_100; kind >= PVP_COIN_VALUE_TYPE.VALUE_1; kind--)
        {
            var worth = kind.GetValue();
            m_Values[(int)kind] = worth >= 10 && worth == value ? 0 : rest / worth;
            rest -= m_Values[(int)kind] * worth;
        }
    }

    public int GetNum(PVP_COIN_VALUE_TYPE kind) => m_Values[(int)kind];
    public int GetSumNum() => m_Values.Sum();
}
