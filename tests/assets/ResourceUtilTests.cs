/*
 * Checks the asset loaders against built content, which a server started for the test hands to a
 * client with an empty data folder. The constructor brings the client up in the order it depends
 * on: server, asset version, bundle manager, tables, pools. The tests walk the loaded tables and
 * pass each loader a callback made by Wanted or Named. Those put a label into open at the request
 * and take it out at the answer, and a null answer also goes into missing. A test steps the stage
 * until open is empty and then judges missing, so one run reports the whole list of failures.
 */
using Tomoshibi.App;
using Tomoshibi.Backend;
using Tomoshibi.BattleDefine;
using Tomoshibi.Tables;

namespace Tomoshibi.Tests;

/// <summary>The loaders, on a new device, with all that the content build has made for the server.</summary>
public sealed class ResourceUtilTests : Stage
{
    readonly string folder = Directory.CreateTempSubdirectory("tomoshibi-loaders-").FullName;
    readonly GameServer server;
    /// <summary>
    /// Labels of requests still waiting for an answer, and of those answered with null. Labels may
    /// repeat, which is why open is a list and no set: the costume loop starts with the person's
    /// own id, so "bust {id}" and "face {id}" are entered twice and must be taken out twice.
    /// </summary>
    readonly List<string> open = [], missing = [];

    public ResourceUtilTests()
    {
        // Set before anything is loaded, so that downloads land in the new folder and nothing is
        // found there from an earlier run.
        Files.DataFolder = folder;
        // Task.Run starts the server away from the test's synchronization context. Blocking on
        // GetResult here could otherwise hold up the very continuations it waits for.
        server = Task.Run(() => GameServer.Start(new()
        {
            DataFolder = Path.Combine(folder, "server"), ContentFolder = Path.Combine(Resources.Folder, "server"),
            Settings = new Dictionary<string, string> { ["api.aesKey"] = "017084042003091069118065021108009070088027055112", ["api.passcode"] = "x" },
        })).GetAwaiter().GetResult();
        // The address and the asset version are known only from the running server, and
        // mfUpdateAssetVersion below needs both.
        ServerSettings.Set("content", server.Url + "/content");
        SVO.fileListName = server.AssetVersion;
        ExcelMasterUtil.mfLoadInternalAll();
        GlimmetSystem.Library = new GlimmetLibrary();
        Node.Copy(Templates.Find("scene/root")!);
        SA.m_AssetBundleManager.mfUpdateAssetVersion();
        // The tables are fetched once the bundle manager stands by. Both calls merely start the
        // work; Until steps the stage until it is done.
        Until(SA.m_AssetBundleManager.mfIsStandby);
        ExcelMasterUtil.mfLoadAll();
        Until(ExcelMasterUtil.mfIsLoadAllFinish);
        SA.poolDictionaryCtrl.Init();
    }

    public override void Dispose()
    {
        // Static state outlives this object, so the version and the pools are reset, or the next
        // test would begin with what this one has loaded.
        SVO.fileListName = null;
        SA.poolDictionaryCtrl.Init();
        Task.Run(async () => await server.DisposeAsync()).GetAwaiter().GetResult();
        // The server keeps its data below this folder, so it is shut down first.
        Directory.Delete(folder, recursive: true);
        base.Dispose();
    }

    /// <summary>The others are orders to the camera or the place.</summary>
    static bool IsLoaded(effect_VO row) =>
        row.effect_id is not "null" && new BattleEffectData(row, 0, 0) is { IsEffect: true, IsCamera: false, IsGimmick: false };

    /// <summary>
    /// Asks for what the rows name and waits once at the end, so the loads overlap. A load that
    /// yields nothing doesn't stop the rest: its label is noted in missing, and the final assertion
    /// shows them together.
    /// </summary>
    [Fact]
    public void Everything_that_the_tables_name_can_be_loaded()
    {
        foreach (var person in chara_mast_Proxy.Asset!.elements)
        {
            // The loaders of small figures take a CharaVO instead of an id, so one is put together
            // from the table row with just the id and the row itself.
            var (id, vo) = (person.chara_id, new CharaVO { chara_id = person.chara_id, m_chara_mast_VO = person });
            ResourceUtil.LoadMiniChara(vo, Wanted<Node>($"figure {id}"));
            ResourceUtil.LoadMiniCharaLight(vo, Wanted<Node>($"light figure {id}"));
            ResourceUtil.LoadCharaCutin(id, Wanted<Node>($"cut-in {id}"));
            ResourceUtil.LoadCutinCharaImage(id, Wanted<Texture>($"cut-in picture {id}"));
            ResourceUtil.LoadCharaIconSprite(id, Wanted<Sprite>($"icon {id}"), false);
            ResourceUtil.LoadBustupCharaImage(id, Wanted<Texture>($"bust {id}"));
            // The text "null", not a null reference, stands in the place of the costume here. The
            // tables write an absent name the same way, as IsLoaded shows for effects.
            ResourceUtil.LoadCharaFaceImage(id, "null", Wanted<Texture>($"face {id}"));
            ResourceUtil.LoadCharaPoseImage(id, Wanted<Texture>($"pose {id}"));
            ResourceUtil.LoadCharaProfileImage(id, Wanted<Texture>($"profile {id}"));
            ResourceUtil.LoadCharaProfileSerifImage(id, Wanted<Texture>($"words {id}"));
            ResourceUtil.LoadGachaInfoProductImage("H", id, Wanted<Sprite>($"product {id}"));
            ResourceUtil.LoadBattleExtraUIPrefab(id, Wanted<Node>($"overlay {id}"));
            ResourceUtil.LoadAdventureChar(id, Named<Texture>(id, $"portrait {id}"));
            // The id goes first because a person's usual look is loaded under it like a costume.
            // With costume_id "x,y" the loop runs for id, x and y.
            foreach (var costume in (string[])[id, .. person.costume_id.Split(',')])
            {
                ResourceUtil.LoadBustupCharaImage(id, costume, Wanted<Texture>($"bust {costume}"));
                ResourceUtil.LoadCharaFaceImage(id, costume, Wanted<Texture>($"face {costume}"));
                ResourceUtil.LoadCostumeThumbnailSprite(id, costume, Wanted<Sprite>($"thumbnail {costume}"));
                // Two loads in a row: the illustration is asked for by the name of the data file,
                // which is known only when that file has arrived. Hence the second request is made
                // inside the first one's answer.
                ResourceUtil.LoadPSB(costume + "psb", file =>
                {
                    Wanted<DataAsset>($"illustration data {costume}")(file);
                    ResourceUtil.LoadEmoteAsset(file!.Name, Wanted<Illustration>($"illustration {costume}"));
                }, null);
            }
            ResourceUtil.LoadBackground(person.default_bg, Wanted<Sprite>($"background of {id}"), true);
        }
        // An enemy's figure comes from one of two loaders, chosen by whether its anime_id is that
        // of a gimmick. The cast gives both methods one delegate type, so that the chosen one can
        // be called with the same arguments.
        foreach (var row in enemy_mast_Proxy.Asset!.elements)
        {
            ResourceUtil.LoadEnemyIconImage(row.enemy_id, Wanted<Texture>($"icon {row.enemy_id}"));
            (enemy_mast_Proxy.IsGimmickId(row.anime_id)
                ? (Action<string, Action<Node?>>)ResourceUtil.LoadBattleGimmickPrefab
                : ResourceUtil.LoadBattleEnemyImagePrefab)(row.anime_id, Wanted<Node>($"figure {row.enemy_id}"));
        }
        foreach (var row in item_mast_Proxy.Asset!.elements)
        {
            ResourceUtil.LoadItemIconSprite(row.item_id, Wanted<Sprite>($"icon {row.item_id}"), "", false);
            // This loader hands back the id along with the picture, so Named also checks that the
            // answer belongs to the request.
            ResourceUtil.LoadItemIconImagePool(row.item_id, Named<Texture>(row.item_id, $"icon alone {row.item_id}"));
        }
        foreach (var currency in (string[])["gold_coin", "silver_coin", "copper_coin", "exchange_ticket"])
            ResourceUtil.LoadItemIconSprite(currency, Wanted<Sprite>($"icon {currency}"), "", false);
        foreach (var row in accessory_mast_Proxy.Asset!.elements)
        {
            ResourceUtil.LoadAccessoryIconSprite(row.accessory_id, Wanted<Sprite>($"icon {row.accessory_id}"), false);
            ResourceUtil.LoadAccessoryBattleIconImage(row.battle_icon_id, Wanted<Sprite>($"battle icon {row.battle_icon_id}"));
        }
        // An empty icon_id means a buff without a picture, for which there is nothing to load.
        foreach (var row in battle_buff_mast_Proxy.Asset!.elements.FindAll(static row => row.icon_id.Length > 0))
            ResourceUtil.LoadBuffIconImage(row.icon_id, Wanted<Sprite>($"buff icon {row.icon_id}"));
        // Several rows may share an effect_id, and one load for each id is enough. IsLoaded leaves
        // out the rows that have no template to load.
        foreach (var row in effect_Proxy.Asset!.elements.Where(IsLoaded).DistinctBy(static row => row.effect_id))
            ResourceUtil.LoadBattleEffectPrefab(row.effect_id, Named<Node>(row.effect_id, $"effect {row.effect_id}"), true);
        foreach (var row in award_mast_proxy.Asset!.elements)
        {
            ResourceUtil.LoadAwardIconImage(row.award_id, (sprite, _) => Wanted<Sprite>($"icon {row.award_id}")(sprite));
            ResourceUtil.LoadAwardMiniIconImage(row.award_id, Wanted<Sprite>($"small icon {row.award_id}"));
        }
        foreach (var row in request_type_mast_Proxy.Asset!.elements)
        {
            ResourceUtil.LoadRequestTypeImageInSlot(row.request_type_id, Wanted<Texture>($"slot {row.request_type_id}"));
            ResourceUtil.LoadRequestTypeImageInList(row.request_type_id, Wanted<Texture>($"list {row.request_type_id}"));
        }
        foreach (var place in (string[])[OutGameConst.mypageBackground_hiru, OutGameConst.mypageBackground_yoru, OutGameConst.loginBonusBackgroundId,
            OutGameConst.loginBonusFrontBackgroundId, OutGameConst.bg_ShopName, OutGameConst.bg_ShopFrontName, OutGameConst.bg_ExchangeName,
            OutGameConst.bg_AccName, OutGameConst.bg_AccFrontName, OutGameConst.bg_ArcName, OutGameConst.pvpScreenShotBackground])
            ResourceUtil.LoadBackground(place, Wanted<Sprite>($"background {place}"), true);
        foreach (var place in (string[])[OutGameConst.mypage3DBackground_hiru, OutGameConst.mypage3DBackground_yoru])
            ResourceUtil.Load3DBackground(place, Wanted<Node>($"place {place}"), false);
        foreach (var row in chara_story_condition_mast_Proxy.Asset!.elements.FindAll(static row => row.scenario_id.Length > 0))
            ResourceUtil.LoadAdventureScript(row.scenario_id, Wanted<DataAsset>($"story {row.scenario_id}"));
        // Taken from the enum, so that a rarity added later is tested without a change here.
        foreach (var rarity in Enum.GetValues<RarityType>())
            ResourceUtil.LoadGachaTornado(rarity, Wanted<Node>($"tornado {rarity}"));
        // Loaders without a key are gathered as method groups. Their labels come from
        // load.Method.Name, which would be a generated name if a lambda were put into the list.
        foreach (var load in (Action<Action<Node?>>[])[ResourceUtil.LoadGachaScatterCherryBlossom, ResourceUtil.LoadGachaRenditionDoorSpineObject,
            ResourceUtil.LoadGachaRenditionMahojinSpineObject, ResourceUtil.LoadGachaCeilingRenditionPrefab, ResourceUtil.LoadAccessoryMovieSakuraParticle,
            ResourceUtil.LoadAccessoryMovieLightBall, ResourceUtil.LoadAccessoryMoviePowerUp, ResourceUtil.LoadAccessoryMovieFlashEffect,
            ResourceUtil.LoadAccessoryMovieFieldEffect, ResourceUtil.LoadAccessoryMovieLightRingEffect])
            load(Wanted<Node>(load.Method.Name));

        // Until fails if an answer stays out, Wanted fails at a second one, and missing holds the
        // null ones. Together they demand exactly one real asset for each label in open.
        Until(() => open.Count == 0);
        Assert.Empty(missing);
    }

    /// <summary>
    /// A loader has to answer even when it has nothing to give, or whoever waits for it would wait
    /// for ever. The counts tell the two ways apart: seven null answers come within the call
    /// itself, two more after some steps, which makes nine.
    /// </summary>
    [Fact]
    public void What_is_missing_or_at_hand_is_answered_once_too()
    {
        // At once: no bundle is asked for these.
        ResourceUtil.LoadAwardIconImage("no award", (sprite, id) => Wanted<Sprite>(id)(sprite));
        ResourceUtil.LoadRequestTypeImageInSlot("no type", Wanted<Texture>("slot"));
        ResourceUtil.LoadSalvageAreaGrayIcon("1", Wanted<Texture>("area"));
        ResourceUtil.LoadGachaInfoProductImage("I", "itm10001", Wanted<Sprite>("product"));
        ResourceUtil.LoadBattlePrefab("NoSuchScreen", Named<Node>("NoSuchScreen", "screen"), false);
        // The first file exists on the device but can't be read as a picture, the second doesn't
        // exist at all. Both must give null at once instead of throwing.
        Files.WriteWhole(LocalFileManager.getFilePath("banners/broken.png"), "no picture"u8.ToArray());
        ResourceUtil.LoadServerAssetImage("", "broken.png", "banners", Wanted<Texture>("broken picture"));
        ResourceUtil.LoadServerAssetImage("", "other.png", "nowhere", Wanted<Texture>("no picture"));
        Assert.Empty(open);
        Assert.Equal(7, missing.Count);

        // Later: the bundle is there, but not that in it; and a resource of another class.
        ResourceUtil.LoadBattleExtraUIImage("c00130", "_nothing", Wanted<Sprite>("overlay picture"));
        ResourceUtil.LoadUIPrefab("ui/coin", Wanted<Node>("a picture as template"));
        // Both still being open proves that these requests went the long way and were not turned
        // down at once.
        Assert.Equal(2, open.Count);
        Until(() => open.Count == 0);
        Assert.Equal(9, missing.Count);

        // People whom no table has show somebody's icon, and it is kept as that person's.
        Sprite? first = null, second = null;
        // The sprite is kept only if the answer carries the id that was asked for. An answer under
        // the id of the person whose icon is borrowed would leave first null, and Until would
        // fail.
        ResourceUtil.LoadCharaIconSpriteWithCheck("c99999", (sprite, id) => first = id == "c99999" ? sprite : null, true);
        Assert.Null(first);
        Until(() => first is not null);
        // The borrowed icon is the one of c00130, so the same sprite lies in the pool under that
        // id. Its life is lowered here so that the next load can be seen to renew it: lifespan is
        // back at itemPoolLife afterwards. No step lies between that load and the assertion, so
        // the sprite must come straight from the pool.
        var pooled = SA.poolDictionaryCtrl.GetSprite("c00130");
        pooled.DecrementLife();
        ResourceUtil.LoadCharaIconSprite("c00130", sprite => second = sprite, false);
        Assert.Same(first, second);
        Assert.Equal(OutGameConst.itemPoolLife, pooled.lifespan);

        // The whole small figure serves as the light one.
        Node? figure = null, light = null;
        ResourceUtil.LoadMiniChara("c00130", loaded => figure = loaded);
        Until(() => figure != null);
        // Given back first, so that the light load finds a figure at hand. It answers within the
        // call and with the same node.
        MiniCharaManagerCtrl.Instance!.Return(figure);
        ResourceUtil.LoadMiniCharaLightByIdAndFileName("c00130", "c00130", loaded => light = loaded);
        Assert.Same(figure, light);
    }

    /// <summary>
    /// Collects the effect names that a battle can ask for, from the tables and from the constants,
    /// and demands a template with a BattleEffectBase for each of them.
    /// </summary>
    [Fact]
    public void Every_effect_of_a_battle_has_a_look_of_its_own()
    {
        // Names come in different shapes: hit_effect is a list with commas of which every part
        // counts, while a buff's param gives only its first part, so "x,3" yields x. Empty and
        // "null" entries are dropped, and Distinct makes one request for each name, on which the
        // count below relies.
        var buffs = battle_buff_mast_Proxy.Asset!.elements;
        var names = effect_Proxy.Asset!.elements.Where(IsLoaded).Select(static row => row.effect_id)
            .Concat(attack_Proxy.Asset!.elements.SelectMany(static row => row.hit_effect.Split(',')))
            .Concat(buffs.SelectMany(static row => (string[])[row.start_effect_id, row.effect_id]))
            .Concat(buffs.Where(static row => ((BUFF_ID)row.type).IsLoadEffectBuff()).Select(static row => row.param.Split(',')[0]))
            .Concat([Define.GUARD_EFFECT, Define.EX_GUARD_EFFECT, Define.CRITICAL_EFFECT, Define.GRAB_EFFECT, Define.GUARD_BREAK_EFFECT,
                Define.ROUND_CALL_EFFECT, Define.RARE_ENEMY_APPEAR_EFFECT, Define.RARE_ENEMY_APPEAR_EFFECT_CHANCE, Define.BOSS_APPEAR_EFFECT,
                Define.BOSS_APPEAR_BACK_EFFECT, Define.DEFENSE_APPEAR_EFFECT, Define.FOCUS_LINE_EFFECT, Define.DROP_EFFECT,
                Define.PVP_GOAL_EFFECT, Define.PVP_CONFETTI_EFFECT, Define.PVP_GOAL_FIREWORKS_EFFECT, Define.PVP_ROUND_CALL_EFFECT])
            .Where(static name => name is not (null or "" or "null")).Distinct().ToArray();
        List<string> plain = [];
        var answers = 0;
        foreach (var name in names)
            ResourceUtil.LoadBattleEffectPrefab(name, (_, template) =>
            {
                // Counted before the template is judged, so a null answer also brings the wait to
                // its end and is then listed in plain.
                answers++;
                if (template == null || template.Get<BattleEffectBase>() == null)
                    plain.Add(name);
            }, true);
        Until(() => answers == names.Length);
        Assert.Empty(plain);
    }

    /// <summary>
    /// Level 0 sets no bound, while another level leaves out the rows above it. Of the five rows
    /// below, four count at level 0; at level 2 AdventureUI, with its level 3, falls away as well
    /// and three remain.
    /// </summary>
    [Theory]
    [InlineData(0, 4)]
    [InlineData(2, 3)]
    public void Resident_templates_are_loaded_up_to_a_level_and_then_at_hand(int level, int count)
    {
        var effect = effect_Proxy.Asset!.elements.First(static row => row.effect_id.Length > 1).effect_id;
        var rows = resident_resource_mast_Proxy.Asset!.elements;
        // This is the list of the loaded table itself, so the manager reads these rows in place of
        // the built ones.
        rows.Clear();
        rows.AddRange([new() { type = 1, key = effect }, new() { type = 1, key = effect, level = 2 },
            new() { type = 3, key = "AdventureUI", level = 3 }, new() { type = 2, key = "NoSuchScreen" }, new() { type = 4, key = "?" }]);
        var resident = SA.m_ResidentResourceManager;
        var loading = resident.StartRoutine(resident.LoadAll(level));
        // The number of requests is fixed as soon as the routine has started, before any step. The
        // loaded count must reach it in spite of the screen that doesn't exist, or loading would
        // never be seen as complete.
        Assert.Equal(count, resident.GetRequestCount());
        Until(() => loading.IsDone);
        Assert.Equal(count, resident.GetLoadedCount());

        ResourceUtil.LoadBattleEffectPrefab(effect, Named<Node>(effect, "effect"), false);
        Assert.Empty(open);
        ResourceUtil.LoadAdventurePrefab("AdventureUI", Named<Node>("AdventureUI", "story screen"), false);
        // At level 0 the screen is resident and answered within the call. At level 2 it has to be
        // fetched, so its label is still open here.
        Assert.Equal(level == 0, open.Count == 0);
        Until(() => open.Count == 0);
        Assert.Empty(missing);
    }

    /// <summary>An answer that must come once, and not be missing.</summary>
    Action<T?> Wanted<T>(string what) where T : class
    {
        // Entered when the request is made, not when it is answered, so that Until knows what it
        // is waiting for.
        open.Add(what);
        return asset =>
        {
            // Remove takes out one entry and returns false when none is left, which is how an
            // answer too many is noticed.
            Assert.True(open.Remove(what), $"{what} came twice");
            if (asset is null)
                missing.Add(what);
        };
    }

    Action<string, T?> Named<T>(string name, string what) where T : class
    {
        // Made outside the lambda, so that the label is open from the request on.
        var wanted = Wanted<T>(what);
        return (answered, asset) =>
        {
            Assert.Equal(name, answered);
            wanted(asset);
        };
    }
}
