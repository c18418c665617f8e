using static Tomoshibi.PresentBoxFilteringDialogCtrl;

namespace Tomoshibi;

// Which presents are shown, in which order and on which page.
public sealed partial class PresentBoxUICtrl
{
    public const int VIEWTYPE_ALL = 0, VIEWTYPE_CHARACTER = 1, VIEWTYPE_SKILL = 2, VIEWTYPE_EQUIP = 3, VIEWTYPE_OTHERITEMS = 4;
    /// <summary>The record of what was taken out: the server pages it.</summary>
    public const int VIEWTYPE_GETHISTORY = 5;
    public const int VIEWTYPE_MAX = 6;
    const int OnPage = 10;

    readonly int[] m_PageNum = new int[VIEWTYPE_MAX], m_PageNumMax = new int[VIEWTYPE_MAX];
    CHECKBOX_FLAG filter = DefaultReceive;
    bool m_IsAscendingOrder;
    long m_ReceivePresentId;

    public int viewType { get; set; }
    /// <summary>The whole box, in the order in which the server told it.</summary>
    public PresentListVO presentList { get; set; } = new();
    /// <summary>One page of the record; its total is that of the whole.</summary>
    public PresentListVO presentHistoryList { get; set; } = new();
    public List<PresentVO> viewPresents { get; private set; } = [];

    /// <summary>What the latest receive took out of the box.</summary>
    public List<long> success_present_id { get; set; } = [];
    public List<long> fail_present_id { get; set; } = [];
    /// <summary>Why the rest stays; empty when nothing does.</summary>
    public string message { get; set; } = "";
    public List<RewardBase> rewardList { get; set; } = [];
    public AccessoryListVO accessoryList { get; set; } = new();
    public bool isReceiveAll { get; set; }

    public bool IsHistory => viewType == VIEWTYPE_GETHISTORY;

    public void SetFiltering(CHECKBOX_FLAG flags) => filter = flags;

    /// <summary>Everything under the open tab that the filter lets through.</summary>
    public List<PresentVO> CreateTypeItemList()
    {
        if (IsHistory)
            return [.. presentHistoryList.presents];
        var shown = presentList.presents.Where(IsShown);
        if (filter.HasFlag(CHECKBOX_FLAG.HAS_RECEIVE_LIMIT))
            shown = shown.OrderByDescending(static present => present.expire_time).ThenByDescending(static present => present.present_id);
        return [.. m_IsAscendingOrder ? shown.Reverse() : shown];
    }

    public bool CheckRarityFiltering(PresentVO present) => RarityOf(present) switch
    {
        0 => filter.HasFlag(CHECKBOX_FLAG.RARITY_NONE),
        10 => filter.HasFlag(CHECKBOX_FLAG.RARITY_N),
        20 => filter.HasFlag(CHECKBOX_FLAG.RARITY_R),
        30 => filter.HasFlag(CHECKBOX_FLAG.RARITY_SR),
        40 => filter.HasFlag(CHECKBOX_FLAG.RARITY_UR),
        _ => false,
    };

    /// <summary>The page on show, with the number of all that could be; a page that is gone gives way to the last one.</summary>
    public PresentListVO CreatePageItemList()
    {
        var all = CreateTypeItemList();
        if (IsHistory)
            return new() { presents = all, total_count = presentHistoryList.total_count };
        SetPageNumberOnView(Math.Clamp(GetPageNumberOnView(), 1, MathUtil.GetPageNum(all.Count, OnPage)));
        return new() { presents = [.. all.Skip((GetPageNumberOnView() - 1) * OnPage).Take(OnPage)], total_count = all.Count };
    }

    /// <summary>As many as one call may take, from the first page on.</summary>
    public List<long> GetAllItemIds() => [.. CreateTypeItemList().Take(PresentBoxProxy.RECEIVE_ALL_MAX_NUM).Select(static present => present.present_id)];
    public List<long> GetReceivePresentIds() => [m_ReceivePresentId];
    public PresentVO? GetPresentVOFromID(long presentId) => presentList.presents.Find(present => present.present_id == presentId);
    public RewardBase? GetRewardFromPresentID(long presentId) => GetPresentVOFromID(presentId)?.present.FirstOrDefault();

    public int GetPageNumberOnView() => m_PageNum[viewType];
    public int GetPageNumberMaxOnView() => m_PageNumMax[viewType];
    public void SetPageNumberOnView(int page) => m_PageNum[viewType] = page;

    /// <summary>False where there is no further page.</summary>
    public bool MovePageNumberOnView(bool toForward)
    {
        if (m_PresentBoxSellListCtrl.IsOpen())
            return m_PresentBoxSellListCtrl.MovePageNumberOnView(toForward);
        var page = GetPageNumberOnView() + (toForward ? 1 : -1);
        if (page < 1 || page > GetPageNumberMaxOnView())
            return false;
        SetPageNumberOnView(page);
        ShowPage();
        return true;
    }

    static accessory_mast_VO? AccessoryOf(PresentVO present) => present.present.FirstOrDefault() is AccessoryRewardVO accessory
        ? accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(accessory.accessory_id) : null;

    /// <summary>What no table knows counts as plain, so that it can be taken out.</summary>
    static uint RarityOf(PresentVO present) => present.present.FirstOrDefault() switch
    {
        CharaRewardVO chara => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara.chara_id)?.rarity ?? 0,
        AccessoryRewardVO => AccessoryOf(present)?.rarity ?? 0,
        _ => 0,
    };

    bool IsShown(PresentVO present)
    {
        var accessory = AccessoryOf(present);
        return (!filter.HasFlag(CHECKBOX_FLAG.HAS_RECEIVE_LIMIT) || present.expire_time != 0)
            && filter.HasFlag(accessory?.accessory_sub_type == PowerUpMaterial ? CHECKBOX_FLAG.IS_MATERIAL : CHECKBOX_FLAG.NON_MATERIAL)
            && CheckRarityFiltering(present)
            && viewType switch
            {
                VIEWTYPE_ALL => true,
                VIEWTYPE_CHARACTER => present.present.FirstOrDefault() is CharaRewardVO,
                VIEWTYPE_SKILL => accessory?.accessory_type == AccessoryVO.TYPE_SKL,
                VIEWTYPE_EQUIP => accessory is not null && accessory.accessory_type != AccessoryVO.TYPE_SKL,
                VIEWTYPE_OTHERITEMS => present.present.FirstOrDefault() is not (CharaRewardVO or AccessoryRewardVO),
                _ => false,
            };
    }
}
