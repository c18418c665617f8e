namespace Tomoshibi.Backend;

/// <summary>What a player has drawn, and how far each gacha is.</summary>
public sealed class GachaBook
{
    /// <summary>Prizes since the last sure one; several gachas count together.</summary>
    public int TowardsSure;
    /// <summary>By gacha: presses in all, which move its steps on.</summary>
    public Dictionary<string, int> Presses = [];
    /// <summary>By gacha, the game day of the latest press.</summary>
    public Dictionary<string, int> LastDay = [];
    /// <summary>By gacha, the game day on which the daily discount was last used.</summary>
    public Dictionary<string, int> LastDiscount = [];
    public Dictionary<string, GachaBox> Boxes = [];
    /// <summary>The latest first.</summary>
    public List<PastDraw> Past = [];

    public int PressesOf(string gacha) => Presses.GetValueOrDefault(gacha);
    public GachaBox BoxOf(string gacha) => Boxes.TryGetValue(gacha, out var box) ? box : Boxes[gacha] = new();
}
