/*
 * Animates an illustration and draws it, into a texture or straight into the scene. Animate hands
 * the clock's time to Advance, which moves the variables, then the swings, and has Pose compute a
 * LayerPose for each layer. Prepare redraws the texture when it is stale or a drawing setting has
 * changed; Draw only works when RendersToTexture is off. Both go through DrawLayers, which gathers
 * layers in shared arrays and flushes them at each change of blend. Variables, swings, poses and
 * pivots belong to one illustration, and its setter replaces them together.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Plays a layered illustration of a person: it breathes, blinks, speaks and sways, and draws into a texture.</summary>
public sealed class IllustrationPlayer : Renderer
{
    /// <summary>Seconds between two pictures of a player that moves in steps.</summary>
    const float StepLength = 0.2f;

    /// <summary>Up to that scale the smaller sheet has enough points.</summary>
    const float HalfSize = 0.6f;

    Illustration? illustration;
    IllustrationVariables? variables;
    IllustrationSwings? swings;
    /// <summary>
    /// The second is only there while Color is see-through; Prepare takes its null as the sign to
    /// draw the layers directly.
    /// </summary>
    RenderTexture? picture, whole;
    /// <summary>
    /// Time already multiplied by Speed but not yet played. With StepUpdate and frames of 0.03
    /// seconds at speed 1, six frames wait at 0.18 and the seventh plays 0.21 at once.
    /// </summary>
    float unspent;
    bool stale = true;
    (Vector2, float, float, Color, int, int) drawn;

    LayerPose[] poses = [];
    Vector2[] pivots = [];
    Vertex[] vertices = [];
    int[] triangles = [];
    /// <summary>
    /// Indexed by blend, made at first use and shared by all players; the entry for Alpha stays
    /// null, as Flush passes no material for it.
    /// </summary>
    static readonly Material?[] blends = new Material?[Enum.GetValues<Blend>().Length];

    /// <summary>A layer at one moment. While nothing bends it or what carries it, <see cref="Whole"/> is all of its movement.</summary>
    struct LayerPose
    {
        internal LayerWarp Warp;
        /// <summary>
        /// Only up to date while IsStraight is true; otherwise an older matrix stays in it.
        /// </summary>
        internal Matrix3x2 Whole;
        internal bool IsStraight;
        /// <summary>
        /// Comes from the layer's own bindings and swings alone: a fading parent does not fade its
        /// children.
        /// </summary>
        internal float Opacity;
    }

    public Illustration? Illustration
    {
        get => illustration;
        set
        {
            if (ReferenceEquals(illustration, value))
                return;
            illustration = value;
            variables = value is null ? null : new(value);
            swings = value is null ? null : new(value);
            poses = new LayerPose[value?.Layers.Length ?? 0];
            pivots = new Vector2[value?.SwingLayers.Length ?? 0];
            // New poses have an opacity of 0 and would draw nothing until the first Advance.
            if (value is not null)
                Pose();
            stale = true;
        }
    }

    public float Speed { get; set; } = 1f;
    /// <summary>Strength of the forces on collar and lantern.</summary>
    public float BustScale { get; set; } = 1f;
    public int TextureWidth { get; set; } = 1024;
    public int TextureHeight { get; set; } = 1024;
    /// <summary>Fineness of the nets that bend; 0.5 takes as many cells as the data has.</summary>
    public float MeshDivisionRatio { get; set; } = 0.5f;
    /// <summary>Place of the person's centre in the texture, in pixels from its middle, y up.</summary>
    public Vector2 Coordinate { get; set; }
    /// <summary>Pixels for a canvas point.</summary>
    public float Scale { get; set; } = 1f;
    /// <summary>Moves in steps instead of smoothly.</summary>
    public bool StepUpdate { get; set; }
    public bool RendersToTexture { get; set; } = true;
    /// <summary>The texture that it draws into; the same one as long as the player lives.</summary>
    public Texture? Picture => RendersToTexture ? picture ??= new(TextureWidth, TextureHeight) : null;
    /// <summary>A face or gesture is on its way.</summary>
    public bool IsAnimating => variables is not null
        && (variables.IsGliding || variables.Timelines.Exists(static playing => playing.Data.Kind != TimelineKind.Always && playing.IsRunning));
    public bool HasData => illustration is not null;

    public void DestroyData() => Illustration = null;

    /// <summary>Flag 0 starts the main timeline, 1 one beside it.</summary>
    public void PlayTimeline(string label, int flags)
    {
        variables?.Start(label, flags == 0);
        stale = true;
    }

    public bool IsTimelinePlaying(string label) =>
        variables is not null && variables.Timelines.Exists(playing => playing.Data.Name == label && playing.IsRunning);
    public bool IsLoopTimeline(string label) => illustration?.FindTimeline(label)?.Data.Loops ?? false;

    /// <summary>Lets everything arrive that still glides.</summary>
    public void Pass()
    {
        variables?.Settle();
        stale = true;
    }

    public IReadOnlyList<string> PlayingTimelines => variables is null ? []
        : [.. variables.Timelines.Where(playing => playing.Data.Kind != TimelineKind.Always && playing.IsRunning).Select(playing => playing.Data.Name)];
    public IReadOnlyList<string> MainTimelines => LabelsOf(TimelineKind.Main);
    public IReadOnlyList<string> DiffTimelines => LabelsOf(TimelineKind.Parallel);

    /// <summary>Leads a variable to a value in that time, until a later timeline leads it. Easing 0 is even, above settles.</summary>
    public void SetVariable(string label, float value, float time = 0f, float easing = 0f)
    {
        if (illustration?.FindVariable(label) is not { } variable)
            return;
        variables!.Set(variable, value, time, easing);
        stale = true;
    }

    public float GetVariable(string label) => illustration?.FindVariable(label) is { } variable ? variables!.Values[variable] : 0f;

    /// <summary>Pushes "hair", "bust" (collar and lantern) or "parts" (cloth): x to the right, y up, 1 is a strong push.</summary>
    public void SetOuterForce(string label, float x, float y, float time = 0f, float easing = 0f) => swings?.SetForce(label, new(x, y), time, easing);

    /// <summary>A named place on the person, in the picture's pixels from its lower left.</summary>
    public Rect? Area(string name) =>
        illustration?.Data.Areas.Find(area => area.Name == name) is { } area
            ? new(TextureWidth / 2f + Coordinate.X + (area.X - illustration.Data.CenterX) * Scale,
                TextureHeight / 2f + Coordinate.Y - (area.Y + area.Height - illustration.Data.CenterY) * Scale, area.Width * Scale, area.Height * Scale)
            : null;

    /// <summary>Whoever is hidden leaves no picture behind.</summary>
    protected internal override void OnDisable()
    {
        picture?.Empty();
        // The drawing settings stay the same, so without this Prepare could keep the emptied
        // texture when the player is shown again.
        stale = true;
    }

    protected internal override void Animate() => Advance(Clock.Delta);

    /// <summary>Moves the person on by that time.</summary>
    public void Advance(float seconds)
    {
        if (variables is null)
            return;
        unspent += seconds * Speed;
        if (unspent <= 0f || (StepUpdate && unspent < StepLength))
            return;
        variables.Advance(unspent);
        // The swings need the places of their pivots, and Pose needs the angles of the swings. The
        // pivots are therefore taken from the poses of the previous step, before Pose replaces
        // them.
        PlacePivots();
        swings!.Advance(unspent, BustScale, pivots);
        unspent = 0f;
        Pose();
        stale = true;
    }

    IReadOnlyList<string> LabelsOf(TimelineKind kind) =>
        illustration is null ? [] : [.. illustration.Data.Timelines.Where(timeline => timeline.Kind == kind).Select(timeline => timeline.Name)];

    void PlacePivots()
    {
        for (var i = 0; i < pivots.Length; i++)
        {
            var layer = illustration!.Layers[illustration.SwingLayers[i]];
            // The layer's own movement is left out: only what carries it moves its pivot, and the
            // pivot of a layer without a parent stands still.
            pivots[i] = layer.Parent < 0 ? new(layer.Data.PivotX, layer.Data.PivotY) : Moved(layer.Parent, new(layer.Data.PivotX, layer.Data.PivotY));
        }
    }

    /// <summary>Where a canvas point that hangs on the layer stands.</summary>
    Vector2 Moved(int layer, Vector2 point)
    {
        // A bend fits into no matrix, so the point goes through the warps one by one, from the
        // layer outwards. The first straight layer ends the walk, because its Whole already holds
        // all of its parents. If even the root bends, the loop runs out and the point is finished.
        for (; layer >= 0; layer = illustration!.Layers[layer].Parent)
        {
            ref readonly var pose = ref poses[layer];
            if (pose.IsStraight)
                return Vector2.Transform(point, pose.Whole);
            point = pose.Warp.Apply(point);
        }
        return point;
    }

    /// <summary>
    /// Computes all poses from nothing in three passes: bindings, then swings, then the way from
    /// parent to child. The third has to be last, since it builds Whole from finished warps.
    /// </summary>
    void Pose()
    {
        var values = variables!.Values;
        var layers = illustration!.Layers;
        for (var i = 0; i < layers.Length; i++)
        {
            ref var pose = ref poses[i];
            // A new warp each time, as Apply adds to what is there and would otherwise pile up
            // from step to step.
            pose.Warp = new(layers[i].Data);
            pose.Opacity = 1f;
            foreach (ref readonly var binding in layers[i].Bindings.AsSpan())
                Apply(ref pose, binding.Property, binding.Keys.At(values[binding.Variable]));
        }
        for (var i = 0; i < pivots.Length; i++)
            Apply(ref poses[illustration.SwingLayers[i]], illustration.Data.Swings[i].Property, swings!.AngleOf(i));
        foreach (var i in illustration.ParentsFirst)
        {
            ref var pose = ref poses[i];
            var parent = layers[i].Parent;
            // One bend higher up makes the whole branch below it count as not straight, even where
            // those layers don't bend themselves.
            pose.IsStraight = pose.Warp.Bend == 0f && (parent < 0 || poses[parent].IsStraight);
            if (pose.IsStraight)
                pose.Whole = parent < 0 ? pose.Warp.ToMatrix() : pose.Warp.ToMatrix() * poses[parent].Whole;
        }
    }

    static void Apply(ref LayerPose pose, LayerProperty property, float value)
    {
        switch (property)
        {
            case LayerProperty.X: pose.Warp.Offset += new Vector2(value, 0f); break;
            case LayerProperty.Y: pose.Warp.Offset += new Vector2(0f, value); break;
            case LayerProperty.Rotation: pose.Warp.Rotation += value; break;
            case LayerProperty.Bend: pose.Warp.Bend += value; break;
            case LayerProperty.ScaleX: pose.Warp.Scale *= new Vector2(value, 1f); break;
            case LayerProperty.ScaleY: pose.Warp.Scale *= new Vector2(1f, value); break;
            // Each value is clamped by itself, so 1.5 and 0.5 give 0.5 and not 0.75: no binding
            // can make up for another.
            case LayerProperty.Opacity: pose.Opacity *= Math.Clamp(value, 0f, 1f); break;
        }
    }

    /// <summary>A see-through person is drawn whole first, so that nobody looks into the layers.</summary>
    protected internal override void Prepare(Batch batch)
    {
        if (!RendersToTexture)
            return;
        // These can be set without marking the picture stale, so they are compared with those of
        // the last drawing.
        var now = (Coordinate, Scale, MeshDivisionRatio, Color, TextureWidth, TextureHeight);
        if (!stale && now == drawn)
            return;
        (stale, drawn) = (false, now);
        var target = (RenderTexture)Picture!;
        target.Resize(TextureWidth, TextureHeight);
        // Leads pixels counted from the middle to the range -1 to 1: with a width of 1024, x = 512
        // becomes 1.
        var projection = Matrix4x4.CreateScale(2f / TextureWidth, 2f / TextureHeight, 1f);

        // Layers that are see-through one by one would show each other where they overlap. So they
        // are drawn into a picture of their own without the alpha of Color, and that picture,
        // already tinted, is then laid down in white with the alpha alone.
        if (Color.A < 1f)
        {
            whole ??= new(TextureWidth, TextureHeight);
            whole.Resize(TextureWidth, TextureHeight);
            batch.Begin(whole, projection, Color.Clear);
            DrawLayers(batch, Placement);
            batch.End();
        }
        else
            whole = null;

        batch.Begin(target, projection, Color.Clear);
        if (whole is null)
            DrawLayers(batch, Placement);
        else
            batch.Draw(new Rect(-TextureWidth / 2f, -TextureHeight / 2f, TextureWidth, TextureHeight),
                new(0, 0, 1, 1), Matrix4x4.Identity, whole, null, Color.White with { A = Color.A });
        batch.End();
    }

    protected internal override void Draw(Batch batch)
    {
        if (!RendersToTexture)
            DrawLayers(batch, Placement * Node.ToWorld);
    }

    /// <summary>From the canvas to the middle of the picture.</summary>
    Matrix4x4 Placement => illustration is null ? Matrix4x4.Identity
        : Matrix4x4.CreateTranslation(-illustration.Data.CenterX, -illustration.Data.CenterY, 0f)
            * Matrix4x4.CreateScale(Scale, -Scale, 1f) * Matrix4x4.CreateTranslation(Coordinate.X, Coordinate.Y, 0f);

    void DrawLayers(Batch batch, in Matrix4x4 place)
    {
        if (illustration is null)
            return;
        int corners = 0, indices = 0;
        // Layers are gathered while their blend stays the same. They can't be sorted by blend,
        // since drawing goes from back to front: the blends A, A, B, A take three draws.
        var blend = Blend.Alpha;
        for (var i = 0; i < illustration.Layers.Length; i++)
        {
            var layer = illustration.Layers[i];
            if (layer.Data.Region == "" || poses[i].Opacity <= 0f || !IsShown(layer))
                continue;
            if (layer.Data.Blend != blend)
            {
                Flush(batch, place, blend, ref corners, ref indices);
                blend = layer.Data.Blend;
            }
            AddLayer(i, layer, ref corners, ref indices);
        }
        Flush(batch, place, blend, ref corners, ref indices);
    }

    void Flush(Batch batch, in Matrix4x4 place, Blend blend, ref int corners, ref int indices)
    {
        // Texture places are shares of the sheet, so they fit the halved one as well. Into a
        // texture the alpha is left at 1, because Prepare applies it once to the whole person;
        // drawn directly, Color keeps its own.
        if (indices > 0)
            batch.Draw(vertices.AsSpan(0, corners), triangles.AsSpan(0, indices), place, Scale <= HalfSize ? illustration!.Small : illustration!.Texture,
                blend == Blend.Alpha ? null : blends[(int)blend] ??= new(Shader.Default) { Blend = blend }, RendersToTexture ? Color with { A = 1f } : Color);
        corners = indices = 0;
    }

    bool IsShown(Illustration.Layer layer)
    {
        foreach (ref readonly var show in layer.Shows.AsSpan())
            if (variables!.Values[show.Variable] is var value && (value < show.From || value >= show.Below))
                return false;
        return true;
    }

    void AddLayer(int index, Illustration.Layer layer, ref int corners, ref int indices)
    {
        var data = layer.Data;
        ref readonly var pose = ref poses[index];
        // A straight layer is moved by one matrix, so its four corners are enough.
        int columns = 1, rows = 1;
        if (!pose.IsStraight)
        {
            // A ratio of 0.5 gives the data's own count: 3 columns stay 3, and at a ratio of 1
            // they become 6. The least is 2 by 4, because a layer of 1 by 1 may still have to
            // follow the bend of a parent.
            columns = Math.Max(2, (int)MathF.Round(data.Columns * MeshDivisionRatio * 2f));
            rows = Math.Max(4, (int)MathF.Round(data.Rows * MeshDivisionRatio * 2f));
        }
        Reserve(corners + (columns + 1) * (rows + 1), indices + columns * rows * 6);

        var tint = new Color(1f, 1f, 1f, pose.Opacity);
        var start = corners;
        for (var row = 0; row <= rows; row++)
            for (var column = 0; column <= columns; column++)
            {
                // One share serves canvas and sheet: row 0 is the upper edge in both, as Low is
                // the region's upper left.
                var share = new Vector2(column / (float)columns, row / (float)rows);
                var point = Moved(index, new(data.X + share.X * data.Width, data.Y + share.Y * data.Height));
                vertices[corners++] = new(new(point, 0f), tint, layer.Low + (layer.High - layer.Low) * share);
            }
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns; column++)
            {
                // The start shifts the numbers past the layers already gathered. With 2 columns
                // and start 0, row 1 and column 0 give 3, and the cell's triangles are 3, 4, 7 and
                // 7, 6, 3.
                var at = start + row * (columns + 1) + column;
                triangles[indices++] = at;
                triangles[indices++] = at + 1;
                triangles[indices++] = at + columns + 2;
                triangles[indices++] = at + columns + 2;
                triangles[indices++] = at + columns + 1;
                triangles[indices++] = at;
            }
    }

    void Reserve(int corners, int indices)
    {
        // Resizing keeps the layers gathered so far. Twice the need makes growing rare: a need of
        // 15 corners gives 2048, one of 2100 gives 4200.
        if (corners > vertices.Length)
            Array.Resize(ref vertices, Math.Max(2048, corners * 2));
        if (indices > triangles.Length)
            Array.Resize(ref triangles, Math.Max(8192, indices * 2));
    }
}
