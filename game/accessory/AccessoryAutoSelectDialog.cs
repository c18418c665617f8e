/*
 * Dialog in which the player ticks the conditions for automatic selection. The ticks live in
 * m_SelectedAutoFlag, and the saved copies lie under four keys, one for each pair of skill or
 * equipment and power-up or sale. Init wires the buttons and loads the flags, OpenRq loads them
 * again, and Decide writes them. SetMode and SetAccessoryType decide which key is used, so they
 * belong before OpenRq. IsFilter is static and lets a caller test an entry against a set of flags
 * without the dialog.
 */
namespace Tomoshibi;

/// <summary>What may be chosen by itself, as material or for sale. Skills and equipment remember it for each purpose.</summary>
public sealed class AccessoryAutoSelectDialog : AccessoryDialog
{
    /// <summary>
    /// Each flag is one bit, and their sum is what gets saved. A changed number would give settings
    /// already stored another meaning.
    /// </summary>
    [Flags]
    public enum AUTO_FLAG
    {
        NONE = 0,
        N = 1,
        R = 2,
        SR = 4,
        /// <summary>Only those that never went over their limit.</summary>
        RANK_0 = 8,
        LEVEL_1 = 16,
        /// <summary>Only what is there to be used up.</summary>
        SPECIAL_MATERIAL = 32,
    }

    /// <summary>
    /// The names of these constants are themselves the stored keys, through nameof. Renaming one,
    /// even to mend its spelling, would lose what players have saved under it.
    /// </summary>
    public const string KEY_SAVE_AUTO_FLAG = nameof(KEY_SAVE_AUTO_FLAG);
    public const string KEY_SAVE_AUTO_POWER_UP_SKILL_FLAG = nameof(KEY_SAVE_AUTO_POWER_UP_SKILL_FLAG);
    public const string KEY_SAVE_AUTO_POWER_UP_EQIPMENT_FLAG = nameof(KEY_SAVE_AUTO_POWER_UP_EQIPMENT_FLAG);
    public const string KEY_SAVE_AUTO_SELL_SKILL_FLAG = nameof(KEY_SAVE_AUTO_SELL_SKILL_FLAG);
    public const string KEY_SAVE_AUTO_SELL_EQIPMENT_FLAG = nameof(KEY_SAVE_AUTO_SELL_EQIPMENT_FLAG);

    /// <summary>
    /// As a number this is 1 + 2 + 8 + 16 = 27.
    /// </summary>
    const AUTO_FLAG Default = AUTO_FLAG.N | AUTO_FLAG.R | AUTO_FLAG.RANK_0 | AUTO_FLAG.LEVEL_1;
    /// <summary>
    /// Means that nothing is stored. Zero can't serve for that, since it is a valid choice with
    /// every box empty.
    /// </summary>
    const int Nothing = -1;

    [Wired] AccessorySortCheckBoxCtrl m_NCheckBox = null!, m_RCheckBox = null!, m_SRCheckBox = null!,
        m_RankZeroCheckBox = null!, m_Level1CheckBox = null!, m_SpecialMaterialCheckBox = null!;
    [Wired] Text m_TextTitle = null!, m_TextMessage = null!;
    [Wired] ButtonCtrl m_ButtonClose = null!, m_OuterDialogButton = null!, m_ButtonReset = null!, m_ButtonSetting = null!;

    Action? m_CallbackClose, m_CallbackSetting;
    /// <summary>
    /// With these two starting values GetKey gives the key for selling equipment until the setters
    /// are called.
    /// </summary>
    int m_ListMode = AccessoryEnvironmentVO.LIST_MODE_SELL;
    SQ_AccessoryCtrl.AccessoryType m_AccessoryType = SQ_AccessoryCtrl.AccessoryType.Equip;
    AUTO_FLAG m_SelectedAutoFlag;

    protected override Action BackKey => Leave;

    (AccessorySortCheckBoxCtrl Box, AUTO_FLAG Flag, string Text)[] Boxes => field ??=
    [
        (m_NCheckBox, AUTO_FLAG.N, ""),
        (m_RCheckBox, AUTO_FLAG.R, ""),
        (m_SRCheckBox, AUTO_FLAG.SR, ""),
        (m_RankZeroCheckBox, AUTO_FLAG.RANK_0, "ACCESSORY_SORT_NO_LIMIT_OVER"),
        (m_Level1CheckBox, AUTO_FLAG.LEVEL_1, "ACCESSORY_SORT_LV1"),
        (m_SpecialMaterialCheckBox, AUTO_FLAG.SPECIAL_MATERIAL, "ACCESSORY_SORT_EXP_MATERIAL"),
    ];

    /// <summary>
    /// Changes only the key. The flags in memory stay those of the former purpose until LoadFlag or
    /// OpenRq runs.
    /// </summary>
    public void SetMode(int listMode) => m_ListMode = listMode;
    public void SetAccessoryType(SQ_AccessoryCtrl.AccessoryType type) => m_AccessoryType = type;
    public void SetCallbackClose(Action? callback) => m_CallbackClose = callback;
    public void SetCallbackSetting(Action? callback) => m_CallbackSetting = callback;

    /// <summary>Once, before anything else.</summary>
    public void Init()
    {
        foreach (var (box, flag, text) in Boxes)
        {
            box.Button.SetOnPointerClickCallback(() =>
            {
                SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SELECT);
                OnClickFlagButton(flag);
            });
            // An empty text leaves the label of the rarity boxes as it is.
            if (text.Length > 0)
                box.SetLabel(text_mast_Proxy.Get_string(text));
        }
        m_TextTitle.Value = text_mast_Proxy.Get_string("ACCESSORY_AUTO_SELECT_TITLE");
        m_TextMessage.Value = text_mast_Proxy.Get_string("ACCESSORY_AUTO_SELECT_MESSAGE");
        m_ButtonClose.SetOnPointerClickCallback(Leave);
        m_OuterDialogButton.SetOnPointerClickCallback(Leave);
        m_ButtonReset.SetOnPointerClickCallback(Reset, text_mast_Proxy.Get_string("RESET_BUTTON_CAPTION"));
        m_ButtonSetting.SetOnPointerClickCallback(Decide, text_mast_Proxy.Get_string("DECIDE_BUTTON_CAPTION"));
        // Must come before LoadFlag, or the first load would miss the setting that is carried
        // over.
        TakeOverFormerFlag();
        LoadFlag();
        UpdateCheckButtons();
    }

    /// <summary>There was one setting for everything once.</summary>
    static void TakeOverFormerFlag()
    {
        // The old key is deleted at the end, so its absence shows that there is nothing to take
        // over.
        if (!PlayerPrefsEx.HasKey(KEY_SAVE_AUTO_FLAG))
            return;
        var flag = PlayerPrefsEx.GetInt(KEY_SAVE_AUTO_FLAG, Nothing);
        // The old value goes to all four purposes and replaces whatever they held.
        foreach (var key in (ReadOnlySpan<string>)[KEY_SAVE_AUTO_POWER_UP_SKILL_FLAG,
            KEY_SAVE_AUTO_POWER_UP_EQIPMENT_FLAG, KEY_SAVE_AUTO_SELL_SKILL_FLAG, KEY_SAVE_AUTO_SELL_EQIPMENT_FLAG])
            PlayerPrefsEx.SetInt(key, flag);
        // The copies are saved before the old key goes. If the game stops in between, the old key
        // is still there and the copying is simply done again.
        PlayerPrefsEx.Save();
        PlayerPrefsEx.DeleteKey(KEY_SAVE_AUTO_FLAG);
    }

    /// <summary>
    /// Any mode other than selling counts as powering up. The last arm takes equipment for sale and
    /// whatever else the others leave.
    /// </summary>
    public string GetKey() => (m_AccessoryType, m_ListMode == AccessoryEnvironmentVO.LIST_MODE_SELL) switch
    {
        (SQ_AccessoryCtrl.AccessoryType.Skill, false) => KEY_SAVE_AUTO_POWER_UP_SKILL_FLAG,
        (SQ_AccessoryCtrl.AccessoryType.Skill, true) => KEY_SAVE_AUTO_SELL_SKILL_FLAG,
        (SQ_AccessoryCtrl.AccessoryType.Equip, false) => KEY_SAVE_AUTO_POWER_UP_EQIPMENT_FLAG,
        _ => KEY_SAVE_AUTO_SELL_EQIPMENT_FLAG,
    };

    /// <summary>
    /// A stored 5 becomes N and SR, and a stored 0 stays no flags at all; only -1 leads to the
    /// default.
    /// </summary>
    public void LoadFlag() => m_SelectedAutoFlag = PlayerPrefsEx.GetInt(GetKey(), Nothing) is not Nothing and var stored ? (AUTO_FLAG)stored : Default;
    public AUTO_FLAG GetFlag() => m_SelectedAutoFlag;
    public void ResetFlag() => m_SelectedAutoFlag = Default;
    public void AddFlag(AUTO_FLAG flag) => m_SelectedAutoFlag |= flag;
    public void RemoveFlag(AUTO_FLAG flag) => m_SelectedAutoFlag &= ~flag;
    /// <summary>
    /// All bits of flag must be present: with a source of 3, flag 1 gives true, but flag 5 gives
    /// false because only its lowest bit is there. NONE is contained in any source.
    /// </summary>
    public static bool IsHasFlag(AUTO_FLAG source, AUTO_FLAG flag) => (source & flag) == flag;

    /// <summary>
    /// Toggles in memory only; Decide is what saves it.
    /// </summary>
    public void OnClickFlagButton(AUTO_FLAG flag)
    {
        if (IsHasFlag(m_SelectedAutoFlag, flag))
            RemoveFlag(flag);
        else
            AddFlag(flag);
        UpdateCheckButtons();
    }

    public void UpdateCheckButtons()
    {
        foreach (var (box, flag, _) in Boxes)
            box.SetOn(IsHasFlag(m_SelectedAutoFlag, flag));
    }

    /// <summary>Whether the entry meets the conditions; its rarity is not among them.</summary>
    public static bool IsFilter(AUTO_FLAG flag, AccessoryData entry) =>
        !(IsHasFlag(flag, AUTO_FLAG.RANK_0) && entry.AccessoryVo.limit_over != 0)
        && !(IsHasFlag(flag, AUTO_FLAG.LEVEL_1) && entry.AccessoryVo.level != 1)
        && (!IsHasFlag(flag, AUTO_FLAG.SPECIAL_MATERIAL) || entry.AccessoryVo.m_accessory_mast_VO?.accessory_sub_type == AccessoryVO.SUB_TYPE_EXP);

    public override void OpenRq()
    {
        // Ticks that were changed but never decided are dropped here, and the boxes are set before
        // the dialog starts to open.
        LoadFlag();
        UpdateCheckButtons();
        base.OpenRq();
    }

    public override void Open()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        base.Open();
    }

    void Reset()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SELECT);
        // The saved setting stays until Decide is pressed, so leaving after a reset keeps the old
        // one.
        ResetFlag();
        UpdateCheckButtons();
    }

    /// <summary>
    /// Saves before it calls back, so a listener that reads the setting gets the new one. The
    /// dialog does not close itself here.
    /// </summary>
    void Decide()
    {
        PlayerPrefsEx.SetInt(GetKey(), (int)m_SelectedAutoFlag);
        PlayerPrefsEx.Save();
        m_CallbackSetting?.Invoke();
    }

    /// <summary>
    /// Serves the close button, the area outside and the back key. Closing is the callback's work,
    /// so without one nothing happens and no sound is played.
    /// </summary>
    void Leave()
    {
        if (m_CallbackClose is null)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
        m_CallbackClose();
    }
}
