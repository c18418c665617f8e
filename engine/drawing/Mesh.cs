using System.Globalization;
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A mesh in space, with one list of triangles for each of its materials.</summary>
public sealed class Mesh
{
    public string Name { get; set; } = "";
    public Vertex[] Vertices { get; set; } = [];
    public int[][] Triangles { get; set; } = [];
    /// <summary>Names of the materials that the file gives to its parts.</summary>
    public string[] MaterialNames { get; set; } = [];

    /// <summary>
    /// Reads the text of an OBJ file; its groups of materials become lists of triangles. The file's z axis points to the viewer, ours away.
    /// Corners may carry a colour after their place. Lines that say nothing about the shape are passed over.
    /// </summary>
    public static Mesh FromObj(string text)
    {
        var places = new List<(Vector3 Place, Color Color)>();
        var uvs = new List<Vector2>();
        var vertices = new List<Vertex>();
        var known = new Dictionary<(int, int), int>();
        var parts = new List<(string Name, List<int> Triangles)>();
        var lineNumber = 0;
        foreach (var line in text.Split('\n'))
        {
            lineNumber++;
            var words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0)
                continue;
            try
            {
                switch (words[0])
                {
                    case "v":
                        places.Add((new(Number(words[1]), Number(words[2]), -Number(words[3])),
                            words.Length > 6 ? new(Number(words[4]), Number(words[5]), Number(words[6])) : Color.White));
                        break;
                    case "vt": uvs.Add(new(Number(words[1]), words.Length > 2 ? Number(words[2]) : 0f)); break;
                    case "usemtl": Part(words.Length > 1 ? words[1] : ""); break;
                    case "f":
                        if (parts.Count == 0)
                            Part("");
                        var first = Corner(words[1]);
                        for (var i = 3; i < words.Length; i++)
                            parts[^1].Triangles.AddRange([first, Corner(words[i - 1]), Corner(words[i])]);
                        break;
                }
            }
            catch (Exception exception) when (exception is FormatException or IndexOutOfRangeException or ArgumentOutOfRangeException)
            {
                throw new FormatException($"line {lineNumber} of the mesh: {line.Trim()}", exception);
            }
        }
        return new()
        {
            Vertices = [.. vertices], Triangles = [.. parts.Select(part => part.Triangles.ToArray())],
            MaterialNames = [.. parts.Select(part => part.Name)]
        };

        static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

        void Part(string name)
        {
            var index = parts.FindIndex(part => part.Name == name);
            var part = index < 0 ? (name, []) : parts[index];
            if (index >= 0)
                parts.RemoveAt(index);
            parts.Add(part);
        }

        int Corner(string word)
        {
            var numbers = word.Split('/');
            var place = Index(numbers[0], places.Count);
            var uv = numbers.Length > 1 && numbers[1].Length > 0 ? Index(numbers[1], uvs.Count) : -1;
            if (known.TryGetValue((place, uv), out var index))
                return index;
            vertices.Add(new(places[place].Place, places[place].Color, uv < 0 ? default : uvs[uv]));
            return known[(place, uv)] = vertices.Count - 1;
        }

        // Counted from 1, or backwards from the last one so far.
        static int Index(string word, int count) => int.Parse(word, CultureInfo.InvariantCulture) is var number && number < 0 ? count + number : number - 1;
    }

    /// <summary>A standing square of that size around the middle, its picture toward the viewer.</summary>
    public static Mesh Quad(float width = 1f, float height = 1f) => new()
    {
        Vertices =
        [
            new(new(-width / 2, -height / 2, 0), Color.White, new(0, 0)),
            new(new(-width / 2, height / 2, 0), Color.White, new(0, 1)),
            new(new(width / 2, height / 2, 0), Color.White, new(1, 1)),
            new(new(width / 2, -height / 2, 0), Color.White, new(1, 0)),
        ],
        Triangles = [[0, 1, 2, 2, 3, 0]],
    };
}
