/*
 * Holds the rest poses of a person's arms and paints them piece by piece: Upper draws the sleeve
 * from shoulder to elbow, Fore the sleeve from elbow to wrist, and the remaining methods draw an
 * open hand, a palm or a fist. The poses are worked out once from the person's build; Upper and
 * Fore take one of them and work in the figure's coordinates, with y growing downwards. Hands are
 * drawn around (0, 0), so their brush has to be placed at the wrist. The pole belongs between
 * FistBack and FistFront, or the fingers would not close over it.
 */
using SkiaSharp;

namespace Tomoshibi.Content;

/// <summary>Where an arm's joints stand at rest.</summary>
readonly record struct ArmPose(Spot Shoulder, Spot Elbow, Spot Wrist)
{
    /// <summary>Degrees that the hand is turned from hanging straight down.</summary>
    public float HandTurn => MathF.Atan2(Elbow.X - Wrist.X, Wrist.Y - Elbow.Y) * 180 / MathF.PI;
}

/// <summary>Draws sleeves and hands.</summary>
sealed class ArmArt(Person person)
{
    readonly CoatShape m_Coat = person.Coat;
    readonly Tone m_Skin = Tone.Skin(person.Skin), m_Main = Tone.Of(person.Coat.Color),
        m_Trim = Tone.Of(person.Coat.Trim), m_Inner = Tone.Of(person.Coat.Inner);

    /// <summary>
    /// Shoulder and elbow follow the person's width, but the wrist is a fixed spot, so the lantern
    /// hangs in the same place for broad and narrow people. The five named shapes are held 20
    /// higher and 12 further out than the rest.
    /// </summary>
    public ArmPose LanternArm { get; } = person.Lantern switch
    {
        "staff" or "gourd" or "globe" or "bow" or "crown" => new((person.Body.Shoulders - 22, 474), (person.Body.Shoulders + 56, 662), (238, 566)),
        _ => new((person.Body.Shoulders - 22, 474), (person.Body.Shoulders + 48, 676), (226, 586)),
    };

    /// <summary>
    /// The x values are negative, as this arm is on the other side from the lantern. On the hip the
    /// wrist follows the waist, on the belly it is fixed at x -58, and any other word lets the arm
    /// hang. Hanging, the wrist stands 10 nearer the middle and 190 below the elbow, which makes
    /// HandTurn about -3 degrees.
    /// </summary>
    public ArmPose FreeArm { get; } = person.FreeHand switch
    {
        "hip" => new((22 - person.Body.Shoulders, 474), (-person.Body.Shoulders - 84, 640), (-person.Body.Waist - 34, 742)),
        "belly" => new((22 - person.Body.Shoulders, 474), (-person.Body.Shoulders - 34, 668), (-58, 690)),
        _ => new((22 - person.Body.Shoulders, 474), (-person.Body.Shoulders - 34, 678), (-person.Body.Shoulders - 24, 868)),
    };

    /// <summary>The free hand raised beside the shoulder, open, for greetings.</summary>
    public ArmPose GreetingArm { get; } = new((22 - person.Body.Shoulders, 474), (-person.Body.Shoulders - 60, 648), (-person.Body.Shoulders - 98, 524));

    /// <summary>The free hand on the heart.</summary>
    public ArmPose HeartArm { get; } = new((22 - person.Body.Shoulders, 474), (-person.Body.Shoulders - 40, 654), (-62, 576));

    public void Upper(Brush b, ArmPose arm)
    {
        var (s, e, w) = (arm.Shoulder, arm.Elbow, arm.Wrist);
        // The sign of the shoulder's x mirrors the drawing, so that a positive distance in At
        // points away from the body on both arms. Shoulder and elbow must not coincide, since At
        // divides by the length between them.
        float side = MathF.Sign(s.X), dx = e.X - s.X, dy = e.Y - s.Y, length = MathF.Sqrt(dx * dx + dy * dy);
        // Along the arm, and to its outer side.
        Spot At(float t, float away) => new(s.X + dx * t + side * dy / length * away, s.Y + dy * t - side * dx / length * away);
        // Half the sleeve's width at the middle and at the elbow: a wide sleeve grows from 33 to
        // 36, a narrow one shrinks from 29 to 26.
        var (half, low) = m_Coat.Sleeves == "wide" ? (33f, 36f) : (29f, 26f);
        using var sleeve = Lines.Closed(At(-0.16f, -8), At(-0.1f, 17), At(0.08f, 30), At(0.36f, half), At(0.7f, half - 1),
            At(1, low), At(1, -low), At(0.66f, -half + 2), At(0.3f, -half), At(0.06f, -36), At(-0.12f, -30));
        // The round joint has the radius of the sleeve's lower end, so the elbow stays closed
        // whichever way the forearm goes on. Joined into one outline, the two show no line between
        // them.
        using var joint = Lines.Oval(e.X, e.Y, low, low);
        using var whole = sleeve.Op(joint, SKPathOp.Union);
        b.Shape(whole, m_Main.Light, m_Main.Base, m_Main.Base, m_Main.Line);
        b.Within(whole, () =>
        {
            // Negative distances lie on the body's side, which gets the shade; the light runs
            // along the outer side.
            using var away = Lines.Ribbon([At(0.1f, -34), At(0.5f, -28), At(1.05f, -low)], 16, 26, 24);
            b.Fill(away, m_Main.Dark.WithAlpha(190), 9);
            using var near = Lines.Ribbon([At(0, 14), At(0.4f, 15), At(0.9f, 12)], 4, 17, 4);
            b.Fill(near, m_Main.Light.WithAlpha(120), 6);
            // Folds pull from the armpit, and run together where the elbow bends.
            b.Crease(m_Main, 5, At(0.2f, -32), At(0.3f, -12), At(0.44f, 4));
            b.Crease(m_Main, 4.4f, At(0.3f, -33), At(0.46f, -18), At(0.66f, -10));
            // The vector from the elbow to the middle between shoulder and wrist points into the
            // bend, and grows as the arm bends. For the hanging free arm it is (33, -7), about 34
            // long, so it just gets its elbow folds. Below 24 the arm counts as straight and has
            // none, which also keeps the divisions below away from zero.
            float mx = (s.X + w.X) / 2 - e.X, my = (s.Y + w.Y) / 2 - e.Y, deep = MathF.Sqrt(mx * mx + my * my);
            if (deep < 24)
                return;
            // The spot on the joint's rim where the bend is tightest; both elbow folds start here.
            Spot inside = (e.X + mx / deep * low, e.Y + my / deep * low);
            // Projects that vector on the outward direction of At: 1 if the bend opens to the
            // outer side, -1 if towards the body, as with the hanging arm. The first fold uses the
            // opposite sign and so runs across the sleeve.
            var bend = MathF.Sign(mx * side * dy - my * side * dx);
            b.Crease(m_Main, 5, inside, At(0.9f, -bend * 2), At(0.82f, -bend * 17));
            b.Crease(m_Main, 4, inside, At(0.76f, bend * 8), At(0.62f, -bend * 4));
        });
        // The sleeve grows out of the shoulder: no edge across it.
        b.Vanish((s.X - side * 42, s.Y + 20), (s.X - side * 16, s.Y + 38));
    }

    /// <summary>
    /// Draws the sleeve below the elbow in one of two ways: a wide one with a hanging pocket, which
    /// returns early, or a narrow one with a cuff. Elbow and wrist must differ, since the direction
    /// is divided by their distance.
    /// </summary>
    public void Fore(Brush b, ArmPose arm)
    {
        var (e, w) = (arm.Elbow, arm.Wrist);
        float dx = w.X - e.X, dy = w.Y - e.Y, length = MathF.Sqrt(dx * dx + dy * dy);
        dx /= length;
        dy /= length;
        Spot Along(float t, float across = 0) => new(e.X + dx * length * t - dy * across, e.Y + dy * length * t + dx * across);
        if (m_Coat.Sleeves == "wide")
        {
            // The inner robe's sleeve peeps out at the wrist, up to 1.03 of the forearm. It comes
            // first, so that the pocket covers its upper end.
            using var inner = Lines.Ribbon([Along(0.8f), Along(1.03f)], 42, 36);
            b.Shape(inner, m_Inner);
            // The sleeve's pocket hangs down from the forearm, whichever way the arm points.
            var outward = MathF.Sign(e.X);
            // The unit direction's dy picks one of three shapes: above 0.7 the forearm hangs,
            // below -0.6 it is raised, between them it lies roughly level. The hanging free arm
            // has about 1, the greeting arm about -0.96.
            var hanging = dy > 0.7f;
            var mouth = Along(0.95f);
            // From the middle of the sleeve's mouth, up leads to its near edge and hang to its far
            // corner. On a hanging arm the mouth lies crosswise, so the two point to the body and
            // outwards instead of up and down.
            Spot up = hanging ? new(-outward, 0) : new(0, -1);
            Spot hang = hanging ? new(outward * 0.78f, 0.3f) : new(0, 1);
            float drop = hanging ? 118 : 170;
            var corner = new Spot(mouth.X + hang.X * drop, mouth.Y + hang.Y * drop, true);
            // The corner measured from the mouth would lie over a raised forearm, so this case
            // replaces it with a spot 132 below the elbow.
            var raised = dy < -0.6f;
            if (raised)
                // Slid down to the elbow, the sleeve hangs from there.
                corner = new(e.X + outward * 52, e.Y + 132, true);
            using var pocket = raised
                ? Lines.Closed(new(mouth.X - outward * 24, mouth.Y + 4, true), new(mouth.X + outward * 24, mouth.Y - 2, true),
                    new(mouth.X + outward * 44, mouth.Y + 60), new(e.X + outward * 56, e.Y + 40), corner,
                    new(e.X, e.Y + 112), new(e.X - outward * 34, e.Y + 40), new(e.X - outward * 34, e.Y - 10))
                : hanging
                ? Lines.Closed(new(e.X + up.X * 34, e.Y - 6), new(mouth.X + up.X * 25, mouth.Y, true), new(mouth.X + hang.X * 50, mouth.Y + hang.Y * 56),
                    corner, new(e.X + outward * 70, (e.Y + mouth.Y) / 2 + 20), new(e.X + outward * 38, e.Y - 4), new(e.X, e.Y - 34))
                : Lines.Closed(new(e.X - dx * 20, e.Y - 34), new(mouth.X, mouth.Y - 24, true), new(mouth.X + 2, mouth.Y + 70), corner,
                    new((mouth.X + e.X) / 2, MathF.Max(corner.Y, e.Y + 60) + 4), new(e.X - dx * 16, e.Y + 88), new(e.X - dx * 38, e.Y + 6));
            b.Shape(pocket, m_Main.Light, m_Main.Base, m_Main.Dark, m_Main.Line);
            b.Within(pocket, () =>
            {
                // The corner may lie on either side of the elbow, so the smaller and the larger x
                // are sought out to keep the area's left edge left of its right one.
                Motif.Spread(b, m_Coat.Motif, m_Trim.Base.WithAlpha(145),
                    new(MathF.Min(e.X, corner.X) - 30, e.Y + 34, MathF.Max(e.X, corner.X) + 40, corner.Y + 30), 62, 0.8f);
                if (raised)
                {
                    b.Crease(m_Main, 6, new(mouth.X - outward * 8, mouth.Y + 34), new(e.X - outward * 4, e.Y + 10), new(e.X + outward * 10, e.Y + 100));
                    b.Crease(m_Main, 6, new(mouth.X + outward * 14, mouth.Y + 34), new(e.X + outward * 28, e.Y + 20), new(e.X + outward * 38, e.Y + 116));
                    b.Crease(m_Main, 4, new(e.X - outward * 26, e.Y), new(e.X - outward * 22, e.Y + 40), new(e.X - outward * 10, e.Y + 76));
                }
                else if (hanging)
                {
                    b.Crease(m_Main, 6, new(e.X - outward * 10, e.Y + 4), new(e.X + outward * 18, (mouth.Y + e.Y) / 2),
                        new(mouth.X + hang.X * 60, mouth.Y + hang.Y * 60));
                    b.Crease(m_Main, 5, new(e.X + outward * 20, e.Y + 10), new(e.X + outward * 50, (mouth.Y + e.Y) / 2 + 10),
                        new(mouth.X + hang.X * 96, mouth.Y + hang.Y * 86));
                }
                else
                {
                    // From the elbow the cloth falls in long folds, the longest at the back.
                    b.Crease(m_Main, 6, new(e.X - dx * 16, e.Y - 4), new(e.X + dx * 4, e.Y + 70), new(e.X + dx * 34, corner.Y - 14));
                    b.Crease(m_Main, 5.4f, new(e.X + dx * 8, e.Y - 8), new(e.X + dx * 42, e.Y + 60), new(e.X + dx * 74, corner.Y - 30));
                    b.Crease(m_Main, 4, new(mouth.X - dx * 38, mouth.Y - 12), new(mouth.X - dx * 26, mouth.Y + 36), new(mouth.X - dx * 20, mouth.Y + 96));
                }
                // On a raised arm the trim only crosses the mouth. Otherwise it follows the mouth
                // from its near edge to 8 beyond the corner: on a level arm from 30 above the
                // wrist's end to 178 below it.
                using var trim = raised
                    ? Lines.Ribbon([new(mouth.X - outward * 30, mouth.Y + 8), new(mouth.X + outward * 32, mouth.Y + 2)], 20, 20)
                    : Lines.Ribbon([new(mouth.X + up.X * 30, mouth.Y + up.Y * 30), new(mouth.X + hang.X * 22 + dx * 4, mouth.Y + hang.Y * 22 + dy * 4),
                        new(mouth.X + hang.X * (drop + 8), mouth.Y + hang.Y * (drop + 8))], 20, 22, 20);
                b.Shape(trim, m_Trim);
            });
            return;
        }
        // Starts a little before the elbow, so that it overlaps the upper arm and leaves no gap.
        using var sleeve = Lines.Ribbon([Along(-0.06f), Along(0.2f), Along(0.6f), Along(0.92f)], 52, 54, 50, 42);
        b.Shape(sleeve, m_Main.Base, m_Main.Base, m_Main.Base, m_Main.Line);
        b.Within(sleeve, () =>
        {
            // The sign of dx keeps this shade on the forearm's upper edge, whether it points left
            // or right. On the hanging free arm that is the side towards the body.
            using var away = Lines.Ribbon([Along(0, -MathF.Sign(dx) * 18), Along(1, -MathF.Sign(dx) * 16)], 16, 16);
            b.Fill(away, m_Main.Dark.WithAlpha(170), 7);
            // The cross product of the upper arm with the forearm's unit direction, which is the
            // shoulder's distance from the forearm's line. Its sign tells on which side of Along
            // the inside of the bend lies. The hanging free arm gives about -67 and gets one soft
            // fold; the greeting arm gives about 129 and gets two sharp ones.
            var bend = (e.X - arm.Shoulder.X) * dy - (e.Y - arm.Shoulder.Y) * dx;
            var inner = MathF.Sign(bend);
            if (MathF.Abs(bend) > 70)
            {
                b.Crease(m_Main, 5, Along(0.04f, inner * 25), Along(0.2f, inner * 4), Along(0.24f, -inner * 16));
                b.Crease(m_Main, 4.4f, Along(0.1f, inner * 26), Along(0.34f, inner * 12), Along(0.5f, -inner * 2));
            }
            else
                b.Crease(m_Main, 4.6f, Along(0.06f, inner * 24), Along(0.22f, inner * 8), Along(0.46f, inner * 4));
            // Cloth gathers above the cuff.
            b.Crease(m_Main, 4, Along(0.8f, -inner * 17), Along(0.66f, -inner * 8), Along(0.5f, -inner * 10));
            b.Crease(m_Main, 3.4f, Along(0.8f, inner * 8), Along(0.7f, inner * 10), Along(0.58f, inner * 17));
        });
        // The elbow belongs to the upper arm: no edge across it.
        b.Vanish(Along(-0.07f), Along(0.06f));
        // The cuff begins at 0.78, before the sleeve ends at 0.92, and is wider than it, so it
        // hides the sleeve's open end.
        using var cuff = Lines.Closed(Along(0.78f, -25) with { Corner = true }, Along(0.79f), Along(0.78f, 25) with { Corner = true },
            Along(0.98f, 26) with { Corner = true }, Along(1), Along(0.98f, -26) with { Corner = true });
        b.Shape(cuff, m_Trim);
        // Reaches 40 to both sides, beyond the cuff's 26, so that the seam runs from edge to edge.
        b.Within(cuff, () => b.Stroke(Lines.Open(Along(0.83f, 40), Along(0.84f), Along(0.83f, -40)), m_Trim.Dark, 2.6f));
    }

    /// <summary>A hand that hangs open, the wrist at (0, 0); the thumb points to the inner side.</summary>
    public void Hand(Brush b, float side)
    {
        // Shapes are written for one hand. Multiplying by -side turns positive x towards the body,
        // where the thumb belongs.
        Spot X(double x, double y) => ((float)(x * -side), y);
        SKPath[] parts =
        [
            Lines.Ribbon([X(12, 34), X(15, 58), X(11, 80)], 14, 14, 11, 6),
            Lines.Ribbon([X(4, 36), X(6, 66), X(3, 89)], 14, 14.5f, 11, 6),
            Lines.Ribbon([X(-4, 36), X(-4, 64), X(-6, 84)], 14, 14, 11, 6),
            Lines.Ribbon([X(-12, 34), X(-13, 54), X(-14, 70)], 12, 12, 10, 5),
            Lines.Closed(X(-13, -10), X(13, -10), X(18, 14), X(18, 40), X(-17, 42), X(-18, 16)),
        ];
        Joined(b, parts);
        // Joined has painted over the lines between the fingers, so the three gaps are drawn
        // again, thinner and paler than the outline.
        b.Pen(m_Skin.Line.WithAlpha(190), 2.2f, X(8, 44), X(10, 60), X(7, 76));
        b.Pen(m_Skin.Line.WithAlpha(190), 2.2f, X(0, 45), X(1, 64), X(-2, 82));
        b.Pen(m_Skin.Line.WithAlpha(190), 2.2f, X(-9, 44), X(-9, 56), X(-11, 68));
        // The thumb is joined on its own, after the rest, so that its outline stays visible across
        // the palm.
        Joined(b, [Lines.Ribbon([X(12, 2), X(23, 22), X(23, 46)], 14, 16, 13, 6)]);
        foreach (var part in parts)
            part.Dispose();
    }

    /// <summary>An open palm with the fingers up, the wrist at (0, 0).</summary>
    public void Palm(Brush b, float side)
    {
        Spot X(double x, double y) => ((float)(x * -side), y);
        SKPath[] parts =
        [
            Lines.Ribbon([X(-14, -38), X(-20, -58), X(-23, -74)], 12, 12.5f, 10, 6),
            Lines.Ribbon([X(-5, -42), X(-8, -68), X(-9, -90)], 13.5f, 14, 12, 6),
            Lines.Ribbon([X(5, -42), X(5, -70), X(6, -95)], 13.5f, 14, 12, 6),
            Lines.Ribbon([X(14, -38), X(18, -64), X(21, -86)], 13.5f, 14, 12, 6),
            Lines.Ribbon([X(12, -12), X(27, -30), X(35, -50)], 17, 15, 13, 6),
            Lines.Closed(X(-12, 10), X(12, 10), X(18, -14), X(20, -40), X(2, -47), X(-18, -40), X(-18, -16)),
        ];
        // Unlike in Hand, the thumb is among these parts: seen from the palm it grows out of the
        // hand without an edge.
        Joined(b, parts);
        b.Pen(m_Skin.Deep.WithAlpha(190), 2.2f, X(14, -38), X(5, -26), X(4, -8));
        b.Pen(m_Skin.Deep.WithAlpha(150), 2f, X(-15, -32), X(-4, -30), X(8, -36));
        foreach (var part in parts)
            part.Dispose();
    }

    /// <summary>The palm's side of a fist that a pole runs through, around (0, 0).</summary>
    public void FistBack(Brush b, float side)
    {
        using var palm = Lines.Closed((side * -17, -28), (side * 14, -30), (side * 27, -14), (side * 26, 18), (side * 14, 32), (side * -16, 28));
        b.Shape(palm, m_Skin.Base, m_Skin.Base, m_Skin.Dark, m_Skin.Line);
    }

    /// <summary>The fingers that close round the pole.</summary>
    public void FistFront(Brush b, float side)
    {
        // From the lowest finger to the highest, as each overlaps the one below: they stand 13.4
        // apart but are up to 15.5 thick. The lowest, at y 23.2, reaches less far round the pole.
        for (var i = 3; i >= 0; i--)
        {
            float y = -17 + i * 13.4f, reach = i == 3 ? 15 : 19;
            using var finger = Lines.Ribbon([(side * 23, y + 1), (side * 4, y - 1.5), (side * -reach, y + 2)], 12, 15.5f, 14, 10);
            b.Shape(finger, m_Skin.Light, m_Skin.Base, m_Skin.Dark, m_Skin.Line);
        }
        // Comes last, as the thumb lies over the closed fingers.
        using var thumb = Lines.Ribbon([(side * 20, -20), (side * 4, -30), (side * -15, -25)], 16, 15, 13, 8);
        b.Shape(thumb, m_Skin.Light, m_Skin.Base, m_Skin.Base, m_Skin.Line);
        using var nail = Lines.Oval(side * -11, -27, 4.4f, 3f, side * 12);
        b.Fill(nail, m_Skin.Light.WithAlpha(220));
    }

    /// <summary>
    /// Makes several shapes look like one. The outlines of the whole group come first and the fills
    /// after them, so the fills cover each line that runs inside the hand and only the outer edge
    /// remains.
    /// </summary>
    void Joined(Brush b, SKPath[] parts)
    {
        foreach (var part in parts)
            b.Contour(part, m_Skin.Line);
        // The shading is measured in the hand's coordinates and not in each part's own, so
        // neighbouring parts have the same colour where they meet.
        foreach (var part in parts)
            b.Fade(part, (0, -10), m_Skin.Base, (0, 90), Tone.Mix(m_Skin.Base, m_Skin.Dark, 0.75f));
    }
}
