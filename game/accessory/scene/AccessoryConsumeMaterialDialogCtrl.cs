/*
 * Tells whether chosen materials deserve a warning, fills the dialog with the fitting text and
 * passes on the player's answer. Three tests look for a raised limit, a gained level or
 * experience, and a high rarity; each has a MakeWarning method of its own. The class doesn't
 * connect a test with its warning: the caller does that and sets the callbacks for yes and no.
 */
using static Tomoshibi.SQ_AccessoryCtrl;

namespace Tomoshibi;

/// <summary>Asks once more before something is used up that the player may want to keep.</summary>
public sealed class AccessoryConsumeMaterialDialogCtrl : AccessoryDialog
{
    [Wired] Text m_Title = null!, m_PowerUpText = null!, m_WarningText = null!, m_LimitOverText = null!;
    [Wired] ButtonCtrl m_YesButton = null!, m_NoButton = null!;
    Action? m_OnYesButtonCallback, m_OnNoButtonCallback;

    /// <summary>
    /// The back key answers no, under the same condition as the button.
    /// </summary>
    protected override Action? BackKey => Refuse;

    protected override void Awake()
    {
        base.Awake();
        // Read at the press, so the callback may be set after Awake.
        m_YesButton.SetOnPointerClickCallback(() => WhenOpen(m_OnYesButtonCallback));
        m_NoButton.SetOnPointerClickCallback(Refuse);
        m_PowerUpText.Value = text_mast_Proxy.Get_string("ACCESSORY_CONSUME_CONFIRM_POWERUP");
        m_LimitOverText.Value = text_mast_Proxy.Get_string("ACCESSORY_CONSUME_CONFIRM_LIMITOVER");
    }

    public void SetOnYesButtonCallback(Action? callback) => m_OnYesButtonCallback = callback;
    public void SetOnNoButtonCallback(Action? callback) => m_OnNoButtonCallback = callback;

    /// <summary>
    /// One such material is enough; an empty list needs no warning. The same holds for the two
    /// tests below.
    /// </summary>
    public bool IsNeedWarningLimitOverDialog(List<AccessoryData> materials) => materials.Exists(static material => material.AccessoryVo.limit_over != 0);
    /// <summary>
    /// Level 1 with 0 exp passes without a warning, while level 1 with 5 exp already needs one.
    /// </summary>
    public bool IsNeedWarningLevelDialog(List<AccessoryData> materials) =>
        materials.Exists(static material => material.AccessoryVo is { level: > 1 } or { exp: > 0 });

    /// <summary>What is made to be used up needs no warning.</summary>
    public bool IsNeedWarningRarityDialog(List<AccessoryData> materials) => materials.Exists(static material =>
        material.AccessoryVo.m_accessory_mast_VO is { accessory_sub_type: not (AccessoryVO.SUB_TYPE_EXP or AccessoryVO.SUB_TYPE_RNK) } row
        && row.rarity >= (uint)AccessorySceneDefine.NEED_CONFIRM_RARITY);

    public void MakeWarningLimitOver(int listMode, string title, int accessoryType) =>
        Make("ACCESSORY_CONSUME_WARNING_LIMITOVER_", listMode, title, accessoryType);
    public void MakeWarningLevel(int listMode, string title, int accessoryType) => Make("ACCESSORY_CONSUME_WARNING_LEVEL_", listMode, title, accessoryType);
    public void MakeWarningRarity(int listMode, string title, int accessoryType) => Make("ACCESSORY_CONSUME_WARNING_", listMode, title, accessoryType);

    /// <summary>
    /// The text key is put together from the prefix and the type: a level warning for equipment
    /// reads ACCESSORY_CONSUME_WARNING_LEVEL_EQUIP. Any type but Equip is worded as a skill.
    /// </summary>
    void Make(string warning, int listMode, string title, int accessoryType)
    {
        m_WarningText.Value = text_mast_Proxy.Get_string(warning + (accessoryType == (int)AccessoryType.Equip ? "EQUIP" : "SKILL"));
        m_LimitOverText.Node.Active = listMode == AccessoryEnvironmentVO.LIST_MODE_MATERIAL_LIMIT_OVER;
        // The opposite of the line above, so exactly one of the two questions is shown.
        m_PowerUpText.Node.Active = !m_LimitOverText.Node.Active;
        m_Title.Value = title;
    }

    void Refuse() => WhenOpen(m_OnNoButtonCallback);

    void WhenOpen(Action? answer)
    {
        // A press while the dialog is still opening or already closing is dropped.
        if (IsOpen())
            answer?.Invoke();
    }
}
