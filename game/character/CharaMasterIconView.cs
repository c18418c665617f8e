/*
 * Shows a name at once and a face on an icon borrowed from the shared pool, which is requested
 * once and set up anew for each further row. IsLoadCompleted stays false from SetCharaMaster until
 * the icon calls ShowPlainly, so a screen can wait for it.
 */
namespace Tomoshibi;

/// <summary>Somebody whom the player need not know: name and face, without any marks.</summary>
public sealed class CharaMasterIconView : Component
{
    [Wired] Text m_NameText = null!;
    [Wired] Node m_PoolIconParentTransform = null!;

    cItemIconController? m_PoolIconCtrl;

    public bool IsLoadCompleted { get; private set; }

    public void SetCharaMaster(chara_mast_VO row)
    {
        IsLoadCompleted = false;
        OutGameUtility.AdjustNameText(m_NameText, row.chara_name);
        if (m_PoolIconCtrl == null)
            m_PoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_PoolIconParentTransform);
        m_PoolIconCtrl.Initialize(cItemIconController.TYPE_CHARA, row.chara_id, ShowPlainly, (RarityType)row.rarity, (Element)row.element_type,
            chara_sort_mast_Proxy.GetMainTypeFromCharaType(row.chara_type), CharacterStatusType.None, "", CharaVO.STATUS_NORMAL, false);
    }

    void ShowPlainly()
    {
        // The marks are hidden before completion is reported, so a screen that waits for it does
        // not show them.
        m_PoolIconCtrl!.SetActiveRarity(false);
        m_PoolIconCtrl.SetActiveElementIcon(false);
        m_PoolIconCtrl.SetActiveTypeIcon(false);
        IsLoadCompleted = true;
    }
}
