/*
 * Loads story scripts, screens and backgrounds by giving an asset rule and a name to Load,
 * LoadSprite or LoadPooled. GroupOfStory decides which rule a script uses. The four screen loaders
 * meet in LoadScreen, which answers with the name and the loaded template itself, while
 * Load3DBackground answers with a copy. Each screen loader has an UnLoad partner that passes the
 * same rule to Release.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Stories, backgrounds and screens that come in bundles.</summary>
public static partial class ResourceUtil
{
    public static void LoadAdventureScript(string sAdventureScenarioID, Action<DataAsset?>? callbackLoadFinished)
    {
        // With a group, the group comes first and the story id second: "c00120301" is looked for
        // under "c00120", "ev00010203" under "ev000102".
        if (GroupOfStory(sAdventureScenarioID) is { } group)
            Load(AssetRules.StoryInGroup, callbackLoadFinished, group, sAdventureScenarioID);
        else
            Load(AssetRules.Story, callbackLoadFinished, sAdventureScenarioID);
    }

    /// <summary>Main stories share a bundle, those of a person and those of an event too; null for any other.</summary>
    public static string? GroupOfStory(string id) =>
        IsNumberWithout("m", id) ? "main" : IsNumberWithout("c", id) ? id[..Math.Min(6, id.Length)]
        : IsNumberWithout("ev", id) ? id[..Math.Min(8, id.Length)]
        : null;

    /// <summary>
    /// Removes the letters wherever they occur and asks whether a long remains: "m12" passes, while
    /// "m" alone or a number too big for a long does not. An id of digits only passes too, and
    /// counts as "main" because "m" is tried first.
    /// </summary>
    static bool IsNumberWithout(string letters, string id) =>
        long.TryParse(id.Replace(letters, "", StringComparison.Ordinal), NumberStyles.Integer, CultureInfo.InvariantCulture, out _);

    /// <summary>
    /// The rule gets the name twice, whole and shortened: "AdventureBg01" and "Bg01". The callback
    /// hears the whole one.
    /// </summary>
    public static void LoadAdventureBg(string sName, Action<string, Texture?>? callbackLoadFinished) =>
        Load<Texture>(AssetRules.StoryBackground,
            texture => callbackLoadFinished?.Invoke(sName, texture), sName, sName.Replace("Adventure", "", StringComparison.Ordinal));

    public static void LoadAdventurePrefab(string sName, Action<string, Node?>? callbackLoadFinished, bool isForceLoad)
    {
        // A resident screen is answered before this returns and without a bundle; isForceLoad
        // skips that lookup.
        var resident = isForceLoad ? null : SA.m_ResidentResourceManager.FindAdventureUI(sName);
        if (resident != null)
            callbackLoadFinished?.Invoke(sName, resident);
        else
            LoadScreen(AssetRules.StoryScreen, sName, callbackLoadFinished);
    }

    public static void LoadInfomationPrefab(string sName, Action<string, Node?>? callbackLoadFinished) =>
        LoadScreen(AssetRules.UserInfoScreen, sName, callbackLoadFinished);
    public static void LoadQuestInfoPrefab(string sName, Action<string, Node?>? callbackLoadFinished) =>
        LoadScreen(AssetRules.QuestInfoScreen, sName, callbackLoadFinished);
    public static void LoadArchivePrefab(string sName, Action<string, Node?>? callbackLoadFinished) =>
        LoadScreen(AssetRules.ArchiveScreen, sName, callbackLoadFinished);

    static void LoadScreen(AssetRule rule, string sName, Action<string, Node?>? callbackLoadFinished) =>
        Load<Node>(rule, template => callbackLoadFinished?.Invoke(sName, template), sName);

    public static void UnLoadAdventurePrefab(string sName) => Release(AssetRules.StoryScreen);
    public static void UnLoadInfomationPrefab(string sName) => Release(AssetRules.UserInfoScreen);
    public static void UnLoadQuestInfoPrefab(string sName) => Release(AssetRules.QuestInfoScreen);
    public static void UnLoadArchivePrefab() => Release(AssetRules.ArchiveScreen);

    /// <summary>
    /// The "bg/" prefix keeps backgrounds apart from item and accessory icons in the same pool; the
    /// asset is still asked for by the bare id.
    /// </summary>
    public static void LoadBackground(string bg_id, Action<Sprite?> callbackLoadFinished, bool isPool) =>
        LoadPooled("bg/" + bg_id, AssetRules.Background, bg_id, callbackLoadFinished, isPool);

    /// <summary>A copy in the present scene.</summary>
    public static void Load3DBackground(string bg_id, Action<Node?> callbackLoadFinished, bool isPool) =>
        Load<Node>(AssetRules.Background3D, template => callbackLoadFinished(template == null ? null : Node.Copy(template)), bg_id);

    public static void LoadBackgroundThumbnailSprite(string bg_id, Action<Sprite?>? callbackLoadFinished) =>
        LoadSprite(AssetRules.BackgroundThumbnail, callbackLoadFinished, bg_id);
    public static void LoadTutorialImage(string imageName, Action<Sprite?> callbackLoadFinished) =>
        LoadSprite(AssetRules.TutorialImage, callbackLoadFinished, imageName);
}
