/*
 * Destroys the whole node a controller sits on; the list form then empties the caller's own list,
 * so no destroyed controllers stay in it.
 */
namespace Tomoshibi;

/// <summary>Destroys screens by their controllers.</summary>
public sealed class ClearGameObjectAndCtrlPresenter
{
    public void ClearGameObjectAndCtrl<T>(List<T> controllers) where T : Component
    {
        foreach (var controller in controllers)
            EngineObject.Destroy(controller.Node);
        controllers.Clear();
    }

    public void ClearGameObjectAndCtrl(Component controller) => EngineObject.Destroy(controller.Node);
}
