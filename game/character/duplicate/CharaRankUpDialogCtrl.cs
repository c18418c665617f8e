/*
 * Shows a person's rank before and after, with picture and a message naming the level for the new
 * rank. The owner gives a button callback, calls Setup, waits for its onComplete, and then calls
 * OpenRq and later CloseRq. Update moves the shade, and where a fade is wanted its end starts the
 * real opening or closing, so neither happens unless Update runs.
 */
namespace Tomoshibi;

/// <summary>Somebody came who is there already, and the one who is there rises in rank. One after another, each set up anew.</summary>
public sealed class CharaRankUpDialogCtrl : BaseUI
{
    const float m_ChangeColorTime = 0.45f;
    /// <summary>
    /// Alpha 200 of 255 covers about 78 percent. Both colours are black, so a fade between them
    /// changes only the opacity.
    /// </summary>
    static readonly Color BG_BLACK_COLOR = Color.FromBytes(0, 0, 0, 200), BG_CLEAR_COLOR = Color.FromBytes(0, 0, 0, 0);

    /// <summary>The two marks of a rank.</summary>
    public struct RankIcon
    {
        public Image left, right;
    }

    [Wired] Image m_CharaImage = null!;
    [Wired] Text m_MessageText = null!;
    [Wired] RankIcon m_beforeRank, m_afterRank;
    [Wired] ButtonCtrl m_NextButton = null!;
    [Wired] Sprite? m_EnableRankIconSprite, m_DisableRankIconSprite;
    [Wired(Optional = true)] Sprite? m_Spacer;
    [Wired] Image m_Fade = null!;
    [Wired] Node m_ButtomGradation = null!;

    readonly ShadeFade fade = new(m_ChangeColorTime);
    Action? m_OnNextButtonCallback;
    bool m_IsOpenCompleteRq;

    protected override void Awake()
    {
        base.Awake();
        if (!SVO.IsIphoneX())
            return;
        var lower = CommonCanvasCtrl.IPHONEX_OFFSET_MIN.Y;
        // Height and position change by the same amount: if lower is -60, the gradation grows by
        // 60 and moves down by 60.
        m_ButtomGradation.SizeDelta = new(CommonCanvasCtrl.IPHONEX_MESSAGE_WIDTH, m_ButtomGradation.SizeDelta.Y - lower);
        m_ButtomGradation.AnchoredPosition += new Vector2(0f, lower);
    }

    protected override void Update()
    {
        base.Update();
        // The shade stands still while IsAnimate reports movement.
        if (!IsAnimate())
            fade.Step(m_Fade);
        if (!m_IsOpenCompleteRq || !IsOpen())
            return;
        // CloseRq takes the handler off the button; this puts the stored one back once the dialog
        // is open again.
        m_NextButton.SetOnPointerClickCallback(m_OnNextButtonCallback);
        m_IsOpenCompleteRq = false;
    }

    public override void AllDestroyGameObjectAndCtrl() => m_EnableRankIconSprite = m_DisableRankIconSprite = m_Spacer = null;

    /// <param name="onComplete">The picture is there, and the dialog may open.</param>
    public void Setup(CharaRewardVO reward, Action? onComplete)
    {
        SetRankUpIcons(m_beforeRank, reward.chara_rank_before);
        SetRankUpIcons(m_afterRank, reward.chara_rank_after);
        if (chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(reward.chara_id) is not { } row)
        {
            // Without master data the dialog still completes, with no text and the spacer, so an
            // owner waiting for onComplete can go on.
            m_MessageText.Value = "";
            Show(m_Spacer);
            return;
        }
        // Each rank above the first adds lv_per_maxlimit: with lv_default 40, 5 per rank and a new
        // rank of 3, the message says 40 + 2 * 5 = 50.
        m_MessageText.Value = text_mast_Proxy.Format("CHARACTER_REVISE_RANKUP_MESSAGE", row.lv_default + (reward.chara_rank_after - 1) * row.lv_per_maxlimit);
        // The costume of the player's own copy decides the picture. With no such copy or no
        // costume, the person's id serves instead.
        var worn = CharaVO.SerchFrom_chara_id(row.chara_id)?.costume_id;
        ResourceUtil.LoadBustupCharaImage(row.chara_id, string.IsNullOrEmpty(worn) ? row.chara_id : worn, picture =>
        {
            if (this != null)
                Show(picture is null ? m_Spacer : OutGameUtility.GetSpriteFromTexture(picture));
        });

        void Show(Sprite? picture)
        {
            m_CharaImage.Sprite = picture;
            // The spacer is optional, so picture can be null; the image is then switched off
            // rather than left on without a sprite.
            m_CharaImage.Enabled = picture is not null;
            onComplete?.Invoke();
        }
    }

    public void SetButtonCallBack(Action? onClick)
    {
        m_OnNextButtonCallback = onClick;
        m_NextButton.SetOnPointerClickCallback(onClick);
    }

    /// <param name="isFadeIn">Everything behind goes dark first, and the dialog sounds when it opens.</param>
    public void OpenRq(bool isFadeIn)
    {
        m_IsOpenCompleteRq = true;
        // With a fade, the opening is the fade's final callback. Without one, the shade heads for
        // clear while the dialog opens at once and silently.
        fade.Begin(m_Fade, isFadeIn ? BG_BLACK_COLOR : BG_CLEAR_COLOR,
            isFadeIn ? () => OpenRq(static () => SA.m_SoundManagerCtrl.PlaySE(OutGameConst.CharaGetDialogSE, 1f, 1f)) : null);
        if (!isFadeIn)
            OpenRq(null);
    }

    /// <param name="isFadeIn">Another dialog follows, and it stays dark behind.</param>
    public void CloseRq(bool isFadeIn)
    {
        // Taps stop counting as soon as closing is asked for, even while the shade still moves.
        m_NextButton.SetOnPointerClickCallback(null);
        fade.Begin(m_Fade, isFadeIn ? BG_BLACK_COLOR : BG_CLEAR_COLOR, isFadeIn ? () => CloseRq(null) : null);
        if (!isFadeIn)
            CloseRq(null);
    }

    public void SetRankUpIcons(RankIcon icon, int rank)
    {
        // Rank 1 lights neither mark, 2 the left, 3 both. Another rank leaves the marks of the
        // last Setup standing.
        if (rank is not (>= 1 and <= 3))
            return;
        icon.left.Sprite = rank >= 2 ? m_EnableRankIconSprite : m_DisableRankIconSprite;
        icon.right.Sprite = rank == 3 ? m_EnableRankIconSprite : m_DisableRankIconSprite;
    }
}
