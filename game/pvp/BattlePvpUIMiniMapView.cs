namespace Tomoshibi;

/// <summary>The race seen from above.</summary>
public class BattlePvpUIMiniMapView : Component
{
    public void MapInit(BattleMap map) { }
    public void ReflectPlayerParam() { }
}
