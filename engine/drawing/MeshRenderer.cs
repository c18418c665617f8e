namespace Tomoshibi.Engine;

/// <summary>A mesh in the world with one material for each of its parts.</summary>
public sealed class MeshRenderer : Renderer
{
    public Mesh? Mesh { get; set; }
    public List<Material> Materials { get; } = [];
}
