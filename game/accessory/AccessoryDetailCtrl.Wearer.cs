namespace Tomoshibi;

/// <summary>Who wears the accessory: in a place of its own, or faintly beside what the accessory does for that person.</summary>
public sealed partial class AccessoryDetailCtrl
{
    [Wired] Node m_EquipIconRootTrans = null!, m_CharaIconPrefab = null!, m_CharaIconTrans = null!;
    [Wired] Text m_EquippedSarvekName = null!;

    cCharaIconCtrl? m_CharaIconCtrl;

    /// <summary>True also when nobody wears it.</summary>
    bool IsWearerLoaded => m_CharaIconCtrl == null || m_CharaIconCtrl.IsLoadCompleted;

    void ShowWearer(bool resonates)
    {
        if (m_CharaIconCtrl != null)
            Destroy(m_CharaIconCtrl.Node);
        m_CharaIconCtrl = null;

        var wearer = m_AccessoryVO.is_busy ? SVO.chara_list.GetCharaVOByCharaGroupId(m_AccessoryVO.equip_chara_group_id)?.m_chara_mast_VO : null;
        m_EquipIconRootTrans.Active = wearer is not null && !resonates;
        m_ResonanceBuff.m_EquipRoot.Active = wearer is not null && resonates;
        if (wearer is null)
            return;
        m_CharaIconCtrl = PrefabHolder.InstantiatePrefabTo<cCharaIconCtrl>(m_CharaIconPrefab, resonates ? m_ResonanceBuff.m_EquipCharaTrans : m_CharaIconTrans);
        m_CharaIconCtrl.Node.Active = true;
        m_CharaIconCtrl.SetIconForAccessoryScene(new() { chara_id = wearer.chara_id, m_chara_mast_VO = wearer }, resonates);
        m_EquippedSarvekName.Value = wearer.chara_name;
    }
}
