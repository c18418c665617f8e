/*
 * Paints a person or a shade piece by piece and returns its skeleton together with one packed PNG.
 * Each Make uses a fresh instance: Build lays out the bones, Part and Choice then paint pictures
 * and add slots, and Finish attaches motions and skins and packs the sheet. A bone must exist
 * before its children and before any picture that hangs on it, because both look up its joint.
 * Drawing counts y downwards, the skeleton counts it upwards, and Bone, Picture and Net convert
 * between them.
 */
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Cuts a toy figure into parts and hangs them on bones.</summary>
sealed partial class MiniMaker
{
    // Figures are drawn larger than they stand, so that they stay sharp when the camera comes near.
    const float Detail = 2f;
    const int Width = 420, Height = 340;
    /// <summary>
    /// The point of the canvas where the figure's (0, 0) lies, before Detail is applied. It leaves
    /// 300 units above the ground and 40 below, and whatever is drawn outside the canvas has no
    /// room.
    /// </summary>
    static readonly Spot s_Origin = (190, 300);

    readonly float m_Size;
    readonly bool m_Lit;

    readonly SkeletonData m_Data;
    readonly Sheet m_Sheet = new();
    readonly Painter m_Painter;
    /// <summary>
    /// Joints in drawing coordinates, measured from the figure's origin with y downwards. The bones
    /// in m_Data hold offsets from their parents with y upwards, so a moved joint must be changed
    /// in both.
    /// </summary>
    readonly Dictionary<string, Spot> m_Joints = [];
    readonly List<PictureData> m_Pictures = [];
    readonly List<SkinData> m_Skins = [new("normal", [])];

    MiniMaker(string name, Spot light, SKColor color, float size = 1, bool lit = true)
    {
        m_Size = size;
        m_Lit = lit;
        m_Data = new() { Name = name, Bounds = [-60, 0, 130, 190] };
        // The size goes into the pixel density only, so a large shade gets more pixels while its
        // drawing code keeps the same coordinates.
        m_Painter = new(Width, Height, s_Origin, Detail * size, light, color, 260, 0.34f);
    }

    public static (SkeletonData Data, byte[] Png) Make(Person person)
    {
        var lantern = new LanternArt(person);
        var light = SKColor.Parse(lantern.Color);
        var mini = new MiniMaker(person.Id, (70, -100), light);
        // Build has to run first: the animation below makes one key for each slot it added,
        // emptying that slot at second 0.
        mini.Build(person, lantern, light);
        // A second copy of a lantern-bearer shows what a blow adds to her, and nothing between blows.
        var nothing = new SkeletonAnimation { Name = "null", Pictures = [.. mini.m_Data.Slots.Select(static slot => new PictureKey(0, slot.Name, ""))] };
        return mini.Finish([.. Motions.People, nothing]);
    }

    public static (SkeletonData Data, byte[] Png) Make(Shade shade)
    {
        // Drawn at size 1; the figure's own size is that of its root bone.
        var mini = new MiniMaker(shade.Id, (0, -400), SKColor.Parse(shade.Rim), shade.Size, false);
        mini.Build(shade);
        // Pictures are measured in units of size 1, and the root's scale enlarges them. Bones[0]
        // is the root because Build adds it first.
        mini.m_Data.Bones[0] = mini.m_Data.Bones[0] with { ScaleX = shade.Size, ScaleY = shade.Size };
        // Top.Y is negative above the ground, so subtracting it adds height. With Flight 20, Top.Y
        // -100 and Size 1.5 the height is 120 * 1.5 + 10 = 190.
        mini.m_Data.Bounds = [-50 * shade.Size, 0, 100 * shade.Size, (shade.Flight - new ShadeArt(shade).Top.Y) * shade.Size + 10];
        return mini.Finish(Motions.Of(shade));
    }

    void Build(Shade shade)
    {
        var art = new ShadeArt(shade);
        var light = SKColor.Parse(shade.Rim);
        Bone("root", "", (0, 0));
        Bone("hip", "root", (0, 0));
        Bone("foot", "hip", (0, -12));
        Bone("body", "hip", (0, -10));
        Bone("sway", "body", art.Middle);
        Bone("head", "sway", art.Middle);
        Bone("top", "sway", art.Top);
        Bone("left", "body", (-34, -56));
        Bone("right", "body", (34, -56));
        Bone("tail", "body", (-38, -26));
        Bone("effect", "root", (60, -50));
        // The bones above are shared by all kinds. A vigil brings its own slots and leaves here,
        // so it gets no "mouth" and no "slash".
        if (shade.Kind == "vigil")
        {
            BuildVigil(art);
            return;
        }
        foreach (var (slot, bone, draw) in art.Behind)
            Part(slot, bone, draw, lit: false);
        Part("body", "body", art.Body, lit: false, soft: "sway");
        Choice("eyes", "head", ("open", b => art.Eyes(b, Gaze.Calm)), ("closed", b => art.Eyes(b, Gaze.Sad)), ("hurt", b => art.Eyes(b, Gaze.Stern)));
        Choice("mouth", "head", ("rest", b => art.DrawMouth(b, false)), ("open", b => art.DrawMouth(b, true)));
        foreach (var (slot, bone, draw) in art.Before)
            Part(slot, bone, draw, lit: false);
        // These are further pictures without slots of their own, shown when a motion or a form
        // names them. One for "body" needs the same soft net as the body itself, or it would stop
        // bending when swapped in.
        foreach (var (slot, bone, name, draw) in art.Later)
            Picture(slot, name, bone, draw, false, slot == "body" ? "sway" : null);
        foreach (var (slot, bone, draw) in art.Flashes)
            Choice(slot, bone, ("", null), ("lit", draw));
        Choice("slash", "effect", ("", null), ("claw", b => Claw(b, light)));
    }

    static void Claw(Brush b, SKColor light)
    {
        for (var i = -1; i <= 1; i++)
        {
            // The three marks stand 17 units apart, and each gets a wide translucent stroke first
            // and a narrow opaque one over it.
            using var mark = Lines.Ribbon([(42 + i * 17, -92), (62 + i * 17, -54), (54 + i * 17, -10)], 1, 13, 1);
            b.Fill(mark, light.WithAlpha(170), 4);
            using var core = Lines.Ribbon([(44 + i * 17, -86), (62 + i * 17, -54), (56 + i * 17, -18)], 0.6f, 6, 0.6f);
            b.Fill(core, new SKColor(0xFF, 0xE4, 0xF0));
        }
    }

    (SkeletonData, byte[]) Finish(List<SkeletonAnimation> motions)
    {
        m_Data.Animations = motions;
        // "default" holds every painted picture, and the named skins only what differs. Packing
        // waits until here because the regions cover all the images added so far.
        m_Data.Skins = [new("default", m_Pictures), .. m_Skins];
        (var png, m_Data.Regions) = m_Sheet.Pack();
        return (m_Data, png);
    }

    void Build(Person person, LanternArt lantern, SKColor light)
    {
        var art = new MiniArt(person);
        var hair = new HairArt(person);
        var ornaments = new OrnamentArt(person).All.Where(part => part.Parent == "head").ToList();
        var face = new FaceArt(person);

        Bone("root", "", (0, 0));
        Bone("hip", "root", (2, -30));
        Bone("leg_left", "hip", (-8, -30));
        Bone("leg_right", "hip", (12, -30));
        Bone("body", "hip", (2, MiniArt.Waist));
        Bone("skirt", "hip", (2, MiniArt.Waist));
        Bone("head", "body", (3, MiniArt.Neck));
        Bone("hair", "head", (-14, -110));
        Bone("scarf", "body", (-14, MiniArt.Neck));
        Bone("arm_left", "body", (-19, MiniArt.Neck + 9));
        Bone("arm_right", "body", (21, MiniArt.Neck + 9), 40);
        Bone("hand", "arm_right", (21, MiniArt.Neck + 40));
        Bone("lamp", "hand", (21, MiniArt.Neck + 40));
        Bone("effect", "root", (60, -60));

        void Head(Brush b, IEnumerable<Ornament> parts)
        {
            foreach (var part in parts)
                part.Draw(MiniArt.Headed(b));
        }
        if (person.Ornaments.Contains("scarf"))
        {
            var cloth = Tone.Of(person.Coat.Sash);
            Part("scarf", "scarf", b =>
            {
                foreach (var end in (float[])[-70, -92])
                {
                    using var tail = Lines.Ribbon([(-8, -68), (-34, end + 8), (-58, end + 4), (-78, end - 8)], 8, 13, 15, 14);
                    b.Shape(tail, cloth);
                }
            }, soft: null);
        }
        Part("behind", "head", b => Head(b, ornaments.Where(part => part.Place is Place.Behind or Place.BehindHead)));
        Part("hair_back", "head", b => hair.Back(MiniArt.Headed(b)), soft: "hair");
        Part("leg_left", "leg_left", b => art.Leg(b, -1));
        Part("leg_right", "leg_right", b => art.Leg(b, 1));
        Part("arm_left", "arm_left", b => b.At((-19, MiniArt.Neck + 9), 14, () => art.Arm(b, false)));
        Part("skirt", "hip", art.Skirt, soft: "skirt");
        Part("torso", "body", art.Torso);
        Part("over", "body", art.Over);
        // The front hair and its lit ornaments are passed to art.Head here and painted again in
        // "hair_front". A change to what lies over the hair has to be made in both places.
        Part("face", "head", b => art.Head(b, above =>
        {
            hair.Front(above);
            foreach (var part in ornaments.Where(part => part.Place == Place.OverHair && part.Lit))
                part.Draw(above);
        }));
        Choice("eyes", "head", ("open", b => art.Eyes(b, Gaze.Calm)), ("closed", b => art.Eyes(b, Gaze.Sad)),
            ("glad", b => art.Eyes(b, Gaze.Glad)), ("hurt", b => art.Eyes(b, Gaze.Stern)));
        Choice("mouth", "head", ("rest", b => art.DrawMouth(b, Mouth.Rest)), ("laugh", b => art.DrawMouth(b, Mouth.Laugh)),
            ("gasp", b => art.DrawMouth(b, Mouth.Gasp)), ("frown", b => art.DrawMouth(b, Mouth.Frown)));
        Part("beard", "head", b => Head(b, ornaments.Where(part => part.Place is Place.OnFace or Place.OverMouth)), soft: "hair");
        Part("hair_front", "head", b =>
        {
            if (hair.HasSideLocks)
                foreach (var side in (int[])[-1, 1])
                    hair.SideLock(MiniArt.Headed(b), side);
            if (hair.FallsForward)
                hair.Forward(MiniArt.Headed(b), true);
            hair.Front(MiniArt.Headed(b));
            Head(b, ornaments.Where(part => part.Place is Place.OverHair && part.Lit));
        });
        // The lantern stands still at rest as it is held: upright before the right hand.
        var tall = lantern.HasPole;
        Spot fist = (21, MiniArt.Neck + 40);
        if (tall)
            Part("pole", "hand", b => b.At(fist, 0, () =>
            {
                using var pole = Lines.Ribbon([(0, 20), (0, -62)], 4.6f, 4.6f);
                b.Shape(pole, Tone.Of(person.Lantern == "bow" ? "#6A6E80" : "#9A6A3E"));
                if (person.Lantern == "crown")
                {
                    using var hood = Lines.Closed((-6, -58, true), (6, -58, true), (3, -70), (-3, -70));
                    b.Shape(hood, Tone.Of("#D9963E"));
                }
            }));
        if (lantern.Reach > 0)
        {
            var size = 0.36f;
            // On a pole the lamp hangs 94 units above the fist, otherwise 2. The fist repeats the
            // joint of "hand", so the two must change together.
            Spot hang = tall ? new(fist.X, fist.Y - 94) : new(fist.X, fist.Y - 2);
            m_Joints["lamp"] = hang;
            // The bone first lay in the fist and is now moved to where the lamp hangs. It is
            // replaced at its old index, since nets refer to bones by index, and before the Part
            // below, which reads the new joint.
            m_Data.Bones[m_Data.Bones.FindIndex(bone => bone.Name == "lamp")] = new("lamp", "hand", hang.X - fist.X, fist.Y - hang.Y);
            Part("lamp", "lamp", b =>
            {
                b.Canvas.Save();
                b.Canvas.Translate(hang.X, hang.Y);
                b.Canvas.Scale(size);
                lantern.Lamp(new(b.Canvas, 3.6f));
                b.Canvas.Restore();
            }, lit: false);
            // The flame is given in the lantern's own units, so it is shrunk by the same 0.36 as
            // the lamp and then shifted to where that hangs.
            Part("glow", "lamp", b => b.Glow(hang.X + lantern.Flame.X * size, hang.Y + lantern.Flame.Y * size, 46, light, 0.62f), lit: false, blend: Blend.Add);
        }
        else
            Part("glow", "head", b => b.Glow(3, -196, 46, light, 0.4f), lit: false, blend: Blend.Add);
        Part("hand_right", "arm_right", b => b.At((21, MiniArt.Neck + 9), 0, () => art.Arm(b, true)));

        // What the light leaves in the air when it is swung, and when it flares.
        Choice("slash", "effect",
            ("", null),
            ("down", b => Slash(b, light, 1)),
            ("up", b => Slash(b, light, -1)),
            ("thrust", b => Thrust(b, light)),
            ("flare", b => Flare(b, light)));
    }

    static void Slash(Brush b, SKColor light, int way)
    {
        // Points are offsets from (60, -60), the joint of "effect", and way mirrors them up and
        // down. The first, (-60, -78), becomes (0, -138) for "down" and (0, 18) for "up".
        Spot P(double x, double y) => (60 + x, -60 + y * way);
        using var outer = Lines.Closed(P(-60, -78), P(6, -74), P(62, -26), P(70, 30), P(34, 74), P(48, 30), P(34, -18), P(-10, -54));
        b.Fill(outer, light.WithAlpha(150), 6);
        b.Fade(outer, P(-60, -78), light.WithAlpha(60), P(40, 70), light.WithAlpha(245));
        using var core = Lines.Closed(P(-30, -74), P(20, -58), P(58, -14), P(60, 30), P(38, 66), P(52, 28), P(42, -12), P(8, -48));
        b.Fade(core, P(-30, -74), SKColors.White.WithAlpha(0), P(44, 40), SKColors.White.WithAlpha(250));
    }

    static void Thrust(Brush b, SKColor light)
    {
        using var outer = Lines.Ribbon([(0, -60), (60, -61), (150, -60)], 4, 40, 30, 2);
        b.Fill(outer, light.WithAlpha(130), 6);
        using var core = Lines.Ribbon([(10, -60), (70, -60), (156, -60)], 2, 17, 16, 1);
        b.Fade(core, (10, -60), SKColors.White.WithAlpha(30), (130, -60), SKColors.White.WithAlpha(250));
    }

    static void Flare(Brush b, SKColor light)
    {
        b.Glow(60, -60, 88, light, 0.9f);
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            // Twelve rays stand 30 degrees apart, long and short in turn. Each starts 24 units
            // from the middle, so the glow stays clear there.
            var far = i % 2 == 0 ? 84 : 62;
            using var ray =
                Lines.Ribbon([(60 + cos * 24, -60 + sin * 24), (60 + cos * far * 0.6f, -60 + sin * far * 0.6f), (60 + cos * far, -60 + sin * far)], 3, 7, 0.6f);
            b.Fill(ray, SKColors.White.WithAlpha(220), 0.8f);
        }
    }

    void Bone(string name, string parent, Spot at, float length = 0)
    {
        // A parent that has not been added yet throws here. A shade's "left" at (-34, -56) under
        // "body" at (0, -10) is stored as (-34, 46).
        var from = parent == "" ? new Spot(0, 0) : m_Joints[parent];
        m_Joints[name] = at;
        m_Data.Bones.Add(new(name, parent, at.X - from.X, from.Y - at.Y, Length: length));
    }

    void Part(string slot, string bone, Action<Brush> draw, bool lit = true, Blend blend = Blend.Alpha, string? soft = null)
    {
        // If nothing was painted there is no slot either, so a figure without ornaments behind its
        // head simply lacks "behind".
        if (Picture(slot, slot, bone, draw, lit, soft))
            m_Data.Slots.Add(new(slot, bone, slot, blend));
    }

    /// <summary>A slot that shows the first of its pictures at rest.</summary>
    void Choice(string slot, string bone, params (string Name, Action<Brush>? Draw)[] pictures)
    {
        // A null drawing stands for an empty look: nothing is painted, but its name may still be
        // the slot's state at rest. "slash" is kept unlit on every figure, as it is light itself.
        foreach (var (name, draw) in pictures)
            if (draw != null)
                Picture(slot, name, bone, draw, slot != "slash" && m_Lit, null);
        m_Data.Slots.Add(new(slot, bone, pictures[0].Name));
    }

    bool Picture(string slot, string name, string bone, Action<Brush> draw, bool lit, string? soft)
    {
        if (m_Painter.Paint(new() { Name = name, Draw = draw, Lit = lit }, 1.5f) is not var (image, left, top))
            return false;
        // The slot goes into the region's name because looks repeat: "open" exists for both eyes
        // and mouth, and becomes "eyes/open" and "mouth/open".
        var region = slot == name ? name : slot + "/" + name;
        m_Sheet.Add(region, image);
        // Pixels turn back into units, measured from the origin with y upwards. At detail 2 an
        // image 80 wide with its left edge at pixel 400 is 40 wide and starts at 200 - 190 = 10.
        // The picture is then placed by its centre, relative to the joint.
        float detail = Detail * m_Size, width = image.Width / detail, height = image.Height / detail,
            x = left / detail - s_Origin.X, y = s_Origin.Y - top / detail;
        var joint = m_Joints[bone];
        m_Pictures.Add(new(slot, name, region, x + width / 2 - joint.X, y - height / 2 + joint.Y,
            width, height, 0, soft == null ? null : Net(x, y, width, height, bone, soft)));
        return true;
    }

    // The farther a corner lies beyond the swinging bone, the more it follows: hair below it, a shade's body above it.
    MeshData Net(float left, float top, float width, float height, string bone, string soft)
    {
        // Three by six cells give 28 corners and 36 triangles.
        const int Columns = 3, Rows = 6;
        int first = m_Data.Bones.FindIndex(b => b.Name == bone), second = m_Data.Bones.FindIndex(b => b.Name == soft);
        // The share runs from 0 at "from" to 1 at "end". For hair that is from the bone's height
        // down to the lower edge: with the bone at 110 and the edge at 40, a corner at 75 gets
        // 0.5, and corners above the bone get 0. For "sway" it runs from the lower edge up to the
        // upper one.
        float from = -m_Joints[soft].Y, end = soft == "sway" ? top : top - height;
        if (soft == "sway")
            from = top - height;
        List<float> positions = [], texture = [], shares = [];
        List<int> triangles = [];
        for (var row = 0; row <= Rows; row++)
            for (var column = 0; column <= Columns; column++)
            {
                float u = column / (float)Columns, v = row / (float)Rows, y = top - v * height;
                // Unlike a picture's offset, corners are not relative to a joint. They lie in the
                // space of the whole figure, so the root's scale has to be multiplied in here.
                positions.AddRange([(left + u * width) * m_Size, y * m_Size]);
                texture.AddRange([u, v]);
                shares.Add(Math.Clamp((y - from) / (end - from), 0, 1));
                if (row == Rows || column == Columns)
                    continue;
                var at = row * (Columns + 1) + column;
                // Each cell is two triangles, the first cell being 0, 1, 4 and 1, 5, 4. The last
                // row and column only close the cells before them.
                triangles.AddRange([at, at + 1, at + Columns + 1, at + 1, at + Columns + 2, at + Columns + 1]);
            }
        return new([.. positions], [.. texture], [.. triangles], [.. shares.Select(_ => first)], [.. shares.Select(_ => second)], [.. shares]);
    }
}
