/*
 * Finds error texts by id. Get_string goes through GetById, which logs a missing id, and passes
 * the null on; text that is found runs through ToCorrectLine.
 */
namespace Tomoshibi;

public sealed class internal_app_error_text_Proxy : BuiltInProxy<internal_app_error_text_Proxy, app_error_text_mast_VOs, app_error_text_mast_VO>
{
    static readonly BaseDebug s_Debug = new();

    public static app_error_text_mast_VOs? Get_error_text_mast_VOs() => Asset;

    protected override string KeyOf(app_error_text_mast_VO row) => row.id;

    public static string? Get_string(string a_id) => GetById(a_id)?.text_ja.ToCorrectLine();

    public static app_error_text_mast_VO? GetById(string a_id)
    {
        var row = Find(a_id);
        if (row is null)
            s_Debug.LogError("text not found:" + a_id);
        return row;
    }
}
