/*
 * Lets the player choose how lists of players are sorted and filtered, and sorts such lists. Init
 * takes the scene and binds the buttons; OpenSortDialog must come after it, copies the scene's
 * settings into m_EditingFollowSortVO and shows them. A tap on a box or on reset goes through
 * Check, which changes that copy and redraws the ticks. The enter button writes the copy back and
 * calls changed if something differs, while the back and close buttons drop it. SortList is static
 * and needs no open dialog.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>
/// How the lists of players are sorted, and whether they show those whom the player leaves alone. It changes a copy until the player decides.
/// </summary>
public sealed class FollowSortDialogCtrl : BaseUI
{
    /// <summary>
    /// The numbers are what m_SortKind holds and also the places of the check boxes, so their order
    /// must match the captions in Init.
    /// </summary>
    public enum SortType
    {
        PlayerLv,
        FavoriteCharaLv,
        LastLogin,
        FollowRegistationOrder,
        Max,
        Non,
    }

    public enum SwitchViewType
    {
        BlockList,
        Max,
        Non,
    }

    [Wired] Text m_SortSelectorTitle = null!, m_DisplaySelectorTitle = null!;
    [Wired] FollowSortCheckBoxButton[] m_SortCheckBoxButtons = [], m_SwitchViewCheckBoxButtons = [];
    [Wired] ButtonCtrl m_BackModal = null!, m_CloseButton = null!, m_ResetButton = null!, m_EnterButton = null!;
    [Wired] Node m_FollowRegistationOrder = null!;

    SQ_FollowCtrl m_SQ_FollowCtrl = null!;
    FollowSortVO m_EditingFollowSortVO = new();

    protected override Action BackKey => OnClickDialogBackButtonCallback;

    /// <param name="changed">Called when the player has decided on something else than before.</param>
    public void Init(SQ_FollowCtrl scene, Action changed)
    {
        m_SQ_FollowCtrl = scene;
        // Only what is there can rest closed, and the list waits for that.
        Node.Active = true;
        m_SortSelectorTitle.Value = text_mast_Proxy.Get_string("FOLLOW_SORT_KIND");
        m_DisplaySelectorTitle.Value = text_mast_Proxy.Get_string("FOLLOW_DISPLAY_ON/OFF");
        // Four captions for the boxes by place; a fifth box would run past their end.
        var captions = SQ_PresentBoxCtrl.Texts("PLAYER_LEVEL", "FOLLOW_FAVORITE_CHARA_LV", "FOLLOW_LAST_LOGIN_TIME", "FOLLOW_REGISTASION_ORDER");
        for (var i = 0; i < m_SortCheckBoxButtons.Length; i++)
        {
            // Each turn needs a variable of its own: a lambda that used i would see its value
            // after the loop, and every box would choose the same kind.
            var type = (SortType)i;
            m_SortCheckBoxButtons[i].SetOnPointerClickCallback(() => Check(() => SetSelectSortCheckBoxActive(type)), captions[i]);
        }
        m_SwitchViewCheckBoxButtons[0].SetOnPointerClickCallback(() => Check(() => SetSelectSwitchViewCheckBoxActive(SwitchViewType.BlockList)),
            text_mast_Proxy.Get_string("FOLLOW_DISPLAY_BLACKLIST_RAGISTRATION"));
        m_BackModal.SetOnPointerClickCallback(OnClickDialogBackButtonCallback);
        m_CloseButton.SetOnPointerClickCallback(OnClickDialogBackButtonCallback);
        m_ResetButton.SetOnPointerClickCallback(() => Check(ResetEditingSortVO));
        m_EnterButton.SetOnPointerClickCallback(OnClickDialogEnterButtonCallback);

        void OnClickDialogEnterButtonCallback()
        {
            // Without this, a tap while the dialog isn't open would play the sound and take the
            // copy over again.
            if (!IsOpen())
                return;
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
            CloseRq(null);
            if (!CopyTempSortVOToSVO())
                changed();
        }
    }

    public void OpenSortDialog()
    {
        // Copy makes a new filter list as well, so flipping a filter can't reach the scene's
        // settings.
        m_EditingFollowSortVO.Copy(m_SQ_FollowCtrl.m_FollowSortVO);
        // The order of following is offered for the four lists that stand before UserID; the
        // search views hide it.
        m_FollowRegistationOrder.Active = m_SQ_FollowCtrl.GetViewTabType() < FollowUICtrl.FollowViewType.UserID;
        SetDisplays();
        OpenRq(null);
    }

    public override void Open()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_SORT_DIALOG_OPEN);
        base.Open();
    }

    /// <summary>Takes the player's choice over.</summary>
    /// <returns>True when nothing has changed.</returns>
    public bool CopyTempSortVOToSVO()
    {
        var settings = m_SQ_FollowCtrl.m_FollowSortVO;
        // The comparison must come before Copy, for afterwards both would be alike and changed
        // would not run.
        var isSame = m_EditingFollowSortVO.m_SortKind == settings.m_SortKind && m_EditingFollowSortVO.m_SortOrderMode == settings.m_SortOrderMode
            && m_EditingFollowSortVO.m_ViewFilter.SequenceEqual(settings.m_ViewFilter);
        settings.Copy(m_EditingFollowSortVO);
        return isSame;
    }

    /// <summary>A sorted copy. Players who are alike go by their numbers; an unknown kind leaves the order as it is.</summary>
    public static List<FollowDataVO> SortList(FollowSortVO followSortVO, List<FollowDataVO> targetList)
    {
        // Max, Non or a stored number outside the enum gives no key, and the caller gets an
        // unsorted copy.
        Func<FollowDataVO, long>? key = (SortType)followSortVO.m_SortKind switch
        {
            SortType.PlayerLv => static player => player.rank,
            SortType.FavoriteCharaLv => static player => player.favorite_chara.level,
            SortType.LastLogin => static player => player.last_login_dt,
            SortType.FollowRegistationOrder => static player => player.follow_dt,
            _ => null,
        };
        if (key is null)
            return [.. targetList];
        // Ties turn round with the order: two players of level 5 with the numbers 1 and 2 come as
        // 1, 2 ascending and as 2, 1 descending, however they came in.
        return followSortVO.m_SortOrderMode == (int)FollowSortVO.FollowSort_Order.ASCENDING
            ? [.. targetList.OrderBy(key).ThenBy(static player => player.user_id)]
            : [.. targetList.OrderByDescending(key).ThenByDescending(static player => player.user_id)];
    }

    void SetDisplays()
    {
        // At most one box is ticked, the one whose place equals the kind; choosing another unticks
        // the first.
        for (var i = 0; i < m_SortCheckBoxButtons.Length; i++)
            m_SortCheckBoxButtons[i].ChangeButtonCheck(i == m_EditingFollowSortVO.m_SortKind);
        m_SwitchViewCheckBoxButtons[0].ChangeButtonCheck(m_EditingFollowSortVO.m_ViewFilter[0]);
    }

    /// <summary>
    /// The ticks are redrawn from the copy after the change, so the change itself has to touch
    /// nothing but data.
    /// </summary>
    void Check(Action change)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_SORT_CHECKBOX);
        change();
        SetDisplays();
    }

    void SetSelectSortCheckBoxActive(SortType type) => m_EditingFollowSortVO.m_SortKind = (int)type;
    /// <summary>
    /// Exclusive or with true flips the flag, so shown becomes hidden and hidden shown.
    /// </summary>
    void SetSelectSwitchViewCheckBoxActive(SwitchViewType type) => m_EditingFollowSortVO.m_ViewFilter[(int)type] ^= true;
    /// <summary>
    /// A new object means kind 0, descending, blocked players shown; the scene keeps its settings
    /// until the enter button.
    /// </summary>
    void ResetEditingSortVO() => m_EditingFollowSortVO = new();

    void OnClickDialogBackButtonCallback()
    {
        if (!IsOpen())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_SORT_DIALOG_CLOSE);
        CloseRq(null);
    }
}
