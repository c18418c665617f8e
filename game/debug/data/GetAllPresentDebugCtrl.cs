/*
 * Empties the present box in rounds: the whole list is fetched into m_PresentList, then received
 * in portions until nothing is left. GetAllPresent starts it and Update carries it from mode to
 * mode. End and Fail both return to NONE, so it can be started again.
 */
namespace Tomoshibi;

/// <summary>Takes everything out of the present box, however much it is.</summary>
public sealed class GetAllPresentDebugCtrl : DebugPanel
{
    enum MODE { NONE, START, GET_ALL_PRESENT_LIST_INIT, GET_ALL_PRESENT_LIST_LOOP, GET_ALL_PRESENT_INIT, GET_ALL_PRESENT_LOOP }

    readonly SceneModes<MODE> m_Mode;
    readonly PresentListVO m_PresentList = new();

    /// <summary>
    /// Made in the constructor, because a field initializer cannot refer to the instance method
    /// Fail.
    /// </summary>
    public GetAllPresentDebugCtrl() => m_Mode = new(MODE.NONE, Fail, isLogged: false);

    public void GetAllPresent() => m_Mode.Change(MODE.GET_ALL_PRESENT_LIST_INIT);

    protected override void Update()
    {
        switch (m_Mode.Now)
        {
            case MODE.GET_ALL_PRESENT_LIST_INIT:
                m_Mode.Call(MODE.GET_ALL_PRESENT_LIST_LOOP, () => PresentBoxProxy.GetPresentList_Call(m_PresentList, PresentBoxProxy.All, PresentBoxProxy.All));
                break;
            case MODE.GET_ALL_PRESENT_LIST_LOOP: m_Mode.Await(PresentBoxProxy.m_GetPresentList, MODE.GET_ALL_PRESENT_INIT); break;
            // This guard must stand before the plain case. It ends the rounds, and also ends at
            // once if the box was empty from the start.
            case MODE.GET_ALL_PRESENT_INIT when m_PresentList.presents.Count == 0: End(); break;
            case MODE.GET_ALL_PRESENT_INIT: TakeSome(); break;
            case MODE.GET_ALL_PRESENT_LOOP: m_Mode.Await(PresentBoxProxy.m_ReceivePresent, MODE.GET_ALL_PRESENT_INIT); break;
        }
    }

    /// <summary>As many as the server gives out at once.</summary>
    void TakeSome()
    {
        // With 250 presents and a limit of 100, the rounds take 100, 100 and 50.
        var most = game_const_mast_Proxy.Get_int("PRESENT_BOX_RECEIVE_ALL_MAX_NUM");
        // ToList fixes the ids before RemoveRange changes the list that Take reads from. Removing
        // ids.Count rather than most keeps the last, shorter round within the list.
        var ids = m_PresentList.presents.Take(most).Select(static present => present.present_id).ToList();
        m_PresentList.presents.RemoveRange(0, ids.Count);
        m_Mode.Call(MODE.GET_ALL_PRESENT_LOOP, () => PresentBoxProxy.ReceivePresent_Call(ids, null));
    }

    void End()
    {
        m_Mode.Change(MODE.NONE);
        Tell("", "プレゼントの一括受け取りが完了しました\nタイトル画面に戻ります", then: SA.m_SQManager.ReturnTitle);
    }

    void Fail(string code)
    {
        m_Mode.Change(MODE.NONE);
        Tell("Failed", "プレゼントの一括受け取りに失敗しました。\nerror:" + code);
    }
}
