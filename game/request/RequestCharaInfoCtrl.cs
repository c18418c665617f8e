/*
 * Shows a character's name, element, level of trust and trust gauge, either at rest or growing
 * from one state to another. Init fills everything; given a growth it shows the state before, and
 * PlayExpAnimation then runs the gauge to the state after. RiseLevel and Finish are handed to the
 * gauge as callbacks and keep level text and sounds in step with it. Whoever waits for the end
 * reads m_IsGaugeAnimComplete, which Init resets and Finish, StopExpAnimation or a growth of
 * nothing sets.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Somebody's trust, and how it grows.</summary>
public sealed class RequestCharaInfoCtrl : Component
{
    const string ElementIcon = "CommonUI/ElementIconPrefab";
    const float GAUGE_ANIM_TIME = 2f;

    [Wired] Text m_CharaKanjiNameText = null!, m_TrustLevelText = null!, m_TrustExpText = null!;
    [Wired] Node m_ElementParent = null!;
    [Wired] ExpGaugeCtrl m_TrustExpGaugeCtrl = null!;
    [Wired] Image m_InfoBaseImage = null!;
    [Wired(Optional = true)] Node? m_IPhoneXInfoBaseObject;

    CharaVO? m_CharaVO;
    CharaGrowthPatternResponseVO? m_TrustGrowthVO;
    ElementIconCtrl? m_ElementIconCtrl;
    bool isIconAsked;

    /// <summary>The gauge has come to its end, or had nowhere to go.</summary>
    public bool m_IsGaugeAnimComplete { get; set; }

    protected override void Awake()
    {
        // The plain base and the iPhone X base exclude each other.
        m_InfoBaseImage.Enabled = !SVO.IsIphoneX();
        if (m_IPhoneXInfoBaseObject != null)
            m_IPhoneXInfoBaseObject.Active = SVO.IsIphoneX();
    }

    /// <param name="growth">Without one the present trust is shown.</param>
    public void Init(CharaVO character, CharaGrowthPatternResponseVO? growth)
    {
        (m_CharaVO, m_TrustGrowthVO) = (character, growth);
        m_CharaKanjiNameText.Value = character.m_chara_mast_VO?.chara_name ?? "";
        ShowElement();
        var (level, exp, table) = growth is null
            ? (character.trust_level, character.trust_exp, character.trust_exp_table)
            : (growth.trust_level_before, growth.trust_exp_before, growth.trust_exp_table);
        ShowLevel(level, character);
        // The gauge needs a lower and an upper bound. With fewer than two entries there is no
        // stretch to measure, so it is shown full and without a number.
        if (table.Count < 2)
        {
            m_TrustExpText.Value = "";
            m_TrustExpGaugeCtrl.SetFull();
        }
        else if (growth is null)
        {
            // At rest the last two entries bound the present level. With 100 and 250 at the end
            // and exp 160, 90 are missing and the gauge stands at 60 / 150 = 0.4.
            ShowMissing(table[^1] - exp);
            m_TrustExpGaugeCtrl.Init((float)(exp - table[^2]) / (table[^1] - table[^2]), null, true);
        }
        else
        {
            // A growth's table may run over several levels, so the end of the first stretch is its
            // second entry and not its last.
            ShowMissing(table[1] - exp);
            m_TrustExpGaugeCtrl.SetExp(exp, growth.trust_exp_after, table, growth.trust_level_after == character.max_trust_level);
            UpdateUITextBefore();
        }
        m_IsGaugeAnimComplete = false;
    }

    /// <summary>
    /// Needs a growth from Init; without one there is no state before.
    /// </summary>
    public void UpdateUITextBefore()
    {
        var growth = m_TrustGrowthVO!;
        m_TrustExpGaugeCtrl.Init(OutGameUtility.GetExpFromValue(growth.trust_exp_table, growth.trust_exp_before), null, true);
        m_TrustExpGaugeCtrl.UpdateUITextBefore();
        ShowLevel(growth.trust_level_before, CharaVO.SerchFrom_chara_id(growth.chara_id));
    }

    public void UpdateExpTextAfter()
    {
        m_TrustExpGaugeCtrl.UpdateUITextAfter(true);
        ShowLevel(m_TrustGrowthVO!.trust_level_after, CharaVO.SerchFrom_chara_id(m_TrustGrowthVO.chara_id));
    }

    public void PlayExpAnimation()
    {
        var (growth, table) = (m_TrustGrowthVO!, m_TrustGrowthVO!.trust_exp_table);
        // Nothing to run counts as finished at once, so that whoever waits for the flag goes on.
        if (!IsGrowing)
        {
            m_IsGaugeAnimComplete = true;
            return;
        }
        m_TrustExpGaugeCtrl.Run(OutGameUtility.GetExpFromValue(table, growth.trust_exp_before),
            OutGameUtility.GetExpToValue(table, growth.trust_level_after, growth.trust_level_before, growth.trust_exp_after),
            GAUGE_ANIM_TIME, Finish, RiseLevel, 0f, OutGameConst.DefaultGaugeEaseType);
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.requestGaugeLevelupSE, 1f, 1f);
    }

    /// <summary>At its end at once. A gauge that had nowhere to go has no end to jump to.</summary>
    public void StopExpAnimation()
    {
        if (IsGrowing)
            m_TrustExpGaugeCtrl.Stop();
        m_IsGaugeAnimComplete = true;
    }

    /// <summary>
    /// False without a growth, with too short a table, or when level and exp are both unchanged.
    /// Exp 120 to 150 within the same level is growth; 120 to 120 is not.
    /// </summary>
    bool IsGrowing => m_TrustGrowthVO is { trust_exp_table.Count: >= 2 } growth
        && (growth.trust_level_before != growth.trust_level_after || growth.trust_exp_before != growth.trust_exp_after);

    void RiseLevel()
    {
        Cheer();
        // Thresholds passed are counted from the level before: starting at 3 with a count of 2
        // shows level 5.
        ShowLevel(m_TrustGrowthVO!.trust_level_before + m_TrustExpGaugeCtrl.m_ThresholdCount, m_CharaVO);
    }

    void Finish()
    {
        // Asked before UpdateExpTextAfter, which changes the gauge that gives the answer.
        var rises = m_TrustExpGaugeCtrl.IsLastLevelUp();
        UpdateExpTextAfter();
        if (rises)
            Cheer();
        m_IsGaugeAnimComplete = true;
    }

    void Cheer()
    {
        m_TrustExpGaugeCtrl.LevelUp();
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.requestGaugeSE, 1f, 1f);
    }

    void ShowElement()
    {
        if (m_ElementIconCtrl != null)
            m_ElementIconCtrl.Init(m_CharaVO!.element);
        if (isIconAsked)
            return;
        // The prefab is asked for once. If Init runs again before it arrives, the callback reads
        // m_CharaVO then and shows the newer character's element.
        isIconAsked = true;
        ResourceUtil.LoadUIPrefab(ElementIcon, template =>
        {
            // The panel may have been destroyed while the prefab was loading.
            if (this == null || template == null)
                return;
            m_ElementIconCtrl = PrefabHolder.InstantiatePrefabTo<ElementIconCtrl>(template, m_ElementParent);
            m_ElementIconCtrl.Init(m_CharaVO!.element);
        });
    }

    void ShowLevel(int level, CharaVO? person)
    {
        // Without a character the maximum is unknown and the old text stays. Level 4 of 10 gives a
        // large 4 and a smaller /10.
        if (person is not null)
            m_TrustLevelText.Value = string.Create(CultureInfo.InvariantCulture, $"{level}<size=20>/{person.max_trust_level}</size>");
    }

    void ShowMissing(long exp) => m_TrustExpText.Value = text_mast_Proxy.Format("CHARACTER_INFO_BOARD_NEXT_LEVEL_LABEL", exp);
}
