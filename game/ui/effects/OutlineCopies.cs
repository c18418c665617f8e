using System.Runtime.InteropServices;

namespace Tomoshibi;

/// <summary>An outline as copies of a mesh at every whole step inside a circle, under the mesh itself.</summary>
static class OutlineCopies
{
    static readonly Dictionary<float, Vector3[]> known = [];

    /// <summary>Adds the copies to the list, one block for each step, and leaves the own corners last, in front.</summary>
    /// <param name="verts">The corners of the mesh.</param>
    /// <param name="radius">In units of the mesh; below 1 there is no outline.</param>
    /// <param name="colorOf">Colour of the copies of the corner of that number and colour.</param>
    public static void Add(List<Vertex> verts, float radius, Func<int, Color, Color> colorOf)
    {
        var steps = Steps(radius);
        var count = verts.Count;
        if (steps.Length == 0 || count == 0)
            return;
        CollectionsMarshal.SetCount(verts, (steps.Length + 1) * count);
        var all = CollectionsMarshal.AsSpan(verts);
        var own = all[^count..];
        all[..count].CopyTo(own);
        for (var i = 0; i < count; i++)
        {
            var copy = own[i] with { Color = colorOf(i, own[i].Color) };
            for (var step = 0; step < steps.Length; step++)
                all[step * count + i] = copy with { Position = copy.Position + steps[step] };
        }
    }

    /// <summary>Gives triangles to the quads behind the first ones, which have theirs.</summary>
    public static void Join(QuadMesh mesh, int firstQuads)
    {
        var quads = mesh.Vertices.Count / 4;
        mesh.Triangles.EnsureCapacity(mesh.Triangles.Count + (quads - firstQuads) * 6);
        for (var corner = 4 * firstQuads; corner < 4 * quads; corner += 4)
        {
            mesh.AddTriangle(corner, corner + 1, corner + 2);
            mesh.AddTriangle(corner + 2, corner + 3, corner);
        }
    }

    /// <summary>Row by row from the lowest, without the middle.</summary>
    internal static Vector3[] Steps(float radius)
    {
        if (known.TryGetValue(radius, out var steps))
            return steps;
        var found = new List<Vector3>();
        var (low, high) = ((int)-radius, (int)radius);
        for (var y = low; y <= high; y++)
            for (var x = low; x <= high; x++)
                if ((x, y) != (0, 0) && x * x + y * y <= radius * radius)
                    found.Add(new(x, y, 0f));
        return known[radius] = [.. found];
    }
}
