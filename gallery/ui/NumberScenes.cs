/*
 * Gallery scenes for sprite digits and for the small icons that show one value. Numbers copies a
 * ready layout, finds each sample's node by name and either gives it a fixed value or attaches
 * Running, which advances its time on each update. SmallIcons lays out its rows by arithmetic on
 * an index. The row of currencies is left to a component of its own, because it has to wait in a
 * routine until the tables are loaded.
 */
using Tomoshibi.BattleDefine;

namespace Tomoshibi.Gallery;

static class NumberScenes
{
    /// <summary>
    /// Name is the path looked up in the copied layout, so the two must agree. A negative value
    /// marks a sample that runs with the clock, and an empty caption gets no label.
    /// </summary>
    static readonly (string Name, string Caption, int Value)[] samples =
    [
        ("Count", "数", 1234), ("Comma", "くぎり", 987654321), ("Zeros", "ゼロつき", 7), ("Clock", "時計", -1), ("Watch", "百分の一秒", -1), ("Short", "短い時計", -1),
        ("Left", "左", 345), ("Center", "まん中", 12345), ("Right", "右", 345), ("Steps", "ことばつき", 27), ("Damage/Shadow", "色と影", 10890), ("Damage/Front", "", 10890),
    ];

    /// <summary>Pictures of digits in every form; some count.</summary>
    [GalleryScene]
    static void Numbers()
    {
        var screen = Build.Copy("gallery/numbers", Build.Canvas());
        foreach (var (name, caption, value) in samples)
        {
            var number = screen.Find(name)!.Get<SpriteNumber>()!;
            if (value < 0)
                number.Node.Add<Running>();
            else
                number.Value = value;
            // Numbers left of the middle get their label at -600, the others at 30. A name with a
            // slash is a nested node whose position counts from its parent, so the height is taken
            // from the parent.
            if (caption.Length > 0)
                Build.Label(screen, caption, number.Node.AnchoredPosition.X < 0f ? -600 : 30,
                    (name.Contains('/') ? number.Node.Parent! : number.Node).AnchoredPosition.Y, 20).Node.SetSize(140f);
        }
    }

    sealed class Running : Component
    {
        float time = 62.2f;

        /// <summary>
        /// One sum is both kept and shown: with a delta of 0.1 the first update shows 62.3.
        /// </summary>
        protected override void Update() => Get<SpriteNumber>()!.Time = time += Clock.Delta;
    }

    /// <summary>The icons that show one value.</summary>
    [GalleryScene]
    static void SmallIcons()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        Build.Label(canvas, "攻めの光", -560, 250);
        // The enum's number serves as the column, so a gap in the values would leave a gap in the
        // row.
        foreach (var element in Enum.GetValues<ATTACK_ELEMENT>())
            AddAttack(element, (int)element, element == ATTACK_ELEMENT.max ? "なし" : element.ToString());
        Build.Label(canvas, "人の光", -560, 60);
        // GetValues sorts by value, so this drops the member with the highest one.
        foreach (var element in Enum.GetValues<Element>().SkipLast(1))
        {
            var icon = PrefabHolder.InstantiatePrefabTo<ElementIconCtrl>("common/element_icon",
                Build.Place(canvas, "Element", -440 + (int)element * 72, 60, 48, 48));
            icon.Init(element);
            Build.Label(canvas, element.ToString(), -440 + (int)element * 72, 20, 14);
        }
        Build.Label(canvas, "めずらしさ", -560, -100);
        // Columns follow the position in the list here, while Init gets the enum's own number.
        foreach (var (index, rarity) in Enum.GetValues<RarityType>().Index())
            PrefabHolder.InstantiatePrefabTo<RarityIconCtrl>("common/rarity_icon",
                Build.Place(canvas, "Rarity", -440 + index * 90, -100, 48, 48)).Init((int)rarity);
        Build.Label(canvas, "お金", -560, -220);
        canvas.Add<Currencies>();

        void AddAttack(ATTACK_ELEMENT element, int index, string caption)
        {
            // Index 2 gives x = -440 + 144 = -296. The normal icon stands at 250, the disabled one
            // at 160 and the caption between them at 206.
            var (x, y) = (-440 + index * 72, 250);
            foreach (var isDisabled in (bool[])[false, true])
            {
                var icon = AttributeElementIconCtrl.Instance(Build.Place(canvas, "Attack", x, isDisabled ? y - 90 : y, 48, 48));
                // The member max stands for no element, so the icon gets null.
                icon.Init(element == ATTACK_ELEMENT.max ? null : element);
                icon.SetDisabledColor(isDisabled);
            }
            Build.Label(canvas, caption, x, y - 44, 14);
        }
    }

    sealed class Currencies : Component
    {
        protected override void Start() => StartRoutine(Run());

        System.Collections.IEnumerator Run()
        {
            yield return LoaderScenes.LoadTables();
            // The amounts are 40, 52, 64 and 76, so each icon can be told from its neighbours.
            foreach (var (index, id) in new[] { OutGameConst.gold_coin, OutGameConst.silver_coin,
                OutGameConst.copper_coin, OutGameConst.exchange_ticket }.Index())
                PrefabHolder.InstantiatePrefabTo<CurrencyIconCtrl>("common/currency_icon", Build.Place(Node, id, -440 + index * 90, -220, 48, 48))
                    .Init(id, 40 + index * 12, null);
        }
    }
}
