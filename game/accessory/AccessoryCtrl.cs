/*
 * Draws an accessory's icon and its marks from the entry in Data. Make sets the entry, links it to
 * this icon and runs SyncAccessoryData, which borrows a picture icon from a shared pool and
 * refreshes the marks. The smaller Sync and Update methods redraw single marks after the entry has
 * changed; those that read the entry need Data to be set. Taps and long presses go through this
 * class, which decides whether the listener hears of them. The borrowed icon goes back to the pool
 * on destruction or through ReturnPoolIcon.
 */
using System.Globalization;
using static Tomoshibi.AccessoryEnvironmentVO;

namespace Tomoshibi;

/// <summary>The icon of an accessory with all its marks. It shows an entry, or a single accessory for which it makes one.</summary>
public sealed partial class AccessoryCtrl : Component
{
    public static readonly Vector2 ICON_OFFSET_WITH_NAME = new(0f, 4f);
    public const int RESONANCE_EFFECT_ORDER = 5;

    [Wired] Node m_IconDisplaysRoot = null!;
    [Wired] Node m_ObjectsParentTransform = null!;
    [Wired] Node m_PoolIconParentTransform = null!;
    [Wired] LongPressButtonCtrl m_LongPressButtonCtrl = null!;
    /// <summary>Stands in lists of equipment in the icon's place.</summary>
    [Wired] ButtonCtrl m_RemoveButton = null!;
    [Wired] Image m_Equipment = null!, m_Lock = null!, m_NewMark = null!, m_ExclamationMark = null!;
    [Wired] Node m_IconFrameShadow = null!, m_IconFrameSelect = null!;
    [Wired] Text m_SelectNum = null!;
    [Wired] Text m_NoPowerUpMark = null!, m_NoLimitOverMark = null!, m_UseMark = null!;
    [Wired] Node m_NameRoot = null!;
    [Wired] Text m_NameText = null!;
    [Wired(Optional = true)] CharacterReviseGuideEffectCtrl? m_ResonanceEffectCtrl;

    /// <summary>
    /// Borrowed from the pool, not owned. It is null before the first sync and after the return.
    /// </summary>
    cItemIconController? m_PoolIconCtrl;
    bool m_IsLoadComplete;
    Action<AccessoryData>? m_OnAccessoryClickCallback, m_OnAccessoryLongPressCallback;

    public AccessoryData? Data { get; set; }

    /// <summary>The icon's picture is there.</summary>
    public bool IsLoadCompleted() => m_IsLoadComplete;

    public void SetOnAccessoryClickCallback(Action<AccessoryData>? callback) => m_OnAccessoryClickCallback = callback;
    public void SetOnAccessoryLongPressCallback(Action<AccessoryData>? callback) => m_OnAccessoryLongPressCallback = callback;

    /// <summary>
    /// These texts are the same for all entries, so they are set once here; the sync methods only
    /// switch them on and off.
    /// </summary>
    protected override void Awake()
    {
        Disable3DEffect();
        m_NoPowerUpMark.Value = text_mast_Proxy.Get_string("ACCESSORY_NO_POWER_UP");
        m_NoLimitOverMark.Value = text_mast_Proxy.Get_string("ACCESSORY_NO_LIMIT_OVER");
        m_UseMark.Value = text_mast_Proxy.Get_string("ACCESSORY_NOW_USER");
    }

    /// <summary>
    /// Gives the borrowed icon back, so that the pool does not lose it along with this one.
    /// </summary>
    protected override void OnDestroy() => AllDestroyGameObjectAndCtrl();

    /// <summary>
    /// Data must be set before the sync, which reads it throughout. The link lets the entry reach
    /// the icon that shows it.
    /// </summary>
    public void Make(AccessoryData entry)
    {
        Data = entry;
        entry.LinkAccessoryCtrl(this);
        SyncAccessoryData();
    }

    /// <summary>A single icon, which answers to taps or doesn't.</summary>
    public void Make(AccessoryVO accessory, bool isInteractivedLongPressButton)
    {
        var entry = new AccessoryData();
        // The entry has to hold its accessory before Make, whose sync reads it at once.
        entry.Setup(accessory);
        m_LongPressButtonCtrl.SetInteractive(isInteractivedLongPressButton);
        Make(entry);
    }

    /// <summary>
    /// Refreshes only the worn mark, the lock and the resonance. Picture and name stay, so this
    /// suits a new state of the same accessory; another one needs SyncAccessoryData. Data must
    /// already be set.
    /// </summary>
    public void SetAccessoryVO(AccessoryVO accessory)
    {
        Data!.SetAccessoryVO(accessory);
        UpdateInfo();
    }

    /// <summary>The entry is shown by another icon from now on.</summary>
    public void Unlink() => Data?.LinkAccessoryCtrl(null);

    public void ReturnPoolIcon()
    {
        // The pool itself may be gone by the time this runs. Clearing the field makes a second
        // call harmless and lets the next sync borrow a new icon.
        if (m_PoolIconCtrl != null && SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_PoolIconCtrl);
        m_PoolIconCtrl = null;
    }

    public void AllDestroyGameObjectAndCtrl()
    {
        // From here taps and long presses do nothing, and the methods that read the entry need a
        // new Make first.
        Data = null;
        ReturnPoolIcon();
    }

    public void SyncAccessoryData()
    {
        // The button gets this class's own methods, which look up the listener at the moment of
        // the tap. Listeners can therefore be set before or after the sync.
        m_LongPressButtonCtrl.SetOnPointerClickCallback(OnAccessoryClickCallback);
        m_LongPressButtonCtrl.SetOnPointerLongPressCallback(OnAccessoryLongPressCallback);
        m_RemoveButton.SetOnPointerClickCallback(OnAccessoryClickCallback);
        // A borrowed icon is kept and drawn anew when the entry changes, so repeated syncs don't
        // take more from the pool.
        if (m_PoolIconCtrl == null)
            m_PoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_PoolIconParentTransform);
        ShowPicture(m_PoolIconCtrl, Data!.AccessoryVo);

        SyncActiveNewMark();
        Disable3DEffect();
        UpdateInfo();
        SyncNumberSprite();
        SyncActiveNoPowerUpMark();
        SyncActiveNoLimitOverMark();
        SyncEnableTouch();
        OutGameUtility.AdjustNameText(m_NameText, Data.AccessoryVo.accessory_name);
        SyncActiveUseMark();
    }

    void ShowPicture(cItemIconController icon, AccessoryVO accessory)
    {
        // Without a table row there is no rarity or element to pass on, so the picture is looked
        // up by id as a reward. Both ways set the load flag through their callback.
        if (accessory.m_accessory_mast_VO is not { } row)
        {
            RewardLook.Show(icon, accessory.accessory_id, OutGameConst.rewardtype_accessory, () => m_IsLoadComplete = true);
            return;
        }
        var isEquip = accessory.IsEquip();
        // The character type is passed only for equipment; a skill gets UNDEFINED.
        icon.Initialize(isEquip ? cItemIconController.TYPE_ACCESSORY_EQUIP : cItemIconController.TYPE_ACCESSORY_SKILL,
            accessory.accessory_id, () => m_IsLoadComplete = true,
            (RarityType)row.rarity, OutGameUtility.GetElementForSkillIcon(row), isEquip ? accessory.character_type : CharacterType.UNDEFINED,
            CharacterStatusType.None, "", "normal", false);
    }

    public void UpdateInfo()
    {
        // The mark appears if either holds: the accessory is busy or it is worn in the room.
        SetActiveEquipment(Data!.AccessoryVo.is_busy || Data.AccessoryVo.IsWornInRoom);
        UpdateProtect();
        UpdateResonanceIcon();
    }

    public void UpdateProtect() => SetActiveLock(Data!.AccessoryVo.is_protect);

    public void UpdateResonanceIcon()
    {
        if (m_PoolIconCtrl != null)
            m_PoolIconCtrl.SetResonanceEnabled(Data!.AccessoryVo.is_enable_resonance);
    }

    public void SyncNumberSprite()
    {
        // The frame follows the selection, while the number is written whether or not the entry is
        // selected.
        m_IconFrameSelect.Active = Data!.IsSelected;
        m_SelectNum.Value = Data.SelectNumber.ToString(CultureInfo.InvariantCulture);
    }

    public void SyncActiveNewMark() => m_NewMark.Node.Active = Data!.IsDispNewMark;
    public void SyncActiveUseMark() => SetActiveUseMark(Data!.IsUseMark);

    public void SyncActiveNoPowerUpMark()
    {
        m_NoPowerUpMark.Node.Active = Data!.IsNoPowerUp;
        // The button depends on both this mark and the one for the limit, so it is worked out
        // again whenever either changes.
        SyncTouchArea();
    }

    public void SyncActiveNoLimitOverMark()
    {
        m_NoLimitOverMark.Node.Active = Data!.IsNoLimitOver;
        SyncTouchArea();
    }

    public void SyncEnableTouch() => ShowTouchable(isForced: false);
    public void SyncEnableTouchForce() => ShowTouchable(isForced: true);

    /// <summary>
    /// Changes colours only. The button goes on taking taps, so that a tap on a greyed icon can
    /// answer with the error sound and a long press still works.
    /// </summary>
    void ShowTouchable(bool isForced)
    {
        m_LongPressButtonCtrl.SetDisableColor(!Data!.IsEnableTouch, isForced);
        if (m_PoolIconCtrl != null)
            m_PoolIconCtrl.SetDisabledColor(!Data.IsEnableTouch);
    }

    /// <summary>
    /// One of the two marks is enough to switch the button off, and so is missing Data. With
    /// IsNoPowerUp false and IsNoLimitOver true, for example, it is off.
    /// </summary>
    void SyncTouchArea() => m_LongPressButtonCtrl.Enabled = Data is { IsNoPowerUp: false, IsNoLimitOver: false };

    public void SetActiveLock(bool active) => m_Lock.Node.Active = active;
    public void SetActiveEquipment(bool active) => m_Equipment.Node.Active = active;
    public void SetActiveIconFrameShadow(bool active) => m_IconFrameShadow.Active = active;
    public void SetActiveExclamationMark(bool active) => m_ExclamationMark.Node.Active = active;
    public void SetActiveUseMark(bool active) => m_UseMark.Node.Active = active;

    /// <summary>
    /// The remove button and the usual contents exclude each other, so one call switches both.
    /// </summary>
    public void SetActiveRemoveButton(bool active)
    {
        m_RemoveButton.Node.Active = active;
        m_ObjectsParentTransform.Active = !active;
    }

    public void SetActiveName(bool active)
    {
        m_NameRoot.Active = active;
        // The icon is shifted only while the name is shown, and hiding the name puts it back to
        // zero.
        m_IconDisplaysRoot.AnchoredPosition = active ? ICON_OFFSET_WITH_NAME : Vector2.Zero;
    }

    public void ActiveResonanceEffect()
    {
        // The effect is wired optionally, and an icon without it just skips this.
        if (m_ResonanceEffectCtrl == null)
            return;
        // Switched on or off before the return, so an effect left from a former entry is hidden as
        // well. Init and Play follow only when it is on.
        m_ResonanceEffectCtrl.SetActive(Data!.IsDispResonanceEffect);
        if (!Data.IsDispResonanceEffect)
            return;
        m_ResonanceEffectCtrl.Init(sortingLayerName: "UI", sortingOrder: RESONANCE_EFFECT_ORDER);
        m_ResonanceEffectCtrl.Play(OutGameConst.sarvekPulsBtn2Key, true);
    }

    public void Disable3DEffect()
    {
        if (m_ResonanceEffectCtrl != null)
            m_ResonanceEffectCtrl.SetActive(false);
    }

    public bool IsActiveResonanceEffect() => m_ResonanceEffectCtrl != null && m_ResonanceEffectCtrl.Node.Active;
    /// <summary>
    /// True also when the effect is not running yet but the entry asks for it.
    /// </summary>
    public bool IsAbleToActive3DEffect() => IsActiveResonanceEffect() || Data is { IsDispResonanceEffect: true };

    public void OnAccessoryClickCallback()
    {
        if (m_OnAccessoryClickCallback is null || Data is null)
            return;
        // A visible remove button passes the tap on even if the entry can't be touched. Otherwise
        // such an entry gives the error sound; with no listener there is no sound either.
        if (Data.IsEnableTouch || m_RemoveButton.Node.Active)
            m_OnAccessoryClickCallback(Data);
        else
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_ERROR);
    }

    /// <summary>Also for what can't be chosen.</summary>
    public void OnAccessoryLongPressCallback()
    {
        // IsEnableTouch is not asked here, unlike for a tap.
        if (Data is not null)
            m_OnAccessoryLongPressCallback?.Invoke(Data);
    }
}
