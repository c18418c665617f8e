/*
 * Builds the layer list of one person in a single constructor run: the art classes supply the
 * drawings, and the constructor settles order, parent, pivot, movement and visibility. List order
 * is paint order, back first, while parent names form a separate tree from person through hips and
 * body to head and arms. Carry adds layers that draw nothing and only move their children, Part
 * adds drawn ones, and Arm, ForeArm, Eyes and Ornaments build on these two. Drawings are kept as
 * delegates, movement as data tied to variable names such as "sway" or "blink".
 */
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Puts a person together from their parts, back to front, and says how each part hangs on the others.</summary>
sealed class FigureArt
{
    readonly List<ArtLayer> m_Layers = [];

    public IReadOnlyList<ArtLayer> Layers => m_Layers;
    /// <summary>
    /// Filled once and then filtered by Place for each call of Ornaments, so ornaments that share a
    /// place keep the order in which OrnamentArt lists them.
    /// </summary>
    readonly Ornament[] m_Ornaments;

    /// <summary>Where the lantern's light comes from, and its colour.</summary>
    public Spot Light { get; }
    public string LightColor { get; }

    // Seven heads in all: what hangs below the belt is drawn longer than it stands.
    static SkiaSharp.SKPoint Stand(SkiaSharp.SKPoint at) => at.Y <= BodyArt.Belt ? at : new(at.X, BodyArt.Belt + (at.Y - BodyArt.Belt) * 0.93f);

    // The head sits this much lower than it is drawn, or the neck would be long.
    const float HeadLow = 9;

    /// <summary>
    /// Applies the same 0.93 as Stand, so the ground pivot of person and hips meets the shortened
    /// legs. The two factors must change together.
    /// </summary>
    public const float Feet = BodyArt.Belt + (BodyArt.Feet - BodyArt.Belt) * 0.93f;

    public FigureArt(Person person)
    {
        var face = new FaceArt(person);
        var hair = new HairArt(person);
        var body = new BodyArt(person);
        var arms = new ArmArt(person);
        var lantern = new LanternArt(person);
        m_Ornaments = [.. new OrnamentArt(person).All];
        var hold = arms.LanternArm;
        // The grip is an offset from the wrist of the holding arm, and the lantern's hanging point
        // and flame are added on top of it. Moving that wrist therefore moves fist, pole, lamp and
        // Light alike.
        Spot grip = (hold.Wrist.X + 16, hold.Wrist.Y - 32);
        Spot hang = (grip.X + lantern.Hang.X, grip.Y + lantern.Hang.Y);
        // A lantern with no reach has no flame to measure from, so Light falls back to a fixed
        // point.
        Light = lantern.Reach > 0 ? (hang.X + lantern.Flame.X, hang.Y + lantern.Flame.Y) : (60, 0);
        LightColor = lantern.Color;

        Carry("person", "", (0, Feet), (0, Feet), Follow("jump", LayerProperty.Y, -60));
        // The hips bend from the feet and the body from the belt, with opposite signs for sway and
        // stance, so the upper body leans back against the hips instead of tipping over with them.
        Carry("hips", "person", (0, Feet), (0, 700), Follow("sway", LayerProperty.Bend, 0.5f), Follow("stance", LayerProperty.Bend, 1.7f));
        Carry("body", "hips", (0, BodyArt.Belt), (0, 400), Follow("lean", LayerProperty.Bend, 6), Follow("sway", LayerProperty.Bend, -0.7f),
            Follow("stance", LayerProperty.Bend, -5.2f), Follow("breath", LayerProperty.ScaleY, 0.008f, 1), Follow("bow", LayerProperty.ScaleY, -0.06f, 1));
        // HeadLow is the rest value of the nod binding: nod 0 gives Y 9 and nod 1 gives 21.
        // Without that binding the head would also lose its lower seat.
        Carry("head", "body", (0, 376), (0, 110), Follow("tilt", LayerProperty.Rotation, 7), Follow("stance", LayerProperty.Rotation, 2.6f),
            Follow("nod", LayerProperty.Y, 12, HeadLow), Follow("bow", LayerProperty.Y, 14));

        Ornaments(Place.Behind);
        Ornaments(Place.BehindHead);
        // When the hair falls forward, BackSwing belongs to the hair_forward layer further down,
        // and the back hair swings on a short fixed stretch instead. The negative turn moves it
        // against the face, as something behind the head.
        Part("hair_back", "head", hair.Back, pivot: hair.FallsForward ? (0, 120) : hair.BackSwing.Pivot,
            tip: hair.FallsForward ? (0, 400) : hair.BackSwing.Tip, columns: 4, rows: 10, swing: Swing("hair", 0.9f, 0.32f, 9, 2.2f, 1.1f, 0.2f), turn: -4);
        Part("coat_back", "hips", b => body.Back(b.Fitted(Stand)));
        Part("under", "hips", b => body.Under(b.Fitted(Stand)), pivot: (0, 760), tip: (0, 1720),
            columns: 3, rows: 6, swing: Swing("parts", 0.8f, 0.5f, 1.5f, 0.4f, 0.25f, 0.9f));
        Part("flap_left", "hips", b => body.Flap(b.Fitted(Stand), -1), pivot: (-60, 740),
            tip: (-150, 1660), columns: 3, rows: 8, swing: Swing("parts", 0.7f, 0.4f, 3, 0.8f, 0.7f, 0));
        Part("flap_right", "hips", b => body.Flap(b.Fitted(Stand), 1), pivot: (60, 740), tip: (150, 1660),
            columns: 3, rows: 8, swing: Swing("parts", 0.7f, 0.4f, 3, 0.8f, 0.7f, 0.5f));
        Part("neck", "body", body.DrawNeck);
        // Joined parts are named from both sides: the torso lists the upper arms here, and Sleeve
        // lists the torso for the arms. A change to what meets at the shoulder has to be made in
        // both.
        Part("torso", "body", body.Torso, joined: b =>
        {
            arms.Upper(b, arms.FreeArm);
            arms.Upper(b, hold);
        });
        // The three left arms share the variable "arm_left", and the index selects one of them.
        // The ForeArm calls below must use the same name and index, or an upper arm would show
        // with another pose's hand.
        Arm("left", arms, body, arms.FreeArm, 0);
        Arm("greet", arms, body, arms.GreetingArm, 1);
        Arm("heart", arms, body, arms.HeartArm, 2);
        // The rotation sign is the reverse of the left arm's, so equal values move both arms as
        // mirror images.
        Part("arm_right", "body", b => arms.Upper(b, hold), joined: b => Sleeve(b, arms, body, hold),
            pivot: hold.Shoulder, bindings: [Follow("arm_right", LayerProperty.Rotation, -1)]);
        Ornaments(Place.OverBody);
        if (body.HasGirdleEnds)
            Part("girdle_ends", "hips", body.GirdleEnds, pivot: (0, 730), tip: (0, 970),
                columns: 2, rows: 5, swing: Swing("parts", 1.1f, 0.25f, 9, 2, 1.6f, 0.3f));
        Part("girdle", "hips", body.Girdle);
        Ornaments(Place.OverBelt);

        Part("face", "head", b =>
        {
            face.Head(b);
            // The front hair and the lit ornaments over it are passed in here as what lies above
            // the face. They are also painted as layers of their own later, so this does not
            // replace those.
            face.Shaded(b, above =>
            {
                hair.Front(above);
                foreach (var part in m_Ornaments.Where(part => part.Place == Place.OverHair && part.Lit))
                    part.Draw(above);
            });
        }, turn: 2);
        Ornaments(Place.OnFace);
        Part("nose", "head", face.Nose, turn: 8, look: 6, lit: false);
        // The numbers are the values of the variable "mouth". These shapes also need face_talk
        // below 0.5, which is where the band of the first talking mouth begins.
        foreach (var (mouth, index) in new[] { (Mouth.Rest, 0), (Mouth.Smile, 1), (Mouth.Laugh, 2),
            (Mouth.Frown, 3), (Mouth.Firm, 4), (Mouth.Gasp, 5), (Mouth.Uneasy, 6) })
            Part("mouth_" + mouth.ToString().ToLowerInvariant(), "head", b => face.DrawMouth(b, mouth),
                turn: 6, look: 5, lit: false, shows: [Is("mouth", index), new("face_talk", -1, 0.5f)]);
        for (var i = 1; i <= 5; i++)
        {
            // Counts on Talk1 to Talk5 being consecutive in the enum. The local is fresh in each
            // round, so each stored delegate keeps its own mouth; capturing i would leave them all
            // with its final value.
            var mouth = Mouth.Talk1 + (i - 1);
            Part("mouth_talk" + i, "head", b => face.DrawMouth(b, mouth), turn: 6, look: 5,
                lit: false, shows: [new("face_talk", i - 0.5f, i == 5 ? 99 : i + 0.5f)]);
        }
        Ornaments(Place.OverMouth);
        Part("blush", "head", face.Blush, turn: 4, look: 3, lit: false, bindings: [Follow("blush", LayerProperty.Opacity, 1)]);
        // Blink splits the calm eyes into open below 0.25, half up to 0.7 and closed above. The
        // closed layer spans eyes -1 to 3.5 and so serves the gazes numbered up to 3 as well,
        // while glad (4) and wink (5) ignore blink.
        Eyes(face, "open", Gaze.Calm, 1, Is("eyes", 0), new("blink", -1, 0.25f));
        Eyes(face, "half", Gaze.Calm, 0.5f, Is("eyes", 0), new("blink", 0.25f, 0.7f));
        Eyes(face, "closed", Gaze.Calm, 0, new("eyes", -1, 3.5f), new("blink", 0.7f, 9));
        // The enum's own number is the value of "eyes", so reordering Gaze changes which eyes a
        // value shows. These gazes have no half-open step and stay until blink reaches 0.7.
        foreach (var gaze in (Gaze[])[Gaze.Stern, Gaze.Sad, Gaze.Wide])
            Eyes(face, gaze.ToString().ToLowerInvariant(), gaze, 1, Is("eyes", (int)gaze), new("blink", -1, 0.7f));
        Eyes(face, "glad", Gaze.Glad, 1, Is("eyes", 4));
        Eyes(face, "wink", Gaze.Wink, 1, Is("eyes", 5));

        Ornaments(Place.OverEyes);
        foreach (var (name, side) in hair.HasSideLocks ? new[] { ("left", -1), ("right", 1) } : [])
            Part("side_" + name, "head", b => hair.SideLock(b, side), pivot: (side * 88, 190), tip: (side * 92, 540),
                columns: 2, rows: 8, swing: Swing("hair", 1.1f, 0.28f, 8, 2.4f, 1.2f, 0.1f + side * 0.1f), turn: 2);
        if (hair.FallsForward)
            Part("hair_forward", "head", b => hair.Forward(b), pivot: hair.BackSwing.Pivot,
                tip: hair.BackSwing.Tip, columns: 2, rows: 10, swing: Swing("hair", 0.9f, 0.3f, 8, 2, 1, 0.3f));
        Part("hair_front", "head", hair.Front, pivot: (0, 90), tip: (0, 250), columns: 4,
            rows: 4, swing: Swing("hair", 1.6f, 0.4f, 2, 0.5f, 0.25f, 0), turn: 4, look: 2);
        foreach (var (name, side) in new[] { ("left", -1), ("right", 1) })
            Part("brow_" + name, "head", b => face.Brow(b, side), pivot: (side * 20, FaceArt.BrowY), turn: 6, look: 6, lit: false,
                bindings: [Follow("brows", LayerProperty.Y, -9), Follow("frown", LayerProperty.Rotation, side * -13), Follow("frown", LayerProperty.Y, 3)]);

        Ornaments(Place.OverHair);
        // The forearms come after the whole head, so a raised hand passes in front of the face
        // while its upper arm, added much earlier, stays behind. Their parent is still that upper
        // arm.
        ForeArm("left", arms, arms.FreeArm, 0, b => arms.Hand(b, -1), arms.FreeArm.HandTurn);
        ForeArm("greet", arms, arms.GreetingArm, 1, b => arms.Palm(b, -1), -8);
        ForeArm("heart", arms, arms.HeartArm, 2, b => arms.Hand(b, -1), -100);

        Carry("fore_hold", "arm_right", hold.Elbow, hold.Elbow, Follow("fore_right", LayerProperty.Rotation, -1));
        // The pole is added between the two halves of the fist, so the fingers close around it.
        // Keep these three in this order.
        Part("fist_back", "fore_hold", b => b.At(grip, 3, () => arms.FistBack(b, 1)));
        if (lantern.HasPole)
            Part("pole", "fore_hold", b => b.At(grip, 0, () => lantern.Pole(b.Fitted(at => at.Y < 200 ? at : new(at.X, 200 + (at.Y - 200) * 0.92f)))),
                shows: [new("lantern", 0.5f, 9)]);
        Part("fist_front", "fore_hold", b => b.At(grip, 3, () => arms.FistFront(b, 1)));
        Part("fore_right", "fore_hold", b => arms.Fore(b, hold), joined: b => arms.Upper(b, hold), pivot: hold.Wrist,
            tip: (hold.Wrist.X, hold.Wrist.Y + 180), columns: 3, rows: 5, swing: Swing("parts", 1.1f, 0.35f, 3, 1.2f, 0.5f, 0.4f));
        Carry("lamp_swing", "fore_hold", hang, hang);
        // Carry takes no swing, so the layer just added is replaced by a copy that has one. This
        // must directly follow its Carry, since it addresses the last layer. Swing presets Bend,
        // and a hanging lamp has to turn instead.
        m_Layers[^1] = With(m_Layers[^1], Swing("bust", 0.75f, 0.12f, 14, 3, 2.2f, 0) with { Property = LayerProperty.Rotation });
        // Only lantern layers may follow: with no reach the constructor ends here, and anything
        // added below would be missing for such a person.
        if (lantern.Reach == 0)
            return;
        Spot tassel = (hang.X + lantern.TasselAt.X, hang.Y + lantern.TasselAt.Y);
        if (lantern.HasTassel)
            Part("tassel", "lamp_swing", b => b.At(tassel, 0, () => lantern.Tassel(b)), pivot: tassel, tip: (tassel.X, tassel.Y + 54),
                rows: 4, swing: Swing("bust", 1.4f, 0.16f, 22, 4, 3, 0.3f), shows: [new("lantern", 0.5f, 9)]);
        Part("lamp", "lamp_swing", b => b.At(hang, 0, () => lantern.Lamp(b)), lit: false, shows: [new("lantern", 0.5f, 9)]);
        // Centred on Light, so the glow sits on the flame. Flame 1 gives scale 1.05 and opacity 1,
        // flame -1 gives 0.95 and 0.82.
        Part("glow", "lamp_swing", b => b.Glow(Light.X, Light.Y, lantern.Reach, SkiaSharp.SKColor.Parse(lantern.Color), 0.55f),
            pivot: Light, lit: false, blend: Blend.Add, shows: [new("lantern", 0.5f, 9)],
            bindings: [Follow("flame", LayerProperty.ScaleX, 0.05f, 1), Follow("flame", LayerProperty.ScaleY, 0.05f, 1),
                new("flame", LayerProperty.Opacity, new(new ValueKey(-1, 0.82f), new ValueKey(1, 1)))]);
    }

    /// <summary>
    /// Adds the ornaments of one place at the current depth, so the position of the call decides
    /// what covers them. Those that swing get a grid of 4 by 6 to bend, the others a single cell.
    /// </summary>
    void Ornaments(Place place)
    {
        foreach (var part in m_Ornaments.Where(part => part.Place == place))
            Part(part.Name, part.Parent, part.Draw, part.Pivot, part.Tip, part.Swing == null ? 1 : 4,
                part.Swing == null ? 1 : 6, part.Swing, part.Turn, part.Look, part.Lit);
    }

    void Arm(string name, ArmArt arms, BodyArt body, ArmPose pose, int index) =>
        Part("arm_" + name, "body", b => arms.Upper(b, pose), joined: b => Sleeve(b, arms, body, pose), pivot: pose.Shoulder,
            shows: [Is("arm_left", index)], bindings: [Follow("lift_left", LayerProperty.Rotation, 1)]);

    // What an upper arm grows together with.
    static void Sleeve(Brush b, ArmArt arms, BodyArt body, ArmPose pose)
    {
        body.Torso(b);
        arms.Fore(b, pose);
    }

    void ForeArm(string name, ArmArt arms, ArmPose pose, int index, Action<Brush> hand, float turn)
    {
        // Despite its name this carrier turns about the elbow, taking hand and sleeve along. Its
        // parent is looked up by name, so an Arm of the same name has to exist.
        Carry("wrist_" + name, "arm_" + name, pose.Elbow, pose.Elbow, Follow("fore_left", LayerProperty.Rotation, 1));
        Part("hand_" + name, "wrist_" + name, b => b.At(pose.Wrist, turn, () => hand(b)), pivot: pose.Wrist,
            shows: [Is("arm_left", index)], bindings: [Follow("hand_left", LayerProperty.Rotation, 1)]);
        Part("fore_" + name, "wrist_" + name, b => arms.Fore(b, pose), joined: b => arms.Upper(b, pose), pivot: pose.Wrist,
            tip: (pose.Wrist.X, pose.Wrist.Y + 180), columns: 3, rows: 5,
            shows: [Is("arm_left", index)], swing: Swing("parts", 1.1f, 0.35f, 3, 1.2f, 0.5f, 0.1f));
    }

    void Eyes(FaceArt face, string name, Gaze gaze, float open, params ShowData[] shows) =>
        Part("eyes_" + name, "head", b => face.Eyes(b, gaze, open), turn: 7, look: 5, lit: false, shows: shows);

    void Carry(string name, string parent, Spot pivot, Spot tip, params BindingData[] bindings) =>
        m_Layers.Add(new() { Name = name, Parent = parent, Pivot = pivot, Tip = tip, Bindings = [.. bindings] });

    /// <summary>
    /// Copies only name, parent, pivot, tip and bindings, which is all that Carry sets. A drawn
    /// layer would lose its drawing, grid and shows.
    /// </summary>
    static ArtLayer With(ArtLayer layer, SwingData swing) =>
        new()
        {
            Name = layer.Name, Parent = layer.Parent, Pivot = layer.Pivot, Tip = layer.Tip,
            Bindings = layer.Bindings, Swing = swing with { Layer = layer.Name }
        };

    // How far a part moves when the face turns or looks up gives the head its depth.
    void Part(string name, string parent, Action<Brush> draw, Spot? pivot = null, Spot? tip = null, int columns = 1, int rows = 1, SwingData? swing = null,
        float turn = 0, float look = 0, bool lit = true, Action<Brush>? joined = null,
        Blend blend = Blend.Alpha, ShowData[]? shows = null, BindingData[]? bindings = null)
    {
        List<BindingData> all = [.. bindings ?? []];
        if (turn != 0)
            all.Add(Follow("face_lr", LayerProperty.X, turn));
        // Y grows downwards, so look is negated: look 6 at face_ud 1 moves the part 6 up.
        if (look != 0)
            all.Add(Follow("face_ud", LayerProperty.Y, -look));
        m_Layers.Add(new()
        {
            Name = name, Parent = parent, Draw = draw, Joined = joined, Pivot = pivot ?? default, Tip = tip ?? pivot ?? default, Columns = columns, Rows = rows,
            Swing = swing == null ? null : swing with { Layer = name }, Lit = lit, Blend = blend, Shows = [.. shows ?? []], Bindings = all,
        });
    }

    /// <summary>
    /// Half a step to either side makes a band around a whole number: Is("eyes", 4) covers 3.5 to
    /// 4.5.
    /// </summary>
    static ShowData Is(string variable, int value) => new(variable, value - 0.5f, value + 0.5f);

    /// <summary>
    /// A straight line through at0 at 0 and at0 + at1 at 1, laid down by its ends at -10 and 10.
    /// For breath, 0.008 and 1 give the keys 0.92 and 1.08, so breath 1 scales to 1.008. Scales
    /// need at0 = 1, or they would rest at nothing.
    /// </summary>
    static BindingData Follow(string variable, LayerProperty property, float at1, float at0 = 0) =>
        new(variable, property, new(new ValueKey(-10, at0 - 10 * at1), new ValueKey(10, at0 + 10 * at1)));

    /// <summary>
    /// The layer name stays empty here because it is not known yet; Part and With fill it in.
    /// </summary>
    static SwingData Swing(string group, float frequency, float damping, float force, float drag, float wind, float phase) =>
        new("", group, LayerProperty.Bend, frequency, damping, force, drag, wind, phase);
}
