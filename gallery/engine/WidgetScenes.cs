/*
 * Builds one scene of widgets that can be pressed, moved or written into, put together from plain
 * nodes. Widgets makes a report label and passes it to one method per kind, whose handlers write
 * into it what happened. Round and Knob draw the pictures, Plate lays down one that can stretch,
 * and Fill spreads a text over a parent. The widget components are handed the nodes and images
 * that serve as handle, mark, caption or template, so these are built first.
 */
namespace Tomoshibi.Gallery;

static class WidgetScenes
{
    static readonly Color ink = Color.FromBytes(0x22, 0x2B, 0x4A), night = Color.FromBytes(0x0B, 0x0F, 0x22, 190);

    /// <summary>
    /// The straight edges begin 14 units in, so the border of 16 takes in the whole curve of a
    /// corner and a sliced image can stretch without bending it.
    /// </summary>
    internal static Sprite Round(string colors, string line) => Sketch.Draw(48, 48, canvas =>
    {
        const string Shape = "M14 2H34Q46 2 46 14V34Q46 46 34 46H14Q2 46 2 34V14Q2 2 14 2Z";
        canvas.Fill(Shape, colors);
        canvas.Line(Shape, line, 2.5f);
    }, border: new(16));

    static Sprite Knob() => Sketch.Draw(40, 40, canvas =>
    {
        canvas.Circle(20, 21, 18, "#0B0F22", 0.35f);
        canvas.Circle(20, 19, 17, Sketch.Gold);
        canvas.Circle(20, 19, 8, "#FFF7D8");
    });

    /// <summary>Everything that can be pressed, drawn or written into.</summary>
    [GalleryScene]
    static void Widgets()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        var report = Build.Label(canvas, "さわってみよう", 0, 330, 26);
        Buttons(canvas, report);
        Sliders(canvas, report);
        Toggles(canvas, report);
        Fields(canvas, report);
        Choice(canvas, report);
        List(canvas, report);
    }

    internal static Image Plate(Node parent, string name, float x, float y, float width, float height, Sprite sprite)
    {
        var image = Build.Image(parent, sprite, x, y, width, height, name);
        image.Kind = ImageKind.Sliced;
        return image;
    }

    /// <summary>
    /// The negative SizeDelta takes the margin off both sides: 16 makes the text 32 narrower than
    /// its parent. It takes no touches, so it does not catch those meant for the widget under it.
    /// </summary>
    internal static Text Fill(Node parent, string value, int size, Color color,
        float margin = 0f, TextPlace place = TextPlace.MiddleCenter, string name = "Text")
    {
        var text = Build.Fill(parent, name).Add<Text>();
        text.Node.SizeDelta = new(-2f * margin, 0f);
        (text.Value, text.Size, text.Color, text.Place, text.TakesTouches) = (value, size, color, place, false);
        return text;
    }

    static void Buttons(Node canvas, Text report)
    {
        Build.Label(canvas, "ボタン", -520, 270);
        var gold = Round(Sketch.Gold, "#8A5312");
        foreach (var (label, y, usable) in new[] { ("灯をともす", 210f, true), ("いまは押せない", 140f, false) })
        {
            var plate = Plate(canvas, label, -520, y, 220, 56, gold);
            Fill(plate.Node, label, 24, ink);
            var button = plate.Node.Add<Button>();
            (button.Target, button.Interactable, button.Clicked) = (plate, usable, () => report.Value = $"{label}！");
        }
    }

    static void Sliders(Node canvas, Text report)
    {
        Build.Label(canvas, "スライダー", -520, 60);
        foreach (var (y, steps) in new[] { (10f, false), (-50f, true) })
        {
            // Tuple parts are assigned from left to right, so Max is already 5 when the value 3 is
            // set. The handler is added last and hears nothing of this setup.
            var slider = Slider(canvas, -520, y);
            (slider.Max, slider.WholeSteps, slider.Value) = (steps ? 5 : 1, steps, steps ? 3 : 0.35f);
            slider.ValueChanged += value => report.Value = $"値は {value:0.##}";
        }
    }

    /// <summary>From 0 to 1, and stands at 1.</summary>
    internal static Slider Slider(Node parent, float x, float y)
    {
        var track = Plate(parent, "Track", x, y, 220, 14, Round("#0B0F22", "#4B5890"));
        // A size of 0 is right here, since the anchors set next span the whole track.
        var filled = Plate(track.Node, "Filled", 0, 0, 0, 0, Round(Sketch.Ember, "#FFB08A"));
        (filled.Node.AnchorMin, filled.Node.AnchorMax) = (Vector2.Zero, Vector2.One);
        var knob = Build.Image(track.Node, Knob(), 0, 0, 40, 40, "Knob");
        (knob.Node.AnchorMin, knob.Node.AnchorMax) = (new(0f, 0.5f), new(0f, 0.5f));
        var slider = track.Node.Add<Slider>();
        (slider.Handle, slider.FillArea, slider.Target, slider.Value) = (knob.Node, filled.Node, knob, 1f);
        return slider;
    }

    static void Toggles(Node canvas, Text report)
    {
        Build.Label(canvas, "スイッチ", -520, -120);
        var row = Build.Place(canvas, "Row", -520, -180, 220, 60);
        var layout = row.Add<HorizontalLayout>();
        (layout.Spacing, layout.Align) = (14, TextPlace.MiddleCenter);
        // The last two share the group speed, and just one of them starts switched on. Positions
        // stay 0 because the row's layout places the boxes.
        foreach (var (group, name) in new[] { ("", "音"), ("speed", "速"), ("speed", "遅") })
        {
            var box = Plate(row, name, 0, 0, 56, 56, Round("#0B0F22", "#FFDF8E"));
            var mark = Plate(box.Node, "Mark", 0, 0, 40, 40, Round(Sketch.Gold, "#FFF7D8"));
            Fill(box.Node, name, 22, Color.White);
            var toggle = box.Node.Add<Toggle>();
            (toggle.Mark, toggle.Target, toggle.Group, toggle.IsOn) = (mark, box, group, name != "遅");
            toggle.ValueChanged += on => report.Value = $"{name}は{(on ? "入" : "切")}";
        }
    }

    static void Fields(Node canvas, Text report)
    {
        Build.Label(canvas, "文字入力", -160, 270);
        var fields = new (string Name, string Hint, string Value, Action<InputField> Set)[]
        {
            ("Player", "名前（8文字まで）", "", field => field.CharacterLimit = 8),
            ("Digits", "数字だけ", "12345", field => field.DigitsOnly = true),
            ("Secret", "ひみつの言葉", "lantern", field => field.IsSecret = true),
            ("Letter", "手紙を書こう", "港の灯へ\nまた会う日まで。", field => field.ManyLines = true),
        };
        var y = 210f;
        foreach (var (name, hint, value, set) in fields)
        {
            var height = name == "Letter" ? 130f : 52f;
            // Lowering the centre by half the extra height keeps the top edge where a field 52
            // high would have it: the letter's centre goes from 18 to -21 and its top stays at 44.
            // The step down is a fixed 64, so a tall field has to come last.
            var plate = Plate(canvas, name, -160, y - (height - 52f) / 2f, 330, height, Round("#FFF8E8", "#B98A4A"));
            var place = name == "Letter" ? TextPlace.UpperLeft : TextPlace.MiddleLeft;
            var field = plate.Node.Add<InputField>();
            field.Placeholder = Fill(plate.Node, hint, 22, ink.WithAlpha(0.45f), 16, place, "Hint");
            field.Shown = Fill(plate.Node, "", 22, ink, 16, place);
            // Takes 16 off the height, on top of the side margins that Fill has set.
            field.Shown.Node.SizeDelta -= new Vector2(0, 16);
            field.Value = value;
            set(field);
            // Set again now that the limits and the line mode hold, so the final text is taken in
            // under the field's own rules. The handlers come after it, so this filling reports
            // nothing.
            field.Value = value;
            field.ValueChanged += text => report.Value = $"書いている：{text}";
            field.EndEdit += text => report.Value = $"書きおえた：{text}";
            y -= 64f;
        }
    }

    static void Choice(Node canvas, Text report)
    {
        Build.Label(canvas, "選択", -160, -120);
        var plate = Plate(canvas, "Choice", -160, -180, 330, 56, Round(Sketch.Navy, "#FFDF8E"));
        var caption = Fill(plate.Node, "", 24, Color.White, 20, TextPlace.MiddleLeft);
        Fill(plate.Node, "▼", 20, Color.White, 20, TextPlace.MiddleRight, "Arrow");

        // With its pivot on the lower edge and its anchor in the middle of the plate, the list
        // opens upward from 34, which is 6 above the plate's upper edge at 28.
        var list = Plate(plate.Node, "Template", 0, 34, 330, 160, Round(Sketch.Navy, "#FFDF8E"));
        (list.Node.AnchorMin, list.Node.AnchorMax, list.Node.Pivot) = (new(0.5f), new(0.5f), new(0.5f, 0f));
        var inside = Build.Fill(list.Node, "Inside");
        inside.SizeDelta = new(-8, -8);
        inside.Add<Mask>();
        var view = inside.Add<ScrollView>();
        var content = new Node("Content", inside) { AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1f) };
        view.Content = content;
        // The template holds one model row, with a toggle for the mark and a DropdownRow for the
        // caption.
        var row = new Node("Row", content) { AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1f), SizeDelta = new(0, 48) };
        row.Add<Image>().Color = Color.Clear;
        var mark = Build.Fill(row, "Mark").Add<Image>();
        mark.Color = new(1f, 0.87f, 0.55f, 0.3f);
        var toggle = row.Add<Toggle>();
        toggle.Mark = mark;
        row.Add<DropdownRow>().Caption = Fill(row, "", 22, Color.White, 20, TextPlace.MiddleLeft);
        // The template itself stays hidden; it is switched off once its parts are in place.
        list.Node.Active = false;

        var choice = plate.Node.Add<Dropdown>();
        (choice.Caption, choice.Template, choice.Target) = (caption, list.Node, plate);
        // The options go in before ShowValue so that there is one to show. The handler uses its
        // value as an index into this list.
        choice.Options.AddRange(["港の市場", "坂の上の教会", "灯台", "星見の丘", "氷の洞窟"]);
        choice.ShowValue();
        choice.ValueChanged += value => report.Value = $"行き先：{choice.Options[value].Text}";
    }

    static void List(Node canvas, Text report)
    {
        Build.Label(canvas, "スクロール", 330, 270);
        var plate = Build.Image(canvas, null, 320, -20, 440, 520, "View");
        plate.Color = night;
        plate.Node.Add<Mask>();
        // Hung from the top edge, the content grows downward. The column sizes the rows, which is
        // why they are made with size 0, and the fitter sets the height: 1156 for the rows, 130
        // for gaps and 28 for padding make 1314, in a view of 520.
        var content = new Node("Content", plate.Node) { AnchorMin = new(0, 1), AnchorMax = Vector2.One, Pivot = new(0.5f, 1f) };
        var column = content.Add<VerticalLayout>();
        (column.ControlsWidth, column.ControlsHeight, column.ExpandsWidth, column.Spacing, column.Padding) = (true, true, true, 10, new(14, 14, 14, 14));
        content.Add<ContentFitter>().FitsHeight = true;

        var paper = Round(Sketch.Paper, "#B98A4A");
        for (var i = 0; i < 14; i++)
        {
            var item = Plate(content, $"Row {i}", 0, 0, 0, 0, paper);
            var element = item.Node.Add<LayoutElement>();
            element.PreferredHeight = 64 + i % 3 * 20;
            Fill(item.Node, $"{i + 1}通目の手紙", 22, ink);
            var button = item.Node.Add<Button>();
            // The handlers would share the loop's one i, which is 14 by the time a button is
            // pressed, and would all report 15. The copy gives each button its own number.
            var index = i;
            (button.Target, button.Clicked) = (item, () => report.Value = $"{index + 1}通目をひらいた");
        }

        var bar = Plate(canvas, "Bar", 552, -20, 12, 520, Round("#0B0F22", "#4B5890"));
        var handle = Plate(bar.Node, "Handle", 0, 0, 0, 0, Round(Sketch.Gold, "#8A5312"));
        (handle.Node.AnchorMin, handle.Node.AnchorMax) = (Vector2.Zero, Vector2.One);
        var scrollBar = bar.Node.Add<ScrollBar>();
        (scrollBar.Handle, scrollBar.Target) = (handle.Node, handle);
        // The scroll view comes last, as it is handed both the content and the finished bar.
        var view = plate.Node.Add<ScrollView>();
        (view.Content, view.VerticalBar) = (content, scrollBar);
    }
}
