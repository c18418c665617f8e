namespace Tomoshibi;

/// <summary>The areas of the quest page.</summary>
public sealed class QuestPageUI : Component
{
    [Wired] Node m_EventListRect = null!;

    public Node GetEventListRect() => m_EventListRect;
}
