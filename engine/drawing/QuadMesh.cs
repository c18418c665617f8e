using System.Runtime.InteropServices;

namespace Tomoshibi.Engine;

/// <summary>
/// The mesh of an interface element: four corners a quad with the triangles 0-1-2 and 2-3-0.
/// Pictures run lower left, upper left, upper right, lower right; characters upper left, upper right, lower right, lower left.
/// </summary>
public sealed class QuadMesh
{
    public List<Vertex> Vertices { get; } = [];
    public List<int> Triangles { get; } = [];

    /// <summary>The same entries as one run of memory, until something is added.</summary>
    public Span<Vertex> Corners => CollectionsMarshal.AsSpan(Vertices);
    public Span<int> Indices => CollectionsMarshal.AsSpan(Triangles);

    public void Clear()
    {
        Vertices.Clear();
        Triangles.Clear();
    }

    public void AddQuad(Vertex first, Vertex second, Vertex third, Vertex fourth)
    {
        var start = Vertices.Count;
        ReadOnlySpan<Vertex> corners = [first, second, third, fourth];
        ReadOnlySpan<int> triangles = [start, start + 1, start + 2, start + 2, start + 3, start];
        Vertices.AddRange(corners);
        Triangles.AddRange(triangles);
    }

    /// <summary>An upright picture: lower left, upper left, upper right, lower right. Negative sizes mirror it.</summary>
    public void AddPicture(Rect place, Rect uv, Color color) => AddQuad(
        new(new(place.X, place.Y, 0), color, new(uv.X, uv.Y)),
        new(new(place.X, place.YMax, 0), color, new(uv.X, uv.YMax)),
        new(new(place.XMax, place.YMax, 0), color, new(uv.XMax, uv.YMax)),
        new(new(place.XMax, place.Y, 0), color, new(uv.XMax, uv.Y)));

    public void AddTriangle(int first, int second, int third)
    {
        ReadOnlySpan<int> triangle = [first, second, third];
        Triangles.AddRange(triangle);
    }
}
