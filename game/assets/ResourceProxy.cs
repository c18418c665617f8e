/*
 * Sends a list request through a proxy and turns the rows under one key of the answer into typed
 * objects.
 */
namespace Tomoshibi;

/// <summary>Asks the server which pictures and contents it has to offer.</summary>
public static partial class ResourceProxy
{
    public static readonly BaseProxy m_LoadingImageList = new();

    public static void LoadingImageList(Action<List<WebAssetImageVO>> callback) =>
        Call(m_LoadingImageList, "LoadingImageList", "loading_resource", AnswerReader.Read<WebAssetImageVO>, callback);

    static void Call<T>(BaseProxy proxy, string api, string key, Func<Dictionary<string, object?>, T> read, Action<List<T>> callback) =>
        proxy.Call(api, [], data =>
        {
            // A null answer is read as an empty one. The callback comes before the flag, so
            // whoever waits for the flag finds the list delivered. A failure raises only the flag.
            callback([.. DictionaryUtil.GetObjects(data ?? [], key).Select(read)]);
            proxy.m_callback_task_finish = true;
        }, _ => proxy.m_callback_task_finish = true);
}
