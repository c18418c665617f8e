using System.Globalization;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>Which draws a player is offered just now, and how far each of them is. Prices and prizes stand in the tables.</summary>
public sealed class Gachas(Request request)
{
    public const string First = "tutorial01", Morning = "daily01", Standard = "standard01", Steps = "steps01", Ticket = "ticket01", Bundle = "box01";
    /// <summary>So many prizes bring a sure one.</summary>
    public const int SurePrizes = 110;

    const string Light = "light";
    const int Lights = 5, DaysOfALight = 7;
    /// <summary>The next box may be opened when both are out.</summary>
    const string BestOfABox = "I:itm40002:1";

    public GachaBook Book { get; } = request.Player.Get<GachaBook>();

    public int Today => GameDay.Of(request.Now);

    /// <summary>Counted from the first one ever: each light has one in turn.</summary>
    public int Week => Today / DaysOfALight;
    public string LightOfWeek => string.Create(CultureInfo.InvariantCulture, $"{Light}{Week % Lights + 1:00}");

    /// <summary>In the order in which they are shown.</summary>
    public IEnumerable<gacha_control_mast_VO> Open => request.Server.Masters.Rows<gacha_control_mast_VO>().Where(row => IsOpen(row.gacha_control_id));

    public gacha_control_mast_VO? Find(string gacha) => Open.FirstOrDefault(row => row.gacha_control_id == gacha);

    public List<gacha_step_mast_VO> StepsOf(string gacha) => request.Server.Masters.Rows<gacha_step_mast_VO>().FindAll(row => row.gacha_control_id == gacha);

    /// <summary>Null when all steps are taken.</summary>
    public gacha_step_mast_VO? StepOf(string gacha) =>
        StepsOf(gacha) is { Count: > 1 } steps ? steps.ElementAtOrDefault(Book.PressesOf(gacha)) : StepsOf(gacha).FirstOrDefault();

    /// <summary>Most presses of a term; 0 without a limit.</summary>
    public static int LimitOf(string gacha) => gacha is Morning or First ? 1 : 0;

    public int PressesOfTerm(string gacha) => gacha == Morning ? Book.LastDay.GetValueOrDefault(gacha) == Today ? 1 : 0 : Book.PressesOf(gacha);

    /// <summary>The first single draw of a day costs less, where the step has such a price.</summary>
    public bool IsDiscounted(gacha_step_mast_VO step) =>
        step.discount_item_info_1.Length > 0 && Book.LastDiscount.GetValueOrDefault(step.gacha_control_id) != Today;

    /// <summary>When the limit is lifted; null when it never is.</summary>
    public DateTimeOffset? ResetOf(string gacha) => gacha == Morning ? GameDay.StartOf(Today + 1) : null;

    /// <summary>The days on which it is offered; null when it stays.</summary>
    public (DateTimeOffset From, DateTimeOffset To)? TermOf(string gacha) =>
        IsLight(gacha) ? (GameDay.StartOf(Week * DaysOfALight), GameDay.StartOf((Week + 1) * DaysOfALight)) : null;

    /// <summary>Every prize of these brings the sure one nearer.</summary>
    public static bool CountsTowardsSure(string gacha) => gacha is Standard or Steps or Ticket || IsLight(gacha);

    public PrizeTable BoxOf(string gacha) => new(request.Server.Masters, StepsOf(gacha)[0].gacha_weight_id_1, Book.BoxOf(gacha));

    public bool MayReset(string gacha) => BoxOf(gacha) is var box && box.Rows.Where(static row => row.item_info == BestOfABox).All(row => box.LeftOf(row) == 0);

    public void Save() => request.Player.Set(Book);

    bool IsOpen(string gacha) => gacha switch
    {
        // Who stopped between the first draw and the next lesson finds it gone, and goes on.
        First => Book.PressesOf(First) == 0,
        _ when IsLight(gacha) => gacha == LightOfWeek,
        _ => true,
    };

    static bool IsLight(string gacha) => gacha.StartsWith(Light, StringComparison.Ordinal);
}
