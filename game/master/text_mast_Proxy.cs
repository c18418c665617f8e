using System.Globalization;

namespace Tomoshibi;

/// <summary>The texts of the menus and battle screens.</summary>
public sealed class text_mast_Proxy : SingletonProxy<text_mast_Proxy, text_mast_VOs, text_mast_VO>
{
    static readonly BaseDebug s_Debug = new();

    protected override string KeyOf(text_mast_VO row) => row.id;

    /// <summary>Null when no row has it, or the table is not loaded.</summary>
    internal static string? FindText(string a_id) => Find(a_id)?.text_ja.ToCorrectLine();

    /// <summary>The id itself when no row has it; empty while the table is not loaded.</summary>
    public static string Get_string([TextKey] string a_id)
    {
        if (singletonInstance is null)
            return "";
        if (Find(a_id) is { } row)
            return row.text_ja.ToCorrectLine();

        s_Debug.LogError("text not found:" + a_id);
        return a_id;
    }

    /// <summary>With the values in its gaps.</summary>
    public static string Format([TextKey] string a_id, params object?[] values) => string.Format(CultureInfo.InvariantCulture, Get_string(a_id), values);
}
