namespace Tomoshibi;

/// <summary>Shows somebody set out on a request or come back from it.</summary>
public partial class RequestStartEndRenditionCtrl : Component
{
    public const int MODE_START = 0;
    public const int MODE_END = 1;

    public bool m_IsOpen { get; set; }
    public bool m_IsSkippable { get; set; }

    public void Init(string chara_id, Action? skipCallback) { }
    public bool IsLoading() => false;
    public void OpenRq(int mode) => m_IsOpen = true;
    public bool IsOpen() => m_IsOpen;
    public void ForceClose() => m_IsOpen = false;

    public bool IsClose()
    {
        m_IsOpen = false;
        return true;
    }
}
