using System.Collections;

namespace Tomoshibi;

/// <summary>
/// Brings every asset by its kind and id. Each loader answers exactly once, on the main thread, with null for what is missing;
/// what is at hand already is answered before the loader returns.
/// </summary>
public static partial class ResourceUtil
{
    /// <summary>What the pool has is taken from there, whatever <paramref name="isPool"/> says.</summary>
    static void LoadPooled(string key, AssetRule rule, string id, Action<Sprite?> callbackLoadFinished, bool isPool)
    {
        var pool = SA.poolDictionaryCtrl;
        if (pool.ContainsSprite(key))
        {
            var item = pool.GetSprite(key);
            item.IncrementLife();
            callbackLoadFinished(item.poolItem as Sprite);
            return;
        }
        LoadSprite(rule, sprite =>
        {
            callbackLoadFinished(sprite);
            if (isPool && sprite is not null)
                pool.AddSprite(key, new(sprite));
        }, id);
    }

    static void LoadSprite(AssetRule rule, Action<Sprite?>? callbackLoadFinished, params ReadOnlySpan<object?> ids) =>
        Load<Texture>(rule, texture => callbackLoadFinished?.Invoke(WholeOf(texture)), ids);

    static Sprite? WholeOf(Texture? texture) => texture is null ? null : new(texture) { Name = texture.Name };

    static void Load<T>(AssetRule rule, Action<T?>? callbackLoadFinished, params ReadOnlySpan<object?> ids) where T : class =>
        Load(rule.BundlePath(ids), rule.AssetName(ids), callbackLoadFinished);

    /// <summary>A picture is unpacked on another thread from the moment it is here, so that its first drawing does not hold up the frame.</summary>
    static void Load<T>(string bundle, string asset, Action<T?>? callbackLoadFinished) where T : class =>
        SA.m_AssetBundleManager.mfAssetLoadAny<T>(bundle, asset, loaded =>
        {
            if (loaded is Texture texture && Window.IsOpen)
                _ = Jobs.Run(texture.Prepare);
            callbackLoadFinished?.Invoke(loaded);
        }, true);

    /// <summary>A table by its asset name, such as "item_mast_VOs".</summary>
    public static void LoadExcelMasterAny<T>(string sName, Action<T?>? callbackLoadFinished) where T : class =>
        Load(AssetRules.Table, callbackLoadFinished, sName);

    /// <summary>From the program itself.</summary>
    public static IEnumerator DummyDelayLoad<T>(string path, Action<T?> callBack) where T : class
    {
        var loading = Resources.LoadLater<T>(path);
        yield return loading;
        callBack(loading.Result);
    }

    public static void LoadUIPrefab(string assetPath, Action<Node?> callbackLoadFinished) =>
        SA.m_SQManager.StartRoutine(DummyDelayLoad(assetPath, callbackLoadFinished));
    public static void LoadPrefab(string assetPath, Action<Node?> callbackLoadFinished) => LoadUIPrefab(assetPath, callbackLoadFinished);

    public static void LoadHonor(string honorId, Action<Texture?> callbackLoadFinished) =>
        SA.m_CommonCanvasCtrl.StartRoutine(DummyDelayLoad("AssetBundle/user_info_page/honor/" + honorId, callbackLoadFinished));

    /// <summary>Ends what <see cref="LoadHonor"/> began, without an answer.</summary>
    public static void StopLoadAsync() => SA.m_CommonCanvasCtrl.StopRoutine(nameof(DummyDelayLoad));

    /// <summary>A copy in the present scene.</summary>
    public static Node? LoadCommonBGPrefab() => Resources.Load<Node>("CommonUI/CommonBGPrefab") is { } template ? Node.Copy(template) : null;
}
