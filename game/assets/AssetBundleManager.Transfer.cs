/*
 * Fetches files over the network and opens stored bundles, and gives up on either when it stands
 * still too long. BeginWaiting starts a new question, and each answer compares its number with
 * m_Question, so a late one changes nothing. An answer that counts sets the mode through its
 * callback, and RunSteps goes on from there.
 */
namespace Tomoshibi;

public partial class AssetBundleManager
{
    /// <summary>Transfers have no limit but their silence.</summary>
    const float LONGEST_TRANSFER = 24 * 60 * 60;
    /// <summary>
    /// Progress is compared in whole steps: for a file of 100 MB, one step is about 1000 bytes.
    /// </summary>
    const int PROGRESS_STEPS = 100000;

    HttpRequest? m_WWW;
    Action? m_OnSilence;
    bool m_tWwwIsTimeout, m_tWwwIsNotEnoughFreeSize;
    int m_Progress;
    double m_Progressed;
    /// <summary>Answers to earlier questions count no more.</summary>
    int m_Question;

    void mfLoadFileFromWWW(string url, string fileName, Action<string, enStatus, byte[]?> onFinish)
    {
        BeginWaiting();
        // Copied after BeginWaiting, which raises the number; a copy taken earlier would make the
        // answer look outdated.
        var question = m_Question;
        m_OnSilence = () => onFinish(fileName, enStatus.FAILURE, null);
        m_WWW = Http.Get(AssetBundleConst.ChangePathSeparator(url), LONGEST_TRANSFER, answer =>
        {
            if (question != m_Question)
                return;
            // Cleared before RunSteps, which may begin another transfer and store it here.
            m_WWW = null;
            if (answer.Error is null && Fits(answer.Body.Length))
                onFinish(fileName, enStatus.SUCCESS, answer.Body);
            else
            {
                Log.Warning($"{url}: {answer.Error ?? "no room"}");
                onFinish(fileName, enStatus.FAILURE, null);
            }
            RunSteps();
        });
    }

    void mfLoadAssetBundleFromWWW(string fileName, Action<string, enStatus, byte[]?> onFinish)
    {
        m_Mode = MODE.ABQueus_FindServerData_Loop;
        mfLoadFileFromWWW(AssetBundleConst.Address(AssetBundleConst._STR_S3_ASSETBUNDLE_BASEPATH, m_sAssetVersionName) + "/" + fileName, fileName, onFinish);
    }

    /// <summary>What hasn't been fetched yet is missing, and no trouble.</summary>
    void mfLoadAssetBundleFromLocalTest(string fileName, Action<string, enStatus, Bundle?> onFinish)
    {
        var path = LocalFileManager.getFilePath(AssetBundleConst._STR_ASSETBUNDLE_DIR + "/" + fileName);
        if (!File.Exists(path))
        {
            // Answered at once and without RunSteps, since the calling step is still running.
            onFinish(fileName, enStatus.FAILURE, null);
            return;
        }
        m_Mode = MODE.ABQueus_FindLocalData_Loop;
        BeginWaiting();
        var question = m_Question;
        m_OnSilence = () => onFinish(fileName, enStatus.FAILURE, null);
        var known = m_dcABFList_Local.GetValueOrDefault(m_cABQueue_Cur!.m_sAssetBundleDir)?.mfGetAssetBundleFile(m_cABQueue_Cur.m_sAssetBundleName);
        // A file with no entry in the device's list is opened without a hash check.
        Func<byte[], bool>? check = known is null ? null : stored => IsWhole(stored, known);
        AssetBundleExtensions.CoLoadFromEncryptoFile(path, m_cABQueue_Cur.Prepare, check).Completed += bundle =>
        {
            if (question != m_Question)
                return;
            onFinish(fileName, bundle is null ? enStatus.FAILURE : enStatus.SUCCESS, bundle);
            RunSteps();
        };
    }

    /// <summary>Keeps what was fetched; a failed write counts as a failed fetch.</summary>
    void cbCommonFileDirection(string writePath, byte[] bytes)
    {
        // No new question: the write belongs to the fetch, so a reset or a timeout discards its
        // answer as well.
        var question = m_Question;
        LocalFileManager.WriteLater(writePath, bytes, written =>
        {
            if (question == m_Question)
                cbSaveAssetBundle_Local(written);
        });
    }

    void cbSaveAssetBundle_Local(bool written)
    {
        m_Mode = written ? MODE.ABQueus_FindServerData_UpdateDlList : MODE.ABQueus_FindServerData_Error;
        RunSteps();
    }

    bool Fits(long size)
    {
        // Above zero it is what is lacking: a file of 30 with 20 free lacks 10, and an exact fit
        // passes.
        var missing = StorageUtil.GetMinusFromFreeSize(size);
        if (missing <= 0)
            return true;
        m_tWwwIsNotEnoughFreeSize = true;
        m_ErrorOptionString = $"書き込みに必要な容量 : {StorageUtil.GetStringConvert(missing)}";
        return false;
    }

    void BeginWaiting()
    {
        AbandonAnswers();
        m_tWwwIsTimeout = m_tWwwIsNotEnoughFreeSize = false;
        m_ErrorOptionString = "";
        m_Progress = 0;
        m_Progressed = Clock.RealTime;
    }

    void AbandonAnswers()
    {
        // Raised before Abort, so that an answer given during the abort is already outdated.
        m_Question++;
        m_WWW?.Abort();
        m_WWW = null;
        m_OnSilence = null;
    }

    /// <summary>Gives up on a transfer that has stood still for too long, and on a load that never ends.</summary>
    void WaitAPIResponse()
    {
        // m_OnSilence stays set after an answer has come, so the mode must be asked too.
        if (m_OnSilence is null || !IsAwaitingAnswer)
            return;
        // A load from the device has no request and stays at 0, so its whole time is limited to
        // TIMEOUT_SEC.
        var progress = (int)((m_WWW?.Progress ?? 0f) * PROGRESS_STEPS);
        if (progress > m_Progress)
            (m_Progress, m_Progressed) = (progress, Clock.RealTime);
        if (Clock.RealTime - m_Progressed < AssetBundleConst.TIMEOUT_SEC)
            return;
        // Copied first, because AbandonAnswers clears the field.
        var tell = m_OnSilence;
        AbandonAnswers();
        m_tWwwIsTimeout = true;
        tell();
    }
}
