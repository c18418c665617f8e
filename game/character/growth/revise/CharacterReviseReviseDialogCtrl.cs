/*
 * Fills a dialog about one soul: its effect, its release level, the materials it takes and the
 * buttons that fit its state. Make reads the soul's row and material list, works out the level and
 * material flags, derives m_DispType from them, and lets SetConditionText, SetReleaseMark and
 * SetDisplayType show the result. Those three only read the fields, so Make has to set them first.
 * IsMakingContent then stays true until Update sees that the soul icon and the material icons have
 * loaded. SetButtonCallback is a separate call that gives the buttons their work.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A soul, what it does, and what it asks for. Says yes and no where it can be released, otherwise why not.</summary>
public sealed class CharacterReviseReviseDialogCtrl : BaseDialogCtrl
{
    const int DISP_TYPE_NORMAL = 0, DISP_TYPE_NO_REVISE = 1, DISP_TYPE_RELEASE_REVISE = 2;

    [Wired] Text m_DialogTitle = null!, m_OpenedTitle = null!;
    [Wired] CharacterReviseIconCtrl m_ReviseIconCtrl = null!;
    [Wired] Node m_CharacterReviseItemIconPrefab = null!;
    [Wired] Node m_ItemIconGroup = null!;
    [Wired] Text m_ConsumeMaterialText = null!, m_Type = null!, m_Explain = null!;
    /// <summary>Title, name, value.</summary>
    [Wired] Text[] m_Condition = [];
    /// <summary>Materials are missing; the level is too low.</summary>
    [Wired] Text[] m_Warning = [];
    [Wired] ButtonCtrl m_YesButton = null!, m_NoButton = null!, m_CloseButton = null!;
    [Wired] Node m_ReleaseMark = null!;

    readonly List<CharacterReviseItemIconCtrl> m_ItemIconCtrl = [];
    bool m_IsMakingContents, m_IsValidLevel, m_IsValidItem;
    int m_DispType;
    SoulSheetVO.SoulRelease m_soulRelease = new();
    List<ItemInfo> m_ItemInfoList = [];

    /// <summary>A material, and how much of it the player has.</summary>
    public sealed record ItemInfo(string item_id, int needNum, int stockNum)
    {
        /// <summary>Of "I:itm10001:2;…"; what has another form is left out.</summary>
        public static List<ItemInfo> Read(string? item_info) =>
        [
            .. (item_info ?? "").Split(';').Select(static entry => entry.Split(':')).Where(static fields => fields.Length == 3)
                .Select(static fields =>
                    new ItemInfo(fields[1], int.Parse(fields[2], CultureInfo.InvariantCulture), ItemBoxProxy.GetItemVoInfo(fields[1])?.cnt ?? 0)),
        ];
    }

    /// <summary>
    /// Answers from the last Make; a level or stock that changes later isn't seen until Make runs
    /// again.
    /// </summary>
    public bool IsRevise() => m_IsValidLevel && m_IsValidItem;
    public bool IsActiveCloseButton() => m_DispType != DISP_TYPE_NORMAL;
    public bool IsMakingContent() => m_IsMakingContents;
    /// <summary>
    /// Reads m_soulRelease, so that must be set first. I:itm10001:2 gives item itm10001 with 2
    /// needed; an item the player has no entry for counts as 0 in stock. The third field has to be
    /// a whole number, or int.Parse throws.
    /// </summary>
    public List<ItemInfo> MakeItemInfoList() => ItemInfo.Read(m_soulRelease.item_info);

    /// <summary>For yes, no and close, with what stands on them.</summary>
    public void SetButtonCallback(Action[] callbacks, string[] texts)
    {
        m_YesButton.SetOnPointerClickCallback(callbacks[0], texts[0]);
        m_NoButton.SetOnPointerClickCallback(callbacks[1], texts[1]);
        m_CloseButton.SetOnPointerClickCallback(callbacks[2], texts[2]);
    }

    /// <summary>False when the tables don't know the soul: there is nothing to ask about.</summary>
    public bool Make(SoulSheetVO.SoulRelease soulRelease, Action<ItemVO> callback)
    {
        m_Condition[0].Value = text_mast_Proxy.Get_string("CHARACTER_REVISE_CONDITION_TITLE");
        m_DialogTitle.Value = text_mast_Proxy.Get_string("CHARACTER_REVISE_TITLE");
        m_ConsumeMaterialText.Value = text_mast_Proxy.Get_string("CHARACTER_REVISE_CONSUME_MATERIAL");
        m_Warning[0].Value = text_mast_Proxy.Get_string("CHARACETR_REVISE_COSUME_NO_MATERIAL");
        m_Warning[1].Value = text_mast_Proxy.Get_string("CHARACETR_REVISE_WARING_CHARA_LEVEL");
        m_OpenedTitle.Value = text_mast_Proxy.Get_string("CHARACTER_REVISE_OPENED_TITLE");
        m_soulRelease = soulRelease;
        // Leaves before the flags, icons and m_IsMakingContents are set, so the caller has to
        // check the result before relying on them.
        if (chara_soul_mast_Proxy.Get_chara_soul_mast_VO_From_soul_type(soulRelease.soul_type ?? "") is not { } soul)
            return false;

        m_ItemInfoList = MakeItemInfoList();
        m_IsValidLevel = SVO.on_view_chara.level >= soulRelease.release_level;
        // A soul that asks for no materials passes, as TrueForAll holds for an empty list.
        m_IsValidItem = m_ItemInfoList.TrueForAll(static item => item.stockNum >= item.needNum);
        // Release is asked first: a released soul shows as such even if the level or stock would
        // now fall short.
        m_DispType = soulRelease.release ? DISP_TYPE_RELEASE_REVISE : IsRevise() ? DISP_TYPE_NORMAL : DISP_TYPE_NO_REVISE;
        // The first false also keeps the icon's own clear mark off; m_ReleaseMark shows the
        // release here.
        m_ReviseIconCtrl.Make(soulRelease, false, "", false);
        MakeItemIcons(callback);
        m_Type.Value = soul.name;
        // For sets 1 to 3 the description is a format string, and the value, say 12.5, goes into
        // its {0} wrapped in a colour tag. Other descriptions are shown as they stand.
        m_Explain.Value = soul.set is 1 or 2 or 3
            ? string.Format(CultureInfo.InvariantCulture, soul.desc, $"<color=#ff7800>{soul.value.ToString("G7", CultureInfo.InvariantCulture)}</color>")
            : soul.desc;
        SetConditionText();
        SetReleaseMark();
        SetDisplayType();
        m_IsMakingContents = true;
        return true;
    }

    public void SetConditionText()
    {
        m_Condition[0].Enabled = !m_soulRelease.release;
        m_Condition[1].Value = m_soulRelease.release ? "" : text_mast_Proxy.Get_string("CHARACTER_REVISE_LEVEL");
        m_Condition[2].Value = m_soulRelease.release ? "" : text_mast_Proxy.Format("CHARACTER_REVISE_RELEASE_LEVEL", m_soulRelease.release_level);
    }

    public void SetReleaseMark() => m_ReleaseMark.Active = m_soulRelease.release;

    public void SetDisplayType()
    {
        var isAsking = m_DispType == DISP_TYPE_NORMAL;
        m_ConsumeMaterialText.Enabled = isAsking;
        m_YesButton.Node.Active = m_NoButton.Node.Active = isAsking;
        m_CloseButton.Node.Active = !isAsking;
        // With the level met, NO_REVISE can only mean that materials are missing.
        m_Warning[0].Enabled = m_DispType == DISP_TYPE_NO_REVISE && m_IsValidLevel;
        m_Warning[1].Enabled = m_DispType == DISP_TYPE_NO_REVISE && !m_IsValidLevel && m_IsValidItem;
    }

    public void SetActiveItemIconStockNum(bool active) => m_ItemIconCtrl.ForEach(icon => icon.SetActiveStockNum(active));

    protected override void Update()
    {
        // Spare hidden icons are asked too, but they stay loaded from their last Make and hold
        // nothing up.
        if (m_IsMakingContents && m_ReviseIconCtrl.IsLoadCompleted() && m_ItemIconCtrl.TrueForAll(static icon => icon.IsLoadCompleted()))
            m_IsMakingContents = false;
    }

    void MakeItemIcons(Action<ItemVO> callback)
    {
        // Icons are added but not removed: after a soul with three materials, one with two reuses
        // the first two and hides the third.
        while (m_ItemIconCtrl.Count < m_ItemInfoList.Count)
            m_ItemIconCtrl.Add(PrefabHolder.InstantiatePrefabTo<CharacterReviseItemIconCtrl>(m_CharacterReviseItemIconPrefab, m_ItemIconGroup));
        foreach (var (i, icon) in m_ItemIconCtrl.Index())
        {
            icon.Node.Active = i < m_ItemInfoList.Count;
            if (icon.Node.Active)
                icon.Make(m_ItemInfoList[i].item_id, m_ItemInfoList[i].needNum, m_ItemInfoList[i].stockNum, callback);
        }
    }
}
