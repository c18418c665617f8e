/*
 * Call sends the whole envelope as one encrypted form field, and TextOf reduces each outcome to
 * the single string the callback gets.
 */
using System.Text;

namespace Tomoshibi;

/// <summary>Carries one request: encrypts the envelope, posts it, and hands on the answer's plain text or the error's.</summary>
public sealed class APICallCtrl(string url)
{
    readonly PravostCrypt m_pCrypt = new();

    public HttpRequest? Call(Dictionary<string, object?> post, Action<string> callback)
    {
        // Here the callback runs before Call returns, and there is no request to hold.
        if (string.IsNullOrEmpty(url))
        {
            callback("URL is disabled.");
            return null;
        }

        var field = new KeyValuePair<string, string>("data", m_pCrypt.EnCrypt(JSONUtil.Stringify(post)));
        return Http.PostForm(url, [field], SVO.m_TimeoutSec, answer => callback(TextOf(answer)));
    }

    string TextOf(HttpAnswer answer)
    {
        if (answer.Error is null)
            return m_pCrypt.Decrypt(Encoding.UTF8.GetString(answer.Body));
        // A timeout becomes JSON with a status code; other errors pass as plain text.
        return answer.Error == Http.TimedOut
            ? JSONUtil.Stringify(new Dictionary<string, object?> { ["status"] = APIErrorDialogCtrl.ERROR_CODE_TIMEOUT })
            : answer.Error;
    }
}
