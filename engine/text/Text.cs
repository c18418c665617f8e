using System.Diagnostics.CodeAnalysis;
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
    int atlasVersion = -1, drawnPlace = -1;
    Vector3? toWholePixel;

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

    /// <summary>Without a font nothing is written.</summary>
    [AllowNull]
    public Font Font { get => font; set => Set(ref font, value!); }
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
                trial.Arrange(Written, isRich, font, size);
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
                trial.Arrange(Written, isRich, font, size, width, lineSpacing);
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
                characterRects.Add(RectOf(character));
            return characterRects;
        }
    }

    /// <summary>Characters that are written, tags left out; each is one quad of the mesh unless its line is cut off.</summary>
    public int CharacterCount { get { Arrange(); return layout.Characters.Count; } }
    internal Rect RectOf(int character) { Arrange(); return RectOf(layout.Characters[character]); }

    Rect RectOf(in TextCharacter character)
    {
        var foot = Foot(character);
        return new(foot.X, foot.Y - (Font.LineHeight - Font.Baseline) * character.Size, character.Width, character.Size * Font.LineHeight);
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

    internal int LineOf(int character)
    {
        Arrange();
        return layout.Lines.FindLastIndex(line => line.First <= character);
    }

    /// <summary>False for characters on lines that are cut off.</summary>
    internal bool IsSeen(int character) => character < CharacterCount && layout.Characters[character].Line < ShownLines();

    internal int StartOfLine(int line)
    {
        Arrange();
        return layout.Lines[line].First;
    }

    /// <summary>The line before the character of that number, without a width; behind the last one for its end.</summary>
    internal Rect EdgeOf(int character)
    {
        var index = LineOf(character);
        var line = layout.Lines[index];
        var place = new TextCharacter { Line = index, Size = fittedSize };
        if (character < line.End)
            place = layout.Characters[character];
        else if (line.End > line.First)
            place.X = layout.Characters[line.End - 1].X + layout.Characters[line.End - 1].Width;
        return RectOf(place) with { Width = 0f };
    }

    /// <summary>The character whose left edge is nearest to a point of the object.</summary>
    internal int EdgeAt(Vector2 local)
    {
        Arrange();
        var (nearest, distance) = (0, float.MaxValue);
        for (var i = 0; i <= layout.Characters.Count; i++)
        {
            var edge = EdgeOf(i);
            var (x, y) = (MathF.Abs(edge.X - local.X), MathF.Max(0f, MathF.Max(edge.Y - local.Y, local.Y - edge.YMax)));
            if (x + y * 1000f < distance)
                (nearest, distance) = (i, x + y * 1000f);
        }
        return nearest;
    }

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
        for (var attempt = 0; attempt == 0 || (attempt < 3 && atlasVersion != GlyphAtlas.Version); attempt++)
        {
            // A full atlas begins anew in the middle of a text; then its first characters are needed again.
            atlasVersion = GlyphAtlas.Version;
            mesh.Clear();
            var shown = ShownLines();
            foreach (var character in layout.Characters)
                if (character.Line < shown)
                    AddCharacter(mesh, character, scale);
        }
        atlas = GlyphAtlas.Texture;
    }

    void AddCharacter(QuadMesh mesh, in TextCharacter character, float scale)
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
        foot = new(MathF.Round(foot.X * scale) / scale, MathF.Round(foot.Y * scale) / scale);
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

    string Written => font is null ? "" : value;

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
        layout.Arrange(Written, isRich, font, fittedSize, LineWidth, lineSpacing);
    }

    int LargestFitting(Vector2 room)
    {
        var (fits, tooLarge) = (bestFitMin, bestFitMax + 1);
        while (tooLarge - fits > 1)
        {
            var middle = (fits + tooLarge) / 2;
            trial.Arrange(Written, isRich, font, middle, LineWidth, lineSpacing);
            if (trial.Width <= room.X + 0.01f && trial.Height <= room.Y + 0.01f && !trial.IsForced)
                fits = middle;
            else
                tooLarge = middle;
        }
        return fits;
    }

    protected internal override void Draw(Batch batch)
    {
        var toWorld = Node.ToWorld;
        if (Node.PlaceVersion != drawnPlace)
        {
            drawnPlace = Node.PlaceVersion;
            toWholePixel = null;
        }
        else
        {
            toWorld.Translation += toWholePixel ??= FindWholePixel(toWorld);
        }
        Draw(batch, toWorld);
    }

    /// <summary>The way to the next whole pixel: an upright text that stands still is drawn sharp, a moving one smoothly.</summary>
    Vector3 FindWholePixel(in Matrix4x4 toWorld)
    {
        if (GetInParents<Canvas>() is not { } canvas)
            return Vector3.Zero;
        var units = canvas.Root.Node.ToWorld;
        if (MathF.Abs(toWorld.M11 - units.M11) > 0.001f * MathF.Abs(units.M11) || MathF.Abs(toWorld.M22 - units.M22) > 0.001f * MathF.Abs(units.M22))
            return Vector3.Zero;
        var screen = canvas.ToScreen(toWorld.Translation);
        var way = new Vector2(MathF.Round(screen.X) - screen.X, MathF.Round(screen.Y) - screen.Y) / canvas.ScaleFactor;
        return Vector3.TransformNormal(new(way, 0f), units);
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
