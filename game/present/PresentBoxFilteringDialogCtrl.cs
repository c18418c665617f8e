/*
 * Lets the player set filter flags for receiving or for selling presents, and remembers one set
 * for each use. OpenRq(UseType) copies the saved set into a working copy, the boxes toggle bits in
 * that copy, and only the decision button writes it back. Closing or resetting leaves the saved
 * set as it was. The owner is told through two callbacks and then reads ReceiveCheckBoxFlag or
 * SellCheckBoxFlag. IsFilter is the static test that the sale list applies to each entry when it
 * chooses by itself.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>Boxes to check: which presents are shown, or which of them "auto" chooses for sale. Each use keeps its own choice while the page lives.</summary>
public sealed class PresentBoxFilteringDialogCtrl : BaseUI
{
    public enum UseType { Receive, Sell }

    /// <summary>
    /// Each value is one bit, so that a whole choice fits in one number; a new box needs the next
    /// free power of two and a Bind call in Awake.
    /// </summary>
    [Flags]
    public enum CHECKBOX_FLAG { NONE = 0, RARITY_NONE = 1, RARITY_N = 2, RARITY_R = 4,
        RARITY_SR = 8, RARITY_UR = 16, HAS_RECEIVE_LIMIT = 32, IS_MATERIAL = 64, NON_MATERIAL = 128 }

    /// <summary>The kind of accessories that only strengthens others.</summary>
    public const string PowerUpMaterial = "exp";
    /// <summary>
    /// All eight boxes make 255; without the 32 of HAS_RECEIVE_LIMIT that is 223. DefaultSell also
    /// drops 8 and 16, which leaves 199.
    /// </summary>
    public const CHECKBOX_FLAG DefaultReceive = (CHECKBOX_FLAG)(255 - (int)CHECKBOX_FLAG.HAS_RECEIVE_LIMIT);
    /// <summary>Nothing rare is sold by itself.</summary>
    public const CHECKBOX_FLAG DefaultSell = DefaultReceive & ~(CHECKBOX_FLAG.RARITY_SR | CHECKBOX_FLAG.RARITY_UR);

    [Wired] ButtonCtrl m_DecisionButton = null!, m_CloseButton = null!, m_CloseOutSideButton = null!, m_ResetButton = null!;
    [Wired] CheckBoxCtrl m_RarityNoneCheckBox = null!, m_RarityNCheckBox = null!,
        m_RarityRCheckBox = null!, m_RaritySRCheckBox = null!, m_RarityURCheckBox = null!;
    [Wired] CheckBoxCtrl m_ReceiveLimitCheckBox = null!, m_PowerUpCheckBox = null!, m_NonPowerUpCheckBox = null!;
    [Wired] Text m_TitleText = null!;
    [Wired] Node m_SellLimitText = null!;

    /// <summary>
    /// Filled by Bind in Awake; Show reaches only the boxes that are in here.
    /// </summary>
    readonly Dictionary<CHECKBOX_FLAG, CheckBoxCtrl> boxes = [];
    UseType m_UseType;
    /// <summary>
    /// The working copy that the boxes change. It becomes the saved choice only in
    /// SaveCheckBoxState.
    /// </summary>
    CHECKBOX_FLAG m_SelectedCheckBoxFlag;
    Action? m_OnCloseButtonCallback, m_OnDecisionButtonCallback;

    public CHECKBOX_FLAG ReceiveCheckBoxFlag { get; private set; } = DefaultReceive;
    public CHECKBOX_FLAG SellCheckBoxFlag { get; private set; } = DefaultSell;

    protected override Action BackKey => Cancel;

    protected override void Awake()
    {
        base.Awake();
        Bind(CHECKBOX_FLAG.RARITY_NONE, m_RarityNoneCheckBox);
        Bind(CHECKBOX_FLAG.RARITY_N, m_RarityNCheckBox);
        Bind(CHECKBOX_FLAG.RARITY_R, m_RarityRCheckBox);
        Bind(CHECKBOX_FLAG.RARITY_SR, m_RaritySRCheckBox);
        Bind(CHECKBOX_FLAG.RARITY_UR, m_RarityURCheckBox);
        Bind(CHECKBOX_FLAG.HAS_RECEIVE_LIMIT, m_ReceiveLimitCheckBox);
        Bind(CHECKBOX_FLAG.IS_MATERIAL, m_PowerUpCheckBox);
        Bind(CHECKBOX_FLAG.NON_MATERIAL, m_NonPowerUpCheckBox);
        m_ResetButton.SetOnPointerClickCallback(ResetFilteringToggleState);
        m_DecisionButton.SetOnPointerClickCallback(Decide);
        m_CloseButton.SetOnPointerClickCallback(Cancel);
        m_CloseOutSideButton.SetOnPointerClickCallback(Cancel);
    }

    public void SetOnCloseButtonCallback(Action? callback) => m_OnCloseButtonCallback = callback;
    public void SetOnDecisionButtonCallback(Action? callback) => m_OnDecisionButtonCallback = callback;

    /// <summary>
    /// The use must be stored before the boxes are set, because it decides which saved choice is
    /// shown. Changes left over from a cancelled visit are overwritten here.
    /// </summary>
    public void OpenRq(UseType useType)
    {
        Node.Active = true;
        m_UseType = useType;
        var isSale = useType == UseType.Sell;
        m_TitleText.Value = text_mast_Proxy.Get_string(isSale ? "PRESENTBOX_SELL_TITLE_TEXT" : "PRESENTBOX_RECEIVE_TITLE_TEXT");
        // Whatever is for sale has a rarity.
        m_RarityNoneCheckBox.Node.Active = !isSale;
        // The hidden box keeps its bit: RARITY_NONE is part of DefaultSell, but the sale list has
        // no rarity that answers to it, so it changes nothing there.
        m_SellLimitText.Active = isSale;
        InitFilteringToggleStateByCheckList();
        OpenRq(null);
    }

    public override void Open()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
        base.Open();
    }

    /// <summary>Whether "auto" may choose it; its rarity has been looked at.</summary>
    public static bool IsFilter(CHECKBOX_FLAG flags, AccessoryData entry) =>
        (!flags.HasFlag(CHECKBOX_FLAG.HAS_RECEIVE_LIMIT) || entry.AccessoryVo.has_expire_time)
        && flags.HasFlag(entry.AccessoryVo.m_accessory_mast_VO?.accessory_sub_type == PowerUpMaterial ? CHECKBOX_FLAG.IS_MATERIAL : CHECKBOX_FLAG.NON_MATERIAL);

    /// <summary>
    /// Ties one box to one bit. The click flips the bit first and then draws the box from it, so
    /// picture and flags can't drift apart: 223 with RARITY_R (4) clicked becomes 219, and a second
    /// click gives 223 again.
    /// </summary>
    void Bind(CHECKBOX_FLAG flag, CheckBoxCtrl box)
    {
        boxes[flag] = box;
        box.SetButtonClickCallback(() =>
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_SORT_CHECKBOX);
            m_SelectedCheckBoxFlag ^= flag;
            box.SetOn(m_SelectedCheckBoxFlag.HasFlag(flag));
        });
    }

    void InitFilteringToggleStateByCheckList() => Show(m_UseType == UseType.Receive ? ReceiveCheckBoxFlag : SellCheckBoxFlag);

    void SaveCheckBoxState()
    {
        if (m_UseType == UseType.Receive)
            ReceiveCheckBoxFlag = m_SelectedCheckBoxFlag;
        else
            SellCheckBoxFlag = m_SelectedCheckBoxFlag;
    }

    /// <summary>
    /// Replaces the whole working copy and redraws each bound box from it.
    /// </summary>
    void Show(CHECKBOX_FLAG flags)
    {
        m_SelectedCheckBoxFlag = flags;
        foreach (var (flag, box) in boxes)
            box.SetOn(flags.HasFlag(flag));
    }

    /// <summary>
    /// Puts back the defaults of the current use on screen only; the saved choice changes when the
    /// player decides, and closing still discards the reset.
    /// </summary>
    void ResetFilteringToggleState()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_SORT_RESET);
        Show(m_UseType == UseType.Receive ? DefaultReceive : DefaultSell);
    }

    /// <summary>
    /// Saves before it calls back, so that the callback already reads the new flags. The dialog
    /// doesn't close itself here; that is left to the callback.
    /// </summary>
    void Decide()
    {
        if (!IsOpen())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        SaveCheckBoxState();
        m_OnDecisionButtonCallback?.Invoke();
    }

    /// <summary>
    /// Saves nothing, so the next opening shows the last decided choice. Closing is left to the
    /// callback here too.
    /// </summary>
    void Cancel()
    {
        if (!IsOpen())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
        m_OnCloseButtonCallback?.Invoke();
    }
}
