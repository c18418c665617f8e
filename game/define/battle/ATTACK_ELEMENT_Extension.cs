namespace Tomoshibi.BattleDefine;

/// <summary>Words of elements, and the one element that several buffs show together.</summary>
public static class ATTACK_ELEMENT_Extension
{
    static readonly string?[] Words =
    [
        null,
        Define.ATTACK_ELEMENT_DARKNESS, Define.ATTACK_ELEMENT_SOIL, Define.ATTACK_ELEMENT_THUNDER, Define.ATTACK_ELEMENT_FIRE,
        Define.ATTACK_ELEMENT_TREE, Define.ATTACK_ELEMENT_ICE, Define.ATTACK_ELEMENT_LIGHT, Define.ATTACK_ELEMENT_METAL,
        Define.ATTACK_ELEMENT_WATER, Define.ATTACK_ELEMENT_WIND, Define.ATTACK_ELEMENT_SWORD, Define.ATTACK_ELEMENT_SPECIAL,
    ];

    /// <summary>The word that tables use for an element; null when it has none.</summary>
    public static string? ToAttackElementString(this ATTACK_ELEMENT element) =>
        (uint)element < (uint)Words.Length ? Words[(int)element] : null;

    internal static ATTACK_ELEMENT Parse(string? word) =>
        string.IsNullOrEmpty(word) ? ATTACK_ELEMENT.NON : (ATTACK_ELEMENT)Math.Max(0, Array.IndexOf(Words, word));

    /// <summary>The element to show once a buff joins: elements that differ show as special.</summary>
    public static ATTACK_ELEMENT SetViewElement(this ATTACK_ELEMENT current, BUFF_ID target)
    {
        var element = target.GetElement();
        return current == ATTACK_ELEMENT.NON || current == element ? element : ATTACK_ELEMENT.SPECIAL;
    }

    /// <summary>The same for an element that may not be set yet; an element that is set to none differs from others.</summary>
    public static ATTACK_ELEMENT SetViewElement(this ATTACK_ELEMENT? current, BUFF_ID target)
    {
        var element = target.GetElement();
        return current is null || current == element ? element : ATTACK_ELEMENT.SPECIAL;
    }
}
