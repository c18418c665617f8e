/*
 * Shows one person in a cell that can be filled again for somebody else. Set is the usual way in:
 * it stores the person and the context, borrows a picture from the shared pool on first use, then
 * has the value, the marks and the touch state filled in. The cell has three faces, the person,
 * the remove button and the words that there are more, and TogglePartyRemoveButton and
 * ShowNoDisplayIcon switch between them. The effects are dark after Set until SetReviseGuideEffect
 * or ActivateSpecialEffect is called.
 */
namespace Tomoshibi;

/// <summary>Somebody in a list of people: the face, one value, and marks that tell whether and why the player can choose them.</summary>
public sealed partial class cCharaIconCtrl : DimmingPartsCtrl
{
    public static readonly Vector2 ICON_OFFSET_WITH_NAME = new(0f, 20f);

    [Wired] Node m_IconDisplayRoot = null!, m_ObjectsParentTransform = null!, m_PoolIconParentTransform = null!, m_NameRoot = null!;
    [Wired] ButtonCtrl m_SelectButton = null!, m_RemoveButton = null!;
    [Wired] Text m_NameText = null!;
    [Wired] Node m_NoDisplayIcon = null!, m_SpecialEffectIcon = null!, m_LimitQuestIcon = null!;
    [Wired(Optional = true)] Text? m_NoDisplayText;
    [Wired(Optional = true)] CharacterReviseGuideEffectCtrl? m_ReviseGuideIcon;

    /// <summary>
    /// Borrowed by ShowPicture once, kept for later persons and given back in OnDestroy.
    /// </summary>
    cItemIconController? m_PoolIconCtrl;
    /// <summary>
    /// Taken from QuestLook in Set; ActivateSpecialEffect lights the icon only where this is true.
    /// </summary>
    bool m_HasEventSpecialEffect;
    /// <summary>
    /// Context of the last Set, kept for _setView to compare with.
    /// </summary>
    CharaVO? m_SelectedOriginCharaVo, m_CurrentFavoriteCharaVo;
    RequestTypeVO? m_SelectedRequestTypeVO;
    string m_SelectedRequestQuestId = "";

    /// <summary>The place in the list.</summary>
    public int ThisIndex { get; private set; }
    /// <summary>
    /// Keeps its value when Set is given no list.
    /// </summary>
    public SortableCharaListCtrl? SortableCharaListCtrl { get; private set; }
    public CharaVO? CharaVO { get; private set; }
    public PartyVO? CurrentPartyVO { get; private set; }
    public bool IsLoadCompleted { get; private set; }
    public bool isRemoveButton { get; private set; }
    public bool m_Selectable { get; private set; } = true;

    protected override void Awake()
    {
        m_SpecialEffectIcon.Active = false;
        m_LimitQuestIcon.Active = false;
        if (m_ReviseGuideIcon != null)
            m_ReviseGuideIcon.SetActive(false);
        // Has to be there before the first Set, which builds the level text with it.
        m_LevelFormat = text_mast_Proxy.Get_string("LEVEL_AND_MAX_LEVEL_TEXT");
    }

    protected override void OnDestroy()
    {
        // The pool may already be gone when the icon is destroyed.
        if (SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_PoolIconCtrl);
    }

    public void Set(int index, CharaVO? chara, SortableCharaListCtrl? list, SortableCharaListType type, PartyVO? party, QuestVO? quest,
        CharaVO? selectedOrigin, CharaVO? currentFavorite, RequestTypeVO? selectedRequestType, string selectedRequestQuestId)
    {
        // With nobody to show, the cell keeps its person and its state.
        if (chara is null)
            return;
        // Locked while the cell is being filled; _setView decides at the end.
        m_SelectButton.SetInteractiveExceptColor(false);
        ResetColors();
        (ThisIndex, CharaVO, CurrentPartyVO) = (index, chara, party);
        if (list != null)
            SortableCharaListCtrl = list;
        (m_SelectedOriginCharaVo, m_CurrentFavoriteCharaVo, m_SelectedRequestTypeVO, m_SelectedRequestQuestId) =
            (selectedOrigin, currentFavorite, selectedRequestType, selectedRequestQuestId);

        // The picture is loaded by look.Id, which depends on person and quest together, not by
        // chara_id directly.
        var look = QuestLook.Of(chara, quest);
        // Takes away the effects of the person before, since nothing further down does.
        Disable3DEffect();
        m_HasEventSpecialEffect = look.HasSpecialEffect;
        m_LimitQuestIcon.Active = look.IsUnfit;
        // Comes before _setView, which dims the picture along with the other parts and needs it to
        // exist.
        ShowPicture(chara, look.Id, chara.status);
        // Asks for the argument, not the property: without a list in this call the value text
        // stays as it is, even if an older list is known.
        if (list != null)
            _setCharaIconsStatus(list.GetCharaSortVO().m_SortKind);
        _setView(type);
    }

    /// <summary>Where nothing is to be chosen: the picture alone.</summary>
    public void SetIconForAccessoryScene(CharaVO? chara, bool isResonance)
    {
        if (chara is null)
            return;
        m_SelectButton.SetInteractiveExceptColor(false);
        m_SelectButton.Enabled = false;
        CharaVO = chara;
        // STATUS_NORMAL is passed whatever the person's own status is. From here on the pooled
        // picture exists, which the calls below rely on.
        ShowPicture(chara, chara.chara_id, Tomoshibi.CharaVO.STATUS_NORMAL);
        m_NameRoot.Active = false;
        HideMarks();
        m_ParameterBase.Node.Active = false;
        // For a resonance the frame, rarity, type and element go and the background drops to an
        // opacity of 0.5; otherwise all of them are on at 1.
        m_PoolIconCtrl!.SetActiveFrame(!isResonance);
        m_PoolIconCtrl.SetActiveRarity(!isResonance);
        m_PoolIconCtrl.SetActiveTypeIcon(!isResonance);
        m_PoolIconCtrl.SetActiveElementIcon(!isResonance);
        m_PoolIconCtrl.SetBackGroundColor(Color.White.WithAlpha(isResonance ? 0.5f : 1f));
        m_Selectable = false;
    }

    public void SetClickCallback(Action<cCharaIconCtrl>? callback) => m_SelectButton.SetOnPointerClickCallback(() =>
    {
        // A click counts only while the cell shows its person. Both states are read at the moment
        // of the click, so the callback need not be set again when they change.
        if (!isRemoveButton && !IsShowingNoDisp())
            callback?.Invoke(this);
    });

    public void SetPartyRemoveButtonCallback(Action<cCharaIconCtrl>? callback) => m_RemoveButton.SetOnPointerClickCallback(() => callback?.Invoke(this));

    public void SetActiveName(bool active)
    {
        m_NameRoot.Active = active;
        m_IconDisplayRoot.AnchoredPosition = active ? ICON_OFFSET_WITH_NAME : Vector2.Zero;
    }

    /// <summary>The place behind the last person says that there are more.</summary>
    public void ShowNoDisplayIcon(bool enable)
    {
        // The line below switches only the face that isRemoveButton selects;
        // TogglePartyRemoveButton has already turned the other one off.
        m_NoDisplayIcon.Active = enable;
        (isRemoveButton ? m_RemoveButton.Node : m_ObjectsParentTransform).Active = !enable;
    }

    public void SetNoDisplayText(string text)
    {
        if (m_NoDisplayText != null)
            m_NoDisplayText.Value = text;
    }

    /// <summary>
    /// False as well while the cell itself is off.
    /// </summary>
    public bool IsShowingNoDisp() => m_NoDisplayIcon.ActiveInScene;

    public void TogglePartyRemoveButton(bool flag)
    {
        isRemoveButton = flag;
        m_RemoveButton.Node.Active = flag;
        m_ObjectsParentTransform.Active = !flag;
        // _setView comes through here each time, so a refilled cell loses the words and the scroll
        // control has to put them back.
        m_NoDisplayIcon.Active = false;
    }

    public bool IsAbleToReviseGuide() =>
        CharaVO is { } chara && chara.IsSpecialSheetOpen() && !chara.IsSoulSheetsAllComplete() && chara.IsSpecialSheetSoulReleaseNonRevise();
    /// <summary>
    /// Lets the scroll control pass over cells that have nothing to light.
    /// </summary>
    public bool IsAbleToActive3DEffect() => IsAbleToReviseGuide() || m_HasEventSpecialEffect;
    public void ActivateSpecialEffect() => m_SpecialEffectIcon.Active = m_HasEventSpecialEffect;
    public bool IsActiveSpecialEffect() => m_SpecialEffectIcon.Active;
    public bool IsActiveReviseGuideEffect() => m_ReviseGuideIcon != null && m_ReviseGuideIcon.Node.Active;

    public void Disable3DEffect()
    {
        m_SpecialEffectIcon.Active = false;
        if (m_ReviseGuideIcon != null)
            m_ReviseGuideIcon.SetActive(false);
    }

    /// <summary>Invites to light a soul; only the list of people does that.</summary>
    public void SetReviseGuideEffect()
    {
        if (m_ReviseGuideIcon == null || CharaVO is null || SortableCharaListCtrl == null
            || SortableCharaListCtrl.SortAbleCharaListType != SortableCharaListType.CHARAINFO)
            return;
        // Off first, so that somebody who no longer qualifies loses it. A call while it plays
        // therefore starts it anew.
        m_ReviseGuideIcon.SetActive(false);
        if (!IsAbleToReviseGuide())
            return;
        m_ReviseGuideIcon.Init(sortingLayerName: "UI");
        m_ReviseGuideIcon.Play(OutGameConst.sarvekPulsBtn2Key, true);
    }

    void ShowPicture(CharaVO chara, string id, string status)
    {
        if (m_PoolIconCtrl == null)
            m_PoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_PoolIconParentTransform);
        // Id and status are the caller's choice, the rest comes from the person; without a master
        // row the rarity is 0. IsLoadCompleted turns true only when the callback runs.
        m_PoolIconCtrl.Initialize(cItemIconController.TYPE_CHARA, id, () => IsLoadCompleted = true,
            (RarityType)(chara.m_chara_mast_VO?.rarity ?? 0), chara.element, chara.m_CharacterType, CharacterStatusType.None, "", status, false);
    }
}
