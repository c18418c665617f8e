namespace Tomoshibi;

public sealed partial class AccessoryDetailCtrl
{
    [Wired] Node m_EquipIconRootTrans = null!;
    [Wired] Text m_EquippedSarvekName = null!;

    /// <summary>True also when nobody wears it.</summary>
    static bool IsWearerLoaded => true;

    void ShowWearer(bool resonates)
    {
        var wearer = m_AccessoryVO.is_busy ? SVO.chara_list.GetCharaVOByCharaGroupId(m_AccessoryVO.equip_chara_group_id)?.m_chara_mast_VO : null;
        m_EquipIconRootTrans.Active = wearer is not null && !resonates;
        m_ResonanceBuff.m_EquipRoot.Active = wearer is not null && resonates;
        if (wearer is not null)
            m_EquippedSarvekName.Value = wearer.chara_name;
    }
}
