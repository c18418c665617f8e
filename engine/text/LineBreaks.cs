namespace Tomoshibi.Engine;

/// <summary>
/// Where a line of Japanese may end: anywhere between characters, except inside foreign words and around marks that cling to their neighbour.
/// </summary>
static class LineBreaks
{
    const string NeverFirst =
        "、。，．,.・:：;；?？!！‼⁇⁈⁉゛゜´｀¨ヽヾゝゞ々〻ー–—‐゠～〜)）]］}｝」』】〕〉》〗〙〟’”»｠%％℃°′″′¢"
        + "ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶㇰㇱㇲㇳㇴㇵㇶㇷㇸㇹㇺㇻㇼㇽㇾㇿ｡｣､･ｧｨｩｪｫｬｭｮｯｰﾞﾟ";
    const string NeverLast = "(（[［{｛「『【〔〈《〖〘〝‘“«｟｢¥￥$＄£￡#＃№";
    const string Inseparable = "…‥―—";

    /// <summary>A line may end after the first of these neighbours.</summary>
    internal static bool Between(int before, int after)
    {
        if (IsSpace(after))
            return false;
        if (IsSpace(before))
            return true;
        if (IsIn(NeverFirst, after) || IsIn(NeverLast, before))
            return false;
        if (before == after && IsIn(Inseparable, before))
            return false;
        return !(IsWord(before) && IsWord(after));
    }

    internal static bool IsSpace(int character) => character is ' ' or '\t' or '　';

    static bool IsIn(string set, int character) => character <= char.MaxValue && set.Contains((char)character);

    /// <summary>Letters and digits of alphabets that write words apart; full-width ones count as Japanese.</summary>
    static bool IsWord(int character) => character is > ' ' and < 0x250 or (>= 0x370 and < 0x530) or '\'' or '’';
}
