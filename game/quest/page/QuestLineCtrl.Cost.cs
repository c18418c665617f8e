/*
 * Shows the price of a quest, either action points or an item, together with its count of
 * victories, a running discount and the level-up effect. Set calls ShowCost first, which writes
 * the full price, and ShowDiscount later, which may overwrite it. While the row stays on screen,
 * UpdateActPointCampaign takes back a discount that has ended.
 */
namespace Tomoshibi;

/// <summary>What a quest uses up, and how often it was won.</summary>
public sealed partial class QuestLineCtrl
{
    static readonly Color NOT_ENOUGH_ITEM_TEXT_COLOR = Color.FromBytes(255, 126, 126);

    [Wired] Node m_ConsumeItemCostUI = null!, m_ConsumeItemLoadingObject = null!, m_BossQuestClearCountUI = null!, m_BossQuestClearTriangleArrowUI = null!;
    [Wired] Text m_ConsumeItemPrefixText = null!, m_ConsumeItemCntText = null!, m_BossQuestClearCountPrefixText = null!, m_BossQuestClearCountText = null!;
    [Wired] Image m_ConsumeItemImage = null!;
    [Wired] Skeleton m_EnemyLvUpEffect = null!;
    [Wired] ParticleSystem m_EnemyLvUpRecommendEffect = null!;
    [Wired] Animator m_EnemyLvUpRecommendAnimator = null!;
    /// <summary>
    /// True from LevelUpEffectPlay until the skeleton's animation completes or the effect is reset.
    /// </summary>
    bool m_IsPlayingLvUpSpineEffect;

    static bool HasConsumeItem(QuestVO quest) => !quest.GetConsumeItemId().IsNullOrNullStringOrEmpty();

    void ShowCost(QuestVO quest, string type, bool isPlayable, bool showBossWeakness)
    {
        m_ActPointCostText.Value = quest.cost.ToString(culture);
        var isGrowing = type == OutGameConst.EVENT_TYPE_LEVELUP_EVENT;
        var isLord = type == OutGameConst.EVENT_TYPE_SCENARIO_EVENT && quest.IsFreeBossQuest();
        // A free boss quest of a scenario event counts as paid by item even without an item id;
        // level-up and co-op quests need one.
        var usesItem = isLord || HasConsumeItem(quest) && (isGrowing || type == OutGameConst.EVENT_TYPE_COOP);
        m_BossQuestClearCountUI.Active = isPlayable && (isLord || isGrowing);
        m_BossQuestClearCountPrefixText.Value = isGrowing ? m_LvUpEventClearCntPerfixStr : m_BossClearCntPrefixStr;
        // A playable quest shows exactly one of the two prices, a quest that is only a story shows
        // neither.
        m_ConsumeItemCostUI.Active = isPlayable && usesItem;
        m_ActPointCostUI.Active = isPlayable && !usesItem;
        m_BossQuestClearTriangleArrowUI.Active = showBossWeakness;
        PlaceAt(m_BossQuestClearCountUI,
            BOSS_CLEAR_POSITION[(int)(showBossWeakness ? BOSS_CLEAR_POSITION_TYPE.BOTTOM_CENTER : BOSS_CLEAR_POSITION_TYPE.TOP_LEFT)]);
    }

    void ShowConsumeItem(QuestVO quest, Color alarm, bool loadsIcon)
    {
        var id = quest.GetConsumeItemId();
        // Cleared before the switch below, so that the last quest's picture is not seen while the
        // new one loads.
        m_ConsumeItemImage.Sprite = null;
        SwitchLoadingAndConsumeItemIcon(true);
        m_ConsumeItemCntText.Value = quest.GetConsumeItemCnt().ToString(culture);
        // An item the player doesn't have counts as 0, so a price of 1 is already shown in the
        // alarm colour.
        m_ConsumeItemCntText.Color = (ItemBoxProxy.GetItemVoInfo(id)?.cnt ?? 0) < quest.GetConsumeItemCnt() ? alarm : Color.White;
        // Without loadsIcon the loading sign stays and the picture remains hidden.
        if (loadsIcon)
            ResourceUtil.LoadItemIconSprite(id, sprite =>
            {
                // The picture may arrive after the row was destroyed or given another quest; it is
                // dropped then.
                if (m_ConsumeItemImage == null || !ReferenceEquals(quest, m_QuestVO))
                    return;
                m_ConsumeItemImage.Sprite = sprite;
                SwitchLoadingAndConsumeItemIcon(false);
            }, "", true);
    }

    void SwitchLoadingAndConsumeItemIcon(bool isLoading)
    {
        m_ConsumeItemImage.Node.Active = m_ConsumeItemImage.Sprite is not null && !isLoading;
        m_ConsumeItemLoadingObject.Active = isLoading;
    }

    void ShowDiscount(QuestVO quest, bool isPlayable)
    {
        // A quest that costs nothing has nothing to discount.
        var isCheaper = isPlayable && quest.cost > 0 && IsActPointCampaign();
        m_DiscountActPoint.Active = isCheaper;
        // Rounding comes before the cast because the cast cuts off: a double 0.29 times 100 is
        // 28.999999999999996, which would become 28 instead of 29.
        m_DiscountActPointText.Value = isCheaper
            ? text_mast_Proxy.Format("QUEST_DISCOUNT_ACT_POINT_TEXT", (int)Math.Round(m_QuestListVO!.actPointCampaignVO!.apply_value * 100.0, 6))
            : "";
        if (!isCheaper)
            return;
        m_ActPointCostText.Value = quest.campaign_cost.ToString(culture);
        // The discount takes turns only with a time limit or auto sign that is already showing, so
        // both have to be set before this method runs.
        if (!m_TimeLimitView.Node.Active && !m_AutoFlagText.Node.Active)
            return;
        m_SwitchAlphaDiscountAndTimeLimit.Reset(false);
        m_SwitchAlphaDiscountAndTimeLimit.IsFade = true;
    }

    bool IsActPointCampaign() => QuestPageStart.IsActPointCampaign(m_QuestListVO);

    /// <summary>A discount may end while one looks at it.</summary>
    void UpdateActPointCampaign()
    {
        // This only takes a discount away; one that begins while the row stands appears with the
        // next Set.
        if (m_QuestVO is null || IsActPointCampaign())
            return;
        m_ActPointCostText.Value = m_QuestVO.cost.ToString(culture);
        m_DiscountActPointText.Value = "";
        m_DiscountActPoint.Active = false;
    }

    /// <param name="isLvUpAnimePrev">As it was before the last victory.</param>
    public void SetClearCntAndRecommendedForce(QuestVO? a_QuestVO, string a_event_type, bool isLvUpAnimePrev)
    {
        if (a_QuestVO is null)
            return;
        m_BossQuestClearCountText.Value = CountOf(a_QuestVO, isLvUpAnimePrev ? a_QuestVO.AddLvPrevClearCnt : a_QuestVO.AddLvClearCnt);
        m_RecommendForce.Value = OutGameUtility.GetRecommendedForce(a_QuestVO, a_event_type).ToString(culture);
    }

    /// <summary>
    /// With a limit of 10, three victories read "3/10"; without a limit just "3".
    /// </summary>
    static string CountOf(QuestVO quest, int count) =>
        quest.IsLevelLimit ? string.Create(culture, $"{count}/{quest.m_battle_quest_dificality_VO!.limit_add_lv_clear_cnt}") : count.ToString(culture);

    public void LevelUpEffectPlay()
    {
        // Starts from a clean state, so an effect that is still running is cut short and played
        // anew.
        ResetLevelUpEffect();
        m_EnemyLvUpEffect.Enabled = true;
        m_EnemyLvUpEffect.Completed += _ =>
        {
            m_EnemyLvUpRecommendAnimator.Play("Open");
            m_EnemyLvUpRecommendEffect.Play();
            // Dropped only once "Open" was started, since from then on IsLevelUpEffect goes by the
            // animator's state.
            m_IsPlayingLvUpSpineEffect = false;
        };
        m_EnemyLvUpEffect.Play(0, "animation", false);
        m_IsPlayingLvUpSpineEffect = true;
    }

    public void ResetLevelUpEffect()
    {
        m_EnemyLvUpEffect.Enabled = false;
        m_IsPlayingLvUpSpineEffect = false;
        m_EnemyLvUpEffect.Reset();
    }

    /// <summary>A row that has left the view is through with it.</summary>
    public bool IsLevelUpEffect() =>
        m_IsPlayingLvUpSpineEffect && m_EnemyLvUpEffect.IsActiveAndEnabled || m_EnemyLvUpRecommendAnimator.State.Name is "Open" or "OpenLoop";
}
