/*
 * Shows one title as an icon with its name in a cell that is filled again and again as the shelves
 * scroll. MakeIcon puts a pooled icon in the cell, and ReturnPoolIcon gives it back, either when
 * the shelves are cleared or when the cell is destroyed.
 */
namespace Tomoshibi;

/// <summary>A title on its shelf.</summary>
public sealed class AwardContentCtrl : Component
{
    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    [Wired] Node m_PoolIconParent = null!;
    [Wired] Text m_AwardName = null!;
    cItemIconController? m_PoolIconCtrl;

    protected override void OnDestroy() => ReturnPoolIcon();

    public void MakeIcon(AwardVO award, Action<string>? tapped)
    {
        new MissionReward(OutGameConst.rewardtype_award, award.award_id, null).Show(ref m_PoolIconCtrl, m_PoolIconParent);
        m_PoolIconCtrl!.SetActiveItemCountObject(false);
        m_AwardName.Value = award_mast_proxy.Get_award_mast_VO_From_Id(award.award_id)?.award_name ?? "";
        m_ButtonCtrl.SetOnPointerClickCallback(() => tapped?.Invoke(award.award_id));
    }

    public void ReturnPoolIcon()
    {
        if (m_PoolIconCtrl != null && SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_PoolIconCtrl);
        // Forgetting the icon makes a second call harmless: a cell cleared by the shelves and
        // destroyed later does not return the same icon twice.
        m_PoolIconCtrl = null;
    }
}
