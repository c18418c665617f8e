/*
 * Holds the list of what a draw brought and plays its opening and closing. Make comes first,
 * because it keeps the answer from which MakeBonus and MakeCeilReward build their lists later.
 * OpenRq, CloseRq and SubCloseStockRq only store a request; ServeRequest, called from Update,
 * fires its trigger and calls back when the animator rests in the goal. BeginList resets the
 * scroll and soul flags for each new list, and these steer the taps, the scrolling and the turning
 * of icons.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>
/// What a draw brought, hung up in the gate: its prizes first, then what came on top of them.
/// The rendition builds the lists, the page of the draws opens and closes it.
/// </summary>
public sealed partial class GachaRenditionResultCtrl : Component
{
    public static GachaRenditionResultCtrl? Instance { get; private set; }

    [Wired] Animator m_Animator = null!;
    [Wired] Text m_SkillStockCaptionText = null!, m_SkillStockNumText = null!, m_SkillStockNumMaxText = null!;
    [Wired] Text m_EquipStockCaptionText = null!, m_EquipStockNumText = null!, m_EquipStockNumMaxText = null!;
    /// <summary>As large as the screen.</summary>
    [Wired] ButtonCtrl m_TapNextButton = null!;

    /// <summary>
    /// Null until Make has been given a draw with prizes; until then MakeBonus and MakeCeilReward
    /// build nothing.
    /// </summary>
    GachaResultResponseVO? m_GachaResultResponseVO;
    /// <summary>The state that was asked for, by its trigger; <c>IsFired</c> once it is on its way.</summary>
    (string Trigger, string Goal, bool IsFired)? m_Request;
    Action? m_OnFinished;

    public ButtonCtrl GetTapNextButton => m_TapNextButton;
    public bool isShowResult { get; private set; }

    public bool IsOpen() => m_Animator.RestsIn("OpenLoop");
    public bool IsClose() => m_Animator.RestsIn("CloseLoop");
    public bool IsSubCloseStock() => m_Animator.RestsIn("SubCloseStockLoop");

    protected override void Awake()
    {
        // The earlier instance gives up its icons here but is not destroyed by this call.
        if (Instance != null)
            Instance.AllDestroyGameObjectAndCtrl();
        Instance = this;
        m_TapNextButton.Node.Active = false;
    }

    protected override void OnDestroy()
    {
        AllDestroyGameObjectAndCtrl();
        // A replaced instance may be destroyed after its successor has registered and must not
        // clear that reference.
        if (ReferenceEquals(Instance, this))
            Instance = null;
    }

    /// <summary>The prizes; how much of what the player carries now is told by the same answer.</summary>
    public void Make(GachaResultResponseVO a_GachaResultResponseVO)
    {
        // Without prizes only the flags are reset; the kept answer and the stock on display stay
        // as they were.
        if (!BeginList(a_GachaResultResponseVO.gacha))
            return;
        m_GachaResultResponseVO = a_GachaResultResponseVO;
        // Loaded before any icon is made, since the NEW marks of accessories and items are decided
        // against these lists.
        m_NewCharaIds = CharaProxy.LoadNewCharaIds();
        m_NewAccessoryIds = AccessoryProxy.LoadNewAccessoryIds();
        m_NewItemIds = ItemBoxProxy.LoadNewItemIds();
        ClearCharaIcons();
        ClearItemIcons();
        // 11 prizes still fit the rows of 5 and 6; 12 go to the scroll list.
        if (a_GachaResultResponseVO.gacha.Count > UPPER_CELL_NUM + LOWER_CELL_NUM)
            MakeScrollList(a_GachaResultResponseVO.gacha);
        else
            MakeGrids(a_GachaResultResponseVO.gacha, isBonus: false);
        ShowStock(a_GachaResultResponseVO);
    }

    public void MakeBonus() => MakeMore(m_GachaResultResponseVO?.bonus, isBonus: true);
    public void MakeCeilReward() => MakeMore(m_GachaResultResponseVO?.ceil, isBonus: false);

    /// <summary>
    /// Clears nothing itself, so the rows must be emptied beforehand, or the new icons hang beside
    /// the old ones.
    /// </summary>
    void MakeMore(List<RewardBase>? rewards, bool isBonus)
    {
        if (!BeginList(rewards))
            return;
        if (rewards!.Count > UPPER_CELL_NUM)
            m_DropItemGridLayout.Spacing = m_DropItemGridLayout.Spacing with { Y = UPPER_LOWER_GRID_SPACE_TO_BONUS };
        MakeGrids(rewards, isBonus);
    }

    bool BeginList(List<RewardBase>? rewards)
    {
        // Reset even when there is nothing to show, so that a long list or a soul from before does
        // not affect the next list.
        IsUseScrollList = m_HasSoul = false;
        return rewards is { Count: > 0 };
    }

    void ShowStock(GachaResultResponseVO answer)
    {
        // The answer brings totals, which replace the player's counts and are not added to them.
        var player = SVO.user_data;
        (player.curr_skl_accessory_cnt, player.max_skl_accessory_cnt, player.max_skl_accessory_cnt_limit) =
            (answer.curr_skl_accessory_cnt, answer.max_skl_accessory_cnt, answer.max_skl_accessory_cnt_limit);
        (player.curr_equ_accessory_cnt, player.max_equ_accessory_cnt, player.max_equ_accessory_cnt_limit) =
            (answer.curr_equ_accessory_cnt, answer.max_equ_accessory_cnt, answer.max_equ_accessory_cnt_limit);
        m_SkillStockCaptionText.Value = text_mast_Proxy.Get_string("GACHA_RESULT_SKILL_STOCK");
        m_EquipStockCaptionText.Value = text_mast_Proxy.Get_string("GACHA_RESULT_EQUIP_STOCK");
        m_SkillStockNumText.Value = InThreePlaces(answer.curr_skl_accessory_cnt);
        m_EquipStockNumText.Value = InThreePlaces(answer.curr_equ_accessory_cnt);
        m_SkillStockNumMaxText.Value = text_mast_Proxy.Get_string("ACCESSORY_SLASH") + InThreePlaces(answer.max_skl_accessory_cnt);
        m_EquipStockNumMaxText.Value = text_mast_Proxy.Get_string("ACCESSORY_SLASH") + InThreePlaces(answer.max_equ_accessory_cnt);

        // Pads on the left to three places: 7 becomes two spaces and 7, 42 one space and 42. A
        // longer number is not cut.
        static string InThreePlaces(int number) => string.Create(CultureInfo.InvariantCulture, $"{number,3}");
    }

    /// <param name="onFinished">When it stands.</param>
    public void OpenRq(Action? onFinished)
    {
        Ask("Open", "OpenLoop", onFinished);
        // Counts as shown from the request on, not only when the list stands open; closing takes
        // the flag back only at its end.
        m_TapNextButton.Node.Active = isShowResult = true;
        DropIcons();
        TurnSoulsLater();
    }

    public void CloseRq(Action? onFinished) => Leave("Close", "CloseLoop", onFinished);

    /// <summary>What comes on top is not about room in the bags.</summary>
    public void SubCloseStockRq(Action? onFinished) => Leave("SubCloseStock", "SubCloseStockLoop", onFinished);

    public void FadeOutToIconList(Action? callback) => m_IconViewCtrl.StartFadeOut(callback);
    public bool IsFadeOutToIconList() => m_IconViewCtrl.IsFadeOut();

    public void FadeInToIconList(Action? callback)
    {
        m_IconViewCtrl.StartFadeIn(callback);
        DropIcons();
        TurnSoulsLater();
    }

    public bool IsFadeInToIconList() => m_IconViewCtrl.IsFadeIn();

    /// <summary>A long list takes the tap itself; over a short one lies the button of the rendition.</summary>
    public void SetGachaRenditionFinishCallBack(Action? callback) => m_TapNextButton.SetOnPointerClickCallback(IsUseScrollList ? callback : null);

    void Leave(string trigger, string rest, Action? onFinished)
    {
        // Goes at once, so that no tap arrives through it while the list is closing.
        m_TapNextButton.Node.Active = false;
        Ask(trigger, rest, () =>
        {
            // Runs while isShowResult is still true; the flag falls only after it.
            onFinished?.Invoke();
            isShowResult = false;
        });
    }

    /// <summary>
    /// There is room for one request. A new one replaces an unfinished one, whose callback is then
    /// never called.
    /// </summary>
    void Ask(string trigger, string rest, Action? onFinished) => (m_Request, m_OnFinished) = ((trigger, rest, false), onFinished);

    protected override void Update()
    {
        // Until the list stands open it is held at the top in each frame; after that the player
        // may scroll.
        if (IsUseScrollList && !IsOpen())
            ShowListFromTop();
        ServeRequest();
        TurnSouls();
    }

    /// <summary>Whoever asks for what is there already is answered too.</summary>
    void ServeRequest()
    {
        if (m_Request is not { } request)
            return;
        if (m_Animator.RestsIn(request.Goal))
        {
            // Request and callback are cleared before the call, so that a new request made inside
            // the callback is not wiped out.
            m_Request = null;
            var finished = m_OnFinished;
            m_OnFinished = null;
            finished?.Invoke();
        }
        else if (!request.IsFired)
        {
            m_Animator.SetTrigger(request.Trigger);
            // Keeps the trigger from being set again in each frame on the way to the goal.
            m_Request = request with { IsFired = true };
        }
    }
}
