/*
 * Fills in what an icon shows about the list it stands in: the value, the limit stars, the marks
 * and whether it can be touched. Set calls _setCharaIconsStatus with the list's sort kind, if it
 * was given a list, and then _setView with the list's type. _setView clears the marks of the
 * person before, sets the new ones and ends by working out m_Selectable. The SetNonSelectable
 * methods overrule that result for callers that know a further reason to refuse somebody.
 */
using System.Globalization;

namespace Tomoshibi;

public sealed partial class cCharaIconCtrl
{
    public enum eCharaIconDisplayType { TYPE_STATUS, TYPE_TRUST, TYPE_LV, TYPE_NAME, TYPE_LIMIT, MAX }

    [Wired] Image m_NewImage = null!, m_InPartyImage = null!, m_OnRequestImage = null!, m_NonSelectableImage = null!,
        m_DefendingImage = null!, m_BurnishMark = null!, m_RequestSpecialtyMark = null!;
    [Wired] Image m_ParameterBase = null!;
    [Wired] Text m_StatusTitleText = null!, m_StatusValueText = null!;
    [Wired] Font m_NameFont = null!, m_NumFont = null!;
    [Wired] Image m_StarBlank0 = null!, m_StarBlank1 = null!, m_StarBlank2 = null!, m_Star0 = null!, m_Star1 = null!, m_Star2 = null!;
    /// <summary>
    /// Read from the text table in Awake; takes the level and the highest level, in that order.
    /// </summary>
    string m_LevelFormat = "";

    public eCharaIconDisplayType m_CurrentDisplayType { get; private set; }

    /// <summary>Stays untouchable until it stands for somebody else.</summary>
    public void SetNonSelectableView() => Close(m_NonSelectableImage);
    public void SetNonSelectableViewFromDefending() => Close(m_DefendingImage);

    /// <summary>
    /// Holds until the next Set, which reads IsNew again.
    /// </summary>
    public void HideNewMark() => m_NewImage.Node.Active = false;

    /// <summary>
    /// Overrules what _setView worked out, so it has to come after Set; the next Set hides the mark
    /// and decides m_Selectable anew.
    /// </summary>
    void Close(Image mark)
    {
        m_Selectable = false;
        _setDisabledColor(true);
        m_SelectButton.SetInteractiveExceptColor(false);
        mark.Node.Active = true;
    }

    /// <summary>
    /// Needs a list for the titles, so Set calls it only when it was given one. A kind without a
    /// case clears the stars and leaves text and type as they were.
    /// </summary>
    void _setCharaIconsStatus(int kind)
    {
        var chara = CharaVO!;
        // Only the limit kind shows stars; without this a reused icon would keep them beside a
        // number.
        _setLimit(0, 0);
        switch ((CharaSortVO.eCharaSortKind)kind)
        {
            // Three kinds share the level, under the title at index 0 whatever number the kind
            // itself has.
            case CharaSortVO.eCharaSortKind.SORT_KIND_LEVEL or CharaSortVO.eCharaSortKind.SORT_KIND_GET_ORDER or CharaSortVO.eCharaSortKind.SORT_KIND_RARITY:
                Show(eCharaIconDisplayType.TYPE_LV, 0, string.Format(CultureInfo.InvariantCulture, m_LevelFormat, chara.level, chara.max_level));
                break;
            case CharaSortVO.eCharaSortKind.SORT_KIND_HP: ShowNumber(eCharaIconDisplayType.TYPE_STATUS, chara.current_hp); break;
            case CharaSortVO.eCharaSortKind.SORT_KIND_ATTACK: ShowNumber(eCharaIconDisplayType.TYPE_STATUS, chara.current_attack); break;
            case CharaSortVO.eCharaSortKind.SORT_KIND_DEFENSE: ShowNumber(eCharaIconDisplayType.TYPE_STATUS, chara.current_defense); break;
            case CharaSortVO.eCharaSortKind.SORT_KIND_TOTAL: ShowNumber(eCharaIconDisplayType.TYPE_STATUS, chara.current_total); break;
            case CharaSortVO.eCharaSortKind.SORT_KIND_TRUST_LEVEL: ShowNumber(eCharaIconDisplayType.TYPE_TRUST, chara.trust_level); break;
            // Stars instead of text: both strings are emptied so that no old number stays beside
            // them.
            case CharaSortVO.eCharaSortKind.SORT_KIND_LIMIT_OVER:
                m_CurrentDisplayType = eCharaIconDisplayType.TYPE_LIMIT;
                _setParameterValue("", "");
                _setLimit(game_const_mast_Proxy.Get_int("CHARA_LIMIT_OVER_MAX_COUNT"), chara.limit_over_count);
                break;
        }

        // The kind's number doubles as the index of its title, so SortKindTitles has to follow the
        // numbering of eCharaSortKind.
        void ShowNumber(eCharaIconDisplayType type, int value) => Show(type, kind, value.ToString(CultureInfo.InvariantCulture));

        void Show(eCharaIconDisplayType type, int title, string value)
        {
            // Comes before _setParameterValue, which picks its font by this type.
            m_CurrentDisplayType = type;
            _setParameterValue(SortableCharaListCtrl!.SortKindTitles[title], value);
        }
    }

    void _setParameterValue(string title, string value)
    {
        m_StatusTitleText.Node.Active = title.Length > 0;
        m_StatusTitleText.Value = title;
        m_StatusValueText.Font = m_CurrentDisplayType == eCharaIconDisplayType.TYPE_NAME ? m_NameFont : m_NumFont;
        m_StatusValueText.Value = value;
    }

    /// <summary>Full stars take the places of empty ones; three are shown even where fewer places are.</summary>
    void _setLimit(int places, int count)
    {
        Image[] blanks = [m_StarBlank0, m_StarBlank1, m_StarBlank2], full = [m_Star0, m_Star1, m_Star2];
        for (var i = 0; i < full.Length; i++)
        {
            // With 3 places and a count of 2 the first two are full and the third is blank; with 2
            // places and a count of 3 all three are full and no blank is left.
            full[i].Node.Active = count <= full.Length && i < count;
            blanks[i].Node.Active = i < places && !full[i].Node.Active;
        }
    }

    /// <summary>
    /// The defending mark is cleared nowhere else, so a reused icon relies on this call to lose it.
    /// </summary>
    void HideMarks()
    {
        foreach (var mark in (Image[])[m_NewImage, m_BurnishMark, m_RequestSpecialtyMark,
            m_InPartyImage, m_OnRequestImage, m_NonSelectableImage, m_DefendingImage])
            mark.Node.Active = false;
    }

    void _setView(SortableCharaListType type)
    {
        var chara = CharaVO!;
        HideMarks();
        m_NewImage.Node.Active = chara.IsNew;
        m_BurnishMark.Node.Active = chara.status is Tomoshibi.CharaVO.STATUS_FATIGUE or Tomoshibi.CharaVO.STATUS_LEFT;
        m_ParameterBase.Node.Active = !m_BurnishMark.Node.Active;
        // Both ids are joined and looked for as one piece of text: "2" and "05" are found as
        // "205". Without a request or a master row the mark stays off.
        m_RequestSpecialtyMark.Node.Active = type == SortableCharaListType.REQUEST && m_SelectedRequestTypeVO is { } request
            && chara.m_chara_mast_VO?.good_request_id.Contains(request.request_type_id + m_SelectedRequestQuestId, StringComparison.Ordinal) == true;
        OutGameUtility.AdjustNameText(m_NameText, chara.m_chara_mast_VO?.chara_name ?? "");

        // Stands unless a party is at hand below to be asked.
        var isInParty = chara.is_busy;
        var selected = SortableCharaListCtrl != null ? SortableCharaListCtrl.SelectedCharaID : "";
        switch (type)
        {
            // Without a party this case is passed over and the default one hides the remove
            // button.
            case SortableCharaListType.PARTY when CurrentPartyVO is { } party:
                isInParty = party.GetByID(chara.chara_id) is not null;
                TogglePartyRemoveButton(chara.chara_id == selected);
                // Somebody else in the party with the same origin brings up the mark, unless that
                // one also shares the origin of m_SelectedOriginCharaVo. Only the mark is set
                // here; m_Selectable is worked out below without it.
                m_NonSelectableImage.Node.Active = !isInParty
                    && SVO.chara_list.chara.Exists(other => other.chara_id != chara.chara_id && party.GetByID(other.chara_id) is not null
                        && other.IsSameOriginCharaId(chara) && !other.IsSameOriginCharaId(m_SelectedOriginCharaVo));
                break;
            case SortableCharaListType.FAVORITE: TogglePartyRemoveButton(chara.chara_id == m_CurrentFavoriteCharaVo?.chara_id); break;
            case SortableCharaListType.CONTINUAL_BATTLE_ROOM:
                TogglePartyRemoveButton(chara.chara_id == selected);
                if (PartyListVO.GetPartyVoByPartyNo(PartyVO.CONTINUAL_BATTLE_ROOM_PARTY_NO) is { } roomParty)
                    isInParty = roomParty.GetByID(chara.chara_id) is not null;
                break;
            default: TogglePartyRemoveButton(false); break;
        }

        m_InPartyImage.Node.Active = isInParty;
        m_OnRequestImage.Node.Active = chara.is_salvage;
        // Somebody on salvage can still be chosen in these two lists, though the mark is shown
        // there too.
        m_Selectable = !chara.is_salvage || type is SortableCharaListType.PARTY or SortableCharaListType.CONTINUAL_BATTLE_ROOM;
        _setDisabledColor(!m_Selectable);
        m_SelectButton.SetInteractiveExceptColor(m_Selectable);
    }

    void _setDisabledColor(bool isDisabled)
    {
        DimParts(isDisabled);
        // The picture has its own controller and is dimmed through it; before the first
        // ShowPicture there is none.
        if (m_PoolIconCtrl != null)
            m_PoolIconCtrl.SetDisabledColor(isDisabled);
    }
}
