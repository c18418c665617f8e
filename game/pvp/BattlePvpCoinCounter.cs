namespace Tomoshibi;

/// <summary>A number of coins that runs after the true one in ten frames.</summary>
public sealed class BattlePvpCoinCounter
{
    const float StepShare = 0.1f;

    float m_NowCoinNum, m_OneTimeCoinNum;
    int m_TargetCoinNum;

    public int DrawCoinNum => (int)m_NowCoinNum;

    public void Init(int coin) => (m_NowCoinNum, m_TargetCoinNum, m_OneTimeCoinNum) = (coin, coin, 0f);

    public void Set(int coin) => SetOneTimeCoinUpdate(coin);

    public void SetOneTimeCoinUpdate(int coin)
    {
        if (coin != m_TargetCoinNum)
            (m_TargetCoinNum, m_OneTimeCoinNum) = (coin, StepShare * (coin - m_NowCoinNum));
    }

    /// <summary>Once a frame. True when another number is to be shown.</summary>
    public bool Update()
    {
        var shown = DrawCoinNum;
        if (m_TargetCoinNum == shown)
            return false;
        if (MathF.Abs(m_TargetCoinNum - m_NowCoinNum) >= MathF.Abs(m_OneTimeCoinNum))
            m_NowCoinNum += m_OneTimeCoinNum;
        else
            (m_NowCoinNum, m_OneTimeCoinNum) = (m_TargetCoinNum, 0f);
        if (DrawCoinNum == m_TargetCoinNum)
            (m_NowCoinNum, m_OneTimeCoinNum) = (m_TargetCoinNum, 0f);
        return DrawCoinNum != shown;
    }
}
