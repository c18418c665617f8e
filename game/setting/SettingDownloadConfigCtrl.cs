/*
 * Fills the row that offers the full download and hides it when everything is already there. The
 * check runs only in Init, so a download that finishes later hides the row at the next Init.
 */
namespace Tomoshibi;

/// <summary>Offers to fetch all content at once, until that has been done.</summary>
public sealed class SettingDownloadConfigCtrl : Component
{
    [Wired] Text m_Title = null!;
    [Wired] Text m_Message = null!;
    [Wired] ButtonCtrl m_Button = null!;

    public void Init(Action callbackDownload)
    {
        m_Title.Value = text_mast_Proxy.Get_string("DOWNLOAD_SETTING_TITLE");
        m_Message.Value = text_mast_Proxy.Get_string("DOWNLOAD_SETTING_MESSAGE");
        m_Button.SetOnPointerClickCallback(callbackDownload, text_mast_Proxy.Get_string("DOWNLOAD_SETTING_BUTTON"));
        Node.Active = !IsAllDownloaded;
    }

    /// <summary>
    /// Needs both the flag at 2 and one of the two finished states. A flag that was never stored
    /// counts as 2, so then the zip status alone decides.
    /// </summary>
    static bool IsAllDownloaded => PlayerPrefsEx.GetInt(OutGameConst.flag_IsDownloadAll, 2) == 2
        && PlayerPrefsEx.GetInt(AssetBundleConst._STR_BASEASSETZIPSTATUS, 0) is ZipDownloadStatus.STATUS_DOWNLOAD_FINISHED
            or ZipDownloadStatus.STATUS_TOTAL_DOWNLOAD_FINISHED;
}
