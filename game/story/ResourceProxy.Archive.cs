/*
 * Requests the archive's entries through Call, handing it the constructor that turns answer data
 * into ArchiveContentVO objects.
 */
namespace Tomoshibi;

public static partial class ResourceProxy
{
    public static readonly BaseProxy m_ArchiveContentsList = new();

    public static void ArchiveContentsList(Action<List<ArchiveContentVO>> callback) =>
        Call(m_ArchiveContentsList, "ArchiveContentsList", "picture_book_resource", static data => new ArchiveContentVO(data), callback);
}
