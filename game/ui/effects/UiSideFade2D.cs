namespace Tomoshibi;

/// <summary>A picture that ends softly at its sides, for one that is cut off there.</summary>
public sealed class UiSideFade2D : MeshEffect
{
    /// <summary>Parts of the width in which it appears and vanishes.</summary>
    [Wired(Optional = true)] float m_Left, m_Right;

    protected override void Modify(QuadMesh mesh)
    {
        if (mesh.Vertices.Count != 4)
            return;
        var (low, high) = ((mesh.Vertices[0], mesh.Vertices[3]), (mesh.Vertices[1], mesh.Vertices[2]));
        mesh.Clear();
        Add(0f, m_Left, 0f, 1f);
        Add(m_Left, 1f - m_Right, 1f, 1f);
        Add(1f - m_Right, 1f, 1f, 0f);

        void Add(float from, float to, float alphaFrom, float alphaTo)
        {
            if (to > from)
                mesh.AddQuad(At(low, from, alphaFrom), At(high, from, alphaFrom), At(high, to, alphaTo), At(low, to, alphaTo));
        }
    }

    static Vertex At((Vertex Left, Vertex Right) edge, float part, float alpha) => new(
        Vector3.Lerp(edge.Left.Position, edge.Right.Position, part),
        edge.Left.Color.WithAlpha(edge.Left.Color.A * alpha),
        Vector2.Lerp(edge.Left.Uv, edge.Right.Uv, part));
}
