/*
 * Writes the details of the player in SVO.friend_data into the texts of a profile window. The data
 * must be there before Init is called, and it is read once, so another player needs another Init.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Who another player is, in short.</summary>
public sealed class QuestHelperUserInfoCtrl : Component
{
    [Wired] Text m_UserName = null!, m_BaseName = null!, m_UserID = null!, m_PlayerLv = null!, m_HasChara = null!, m_HasEquip = null!;
    [Wired] Text m_FollowNum = null!, m_FollowerNum = null!, m_LastLogin = null!, m_Profile = null!;

    public void Init()
    {
        var player = SVO.friend_data;
        m_UserName.Value = player.user_name;
        m_BaseName.Value = player.user_base;
        m_Profile.Value = player.user_profile;
        // The shared long type lets the id and the smaller counts go through one
        // culture-independent conversion.
        foreach (var (text, value) in ((Text,
            long)[])[(m_UserID, player.user_id), (m_PlayerLv, player.rank), (m_HasChara, player.curr_chara_cnt), (m_HasEquip, player.curr_accessory_cnt),
                (m_FollowNum, player.curr_follow_cnt), (m_FollowerNum, player.curr_follower_cnt)])
            text.Value = value.ToString(CultureInfo.InvariantCulture);
        // Both times are in milliseconds; their difference is how long ago he last played.
        m_LastLogin.Value = TimeUtil.GetLoginTimeString(TimeSpan.FromMilliseconds(TimeUtil.GetNowUnixTimeStamp() - player.last_play_time));
    }
}
