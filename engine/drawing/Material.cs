using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A shader with its values. Renderers that change one take their own copy.</summary>
public sealed class Material
{
    readonly Dictionary<string, object> values = [];

    public Material(Shader shader) => Shader = shader;
    public Material(Material source)
    {
        Shader = source.Shader;
        Blend = source.Blend;
        MainTexture = source.MainTexture;
        Name = source.Name;
        values = new(source.values);
        Tint = source.Tint;
        HasOwnValues = source.HasOwnValues;
        hasTextures = source.hasTextures;
    }

    public string Name { get; set; } = "";
    public Shader Shader { get; set; }
    public Blend Blend { get; set; }
    public Texture? MainTexture { get; set; }
    /// <summary>Colours everything that is drawn with it; "_Color" and "_TintColor" are both multiplied in.</summary>
    public Color Color { get => GetColor("_Color"); set => Set("_Color", value); }

    /// <summary>The named material that ships with the game; null when there is none.</summary>
    public static Material? Find(string name) => Materials.Find(name);

    public void Set(string name, float value) => Put(name, value);
    public void Set(string name, Vector4 value) => Put(name, value);
    public void Set(string name, Color value) => Put(name, value);
    public void Set(string name, float[] value) => Put(name, value);
    public void Set(string name, Texture value) => Put(name, value);
    public bool Has(string name) => values.ContainsKey(name);
    public float GetFloat(string name) => values.TryGetValue(name, out var value) && value is float number ? number : 0f;
    public Color GetColor(string name) => values.TryGetValue(name, out var value) && value is Color color ? color : Color.White;
    internal Dictionary<string, object> ValueTable => values;

    /// <summary>What the corners' colours are multiplied by.</summary>
    internal Color Tint { get; private set; } = Color.White;
    /// <summary>It has more than colours, so nothing of another material can be drawn together with it.</summary>
    internal bool HasOwnValues { get; private set; }

    /// <summary>Rises when a value changes.</summary>
    internal int Version { get; private set; }
    /// <summary>What it looks like may change without any of its values being set.</summary>
    internal bool HasLife => Shader.UsesTime || hasTextures;
    bool hasTextures;

    void Put(string name, object value)
    {
        Version++;
        hasTextures |= value is Texture;
        values[name] = value;
        if (name is "_Color" or "_TintColor")
            Tint = GetColor("_Color") * GetColor("_TintColor");
        else
            HasOwnValues = true;
    }
}
