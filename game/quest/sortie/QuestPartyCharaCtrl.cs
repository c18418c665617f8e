/*
 * Shows one place of the party, either with a character's details or with a hint about who is
 * missing. Each MakeInfo first calls Reset, which clears what the last use left, and then goes to
 * SetNotCharaView, or to SetCharaLevelView and SetCommonCharaInfo. The figure is asked for
 * separately and after MakeInfo, since Reset gives the old one back. Whether m_CharaInfo is active
 * is the record of whether the place is taken, and the loading state stays open until the figure's
 * answer comes.
 */
using System.Globalization;
using static Tomoshibi.OutGameConst;

namespace Tomoshibi;

/// <summary>A place of the party before it leaves: who stands there, or who may still come.</summary>
public sealed partial class QuestPartyCharaCtrl : Component
{
    /// <summary>Whose level stands alone has it in the middle.</summary>
    const float HELPER_LEVEL_X_POS = 68f;
    /// <summary>
    /// Places 0 to 2 belong to the player's own party; from 3 on it is the helper's.
    /// </summary>
    const int LastOwnPlace = 2;
    /// <summary>After those of the places: nobody in a race leads.</summary>
    const int RacerLabel = 3;
    /// <summary>In a race the coins take the line below the level, so whose it is stands beside it.</summary>
    static readonly (Vector2 Place, float Width) BelowLevel = (new(0f, -134f), 214f), BesideLevel = (new(71f, -100f), 130f);

    [Wired] Text m_CharaName = null!, m_Level = null!;
    [Wired] Node m_ElementIconPrefab = null!, m_ElementEmitter = null!, m_CharaTypePrefab = null!, m_CharaTypeEmitter = null!;
    [Wired(Optional = true)] Node? m_LoadingUI;
    [Wired] Image m_SpecialRoleTypeDesplay = null!;
    /// <summary>Hidden while the place is empty.</summary>
    [Wired] Node m_CharaInfo = null!;
    [Wired] Node m_LevelInfo = null!, m_RequestTagObject = null!, m_SpecialEffect = null!, m_LimitQuestIcon = null!;
    [Wired] Sprite m_LeaderLabel = null!, m_HelperLabel = null!;
    [Wired] QuestPartyCharaCoopLabelCtrl m_QuestPartyCharaCoopLabelCtrl = null!;
    [Wired] Text m_UserName = null!;
    [Wired] Node m_UserNameBG = null!;
    /// <summary>Below whoever stands there; a room says who is missing instead.</summary>
    [Wired] Node m_EmptyPlate = null!;
    [Wired] CoopMatchingWaitViewCtrl m_CoopMatchingWaitViewCtrl = null!;
    [Wired] Text m_TrialQuestEmptyText = null!;
    [Wired] BalloonPopupCtrl m_BalloonPopupCtrl = null!;
    [Wired] Text m_EmptySelectText = null!;
    [Wired] ButtonCtrl m_CharaSelectButtonCtrl = null!;
    [Wired] Node m_ExclamationMark = null!;
    [Wired] PvpOutGameCoinCtrl m_PvpPartyCoin = null!;
    [Wired] Node m_CharaSkillAttackElementIconRoot = null!;
    [Wired] ButtonCtrl m_CharaAccessoryButton = null!;
    [Wired] CharaStatusAccessoryCtrl m_BaseAccessory = null!;
    [Wired] Text m_PvpCharaChangeText = null!;

    bool m_IsLoaded;
    int m_Index;
    /// <summary>
    /// Where the level stands in the prefab, noted before it is first moved.
    /// </summary>
    Vector3? m_LevelInfoPosition;
    CharaSkillAttackElementIconViewCtrl? m_SkillAttackElementIconCtrl;
    ElementIconCtrl? m_ElementIconCtrl;
    CharaTypeIconCtrl? m_CharaTypeCtrl;
    /// <summary>
    /// Both get the number of this place.
    /// </summary>
    Action<int>? m_CharaSelectButtonClickCallback, m_ChangeEquipButtonClickCallback;

    protected override void Awake()
    {
        m_TrialQuestEmptyText.Value = text_mast_Proxy.Get_string("FIXED_PARTY_TEXT");
        m_EmptySelectText.Value = text_mast_Proxy.Get_string("PARTY_SELECT_BACK_EMPTY");
        m_PvpCharaChangeText.Value = text_mast_Proxy.Get_string("PVP_CHARA_CHANGE_TAP");
        m_BalloonPopupCtrl.Initialize();
    }

    protected override void OnDestroy()
    {
        m_ExpectationCharaId = "";
        // The figure is borrowed, so it goes back before the place disappears with its children.
        ReturnMiniChara();
    }

    public bool IsLoaded() => m_IsLoaded;
    public bool IsEmpty() => !m_CharaInfo.Active;

    /// <summary>Somebody of the player's party, or the helper.</summary>
    public void MakeInfo(int a_Index, CharaVO? a_CharaVO, string a_EventType, bool isPrologue, bool isHelper, bool charaSelect)
    {
        Reset(a_Index);
        ShowCoin(false);
        m_CoopMatchingWaitViewCtrl.SetActive(false);
        m_PvpCharaChangeText.Node.Active = false;
        // The room event allows a choice in any case, other events when they are neither guest nor
        // prologue. On top of that, a helper's place needs charaSelect: in an ordinary event it
        // has no button without it.
        m_CharaSelectButtonCtrl.Node.Active = (a_EventType == EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT || a_EventType != EVENT_TYPE_GUEST && !isPrologue)
            && (!isHelper || charaSelect);
        if (a_CharaVO is null)
        {
            SetNotCharaView(a_EventType, isPrologue, false, isHelper, true);
            return;
        }
        // Must stay before SetCharaLevelView, which puts the helper's label over this one from
        // place 3 on.
        if (a_CharaVO.IsLeader)
            ShowRole(m_LeaderLabel);
        SetCharaLevelView(a_Index, a_CharaVO.level, a_CharaVO.max_level, false);
        // The accessories are left out where they can't be looked after here: in the prologue,
        // with a guest party and in both PvP types.
        SetCommonCharaInfo(a_CharaVO, !isPrologue && a_EventType is not (EVENT_TYPE_GUEST or EVENT_TYPE_PVP or EVENT_TYPE_PVP2), isHelper);
    }

    /// <summary>Somebody of a room.</summary>
    public void MakeInfo(int a_Index, CoopPlayerVO? a_CoopPlayerVO, bool isForceSortieCountDownRunning, bool isPvP)
    {
        Reset(a_Index);
        // Place 0 is the one that can be changed in a room; the others belong to other players.
        m_CharaSelectButtonCtrl.Node.Active = m_PvpCharaChangeText.Node.Active = a_Index == 0;
        SetActiveFromExclamationMark(false);
        // A player who has no character yet is treated like an empty place.
        if (a_CoopPlayerVO?.chara is not { } chara)
        {
            SetNotCharaView(EVENT_TYPE_COOP, false, isForceSortieCountDownRunning, false, true);
            ShowCoin(false);
            return;
        }
        m_CoopMatchingWaitViewCtrl.SetActive(false);
        ShowCoin(isPvP);
        // In a race each place takes sprite 3, so the label needs four sprites; otherwise it logs
        // an error.
        m_QuestPartyCharaCoopLabelCtrl.SetActive(true, isPvP ? RacerLabel : a_Index, a_CoopPlayerVO.phase);
        // The names belong to the two other places; place 0 shows the hint to change instead.
        if (a_Index is 1 or 2)
        {
            m_UserName.Value = a_CoopPlayerVO.user_name;
            m_UserName.Node.Active = m_UserNameBG.Active = true;
        }
        SetCharaLevelView(a_Index, chara.level, chara.max_level, true);
        SetCommonCharaInfo(chara, false, false);
        // Reset has put the lines back below the level, so the other case needs nothing here.
        if (isPvP)
            MakeRoomForCoins(true);
    }

    /// <summary>
    /// Both lines are moved together because they share one spot: place 0 shows the hint there,
    /// places 1 and 2 the name. The attack icons give way to the coins.
    /// </summary>
    void MakeRoomForCoins(bool hasCoins)
    {
        m_CharaSkillAttackElementIconRoot.Active = !hasCoins;
        var (place, width) = hasCoins ? BesideLevel : BelowLevel;
        foreach (var line in (Node[])[m_UserNameBG, m_PvpCharaChangeText.Node])
        {
            line.AnchoredPosition = place;
            line.SetSize(width: width);
        }
    }

    public void SpecialEffectDisp(bool isShown) => m_SpecialEffect.Active = isShown;
    public void LimitQuestIconDisp(bool isShown) => m_LimitQuestIcon.Active = isShown;
    public void SetActiveFromExclamationMark(bool isActive) => m_ExclamationMark.Active = isActive;
    public void SetReadyToSortieLabel() => m_QuestPartyCharaCoopLabelCtrl.SetPlayerStatus(CoopPlayerVO.PHASE_MATCHING_READY);
    public void SetWaitOrOrganazingLabel(bool isOrganizing) =>
        m_QuestPartyCharaCoopLabelCtrl.SetPlayerStatus(isOrganizing ? CoopPlayerVO.PHASE_MATCHING_ORGANAZING : CoopPlayerVO.PHASE_MATCHING_IN_ROOM);
    public void SetPvPDefaultCoin(int coin) => SetCoin(EVENT_TYPE_PVP, coin);
    public void SetPvPMaxCoin(int coin) => SetCoin(EVENT_TYPE_PVP2, coin);
    public bool IsActiveForcedSortieLimitTime() => m_CoopMatchingWaitViewCtrl.IsActiveForcedSortieLimitTime;
    /// <summary>
    /// Turns the time on while the place is empty and off once somebody stands there.
    /// </summary>
    public void SwitchActiveForcedSortieLimitTime() => m_CoopMatchingWaitViewCtrl.SetActiveForcedSortieLimitTime(IsEmpty());
    public void PlayBalloonPopup(string text, bool isSelf) => m_BalloonPopupCtrl.PlayBalloonPopup(text, isSelf);

    public void UpdateCoopForcedSortieTimeText(int seconds)
    {
        // Without a visible countdown the seconds are dropped, so the time must be switched on
        // first.
        if (IsActiveForcedSortieLimitTime())
            m_CoopMatchingWaitViewCtrl.UpdateTimeText(seconds);
    }

    public void SetOnCharaSelectButtonClickCallback(Action<int>? callback)
    {
        m_CharaSelectButtonClickCallback = callback;
        // The index is read at the tap, so the button reports the place set by the latest
        // MakeInfo.
        m_CharaSelectButtonCtrl.SetOnPointerClickCallback(() => m_CharaSelectButtonClickCallback?.Invoke(m_Index));
    }

    public void SetOnChangeEquipButtonClickCallback(Action<int>? callback)
    {
        m_ChangeEquipButtonClickCallback = callback;
        // As with the selection, a later MakeInfo changes the reported place without setting the
        // callback again.
        m_CharaAccessoryButton.SetOnPointerClickCallback(() => m_ChangeEquipButtonClickCallback?.Invoke(m_Index));
    }

    void Reset(int index)
    {
        m_Index = index;
        m_SpecialRoleTypeDesplay.Node.Active = m_UserName.Node.Active = m_UserNameBG.Active = m_TrialQuestEmptyText.Node.Active = false;
        // Hides the label for both kinds of MakeInfo; the one for a room shows it again.
        m_QuestPartyCharaCoopLabelCtrl.SetActive(false, index, 0);
        MakeRoomForCoins(false);
        ReturnMiniChara();
        // Also lets the same character be loaded again, which MakeMiniCharaByIdAndFileName would
        // otherwise skip, and makes figures still on their way count as outdated.
        m_ExpectationCharaId = "";
    }

    /// <summary>
    /// Four cases: a room shows the waiting view, a fixed party the plate with its text, an own
    /// free place the plate with the hint to choose, and a helper's free place neither plate nor
    /// hint, except that the continual room event keeps the hint.
    /// </summary>
    void SetNotCharaView(string eventType, bool isPrologue, bool isForceSortieCountDownRunning, bool isHelper, bool isCharaSelect)
    {
        var isRoom = CoopPartyVO.IsWithOthers(eventType);
        // A guest party is fixed in any case; the prologue fixes the others, but not the continual
        // room event.
        var isFixed = eventType == EVENT_TYPE_GUEST || eventType != EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT && isPrologue;
        m_CoopMatchingWaitViewCtrl.SetActive(isRoom);
        // A helper is asked with a button of its own.
        m_EmptyPlate.Active = !isRoom && (isFixed || !isHelper);
        m_CoopMatchingWaitViewCtrl.SetActiveForcedSortieLimitTime(isRoom && isForceSortieCountDownRunning);
        m_TrialQuestEmptyText.Node.Active = !isRoom && isFixed;
        m_EmptySelectText.Node.Active = !isRoom && !isFixed && (eventType == EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT || !isHelper && isCharaSelect);
        m_CharaAccessoryButton.Node.Active = false;
        // No figure will come, so the place is ready at once.
        SetLoaded(true);
        // From here on IsEmpty is true, and a figure that still arrives is given back.
        m_CharaInfo.Active = false;
    }

    /// <summary>
    /// Level 40 of 60 reads "40/60" at places 0 to 2 of the own party, and "40", moved to X 68 and
    /// with the helper's label, at place 3. In a room place 0 reads "40/60" and the others "40",
    /// without move or label.
    /// </summary>
    void SetCharaLevelView(int a_Index, int level, int maxLevel, bool isCoop)
    {
        var rest = m_LevelInfoPosition ??= m_LevelInfo.LocalPosition;
        var isAlone = isCoop ? a_Index != 0 : a_Index > LastOwnPlace;
        m_Level.Value = isAlone ? level.ToString(CultureInfo.InvariantCulture) : string.Create(CultureInfo.InvariantCulture, $"{level}/{maxLevel}");
        // The other branch sets the noted position again, so a place that held a helper before
        // doesn't keep his offset.
        m_LevelInfo.LocalPosition = isAlone && !isCoop ? rest with { X = HELPER_LEVEL_X_POS } : rest;
        if (isAlone && !isCoop)
            ShowRole(m_HelperLabel);
    }

    void SetCommonCharaInfo(CharaVO chara, bool isShowSkill, bool isHelper)
    {
        m_EmptyPlate.Active = true;
        m_EmptySelectText.Node.Active = false;
        // Must be active before the figure arrives, or Place would take the place for empty.
        m_CharaInfo.Active = true;
        // Stays false until Place answers, so a caller that waits for IsLoaded has to ask for the
        // figure too.
        SetLoaded(false);
        // An id that the master data doesn't know leaves the name blank.
        m_CharaName.Value = chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara.chara_id)?.chara_name ?? "";
        // The icons are made at the first character and given new values afterwards; making them
        // each time would pile them up under their emitters.
        if (m_ElementIconCtrl == null)
            m_ElementIconCtrl = PrefabHolder.InstantiatePrefabTo<ElementIconCtrl>(m_ElementIconPrefab, m_ElementEmitter);
        m_ElementIconCtrl.Init(chara.element);
        if (m_CharaTypeCtrl == null)
            m_CharaTypeCtrl = PrefabHolder.InstantiatePrefabTo<CharaTypeIconCtrl>(m_CharaTypePrefab, m_CharaTypeEmitter);
        m_CharaTypeCtrl.Init(chara);
        if (m_SkillAttackElementIconCtrl == null)
        {
            m_SkillAttackElementIconCtrl = CharaSkillAttackElementIconViewCtrl.Instance(m_CharaSkillAttackElementIconRoot);
            m_SkillAttackElementIconCtrl.Init();
        }
        m_SkillAttackElementIconCtrl.UpdateIcon(chara, isHelper);

        // Done even when no skills are shown, so that none remain from the character before.
        ClearSkillIcons();
        // For a helper the button may be visible, but it gets no skill icons.
        if (isShowSkill && !isHelper)
            CreateSkillIcons(chara);
        m_CharaAccessoryButton.Node.Active = isShowSkill;
        m_RequestTagObject.Active = chara.is_salvage;
    }

    void ClearSkillIcons()
    {
        foreach (var icon in m_CharaAccessoryButton.Node.Children)
            if (!ReferenceEquals(icon, m_BaseAccessory.Node))
                Destroy(icon);
    }

    /// <summary>The own skill first, then the learned ones.</summary>
    void CreateSkillIcons(CharaVO chara)
    {
        var own = chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara.chara_id)?.accessory_default_id;
        // The own skill's icon is made even if its id is missing, so the first icon keeps its
        // meaning: two slots of type "skl" give three icons, the own one and the two learned.
        foreach (var id in chara.slot.Where(static slot => slot.type == "skl").Select(static slot => slot.accessory_id).Prepend(own))
        {
            var icon = Node.Copy(m_BaseAccessory.Node, m_CharaAccessoryButton.Node, keepPlace: true);
            icon.Active = true;
            icon.Get<CharaStatusAccessoryCtrl>()!.Make(id ?? "");
        }
    }

    void ShowRole(Sprite face)
    {
        m_SpecialRoleTypeDesplay.Node.Active = true;
        m_SpecialRoleTypeDesplay.Sprite = face;
        // The labels may differ in size, so the image takes that of the new sprite.
        m_SpecialRoleTypeDesplay.SetNativeSize();
    }

    void ShowCoin(bool isShown) => m_PvpPartyCoin.Node.Active = isShown;

    void SetCoin(string eventType, int coin)
    {
        // Coins count in a race, where MakeInfo has shown them; a value set before that call, or
        // for an empty place, is ignored.
        if (!m_PvpPartyCoin.Node.Active)
            return;
        m_PvpPartyCoin.SetEventType(eventType);
        m_PvpPartyCoin.SetCoin(coin);
    }

    void SetLoaded(bool isLoaded)
    {
        m_IsLoaded = isLoaded;
        // The loading sign is optional; m_IsLoaded holds the state without it.
        if (m_LoadingUI != null)
            m_LoadingUI.Active = !isLoaded;
    }
}
