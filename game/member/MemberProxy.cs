/*
 * Sends the requests about the player's account, profile and tutorial, and writes their answers
 * into SVO. Each request has its own BaseProxy, whose Ask takes the call's name, its parameters
 * and a reader that gets the answer; some calls add callbacks for success and failure. Short
 * answers are read on the spot, longer ones by the Deserialize methods. Results are not returned,
 * so callers find them in SVO once the answer has come.
 */
namespace Tomoshibi;

/// <summary>The player's account and profile, and those of others.</summary>
public static partial class MemberProxy
{
    /// <summary>Stands for the player's own record.</summary>
    public const long Self = -1;

    public static readonly BaseProxy m_GetUserData = new();
    public static readonly BaseProxy m_GetFriendData = new();
    public static readonly BaseProxy m_SetName = new();
    public static readonly BaseProxy m_SetBase = new();
    public static readonly BaseProxy m_SetProfile = new();
    public static readonly BaseProxy m_MemberRecordData = new();
    public static readonly BaseProxy m_TutorialProgress = new();
    public static readonly BaseProxy m_GetTutorialSkipReward = new();
    public static readonly BaseProxy m_SNSLinkProxy = new();
    public static readonly BaseProxy m_GetMypage = new();

    public static void GetUserData() => m_GetUserData.Ask("GetUserData", [], GetUserDataDeserialize);
    public static void GetFriendData(long lUserID) => m_GetFriendData.Ask("GetFriendData", new() { ["user_id"] = lUserID }, FriendDataDeserialize);

    /// <summary>
    /// The name is taken from the answer and not from the argument, so the screens show what the
    /// server stored. It goes to three objects that each keep a copy; base and profile do the same.
    /// </summary>
    public static void SetName(string a_UserName) => m_SetName.Ask("SetName", new() { ["user_name"] = a_UserName }, static data =>
        SVO.m_UserInfoPageData.user_name = SVO.m_UserInfoViewData.user_name = SVO.user_data.user_name = DictionaryUtil.GetString(data, "user_name"));

    public static void SetBase(string a_UserBase) => m_SetBase.Ask("SetBase", new() { ["user_base"] = a_UserBase }, static data =>
        SVO.m_UserInfoPageData.user_base = SVO.m_UserInfoViewData.user_base = SVO.user_data.user_base = DictionaryUtil.GetString(data, "user_base"));

    public static void SetProfile(string a_UserProfile) => m_SetProfile.Ask("SetProfile", new() { ["user_profile"] = a_UserProfile }, static data =>
        SVO.m_UserInfoPageData.user_profile = SVO.m_UserInfoViewData.user_profile =
            SVO.user_data.user_profile = DictionaryUtil.GetString(data, "user_profile"));

    /// <summary>
    /// Self sends no user_id at all, so -1 never goes out as an id.
    /// </summary>
    public static void GetMemberRecordData(long lUserID)
    {
        Log.Info("戦績開始");
        m_MemberRecordData.Ask("Record", lUserID == Self ? [] : new() { ["user_id"] = lUserID }, static data =>
        {
            Log.Info("戦績成功");
            // The record is replaced only here, so after a failed request the last one stays.
            SVO.m_MemberRecord = AnswerReader.Read<MemberRecordVO>(data);
        }, failed: static () => Log.Info("戦績失敗"));
    }

    public static void TutorialProgress(int a_Category, int a_Status, Action<bool>? callbackResult = null)
    {
        // Reported as the request is made, without waiting for its answer, and only for the end of
        // the battle category.
        if (a_Category == (int)TutorialManager.CATEGORY.BATTLE && a_Status == (int)TutorialStatus.TUTORIAL_END)
            InstallAttribution.Track(OutGameConst.adjustEventKey_Tutorial);
        m_TutorialProgress.Ask("TutorialProgress", new() { ["tutorial_category"] = a_Category, ["tutorial_status"] = a_Status }, static data =>
        {
            // Category and status come from the answer, so the progress changes only when the
            // server has replied.
            SVO.user_data.tutorial_progress[DictionaryUtil.GetInt(data, "tutorial_category")] = DictionaryUtil.GetInt(data, "tutorial_status");
            // The info page gets the player's dictionary again, so that both show the same
            // progress.
            SVO.m_UserInfoPageData.tutorial_progress = SVO.user_data.tutorial_progress;
        }, () => callbackResult?.Invoke(true), () => callbackResult?.Invoke(false));
    }

    public static void GetTutorialSkipReward() => m_GetTutorialSkipReward.Ask("GetTutorialSkipReward", [], static data =>
    {
        // Emptied only once an answer is there; until then the old rewards stay.
        SVO.m_TutorialRewardList.Clear();
        // The answer names its own reward lists and their order: "a", "b" reads the list under "a"
        // first, then the one under "b".
        foreach (var name in DictionaryUtil.GetListString(data, "reward_order"))
            SVO.m_TutorialRewardList.AddRange(ItemBoxProxy.DeserializeRewardList(data, name));
    });

    /// <summary>1 Twitter, 2 LINE.</summary>
    public static void SNSLinkCall(int snsType) => m_SNSLinkProxy.Ask("SNSLink", new() { ["sns_type"] = snsType }, static _ => { });

    /// <summary>
    /// One answer serves two readers: the page itself, and the shop banners that come along with
    /// it.
    /// </summary>
    public static void GetMypageData() => m_GetMypage.Ask("Mypage", [], static data =>
    {
        MypageDeserialize(data);
        ShopProxy.DeserializeShopBanners(data);
    });

    /// <summary>
    /// Passes the answer on to ItemBoxProxy; both the answer and the result may be null.
    /// </summary>
    public static MandateVO? DeserializeMandateVO(Dictionary<string, object?>? a_response) => ItemBoxProxy.DeserializeMandateVO(a_response);
    /// <summary>
    /// Sets the type directly, without a request.
    /// </summary>
    public static void LoadServerDefine() => SVO.server_define_type = ServerDefineType.Live;
}
