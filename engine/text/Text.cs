using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Written text: Japanese line breaks, and the tags color and size where rich text is on.</summary>
public class Text : Graphic
{
    /// <summary>Measuring and fitting need no lists of their own.</summary>
    static readonly TextLayout trial = new();

    readonly TextLayout layout = new();
    readonly List<Rect> characterRects = [];
    string value = "", key = "";
    Font font = Font.Bold;
    int size = 24;
    TextPlace place = TextPlace.MiddleCenter;
    bool isRich = true, overflowsWidth, overflowsHeight = true, bestFit;
    float lineSpacing = 1f;
    int bestFitMin = 10, bestFitMax = 40, fittedSize;
    Vector2 arrangedFor = new(float.NaN);
    float preferredWidth = float.NaN, preferredHeight = float.NaN, preferredFor = float.NaN;
    Texture? atlas;
    int atlasVersion = -1;

    /// <summary>Finds the text of a key.</summary>
    public static Func<string, string> Lookup { get; set; } = static key => key;

    public string Value
    {
        get => value;
        set
        {
            key = "";
            Set(ref this.value, value ?? "");
        }
    }

    /// <summary>Shows the text of that key. Stands after <see cref="Value"/>, so that a copy looks its text up again.</summary>
    public string Key
    {
        get => key;
        set
        {
            if (value.Length == 0)
                return;
            Value = Lookup(value);
            key = value;
        }
    }

    public Font Font { get => font; set => Set(ref font, value); }
    public int Size { get => size; set => Set(ref size, value); }
    public TextPlace Place { get => place; set => Set(ref place, value); }
    public bool IsRich { get => isRich; set => Set(ref isRich, value); }
    public float LineSpacing { get => lineSpacing; set => Set(ref lineSpacing, value); }
    /// <summary>Lines may run over the sides, or over the bottom, instead of being broken or cut.</summary>
    public bool OverflowsWidth { get => overflowsWidth; set => Set(ref overflowsWidth, value); }
    public bool OverflowsHeight { get => overflowsHeight; set => Set(ref overflowsHeight, value); }
    /// <summary>Takes the largest size between the two bounds that fits.</summary>
    public bool BestFit { get => bestFit; set => Set(ref bestFit, value); }
    public int BestFitMin { get => bestFitMin; set => Set(ref bestFitMin, value); }
    public int BestFitMax { get => bestFitMax; set => Set(ref bestFitMax, value); }

    /// <summary>The size in use, after best fit.</summary>
    public int FittedSize { get { Arrange(); return fittedSize; } }
    public int LineCount { get { Arrange(); return layout.Lines.Count; } }
    public override Texture? Texture => atlas;

    /// <summary>Width of the longest line when none is broken; height of the lines that the present width makes.</summary>
    public override Vector2 PreferredSize => new(PreferredWidth, PreferredHeight);

    public float PreferredWidth
    {
        get
        {
            if (float.IsNaN(preferredWidth))
            {
                trial.Arrange(value, isRich, font, size);
                preferredWidth = trial.Width;
            }
            return preferredWidth;
        }
    }

    public float PreferredHeight
    {
        get
        {
            var width = LineWidth;
            if (float.IsNaN(preferredHeight) || preferredFor != width)
            {
                trial.Arrange(value, isRich, font, size, width, lineSpacing);
                preferredHeight = trial.Height;
                preferredFor = width;
            }
            return preferredHeight;
        }
    }

    /// <summary>The rectangle of each shown character in the object's units, tags left out.</summary>
    public IReadOnlyList<Rect> CharacterRects
    {
        get
        {
            Arrange();
            characterRects.Clear();
            foreach (var character in layout.Characters)
            {
                var foot = Foot(character);
                var below = (Font.LineHeight - Font.Baseline) * character.Size;
                characterRects.Add(new(foot.X, foot.Y - below, character.Width, character.Size * Font.LineHeight));
            }
            return characterRects;
        }
    }

    /// <summary>What is written, line by line, tags left out.</summary>
    public IEnumerable<string> Lines
    {
        get
        {
            Arrange();
            return layout.Lines.Select(line => string.Concat(layout.Characters[line.First..line.End].Select(character => value[character.Source]))).ToArray();
        }
    }

    /// <summary>Lines and characters as they are drawn.</summary>
    internal TextLayout Layout { get { Arrange(); return layout; } }

    /// <summary>An object without a width of its own breaks no lines.</summary>
    float LineWidth => overflowsWidth || Node.Size.X <= 0f ? float.PositiveInfinity : Node.Size.X;

    protected internal override void OnEnable()
    {
        base.OnEnable();
        Font.Bold.Rebuilt += Changed;
        if (atlasVersion != GlyphAtlas.Version)
            Changed();
    }

    protected internal override void OnDisable()
    {
        Font.Bold.Rebuilt -= Changed;
        base.OnDisable();
    }

    protected internal override void Fill(QuadMesh mesh)
    {
        Arrange();
        var scale = PixelsPerUnit();
        var shift = PixelShift(scale);
        do
        {
            // A full atlas begins anew in the middle of a text; then its first characters are needed again.
            atlasVersion = GlyphAtlas.Version;
            mesh.Clear();
            var shown = ShownLines();
            foreach (var character in layout.Characters)
                if (character.Line < shown)
                    AddCharacter(mesh, character, scale, shift);
        }
        while (atlasVersion != GlyphAtlas.Version);
        atlas = GlyphAtlas.Texture;
    }

    void AddCharacter(QuadMesh mesh, in TextCharacter character, float scale, Vector2 shift)
    {
        var foot = Foot(character);
        var color = character.Color is { } own ? own.WithAlpha(own.A * Color.A) : Color;
        var picture = character.Codepoint <= ' ' || character.Size <= 0f ? default : GlyphAtlas.Get(font, character.Codepoint, character.Size * scale);
        if (picture.Uv.Width == 0f)
        {
            var nothing = new Vertex(new(foot, 0f), color, Vector2.Zero);
            mesh.AddQuad(nothing, nothing, nothing, nothing);
            return;
        }
        if (picture.HasColors)
            color = Color.White.WithAlpha(color.A);

        // Whole pixels keep the strokes sharp.
        foot = new((MathF.Round(foot.X * scale + shift.X) - shift.X) / scale, (MathF.Round(foot.Y * scale + shift.Y) - shift.Y) / scale);
        var (left, bottom) = (foot.X + picture.Place.X * character.Size, foot.Y + picture.Place.Y * character.Size);
        var (right, top) = (left + picture.Place.Width * character.Size, bottom + picture.Place.Height * character.Size);
        var uv = picture.Uv;
        mesh.AddQuad(
            new(new(left, top, 0f), color, new(uv.X, uv.YMax)),
            new(new(right, top, 0f), color, new(uv.XMax, uv.YMax)),
            new(new(right, bottom, 0f), color, new(uv.XMax, uv.Y)),
            new(new(left, bottom, 0f), color, new(uv.X, uv.Y)));
    }

    /// <summary>The left end of a character's baseline.</summary>
    Vector2 Foot(in TextCharacter character)
    {
        var rect = Node.Rect;
        var line = layout.Lines[character.Line];
        var x = rect.X + (rect.Width - line.Width) * ((int)place % 3 / 2f) + character.X;
        var top = rect.YMax - (rect.Height - ShownHeight()) * ((int)place / 3 / 2f);
        return new(x, top - line.Baseline);
    }

    int ShownLines()
    {
        if (overflowsHeight)
            return layout.Lines.Count;
        var shown = 1;
        while (shown < layout.Lines.Count && layout.Lines[shown].Top + layout.Lines[shown].Height <= Node.Size.Y + 0.01f)
            shown++;
        return shown;
    }

    float ShownHeight() => layout.Lines[ShownLines() - 1] is var last ? last.Top + last.Height : 0f;

    void Arrange()
    {
        var room = Node.Size;
        if (arrangedFor == room)
            return;
        arrangedFor = room;
        fittedSize = bestFit ? LargestFitting(room) : size;
        layout.Arrange(value, isRich, font, fittedSize, LineWidth, lineSpacing);
    }

    int LargestFitting(Vector2 room)
    {
        var (fits, tooLarge) = (bestFitMin, bestFitMax + 1);
        while (tooLarge - fits > 1)
        {
            var middle = (fits + tooLarge) / 2;
            trial.Arrange(value, isRich, font, middle, LineWidth, lineSpacing);
            if (trial.Width <= room.X + 0.01f && trial.Height <= room.Y + 0.01f && !trial.CutWord)
                fits = middle;
            else
                tooLarge = middle;
        }
        return fits;
    }

    /// <summary>Enlarged objects get larger characters; a short swell while a panel opens does not count.</summary>
    float PixelsPerUnit()
    {
        var own = MathF.Abs(Node.WorldScale.Y);
        if (GetInParents<Canvas>() is { } canvas && canvas.Node.WorldScale.Y is not 0f and var whole)
            own /= MathF.Abs(whole);
        return Window.Size.Y / Window.CanvasHeight * (own is > 1.3f and < 100f ? MathF.Ceiling(own * 2f) / 2f : 1f);
    }

    /// <summary>How far the object's own origin is from a whole pixel.</summary>
    Vector2 PixelShift(float scale)
    {
        if (Node.WorldScale != Vector3.One || GetInParents<Canvas>() is not { } canvas)
            return Vector2.Zero;
        var origin = canvas.ToScreen(Node.Position);
        return new(origin.X - MathF.Floor(origin.X), origin.Y - MathF.Floor(origin.Y));
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        preferredWidth = preferredHeight = float.NaN;
        arrangedFor = new(float.NaN);
        Changed();
    }
}
