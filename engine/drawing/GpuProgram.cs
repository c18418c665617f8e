/*
 * Builds a device program from vertex and fragment source and passes values to its uniforms by
 * name. The constructor compiles, links and throws with the device's log when a step fails.
 * Afterwards Use has to come before Set, because uniforms go to whichever program is in use. The
 * Set methods find their uniforms through Place, which asks the device once for a name and then
 * answers from a table.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Tomoshibi.Engine;

/// <summary>A linked program with the places of its values.</summary>
sealed class GpuProgram
{
    readonly uint name;
    readonly Dictionary<string, int> places = [];

    internal GpuProgram(string shader, string vertex, string fragment)
    {
        var gl = Gpu.Api;
        // The program's name and its uniform places mean something only within this opening of the
        // device.
        Session = Gpu.Session;
        name = gl.CreateProgram();
        var parts = (Compile(shader, ShaderType.VertexShader, vertex), Compile(shader, ShaderType.FragmentShader, fragment));
        gl.AttachShader(name, parts.Item1);
        gl.AttachShader(name, parts.Item2);
        gl.LinkProgram(name);
        if (gl.GetProgram(name, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"shader {shader}: {gl.GetProgramInfoLog(name)}");
        gl.DeleteShader(parts.Item1);
        gl.DeleteShader(parts.Item2);
        // Needed before the samplers get their fixed units. A sampler the shader lacks has place
        // -1, which the device ignores.
        gl.UseProgram(name);
        gl.Uniform1(Place("_MainTex"), 0);
        gl.Uniform1(Place("behind"), 1);
        gl.Uniform1(Place("mask"), 2);
    }

    internal int Session { get; }

    internal void Use() => Gpu.Api.UseProgram(name);

    internal int Place(string value)
    {
        // A missing name is remembered as -1 too.
        if (!places.TryGetValue(value, out var place))
            places[value] = place = Gpu.Api.GetUniformLocation(name, value);
        return place;
    }

    internal unsafe void Set(string value, in Matrix4x4 matrix)
    {
        // Rows go out untransposed and the shader reads them as columns, so matrix times vector
        // there equals vector times matrix here.
        fixed (float* start = &matrix.M11)
            Gpu.Api.UniformMatrix4(Place(value), 1, false, start);
    }

    internal void Set(string value, Vector4 vector) => Gpu.Api.Uniform4(Place(value), vector);
    internal void Set(string value, float number) => Gpu.Api.Uniform1(Place(value), number);

    /// <summary>Own textures of a material use the units from 3 on.</summary>
    internal void Set(Material material)
    {
        var unit = 3;
        foreach (var (value, content) in material.ValueTable)
        {
            var place = Place(value);
            // Skipped before a unit is taken: if the second of three textures is unused, the
            // others get units 3 and 4.
            if (place < 0)
                continue;
            switch (content)
            {
                case float number: Gpu.Api.Uniform1(place, number); break;
                case Vector4 vector: Gpu.Api.Uniform4(place, vector); break;
                case Color color: Gpu.Api.Uniform4(place, color.R, color.G, color.B, color.A); break;
                case float[] numbers: Gpu.Api.Uniform1(place, (ReadOnlySpan<float>)numbers); break;
                case Texture texture:
                    Gpu.Api.ActiveTexture(TextureUnit.Texture0 + unit);
                    Gpu.Api.BindTexture(TextureTarget.Texture2D, texture.Bind());
                    Gpu.Api.Uniform1(place, unit);
                    // Later binds that choose no unit must not replace this texture.
                    Gpu.Api.ActiveTexture(TextureUnit.Texture0);
                    unit++;
                    if (Place(value + "_ST") is >= 0 and var map)
                        Gpu.Api.Uniform4(map, texture.UvMap);
                    break;
            }
        }
    }

    static uint Compile(string shader, ShaderType type, string source)
    {
        var gl = Gpu.Api;
        var part = gl.CreateShader(type);
        gl.ShaderSource(part, source);
        gl.CompileShader(part);
        if (gl.GetShader(part, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"shader {shader}: {gl.GetShaderInfoLog(part)}");
        return part;
    }
}
