/*
 * Holds the motions of the people and those that shades have in common, together with Act, the
 * builder with which motions are written. People and Shades are filled once, when the class is
 * initialised, from methods that yield one motion after another. An Act gathers tracks, pictures
 * and events through chained calls and becomes a SkeletonAnimation by conversion, which also adds
 * the ready pose for people. Strike, Return and Effect take their angles or picture from End, so
 * that the parts of a blow fit together. The lamp's angle mostly cancels those of arm and hand, as
 * in the ready pose, where 56 - 78 + 22 is 0.
 */
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>How the toy figures move. Everybody shares the bones, so everybody knows every motion.</summary>
static partial class Motions
{
    // The pose that every motion starts from: the lantern held forward, its lamp hanging straight.
    static readonly Dictionary<string, float> s_Ready = new()
    {
        ["arm_right"] = 56, ["hand"] = -78, ["lamp"] = 22, ["arm_left"] = -10, ["leg_left"] = -2, ["leg_right"] = 2
    };

    /// <summary>
    /// Has to stand below s_Ready: static initialisers run in the order of the text, and converting
    /// an Act here already reads that table, which would still be null if it came later.
    /// </summary>
    public static List<SkeletonAnimation> People { get; } = [.. Standing(), .. Fighting(), .. Suffering(), .. Glad()];

    /// <summary>Shades are soft: they squash, lean and lunge.</summary>
    public static List<SkeletonAnimation> Shades { get; } = [.. Haunting()];

    /// <summary>
    /// The Acts here pass false for ready, since the ready pose is made of people's bones. Heights
    /// and widths are keyed against each other, so a shade that is pressed flat also grows broader.
    /// </summary>
    static IEnumerable<SkeletonAnimation> Haunting()
    {
        // Turns and scales end on the values they began with, so the motion can repeat without a
        // jump. The blink lasts 0.12.
        yield return new Act("stand", 1.8f, false).Scale("body", (0, 1), (0.9f, 0.94f), (1.8f, 1)).ScaleX("body", (0, 1), (0.9f, 1.03f), (1.8f, 1))
            .Turn("sway", (0, -2), (0.9f, 2.4f), (1.8f, -2)).Turn("left", (0, 6), (0.9f, -8), (1.8f, 6))
            .Turn("right", (0, -6), (0.9f, 8), (1.8f, -6)).Turn("tail", (0, -8), (0.9f, 10), (1.8f, -8))
            .Turn("top", (0, 2), (0.9f, -3), (1.8f, 2)).Show("eyes", (0, "open"), (1.3f, "closed"), (1.42f, "open"));
        // One hop for each round: the hip is at 15 at 0.34 and down at 0.56, and the flattest
        // shape, 0.86 by 1.1, lies at both ends, where the shade touches the ground.
        yield return new Act("move", 0.6f, false).Lift("hip", (0, 0), (0.12f, 0), (0.34f, 15, KeyCurve.Out), (0.56f, 0, KeyCurve.In), (0.6f, 0))
            .Scale("hip", (0, 0.86f), (0.16f, 1.08f), (0.34f, 1.02f), (0.54f, 1.05f), (0.6f, 0.86f))
            .ScaleX("hip", (0, 1.1f), (0.16f, 0.95f), (0.54f, 0.97f), (0.6f, 1.1f)).Turn("sway", (0, -8), (0.3f, -14), (0.6f, -8))
            .Turn("left", (0, -30), (0.3f, 20), (0.6f, -30)).Turn("right", (0, 30), (0.3f, -20), (0.6f, 30)).Turn("tail", (0, 20), (0.3f, -20), (0.6f, 20));
        // One lunge serves all these names. It draws back to -16 until 0.28 and is at 34 by 0.38,
        // where both marks stand; the claw appears 0.03 earlier, so that it is already there when
        // the blow lands. Change the time of the lunge and the claw's keys and the marks have to
        // follow.
        foreach (var name in (string[])["attack", "attack1_1", "attack2_1", "attack3_1", "skill_attack_1", "dash_attack", "ui_attack"])
            yield return new Act(name, 0.7f, false).Move("hip", (0, 0), (0.28f, -16, KeyCurve.Out), (0.38f, 34, KeyCurve.In), (0.5f, 30), (0.7f, 0))
                .Scale("hip", (0, 1), (0.28f, 0.8f, KeyCurve.Out), (0.38f, 1.14f), (0.7f, 1))
                .ScaleX("hip", (0, 1), (0.28f, 1.14f), (0.38f, 0.95f), (0.7f, 1)).Turn("sway", (0, 0), (0.28f, 16), (0.38f, -24, KeyCurve.In), (0.7f, 0))
                .Turn("right", (0, 0), (0.28f, 60), (0.38f, -40, KeyCurve.In), (0.7f, 0)).Turn("left", (0, 0), (0.28f, -60), (0.38f, 40), (0.7f, 0))
                .Show("mouth", (0, "rest"), (0.24f, "open"), (0.56f, "rest")).Show("slash", (0.35f, "claw"), (0.58f, ""))
                .Fade("slash", (0, 1), (0.42f, 1), (0.58f, 0)).Mark(0.38f, "play_effect").Mark(0.38f, "se");
        // The lunge above already returns to rest, so its second half only has to let the body
        // settle from 0.96 to 1.
        foreach (var name in (string[])["attack1_2", "attack2_2", "attack3_2", "skill_attack_2"])
            yield return new Act(name, 0.2f, false).Scale("hip", (0, 0.96f), (0.2f, 1));
        // Shrinks until 0.4 and bursts upwards at 0.55, where the arms are flung widest and both
        // marks stand. The small sway to either side before that is a trembling.
        foreach (var name in (string[])["skill", "skill_magic_1"])
            yield return new Act(name, 1, false).Scale("hip", (0, 1), (0.4f, 0.8f), (0.55f, 1.2f, KeyCurve.Out), (1, 1))
                .Turn("left", (0, 0), (0.4f, 30), (0.55f, -80), (1, 0)).Turn("right", (0, 0), (0.4f, -30), (0.55f, 80), (1, 0))
                .Turn("sway", (0, 0), (0.14f, 4), (0.28f, -4), (0.42f, 4), (1, 0))
                .Show("mouth", (0, "rest"), (0.4f, "open"), (0.86f, "rest")).Mark(0.55f, "play_effect").Mark(0.55f, "se");
        foreach (var name in (string[])["damage", "air_damage"])
            yield return new Act(name, 0.36f, false).Scale("hip", (0, 1), (0.07f, 0.78f, KeyCurve.Out), (0.2f, 1.06f), (0.36f, 1))
                .ScaleX("hip", (0, 1), (0.07f, 1.18f), (0.2f, 0.97f), (0.36f, 1)).Turn("sway", (0, 0), (0.07f, 24, KeyCurve.Out), (0.36f, 4))
                .Move("hip", (0, 0), (0.07f, -8, KeyCurve.Out), (0.36f, 0)).Show("eyes", (0, "hurt")).Show("mouth", (0, "open"));
        // Ends at 0.56 in height and 1.22 in width; "wake" below starts with the same two numbers,
        // so the pair has to be changed together.
        yield return new Act("down", 0.5f, false).Scale("hip", (0, 1), (0.3f, 0.5f, KeyCurve.In), (0.5f, 0.56f))
            .ScaleX("hip", (0, 1), (0.3f, 1.28f, KeyCurve.In), (0.5f, 1.22f)).Show("eyes", (0, "hurt"));
        yield return new Act("wake", 0.5f, false).Scale("hip", (0, 0.56f), (0.3f, 1.1f), (0.5f, 1))
            .ScaleX("hip", (0, 1.22f), (0.3f, 0.95f), (0.5f, 1)).Show("eyes", (0, "closed"), (0.3f, "open"));
        yield return new Act("stun", 1.2f, false).Turn("sway", (0, -10), (0.6f, 10), (1.2f, -10)).Show("eyes", (0, "hurt"));
        // It lets go of its light and is gone.
        var dead = new Act("dead", 0.9f, false).Scale("hip", (0, 1), (0.2f, 0.8f), (0.9f, 1.5f)).ScaleX("hip", (0, 1), (0.2f, 1.16f), (0.9f, 0.5f))
            .Lift("hip", (0, 0), (0.3f, 0), (0.9f, 30)).Show("eyes", (0, "hurt"), (0.3f, "closed"));
        // Alpha is keyed slot by slot, so a picture slot that isn't in this list doesn't fade with
        // the others. They stay full until 0.3 and are at 0 at the end, while the hip still rises
        // and grows thin.
        foreach (var slot in (string[])["body", "eyes", "mouth", "tail", "wing_left", "wing_right", "coins", "horns", "arm_left", "arm_right",
            "sleeve_left", "sleeve_right", "foot", "leaves", "hat", "tip", "belly", "crown", "page_left", "page_right", "beak"])
            dead.Fade(slot, (0, 1), (0.3f, 1), (0.9f, 0));
        yield return dead;
        // Begins almost flat at 0.05, shoots past full height to 1.18 and swings back through 0.94
        // to 1. The eyes open only once it is up.
        yield return new Act("appear", 0.7f, false).Scale("hip", (0, 0.05f), (0.4f, 1.18f, KeyCurve.Out), (0.55f, 0.94f), (0.7f, 1))
            .ScaleX("hip", (0, 1.4f), (0.4f, 0.9f), (0.55f, 1.04f), (0.7f, 1)).Show("eyes", (0, "closed"), (0.46f, "open"));
        // Two equal hops, each 0.5 long, that start and end on the ground and so can be repeated.
        yield return new Act("clear", 1, false)
            .Lift("hip", (0, 0), (0.25f, 10, KeyCurve.Out), (0.5f, 0, KeyCurve.In), (0.75f, 10, KeyCurve.Out), (1, 0, KeyCurve.In)).Show("mouth", (0, "open"));
    }

    /// <summary>
    /// Bones that a motion leaves out are not free here: the conversion holds them in the ready
    /// pose, so "sleep", for one, still holds the lantern forward.
    /// </summary>
    static IEnumerable<SkeletonAnimation> Standing()
    {
        // The parts have their turning points at different times, 1.1 for the hair, 1.4 for the
        // body, 1.6 for the head, so they don't move in step, yet all of them are back at their
        // first value at 2.8.
        yield return new Act("stand", 2.8f)
            .Scale("body", (0, 1), (1.4f, 0.975f), (2.8f, 1)).Lift("body", (0, 0), (1.4f, -0.8f), (2.8f, 0))
            .Turn("head", (0, -1), (1.6f, 1.4f), (2.8f, -1)).Turn("hair", (0, 2), (1.1f, -2.4f), (2.5f, 2.6f), (2.8f, 2))
            .Turn("skirt", (0, 1), (1.5f, -1.4f), (2.8f, 1)).Turn("scarf", (0, 5), (0.7f, -5), (1.4f, 6), (2.1f, -4), (2.8f, 5))
            .Turn("arm_right", (0, 56), (1.5f, 59), (2.8f, 56)).Turn("lamp", (0, 18), (0.7f, 27), (1.4f, 17), (2.1f, 26), (2.8f, 18))
            .Turn("arm_left", (0, -10), (1.5f, -13), (2.8f, -10))
            .Show("eyes", (0, "open"), (1.9f, "closed"), (2.02f, "open"));
        // The dash is the same run with a shorter round, a wider reach and a deeper lean: the left
        // leg swings from 50 to -55 instead of from 40 to -44.
        yield return Run("move", 0.56f, 1, -7);
        yield return Run("dash_1", 0.4f, 1.25f, -20);
        // Catches the dash: the hip comes up from -18, close to the lean of dash_1, and the legs
        // end at 2 and -2, their ready angles.
        yield return new Act("dash_2", 0.3f).Turn("hip", (0, -18), (0.3f, 0)).Turn("leg_right", (0, 40), (0.3f, 2))
            .Turn("leg_left", (0, -30), (0.3f, -2)).Turn("hair", (0, 26), (0.3f, -6)).Turn("scarf", (0, 20), (0.3f, -10));
        yield return new Act("jump", 0.5f).Turn("hip", (0, -4), (0.5f, 3)).Turn("leg_left", (0, -24), (0.5f, -12)).Turn("leg_right", (0, 34), (0.5f, 18))
            .Turn("arm_left", (0, -60), (0.5f, -84)).Turn("hair", (0, -10), (0.5f, 22)).Turn("skirt", (0, -8), (0.5f, 12));
        yield return new Act("fall", 0.5f).Turn("leg_left", (0, -14), (0.5f, -18)).Turn("leg_right", (0, 20), (0.5f, 24)).Turn("arm_left",
            (0, -96), (0.25f, -108), (0.5f, -96)).Turn("hair", (0, 34), (0.25f, 42), (0.5f, 34)).Turn("scarf", (0, -60), (0.25f, -72), (0.5f, -60));
        // A single key holds a bone still for the whole motion. The lamp's -4 cancels arm and
        // hand, 88 - 84 - 4 being 0.
        yield return new Act("guard", 0.7f).Turn("hip", (0, 4), (0.35f, 5), (0.7f, 4)).Lift("hip", (0, -3))
            .Turn("arm_right", (0, 88), (0.35f, 90), (0.7f, 88)).Turn("hand", (0, -84))
            .Turn("lamp", (0, -4)).Turn("arm_left", (0, 40)).Turn("leg_left", (0, -16)).Turn("leg_right", (0, 14)).Show("mouth", (0, "frown"));
        // The whole figure drops from 60 and lands at 0.24; the flare appears at that moment and
        // the body is squashed to 0.82 shortly after, at 0.32.
        yield return new Act("appear", 0.8f).Lift("root", (0, 60), (0.24f, 0, KeyCurve.In), (0.8f, 0))
            .Scale("hip", (0, 1.06f), (0.24f, 1.06f), (0.32f, 0.82f), (0.5f, 1.04f), (0.8f, 1)).Turn("hair", (0, 40), (0.28f, 30), (0.46f, -14), (0.8f, 0))
            .Turn("arm_left", (0, -100), (0.26f, -100), (0.6f, -10)).Show("slash", (0.24f, "flare"), (0.36f, ""));
        yield return new Act("sleep", 3.6f).Turn("head", (0, -7), (1.8f, -11), (3.6f, -7))
            .Scale("body", (0, 1), (1.8f, 0.95f), (3.6f, 1)).Show("eyes", (0, "closed"));
    }

    /// <summary>
    /// One round of two steps, cut into quarters. With a length of 0.56 a quarter is 0.14, and the
    /// hip is highest at 0.14 and 0.42. The legs run half a round apart, and a leg is lifted
    /// highest in the middle of its swing from -44 to 40, the right at one quarter, the left at
    /// three. Reach widens the swing of the legs and the left arm, the bounce and the hair; the
    /// head turns back by 0.6 of the lean, 4.2 for a lean of -7. First and last keys agree, so the
    /// run repeats.
    /// </summary>
    static SkeletonAnimation Run(string name, float length, float reach, float lean)
    {
        float q = length / 4;
        return new Act(name, length)
            .Turn("hip", (0, lean)).Lift("hip", (0, 0), (q, 5 * reach), (2 * q, 0), (3 * q, 5 * reach), (length, 0))
            .Turn("leg_left", (0, 40 * reach), (2 * q, -44 * reach), (length, 40 * reach))
            .Turn("leg_right", (0, -44 * reach), (2 * q, 40 * reach), (length, -44 * reach))
            .Lift("leg_left", (0, 0), (3 * q, 5), (length, 0)).Lift("leg_right", (0, 0), (q, 5), (2 * q, 0), (length, 0))
            .Turn("arm_left", (0, -46 * reach), (2 * q, 34 * reach), (length, -46 * reach)).Turn("arm_right", (0, 66), (2 * q, 54), (length, 66))
            .Turn("head", (0, -lean * 0.6f), (q, -lean * 0.6f + 2), (2 * q, -lean * 0.6f), (3 * q, -lean * 0.6f + 2), (length, -lean * 0.6f))
            .Turn("hair", (0, -14 * reach), (q, -22 * reach), (2 * q, -14 * reach), (3 * q, -22 * reach), (length, -14 * reach))
            .Turn("skirt", (0, -8), (q, -12), (2 * q, -8), (3 * q, -12), (length, -8)).Turn("scarf", (0, -6), (q, 8), (2 * q, -6), (3 * q, 8), (length, -6))
            .Turn("lamp", (0, 30), (2 * q, 8), (length, 30));
    }

    static IEnumerable<SkeletonAnimation> Fighting()
    {
        // Each blow has two halves: the blow itself and the way back to the ready pose.
        foreach (var (name, blow) in new (string, Blow)[]
        {
            ("attack1", Blow.Down), ("attack2", Blow.Up), ("attack3", Blow.Thrust), ("attack4", Blow.Down),
            ("attack5", Blow.Spin), ("ex_attack1", Blow.Spin), ("ex_attack2", Blow.Up),
            ("slash_down", Blow.Down), ("thrust", Blow.Thrust), ("skill_attack", Blow.Spin),
            ("upper1", Blow.Up), ("skill_magic", Blow.Cast), ("param1", Blow.Cast), ("param2", Blow.Cast),
        })
        {
            // So "attack1" becomes attack1_1, attack1_2 and effect_attack1. The three must get the
            // same blow, because Return starts from the angles that Strike ends with.
            yield return Strike(name + "_1", blow, 0.42f);
            yield return Return(name + "_2", blow);
            yield return Effect("effect_" + name, blow);
        }
        // A charge is a held pose, let go by its "_2", which is a spin whatever the name's number
        // is. No way back is made for it.
        foreach (var name in (string[])["attack1_charge", "attack3_charge"])
        {
            // The raised lantern only trembles, and first and last keys are equal, so the pose can
            // be held as long as needed. At both ends the lamp hangs straight, 126 - 100 - 26
            // being 0.
            yield return new Act(name, 0.8f).Turn("hip", (0, 6)).Turn("arm_right", (0, 126), (0.4f, 130), (0.8f, 126))
                .Turn("hand", (0, -100)).Turn("lamp", (0, -26), (0.2f, -18), (0.4f, -32), (0.6f, -20), (0.8f, -26)).Turn("leg_left", (0, -18))
                .Turn("leg_right", (0, 14)).Turn("arm_left", (0, 36)).Lift("hip", (0, -4), (0.4f, -5), (0.8f, -4)).Show("mouth", (0, "frown"));
            yield return Strike(name + "_2", Blow.Spin, 0.5f);
            yield return Effect("effect_" + name, Blow.Spin);
        }
        // The blows from here on have no Return of their own, so they end in the pose that follows
        // the hit, not in the ready pose.
        yield return Strike("dash_attack", Blow.Thrust, 0.36f);
        yield return Effect("effect_dash_attack", Blow.Thrust);
        yield return Strike("thrust_3", Blow.Thrust, 0.6f);
        yield return Strike("special_attack", Blow.Cast, 1.1f);
        yield return Strike("copy", Blow.Cast, 0.7f);
        yield return Strike("ui_attack", Blow.Down, 0.9f);
        yield return Strike("attack", Blow.Down, 0.42f);
        yield return Strike("skill", Blow.Cast, 0.9f);
        // The wave of the lamp before somebody sets out on a request.
        yield return Strike("skill_magic", Blow.Cast, 0.9f);
    }

    enum Blow { Down, Up, Thrust, Spin, Cast }

    /// <summary>
    /// The pose at the moment of the hit: angles of the right arm and its hand, the lean of the hip
    /// and the picture for the "slash" slot. Strike, Return and Effect read it, so a change here
    /// reaches all three. Spin borrows the picture of the downward blow; the last arm serves Cast.
    /// </summary>
    static (float Arm, float Hand, float Lean, string Picture) End(Blow blow) => blow switch
    {
        Blow.Down => (42, -120, -20, "down"),
        Blow.Up => (122, -150, 10, "up"),
        Blow.Thrust => (92, -178, -16, "thrust"),
        Blow.Spin => (80, -150, -12, "down"),
        _ => (118, -124, 4, "flare"),
    };

    /// <summary>
    /// Winds up from the ready pose, hits, and comes to rest in the pose where Return takes over.
    /// All times are shares of the length, so a slow blow keeps its rhythm: with 0.42 the wind-up
    /// ends at about 0.126, the hit falls at 0.185 and the trace of light is gone at 0.361.
    /// </summary>
    static SkeletonAnimation Strike(string name, Blow blow, float length)
    {
        var (arm, hand, lean, picture) = End(blow);
        float wind = length * 0.3f, hit = length * 0.44f, gone = length * 0.86f;
        // The wind-up goes against the blow: a thrust pulls the arm back to -20 before it reaches
        // 92, and an upward blow starts low at 20. Down and Spin share the last case, with the arm
        // raised to 132.
        var (armBack, handBack) = blow switch { Blow.Up => (20f, -150f), Blow.Thrust => (-20f, -70f), Blow.Cast => (70f, -80f), _ => (132f, -96f) };
        // For Down, arm and hand add up to -78, so the lamp ends at 78 and hangs straight. On the
        // way it lags to 32 at the hit and swings past to 94 before it settles. The arm ends 4
        // lower and the hand 4 higher than at the hit, which leaves their sum, and so the lamp's
        // rest, unchanged. The picture comes 0.06 of the length before the hit, so the light is
        // seen when both marks are reached.
        var act = new Act(name, length)
            .Turn("arm_right", (0, 56), (wind, armBack, KeyCurve.Out), (hit, arm, KeyCurve.In), (length, arm - 4))
            .Turn("hand", (0, -78), (wind, handBack, KeyCurve.Out), (hit, hand, KeyCurve.In), (length, hand + 4))
            .Turn("lamp", (0, 22), (wind, -(armBack + handBack) + 18),
                (hit, -(arm + hand) - 46, KeyCurve.In), (gone, -(arm + hand) + 16), (length, -(arm + hand)))
            .Turn("hip", (0, 0), (wind, 9, KeyCurve.Out), (hit, lean, KeyCurve.In), (length, lean * 0.8f))
            .Turn("head", (0, 0), (wind, -5), (hit, -lean * 0.5f), (length, -lean * 0.4f))
            .Turn("leg_left", (0, -2), (wind, -6), (hit, -30), (length, -26)).Turn("leg_right", (0, 2), (wind, 8), (hit, 30), (length, 26))
            .Turn("arm_left", (0, -10), (wind, 40), (hit, -64, KeyCurve.In), (length, -50))
            .Turn("hair", (0, 0), (wind, 10), (hit, -26), (gone, 10), (length, 4))
            .Turn("skirt", (0, 0), (wind, 5), (hit, -14), (length, 2)).Turn("scarf", (0, 0), (hit, -20), (length, 10))
            .Move("hip", (0, 0), (wind, -5, KeyCurve.Out), (hit, blow == Blow.Cast ? 0 : 10, KeyCurve.In), (length, blow == Blow.Cast ? 0 : 8))
            .Show("slash", (0, ""), (hit - length * 0.06f, picture), (gone, ""))
            .Show("mouth", (0, "frown"), (hit, "laugh")).Fade("slash", (0, 1), (hit + length * 0.08f, 1), (gone, 0))
            .Scale("effect", (0, 0.8f), (hit - length * 0.06f, 0.8f), (gone, 1.16f, KeyCurve.Out))
            .Mark(hit, "play_effect").Mark(hit, "se");
        // Halfway between wind-up and hit the figure is mirrored, with a width of -1, and at the
        // hit it is back at 1: flat as it is, it seems to turn round once.
        if (blow == Blow.Spin)
            act.ScaleX("hip", (0, 1), (wind, 1), (wind + (hit - wind) * 0.5f, -1), (hit, 1));
        // A cast doesn't step forward as the other blows do; it rises by 6 instead, and its light
        // is moved 30 up and 36 back from where a blow would leave its trace.
        if (blow == Blow.Cast)
            act.Lift("hip", (0, 0), (wind, -4), (hit, 6, KeyCurve.Out), (gone, 3), (length, 0))
                .Lift("effect", (0, 30)).Move("effect", (0, -36)).Show("eyes", (0, "closed"), (hit, "open"));
        return act;
    }

    /// <summary>
    /// Its first keys repeat the last of Strike: arm - 4, hand + 4, 0.8 of the lean, legs at -26
    /// and 26, left arm at -50 and the hip at 8, or 0 for a cast. Change one of them there and it
    /// has to be changed here, or the figure jumps between the halves. The last keys are the ready
    /// pose; the lamp swings past it to 40 first.
    /// </summary>
    static SkeletonAnimation Return(string name, Blow blow)
    {
        var (arm, hand, lean, _) = End(blow);
        const float Length = 0.26f;
        return new Act(name, Length)
            .Turn("arm_right", (0, arm - 4), (Length, 56)).Turn("hand", (0, hand + 4), (Length, -78))
            .Turn("lamp", (0, -(arm + hand)), (Length * 0.6f, 40), (Length, 22)).Turn("hip", (0, lean * 0.8f), (Length, 0))
            .Turn("leg_left", (0, -26), (Length, -2)).Turn("leg_right", (0, 26), (Length, 2)).Turn("arm_left", (0, -50), (Length, -10))
            .Move("hip", (0, blow == Blow.Cast ? 0 : 8), (Length, 0)).Turn("hair", (0, 4), (Length, 0));
    }

    // The trace of light alone, for a second figure that shows nothing else.
    static SkeletonAnimation Effect(string name, Blow blow)
    {
        // Always 0.36 long, whatever the length of the blow, and starts with the light at once,
        // since there is no wind-up to wait for.
        var act = new Act(name, 0.36f).Show("slash", (0, End(blow).Picture), (0.34f, ""))
            .Fade("slash", (0, 1), (0.12f, 1), (0.34f, 0)).Scale("effect", (0, 0.8f), (0.34f, 1.2f, KeyCurve.Out));
        // These are picture slots, not bones, though some names are both. A slot of the figure
        // that isn't listed would show beside the light.
        foreach (var slot in (string[])["scarf", "behind", "hair_back", "leg_left", "leg_right", "arm_left", "skirt",
            "torso", "over", "face", "eyes", "mouth", "beard", "hair_front", "pole", "lamp", "glow", "hand_right"])
            act.Show(slot, (0, ""));
        return act;
    }

    /// <summary>
    /// Motions of being hurt, falling, getting up and being dazed. "damage" and "air_damage" don't
    /// return to the ready pose; what follows has to do that.
    /// </summary>
    static IEnumerable<SkeletonAnimation> Suffering()
    {
        yield return new Act("damage", 0.4f).Turn("hip", (0, 0), (0.07f, 20, KeyCurve.Out), (0.4f, 8)).Turn("head", (0, 0), (0.07f, 12, KeyCurve.Out),
            (0.4f, 4)).Move("hip", (0, 0), (0.07f, -9, KeyCurve.Out), (0.4f, -5)).Turn("arm_right", (0, 56), (0.08f, 100), (0.4f, 80))
            .Turn("arm_left", (0, -10), (0.08f, 50), (0.4f, 26)).Turn("leg_right", (0, 2), (0.08f, 26), (0.4f, 10)).Turn("hair", (0, 0), (0.08f, -30),
                (0.25f, 16), (0.4f, 4)).Turn("lamp", (0, 22), (0.1f, -40), (0.4f, 10)).Show("eyes", (0, "hurt")).Show("mouth", (0, "gasp"));
        yield return new Act("air_damage", 0.6f).Turn("hip", (0, 30), (0.3f, 52), (0.6f, 64)).Turn("arm_right", (0, 120), (0.3f, 136), (0.6f, 120))
            .Turn("arm_left", (0, 80), (0.3f, 96), (0.6f, 80)).Turn("leg_left", (0, 30), (0.6f, 44)).Turn("leg_right", (0, 50), (0.6f, 60))
            .Turn("hair", (0, 20), (0.3f, 34), (0.6f, 20)).Show("eyes", (0, "hurt")).Show("mouth", (0, "gasp"));
        // Both names get the same fall: flat at 88 by 0.22, a small bounce to 82 and flat again at
        // 0.46. The hip is keyed up to 20 meanwhile, and the bounce lifts it to 25.
        foreach (var name in (string[])["down", "dead"])
            yield return new Act(name, 0.7f).Turn("hip", (0, 30), (0.22f, 88, KeyCurve.In), (0.34f, 82), (0.46f, 88), (0.7f, 88))
                .Lift("hip", (0, 0), (0.22f, 20, KeyCurve.In), (0.34f, 25), (0.46f, 20), (0.7f, 20)).Turn("arm_right", (0, 100), (0.3f, 150), (0.7f, 146))
                .Turn("hand", (0, -78), (0.3f, -60)).Turn("arm_left", (0, 40), (0.3f, 6)).Turn("leg_left", (0, 0), (0.24f, 14), (0.5f, 0))
                .Turn("leg_right", (0, 20), (0.24f, 30), (0.5f, 8)).Turn("head", (0, 10), (0.24f, -8), (0.5f, -4)).Turn("hair", (0, 0), (0.3f, -14))
                .Turn("lamp", (0, 0), (0.3f, -130), (0.7f, -150)).Show("eyes", (0, "hurt"), (0.4f, "closed")).Show("mouth", (0, "gasp"), (0.4f, "frown"));
        // Starts as "down" ends, with the hip at 88 and 20 high, the arms at 146 and 6 and the
        // head at -4, and finishes with these in the ready pose.
        yield return new Act("wake", 0.6f).Turn("hip", (0, 88), (0.4f, -10, KeyCurve.Smooth), (0.6f, 0)).Lift("hip", (0, 20), (0.4f, 2), (0.6f, 0))
            .Turn("arm_right", (0, 146), (0.5f, 56)).Turn("arm_left", (0, 6), (0.3f, -50), (0.6f, -10))
            .Turn("head", (0, -4), (0.4f, 8), (0.6f, 0)).Show("eyes", (0, "closed"), (0.3f, "open"));
        // The lantern is lowered, yet the lamp hangs straight at the ends, 16 - 20 + 4 being 0.
        yield return new Act("stun", 1.6f).Turn("hip", (0, -4), (0.8f, 5), (1.6f, -4)).Turn("head", (0, -9), (0.5f, 7), (1, -7), (1.6f, -9))
            .Turn("arm_right", (0, 16), (0.8f, 22), (1.6f, 16)).Turn("hand", (0, -20))
            .Turn("lamp", (0, 4)).Show("eyes", (0, "hurt")).Show("mouth", (0, "frown"));
    }

    static IEnumerable<SkeletonAnimation> Glad()
    {
        // The first raises the lantern once; clear1_2 then begins with the arms where this one
        // leaves them and goes on hopping.
        yield return Cheer("clear1_1", 1.1f, false);
        yield return Cheer("clear1_2", 1.3f, true);
        yield return Cheer("clear", 1.3f, true);
        yield return Cheer("ui_clear", 1.3f, true);
        yield return new Act("bow", 1.4f).Turn("hip", (0, 0), (0.35f, -24), (0.9f, -24), (1.4f, 0)).Turn("head", (0, 0), (0.35f, -12), (0.9f, -12), (1.4f, 0))
            .Turn("arm_left", (0, -10), (0.35f, 20), (0.9f, 20), (1.4f, -10)).Show("eyes", (0, "closed"), (1.1f, "glad"));
        yield return new Act("wave", 1.2f).Turn("arm_left", (0, -140), (0.3f, -166), (0.6f, -136), (0.9f, -166), (1.2f, -140))
            .Turn("head", (0, 4), (0.6f, 7), (1.2f, 4)).Show("eyes", (0, "glad")).Show("mouth", (0, "laugh"));
    }

    // The lantern goes up; whoever keeps cheering hops.
    static SkeletonAnimation Cheer(string name, float length, bool hops)
    {
        // The length of one hop, half the motion. With 1.3 it is 0.65, so the tops lie at 0.2925
        // and 0.9425 and the landings at 0.507 and 1.157.
        float h = hops ? length / 2 : length;
        // Without hops the arms start in the ready pose, 56, -78 and -10, and are raised. With
        // hops they start raised and the head ends at 0 where it began, so the motion closes on
        // itself and can repeat.
        var act = new Act(name, length)
            .Turn("arm_right", (0, hops ? 116 : 56), (length * 0.25f, 122, KeyCurve.Over), (length, 116)).Turn("hand", (0, hops ? -132 : -78),
                (length * 0.25f, -138, KeyCurve.Over), (length, -132)).Turn("lamp", (0, 20), (length * 0.3f, 4), (length * 0.6f, 26), (length, 20))
            .Turn("arm_left", (0, hops ? -112 : -10), (length * 0.25f, -122, KeyCurve.Over), (length, -112))
            .Turn("head", (0, 0), (length * 0.3f, 7), (length * 0.7f, 4), (length, hops ? 0 : 4)).Show("eyes", (0, "glad")).Show("mouth", (0, "laugh"))
            .Turn("hair", (0, 4), (h * 0.3f, -6), (h * 0.5f, 16), (h, 4), (length, 4));
        // The same hop is written twice, the second shifted by h. The root carries the jump and
        // the hip the squash, so the two don't disturb each other.
        if (hops)
            act.Lift("root", (0, 0), (h * 0.14f, 0), (h * 0.45f, 15, KeyCurve.Out), (h * 0.78f, 0, KeyCurve.In), (h, 0),
                (h + h * 0.14f, 0), (h + h * 0.45f, 15, KeyCurve.Out), (h + h * 0.78f, 0, KeyCurve.In), (length, 0))
                .Scale("hip", (0, 1), (h * 0.12f, 0.9f), (h * 0.3f, 1.04f), (h * 0.8f, 0.9f), (h, 1),
                    (h + h * 0.12f, 0.9f), (h + h * 0.3f, 1.04f), (h + h * 0.8f, 0.9f), (length, 1));
        return act;
    }

    /// <summary>Collects a motion's keys; what it does not name stays in the ready pose.</summary>
    sealed class Act(string name, float length, bool ready = true)
    {
        readonly SkeletonAnimation m_Motion = new() { Name = name, Length = length };
        /// <summary>
        /// The shared table itself, not a copy, so it must only be read. Without ready it is empty
        /// and the conversion adds nothing.
        /// </summary>
        Dictionary<string, float> Ready { get; } = ready ? s_Ready : [];

        public Act Turn(string bone, params ActKey[] keys) => Add(bone, SkeletonProperty.Rotation, keys);
        public Act Move(string bone, params ActKey[] keys) => Add(bone, SkeletonProperty.X, keys);
        public Act Lift(string bone, params ActKey[] keys) => Add(bone, SkeletonProperty.Y, keys);
        /// <summary>
        /// Changes the height alone; the width needs its own ScaleX, which is why squashing takes
        /// both calls.
        /// </summary>
        public Act Scale(string bone, params ActKey[] keys) => Add(bone, SkeletonProperty.ScaleY, keys);
        public Act ScaleX(string bone, params ActKey[] keys) => Add(bone, SkeletonProperty.ScaleX, keys);
        public Act Fade(string slot, params ActKey[] keys) => Add(slot, SkeletonProperty.Alpha, keys);

        /// <summary>
        /// All slots share one list, and a key carries the name of its slot. Pictures change at
        /// their time and have no curve.
        /// </summary>
        public Act Show(string slot, params (float Time, string Picture)[] keys)
        {
            m_Motion.Pictures.AddRange(keys.Select(key => new PictureKey(key.Time, slot, key.Picture)));
            return this;
        }

        public Act Mark(float time, string name, string text = "")
        {
            m_Motion.Events.Add(new(time, name, text));
            return this;
        }

        /// <summary>
        /// Each call adds a new track and doesn't merge it with an earlier one for the same target
        /// and property. A motion should therefore give all keys of such a pair in one call, in the
        /// order of their times, as nothing sorts them.
        /// </summary>
        Act Add(string target, SkeletonProperty property, ActKey[] keys)
        {
            // Moves the curves one key forward, because here a key names the curve that leads to
            // it, while a ValueKey holds the one that leads away. From (0, 0), (0.46, -12, Out),
            // (0.52, 34, In) the first key gets Out and the second In; the last has no successor
            // and keeps its own. A single key also keeps its own, and an empty list gives a track
            // without keys.
            m_Motion.Tracks.Add(new(target, property,
                new([.. keys.Select((key, i) => new ValueKey(key.Time, key.Value, keys[Math.Min(i + 1, keys.Length - 1)].Curve))])));
            return this;
        }

        /// <summary>
        /// Runs wherever an Act is yielded or assigned as a SkeletonAnimation, and has to come
        /// after the last Turn of a person: a bone filled in here would get a second rotation track
        /// if it were turned later. A second conversion finds the tracks in place and adds nothing.
        /// </summary>
        public static implicit operator SkeletonAnimation(Act act)
        {
            // Only a rotation counts as naming the bone; one that is merely lifted, as a leg may
            // be, still gets its ready angle.
            foreach (var (bone, angle) in act.Ready)
                if (!act.m_Motion.Tracks.Exists(track => track.Target == bone && track.Property == SkeletonProperty.Rotation))
                    act.Turn(bone, (0, angle));
            return act.m_Motion;
        }
    }

    // A key names the curve that arrives at it; movements are soft unless it says otherwise.
    readonly record struct ActKey(float Time, float Value, KeyCurve Curve)
    {
        /// <summary>
        /// Lets the tables be written as plain tuples: (0.5f, 3) becomes a key with the Smooth
        /// curve, and a third element replaces it.
        /// </summary>
        public static implicit operator ActKey((float Time, float Value) key) => new(key.Time, key.Value, KeyCurve.Smooth);
        public static implicit operator ActKey((float Time, float Value, KeyCurve Curve) key) => new(key.Time, key.Value, key.Curve);
    }
}
