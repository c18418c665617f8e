/*
 * Shows when an offer ends or comes back, and colours its stock count to match. SetTime for an
 * offer asks m_IsOutOfStock, which looks at exchangerVO and not at the argument, so exchangerVO
 * must be set to the same offer before. SetTime for a date leaves its two-digit pieces in the
 * string fields, from which the other then builds the line.
 */
using System.Globalization;

namespace Tomoshibi;

public sealed partial class Shop_ExchangerItem
{
    static readonly Vector2 m_TimeBGSizeDelta = new(190.85f, 28.5f), m_ChangeTimeBGSizeDelta = new(249.3f, 28.5f);
    /// <summary>White on paper needs it; the warning stands on white.</summary>
    static readonly Color stockEdge = Color.FromBytes(74, 42, 20);

    [Wired] Image m_ChangeTimeBGImage = null!;
    [Wired] Text m_ChangeTimeTitleText = null!, m_ChangeTimeText = null!;
    [Wired] UiOutline2D stockOutline = null!;
    string m_Month = "", m_Day = "", m_Hour = "", m_Minute = "", m_Time = "";

    /// <summary>What is used up tells when it comes again, unless the offer ends before.</summary>
    public void SetTime(ExchangerVO vo)
    {
        // Set back to the narrow size first, since the panel may still be wide from an earlier
        // reset time.
        m_ChangeTimeBGImage.Node.SizeDelta = m_TimeBGSizeDelta;
        m_ChangeNumText.Color = m_IsOutOfStock ? OutGameConst.exchangeWarningColor : Color.White;
        stockOutline.Color = m_IsOutOfStock ? Color.White : stockEdge;
        var end = vo.validation_to_time;
        // An end of 0 means none. Sold out with a reset at 500, an end of 800 or 0 shows the
        // reset; an end of 400 shows the end instead.
        var comesAgain = m_IsOutOfStock && (end == 0 || vo.term_reset_time < end);
        m_ChangeTimeBGImage.Node.Active = m_ChangeTimeText.Node.Active = comesAgain || end != 0;
        m_ChangeTimeTitleText.Node.Active = comesAgain;
        if (comesAgain)
        {
            m_ChangeTimeBGImage.Node.SizeDelta = m_ChangeTimeBGSizeDelta;
            // Must run before the text is built, because it fills the month, day and time used
            // there.
            SetTime(TimeUtil.ConvertUnixtimeToLocalDateTime(vo.term_reset_time));
            m_ChangeTimeTitleText.Value = text_mast_Proxy.Get_string("EXCHANGE_CHANGE_TIME_TITLE_RESET");
            m_ChangeTimeText.Value = text_mast_Proxy.Format("EXCHANGE_ITEM_TERM_TIME", m_Month, m_Day) + m_Time;
        }
        else if (end != 0)
        {
            SetTime(TimeUtil.ConvertUnixtimeToLocalDateTime(end));
            m_ChangeTimeText.Value = text_mast_Proxy.Format("EXCHANGE_ITEM_TERM_RESET_TIME", m_Month, m_Day, m_Time);
        }
        else
            m_ChangeTimeText.Value = text_mast_Proxy.Get_string("EXCHANGE_ITEM_NO_LIMIT_TIME");
    }

    public void SetTime(DateTime time)
    {
        (m_Month, m_Day, m_Hour, m_Minute) = (Two(time.Month), Two(time.Day), Two(time.Hour), Two(time.Minute));
        m_Time = text_mast_Proxy.Format("EXCHANGE_ITEM_TIME_FORMAT", m_Hour, m_Minute);

        // Pads to two digits: 7 becomes "07", 12 stays "12".
        static string Two(int number) => number.ToString("D2", CultureInfo.InvariantCulture);
    }
}
