/*
 * Gathers the motions of a shade and writes out those of the large ones by hand. Of picks the acts
 * for the shade's kind, fills the gaps from the common ones, and has In repeat the whole set for
 * each form and each place under a new name. In the acts, times are seconds from the start, and
 * the tracks of one act are tuned to each other, so a blow that moves must move in all of them,
 * its mark included.
 */
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

// Large ones take their time: a long sign, one blow, and a rest in which they are open. The keys stand at the seconds at which the tables strike.
static partial class Motions
{
    /// <summary>All that a shade can do, once for each of its forms.</summary>
    public static List<SkeletonAnimation> Of(Shade shade)
    {
        // A vigil's list is handed out as it is, without the common acts and without copies for
        // forms or places.
        if (shade.Kind == "vigil")
            return Vigil;
        // Any kind not named here goes to Small under its own name, so a new large kind needs its
        // own arm.
        SkeletonAnimation[] own = shade.Kind switch { "lord" or "paper" => [.. Devouring()], "king" => [.. Reading()], var kind => [.. Small(kind)] };
        // An own act replaces the common one with exactly the same name. Reading brings its own
        // "dead", for instance, while Devouring has none and takes a common one if there is one. A
        // misspelt name would therefore add an act and leave the common one in place.
        List<SkeletonAnimation> all = [.. own, .. Shades.Where(common => !Array.Exists(own, act => act.Name == common.Name))];
        // Forms put their key before the act's name and places put theirs after it, so "cough"
        // becomes "key_cough" or "cough_key". The two are not combined: ten acts with two forms
        // and one place make 10 + 20 + 10 = 40.
        return
        [
            .. all, .. shade.Forms.SelectMany(form => all.Select(act => In($"{form.Key}_{act.Name}", form.Value, act))),
            .. shade.Places.SelectMany(place => all.Select(act => In($"{act.Name}_{place.Key}", place.Value, act, shade.Rise))),
        ];
    }

    /// <summary>
    /// Copies an act under a new name with some slots held to a fixed look. Those looks are set at
    /// second 0, and the act's own keys for the same slots are dropped, since they would otherwise
    /// switch the look back midway. Keys for other slots stay. A rise other than 0 adds one key on
    /// the root's height, which lifts the figure for the whole act; at 0 the tracks are shared
    /// unchanged.
    /// </summary>
    static SkeletonAnimation In(string name, Dictionary<string, string> looks, SkeletonAnimation act, float rise = 0f) => new()
    {
        Name = name, Length = act.Length, Orders = act.Orders, Events = act.Events,
        Tracks = rise == 0f ? act.Tracks : [.. act.Tracks, new("root", SkeletonProperty.Y, new([new(0f, rise / FigureMaker.Scale * 100f, KeyCurve.Smooth)]))],
        Pictures = [.. looks.Select(static look => new PictureKey(0, look.Key, look.Value)), .. act.Pictures.Where(key => !looks.ContainsKey(key.Slot))],
    };

    /// <summary>
    /// A positive turn of "sway" leans back and a negative one forward, and the arms mostly turn
    /// with opposite signs to look mirrored. In the first act the body is furthest back at 0.62 and
    /// thrown forward at 0.72, with the claw and the mark at 0.7 between them. In the second the
    /// body lands at 0.92, and in the third it bites at 1.33, each just after its mark. Turns,
    /// moves and scales begin and end at rest, so that the figure does not jump when the act is
    /// over.
    /// </summary>
    static IEnumerable<SkeletonAnimation> Devouring()
    {
        // Leans back, its horns glint, and it mows down whoever stands before it.
        yield return new Act("attack1_1", 1.7f, false)
            .Turn("sway", (0, 0), (0.3f, 15, KeyCurve.Out), (0.62f, 21), (0.72f, -34, KeyCurve.In), (0.95f, -30), (1.4f, -22), (1.7f, 0))
            .Turn("top", (0, 0), (0.3f, 8), (0.62f, 12), (0.72f, -20, KeyCurve.In), (1.4f, -8), (1.7f, 0))
            .Move("hip", (0, 0), (0.3f, -13, KeyCurve.Out), (0.62f, -17), (0.72f, 22, KeyCurve.In), (1.4f, 18), (1.7f, 0))
            .Scale("hip", (0, 1), (0.62f, 0.9f), (0.72f, 1.06f), (0.95f, 0.9f), (1.15f, 0.94f), (1.4f, 0.9f), (1.7f, 1))
            .Turn("left", (0, 0), (0.62f, -40), (0.72f, 34), (1.7f, 0)).Turn("right", (0, 0), (0.62f, 50), (0.72f, -30), (1.7f, 0))
            .Show("glint", (0.1f, "lit"), (0.72f, "")).Fade("glint", (0.1f, 0), (0.24f, 1), (0.4f, 0.35f), (0.62f, 1))
            .Show("mouth", (0, "rest"), (0.68f, "open"), (1.5f, "rest")).Show("eyes", (0, "open"), (0.95f, "closed"), (1.5f, "open"))
            .Show("slash", (0.7f, "claw"), (0.92f, "")).Fade("slash", (0, 1), (0.78f, 1), (0.92f, 0)).Mark(0.7f, "se");
        // Drums on its belly until the lanterns flare, and drops down.
        yield return new Act("attack2_1", 1.9f, false)
            .Turn("left", (0, 0), (0.12f, 50), (0.22f, 10), (0.34f, 0), (0.48f, 56), (0.58f, 10), (0.9f, -50), (1.1f, 0))
            .Turn("right", (0, 0), (0.28f, -50), (0.38f, -10), (0.5f, 0), (0.62f, -56), (0.7f, -10), (0.9f, 50), (1.1f, 0))
            .Lift("hip", (0, 0), (0.7f, 0), (0.84f, 26, KeyCurve.Out), (0.92f, 0, KeyCurve.In), (1.9f, 0)).Scale("hip", (0, 1), (0.22f, 0.95f),
                (0.38f, 1.02f), (0.58f, 0.93f), (0.7f, 0.84f), (0.84f, 1.12f), (0.93f, 0.74f), (1.1f, 1.02f), (1.4f, 0.92f), (1.9f, 1))
            .ScaleX("hip", (0, 1), (0.7f, 1.06f), (0.84f, 0.95f), (0.93f, 1.2f), (1.1f, 1), (1.4f, 1.04f), (1.9f, 1))
            .Show("flare", (0.18f, "lit"), (1.05f, ""))
            .Fade("flare", (0.18f, 0), (0.24f, 0.6f), (0.34f, 0.15f), (0.4f, 0.8f), (0.52f, 0.2f), (0.6f, 1), (0.7f, 0.5f), (0.93f, 1), (1.05f, 0))
            .Show("mouth", (0, "rest"), (0.84f, "open"), (1.6f, "rest")).Show("eyes", (0, "open"), (1.1f, "closed"), (1.65f, "open")).Mark(0.9f, "se");
        // Breathes in for a long time and bites once.
        yield return new Act("attack3_1", 2.5f, false)
            .Scale("hip", (0, 1), (0.3f, 0.94f), (1.25f, 1.14f), (1.33f, 0.9f, KeyCurve.In), (1.6f, 1), (2, 0.9f), (2.5f, 1))
            .ScaleX("hip", (0, 1), (0.3f, 1.05f), (1.25f, 1.13f), (1.33f, 1.06f), (2, 1.06f), (2.5f, 1))
            .Turn("sway", (0, 0), (0.3f, -9), (0.5f, -5), (0.7f, -9), (0.9f, -5), (1.2f, 12), (1.33f, -34, KeyCurve.In), (1.7f, -20), (2.5f, 0))
            .Move("hip", (0, 0), (1.2f, -12), (1.33f, 30, KeyCurve.In), (1.9f, 22), (2.5f, 0))
            .Turn("left", (0, 0), (0.3f, -30), (1.2f, -46), (1.33f, 40), (2.5f, 0)).Turn("right", (0, 0), (0.3f, 30), (1.2f, 46), (1.33f, -40), (2.5f, 0))
            .Show("flare", (0.2f, "lit"), (1.35f, "")).Fade("flare", (0.2f, 0), (1.3f, 0.9f))
            .Show("mouth", (0, "open"), (1.36f, "rest"), (1.5f, "open"), (1.6f, "rest")).Show("eyes", (0, "open"), (1.6f, "closed"), (2.3f, "open"))
            .Show("slash", (1.31f, "claw"), (1.5f, "")).Fade("slash", (0, 1), (1.36f, 1), (1.5f, 0)).Mark(1.3f, "se");
        // Three coughs, at 0.14, 0.46 and 0.84. At each of these the hip is squashed, the body
        // pitches forward and the flare is at its brightest, so the three tracks must keep the
        // same times. It strikes nobody and carries no mark.
        yield return new Act("cough", 2, false)
            .Scale("hip", (0, 1), (0.14f, 0.76f, KeyCurve.In), (0.32f, 0.96f), (0.46f, 0.74f, KeyCurve.In),
                (0.7f, 0.96f), (0.84f, 0.78f, KeyCurve.In), (1.2f, 0.94f), (1.6f, 0.88f), (2, 1))
            .Turn("sway", (0, 0), (0.14f, -26, KeyCurve.In), (0.32f, -12), (0.46f, -28, KeyCurve.In),
                (0.7f, -12), (0.84f, -26, KeyCurve.In), (1.2f, -14), (2, 0))
            .Show("flare", (0, "lit")).Fade("flare", (0, 0), (0.14f, 1), (0.3f, 0.1f), (0.46f, 1), (0.7f, 0.1f), (0.84f, 1), (1.2f, 0))
            .Show("mouth", (0, "open"), (1.2f, "rest")).Show("eyes", (0, "hurt"), (1.2f, "closed"), (1.8f, "open"));
        // Rears up and swallows a light.
        yield return new Act("form", 1.6f, false)
            .Scale("hip", (0, 1), (0.2f, 0.84f), (0.5f, 1.16f, KeyCurve.Out), (0.9f, 1.12f), (1.05f, 0.84f, KeyCurve.In), (1.25f, 1.08f), (1.6f, 1))
            .Turn("sway", (0, 0), (0.5f, 20, KeyCurve.Out), (0.9f, 16), (1.05f, -14), (1.6f, 0))
            .Turn("left", (0, 0), (0.5f, -70), (0.9f, -60), (1.05f, 30), (1.6f, 0)).Turn("right", (0, 0), (0.5f, 70), (0.9f, 60), (1.05f, -30), (1.6f, 0))
            .Show("flare", (0.9f, "lit"), (1.6f, "")).Fade("flare", (0.9f, 0), (1.1f, 1), (1.6f, 0)).Show("mouth", (0, "open"), (1.02f, "rest"));
    }

    /// <summary>
    /// Acts under the same names as in Devouring, but led by the sleeves. The large sweep is the
    /// right one going from 112 to -34 between 0.62 and 0.72, around the mark at 0.7. The last act
    /// is different from the rest: its final keys at second 6 repeat the values of 0.5, so the
    /// kneeling pose is held to the end and does not return to rest, while only the mouth goes on
    /// moving.
    /// </summary>
    static IEnumerable<SkeletonAnimation> Reading()
    {
        // One sleeve goes back and sweeps the road.
        yield return new Act("attack1_1", 1.7f, false)
            .Turn("right", (0, 0), (0.3f, 96, KeyCurve.Out), (0.62f, 112), (0.72f, -34, KeyCurve.In), (0.95f, -42), (1.4f, -20), (1.7f, 0))
            .Turn("left", (0, 0), (0.62f, -20), (0.72f, 16), (1.7f, 0))
            .Turn("sway", (0, 0), (0.3f, 10, KeyCurve.Out), (0.62f, 14), (0.72f, -20, KeyCurve.In), (1.4f, -12), (1.7f, 0))
            .Move("hip", (0, 0), (0.62f, -8), (0.72f, 14, KeyCurve.In), (1.4f, 8), (1.7f, 0))
            .Scale("hip", (0, 1), (0.62f, 1.04f), (0.72f, 0.95f), (1.2f, 0.93f), (1.7f, 1)).Show("eyes", (0, "open"), (0.95f, "closed"), (1.5f, "open"))
            .Show("slash", (0.7f, "claw"), (0.92f, "")).Fade("slash", (0, 1), (0.78f, 1), (0.92f, 0)).Mark(0.7f, "se");
        // Both sleeves rise and come down like a wave.
        yield return new Act("attack2_1", 1.9f, false)
            .Turn("right", (0, 0), (0.4f, 62, KeyCurve.Out), (0.84f, 78), (0.93f, -26, KeyCurve.In), (1.4f, -18), (1.9f, 0))
            .Turn("left", (0, 0), (0.4f, -62, KeyCurve.Out), (0.84f, -78), (0.93f, 26, KeyCurve.In), (1.4f, 18), (1.9f, 0))
            .Scale("hip", (0, 1), (0.4f, 1.06f), (0.84f, 1.12f), (0.93f, 0.8f, KeyCurve.In), (1.2f, 0.94f), (1.5f, 0.9f), (1.9f, 1))
            .Lift("hip", (0, 0), (0.84f, 12), (0.93f, 0, KeyCurve.In), (1.9f, 0))
            .Show("mouth", (0, "rest"), (0.84f, "open"), (1.2f, "rest")).Show("eyes", (0, "open"), (1.1f, "closed"), (1.65f, "open")).Mark(0.9f, "se");
        // A lamp of the crown lights up for whoever is called.
        yield return new Act("attack3_1", 1.7f, false)
            .Show("flare", (0, "lit"), (1.2f, "")).Fade("flare", (0, 0), (0.12f, 1), (0.24f, 0.5f), (0.36f, 1), (0.95f, 1), (1.2f, 0))
            .Turn("sway", (0, 0), (0.3f, 6), (0.8f, 9), (0.9f, -16, KeyCurve.In), (1.3f, -10), (1.7f, 0)).Turn("right", (0, 0), (0.3f, 30),
                (0.8f, 40), (0.9f, 16, KeyCurve.In), (1.3f, 8), (1.7f, 0)).Scale("hip", (0, 1), (0.8f, 1.05f), (0.9f, 0.95f), (1.7f, 1))
            .Show("mouth", (0, "open"), (0.2f, "rest"), (0.35f, "open"), (0.5f, "rest"), (0.86f, "open"), (1.2f, "rest"))
            .Show("eyes", (0, "open"), (1.2f, "closed"), (1.5f, "open")).Mark(0.87f, "se");
        // He crouches until 0.3 and then rises, the sleeves swinging out to -90 and 90 at 0.7. The
        // flare is put into its slot at 0.5 with no opacity, so it grows from nothing, and it is
        // taken away at 1.6, when it has faded out again.
        yield return new Act("form", 1.6f, false)
            .Scale("hip", (0, 1), (0.3f, 0.86f), (0.7f, 1.12f, KeyCurve.Out), (1.2f, 1.08f), (1.6f, 1)).Turn("left", (0, 0), (0.3f, 20),
                (0.7f, -90, KeyCurve.Out), (1.2f, -80), (1.6f, 0)).Turn("right", (0, 0), (0.3f, -20), (0.7f, 90, KeyCurve.Out), (1.2f, 80), (1.6f, 0))
            .Show("flare", (0.5f, "lit"), (1.6f, "")).Fade("flare", (0.5f, 0), (0.8f, 1), (1.6f, 0)).Show("mouth", (0, "rest"), (0.5f, "open"), (1.3f, "rest"));
        // He only kneels, and reads on.
        yield return new Act("dead", 6, false)
            .Scale("hip", (0, 1), (0.5f, 0.72f), (6, 0.72f)).ScaleX("hip", (0, 1), (0.5f, 1.08f), (6, 1.08f))
            .Turn("sway", (0, 0), (0.5f, -14), (6, -14)).Turn("left", (0, 0), (0.5f, 18), (6, 18)).Turn("right", (0, 0), (0.5f, -18), (6, -18))
            .Show("eyes", (0, "hurt"), (0.4f, "closed"))
            .Show("mouth", (0, "rest"), (0.8f, "open"), (1.1f, "rest"), (1.5f, "open"), (1.8f, "rest"), (2.4f, "open"), (2.8f, "rest"));
    }
}
