/*
 * Hands its wired buttons, their texts and the callback to the set-up in ArchiveMainContentCtrl.
 */
namespace Tomoshibi;

/// <summary>Songs or voices.</summary>
public sealed class ArchiveSoundListCtrl : QuestBaseListCtrl
{
    [Wired] ArchiveMainContentCtrl[] m_ContentList = [];

    public void Init(List<string> buttonTextList, Action<int> contentCallback) => ArchiveMainContentCtrl.Init(m_ContentList, buttonTextList, contentCallback);
}
