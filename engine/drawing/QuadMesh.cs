using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>
/// The mesh of an interface element: four corners a quad with the triangles 0-1-2 and 2-3-0.
/// Pictures run lower left, upper left, upper right, lower right; characters upper left, upper right, lower right, lower left.
/// </summary>
public sealed class QuadMesh
{
    public List<Vertex> Vertices { get; } = [];
    public List<int> Triangles { get; } = [];

    public void Clear()
    {
        Vertices.Clear();
        Triangles.Clear();
    }

    public void AddQuad(Vertex first, Vertex second, Vertex third, Vertex fourth)
    {
        var start = Vertices.Count;
        Vertices.AddRange([first, second, third, fourth]);
        Triangles.AddRange([start, start + 1, start + 2, start + 2, start + 3, start]);
    }

    public void AddTriangle(int first, int second, int third) => Triangles.AddRange([first, second, third]);

    /// <summary>The same mesh as a plain list of triangles: three corners each, six a character.</summary>
    public List<Vertex> ToTriangleList()
    {
        var list = new List<Vertex>(Triangles.Count);
        foreach (var index in Triangles)
            list.Add(Vertices[index]);
        return list;
    }

    public void FromTriangleList(IReadOnlyList<Vertex> list)
    {
        Clear();
        Vertices.AddRange(list);
        for (var i = 0; i < list.Count; i++)
            Triangles.Add(i);
    }
}
