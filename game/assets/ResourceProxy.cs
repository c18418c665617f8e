namespace Tomoshibi;

/// <summary>Asks the server which pictures and contents it has to offer.</summary>
public static class ResourceProxy
{
    public static readonly BaseProxy m_LoadingImageList = new();
    public static readonly BaseProxy m_ArchiveContentsList = new();

    public static void LoadingImageList(Action<List<WebAssetImageVO>> callback) =>
        Call(m_LoadingImageList, "LoadingImageList", "loading_resource", AnswerReader.Read<WebAssetImageVO>, callback);

    public static void ArchiveContentsList(Action<List<ArchiveContentVO>> callback) =>
        Call(m_ArchiveContentsList, "ArchiveContentsList", "picture_book_resource", static data => new ArchiveContentVO(data), callback);

    static void Call<T>(BaseProxy proxy, string api, string key, Func<Dictionary<string, object?>, T> read, Action<List<T>> callback) => proxy.Call(api, [], data =>
    {
        callback([.. DictionaryUtil.GetObjects(data ?? [], key).Select(read)]);
        proxy.m_callback_task_finish = true;
    }, _ => proxy.m_callback_task_finish = true);
}
