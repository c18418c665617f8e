/*
 * Loads a picture by address, closes the one that is open and opens the new one once the animator
 * is in its CloseLoop state. Each LoadImage starts its own routine, and _url holds the latest
 * address asked for, so that an older routine can finish its download without showing anything.
 * Downloads wait until Activate has been called; pictures already fetched do not.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Shows pictures by address, one after the other, and keeps all it has fetched until it goes.</summary>
public sealed class WebImage : Component
{
    const float LongestWait = 30f;

    [Wired] Image _image = null!;
    [Wired] Animator _pictureAnimator = null!;

    readonly Dictionary<string, Sprite> _spriteDictionary = [];
    bool _activate, _isError, _isReady;
    /// <summary>
    /// Counts Open triggers not yet matched by a Close, so that Close is not set when nothing has
    /// been opened.
    /// </summary>
    int _open;
    string _url = "";

    /// <summary>A picture is shown, or could not be had.</summary>
    public bool IsReady() => _isReady;
    public bool IsError() => _isError;
    public bool IsClosed() => _pictureAnimator.State.Name == "CloseLoop";
    public bool IsClosing() => _pictureAnimator.State.Name == "Close";

    /// <summary>Downloads begin.</summary>
    public void Activate() => _activate = true;

    public void LoadImage(string url) => StartRoutine(Load(url));

    IEnumerator Load(string url)
    {
        _isError = _isReady = false;
        _url = url;
        if (_open > 0)
        {
            _pictureAnimator.SetTrigger("Close");
            _open--;
        }

        if (!_spriteDictionary.TryGetValue(url, out var sprite))
        {
            while (!_activate)
                yield return null;
            HttpAnswer? answer = null;
            Http.Get(url, LongestWait, got => answer = got);
            while (answer is null)
                yield return null;
            var texture = answer.Error is null ? Texture.Decode(answer.Body) : null;
            if (texture is null)
            {
                LogError($"{url}: {answer.Error ?? "no picture"}");
                // A failed request that has been overtaken only logs; the flags belong to the
                // latest address.
                if (_url == url)
                    _isError = _isReady = true;
                yield break;
            }
            _spriteDictionary[url] = sprite = new(texture, pivot: Vector2.Zero);
        }

        // Another picture may be wanted by now, or this one was wanted twice.
        while (_url == url && !IsClosed())
            yield return null;
        // When one address is asked for twice, the first routine to get here sets _isReady and the
        // other shows nothing.
        if (_url == url && !_isReady)
            SetImage(sprite);
    }

    void SetImage(Sprite sprite)
    {
        _image.Sprite = sprite;
        _isReady = true;
        _pictureAnimator.SetTrigger("Open");
        _open++;
    }

    static void LogError(string log) => global::Tomoshibi.Engine.Log.Warning(log);

    protected override void OnDestroy()
    {
        _image.Sprite = null;
        _spriteDictionary.Clear();
    }
}
