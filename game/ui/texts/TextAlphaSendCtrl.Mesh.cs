/*
 * Reworks the text's mesh, four corners and six indices to a character, from the opacities that
 * the animation keeps in m_Alpha. Modify first cuts off the characters that are still hidden, then
 * sets opacity and span colours, and last adds the outline. The outline must come last because its
 * copies take their opacity from the finished corners.
 */
namespace Tomoshibi;

public sealed partial class TextAlphaSendCtrl
{
    protected override void Modify(QuadMesh mesh)
    {
        LeaveOutHidden(mesh);
        var corners = mesh.Corners;
        for (var i = 0; i < corners.Length; i++)
            corners[i].Color = ColorOf(corners[i].Color.WithAlpha(AlphaOf(corners[i].Color.A, i / 4)), i / 4, isUpper: i % 4 < 2);
        if (!m_OutlineOn)
            return;
        // Counted before the copies are added, so that Join gets the number of the text's own
        // characters.
        var own = mesh.Vertices.Count;
        OutlineCopies.Add(mesh.Vertices, m_OutlineRadius, (corner, color) => OutlineOf(corner / 4).WithAlpha(color.A));
        OutlineCopies.Join(mesh, own / 4);
    }

    /// <summary>What has not begun to appear costs nothing.</summary>
    void LeaveOutHidden(QuadMesh mesh)
    {
        var characters = mesh.Vertices.Count / 4;
        var shown = Math.Min(characters, m_CurrentAnimTextCnt);
        // With m_CurrentAnimTextCnt at 3 and opacities 0.5, 0.2 and 0 from there on, shown stops
        // at 5: 20 corners and 30 indices stay.
        while (shown < characters && (shown >= m_Alpha.Length || m_Alpha[shown] > 0f))
            shown++;
        mesh.Vertices.RemoveRange(shown * 4, mesh.Vertices.Count - shown * 4);
        mesh.Triangles.RemoveRange(shown * 6, mesh.Triangles.Count - shown * 6);
    }

    /// <summary>
    /// A character on its way has its own opacity replaced, not multiplied, and cut down to a whole
    /// byte step: 0.5 becomes 127/255.
    /// </summary>
    float AlphaOf(float own, int character) =>
        character < m_CurrentAnimTextCnt || character >= m_Alpha.Length || m_Alpha[character] >= 1f ? own : (int)(255f * m_Alpha[character]) / 255f;

    /// <summary>Spans colour the upper edge by their base and the lower one by their gradient; later ones come on top.</summary>
    Color ColorOf(Color color, int character, bool isUpper)
    {
        foreach (var span in m_ColorList)
            if (span.Holds(character))
                color = isUpper ? GetColorBase(color, span) : GetColorGradation(color, span);
        return color;
    }

    static Color GetColorBase(Color baseColor, TextColorParameter span) => span.HasBaseColor ? MulColor(baseColor, span.BaseColor()) : baseColor;

    /// <summary>
    /// Without a gradient the lower edge takes the base colour too, so the character is tinted
    /// evenly.
    /// </summary>
    static Color GetColorGradation(Color baseColor, TextColorParameter span) =>
        span.HasGradationColor ? MulColor(baseColor, span.GradationColor()) : GetColorBase(baseColor, span);

    static Color MulColor(Color Color1, Color Color2) => ColorBytes.Multiply(Color1, Color2).WithAlpha(Color1.A);

    Color OutlineOf(int character)
    {
        // The first span with an outline colour wins here, while ColorOf multiplies all that
        // match.
        foreach (var span in m_ColorList)
            if (span.HasOutlineColor && span.Holds(character))
                return span.OutlineColor();
        return m_OutlineColor;
    }
}
