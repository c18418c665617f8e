/*
 * Builds and fills the row of favourites: one fixed place for SUB_DEFAULT and one made from the
 * prefab for each index in the wired list. CreateContent has to come first, since the other
 * methods reach only the places that exist by then.
 */
namespace Tomoshibi;

/// <summary>A player's favourites side by side: first who helps others, then one of each light.</summary>
public sealed class UserInfoFavoritePageCtrl : Component
{
    [Wired] List<FavoriteCharaIndex> m_FavoriteIndexList = [];
    [Wired] Node m_ContentPrefab = null!, m_FavoriteListParent = null!;
    [Wired] UserInfoFavoriteContentCtrl m_ContentCtrl = null!;

    /// <summary>
    /// Runs parallel to m_FavoriteIndexList: the place at position n belongs to the index at
    /// position n.
    /// </summary>
    readonly List<UserInfoFavoriteContentCtrl> m_ContentCtrlList = [];
    bool m_IsContentCreated;

    IEnumerable<UserInfoFavoriteContentCtrl> All => [m_ContentCtrl, .. m_ContentCtrlList];

    public void Init() => CreateContent();

    public void CreateContent()
    {
        // Init and CreateContent may both be called, and more than once; the places are made only
        // the first time.
        if (m_IsContentCreated)
            return;
        m_IsContentCreated = true;
        m_ContentCtrl.SetContentType(FavoriteCharaIndex.SUB_DEFAULT);
        foreach (var index in m_FavoriteIndexList)
        {
            var content = PrefabHolder.InstantiatePrefabTo<UserInfoFavoriteContentCtrl>(m_ContentPrefab, m_FavoriteListParent);
            content.Name = index.ToString();
            content.SetContentType(index);
            m_ContentCtrlList.Add(content);
        }
    }

    public void ContentUpdate(FavoriteVO favorites)
    {
        // Only this place asks with isProxy true; the others ask for exactly their own index.
        m_ContentCtrl.SetCharacter(favorites.GetCharaVO(FavoriteCharaIndex.SUB_DEFAULT, isProxy: true));
        // Pairs by position and ends with the shorter list, so before CreateContent nothing is
        // filled here.
        foreach (var (content, index) in m_ContentCtrlList.Zip(m_FavoriteIndexList))
            content.SetCharacter(favorites.GetCharaVO(index, isProxy: false));
    }

    public void SetButtonActive(bool isActive)
    {
        foreach (var content in All)
            content.SetButtonActive(isActive);
    }

    public void SetOnPointerClickCallback(Action<FavoriteCharaIndex>? callback)
    {
        foreach (var content in All)
            content.SetOnPointerClickCallback(callback);
    }
}
