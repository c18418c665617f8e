namespace Tomoshibi.Tables;

/// <summary>Writes a packed table; a text that comes again is written as its number.</summary>
sealed class PackedWriter(Stream stream)
{
    readonly Dictionary<string, int> m_Texts = [];

    public BinaryWriter Raw { get; } = new(stream);

    public void Write(string text)
    {
        if (m_Texts.TryGetValue(text, out var number))
        {
            Raw.Write7BitEncodedInt(number);
            return;
        }

        Raw.Write7BitEncodedInt(m_Texts.Count);
        Raw.Write(text);
        m_Texts.Add(text, m_Texts.Count);
    }
}
