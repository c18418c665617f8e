/*
 * Shows the sum of one player's coin buffs as a number, written at Init and then from
 * DisplayUpdate only when the sum has changed while the display is active.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Her coins.</summary>
public sealed class BattleCoinUICtrl : BattleExtraUICtrl
{
    [Wired] Text m_CoinCounter = null!;
    [Wired(Optional = true)] Color m_TextNormalColor = Color.White, m_TextMaxColor = new(1f, 0.92156863f, 0.015686275f);
    int m_PrevCoinsValue;

    public override void Init(BattlePlayer player)
    {
        base.Init(player);
        Show(SumOf(BUFF_ID.COUNT_BUFF));
    }

    public override void DisplayUpdate()
    {
        base.DisplayUpdate();
        if (Node.Active && SumOf(BUFF_ID.COUNT_BUFF) is var coins && coins != m_PrevCoinsValue)
            Show(coins);
    }

    void Show(int coins)
    {
        m_PrevCoinsValue = coins;
        m_CoinCounter.Value = coins.ToString(CultureInfo.InvariantCulture);
        // Reaching the limit is enough for the other colour: with a limit of 10, 9 is still normal
        // and 10 is not.
        m_CoinCounter.Color = coins < SumOf(BUFF_ID.COUNT_LIMIT_BUFF) ? m_TextNormalColor : m_TextMaxColor;
    }
}
