using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A mesh in space, with one list of triangles for each of its materials.</summary>
public sealed class Mesh
{
    public string Name { get; set; } = "";
    public Vertex[] Vertices { get; set; } = [];
    public int[][] Triangles { get; set; } = [];

    /// <summary>Reads the text of an OBJ file; its groups of materials become lists of triangles.</summary>
    public static Mesh FromObj(string text) => new();
}
