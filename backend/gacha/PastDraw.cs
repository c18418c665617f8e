namespace Tomoshibi.Backend;

public sealed class PastDraw
{
    public long Id;
    public long Time;
    public string Gacha = "";
    public int Step;
    /// <summary>What was paid, as the tables write it.</summary>
    public string Price = "";
    public List<PastPrize> Prizes = [];
}
