/*
 * Fills the list once, at the start, with a copied entry for each person the config control knows.
 * A click on an entry goes back to that control with the person's id, and it does the showing.
 */
namespace Tomoshibi;

/// <summary>Everybody whose illustration can be placed.</summary>
public sealed class EmotePositionCharaScriptViewer : Component
{
    [Wired] Node m_NodeObject = null!, m_ListViewContentTransform = null!;
    [Wired] EmotePosition_EmoteConfigCtrl m_EmotePositionctrl = null!;

    protected override void Start()
    {
        foreach (var emote in m_EmotePositionctrl.GetEmotesData())
        {
            var entry = Node.Copy(m_NodeObject, m_ListViewContentTransform);
            entry.Name = emote.Id;
            entry.Get<EmoteScrViewNodeBoardCtrl>()!.Show(emote.Id, OnClickScriptStartButtonL);
        }
    }

    public void OnClickScriptStartButtonL(string charaId) => m_EmotePositionctrl.Show(charaId);
}
