namespace Tomoshibi;

/// <summary>What a racer finds, holds and throws.</summary>
public sealed partial class BattlePvpPlayerCtrl
{
    public PVP_ITEM_TYPE PvpItem { get; private set; }
    public bool UsedShadowSuperSkill => m_IsUsedShadowSuperSkill;
    bool m_IsUsedShadowSuperSkill;

    public void CheckItem(BattleCharacterBase target) { }
    public void SetItem(PVP_ITEM_TYPE itemType, bool isSuperSkill) => PvpItem = itemType;
    public void UseSuperSkill() { }
}
