/*
 * Holds the player's characters and answers questions about them by walking through the list. A
 * search gives the first match or null, and on an empty list the yes-or-no questions answer no.
 */
namespace Tomoshibi;

/// <summary>The player's people.</summary>
public partial class CharaListVO
{
    const uint UR = 40;

    public List<CharaVO> chara = [];
    [Answered] public string favorite_chara_id = "";
    [Answered] public string? favorite_chara_group_id;

    public CharaVO? GetCharaVOByCharaId(string chara_id) => chara.Find(character => character.chara_id == chara_id);
    public CharaVO? GetCharaVOByCharaGroupId(string? chara_group_id) => chara.Find(character => character.chara_group_id == chara_group_id);
    /// <summary>
    /// Somebody without a master row does not count, since the pattern fails on null.
    /// </summary>
    public bool IsHasRarityUR() => chara.Exists(static character => character.m_chara_mast_VO is { rarity: UR });
    /// <summary>
    /// One and the same person must meet both conditions.
    /// </summary>
    public bool OwnedSpecialSheetReleaseCharacter() => chara.Exists(static character => character.IsSpecialSheetOpen() && !character.IsSoulSheetsAllComplete());
    public bool IsSpecialSheetReleaseNonReviseCharacter() => chara.Exists(static character => character.IsSpecialSheetSoulReleaseNonRevise());
}
