namespace Tomoshibi.Engine;

/// <summary>
/// Something whose parts meet the picture behind them in several ways. It has a material of its own for each blend in it, so that
/// all of it can change its look together; <see cref="Renderer.Material"/> is what they are copied from.
/// </summary>
public abstract class BlendRenderer : Renderer
{
    static readonly Material plain = new(Shader.Default);

    Blend[]? blends;
    Material[] materials = [];

    /// <summary>One for each blend, in the order of the parts. Each can be changed, or another put in its place.</summary>
    public override Material[] OwnMaterials
    {
        get
        {
            if (blends is null)
            {
                blends = [.. PartBlends.DefaultIfEmpty().Distinct()];
                materials = [.. blends.Select(blend => new Material(Material ?? plain) { Blend = blend })];
            }
            return materials;
        }
    }

    public override Material OwnMaterial => OwnMaterials[0];

    /// <summary>The materials were made anew: whoever had changed them does it again.</summary>
    public event Action<Material[]>? MaterialsMade;

    private protected abstract IEnumerable<Blend> PartBlends { get; }

    private protected Material MaterialOf(Blend blend)
    {
        var own = OwnMaterials;
        return own[Math.Max(0, Array.IndexOf(blends!, blend))];
    }

    private protected override void RenewMaterials()
    {
        blends = null;
        MaterialsMade?.Invoke(OwnMaterials);
    }
}
