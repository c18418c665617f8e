namespace Tomoshibi;

/// <summary>Brings the game to life: its scenes, its resident services, and the scene it begins with.</summary>
public static class World
{
    const string ResidentTemplate = "scene/root";

    /// <summary>Begins as a player does, or right in a scene: then behind a log-in without its screens.</summary>
    public static void Begin(string? scene = null, IReadOnlyDictionary<string, string>? wishes = null, bool debug = false)
    {
        // The tools are for nobody who began without them, not even by name.
        if (!debug && scene is not null && DebugScene.IsOne(scene))
            scene = null;

        Frame.Situation = static () => SA.m_SQManager == null ? "" : $"{SA.m_SQManager.CurrectSQ}";
        Frame.Broken += static () =>
        {
            SA.m_SQManager.ReturnTitle();
            SA.m_APIErrorDialogCtrl.HandleError("errors.program");
        };
        Scenes.Define("boot", () =>
        {
            var residents = Node.Copy(Templates.Find(ResidentTemplate)!);
            if (debug)
                Node.Copy(Templates.Find(DebugMenuCtrl.Template)!, residents);
        });
        Scenes.Load("boot", callback: () =>
        {
            if (scene is null)
                Scenes.Load(SQManager.m_SQ_List[SQ.INTRO]);
            else if (SQManager.m_SQ_List.FirstOrDefault(entry => entry.Value == scene) is { Key: not SQ.NONE } entry)
                Arrivals.Enter(entry.Key, wishes ?? new Dictionary<string, string>());
            else if (DebugScene.IsOne(scene))
                Arrivals.LogIn(() => DebugScene.Open(scene));
            else
                Scenes.Load(scene);
        });
    }
}
