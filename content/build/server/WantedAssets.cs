using System.Globalization;
using System.Text.RegularExpressions;
using Tomoshibi.BattleDefine;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>
/// Everything that the game's loaders will ask bundles for, from the ids in the tables. A bundle that no list has sends the player
/// back to the title, so whatever is not made from a source gets a stand-in.
/// </summary>
sealed partial class WantedAssets
{
    /// <summary>
    /// By table name, as RowType.TableOf gives it for a row class.
    /// </summary>
    readonly Dictionary<string, TableSource> tables;
    /// <summary>
    /// The key is the kind and the name, as in "Texture:" and a path, without regard to case, so a
    /// texture and a node may share a name.
    /// </summary>
    readonly Dictionary<string, WantedAsset> wanted = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// The top folder of the sources. Effects are also looked for in the game's code and in the
    /// battle maps below it, not only in the tables.
    /// </summary>
    readonly string root;

    WantedAssets(Dictionary<string, TableSource> tables, string root) => (this.tables, this.root) = (tables, root);

    public IReadOnlyCollection<WantedAsset> All => wanted.Values;

    /// <summary>Who a new player meets before anything was downloaded, with their costumes.</summary>
    public IReadOnlySet<string> FirstPeople { get; private set; } = new HashSet<string>();

    /// <summary>
    /// The only way to get an object, and it comes back filled: nothing is added to All or
    /// FirstPeople afterwards.
    /// </summary>
    public static WantedAssets Of(Sources sources)
    {
        // Without the folder of tables the methods below still add their fixed names, such as the
        // coins, the shop backgrounds and the person c00130.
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
        // The parties of the tutorial, the people it offers and c00130; the costumes of all these
        // follow in the next step.
        var first = all.Rows<tutorial_party_mast_VO>().SelectMany(static row => (string[])[row.chara1_id, row.chara2_id, row.chara3_id, row.chara4_id])
            .Concat(OutGameConst.presentTutorialCharaIdList).Append("c00130").ToHashSet();
        // ToArray finishes the query before the set changes. The filter asks the same set that
        // UnionWith fills, so without it a costume just added could let in further rows.
        first.UnionWith(all.Rows<chara_mast_VO>().Where(row => first.Contains(row.chara_id)).SelectMany(static row => row.costume_id.Split(',')).ToArray());
        all.FirstPeople = first;
        return all;
    }

    /// <summary>
    /// A table that is missing counts as one without rows, so callers need no test of their own.
    /// </summary>
    IEnumerable<TRow> Rows<TRow>() => tables.TryGetValue(RowType.TableOf(typeof(TRow)), out var table) ? table.Of<TRow>() : [];

    /// <summary>
    /// TryAdd leaves an entry that is already there as it is, so callers may name the same asset
    /// again, but a later label, size or served picture is then dropped.
    /// </summary>
    void Add(string kind, string name, string group, string label = "", int width = 0, int height = 0, string served = "") =>
        wanted.TryAdd(kind + ":" + name, new(kind, name, group, label, width, height, served));

    void Picture(string name, string group, string label, int width, int height, string served = "") =>
        Add(nameof(Texture), name, group, label, width, height, served);
    void Template(string name, string group) => Add(nameof(Node), name, group);

    /// <summary>
    /// Tables write "no id" in several ways, and a name built from one of them would ask for an
    /// asset that nobody wants.
    /// </summary>
    static bool IsId(string id) => id is not ("" or "null" or "NULL" or "0");

    void People()
    {
        const string group = "pictures of people";
        // The two fixed people are wanted even if the table lacks them. They come last and without
        // a name, and DistinctBy keeps the first of each id, so a row of the table wins with its
        // name.
        var people = Rows<chara_mast_VO>().Select(static row => (row.chara_id, row.chara_name, row.minichara_filename_normal))
            .Append(("c00130", "", "")).Append(("c00570", "", ""));
        foreach (var (id, name, model) in people.DistinctBy(static person => person.Item1))
        {
            // Each rule gets the person's name as label, which a plate then shows.
            foreach (var (rule, width, height) in new[]
            {
                (AssetRules.CharaIcon, 192, 192), (AssetRules.CharaCutinImage, 1334, 400),
                (AssetRules.CharaPose, 1000, 1900), (AssetRules.CharaProfile, 800, 900),
                (AssetRules.CharaProfileSerif, 512, 192), (AssetRules.CharaProduct, 800, 900),
            })
                Picture(rule.AssetName(id), group, name, width, height);
            Picture(AssetRules.CharaInStory.AssetName(id, id), group, name, 1000, 1900);
            Portraits(id, group, name);
            // The small figure is wanted under the person's own id and under the model that the
            // row names. If it names none, both are the same id and the second turn adds nothing.
            // Each file also has a second form ending in "l".
            foreach (var file in (string[])[id, IsId(model) ? model : id])
            {
                Template(AssetRules.CharaMini.AssetName(id, file), "small figures");
                Template(AssetRules.CharaMini.AssetName(id, file + "l"), "small figures");
            }
            // Unlike the small figure, the cut-in is wanted once only: under the model if there is
            // one, else under the id.
            Template(AssetRules.CharaCutin.AssetName(IsId(model) ? model : id), "cut-ins");
            // Only some have marks of their own over a fight.
            Template(AssetRules.CharaBattleUI.AssetName(id), WantedAsset.Empty);
        }
        // One row can name several costumes, split at commas; each is labelled with the name of
        // its wearer. Placeholders among them are dropped before any name is built.
        foreach (var (costume, name) in Rows<chara_mast_VO>()
            .SelectMany(static row => row.costume_id.Split(',').Where(IsId).Select(costume => (costume, row.chara_name))))
        {
            Portraits(costume, group, name);
            Picture(ResourceUtil.ThumbnailOf(costume), group, name, 192, 192);
        }
    }

    /// <summary>
    /// The wearer is the id of a person or of a costume; both have the same two pictures, so People
    /// calls this for each.
    /// </summary>
    void Portraits(string wearer, string group, string name)
    {
        Picture(ResourceUtil.BustupOf(wearer), group, name, 800, 900);
        Picture(ResourceUtil.FaceOf(wearer), group, name, 512, 192);
    }

    void Enemies()
    {
        // Enemies that share a figure are wanted once, labelled with the name of the first row. If
        // no row has a figure, DefaultIfEmpty puts in o00010, so there is always at least one
        // enemy.
        foreach (var row in Rows<enemy_mast_VO>().Where(static row => IsId(row.anime_id))
            .DistinctBy(static row => row.anime_id).DefaultIfEmpty(new() { anime_id = "o00010" }))
        {
            Picture(AssetRules.EnemyIcon.AssetName(row.anime_id), "enemy icons", row.enemy_name, 192, 192);
            // Gimmicks stand among the enemies in the table, but their figures follow a rule of
            // their own.
            Template((enemy_mast_Proxy.IsGimmickId(row.anime_id) ? AssetRules.Gimmick : AssetRules.Enemy).AssetName(row.anime_id), "enemy figures");
        }
    }

    void Stages()
    {
        // Quests may share a map; the repeated names end in Add.
        foreach (var stage in Rows<battle_quest_rarity_mast_VO>().SelectMany(StagesOf))
            Template(stage, "battle stages");
    }

    /// <summary>One for each wave.</summary>
    public static IEnumerable<string> StagesOf(battle_quest_rarity_mast_VO row)
    {
        // A row without a map of its own gets a name from its numbers: chapter 1, quest 2,
        // dificality 3 and rarity 1 give 1-2-03-01. The invariant culture keeps that name the same
        // on every machine.
        var map = IsId(row.map_file) ? row.map_file
            : string.Create(CultureInfo.InvariantCulture, $"{row.chapter_id}-{row.quest_id}-{row.dificality:D2}-{row.rarity:D2}");
        // Waves count from 1: a map_num of 3 gives waves 1, 2 and 3, and 0 gives none.
        return Enumerable.Range(1, (int)row.map_num).Select(wave => AssetRules.BattleMap.AssetName(map, wave));
    }

    void Effects()
    {
        // Gathers ids from the effect table, buffs, hits of attacks, resident resources of type 1
        // and constants in the code. Rows that BattleEffectData takes for a camera, gimmick or
        // trap are left out here, though the same id still gets in if another source names it.
        var ids = Rows<effect_VO>().Where(static row => new BattleEffectData(row, 0, 0) is { IsCamera: false, IsGimmick: false, IsTrap: false })
            .Select(static row => row.effect_id)
            .Concat(Rows<battle_buff_mast_VO>().SelectMany(static row => (string[])[row.start_effect_id, row.effect_id, NameIn(row.param)]))
            .Concat(Rows<attack_VO>().SelectMany(static row => row.hit_effect.Split(',')))
            .Concat(Rows<resident_resource_mast_VO>().Where(static row => row.type == 1).Select(static row => row.key))
            .Concat(NamedInCode());
        // The sources overlap and hold placeholders, so both are cleared here, once for all of
        // them.
        foreach (var id in ids.Where(IsId).Distinct())
            Template(AssetRules.BattleEffect.AssetName(id), "battle effects");
        // The number is filled up to five digits: 12 becomes Field00012, while a longer one stays
        // as it is.
        foreach (var field in FieldsOfStages())
            Template(AssetRules.BattleField.AssetName("Field" + field.PadLeft(5, '0')), "battle fields");
        // Many buffs can share an icon, which is therefore left without a label.
        foreach (var icon in Rows<battle_buff_mast_VO>().Select(static row => row.icon_id).Where(IsId))
            Picture(AssetRules.BuffIcon.AssetName(icon), "buff icons", "", 64, 64);
    }

    /// <summary>Of a buff's parameters, what it shows or sends out at a hit is the first that is no number.</summary>
    static string NameIn(string parameters) =>
        Array.Find(parameters.Split(','), static part => part.Length > 0 && char.IsLetter(part[0]) && part != Define.BUFF_EFFECT_PARAM_TIME_FADE_ALPHA) ?? "";

    /// <summary>Effects that the battle shows by itself stand as constants in one file.</summary>
    IEnumerable<string> NamedInCode()
    {
        // Reads the source text itself, so a constant has to stand in this very file to be found.
        // If the file is gone, no effects come from here and nothing fails.
        var file = Path.Combine(root, "game", "define", "battle", "Define.Effects.cs");
        return File.Exists(file) ? EffectConstant().Matches(File.ReadAllText(file)).Select(static match => match.Groups[1].Value) : [];
    }

    IEnumerable<string> FieldsOfStages()
    {
        // Looks through the stage files of all subfolders. The same field may come out many times,
        // and Add keeps one.
        var folder = Path.Combine(root, "content", "bundles", "battle_map");
        return Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
                .SelectMany(static file => FieldOfStage().Matches(File.ReadAllText(file)).Select(static match => match.Groups[1].Value))
            : [];
    }

    /// <summary>
    /// Takes the digits between the quotes; an empty or non-numeric field id doesn't match.
    /// </summary>
    [GeneratedRegex("m_FieldId=\"(\\d+)\"")]
    private static partial Regex FieldOfStage();

    [GeneratedRegex("""const string \w+_EFFECT(?:_CHANCE)? = "(\w+)";""")]
    private static partial Regex EffectConstant();

    void Things()
    {
        // The fixed items come after the table, so a row with the same id keeps its own name as
        // label.
        foreach (var (id, name) in Rows<item_mast_VO>().Select(static row => (row.item_id, row.name))
            .Concat([("i00103", ""), ("gold_coin", "金"), ("silver_coin", "銀"), ("copper_coin", "銅"), ("exchange_ticket", "交換")]))
        {
            Picture(AssetRules.ItemIcon.AssetName(id), "item icons", name, 192, 192);
            Picture(AssetRules.ItemIconAlone.AssetName(id), "item icons", name, 192, 192);
        }
        foreach (var row in Rows<accessory_mast_VO>())
        {
            Picture(AssetRules.AccessoryIcon.AssetName(row.accessory_id), "accessory icons", row.accessory_name, 192, 192);
            // A separate icon for battles is optional, and several accessories may point to the
            // same one; the first gives the label.
            if (IsId(row.battle_icon_id))
                Picture(AssetRules.AccessoryBattleIcon.AssetName(row.battle_icon_id), "accessory icons", row.accessory_name, 128, 128);
        }
        // The icon depends on type and set alone, so the first row of each pair stands for all the
        // others.
        foreach (var row in Rows<chara_soul_mast_VO>().DistinctBy(static row => (row.type, row.set)))
            Picture(AssetRules.CharaRevise.AssetName(row.type, row.set), "soul icons", row.name, 96, 96);
    }

    void Places()
    {
        // Items of this type are backgrounds that a player can own, so their item ids are names of
        // backgrounds, too.
        var things = Rows<item_mast_VO>().Where(static row => row.item_type == OutGameConst.item_icon_bg).Select(static row => row.item_id);
        // Three sources together: what people bring as default_bg, the items from above and the
        // names that the program uses by itself.
        foreach (var id in Rows<chara_mast_VO>().Select(static row => row.default_bg).Where(IsId).Concat(things).Concat([
            OutGameConst.mypageBackground_hiru, OutGameConst.mypageBackground_yoru, OutGameConst.loginBonusBackgroundId,
            OutGameConst.loginBonusFrontBackgroundId, OutGameConst.bg_ShopName, OutGameConst.bg_ShopFrontName, OutGameConst.bg_ExchangeName,
            OutGameConst.bg_AccName, OutGameConst.bg_AccFrontName, OutGameConst.bg_ArcName, OutGameConst.pvpScreenShotBackground, "bg_black",
        ]).Distinct())
        {
            // With 1334 pixels and no label a missing background becomes a landscape; its
            // thumbnail, only 256 wide, becomes a plate.
            Picture(AssetRules.Background.AssetName(id), "backgrounds", "", 1334, 750);
            Picture(AssetRules.BackgroundThumbnail.AssetName(id), "backgrounds", "", 256, 144);
        }
        // These are templates and not pictures, so a missing one is an empty object.
        foreach (var id in (string[])[OutGameConst.mypage3DBackground_hiru, OutGameConst.mypage3DBackground_yoru])
            Template(AssetRules.Background3D.AssetName(id), "moving backgrounds");
    }

    void Stories()
    {
        foreach (var id in Rows<chara_story_condition_mast_VO>().Select(static row => row.scenario_id)
            .Concat(Rows<battle_quest_mast_VO>().SelectMany(static row => row.scenario_id)).Where(IsId))
            Add(nameof(DataAsset), ResourceUtil.GroupOfStory(id) is { } group
                ? AssetRules.StoryInGroup.AssetName(group, id) : AssetRules.Story.AssetName(id), "stories");
    }

    void Menus()
    {
        // The label is the id of the image, so a plate shows which page is still to be made.
        foreach (var image in Rows<tutorial_outgame_mast_VO>().Select(static row => row.image).Where(IsId))
            Picture(AssetRules.TutorialImage.AssetName(image), "help pages", image, 960, 540);
        // Each category is paired with each rarity, whether or not a table has such a title, and
        // each pair has a large and a small icon.
        foreach (var category in ResourceUtil.m_AwardCategories)
            foreach (var rarity in ResourceUtil.m_AwardRarities)
            {
                Picture(AssetRules.Award.AssetName(category, rarity, "icon", $"award_{category}_{rarity}"), "title icons", "", 320, 96);
                Picture(AssetRules.Award.AssetName(category, rarity, "mini_icon", $"award_small_{category}_{rarity}"), "title icons", "", 64, 64);
            }
        foreach (var row in Rows<request_type_mast_VO>())
        {
            Picture(AssetRules.RequestTypeInSlot.AssetName(row.request_type_id), "request pictures", row.request_type_name, 192, 192);
            Picture(AssetRules.RequestTypeInList.AssetName(row.request_type_id), "request pictures", row.request_type_name, 192, 192);
            Picture(AssetRules.RequestBackground.AssetName(row.request_type_id), "request pictures", "", 1334, 750);
        }
        // The list of all types has a background of its own, which no row of the table names.
        Picture(AssetRules.RequestBackground.AssetName("type_list"), "request pictures", "", 1334, 750);
        foreach (var row in Rows<event_control_mast_VO>())
        {
            // The last argument names the picture of the content server that shows the same, here
            // one for each event.
            Picture(AssetRules.EventChapter.AssetName(row.event_id), "event pictures", row.event_name, 640, 200, "event/" + row.event_id);
            // Backgrounds are shared by events of one type: an event_type of E1 leads to
            // event/place_E1, while E5 leads to event/place_lord, the same picture that the boss
            // background below uses for every event.
            Picture(AssetRules.EventBackground.AssetName(row.event_id), "event pictures", "", 1334,
                750, "event/place_" + (row.event_type == GrowingLord ? "lord" : row.event_type));
            Picture(AssetRules.EventBossBackground.AssetName(row.event_id), "event pictures", "", 1334, 750, "event/place_lord");
        }
        // Many achievements belong to one control id, and one banner serves them all.
        foreach (var row in Rows<achievement_mast_VO>().DistinctBy(static row => row.event_achievement_control_id)
            .Where(static row => IsId(row.event_achievement_control_id)))
            Picture(AssetRules.MissionBanner.AssetName(row.event_achievement_control_id),
                "mission banners", "", 640, 160, "mission/" + row.event_achievement_control_id);
        // Ten pictures with the numbers 0 to 9, wanted whatever the tables hold.
        for (var group = 0; group < 10; group++)
            Picture(AssetRules.ItemOmake.AssetName($"item_omake_{group}"), "shop extras", "おまけ", 192, 96);
        // These pages ship with the program.
        foreach (var (rule, screen) in new[] { (AssetRules.StoryScreen, "AdventureUI"), (AssetRules.UserInfoScreen, "UserInfoPage"),
            (AssetRules.QuestInfoScreen, "QuestInfo"), (AssetRules.ArchiveScreen, "Archive"), (AssetRules.BattleScreen, "Battle") })
            Template(rule.AssetName(screen), WantedAsset.Empty);
    }

    /// <summary>The kind of event whose page shows its lord and no place besides.</summary>
    const string GrowingLord = "E5";

    /// <summary>
    /// Covers the gacha with its banners, fields and effects, and the effects shown when an
    /// accessory is made.
    /// </summary>
    void Draws()
    {
        foreach (var row in Rows<gacha_control_mast_VO>())
        {
            // The banner has its own served picture; the two below share the one under gacha/top,
            // though they differ in size.
            Picture(AssetRules.GachaBanner.AssetName(row.gacha_control_id), "gacha pictures", row.name, 640, 200, "gacha/banner/" + row.gacha_control_id);
            Picture(AssetRules.GachaChara.AssetName(row.gacha_control_id), "gacha pictures", row.name, 1334, 750, "gacha/top/" + row.gacha_control_id);
            Picture(AssetRules.GachaStepInfo.AssetName(row.gacha_control_id), "gacha pictures", row.name, 960, 540, "gacha/top/" + row.gacha_control_id);
        }
        // Both fields use the same five picture names in their own folders, which makes ten
        // pictures.
        foreach (var folder in (string[])["GachaGold", "GachaCopper"])
            foreach (var picture in (string[])["bg1", "bg6", "sakura_tex", "tourou_texture", "wood_tex_02"])
                Picture(AssetRules.RenditionFieldImage.AssetName(folder, picture), "gacha pictures", "", 512, 512);
        // Pairs each rule with its names. A rule whose list holds just an empty name gives a
        // single asset; an empty list would give none at all. GoldParticles stands under two rules
        // and so is wanted twice, under different names.
        var templates = from way in new (AssetRule Rule, string[] Names)[]
            {
                (AssetRules.RenditionField, ["GachaField", "GachaEventField"]),
                (AssetRules.RenditionEffect, ["mahojin_Tornado_SR", "mahojin_Tornado_UR", "mahojin_Tornado_NR", "sakura", "CopperParticles", "GoldParticles"]),
                (AssetRules.GachaDoor, [""]), (AssetRules.GachaMahojin, [""]), (AssetRules.GachaCeiling, [""]),
                (AssetRules.AccessoryMovieEffect, ["GoldParticles", "lightball", "PowerUp", "Eff_mahojin_center", "Eff_mahojin_center_light", "LightRing"]),
            }
            from name in way.Names select way.Rule.AssetName(name);
        foreach (var template in templates)
            Template(template, "gacha and craft shows");
    }
}
