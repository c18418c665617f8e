namespace Tomoshibi.Backend;

/// <summary>What the town is busy with, each day of the week something else.</summary>
public static class TownNews
{
    public static string Of(DateTimeOffset now) => GameDay.WeekdayOf(now) switch
    {
        DayOfWeek.Monday => "夜市のあと片づけ。提灯がひとつ、あまりました。お心あたりの方は、灯火亭へ。",
        DayOfWeek.Tuesday => "提灯の紙をはりかえています。トキワのお茶が出るので、手伝いがふえました。",
        DayOfWeek.Wednesday => "通りに提灯をつるしています。夜の散歩をおたのしみに。ベニオの一座も、稽古中です。",
        DayOfWeek.Thursday => "提灯が一列、まがっていました。ガンテツが、まっすぐに直します。",
        DayOfWeek.Friday => "そのまえに、今日から夜市です。月曜の朝の四時まで、道の油が半分ですみます。",
        DayOfWeek.Saturday => "夜市のあいだは、したくもひと休み。ベニオの一座だけが、まだ稽古をしています。",
        _ => "夜市は今夜まで。明日からまた、灯り祭りのしたくにもどります。",
    };
}
