/*
 * Shows a scrolling dialog with one row for each featured product and a last row for the chances.
 * Init stores the product texts; once IsOpen holds, Update turns them into typed entries, and
 * OnUpdateItem fills the scroll's rows from these by index. Once IsClose holds, Update clears
 * entries and rows. Two flags keep building and clearing to one run each, and OpenRq sets off the
 * next round.
 */
using static Tomoshibi.GachaCharaContentCtrl;

namespace Tomoshibi;

/// <summary>All that may come, closely looked at.</summary>
public sealed class GachaInfoFrameCtrl : StandardDialogCtrl, IInfiniteScrollSetup
{
    readonly record struct GachaContentParameter(ContentType m_Type, string m_ProductId);

    const float PROBABILITY_CONTENT_HEIGHT = 100f;
    /// <summary>Less needs no scrolling.</summary>
    const float SCROLL_OFF_THRESHOLD = 560f;

    [Wired] Text m_HeaderText = null!;
    [Wired] ButtonCtrl m_CloseButton = null!, m_OuterDialogButton = null!;
    [Wired] ScrollView m_ScrollRect = null!;
    [Wired] DiffItemSizeInfiniteScroll m_DiffItemSizeInfiniteScroll = null!;

    /// <summary>
    /// One height for each ContentType, at the index of its number, read from the constants table
    /// in Start.
    /// </summary>
    readonly float[] m_ContentHeightList = new float[3];
    Action? m_ProbabilityButtonCallback;
    /// <summary>
    /// m_IsDestroyContent begins as true so that Update does not clean up a dialog that has not
    /// been built yet.
    /// </summary>
    bool m_IsViewProbabilityText, m_MakedGachaInfoContants, m_IsDestroyContent = true;
    string[] m_GachaFeaturedProductDataList = [];
    List<GachaContentParameter> m_GachaInfoContentParameterList = [];

    /// <summary>The way to the chances is one more.</summary>
    int m_MaxViewContentNum => m_MakedGachaInfoContants ? m_GachaInfoContentParameterList.Count + 1 : 0;
    /// <summary>
    /// Read anew from the scroll at each use, so a loop over it, as in SetButtonCallback, reaches
    /// the rows that exist at that moment.
    /// </summary>
    IEnumerable<GachaInfoContentParentCtrl> Rows => m_DiffItemSizeInfiniteScroll.m_ItemList.Select(static row => row.Get<GachaInfoContentParentCtrl>()!);

    protected override void Start()
    {
        if (SVO.IsIphoneX())
            Node.LocalScale = CommonCanvasCtrl.IPHONEX_DIALOG_SCALE;
        m_HeaderText.Value = text_mast_Proxy.Get_string("GACHA_INFO_TITLE");
        foreach (var (kind, key) in ((ContentType, string)[])[(ContentType.Chara, "GACHA_INFO_CHARA_CONTENT_HEIGHT"),
            (ContentType.Skill, "GACHA_INFO_SKILL_CONTENT_HEIGHT"), (ContentType.Equip, "GACHA_INFO_EQUIP_CONTENT_HEIGHT")])
            m_ContentHeightList[(int)kind] = game_const_mast_Proxy.Get_float(key);
        m_DiffItemSizeInfiniteScroll.InitForLimited(this, m_ScrollRect, 0f);
        foreach (var row in Rows)
            row.SetLvMaxNote(text_mast_Proxy.Get_string("GACHA_INFO_LV_MAX_NOTE"));
        m_ScrollRect.Node.Active = false;
    }

    public void Init(GachaGroupVO group, bool isViewProbabilityText)
    {
        m_IsViewProbabilityText = isViewProbabilityText;
        // Products are divided by commas: "H:1,A:2" gives two. Without a current step the list is
        // empty and just the row for the chances remains.
        m_GachaFeaturedProductDataList = group.nowStepGacha?.image_id.Split(',') ?? [];
    }

    public void SetProbabilityButtonCallback(Action callback) => m_ProbabilityButtonCallback = callback;

    public void SetButtonCallback(Action close, Action<string, Action> voice, Action<List<accessory_resonance_mast_VO>> resonance)
    {
        m_CancellCallBack = close;
        m_CloseButton.SetOnPointerClickCallback(close);
        m_OuterDialogButton.SetOnPointerClickCallback(close);
        foreach (var row in Rows)
        {
            row.SetVoiceButtonCallback(voice);
            row.SetOnResonanceButtonCallback(resonance);
        }
    }

    public override void OpenRq(Action? a_CalleBackAfterOpening)
    {
        base.OpenRq(a_CalleBackAfterOpening);
        // Makes Update build the rows again. Until then m_MaxViewContentNum is 0, so a row that
        // the scroll updates is hidden.
        m_MakedGachaInfoContants = false;
    }

    /// <summary>The pool has taken all icons back.</summary>
    public void ResetItemListIcon()
    {
        foreach (var row in Rows)
            row.ResetIcon();
    }

    protected override void Update()
    {
        base.Update();
        // Init has to have stored the products before IsOpen holds; a later Init does not reach
        // the rows until the next OpenRq.
        if (!m_MakedGachaInfoContants && IsOpen())
            MakeGachaInfoContants(m_GachaFeaturedProductDataList);
        if (!m_IsDestroyContent && IsClose())
            CloseDialog();
    }

    void MakeGachaInfoContants(string[] products)
    {
        // OfType drops the nulls, so an unknown product leaves no gap and the index of an entry is
        // the index of its row.
        m_GachaInfoContentParameterList = [.. products.Select(ParameterOf).OfType<GachaContentParameter>()];
        (m_MakedGachaInfoContants, m_IsDestroyContent) = (true, false);
        m_ScrollRect.Node.Active = true;
        m_DiffItemSizeInfiniteScroll.MaxViewContentNum = m_GachaInfoContentParameterList.Count;
        // Rows differ in height, so they are added up: with rows of 400 and 200 the sum is 400 +
        // 200 + 100 = 700, which is over 560 and scrolls. Exactly 560 does not.
        var height = m_GachaInfoContentParameterList.Sum(row => m_ContentHeightList[(int)row.m_Type]) + PROBABILITY_CONTENT_HEIGHT;
        // Has to follow the entries and the flag, because OnUpdateItem depends on both through
        // m_MaxViewContentNum.
        m_DiffItemSizeInfiniteScroll.UpdateList(this, m_ScrollRect.Content!, height, true);
        m_ScrollRect.Vertical = height > SCROLL_OFF_THRESHOLD;
        if (m_ScrollRect.VerticalBar != null)
            m_ScrollRect.VerticalBar.Node.Active = m_ScrollRect.Vertical;
    }

    /// <summary>Null for what no table has.</summary>
    static GachaContentParameter? ParameterOf(string product) => product.Split(':') switch
    {
        ["H", ..] => new(ContentType.Chara, product),
        ["A", var id, ..] when accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(id) is { } row =>
            new(row.accessory_type == "skl" ? ContentType.Skill : ContentType.Equip, product),
        _ => null,
    };

    public void OnPostSetupItems() => m_DiffItemSizeInfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        // With two entries, indices 0 and 1 are products, 2 is the row for the chances and 3 is
        // hidden.
        obj.Active = itemIndex >= 0 && itemIndex < m_MaxViewContentNum;
        if (!obj.Active)
            return;
        var row = obj.Get<GachaInfoContentParentCtrl>()!;
        // Asked before the list is read, since this index lies one past its end. A null action
        // makes the row say that there is no page of chances.
        if (itemIndex == m_GachaInfoContentParameterList.Count)
            row.SetParameterContent(PROBABILITY_CONTENT_HEIGHT, m_IsViewProbabilityText ? m_ProbabilityButtonCallback : null);
        else if (m_GachaInfoContentParameterList[itemIndex] is var entry)
            row.SetParameterContent(entry.m_Type, entry.m_ProductId, m_ContentHeightList[(int)entry.m_Type]);
    }

    void CloseDialog()
    {
        // Stops Update from coming here again in each frame while the dialog is closed.
        m_IsDestroyContent = true;
        m_GachaInfoContentParameterList = [];
        m_DiffItemSizeInfiniteScroll.StopUpdateItemList();
        // Clears texts and character pictures. Pooled icons stay with their rows until
        // ResetItemListIcon or destruction.
        foreach (var row in Rows)
            row.ResetContentParam();
        m_ScrollRect.Node.Active = false;
    }
}
