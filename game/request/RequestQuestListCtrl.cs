/*
 * Builds one row for each quest of a type, removing the earlier rows first.
 */
namespace Tomoshibi;

/// <summary>The requests of one kind.</summary>
public sealed class RequestQuestListCtrl : RequestListCtrlBase
{
    [Wired] Node m_RequestQuestObject = null!;
    readonly List<RequestQuestCtrl> m_RequestQuestCtrls = [];
    Action<string>? m_OnQuestClickCallback;

    /// <summary>
    /// Call it before MakeRq: rows take the callback when they are made, and existing ones keep the
    /// old.
    /// </summary>
    public void SetQuestClickCallback(Action<string> clicked) => m_OnQuestClickCallback = clicked;

    public void MakeRq(RequestTypeVO? type)
    {
        Clear(m_RequestQuestCtrls);
        // Without a type the list is left empty.
        foreach (var quest in type?.requests ?? [])
        {
            var row = Add<RequestQuestCtrl>(m_RequestQuestObject);
            row.Init(m_OnQuestClickCallback, quest);
            m_RequestQuestCtrls.Add(row);
        }
    }
}
