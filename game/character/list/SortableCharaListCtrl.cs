/*
 * Shows the player's people in a scrolling list, sorted and filtered for the scene that uses it.
 * Init and the setters only store the context; Sort gives part of it to a CharaChoice, which works
 * out who is shown, and Show passes their number to the scroller. The scroller then asks for one
 * item at a time through OnUpdateItem, which fills an icon from m_CharaVOList. A tap on an icon
 * goes through Choose, which clears the new mark before it calls the scene.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>
/// The list in which every menu scene lets the player choose one of his people. The scene says what for and in which context, then calls
/// <see cref="Sort"/>, and again after each change. Settings belong to <see cref="SVO.m_CharaSortVO"/>;
/// loading and saving them is the scene's business, as is the dialog behind the sort button.
/// </summary>
public sealed class SortableCharaListCtrl : BaseUI, IInfiniteScrollSetup
{
    readonly BaseDebug m_BaseDebug = new();
    [Wired] Text m_DescText = null!, m_SortTypeText = null!;
    [Wired] cSortableCharaListScrollCtrl m_ContentInfiniteScroll = null!;
    [Wired] ScrollView m_ContentScrollRect = null!;
    [Wired] Node m_NoItemDisp = null!;
    [Wired] ButtonCtrl m_SortButton = null!, m_AscendingSwitchButton = null!, m_DescendingSwitchButton = null!;

    /// <summary>
    /// Titles are looked up by sort kind. The new ids are those of people not yet tapped, and they
    /// are saved again each time one is removed.
    /// </summary>
    List<string> m_SortKindTitles = [], m_NewCharaIds = [];
    List<CharaVO> m_CharaVOList = [];
    /// <summary>
    /// Set once the scroller has been prepared, so that a later Init changes the context without
    /// preparing it twice.
    /// </summary>
    bool m_IsCreateList;
    Action? m_OnSortButtonCallback;
    Action<cCharaIconCtrl>? m_IconClickCallback, m_PartyRemoveButtonCallback;
    /// <summary>
    /// A copy of the shared settings from Init until the first Sort, and the shared object itself
    /// from then on.
    /// </summary>
    CharaSortVO m_CharaSortVO = new();
    PartyVO? m_CurrentPartyVo;
    QuestVO? m_QuestVo;
    CharaVO? m_SelectedOriginCharaVo, m_CurrentFavoriteCharaVO;
    bool m_IsSubDefaultFavorite, m_IsAllClearContinualBattleRoom;
    RequestTypeVO? m_SelectedRequestTypeVO;
    string m_SelectedRequestQuestId = "";

    public SortableCharaListType SortAbleCharaListType { get; private set; }
    /// <summary>Whose place is being filled; empty for an empty one.</summary>
    public string SelectedCharaID { get; private set; } = "";
    public IReadOnlyList<string> SortKindTitles => m_SortKindTitles;
    public ButtonCtrl AscendingSwitchButton => m_AscendingSwitchButton;
    public ButtonCtrl DescendingSwitchButton => m_DescendingSwitchButton;
    /// <summary>Who is shown, in that order.</summary>
    public IReadOnlyList<CharaVO> People => m_CharaVOList;

    protected override void Awake()
    {
        base.Awake();
        // One title for each kind, in order, so that m_SortKind can serve as the index: kind 3 has
        // the text CHARACTER_SORT_3.
        m_SortKindTitles = [.. Enumerable.Range(0, (int)CharaSortVO.eCharaSortKind.COUNT)
            .Select(static kind => text_mast_Proxy.Get_string(string.Create(CultureInfo.InvariantCulture, $"CHARACTER_SORT_{kind}")))];
        m_SortButton.SetOnPointerClickCallback(() => m_OnSortButtonCallback?.Invoke());
        m_NewCharaIds = CharaProxy.LoadNewCharaIds();
    }

    /// <param name="party">The party that is being changed.</param>
    /// <param name="quest">The quest that somebody is wanted for.</param>
    public void Init(SortableCharaListType type, PartyVO? party, QuestVO? quest, Action? onSortButton,
        Action<cCharaIconCtrl>? onIconClick, Action<cCharaIconCtrl>? onRemoveButton)
    {
        m_DescText.Value = text_mast_Proxy.Get_string("CHARA_LIST_DESC");
        (SortAbleCharaListType, m_CurrentPartyVo, m_QuestVo) = (type, party, quest);
        (m_OnSortButtonCallback, m_IconClickCallback, m_PartyRemoveButtonCallback) = (onSortButton, onIconClick, onRemoveButton);
        // The person to compare with belongs to the former context, so a scene has to set it after
        // Init, not before.
        m_SelectedOriginCharaVo = null;
        // The shared ones themselves after the first sorting.
        m_CharaSortVO = new();
        m_CharaSortVO.Copy(SVO.m_CharaSortVO);
        if (m_IsCreateList)
            return;
        foreach (var chara in SVO.chara_list.chara)
            chara.IsNew |= m_NewCharaIds.Contains(chara.chara_id);
        // Starts with no items; Show gives the real number later.
        m_ContentInfiniteScroll.InitForLimited(this, m_ContentScrollRect, 0);
        m_IsCreateList = true;
    }

    public void SetSortableCharaListType(SortableCharaListType type) => SortAbleCharaListType = type;
    /// <summary>
    /// Lasts only once Sort has run after Init: before that it changes the copy, which Sort
    /// replaces with the shared settings.
    /// </summary>
    public void SetSortableCharaListKind(int kind) => m_CharaSortVO.m_SortKind = kind;
    public void SetQuestVO(QuestVO? quest) => m_QuestVo = quest;
    /// <summary>
    /// Type, party, this id and the favourite are read by Sort, so changing them regroups the list
    /// only at the next Sort. Quest, comparison and request are read when an icon is filled.
    /// </summary>
    public void SetSelectedCharaId(string id) => SelectedCharaID = id;
    public void SetCompareOriginCharaVO(CharaVO? chara) => m_SelectedOriginCharaVo = chara;
    public void SetCurrentFavoriteChara(CharaVO? chara, bool isSubDefault) => (m_CurrentFavoriteCharaVO, m_IsSubDefaultFavorite) = (chara, isSubDefault);
    public void SetSelectedQuestParams(RequestTypeVO? requestType, string requestQuestId) =>
        (m_SelectedRequestTypeVO, m_SelectedRequestQuestId) = (requestType, requestQuestId);
    public void SetIsAllClear(bool isAllClear) => m_IsAllClearContinualBattleRoom = isAllClear;
    public void SetIconClickCallback(Action<cCharaIconCtrl>? callback) => m_IconClickCallback = callback;
    public void SetRemoveButtonClickCallback(Action<cCharaIconCtrl>? callback) => m_PartyRemoveButtonCallback = callback;
    public CharaSortVO GetCharaSortVO() => m_CharaSortVO;

    public void Sort()
    {
        // From here on the settings handed out are the shared ones, so a change made through
        // GetCharaSortVO is what the next Sort uses.
        m_CharaSortVO = SVO.m_CharaSortVO;
        var choice = new CharaChoice(m_CharaSortVO, SortAbleCharaListType, m_CurrentPartyVo, SelectedCharaID, m_CurrentFavoriteCharaVO, m_IsSubDefaultFavorite);
        // While the gifting tutorial isn't finished, its people are named to the choice before the
        // result is taken for display.
        if (TutorialManager.IsNotEndGiftingTutorial())
            choice.Raise(OutGameConst.presentTutorialCharaIdList);
        Show(choice.People);
        // An empty list has no first or last person, and reading them would throw.
        if (m_CharaVOList.Count > 0)
            m_ContentInfiniteScroll.UpdateNoDispIcon(m_ContentInfiniteScroll.Node, m_CharaVOList[0].chara_id,
                m_CharaVOList[^1].chara_id, m_CharaVOList.Count, choice.IsOwnLeftOut, choice.FixedCount);

        m_SortTypeText.Value = m_SortKindTitles[m_CharaSortVO.m_SortKind];
        // One button is visible at a time and shows the current direction; a mode other than
        // ascending counts as descending here.
        m_AscendingSwitchButton.Node.Active = m_CharaSortVO.m_SortOrderMode == CharaSortVO.SORT_ORDER_MODE_ASCENDING;
        m_DescendingSwitchButton.Node.Active = !m_AscendingSwitchButton.Node.Active;
        SA.m_HadoopLogManager.Add("CHARACTER_LIST_TOP", "sort_kind", m_CharaSortVO.m_SortKind.ToString(CultureInfo.InvariantCulture),
            "sort_order", m_CharaSortVO.m_SortOrderMode.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Everybody, as the server lists them.</summary>
    public void UpdateList() => Show([.. SVO.chara_list.chara]);

    /// <summary>Allows only whom a quest's group enlists.</summary>
    public void FilterByGroupID(string groupId)
    {
        // Without a group, the demands already set stay as they are.
        if (groupId.IsNullOrNullStringOrEmpty())
            return;
        if (battle_group_mast_Proxy.GetGroupId(groupId) is not { } group)
        {
            m_BaseDebug.LogErrorFormat("battle_group_mastに「{0}」のIDが存在しない", groupId);
            return;
        }
        // These are the shared settings, so the list shows the effect only after the next Sort.
        var demands = SVO.m_CharaSortVO.m_FixedSortFilter;
        // A group that names people or buffs is kept by its id alone; its types, elements and
        // rarities aren't turned into demands.
        if (group.chara_id_list.Count > 0 || group.buff_list.Count > 0)
        {
            demands.m_EnlistGroupID = groupId;
            return;
        }
        // Cleared first, so that the demands of an earlier group don't mix with the new ones.
        demands.Clear();
        Demand(group.chara_type, type => demands.AddFixedTypeFilter((CharacterType)type));
        Demand(group.element_type, element => demands.AddFixedElementFilter((Element)element));
        Demand(group.rarity, rarity => demands.AddFixedRarityFilter((RarityType)rarity));

        static void Demand(List<int> wanted, Action<int> add)
        {
            // A 0 in the list lifts the limit: [1, 3] demands 1 and 3, while [0, 3] demands
            // nothing. An empty list adds nothing either.
            if (!wanted.Contains(0))
                wanted.ForEach(add);
        }
    }

    /// <summary>Who has already won in the battle room stays to defend it.</summary>
    public void DisableIconFromDefendingChara()
    {
        // Stops at the first icon without a person, which relies on the filled icons standing in
        // front. Without a battle room the comparison with true fails and no icon changes.
        foreach (var icon in m_ContentInfiniteScroll.CharaIconCtrls.TakeWhile(static icon => icon.CharaVO is not null))
            if (SVO.continual_battle_room?.IsClearChara(icon.CharaVO!.chara_group_id) == true)
                icon.SetNonSelectableViewFromDefending();
    }

    public void SetReviseGuideEffects()
    {
        foreach (var icon in m_ContentInfiniteScroll.CharaIconCtrls)
            icon.SetReviseGuideEffect();
    }

    /// <summary>The party holds the same person in another form, and not in the place that is being filled.</summary>
    public bool IsExistSameChara(CharaVO candidate, string compareId) =>
        m_CurrentPartyVo is { } party && CharaChoice.IsExistSameChara(party, candidate, compareId);

    /// <summary>
    /// Registers the method by which the scroller has each item filled; without it the icons would
    /// stay blank.
    /// </summary>
    public void OnPostSetupItems() => m_ContentInfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        // The scroller may ask for an index outside the list. With 3 people, -1 and 3 hide the
        // node, and the early return keeps the lookup below in range.
        obj.Active = itemIndex >= 0 && itemIndex < m_CharaVOList.Count;
        if (!obj.Active)
            return;
        var chara = m_CharaVOList[itemIndex];
        var icon = obj.Get<cCharaIconCtrl>()!;
        icon.Set(itemIndex, chara, this, SortAbleCharaListType, m_CurrentPartyVo, m_QuestVo,
            m_SelectedOriginCharaVo, m_CurrentFavoriteCharaVO, m_SelectedRequestTypeVO, m_SelectedRequestQuestId);
        if (TutorialManager.IsNotEndGiftingTutorial() && !OutGameConst.presentTutorialCharaIdList.Contains(chara.chara_group_id))
            icon.SetNonSelectableView();
        // Winners are barred here as well, since an icon filled later wouldn't have the mark from
        // DisableIconFromDefendingChara. Once the room is all clear they can be chosen again.
        if (SortAbleCharaListType == SortableCharaListType.CONTINUAL_BATTLE_ROOM && !m_IsAllClearContinualBattleRoom
            && SVO.continual_battle_room?.IsClearChara(chara.chara_group_id) == true)
            icon.SetNonSelectableViewFromDefending();
        // Choose looks up the scene's callback at the tap, so a new one works at once. The remove
        // callback is handed to the icon itself, so a new one reaches it only when the icon is
        // filled again.
        icon.SetClickCallback(Choose);
        icon.SetActiveName(true);
        icon.SetPartyRemoveButtonCallback(m_PartyRemoveButtonCallback);
    }

    void Show(List<CharaVO> people)
    {
        // Must be replaced before UpdateList, because OnUpdateItem reads people from it by index.
        m_CharaVOList = people;
        m_NoItemDisp.Active = people.Count == 0;
        m_ContentScrollRect.Node.Active = people.Count > 0;
        m_ContentInfiniteScroll.UpdateList(this, m_ContentInfiniteScroll.Node, people.Count, true);
    }

    /// <summary>Who was looked at is new no longer.</summary>
    void Choose(cCharaIconCtrl icon)
    {
        var id = icon.CharaVO!.chara_id;
        // The flag is cleared on the owned person found by id, and the ids are saved only if that
        // person was still new, so a second tap writes nothing.
        if (CharaVO.SerchFrom_chara_id(id) is { IsNew: true } owned)
        {
            owned.IsNew = false;
            icon.HideNewMark();
            m_NewCharaIds.Remove(id);
            CharaProxy.SaveNewCharaIds(m_NewCharaIds);
        }
        // Comes last, because the scene may leave the page in answer; the mark is already saved by
        // then.
        m_IconClickCallback?.Invoke(icon);
    }
}
