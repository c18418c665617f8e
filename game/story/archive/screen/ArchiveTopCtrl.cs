/*
 * Gives the wired buttons their texts and callback through ArchiveMainContentCtrl, and leaves
 * opening, closing and the questions about them to one alpha tween.
 */
namespace Tomoshibi;

/// <summary>The first choice: stories, sounds or films.</summary>
public sealed class ArchiveTopCtrl : Component
{
    /// <summary>
    /// At 5 a second, alpha gets from 0 to 1 in 0.2 seconds.
    /// </summary>
    const float AlphaPerSecond = 5f;

    [Wired] CanvasGroupTweenAlpha m_CanvasGroupAlpha = null!;
    [Wired] ArchiveMainContentCtrl[] m_ContentList = [];

    protected override void Awake() => m_CanvasGroupAlpha.SetSpeed(AlphaPerSecond);

    public void Init(List<string> buttonTextList, Action<int> contentCallback) => ArchiveMainContentCtrl.Init(m_ContentList, buttonTextList, contentCallback);

    public void OpenRq() => m_CanvasGroupAlpha.OpenRq(null);
    public void CloseRq(bool flag) => m_CanvasGroupAlpha.CloseRq(null);
    public bool IsOpen() => m_CanvasGroupAlpha.IsOpen();
    public bool IsClose() => m_CanvasGroupAlpha.IsClose();
}
