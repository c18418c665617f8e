/*
 * Draws the viewed person's name, level, gauge and element, and shows the equipment buttons when
 * they are wanted. ChangeInformation only switches the two node groups; the content comes from
 * MakeCharacterInformation for trust or MakeCharacterInformationRevise for strength. Both work out
 * how wide the present level is and how much of it is gained, and hand that to Show. The person is
 * read from SVO.on_view_chara at each call, so one of the two must run again when that person
 * changes.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Who the page is about and how far that person has come, in the lower left corner, when the board shows something else.</summary>
public sealed class CharacterInfoUnderLeftObjects : BaseUI
{
    public enum DisplayType { None, Equip, GiftAndStoryAndRevise }

    static readonly Color EquipButtonEnable = Color.FromBytes(75, 101, 95), EquipButtonDisable = Color.FromBytes(86, 86, 86);

    const int EquipButtons = 0, Information = 1;
    /// <summary>
    /// Index into both m_LevelLabels and m_GaugeSprites, so the two arrays must be wired in this
    /// order.
    /// </summary>
    const int TrustLine = 0, LevelLine = 1;

    /// <summary>The buttons for equipment, and what is said about the person.</summary>
    [Wired] Node[] m_Objects = [];
    [Wired] Text m_CharacterName = null!, m_LvText = null!, m_ExpText = null!;
    /// <summary>Filled as far as the way to the next level has been gone.</summary>
    [Wired] Image m_GaugeMask = null!;
    [Wired] Image m_ElementIcon = null!;
    /// <summary>Of the elements from 1 on.</summary>
    [Wired] Sprite?[] m_ElementSprites = [];
    [Wired] Node m_RankParent = null!;
    [Wired] Image[] m_RankOns = [];
    [Wired] ButtonCtrl m_HelpEquipButton = null!, m_AutoEquipButton = null!, m_ReleaseAllEquipButton = null!, m_SyncEquipButton = null!;
    /// <summary>In an endless battle, where there are four buttons.</summary>
    [Wired(Optional = true)] float m_AutoEquipButtonForEventPosX = 70f, m_AutoEquipButtonForEventWidth = 100f;
    [Wired(Optional = true)] float m_ReleaseAllEquipButtonForEventPosX = 150f, m_ReleaseAllEquipButtonForEventWidth = 100f;
    /// <summary>What the level is called, and the gauge's picture: of trust, and of strength.</summary>
    [Wired] Text[] m_LevelLabels = [];
    [Wired] Sprite?[] m_GaugeSprites = [];
    [Wired] Node m_NameBackgroundTransform = null!;

    /// <summary>
    /// A format text whose one argument is the experience still missing; empty until Awake has run,
    /// which leaves m_ExpText blank.
    /// </summary>
    string m_ReachNextLevelLabel = "";

    static CharaVO Person => SVO.on_view_chara;

    protected override void Awake()
    {
        base.Awake();
        if (SVO.IsIphoneX())
        {
            // Added to the offsets already there, so running this twice would shift the background
            // twice.
            m_NameBackgroundTransform.OffsetMax += CommonCanvasCtrl.IPHONEX_OFFSET_MAX;
            m_NameBackgroundTransform.OffsetMin += CommonCanvasCtrl.IPHONEX_OFFSET_MIN;
        }
        m_ReachNextLevelLabel = text_mast_Proxy.Get_string("CHARACTER_INFO_BOARD_NEXT_LEVEL_LABEL");
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        MemUtil.SafeReleaseSprite(m_ElementSprites);
        MemUtil.SafeReleaseSprite(m_GaugeSprites);
        MemUtil.SafeReleaseSprite(m_GaugeMask);
        MemUtil.SafeReleaseSprite(m_ElementIcon);
    }

    public void OpenRq() => OpenRq(null);
    public void CloseRq() => CloseRq(null);

    public void ChangeInformation(DisplayType type)
    {
        m_Objects[EquipButtons].Active = type == DisplayType.Equip;
        m_Objects[Information].Active = type != DisplayType.None;
        if (type != DisplayType.Equip)
            return;
        var isEndless = SVO.IsPlayingContinualBattle;
        m_HelpEquipButton.Node.Active = m_SyncEquipButton.Node.Active = isEndless;
        if (!isEndless)
            return;
        // Only the horizontal place and the width change; the vertical values are carried over
        // from the old vectors.
        Place(m_AutoEquipButton, m_AutoEquipButtonForEventPosX, m_AutoEquipButtonForEventWidth);
        Place(m_ReleaseAllEquipButton, m_ReleaseAllEquipButtonForEventPosX, m_ReleaseAllEquipButtonForEventWidth);

        static void Place(ButtonCtrl button, float x, float width)
        {
            button.RectTransform.AnchoredPosition = button.RectTransform.AnchoredPosition with { X = x };
            button.RectTransform.SizeDelta = button.RectTransform.SizeDelta with { X = width };
        }
    }

    /// <summary>With the level of trust.</summary>
    public void MakeCharacterInformation()
    {
        var table = Person.trust_exp_table;
        // The last two entries bound the present level. With [0, 100, 250] and 180 points the step
        // is 250 - 100 = 150 and the gain 80, so 70 are missing. At the top level, or with fewer
        // than two entries, the step is 0, which Show takes as no further level.
        var step = Person.trust_level == Person.max_trust_level || table.Count < 2 ? 0 : GetNextLevelupExp(table);
        // Capped, so that points beyond the level can't make the missing amount negative.
        var gained = Math.Min(GetCurrentExp(Person.trust_exp, table), step);
        Show(TrustLine, Person.trust_level, Person.max_trust_level, step, gained);
        m_RankParent.Active = false;
    }

    /// <summary>With the level of strength and the rank.</summary>
    public void MakeCharacterInformationRevise()
    {
        // Here the first two entries count, unlike in the trust table. With [1000, 1600] and 1450
        // points the step is 600 and the gain 450, a gauge at 0.75. A shorter table or the top
        // level gives (0, 0).
        var (step, gained) = Person.level != Person.max_level && Person.exp_table is [var from, var to, ..] ? (to - from, Person.exp - from) : (0, 0);
        Show(LevelLine, Person.level, Person.max_level, step, gained);
        m_RankParent.Active = true;
        // One mark fewer than the rank: rank 3 lights places 0 and 1, rank 1 none.
        foreach (var (i, mark) in m_RankOns.Index())
            mark.Enabled = i < Person.chara_rank - 1;
        UpdateButtons();
    }

    /// <param name="step">0 when there is no further level.</param>
    void Show(int line, int level, int maxLevel, long step, long gained)
    {
        m_CharacterName.Value = Person.m_chara_mast_VO?.chara_name ?? "";
        m_LvText.Value = $"<size=26>{level}</size><size=20>/{maxLevel}</size>";
        m_ExpText.Value = step > 0 ? string.Format(CultureInfo.InvariantCulture, m_ReachNextLevelLabel, step - gained) : "";
        m_GaugeMask.Sprite = m_GaugeSprites[line];
        // The cast comes before the division, which would otherwise drop the fraction; a step of 0
        // gives a full gauge instead of a division by zero.
        m_GaugeMask.FillAmount = step > 0 ? (float)gained / step : 1f;
        foreach (var (i, label) in m_LevelLabels.Index())
            label.Node.Active = i == line;
        m_ElementIcon.Enabled = Person.element != Element.NON;
        // Element value 1 is at place 0; a value beyond the array gives null instead of an
        // exception.
        if (m_ElementIcon.Enabled)
            m_ElementIcon.Sprite = m_ElementSprites.ElementAtOrDefault((int)Person.element - 1);
    }

    /// <summary>
    /// Throws with fewer than two entries, so the count has to be checked first.
    /// </summary>
    public static long GetNextLevelupExp(List<long> exp_table) => exp_table[^1] - exp_table[^2];
    public static long GetCurrentExp(long currentExp, List<long> exp_table) =>
        exp_table.Count == 0 ? 0 : currentExp - exp_table[Math.Max(exp_table.Count - 2, 0)];

    public void UpdateButtons()
    {
        var isEquipped = IsEquippedAccessory();
        m_ReleaseAllEquipButton.SetInteractive(isEquipped);
        m_ReleaseAllEquipButton.SetTextColor(isEquipped ? EquipButtonEnable : EquipButtonDisable);
    }

    /// <summary>
    /// Both null and 0 mean an empty slot, and a person without a slot list has nothing equipped.
    /// </summary>
    public static bool IsEquippedAccessory() => Person.slot?.Exists(static slot => slot.accessory_uqid is not (null or 0)) ?? false;

    public void SetButtonCallbackWithHelpEquip(Action callback) => m_HelpEquipButton.SetOnPointerClickCallback(callback);
    public void SetButtonCallbackWithAutoEquip(Action callback) =>
        m_AutoEquipButton.SetOnPointerClickCallback(callback, text_mast_Proxy.Get_string("CHARACTER_EQUIP_AUTO_BUTTON"));
    public void SetButtonCallbackWithReleaseAll(Action callback) =>
        m_ReleaseAllEquipButton.SetOnPointerClickCallback(callback, text_mast_Proxy.Get_string("CHARACTER_EQUIP_ALL_RELEASE_BUTTON"));
    public void SetButtonCallbackWithSyncEquip(Action callback) =>
        m_SyncEquipButton.SetOnPointerClickCallback(callback, text_mast_Proxy.Get_string("CHARACTER_EQUIP_SYNC_BUTTON"));
}
