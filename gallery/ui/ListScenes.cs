/*
 * Fills long lists, grids, tabs, pages and buttons to try the shared widgets by hand. Each list
 * scene copies a template, puts a Pattern row into its content, adds a Source on the same node as
 * the list and calls InitForLimited last, when pattern and Fill are set. From then on the list
 * asks the Source to fill rows by index, so few row objects stand for many entries. The other
 * scenes wire templates to callbacks that write to a label, or to a Turner that keeps dots and
 * pages in step. Canvas, Copy and Pattern do the common building.
 */
using System.Globalization;

namespace Tomoshibi.Gallery;

/// <summary>Lists without an end, each made of a few objects.</summary>
static class ListScenes
{
    /// <summary>
    /// Also the default of Source.Count, so a list shorter than this has to set its own count.
    /// </summary>
    const int Rows = 10_000;
    static readonly string[] icons = ["lamp", "tide", "wind", "stone", "shade"];

    /// <summary>
    /// Copies a template, places it and names it after the last part of its path:
    /// "common/list_long" becomes "list_long". A path without a slash is kept whole, because the
    /// search then gives -1 and the cut begins at 0.
    /// </summary>
    static Node Copy(string template, Node parent, float x, float y, float? width = null, float? height = null)
    {
        var copy = Build.Copy(template, parent);
        copy.Name = template[(template.LastIndexOf('/') + 1)..];
        copy.AnchoredPosition = new(x, y);
        copy.SetSize(width, height);
        return copy;
    }

    static Node Canvas(string title)
    {
        var canvas = Build.Canvas();
        Build.Copy("common/backdrop", canvas);
        Build.Copy("common/title", canvas).GetInChildren<Text>()!.Value = title;
        return canvas;
    }

    /// <summary>
    /// Makes the row that a list takes as its m_ItemBase. It goes under View/Content, so the
    /// template of the list must have that path.
    /// </summary>
    static Node Pattern(Node list, string template)
    {
        var row = Build.Copy(template, list.Find("View/Content"));
        row.Name = "Pattern";
        return row;
    }

    /// <summary>One row after the other.</summary>
    [GalleryScene]
    static void LongList()
    {
        var view = Copy("common/list_long", Canvas("長い長い一覧"), 0, -40, 640, 560);
        var list = view.GetInChildren<InfiniteScroll>()!;
        list.m_ItemBase = Pattern(view, "common/row_paper");
        (list.m_ItemBase.AnchorMin, list.m_ItemBase.AnchorMax, list.m_ItemBase.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        // The anchors span the width, so a width of 0 here means as wide as the content, while the
        // height is a fixed 88.
        list.m_ItemBase.SizeDelta = new(0, 88);
        var source = list.Node.Add<Source>();
        // Called again when a row object is given another index, so it has to set whatever differs
        // between entries. The icons repeat after five: index 7 shows "wind".
        source.Fill = static (index, row) =>
        {
            row.Find("Label")!.Get<Text>()!.Value = string.Create(CultureInfo.InvariantCulture, $"{index + 1}番目の灯り");
            row.Find("Note")!.Get<Text>()!.Value = "峠のむこうまで届けます";
            row.Find("Icon")!.Get<Image>()!.Sprite = Resources.Load<Sprite>("ui/light_" + icons[index % icons.Length]);
        };
        // Last, because it needs the pattern and the Source ready. Rows agrees with the Source's
        // own default count.
        list.InitForLimited(source, view.Get<ScrollView>()!, Rows);
    }

    /// <summary>Several in a line.</summary>
    [GalleryScene]
    static void LongGrid()
    {
        var view = Copy("common/grid_long", Canvas("持ちもの"), 0, -40, 560, 560);
        var list = view.GetInChildren<TwoAxisInfiniteScroll>()!;
        list.m_ItemBase = Pattern(view, "common/item_button");
        list.m_ItemBase.AnchorMin = list.m_ItemBase.AnchorMax = list.m_ItemBase.Pivot = new(0, 1);
        list.SetInstantateCount(8);
        var source = list.Node.Add<Source>();
        source.Fill = static (index, cell) => cell.Find("Icon")!.Get<Image>()!.Sprite = Resources.Load<Sprite>("ui/light_" + icons[index % icons.Length]);
        // A fifth of Rows is 2000; with five cells to a line that makes the 10,000 entries that
        // the Source lets through.
        list.InitForLimited(source, view.Get<ScrollView>()!, Rows / 5);
    }

    /// <summary>Letters of one to four lines.</summary>
    [GalleryScene]
    static void UnevenList()
    {
        var view = Copy("common/list_long", Canvas("手紙"), 0, -40, 640, 560);
        var content = view.Find("View/Content")!;
        // The template brings a list for rows of one height. It is taken away here, and one that
        // allows different heights takes its place on the same node.
        EngineObject.Destroy(content.Get<InfiniteScroll>());
        var list = content.Add<DiffItemSizeInfiniteScroll>();
        list.m_ItemBase = Pattern(view, "common/row_paper");
        (list.m_ItemBase.AnchorMin, list.m_ItemBase.AnchorMax, list.m_ItemBase.Pivot) = (new(0, 1), new(1, 1), new(0.5f, 1));
        list.m_ItemBase.SizeDelta = new(0, 88);
        var source = content.Add<Source>();
        // One value for both: the list's limit and the index from which the Source hides rows must
        // agree.
        source.Count = list.MaxViewContentNum = 40;
        source.Fill = static (index, row) =>
        {
            // Room for the extra lines of a letter, 24 for each: 0, 24, 48 or 72. The rows are
            // therefore 88, 112, 136 and 160 high, and then it begins again. The Note below gets 1
            // to 4 lines by the same remainder.
            var more = index % 4 * 24;
            row.SizeDelta = new(0, 88 + more);
            // The lower edge of the label rises by as much as the row grows, so the label keeps
            // its height at the top and the new room goes to the note.
            row.Find("Label")!.OffsetMin = new(90, 36 + more);
            row.Find("Note")!.OffsetMax = new(-20, -46);
            row.Find("Icon")!.Get<Image>()!.Sprite = Resources.Load<Sprite>("ui/light_" + icons[index % icons.Length]);
            row.Find("Label")!.Get<Text>()!.Value = string.Create(CultureInfo.InvariantCulture, $"{index + 1}通目の手紙");
            row.Find("Note")!.Get<Text>()!.Value = string.Join("\n", Enumerable.Repeat("灯りは今夜も消えずにいます。", 1 + index % 4));
        };
        // Height of the whole content: 3520 for forty rows of 88, and 1440 for ten rounds of extra
        // room, together 4960. It is written out by hand, so it must be changed along with the
        // count of 40, the height of 88 or the steps of 24.
        const float Length = 40 * 88 + 10 * (24 + 48 + 72);
        list.InitForLimited(source, view.Get<ScrollView>()!, Length);
        list.UpdateList(source, content, Length, true);
    }

    /// <summary>Fills rows that exist and hides the others.</summary>
    sealed class Source : Component, IInfiniteScrollSetup
    {
        public int Count = Rows;
        public Action<int, Node> Fill = null!;

        /// <summary>
        /// Runs once the list has set up its items, and sends its updates to the method below. It
        /// looks for the list on its own node, so the Source has to be added there.
        /// </summary>
        public void OnPostSetupItems() => Get<InfiniteScroll>()!.onUpdateItem = OnUpdateItem;

        /// <summary>
        /// Shows a row for an index from 0 to Count - 1 and hides it for others, below zero as well
        /// as past the end. Fill is then not called, so it may use the index without a check.
        /// Setting Active anew each time brings back a row that was hidden before.
        /// </summary>
        public void OnUpdateItem(int itemIndex, Node obj)
        {
            obj.Active = itemIndex >= 0 && itemIndex < Count;
            if (obj.Active)
                Fill(itemIndex, obj);
        }
    }

    /// <summary>Rows of tabs with marks, a choice and a field.</summary>
    [GalleryScene]
    static void Tabs()
    {
        var canvas = Canvas("見出し");
        var report = Build.Label(canvas, "えらんでください", 0, -40, 26);
        var few = Copy("common/tabs", canvas, -500, 150).Get<CommonTabListBaseCtrl>()!;
        few.Init(["依頼", "おとどけもの", "灯り"], 0, Choose(few));
        // Indexes begin at 0, so this marks the second tab; the next line gives that same tab the
        // number 120.
        few.SetActiveUpdateMark([1]);
        few.GetInChildren<HorizontalLayout>()!.Node.GetAll<CommonTabButtonCtrl>()[1].SetUpdateMarkNumber(120);

        var many = Copy("common/tabs_wide", canvas, -500, 40).Get<ExpandTabListCtrl>()!;
        many.Init(["一章", "二章", "三章", "四章", "五章", "六章"], 2, Choose(many), true);
        many.TabList[4].SetUpdateMarkNumber(3);

        var choice = Copy("common/dropdown", canvas, -350, -120).Get<PravostDropDown>()!;
        choice.Options.AddRange(["新しい順", "古い順", "星の多い順"]);
        choice.ShowValue();
        Copy("common/input", canvas, 50, -120).Find("Hint")!.Get<Text>()!.Value = "名前で探す";

        // Makes a callback bound to one list of tabs, so the two lists share the label but not
        // their choice. The callback has to move the selection itself. Index 0 is reported as 1.
        Action<int> Choose(CommonTabListBaseCtrl tabs) => index =>
        {
            tabs.ChangeSelectedTab(index);
            report.Value = string.Create(CultureInfo.InvariantCulture, $"{index + 1}つ目の見出し");
        };
    }

    /// <summary>Pages with dots and arrows, and a line of news.</summary>
    [GalleryScene]
    static void Pages()
    {
        const int Count = 4;
        var canvas = Canvas("お知らせ");
        var pages = Copy("common/pages", canvas, 0, 20, 760, 320);
        var content = pages.Find("View/Content")!;
        // Wide enough for the pages side by side: four times 760 is 3040. The step between pages
        // below uses the same 760.
        content.SetSize(width: 760 * Count);
        for (var i = 0; i < Count; i++)
        {
            // A page is 720 wide and starts 20 into its slot of 760, which leaves 20 free on both
            // sides. The second one runs from 780 to 1500.
            var page = Build.Copy("common/panel", content);
            (page.AnchorMin, page.AnchorMax, page.Pivot) = (Vector2.Zero, new(0, 1), new(0, 0.5f));
            (page.AnchoredPosition, page.SizeDelta) = (new(760 * i + 20, 0), new(720, -20));
            Build.Label(page, string.Create(CultureInfo.InvariantCulture, $"{i + 1}枚目のお知らせ"), 0, 0, 34);
        }
        var turner = pages.Add<Turner>();
        (turner.Pages, turner.Dots) = (pages.Get<ScrollSelector>()!, pages.GetInChildren<Pager>()!);
        var (left, right) = (pages.Find("Left")!.Get<ButtonCtrl>()!, pages.Find("Right")!.Get<ButtonCtrl>()!);
        left.SetOnPointerClickCallback(() => turner.Pages.OnHorizontalPrev(false));
        right.SetOnPointerClickCallback(() => turner.Pages.OnHorizontalNext(false));
        // The arrows are handed over as well, after their callbacks are set. Pages and dots both
        // begin at index 0.
        turner.Pages.Init(Count, 1, left, right, 0, 0);
        turner.Dots.Init(Count, 0);
        Copy("common/ticker", canvas, 0, -300).Get<ScrollLoopTextCtrl>()!.Setup("北の峠に新しい灯台がともりました。夜道がすこし明るくなります。みなさんの手紙も、これからは一日早く港へ届きます。どうぞお楽しみに。");
    }

    sealed class Turner : Component
    {
        public ScrollSelector Pages = null!;
        public Pager Dots = null!;

        /// <summary>
        /// Compares the two indexes in each frame and redraws the dots only when they differ.
        /// Arrows need not tell the dots anything, as whatever moves the pages is noticed here.
        /// </summary>
        protected override void Update()
        {
            if (Dots.currentIndex != Pages.m_CurrentHorizontalIndex)
                Dots.SetPageDisplayFromIndex(Pages.m_CurrentHorizontalIndex);
        }
    }

    /// <summary>Everything that screens share, but for lists.</summary>
    [GalleryScene]
    static void Parts() => Scenes.BuildFromTemplate!("gallery/Parts");

    /// <summary>Lists, pages and choices, and what stands in them.</summary>
    [GalleryScene]
    static void PartsInLists() => Scenes.BuildFromTemplate!("gallery/PartsInLists");

    /// <summary>What a finger presses, at rest, held and switched off; and counts at their ends and between them.</summary>
    [GalleryScene]
    static void States()
    {
        var canvas = Canvas("部品の状態");
        State("ふつう", 160, static _ => { }, static _ => { }, static _ => { });
        // Sends a press without a release, so the pieces stay in their held look.
        State("押している", 40, static button => button.OnPointerDown(new()), static item => item.OnPointerDown(new()), static other => other.OnPointerDown(new()));
        State("使えない", -80, static button => button.SetInteractive(false),
            static item => item.SetDisableColor(true), static other => other.Interactable = false);
        Build.Image(canvas, Resources.Load<Sprite>("ui/panel_paper"), 0, -230, 1290, 110).Kind = ImageKind.Sliced;
        for (var i = 0; i < 3; i++)
        {
            var count = Copy("common/count_selector", canvas, (i - 1) * 430, -230).Get<CommonSelectNumButtonCtrl>()!;
            count.Node.LocalScale = new(0.85f);
            count.Init(null);
            // The first number is 1, 50 and 99 against a limit of 99, which shows the selector at
            // its lower end, between and at its upper end.
            count.SetRange(1 + i * 49, 99);
        }

        // Builds one row of the same template and applies the action for its kind to the pieces
        // found there. The three actions are separate because each kind of piece has its own way
        // to be pressed or switched off.
        void State(string name, float y, Action<ButtonCtrl> button, Action<LongPressButtonCtrl> item, Action<Selectable> other)
        {
            var row = Copy("gallery/state_row", canvas, 0, y);
            row.Find("State")!.Get<Text>()!.Value = name;
            row.GetAll<ButtonCtrl>().ForEach(button);
            row.GetAll<LongPressButtonCtrl>().ForEach(item);
            row.GetAll<Selectable>().ForEach(other);
        }
    }

    /// <summary>Things to tap and to hold: usable, and dark.</summary>
    [GalleryScene]
    static void ItemButtons()
    {
        var canvas = Canvas("さわる・おさえる");
        var report = Build.Label(canvas, "おさえつづけると、くわしく見えます", 0, -120, 26);
        report.Node.SizeDelta = new(600, 60);
        for (var i = 0; i < icons.Length; i++)
        {
            // Taking 2 from the index centres the five buttons, from -260 to 260.
            var button = Copy("common/item_button", canvas, (i - 2) * 130, 20).Get<LongPressButtonCtrl>()!;
            button.Name = icons[i];
            button.Node.Find("Icon")!.Get<Image>()!.Sprite = Resources.Load<Sprite>("ui/light_" + icons[i]);
            // Darkens the last two, "stone" and "shade"; the first three stay usable.
            button.SetDisableColor(i > 2);
            button.SetOnPointerClickCallback(() => report.Value = "さわった");
            // Adds to the label where a tap replaces its text, so it can be seen when a hold is
            // followed by a tap or comes twice.
            button.SetOnPointerLongPressCallback(() => report.Value += "おさえた");
        }
    }
}
