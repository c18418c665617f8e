namespace Tomoshibi;

public partial class SQ_BattleCtrl : Component
{
    /// <summary>Null outside a battle.</summary>
    public static SQ_BattleCtrl? Instance { get; private set; }

    /// <summary>A race with other players.</summary>
    public bool IsOsd { get; set; }
    public int AutoMode { get; set; }
}
