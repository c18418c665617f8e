/*
 * Restores texts that are stored once: a number equal to the count so far announces a new text, a
 * smaller one repeats an earlier.
 */
namespace Tomoshibi.Tables;

/// <summary>Reads what <see cref="PackedWriter"/> wrote.</summary>
sealed class PackedReader(Stream stream)
{
    readonly List<string> m_Texts = [];

    public BinaryReader Raw { get; } = new(stream);

    public string ReadText()
    {
        var number = Raw.Read7BitEncodedInt();
        if (number == m_Texts.Count)
            m_Texts.Add(Raw.ReadString());
        return m_Texts[number];
    }
}
