/*
 * Shows one prize in a cell, either with a character icon that comes along with the prize or with
 * the accessory or item icon wired into the cell. Set clears the cell through Reset and then lets
 * the reward type pick the look. The character icon's node is moved under the cell, so the same
 * node can pass from cell to cell.
 */
using Mark = Tomoshibi.GachaRenditionResultIconStruct.GetType;

namespace Tomoshibi;

/// <summary>A place in a long list, which shows whatever prize its line stands for.</summary>
public sealed class GachaRenditionResultIconParent : Component
{
    [Wired] AccessoryCtrl m_AccessoryIcon = null!;
    [Wired] GachaRenditionResultItemIconCtrl m_ItemIcon = null!;
    Node? m_CharaIconObj;

    public void Set(GachaRenditionResultIconStruct prize)
    {
        Reset();
        var reward = prize.rewardBase;
        switch (prize.rewardType)
        {
            // A character without an icon matches no case, so the cell stays empty after the
            // Reset.
            case RewardType.CHARA when prize.charaIcon != null:
                m_CharaIconObj = prize.charaIcon.Node;
                m_CharaIconObj.SetParent(Node, keepWorldPlace: false);
                (m_CharaIconObj.LocalPosition, m_CharaIconObj.LocalScale) = (Vector3.Zero, Vector3.One);
                m_CharaIconObj.Active = true;
                break;
            case RewardType.ACCESSORY:
                m_AccessoryIcon.Node.Active = true;
                GachaRenditionResultAccessoryIconCtrl.Show(m_AccessoryIcon,
                    GachaRenditionResultCtrl.AccessoryOf(reward), prize.getType == Mark.NEW, isTouched: false);
                break;
            case RewardType.ITEM:
                m_ItemIcon.Node.Active = true;
                m_ItemIcon.Set(reward.m_RewardId, reward.m_RewardCount, prize.getType == Mark.NEW, false);
                break;
            case RewardType.GOLD_COIN or RewardType.COPPER_COIN or RewardType.SILVER_COIN:
                m_ItemIcon.Node.Active = true;
                // The overload without isNew gives coins their number even when it is 1; the last
                // argument is isBonus.
                m_ItemIcon.Set(reward.m_RewardId, reward.m_RewardCount, false);
                break;
        }
    }

    /// <summary>Whoever stood here may stand in another line by now, and stays there.</summary>
    public void Reset()
    {
        // Hiding an icon that another cell has taken over would blank that cell, so the parent is
        // checked first.
        if (m_CharaIconObj != null && ReferenceEquals(m_CharaIconObj.Parent, Node))
            m_CharaIconObj.Active = false;
        m_CharaIconObj = null;
        m_AccessoryIcon.Node.Active = m_ItemIcon.Node.Active = false;
    }
}
