/*
 * Shows who leaves and who takes a favourite place, and words the question to match. Setup turns
 * the two ids into one of three cases, namely change, set or remove, and from that decides the
 * icons, the arrow and the text. The answer goes to the callbacks given to SetButtonCallback;
 * nothing is stored here. Each icon controller is kept by reference between calls and given up in
 * OnDestroy.
 */
using static Tomoshibi.FavoriteCharaIndex;

namespace Tomoshibi;

/// <summary>Asks whether a place among the player's favourites shall change hands.</summary>
public sealed class CharacterFavoriteDialogCtrl : BaseDialogCtrl
{
    /// <summary>
    /// Only the sub places have a name here. MAIN and MAX would throw on lookup, which is why
    /// SetDialogText returns before it for both.
    /// </summary>
    [TextKey] static readonly Dictionary<FavoriteCharaIndex, string> m_SubTextDict = new()
    {
        [SUB_DEFAULT] = "USER_SUB_FAVORITE_DEFAULT_CHARA", [SUB_JIN] = "CHARACTER_SORT_ELEMENT_0",
        [SUB_GI] = "CHARACTER_SORT_ELEMENT_1", [SUB_REI] = "CHARACTER_SORT_ELEMENT_2",
        [SUB_CHI] = "CHARACTER_SORT_ELEMENT_3", [SUB_SHIN] = "CHARACTER_SORT_ELEMENT_4",
    };

    [Wired] Node m_Arrow = null!;
    [Wired] Text m_DialogTitle = null!, m_Description = null!;
    [Wired] ButtonCtrl m_YesButtonCtrl = null!, m_NoButtonCtrl = null!;
    [Wired(Optional = true)] Text? m_RemoveDescription;
    [Wired] Node m_BeforeParent = null!, m_AfterParent = null!;
    [Wired(Optional = true)] Node? m_SetParent;

    cItemIconController? m_BeforePoolIconCtrl, m_AfterPoolIconCtrl, m_SetPoolIconCtrl;

    protected override void OnDestroy()
    {
        FavoriteIcon.IconDestroy(ref m_BeforePoolIconCtrl);
        FavoriteIcon.IconDestroy(ref m_AfterPoolIconCtrl);
        FavoriteIcon.IconDestroy(ref m_SetPoolIconCtrl);
    }

    /// <summary>Either id may be empty: then the place is filled, or left empty.</summary>
    public void Setup(string beforeCharaId, string afterCharaId, FavoriteCharaIndex index)
    {
        var (before, after) = (CharaVO.SerchFrom_chara_id(beforeCharaId), CharaVO.SerchFrom_chara_id(afterCharaId));
        var isMain = index == MAIN;
        // MAIN is never set or removed, only changed. For a sub place, an empty before with a
        // known after is a set, and the reverse is a remove; an id that finds nobody counts as
        // empty.
        var (isSet, isRemove) = (!isMain && before is null && after is not null, !isMain && before is not null && after is null);
        // A set shows its one icon in the set place instead of the after place. A remove passes
        // null to all the places.
        FavoriteIcon.SetCharaIcon(ref m_BeforePoolIconCtrl, m_BeforeParent, isRemove ? null : before);
        FavoriteIcon.SetCharaIcon(ref m_AfterPoolIconCtrl, m_AfterParent, isSet ? null : after);
        if (m_SetParent != null)
            FavoriteIcon.SetCharaIcon(ref m_SetPoolIconCtrl, m_SetParent, isSet ? after : null);
        SetDialogText(index, isSet, isRemove);
        // The arrow joins two icons, so it is shown only for a change.
        m_Arrow.Active = !isSet && !isRemove;
    }

    public void SetButtonCallback(Action yes, Action no)
    {
        m_YesButtonCtrl.SetOnPointerClickCallback(yes, text_mast_Proxy.Get_string("TEXT_YES"));
        m_NoButtonCtrl.SetOnPointerClickCallback(no, text_mast_Proxy.Get_string("TEXT_NO"));
    }

    void SetDialogText(FavoriteCharaIndex index, bool isSet, bool isRemove)
    {
        if (index == MAX)
            return;
        m_DialogTitle.Value = text_mast_Proxy.Get_string(index == MAIN
            ? "CHARACTER_INFO_DIALOG_FAVORITE_DIALOG_TITLE" : "CHARACTER_INFO_DIALOG_SUB_FAVORITE_DIALOG_TITLE");
        if (index == MAIN)
        {
            SetDescription(text_mast_Proxy.Get_string("CHARACTER_INFO_FAVORITE_DIALOG_SETABLE"), false);
            return;
        }
        // The usual helper's place always changes hands.
        isRemove &= index != SUB_DEFAULT;
        // For SUB_DEFAULT only the wording turns into a change; the icons and the arrow have
        // already followed the real case.
        var place = text_mast_Proxy.Get_string(m_SubTextDict[index]);
        SetDescription(isRemove ? text_mast_Proxy.Format("CHARACTER_INFO_SUB_FAVORITE_DIALOG_REMOVE", place)
            : isSet && index != SUB_DEFAULT ? text_mast_Proxy.Format("CHARACTER_INFO_SUB_FAVORITE_DIALOG_SETABLE", place)
            : text_mast_Proxy.Format("CHARACTER_INFO_SUB_FAVORITE_DIALOG_CHANGE", place), isRemove);
    }

    void SetDescription(string text, bool isRemove)
    {
        m_Description.Value = text;
        // The common text gives way only when a remove has a text of its own to appear in. Without
        // that optional text, the common one carries the remove question too.
        m_Description.Node.Active = !isRemove || m_RemoveDescription == null;
        if (m_RemoveDescription == null)
            return;
        m_RemoveDescription.Value = text;
        m_RemoveDescription.Node.Active = isRemove;
    }
}
