namespace Tomoshibi.Engine;

/// <summary>
/// A layered picture of a person, as it is stored. All places are canvas points with y down, also those of the layers inside others:
/// at rest nothing is moved, and the layers drawn in their order give the whole picture. Angles are degrees, clockwise.
/// </summary>
public sealed class IllustrationData
{
    public string Name { get; set; } = "";
    public float Width { get; set; }
    public float Height { get; set; }
    /// <summary>The canvas point that stands at the player's coordinate (0, 0).</summary>
    public float CenterX { get; set; }
    public float CenterY { get; set; }
    public List<AtlasRegion> Regions { get; set; } = [];
    /// <summary>From back to front. A layer may stand before its parent.</summary>
    public List<LayerData> Layers { get; set; } = [];
    public List<VariableData> Variables { get; set; } = [];
    public List<TimelineData> Timelines { get; set; } = [];
    public List<SwingData> Swings { get; set; } = [];
    /// <summary>Places that other tables ask for: "body", "face", "collar", "lantern".</summary>
    public List<AreaData> Areas { get; set; } = [];
}

/// <summary>
/// A layer moves as a whole around its pivot and carries its children. <see cref="LayerProperty.Bend"/> curves it from the pivot, which stays, to the tip.
/// Without a region it only carries.
/// </summary>
public sealed class LayerData
{
    public string Name { get; set; } = "";
    public string Parent { get; set; } = "";
    public float PivotX { get; set; }
    public float PivotY { get; set; }
    public float TipX { get; set; }
    public float TipY { get; set; }
    public string Region { get; set; } = "";
    /// <summary>Where the region lies on the canvas.</summary>
    public float X { get; set; }
    public float Y { get; set; }
    public float Width { get; set; }
    public float Height { get; set; }
    /// <summary>Cells of the net that bends; 1 by 1 where nothing does.</summary>
    public int Columns { get; set; } = 1;
    public int Rows { get; set; } = 1;
    public Blend Blend { get; set; }
    /// <summary>The layer is drawn while all of these hold; its children don't mind.</summary>
    public List<ShowData> Shows { get; set; } = [];
    public List<BindingData> Bindings { get; set; } = [];
}

/// <summary>Holds while the variable is at least the first and below the second number.</summary>
public sealed record ShowData(string Variable, float From, float Below);

public enum LayerProperty { X, Y, Rotation, ScaleX, ScaleY, Opacity, Bend }

/// <summary>
/// The layer's property follows the variable: <see cref="ValueKey.Time"/> is the variable's value here. Several bindings of one property add up,
/// scales and opacity multiply.
/// </summary>
public sealed record BindingData(string Variable, LayerProperty Property, Keys Keys);

/// <summary>A number that layers follow. A stepping one never stands between two values: it jumps halfway.</summary>
public sealed record VariableData(string Name, float Default = 0, bool Steps = false);

public enum TimelineKind
{
    /// <summary>Faces; one at a time.</summary>
    Main,
    /// <summary>Gestures beside the face.</summary>
    Parallel,
    /// <summary>Breath and blinking; never ends and is listed nowhere.</summary>
    Always,
}

/// <summary>
/// Leads variables over time. A variable follows the timeline that was started last among those that lead it, and glides there in the blend time.
/// At its end a main timeline keeps its last values; a parallel one that holds does so too, otherwise it lets its variables go back.
/// </summary>
public sealed class TimelineData
{
    public string Name { get; set; } = "";
    public TimelineKind Kind { get; set; }
    public float Length { get; set; }
    public bool Loops { get; set; }
    public bool Holds { get; set; }
    /// <summary>Ends every other parallel timeline when it starts, except those that stay.</summary>
    public bool Resets { get; set; }
    /// <summary>Outlives resets: what somebody carries or wears is no gesture.</summary>
    public bool Stays { get; set; }
    public float Blend { get; set; } = 0.2f;
    public List<VariableKeys> Tracks { get; set; } = [];
}

public sealed record VariableKeys(string Variable, Keys Keys);

/// <summary>
/// A layer that swings like a weight on a spring and adds the angle to a property of it. It is driven by outer forces of its group
/// ("hair", "bust" for collar and lantern, "parts"), by the movement of its pivot and by a light wind.
/// </summary>
/// <param name="Frequency">Swings a second.</param>
/// <param name="Damping">1 comes to rest without swinging over.</param>
/// <param name="Force">Degrees at rest under an outer force of 1.</param>
/// <param name="Drag">Degrees for a pivot that moves 100 points a second.</param>
/// <param name="Wind">Degrees that the wind moves it to either side.</param>
/// <param name="Phase">Seconds that the wind reaches it later.</param>
public sealed record SwingData(string Layer, string Group, LayerProperty Property, float Frequency,
    float Damping, float Force, float Drag, float Wind, float Phase, float Limit = 25f);

/// <summary>A named place on the canvas.</summary>
public sealed record AreaData(string Name, float X, float Y, float Width, float Height);
