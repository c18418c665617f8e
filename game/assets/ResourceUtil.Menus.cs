/*
 * Turns the ids of menu pictures into an asset rule plus arguments and hands them to the shared
 * Load, LoadSprite and LoadPooled, which pass the result to the callback. Request types and
 * salvage areas go through LoadKnown and awards through LoadAward; both look up a table row first
 * and answer null without asking for a bundle when that fails. Item, omake and accessory icons
 * share one sprite pool, so their string keys must stay distinct. LoadServerAssetImage instead
 * reads a saved file from the device.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Pictures and icons of the menus.</summary>
public static partial class ResourceUtil
{
    /// <summary>Its icon stands in for kinds of things that have none of their own.</summary>
    const string SOME_ITEM = "i00103";

    /// <summary>
    /// Indexed by an award row's award_category, so the order is fixed by the table: 0 is "chara",
    /// 3 is "special". The names also become part of bundle and asset names.
    /// </summary>
    public static readonly string[] m_AwardCategories = ["chara", "enemy", "quest", "special"];
    /// <summary>
    /// Indexed by the row's rarity in the same way, from 0 for "platinum" to 3 for "bronze".
    /// </summary>
    public static readonly string[] m_AwardRarities = ["platinum", "gold", "silver", "bronze"];

    public static void LoadEventQuestChapterImage(string event_id, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.EventChapter, callbackLoadFinished, event_id);
    public static void LoadEventQuestBGImage(string event_id, Action<Texture?>? callbackLoadFinished, bool isBoss) =>
        Load(isBoss ? AssetRules.EventBossBackground : AssetRules.EventBackground, callbackLoadFinished, event_id);
    public static void LoadEventHelpImage(string event_id, string image_name, Action<Sprite?>? callbackLoadFinished) =>
        LoadSprite(AssetRules.EventHelp, callbackLoadFinished, event_id, image_name);
    public static void LoadMissionBannerImage(string mission_id, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.MissionBanner, callbackLoadFinished, mission_id);
    public static void LoadGachaBannerImage(string banner_id, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.GachaBanner, callbackLoadFinished, banner_id);
    public static void LoadGachaCharaImage(string banner_id, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.GachaChara, callbackLoadFinished, banner_id);
    public static void LoadGachaStepInfoImage(string gacha_control_id, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.GachaStepInfo, callbackLoadFinished, gacha_control_id);

    /// <summary>People ("H") stand on their lower left corner; nothing but people and accessories ("A") has such a picture.</summary>
    public static void LoadGachaInfoProductImage(string itemType, string id, Action<Sprite?> callbackLoadFinished)
    {
        switch (itemType)
        {
            case "H":
                // Builds the sprite here because WholeOf sets no pivot; the name is carried over
                // just as WholeOf does.
                LoadCharaInfoProductImage(id,
                    texture => callbackLoadFinished(texture is null ? null : new(texture, pivot: new(0f, 0f)) { Name = texture.Name }));
                break;
            // Passing true keeps the loaded icon in the pool, so a later request for the same
            // accessory is answered before the loader returns.
            case "A": LoadAccessoryIconSprite(id, callbackLoadFinished, true); break;
            default: callbackLoadFinished(null); break;
        }
    }

    public static void LoadMyPageBannerImage(string banner_id, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.MyPageBanner, callbackLoadFinished, banner_id);
    public static void LoadRequestBGImage(string filename, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.RequestBackground, callbackLoadFinished, filename);
    /// <summary>
    /// The row only proves that the id exists; the picture itself is named by type_id alone.
    /// </summary>
    public static void LoadRequestTypeImageInSlot(string type_id, Action<Texture?>? callbackLoadFinished) =>
        LoadKnown(AssetRules.RequestTypeInSlot, request_type_mast_Proxy.Get_request_type_mast_VO(type_id), type_id, callbackLoadFinished);
    public static void LoadRequestTypeImageInList(string type_id, Action<Texture?>? callbackLoadFinished) =>
        LoadKnown(AssetRules.RequestTypeInList, request_type_mast_Proxy.Get_request_type_mast_VO(type_id), type_id, callbackLoadFinished);
    public static void LoadSalvageAreaGrayIcon(string area_id, Action<Texture?>? callbackLoadFinished) =>
        LoadKnown(AssetRules.SalvageAreaGray,
            battle_salvage_area_mast_Proxy.Get_battle_salvage_area_mast_VO_From_area_id(area_id), area_id, callbackLoadFinished);

    /// <summary>An id without a row has no picture; no bundle is asked for it.</summary>
    static void LoadKnown(AssetRule rule, object? row, string id, Action<Texture?>? callbackLoadFinished)
    {
        if (row is null)
            callbackLoadFinished?.Invoke(null);
        else
            Load(rule, callbackLoadFinished, id);
    }

    public static void LoadItemIconSprite(string item_id, Action<Sprite?> callbackLoadFinished, string iconType, bool isPool)
    {
        // Only an empty iconType or item_icon_bg shows the item's own icon. Any other type, null
        // included, becomes "i00103", and since the replaced id is also the pool key, all such
        // items share one pool entry.
        var id = iconType is "" or OutGameConst.item_icon_bg ? item_id : SOME_ITEM;
        LoadPooled(id, AssetRules.ItemIcon, id, callbackLoadFinished, isPool);
    }

    /// <summary>
    /// Answers with the item_id that was asked for, even when SOME_ITEM's icon was loaded, so a
    /// caller can match the answer to its request.
    /// </summary>
    public static void LoadItemIconSpriteWithCheck(string item_id, Action<Sprite?, string>? callbackLoadFinished, string iconType, bool isPool) =>
        LoadItemIconSprite(item_id, sprite => callbackLoadFinished?.Invoke(sprite, item_id), iconType, isPool);

    /// <summary>
    /// Goes straight to Load, so it neither reads nor fills the sprite pool, and it answers with
    /// the texture itself.
    /// </summary>
    public static void LoadItemIconImagePool(string item_id, Action<string, Texture?>? callbackLoadFinished) =>
        Load<Texture>(AssetRules.ItemIconAlone, texture => callbackLoadFinished?.Invoke(item_id, texture), item_id);

    public static void LoadItemOmakeSprite(int group_key, Action<Sprite?> callbackLoadFinished, bool isPool)
    {
        // Key 7 gives "item_omake_7", which serves as both asset id and pool key; the prefix keeps
        // it apart from bare item and accessory ids.
        var name = string.Create(CultureInfo.InvariantCulture, $"item_omake_{group_key}");
        LoadPooled(name, AssetRules.ItemOmake, name, callbackLoadFinished, isPool);
    }

    public static void LoadItemOmakeSpriteWithCheck(int group_key, Action<Sprite?, int>? callbackLoadFinished, bool isPool) =>
        LoadItemOmakeSprite(group_key, sprite => callbackLoadFinished?.Invoke(sprite, group_key), isPool);

    /// <summary>
    /// The bare id is the key in the pool that item icons use too, so an accessory and an item with
    /// equal ids would share whichever picture was pooled first.
    /// </summary>
    public static void LoadAccessoryIconSprite(string accessory_id, Action<Sprite?> callbackLoadFinished, bool isPool) =>
        LoadPooled(accessory_id, AssetRules.AccessoryIcon, accessory_id, callbackLoadFinished, isPool);

    public static void LoadAccessoryIconSpriteWithCheck(string accessory_id, Action<Sprite?, string>? callbackLoadFinished) =>
        LoadAccessoryIconSprite(accessory_id, sprite => callbackLoadFinished?.Invoke(sprite, accessory_id), true);

    /// <summary>
    /// The placeholders take category and rarity: category 0 with rarity 1 gives
    /// "award_chara_gold".
    /// </summary>
    public static void LoadAwardIconImage(string award_id, Action<Sprite?, string>? callbackLoadFinished) =>
        LoadAward(award_id, "award_{0}_{1}", "icon", sprite => callbackLoadFinished?.Invoke(sprite, award_id));

    public static void LoadAwardMiniIconImage(string award_id, Action<Sprite?>? callbackLoadFinished) =>
        LoadAward(award_id, "award_small_{0}_{1}", "mini_icon", callbackLoadFinished);

    static void LoadAward(string award_id, string awardIconName, string iconDirectoryName, Action<Sprite?>? callbackLoadFinished)
    {
        var award = award_mast_proxy.Get_award_mast_VO_From_Id(award_id);
        // An empty path stands for both failures, a missing row and a number without a name. The
        // check must come before the load below, which indexes m_AwardCategories directly and
        // relies on a path that is not empty to prove that the row exists and its category is in
        // range.
        var path = award is null ? "" : AwardIconFullPath(award, awardIconName, iconDirectoryName);
        if (path.Length == 0)
            callbackLoadFinished?.Invoke(null);
        else
            Load<Texture>(AssetRules.Award.BundlePath(m_AwardCategories[award!.award_category]), path,
                texture => callbackLoadFinished?.Invoke(WholeOf(texture)));
    }

    /// <summary>Empty when the award's category or rarity has no name.</summary>
    public static string AwardIconFullPath(award_mast_VO award, string awardIconName, string iconDirectoryName)
    {
        // ElementAtOrDefault gives null for a negative or too large number, such as category 4,
        // where plain indexing would throw.
        var category = m_AwardCategories.ElementAtOrDefault(award.award_category);
        var rarity = m_AwardRarities.ElementAtOrDefault(award.rarity);
        return category is null || rarity is null ? ""
            : AssetRules.Award.AssetName(category, rarity, iconDirectoryName, string.Format(CultureInfo.InvariantCulture, awardIconName, category, rarity));
    }

    public static void LoadCharaReviseIconImage(string type, uint set, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.CharaRevise, callbackLoadFinished, type, set);

    /// <summary>A picture that was fetched by its address before. Answers at once.</summary>
    public static void LoadServerAssetImage(string url, string fileName, string directoryPass, Action<Texture?> callbackLoadFinished)
    {
        // Stays null when the file is missing or can't be read, so both cases give the caller the
        // same answer.
        Texture? texture = null;
        var file = directoryPass + "/" + fileName;
        try
        {
            // Finding the file does not guarantee reading it, as it can vanish or be locked in
            // between; hence the catch. Exceptions of other kinds pass through, and the callback
            // is then not called.
            if (LocalFileManager.Exists(file))
                texture = OutGameUtility.GetTexture2DPlaneForWebImage(File.ReadAllBytes(LocalFileManager.getFilePath(file)));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{file}: {exception.Message}");
        }
        // Called outside the try, so that an IOException thrown by the callback is not mistaken
        // for a failed read.
        callbackLoadFinished(texture);
    }
}
