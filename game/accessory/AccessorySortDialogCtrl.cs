/*
 * Runs the sort and filter dialog on a working copy of the settings. OpenRq takes the settings of
 * the caller, copies them into m_AccessoryEnvironmentVO_Temp and redraws; taps and the reset
 * button then change that copy for the tab at m_TabIndex. OnDecisionButtonCallback copies it back
 * and tells the owner, while OnCloseButtonCallback tells the owner without copying, so the changes
 * are dropped. UpdateSortButtons and SetupFilterButtons draw everything from the copy and hold no
 * choices of their own.
 */
using static Tomoshibi.AccessoryEnvironmentVO;

namespace Tomoshibi;

/// <summary>How the shown tab of a list is sorted and what it hides. Every choice is made on a copy, which the list gets when the player decides.</summary>
public sealed partial class AccessorySortDialogCtrl : AccessoryDialog
{
    [Wired] ButtonCtrl m_DecisionButton = null!, m_CloseButton = null!, m_OuterDialogButton = null!, m_ResetButton = null!;
    [Wired] Node m_WindowEquipElementFilter = null!, m_SkillElementFilter = null!,
        m_WindowEquipKagoAndRarityFilter = null!, m_WindowSkillTypeFilter = null!, m_WindowOtherFilter = null!;
    [Wired] Node m_OtherExpCheckBox = null!, m_OtherLimitOverCheckBox = null!;
    [Wired] Node m_SkillSortRoot = null!, m_EquipSortRoot = null!;
    [Wired] Text m_SortKintText = null!, m_Filter1Text = null!, m_Filter2Text = null!, m_ResetButtonText = null!, m_DecideButtonText = null!;

    Action? m_OnCloseButtonCallback, m_OnDecisionButtonCallback;
    /// <summary>
    /// The settings that a decision writes to. OpenRq puts those of the caller here, so it has to
    /// run before a decision can reach them.
    /// </summary>
    AccessoryEnvironmentVO m_AccessoryEnvironmentVO = new();
    /// <summary>
    /// One working copy for the life of the dialog, filled anew at each OpenRq, so choices that
    /// were closed away do not come back.
    /// </summary>
    readonly AccessoryEnvironmentVO m_AccessoryEnvironmentVO_Temp = new();

    protected override Action BackKey => OnCloseButtonCallback;

    /// <summary>
    /// Looked up at each use and not kept, because the reset puts another list in this place and
    /// the tab index comes from the copy.
    /// </summary>
    List<bool> Flags => m_AccessoryEnvironmentVO_Temp.m_FilterKind[m_AccessoryEnvironmentVO_Temp.m_TabIndex];
    int TabMode => m_AccessoryEnvironmentVO_Temp.m_TabMode[m_AccessoryEnvironmentVO_Temp.m_TabIndex];

    public void SetOnCloseButtonCallback(Action? callback) => m_OnCloseButtonCallback = callback;
    public void SetOnDecisionButtonCallback(Action? callback) => m_OnDecisionButtonCallback = callback;

    protected override void Awake()
    {
        if (SVO.IsIphoneX())
            Node.LocalScale = CommonCanvasCtrl.IPHONEX_DIALOG_SCALE;
        base.Awake();
        m_DecisionButton.SetOnPointerClickCallback(OnDecisionButtonCallback);
        m_CloseButton.SetOnPointerClickCallback(OnCloseButtonCallback);
        // A tap on m_OuterDialogButton counts as closing, as the back key does, so it too drops
        // the changes.
        m_OuterDialogButton.SetOnPointerClickCallback(OnCloseButtonCallback);
        m_ResetButton.SetOnPointerClickCallback(OnResetButtonCallback);
        BindBoxes();
        m_SortKintText.Value = text_mast_Proxy.Get_string("ACCESSORY_SORT_KIND");
        m_Filter1Text.Value = text_mast_Proxy.Get_string("ACCESSORY_SORT_FILTER_1");
        m_Filter2Text.Value = text_mast_Proxy.Get_string("ACCESSORY_SORT_FILTER_2");
        m_ResetButtonText.Value = text_mast_Proxy.Get_string("RESET_BUTTON_CAPTION");
        m_DecideButtonText.Value = text_mast_Proxy.Get_string("DECIDE_BUTTON_CAPTION");
    }

    public void OpenRq(AccessoryEnvironmentVO a_AccessoryEnvironmentVO)
    {
        OpenRq();
        m_AccessoryEnvironmentVO = a_AccessoryEnvironmentVO;
        m_AccessoryEnvironmentVO_Temp.Copy(a_AccessoryEnvironmentVO);
        // Silent, as this only shows the stored settings and no box was tapped.
        UpdateSortButtons(false);
        SetupFilterButtons();
    }

    public override void Open()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SORT_DIALOG_OPEN);
        base.Open();
    }

    public void UpdateSortButtons(bool playSE)
    {
        if (playSE)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SORT_CHECKBOX);
        var kind = m_AccessoryEnvironmentVO_Temp.m_SortKind[m_AccessoryEnvironmentVO_Temp.m_TabIndex];
        // Compares by kind, so the skill box and the equipment box for the same kind are lit
        // together.
        foreach (var (box, sorts, _) in SortBoxes)
            box.SetOn(sorts == kind);
        // For a list mode outside this range the two roots stay as they were; the boxes have
        // already been set.
        if (m_AccessoryEnvironmentVO_Temp.m_ListMode is < LIST_MODE_LIST or > LIST_MODE_MATERIAL_LIMIT_OVER)
            return;
        // Any tab that is not equipment gets the skill boxes. SetupFilterButtons is stricter and
        // tests for each tab mode by itself.
        if (TabMode == TAB_MODE_EQUIPMENT)
            SortSortButtonsForEquip();
        else
            SetupSortButtonsForSkill();
    }

    public void SetupSortButtonsForSkill() => (m_SkillSortRoot.Active, m_EquipSortRoot.Active) = (true, false);
    public void SortSortButtonsForEquip() => (m_SkillSortRoot.Active, m_EquipSortRoot.Active) = (false, true);

    public void SetCheckSkillElement(AccessorySortCheckBoxCtrl box, int tabIndex, int flag) =>
        box.SetOn(m_AccessoryEnvironmentVO_Temp.m_FilterKind[tabIndex][flag]);

    /// <summary>Only what suits the tab and the list can be chosen.</summary>
    public void SetupFilterButtons()
    {
        // Boxes in hidden windows are set too, so they are right as soon as their window is shown.
        foreach (var (box, flag, _) in FilterBoxes)
            SetCheckSkillElement(box, m_AccessoryEnvironmentVO_Temp.m_TabIndex, flag);
        var mode = m_AccessoryEnvironmentVO_Temp.m_ListMode;
        var (isSkill, isEquip) = (TabMode == TAB_MODE_SKILL, TabMode == TAB_MODE_EQUIPMENT);
        // Both ends count. With LIST_MODE_SELL on the equipment tab, the element window and the
        // kago and rarity window are shown, and both skill windows are hidden.
        var hasElements = mode is >= LIST_MODE_LIST and <= LIST_MODE_SELL;
        m_WindowEquipElementFilter.Active = isEquip && hasElements;
        m_WindowEquipKagoAndRarityFilter.Active = isEquip;
        m_SkillElementFilter.Active = isSkill && hasElements;
        m_WindowSkillTypeFilter.Active = isSkill;
        m_OtherExpCheckBox.Active = mode == LIST_MODE_MATERIAL_POWER_UP;
        m_OtherLimitOverCheckBox.Active = mode == LIST_MODE_MATERIAL_LIMIT_OVER;
        // The window follows its two boxes and is hidden when neither of them is shown, so it must
        // be set after them.
        m_WindowOtherFilter.Active = m_OtherExpCheckBox.Active || m_OtherLimitOverCheckBox.Active;
    }

    /// <summary>The direction stays, and so does the other tab.</summary>
    public void OnResetButtonCallback()
    {
        m_AccessoryEnvironmentVO_Temp.SetSortKind(SORT_KIND_ACCESSORY_LEVEL);
        // A new list takes the place of the old one for this tab only. As with any other choice,
        // the caller sees it only after a decision.
        m_AccessoryEnvironmentVO_Temp.m_FilterKind[m_AccessoryEnvironmentVO_Temp.m_TabIndex] = DefaultFilter();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SORT_RESET);
        // Silent, because the reset has just played its own sound.
        UpdateSortButtons(false);
        SetupFilterButtons();
    }

    public void OnDecisionButtonCallback()
    {
        // Copied before the callback runs, so the owner already finds the new settings when it is
        // told.
        m_AccessoryEnvironmentVO.Copy(m_AccessoryEnvironmentVO_Temp);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        m_OnDecisionButtonCallback?.Invoke();
    }

    public void OnCloseButtonCallback()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SORT_DIALOG_CLOSE);
        m_OnCloseButtonCallback?.Invoke();
    }
}
