/*
 * Fills the detail row of a piece of equipment: icon, name, description, protection and maximum
 * values. Init looks the accessory up, PlaceIcon chooses where the icon stands, and the base class
 * requests a pooled icon or moves the one already held. PlaceIcon also stores the resonance list
 * that the button hands to its callback. The icon is kept through ResetParam and goes back to the
 * pool in AllSpriteRelease.
 */
namespace Tomoshibi;

/// <summary>A piece of equipment that may come.</summary>
public sealed class GachaEquipContentCtrl : BaseGachaInfoContent
{
    [Wired] Node m_IconParent = null!;
    [Wired] Text m_EquipName = null!, m_EquipDescription = null!, m_KagoLabel = null!, m_KagoInfo = null!,
        m_HP = null!, m_Defence = null!, m_Luck = null!, m_Power = null!, m_Tech = null!, m_Speed = null!;
    /// <summary>Where the icon stands beside the button for resonances.</summary>
    [Wired(Optional = true)] Node? m_ResonanceAccessoryIconParent;
    [Wired(Optional = true)] ButtonCtrl? m_ResonanceButtonCtrl;
    cItemIconController? m_Icon;
    List<accessory_resonance_mast_VO> m_ResonanceBuffList = [];
    Action<List<accessory_resonance_mast_VO>>? m_OnResonanceButtonCallback;

    public void SetOnResonanceButtonCallback(Action<List<accessory_resonance_mast_VO>> callback) => m_OnResonanceButtonCallback = callback;

    protected override void Awake()
    {
        // The lambda reads the callback and the list at the press, so the callback may be set
        // after Awake and the list belongs to the accessory shown last.
        if (m_ResonanceButtonCtrl != null)
            m_ResonanceButtonCtrl.SetOnPointerClickCallback(() => m_OnResonanceButtonCallback?.Invoke(m_ResonanceBuffList),
                text_mast_Proxy.Get_string("RESONANCE_BUFF_CONFIRM_BUTTON"));
    }

    public override void Init(string productId)
    {
        base.Init(productId);
        // Without a table row nothing is filled and IsLoadCompleted stays false.
        if (accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(Id) is not { } row)
            return;
        ShowIcon(ref m_Icon, PlaceIcon());
        ShowValues(row);
        m_EquipName.Value = row.accessory_name;
        m_EquipDescription.Value = row.accessory_desc.ToCorrectLine();
        m_KagoLabel.Value = text_mast_Proxy.Get_string("PROTECTION_CAPTION");
        m_KagoInfo.Value = row.protection_desc.IsNullOrNullStringOrEmpty()
            ? text_mast_Proxy.Get_string("PROTECTION_NOTHING") : row.protection_desc.ToCorrectLine();
        m_HP.Value = row.hp_max.ToStringParam(true, true);
        m_Defence.Value = row.defense_max.ToStringParam(true, true);
        m_Power.Value = row.attack_max.ToStringParam(true, true);
        m_Speed.Value = row.speed_max.ToStringParam(true, true);
        m_Luck.Value = row.luck_max.ToStringLuck(true, true);
        m_Tech.Value = row.tech_max.ToStringAcceTech(true, true);
    }

    /// <summary>What resonates makes room for a button.</summary>
    Node PlaceIcon()
    {
        // Both optional parts are needed. A layout that lacks either keeps the plain place, and
        // the resonances are not looked up.
        if (m_ResonanceButtonCtrl == null || m_ResonanceAccessoryIconParent == null)
            return m_IconParent;
        m_ResonanceBuffList = accessory_resonance_mast_Proxy.Get(Id);
        var resonates = m_ResonanceBuffList.Count > 0;
        // The two places exclude each other: one resonance or more shows the button and the place
        // beside it, none shows the plain place.
        m_ResonanceButtonCtrl.Node.Active = m_ResonanceAccessoryIconParent.Active = resonates;
        m_IconParent.Active = !resonates;
        return resonates ? m_ResonanceAccessoryIconParent : m_IconParent;
    }

    public override void ResetParam()
    {
        foreach (var text in (Text[])[m_EquipName, m_EquipDescription, m_HP, m_Defence, m_Luck, m_Power, m_Tech, m_Speed])
            text.Value = "";
    }

    /// <summary>
    /// GiveBack also sets the field to null, so a second call does nothing and the next Init
    /// requests a new icon.
    /// </summary>
    public override void AllSpriteRelease() => GiveBack(ref m_Icon);
}
