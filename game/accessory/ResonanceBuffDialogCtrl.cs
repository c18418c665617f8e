/*
 * Lists up to three effects of an accessory in a dialog, one line for each slot, bright or grey by
 * whether the target matches. After Load or LoadAsync, the opener sets the close callback and
 * calls Init, which keeps the rows and has the scroll list call OnUpdateItem for its lines. Each
 * line then loads its icon, and IsLoadComplete tells when none is still awaited. The close buttons
 * and the back key only invoke the callback.
 */
namespace Tomoshibi;

/// <summary>What an accessory does for those whom it suits, in words. Whoever opens it also closes it, from its callback.</summary>
public sealed class ResonanceBuffDialogCtrl : AccessoryDialog, IInfiniteScrollSetup
{
    public const int DEFAULT_INFO_MAX = 3;
    public static readonly string DIALOG_PREFAB_PATH = "Accessory/ResonanceBuffDialogPrefab";

    [Wired] Text m_DialogTitle = null!;
    [Wired] ButtonCtrl m_CloseButton = null!, m_OuterDialogButton = null!;
    [Wired] InfiniteScroll m_InfiniteScroll = null!;
    [Wired] ScrollView m_ScrollRect = null!;

    /// <summary>
    /// Lines whose icons may still be on their way. OnUpdateItem adds to it and IsLoadComplete
    /// clears out the finished ones.
    /// </summary>
    readonly List<ResonanceBuffInfoCtrl> m_LoadingList = [];
    Action? m_OnCloseButtonCallback;
    List<accessory_resonance_mast_VO>? m_ResonanceList;
    bool m_IsMachedTarget;

    protected override Action BackKey => Leave;

    public static ResonanceBuffDialogCtrl Load(Node parent) => PrefabHolder.InstantiatePrefabTo<ResonanceBuffDialogCtrl>(DIALOG_PREFAB_PATH, parent);

    public static void LoadAsync(Node parent, Action<ResonanceBuffDialogCtrl> onLoadComplete) => ResourceUtil.LoadUIPrefab(DIALOG_PREFAB_PATH, template =>
    {
        // The parent may be gone by the time the prefab arrives; then nothing is made and
        // onLoadComplete isn't called.
        if (template != null && parent != null)
            onLoadComplete(PrefabHolder.InstantiatePrefabTo<ResonanceBuffDialogCtrl>(template, parent));
    });

    public void SetOnCloseButtonCallback(Action? callback) => m_OnCloseButtonCallback = callback;

    protected override void Awake()
    {
        base.Awake();
        m_DialogTitle.Value = text_mast_Proxy.Get_string("RESONANCE_BUFF_DIALOG_TITLE");
        m_CloseButton.SetOnPointerClickCallback(Leave);
        m_OuterDialogButton.SetOnPointerClickCallback(Leave);
        m_InfiniteScroll.InitForLimited(this, m_ScrollRect, DEFAULT_INFO_MAX);
        // Hidden until Init brings the rows, so no unfilled lines are seen.
        m_ScrollRect.Node.Active = false;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The lines hold icon sprites, which are let go together with the dialog.
        foreach (var item in m_InfiniteScroll.m_ItemList)
            item.Get<ResonanceBuffInfoCtrl>()?.Release();
    }

    public void Init(AccessoryVO accessory, CharaVO? character) => Init(ResonanceBuffRows.Of(accessory, character), ResonanceBuffRows.IsMatched(accessory));

    public void Init(List<accessory_resonance_mast_VO>? rows, bool isMatchedTarget)
    {
        (m_ResonanceList, m_IsMachedTarget) = (rows, isMatchedTarget);
        m_ScrollRect.Node.Active = true;
        m_InfiniteScroll.UpdateList(this, m_ScrollRect.Content!, DEFAULT_INFO_MAX, true);
        // The number of lines is fixed at three, so the list neither scrolls nor shows a bar.
        m_ScrollRect.Vertical = false;
        if (m_ScrollRect.VerticalBar != null)
            m_ScrollRect.VerticalBar.Node.Active = false;
    }

    public override void CloseRq()
    {
        m_ScrollRect.Node.Active = false;
        base.CloseRq();
    }

    /// <summary>
    /// Meant to be asked repeatedly, since asking is what drops finished lines. A line without a
    /// row has no icon to wait for and counts as done; before the first line is set up the answer
    /// is true.
    /// </summary>
    public bool IsLoadComplete()
    {
        m_LoadingList.RemoveAll(static line => !line.IsBuffEnable || line.IsLoadComplete);
        return m_LoadingList.Count == 0;
    }

    public void OnPostSetupItems() => m_InfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        // Slots count from 0, so only items 0 to 2 are shown; the rest are switched off.
        obj.Active = m_ResonanceList is not null && itemIndex is >= 0 and < DEFAULT_INFO_MAX;
        if (!obj.Active)
            return;
        var line = obj.Get<ResonanceBuffInfoCtrl>()!;
        // A row with slot 1 fills the second line, wherever it stands in the list. A slot without
        // a row passes null, which hides the line again.
        line.SetResonanceBuff(m_ResonanceList!.Find(row => row.slot == itemIndex));
        line.SetMatchedTarget(m_IsMachedTarget);
        m_LoadingList.Add(line);
    }

    /// <summary>
    /// Without a callback nothing happens, and the dialog stays open.
    /// </summary>
    void Leave() => m_OnCloseButtonCallback?.Invoke();
}
