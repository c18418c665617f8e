/*
 * Shows a list of rewards by cloning a hidden template once for each place and reusing the clones
 * on later calls. Places and their pooled icons sit in two lists under the same index, so both
 * must grow together.
 */
namespace Tomoshibi;

/// <summary>What one rank brings, side by side with names; the row has as many places as its longest list so far.</summary>
public sealed class Pvp2RankRewardContentItemCtrl : Component
{
    [Wired] Pvp2ItemIconCtrl m_ItemIconParentBase = null!;
    readonly List<Pvp2ItemIconCtrl> m_ItemIconParents = [];
    readonly List<cItemIconController> m_ItemIconCtrls = [];

    protected override void Start() => m_ItemIconParentBase.Node.Active = false;

    public void CreateParents(int count)
    {
        for (var i = 0; i < count; i++)
        {
            var place = PrefabHolder.InstantiatePrefabTo<Pvp2ItemIconCtrl>(m_ItemIconParentBase.Node, m_ItemIconParentBase.Node.Parent!);
            // Hidden until SetRewards fills it.
            place.Node.Active = false;
            m_ItemIconParents.Add(place);
            m_ItemIconCtrls.Add(SA.m_ItemIconPoolCtrl.Request(place.ItemIconTransform));
        }
    }

    public void SetRewards(IReadOnlyList<RewardBase> rewards)
    {
        // Places are only added: with 3 places, 5 rewards create 2 more, while 2 rewards create
        // none and hide the third.
        CreateParents(Math.Max(0, rewards.Count - m_ItemIconParents.Count));
        for (var i = 0; i < m_ItemIconParents.Count; i++)
        {
            m_ItemIconParents[i].Node.Active = i < rewards.Count;
            if (i >= rewards.Count)
                continue;
            Pvp2RewardIcon.Show(m_ItemIconCtrls[i], rewards[i]);
            m_ItemIconParents[i].SetItemName(rewards[i].m_RewardTitle);
        }
    }

    protected override void OnDestroy()
    {
        // The icons are borrowed from a shared pool, so they go back to it when the row is
        // destroyed.
        foreach (var icon in m_ItemIconCtrls)
            SA.m_ItemIconPoolCtrl.Return(icon);
        m_ItemIconCtrls.Clear();
    }
}
