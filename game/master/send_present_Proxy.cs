/*
 * Reaches the rows by position or by their exact menu text.
 */
namespace Tomoshibi;

public sealed class send_present_Proxy : SingletonProxy<send_present_Proxy, send_present_mast_VOs, send_present_mast_VO>
{
    public static int GetElementsCount() => Rows.Count;
    /// <summary>
    /// Null at or past the count; the index must not be negative.
    /// </summary>
    public static send_present_mast_VO? GetElement(int index) => index < Rows.Count ? Rows[index] : null;
    public static send_present_mast_VO? GetElementByText(string buttonText) => Find(buttonText, static (row, text) => row.Menu == text);
}
