namespace Tomoshibi;

/// <summary>How much shorter and weaker a kind of buff is on somebody.</summary>
public readonly record struct BuffResist(string BuffId, float TimeRate, float ParamRate)
{
    public BuffResist SetParameRate(float paramRate) => this with { ParamRate = paramRate };
}
