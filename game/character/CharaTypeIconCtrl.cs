namespace Tomoshibi;

/// <summary>How somebody fights, as a small badge.</summary>
public sealed class CharaTypeIconCtrl : Component
{
    static readonly CharacterType[] order = [CharacterType.UNDEFINED, CharacterType.NORMAL, CharacterType.SPEED,
        CharacterType.DAMAGE, CharacterType.AREA, CharacterType.LANCE, CharacterType.BOW, CharacterType.TANK];

    [Wired] Image m_IconImage = null!;
    /// <summary>One for each type, in their order; the first is for people without one.</summary>
    [Wired] Sprite[] m_IconSprites = null!;

    public void Init(CharaVO? chara)
    {
        if (chara is not null)
            Init(chara.m_CharacterType);
    }

    public void Init(CharacterType type) => m_IconImage.Sprite = m_IconSprites[Math.Max(0, Array.IndexOf(order, type))];
}
