using static Tomoshibi.ScriptCommandConst;

namespace Tomoshibi;

/// <summary>A story during a battle moves the player's lantern-bearer.</summary>
public abstract partial class BaseScriptController
{
    const float LongestBattleAction = 5f;

    static BattleLimit s_BattleAction;

    /// <summary>Below 0 while the story waits for what it began. The fight may stand still meanwhile, so it never waits for long.</summary>
    public static int PlayBattleCharAction(ScriptCommandBattleAction action)
    {
        if (SQ_BattleCtrl.Instance == null || SQ_BattleCtrl.Instance.Player.Alive() is not { } player)
            return 0;
        switch (action._Type)
        {
            case BattleType.BCHAR_PLAY:
                player.ModeChange(action._eArg_Mode);
                s_BattleAction = new(LongestBattleAction);
                return 1;
            case BattleType.BCHAR_WAIT: return player.IsCommon || s_BattleAction.IsOver ? 0 : -1;
            default: return 0;
        }
    }
}
