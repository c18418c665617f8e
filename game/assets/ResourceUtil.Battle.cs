/*
 * Turns the ids and names that battles, draws and crafting use into loads of their pictures,
 * templates and scenes. A method picks an AssetRule and hands it the parts of the name, and the
 * result comes through the callback. Battle effects and battle screens are first looked up in
 * ResidentResourceManager, which itself fills its dictionaries through the same methods with
 * isForceLoad set.
 */
namespace Tomoshibi;

/// <summary>Battles, and the shows of draws and crafting.</summary>
public static partial class ResourceUtil
{
    /// <summary>Whose icon stands in for enemies that the table does not have.</summary>
    const string SOME_ENEMY = "o00010";

    /// <summary>
    /// The icon is filed under the anime_id of the enemy's row, not under enemy_id. No row, or a
    /// null anime_id, leads to SOME_ENEMY; an empty anime_id is passed on as it is.
    /// </summary>
    public static void LoadEnemyIconImage(string enemy_id, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.EnemyIcon, callbackLoadFinished, enemy_mast_Proxy.Get_enemy_mast_VO_From_enemy_id(enemy_id)?.anime_id ?? SOME_ENEMY);

    public static void LoadBattleEnemyImagePrefab(string anime_id, Action<Node?>? callbackLoadFinished) =>
        Load(AssetRules.Enemy, callbackLoadFinished, anime_id);
    public static void LoadBattleGimmickPrefab(string anime_id, Action<Node?>? callbackLoadFinished) =>
        Load(AssetRules.Gimmick, callbackLoadFinished, anime_id);

    /// <summary>Where the enemies of a wave stand.</summary>
    public static void LoadBattleMapEnemyPrefab(string chapterQuestId, int waveNo, Action<Node?>? callbackLoadFinished)
    {
        // The wave goes into the rule but not into this log line, so two waves of one quest log
        // alike.
        Log.Info($"LoadBattleMapPrefab[Battle_Map/{chapterQuestId}]");
        Load(AssetRules.BattleMap, callbackLoadFinished, chapterQuestId, waveNo);
    }

    /// <summary>
    /// The path needs at least three parts between slashes, or the indexing below throws. Of
    /// "a/b/c" only "c" chooses the asset; the first two parts are just logged.
    /// </summary>
    public static void LoadBattleFieldPrefab(string assetPath, Action<Node?>? callbackLoadFinished)
    {
        var parts = assetPath.Split('/');
        Log.Info($"LoadBattleFieldPrefab[dir01:{parts[0]} dir02:{parts[1]} fileName:{parts[2]}]");
        Load(AssetRules.BattleField, callbackLoadFinished, parts[2]);
    }

    public static void LoadBattleEffectPrefab(string effectId, Action<string, Node?>? callbackLoadFinished, bool isForceLoad)
    {
        // Forcing skips the resident copy. ResidentResourceManager has to force, because it is
        // filling that dictionary and would find nothing there.
        var resident = isForceLoad ? null : SA.m_ResidentResourceManager.FindBattleEffect(effectId);
        // A resident template is answered before this method returns, while a load may answer
        // later, so a caller must be ready for both.
        if (resident != null)
            callbackLoadFinished?.Invoke(effectId, resident);
        else
            Load<Node>(AssetRules.BattleEffect, template => callbackLoadFinished?.Invoke(effectId, template), effectId);
    }

    public static void LoadBuffIconImage(string buff_id, Action<Sprite?>? callbackLoadFinished) =>
        LoadSprite(AssetRules.BuffIcon, callbackLoadFinished, buff_id);
    public static void LoadAccessoryBattleIconImage(string accessory_battle_icon_id, Action<Sprite?>? callbackLoadFinished) =>
        LoadSprite(AssetRules.AccessoryBattleIcon, callbackLoadFinished, accessory_battle_icon_id);

    /// <summary>Answers the name of the scene, which can then be loaded.</summary>
    public static void LoadNavMeshScene(string assetPath, Action<string?>? callbackLoadFinished) =>
        SA.m_AssetBundleManager.mfAssetLoadScene($"battle_navmesh/{Path.GetFileNameWithoutExtension(assetPath)}{AssetBundleConst._STR_EXT_ASSETBUNDLE}",
            callbackLoadFinished);

    /// <summary>Answers at once: these screens come with the program.</summary>
    public static void LoadBattlePrefab(string sName, Action<string, Node?>? callbackLoadFinished, bool isForceLoad)
    {
        // The same rule as for effects: a resident screen is preferred unless the caller forces. A
        // key that is not resident gives null here and falls through to Resources.
        var template = isForceLoad ? null : SA.m_ResidentResourceManager.FindBattleUI(sName);
        callbackLoadFinished?.Invoke(sName, template != null ? template : Resources.Load<Node>("Battle/" + sName));
    }

    public static void UnLoadBattlePrefab(string sName) => Release(AssetRules.BattleScreen);

    /// <summary>Gives back what the bundle of a screen depends on.</summary>
    static void Release(AssetRule screen) => SA.m_AssetBundleManager.mfAssetUnLoadDependencies(screen.BundlePath());

    /// <summary>
    /// Takes the third part of the path, as LoadBattleFieldPrefab does, so a path with fewer than
    /// three parts throws.
    /// </summary>
    public static void LoadRenditionFieldPrefab(string assetPath, Action<Node?>? callbackLoadFinished) =>
        Load(AssetRules.RenditionField, callbackLoadFinished, assetPath.Split('/')[2]);
    /// <summary>
    /// Both values go to the rule in this order, the type of draw before the file.
    /// </summary>
    public static void LoadRenditionFieldImage(string gachaType, string fileName, Action<Texture?>? callbackLoadFinished) =>
        Load(AssetRules.RenditionFieldImage, callbackLoadFinished, gachaType, fileName);

    /// <summary>
    /// The rarity only picks the ending: SR gives "mahojin_Tornado_SR", UR gives
    /// "mahojin_Tornado_UR", and any other value gives "mahojin_Tornado_NR".
    /// </summary>
    public static void LoadGachaTornado(RarityType rarityType, Action<Node?>? callbackLoadFinished) =>
        Load(AssetRules.RenditionEffect, callbackLoadFinished,
            "mahojin_Tornado_" + rarityType switch { RarityType.SR => "SR", RarityType.UR => "UR", _ => "NR" });

    /// <summary>
    /// Shares its rule with the tornado and the tree particles, so their asset names must differ
    /// from each other.
    /// </summary>
    public static void LoadGachaScatterCherryBlossom(Action<Node?>? callbackLoadFinished) => Load(AssetRules.RenditionEffect, callbackLoadFinished, "sakura");

    /// <summary>
    /// Only COPPER has particles of its own; all other field types get the gold ones.
    /// </summary>
    public static void LoadGachaRenditionTreeParticle(RenditionFieldType fieldType, Action<Node?>? callbackLoadFinished) =>
        Load(AssetRules.RenditionEffect, callbackLoadFinished, fieldType == RenditionFieldType.COPPER ? "CopperParticles" : "GoldParticles");

    /// <summary>
    /// This rule and the next two take no name parts, since each stands for a single asset.
    /// </summary>
    public static void LoadGachaRenditionDoorSpineObject(Action<Node?>? callbackLoadFinished) => Load(AssetRules.GachaDoor, callbackLoadFinished);
    public static void LoadGachaRenditionMahojinSpineObject(Action<Node?>? callbackLoadFinished) => Load(AssetRules.GachaMahojin, callbackLoadFinished);
    public static void LoadGachaCeilingRenditionPrefab(Action<Node?>? callbackLoadFinished) => Load(AssetRules.GachaCeiling, callbackLoadFinished);

    /// <summary>
    /// The name is the same as that of the gold tree particles, but the rule is another one, so
    /// changing one of the two does not change the other.
    /// </summary>
    public static void LoadAccessoryMovieSakuraParticle(Action<Node?>? callbackLoadFinished) =>
        Load(AssetRules.AccessoryMovieEffect, callbackLoadFinished, "GoldParticles");
    public static void LoadAccessoryMovieLightBall(Action<Node?>? callbackLoadFinished) =>
        Load(AssetRules.AccessoryMovieEffect, callbackLoadFinished, "lightball");
    public static void LoadAccessoryMoviePowerUp(Action<Node?>? callbackLoadFinished) => Load(AssetRules.AccessoryMovieEffect, callbackLoadFinished, "PowerUp");
    /// <summary>
    /// This name and "Eff_mahojin_center_light" below differ only in the ending and belong to two
    /// separate effects.
    /// </summary>
    public static void LoadAccessoryMovieFlashEffect(Action<Node?>? callbackLoadFinished) =>
        Load(AssetRules.AccessoryMovieEffect, callbackLoadFinished, "Eff_mahojin_center");
    public static void LoadAccessoryMovieFieldEffect(Action<Node?>? callbackLoadFinished) =>
        Load(AssetRules.AccessoryMovieEffect, callbackLoadFinished, "Eff_mahojin_center_light");
    public static void LoadAccessoryMovieLightRingEffect(Action<Node?>? callbackLoadFinished) =>
        Load(AssetRules.AccessoryMovieEffect, callbackLoadFinished, "LightRing");
}
