/*
 * Shows the podium of a race over its final picture, first with the places and then, after
 * OpenNext, in a second view. Init takes the order from GetOrderList and the honours from
 * CategoryIconExchange, fills the places and starts the loads; IsLoadComplete tells when
 * background and places are ready. Update ends the loading sign, brings up the tap hint after
 * WAIT_SEC and answers the ViewState that the caller sets. The quest in SVO has to be set before
 * Init, since GetOrderList throws without a known event type.
 */
using static Tomoshibi.PvpQuestRegisterBattleVO;

namespace Tomoshibi;

/// <summary>Who was best at what, over a picture of the race's end. It has two views; the scene's controller leads on from each.</summary>
public sealed partial class PvpTopPlayerDialogPrefabCtrl : BaseUI
{
    public enum VIEW_STATE { FIRST_VIEW, SECOND_VIEW_START, SECOND_VIEW_LOOP }
    public enum RANK { FIRST, SECOND, THIRD }

    const float WAIT_SEC = 2.5f;
    const char HYPHEN = '-';
    const string NEW_LINE = "\n", NumeralColor = "#fffafc";
    /// <summary>On a long screen the winner's picture ends a little below the upper edge.</summary>
    const int WinnerTopOffset = -90;

    /// <summary>What a racer can be best at, by what his entry says of it.</summary>
    static readonly (PvpCategoryTop Category, Func<PvpCategoryRankingData, float> ValueOf)[] categories =
    [
        (PvpCategoryTop.COIN_ALL, static racer => racer.get_coin),
        (PvpCategoryTop.DAMAGE_ENEMY, static racer => racer.attack_count),
        (PvpCategoryTop.KILL_ENEMY, static racer => racer.kill),
        (PvpCategoryTop.LOST_COIN, static racer => racer.lost_coin),
        (PvpCategoryTop.LOST_COIN_DAMAGE, static racer => racer.damage_lost_coin),
        (PvpCategoryTop.MOVE_DISTANCE, static racer => racer.move),
        (PvpCategoryTop.WARP_DISTANCE, static racer => racer.warp),
        (PvpCategoryTop.USE_ITEM, static racer => racer.item_use),
    ];

    [Wired] PvPTopDialogUser[] m_pvpTopDialogUsers = null!;
    [Wired] RawImage m_bgRawImage = null!;
    [Wired] Image m_bgImage = null!;
    [Wired] Text m_eventNameText = null!, m_shumokuNameText = null!, m_questNameText = null!;
    [Wired] LoadingPrefabUICtrl m_LoadingIconObject = null!;
    [Wired] ButtonCtrl m_nextButton = null!;
    [Wired] Node m_goTapImage = null!, m_topFrameImage = null!;
    /// <summary>
    /// The caller sets SECOND_VIEW_START; Update acts on it once and moves on to SECOND_VIEW_LOOP.
    /// </summary>
    VIEW_STATE m_state;
    bool m_isLoadBGComplete;
    float m_deltaWaiting;
    Dictionary<long, List<PvpCategoryTop>> m_userCategoryTop = [];

    public VIEW_STATE ViewState { get => m_state; set => m_state = value; }
    public bool IsOpenFirst => m_Animator == null || m_Animator.RestsIn("FirstOpenLoop");
    public bool IsLoadComplete => m_isLoadBGComplete && Array.TrueForAll(m_pvpTopDialogUsers, static user => user.IsLoadCompete);

    /// <summary>
    /// Reading it stores an empty race in SVO if there is none, so later reads get the same object.
    /// </summary>
    static PvpQuestRegisterBattleVO Race => SVO.m_QuestRegisterBattleVO.m_PvpVo ??= new();
    /// <summary>
    /// Null without a quest; GetOrderList then matches neither kind of race and throws.
    /// </summary>
    static event_control_mast_VO? event_control_mast =>
        SVO.battle_quest is { } quest ? event_control_mast_Proxy.GetEventControlMastFromChapterId(quest.chapter_id) : null;

    /// <summary>The winner first; what counts depends on the kind of race.</summary>
    public static List<PvpCategoryRankingData> GetOrderList() => event_control_mast?.event_type switch
    {
        OutGameConst.EVENT_TYPE_PVP => Race.GetFinalResultList() ?? [],
        OutGameConst.EVENT_TYPE_PVP2 => Race.GetPvp2FinalResultList() ?? [],
        var other => throw new InvalidOperationException("予期しないevent_typeです。" + other),
    };

    public void Init(Action next)
    {
        if (SVO.IsIphoneX())
        {
            foreach (var wide in (Node[])[m_topFrameImage, m_bgRawImage.Node, m_bgImage.Node])
                ResetCanvasBounds.ResetRectTransformToScreenSize(wide, 0);
            ResetCanvasBounds.ResetRectTransformToScreenHeight(m_pvpTopDialogUsers[0].m_charaImage.Node, WinnerTopOffset);
        }
        // The picture of the race's end is set at once; without it a stock background is loaded
        // and reports through the callback.
        if (Race.m_RenderTexture is { } picture)
            SetScreenShotTexture(picture);
        else
            ResourceUtil.LoadBackground(OutGameConst.pvpScreenShotBackground, LoadBackGroundTextureCallBack, true);

        m_userCategoryTop = CategoryIconExchange(Race.m_Pvp);
        var order = GetOrderList();
        for (var i = 0; i < m_pvpTopDialogUsers.Length; i++)
        {
            var user = m_pvpTopDialogUsers[i];
            // A place stays empty if the order is too short or the racer is not in the party: with
            // 2 racers, the third place is left empty.
            if (order.ElementAtOrDefault(i) is not { } racer || SVO.battle_coop_party?.GetPlayerVOByUserId(racer.user_id) is not { } player)
            {
                user.LeaveEmpty();
                continue;
            }
            var chara_id = player.chara?.chara_id ?? racer.chara_id;
            user.LoadChara(chara_id, chara_id, (RANK)i);
            user.SetShadow(player.IsStranger);
            // An empty id lets LoadAward count as done at once.
            user.LoadAward(player.npc ? "" : player.award_id);
            user.SetUserInfo(player.user_id, i == 0);
            // A racer who was best at nothing is missing from the dictionary; null then hides his
            // icons.
            user.CategoryIconInit(m_userCategoryTop.GetValueOrDefault(player.user_id));
        }
        m_LoadingIconObject.Node.Active = true;
        m_nextButton.SetOnPointerClickCallback(next);
    }

    /// <summary>What each racer was best at. What nobody has done has no best, but whoever lost least can be proud of it.</summary>
    public static Dictionary<long, List<PvpCategoryTop>> CategoryIconExchange(List<PvpCategoryRankingData>? racers)
    {
        var best = new Dictionary<long, List<PvpCategoryTop>>();
        foreach (var (category, valueOf) in categories)
        {
            // The highest value wins and a tie goes to the lower goal_order: with 4 kills each,
            // goal_order 1 beats 2. A null or empty list gives no entries at all.
            if (racers?.OrderByDescending(valueOf).ThenBy(static racer => racer.goal_order).FirstOrDefault() is not { } first)
                continue;
            // A highest value of 0 earns nothing, except in the two LOST categories.
            if (category is not (PvpCategoryTop.LOST_COIN or PvpCategoryTop.LOST_COIN_DAMAGE) && valueOf(first) == 0f)
                continue;
            // A racer's categories gather in one list, in the order of the table, which is also
            // the order of his icons.
            if (!best.TryGetValue(first.user_id, out var own))
                best[first.user_id] = own = [];
            own.Add(category);
        }
        return best;
    }

    protected override void Start()
    {
        if (event_control_mast is { } row)
        {
            var dash = row.event_name.IndexOf(HYPHEN, StringComparison.Ordinal);
            // The hyphen opens the second line: "Night-Race" becomes "Night" and "-Race".
            m_eventNameText.Value = dash < 0 ? row.event_name : row.event_name.Insert(dash, NEW_LINE);
        }
        if (SVO.battle_quest is { } quest)
        {
            // Above MAX_OLD_NUMERIC_NUM the numeral is left out.
            var numeral = quest.quest_no > OutGameConst.MAX_OLD_NUMERIC_NUM ? ""
                : OutGameUtility.ConvertOldNumeric(OutGameUtility.GetOldNumeric(), quest.quest_no);
            m_shumokuNameText.Value = Node.Name = text_mast_Proxy.Format("OSD_RESULT_WITH_PREFIX", NumeralColor, numeral);
            m_questNameText.Value = quest.m_battle_quest_mast_VO?.quest_name ?? "";
        }
        m_LoadingIconObject.Node.Active = false;
    }

    protected override void Update()
    {
        base.Update();
        if (IsLoadComplete)
            m_LoadingIconObject.Node.Active = false;
        // Time is counted while the hint is hidden; once shown it stays until the second view
        // starts.
        if (!m_goTapImage.Active)
        {
            m_deltaWaiting += Clock.Delta;
            m_goTapImage.Active = m_deltaWaiting >= WAIT_SEC;
        }
        if (m_state != VIEW_STATE.SECOND_VIEW_START)
            return;
        m_goTapImage.Active = false;
        // Starting again from 0 brings the hint back 2.5 seconds into the second view.
        m_deltaWaiting = 0f;
        Trigger("OpenNext");
        m_state = VIEW_STATE.SECOND_VIEW_LOOP;
    }

    public void SetScreenShotTexture(RenderTexture? texture)
    {
        m_bgRawImage.Source = texture;
        m_bgRawImage.Enabled = texture is not null;
        // A null texture also counts as loaded, with the image switched off.
        m_isLoadBGComplete = true;
    }

    public void LoadBackGroundTextureCallBack(Sprite? sprite)
    {
        m_isLoadBGComplete = true;
        if (this == null)
            return;
        m_bgImage.Sprite = sprite;
        m_bgImage.Enabled = sprite is not null;
    }

    public void ReturnPool()
    {
        MemUtil.SafeReleaseSprite(m_bgImage);
        // The texture is let go of, not released here.
        m_bgRawImage.Source = null;
        Array.ForEach(m_pvpTopDialogUsers, static user => user.Release());
    }

    protected override void OnDestroy()
    {
        ReturnPool();
        base.OnDestroy();
    }
}
