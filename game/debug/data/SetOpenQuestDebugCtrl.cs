/*
 * Hands out the typed chapter and quest as unchecked strings through Wanted; the panel registers
 * in SA and starts hidden.
 */
namespace Tomoshibi;

public sealed class SetOpenQuestDebugCtrl : Component
{
    [Wired] InputField m_ChapterInputField = null!, m_QuestInputField = null!;

    public bool IsShow => Node.Active;
    public (string Chapter, string Quest) Wanted => (m_ChapterInputField.Value, m_QuestInputField.Value);

    protected override void Awake()
    {
        SA.m_SetOpenQuestDebugCtrl = this;
        Node.Active = false;
    }

    public void OnOffToggle() => Node.Active = !Node.Active;
}
