/*
 * Lays out item icons and loose pictures in rows or in a grid. For the icons, Show puts a Sheet on
 * the canvas and gives it a function to fill it; the Sheet loads the tables first and then calls
 * that function, which describes icons as Samples. Add turns each Sample into an icon from the
 * shared pool and gives it its marks. The loose pictures go another way: Loose loads the tables
 * too, then asks ResourceUtil for each picture and sets it when the answer comes. Code that reads
 * a table's Asset relies on this order.
 */
using System.Collections;
using static Tomoshibi.cItemIconController;

namespace Tomoshibi.Gallery;

/// <summary>Icons of the menus, as the pool lends them. Start with --installed, or they fetch their pictures first.</summary>
static class IconScenes
{
    /// <summary>Every kind of icon with its marks and states.</summary>
    [GalleryScene]
    static void ItemIcons() => Show(static sheet =>
    {
        // Skips the first kind and pairs the others with people of the table; the shorter side
        // ends the row. The element is the kind modulo 5 plus 1, so it stays from 1 to 5 and never
        // becomes 0: kind 4 gives 5, and kind 5 gives 1 again. Three fixed people follow, for
        // status and condition.
        sheet.Row("人", [
            .. Enum.GetValues<CharacterType>().Skip(1)
                .Zip(People(),
                    static (kind, id) => new Sample(TYPE_CHARA, id, kind.ToString())
                    {
                        Kind = kind, Rarity = kind > CharacterType.SPEED ? RarityType.SR : RarityType.UR, Element = (Element)((int)kind % 5 + 1)
                    }),
            new(TYPE_CHARA, "c00130", "装備中") { Status = CharacterStatusType.Equip, Element = Element.REI },
            new(TYPE_CHARA, "c00210", "依頼・つかれ") { Status = CharacterStatusType.Request, Condition = "fatigue" },
            new(TYPE_CHARA, "c00320", "編成・るす") { Status = CharacterStatusType.Party, Condition = "left" },
        ]);
        // Skills carry a list of elements, which leads Add to the other form of Initialize.
        // Samples without a list, such as those with a count, take the form with a single element.
        sheet.Row("技", [
            new(TYPE_ACCESSORY_SKILL, "r00001", "N") { Rarity = RarityType.N, Elements = [7] },
            new(TYPE_ACCESSORY_SKILL, "r00003", "R") { Rarity = RarityType.R, Elements = [9] },
            new(TYPE_ACCESSORY_SKILL, "r00006", "SR") { Rarity = RarityType.SR, Elements = [1] },
            new(TYPE_ACCESSORY_SKILL, "r00009", "UR・いくつもの光") { Rarity = RarityType.UR, Elements = [7, 4] },
            new(TYPE_ACCESSORY_SKILL, "r00901", "鍛え") { Rarity = RarityType.R, Count = 12 },
            new(TYPE_ACCESSORY_SKILL, "r00903", "打直し") { Rarity = RarityType.UR, Count = 9999 },
            new(TYPE_ACCESSORY_SKILL, "r00002", "つかえない") { Rarity = RarityType.SR, Elements = [7], IsDisabled = true },
            new(TYPE_ITEM_CONSUME, "nothing", "まだ来ない"),
        ]);
        // The same r00107 comes three times, as it is, without resonance and disabled, so that
        // these states can be compared on one picture. The count of 10000 is one more than the
        // highest among the skills and shows a label of five digits.
        sheet.Row("装具", [
            new(TYPE_ACCESSORY_EQUIP, "r00101", "N") { Rarity = RarityType.N },
            new(TYPE_ACCESSORY_EQUIP, "r00103", "R") { Rarity = RarityType.R, Element = Element.GI, Kind = CharacterType.BOW },
            new(TYPE_ACCESSORY_EQUIP, "r00105", "SR") { Rarity = RarityType.SR, Element = Element.CHI },
            new(TYPE_ACCESSORY_EQUIP, "r00107", "UR・共鳴") { Rarity = RarityType.UR, Element = Element.JIN, Kind = CharacterType.TANK },
            new(TYPE_ACCESSORY_EQUIP, "r00107", "共鳴なし") { Rarity = RarityType.UR, Element = Element.JIN, IsSilent = true },
            new(TYPE_ACCESSORY_EQUIP, "r00902", "鍛え") { Rarity = RarityType.R, Count = 3 },
            new(TYPE_ACCESSORY_EQUIP, "r00904", "打直し") { Rarity = RarityType.UR, Count = 10000 },
            new(TYPE_ACCESSORY_EQUIP, "r00107", "つかえない") { Rarity = RarityType.UR, Element = Element.JIN, IsDisabled = true },
        ]);
        // The counts run from one digit to six, with 99999 and 100000 side by side where the label
        // grows. The award's id is taken from the first row of its table, which is possible
        // because this function runs only after the tables are loaded.
        sheet.Row("もの", [
            new(TYPE_ITEM_OTHER, "itm10001", "素材 N") { Rarity = RarityType.N, Count = 1 },
            new(TYPE_ITEM_OTHER, "itm10003", "素材 SR") { Rarity = RarityType.SR, Count = 120 },
            new(TYPE_ITEM_OTHER, "itm70001", "そのほか") { Rarity = RarityType.UR, Count = 12345 },
            new(TYPE_ITEM_GIFT, "itm20002", "おくりもの") { Count = 8 },
            new(TYPE_ITEM_COSTUME, "cos0013001", "服"),
            new(TYPE_ITEM_BG, "bg010100", "景色"),
            new(TYPE_ITEM_CONSUME, "itm30001", "つかうもの") { Count = 40 },
            new(TYPE_ITEM_CONSUME, "itm40001", "灯心") { Count = 9998 },
            new(TYPE_CURRENCY, "gold_coin", "お金") { Count = 99999 },
            new(TYPE_CURRENCY, "silver_coin", "お金") { Count = 100000 },
            new(TYPE_CURRENCY, "copper_coin", "おくりもの帳") { Count = 5000, IsLoginBonus = true },
            new(TYPE_AWARD, award_mast_proxy.Asset!.elements[0].award_id, "称号"),
        ]);
    });

    /// <summary>Every thing of the tables.</summary>
    [GalleryScene]
    static void AllItems() => Show(static sheet => sheet.Grid([
        .. item_mast_Proxy.Asset!.elements.Select(static row =>
            new Sample(GetIconType(row.icon_type, false), row.item_id, row.name) { Rarity = (RarityType)row.rarity }),
        .. accessory_mast_Proxy.Asset!.elements.Select(static row =>
            new Sample(GetIconType("accessory", row.accessory_type == "equ"), row.accessory_id, row.accessory_name) { Rarity = (RarityType)row.rarity }),
    ]));

    /// <summary>The pictures that stand alone, in the sizes of their screens.</summary>
    [GalleryScene]
    static void LooseIcons()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        canvas.Add<Loose>();
    }

    sealed class Loose : Component
    {
        /// <summary>
        /// Number of rows placed so far; it gives the height of the next one.
        /// </summary>
        int rows;

        protected override void Start() => StartRoutine(Run());

        IEnumerator Run()
        {
            // Must come first: the rows below read the Asset of several tables without a check for
            // null.
            yield return LoaderScenes.LoadTables();
            // Effects without an icon are left out, and those that share an icon show it once.
            Row("効果", 64, battle_buff_mast_Proxy.Asset!.elements.Select(static row => row.icon_id).Where(static icon => icon.Length > 0).Distinct(),
                ResourceUtil.LoadBuffIconImage);
            // The same pictures again at half the size, under an empty title, to compare with the
            // row above.
            Row("", 32, battle_buff_mast_Proxy.Asset.elements.Select(static row => row.icon_id).Where(static icon => icon.Length > 0).Distinct(),
                ResourceUtil.LoadBuffIconImage);
            Row("戦いの技", 64, accessory_mast_Proxy.Asset!.elements.Where(static row => row.accessory_type == "skl")
                .Select(static row => row.battle_icon_id).Distinct(), ResourceUtil.LoadAccessoryBattleIconImage);
            // Row knows its pictures by string ids, so the numbers are written as strings and
            // parsed back for the loader. A texture that didn't come is answered with null instead
            // of being wrapped in a sprite.
            Row("灯編み", 64, new[] { "1", "2", "3", "4", "5", "6", "100" },
                static (set, answer) => ResourceUtil.LoadCharaReviseIconImage("sta", uint.Parse(set, System.Globalization.CultureInfo.InvariantCulture),
                    texture => answer(texture is null ? null : new(texture))));
            Row("依頼", 72, request_type_mast_Proxy.Asset!.elements.Select(static row => row.request_type_id).Distinct(),
                static (id, answer) => ResourceUtil.LoadRequestTypeImageInSlot(id, texture => answer(texture is null ? null : new(texture))));
            // This loader answers with two values, of which only the sprite is passed on, to fit
            // the one answer that Row expects.
            Row("称号", 72, award_mast_proxy.Asset!.elements.Select(static row => row.award_id),
                static (id, answer) => ResourceUtil.LoadAwardIconImage(id, (sprite, _) => answer(sprite)));
            Row("", 48, award_mast_proxy.Asset.elements.Select(static row => row.award_id), ResourceUtil.LoadAwardMiniIconImage);
            Row("おまけ", 64, Enumerable.Range(0, 10).Select(static key => key.ToString(System.Globalization.CultureInfo.InvariantCulture)),
                static (key, answer) => ResourceUtil.LoadItemOmakeSprite(int.Parse(key, System.Globalization.CultureInfo.InvariantCulture), answer, false));
            // Takes at most 17, the most that fit at full size: 1140 divided by 17 is about 67,
            // still more than the size of 64.
            Row("影", 64, enemy_mast_Proxy.Asset!.elements.Select(static row => row.enemy_id).Take(17),
                static (id, answer) => ResourceUtil.LoadEnemyIconImage(id, texture => answer(texture is null ? null : new(texture))));
        }

        /// <summary>
        /// Places one row of pictures and starts their loading. Rows are 80 apart from 330
        /// downward, so the ninth lies at -310.
        /// </summary>
        void Row(string title, float size, IEnumerable<string> ids, Action<string, Action<Sprite?>> load)
        {
            var y = 330f - rows++ * 80f;
            Build.Label(Node, title, -610, y, 20).Node.SetSize(110f);
            // Made into an array because the count is needed before the loop, and so that the
            // query runs once.
            var all = ids.ToArray();
            // Long rows are squeezed into a width of 1140. Thirty ids at size 64 get a step of 38
            // instead of 72, and the next line shrinks the pictures to 38 so that they touch
            // without overlapping. With no ids the division of floats gives infinity, the step
            // stays at size plus 8 and the loop places nothing.
            var step = Math.Min(size + 8f, 1140f / all.Length);
            size = Math.Min(size, step);
            foreach (var (index, id) in all.Index())
            {
                // The image stands before its picture is there, and the callback holds on to this
                // very image. Answers may thus come late or in another order without landing in
                // the wrong place.
                var image = Build.Image(Node, null, -520 + index * step, y, size, size, id);
                load(id, sprite => image.Sprite = sprite);
            }
        }
    }

    /// <summary>
    /// Ids of people in the order of the table, each once even if several rows carry it. Needs the
    /// table to be loaded when called.
    /// </summary>
    static IEnumerable<string> People() => chara_mast_Proxy.Asset!.elements.Select(static row => row.chara_id).Distinct();

    static void Show(Action<Sheet> fill)
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        // Fill is set right after the Sheet is added, before its routine gets to call it.
        canvas.Add<Sheet>().Fill = fill;
    }

    /// <summary>
    /// What one icon is to show. Values left out fall back to rarity N, the condition "normal" and,
    /// for the others, the zero value of their type.
    /// </summary>
    sealed record Sample(int Type, string Id, string Caption)
    {
        public RarityType Rarity { get; init; } = RarityType.N;
        public Element Element { get; init; }
        /// <summary>
        /// Null means that Element is used instead. A list that is present, even an empty one,
        /// takes its place.
        /// </summary>
        public uint[]? Elements { get; init; }
        public CharacterType Kind { get; init; }
        public CharacterStatusType Status { get; init; }
        public string Condition { get; init; } = "normal";
        /// <summary>
        /// Zero leaves the icon without a count, since Add sets one only above zero.
        /// </summary>
        public int Count { get; init; }
        public bool IsDisabled { get; init; }
        public bool IsSilent { get; init; }
        public bool IsLoginBonus { get; init; }
    }

    sealed class Sheet : Component
    {
        public Action<Sheet> Fill = null!;
        int rows;

        protected override void Start() => StartRoutine(Run());

        /// <summary>
        /// Waits for the tables and only then calls Fill, so the fill functions may read them
        /// freely.
        /// </summary>
        IEnumerator Run()
        {
            yield return LoaderScenes.LoadTables();
            Fill(this);
        }

        /// <summary>
        /// Rows are 184 apart from 290 downward, so a fourth one lies at -262. Icons are 102 apart,
        /// which puts the twelfth at 592. Nothing wraps, so a longer row would run on to the right.
        /// </summary>
        public void Row(string title, Sample[] samples)
        {
            var y = 290f - rows++ * 184f;
            Build.Label(Node, title, -625, y, 24).Node.SetSize(80f);
            foreach (var (index, sample) in samples.Index())
                Add(sample, -530 + index * 102f, y, 0.72f);
        }

        public void Grid(Sample[] samples)
        {
            foreach (var (index, sample) in samples.Index())
                Add(sample, -600 + index % 13 * 100f, 320 - index / 13 * 118f, 0.62f);
        }

        void Add(Sample sample, float x, float y, float scale)
        {
            var place = Build.Place(Node, sample.Id, x, y, 136, 136);
            // The scale acts on the place, so the icon and the caption below it shrink together.
            // At 0.72 the 136 of the place become about 98, just under the step of 102 in a row;
            // at 0.62 they become about 84, under the 100 of the grid.
            place.LocalScale = new(scale, scale, 1f);
            // The icon is asked from the pool for this place, then set up. Count, disabled colour
            // and resonance come after Initialize, as changes to the icon it has made ready.
            var icon = SA.m_ItemIconPoolCtrl.Request(place);
            if (sample.Elements is { } elements)
                icon.Initialize(sample.Type, sample.Id, null, sample.Rarity, elements, sample.Kind, sample.Status, "", sample.Condition, sample.IsLoginBonus);
            else
                icon.Initialize(sample.Type, sample.Id, null, sample.Rarity, sample.Element,
                    sample.Kind, sample.Status, "", sample.Condition, sample.IsLoginBonus);
            if (sample.Count > 0)
                icon.SetItemCount(sample.Count, sample.IsLoginBonus);
            if (sample.IsDisabled)
                icon.SetDisabledColor(true);
            if (sample.IsSilent)
                icon.SetResonanceEnabled(false);
            // The middle of the caption lies at -82, which is 14 below the lower edge of the place
            // at -68.
            Build.Label(place, sample.Caption, 0, -82, 20).Node.SetSize(150f);
        }
    }
}
