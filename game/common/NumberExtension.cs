using System.Globalization;

namespace Tomoshibi;

public static class NumberExtension
{
    /// <summary>A count that shows at most so many digits: 100 with two is "99+". Zero digits never cap.</summary>
    public static string ToStringNumberDigit(this int value, int digit) => ToStringNumberDigit((long)value, digit);

    public static string ToStringNumberDigit(this long value, int digit)
    {
        var limit = 1L;
        for (var i = 0; i < digit; i++)
            limit *= 10;
        return (digit != 0 && value / limit > 0 ? $"{limit - 1}+" : value.ToString(CultureInfo.InvariantCulture));
    }
}
