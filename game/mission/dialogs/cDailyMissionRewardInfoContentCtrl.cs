/*
 * Fills one reward line with a name, an amount and a reduced icon. The icon is borrowed from a
 * shared pool: Set obtains it through MissionReward.Show, and OnDestroy gives it back.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>One line of a mission's rewards. Whoever joins by it may stay unnamed until then.</summary>
public sealed class cDailyMissionRewardInfoContentCtrl : Component
{
    const float ICON_SCALE = 0.5f;

    [Wired] Node m_PoolIconParentTransform = null!;
    [Wired] Text m_NameText = null!, m_CountText = null!;
    cItemIconController? m_PoolIconCtrl;

    protected override void OnDestroy()
    {
        // The pool can be gone before this line is, hence the second check. The scale is put back
        // first, or the next borrower would get an icon of half size.
        if (m_PoolIconCtrl != null && SA.m_ItemIconPoolCtrl != null)
        {
            m_PoolIconCtrl.Node.LocalScale = Vector3.One;
            SA.m_ItemIconPoolCtrl.Return(m_PoolIconCtrl);
        }
        m_PoolIconCtrl = null;
    }

    public void Set(MissionReward reward, bool isConcealName)
    {
        // Only characters are concealed; other rewards keep their names even when the mission asks
        // for it.
        m_NameText.Value = GetItamNameText(reward.Name, isConcealName && reward.Type == OutGameConst.rewardtype_chara);
        m_CountText.Value = reward.Count is { } count ? string.Create(CultureInfo.InvariantCulture, $"×{count}") : "";
        reward.Show(ref m_PoolIconCtrl, m_PoolIconParentTransform);
        m_PoolIconCtrl!.SetActiveItemCountObject(false);
        m_PoolIconCtrl.Node.LocalScale = new(ICON_SCALE);
    }

    /// <summary>
    /// Repeats the first character of the conceal text once for each char of the name, so a name of
    /// 5 becomes 5 marks and its length still shows.
    /// </summary>
    public static string GetItamNameText(string name, bool isConcealName) =>
        isConcealName ? new(text_mast_Proxy.Get_string("CONCEAL_TEXT")[0], name.Length) : name;
}
