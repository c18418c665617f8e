/*
 * Shows one soul as a button with its picture, marks for its state and, where wired, the progress
 * of its group. Make sets up the button, lets UpdateInfo look up the master row and set the marks,
 * then starts the picture load. UpdateInfo alone refreshes an icon already made and loads again
 * only if the row has changed. The picture arrives by callback, so owners poll IsLoadCompleted
 * before they take the icon as ready.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>A soul on its sheet: released, ready to be, or still dark. On the special sheet one stands for all that follow one another.</summary>
public sealed class CharacterReviseIconCtrl : Component
{
    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    [Wired] Image m_Icon = null!;
    [Wired] Image m_ClearMark = null!;
    [Wired(Optional = true)] Color m_ReleaseColor = Color.White;
    [Wired(Optional = true)] Text? m_ParamNumText;
    /// <summary>It can be released now.</summary>
    [Wired(Optional = true)] Image? m_AchievableImage;
    [Wired(Optional = true)] Node? m_ReviseProgressParent;
    [Wired(Optional = true)] Node?[]? m_ReviseProgressIcons;
    [Wired(Optional = true)] Sprite? m_ReviseIconEvolveBGSprite;

    SoulSheetVO.SoulRelease m_SoulRelease = new();
    bool m_IsLoadComplete;
    Action<CharacterReviseIconCtrl>? m_OnIconClickCallback;

    public chara_soul_mast_VO? charaSoulMastVO { get; private set; }
    public SoulSheetVO.SoulRelease soulRelease => m_SoulRelease;
    /// <summary>Empty in the dialog.</summary>
    public string sheetId { get; private set; } = "";

    public bool IsLoadCompleted() => m_IsLoadComplete;
    public void SetOnIconClickCallback(Action<CharacterReviseIconCtrl>? callback) => m_OnIconClickCallback = callback;
    public void OnIconClickCallback() => m_OnIconClickCallback?.Invoke(this);

    public void Make(SoulSheetVO.SoulRelease a_soulRelease, bool isIntaractive, string id, bool isEvolveSheet)
    {
        sheetId = id;
        m_IsLoadComplete = false;
        // Cleared so that UpdateInfo finds no earlier row and leaves the load to the LoadPicture
        // call at the end; otherwise a reused icon could load twice.
        charaSoulMastVO = null;
        m_ButtonCtrl.SetOnPointerClickCallback(OnIconClickCallback);
        // Set before UpdateInfo, which reads Enabled: an icon that can't be pressed doesn't get
        // the clear mark.
        m_ButtonCtrl.Enabled = isIntaractive;
        if (m_ReviseProgressParent != null)
        {
            m_ReviseProgressParent.Active = isEvolveSheet;
            DispReleaseProgress(a_soulRelease);
        }
        if (isEvolveSheet && m_ReviseIconEvolveBGSprite is not null)
            m_ButtonCtrl.SetImageSprite(m_ReviseIconEvolveBGSprite);
        UpdateInfo(a_soulRelease, isEvolveSheet);
        LoadPicture();
    }

    public void UpdateInfo(SoulSheetVO.SoulRelease a_soulRelease, bool isEvolveSheet)
    {
        m_SoulRelease = a_soulRelease;
        var before = charaSoulMastVO;
        charaSoulMastVO = chara_soul_mast_Proxy.Get_chara_soul_mast_VO_From_soul_type(a_soulRelease.soul_type ?? "");
        if (charaSoulMastVO is null)
            return;
        var isCleared = m_ButtonCtrl.Enabled && a_soulRelease.release;
        m_ClearMark.Node.Active = isCleared;
        DispReleaseProgress(a_soulRelease);
        if (m_AchievableImage != null)
            m_AchievableImage.Node.Active = !isCleared && SVO.on_view_chara.level >= a_soulRelease.release_level && HasAchievableItem();
        // A group's next soul may be of another kind.
        if (before is not null && before != charaSoulMastVO)
            LoadPicture();
    }

    /// <summary>Never puts a mark out: what is released stays so.</summary>
    public void DispReleaseProgress(SoulSheetVO.SoulRelease a_soulRelease)
    {
        // A released soul counts itself, one still dark only those before it: at release_order 3
        // that is 3 marks or 2. Take gives nothing for zero or less.
        var done = a_soulRelease.release ? a_soulRelease.release_order : a_soulRelease.release_order - 1;
        foreach (var mark in (m_ReviseProgressIcons ?? []).Take(done))
            if (mark != null)
                mark.Active = true;
    }

    public bool HasAchievableItem() =>
        CharacterReviseReviseDialogCtrl.ItemInfo.Read(m_SoulRelease.item_info).TrueForAll(static item => item.stockNum > 0 && item.stockNum >= item.needNum);

    public void ChangeColorIcon() => m_Icon.Color = m_ReleaseColor;

    /// <summary>The six values that everybody has.</summary>
    public bool IsDispalyParam() => charaSoulMastVO is { set: >= 1 and <= 6 };

    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_Icon);

    void LoadPicture()
    {
        if (charaSoulMastVO is not { } soul)
        {
            // Without a row there is no picture to wait for, and an owner polling IsLoadCompleted
            // would wait on.
            m_IsLoadComplete = true;
            return;
        }
        ResourceUtil.LoadCharaReviseIconImage(soul.type, soul.set, picture =>
        {
            // The load may end after the icon is destroyed or has moved on to another soul; a late
            // picture must not replace the newer one.
            if (this == null || soul != charaSoulMastVO)
                return;
            if (picture is not null)
            {
                m_Icon.Sprite = new(picture);
                ChangeColorIcon();
            }
            m_Icon.Enabled = true;
            // Set even when no picture came, so that a failed load doesn't keep the owner waiting.
            m_IsLoadComplete = true;
            if (m_ParamNumText != null)
                m_ParamNumText.Value = Amount(soul);
        });
    }

    /// <summary>
    /// Only status souls with set 1 to 6 show an amount. Sets 4 and 5 lose their fraction in the
    /// int cast, so 12.9 is handed on as 12; the others keep up to seven significant digits.
    /// </summary>
    string Amount(chara_soul_mast_VO soul) => soul.type != SoulSheetVO.SOUL_TYPE_STATUS || !IsDispalyParam() ? ""
        : text_mast_Proxy.Format("CHARACTER_REVISE_ADD_PARAM_NUM",
            soul.set is 4 or 5 ? ((int)soul.value).ToStringLuck(true, true) : soul.value.ToString("G7", CultureInfo.InvariantCulture));
}
