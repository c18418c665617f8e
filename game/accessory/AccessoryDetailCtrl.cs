/*
 * Runs the detail dialog: creates it, draws an accessory into it and passes presses on to the
 * owner. Awake connects the buttons and creates the resonance icons; the owner then sets its
 * callbacks and calls Make for each accessory to show. Make stores the accessory before it calls
 * the drawing methods, because they read it from m_AccessoryVO. When a press on a protection
 * button has changed the accessory, the owner calls ReleaseProtect to redraw that part. Update
 * watches for the wearer's icon to load, which is what IsLoadCompleted reports.
 */
using static Tomoshibi.AccessoryEnvironmentVO;

namespace Tomoshibi;

/// <summary>Everything about one accessory. The dialog only shows and tells what was pressed; its owner acts, and closes it.</summary>
public sealed partial class AccessoryDetailCtrl : AccessoryDialog
{
    public enum DispType
    {
        NORMAL,
        /// <summary>Without the buttons that lead on.</summary>
        SIMPLE,
    }

    /// <summary>What the accessory does for those whom it suits, with who wears it.</summary>
    public sealed class ResonanceBuff
    {
        public Node m_EquipRoot = null!, m_EquipCharaTrans = null!;
        public Text m_TitleLabel = null!;
        public ResonanceBuffIconListCtrl m_IconListCtrl = null!;
        public Text m_EquipSysText = null!;
    }

    public static readonly string DIALOG_PREFAB_PATH = "Accessory/AccessoryDetailPrefab";

    [Wired] Text m_Title = null!;
    [Wired] Node m_ItemIconTrans = null!, m_AccessoryPrefab = null!;
    [Wired] Text m_ItemName = null!, m_ItemDesc = null!;
    [Wired] Image m_ItemBackground = null!;
    [Wired] Color m_SkillHeaderColor, m_EquipHeaderColor;
    [Wired] Node m_ProtectionGroup = null!;
    [Wired] ButtonCtrl m_ReleaseButton = null!, m_ProtectionButton = null!;
    [Wired] public ButtonCtrl m_PowerUpButton = null!, m_LimitButton = null!, m_SellButton = null!, m_CloseButton = null!;
    [Wired] Node m_PowerUpButtonOn = null!, m_PowerUpButtonOff = null!, m_LimitButtonOn = null!,
        m_LimitButtonOff = null!, m_SellButtonOn = null!, m_SellButtonOff = null!;
    [Wired] ButtonCtrl m_OuterDialogButton = null!;
    [Wired] ResonanceBuff m_ResonanceBuff = null!;

    DispType m_DispType;
    /// <summary>
    /// m_IsProtectSrc holds the protection as it was when Make ran, for IsChangeData to compare
    /// with.
    /// </summary>
    bool m_IsLoadComplete, m_IsProtectSrc;
    AccessoryVO m_AccessoryVO = new();
    AccessoryCtrl? m_AccessoryCtrl;
    Action<bool>? m_OnReleaseProtectButtonCallback;
    Action? m_OnResonanceBuffButtonCallback;

    /// <summary>The same as the close button, so that the owner always hears of it.</summary>
    protected override Action BackKey => Leave;

    public ButtonCtrl OuterDialogButton => m_OuterDialogButton;
    public AccessoryVO ShowAccessoryVO => m_AccessoryVO;

    public static AccessoryDetailCtrl Load(Node parent) => PrefabHolder.InstantiatePrefabTo<AccessoryDetailCtrl>(DIALOG_PREFAB_PATH, parent);

    /// <summary>
    /// If the prefab can't be loaded, or the parent is gone by the time it arrives, onLoadComplete
    /// is not called. A caller that waits for it must allow for that.
    /// </summary>
    public static void LoadAsync(Node parent, Action<AccessoryDetailCtrl> onLoadComplete) => ResourceUtil.LoadUIPrefab(DIALOG_PREFAB_PATH, template =>
    {
        if (template != null && parent != null)
            onLoadComplete(PrefabHolder.InstantiatePrefabTo<AccessoryDetailCtrl>(template, parent));
    });

    public bool IsLoadCompleted() => m_IsLoadComplete;
    /// <summary>
    /// Make keeps the caller's object, so a change of is_protect made there is seen here.
    /// Protecting and then releasing again counts as no change, since only the first and present
    /// states are compared.
    /// </summary>
    public bool IsChangeData() => m_AccessoryVO.is_protect != m_IsProtectSrc;
    public void SetOnReleaseProtectButtonCallback(Action<bool>? callback) => m_OnReleaseProtectButtonCallback = callback;
    public void SetOnResonanceBuffButtonCallback(Action? callback) => m_OnResonanceBuffButtonCallback = callback;

    protected override void Awake()
    {
        base.Awake();
        // The lambdas read the callback field at the moment of the press, so the owner can set or
        // replace it after Awake. The argument is the state that is wanted: false to release, true
        // to protect.
        m_ReleaseButton.SetOnPointerClickCallback(() => m_OnReleaseProtectButtonCallback?.Invoke(false));
        m_ProtectionButton.SetOnPointerClickCallback(() => m_OnReleaseProtectButtonCallback?.Invoke(true));
        m_ResonanceBuff.m_IconListCtrl.Create(ResonanceBuffIconListCtrl.DEFAULT_ICON_MAX, _ => m_OnResonanceBuffButtonCallback?.Invoke());
        WriteCaptions();
    }

    protected override void Update()
    {
        base.Update();
        // Once true it stays true until Make clears it. With no wearer there is nothing to wait
        // for, and the next Update sets it.
        m_IsLoadComplete = m_IsLoadComplete || IsWearerLoaded;
    }

    public override void OpenRq()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        base.OpenRq();
    }

    /// <param name="equipCharaVo">For whom the resonance is judged; nobody in particular if null.</param>
    public void Make(AccessoryVO accessory, int listMode, CharaVO? equipCharaVo)
    {
        m_IsLoadComplete = false;
        m_AccessoryVO = accessory;
        // Only the plain list gives NORMAL. Power-up, limit-over, sell, material and character
        // modes all get SIMPLE.
        m_DispType = listMode == LIST_MODE_LIST ? DispType.NORMAL : DispType.SIMPLE;
        MakeIcon();
        if (listMode == LIST_MODE_CHARACTER_INFO)
            m_ProtectionGroup.Active = false;
        m_IsProtectSrc = accessory.is_protect;
        // False because this is the first drawing and not a press, so no lock sound is played.
        ReleaseProtect(false);
        (m_ItemName.Value, m_ItemDesc.Value) = (accessory.accessory_name, accessory.accessory_desc);
        ShowGrowth();
        ShowValues();

        // A missing list and an empty one both mean no resonance. The same flag decides whether
        // the icon list shows and in which of the two places ShowWearer puts the wearer.
        var resonates = accessory.m_accessory_resonance_mast_VOs is { Count: > 0 };
        m_ResonanceBuff.m_IconListCtrl.SetActive(resonates);
        if (resonates)
            m_ResonanceBuff.m_IconListCtrl.SetResonanceBuff(accessory, equipCharaVo);
        ShowWearer(resonates);

        foreach (var button in (ReadOnlySpan<ButtonCtrl>)[m_PowerUpButton, m_LimitButton, m_SellButton])
            button.Node.Active = m_DispType == DispType.NORMAL;
        // A button is shut when its value has reached the maximum: level 20 of 20 turns power-up
        // off, while limit-over is judged by its own pair.
        SetEnabled(m_PowerUpButton, m_PowerUpButtonOn, m_PowerUpButtonOff, accessory.level != accessory.max_level);
        SetEnabled(m_LimitButton, m_LimitButtonOn, m_LimitButtonOff, accessory.limit_over != accessory.max_limit_over);
    }

    /// <summary>Shows whether the accessory is protected.</summary>
    /// <param name="onClick">It has just changed.</param>
    public void ReleaseProtect(bool onClick)
    {
        var isProtected = m_AccessoryVO.is_protect;
        m_ReleaseButton.Node.Active = isProtected;
        m_ProtectionButton.Node.Active = !isProtected;
        if (onClick)
            SA.m_SoundManagerCtrl.PlaySE(isProtected ? OutGameConst.se_AccessoryItemLock : OutGameConst.se_AccessoryItemUnlock, 1f, 1f, Vector3.Zero);
        // Worked out again here, not just in Make, so that the sell button follows IsSpare each
        // time the protection is redrawn.
        SetEnabled(m_SellButton, m_SellButtonOn, m_SellButtonOff, m_AccessoryVO.IsSpare);
    }

    void MakeIcon()
    {
        // Make can run again on an open dialog, so the icon of the last accessory has to go before
        // a new one is put in the same place.
        if (m_AccessoryCtrl != null)
            Destroy(m_AccessoryCtrl.Node);
        m_AccessoryCtrl = PrefabHolder.InstantiatePrefabTo<AccessoryCtrl>(m_AccessoryPrefab, m_ItemIconTrans);
        m_AccessoryCtrl.Make(m_AccessoryVO, false);
        m_AccessoryCtrl.DispSortRule(false, SORT_KIND_ACCESSORY_LEVEL);
        m_AccessoryCtrl.SetActiveEquipment(false);
        m_AccessoryCtrl.SetActiveLock(false);
        m_AccessoryCtrl.SetActiveIconFrameShadow(false);
    }

    /// <summary>
    /// The look comes from the on and off nodes, of which exactly one is active, and so the
    /// button's own colour is left alone.
    /// </summary>
    static void SetEnabled(ButtonCtrl button, Node on, Node off, bool isEnabled)
    {
        button.SetInteractiveExceptColor(isEnabled);
        on.Active = isEnabled;
        off.Active = !isEnabled;
    }

    /// <summary>
    /// Sends the close button a click with empty event data. Whatever handler the owner gave that
    /// button then runs for the back key as well.
    /// </summary>
    void Leave() => m_CloseButton.OnPointerClick(new());
}
