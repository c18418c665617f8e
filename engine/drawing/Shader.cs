using System.Collections.Concurrent;
using System.Reflection;
using System.Text;
using System.Text.RegularExpressions;

namespace Tomoshibi.Engine;

/// <summary>
/// A program for the graphics device, found by name: the file content/shaders/NAME.frag, which writes one function,
/// <c>vec4 shade()</c>, and gives the premultiplied colour of a point.
/// </summary>
public sealed class Shader
{
    /// <summary>Without depth in the view, values change evenly over the picture, which costs less.</summary>
    const string Lines = """
        #ifdef FLAT
        #define LINE noperspective
        #else
        #define LINE
        #endif

        """;

    const string Vertex = """
        layout(location = 0) in vec3 vertexPlace;
        layout(location = 1) in vec4 vertexColor;
        layout(location = 2) in vec2 vertexUv;
        layout(location = 3) in vec2 vertexUv2;
        uniform mat4 viewProjection;
        LINE out vec3 place;
        LINE out vec4 color;
        LINE out vec2 uv;
        LINE out vec2 uv2;
        void main()
        {
            place = vertexPlace;
            color = vertexColor;
            uv = vertexUv;
            uv2 = vertexUv2;
            gl_Position = viewProjection * vec4(vertexPlace, 1.0);
        }
        """;

    const string Head = """
        LINE in vec3 place;
        LINE in vec4 color;
        LINE in vec2 uv;
        LINE in vec2 uv2;
        uniform sampler2D _MainTex;
        uniform sampler2D behind;
        uniform vec4 viewport;
        uniform float time;
        #ifdef MASKED
        uniform sampler2D mask;
        uniform mat4 maskFromWorld;
        uniform vec4 maskArea;
        #endif
        out vec4 result;
        float grey(vec3 c) { return dot(c, vec3(0.299, 0.587, 0.114)); }

        """;

    const string Tail = """

        void main()
        {
            result = shade();
        #ifdef MASKED
            vec2 inMask = (maskFromWorld * vec4(place, 1.0)).xy;
            vec2 isInside = step(0.0, inMask) * step(inMask, vec2(1.0));
            result *= texture(mask, maskArea.xy + inMask * maskArea.zw).a * isInside.x * isInside.y;
        #endif
        #ifdef CUT
            if (result.a < 0.5) discard;
        #endif
        #ifdef TWICE
            result.rgb += 0.5 * (1.0 - result.a);
        #endif
        #if defined(NEGATIVE) || defined(MONOCHROME) || defined(SEPIA)
            vec3 seen = texelFetch(behind, ivec2(gl_FragCoord.xy - viewport.xy), 0).rgb;
        #if defined(NEGATIVE)
            seen = 1.0 - seen;
        #elif defined(MONOCHROME)
            seen = vec3(grey(seen));
        #else
            seen = min(vec3(1.0), grey(seen) * vec3(1.07, 0.89, 0.66));
        #endif
            result.rgb = seen * result.a;
        #endif
        }
        """;

    static readonly ConcurrentDictionary<string, Shader?> known = new(StringComparer.Ordinal);

    readonly string source;
    readonly Dictionary<ShaderSwitches, GpuProgram> programs = [];

    Shader(string name, string source)
    {
        Name = name;
        this.source = source;
        UsesTime = Regex.IsMatch(source, @"\btime\b");
    }

    public string Name { get; }
    internal bool UsesTime { get; }

    /// <summary>The one that everything is drawn with that names no other.</summary>
    internal static Shader Default { get; } = Find("Sprites/Default")!;

    /// <summary>The shader of that name; null when there is none.</summary>
    public static Shader? Find(string name) => known.GetOrAdd(name, static name =>
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream($"shaders/{name}.frag");
        return stream is null ? null : new Shader(name, new StreamReader(stream, Encoding.UTF8).ReadToEnd());
    });

    /// <summary>The program with some additions, built when it is first needed.</summary>
    internal GpuProgram Program(ShaderSwitches switches) =>
        programs.TryGetValue(switches, out var program) && program.Session == Gpu.Session ? program : programs[switches] = Build(switches);

    GpuProgram Build(ShaderSwitches switches)
    {
        var defines = string.Concat(Enum.GetValues<ShaderSwitches>().Where(value => value != 0 && switches.HasFlag(value))
            .Select(value => $"#define {value.ToString().ToUpperInvariant()}\n"));
        var start = $"#version 330 core\n{defines}{Lines}";
        return new GpuProgram(Name, start + Vertex, $"{start}{Head}#line 1\n{source}{Tail}");
    }
}
