namespace Tomoshibi;

/// <summary>A place for an item's icon, with the item's name.</summary>
public sealed class Pvp2ItemIconCtrl : Component
{
    [Wired] Text m_ItemNameText = null!;
    [Wired] Node m_ItemiconTransform = null!;

    public Node ItemIconTransform => m_ItemiconTransform;

    public void SetItemName(string itemName) => m_ItemNameText.Value = itemName;
}
