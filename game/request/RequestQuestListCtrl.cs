namespace Tomoshibi;

/// <summary>The requests of one kind.</summary>
public sealed class RequestQuestListCtrl : RequestListCtrlBase
{
    [Wired] Node m_RequestQuestObject = null!;
    readonly List<RequestQuestCtrl> m_RequestQuestCtrls = [];

    public void Make(RequestTypeVO? type, Action<string> clicked)
    {
        Clear(m_RequestQuestCtrls);
        foreach (var quest in type?.requests ?? [])
        {
            var row = Add<RequestQuestCtrl>(m_RequestQuestObject);
            row.Init(quest, clicked);
            m_RequestQuestCtrls.Add(row);
        }
    }
}
