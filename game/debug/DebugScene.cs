namespace Tomoshibi;

/// <summary>An entry of the drawer that is a scene of its own instead of a panel. Its file lies among the drawer's screens.</summary>
public sealed class DebugScene : DebugPanel
{
    const string Folder = "debug/";

    [Wired] string m_Scene = "";

    public static bool IsOne(string scene) => scene.StartsWith(Folder, StringComparison.Ordinal) || Scenes.Exists(Folder + scene);

    /// <summary>For somebody who is in the game already.</summary>
    public static void Open(string scene)
    {
        var manager = SA.m_SQManager;
        manager.ResetBeforeChangeScene();
        if (SQManager.m_SQ_List.FirstOrDefault(entry => entry.Value == scene) is { Key: not SQ.NONE and var id })
        {
            Arrivals.Go(id, new Dictionary<string, string>());
            return;
        }
        manager.ChangeSQ(SQ.EMPTY, false);
        SA.m_HeaderCtrl.ResetParent();
        SA.m_ItemIconPoolCtrl.ReturnAll(manager.PreviousSQ);
        Scenes.Load(scene, callback: LiftCurtains);
    }

    public override void OpenRq()
    {
        if (SA.m_SQManager.CurrectSQ is SQ.NONE or SQ.INTRO or SQ.LOGO or SQ.GAME_START or SQ.DATA_LOAD or SQ.NEW_PLAYER or SQ.TAKEOVER)
            Tell("", "ゲームにはいったあとで、ひらけます。");
        else
            Open(m_Scene);
    }

    /// <summary>What the scene before has left down.</summary>
    internal static void LiftCurtains()
    {
        SA.m_ChangeViewLoadingCtrl.CloseRq(null);
        SA.m_CommonCanvasCtrl.SetFade2DOut();
        SA.m_HeaderCtrl.CloseRq();
    }
}
