/*
 * Fills the dialog that asks whether souls may be spent to open a sheet, and picks its wording and
 * buttons from the order of the sheets and the stock. Make is the way in: it finds the sheet,
 * fills the soul icon, then lets GetDispType choose a case and SetDisplayType show it. Update
 * lowers the busy flag once the icon has loaded, so a caller polls IsMakingContent before opening
 * the dialog. Awake has to run before Make, since it stores the height to which the buttons
 * return.
 */
namespace Tomoshibi;

/// <summary>Asks before a sheet of souls is opened, or says why it can't be.</summary>
public sealed class CharacterReviseSheetDialogCtrl : BaseDialogCtrl
{
    const int DISP_TYPE_RELEASE_SOUL = 0, DISP_TYPE_RELEASE_NONE = 1, DISP_TYPE_PRE_SHEET_ERROR = 2, DISP_TYPE_SR_CHARA_UR_SOUL = 3;
    const float DIALOG_SIZE_S_BUTTON_POS_Y = -160f;

    [Wired] Node m_DialogTitleBase = null!;
    [Wired] Text m_DialogTitle = null!, m_SameCharaMessage = null!;
    [Wired] CharacterReviseItemIconCtrl m_ItemIconCtrl = null!;
    [Wired] Text m_Condition = null!, m_UseSoulAffirmation = null!, m_NoSoul = null!, m_PreSheetError = null!, m_SRCharaURSoulSelect = null!;
    [Wired] Node m_ButtonGroup = null!;
    [Wired] ButtonCtrl m_YesButton = null!, m_NoButton = null!, m_CloseButton = null!;

    /// <summary>
    /// Raised at the end of a successful Make, lowered by Update when the icon reports that its
    /// load is completed.
    /// </summary>
    bool m_IsMakingContents;
    SoulSheetVO? m_SoulSheetVO;
    List<SoulSheetVO> m_SoulSheetVOList = [];
    int m_StockSoul;
    float buttonDefaultPosY;

    public bool IsDialogSizeS { get; private set; }
    public bool IsCloseBtnOn { get; private set; }
    public bool IsMakingContent() => m_IsMakingContents;

    protected override void Awake()
    {
        base.Awake();
        buttonDefaultPosY = m_ButtonGroup.LocalPosition.Y;
        m_DialogTitle.Value = text_mast_Proxy.Get_string("CHARACTER_REVISE_REVISE_SHEET_DIALOG_TITLE");
        m_UseSoulAffirmation.Value = text_mast_Proxy.Get_string("CHARACTER_REVISE_USE_SOUL");
        m_NoSoul.Value = text_mast_Proxy.Get_string("CHARACTER_REVISE_NO_SOUL");
        m_SRCharaURSoulSelect.Value = text_mast_Proxy.Get_string("CHARACTER_REVISE_SR_CHARA_UR_SOUL");
        m_SameCharaMessage.Value = text_mast_Proxy.Get_string("CHARACTER_REVISE_SAME_CHARA_MESSAGE");
    }

    protected override void Update()
    {
        if (m_IsMakingContents && m_ItemIconCtrl.IsLoadCompleted())
            m_IsMakingContents = false;
    }

    /// <summary>For yes, no and close, with what stands on them.</summary>
    public void SetButtonCallback(Action[] callbacks, string[] texts)
    {
        // Both arrays are read in the order yes, no, close and need at least three entries; a
        // shorter one throws here.
        m_YesButton.SetOnPointerClickCallback(callbacks[0], texts[0]);
        m_NoButton.SetOnPointerClickCallback(callbacks[1], texts[1]);
        m_CloseButton.SetOnPointerClickCallback(callbacks[2], texts[2]);
    }

    /// <summary>False when there is no such sheet: there is nothing to ask about.</summary>
    public bool Make(List<SoulSheetVO> soulSheetVOList, int a_ReviseSheetID, CharaSoulType charaSoulType)
    {
        // SetDisplayType only shrinks the dialog, so after a DISP_TYPE_PRE_SHEET_ERROR its size,
        // button height and title have to be restored in this method.
        IsDialogSizeS = IsCloseBtnOn = false;
        MoveButtons(buttonDefaultPosY);
        m_SameCharaMessage.Node.Active = true;
        // Keeps the caller's own list, not a copy; its order decides which sheets count as
        // earlier.
        m_SoulSheetVOList = soulSheetVOList;
        var soul = charaSoulType == CharaSoulType.SR ? OutGameConst.charaSoulID : OutGameConst.charaSpecialSoulID;
        m_SoulSheetVO = GetSoulSheet(a_ReviseSheetID);
        if (m_SoulSheetVO is null)
            return false;

        m_StockSoul = GetSoul(soul);
        var needed = m_SoulSheetVO.release_sheet_rank_soul_point;
        m_Condition.Value = text_mast_Proxy.Format("CHARACTER_REVISE_SHEET_CONDITION_2", item_mast_Proxy.GetItemNameFromID(soul), needed);
        m_ItemIconCtrl.Make(soul, needed, m_StockSoul, null);
        m_DialogTitleBase.Active = true;
        // The name passed on belongs to the sheet whose id is one lower: asking for sheet 3 names
        // sheet 2. Without such a row it is empty.
        SetDisplayType(GetDispType(soul, charaSoulType),
            chara_soul_sheet_mast_Proxy.Get_chara_soul_sheet_mast_VO(SVO.on_view_chara.chara_id, a_ReviseSheetID - 1)?.sheet_name ?? "");
        m_IsMakingContents = true;
        return true;
    }

    public SoulSheetVO? GetSoulSheet(int sheetID) => m_SoulSheetVOList.Find(sheet => sheet.sheet_id == sheetID);
    /// <summary>
    /// An item that isn't in the box counts as 0.
    /// </summary>
    public static int GetSoul(string id) => ItemBoxProxy.GetItemVoInfo(id)?.cnt ?? 0;

    /// <summary>
    /// The cases are tried in turn and the first that fits wins, so a closed earlier sheet hides a
    /// lack of souls. With sheet 1 open and sheet 2 closed, asking for sheet 3 gives
    /// DISP_TYPE_PRE_SHEET_ERROR whatever the stock. If 100 are needed, 100 in stock are enough and
    /// 99 give DISP_TYPE_RELEASE_NONE. Needs m_SoulSheetVO, which Make sets before calling this.
    /// </summary>
    public int GetDispType(string soulID, CharaSoulType type) =>
        m_SoulSheetVOList.TakeWhile(sheet => sheet.sheet_id != m_SoulSheetVO!.sheet_id).Any(static sheet => !sheet.open) ? DISP_TYPE_PRE_SHEET_ERROR
        : GetSoul(soulID) < m_SoulSheetVO!.release_sheet_rank_soul_point ? DISP_TYPE_RELEASE_NONE
        : type == CharaSoulType.UR && SVO.on_view_chara.m_chara_mast_VO?.rarity == (uint)RarityType.SR ? DISP_TYPE_SR_CHARA_UR_SOUL
        : DISP_TYPE_RELEASE_SOUL;

    public void SetDisplayType(int dispType, string preSheetName)
    {
        var isTooEarly = dispType == DISP_TYPE_PRE_SHEET_ERROR;
        m_Condition.Enabled = !isTooEarly;
        m_NoSoul.Enabled = dispType == DISP_TYPE_RELEASE_NONE;
        m_PreSheetError.Enabled = isTooEarly;
        m_SRCharaURSoulSelect.Enabled = dispType == DISP_TYPE_SR_CHARA_UR_SOUL;
        m_UseSoulAffirmation.Enabled = false;
        m_SameCharaMessage.Node.Active = m_ItemIconCtrl.Node.Active = !isTooEarly;
        // When there is nothing to agree to, yes and no give way to the close button.
        IsCloseBtnOn = dispType is DISP_TYPE_RELEASE_NONE or DISP_TYPE_PRE_SHEET_ERROR;
        m_YesButton.Node.Active = m_NoButton.Node.Active = !IsCloseBtnOn;
        m_CloseButton.Node.Active = IsCloseBtnOn;
        if (!isTooEarly)
            return;
        m_DialogTitleBase.Active = false;
        IsDialogSizeS = true;
        MoveButtons(DIALOG_SIZE_S_BUTTON_POS_Y);
        m_PreSheetError.Value = text_mast_Proxy.Format("CHARACTER_REVISE_SHEET_ERROR_01", preSheetName);
    }

    void MoveButtons(float y) => m_ButtonGroup.LocalPosition = m_ButtonGroup.LocalPosition with { Y = y };
}
