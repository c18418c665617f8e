namespace Tomoshibi;

/// <summary>A record whose lists in answers are read by a rule of its own.</summary>
public interface IAnsweredInLists<T>
{
    static abstract List<T> ReadList(Dictionary<string, object?> data, string key);
}
