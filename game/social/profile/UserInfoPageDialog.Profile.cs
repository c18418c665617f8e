/*
 * Fills the notebook with the data of the player himself or of another. Create decides whose it
 * is, switches the parts that only one of the two needs, and hands over to ShowOwn or ShowOther,
 * which read from SVO. Both go through ShowFavorites, which loads the large picture and reports
 * once when it is there. SetFollowState changes the other player's relation after a request and
 * redraws what depends on it. Awake must have run before Create, as it makes mainPicture.
 */
using System.Globalization;

namespace Tomoshibi;

// Whose notebook it is, and how he and the player stand to each other.
public sealed partial class UserInfoPageDialog
{
    /// <summary>
    /// Each value has its case in SetFollowState; one added without a case would redraw the
    /// relation without changing it.
    /// </summary>
    public enum FollowAction
    {
        Follow,
        Block,
        Unfollow,
        Unblock,
        PvpFollow,
        PvpUnfollow,
    }

    /// <summary>The two marks of a rank.</summary>
    public struct RankIcon
    {
        public Image left, right;
    }

    [Wired] Image m_CharaImage = null!, m_FollowIconImage = null!, m_PvpFollowIconImage = null!,
        m_ExpGauge = null!, m_FollowIcon = null!, m_PvpFollowIcon = null!, m_AwardIconImage = null!;
    [Wired] Node m_LoadingIcon = null!, m_LastLoginParent = null!, m_FollowButtonsParent = null!,
        m_LastLoginNumberParentObject = null!, m_ExpGaugeParentObject = null!, m_FollowIconParentObject = null!;
    [Wired] Text m_UserIDText = null!, m_LastLoginNumberText = null!, m_UserLevelText = null!, m_HaveCharasText = null!,
        m_HaveSkillsText = null!, m_HaveEquipsText = null!, m_FollowText = null!, m_FollowerText = null!;
    [Wired] Text m_UserID = null!, m_UserLevel = null!, m_LastLoginNumber = null!,
        m_ExpUpToNextLevel = null!, m_AwardName = null!, m_AwardDesc = null!, m_AwardListButtonText = null!;
    [Wired] ButtonCtrl m_RecordButton = null!, m_FollowButton = null!, m_PvpFollowButton = null!, m_BlockButton = null!, m_UnFollowButton = null!,
        m_PvpUnFollowButton = null!, m_UnBlockButton = null!, m_SetMainFavoriteButton = null!, m_AwardListButtonCtrl = null!;
    [Wired] UserInfoFavoritePageCtrl m_FavoritePageCtrl = null!;
    [Wired] UserInfoPageRecordWindow m_UserInfoPageRecordWindow = null!;
    /// <summary>By <see cref="eFollowType"/>.</summary>
    [Wired] Sprite[] m_FollowSprites = [], m_PvpFollowSprites = [];
    [Wired] Sprite m_EnableRankIconSprite = null!, m_DisableRankIconSprite = null!;

    FavoritePicture mainPicture = null!;
    /// <summary>
    /// Waits for the large picture after Create, and is null again once it has been called.
    /// </summary>
    Action? m_OnComplete;

    /// <summary>
    /// False from the start of a load. MakeAwardIcon doesn't set it when the icon arrives, so that
    /// falls to the loaded callback.
    /// </summary>
    public bool IsFinishAwardIconLoad { get; set; }
    public Image AwardIconImage => m_AwardIconImage;
    public ButtonCtrl RecordButton => m_RecordButton;
    public ButtonCtrl followButton => m_FollowButton;
    public ButtonCtrl pvpFollowButton => m_PvpFollowButton;
    public ButtonCtrl blockButton => m_BlockButton;
    public ButtonCtrl unFollowButton => m_UnFollowButton;
    public ButtonCtrl pvpUnFollowButton => m_PvpUnFollowButton;
    public ButtonCtrl unBlockButton => m_UnBlockButton;
    public UserInfoFavoritePageCtrl FavoritePage => m_FavoritePageCtrl;
    public ButtonCtrl SetMainFavoriteButton => m_SetMainFavoriteButton;
    public ButtonCtrl AwardListButton => m_AwardListButtonCtrl;

    /// <param name="userId">-1 is the player himself; another's profile stands in <see cref="SVO.friend_data"/>.</param>
    /// <param name="onComplete">The large picture is there.</param>
    /// <param name="hasFollowButtons">Another player can be followed and blocked here.</param>
    public void Create(long userId, string profile, Action? onComplete, bool hasFollowButtons)
    {
        // Stored before anything is loaded, since the picture's callback takes it from here.
        m_OnComplete = onComplete;
        // Comes before SetButtonActive and the filling, which reach only places that have been
        // made.
        m_FavoritePageCtrl.CreateContent();
        // The id only tells own from other. Another player's data is taken from SVO.friend_data
        // whatever the id, so the caller must have filled it with the right player.
        var isOwn = userId == -1 || userId == SVO.user_data.user_id;
        m_FavoritePageCtrl.SetButtonActive(isOwn);
        m_SetMainFavoriteButton.Node.Active = isOwn;
        m_UserNameChangeButton.Node.Active = m_ProfileChangeButton.Node.Active = isOwn;
        m_ExpGaugeParentObject.Active = isOwn;
        m_LastLoginParent.Active = m_LastLoginNumberParentObject.Active = m_FollowIconParentObject.Active = !isOwn;
        m_FollowIconImage.Node.Active = m_PvpFollowIconImage.Node.Active = !isOwn;
        // Nobody follows or blocks himself, so the wish for the buttons counts only on another's
        // page.
        m_FollowButtonsParent.Active = !isOwn && hasFollowButtons;
        m_ProfileText.Value = profile;
        // The own page ends here. Another's page goes on to widen the profile text by mirroring
        // its left offset: an OffsetMin.X of 20 gives an OffsetMax.X of -20.
        if (isOwn)
        {
            ShowOwn(SVO.user_data);
            return;
        }
        // Without a pen beside them, the words have the whole line.
        m_ProfileText.Node.OffsetMax = m_ProfileText.Node.OffsetMax with { X = -m_ProfileText.Node.OffsetMin.X };
        ShowOther(SVO.friend_data);
    }

    /// <summary>
    /// Can be called again after the player has changed his favourites; it draws them anew and
    /// leaves the rest of the page alone.
    /// </summary>
    public void UpdateMyFavoriteCharaProfile() => ShowFavorites(SVO.user_data.favorite);
    public void ShowMemberRecordData(MemberRecordVO record) => m_UserInfoPageRecordWindow.SetUp(record);

    public void MakeAwardIcon(string? awardId, Action<Sprite?, string> loaded)
    {
        // Without an award there is nothing to wait for, so this is true at once and loaded isn't
        // called.
        IsFinishAwardIconLoad = awardId.IsNullOrNullStringOrEmpty();
        if (!awardId.IsNullOrNullStringOrEmpty())
            ResourceUtil.LoadAwardIconImage(awardId, loaded);
    }

    public void SetRankUpIcons(RankIcon icon, int rank)
    {
        // Rank 1 leaves both marks dim, rank 2 lights the left one and rank 3 both. Any other rank
        // leaves the sprites as they are. The struct is a copy, but its images are the real ones.
        if (rank is not (>= 1 and <= 3))
            return;
        icon.left.Sprite = rank >= 2 ? m_EnableRankIconSprite : m_DisableRankIconSprite;
        icon.right.Sprite = rank == 3 ? m_EnableRankIconSprite : m_DisableRankIconSprite;
    }

    /// <summary>In the largest unit that it fills.</summary>
    public static int GetLastLoginTime(TimeSpan time) =>
        time.Days != 0 ? time.Days : time.Hours != 0 ? time.Hours : time.Minutes != 0 ? time.Minutes : time.Seconds;

    public void SetFollowState(FollowAction action)
    {
        var player = SVO.friend_data;
        // Must be read before the switch, as the calls there change the relation.
        var followed = player.relation & FriendDataVO.RELATION_FOLLOW;
        switch (action)
        {
            case FollowAction.Follow: player.SetFollow(); break;
            case FollowAction.Block: player.SetBlock(); break;
            case FollowAction.Unfollow: player.SetUnfollow(); break;
            case FollowAction.Unblock: player.SetUnblock(); break;
            case FollowAction.PvpFollow: player.SetPvpFollow(); break;
            case FollowAction.PvpUnfollow: player.SetPvpUnfollow(); break;
        }
        // The player is one of his followers, too.
        player.curr_follower_cnt += (player.relation & FriendDataVO.RELATION_FOLLOW) - followed;
        // The count above moves by the change in the follow bit and not by the action, so a follow
        // that ends through a block is counted too. It relies on RELATION_FOLLOW being 1: from 10
        // followers a new follow makes 11, a lost one 9, and an unchanged bit leaves 10.
        m_FollowerText.Value = Number(player.curr_follower_cnt);
        ShowRelation(player);
    }

    void ShowOwn(UserDataVO player)
    {
        UpdateMyFavoriteCharaProfile();
        ShowName(player.user_uqid, player.user_name, player.rank);
        ShowExp(player.exp, player.exp_table);
        m_HaveCharasText.Value = Number(player.curr_chara_cnt);
        m_HaveSkillsText.Value = OutOf(player.curr_skl_accessory_cnt, player.max_skl_accessory_cnt);
        m_HaveEquipsText.Value = OutOf(player.curr_equ_accessory_cnt, player.max_equ_accessory_cnt);
        m_FollowText.Value = OutOf(player.curr_follow_cnt, player.max_follow_cnt);
        m_FollowerText.Value = Number(player.curr_follower_cnt);
        SetAwardDataTextFromAwardID(player.award_id);
    }

    void ShowOther(FriendDataVO player)
    {
        ShowFavorites(player.favorite);
        ShowName(player.user_uqid, player.user_name, player.rank);
        // The difference is taken as milliseconds, so both times must be in that unit: 7,200,000
        // is two hours.
        m_LastLoginNumberText.Value = m_LastLoginNumber.Value =
            TimeUtil.GetLoginTimeString(TimeSpan.FromMilliseconds(TimeUtil.GetNowUnixTimeStamp() - player.last_login_dt));
        m_HaveCharasText.Value = Number(player.curr_chara_cnt);
        // The upper limits for another player stand in fields with other names than in UserDataVO.
        m_HaveSkillsText.Value = OutOf(player.curr_skl_accessory_cnt, player.max_skl_accessory_cnt_limit);
        m_HaveEquipsText.Value = OutOf(player.curr_equ_accessory_cnt, player.max_equ_accessory_cnt_limit);
        m_FollowText.Value = OutOf(player.curr_follow_cnt, player.max_follow_cnt);
        m_FollowerText.Value = Number(player.curr_follower_cnt);
        ShowRelation(player);
        SetAwardDataTextFromAwardID(player.award_id);
    }

    void ShowFavorites(FavoriteVO favorites)
    {
        var main = favorites.GetCharaVO(FavoriteCharaIndex.MAIN, isProxy: false);
        // Done before the picture is shown, and skipped when no main favourite is set.
        main?.GetClientMaster();
        m_FavoritePageCtrl.ContentUpdate(favorites);
        mainPicture.Show(main, () =>
        {
            // Taken out before it is called, so a later redraw of the favourites doesn't report
            // again to whoever called Create.
            var complete = m_OnComplete;
            m_OnComplete = null;
            complete?.Invoke();
        });
    }

    void ShowName(string id, string name, int rank)
    {
        // The id, the level and the name each stand in two labels, which have to be kept alike.
        m_UserIDText.Value = m_UserID.Value = id;
        m_UserLevelText.Value = m_UserLevel.Value = Number(rank);
        SetUsername(name);
    }

    void ShowExp(long exp, List<long> table)
    {
        // The table begins with the bounds of the present level. With fewer than two entries there
        // is no next level to show: the text is hidden and the gauge stays full.
        m_ExpUpToNextLevel.Node.Active = table.Count > 1;
        m_ExpGauge.FillAmount = 1f;
        if (table is not [var begin, var end, ..])
            return;
        m_ExpUpToNextLevel.Value = text_mast_Proxy.Format("CHARACTER_INFO_BOARD_NEXT_LEVEL_LABEL", end - exp);
        // With bounds 100 and 300 and 150 points, 150 are still missing and the gauge stands at 50
        // / 200 = 0.25. The cast comes before the division, which would otherwise cut the fraction
        // off.
        m_ExpGauge.FillAmount = (float)(exp - begin) / (end - begin);
    }

    void SetAwardDataTextFromAwardID(string? awardId)
    {
        // With no award or an unknown id the labels keep what they have, which at first is the
        // "not set" text from Awake.
        if (awardId.IsNullOrNullStringOrEmpty() || award_mast_proxy.Get_award_mast_VO_From_Id(awardId) is not { } award)
            return;
        m_AwardName.Value = award.award_name;
        m_AwardDesc.Value = award.description;
    }

    void ShowRelation(FriendDataVO player)
    {
        SetFollowButtonActive(player.GetFollowType());
        SetPvpFollowButtonActive(player.GetPvpFollowType());
    }

    void SetFollowButtonActive(eFollowType type)
    {
        Mark(m_FollowSprites, type, m_FollowIconImage, m_FollowIcon);
        // A type out of range changes the marks above but leaves the buttons as they were.
        if (type is < eFollowType.Non or >= eFollowType.Max)
            return;
        // Rests on the order of eFollowType: every type from NonBlock up to Max counts as blocked.
        // Following and blocking are separate, so FollowBlock shows the buttons to unfollow and to
        // unblock.
        var isBlocked = type >= eFollowType.NonBlock;
        m_UnFollowButton.Node.Active = IsFollowed(type);
        m_FollowButton.Node.Active = !IsFollowed(type);
        m_UnBlockButton.Node.Active = isBlocked;
        m_BlockButton.Node.Active = !isBlocked;
    }

    /// <summary>
    /// Works like SetFollowButtonActive without the block buttons, since a block is shown there for
    /// both relations.
    /// </summary>
    void SetPvpFollowButtonActive(eFollowType type)
    {
        Mark(m_PvpFollowSprites, type, m_PvpFollowIconImage, m_PvpFollowIcon);
        if (type is < eFollowType.Non or >= eFollowType.Max)
            return;
        m_PvpUnFollowButton.Node.Active = IsFollowed(type);
        m_PvpFollowButton.Node.Active = !IsFollowed(type);
    }

    /// <summary>
    /// True only when the player himself follows. Types not named here count as not followed and
    /// offer the follow button.
    /// </summary>
    static bool IsFollowed(eFollowType type) =>
        type is eFollowType.Follow or eFollowType.MutualFollow or eFollowType.FollowBlock or eFollowType.MutualFollowBlock;

    /// <summary>Whoever is blocked twice over has no mark.</summary>
    static void Mark(Sprite[] sprites, eFollowType type, params Image[] marks)
    {
        foreach (var mark in marks)
        {
            // A number with no sprite in the array gives null, and the mark is switched off
            // instead of showing an empty image.
            mark.Sprite = sprites.ElementAtOrDefault((int)type);
            mark.Enabled = mark.Sprite is not null;
        }
    }

    static string Number(int value) => value.ToString(CultureInfo.InvariantCulture);
    static string OutOf(int count, int most) => text_mast_Proxy.Format("USER_INFO_NUMBER_PERCENTAGE", count, most);
}
