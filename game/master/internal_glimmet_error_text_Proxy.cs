/*
 * Finds error texts by error_code, the key from KeyOf. GetStringByErrorCode goes through
 * GetByErrorCode, so an unknown code is logged once there and yields null; text that is found runs
 * through ToCorrectLine.
 */
namespace Tomoshibi;

public sealed class internal_glimmet_error_text_Proxy : BuiltInProxy<internal_glimmet_error_text_Proxy, glimmet_error_text_mast_VOs, glimmet_error_text_mast_VO>
{
    static readonly BaseDebug s_Debug = new();

    public static glimmet_error_text_mast_VOs? Get_error_text_mast_VOs() => Asset;

    protected override string KeyOf(glimmet_error_text_mast_VO row) => row.error_code;

    public static string? GetStringByErrorCode(string errorCode) => GetByErrorCode(errorCode)?.text_ja.ToCorrectLine();

    public static glimmet_error_text_mast_VO? GetByErrorCode(string errorCode)
    {
        var row = Find(errorCode);
        if (row is null)
            s_Debug.LogError("text not found:" + errorCode);
        return row;
    }
}
