namespace Tomoshibi;

/// <summary>Half a picture for the left, and its mirror image for the right.</summary>
public sealed class BattleUIMirrorWrapSprite : MeshEffect
{
    public enum MIRROR_MODE { HORIZONTAL }

    [Wired(Optional = true)] MIRROR_MODE m_Mode;
    /// <summary>Texels trimmed where both meet.</summary>
    [Wired(Optional = true)] int m_MarginPixel = 1;

    protected override void Modify(QuadMesh mesh)
    {
        if (mesh.Vertices.Count < 4)
            return;
        var corners = mesh.Corners;
        var (left, right) = (corners[0].Position.X, corners[2].Position.X);
        var middle = (left + right) * 0.5f;
        if (Get<Image>() is { Texture: { } picture })
            for (var i = 2; i < 4; i++)
                corners[i].Uv.X -= (float)m_MarginPixel / picture.Width;
        var (bottom, top) = (corners[0], corners[1]);
        bottom.Position.X = top.Position.X = right;
        corners[2].Position.X = corners[3].Position.X = middle;
        var (near, far) = (corners[2], corners[3]);
        mesh.AddQuad(far, near, top, bottom);
    }
}
