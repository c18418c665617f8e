using System.Collections;

namespace Tomoshibi;

/// <summary>
/// The way from the first frame into the game without its screens, for whoever enters a scene directly.
/// What goes wrong is told as anywhere else, and ends at the title.
/// </summary>
static class ScreenlessLogIn
{
    /// <summary>What every scene finds: the platform, and the texts and sounds that ship with the program.</summary>
    public static IEnumerator Begin()
    {
        MemberProxy.LoadServerDefine();
        SVO.SetDefault();
        PGpgsUtil.ActivateGpgs();
        SQ_IntroCtrl.LoadEventCallback();
        while (!OutGameUtility.ChangeGlimmetInitialized() || GlimmetAdMessageReciever.Instance == null)
            yield return null;
        ExcelMasterUtil.mfLoadInternalAll();
        while (!SA.m_Adx2Manager.IsInitialized)
            yield return null;
        SA.m_SoundManagerCtrl.LoadCommonSoundAsync();
        while (!ExcelMasterUtil.mfIsLoadInternalAllFinish() || SA.m_SoundManagerCtrl.m_IsLoading)
            yield return null;
    }

    /// <summary>As after the title: the server knows the player.</summary>
    public static IEnumerator LogIn()
    {
        yield return Call(CommonProxy.GetStaticData, CommonProxy.m_GetStaticData);
        OutGameUtility.LoadUUIDAndSalt();
        yield return Ask(GlimmetAPIProxy.GetPlayerStatus_Call, static answer => SVO.user_id = DictionaryUtil.GetInt(answer, "player_id"));
        if (SVO.user_id == 0)
            yield return Ask(static (answered, refused) => GlimmetAPIProxy.CreatePlayer_Call(null, true, answered, refused),
                static answer => SVO.user_id = DictionaryUtil.GetInt(answer, "player_id"));
        yield return Ask(GlimmetAPIProxy.GetLinkagePlayerToken_Call, SQ_GameStartCtrl.TakeToken);
        if (string.IsNullOrEmpty(SVO.uuid))
            yield return Call(AuthProxy.CreateUUID_Call, AuthProxy.m_CreateUUID);
        else
        {
            yield return Call(AuthProxy.CreateSession_Call, AuthProxy.m_CreateSession);
            yield return Call(AuthProxy.UpdateGlimmetToken_Call, AuthProxy.m_UpdateGlimmetToken);
        }
        yield return Call(MemberProxy.GetUserData, MemberProxy.m_GetUserData);
    }

    /// <summary>As after the data load, with content that is on the device already.</summary>
    public static IEnumerator LoadContent()
    {
        SA.m_AssetBundleManager.mfUpdateAssetVersion();
        do
            yield return null;
        while (!SA.m_AssetBundleManager.mfIsStandby());
        SA.m_AssetBundleManager.mfRunQueueDownload();
        ExcelMasterUtil.mfLoadAll();
        while (!ExcelMasterUtil.mfIsLoadAllFinish())
        {
            if (ExcelMasterUtil.IsLoadAllFailed())
                throw new InvalidDataException("Master tables are missing.");
            yield return null;
        }
        SA.m_SoundManagerCtrl.LoadExternalSe(false);
        SA.m_SoundManagerCtrl.LoadExternalBgm();
        SA.m_SoundManagerCtrl.LoadExternalOutgameSe(false);
        CharaProxy.CompleteFavorite();
        yield return SA.m_ResidentResourceManager.LoadAll(0);
        SA.m_CommonMenuCtrl.Init();
    }

    /// <summary>As after the login bonus.</summary>
    public static IEnumerator TakeLoginBonus()
    {
        if (!OutGameUtility.IsNeedDailyLoginAPI())
            yield break;
        yield return Call(MemberProxy.DailyLogin, MemberProxy.m_DailyLogin);
        OutGameUtility.NoteDailyLogin();
    }

    /// <summary>Makes a call and waits for its answer.</summary>
    public static IEnumerator Call(Action call, BaseProxy slot)
    {
        call();
        while (slot.GetStatusCode() == BaseProxy.STATUS_NONE)
            yield return null;
        if (slot.GetStatusCode() == BaseProxy.STATUS_ERROR)
            yield return Fail(slot.GetErrorCode());
    }

    static IEnumerator Ask(Action<GlimmetAPIProxy.Answered, GlimmetAPIProxy.Refused> call, Action<Dictionary<string, object?>> answered)
    {
        var code = "";
        var isOver = false;
        call(answer =>
        {
            answered(answer ?? []);
            isOver = true;
        }, error =>
        {
            code = error.ErrorCode;
            isOver = true;
        });
        while (!isOver)
            yield return null;
        if (code.Length > 0)
            yield return Fail(code);
    }

    static IEnumerator Fail(string code)
    {
        SA.m_APIErrorDialogCtrl.OpenErrorDialog(code, static _ => SA.m_SQManager.ReturnTitle(), "", true);
        while (true)
            yield return null;
    }
}
