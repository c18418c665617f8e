namespace Tomoshibi;

public sealed partial class TextAlphaSendCtrl
{
    /// <summary>
    /// Colours of a span of characters, counted from 1, the last one included. A colour that is absent or can't be read leaves the text as it is.
    /// </summary>
    public sealed class TextColorParameter
    {
        readonly Color m_BaseColor, m_OutlineColor, m_GradationColor;

        public TextColorParameter(int startIdx, int endIdx, string? baseColorCode, string? outlineColorCode, string? gradationColorCode)
        {
            (m_StartIndex, m_EndIndex) = (startIdx, endIdx);
            HasBaseColor = Color.TryParse(baseColorCode.AsSpan(), out m_BaseColor);
            HasOutlineColor = Color.TryParse(outlineColorCode.AsSpan(), out m_OutlineColor);
            HasGradationColor = Color.TryParse(gradationColorCode.AsSpan(), out m_GradationColor);
        }

        public int m_StartIndex { get; set; }
        public int m_EndIndex { get; set; }
        public bool HasBaseColor { get; set; }
        public bool HasOutlineColor { get; set; }
        public bool HasGradationColor { get; set; }

        public Color BaseColor() => m_BaseColor;
        public Color OutlineColor() => m_OutlineColor;
        public Color GradationColor() => m_GradationColor;

        /// <summary>The character of that number, counted from 0, is in the span.</summary>
        internal bool Holds(int character) => m_StartIndex <= character + 1 && character < m_EndIndex;
    }
}
