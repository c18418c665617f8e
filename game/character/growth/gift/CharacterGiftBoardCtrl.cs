/*
 * Fills a shelf with one icon for each gift the player's item list holds and remembers which one
 * is chosen. The owner sets the click callback, then has the icons made; an icon's click comes
 * back through SelectGiftItem, which stores the choice and calls the owner. Afterwards
 * UpdateGiftingItems refreshes the given item and clears the choice. A shelf for somebody else
 * needs DisposeGiftItems first, because Make leaves a filled one alone.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>What the player could give. It marks the choice; what follows is its caller's business.</summary>
public sealed class CharacterGiftBoardCtrl : Component
{
    [Wired] Node m_ItemGrid = null!;
    [Wired] Node m_GiftItemCtrl = null!;
    [Wired] Node m_GiftingReactionEffect = null!;
    [Wired] public Node m_StatusObject = null!;
    [Wired] Text m_InactiveText = null!;
    [Wired] Node m_InactiveObject = null!;
    [Wired] Image m_BoardImage = null!;
    [Wired] Node m_ScrollTransform = null!;
    [Wired(Optional = true)] Node? m_IphoneXBoardRectTransform;

    List<cCharacterGiftIconCtrl> m_GiftItemCtrls = [];
    Action? m_IconClickCallback;
    CharacterInfo_Common? m_CharacterInfo_Common;

    public Node statusObject => m_StatusObject;
    public ItemVO? m_SelectedItem { get; set; }
    public Sprite? m_SelectItemSprites { get; private set; }
    /// <summary>Somebody is asked how many.</summary>
    public bool m_IsDialogOpen { get; set; }

    protected override void Awake()
    {
        if (!SVO.IsIphoneX())
            return;
        m_ScrollTransform.OffsetMin -= new Vector2(0f, CommonCanvasCtrl.IPHONEX_OFFSET_MIN.Y);
        m_BoardImage.Enabled = false;
        if (m_IphoneXBoardRectTransform != null)
            m_IphoneXBoardRectTransform.Active = true;
    }

    protected override void OnDestroy() => DisposeGiftItems();

    public void SetIconClickCallback(CharacterInfo_Common common, Action callback) => (m_CharacterInfo_Common, m_IconClickCallback) = (common, callback);

    public void MakeGiftingItems(string charaId) => Make(charaId, null);

    /// <summary>Only the wanted thing can be chosen. Returns its place; null when the player has none.</summary>
    public Node? MakeTutorialGiftingItems(string burnishItemId, string charaId) => Make(charaId, burnishItemId);

    /// <summary>After a gift, or when it wasn't given.</summary>
    public void UpdateGiftingItems()
    {
        // Without a choice each icon is deselected. With one, only the icon of that item is
        // refreshed and deselected, since SelectGiftItem had already cleared the others.
        foreach (var icon in m_GiftItemCtrls)
            if (m_SelectedItem is null)
                icon.Deselect();
            else if (icon.m_ItemVo?.item_id == m_SelectedItem.item_id)
            {
                icon.UpdateInfomation();
                icon.Deselect();
            }
        m_SelectedItem = null;
    }

    public void DisposeGiftItems()
    {
        foreach (var icon in m_GiftItemCtrls)
            Destroy(icon.Node);
        // The emptied list is also what lets Make build the shelf anew.
        m_GiftItemCtrls = [];
    }

    public void CreateGiftingReactionEffect() => Node.Copy(m_GiftingReactionEffect, Node.Parent);

    public void SelectGiftItem(int index, Sprite? sprite)
    {
        // Also refuses when no owner has been set, since null doesn't match the pattern.
        if (m_CharacterInfo_Common is not { clickLock: false })
            return;
        // The lock is taken here but not released in this class; the owner has to free it before
        // another icon can be chosen.
        m_CharacterInfo_Common.clickLock = true;
        (m_SelectedItem, m_SelectItemSprites) = (m_GiftItemCtrls[index].m_ItemVo, sprite);
        foreach (var icon in m_GiftItemCtrls)
            icon.Deselect();
        m_GiftItemCtrls[index].Select();
        m_IconClickCallback?.Invoke();
    }

    Node? Make(string charaId, string? onlyItem)
    {
        // Returns null here even if the wanted item is on the shelf, so a caller who needs its
        // place must start from an empty one.
        if (m_GiftItemCtrls.Count > 0)
            return null;
        Node? wanted = null;
        var giftType = game_const_mast_Proxy.Get_string("ITEM_TYPE_GIFT");
        var likings = chara_gift_mast_Proxy.GetSuccessDegrees(charaId);
        foreach (var item in SVO.item_list.items.Where(item => item.item_type == giftType))
        {
            var icon = Node.Copy(m_GiftItemCtrl, m_ItemGrid).Get<cCharacterGiftIconCtrl>()!;
            // The name is the icon's index in the list, taken before it is added: the first is
            // "0".
            icon.Node.Name = m_GiftItemCtrls.Count.ToString(CultureInfo.InvariantCulture);
            // A person without a table of likings, or an item missing from it, gives an empty
            // string.
            icon.Make(item.item_id, SelectGiftItem, likings?.GetValueOrDefault(item.item_id) ?? "");
            m_GiftItemCtrls.Add(icon);
            if (item.item_id == onlyItem)
                wanted = icon.Node;
            else if (onlyItem is not null)
                icon.DisableSelect();
        }
        // It may lie at the end of a long shelf.
        if (wanted != null)
            wanted.MoveToBack();
        m_InactiveText.Value = text_mast_Proxy.Get_string("CHARACTER_GIFT_NO_ITEM_MESSAGE");
        // The notice shows only when the player holds no gift at all.
        m_InactiveObject.Active = m_GiftItemCtrls.Count == 0;
        return wanted;
    }
}
