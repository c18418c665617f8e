/*
 * Keeps the known ids as one JSON list under a single preference key. Each save loads that list,
 * adds what is new and writes the whole list back.
 */
namespace Tomoshibi;

/// <summary>The accessories that the player has had before, so that others can be marked as new.</summary>
public static class LocalDataManager
{
    /// <summary>
    /// Null means that nothing is stored yet.
    /// </summary>
    public static List<string>? LoadGotUserRewardList()
    {
        var stored = PlayerPrefsEx.GetString(OutGameConst.key_GotRewardListDatas, "");
        return stored.IsNullOrNullStringOrEmpty() ? null : UnityJsonHelper.FromJson<string>(stored);
    }

    public static void SaveGotUserRewardList(string itemId)
    {
        var known = LoadGotUserRewardList() ?? [];
        if (known.Contains(itemId))
            return;
        known.Add(itemId);
        Store(known);
    }

    public static void SaveGotUserRewardList(List<string> itemIds)
    {
        // The first save takes the given list as it is, duplicates included; later ones add just
        // unknown ids.
        var known = LoadGotUserRewardList();
        if (known is null)
            known = itemIds;
        else
            foreach (var id in itemIds)
                if (!known.Contains(id))
                    known.Add(id);
        Store(known);
    }

    static void Store(List<string> known)
    {
        PlayerPrefsEx.SetString(OutGameConst.key_GotRewardListDatas, UnityJsonHelper.ToJson(known));
        PlayerPrefsEx.Save();
    }
}
