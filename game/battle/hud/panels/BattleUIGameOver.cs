/*
 * Asks a beaten player whether to go on for silver or gold or to go home, and plays the separate
 * animation of a failed mission. ShowGameOver is the way in: it sets a trigger on the window's
 * animator, and for OPEN it first fills the texts and settles which buttons can be used. Closing
 * takes two steps, as the trigger only starts the animation and Update switches the node off once
 * the animator has come to rest. The buttons get no callbacks here, and progress is read from the
 * Is... properties.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Get up again for a coin, or go home.</summary>
public sealed class BattleUIGameOver : BaseDialogCtrl
{
    public enum SHOW_MODE { OPEN, CLOSE, FAILED_CLOSE }

    const int MostDigits = 6;
    const int BeyondScreen = 8;
    const string Texts = "BATTLE_TEXT_CONTINUE_";

    [Wired] Text m_DialogCaption = null!, m_GameOverTitle = null!, m_Description = null!, m_GoldBoxNum = null!,
        m_BronzeBoxNum = null!, m_GoldCoinNum = null!, m_SilverCoinNum = null!, m_ReturnButtonText = null!;
    [Wired] Text m_ContinueSilverButtonText = null!, m_DisableContinueSilverButtonText = null!,
        m_ContinueGoldButtonText = null!, m_DisableContinueGoldButtonText = null!;
    [Wired] public ButtonCtrl m_GameOverReturnButton = null!, m_GameOverContinueSilver = null!, m_GameOverContinueGold = null!, m_GameOverFailedClose = null!;
    [Wired] public SimpleButtonCtrl m_GameOverFailedCloseScreen = null!;
    [Wired] Animator m_GameOverWindowAnim = null!, m_GameOverFailedAnim = null!;
    [Wired] Node m_GrayOutSilverButton = null!, m_GrayOutGoldButton = null!;
    /// <summary>The button for gold, and how it looks to somebody whom it leads to the shop.</summary>
    [Wired] Sprite m_GoldReady = null!, m_GoldShort = null!;
    /// <summary>They darken the whole of a long screen, not only its safe part.</summary>
    [Wired] Image m_BlackImage = null!;
    [Wired] Node m_FailedBackRectTransform = null!;

    /// <summary>
    /// Set by CLOSE and cleared by the other modes. Without it Update would switch off a window
    /// that has just been opened, since IsCloseEnd also holds while the animator still rests in
    /// StartLoop.
    /// </summary>
    bool isLeaving;

    /// <summary>
    /// A node that is off counts as closed without its animator being asked.
    /// </summary>
    public bool IsCloseEnd => !Node.Active || m_GameOverWindowAnim.RestsIn("CloseLoop") || m_GameOverWindowAnim.RestsIn("StartLoop");
    /// <summary>
    /// Being in the state is not enough: a normalized time of 0.5 is half way through the clip, and
    /// 1 means that it has run to its end.
    /// </summary>
    public bool IsFinishedFailedAnim => m_GameOverFailedAnim.RestsIn("Failed") && m_GameOverFailedAnim.State.NormalizedTime >= 1f;
    public bool IsFailedEndEnd => m_GameOverFailedAnim.RestsIn("EndLoop");

    protected override void Awake()
    {
        base.Awake();
        // Open reads the battle's instance, so outside a battle the dialog removes itself.
        if (SQ_BattleCtrl.Instance == null)
            Destroy(Node);
    }

    protected override void Start()
    {
        if (!SVO.IsIphoneX())
            return;
        ResetCanvasBounds.ResetRectTransformToScreenSize(m_BlackImage.Node, BeyondScreen);
        ResetCanvasBounds.ResetRectTransformToScreenSize(m_FailedBackRectTransform, BeyondScreen);
    }

    /// <summary>The night behind the question goes with it, also when the others have won meanwhile.</summary>
    protected override void Update()
    {
        if (isLeaving && IsCloseEnd)
            Node.Active = false;
    }

    public void ShowMissionFailed() => m_GameOverFailedAnim.SetTrigger("Open");
    public void ShowMissionFailedEnd() => m_GameOverFailedAnim.SetTrigger("End");

    public void ShowGameOver(SHOW_MODE mode)
    {
        isLeaving = mode == SHOW_MODE.CLOSE;
        switch (mode)
        {
            case SHOW_MODE.OPEN: Open(); break;
            case SHOW_MODE.CLOSE: m_GameOverWindowAnim.SetTrigger("Close"); break;
            // Whoever gives up, or has no try left, comes here without having been asked.
            case SHOW_MODE.FAILED_CLOSE:
                // Open, which otherwise switches the node on, has not run on this path, so it
                // happens here before the trigger.
                Node.Active = true;
                m_GameOverWindowAnim.SetTrigger("Failed");
                break;
        }
    }

    void Open()
    {
        var quest = SVO.battle_quest!;
        var record = SVO.m_QuestRegisterBattleVO;
        // A limit of 3 with 1 continue used leaves 2.
        var left = quest.ContinueLimitNum - record.m_QuestContinue;
        var (silver, gold) = (SVO.gold_shop.GetCostSilver(GoldShopListVO.CATEGORY.CONTINUE_GAME), SVO.gold_shop.GetCost(GoldShopListVO.CATEGORY.CONTINUE_GAME));
        // With 3 of 3 used, left is 0 and the question becomes a closing title, unless the quest
        // has no limit.
        var isOver = left == 0 && !quest.UnlimitedContinue;
        m_DialogCaption.Value = Words("CAPTION");
        // With 2 tries left the title is TITLE1 with the 2, TITLE3 with both prices, then TITLE2.
        // On a quest without limit whose count is below 1, TITLE1 is dropped and the prices come
        // first.
        m_GameOverTitle.Value = isOver ? Format("TITLE2_END", left)
            : (left >= 1 ? Format("TITLE1", left) + "\n" : "") + Format("TITLE3", silver, gold) + "\n" + Words("TITLE2");
        m_Description.Value = Words("DESC");
        m_GoldBoxNum.Value = CountBoxes(static drop => drop.IsGold);
        m_BronzeBoxNum.Value = CountBoxes(static drop => drop.IsBronze);
        m_GoldCoinNum.Value = SVO.user_data.gold_coin.ToStringNumberDigit(MostDigits);
        m_SilverCoinNum.Value = SVO.user_data.silver_coin.ToStringNumberDigit(MostDigits);
        m_ReturnButtonText.Value = Words("BUTTON_RETIRE");
        m_ContinueSilverButtonText.Value = m_DisableContinueSilverButtonText.Value = Words("BUTTON_CONTINUE_SILVER");
        m_ContinueGoldButtonText.Value = m_DisableContinueGoldButtonText.Value = Words("BUTTON_CONTINUE_GOLD");
        Node.Active = true;
        // Alone, whoever has too few gold coins is led to the shop.
        m_GameOverContinueGold.SetImageSprite(SVO.user_data.gold_coin < gold ? m_GoldShort : m_GoldReady);
        // In a room too little gold takes the button away, while alone it can still be pressed and
        // differs only in its sprite.
        if (SQ_BattleCtrl.Instance!.IsCoop && SVO.user_data.gold_coin < gold)
            GrayOut(m_GameOverContinueGold, m_GrayOutGoldButton);
        // Silver needs both a try and the full price: at a price of 5, 4 coins gray it out and 5
        // do not.
        if (isOver || SVO.user_data.silver_coin < silver)
            GrayOut(m_GameOverContinueSilver, m_GrayOutSilverButton);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        m_GameOverWindowAnim.SetTrigger("Open");
    }

    /// <summary>
    /// The button's whole node goes off and the gray one takes its place, so it is more than a
    /// change of color.
    /// </summary>
    static void GrayOut(ButtonCtrl button, Node gray) => (button.Node.Active, gray.Active) = (false, true);
    static string Words([TextKey("BATTLE_TEXT_CONTINUE_")] string key) => text_mast_Proxy.Get_string(Texts + key);
    static string Format([TextKey("BATTLE_TEXT_CONTINUE_")] string key, params object[] values) => text_mast_Proxy.Format(Texts + key, values);

    /// <summary>Treasures that would be left behind.</summary>
    internal static string CountBoxes(Func<DropVO, bool> isCounted) =>
        string.Create(CultureInfo.InvariantCulture, $"×{SVO.m_QuestRegisterBattleVO.m_Drop.Count(isCounted)}");
}
