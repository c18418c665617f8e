/*
 * Builds a sheet of soul icons with its name, lock state, progress and completion reward, and
 * keeps it up to date. Make stores the sheet and the evolve flag, fills the texts through
 * SetLockInformation and creates an icon for each soul that Shown gives. UpdateInfo and its two
 * halves later take in a newer SoulSheetVO and refresh what is there without rebuilding it. Clicks
 * on an icon or the unlock button pass through here to callbacks set by the owner. After Make,
 * IsMakingContent stays true until Update finds the icons loaded.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A sheet of souls: closed, on its way, or complete. The special one shows what comes next of each group.</summary>
public sealed class CharacterReviseSheetCtrl : BaseUI
{
    const int RewardFontSize = 60;
    const float ArrivalTime = 0.2f;

    [Wired] Node m_CharacterReviseIconPrefab = null!;
    [Wired] Node m_IconGroup = null!;
    [Wired] ButtonCtrl m_UnlockButton = null!;
    [Wired] Text m_SheetName = null!;
    [Wired] Node m_ActiveObject = null!, m_InactiveObject = null!;
    [Wired] Image[] m_RankupImages = [];
    [Wired] Node m_UnCompleteObject = null!, m_CompleteObject = null!;
    [Wired] Text m_ReviseOpenCount = null!, m_ReviseOpenMessage = null!, m_ReviseInActiveMessage = null!,
        m_ReviseDisCompleteMessage = null!, m_ReviseRankupCountMessage = null!;
    /// <summary>What completing the sheet brings.</summary>
    [Wired] Node m_CompleteIconParent = null!;
    [Wired] Image m_SheetBg = null!;
    [Wired(Optional = true)] ButtonCtrl? m_EvolveButton;
    [Wired(Optional = true)] Sprite? m_EvolveSheetBgSprite;

    readonly List<CharacterReviseIconCtrl> m_CharacterReviseIconCtrl = [];
    Action<CharacterReviseIconCtrl>? m_OnReviseIconClickCallback;
    Action<int>? m_OnUnlockButtonClickCallback;
    cItemIconController? m_CompleteIcon;
    bool m_IsMakingContents;
    SoulSheetVO m_SoulSheet = new();

    public bool isEvolveSheet { get; private set; }
    public Vector2 SheetSize => m_SheetBg.Node.Size;
    public bool IsMakingContent() => m_IsMakingContents;

    protected override void Update()
    {
        base.Update();
        if (m_IsMakingContents && m_CharacterReviseIconCtrl.TrueForAll(static icon => icon.IsLoadCompleted()))
            m_IsMakingContents = false;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_CompleteIcon);
    }

    public void SetOnReviseIconClickCallback(Action<CharacterReviseIconCtrl>? callback) => m_OnReviseIconClickCallback = callback;
    public void SetOnUnlockButtonClickCallback(Action<int>? callback) => m_OnUnlockButtonClickCallback = callback;
    /// <summary>
    /// Looks the callback up at click time, so the owner can set or change it after Make.
    /// </summary>
    public void OnReviseIconClickCallback(CharacterReviseIconCtrl icon) => m_OnReviseIconClickCallback?.Invoke(icon);
    public void OnUnlockButtonClickCallback() => m_OnUnlockButtonClickCallback?.Invoke(m_SoulSheet.sheet_id);

    public void Make(SoulSheetVO sheetVO, bool isEvolveSheet)
    {
        (m_SoulSheet, this.isEvolveSheet) = (sheetVO, isEvolveSheet);
        foreach (var icon in m_CharacterReviseIconCtrl)
            Destroy(icon.Node);
        // Destroyed icons must leave the list, or Update would go on asking them and
        // UpdateInfoIcon would write to them.
        m_CharacterReviseIconCtrl.Clear();

        m_ReviseDisCompleteMessage.Value = text_mast_Proxy.Get_string("CHARACTER_REVISE_COMPLETE_MESSAGE");
        m_ReviseRankupCountMessage.Value = text_mast_Proxy.Get_string("CHARACTER_SORT_TITLE_5");
        m_SheetName.Value = sheetVO.m_chara_soul_sheet_mast_VO?.sheet_name ?? "";
        // Reads m_SoulSheet and isEvolveSheet, as Shown does below, so both are stored at the top
        // of Make.
        SetLockInformation();
        m_UnlockButton.SetOnPointerClickCallback(OnUnlockButtonClickCallback, text_mast_Proxy.Get_string("CHARACTER_LIMIT_BREAK_BUTTON"));
        // On an evolve sheet a group of several souls gets a single icon, for the soul that comes
        // next. An ordinary sheet gets one for each entry in soul_release.
        foreach (var soul in Shown())
        {
            var icon = PrefabHolder.InstantiatePrefabTo<CharacterReviseIconCtrl>(m_CharacterReviseIconPrefab, m_IconGroup);
            icon.Make(soul, true, sheetVO.sheet_id.ToString(CultureInfo.InvariantCulture), isEvolveSheet);
            icon.SetOnIconClickCallback(OnReviseIconClickCallback);
            m_CharacterReviseIconCtrl.Add(icon);
        }

        if (isEvolveSheet && m_EvolveSheetBgSprite is not null)
            m_SheetBg.Sprite = m_EvolveSheetBgSprite;
        if (!isEvolveSheet && m_EvolveButton != null)
            m_EvolveButton.Node.Active = false;
        // A sheet without icons is done at the next Update, as TrueForAll holds for an empty list.
        m_IsMakingContents = true;
    }

    /// <summary>Whether the sheet is open, how far it has come, and what it will bring.</summary>
    public void SetLockInformation()
    {
        m_ReviseOpenMessage.Value = text_mast_Proxy.Get_string("CHARACTER_REVISE_CONDITION_TITLE");
        m_ReviseInActiveMessage.Value = text_mast_Proxy.Get_string("CHARACTER_REVISE_INACTIVE_SHEET_MESSAGE");
        // An evolve sheet counts as open whatever its own flag says.
        var isOpen = isEvolveSheet || m_SoulSheet.open;
        m_ActiveObject.Active = isOpen;
        m_InactiveObject.Active = !isOpen;
        // A sheet without a row counts as rank 1 and lights no mark; rank 3 lights the first two.
        var rank = m_SoulSheet.m_chara_soul_sheet_mast_VO?.release_sheet_rank ?? 1;
        foreach (var (i, mark) in m_RankupImages.Index())
            mark.Enabled = i < rank - 1;

        var released = m_SoulSheet.soul_release.Count(static soul => soul.release);
        // Both objects are hidden on an evolve sheet, which shows no count either.
        m_UnCompleteObject.Active = !isEvolveSheet && !m_SoulSheet.IsSheetComplete();
        m_CompleteObject.Active = !isEvolveSheet && m_SoulSheet.IsSheetComplete();
        m_ReviseOpenCount.Value = isEvolveSheet ? "" : text_mast_Proxy.Format("CHARACTER_EQUIP_ITEM_LEVEL", released, m_SoulSheet.soul_release.Count);
        // The icon is taken once and kept, as this method runs again with each update; OnDestroy
        // returns it.
        if (m_CompleteIcon == null)
            m_CompleteIcon = SA.m_ItemIconPoolCtrl.Request(m_CompleteIconParent);
        ShowReward(m_CompleteIcon, m_SoulSheet, null, RewardFontSize);
    }

    /// <summary>
    /// Works only on what it is given, so the caller keeps ownership of the icon. A missing item id
    /// is passed on as an empty string, and loaded may be null.
    /// </summary>
    public static void ShowReward(cItemIconController icon, SoulSheetVO sheet, Action? loaded, int fontSize)
    {
        icon.Initialize(sheet.comp_item_type, sheet.comp_item_id ?? "", loaded, RarityType.N, Element.NON,
            CharacterType.UNDEFINED, CharacterStatusType.None, "", CharaVO.STATUS_NORMAL, false);
        icon.SetItemFontSize(fontSize);
        icon.SetItemCount(sheet.comp_item_count, false);
    }

    public void UpdateInfo(SoulSheetVO sheet)
    {
        UpdateInfoSheet(sheet);
        UpdateInfoIcon(sheet);
    }

    public void UpdateInfoIcon(SoulSheetVO sheet)
    {
        // Stored first, because Shown reads this field when it is enumerated.
        m_SoulSheet = sheet;
        // Icons and souls are paired by position, so the new sheet has to list its souls or groups
        // in the order that Make saw. Zip stops at the shorter side and leaves extra icons as they
        // were.
        foreach (var (icon, soul) in m_CharacterReviseIconCtrl.Zip(Shown()))
            icon.UpdateInfo(soul, false);
    }

    public void UpdateInfoSheet(SoulSheetVO sheet)
    {
        m_SoulSheet = sheet;
        SetLockInformation();
    }

    public void ReviseIconsSetActive(bool isActive)
    {
        foreach (var icon in m_CharacterReviseIconCtrl)
            icon.Node.Active = isActive;
    }

    /// <summary>The lamps light up on a sheet that has just come in.</summary>
    public void LightUp()
    {
        // An icon group without a RingLayout is left as it is.
        if (m_IconGroup.Get<RingLayout>() is { } ring && ring != null)
            ring.Arrive(ArrivalTime);
    }

    /// <summary>One soul for each icon.</summary>
    IEnumerable<SoulSheetVO.SoulRelease> Shown() =>
        isEvolveSheet ? m_SoulSheet.GetSoulGroupIDs().Select(group => m_SoulSheet.GetNextReleaseGroupForSoulGroupId(group)!) : m_SoulSheet.soul_release;
}
