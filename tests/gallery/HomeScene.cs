/*
 * Builds the home screen from drawn sprites, back to front: Home calls sky, lanterns, figure,
 * header, speech and menu in that order, and the later ones lie over the earlier. The scenery and
 * the figure are drawn in the coordinates of one 1334 x 750 picture, and Part cuts each piece out
 * and puts it back at its spot. Pieces that move get a Sway and turn around their pivot. Header,
 * speech and menu hang on the edges of the canvas instead and place their contents with Write,
 * Rounded and small helpers.
 */
using SkiaSharp;

namespace Tomoshibi.Gallery;

/// <summary>The home screen as it is meant to look, put together from parts that move by themselves.</summary>
static class HomeScene
{
    const string Ink = "#3A2A1A", Night = "#0B0F22";

    [GalleryScene]
    static void Home()
    {
        var canvas = Build.Canvas();
        Sky(canvas);
        Lanterns(canvas);
        Traveller(canvas);
        Header(canvas);
        Speech(canvas);
        Menu(canvas);
    }

    /// <summary>A piece of the picture, drawn and placed in units from the upper left of 1334 x 750.</summary>
    static Image Part(Node parent, string name, float left, float top, float width, float height, Action<SKCanvas> draw, Vector2? pivot = null, float scale = 1.5f)
    {
        // The shift lets draw use the coordinates of the whole picture; whatever falls outside
        // width and height is cut off. A piece therefore needs a box that holds all of its
        // drawing.
        var sprite = Sketch.Draw((int)width, (int)height, canvas =>
        {
            canvas.Translate(-left, -top);
            draw(canvas);
        }, scale);
        var turn = pivot ?? new(0.5f);
        var image = Build.Image(parent, sprite, 0, 0, name: name);
        image.Node.Pivot = turn;
        // Turns the distance from the upper left into one from the centre (667, 375) with y
        // upward, measured to the pivot. The moon's box at 150, 0 with 300 x 300 and the pivot in
        // its middle lands at 150 + 150 - 667 = -367 and 375 - 0 - 150 = 225. A pivot changed
        // afterwards would move the piece.
        image.Node.AnchoredPosition = new(left + width * turn.X - 667f, 375f - top - height * (1f - turn.Y));
        image.TakesTouches = false;
        return image;
    }

    static void Sky(Node canvas)
    {
        Build.Backdrop(canvas);
        // The box is just as large as the glow, which reaches 150 around (300, 150).
        Part(canvas, "Moon", 150, 0, 300, 300, sky =>
        {
            sky.Circle(300, 150, 74, "#FFF7E0 #F3DFA8");
            sky.Glow(300, 150, 150, 0.45f);
        });
        Part(canvas, "Stars", 80, 50, 1170, 210, sky =>
        {
            foreach (var (x, y, radius) in new[] { (90f, 90f, 2f), (180, 250, 1.6f), (460, 70, 2), (620, 140, 1.5f), (770, 60, 2.2f), (900, 190, 1.6f), (1040, 90, 2), (1240, 150, 1.7f) })
                sky.Circle(x, y, radius, "#FFFFFF", 0.8f);
        });
        Hill("Far", 340, "M0 470 C150 380 260 430 400 395 S690 330 830 400 1120 350 1334 420 V750 H0Z", "#20294F");
        Hill("Near", 470, "M0 560 C200 470 360 540 560 500 S960 470 1334 540 V750 H0Z", "#151B38");

        void Hill(string name, float top, string path, string color)
        {
            // The box begins at top, which must lie above the highest point of the curve or the
            // ridge is cut flat. The near hill rises to about 477 and begins at 470.
            var hill = Part(canvas, name, 0, top, 1334, 750 - top, sky => sky.Fill(path, color), scale: 1f).Node;
            // Anchors at both sides and no extra width make the hill as wide as the canvas, so a
            // wider screen shows no gap beside it.
            hill.AnchorMin = new(0, 0.5f);
            hill.AnchorMax = new(1, 0.5f);
            hill.SizeDelta = hill.SizeDelta with { X = 0 };
        }
    }

    static void Lanterns(Node canvas)
    {
        // Stretched to both sides like the hills.
        var rope = Part(canvas, "Rope", 0, 205, 1334, 120, sky => sky.Line("M0 250 C330 340 760 330 1334 215", "#0D1126", 4), scale: 1f).Node;
        rope.AnchorMin = new(0, 0.5f);
        rope.AnchorMax = new(1, 0.5f);
        rope.SizeDelta = rope.SizeDelta with { X = 0 };
        // Each pair is a point on the rope: near x = 150 its curve runs at about y = 283. If the
        // rope is changed, these have to follow, or the lanterns hang in the air.
        foreach (var (index, (x, y, colors)) in new[] { (150f, 283f, Sketch.Ember), (1180f, 243f, Sketch.Ember), (420f, 318f, Sketch.Gold) }.Index())
        {
            // The box reaches 82 to each side of the hanging point, so the default pivot in its
            // middle is that point, and the lantern swings from the rope. The glow of 80 just
            // fits. Each lantern gets a slower beat and a later phase than the one before, so they
            // don't swing together.
            var sway = Part(canvas, "Lantern", x - 82, y - 82, 164, 164, sky =>
            {
                sky.Translate(x, y);
                sky.Glow(0, 0, 80);
                sky.Fill("M-20 6 Q0 -6 20 6 L24 44 Q0 60 -24 44Z", colors);
                if (colors == Sketch.Ember)
                    sky.Line("M-22 18H22M-24 32H24", "#7E1F16", 2);
            }).Node.Add<Sway>();
            (sway.Seconds, sway.Phase) = (2.6f + index * 0.5f, index * 0.3f);
        }
    }

    static void Traveller(Node canvas)
    {
        // As large as the picture and centred on it, so the positions that Part works out hold for
        // children of this node as well.
        var figure = Build.Place(canvas, "Traveller", 0, 0, 1334, 750);
        // The parts go from back to front, hair behind the robe and the head last. A pivot of 0.9
        // lies near the upper edge, since y runs upward here, so the hair swings from the head.
        Body("BackHair", -132, 55, 296, 460, new(0.5f, 0.9f), 0.8f, sky =>
            sky.Fill("M-48 60 C-92 150 -96 300 -128 430 C-84 410 -60 380 -50 340 C-52 410 -66 460 -92 510 C-30 480 -14 400 -8 320 L48 320 C54 400 76 470 128 500 C104 450 92 400 92 340 C104 380 126 404 160 420 C128 300 132 150 88 60Z", "#6F86C4"));
        // The box ends at 168 + 466 + 116 = 750, the lower edge of the picture; the paths run on
        // to 690 and are cut off there.
        Body("Robe", -152, 168, 344, 466, null, 0, sky =>
        {
            sky.Fill("M-62 236 C-92 380 -118 560 -150 690 L190 690 C160 560 134 380 102 236Z", "#1B2450");
            sky.Fill("M-40 190 C-62 260 -58 330 -52 372 C-72 470 -84 590 -92 690 L132 690 C124 590 112 470 92 372 C98 330 102 260 80 190 L20 170Z", "#3C4E9A #1E285A");
            sky.Fill("M-6 196 L8 372 C0 480 -6 590 -8 690 H48 C46 590 40 480 32 372 L46 196Z", "#F6EBD3");
            sky.Fill("M-34 186 L20 300 L74 186 L58 174 L20 262 L-18 174Z", Sketch.Gold);
            sky.Fill("M-56 344 C-30 362 70 362 96 344 L100 392 C70 412 -30 412 -60 392Z", Sketch.Ember);
            sky.Line("M-60 378 C-30 398 70 398 100 378", "#FFDF8E", 5);
            sky.Fill("M20 352 c16 0 16 40 0 40 c-16 0 -16 -40 0 -40Z", Sketch.Gold);
            sky.Line("M20 352 c16 0 16 40 0 40 c-16 0 -16 -40 0 -40Z", "#8A5312", 2.5f);
        });
        // The pivot on the upper edge keeps the sash still where it is tied and lets the ends
        // move.
        Body("Sash", -24, 388, 104, 142, new(0.45f, 1f), 2f, sky =>
            sky.Fill("M8 392 C4 440 -12 480 -20 520 L-2 526 C8 480 16 440 18 394Z M26 394 C30 440 46 470 58 506 L74 498 C58 460 44 430 40 392Z", "#C93A2B"));
        Body("LeftArm", -128, 186, 114, 200, null, 0, sky =>
        {
            sky.Fill("M-40 190 C-84 210 -112 270 -122 330 C-126 360 -100 384 -66 384 C-58 372 -54 362 -54 350 C-76 344 -84 336 -80 320 C-72 290 -56 262 -40 246Z", "#33428C");
            sky.Fill("M-66 384 C-58 372 -54 362 -54 350 L-68 344 C-74 356 -78 366 -84 380Z", Sketch.Gold);
            sky.Fill("M-58 352 C-40 350 -26 356 -20 366 C-26 376 -44 380 -60 374Z", "#FFE0C8");
        });
        Body("RightArm", 76, 4, 250, 630, null, 0, sky =>
        {
            sky.Fill("M80 190 C120 206 158 244 184 262 C206 250 222 226 232 204 L262 222 C250 268 222 306 186 318 C146 312 108 276 82 250Z", "#33428C");
            sky.Fill("M228 212 L258 230 L264 216 L236 198Z", Sketch.Gold);
            sky.Line("M232 640 L262 36", "#6B4226", 11);
            sky.Line("M232 640 L262 36", "#A8743F", 4);
            sky.Fill("M236 202 C236 186 244 174 258 172 C270 174 274 186 268 204 C260 214 244 212 236 202Z", "#FFE0C8");
            sky.Line("M262 38 C262 6 312 4 316 42", "#A8743F", 8);
        });
        // The pivot is where the lantern hangs: 181 + 135 = 316 across and -45 + 0.32 * 270, about
        // 41, down. That is the tip of the crook drawn with the right arm, so moving one means
        // moving the other.
        Body("Lantern", 181, -45, 270, 270, new(0.5f, 0.68f), 3f, sky =>
        {
            sky.Translate(316, 64);
            sky.Glow(0, 26, 135);
            sky.Fill("M-24 0 Q0 -14 24 0 L30 52 Q0 72 -30 52Z", Sketch.Gold);
            sky.Line("M-24 0 Q0 -14 24 0 L30 52 Q0 72 -30 52Z", "#8A5312", 3);
            sky.Fill("M0 14 C15 28 10 46 0 48 C-10 46 -15 28 0 14Z", "#FFF7D8");
            sky.Line("M-9 66 V92 M0 68 V100 M9 66 V92", "#E4572E", 3);
        });
        Body("Head", -64, -56, 184, 290, null, 0, Head);

        void Body(string name, float left, float top, float width, float height, Vector2? pivot, float degrees, Action<SKCanvas> draw)
        {
            // Paths of the figure count from its own origin at (640, 116) in the picture. The
            // offset is added to the box and to the drawing alike, so the whole figure can be
            // moved by changing both places together.
            var part = Part(figure, name, left + 640, top + 116, width, height, sky =>
            {
                sky.Translate(640, 116);
                draw(sky);
            }, pivot);
            // With 0 the part gets no Sway at all and stands still, like the robe, the arms and
            // the head.
            if (degrees > 0)
                part.Node.Add<Sway>().Degrees = degrees;
        }
    }

    /// <summary>
    /// Draws the head as one piece from back to front: neck, face, cheeks, eyes, and then the hair,
    /// which must come after the face to fall over the forehead. The ornament goes on last, on top
    /// of the hair.
    /// </summary>
    static void Head(SKCanvas sky)
    {
        sky.Fill("M2 140 H38 V180 L20 204 L2 180Z", "#F0C2A2");
        sky.Fill("M-44 56 C-46 -8 86 -8 84 56 C84 100 62 140 36 156 C26 162 14 162 4 156 C-22 140 -44 100 -44 56Z", "#FFE6D2");
        sky.Fill("M-31 104 a11 5 0 1 0 22 0 a11 5 0 1 0 -22 0 M49 104 a11 5 0 1 0 22 0 a11 5 0 1 0 -22 0", "#FF9E8C", 0.45f);
        Eye();
        sky.Save();
        // Mirrors what follows at x = 20, the middle of the face: x becomes 40 - x, so the eye
        // around -14 is drawn again around 54. Save and Restore keep the mirror away from the
        // strokes after it.
        sky.Translate(40, 0);
        sky.Scale(-1, 1);
        Eye();
        sky.Restore();
        sky.Line("M-32 54 Q-14 44 2 52 M38 52 Q54 44 72 54", "#7D93CC", 4);
        sky.Line("M20 100 L17 112 H22", "#D99A7C", 2.4f);
        sky.Line("M8 128 Q20 136 33 127", "#A14B3C", 3.6f);
        sky.Fill("M-56 112 C-74 6 -34 -44 20 -44 C76 -44 114 8 96 112 C90 92 86 72 82 56 C74 40 62 26 52 14 C44 34 14 52 -18 52 C-30 60 -42 84 -56 112Z", "#E7F0FF #8FA6DC");
        sky.Fill("M-56 112 C-62 150 -66 190 -58 228 C-46 196 -44 150 -46 92Z M96 112 C102 150 104 190 98 226 C88 196 86 150 87 92Z", "#E7F0FF #8FA6DC");
        sky.Line("M-24 -14 C4 -34 44 -32 66 -10", "#FFFFFF", 6, 0.55f);
        sky.Fill("M74 -26 c20 -22 44 -12 40 8 c-4 14 -24 14 -34 4Z M84 -22 c4 -28 -24 -32 -32 -14 c-2 14 16 22 32 14Z", Sketch.Ember);
        sky.Circle(81, -24, 6.5f, Sketch.Gold);
        sky.Line("M84 -16 C96 6 98 30 94 52", "#E4572E", 3);

        // Drawn for one side; the white lies under the iris, the pupil and the shine, and the lid
        // closes the upper edge.
        void Eye()
        {
            sky.Fill("M-32 76 C-26 62 -4 60 4 76 C2 92 -8 97 -15 97 C-24 97 -31 90 -32 76Z", "#FFFFFF");
            sky.Fill("M-24 76 C-22 65 -6 65 -4 76 C-4 90 -9 95 -14 95 C-20 95 -24 88 -24 76Z", "#7A2E12 #E8843A #FFD27A");
            sky.Fill("M-18 80 a4 6.5 0 1 0 8 0 a4 6.5 0 1 0 -8 0", "#3A1208");
            sky.Circle(-18, 73, 3.4f, "#FFFFFF");
            sky.Line("M-36 78 C-28 60 -4 58 7 75", "#31203B", 4.4f);
        }
    }

    static void Header(Node canvas)
    {
        // Spans the whole upper edge: the width comes from the anchors alone and the height is 56.
        var header = new Node("Header", canvas) { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1), SizeDelta = new(0, 56) };
        var plate = Build.Fill(header).Add<Image>();
        plate.Color = Color.FromBytes(0x10, 0x14, 0x2B, 184);
        // At counts from the middle of the bar, 28 below the upper edge. -40 + 28 puts the centre
        // of the badge 40 below that edge, so it touches the top and hangs 24 out of the bar.
        var rank = At(header, "Rank", 44, -40 + 28, 80, 80);
        rank.Add<Image>().Sprite = Sketch.Draw(80, 80, sky =>
        {
            sky.Circle(40, 40, 36, Sketch.Navy);
            // An arc that ends exactly where it starts isn't drawn, so the end is off by 0.01 and
            // the ring looks closed.
            sky.Line("M40 4 a36 36 0 1 0 0.01 0Z", Sketch.Gold, 4);
        });
        Write(rank, "ランク", 0, 10, 14, "#FFDF8E");
        Write(rank, "27", 0, -11, 24, "#FFFFFF");
        // The node has no size; with its pivot on the left, set below, the name starts at 96 and
        // grows to the right.
        var name = Write(At(header, "Name", 96, 0, 0, 0), "ともしび", 0, 0, 22, "#FFFFFF");
        (name.Node.Pivot, name.Place) = (new(0, 0.5f), TextPlace.MiddleLeft);

        var stamina = At(header, "Stamina", 560, 0, 260, 28);
        Rounded(stamina, 0, 260, 28, Night);
        // 190 wide and centred at -32, the bar begins at -127, three inside the box that begins at
        // -130. Its length is fixed by hand to suit 86 of 120 and doesn't follow the text.
        var gauge = Rounded(stamina, -32, 190, 22, "#4FB286");
        Write(stamina, "油 86/120", 0, 0, 17, "#FFFFFF");
        gauge.Node.Pivot = new(0.5f);
        Money("Gold", 845, "12,450", Sketch.Gold);
        Money("Stones", 1045, "3,020", "#C8D3E8");

        // The coin of radius 14 at -71 touches the left end of the box at -85. The amount is held
        // at its right edge, so a longer number grows toward the coin and not out of the box.
        void Money(string title, float x, string amount, string colors)
        {
            var box = At(header, title, x, 0, 170, 28);
            Rounded(box, 0, 170, 28, Night);
            Build.Image(box, Sketch.Draw(28, 28, sky => sky.Circle(14, 14, 13, colors)), -71, 0);
            var text = Write(box, amount, 73, 0, 18, "#FFFFFF");
            (text.Node.Pivot, text.Place) = (new(1, 0.5f), TextPlace.MiddleRight);
        }

        // Counts x from the left end of the parent and y from its middle, to the centre of the new
        // node.
        static Node At(Node parent, string name, float x, float y, float width, float height) => new(name, parent)
        {
            AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), AnchoredPosition = new(x, y), SizeDelta = new(width, height),
        };
    }

    static void Speech(Node canvas)
    {
        // Hangs on the lower left corner. The position is that of the centre, so 58 + 270 leaves
        // 58 free on the left.
        var speech = new Node("Speech", canvas) { AnchorMin = Vector2.Zero, AnchorMax = Vector2.Zero, AnchoredPosition = new(58 + 270, 135), SizeDelta = new(540, 116) };
        speech.Add<Image>().Sprite = Sketch.Draw(540, 116, sky =>
        {
            // Half of the outline lies outside the shape, and without this margin the upper and
            // left edges would lose it.
            sky.Translate(3, 3);
            sky.Fill("M16 0H480Q496 0 496 16V94Q496 110 480 110H16Q0 110 0 94V16Q0 0 16 0Z", Sketch.Paper);
            sky.Line("M16 0H480Q496 0 496 16V94Q496 110 480 110H16Q0 110 0 94V16Q0 0 16 0Z", "#8A5312", 3);
            sky.Fill("M496 40 L530 30 L496 64Z", "#F6E7C8");
            sky.Line("M496 40 L530 30 L496 64Z", "#8A5312", 3);
            // Paints over the outline where the tail meets the balloon, so that the two look like
            // one shape. The ends stay a little inside the tail's 40 to 64.
            sky.Line("M495 43V61", "#F6E7C8", 6);
        });
        // The tail takes up the right side, so the balloon's own middle is about 20 left of the
        // centre of the picture.
        var text = Write(speech, "おかえりなさい。灯りはまだ\n消えていませんよ。", -20, 0, 24, Ink);
        (text.Place, text.Font, text.Node.SizeDelta) = (TextPlace.MiddleLeft, Font.Medium, new(440, 90));
        text.LineSpacing = 1.1f;
    }

    static void Menu(Node canvas)
    {
        // Hangs on the upper right corner with no height, so its children are placed by negative
        // y, downward from the top.
        var menu = new Node("Menu", canvas) { AnchorMin = Vector2.One, AnchorMax = Vector2.One, AnchoredPosition = new(-174, -120), SizeDelta = new(300, 0) };
        // Each size of sign is drawn once, and the three smaller buttons share the navy sprite.
        var (ember, navy) = (Sign(120, Sketch.Ember, 4), Sign(84, Sketch.Navy, 3));
        var quest = Build.Image(menu, ember, 0, -60, name: "Quest").Node;
        Write(quest, "出 撃", 15, 4, 42, "#FFFFFF");
        Write(quest, "QUEST", 15, -36, 16, "#FFE7C4").Font = Font.Medium;
        // The buttons stand 98 apart at -182, -280 and -378.
        foreach (var (index, title) in new[] { "編 成", "召 灯", "依 頼" }.Index())
            Write(Build.Image(menu, navy, 0, -182 - index * 98, name: title).Node, title, 15, 0, 30, "#FFFFFF");
        // Sits on the upper right corner of the third button, so it has to be moved along if the
        // spacing above changes.
        var mark = Build.Image(menu, Sketch.Draw(36, 36, sky =>
        {
            sky.Circle(18, 18, 17.5f, "#FFFFFF");
            sky.Circle(18, 18, 14.5f, "#E4572E");
        }), 142, -340, name: "Mark").Node;
        Write(mark, "3", 0, 0, 18, "#FFFFFF");

        static Sprite Sign(int height, string colors, float rim) => Sketch.Draw(308, height + 8, sky =>
        {
            // A plate with a point on the left, with 4 units around it for the rim. For a height
            // of 120 it runs from y = 4 to 124, with the point at 64, halfway down.
            var shape = $"M24 4H304V{height + 4}H24L4 {height / 2 + 4}Z";
            sky.Fill(shape, colors);
            sky.Line(shape, Sketch.Gold, rim);
        });
    }

    static Image Rounded(Node parent, float x, float width, float height, string color)
    {
        // Draws a circle and stretches its middle: a height of 28 gives borders of 13, so 2 units
        // in the centre take up the width while the ends stay round. That holds as long as the
        // width isn't less than the height.
        var image = Build.Image(parent, Sketch.Draw((int)height, (int)height, sky => sky.Circle(height / 2, height / 2, height / 2, color), border: new(height / 2 - 1)), x, 0, width, height);
        image.Kind = ImageKind.Sliced;
        return image;
    }

    static Text Write(Node parent, string value, float x, float y, int size, string color)
    {
        var text = Build.Label(parent, value, x, y, size);
        // Gives room for a single line; the speech has two and sets its own size afterwards.
        text.Node.SizeDelta = new(260, size * 1.5f);
        // Takes one colour, not the lists of two or three that the fills of Sketch accept, and
        // drops any transparency.
        var parsed = SKColor.Parse(color);
        text.Color = Color.FromBytes(parsed.Red, parsed.Green, parsed.Blue);
        return text;
    }
}
