/*
 * Shows one person after another turning into a soul item without closing in between. Each gets a
 * Setup and a RequestUpdate; OpenRq comes before the first update and CloseRq after the last.
 * These requests only set flags, and Update fires the matching animator trigger once the animator
 * rests in a loop that allows it.
 */
namespace Tomoshibi;

/// <summary>Somebody came who can't rise any higher, and becomes a wick. Stays open for several, each of whom is set up and then asked for.</summary>
public sealed class CharaSoulDialogCtrl : BaseDialogCtrl
{
    const float CHARA_SOUL_SE_PLAY_WAIT_TIME = 0.3f, FadeTime = 0.45f;
    static readonly Color BG_BLACK_COLOR = Color.FromBytes(0, 0, 0, 200), BG_CLEAR_COLOR = Color.FromBytes(0, 0, 0, 0);

    [Wired] Animator m_Animator = null!;
    [Wired] Image m_ItemImage = null!;
    [Wired] Text m_MessageText = null!;
    [Wired] Image m_Fade = null!;
    [Wired] ButtonCtrl m_NextButton = null!;
    [Wired] Image m_BottomFadeImage = null!;

    readonly ShadeFade fade = new(FadeTime);
    bool m_OpenRq, m_CloseRq, m_UpdateItemRq, m_IsFirstOpen;
    Action? m_CalleBackAfterOpening, m_CalleBackAfterCloseing;

    /// <summary>
    /// Covers only the time before the first update lands. After that the animator rests in
    /// UpdateLoop, so a check for being shown has to ask IsUpdateItem too.
    /// </summary>
    public bool IsOpen() => m_Animator == null || m_Animator.RestsIn("OpenLoop");
    public bool IsUpdateItem() => m_Animator == null || m_Animator.RestsIn("UpdateLoop");
    /// <summary>
    /// Without an animator this is false, while the two checks above are true.
    /// </summary>
    public bool IsClose() => m_Animator != null && m_Animator.RestsIn("CloseLoop");
    public void Open() => m_Animator.SetTrigger("Open");
    public void Close() => m_Animator.SetTrigger("Close");
    public void SetButtonCallBack(Action? onClick) => m_NextButton.SetOnPointerClickCallback(onClick);
    public void SetBGFade(bool isFadeIn) => fade.Begin(m_Fade, isFadeIn ? BG_BLACK_COLOR : BG_CLEAR_COLOR);
    public static void PlayGetCharaSoulSE() => SA.m_SoundManagerCtrl.PlaySE(OutGameConst.CharaGetDialogSE, 1f, 1f);

    protected override void Awake()
    {
        base.Awake();
        if (!SVO.IsIphoneX())
            return;
        m_BottomFadeImage.Node.OffsetMin += CommonCanvasCtrl.IPHONEX_OFFSET_MIN;
        m_BottomFadeImage.Node.OffsetMax += CommonCanvasCtrl.IPHONEX_OFFSET_MAX;
    }

    /// <param name="onComplete">Runs at once; the icon comes when it has loaded.</param>
    public void Setup(CharaRewardVO reward, Action? onComplete)
    {
        onComplete?.Invoke();
        if (chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(reward.chara_id) is not { } row)
        {
            // Without master data, general words stand in for the person and the item, and the
            // icon stays as it was.
            m_MessageText.Value = text_mast_Proxy.Format("CHARA_RANK_UP_SOUL",
                text_mast_Proxy.Get_string("CHARACTER_TITLE"), text_mast_Proxy.Get_string("ACCESSORY_SORT_ITEM"));
            return;
        }
        // UR gives the special soul, any other rarity the ordinary one. Icon and text key are
        // chosen together so that they agree.
        var (item, name) = row.rarity == (uint)RarityType.UR ? (OutGameConst.charaSpecialSoulID, "CHARA_UR_SOUL") : (OutGameConst.charaSoulID, "CHARA_SR_SOUL");
        m_MessageText.Value = text_mast_Proxy.Format("CHARA_RANK_UP_SOUL", row.chara_name, text_mast_Proxy.Get_string(name));
        ResourceUtil.LoadItemIconSprite(item, picture =>
        {
            // When no picture comes, the icon already there stays.
            if (this != null && picture is not null)
                m_ItemImage.Sprite = picture;
        }, "", true);
    }

    public void OpenRq(Action? a_CalleBackAfterOpening)
    {
        (m_OpenRq, m_CloseRq, m_IsFirstOpen) = (true, false, true);
        // Runs right after the Open trigger is fired, not when the opening animation is over. Wait
        // for IsOpen to know that.
        m_CalleBackAfterOpening = a_CalleBackAfterOpening;
        // The delay counts from this request, not from the trigger.
        CallLater(PlayGetCharaSoulSE, CHARA_SOUL_SE_PLAY_WAIT_TIME);
    }

    public void CloseRq(Action? a_CalleBackAfterCloseing)
    {
        (m_OpenRq, m_CloseRq) = (false, true);
        // Likewise runs when Close is triggered; IsClose tells when the dialog is gone. Opening
        // and closing requests cancel each other, so the last one wins.
        m_CalleBackAfterCloseing = a_CalleBackAfterCloseing;
    }

    /// <summary>The next one, who has been set up.</summary>
    public void RequestUpdate() => m_UpdateItemRq = true;

    protected override void Update()
    {
        fade.Step(m_Fade);
        if (m_OpenRq && IsClose())
        {
            Open();
            m_OpenRq = false;
            m_CalleBackAfterOpening?.Invoke();
        }
        // Both resting states count, since the dialog may close with or without an update having
        // been shown.
        if (m_CloseRq && (IsOpen() || IsUpdateItem()))
        {
            Close();
            m_CloseRq = false;
            m_CalleBackAfterCloseing?.Invoke();
        }
        // A request made during a movement is kept until the animator rests. Several made before
        // then count as one, so the owner has to wait between people.
        if (!m_UpdateItemRq || !IsUpdateItem() && !IsOpen())
            return;
        m_Animator.SetTrigger("Update");
        // The first one sounds with the opening.
        if (!m_IsFirstOpen)
            CallLater(PlayGetCharaSoulSE, CHARA_SOUL_SE_PLAY_WAIT_TIME);
        // For three people the sound is asked for three times: by OpenRq for the first, whose
        // update stays silent, then by the second and third updates.
        m_IsFirstOpen = m_UpdateItemRq = false;
    }
}
