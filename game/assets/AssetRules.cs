/*
 * Maps each kind of asset to two patterns, one for the bundle and one for the asset inside it. A
 * loader passes its ids to the rule's BundlePath and AssetName, where {0} and {1} stand for the
 * same positions in both. An asset pattern with a leading slash is joined to the bundle pattern
 * before the ids go in; any other stands alone. Too few ids make string.Format throw, while
 * surplus ones are ignored.
 */
namespace Tomoshibi;

/// <summary>The rules by which the loaders find assets. The content build makes bundles by the same ones.</summary>
public static class AssetRules
{
    /// <summary>
    /// Without a leading slash the asset lies beside the bundle's path, not below it: "x" gives
    /// ExcelMaster/x.asset.
    /// </summary>
    public static readonly AssetRule
        Table = new("ExcelMaster/{0}", "ExcelMaster/{0}.asset");

    /// <summary>
    /// For one {0} these all name the same bundle. CharaBattleUIImage joins two ids with nothing
    /// between them: (12, "_a") gives character/12/BattleUI/12_a.png.
    /// </summary>
    public static readonly AssetRule
        CharaMini = new("character/{0}", "/MiniChar/{1}.prefab"),
        CharaCutin = new("character/{0}", "/CutIn/{0}_CutIn.prefab"),
        CharaCutinImage = new("character/{0}", "/Cutin/{0}.png"),
        CharaIcon = new("character/{0}", "/icon/{0}.png"),
        CharaPose = new("character/{0}", "/pose_image/{0}.png"),
        CharaProfile = new("character/{0}", "/profile_image/c_profile_{0}.png"),
        CharaProfileSerif = new("character/{0}", "/profile_image/c_banner_text_{0}.png"),
        CharaProduct = new("character/{0}", "/product_image/{0}.png"),
        CharaBattleUI = new("character/{0}", "/BattleUI/{0}.prefab"),
        CharaBattleUIImage = new("character/{0}", "/BattleUI/{0}{1}.png"),
        CharaInStory = new("character/{0}", "/Char/{1}.png");

    /// <summary>
    /// {1:D5} pads a whole number to five digits: BattleMap with (3, 12) gives
    /// Battle_Map/3/3_00012.prefab. A string id ignores the format and stays unpadded.
    /// </summary>
    public static readonly AssetRule
        EnemyIcon = new("battle_Enemy/{0}", "/Icon/{0}.png"),
        Enemy = new("battle_Enemy/{0}", "/Image/{0}.prefab"),
        Gimmick = new("battle_Enemy/{0}", "/Gimmick/{0}.prefab"),
        BattleMap = new("Battle_Map/{0}", "/{0}_{1:D5}.prefab"),
        BattleField = new("Battle_Field/{0}", "/{0}.prefab"),
        BattleEffect = new("battle_Effect/{0}", "battle_Effect/{0}.prefab"),
        BuffIcon = new("Battle_BuffIcon/{0}", "Battle_BuffIcon/{0}.png"),
        AccessoryBattleIcon = new("accessory/{0}", "/battle_icon/{0}.png");

    /// <summary>
    /// These bundle paths are fixed, so ids choose only the asset inside; the three without a
    /// placeholder need no ids.
    /// </summary>
    public static readonly AssetRule
        RenditionField = new("gacha/field", "/{0}.prefab"),
        RenditionFieldImage = new("gacha/field", "/{0}/{1}.png"),
        RenditionEffect = new("gacha/field", "/effect/{0}.prefab"),
        GachaDoor = new("gacha/gacha_tobira", "/GachaTobiraPrefab.prefab"),
        GachaMahojin = new("gacha/gacha_mahojin", "/GachaMahojinPrefab.prefab"),
        GachaCeiling = new("gacha/gacha_ceiling", "/GachaRenditionCeiling.prefab"),
        AccessoryMovieEffect = new("accessory_movie/Effect", "/{0}.prefab");

    /// <summary>
    /// StoryBackground takes the bundle from the second id and the picture from the first: (5, 7)
    /// opens bg/7 and looks for bg/5/Adventure/5.png. Swapped ids would still format without an
    /// error.
    /// </summary>
    public static readonly AssetRule
        Story = new("Adventure_ScriptData/{0}/{0}", "Adventure_ScriptData/{0}.txt"),
        StoryInGroup = new("Adventure_ScriptData/{0}", "/{1}.txt"),
        StoryBackground = new("bg/{1}", "bg/{0}/Adventure/{0}.png"),
        StoryScreen = new("scene_ui/Adventure", "/prefab/{0}.prefab"),
        UserInfoScreen = new("scene_ui/userinfopage", "scene_ui/UserInfoPage/{0}.prefab"),
        QuestInfoScreen = new("scene_ui/questinfo", "scene_ui/QuestInfo/{0}.prefab"),
        ArchiveScreen = new("scene_ui/Archive", "/{0}.prefab"),
        BattleScreen = new("scene_ui/Battle", "/{0}.prefab"),
        Background = new("bg/{0}", "/Adventure/{0}.png"),
        Background3D = new("bg/{0}", "/3DBG/{0}.prefab"),
        BackgroundThumbnail = new("bg/{0}", "/thumbnail/{0}.png"),
        TutorialImage = new("tutorial/{0}", "tutorial/{0}.png");

    /// <summary>
    /// Award needs four ids for its asset, though only the first picks the bundle. CharaRevise pads
    /// its number to three digits: ("a", 7) ends in a007.png.
    /// </summary>
    public static readonly AssetRule
        EventChapter = new("quest/{0}", "/chapter_image/{0}.png"),
        EventBackground = new("quest/{0}", "/bg_image/{0}_BG.png"),
        EventBossBackground = new("quest/{0}", "/bg_image/{0}_BG_BOSS.png"),
        EventHelp = new("quest/{0}", "/help_image/{1}.png"),
        MissionBanner = new("mission/banner", "/{0}.png"),
        GachaBanner = new("gacha/banner", "/{0}.png"),
        GachaChara = new("gacha/{0}", "/image/{0}.png"),
        GachaStepInfo = new("gacha/{0}", "/detail/{0}.png"),
        MyPageBanner = new("mypage/{0}", "/{0}.png"),
        RequestBackground = new("request/bg", "/{0}.png"),
        RequestTypeInSlot = new("request/slot_type_image", "/{0}.png"),
        RequestTypeInList = new("request/quest_type_image", "/{0}.png"),
        SalvageAreaGray = new("salvage/area_icon", "/{0}_gray.png"),
        ItemIcon = new("item_icon/{0}", "/{0}.png"),
        ItemIconAlone = new("item_icon/{0}", "item_icon/{0}.png"),
        ItemOmake = new("system_ui/item_omake", "/{0}.png"),
        AccessoryIcon = new("accessory/{0}", "/icon/{0}.png"),
        Award = new("award_icon/{0}", "Award_Icon/{0}/{1}/{2}/{3}.png"),
        CharaRevise = new("chara_revise/icon", "/{0}{1:000}.png");
}
