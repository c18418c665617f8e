namespace Tomoshibi;

/// <summary>Which request somebody has come back from.</summary>
public sealed class RequestResultHeadCtrl : Component
{
    [Wired] Text m_TypeNameText = null!, m_QuestNameText = null!;

    public void SetTitleName(string typeName, string questName) => (m_TypeNameText.Value, m_QuestNameText.Value) = (typeName, questName);
}
