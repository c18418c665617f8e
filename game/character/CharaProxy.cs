namespace Tomoshibi;

public static partial class CharaProxy
{
    public static void SaveCharaSortVO(SortableCharaListType type) { }
}
