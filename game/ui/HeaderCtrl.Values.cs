/*
 * Writes the player's values from SVO.user_data into the header. UpdateParameter refreshes all of
 * them, and each method can also be called alone after a single value has changed. The stamina
 * methods leave the display as it is while quest_key is null.
 */
using System.Globalization;

namespace Tomoshibi;

public sealed partial class HeaderCtrl
{
    const string m_ActPointOverFlowColor = "#dd3992";
    const int CoinDigits = 6;

    public void UpdateParameter()
    {
        UpdateUserName();
        UpdateUserRank();
        UpdateExpGauge();
        UpdateGoldCoin();
        UpdateSilverCoin();
        UpdateCopperCoin();
        UpdateActPoint();
        UpdateActRecoverTime();
    }

    public void UpdateUserName() => m_UserName.Value = SVO.user_data.user_name;
    public void UpdateUserRank() => m_PlayerLvText.Value = SVO.user_data.rank.ToString(CultureInfo.InvariantCulture);
    public void UpdateGoldCoin() => m_GoldCoin.Value = SVO.user_data.gold_coin.ToStringNumberDigit(CoinDigits);
    public void UpdateSilverCoin() => m_SilverCoin.Value = SVO.user_data.silver_coin.ToStringNumberDigit(CoinDigits);
    /// <summary>
    /// Copper is converted by GetDispCopperCoin first and has its own digit count, unlike gold and
    /// silver with six.
    /// </summary>
    public void UpdateCopperCoin() =>
        m_CopperCoin.Value = OutGameUtility.GetDispCopperCoin(SVO.user_data.copper_coin).ToStringNumberDigit(OutGameConst.CopperStringLength);

    public void UpdateExpGauge()
    {
        SVO.user_data.GetUserNowExpAndNextExp(out _, out _, out var rate);
        m_PlayerLvExpGage.SetGaugeRate(rate);
    }

    public void UpdateActPoint()
    {
        if (SVO.user_data.quest_key is not { } stamina)
            return;
        m_ActPoint.Value = StaminaText(stamina.curr, stamina.max);
        // The main and overflow gauges are both set each time, so neither keeps an older amount.
        var gauge = StaminaGauge.Of(stamina.curr, stamina.max);
        m_ActPointGauge.SetGaugeRate(gauge.Main);
        m_ActPointOverGauge.SetGaugeRate(gauge.Overflow);
    }

    /// <summary>Counts down to the next point, and takes those that are due.</summary>
    public void UpdateActRecoverTime()
    {
        if (SVO.user_data.quest_key is not { } stamina)
            return;
        // At or above the maximum there is nothing to wait for, so the countdown is hidden.
        // Otherwise UpdateActPoint is handed over so that the points can be redrawn along with the
        // time.
        if (stamina.curr >= stamina.max)
            m_ActPointRecoverTime.Node.Active = false;
        else
            m_ActPointRecoverTime.Value = RecoverTimeText(stamina.UpdateNextRecoverTime(UpdateActPoint));
    }

    /// <summary>
    /// Only a surplus is coloured: 12 of 10 gives a coloured 12 followed by /10, while 10 of 10
    /// stays plain. The text field must read rich text for the tag to work.
    /// </summary>
    public static string StaminaText(int current, int max) => current > max
        ? string.Create(CultureInfo.InvariantCulture, $"<color={m_ActPointOverFlowColor}>{current}</color>/{max}")
        : string.Create(CultureInfo.InvariantCulture, $"{current}/{max}");

    /// <summary>
    /// Both parts are padded to two digits, so 65 seconds gives 01:05.
    /// </summary>
    public static string RecoverTimeText(TimeSpan left) => string.Create(CultureInfo.InvariantCulture, $"{left.Minutes:00}:{left.Seconds:00}");
}
