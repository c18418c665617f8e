namespace Tomoshibi;

/// <summary>The types that share a place of the filter.</summary>
public class CharaSortFilterType
{
    public string id = "";
    public List<string> types = [];
}
