/*
 * Two scenes show people as icons and as a filtered list, both built on the static SVO state,
 * which each scene overwrites with its own data. They hand their work to WithTables.Ready, since
 * people and pictures are made from loaded tables. Fill turns each row of chara_mast into a
 * person, puts two in a party and prepares one hidden list; its local function Add then copies,
 * fills and labels one icon per call. The calls to Add depend on their order, because a shared
 * counter picks the person and the number of icons so far picks the place.
 */
namespace Tomoshibi.Gallery;

static class PeopleIconScenes
{
    /// <summary>Somebody in lists of every use, with each of the marks. Start with --installed, or the pictures are fetched first.</summary>
    [GalleryScene]
    static void PeopleIcons()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        canvas.Add<WithTables>().Ready = () => Fill(canvas);
    }

    /// <summary>A quest that takes only certain people leaves no choice there.</summary>
    [GalleryScene]
    static void PeopleSort()
    {
        var canvas = Build.Canvas();
        Build.Backdrop(canvas);
        canvas.Add<WithTables>().Ready = () =>
        {
            // The fixed filters for REI and BOW go into a fresh sort state before the list and the
            // dialog are initialised, so both start with the restriction in place. The list must
            // exist before the dialog, which receives it in Init.
            SVO.m_CharaSortVO = new();
            SVO.m_CharaSortVO.m_FixedSortFilter.AddFixedElementFilter(Element.REI);
            SVO.m_CharaSortVO.m_FixedSortFilter.AddFixedTypeFilter(CharacterType.BOW);
            var list = Build.Copy<SortableCharaListCtrl>("CommonUI/SortAbleCharaListPrefab", canvas);
            list.Init(SortableCharaListType.COOP, null, null, null, null, null);
            var dialog = Build.Copy<CharaSortDialogCtrl>("CommonUI/CharaSortDialogPrefab", canvas);
            dialog.Init(null, null, list);
            dialog.OpenRq();
        };
    }

    static void Fill(Node canvas)
    {
        SVO.chara_list = new();
        var people = chara_mast_Proxy.Asset!.elements.ConvertAll(static row => new CharaVO
        {
            chara_id = row.chara_id, chara_group_id = row.chara_group_id, level = 40,
            max_level = 60, chara_rank = 3, trust_level = 12, status = CharaVO.STATUS_NORMAL,
        });
        people.ForEach(static chara => chara.GetClientMaster());
        SVO.chara_list.chara.AddRange(people);
        // People 0 and 1 are taken by index, so the table needs at least two rows.
        var party = new PartyVO { Ids = [(people[0].chara_id, ""), (people[1].chara_id, ""), ("", "")] };
        party.SetReference();
        var list = Build.Copy<SortableCharaListCtrl>("CommonUI/SortAbleCharaListPrefab", canvas);
        // The list only serves as an argument for the icons, which are placed on the canvas by
        // Add; switched off, it does not show itself.
        list.Node.Active = false;
        list.Init(SortableCharaListType.PARTY, party, null, null, null, null);
        list.SetSelectedCharaId(people[1].chara_id);

        // Index of the person for the next icon. The first nine calls of Add use people 0 to 8; a
        // new call put among them shifts the people of those behind it.
        var next = 0;
        Add("ふつう", SortableCharaListType.CHARAINFO);
        Add("はじめて", SortableCharaListType.CHARAINFO, static chara => chara.IsNew = true);
        Add("隊にいる", SortableCharaListType.CHARAINFO, static chara => chara.is_busy = true);
        Add("依頼中", SortableCharaListType.CHARAINFO, static chara => chara.is_salvage = true);
        Add("依頼中・隊をえらぶ", SortableCharaListType.PARTY, static chara => (chara.is_salvage, chara.is_busy) = (true, true));
        Add("おやすみ", SortableCharaListType.CHARAINFO, static chara => chara.status = CharaVO.STATUS_FATIGUE);
        Add("るす", SortableCharaListType.CHARAINFO, static chara => chara.status = CharaVO.STATUS_LEFT);
        Add("えらべない", SortableCharaListType.CHARAINFO, then: static icon => icon.SetNonSelectableView());
        Add("守り中", SortableCharaListType.CONTINUAL_BATTLE_ROOM, then: static icon => icon.SetNonSelectableViewFromDefending());
        // Goes back to person 1, who was given to SetSelectedCharaId above. That person still has
        // IsNew set by the second icon, as changes stay on the object. The counter then jumps to
        // 9, the first person not used yet.
        next = 1;
        Add("入れかえる人", SortableCharaListType.PARTY);
        next = 9;
        Add("依頼が得意", SortableCharaListType.REQUEST, static chara => chara.m_chara_mast_VO!.good_request_id = "rt0000101");
        Add("灯編み", SortableCharaListType.CHARAINFO, static chara => chara.chara_rank = 3, kind: 5);
        Add("体力", SortableCharaListType.CHARAINFO, kind: 1);
        Add("きずな", SortableCharaListType.CHARAINFO, kind: 7);
        Add("ほか", SortableCharaListType.CHARAINFO, then: static icon =>
        {
            icon.SetNoDisplayText("ほかの仲間は\nしぼりこみで\nかくれています");
            icon.ShowNoDisplayIcon(true);
        });
        Add("装具の持ち主", SortableCharaListType.NONE, then: static icon => icon.SetIconForAccessoryScene(icon.CharaVO, false));

        // The change runs before Set, so the icon is filled from the changed person; the then step
        // runs after Set and adjusts the finished icon. The kind is written to the shared list on
        // each call, so the default 0 also undoes what the icon before had chosen.
        void Add(string words, SortableCharaListType type, Action<CharaVO>? change = null, Action<cCharaIconCtrl>? then = null, int kind = 0)
        {
            var place = canvas.GetAll<cCharaIconCtrl>().Count();
            var icon = Build.Copy<cCharaIconCtrl>("character/chara_icon", canvas);
            // Eight icons to a row: place 9 is column 1 of row 1, at x -560 + 160 = -400 and y 180
            // - 240 = -60.
            icon.Node.AnchoredPosition = new(-560 + place % 8 * 160, 180 - place / 8 * 240);
            // With fewer people than icons the index wraps, and a person comes back with the
            // changes made earlier.
            var chara = people[next++ % people.Count];
            change?.Invoke(chara);
            list.SetSortableCharaListKind(kind);
            icon.Set(0, chara, list, type, party, null, null, null, new() { request_type_id = "rt00001" }, "01");
            icon.SetActiveName(true);
            then?.Invoke(icon);
            var label = Build.Place(icon.Node, "Words", 0, 106, 158, 24).Add<Text>();
            (label.Value, label.Size) = (words, 16);
        }
    }
}
