/*
 * Lays out one icon for each stack that the player can still use and shows those of the chosen
 * tab. Awake resolves the type names and the fade, Init then copies the icons, and from there
 * ChangeItemView switches which are active while SetIcons draws their pictures. A click fills and
 * opens the shared ItemBoxDialog and records the item as seen; after a use the dialog calls
 * UsedItemUpdate. The list of icons is the common state, from which ShowEmptiness derives the text
 * and the host's animation.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The trunk with everything that the player has, under five tabs. A thing's icon is drawn when its tab is first opened.</summary>
public sealed class ItemBoxCtrl : BaseUI
{
    /// <summary>
    /// The numbers index types, shownTypes and the tab labels in Init, so a new tab needs its place
    /// in all three; Max is 5, one past the last row, and is no tab.
    /// </summary>
    public enum ItemViewType { ConsumptionItem, Material, Gift, Costume, Background, Max }

    const string Cheering = "ui_clear", Waiting = "stand";

    /// <summary>What lies under each tab, by the constants that name the types.</summary>
    static readonly string[][] types =
    [
        ["ITEM_TYPE_QUEST_KEY", "ITEM_TYPE_SOUL", "ITEM_TYPE_GACHA_TICKET", "ITEM_TYPE_SCT"],
        ["ITEM_TYPE_MATERIAL", "ITEM_TYPE_SOUL_SP"],
        ["ITEM_TYPE_GIFT"],
        ["ITEM_TYPE_COSTUME"],
        ["ITEM_TYPE_BG"],
    ];

    [Wired] Animator m_ContentFadeAnimator = null!;
    [Wired] Node m_IconParent = null!, m_NothingTextParent = null!;
    [Wired] Text m_NothingText = null!;
    [Wired] CommonTabListBaseCtrl m_ItemViewTypeTab = null!;
    [Wired] ScrollBar m_ScrollBar = null!;
    [Wired] ScrollView m_ScrollView = null!;
    /// <summary>She is glad about everything, and calms down when there is nothing.</summary>
    [Wired] Skeleton m_Host = null!;

    readonly List<cItemBoxIconCtrl> m_IconList = [];
    /// <summary>
    /// Ids that the player has already looked at, despite the name: Init fills it with the seen ids
    /// still in the trunk, and clicks add to it before it is saved.
    /// </summary>
    readonly List<string> m_NewItemIds = [];
    string[][] shownTypes = [];
    PanelSwitch fade = null!;
    SQ_ItemBoxCtrl m_SQ_ItemBoxCtrl = null!;
    ItemBoxDialog m_ItemBoxDialog = null!;
    Action<string>? m_DropLocationCallback;
    ItemViewType m_ViewType;

    public CommonTabListBaseCtrl ItemViewTypeTab => m_ItemViewTypeTab;
    public ScrollBar scrollbar => m_ScrollBar;
    /// <summary>The things have been laid in.</summary>
    public bool IsFilled { get; private set; }

    protected override void Awake()
    {
        base.Awake();
        fade = new(m_ContentFadeAnimator, "FadeInLoop", "FadeOutLoop");
        // Items are matched by the resolved values, not by the constants' names; Init needs this
        // done, as Belongs indexes shownTypes by view.
        shownTypes = [.. types.Select(static keys => keys.Select(static key => game_const_mast_Proxy.Get_string(key)).ToArray())];
    }

    protected override void Update()
    {
        base.Update();
        fade.Serve("FadeIn", "FadeOut");
    }

    public void FadeInRq() => fade.OpenRq();
    public void FadeOutRq() => fade.CloseRq();
    public bool IsFadeIn() => fade.IsOpen;
    /// <summary>
    /// A hidden node counts as faded out, whatever the switch says.
    /// </summary>
    public bool IsFadeOut() => !Node.ActiveInScene || fade.IsClose;

    /// <param name="seenItemIds">All others are marked as new.</param>
    /// <param name="dropLocationCallback">Is given the item whose places are asked for.</param>
    public void Init(SQ_ItemBoxCtrl scene, ItemBoxDialog dialog, ItemListVO items, Node template,
        List<string> seenItemIds, Action<string>? dropLocationCallback, Action<int>? tabCallback)
    {
        (m_SQ_ItemBoxCtrl, m_ItemBoxDialog, m_DropLocationCallback) = (scene, dialog, dropLocationCallback);
        m_NothingText.Value = text_mast_Proxy.Get_string("ITEM_BOX_NO_ITEM");
        var now = TimeUtil.GetNowUnixTimeStamp();
        // Spent and expired stacks get no icon: an end of 0 or less never expires, and an end
        // equal to now is already over.
        foreach (var item in items.items.Where(item => item.cnt != 0 && (item.validation_to_time <= 0 || item.validation_to_time > now)))
        {
            var icon = Node.Copy(template, m_IconParent).Get<cItemBoxIconCtrl>()!;
            icon.Make(scene, item, seenItemIds, OnIconClickCallback);
            m_IconList.Add(icon);
            // Seen ids whose item is gone are not carried over, so the next save drops them.
            if (seenItemIds.Contains(item.item_id))
                m_NewItemIds.Add(item.item_id);
        }

        m_ItemViewTypeTab.Init([.. ((string[])["ITEM_BOX_EXPENDABLE", "ITEM_BOX_MATERIAL", "ITEM_BOX_GIFT", "ITEM_BOX_COSTUME", "ITEM_BOX_BACKGROUND"])
            .Select(text_mast_Proxy.Get_string)],
            0, tabCallback);
        // The first tab is both shown and drawn here; a later one needs both calls too, since
        // neither does the other's part.
        ChangeItemView(ItemViewType.ConsumptionItem);
        SetIcons(ItemViewType.ConsumptionItem);
        IsFilled = true;
    }

    public void ChangeItemView(ItemViewType view)
    {
        // Set first, because ShowEmptiness asks about the tab in m_ViewType.
        m_ViewType = view;
        foreach (var icon in m_IconList)
            icon.Node.Active = Belongs(icon, view);
        ShowEmptiness();
        // The tabs share one parent, so the movement and position of the last tab would otherwise
        // carry over to this one.
        m_ScrollView.StopMovement();
        m_IconParent.AnchoredPosition = Vector2.Zero;
        SA.m_HadoopLogManager.Add("ITEM_BOX_VIEW", "view_id", ((int)view).ToString(CultureInfo.InvariantCulture));
    }

    public void SetIcons(ItemViewType view)
    {
        foreach (var icon in m_IconList.Where(icon => Belongs(icon, view)))
            icon.SetIcon();
    }

    public bool HasItemCount(ItemViewType view) => m_IconList.Exists(icon => Belongs(icon, view));

    public void SwitchButtonSprite(ItemViewType view) => m_ItemViewTypeTab.ChangeSelectedTab((int)view);

    /// <summary>
    /// Leaves m_ViewType and the host's animation as they were; ChangeItemView brings a tab back.
    /// </summary>
    public void AllItemDisable()
    {
        foreach (var icon in m_IconList)
            icon.Node.Active = false;
        m_NothingTextParent.Active = true;
    }

    /// <summary>Some of a stack have been used up; with the last one its place is free.</summary>
    public void UsedItemUpdate(string itemId)
    {
        if (m_IconList.Find(icon => icon.ItemID == itemId).Alive() is not { } used)
            return;
        used.SetCount(used.ItemCount);
        if (used.ItemCount >= 1)
            return;
        // Taken out of the list before ShowEmptiness, which counts by the list and would otherwise
        // still find the used-up stack.
        m_IconList.Remove(used);
        Destroy(used.Node);
        ShowEmptiness();
    }

    public void OnIconClickCallback(ItemVO item)
    {
        if (m_SQ_ItemBoxCtrl.m_ClickLock)
            return;
        // With the dialog still up its contents stay, but the clicked item is marked as seen all
        // the same.
        if (m_ItemBoxDialog.IsClose())
        {
            m_ItemBoxDialog.Make(item, true, null, m_DropLocationCallback);
            m_ItemBoxDialog.OpenRq();
        }
        item.IsNew = false;
        if (m_NewItemIds.Contains(item.item_id))
            return;
        m_NewItemIds.Add(item.item_id);
        ItemBoxProxy.SaveNewItemIds(m_NewItemIds);
    }

    public void AllSpriteRelease()
    {
        foreach (var icon in m_IconList)
            icon.AllSpriteRelease();
        m_IconList.Clear();
    }

    public override void AllDestroyGameObjectAndCtrl() => AllSpriteRelease();

    /// <summary>
    /// An icon without an ItemVO belongs to no tab.
    /// </summary>
    bool Belongs(cItemBoxIconCtrl icon, ItemViewType view) => icon.ItemVO is { } item && shownTypes[(int)view].Contains(item.item_type);

    void ShowEmptiness()
    {
        var isEmpty = !HasItemCount(m_ViewType);
        m_NothingTextParent.Active = isEmpty;
        m_Host.Play(0, isEmpty ? Waiting : Cheering, true);
    }
}
