/*
 * Builds the motions of the waiting figure as one list: first its turning round and its getting
 * up, then the same set of motions for three states, told apart by the prefix of their names.
 * Waiting writes each motion as if the figure sat, and its local End then adds what standing or
 * shielding changes, but only where the motion hasn't keyed it already. Spun and Tap supply the
 * keys for the wheels and for the tapping hand. The height ShadeArt.Risen ties the parts together:
 * "rise" ends at it, and the standing sets hold it.
 */
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

// Whoever waits: with its back to us, sitting, standing, and at last with a hand round its dish.
static partial class Motions
{
    /// <summary>When it taps, three or five times.</summary>
    static readonly float[] s_Taps = [0.27f, 0.8f, 1.33f], s_ManyTaps = [0.27f, 0.67f, 1.07f, 1.47f, 1.87f];
    /// <summary>
    /// The bones that have to be raised together when the figure stands; "rise", End and "dead" go
    /// through this same list. It is declared before Vigil because static initialisers run from top
    /// to bottom and Vigil already needs it.
    /// </summary>
    static readonly string[] s_Shoulders = ["head", "top", "left", "right", "dish"];

    /// <summary>
    /// The prefixes keep the names apart, "stand", "up_stand" and "last_stand"; "appear" and "rise"
    /// exist once.
    /// </summary>
    public static List<SkeletonAnimation> Vigil { get; } = [.. Turning(),
        .. Waiting("", false, false), .. Waiting("up_", true, false), .. Waiting("last_", true, true)];

    /// <summary>
    /// Odd wheels turn the other way and a little slower: a key of 360 stays 360 for wheel_0 and
    /// becomes -309.6 for wheel_1. Time and curve of the key are kept.
    /// </summary>
    static Act Spun(this Act act, params ActKey[] keys)
    {
        foreach (var i in Enumerable.Range(0, ShadeArt.Wheels))
            act.Turn("wheel_" + i, [.. keys.Select(key => key with { Value = key.Value * (i % 2 == 0 ? 1 : -0.86f) })]);
        return act;
    }

    static IEnumerable<SkeletonAnimation> Turning()
    {
        // At 1 the figure is only 0.06 wide, and the pictures are exchanged at that very moment,
        // so the change from back to front is hardly seen.
        var turn = new Act("appear", 2, false).Turn("sway", (0, 0), (0.5f, 3), (1, 0), (1.3f, -3), (2, 0))
            .ScaleX("hip", (0, 1), (0.5f, 1), (1, 0.06f, KeyCurve.In), (1.4f, 1, KeyCurve.Out)).Spun((0, 0), (1, 0), (2, 360));
        turn.Show("hood", (0, "nape"), (1, "front")).Show("eyes", (0, ""), (1, "closed"), (1.5f, "open"));
        foreach (var (slot, picture) in ((string, string)[])[("dish", "dish"), ("hand_left", "hand_left"), ("hand_right", "rest")])
            turn.Show(slot, (0, ""), (1, picture));
        yield return turn;

        // Three coats slide off to the ground before it gets up.
        var rise = new Act("rise", 2.2f, false).Scale("hip", (0, 1), (0.9f, 0.9f), (1.2f, 1.06f, KeyCurve.Out), (1.6f, 1))
            .Show("body", (0, "body"), (1, "upright")).Spun((0, 0), (0.9f, 0), (2.2f, 200));
        // Each coat starts 0.15 later than the one before and lands 0.1 later: the first slides
        // from 0.2 to 0.9, the third from 0.5 to 1.1. It begins to fade 0.05 before it lands.
        foreach (var (i, side) in new[] { -1, 1, -1 }.Index())
            rise.Move("coat_" + i, (0, 0), (0.2f + i * 0.15f, 0), (0.9f + i * 0.1f, side * 62))
                .Lift("coat_" + i, (0, 0), (0.2f + i * 0.15f, 0), (0.9f + i * 0.1f, -44, KeyCurve.In)).Turn("coat_" + i, (0, 0),
                    (0.2f + i * 0.15f, 0), (0.9f + i * 0.1f, side * -24)).Fade("coat_" + i, (0, 1), (0.85f + i * 0.1f, 1), (1.1f + i * 0.1f, 0));
        // Dips, overshoots by 4 and stays at Risen, the height from which the "up_" motions go on.
        foreach (var bone in s_Shoulders)
            rise.Lift(bone, (0, 0), (0.9f, -6), (1.2f, ShadeArt.Risen + 4, KeyCurve.Out), (1.6f, ShadeArt.Risen));
        yield return rise;
    }

    static IEnumerable<SkeletonAnimation> Waiting(string set, bool stands, bool shields)
    {
        // Sitting gives 0 for all three. Shielding brings the left hand 34 inwards and 2 lower
        // than the other raised bones.
        float up = stands ? ShadeArt.Risen : 0, near = shields ? 34 : 0, high = up - (shields ? 2 : 0);
        Act Begin(string name, float length) => new(set + name, length, false);
        SkeletonAnimation End(Act act)
        {
            // The conversion hands out the motion that the Act keeps filling, so what is added
            // below still arrives in it. It adds no ready pose here, as Begin passes false.
            SkeletonAnimation motion = act;
            bool IsFree(string target, SkeletonProperty property) => !motion.Tracks.Exists(track => track.Target == target && track.Property == property);
            // A motion that keys the body picture itself, as "dead" does, is left alone, and must
            // then see to the coats too.
            if (stands && !motion.Pictures.Exists(static key => key.Slot == "body"))
            {
                act.Show("body", (0, "upright"));
                foreach (var i in Enumerable.Range(0, 3))
                    act.Show("coat_" + i, (0, ""));
            }
            // A second track for the same bone and property would compete with the motion's own,
            // so Tap keeps its right hand and "shield" its left.
            foreach (var bone in stands ? s_Shoulders : [])
                if (IsFree(bone, SkeletonProperty.Y))
                    act.Lift(bone, (0, bone == "left" ? high : up));
            // This also reaches "dead", which keys the height of the left hand but not its X: the
            // hand stays round the dish.
            if (shields && IsFree("left", SkeletonProperty.X))
                act.Move("left", (0, near));
            return motion;
        }

        yield return End(Begin("stand", 3.2f).Scale("body", (0, 1), (1.6f, 0.965f), (3.2f, 1)).Turn("sway", (0, -1), (1.6f, 1.4f), (3.2f, -1))
            .Turn("top", (0, 1), (1.6f, -1.5f), (3.2f, 1)).Show("eyes", (0, "open"), (2.4f, "closed"), (2.56f, "open")));
        // It looks at its dish and at nobody.
        yield return End(Begin("wait", 4).Scale("body", (0, 1), (2, 0.97f), (4, 1)).Turn("head", (0, -4), (2, -6), (4, -4)).Show("eyes", (0, "closed")));
        yield return End(Begin("move", 1).Lift("hip", (0, 0), (0.25f, 5, KeyCurve.Out), (0.5f, 0, KeyCurve.In), (0.75f, 5, KeyCurve.Out), (1, 0, KeyCurve.In))
            .Turn("hip", (0, -2), (0.25f, -5), (0.5f, -2), (0.75f, 1), (1, -2))
            .Turn("sway", (0, 3), (0.5f, -3), (1, 3)).Turn("top", (0, 4), (0.5f, -4), (1, 4)));

        // The palm opens, and draws in.
        yield return End(Begin("attack1_1", 1.6f).Turn("sway", (0, 0), (0.4f, -3), (0.76f, -6), (0.92f, 6, KeyCurve.Out), (1.6f, 0))
            .Turn("right", (0, 0), (0.3f, 22, KeyCurve.Out), (0.76f, 26), (0.9f, -6, KeyCurve.In), (1.6f, 0))
            .Move("right", (0, 0), (0.3f, 8), (0.76f, 14), (0.9f, -18, KeyCurve.In), (1.6f, 0)).Show("hand_right", (0, "rest"), (0.14f, "palm"),
                (0.94f, "rest")).Show("eyes", (0, "open"), (1, "closed"), (1.5f, "open")).Mark(0.8f, "play_effect").Mark(0.8f, "se"));
        yield return End(Tap(Begin("attack2_1", 2.5f), s_Taps, up, 2.5f));
        yield return End(Tap(Begin("attack4_1", 3.1f), s_ManyTaps, up, 3.1f));
        // All nine begin to turn while it breathes in, and then it sighs.
        yield return End(Begin("attack3_1", 2.5f).Spun((0, 0), (1.2f, 700, KeyCurve.In), (1.8f, 1500, KeyCurve.Linear), (2.5f, 1800, KeyCurve.Out))
            .Scale("hip", (0, 1), (1.1f, 1.07f), (1.3f, 0.86f, KeyCurve.Out), (1.9f, 0.88f), (2.5f, 1))
            .ScaleX("hip", (0, 1), (1.1f, 1.05f), (1.3f, 1.08f), (2.5f, 1)).Turn("sway", (0, 0), (1.1f, 6), (1.3f, -8, KeyCurve.Out), (2.5f, 0))
            .Show("eyes", (0, "open"), (0.3f, "closed"), (2.2f, "open")).Mark(1.2f, "play_effect").Mark(1.2f, "se"));

        foreach (var name in (string[])["damage", "air_damage"])
            yield return End(Begin(name, 0.4f).Scale("hip", (0, 1), (0.08f, 0.92f, KeyCurve.Out), (0.4f, 1))
                .Turn("sway", (0, 0), (0.08f, 9, KeyCurve.Out), (0.4f, 0)).Show("eyes", (0, "hurt")));
        yield return End(Begin("stun", 1.6f).Turn("sway", (0, -6), (0.8f, 6), (1.6f, -6))
            .Turn("head", (0, 6), (0.8f, -6), (1.6f, 6)).Show("eyes", (0, "hurt")));
        yield return End(Begin("down", 0.5f).Scale("hip", (0, 1), (0.3f, 0.8f, KeyCurve.In), (0.5f, 0.84f)).Show("eyes", (0, "hurt")));
        yield return End(Begin("wake", 0.5f).Scale("hip", (0, 0.84f), (0.3f, 1.04f), (0.5f, 1)).Show("eyes", (0, "closed"), (0.3f, "open")));
        // The only motion that brings the left hand from its plain place to the shielding one; the
        // others of this set already hold it there.
        if (shields)
            yield return End(Begin("shield", 1.2f).Move("left", (0, 0), (0.6f, near)).Lift("left", (0, up), (0.6f, high))
                .Turn("sway", (0, 0), (0.5f, -8), (1.2f, 0)).Spun((0, 0), (1.2f, 300, KeyCurve.In)));

        // It doesn't die: it sits down, and somebody's light has come over to its dish.
        var dead = Begin("dead", 6).Scale("hip", (0, 1), (0.5f, 0.8f, KeyCurve.In), (0.8f, 1)).Show("body", (0, stands ? "upright" : "body"), (0.45f, "body"))
            .Show("eyes", (0, "hurt"), (0.45f, "closed")).Show("flame", (0, ""), (1.1f, "lit"));
        // Needed in the standing sets because End skips a motion that has its own body picture.
        foreach (var i in Enumerable.Range(0, 3))
            dead.Show("coat_" + i, (0, ""));
        // The bones sink by 0.45, the moment at which the body changes to its sitting picture.
        // When it already sits, up is 0 and nothing moves.
        foreach (var bone in s_Shoulders)
            dead.Lift(bone, (0, up), (0.45f, 0, KeyCurve.In));
        yield return End(dead);
    }

    /// <summary>
    /// Adds the keys for one hand that taps at the given times; up is the height it rests at. The
    /// times must rise, start later than 0.12, lie more than 0.22 apart and end more than 0.1
    /// before length, or the keys fall out of order. At least one is needed, since the first and
    /// the last are read below.
    /// </summary>
    static Act Tap(Act act, float[] times, float up, float length)
    {
        List<ActKey> lift = [(0, up)], turn = [(0, 0)];
        foreach (var time in times)
        {
            // For a tap at 0.27 with up at 0 the hand is at 16 by 0.15, strikes down to -14 at
            // 0.27 and springs back to -10 at 0.37.
            lift.AddRange([(time - 0.12f, up + 16, KeyCurve.Out), (time, up - 14, KeyCurve.In), (time + 0.1f, up - 10)]);
            turn.AddRange([(time - 0.12f, 16, KeyCurve.Out), (time, -8, KeyCurve.In), (time + 0.1f, -4)]);
        }
        // Only the first tap carries the marks; the later ones are movement alone.
        return act.Lift("right", [.. lift, (length, up)]).Turn("right", [.. turn, (length, 0)])
            .Turn("sway", (0, 0), (0.3f, -6), (times[^1], -8), (length, 0)).Mark(times[0], "play_effect").Mark(times[0], "se");
    }
}
