/*
 * Carries a left and a right colour; the mesh stays unchanged.
 */
namespace Tomoshibi;

public sealed class UiGradation2D : MeshEffect
{
    public Color ColorLeft { get; set; }
    public Color ColorRight { get; set; }
    protected override void Modify(QuadMesh mesh) { }
}
