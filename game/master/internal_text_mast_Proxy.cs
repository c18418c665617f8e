namespace Tomoshibi;

/// <summary>The texts that are needed before any content has been downloaded.</summary>
public sealed class internal_text_mast_Proxy : BuiltInProxy<internal_text_mast_Proxy, internal_text_mast_VOs, internal_text_mast_VO>
{
    static readonly BaseDebug s_Debug = new();

    public static internal_text_mast_VOs? Get_loading_tips_mast_VOs() => Asset;

    protected override string KeyOf(internal_text_mast_VO row) => row.id;

    /// <summary>The id itself when no row has it.</summary>
    public static string Get_string([TextKey(From = TextSource.BuiltIn)] string a_id)
    {
        if (Find(a_id) is { } row)
            return row.text_ja.ToCorrectLine();

        s_Debug.LogError("text not found:" + a_id);
        return a_id;
    }
}
