/*
 * Squeezes the whole picture into the left half of its quad and adds a second quad with the same
 * picture reversed on the right.
 */
namespace Tomoshibi;

/// <summary>Half a picture for the left, and its mirror image for the right.</summary>
public sealed class BattleUIMirrorWrapSprite : MeshEffect
{
    /// <summary>Texels trimmed where both meet.</summary>
    [Wired(Optional = true)] int m_MarginPixel = 1;

    protected override void Modify(QuadMesh mesh)
    {
        if (mesh.Vertices.Count < 4)
            return;
        var corners = mesh.Corners;
        var right = corners[2].Position.X;
        var middle = (corners[0].Position.X + right) * 0.5f;
        var trim = Get<Image>() is { Texture: { } picture } ? new Vector2((float)m_MarginPixel / picture.Width, 0f) : default;
        // Copies are taken before the corners are overwritten. A quad from 0 to 100 is split at
        // 50, and a margin of 1 on a texture 64 wide trims 1/64 from U.
        var (bottom, top, far, near) = (At(corners[0], right), At(corners[1], right), At(corners[2], middle), At(corners[3], middle));
        (far.Uv, near.Uv) = (far.Uv - trim, near.Uv - trim);
        (corners[2], corners[3]) = (far, near);
        mesh.AddQuad(near, far, top, bottom);

        static Vertex At(Vertex corner, float x) => corner with { Position = corner.Position with { X = x } };
    }
}
