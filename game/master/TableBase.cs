namespace Tomoshibi;

/// <summary>A list of pairs that can be asked by key; the map is made when it is first asked for.</summary>
public class TableBase<TKey, TValue, Type>
    where TKey : notnull
    where Type : KeyAndValue<TKey, TValue>
{
    public List<Type> m_List = [];

    Dictionary<TKey, TValue>? m_table;

    public List<Type> GetList() => m_List;
    public Dictionary<TKey, TValue> GetTable() => m_table ??= ConvertListToDictionary(m_List);

    static Dictionary<TKey, TValue> ConvertListToDictionary(List<Type> list) => list.ToDictionary(static pair => pair.Key, static pair => pair.Value);
}
