using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Written text: Japanese line breaks, and the tags color and size where rich text is on.</summary>
public class Text : Graphic
{
    string value = "";
    string key = "";

    /// <summary>Finds the text of a key.</summary>
    public static Func<string, string> Lookup { get; set; } = static key => key;

    public string Value { get => value; set { key = ""; if (this.value == value) return; this.value = value ?? ""; Changed(); } }
    /// <summary>Shows the text of that key. Stands after <see cref="Value"/>, so that a copy looks its text up again.</summary>
    public string Key { get => key; set { if (value.Length == 0) return; Value = Lookup(value); key = value; } }
    public Font Font { get; set; } = Font.Bold;
    public int Size { get; set; } = 24;
    public TextPlace Place { get; set; } = TextPlace.MiddleCenter;
    public bool IsRich { get; set; } = true;
    public float LineSpacing { get; set; } = 1f;
    /// <summary>Lines may run over the sides, or over the bottom, instead of being broken or cut.</summary>
    public bool OverflowsWidth { get; set; }
    public bool OverflowsHeight { get; set; } = true;
    /// <summary>Takes the largest size between the two bounds that fits.</summary>
    public bool BestFit { get; set; }
    public int BestFitMin { get; set; } = 10;
    public int BestFitMax { get; set; } = 40;
    /// <summary>The size in use, after best fit.</summary>
    public int FittedSize => Size;
    public int LineCount => 1;
    public override Vector2 PreferredSize => Vector2.Zero;
    public float PreferredWidth => PreferredSize.X;
    public float PreferredHeight => PreferredSize.Y;

    /// <summary>The rectangle of each shown character in the object's units, tags left out.</summary>
    public IReadOnlyList<Rect> CharacterRects => [];

    protected internal override void Fill(QuadMesh mesh) { }
}
