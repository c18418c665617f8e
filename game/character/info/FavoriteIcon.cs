using static Tomoshibi.cItemIconController;

namespace Tomoshibi;

/// <summary>The icon of somebody who is or becomes a favourite: borrowed once, given back with its dialog.</summary>
static class FavoriteIcon
{
    /// <summary>Without a person the icon is hidden.</summary>
    public static void SetCharaIcon(ref cItemIconController? icon, Node parent, CharaVO? character)
    {
        if (icon == null)
            icon = SA.m_ItemIconPoolCtrl.Request(parent);
        icon.Node.Active = character is not null;
        if (character?.m_chara_mast_VO is { } row)
            icon.Initialize(TYPE_CHARA, character.chara_id, null, (RarityType)row.rarity, character.element, character.m_CharacterType,
                character.is_salvage ? CharacterStatusType.Request : character.is_busy ? CharacterStatusType.Party : CharacterStatusType.None,
                "", CharaVO.STATUS_NORMAL, false);
    }

    public static void IconDestroy(ref cItemIconController? icon)
    {
        if (icon != null && SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(icon);
        icon = null;
    }
}
