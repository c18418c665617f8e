using System.Globalization;
using System.Text.RegularExpressions;
using Tomoshibi.Engine;
using Tomoshibi.Tables;

namespace Tomoshibi.Content;

/// <summary>
/// Everything that the game's loaders will ask bundles for, from the ids in the tables. A bundle that no list has sends the player
/// back to the title, so whatever is not made from a source gets a stand-in.
/// </summary>
sealed partial class WantedAssets
{
    const string Root = "Assets/ExternalResources/";

    readonly Dictionary<string, TableSource> tables;
    readonly Dictionary<string, WantedAsset> wanted = new(StringComparer.OrdinalIgnoreCase);

    readonly string root;

    WantedAssets(Dictionary<string, TableSource> tables, string root) => (this.tables, this.root) = (tables, root);

    public IReadOnlyCollection<WantedAsset> All => wanted.Values;

    /// <summary>Who a new player meets before anything was downloaded, with their costumes.</summary>
    public IReadOnlySet<string> FirstPeople { get; private set; } = new HashSet<string>();

    public static WantedAssets Of(Sources sources)
    {
        var folder = Path.Combine(sources.Folder, "tables");
        var all = new WantedAssets(Directory.Exists(folder) ? TableReader.ReadAll(folder, []) : [], sources.Root);
        all.People();
        all.Enemies();
        all.Stages();
        all.Effects();
        all.Things();
        all.Places();
        all.Stories();
        all.Menus();
        all.Draws();
        var first = all.Rows<tutorial_party_mast_VO>().SelectMany(static row => (string[])[row.chara1_id, row.chara2_id, row.chara3_id, row.chara4_id]).Concat(OutGameConst.presentTutorialCharaIdList).Append("c00130").ToHashSet();
        first.UnionWith(all.Rows<chara_mast_VO>().Where(row => first.Contains(row.chara_id)).SelectMany(static row => row.costume_id.Split(',')).ToArray());
        all.FirstPeople = first;
        return all;
    }

    IEnumerable<TRow> Rows<TRow>() => tables.TryGetValue(RowType.TableOf(typeof(TRow)), out var table) ? table.Of<TRow>() : [];

    void Add(string kind, string path, string group, string label = "", int width = 0, int height = 0) =>
        wanted.TryAdd(kind + ":" + path, new(kind, Root + path, group, label, width, height));

    void Picture(string path, string group, string label, int width, int height) => Add(nameof(Texture), path + ".png", group, label, width, height);
    void Template(string path, string group) => Add(nameof(Node), path + ".prefab", group);

    static bool IsId(string id) => id is not ("" or "null" or "NULL" or "0");

    void People()
    {
        const string group = "pictures of people";
        var people = Rows<chara_mast_VO>().Select(static row => (row.chara_id, row.chara_name)).Append(("c00130", "")).Append(("c00570", ""));
        foreach (var (id, name) in people.DistinctBy(static person => person.Item1))
        {
            var folder = $"character/{id}/";
            foreach (var (role, file, width, height) in new[]
            {
                ("icon", id, 192, 192), ("Bustup", id, 800, 900), ("Cutin", id, 1334, 400), ("pose_image", id, 1000, 1900), ("profile_image", "c_profile_" + id, 800, 900),
                ("profile_image", "c_banner_text_" + id, 512, 192), ("product_image", id, 800, 900), ("Char", id, 1000, 1900),
            })
                Picture($"{folder}{role}/{file}", group, name, width, height);
            Picture($"character_image/{id}/face_image/c_banner_{id.Replace("c", "", StringComparison.Ordinal)}", group, name, 512, 192);
            foreach (var model in (string[])[id, id + "l"])
                Template($"{folder}MiniChar/{model}", "small figures");
            Template($"{folder}CutIn/{id}_CutIn", "cut-ins");
            Template($"{folder}BattleUI/{id}", "battle overlays");
        }
        foreach (var (costume, name) in Rows<chara_mast_VO>().SelectMany(static row => row.costume_id.Split(',').Where(IsId).Select(costume => (costume, row.chara_name))))
        {
            Picture($"costume/{costume}/Bustup/{costume}", group, name, 800, 900);
            Picture($"costume/{costume}/thumbnail/{costume}", group, name, 192, 192);
            Picture($"costume/{costume}/face_image/c_banner_{costume}", group, name, 512, 192);
        }
    }

    void Enemies()
    {
        foreach (var row in Rows<enemy_mast_VO>().Where(static row => IsId(row.anime_id)).DistinctBy(static row => row.anime_id).DefaultIfEmpty(new() { anime_id = "o00010" }))
        {
            var folder = $"battle_Enemy/{row.anime_id}/";
            Picture($"{folder}Icon/{row.anime_id}", "enemy icons", row.enemy_name, 192, 192);
            Template(folder + (row.anime_id.StartsWith("o9", StringComparison.Ordinal) ? "Gimmick/" : "Image/") + row.anime_id, "enemy figures");
        }
    }

    void Stages()
    {
        foreach (var row in Rows<battle_quest_rarity_mast_VO>())
        {
            var map = IsId(row.map_file) ? row.map_file : string.Create(CultureInfo.InvariantCulture, $"{row.chapter_id}-{row.quest_id}-{row.dificality:D2}-{row.rarity:D2}");
            for (var wave = 1; wave <= row.map_num; wave++)
                Template(string.Create(CultureInfo.InvariantCulture, $"Battle_Map/{map}/{map}_{wave:D5}"), "battle stages");
        }
    }

    void Effects()
    {
        var ids = Rows<effect_VO>().Select(static row => row.effect_id)
            .Concat(Rows<battle_buff_mast_VO>().SelectMany(static row => (string[])[row.start_effect_id, row.effect_id]))
            .Concat(Rows<resident_resource_mast_VO>().Where(static row => row.type == 1).Select(static row => row.key))
            .Concat(NamedInCode());
        foreach (var id in ids.Where(IsId).Distinct())
            Template("battle_Effect/" + id, "battle effects");
        Template("Battle_Field/Field00000/Field00000", "battle fields");
        foreach (var icon in Rows<battle_buff_mast_VO>().Select(static row => row.icon_id).Where(IsId))
            Picture("Battle_BuffIcon/" + icon, "buff icons", "", 64, 64);
    }

    /// <summary>Effects that the battle shows by itself stand as constants in one file.</summary>
    IEnumerable<string> NamedInCode()
    {
        var file = Path.Combine(root, "game", "battle", "define", "Define.Effects.cs");
        return File.Exists(file) ? EffectConstant().Matches(File.ReadAllText(file)).Select(static match => match.Groups[1].Value) : [];
    }

    [GeneratedRegex("""const string \w+_EFFECT(?:_CHANCE)? = "(\w+)";""")]
    private static partial Regex EffectConstant();

    void Things()
    {
        foreach (var (id, name) in Rows<item_mast_VO>().Select(static row => (row.item_id, row.name)).Append(("i00103", "")))
        {
            Picture($"item_icon/{id}/{id}", "item icons", name, 192, 192);
            Picture($"item_icon/{id}", "item icons", name, 192, 192);
        }
        foreach (var row in Rows<accessory_mast_VO>())
        {
            Picture($"accessory/{row.accessory_id}/icon/{row.accessory_id}", "accessory icons", row.accessory_name, 192, 192);
            if (IsId(row.battle_icon_id))
                Picture($"accessory/{row.battle_icon_id}/battle_icon/{row.battle_icon_id}", "accessory icons", row.accessory_name, 128, 128);
        }
        foreach (var row in Rows<chara_soul_mast_VO>().DistinctBy(static row => (row.type, row.set)))
            Picture(string.Create(CultureInfo.InvariantCulture, $"chara_revise/icon/{row.type}{row.set:000}"), "soul icons", row.name, 96, 96);
    }

    void Places()
    {
        foreach (var id in Rows<chara_mast_VO>().Select(static row => row.default_bg).Concat(Rows<item_mast_VO>().Select(static row => row.item_id)).Concat(["bg010500", "bg010100", "bg_black"])
            .Where(static id => id.StartsWith("bg", StringComparison.Ordinal)).Distinct())
        {
            Picture($"bg/{id}/Adventure/{id}", "backgrounds", "", 1334, 750);
            Picture($"bg/{id}/thumbnail/{id}", "backgrounds", "", 256, 144);
            Template($"bg/{id}/3DBG/{id}", "moving backgrounds");
        }
    }

    void Stories()
    {
        foreach (var id in Rows<chara_story_condition_mast_VO>().Select(static row => row.scenario_id).Concat(Rows<battle_quest_mast_VO>().SelectMany(static row => row.scenario_id)).Where(IsId))
            Add(nameof(DataAsset), $"Adventure_ScriptData/{FolderOfStory(id)}{id}.txt", "stories");
    }

    /// <summary>Main stories share a bundle, a person's and an event's have one each, any other has its own.</summary>
    static string FolderOfStory(string id)
    {
        bool IsNumberWithout(string letters) => long.TryParse(id.Replace(letters, "", StringComparison.Ordinal), NumberStyles.Integer, CultureInfo.InvariantCulture, out _);
        return IsNumberWithout("m") ? "main/" : IsNumberWithout("c") ? id[..6] + "/" : IsNumberWithout("ev") ? id[..8] + "/" : "";
    }

    void Menus()
    {
        foreach (var image in Rows<tutorial_outgame_mast_VO>().Select(static row => row.image).Where(IsId))
            Picture("tutorial/" + image, "help pages", image, 960, 540);
        foreach (var category in (string[])["chara", "enemy", "quest", "special"])
            foreach (var rarity in (string[])["platinum", "gold", "silver", "bronze"])
            {
                Picture($"Award_Icon/{category}/{rarity}/icon/award_{category}_{rarity}", "title icons", "", 320, 96);
                Picture($"Award_Icon/{category}/{rarity}/mini_icon/award_small_{category}_{rarity}", "title icons", "", 64, 64);
            }
        foreach (var row in Rows<request_type_mast_VO>())
        {
            Picture("request/slot_type_image/" + row.request_type_id, "request pictures", row.request_type_name, 192, 192);
            Picture("request/quest_type_image/" + row.request_type_id, "request pictures", row.request_type_name, 192, 192);
            Picture("request/bg/" + row.request_type_id, "request pictures", "", 1334, 750);
        }
        Picture("request/bg/type_list", "request pictures", "", 1334, 750);
        foreach (var row in Rows<event_control_mast_VO>())
        {
            Picture($"quest/{row.event_id}/chapter_image/{row.event_id}", "event pictures", row.event_name, 640, 200);
            Picture($"quest/{row.event_id}/bg_image/{row.event_id}_BG", "event pictures", "", 1334, 750);
            Picture($"quest/{row.event_id}/bg_image/{row.event_id}_BG_BOSS", "event pictures", "", 1334, 750);
        }
        foreach (var row in Rows<achievement_mast_VO>().DistinctBy(static row => row.event_achievement_control_id).Where(static row => IsId(row.event_achievement_control_id)))
            Picture("mission/banner/" + row.event_achievement_control_id, "mission banners", "", 640, 160);
        for (var group = 0; group < 10; group++)
            Picture($"system_ui/item_omake/item_omake_{group}", "shop extras", "おまけ", 192, 96);
        Template("scene_ui/Adventure/prefab/AdventureUI", "screens in bundles");
        foreach (var screen in (string[])["UserInfoPage", "QuestInfo", "Archive", "Battle"])
            Template($"scene_ui/{screen}/{screen}", "screens in bundles");
    }

    void Draws()
    {
        foreach (var row in Rows<gacha_control_mast_VO>())
        {
            Picture("gacha/banner/" + row.gacha_control_id, "gacha pictures", row.name, 640, 200);
            Picture($"gacha/{row.gacha_control_id}/image/{row.gacha_control_id}", "gacha pictures", row.name, 1334, 750);
            Picture($"gacha/{row.gacha_control_id}/detail/{row.gacha_control_id}", "gacha pictures", row.name, 960, 540);
        }
        foreach (var folder in (string[])["GachaGold", "GachaCopper"])
            foreach (var picture in (string[])["bg1", "bg6", "sakura_tex", "tourou_texture", "wood_tex_02"])
                Picture($"gacha/field/{folder}/{picture}", "gacha pictures", "", 512, 512);
        foreach (var template in (string[])
        [
            "gacha/field/GachaField", "gacha/field/GachaEventField", "gacha/field/effect/mahojin_Tornado_SR", "gacha/field/effect/mahojin_Tornado_UR", "gacha/field/effect/mahojin_Tornado_NR",
            "gacha/field/effect/sakura", "gacha/field/effect/CopperParticles", "gacha/field/effect/GoldParticles", "gacha/gacha_tobira/GachaTobiraPrefab", "gacha/gacha_mahojin/GachaMahojinPrefab",
            "gacha/gacha_ceiling/GachaRenditionCeiling", "accessory_movie/Effect/GoldParticles", "accessory_movie/Effect/lightball", "accessory_movie/Effect/PowerUp",
            "accessory_movie/Effect/Eff_mahojin_center", "accessory_movie/Effect/Eff_mahojin_center_light", "accessory_movie/Effect/LightRing",
        ])
            Template(template, "gacha and craft shows");
    }
}
