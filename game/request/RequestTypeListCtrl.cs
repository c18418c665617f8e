/*
 * Builds one row for each entry of SVO.request_types. A row takes the click callback held at that
 * moment, so SetTypeClickCallback has to come before MakeRq.
 */
namespace Tomoshibi;

/// <summary>The kinds of requests.</summary>
public sealed class RequestTypeListCtrl : RequestListCtrlBase
{
    [Wired] Node m_RequestTypeObject = null!;
    readonly List<RequestTypeCtrl> m_RequestTypeCtrls = [];
    Action<string>? m_OnTypeClickCallback;

    public void SetTypeClickCallback(Action<string> clicked) => m_OnTypeClickCallback = clicked;

    public void MakeRq()
    {
        // Only the number is compared: with an equal count the rows stand as they are.
        if (m_RequestTypeCtrls.Count == SVO.request_types.Count)
            return;
        Clear(m_RequestTypeCtrls);
        foreach (var type in SVO.request_types)
        {
            var row = Add<RequestTypeCtrl>(m_RequestTypeObject);
            row.Make(type);
            row.SetOnTypeClickCallback(m_OnTypeClickCallback);
            m_RequestTypeCtrls.Add(row);
        }
    }
}
