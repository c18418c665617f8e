using System.Text.RegularExpressions;

namespace Tomoshibi;

/// <summary>A piece of a name, written downward, with its reading beside it. All pieces of one name have the size that its whole length allows.</summary>
public sealed partial class RubiNameText : Component
{
    const int m_nameCountFiveSize = 96, m_nameCountSixSize = 80, m_nameCountSevenSize = 70, m_nameCountEightSize = 60;
    const int m_rubiCountFiveSize = 40, m_rubiCountSixSize = 32, m_rubiCountSevenSize = 28, m_rubiCountEightSize = 26;
    /// <summary>Room around each character, as a part of its size.</summary>
    const float m_FontOutlineSizeRate = 0.1f;
    const float m_RubyFontSizeRate = 0.36f;

    [Wired] Text m_Text = null!;
    [Wired] LayoutElement m_LayoutElement = null!;
    [Wired(Optional = true)] HorizontalLayout? m_HorizontalLayoutGroup;
    [Wired(Optional = true)] RubiNameText? m_Rubi;
    [Wired(Optional = true)] float m_CharaNameAreaHeight;

    /// <summary>Writes a whole name, such as "&lt;r=reading&gt;written&lt;/r&gt;", as one piece below the other, in place of those in the list.</summary>
    public static void WriteName(string tagged, Node template, Node parent, List<Node> pieces)
    {
        foreach (var piece in pieces)
            Destroy(piece);
        pieces.Clear();

        var names = Names().Matches(tagged);
        var fullName = string.Concat(names.Select(static name => name.Groups["name"].Value));
        foreach (var name in names.AsEnumerable())
        {
            var piece = Node.Copy(template, parent);
            pieces.Add(piece);
            piece.Get<RubiNameText>()!.SetNameText(fullName, name.Groups["name"].Value, name.Groups["rubi"].Value);
        }
    }

    [GeneratedRegex("<r=(?<rubi>.*?)>(?<name>.*?)</r>")]
    private static partial Regex Names();

    public void SetNameText(string fullName, string? name, string? rubi)
    {
        Node.Name = name ?? "";
        var size = GetNameFontSize(fullName);
        if (!name.IsNullOrNullStringOrEmpty())
            Write(name, size);
        TakeRoom(name?.Length ?? 0, size);
        if (m_HorizontalLayoutGroup != null)
            m_HorizontalLayoutGroup.Padding = m_HorizontalLayoutGroup.Padding with { X = size + (int)(m_FontOutlineSizeRate * size) };
        if (m_Rubi != null && !rubi.IsNullOrNullStringOrEmpty())
            m_Rubi.SetRubiText(fullName, rubi);
    }

    public void SetRubiText(string fullName, string rubi)
    {
        Node.Name = rubi;
        var size = GetRubiFontSize(fullName);
        Write(rubi, size);
        TakeRoom(rubi.Length, size);
    }

    public int GetNameFontSize(string str) => str.Length switch
    {
        <= 5 => m_nameCountFiveSize,
        6 => m_nameCountSixSize,
        7 => m_nameCountSevenSize,
        8 => m_nameCountEightSize,
        _ => (int)MathF.Ceiling(m_CharaNameAreaHeight / str.Length / (1f + m_FontOutlineSizeRate)),
    };

    public int GetRubiFontSize(string str) => str.Length switch
    {
        <= 5 => m_rubiCountFiveSize,
        6 => m_rubiCountSixSize,
        7 => m_rubiCountSevenSize,
        8 => m_rubiCountEightSize,
        _ => (int)MathF.Ceiling(m_RubyFontSizeRate * GetNameFontSize(str)),
    };

    /// <summary>The bar of a long vowel stands upright in a column.</summary>
    void Write(string text, int size)
    {
        m_Text.Value = TextUtil.ToVerticalText(text.Replace('ー', '｜'));
        m_Text.Size = size;
    }

    void TakeRoom(int length, int size)
    {
        var room = m_FontOutlineSizeRate * size + size;
        m_LayoutElement.MinWidth = room;
        m_LayoutElement.MinHeight = room * length;
    }
}
