/*
 * Turns outer forces and the movement of each pivot into swing angles, with one damped spring per
 * swing. SetForce sends a group's force on its way to a new value, Advance moves the forces first
 * and then the springs that they pull, and AngleOf reads a spring's angle with the wind laid on
 * top. Weights, swing data, SwingLayers and the pivots passed in share one index.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>The weights on springs that move hair, cloth and ornaments.</summary>
sealed class IllustrationSwings(Illustration illustration)
{
    const float Step = 1f / 120f;

    struct Weight
    {
        internal float Angle, Speed;
        internal Vector2 Pivot;
        /// <summary>
        /// False until the first Advance, where no earlier pivot exists and the velocity must be
        /// zero, not a leap from the origin.
        /// </summary>
        internal bool IsPlaced;
    }

    sealed class Force
    {
        internal Vector2 Value, From, To;
        internal float Time, Length, Easing;

        internal void Advance(float seconds)
        {
            Time += seconds;
            // Testing the time first gives a length of 0 its end value and keeps 0 / 0 out of the
            // share.
            Value = Time >= Length ? To : Vector2.Lerp(From, To, IllustrationVariables.Eased(Time / Length, Easing));
        }
    }

    readonly Weight[] weights = new Weight[illustration.Data.Swings.Count];
    readonly Dictionary<string, Force> forces = [];
    float time;

    internal void SetForce(string group, Vector2 force, float seconds, float easing)
    {
        if (!forces.TryGetValue(group, out var known))
            forces[group] = known = new();
        (known.From, known.To, known.Time, known.Length, known.Easing) = (known.Value, force, 0f, seconds, easing);
        // With 0 seconds the force holds at once; otherwise the value stays where the last change
        // had brought it.
        known.Advance(0f);
    }

    internal float AngleOf(int swing)
    {
        var data = illustration.Data.Swings[swing];
        var late = time - data.Phase;
        // Wind never enters the spring, so the sum can pass Limit, by up to 1.5 times Wind.
        return weights[swing].Angle + data.Wind * (MathF.Sin(late * 1.7f) + 0.5f * MathF.Sin(late * 2.9f + 1f));
    }

    /// <param name="pivots">Where the last pose had each swing's pivot.</param>
    internal void Advance(float seconds, float bustScale, Vector2[] pivots)
    {
        if (seconds <= 0f)
            return;
        time += seconds;
        foreach (var force in forces.Values)
            force.Advance(seconds);
        for (var i = 0; i < weights.Length; i++)
        {
            var data = illustration.Data.Swings[i];
            var layer = illustration.Layers[illustration.SwingLayers[i]];
            ref var weight = ref weights[i];
            var pivot = pivots[i];
            var velocity = weight.IsPlaced ? (pivot - weight.Pivot) / seconds : Vector2.Zero;
            weight.Pivot = pivot;
            weight.IsPlaced = true;

            // Only what runs across Direction turns the weight: with Direction (0, 1), a force of
            // (1, 0) gives -data.Force, and a pivot velocity of (100, 0) gives +data.Drag.
            var force = (forces.TryGetValue(data.Group, out var outer) ? outer.Value : Vector2.Zero) * (data.Group == "bust" ? bustScale : 1f);
            // Forces count y upward, the canvas downward.
            var target = data.Force * (layer.Direction.X * -force.Y - layer.Direction.Y * force.X)
                + data.Drag * (layer.Direction.Y * velocity.X - layer.Direction.X * velocity.Y) / 100f;
            target = Math.Clamp(target, -data.Limit, data.Limit);
            var stiffness = data.Frequency * MathF.Tau;
            // Short steps keep stiff springs stable: 0.02 s runs as two steps of 1/120 s and a
            // rest of about 0.0033 s. After a long pause only 0.25 s is caught up.
            for (var rest = Math.Min(seconds, 0.25f); rest > 0f; rest -= Step)
            {
                var step = Math.Min(Step, rest);
                // Speed goes first, and the angle then uses the new speed; the other order would
                // feed energy into the swing.
                weight.Speed += (stiffness * stiffness * (target - weight.Angle) - 2f * data.Damping * stiffness * weight.Speed) * step;
                weight.Angle = Math.Clamp(weight.Angle + weight.Speed * step, -data.Limit, data.Limit);
            }
        }
    }
}
