/*
 * Builds the animations that belong to one kind of small shade alone, chiefly its attacks. Small
 * picks the method for a kind, and that method yields Acts which become SkeletonAnimations as they
 * are yielded. The Acts are made with ready set to false, so a bone that a motion doesn't name
 * gets no track. As a rule attack1_1 holds the warning and the blow, and attack1_2, where there is
 * one, the weak moment after it. Where one motion leads into the next, the closing values of the
 * first often come back as the opening keys of the second, so such a pair has to be changed
 * together.
 */
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

// Each small one gives its own sign, and shows when it is open. The keys stand at the seconds at which the tables strike.
static partial class Motions
{
    /// <summary>How high a crow flies above the ground that it watches.</summary>
    public const float Flight = 145;

    /// <summary>
    /// An unknown kind gives an empty sequence instead of an error, so a new kind without an arm
    /// here simply has no motions of its own. The motion names that these methods use also occur in
    /// Haunting; a caller that joins both lists holds two motions of one name unless it drops one.
    /// </summary>
    static IEnumerable<SkeletonAnimation> Small(string kind) => kind switch
    {
        "round" => Breathing(),
        "eye" => Staring(),
        "horns" => Charging(),
        "umbrella" => Spinning(),
        "coins" => Slamming(),
        "crow" => Diving(),
        _ => [],
    };

    /// <summary>
    /// The warning lasts until 0.46, while the body swells to 1.3 in height and 1.26 in width and
    /// the hip draws back to -12. By 0.52 the hip has snapped forward to 34, and the claw and the
    /// "se" mark at 0.5 lie inside that snap, so they have to move with it. The claw's alpha
    /// reaches 0 at 0.68, just when its picture is changed, so it doesn't go with a jump.
    /// </summary>
    static IEnumerable<SkeletonAnimation> Breathing()
    {
        // Swells like a breath, bites, and is out of it.
        yield return new Act("attack1_1", 0.98f, false)
            .Scale("hip", (0, 1), (0.1f, 0.92f), (0.46f, 1.3f, KeyCurve.Out),
                (0.52f, 0.98f, KeyCurve.In), (0.62f, 1.06f), (0.74f, 0.84f), (0.86f, 0.9f), (0.98f, 1))
            .ScaleX("hip", (0, 1), (0.1f, 1.06f), (0.46f, 1.26f, KeyCurve.Out), (0.52f, 1.08f, KeyCurve.In), (0.62f, 0.96f), (0.74f, 1.1f), (0.98f, 1))
            .Move("hip", (0, 0), (0.46f, -12, KeyCurve.Out), (0.52f, 34, KeyCurve.In), (0.64f, 28), (0.98f, 0))
            .Turn("sway", (0, 0), (0.46f, 12, KeyCurve.Out), (0.52f, -24, KeyCurve.In), (0.74f, -12), (0.98f, 0))
            .Turn("left", (0, 0), (0.46f, -46), (0.52f, 40, KeyCurve.In), (0.98f, 0)).Turn("right", (0, 0), (0.46f, 46), (0.52f, -40, KeyCurve.In), (0.98f, 0))
            .Show("mouth", (0, "rest"), (0.4f, "open"), (0.9f, "rest")).Show("eyes", (0, "open"), (0.66f, "closed"), (0.92f, "open"))
            .Show("slash", (0.5f, "claw"), (0.68f, "")).Fade("slash", (0, 1), (0.56f, 1), (0.68f, 0)).Mark(0.5f, "se");
    }

    /// <summary>
    /// The long hold is the warning: the head is at 1.34 by 0.24 and only creeps on to 1.4 at 0.64.
    /// The flare brightens over the same stretch, 0.55 at 0.3 and 1 at 0.66, and the "se" mark at
    /// 0.67 falls in the recoil that ends at 0.7. In attack1_2 the blinking ends on "open" at 0.64,
    /// so that the eye isn't left shut.
    /// </summary>
    static IEnumerable<SkeletonAnimation> Staring()
    {
        // Screws up its eye and tears it open, until a spark leaves it.
        yield return new Act("attack1_1", 0.87f, false)
            .Show("eyes", (0, "closed"), (0.13f, "open"))
            .Scale("head", (0, 1), (0.13f, 0.8f), (0.24f, 1.34f, KeyCurve.Out), (0.64f, 1.4f), (0.7f, 1.1f, KeyCurve.In), (0.87f, 1))
            .ScaleX("head", (0, 1), (0.13f, 1.04f), (0.24f, 1.28f, KeyCurve.Out), (0.64f, 1.34f), (0.7f, 1.2f, KeyCurve.In), (0.87f, 1))
            .Turn("sway", (0, 0), (0.13f, -10), (0.3f, 10, KeyCurve.Out), (0.64f, 13), (0.7f, -10, KeyCurve.In), (0.87f, 0))
            .Scale("hip", (0, 1), (0.13f, 0.9f), (0.3f, 1.08f), (0.66f, 1.08f), (0.7f, 0.92f), (0.87f, 1))
            .Show("flare", (0.16f, "lit"), (0.8f, "")).Fade("flare", (0.16f, 0), (0.3f, 0.55f), (0.66f, 1), (0.8f, 0)).Mark(0.67f, "se");
        // It has stared for too long.
        yield return new Act("attack1_2", 0.67f, false)
            .Show("eyes", (0, "closed"), (0.14f, "open"), (0.19f, "closed"), (0.32f, "open"),
                (0.37f, "closed"), (0.52f, "open"), (0.56f, "closed"), (0.64f, "open"))
            .Turn("sway", (0, 0), (0.17f, -8), (0.34f, 6), (0.5f, -6), (0.67f, 0)).Scale("hip", (0, 1), (0.1f, 0.9f), (0.55f, 0.92f), (0.67f, 1));
    }

    /// <summary>
    /// In attack1_1 the hip goes back and jerks forward twice, to -2 and to -5, before it draws
    /// back to -20 and bursts to 12 at 0.6; the "se" mark at 0.57 sits in that burst. It ends with
    /// a sway of -8, where attack1_2 begins. In attack2_2 the squashed shape is held from 0.4 to
    /// 1.7 while the sway dies down, 26, -14, 12, -10, 8, 0.
    /// </summary>
    static IEnumerable<SkeletonAnimation> Charging()
    {
        // Scrapes twice with its head low, and runs.
        yield return new Act("attack1_1", 0.9f, false)
            .Move("hip", (0, 0), (0.1f, -12), (0.18f, -2, KeyCurve.In), (0.3f, -16), (0.38f, -5, KeyCurve.In), (0.54f, -20), (0.6f, 12, KeyCurve.In), (0.9f, 8))
            .Lift("hip", (0, 0), (0.1f, 6), (0.18f, 0, KeyCurve.In), (0.3f, 7),
                (0.38f, 0, KeyCurve.In), (0.58f, 0), (0.66f, 7), (0.74f, 0), (0.82f, 6), (0.9f, 0))
            .Turn("sway", (0, 0), (0.12f, -14), (0.54f, -20), (0.6f, -32, KeyCurve.In), (0.84f, -28), (0.9f, -8)).Scale("hip", (0, 1),
                (0.54f, 0.86f), (0.6f, 0.92f), (0.9f, 1)).ScaleX("hip", (0, 1), (0.54f, 0.94f), (0.6f, 1.2f, KeyCurve.In), (0.84f, 1.16f), (0.9f, 1))
            .Turn("tail", (0, 0), (0.1f, 40), (0.2f, -10), (0.3f, 44), (0.4f, -10), (0.54f, 50), (0.62f, -30), (0.9f, 0))
            .Show("mouth", (0, "rest"), (0.56f, "open"), (0.88f, "rest")).Mark(0.57f, "se");
        // Slides to a halt and gasps for air.
        yield return new Act("attack1_2", 0.5f, false)
            .Turn("sway", (0, -8), (0.1f, 18, KeyCurve.Out), (0.3f, 6), (0.5f, 0)).Scale("hip", (0, 1), (0.12f, 0.84f), (0.24f, 1.02f),
                (0.36f, 0.88f), (0.5f, 1)).Show("eyes", (0, "closed"), (0.44f, "open")).Show("mouth", (0, "open"), (0.44f, "rest"));
        // Its horns have met something harder.
        yield return new Act("attack2_2", 2, false)
            .Move("hip", (0, 14), (0.12f, -16, KeyCurve.Out), (0.3f, -10), (2, 0))
            .Lift("hip", (0, 0), (0.08f, 14, KeyCurve.Out), (0.2f, 0, KeyCurve.In), (2, 0))
            .Scale("hip", (0, 0.8f), (0.1f, 1.1f), (0.24f, 0.7f, KeyCurve.In), (0.4f, 0.82f), (1.7f, 0.82f), (2, 1))
            .ScaleX("hip", (0, 0.84f), (0.1f, 1), (0.24f, 1.22f, KeyCurve.In), (0.4f, 1.1f), (1.7f, 1.1f), (2, 1))
            .Turn("sway", (0, -20), (0.12f, 26, KeyCurve.Out), (0.5f, -14), (0.9f, 12), (1.3f, -10), (1.7f, 8), (2, 0))
            .Show("eyes", (0, "hurt"), (1.8f, "open")).Show("mouth", (0, "open"), (1.7f, "rest"));
    }

    /// <summary>
    /// Yields the spin and the dizziness after it. The turning is only suggested by the width of
    /// the hip, since the bones have no depth to turn in.
    /// </summary>
    static IEnumerable<SkeletonAnimation> Spinning()
    {
        // The width is missing from this chain because its keys are worked out below; an Act
        // collects in place, so it can be finished later. From 0.14 to 1.1 the lit canopy takes
        // the place of body and tip, and those three changes have to share their times or the
        // figure would show both or neither.
        var spin = new Act("attack1_1", 1.12f, false)
            .Scale("hip", (0, 1), (0.12f, 0.84f), (0.3f, 1.12f, KeyCurve.Out), (0.55f, 1.16f), (0.62f, 1.04f), (1.12f, 1))
            .Lift("hip", (0, 0), (0.12f, 0), (0.3f, 10, KeyCurve.Out), (1.06f, 12), (1.12f, 0))
            .Show("canopy", (0.14f, "lit"), (1.1f, "")).Show("body", (0, "body"), (0.14f, ""), (1.1f, "body"))
            .Show("tip", (0, "tip"), (0.14f, ""), (1.1f, "tip")).Show("eyes", (0, "open"), (0.6f, "hurt"))
            .Turn("sway", (0, 0), (0.12f, -8), (0.3f, 6), (0.56f, 12), (0.62f, -6), (0.74f, 6), (0.86f, -6), (0.98f, 6), (1.12f, 0))
            .Mark(0.6f, "se").Mark(0.86f, "se");
        // Opens with a jerk; then it turns, so that its broad side comes by again and again.
        var turns = new List<ActKey> { (0, 1), (0.14f, 0.4f), (0.26f, 1.12f, KeyCurve.Out), (0.56f, 1) };
        // Eight keys, 0.0625 apart, alternate between narrow and broad: i = 0 gives 0.3 at 0.6, i
        // = 1 gives 1.14 at 0.6625, and i = 7 gives 1.14 at 1.0375. Nothing sorts the keys
        // afterwards, so they have to stay between the key at 0.56 and the one at 1.12.
        for (var i = 0; i < 8; i++)
            turns.Add((0.6f + i * 0.0625f, i % 2 == 0 ? 0.3f : 1.14f));
        // Ends at the plain width exactly at the motion's length, so the next motion doesn't take
        // over a stretched figure.
        turns.Add((1.12f, 1));
        yield return spin.ScaleX("hip", [.. turns]);
        // The sway swings less each time, 24, -22, 16, 0, and the hip shifts along with it, so the
        // stagger fades out by itself.
        yield return new Act("attack1_2", 0.84f, false)
            .Turn("sway", (0, -16), (0.2f, 24), (0.42f, -22), (0.64f, 16), (0.84f, 0)).Move("hip", (0, 0), (0.2f, 9), (0.42f, -9), (0.64f, 6), (0.84f, 0))
            .Scale("hip", (0, 1), (0.14f, 0.84f), (0.7f, 0.88f), (0.84f, 1))
            .Show("eyes", (0, "hurt"), (0.76f, "open")).Show("mouth", (0, "open"), (0.76f, "rest"));
    }

    /// <summary>
    /// The front rises slowly until 0.64 and drops within 0.07, with the "se" mark at 0.7, just
    /// before it lands at 0.71. The blow ends squashed, with height 0.84, width 1.1 and sway -8,
    /// and attack1_2 opens with exactly these values. Its two tugs, to 0.92 and 0.93, both sink
    /// back before the third lets go.
    /// </summary>
    static IEnumerable<SkeletonAnimation> Slamming()
    {
        // Lifts its front, purse and all, and lets it fall.
        yield return new Act("attack1_1", 0.9f, false)
            .Turn("hip", (0, 0), (0.36f, 24, KeyCurve.Out), (0.64f, 30), (0.71f, -6, KeyCurve.In), (0.8f, 0), (0.9f, 0))
            .Lift("hip", (0, 0), (0.36f, 16, KeyCurve.Out), (0.64f, 22), (0.71f, 0, KeyCurve.In), (0.9f, 0))
            .Turn("sway", (0, 0), (0.36f, 10), (0.64f, 14), (0.71f, -16, KeyCurve.In), (0.9f, -8))
            .Scale("hip", (0, 1), (0.36f, 1.06f), (0.64f, 1.1f), (0.72f, 0.72f, KeyCurve.In), (0.82f, 0.92f), (0.9f, 0.84f))
            .ScaleX("hip", (0, 1), (0.64f, 0.96f), (0.72f, 1.22f, KeyCurve.In), (0.82f, 1.06f), (0.9f, 1.1f))
            .Turn("top", (0, 0), (0.5f, 8), (0.58f, 3), (0.64f, 9), (0.72f, -14, KeyCurve.In), (0.9f, 0))
            .Show("mouth", (0, "rest"), (0.3f, "open"), (0.74f, "rest")).Mark(0.7f, "se");
        // Its front sticks where it fell.
        yield return new Act("attack1_2", 0.67f, false)
            .Scale("hip", (0, 0.84f), (0.16f, 0.92f), (0.24f, 0.84f), (0.4f, 0.93f), (0.48f, 0.85f), (0.67f, 1))
            .ScaleX("hip", (0, 1.1f), (0.16f, 1.02f), (0.24f, 1.1f), (0.4f, 1.02f), (0.48f, 1.1f), (0.67f, 1))
            .Turn("sway", (0, -8), (0.16f, 4), (0.24f, -8), (0.4f, 5), (0.48f, -8), (0.67f, 0)).Show("eyes", (0, "closed"), (0.6f, "open"));
    }

    /// <summary>
    /// Unlike the other kinds this one also replaces standing, moving, appearing, waking and being
    /// hurt, because its hip has to be kept at Flight or brought down to the ground by keys.
    /// </summary>
    static IEnumerable<SkeletonAnimation> Diving()
    {
        // Low is the hip's height on the ground; the fall, the rest and the rise share it, so they
        // meet without a step.
        const float Low = 4, Beat = 0.6f;
        // The inner keys are fractions of the length, so one wingbeat fits any duration: with 0.9
        // they lie at 0.315 and 0.63, and the hip passes 154 and 140. First and last keys are
        // equal, which lets the beat repeat without a jump. The wings mirror each other by sign.
        static Act Beating(string name, float length, float lean) => new Act(name, length, false)
            .Lift("hip", (0, Flight), (length * 0.35f, Flight + 9), (length * 0.7f, Flight - 5), (length, Flight)).Turn("sway", (0, lean))
            .Turn("left", (0, -26), (length * 0.35f, 34), (length * 0.7f, -34), (length, -26))
            .Turn("right", (0, 26), (length * 0.35f, -34), (length * 0.7f, 34), (length, 26));
        yield return Beating("stand", 0.9f, 0);
        yield return Beating("move", Beat, -12);
        // Comes down from 235, dips to 135 and settles at 145 with the wings at -26 and 26, which
        // is how "stand" begins.
        yield return new Act("appear", 0.7f, false).Lift("hip", (0, Flight + 90), (0.5f, Flight - 10, KeyCurve.Out), (0.7f, Flight))
            .Turn("left", (0, -60), (0.25f, 40), (0.5f, -40), (0.7f, -26)).Turn("right", (0, 60), (0.25f, -40), (0.5f, 40), (0.7f, 26));
        // Stands in the air with its wings high, folds them and falls.
        yield return new Act("attack1_1", 0.7f, false)
            .Lift("hip", (0, Flight), (0.3f, Flight + 34, KeyCurve.Out), (0.46f, Flight + 38), (0.54f, Low, KeyCurve.In), (0.7f, Low))
            .Turn("sway", (0, 0), (0.3f, 12), (0.46f, -30), (0.54f, -46, KeyCurve.In), (0.62f, -20), (0.7f, -10))
            .Turn("left", (0, -26), (0.16f, 40), (0.3f, -50, KeyCurve.Out), (0.42f, -56), (0.5f, 54, KeyCurve.In), (0.7f, 40))
            .Turn("right", (0, 26), (0.16f, -40), (0.3f, 50, KeyCurve.Out), (0.42f, 56), (0.5f, -54, KeyCurve.In), (0.7f, -40))
            .Scale("hip", (0, 1), (0.3f, 1.04f), (0.5f, 1.2f, KeyCurve.In), (0.56f, 0.7f, KeyCurve.In), (0.7f, 0.86f))
            .ScaleX("hip", (0, 1), (0.3f, 1), (0.5f, 0.8f, KeyCurve.In), (0.56f, 1.2f, KeyCurve.In), (0.7f, 1.06f))
            .Show("slash", (0.5f, "claw"), (0.66f, "")).Fade("slash", (0, 1), (0.58f, 1), (0.66f, 0)).Mark(0.5f, "se");
        // Sits where it fell and has to find its breath before it can rise.
        yield return new Act("attack1_2", 1, false).Lift("hip", (0, Low)).Turn("left", (0, 40), (0.3f, 46), (0.6f, 40), (1, 46))
            .Turn("right", (0, -40), (0.3f, -46), (0.6f, -40), (1, -46)).Turn("sway", (0, -10), (0.25f, 8), (0.5f, -8), (0.75f, 8), (1, 0))
            .Scale("hip", (0, 0.86f), (0.25f, 0.94f), (0.5f, 0.84f), (0.75f, 0.94f), (1, 0.86f)).Show("eyes", (0, "hurt"), (0.5f, "closed"), (0.9f, "open"));
        // Both motions are the same rise and differ only in the height of the body they start
        // from: 0.56 is where Haunting's "down" ends, 0.86 where attack1_2 above ends. The hip
        // stays at Low until 0.14, overshoots to 155 and ends at 145 with the wings as "stand" has
        // them.
        foreach (var (name, from) in new[] { ("wake", 0.56f), ("attack2_2", 0.86f) })
            yield return new Act(name, 0.5f, false).Lift("hip", (0, Low), (0.14f, Low), (0.42f, Flight + 10, KeyCurve.Out), (0.5f, Flight))
                .Scale("hip", (0, from), (0.14f, 0.8f), (0.24f, 1.14f), (0.5f, 1))
                .Turn("left", (0, 44), (0.14f, -60), (0.24f, 50), (0.38f, -50), (0.5f, -26))
                .Turn("right", (0, -44), (0.14f, 60), (0.24f, -50), (0.38f, 50), (0.5f, 26)).Show("eyes", (0, "closed"), (0.2f, "open"));
        // Whatever strikes it brings it down.
        foreach (var name in (string[])["damage", "air_damage"])
            yield return new Act(name, 0.36f, false).Lift("hip", (0, 60), (0.16f, Low, KeyCurve.In))
                .Scale("hip", (0, 1), (0.07f, 0.78f, KeyCurve.Out), (0.2f, 1.06f), (0.36f, 1)).Turn("sway", (0, 0), (0.07f, 26, KeyCurve.Out), (0.36f, 6))
                .Turn("left", (0, 30), (0.1f, -50), (0.36f, 30)).Turn("right", (0, -30), (0.1f, 50), (0.36f, -30)).Show("eyes", (0, "hurt"));
    }
}
