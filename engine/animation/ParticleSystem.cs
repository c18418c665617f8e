/*
 * Simulates the particles of one effect and draws them as quads. Each frame Animate calls Advance,
 * which moves and removes the old particles, then emits new ones for the stretch of time that has
 * passed; Draw turns what lives into vertices, source by source. Live particles fill the first
 * "count" places of the array without gaps, and each holds the index of its source in the effect,
 * so a change of effect must drop them. Play, Pause and Stop only set the flags and the clock that
 * Advance goes by.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A cloud of small pictures. Its live members can be read and written.</summary>
public sealed class ParticleSystem : BlendRenderer
{
    /// <summary>Also a coin has a side.</summary>
    const float Edge = 0.14f;

    string name = "";
    ParticleEffect effect = ParticleEffect.Plain;
    Particle[] particles = [];
    int count;
    /// <summary>Seconds since the start of this pass; negative during the delay.</summary>
    float time;
    /// <summary>What was due up to then is emitted; below 0 nothing yet.</summary>
    float emittedTo;
    /// <summary>
    /// For each source, the fraction of a particle that its rate has earned but not yet made. Its
    /// length must match the effect's sources.
    /// </summary>
    float[] owed = [0f];
    bool playing, emitting, paused;
    /// <summary>
    /// State of the random numbers; 0 means not yet seeded.
    /// </summary>
    ulong chance;

    (Texture Texture, Rect Uv)?[] pictures = [];
    /// <summary>
    /// Scratch space that the shadows and then each source fill anew, from the first quad on.
    /// </summary>
    Vertex[] vertices = [];
    int[] triangles = [];

    /// <summary>Name of the effect's data: "sparks" stands in "content/effects/sparks.xml". It sets what follows, which may be changed then.</summary>
    public string Effect
    {
        get => name;
        set
        {
            // Setting the same name again does nothing, so properties changed by hand keep their
            // values.
            if (name == value)
                return;
            name = value;
            effect = ParticleEffect.Find(value) ?? ParticleEffect.Plain;
            (StartDelay, Duration, Gravity, Loops, MaximumCount) = (effect.Delay, effect.Duration, effect.Gravity, effect.Loops, effect.Maximum);
            (MinimumDrift, MaximumDrift) = (effect.Drift.From, effect.Drift.To);
            // bursts="0: 12" in the first source gives 12 here. EmitBetween takes this property in
            // place of that burst's own number.
            BurstCount = effect.Sources[0].Bursts is [var first, ..] ? (int)first.Value.X : 0;
            owed = new float[effect.Sources.Length];
            pictures = [];
            // Old particles point to sources of the old effect, an index that the new one may not
            // have.
            count = 0;
            RenewMaterials();
        }
    }

    /// <summary>
    /// Scales the frame's time in Animate; a direct call of Advance isn't scaled. At 0 or below
    /// everything stands still.
    /// </summary>
    public float Speed { get; set; } = 1f;
    /// <summary>Multiplied into the effect's own colours.</summary>
    public Color StartColor { get; set; } = Color.White;
    /// <summary>Multiplied into the effect's own sizes.</summary>
    public float StartSize { get; set; } = 1f;
    public float StartDelay { get; set; }
    public float Duration { get; set; } = 5f;
    /// <summary>Downward speed that a particle gains in a second.</summary>
    public float Gravity { get; set; }
    public bool Loops { get; set; }
    public bool PlaysOnAwake { get; set; } = true;
    /// <summary>
    /// At this number new particles are dropped, not put off. Lowering it removes none that live.
    /// </summary>
    public int MaximumCount { get; set; } = 1000;
    /// <summary>Particles of the first burst.</summary>
    public int BurstCount { get; set; }
    /// <summary>Ends of the range of a steady movement that each particle has beside its own.</summary>
    public Vector3 MinimumDrift { get; set; }
    public Vector3 MaximumDrift { get; set; }

    /// <summary>Started, and not yet at its end: something is emitted, or still lives.</summary>
    public bool IsPlaying => playing && !paused;
    /// <summary>Nothing is emitted and nothing lives any more, here or below.</summary>
    public bool IsStopped => !IsAlive;
    /// <summary>Something is emitted or lives, here or below.</summary>
    public bool IsAlive
    {
        get
        {
            if (emitting || count > 0)
                return true;
            foreach (var child in Node.Children)
                if (IsAliveBelow(child))
                    return true;
            return false;
        }
    }

    public int Count => count;
    /// <summary>The live particles, the newest last; changes count from the next step.</summary>
    public Span<Particle> Particles => particles.AsSpan(0, count);

    /// <summary>Goes on after a pause, begins anew after an end, and changes nothing while it plays.</summary>
    public void Play(bool withChildren = true)
    {
        // Also true when the emission has ended by itself while particles still live: a new pass
        // begins then, and they stay.
        if (!playing || !emitting)
        {
            // The clock starts below 0 by the delay, and Emit makes nothing until it reaches 0.
            time = -StartDelay;
            // Below 0, so that a burst at time 0 counts as not yet emitted.
            emittedTo = -1f;
            Array.Clear(owed);
            emitting = true;
        }
        playing = true;
        paused = false;
        if (withChildren)
            ForChildren(static child => child.Play(false));
    }

    public void Pause()
    {
        // Only what plays can be paused; otherwise a stopped system would be marked as paused.
        paused = playing;
        ForChildren(static child => child.paused = child.playing);
    }

    /// <summary>Ends the emission; what lives goes on unless it is cleared.</summary>
    public void Stop(bool clear = false, bool withChildren = true)
    {
        playing = emitting = paused = false;
        if (clear)
            count = 0;
        if (!withChildren)
            return;
        // Static lambdas can't capture "clear", hence one for each case.
        if (clear)
            ForChildren(static child => child.Stop(true, false));
        else
            ForChildren(static child => child.Stop(false, false));
    }

    /// <summary>Makes so many particles now, at the object or at a point of the world, as far as there is room.</summary>
    public void Emit(int count, Vector3? at = null)
    {
        // Takes the sources in turn: 5 particles from two sources are 3 of the first and 2 of the
        // second.
        for (var i = 0; i < count; i++)
            Make(i % effect.Sources.Length, at);
    }

    protected internal override void OnEnable()
    {
        // Children are left out, as each has its own PlaysOnAwake.
        if (PlaysOnAwake && !playing)
            Play(false);
    }

    internal override void OnHidden() => Stop(clear: true, withChildren: false);

    protected internal override void Animate()
    {
        if (!paused)
            Advance(Clock.Delta * Speed);
    }

    /// <summary>Moves everything on by that time.</summary>
    public void Advance(float seconds)
    {
        if (seconds <= 0f)
            return;
        // Moving comes first, so that new particles are neither aged nor moved in the step that
        // makes them.
        Move(seconds);
        if (emitting)
            Emit(seconds);
        // Ends by itself once the emission is over and the last particle is gone.
        playing &= emitting || count > 0;
    }

    /// <summary>
    /// Covers each pass that the step touches. With a looping duration of 2, a clock at 1.9 and a
    /// step of 0.3, it emits from 1.9 to 2, sets the clock back to 0.2 and emits the new pass up to
    /// there.
    /// </summary>
    void Emit(float seconds)
    {
        time += seconds;
        while (time >= 0f)
        {
            var to = Math.Min(time, Duration);
            EmitBetween(emittedTo, to);
            emittedTo = to;
            if (time < Duration)
                return;
            // Without the test of the duration, a loop of length 0 would never leave this method,
            // since the clock wouldn't go down.
            if (!Loops || Duration <= 0f)
            {
                emitting = false;
                return;
            }
            time -= Duration;
            emittedTo = -1f;
        }
    }

    void EmitBetween(float from, float to)
    {
        for (var i = 0; i < effect.Sources.Length; i++)
        {
            var source = effect.Sources[i];
            // The -1 that marks a new pass is no real time, so it counts as 0; else the rate would
            // give a second's worth too many. At a rate of 20 and steps of 0.016, each step adds
            // 0.32 and the fourth makes the first particle.
            owed[i] += source.Rate * (to - Math.Max(0f, from));
            for (; owed[i] >= 1f; owed[i]--)
                Make(i, null);
            for (var burst = 0; burst < source.Bursts.Length; burst++)
                if (source.Bursts[burst].Time > from && source.Bursts[burst].Time <= to)
                    for (var left = i == 0 && burst == 0 ? BurstCount : (int)source.Bursts[burst].Value.X; left > 0; left--)
                        Make(i, null);
        }
    }

    /// <summary>
    /// Puts one particle of that source at the end of the live ones. Without a point it begins at
    /// the object.
    /// </summary>
    void Make(int index, Vector3? at)
    {
        if (count >= MaximumCount)
            return;
        // Room doubles up to the maximum: 0, 64, 128, 256, 512, then 1000 for a maximum of 1000. A
        // maximum of 20 gives 20 at once.
        if (count == particles.Length)
            Array.Resize(ref particles, Math.Clamp(count * 2, Math.Min(64, MaximumCount), MaximumCount));

        var source = effect.Sources[index];
        // The spread lies half to each side: direction 90 with spread 30 gives 75 to 105 degrees.
        var angle = (source.Direction.At(Chance()) + (Chance() - 0.5f) * source.Spread) * (MathF.PI / 180f);
        var direction = new Vector3(MathF.Cos(angle), MathF.Sin(angle), 0f);
        // The area is centred: 80 wide means from -40 to 40. The ring pushes the start out along
        // the flight.
        var place = new Vector3(Chance() - 0.5f, Chance() - 0.5f, Chance() - 0.5f) * source.Area + direction * source.Ring;
        var velocity = direction * source.Speed.At(Chance());
        if (source.Depth != default)
            velocity.Z = source.Depth.At(Chance());
        // In the world a particle takes the object's place, rotation and scale once, here, and
        // doesn't follow it later. Otherwise it stays in the object's space, and Draw applies the
        // transform.
        if (effect.InWorld)
        {
            var scale = Node.WorldScale.X;
            place = (at ?? Node.Position) + Vector3.Transform(place * scale, Node.Rotation);
            velocity = Vector3.Transform(velocity * scale, Node.Rotation);
        }
        else if (at is { } point)
            place += Node.InverseTransformPoint(point);

        var life = source.Life.At(Chance());
        particles[count++] = new()
        {
            Position = place,
            Velocity = velocity,
            Color = StartColor,
            Size = source.Size.At(Chance()) * StartSize * (effect.InWorld ? MathF.Abs(Node.WorldScale.X) : 1f),
            Turn = source.Turn.At(Chance()),
            Spin = source.Spin.At(Chance()),
            Seed = (uint)chance,
            Chance = Chance(),
            StartLifetime = life,
            RemainingLifetime = life,
            Source = index,
        };
    }

    /// <summary>
    /// Ages and moves the particles and closes the gaps of the dead in the same pass, keeping their
    /// order: of A, B, C with B dead, C goes to place 1 and the count is 2.
    /// </summary>
    void Move(float seconds)
    {
        var alive = 0;
        for (var i = 0; i < count; i++)
        {
            ref var particle = ref particles[i];
            particle.RemainingLifetime -= seconds;
            if (particle.RemainingLifetime <= 0f)
                continue;
            var source = effect.Sources[particle.Source];
            if (source.Drag > 0f)
                particle.Velocity *= MathF.Exp(-source.Drag * seconds);
            particle.Velocity.Y -= Gravity * seconds;
            // Drift is added to the movement and not to the velocity, so drag and bounces don't
            // touch it. The particle's fixed chance picks the same point of the range each time.
            var move = particle.Velocity + Vector3.Lerp(MinimumDrift, MaximumDrift, particle.Chance);
            if (source.Sway > 0f)
            {
                // The chance shifts the start and the pace of the swaying, so that particles don't
                // swing in step.
                var phase = particle.Chance * 40f + (particle.StartLifetime - particle.RemainingLifetime) * (0.8f + particle.Chance);
                move += new Vector3(MathF.Sin(phase * 1.7f) + MathF.Sin(phase * 0.9f + 2f),
                    MathF.Cos(phase * 1.3f) + MathF.Sin(phase * 0.7f), 0f) * source.Sway;
            }
            particle.Position += move * seconds;
            // Without a floor this compares with null, which is false.
            if (particle.Position.Y < source.Floor)
            {
                particle.Position.Y = source.Floor.Value;
                // The absolute value sends it upward whatever its sign was: -100 with a bounce of
                // 0.4 becomes 40.
                particle.Velocity = new(particle.Velocity.X * source.Bounce,
                    MathF.Abs(particle.Velocity.Y) * source.Bounce, particle.Velocity.Z * source.Bounce);
            }
            particle.Turn += particle.Spin * seconds;
            if (alive != i)
                particles[alive] = particle;
            alive++;
        }
        count = alive;
    }

    protected internal override void Draw(Batch batch)
    {
        if (count == 0 || Color.A <= 0f)
            return;
        // Looked up at the first drawing after a change of effect. A source whose picture isn't
        // found stays null and is skipped below.
        if (pictures.Length == 0)
            pictures = [.. effect.Sources.Select(source => ParticlePictures.Find(source.Picture))];
        if (vertices.Length < count * 4)
        {
            // Room for twice the live ones, but no more than the maximum unless more already live.
            // Nothing is copied over, as the arrays are filled anew.
            var room = Math.Max(count, Math.Min(MaximumCount, count * 2));
            vertices = new Vertex[room * 4];
            triangles = new int[room * 6];
        }

        // Pictures face the viewer; on a canvas they turn with their object.
        var toWorld = effect.InWorld ? Matrix4x4.Identity : Node.ToWorld;
        var right = Vector3.UnitX;
        var up = Vector3.UnitY;
        Vector3? eye = null;
        if (batch.Camera is { IsFlat: false } camera)
        {
            // The eye must be in the same space as the particles' positions.
            if (effect.Nearer > 0f)
                eye = effect.InWorld ? camera.Node.Position : Node.InverseTransformPoint(camera.Node.Position);
            right = Vector3.Transform(right, camera.Node.Rotation);
            up = Vector3.Transform(up, camera.Node.Rotation);
            if (!effect.InWorld)
            {
                // The object's transform is applied to the corners later, so its rotation is taken
                // out beforehand and the quads still face the camera.
                var back = Quaternion.Inverse(Node.Rotation);
                right = Vector3.Transform(right, back);
                up = Vector3.Transform(up, back);
            }
        }

        // Shadows go to the batch before the pictures, and need their quads sent before Fill
        // writes over them.
        if (effect.Shadow > 0f && ParticlePictures.Find("soft") is var (shade, place))
        {
            FillShadows(place);
            batch.Draw(vertices.AsSpan(0, count * 4), triangles.AsSpan(0, count * 6), toWorld, shade, MaterialOf(Blend.Alpha), Color);
        }
        for (var index = 0; index < effect.Sources.Length; index++)
            if (pictures[index] is var (texture, uv))
            {
                var drawn = Fill(index, uv, right, up, eye);
                batch.Draw(vertices.AsSpan(0, drawn * 4), triangles.AsSpan(0, drawn * 6), toWorld, texture, MaterialOf(effect.Sources[index].Blend), Color);
            }
    }

    /// <summary>
    /// Shadows are drawn with Alpha, so that blend is listed even when no source uses it.
    /// </summary>
    private protected override IEnumerable<Blend> PartBlends =>
        effect.Sources.Select(static source => source.Blend).Concat(effect.Shadow > 0f ? [Blend.Alpha] : []);

    /// <summary>The higher something flies, the fainter and wider.</summary>
    void FillShadows(Rect uv)
    {
        const float Width = 0.75f, Depth = 0.45f, OverGround = 0.01f;
        for (var i = 0; i < count; i++)
        {
            ref readonly var particle = ref particles[i];
            // On the ground this is 1; at a Y of 3 it is 4, which makes the shadow a quarter as
            // dark and four times as wide and deep.
            var height = 1f + Math.Max(particle.Position.Y, 0f);
            var color = new Color(0f, 0f, 0f, particle.Color.A * effect.Shadow / height);
            var along = new Vector3(particle.Size * Width * height, 0f, 0f);
            var across = new Vector3(0f, 0f, particle.Size * Depth * height);
            // Slightly above 0, so that the shadow doesn't flicker against a ground at that
            // height.
            AddQuad(i, particle.Position with { Y = OverGround }, along, across, color, uv);
        }
    }

    /// <summary>
    /// Writes the quad with that number: 4 corners around from the lower left, and 6 indices for
    /// the two triangles that share the diagonal.
    /// </summary>
    void AddQuad(int index, Vector3 place, Vector3 along, Vector3 across, Color color, Rect uv)
    {
        var (corner, triangle) = (index * 4, index * 6);
        vertices[corner] = new(place - along - across, color, new(uv.X, uv.Y));
        vertices[corner + 1] = new(place - along + across, color, new(uv.X, uv.YMax));
        vertices[corner + 2] = new(place + along + across, color, new(uv.XMax, uv.YMax));
        vertices[corner + 3] = new(place + along - across, color, new(uv.XMax, uv.Y));
        (triangles[triangle], triangles[triangle + 1], triangles[triangle + 2]) = (corner, corner + 1, corner + 2);
        (triangles[triangle + 3], triangles[triangle + 4], triangles[triangle + 5]) = (corner + 2, corner + 3, corner);
    }

    /// <summary>
    /// Writes the visible particles of one source as quads without gaps and returns how many, which
    /// may be fewer than live.
    /// </summary>
    int Fill(int index, Rect uv, Vector3 right, Vector3 up, Vector3? eye)
    {
        var source = effect.Sources[index];
        var drawn = 0;
        for (var i = 0; i < count; i++)
        {
            ref readonly var particle = ref particles[i];
            if (particle.Source != index)
                continue;
            var age = 1f - particle.RemainingLifetime / particle.StartLifetime;
            var tint = ParticleEffect.At(source.Colors, age);
            var color = new Color(particle.Color.R * tint.X, particle.Color.G * tint.Y, particle.Color.B * tint.Z, particle.Color.A * tint.W);
            if (color.A <= 0f)
                continue;
            var (place, share) = (particle.Position, 1f);
            if (eye is { } from)
            {
                // Moves it towards the eye and shrinks it alike, so its size on the screen stays:
                // at distance 10 with nearer 2, the share is 0.8. Within that distance it shrinks
                // to nothing.
                share = Math.Max(0f, 1f - effect.Nearer / Vector3.Distance(place, from));
                place = Vector3.Lerp(from, place, share);
            }
            var half = particle.Size / 2f * share * ParticleEffect.At(source.Sizes, age).X;
            var height = half;
            if (source.Flips > 0f)
                height *= SideOf(particle, source.Flips);
            var turn = particle.Turn;
            // A twirl narrows the width, but never below the edge's share; the sign is kept, so
            // that the back shows mirrored.
            var length = source.Twirls > 0f && SideOf(particle, source.Twirls) is var side
                ? half * MathF.CopySign(Math.Max(MathF.Abs(side), Edge), side) : half;
            if (source.Stretch > 0f)
            {
                // Only the part of the velocity that the viewer sees counts. Its angle replaces
                // the particle's own turn.
                var way = new Vector2(Vector3.Dot(particle.Velocity, right), Vector3.Dot(particle.Velocity, up));
                turn = MathF.Atan2(way.Y, way.X) * (180f / MathF.PI);
                // A speed of 200 with a stretch of 0.04 adds 4 to the half length, so 8 in all.
                length += way.Length() * share * source.Stretch / 2f;
            }
            var (sin, cos) = turn == 0f ? (0f, 1f) : MathF.SinCos(turn * (MathF.PI / 180f));
            var along = (right * cos + up * sin) * length;
            var across = (up * cos - right * sin) * height;

            AddQuad(drawn++, place, along, across, color, uv);
        }
        return drawn;
    }

    /// <summary>How much of itself a particle shows that turns so often in a second.</summary>
    static float SideOf(in Particle particle, float turns) =>
        MathF.Cos((particle.Chance + (particle.StartLifetime - particle.RemainingLifetime) * turns * (0.7f + 0.6f * particle.Chance)) * MathF.PI);

    /// <summary>From 0 to 1. Looks of an effect take nothing from the game's own dice.</summary>
    float Chance()
    {
        if (chance == 0)
            chance = (ulong)Number;
        // The mixing steps of SplitMix64, without its last shift: a counter moves on by a fixed
        // odd number and its bits are scrambled.
        chance += 0x9E3779B97F4A7C15;
        var mixed = (chance ^ chance >> 30) * 0xBF58476D1CE4E5B9;
        mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
        // The upper 24 bits fit a float exactly, so the result stays below 1.
        return (mixed >> 40) / (float)(1 << 24);
    }

    void ForChildren(Action<ParticleSystem> action)
    {
        // The search can return this system too, which must not be acted on again.
        foreach (var child in Node.GetAll<ParticleSystem>(withInactive: true))
            if (!ReferenceEquals(child, this))
                action(child);
    }

    /// <summary>
    /// Tests the node's own system first, then goes down, also through nodes that have none.
    /// </summary>
    static bool IsAliveBelow(Node node)
    {
        if (node.Get<ParticleSystem>() is { } system && (system.emitting || system.count > 0))
            return true;
        foreach (var child in node.Children)
            if (IsAliveBelow(child))
                return true;
        return false;
    }
}
