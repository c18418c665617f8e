using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Plays a figure of bones and pictures.</summary>
public sealed class Skeleton : BlendRenderer
{
    Figure? figure;
    string initialSkin = "", animationName = "";
    bool loops;
    SkeletonTrack?[] tracks = new SkeletonTrack?[1];
    int skin;
    bool stale = true;

    BoneState[] bones = [];
    Matrix3x2[] places = [];
    int[] pictures = [], order = [];
    Color[] tints = [];
    Vertex[] vertices = [];
    int[] triangles = [];

    /// <summary>A bone as its tracks move it, seen from its parent.</summary>
    struct BoneState
    {
        internal float Rotation, X, Y, ScaleX, ScaleY;
    }

    public Figure? Figure
    {
        get => figure;
        set
        {
            if (ReferenceEquals(figure, value))
                return;
            figure = value;
            bones = new BoneState[value?.Parents.Length ?? 0];
            places = new Matrix3x2[bones.Length];
            pictures = new int[value?.RestPictures.Length ?? 0];
            tints = new Color[pictures.Length];
            order = value?.RestOrder ?? [];
            RenewMaterials();
            Rebuild();
        }
    }

    /// <summary>Skin that the figure wears when it is made or reset.</summary>
    public string InitialSkin
    {
        get => initialSkin;
        set
        {
            initialSkin = value;
            WearInitialSkin();
        }
    }

    /// <summary>That of the figure as it stands.</summary>
    public override Rect Extent => figure is { Data: { Bounds: [var left, var bottom, var width, var height], UnitsPerPixel: var unit } }
        ? new(left * unit, bottom * unit, width * unit, height * unit) : default;

    public float Speed { get; set; } = 1f;

    /// <summary>
    /// How much of its colour's hue it takes: below 1 its own colours still show through a strong one. Light, dark and opacity always count in full.
    /// </summary>
    public float HueShare { get; set; } = 1f;

    /// <summary>What hangs on this bone has a light of its own: the colour doesn't reach it.</summary>
    public string ShiningBone { get; set; } = "";

    /// <summary>It is drawn as if it stood so much further back, so that a large one doesn't hide whoever stands beside it.</summary>
    public float Setback { get; set; }

    protected internal override Vector3 Middle => Node.Position + new Vector3(0f, 0f, Setback);

    /// <summary>Whether what plays on track 0 begins again at its end.</summary>
    public bool Loops
    {
        get => loops;
        set
        {
            loops = value;
            if (tracks[0] is { } track)
                track.Loops = value;
        }
    }

    /// <summary>
    /// Name of what plays on track 0; setting another one starts that animation. "null" shows nothing, unless the figure has such an animation.
    /// </summary>
    public string AnimationName
    {
        get => animationName;
        set
        {
            if (animationName == value)
                return;
            animationName = value;
            tracks[0] = Make(0, value, loops);
            stale = true;
        }
    }

    /// <summary>On every pass of a loop too.</summary>
    public event Action<SkeletonTrack>? Completed;
    public event Action<SkeletonTrack, SkeletonEvent>? EventReached;
    /// <summary>The figure was rebuilt: followers of bones look theirs up again.</summary>
    public event Action? Rebuilt;

    public bool HasAnimation(string name) => figure?.FindMotion(name) is not null;
    public bool HasSkin(string name) => figure?.FindSkin(name) is not null;

    /// <summary>Starts an animation from its beginning. Higher tracks go over lower ones in what they move. Null when the figure lacks it.</summary>
    public SkeletonTrack? Play(int track, string animation, bool loop)
    {
        if (Make(track, animation, loop) is not { } made)
            return null;
        if (track >= tracks.Length)
            Array.Resize(ref tracks, track + 1);
        tracks[track] = made;
        if (track == 0)
            (animationName, loops) = (animation, loop);
        stale = true;
        return made;
    }

    public SkeletonTrack? Track(int track) => track < tracks.Length ? tracks[track] : null;

    public bool SetSkin(string name)
    {
        if (figure?.FindSkin(name) is not { } found)
            return false;
        skin = found;
        return true;
    }

    /// <summary>Where a bone stands, seen from this object and in its units. Null when there is no such bone.</summary>
    public BonePose? Bone(string name)
    {
        if (figure?.FindBone(name) is not { } index)
            return null;
        PoseIfStale();
        ref readonly var place = ref places[index];
        var unit = figure.Data.UnitsPerPixel;
        return new(place.M31 * unit, place.M32 * unit, MathF.Atan2(place.M12, place.M11) * (180f / MathF.PI),
            MathF.Sqrt(place.M11 * place.M11 + place.M12 * place.M12));
    }

    /// <summary>Rebuilds the state and drops all handlers.</summary>
    public void Reset()
    {
        Completed = null;
        EventReached = null;
        Rebuild();
    }

    /// <summary>Moves the figure on by that time and poses it now.</summary>
    public void Advance(float seconds)
    {
        for (var i = 0; i < tracks.Length; i++)
        {
            if (tracks[i] is not { } track)
                continue;
            track.Advance(seconds * Speed);
            Report(track, i);
        }
        PoseIfStale();
    }

    protected internal override void Animate() => Advance(Clock.Delta);

    void Rebuild()
    {
        tracks = new SkeletonTrack?[1];
        tracks[0] = Make(0, animationName, loops);
        skin = 0;
        WearInitialSkin();
        stale = true;
        Rebuilt?.Invoke();
    }

    void WearInitialSkin()
    {
        if (initialSkin == "" || !SetSkin(initialSkin))
            skin = figure?.FindSkin("default") ?? 0;
    }

    SkeletonTrack? Make(int track, string animation, bool loop) =>
        figure?.FindMotion(animation) is { } motion ? new(motion) { Index = track, Loops = loop } : null;

    /// <summary>Tells of the marks and ends that were passed. A handler may change anything; then the rest is no longer told.</summary>
    void Report(SkeletonTrack track, int index)
    {
        var (from, to, length) = (track.Reported, track.Time, track.Length);
        if (to <= from)
            return;
        track.Reported = to;
        var events = track.Motion.Events;
        var pass = track.Loops && length > 0f && from > 0f ? MathF.Floor(from / length) : 0f;
        while (true)
        {
            var start = pass * length;
            foreach (var mark in events)
            {
                if (start + mark.Time <= from || start + mark.Time > to)
                    continue;
                EventReached?.Invoke(track, new(mark.Name, mark.Text, mark.Integer, mark.Number));
                if (!ReferenceEquals(Track(index), track) || track.Reported != to)
                    return;
            }
            if (start + length > from && start + length <= to)
            {
                Completed?.Invoke(track);
                if (!ReferenceEquals(Track(index), track) || track.Reported != to)
                    return;
            }
            pass++;
            if (!track.Loops || length <= 0f || pass * length > to)
                return;
        }
    }

    void PoseIfStale()
    {
        foreach (var track in tracks)
            if (track is { Moved: true })
            {
                track.Moved = false;
                stale = true;
            }
        if (!stale || figure is null)
            return;
        stale = false;
        Pose(figure);
    }

    void Pose(Figure figure)
    {
        var rest = figure.Data.Bones;
        for (var i = 0; i < bones.Length; i++)
        {
            var bone = rest[i];
            bones[i] = new() { Rotation = bone.Rotation, X = bone.X, Y = bone.Y, ScaleX = bone.ScaleX, ScaleY = bone.ScaleY };
        }
        Array.Copy(figure.RestPictures, pictures, pictures.Length);
        Array.Fill(tints, Color.White);
        order = figure.RestOrder;

        foreach (var track in tracks)
            if (track is not null)
                Apply(track.Motion, track.Place, rest);

        for (var i = 0; i < bones.Length; i++)
        {
            ref readonly var bone = ref bones[i];
            var (sin, cos) = MathF.SinCos(bone.Rotation * (MathF.PI / 180f));
            var local = new Matrix3x2(cos * bone.ScaleX, sin * bone.ScaleX, -sin * bone.ScaleY, cos * bone.ScaleY, bone.X, bone.Y);
            places[i] = figure.Parents[i] is >= 0 and var parent ? local * places[parent] : local;
        }
    }

    void Apply(Figure.Motion motion, float time, List<BoneData> rest)
    {
        foreach (ref readonly var keys in motion.Bones.AsSpan())
        {
            ref var bone = ref bones[keys.Bone];
            var value = keys.Keys.At(time);
            var still = rest[keys.Bone];
            switch (keys.Property)
            {
                case SkeletonProperty.Rotation: bone.Rotation = still.Rotation + value; break;
                case SkeletonProperty.X: bone.X = still.X + value; break;
                case SkeletonProperty.Y: bone.Y = still.Y + value; break;
                case SkeletonProperty.ScaleX: bone.ScaleX = still.ScaleX * value; break;
                case SkeletonProperty.ScaleY: bone.ScaleY = still.ScaleY * value; break;
            }
        }
        foreach (ref readonly var keys in motion.Tints.AsSpan())
        {
            ref var tint = ref tints[keys.Bone];
            var value = keys.Keys.At(time);
            switch (keys.Property)
            {
                case SkeletonProperty.Red: tint.R = value; break;
                case SkeletonProperty.Green: tint.G = value; break;
                case SkeletonProperty.Blue: tint.B = value; break;
                case SkeletonProperty.Alpha: tint.A = value; break;
            }
        }
        foreach (ref readonly var show in motion.Shows.AsSpan())
        {
            if (show.Time > time)
                break;
            pictures[show.Slot] = show.Picture;
        }
        foreach (ref readonly var change in motion.Orders.AsSpan())
        {
            if (change.Time > time)
                break;
            order = change.Slots;
        }
    }

    protected internal override void Draw(Batch batch)
    {
        if (figure is null || Color.A <= 0f || (animationName == "null" && tracks[0] is null))
            return;
        PoseIfStale();
        var unit = figure.Data.UnitsPerPixel;
        var slots = figure.Data.Slots;
        int corners = 0, indices = 0;
        var blend = Blend.Alpha;
        var light = Math.Max(Color.R, Math.Max(Color.G, Color.B));
        var color = Color.Lerp(new(light, light, light, Color.A), Color, HueShare);
        var own = Color.White.WithAlpha(Color.A);
        var shines = false;
        foreach (var slot in order)
        {
            if (tints[slot].A <= 0f || figure.PartOf(skin, pictures[slot]) is not { } part)
                continue;
            var isShining = ShiningBone.Length > 0 && slots[slot].Bone == ShiningBone;
            if (slots[slot].Blend != blend || isShining != shines)
            {
                Flush();
                (blend, shines) = (slots[slot].Blend, isShining);
            }
            Reserve(corners + part.Places.Length, indices + part.Triangles.Length);
            foreach (var index in part.Triangles)
                triangles[indices++] = corners + index;
            Place(part, places[figure.SlotBones[slot]], unit, tints[slot], vertices.AsSpan(corners, part.Places.Length));
            corners += part.Places.Length;
        }
        Flush();

        void Flush()
        {
            if (indices > 0)
                batch.Draw(vertices.AsSpan(0, corners), triangles.AsSpan(0, indices), Node.ToWorld, figure.Texture, MaterialOf(blend), shines ? own : color);
            corners = indices = 0;
        }
    }

    void Place(Figure.Part part, in Matrix3x2 bone, float unit, Color tint, Span<Vertex> target)
    {
        for (var i = 0; i < target.Length; i++)
        {
            Vector2 place;
            if (part.Mesh is { } mesh)
            {
                // A corner of a net knows its place at rest, so the bones' way from rest is what moves it.
                var share = mesh.SecondShares[i];
                place = Vector2.Transform(part.Places[i], figure!.FromRest(mesh.FirstBones[i]) * places[mesh.FirstBones[i]]);
                if (share > 0f)
                    place = Vector2.Lerp(place, Vector2.Transform(part.Places[i], figure.FromRest(mesh.SecondBones[i]) * places[mesh.SecondBones[i]]), share);
            }
            else
            {
                place = Vector2.Transform(part.Places[i], bone);
            }
            target[i] = new(new(place * unit, 0f), tint, part.Uvs[i]);
        }
    }

    private protected override IEnumerable<Blend> PartBlends => figure?.Data.Slots.Select(static slot => slot.Blend) ?? [];

    void Reserve(int corners, int indices)
    {
        if (corners > vertices.Length)
            Array.Resize(ref vertices, Math.Max(128, corners * 2));
        if (indices > triangles.Length)
            Array.Resize(ref triangles, Math.Max(192, indices * 2));
    }
}
