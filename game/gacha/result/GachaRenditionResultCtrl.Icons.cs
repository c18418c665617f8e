/*
 * Makes the icons for a list of rewards and keeps them until they are cleared. MakeGrids hangs
 * them in two rows, while MakeScrollList turns the rewards into entries that OnUpdateItem deals
 * out to the scrolled lines. Both note ids in the lists of new ones, which Make loads beforehand
 * and which stay in use for the bonus and ceiling rewards. The icons copied here are also kept by
 * kind, and loading checks and clearing go by those three lists.
 */
using Mark = Tomoshibi.GachaRenditionResultIconStruct.GetType;

namespace Tomoshibi;

/// <summary>Up to eleven prizes hang in two rows; more stand in lines that can be scrolled.</summary>
public sealed partial class GachaRenditionResultCtrl : IInfiniteScrollSetup
{
    public const int UPPER_CELL_NUM = 5, LOWER_CELL_NUM = 6, MAX_ONE_LINE_ICON_NUM = GachaRenditionResultIconLineObject.MAX_ICON_OBJECT_NUM;
    const float UPPER_LOWER_GRID_SPACE_TO_BONUS = 30f;
    /// <summary>Between two that come down on their cords.</summary>
    const float DropDelay = 0.04f;

    [Wired] Node m_CharaIconPrefab = null!, m_AccessoryIconPrefab = null!, m_ItemIconPrefab = null!;
    [Wired] GachaRenditionResultIconViewCtrl m_IconViewCtrl = null!;
    [Wired] GridLayout m_DropItemGridLayout = null!;
    [Wired] Node m_DropItemUpperGrid = null!, m_DropItemLowerGrid = null!;
    /// <summary>The pole on which the lower row hangs.</summary>
    [Wired(Optional = true)] Node? m_Pole;
    [Wired] ScrollView m_BoxGachaScrollView = null!;
    [Wired] InfiniteScroll m_InfiniteScroll = null!;

    readonly List<GachaRenditionResultCharaIconCtrl> m_CharaIconCtrls = [];
    readonly List<GachaRenditionResultAccessoryIconCtrl> m_AccessoryIconCtrls = [];
    readonly List<GachaRenditionResultItemIconCtrl> m_ItemIconCtrls = [];
    List<string> m_NewCharaIds = [], m_NewAccessoryIds = [], m_NewItemIds = [];
    List<GachaRenditionResultIconStruct> m_ResultIconStructList = [];
    int m_MaxViewContentNum;

    public bool IsUseScrollList { get; private set; }

    /// <summary>
    /// A kind without icons counts as loaded, since TrueForAll holds for an empty list. Of a scroll
    /// list only the people enter these lists, so its accessories and items are not waited for
    /// here.
    /// </summary>
    public bool IsLoadFinished() => IsLoadFinishedAllCharaIconCtrls() && IsLoadFinishedAllAccessoryIconCtrls() && IsLoadFinishedAllItemIconCtrls();
    bool IsLoadFinishedAllCharaIconCtrls() => m_CharaIconCtrls.TrueForAll(static icon => icon.IsLoadCompleted);
    bool IsLoadFinishedAllAccessoryIconCtrls() => m_AccessoryIconCtrls.TrueForAll(static icon => icon.AccessoryPrefab.IsLoadCompleted());
    bool IsLoadFinishedAllItemIconCtrls() => m_ItemIconCtrls.TrueForAll(static icon => icon.m_IsLoadCompleted);

    public static AccessoryVO AccessoryOf(RewardBase reward)
    {
        // The reward brings only an id; GetClientMaster looks up the table row from which the icon
        // reads the rarity.
        var accessory = new AccessoryVO { accessory_id = reward.m_RewardId };
        accessory.GetClientMaster();
        return accessory;
    }

    void MakeGrids(List<RewardBase> rewards, bool isBonus)
    {
        m_BoxGachaScrollView.Node.Active = false;
        m_DropItemUpperGrid.Active = true;
        // Five rewards fill the upper row alone; the sixth, at place 5, brings out the lower row
        // and its pole.
        m_DropItemLowerGrid.Active = rewards.Count > UPPER_CELL_NUM;
        if (m_Pole != null)
            m_Pole.Active = rewards.Count > UPPER_CELL_NUM;
        foreach (var (place, reward) in rewards.Index())
            MakeIcon(reward, place < UPPER_CELL_NUM ? m_DropItemUpperGrid : m_DropItemLowerGrid, isBonus);
    }

    void MakeIcon(RewardBase reward, Node grid, bool isBonus)
    {
        // A type without a case gets no icon, yet its place in the row count is used up.
        switch (reward.m_RewardType)
        {
            case RewardType.CHARA:
                // A reward of this type must be a CharaRewardVO, or the cast throws.
                MakeCharaIcon((CharaRewardVO)reward, grid, isBonus);
                break;
            case RewardType.ACCESSORY:
                var accessory = Node.Copy(m_AccessoryIconPrefab, grid).Get<GachaRenditionResultAccessoryIconCtrl>()!;
                m_AccessoryIconCtrls.Add(accessory);
                accessory.Make(AccessoryOf(reward), IsNewAccessory(reward.m_RewardId), isBonus);
                break;
            case RewardType.ITEM:
                MakeItemIcon(grid).Set(reward.m_RewardId, reward.m_RewardCount, IsNewItem(reward.m_RewardId), isBonus);
                break;
            case RewardType.GOLD_COIN or RewardType.COPPER_COIN or RewardType.SILVER_COIN:
                MakeItemIcon(grid).Set(reward.m_RewardId, reward.m_RewardCount, isBonus);
                break;
        }
    }

    (GachaRenditionResultCharaIconCtrl Icon, Mark Mark) MakeCharaIcon(CharaRewardVO person, Node parent, bool isBonus)
    {
        var icon = Node.Copy(m_CharaIconPrefab, parent).Get<GachaRenditionResultCharaIconCtrl>()!;
        m_CharaIconCtrls.Add(icon);
        // Set clears the marks, so it has to come before the mark is chosen below.
        icon.Set(chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(person.chara_id), isBonus);
        if (person.isNew)
        {
            // The id is saved only the first time, but the NEW mark follows person.isNew alone,
            // unlike accessories and items, whose mark depends on the noted ids.
            if (Note(m_NewCharaIds, person.chara_id))
                CharaProxy.SaveNewCharaIds(m_NewCharaIds);
            icon.SetNewIcon();
            return (icon, Mark.NEW);
        }
        if (!person.isSoul)
        {
            icon.SetRankUpIcon();
            return (icon, Mark.RANKUP);
        }
        // Arms the turning of the icons. BeginList resets it, so it must run before the icons of a
        // list are made.
        m_HasSoul = true;
        icon.SetSoulIcon();
        return (icon, Mark.SOUL);
    }

    GachaRenditionResultItemIconCtrl MakeItemIcon(Node grid)
    {
        var icon = Node.Copy(m_ItemIconPrefab, grid).Get<GachaRenditionResultItemIconCtrl>()!;
        m_ItemIconCtrls.Add(icon);
        return icon;
    }

    /// <summary>
    /// Asking changes the answer: the id is noted and saved, so this may be called once for each
    /// reward. Of two equal accessories in one draw the first is new and the second is not.
    /// </summary>
    bool IsNewAccessory(string id)
    {
        if (!Note(m_NewAccessoryIds, id))
            return false;
        AccessoryProxy.SaveNewAccessoryIds(m_NewAccessoryIds);
        return true;
    }

    bool IsNewItem(string id)
    {
        if (!Note(m_NewItemIds, id))
            return false;
        ItemBoxProxy.SaveNewItemIds(m_NewItemIds);
        return true;
    }

    static bool Note(List<string> known, string id)
    {
        if (known.Contains(id))
            return false;
        known.Add(id);
        return true;
    }

    void MakeScrollList(List<RewardBase> rewards)
    {
        IsUseScrollList = true;
        m_DropItemUpperGrid.Active = m_DropItemLowerGrid.Active = false;
        if (m_Pole != null)
            m_Pole.Active = false;
        // Emptied before the scroll is set up, because OnUpdateItem does nothing while there are
        // no entries; a line updated too early cannot show those of the former list.
        m_ResultIconStructList = [];
        m_InfiniteScroll.m_IsAutoCreate = false;
        m_InfiniteScroll.InitForLimited(this, m_BoxGachaScrollView, 0);
        m_ResultIconStructList = [.. rewards.Select(MakeEntry)];
        // Rounds up, so a last line that is not full still counts. If a line held 5, 12 prizes
        // would give (12 + 4) / 5 = 3 lines, the last with two.
        m_MaxViewContentNum = (rewards.Count + MAX_ONE_LINE_ICON_NUM - 1) / MAX_ONE_LINE_ICON_NUM;
        m_InfiniteScroll.UpdateList(this, m_BoxGachaScrollView.Content!, m_MaxViewContentNum, true);

        GachaRenditionResultIconStruct MakeEntry(RewardBase reward)
        {
            switch (reward.m_RewardType)
            {
                case RewardType.CHARA:
                    // People get their icon now, under the upper row that was just hidden, and the
                    // entry carries it along. The other kinds carry only the reward and its mark.
                    var (icon, mark) = MakeCharaIcon((CharaRewardVO)reward, m_DropItemUpperGrid, isBonus: false);
                    return new(reward, mark, icon);
                case RewardType.ACCESSORY: return new(reward, IsNewAccessory(reward.m_RewardId) ? Mark.NEW : Mark.NONE);
                case RewardType.ITEM: return new(reward, IsNewItem(reward.m_RewardId) ? Mark.NEW : Mark.NONE);
                default: return new(reward, Mark.NONE);
            }
        }
    }

    /// <summary>
    /// Assigned and not added, so a repeated setup does not update each line twice.
    /// </summary>
    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        if (m_ResultIconStructList.Count == 0)
            return;
        // The scroll may ask for lines before the first or after the last; those are hidden.
        obj.Active = itemIndex >= 0 && itemIndex < m_MaxViewContentNum;
        // Line n begins at entry n times the line length. Take stops at the end of the list, so
        // the last line may get fewer.
        if (obj.Active)
            obj.Get<GachaRenditionResultIconLineObject>()!.SetIcon([.. m_ResultIconStructList.Skip(itemIndex * MAX_ONE_LINE_ICON_NUM)
                .Take(MAX_ONE_LINE_ICON_NUM)]);
    }

    void ShowListFromTop()
    {
        m_BoxGachaScrollView.Node.Active = true;
        // Stops a scroll that is still running, which could carry the content away from the top
        // again.
        m_BoxGachaScrollView.StopMovement();
        m_BoxGachaScrollView.Content!.AnchoredPosition = m_BoxGachaScrollView.Content.AnchoredPosition with { Y = 0f };
    }

    /// <summary>They come down one after the other, and sway.</summary>
    void DropIcons()
    {
        // Places run on from the upper row into the lower: after five icons above, the first one
        // below has place 5 and drops after 5 × 0.04 = 0.2 seconds. An icon without a cord is
        // passed over but still counts.
        foreach (var (place, icon) in m_DropItemUpperGrid.Children.Concat(m_DropItemLowerGrid.Children).Index())
            if (icon.Find("Cord") is { } hung && hung.Get<Animator>() is { } cord)
            {
                // Each cord is lifted at once and dropped later, so none hangs in its final place
                // while it waits for its turn.
                cord.SetTrigger("Lift");
                CallLater(() => cord.SetTrigger("Drop"), place * DropDelay);
            }
    }

    public void AllDestroyGameObjectAndCtrl()
    {
        m_DropItemLowerGrid.Active = true;
        AllSpriteRelease();
    }

    /// <summary>Icons of other screens go back to the pool too; they ask for new ones.</summary>
    public void AllSpriteRelease()
    {
        // The pool takes its icons back before the nodes under which they were requested are
        // destroyed.
        if (SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.ReturnAll(SQ.NONE);
        ClearCharaIcons();
        ClearAccessoryIcons();
        ClearItemIcons();
    }

    public void ClearCharaIcons() => Clear(m_CharaIconCtrls);
    public void ClearAccessoryIcons() => Clear(m_AccessoryIconCtrls);
    public void ClearItemIcons() => Clear(m_ItemIconCtrls);

    static void Clear<T>(List<T> icons) where T : Component
    {
        // Icons that are gone already are skipped. The list is emptied afterwards, so the loading
        // checks do not ask destroyed icons.
        foreach (var icon in icons)
            if (icon != null)
                Destroy(icon.Node);
        icons.Clear();
    }
}
