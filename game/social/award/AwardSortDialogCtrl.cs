/*
 * Lets the player pick one sort key and any set of rarities, working on a draft until the decision
 * button is tapped. Opening loads the kept choice into the draft, each tap goes through Choose to
 * Show, and deciding copies the draft back before Decided is raised. Closing leaves the draft
 * behind, and the next opening overwrites it. Show is the one place that changes the draft, so
 * boxes and draft stay in step.
 */
using static Tomoshibi.AwardConst;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>What titles are ordered by, and which rarities are shown. Only "decide" keeps a choice.</summary>
public sealed class AwardSortDialogCtrl : BaseUI
{
    /// <summary>
    /// Each rarity has a bit of its own, so a set of them fits in one value: silver and gold are 2
    /// + 4 = 6.
    /// </summary>
    [Flags]
    public enum CHECKBOX_FLAG { NONE = 0, RARITY_BRONZE = 1, RARITY_SILVER = 2, RARITY_GOLD = 4, RARITY_PLATINUM = 8 }

    const CHECKBOX_FLAG Everything = CHECKBOX_FLAG.RARITY_BRONZE | CHECKBOX_FLAG.RARITY_SILVER | CHECKBOX_FLAG.RARITY_GOLD | CHECKBOX_FLAG.RARITY_PLATINUM;

    [Wired] ButtonCtrl m_DecisionButton = null!, m_CloseButton = null!, m_OuterDialogButton = null!, m_ResetButton = null!;
    [Wired] CheckBoxCtrl m_SortRarityCheckBox = null!, m_SortGetTimeCheckBox = null!, m_SortNameCheckBox = null!;
    [Wired] CheckBoxCtrl m_PlatinumCheckBox = null!, m_GoldCheckBox = null!, m_SilverCheckBox = null!, m_BronzeCheckBox = null!;

    /// <summary>
    /// The draft that the boxes show, apart from the kept pair sortKind and CheckBoxFlg that the
    /// owner reads.
    /// </summary>
    SORT_KIND m_SortKind;
    CHECKBOX_FLAG m_CheckBoxFlg = Everything;

    public SORT_KIND sortKind { get; private set; }
    public CHECKBOX_FLAG CheckBoxFlg { get; private set; } = Everything;
    public Action? Decided { get; set; }
    public Action? Closed { get; set; }

    protected override Action BackKey => () => Closed?.Invoke();

    (CheckBoxCtrl Box, SORT_KIND Kind)[] Kinds =>
        [(m_SortRarityCheckBox, SORT_KIND.RARITY), (m_SortGetTimeCheckBox, SORT_KIND.GET_TIME), (m_SortNameCheckBox, SORT_KIND.NAME)];
    (CheckBoxCtrl Box, CHECKBOX_FLAG Flag)[] Rarities =>
        [(m_PlatinumCheckBox, CHECKBOX_FLAG.RARITY_PLATINUM), (m_GoldCheckBox, CHECKBOX_FLAG.RARITY_GOLD),
            (m_SilverCheckBox, CHECKBOX_FLAG.RARITY_SILVER), (m_BronzeCheckBox, CHECKBOX_FLAG.RARITY_BRONZE)];

    protected override void Awake()
    {
        base.Awake();
        // Sort keys exclude one another: a tap replaces the key, and tapping the chosen one again
        // leaves it chosen.
        foreach (var (box, kind) in Kinds)
            box.SetButtonClickCallback(() => Choose(COMMON_SE_SORT_CHECKBOX, kind, m_CheckBoxFlg));
        // XOR turns just the tapped rarity over: with all four on, 15 ^ 2 gives 13, silver off,
        // and a second tap gives 15 again. All may be off.
        foreach (var (box, flag) in Rarities)
            box.SetButtonClickCallback(() => Choose(COMMON_SE_SORT_CHECKBOX, m_SortKind, m_CheckBoxFlg ^ flag));
        // Resets the draft only; the kept choice stays until the decision button is tapped.
        m_ResetButton.SetOnPointerClickCallback(() => Choose(COMMON_SE_SORT_RESET, SORT_KIND.RARITY, Everything));
        m_CloseButton.SetOnPointerClickCallback(() => Closed?.Invoke());
        m_OuterDialogButton.SetOnPointerClickCallback(() => Closed?.Invoke());
        m_DecisionButton.SetOnPointerClickCallback(() =>
        {
            // Saved first, so that a listener of Decided reads the new choice.
            SaveDialogSettings();
            Decided?.Invoke();
        });
    }

    public override void OpenRq(Action? a_CalleBackAfterOpening)
    {
        // Drops whatever an earlier opening left undecided before the dialog appears.
        LoadDialogSettings();
        base.OpenRq(a_CalleBackAfterOpening);
    }

    void SaveDialogSettings() => (sortKind, CheckBoxFlg) = (m_SortKind, m_CheckBoxFlg);
    void LoadDialogSettings() => Show(sortKind, CheckBoxFlg);

    void Choose(int sound, SORT_KIND kind, CHECKBOX_FLAG rarities)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
        Show(kind, rarities);
    }

    void Show(SORT_KIND chosen, CHECKBOX_FLAG rarities)
    {
        (m_SortKind, m_CheckBoxFlg) = (chosen, rarities);
        // Every box is set anew, which also clears the box of the key chosen before.
        foreach (var (box, kind) in Kinds)
            box.SetOn(kind == chosen);
        foreach (var (box, flag) in Rarities)
            box.SetOn((rarities & flag) != 0);
    }
}
