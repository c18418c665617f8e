using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Caret, selection and the line under what an input method still holds, over the text on the parent object.</summary>
sealed class TextMarks : Graphic
{
    const float CaretWidth = 2f;
    static readonly Color selectionColor = new(0.55f, 0.75f, 1f, 0.45f);

    /// <summary>From the first shown character up to, not with, the second number.</summary>
    internal (int Start, int End) Selection, Composition;
    internal int Caret;
    internal bool ShowsCaret;

    /// <summary>The marks of a text; a copied field has brought them along.</summary>
    internal static TextMarks On(Text text)
    {
        if (text.Node.Find("Caret")?.Get<TextMarks>() is { } known)
            return known;
        var node = new Node("Caret", text.Node) { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One, Pivot = text.Node.Pivot, Layer = text.Node.Layer };
        var marks = node.Add<TextMarks>();
        marks.TakesTouches = false;
        return marks;
    }

    protected internal override void Fill(QuadMesh mesh)
    {
        if (Node.Parent?.Get<Text>() is not { } text)
            return;
        for (var i = Selection.Start; i < Selection.End; i++)
            Mark(mesh, text, i, 0f, 1f, selectionColor);
        for (var i = Composition.Start; i < Composition.End; i++)
            Mark(mesh, text, i, 0.04f, 0.08f, text.Color);
        if (ShowsCaret)
        {
            var edge = text.EdgeOf(Caret);
            mesh.AddPicture(new(edge.X - CaretWidth / 2f, edge.Y + edge.Height * 0.08f, CaretWidth, edge.Height * 0.84f),
                new(0, 0, 1, 1), text.Color.WithAlpha(1f));
        }
    }

    static void Mark(QuadMesh mesh, Text text, int character, float from, float height, Color color)
    {
        if (!text.IsSeen(character))
            return;
        var rect = text.RectOf(character);
        mesh.AddPicture(new(rect.X, rect.Y + rect.Height * from, rect.Width, rect.Height * height), new(0, 0, 1, 1), color);
    }
}
