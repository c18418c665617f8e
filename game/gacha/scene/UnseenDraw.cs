using System.Globalization;

namespace Tomoshibi;

/// <summary>
/// A draw that was paid for and whose list nobody has seen yet:
/// the game ended meanwhile, or the answer never came. The device remembers when that was.
/// </summary>
static class UnseenDraw
{
    const string Key = "UnseenDraw";
    /// <summary>The device's clock and the server's may differ by so much.</summary>
    const long Tolerance = 60_000;

    public static bool IsNoted => Preferences.Has(Key);

    public static void Note()
    {
        Preferences.Set(Key, TimeUtil.GetNowUnixTimeStamp().ToString(CultureInfo.InvariantCulture));
        Preferences.Save();
    }

    public static void Forget()
    {
        Preferences.Delete(Key);
        Preferences.Save();
    }

    /// <param name="record">The latest first.</param>
    public static bool IsIn(List<GachaHistoryVO> record) =>
        record.Count > 0 && long.TryParse(Preferences.GetText(Key), CultureInfo.InvariantCulture, out var time) && record[0].regdt >= time - Tolerance;
}
