namespace Tomoshibi;

/// <summary>Shows a part of the sprite's area on the whole picture; moving the part scrolls the texture.</summary>
public sealed class UVScroll2D : MeshEffect
{
    [Wired] Rect m_UV;

    public Rect UVRect { get => m_UV; set => Set(value); }
    /// <summary>The upper edge; the lower one stays.</summary>
    public float Top { get => m_UV.YMax; set => Set(m_UV with { Height = value - m_UV.Y }); }
    /// <summary>The right edge; the left one stays.</summary>
    public float Right { get => m_UV.XMax; set => Set(m_UV with { Width = value - m_UV.X }); }

    protected override void Modify(QuadMesh mesh)
    {
        var corners = mesh.Corners;
        if (corners.Length < 3)
            return;
        var from = corners[0].Uv;
        var size = corners[2].Uv - from;
        ReadOnlySpan<Vector2> parts = [new(m_UV.X, m_UV.Y), new(m_UV.X, m_UV.YMax), new(m_UV.XMax, m_UV.YMax), new(m_UV.XMax, m_UV.Y)];
        for (var i = 0; i < Math.Min(4, corners.Length); i++)
            corners[i].Uv = from + parts[i] * size;
    }

    void Set(Rect value)
    {
        m_UV = value;
        Changed();
    }
}
