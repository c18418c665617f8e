namespace Tomoshibi;

/// <summary>A story during a battle moves the player's lantern-bearer.</summary>
public abstract partial class BaseScriptController
{
    /// <summary>Nobody is there outside a battle.</summary>
    public static int PlayBattleCharAction(ScriptCommandBattleAction action) => 0;
}
