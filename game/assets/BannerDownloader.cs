/*
 * Delivers a sprite for a URL from the first source that has it: the shared cache, the saved file,
 * then the network. DownloadBanner is a coroutine that must run to its end, because the callbacks
 * stacked in the cache are answered by its call to Complete, or else by a change of scene.
 * DownloadAndSaveBanner does the network part and can also be used alone, just to store a file.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>
/// Turns the address of a picture into a sprite. A picture that the device has is never fetched again: the server gives a changed one another name.
/// </summary>
public sealed class BannerDownloader
{
    readonly BannerDownloaderCache m_Cache = new();

    /// <summary>
    /// TEXTURE_ERROR covers an empty body, bytes that don't decode, and a failed write when there
    /// is no sprite to hand over.
    /// </summary>
    public enum RESULT_CODE { SUCCESS, WWW_ERROR, TEXTURE_ERROR }

    public BannerDownloaderCache Cache => m_Cache;

    public void OnChangeSQ() => m_Cache.OnChangeSQ();

    public IEnumerator DownloadBanner(string id, string? url, string saveImageDirectoryPath,
        BannerDownloaderCache.CACHE_MODE cacheMode, Action<Sprite?, string?, string?> loadEndCallback)
    {
        if (url.IsNullOrNullStringOrEmpty())
        {
            loadEndCallback(null, id, "");
            yield break;
        }
        // True means the callback was answered or queued behind a running load. False means it is
        // now stored as the first waiter, so it must not be called directly below.
        if (m_Cache.CheckCacheAndStackCallback(id, url, cacheMode, loadEndCallback))
            yield break;

        var fileName = OutGameUtility.GetFileName(url);
        Sprite? sprite = null;
        // The sprite is tested right after this call, so a saved picture counts only if the
        // callback has run by then.
        ResourceUtil.LoadServerAssetImage(url, fileName, saveImageDirectoryPath, texture => sprite = texture is null ? null : new(texture));
        var errorString = "";
        if (sprite is null)
        {
            RESULT_CODE? result = null;
            DownloadAndSaveBanner(url, fileName, saveImageDirectoryPath, true, (loaded, code) => (sprite, result) = (loaded, code));
            while (result is null)
                yield return null;
            // Only a failed transfer reports the URL; a bad picture gives a null sprite with an
            // empty error string.
            if (result == RESULT_CODE.WWW_ERROR)
                errorString = url;
        }
        m_Cache.Complete(sprite, id, url, errorString);
        yield return null;
    }

    /// <summary>Without the check, the sprite is null and the file is all that counts.</summary>
    public void DownloadAndSaveBanner(string url, string fileName, string saveImageDirectoryPath,
        bool checksPicture, Action<Sprite?, RESULT_CODE> loadEndCallback) =>
        SA.m_ServerResourceManager.DownloadResourceAsync(url, (answer, error) =>
        {
            // Stays null when checksPicture is false, since decoding is then skipped. With a
            // decoded sprite, a failed write still counts as SUCCESS.
            Sprite? sprite = null;
            if (error != ServerResourceManager.ErrorType.None)
            {
                Log.Warning($"{url}: {error} {answer?.Error}");
                loadEndCallback(null, RESULT_CODE.WWW_ERROR);
            }
            else if (answer!.Body.Length == 0 || (checksPicture && (sprite = Decode(answer.Body)) is null))
            {
                Log.Warning($"{url} is no picture");
                loadEndCallback(null, RESULT_CODE.TEXTURE_ERROR);
            }
            else
                LocalFileManager.WriteLater(saveImageDirectoryPath + "/" + fileName, answer.Body, written =>
                    loadEndCallback(sprite, written || sprite is not null ? RESULT_CODE.SUCCESS : RESULT_CODE.TEXTURE_ERROR));
        });

    static Sprite? Decode(byte[] bytes) => OutGameUtility.GetTexture2DPlaneForWebImage(bytes) is { } texture ? new(texture) : null;
}
