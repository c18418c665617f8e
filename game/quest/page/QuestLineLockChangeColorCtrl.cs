/*
 * Recolours one quest row between its locked and unlocked look. AllChangeLockColor and
 * AllChangeUnlockColor each hand their own set of colours to Change, which walks the wired parts
 * and then passes the same locked state on to item icons, rewards and the boss weakness view. The
 * wired parts belong to the row, while icons and rewards are registered by its owner, who has to
 * add them before a change of colour if they are to follow it.
 */
namespace Tomoshibi;

/// <summary>The parts of a quest's row, bright or dimmed. Any of them may be missing.</summary>
public sealed class QuestLineLockChangeColorCtrl : Component
{
    /// <summary>
    /// Slots follow CHANGE_COLOR_TYPE, so the default array has 11 places; an empty place is
    /// skipped by Change.
    /// </summary>
    [Wired(Optional = true)] Text?[] m_Texts = new Text?[(int)CHANGE_COLOR_TYPE.MAX];
    [Wired(Optional = true)] UiOutline2D?[] m_TextOutlines = new UiOutline2D?[(int)CHANGE_COLOR_TYPE.MAX];
    [Wired(Optional = true)] Image?[] m_Images = new Image?[(int)CHANGE_IMAGE_COLOR.MAX];
    [Wired(Optional = true)] UiGradation2D?[] m_LightBlueGradations = new UiGradation2D?[(int)CHANGE_GRADATION_LIGHT_BULE_COLOR.MAX];
    /// <summary>
    /// Indexed like the texts and outlines: a live text in slot 7 takes entry 7, so each array must
    /// reach as far as the last slot in use.
    /// </summary>
    [Wired] Color[] m_LockTextColors = [], m_UnlockTextColors = [], m_LockTextOutlineColors = [], m_UnlockTextOutlineColors = [];
    [Wired(Optional = true)] Color m_LockImageColor = new(0.5f, 0.5f, 0.5f), m_UnlockImageColor = Color.White;
    /// <summary>Left and right.</summary>
    [Wired(Optional = true)] Color[] m_LockLightBlueGradationTextColors = [Color.White, Color.White],
        m_UnlockLightBlueGradationTextColors = [Color.White, Color.White];
    /// <summary>
    /// Adding appends, so a row that is filled again needs its list cleared first, or the former
    /// icons are still recoloured. Entries may be null here, unlike in the reward list below.
    /// </summary>
    readonly List<cItemIconController?> m_ItemIconCtrlList = [];
    readonly List<QuestRewardPrefabCtrl> m_QuestRewardPrefabCtrlList = [];

    /// <summary>Dimmed with the row while its owner says so.</summary>
    public QuestBossWeaknessViewCtrl? m_QuestBossWeaknessViewCtrl;

    /// <summary>
    /// The order is the slot number in the wired arrays: a new name goes just before MAX, otherwise
    /// the parts already wired shift to other colours.
    /// </summary>
    public enum CHANGE_COLOR_TYPE
    {
        QUNES_NAME, ACT_POINT, RECOMMEND_CHARACTERISTIC, RECOMMEND_FORCE, PLAYABLE_CHARA_DETAIL,
        PLAYABLE_CHARA_DETAIL_PREFIX, ACT_POINT_PREFIX, RECOMMEND_FORCE_TIELE,
        COOP_RECOMMEND_TIELE, COOP_NEED_CHARA_DES, BOSS_WEAK_TEXT, MAX,
    }

    public enum CHANGE_IMAGE_COLOR { ACT_POINT_TEXT, PLAYABLE_CHARA_PREFIX, BOOS_ICON, MISSION_ICON_1, MISSION_ICON_2, MISSION_ICON_3, MAX }
    public enum CHANGE_GRADATION_LIGHT_BULE_COLOR { RECOMMEND_CHARACTERISTIC_TEXT, RECOMMEND_FORCE_TEXT, MAX }

    public void AddItemIconCtrlList(cItemIconController?[] icons) => m_ItemIconCtrlList.AddRange(icons);
    public void AddQuestRewardPrefabCtrl(QuestRewardPrefabCtrl[] rewards) => m_QuestRewardPrefabCtrlList.AddRange(rewards);
    public void ClearItemIconCtrlList() => m_ItemIconCtrlList.Clear();
    public void ClearQuestRewardPrefabCtrl() => m_QuestRewardPrefabCtrlList.Clear();

    public void AllChangeUnlockColor() =>
        Change(false, m_UnlockTextColors, m_UnlockTextOutlineColors, m_UnlockImageColor, m_UnlockLightBlueGradationTextColors);
    public void AllChangeLockColor() => Change(true, m_LockTextColors, m_LockTextOutlineColors, m_LockImageColor, m_LockLightBlueGradationTextColors);

    /// <summary>
    /// Changes only the parts present at the time of the call; an icon or reward added later keeps
    /// its look until the next call.
    /// </summary>
    void Change(bool isLocked, Color[] texts, Color[] outlines, Color image, Color[] gradation)
    {
        for (var i = 0; i < m_Texts.Length; i++)
            if (m_Texts[i].Alive() is { } text)
                text.Color = texts[i];
        for (var i = 0; i < m_TextOutlines.Length; i++)
            if (m_TextOutlines[i].Alive() is { } outline)
                outline.Color = outlines[i];
        foreach (var picture in m_Images)
            if (picture.Alive() is { } part)
                part.Color = image;
        // Takes entry 0 as left and entry 1 as right, so a gradation array needs two colours once
        // one of these parts is present.
        foreach (var words in m_LightBlueGradations)
            if (words.Alive() is { } part)
                (part.ColorLeft, part.ColorRight) = (gradation[0], gradation[1]);
        foreach (var icon in m_ItemIconCtrlList)
            icon.Alive()?.SetDisabledColor(isLocked);
        foreach (var reward in m_QuestRewardPrefabCtrlList)
            reward.SetDisabledColor(isLocked);
        m_QuestBossWeaknessViewCtrl.Alive()?.SetDisabledColor(isLocked);
    }
}
