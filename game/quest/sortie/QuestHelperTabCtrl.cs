/*
 * Puts captions on the helper tabs and translates between tab numbers and places of the
 * favourites. Init and ChangeSelectedTab turn a favourite into a tab number for the tab list, and
 * a tap comes back through OnTabClick the other way round. Whatever lies outside the elements
 * falls back to the usual helper, tab 0.
 */
namespace Tomoshibi;

/// <summary>Which of their favourites the helpers show: the usual one, or the one of an element.</summary>
public sealed class QuestHelperTabCtrl : Component
{
    public enum FavoriteChara { TYPE_DEFAULT, TYPE_JIN, TYPE_GI, TYPE_REI, TYPE_CHI, TYPE_SHIN }

    [Wired] CommonTabListBaseCtrl m_TabListCtrl = null!;
    Action<FavoriteCharaIndex>? m_OnClickTabContentCallback;

    public void Init(FavoriteCharaIndex defaultID, Action<FavoriteCharaIndex>? onClickCallback)
    {
        var captions = Enum.GetValues<FavoriteChara>()
            .Select(static tab => text_mast_Proxy.Get_string(tab == FavoriteChara.TYPE_DEFAULT
                ? "USER_SUB_FAVORITE_DEFAULT_CHARA" : $"CHARACTER_SORT_ELEMENT_{tab - FavoriteChara.TYPE_JIN}"));
        m_TabListCtrl.Init([.. captions.Where(static caption => !caption.IsNullOrNullStringOrEmpty())],
            GetTabIndexFromFavoriteCharaIndex(defaultID), OnTabClick);
        m_OnClickTabContentCallback = onClickCallback;
    }

    public void OnTabClick(int tab) => m_OnClickTabContentCallback?.Invoke(GetFavoriteCharaIndexFromTabIndex(tab));
    public void ChangeSelectedTab(FavoriteCharaIndex index) => m_TabListCtrl.ChangeSelectedTab(GetTabIndexFromFavoriteCharaIndex(index));

    /// <summary>
    /// Relies on the element places following SUB_DEFAULT in the order of the tabs.
    /// </summary>
    public static int GetTabIndexFromFavoriteCharaIndex(FavoriteCharaIndex index) =>
        index is >= FavoriteCharaIndex.SUB_JIN and <= FavoriteCharaIndex.SUB_SHIN ? index - FavoriteCharaIndex.SUB_DEFAULT : 0;

    /// <summary>
    /// Tabs 1 to 5 are added to SUB_DEFAULT; 0, -1 or 6 give SUB_DEFAULT itself.
    /// </summary>
    public static FavoriteCharaIndex GetFavoriteCharaIndexFromTabIndex(int tab) =>
        tab is >= (int)FavoriteChara.TYPE_JIN and <= (int)FavoriteChara.TYPE_SHIN ? FavoriteCharaIndex.SUB_DEFAULT + tab : FavoriteCharaIndex.SUB_DEFAULT;
}
