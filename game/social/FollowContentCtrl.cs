/*
 * Fills one row with a player's level, name, title, last login and follow state, and slides it in
 * and out. UpdateInfo may be called again for another player, as rows are reused; the face is
 * loaded afterwards, and an answer that comes too late is dropped. The slide is driven by Update
 * and exists only after Awake.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>One player of a list.</summary>
public sealed class FollowContentCtrl : Component
{
    [Wired] Animator m_Animator = null!;
    [Wired] ButtonCtrl m_ContentButton = null!;
    [Wired] Text m_CharaLv = null!, m_UserName = null!, m_UserLv = null!, m_Explain = null!, m_LastLoginDay = null!;
    [Wired] Image m_CharaImage = null!, m_FollowStateImage = null!;
    [Wired] Node m_LoadingImage = null!, m_Balloon = null!;
    /// <summary>By <see cref="eFollowType"/>.</summary>
    [Wired] Sprite[] m_FollowTypeSprite = [], m_PvpFollowTypeSprite = [];
    [Wired] AwardDisplayCtrl m_AwardDisplayCtrl = null!;

    PanelSwitch slide = null!;
    /// <summary>
    /// The id of the player in the row, set before LoadFace, which compares it when the picture
    /// arrives.
    /// </summary>
    long shown;

    protected override void Awake() => slide = new(m_Animator, "SlideInLoop", "SlideOutLoop");
    protected override void Update() => slide.Serve("SlideIn", "SlideOut");

    public void SlideInRq() => slide.OpenRq();
    public void SlideOutRq() => slide.CloseRq();
    public bool IsSlideIn() => slide.IsOpen;
    /// <summary>
    /// A hidden row counts as slid out, whatever its animation says.
    /// </summary>
    public bool IsSlideOut() => !Node.Active || slide.IsClose;

    /// <summary>Simply there.</summary>
    public void SetAnimationToSlideInLoop()
    {
        slide.Forget();
        if (slide.IsClose)
            m_Animator.Play("SlideInLoop");
    }

    public void UpdateInfo(FollowUICtrl.SearchFollowTabType followType, FollowDataVO player, Action<long>? buttonCallback)
    {
        shown = player.user_id;
        m_CharaLv.Value = player.favorite_chara.level.ToString(CultureInfo.InvariantCulture);
        m_UserName.Value = player.user_name;
        m_UserLv.Value = player.rank.ToString(CultureInfo.InvariantCulture);
        m_Explain.Value = player.user_profile;
        m_Balloon.Active = player.user_profile.Length > 0;
        m_LastLoginDay.Value = TimeUtil.GetLoginTimeStringForFollowContent(-TimeUtil.GetRemainTimeFromServerTime(player.last_login_dt));
        // A follow type without a sprite gives null, and the image is then switched off.
        m_FollowStateImage.Sprite = (followType == FollowUICtrl.SearchFollowTabType.PvpFollow ? m_PvpFollowTypeSprite : m_FollowTypeSprite)
            .ElementAtOrDefault((int)player.GetFollowType());
        m_FollowStateImage.Enabled = m_FollowStateImage.Sprite is not null;
        m_ContentButton.SetOnPointerClickCallback(() => buttonCallback?.Invoke(player.user_id));
        // Shown first, because Init hides the badge again for an unknown title; the other way
        // round it would reappear.
        m_AwardDisplayCtrl.SetActive(!player.award_id.IsNullOrNullStringOrEmpty());
        if (!player.award_id.IsNullOrNullStringOrEmpty())
            m_AwardDisplayCtrl.Init(player.award_id!);
        LoadFace(player.favorite_chara);
    }

    void LoadFace(CharaVO favorite)
    {
        // If the face of player 7 arrives when the row shows 9, it is ignored, and the loading
        // image stays for 9's own.
        var player = shown;
        m_CharaImage.Enabled = false;
        m_LoadingImage.Active = true;
        // Without a costume the character's own id stands in for the costume's.
        ResourceUtil.LoadCharaFaceImage(favorite.chara_id, favorite.costume_id.IsNullOrNullStringOrEmpty() ? favorite.chara_id : favorite.costume_id, face =>
        {
            // The row may show another player by now.
            if (this == null || shown != player)
                return;
            m_LoadingImage.Active = false;
            m_CharaImage.Sprite = face is null ? null : new(face);
            m_CharaImage.Enabled = face is not null;
        });
    }
}
