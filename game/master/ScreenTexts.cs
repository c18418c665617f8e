namespace Tomoshibi;

/// <summary>The texts that screen files name by key.</summary>
public static class ScreenTexts
{
    /// <summary>From the downloaded texts, else from the built-in ones; the key itself when neither has it.</summary>
    public static string Find([TextKey(From = TextSource.Either)] string key) => text_mast_Proxy.FindText(key) ?? internal_text_mast_Proxy.Get_string(key);
}
