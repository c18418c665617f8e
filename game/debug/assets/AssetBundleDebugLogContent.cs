/*
 * Row of the download log that keeps its list index and hands it to a callback when clicked.
 */
namespace Tomoshibi;

public sealed class AssetBundleDebugLogContent : Component
{
    [Wired] Text m_Text = null!;

    int m_Index;
    Action<int>? m_CallbackContent;

    public void Init(int index, string name, Action<int> callback) => (m_Index, m_Text.Value, m_CallbackContent) = (index, name, callback);
    public void OnClickContent() => m_CallbackContent?.Invoke(m_Index);
}
