/*
 * Carries one colour for a mesh effect; the mesh stays unchanged.
 */
namespace Tomoshibi;

public sealed class UiOutline2D : MeshEffect
{
    public Color Color { get; set; }
    public void SetRadius(float a_radius) { }
    protected override void Modify(QuadMesh mesh) { }
}
