/*
 * Holds the table of variables and the table of timelines that move them. Four kinds of entry are
 * built by small helpers: Always for endless motions, Face for expressions, Gesture and Pose for
 * movements, Lantern for showing the lamp or not. The helpers turn short tuples into tracks
 * through Key and Set. Key looks into Variables while All is being filled, and static initialisers
 * run in the order they are written, so Variables has to stay above All. Timelines are known by
 * name, and Stills asks for five of the faces that way.
 */
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Faces and gestures that every illustration knows; they lead the variables that <see cref="FigureArt"/> binds.</summary>
static class Timelines
{
    /// <summary>
    /// The true marks variables that change in steps: they choose among whole states, such as which
    /// left arm is seen, and Key gives them Hold so that no value in between appears. A new one of
    /// that sort needs the mark, or its tracks would glide from 0 to 2 through 1. The gestures that
    /// move face_lr start from 0.3, the number given here, so that number and their first keys
    /// belong together.
    /// </summary>
    public static List<VariableData> Variables { get; } =
    [
        new("eyes", 0, true), new("mouth", 0, true), new("arm_left", 0, true), new("lantern", 1, true),
        new("blink"), new("brows"), new("frown"), new("face_talk"), new("blush"), new("face_lr", 0.3f),
        new("face_ud"), new("tilt", 0.25f), new("nod"), new("lean"), new("bow"), new("jump"),
        new("breath"), new("sway"), new("flame"), new("arm_right"), new("fore_right"), new("lift_left"), new("fore_left"), new("hand_left"),
    ];

    /// <summary>
    /// The endless motions and the looping gesture "舟をこぐ" end on the values they begin with, so
    /// that a repeat does not jump. Gestures that hold stop on the pose they reach: "灯り掲げ" keeps
    /// arm_right at 10. Those that do not hold lead back: where one of them sets arm_left, its last
    /// key puts it to 0 again. A track may end before its timeline, as fore_right does in "腕タイプ_3",
    /// at 0.5 of 2.4 seconds.
    /// </summary>
    public static List<TimelineData> All { get; } =
    [
        Always("呼吸", 4.2f, Key("breath", (0, 0), (1.7f, 1), (2.1f, 1), (4.2f, 0))),
        Always("ゆらぎ", 7.6f, Key("sway", (0, -1), (3.8f, 1), (7.6f, -1))),
        Always("まばたき", 9.4f, Key("blink", (0, 0), (2.6f, 0), (2.68f, 1), (2.76f, 1), (2.9f, 0), (6.7f, 0),
            (6.78f, 1), (6.84f, 1), (6.96f, 0), (7.12f, 0), (7.2f, 1), (7.26f, 1), (7.4f, 0), (9.4f, 0))),
        Always("炎", 2.9f, Key("flame", (0, 0), (0.3f, 0.7f), (0.7f, -0.4f), (1.1f, 0.5f), (1.5f, 0.9f), (1.8f, -0.1f), (2.2f, 0.6f), (2.6f, -0.6f), (2.9f, 0))),

        Face("初期化", 0, 0, 0, 0),
        Face("平常", 0, 0, 0, 0),
        Face("微笑", 0, 1, 0.3f, 0),
        Face("笑顔", 4, 1, 0.5f, 0, Set("tilt", 0.6f)),
        Face("喜び", 4, 2, 0.9f, 0, Set("face_ud", 0.3f)),
        Face("怒り", 1, 3, -0.6f, 1, Set("tilt", -0.1f), Set("face_ud", -0.3f)),
        Face("悲しみ", 2, 3, 0.3f, -1, Set("face_ud", -0.8f), Set("tilt", 0.7f)),
        Face("驚き", 3, 5, 1.4f, -0.1f, Set("face_ud", 0.4f), Set("tilt", 0)),
        Face("真剣", 0, 4, -0.5f, 0.55f, Set("tilt", 0)),
        Face("困り", 2, 6, 0.2f, -0.8f, Set("tilt", 0.8f)),
        Face("照れ", 2, 1, 0.3f, -0.5f, Set("blush", 1), Set("face_lr", -0.8f), Set("face_ud", -0.5f)),
        Face("得意", 0, 1, 0.9f, 0.3f, Set("face_ud", 0.8f), Set("tilt", -0.4f)),
        Face("考え", 0, 4, 0.1f, 0.3f, Set("face_lr", -1), Set("face_ud", 0.9f), Set("tilt", 0.8f)),
        Face("片目", 5, 1, 0.5f, 0, Set("tilt", 0.9f)),
        Face("眠り", 0, 0, 0.1f, 0, Set("blink", 1), Set("face_ud", -1), Set("tilt", 0.9f)),
        Face("登場", 0, 1, 0.5f, 0),
        Face("照れ01", 2, 1, 0.3f, -0.5f, Set("blush", 1), Set("face_lr", -0.9f), Set("face_ud", -0.4f)),
        Face("照れ02", 4, 1, 0.4f, -0.2f, Set("blush", 1), Set("face_ud", -0.6f), Set("tilt", 0.8f)),
        Face("照れ03", 2, 6, 0.4f, -0.7f, Set("blush", 1), Set("face_lr", 1), Set("face_ud", -0.7f)),
        Face("お手入れ用01", 0, 1, 0.2f, 0, Set("face_lr", -1), Set("face_ud", -1)),
        Face("お手入れ用02", 4, 2, 0.8f, 0),
        Face("お手入れ用03", 0, 1, 0.2f, 0, Set("face_lr", 1.2f), Set("face_ud", 0.5f)),

        new() { Name = "動作リセット", Kind = TimelineKind.Parallel, Length = 0.05f, Resets = true },
        Pose("腕タイプ_1", 0),
        Pose("腕タイプ_2", 2),
        Gesture("腕タイプ_3", 2.4f, true, Key("arm_right", (0, 0), (0.5f, 9, KeyCurve.Over), (2.4f, 9)), Key("fore_right", (0, 0), (0.5f, 6))),
        Gesture("腕タイプ_4", 2.6f, false, Wave()),
        Gesture("手を振る", 2.6f, false, Wave()),
        Gesture("うなずき", 1.1f, false, Key("nod", (0, 0), (0.22f, 1), (0.45f, 0.1f), (0.7f, 0.9f), (1.1f, 0)),
            Key("face_ud", (0, 0), (0.22f, -1.4f), (0.45f, 0), (0.7f, -1.2f), (1.1f, 0))),
        Gesture("首振り", 1.3f, false, Key("face_lr", (0, 0.3f), (0.25f, -1.6f), (0.55f, 1.6f), (0.85f, -1.2f), (1.3f, 0.3f)),
            Key("tilt", (0, 0.2f), (0.25f, -0.3f), (0.55f, 0.3f), (0.85f, -0.2f), (1.3f, 0.2f))),
        Gesture("首かしげ", 1.8f, false, Key("tilt", (0, 0.2f), (0.4f, 1.4f, KeyCurve.Smooth), (1.3f, 1.4f), (1.8f, 0.25f)),
            Key("lean", (0, 0), (0.5f, 0.4f), (1.3f, 0.4f), (1.8f, 0))),
        Gesture("はずむ", 1.2f, false, Key("jump", (0, 0), (0.18f, 0.5f, KeyCurve.Out), (0.36f, 0), (0.54f, 0.35f, KeyCurve.Out), (0.72f, 0), (1.2f, 0)),
            Key("lean", (0, 0), (0.2f, -0.3f), (0.55f, 0.3f), (1.2f, 0)), Key("lift_left", (0, 0), (0.2f, 9), (0.4f, 2), (0.6f, 8), (1.2f, 0))),
        Gesture("身を引く", 1.5f, false, Key("lean", (0, 0), (0.14f, -1, KeyCurve.Out), (0.9f, -0.7f), (1.5f, 0)),
            Key("jump", (0, 0), (0.1f, 0.3f, KeyCurve.Out), (0.26f, 0), (1.5f, 0)),
            Key("lift_left", (0, 0), (0.16f, 12), (0.9f, 8), (1.5f, 0)), Key("arm_right", (0, 0), (0.16f, 6), (0.9f, 4), (1.5f, 0))),
        Gesture("お辞儀", 2.2f, false, Key("arm_left", (0, 2), (1.9f, 2), (2.2f, 0)), Key("bow", (0, 0), (0.6f, 1), (1.3f, 1), (2.2f, 0)),
            Key("face_ud", (0, 0), (0.6f, -2), (1.3f, -2), (2.2f, 0)),
            Key("nod", (0, 0), (0.6f, 1), (1.3f, 1), (2.2f, 0)), Key("blink", (0, 0), (0.5f, 1), (1.5f, 1), (1.7f, 0))),
        Gesture("灯り掲げ", 2.8f, true, Key("arm_right", (0, 0), (0.6f, 10, KeyCurve.Smooth), (2.8f, 10)), Key("fore_right", (0, 0), (0.6f, 5), (2.8f, 5)),
            Key("face_lr", (0, 0.3f), (0.5f, 1.4f), (2.8f, 1.4f)), Key("face_ud", (0, 0), (0.5f, 0.9f), (2.8f, 0.9f))),
        Gesture("ためいき", 2.2f, false, Key("breath", (0, 0), (0.6f, 2.4f), (1.4f, -1.4f), (2.2f, 0)), Key("nod", (0, 0), (0.6f, -0.3f), (1.4f, 1), (2.2f, 0)),
            Key("face_ud", (0, 0), (0.6f, 0.5f), (1.4f, -1), (2.2f, 0)), Key("blink", (0, 0), (0.7f, 0), (0.85f, 1), (1.7f, 1), (1.85f, 0))),
        Gesture("うつむく", 2.6f, true, Key("nod", (0, 0), (0.8f, 0.9f), (2.6f, 0.9f)),
            Key("face_ud", (0, 0), (0.8f, -1.8f), (2.6f, -1.8f)), Key("lean", (0, 0), (0.8f, 0.3f), (2.6f, 0.3f))),
        Gesture("笑い", 1.8f, false,
            Key("jump", (0, 0), (0.15f, 0.12f), (0.3f, 0), (0.45f, 0.12f), (0.6f, 0), (0.75f, 0.1f), (0.9f, 0), (1.1f, 0.06f), (1.8f, 0)),
            Key("tilt", (0, 0.2f), (0.3f, 1), (1.3f, 0.8f), (1.8f, 0.2f)), Key("arm_left", (0, 2), (1.7f, 2), (1.8f, 0))),
        Gesture("見わたす", 4f, false, Key("face_lr", (0, 0.3f), (0.8f, -1.8f), (1.6f, -1.8f), (2.5f, 1.8f), (3.3f, 1.8f), (4, 0.3f)),
            Key("lean", (0, 0), (0.8f, -0.25f), (1.6f, -0.25f), (2.5f, 0.25f), (3.3f, 0.25f), (4, 0))),
        Gesture("舟をこぐ", 5.2f, true, true, Key("nod", (0, 0.3f), (2.6f, 1.5f, KeyCurve.In), (2.8f, 1.6f), (3, 0.2f), (5.2f, 0.3f)),
            Key("face_ud", (0, -0.6f), (2.6f, -2), (2.8f, -2), (3, -0.3f), (5.2f, -0.6f)), Key("lean", (0, 0.1f), (2.6f, 0.5f), (3, 0), (5.2f, 0.1f))),
        Gesture("登場動作", 1.6f, false, Key("jump", (0, -0.6f), (0.35f, 0.15f, KeyCurve.Out), (0.6f, 0), (1.6f, 0)),
            Key("lean", (0, -0.8f), (0.4f, 0.2f), (0.8f, 0), (1.6f, 0)), Key("arm_right", (0, -8), (0.5f, 8), (1.6f, 0)),
            // Often follows a wave, so the same arm goes on.
            Key("arm_left", (0, 1), (1.45f, 1), (1.6f, 0)), Key("lift_left", (0, -14), (0.3f, 0, KeyCurve.Over), (1.1f, 0), (1.6f, -12)),
            Key("fore_left", (0, -20), (0.3f, 4), (0.6f, -5), (0.9f, 4), (1.6f, -14))),
        Gesture("照れ動作", 2.4f, false, Key("arm_left", (0, 2), (2.2f, 2), (2.4f, 0)),
            Key("lean", (0, 0), (0.5f, -0.5f), (1.2f, 0.4f), (2.4f, 0)), Key("tilt", (0, 0.2f), (0.5f, -0.6f), (1.2f, 0.9f), (2.4f, 0.2f))),
        Gesture("頬染表示", 0.4f, true, Key("blush", (0, 0), (0.4f, 1))),
        Gesture("頬染解除", 0.4f, true, Key("blush", (0, 1), (0.4f, 0))),
        Lantern("灯り表示", 1),
        Lantern("灯り非表示", 0),
        // Dusting off a sleeve.
        Gesture("お手入れ用A", 2.4f, false, Key("arm_left", (0, 2), (2.2f, 2), (2.4f, 0)),
            Key("fore_left", (0, 0), (0.3f, 8), (0.6f, -3), (0.9f, 8), (1.2f, -3), (1.5f, 8), (2, 0)),
            Key("face_lr", (0, 0.3f), (0.4f, -1), (1.8f, -1), (2.4f, 0.3f))),
        // Laughing.
        Gesture("お手入れ用B", 2, false, Key("jump", (0, 0), (0.15f, 0.12f), (0.3f, 0), (0.45f, 0.12f), (0.6f, 0), (0.75f, 0.1f), (0.9f, 0), (2, 0)),
            Key("face_ud", (0, 0), (0.4f, 0.9f), (1.4f, 0.6f), (2, 0))),
        // Trimming the wick: the lamp comes near, the eyes are on it.
        Gesture("お手入れ用C", 3, false, Key("arm_right", (0, 0), (0.6f, -7), (2.4f, -7), (3, 0)), Key("fore_right", (0, 0), (0.6f, -5), (2.4f, -5), (3, 0)),
            Key("face_lr", (0, 0.3f), (0.5f, 1.6f), (2.4f, 1.6f), (3, 0.3f)), Key("flame", (0, 0), (1.2f, -1), (1.8f, 1.6f), (3, 0))),
    ];

    /// <summary>
    /// Shared by "腕タイプ_4" and "手を振る", which differ only in name. Arm 1 is chosen from the start and
    /// given up at 2.6, the length both pass to Gesture, so a new length has to change in all three
    /// places. The lift comes up from -14 within 0.3 seconds and sinks again from 2.3. In the
    /// middle of the wave the hand turns 0.15 seconds after the forearm: 9 at 0.9 is followed by 8
    /// at 1.05.
    /// </summary>
    static VariableKeys[] Wave() =>
    [
        Key("arm_left", (0, 1), (2.45f, 1), (2.6f, 0)),
        Key("lift_left", (0, -14), (0.3f, 0, KeyCurve.Over), (2.3f, 0), (2.6f, -12)),
        Key("fore_left", (0, -20), (0.3f, 4), (0.6f, -9), (0.9f, 9), (1.2f, -9), (1.5f, 9), (1.8f, -7), (2.1f, 2), (2.6f, -14)),
        Key("hand_left", (0, 0), (0.45f, 8), (0.75f, -8), (1.05f, 8), (1.35f, -8), (1.65f, 8), (2.1f, 0)),
    ];

    /// <summary>
    /// No blend is needed, as these loop all the time; the length has to match the last key, or the
    /// loop would be cut short or wait.
    /// </summary>
    static TimelineData Always(string name, float length, params VariableKeys[] tracks) =>
        new() { Name = name, Kind = TimelineKind.Always, Length = length, Loops = true, Tracks = [.. tracks], Blend = 0 };

    /// <summary>
    /// Each face sets eyes, mouth, brows and frown, even to 0, so these four never depend on the
    /// face shown before. Blush, tilt and the turn of the head are set only by the faces that pass
    /// them in more.
    /// </summary>
    static TimelineData Face(string name, int eyes, int mouth, float brows, float frown, params VariableKeys[] more)
    {
        List<VariableKeys> tracks = [Set("eyes", eyes), Set("mouth", mouth), Set("brows", brows), Set("frown", frown), .. more];
        // "初期化" has the same values as "平常" but takes hold at once, without the blend of 0.22.
        return new() { Name = name, Kind = TimelineKind.Main, Length = 3, Loops = true, Tracks = tracks, Blend = name == "初期化" ? 0 : 0.22f };
    }

    /// <summary>
    /// The arm is a stepped variable and changes at once, so the lift from -10 to 0 gives the new
    /// arm its movement, with Over on the way. It holds, so the pose stays after 0.6 seconds.
    /// </summary>
    static TimelineData Pose(string name, int arm) =>
        Gesture(name, 0.6f, true, Key("arm_left", (0, arm)), Key("lift_left", (0, -10), (0.6f, 0, KeyCurve.Over)));

    /// <summary>
    /// The only timelines that touch "lantern" and the only ones with Stays. The variable is 1 in
    /// the table above, so the lamp is shown until 0 is set.
    /// </summary>
    static TimelineData Lantern(string name, float shown) =>
        new() { Name = name, Kind = TimelineKind.Parallel, Length = 0.1f, Holds = true, Stays = true, Tracks = [Set("lantern", shown)], Blend = 0.15f };

    static TimelineData Gesture(string name, float length, bool holds, params VariableKeys[] tracks) => Gesture(name, length, holds, false, tracks);

    /// <summary>
    /// The loops flag has its own overload because tracks is a params list; the shorter form passes
    /// false.
    /// </summary>
    static TimelineData Gesture(string name, float length, bool holds, bool loops, params VariableKeys[] tracks) =>
        new() { Name = name, Kind = TimelineKind.Parallel, Length = length, Holds = holds, Loops = loops, Tracks = [.. tracks], Blend = 0.15f };

    /// <summary>
    /// One key at time 0 makes a constant. It does not go through Key, as with a single key there
    /// is no way to another value that would need a curve.
    /// </summary>
    static VariableKeys Set(string variable, float value) => new(variable, new(new ValueKey(0, value)));

    /// <summary>
    /// A ValueKey carries the curve that leaves it, while the tuples name the one that arrives, so
    /// each key takes the curve of the next and the last keeps its own. From (0, -14), (0.3f, 0,
    /// Over), (2.3f, 0) the key at 0 gets Over and the one at 0.3 gets Smooth. A curve named on the
    /// first of several keys is therefore not used. Stepped variables get Hold whatever the tuple
    /// says; a name missing from Variables counts as not stepped.
    /// </summary>
    static VariableKeys Key(string variable, params PlainKey[] keys) =>
        new(variable,
            new([.. keys.Select((key, i) => new ValueKey(key.Time, key.Value,
                Variables.Exists(known => known.Name == variable && known.Steps) ? KeyCurve.Hold : keys[Math.Min(i + 1, keys.Length - 1)].Curve))]));

    // A key here names the curve that arrives at it; movements are soft unless it says otherwise.
    readonly record struct PlainKey(float Time, float Value, KeyCurve Curve)
    {
        /// <summary>
        /// Lets the tables above mix pairs and triples in one params list.
        /// </summary>
        public static implicit operator PlainKey((float Time, float Value) key) => new(key.Time, key.Value, KeyCurve.Smooth);
        public static implicit operator PlainKey((float Time, float Value, KeyCurve Curve) key) => new(key.Time, key.Value, key.Curve);
    }
}
