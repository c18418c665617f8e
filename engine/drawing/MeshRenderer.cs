namespace Tomoshibi.Engine;

/// <summary>
/// A mesh in the world with one material for each of its parts; the last material serves all that remain. Parts without holes hide
/// each other by depth and come before everything else, unless the renderer has an order of its own.
/// </summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }
    public List<Material> Materials { get; } = [];
    readonly List<Material> copies = [];

    public override Material OwnMaterial => Materials.Count > 0 ? OwnMaterials[0] : base.OwnMaterial;
    public override IReadOnlyList<Material> OwnMaterials
    {
        get
        {
            if (Materials.Count == 0)
                return base.OwnMaterials;
            for (var i = 0; i < Materials.Count; i++)
                if (!copies.Contains(Materials[i]))
                    copies.Add(Materials[i] = new(Materials[i]));
            return Materials;
        }
    }

    internal override void DrawSolid(Batch batch)
    {
        if (!HasOwnOrder)
            DrawParts(batch, solid: true);
    }

    protected internal override void Draw(Batch batch)
    {
        DrawParts(batch, solid: false);
        if (!HasOwnOrder)
            return;
        batch.WritesDepth = true;
        DrawParts(batch, solid: true);
        batch.WritesDepth = false;
    }

    void DrawParts(Batch batch, bool solid)
    {
        if (Mesh is not { } mesh)
            return;
        for (var i = 0; i < mesh.Triangles.Length; i++)
        {
            var material = Materials.Count > 0 ? Materials[Math.Min(i, Materials.Count - 1)] : Material;
            if (IsSolid(material) == solid)
                batch.Draw(mesh.Vertices, mesh.Triangles[i], Node.ToWorld, null, material, Color);
        }
    }

    bool IsSolid(Material? material) => material is null
        ? Color.A >= 1f
        : material.Blend == Blend.Opaque
            || (material.Blend == Blend.Alpha && Color.A * material.Tint.A >= 1f && material.MainTexture is null or { IsOpaque: true });
}
