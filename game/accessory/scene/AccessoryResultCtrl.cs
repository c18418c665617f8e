/*
 * Shows what a gain in level or a raised limit did to one accessory. Make clears the icons of the
 * last showing, keeps the accessory, builds new icons and fills the texts from it and from the
 * server's answer held in SVO; the open mode decides which answer is read. Update then watches the
 * icons until IsLoadCompleted can say true, which lets a caller wait before it opens the dialog.
 * Taps on the buttons go out through the callbacks that the owner sets.
 */
using static Tomoshibi.AccessoryVO;

namespace Tomoshibi;

/// <summary>What has become of an accessory that grew or whose limit rose. Everything is set before the dialog opens.</summary>
public sealed partial class AccessoryResultCtrl : AccessoryDialog
{
    public const int OPEN_MODE_POWER_UP = 0, OPEN_MODE_LIMIT_OVER = 1;

    [Wired] Text m_Title = null!;
    [Wired] Node m_AccessoryPrefab = null!;
    [Wired] Color m_NormalTextColor, m_GainTextColor;
    [Wired] Node m_EquipItemIconTrans = null!, m_SkillItemIconTrans = null!;
    [Wired] Text m_EquipNameText = null!, m_SkillNameText = null!;
    [Wired] Text m_LevelText = null!, m_LevelMaxText = null!;
    [Wired] Image[] m_LimitOverIcons = [];
    /// <summary>Not earned, earned before, earned now.</summary>
    [Wired] Sprite[] m_LimitOverIconSprites = [];
    [Wired] ButtonCtrl m_CloseButton = null!, m_OuterDialogButton = null!;
    [Wired] Node m_EquipStatus = null!, m_SkillStatus = null!;
    /// <summary>The level stands in either layout.</summary>
    [Wired] Node m_LvGroup = null!, m_LvGroupSkillTrans = null!, m_LvGroupEquipTrans = null!;
    [Wired] Image m_ExpGaugeMask = null!, m_LvMaxText = null!;
    [Wired] Text m_ExpNumber = null!;
    [Wired] Text m_SkillEffectDesc = null!, m_EquipEffectDesc = null!, m_KagoEffectDesc = null!;

    /// <summary>
    /// Once true it stays so until the next Make. With no icons at all, Update sets it at once, so
    /// it says something only after Make.
    /// </summary>
    bool m_IsLoadComplete;
    Action? m_OnCloseButtonCallback, m_OnResonanceBuffButtonCallback;
    AccessoryCtrl? m_AccessoryCtrl;
    cCharaIconCtrl? m_CharaIconCtrl;
    /// <summary>
    /// UpdateExpBar, UpdateLimitOverIcon and CompareAll read the accessory from here instead of
    /// taking it as an argument, so Make has to store it before it calls them.
    /// </summary>
    AccessoryVO m_AccessoryVO = new();

    /// <summary>
    /// The back key takes the same way as the two buttons, so the check for an open dialog holds
    /// for it too.
    /// </summary>
    protected override Action? BackKey => OnCloseButtonCallback;

    public bool IsLoadCompleted() => m_IsLoadComplete;
    public void SetOnCloseButtonCallback(Action? callback) => m_OnCloseButtonCallback = callback;
    public void SetOnResonanceBuffButtonCallback(Action? callback) => m_OnResonanceBuffButtonCallback = callback;
    /// <summary>
    /// The accessory is not passed on; the parameter lets this method serve as the callback that
    /// Awake gives to the icon list.
    /// </summary>
    public void OnResonanceBuffButtonCallback(AccessoryVO? accessory) => m_OnResonanceBuffButtonCallback?.Invoke();

    public void OnCloseButtonCallback()
    {
        if (IsOpen())
            m_OnCloseButtonCallback?.Invoke();
    }

    protected override void Awake()
    {
        base.Awake();
        m_CloseButton.SetOnPointerClickCallback(OnCloseButtonCallback);
        m_OuterDialogButton.SetOnPointerClickCallback(OnCloseButtonCallback);
        m_ResonanceBuff.m_IconListCtrl.Create(ResonanceBuffVO.DEFAULT_MAX, OnResonanceBuffButtonCallback, null);
        WriteCaptions();
    }

    protected override void Update()
    {
        base.Update();
        // A controller that is null counts as loaded, so only icons that were really made are
        // waited for.
        m_IsLoadComplete = m_IsLoadComplete
            || ((m_AccessoryCtrl == null || m_AccessoryCtrl.IsLoadCompleted()) && (m_CharaIconCtrl == null || m_CharaIconCtrl.IsLoadCompleted));
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        AllDestroyGameObjectAndCtrl();
        m_ResonanceBuff.m_IconListCtrl.Release();
    }

    public override void Open()
    {
        base.Open();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
    }

    public void Make(AccessoryVO a_AccessoryVO, int a_OpenMode)
    {
        // Has to come before the icons are made: MakeIcon overwrites the reference, and the node
        // of the old icon could then no longer be destroyed from here.
        AllDestroyGameObjectAndCtrl();
        m_AccessoryVO = a_AccessoryVO;
        // AccessoryRuns.GoOnFromResult switches the node off after a showing, so each Make
        // switches it on again.
        Node.Active = true;
        m_IsLoadComplete = false;
        var isEquip = a_AccessoryVO.IsEquip();
        MakeIcon(isEquip ? m_EquipItemIconTrans : m_SkillItemIconTrans);
        MakeCharaIcon(isEquip);
        UpdateExpBar();
        ShowLayout(isEquip);
        switch (a_OpenMode)
        {
            case OPEN_MODE_POWER_UP:
                var grown = SVO.m_AccessoryPowerUpResponseVO;
                m_Title.Value = text_mast_Proxy.Get_string(isEquip ? "ACCESSORY_POWER_UP_RESULT_EQUIP" : "ACCESSORY_POWER_UP_RESULT_SKILL");
                // Growth is shown against an unchanged maximum: the same number goes in twice,
                // which gives it the normal colour. The limit marks below are treated alike.
                UpdateLevel(grown.level_before, grown.level_after, a_AccessoryVO.max_level, a_AccessoryVO.max_level);
                UpdateLimitOverIcon(a_AccessoryVO.limit_over, a_AccessoryVO.limit_over);
                // The old values are worked out at the former level; -1 leaves the limit as it is
                // now.
                CompareAll(isEquip, grown.level_before, -1);
                break;
            case OPEN_MODE_LIMIT_OVER:
                var raised = SVO.m_AccessoryLimitOverResponseVO;
                m_Title.Value = text_mast_Proxy.Get_string(isEquip ? "ACCESSORY_LIMIT_OVER_RESULT_EQUIP" : "ACCESSORY_LIMIT_OVER_RESULT_SKILL");
                // The mirror of growth: the level goes in twice and only the maximum can take the
                // gain colour.
                UpdateLevel(a_AccessoryVO.level, a_AccessoryVO.level, raised.max_level_before, raised.max_level_after);
                UpdateLimitOverIcon(raised.limit_over_before, raised.limit_over_after);
                CompareAll(isEquip, -1, (int)raised.limit_over_before);
                break;
        }
    }

    /// <summary>
    /// Destroys the nodes and then forgets the controllers, so a second call finds nothing to do
    /// and Update doesn't ask an icon that is gone.
    /// </summary>
    public void AllDestroyGameObjectAndCtrl()
    {
        if (m_AccessoryCtrl != null)
            Destroy(m_AccessoryCtrl.Node);
        if (m_CharaIconCtrl != null)
            Destroy(m_CharaIconCtrl.Node);
        (m_AccessoryCtrl, m_CharaIconCtrl) = (null, null);
    }

    public void UpdateLevel(int level_before, int level_after, int max_before, int max_after)
    {
        Write(m_LevelText, level_before, level_after);
        Write(m_LevelMaxText, max_before, max_after);

        // Only the new number is written; the old one just picks the colour. From 10 to 12 shows
        // 12 in the gain colour, from 12 to 12 shows it in the normal one.
        void Write(Text text, int before, int after)
        {
            text.Value = after.ToStringParam(false, false);
            text.Color = after > before ? m_GainTextColor : m_NormalTextColor;
        }
    }

    public void UpdateLimitOverIcon(uint before, uint after) =>
        LimitMarks.Show(m_LimitOverIcons, m_LimitOverIconSprites, m_AccessoryVO.max_limit_over, before, after);

    public void UpdateExpBar()
    {
        var isMax = m_AccessoryVO.level >= m_AccessoryVO.max_level;
        AccessoryUtil.GetExpBarParam(m_AccessoryVO, out var rate, out var held, out var next);
        // At the highest level the computed rate is overruled by a full bar, and the number gives
        // way to the mark for the maximum.
        m_ExpGaugeMask.FillAmount = isMax ? 1f : rate;
        m_LvMaxText.Node.Active = isMax;
        m_ExpNumber.Node.Active = !isMax;
        // Shows what is still lacking, not what is held: with 300 needed and 120 held it reads
        // 180.
        m_ExpNumber.Value = text_mast_Proxy.Format("ACCESSORY_DETAIL_DIALOG_EXP_TEXT", next - held);
    }

    void MakeIcon(Node place)
    {
        m_AccessoryCtrl = PrefabHolder.InstantiatePrefabTo<AccessoryCtrl>(m_AccessoryPrefab, place);
        m_AccessoryCtrl.Make(m_AccessoryVO, false);
        m_AccessoryCtrl.SetActiveLock(false);
        m_AccessoryCtrl.SetActiveEquipment(false);
        m_AccessoryCtrl.SetActiveIconFrameShadow(false);
        m_AccessoryCtrl.DispSortRule(false, AccessoryEnvironmentVO.SORT_KIND_ACCESSORY_LEVEL);
    }

    void ShowLayout(bool isEquip)
    {
        m_EquipStatus.Active = isEquip;
        m_SkillStatus.Active = !isEquip;
        // Both layouts share one level group. Without keeping the world place, it takes its
        // position relative to the new parent and so lands where that layout wants it.
        m_LvGroup.SetParent(isEquip ? m_LvGroupEquipTrans : m_LvGroupSkillTrans, keepWorldPlace: false);
        (isEquip ? m_EquipNameText : m_SkillNameText).Value = m_AccessoryVO.accessory_name;
        (isEquip ? m_EquipEffectDesc : m_SkillEffectDesc).Value = m_AccessoryVO.accessory_desc;
        // An accessory without protection gets a text that says so instead of a blank.
        m_KagoEffectDesc.Value = m_AccessoryVO.protection_desc.IsNullOrNullStringOrEmpty()
            ? text_mast_Proxy.Get_string("PROTECTION_NOTHING") : m_AccessoryVO.protection_desc;
    }

    /// <summary>Each value beside what it was at that level and limit; below zero stands for the present one.</summary>
    void CompareAll(bool isEquip, int level, int limitOver)
    {
        if (isEquip)
        {
            UpdateHpText(Before(PARAM_HP), m_AccessoryVO.current_hp);
            UpdateAtkText(Before(PARAM_ATTACK), m_AccessoryVO.current_attack);
            UpdateDefenseText(Before(PARAM_DEFENSE), m_AccessoryVO.current_defense);
            UpdateTextTech(Before(PARAM_TECH), m_AccessoryVO.current_tech);
            UpdateTextLuck(Before(PARAM_LUCK), m_AccessoryVO.current_luck);
            UpdateSpeedText(Before(PARAM_SPEED), m_AccessoryVO.current_speed);
            return;
        }
        UpdatePowText(Before(PARAM_POWER), m_AccessoryVO.current_power);
        UpdateStockText(Before(PARAM_COUNT), m_AccessoryVO.current_count);
        // The two times are handed over as float, with their fractions, unlike the values that go
        // through Before.
        UpdateEffectiveTime(Value(PARAM_BUFF_TIME), m_AccessoryVO.current_buff_time);
        UpdateCoolTime(Value(PARAM_COOL_TIME), m_AccessoryVO.current_cooltime);

        float Value(int parameter) => m_AccessoryVO.CalculateParameterByLevel(parameter, level, limitOver, true);
        // The cast drops the fraction, so 104.9 counts as 104 in the comparison.
        int Before(int parameter) => (int)Value(parameter);
    }
}
