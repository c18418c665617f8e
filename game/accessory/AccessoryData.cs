namespace Tomoshibi;

/// <summary>
/// An accessory as an entry of a list. It outlives the icons: a scrolling grid has few of them, and each shows the entry that it is linked to.
/// </summary>
public sealed class AccessoryData
{
    public static readonly int SELECTABLE_NUMBER_MAX = 50;

    AccessoryCtrl? m_LinkingAccessoryCtrl;

    public AccessoryVO AccessoryVo { get; set; } = new();
    public bool IsEnableTouch { get; set; }
    public bool IsEnableMultiSelect { get; set; }
    /// <summary>The place in the order of choosing; 0 for what is not chosen.</summary>
    public int SelectNumber { get; set; }
    /// <summary>The list's filter hides it.</summary>
    public bool IsFilterTarget { get; set; }
    public bool IsNoPowerUp { get; set; }
    public bool IsNoLimitOver { get; set; }
    public bool IsUseMark { get; set; }
    public bool IsDispNewMark { get; set; }
    public long PresentId { get; set; }
    public bool HasExpireTime { get; set; }
    public bool IsDispResonanceEffect { get; set; }
    public bool IsSelected => SelectNumber >= 1 && SelectNumber <= SELECTABLE_NUMBER_MAX;

    /// <summary>Begins anew with an accessory; the marks stay.</summary>
    public void Setup(AccessoryVO? accessory)
    {
        AccessoryVo = accessory!;
        if (accessory is not null)
            (PresentId, HasExpireTime) = (accessory.present_id, accessory.has_expire_time);
        (SelectNumber, IsEnableTouch, IsEnableMultiSelect, IsFilterTarget, IsDispResonanceEffect) = (0, true, false, false, false);
    }

    public void LinkAccessoryCtrl(AccessoryCtrl? ctrl) => m_LinkingAccessoryCtrl = ctrl;

    public void SetAccessoryVO(AccessoryVO accessory)
    {
        AccessoryVo = accessory;
        Show(static icon => icon.SyncAccessoryData());
    }

    public void SetEnableTouch(bool enable)
    {
        IsEnableTouch = enable;
        Show(static icon => icon.SyncEnableTouch());
    }

    public void SetSelectNumber(int number)
    {
        SelectNumber = number;
        Show(static icon => icon.SyncNumberSprite());
    }

    public void SetNoPowerUp(bool active)
    {
        IsNoPowerUp = active;
        Show(static icon => icon.SyncActiveNoPowerUpMark());
    }

    public void SetNoLimitOver(bool active)
    {
        IsNoLimitOver = active;
        Show(static icon => icon.SyncActiveNoLimitOverMark());
    }

    public void SetActiveUseMark(bool active)
    {
        IsUseMark = active;
        Show(static icon => icon.SyncActiveUseMark());
    }

    public void SetActiveNewMark(bool active)
    {
        IsDispNewMark = active;
        Show(static icon => icon.SyncActiveNewMark());
    }

    public void SetEnableMultiSelect(bool enable) => IsEnableMultiSelect = enable;
    public void SetFilterTarget(bool isTarget) => IsFilterTarget = isTarget;
    /// <summary>Seen when the icon is next asked for its effect.</summary>
    public void SetActiveResonanceEffect(bool active) => IsDispResonanceEffect = active;

    void Show(Action<AccessoryCtrl> refresh)
    {
        if (m_LinkingAccessoryCtrl != null)
            refresh(m_LinkingAccessoryCtrl);
    }
}
