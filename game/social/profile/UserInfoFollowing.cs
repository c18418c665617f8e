/*
 * Carries out follow, block and their opposites, for the ordinary and the PvP relation. Listen
 * ties each button to an INIT mode. Step, which must be called again and again, sends the request
 * in that mode and moves to the LOOP mode, where it waits for the answer. After the answer the
 * dialog updates the player's relation and the mode goes back to CLICK_INIT. Modes that belong to
 * others pass through Step untouched.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_UserInfoPageCtrl;
using static Tomoshibi.UserInfoPageDialog;

namespace Tomoshibi;

/// <summary>The player follows whose notebook he reads, or leaves him in peace.</summary>
sealed class UserInfoFollowing(SceneModes<MODE> mode, PageFrame<MODE> page, UserInfoPageDialog dialog)
{
    /// <summary>Something was asked for here, so lists that show the two need a look.</summary>
    public bool m_IsStateChanged { get; private set; }

    /// <summary>
    /// Read when the request is sent. SetFollowState later changes the same SVO.friend_data, so it
    /// must not be swapped for another player while a call is under way.
    /// </summary>
    static long Target => SVO.friend_data.user_id;

    public void Listen()
    {
        Bind(dialog.followButton, MODE.FOLLOW_API_INIT);
        Bind(dialog.pvpFollowButton, MODE.PVP_FOLLOW_API_INIT);
        Bind(dialog.blockButton, MODE.BLOCK_API_INIT);
        Bind(dialog.unFollowButton, MODE.UNFOLLOW_API_INIT);
        Bind(dialog.pvpUnFollowButton, MODE.PVP_UNFOLLOW_API_INIT);
        Bind(dialog.unBlockButton, MODE.UNBLOCK_API_INIT);
    }

    public void Step()
    {
        // Each INIT mode needs its own LOOP mode, and that LOOP the matching proxy call and
        // action. With a wrong pair the server would do one thing and the dialog show another.
        switch (mode.Now)
        {
            case MODE.FOLLOW_API_INIT: mode.Call(MODE.FOLLOW_API_LOOP, static () => FollowProxy.Follow(Target, SVO.m_FollowBy), MODE.CLICK_INIT); break;
            case MODE.FOLLOW_API_LOOP: Await(FollowProxy.m_Follow, FollowAction.Follow); break;
            case MODE.PVP_FOLLOW_API_INIT:
                mode.Call(MODE.PVP_FOLLOW_API_LOOP, static () => FollowProxy.PvpFollow(Target, SVO.m_FollowBy), MODE.CLICK_INIT);
                break;
            case MODE.PVP_FOLLOW_API_LOOP: Await(FollowProxy.m_PvpFollow, FollowAction.PvpFollow); break;
            case MODE.BLOCK_API_INIT: mode.Call(MODE.BLOCK_API_LOOP, static () => FollowProxy.Block_Call(Target)); break;
            case MODE.BLOCK_API_LOOP: Await(FollowProxy.m_Block, FollowAction.Block); break;
            case MODE.UNFOLLOW_API_INIT: mode.Call(MODE.UNFOLLOW_API_LOOP, static () => FollowProxy.Unfollow_Call(Target)); break;
            case MODE.UNFOLLOW_API_LOOP: Await(FollowProxy.m_Unfollow, FollowAction.Unfollow); break;
            case MODE.PVP_UNFOLLOW_API_INIT: mode.Call(MODE.PVP_UNFOLLOW_API_LOOP, static () => FollowProxy.PvpUnfollow_Call(Target)); break;
            case MODE.PVP_UNFOLLOW_API_LOOP: Await(FollowProxy.m_PvpUnfollow, FollowAction.PvpUnfollow); break;
            case MODE.UNBLOCK_API_INIT: mode.Call(MODE.UNBLOCK_API_LOOP, static () => FollowProxy.Unblock_Call(Target)); break;
            case MODE.UNBLOCK_API_LOOP: Await(FollowProxy.m_Unblock, FollowAction.Unblock); break;
        }
    }

    void Bind(ButtonCtrl button, MODE next) => button.SetOnPointerClickCallback(() => page.Take(COMMON_SE_OK, () =>
    {
        // Set as soon as the request is chosen, not when it succeeds, and not taken back here. It
        // can therefore be true though nothing has changed.
        m_IsStateChanged = true;
        mode.Change(next);
    }));

    void Await(BaseProxy call, FollowAction action) => mode.Await(call, () =>
    {
        // The relation is changed before the mode, so the buttons already fit the new state when
        // clicks are taken again.
        dialog.SetFollowState(action);
        mode.Change(MODE.CLICK_INIT);
    });
}
