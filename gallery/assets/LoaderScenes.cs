/*
 * Loads the game's tables and shows a sample of what they name. LoadTables is the shared way in:
 * WithTables waits for it before other scenes build, and Show runs it before reading any table.
 * Pictures and figures then arrive through callbacks, in whatever order they are ready.
 */
using System.Collections;

namespace Tomoshibi.Gallery;

static class LoaderScenes
{
    /// <summary>The people and things of the tables as the game loads them. Start with --installed, or it fetches them first.</summary>
    [GalleryScene]
    static void Loaded()
    {
        var canvas = Build.Canvas();
        canvas.Add<Show>();
    }

    /// <summary>Makes the content of the tables ready, as the start of the game does.</summary>
    public static IEnumerator LoadTables()
    {
        // A version already chosen is kept; the file is read just when there is none.
        SVO.fileListName ??= PravostFileUtil.ReadAllText(Path.Combine(Resources.Folder, "server", "version"));
        SA.m_AssetBundleManager.mfUpdateAssetVersion();
        yield return null;
        while (!SA.m_AssetBundleManager.mfIsStandby())
            yield return null;
        // The packs must be on standby before this point, and the tables count as usable once
        // mfIsLoadAllFinish says so.
        SA.poolDictionaryCtrl.Init();
        ExcelMasterUtil.mfLoadAll();
        while (!ExcelMasterUtil.mfIsLoadAllFinish())
            yield return null;
    }

    sealed class Show : Component
    {
        protected override void Start() => StartRoutine(Run());

        IEnumerator Run()
        {
            yield return LoadTables();

            // Added first, so that icons and figures lie in front of it.
            var back = Build.Image(Node, null, 0, 0, 1334, 750, "Background");
            ResourceUtil.LoadBackground(OutGameConst.mypageBackground_yoru, sprite => back.Sprite = sprite, true);
            // Twelve columns 110 apart run from -605 to 605. Each turn has its own index and icon,
            // so a late callback still finds its place.
            foreach (var (index, person) in chara_mast_Proxy.Asset!.elements.Take(12).Index())
            {
                var icon = Build.Image(Node, null, -605 + index * 110, 290, 100, 100, "Icon");
                ResourceUtil.LoadCharaIconSprite(person.chara_id, sprite => icon.Sprite = sprite, true);
                ResourceUtil.LoadMiniChara(new CharaVO { chara_id = person.chara_id, m_chara_mast_VO = person }, figure =>
                {
                    figure!.SetParent(Node, keepWorldPlace: false);
                    figure.LocalPosition = new(-605 + index * 110, -110, 0);
                    figure.LocalScale = new(64f, 64f, 1f);
                });
            }
            var things = item_mast_Proxy.Asset!.elements.Where(static row => row.item_type != "cos").Select(static row => row.item_id)
                .Concat(accessory_mast_Proxy.Asset!.elements.Select(static row => row.accessory_id));
            // Three rows of 17: index 20 is column 3 of the second row, at -390, -256. Accessories
            // appear if the items leave room among the 51.
            foreach (var (index, id) in things.Take(51).Index())
            {
                var icon = Build.Image(Node, null, -624 + index % 17 * 78, -180 - index / 17 * 76, 68, 68, "Thing");
                // The first letter of the id chooses the loader, not the table it came from.
                if (id.StartsWith('r'))
                    ResourceUtil.LoadAccessoryIconSprite(id, sprite => icon.Sprite = sprite, true);
                else
                    ResourceUtil.LoadItemIconSprite(id, sprite => icon.Sprite = sprite, "", true);
            }
        }
    }
}
