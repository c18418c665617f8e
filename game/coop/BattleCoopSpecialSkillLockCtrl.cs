namespace Tomoshibi;

/// <summary>Keeps great arts apart in a room, where one stops the world for everybody. Alone nothing has to wait.</summary>
public class BattleCoopSpecialSkillLockCtrl : Component
{
    public int Mode { get; set; }

    public void Init(BattlePlayer player) { }
    public bool CheckCondition(BattleChainData chainData, int index) => true;
    public static bool CheckCondition(BattlePlayer player, BattleChainData chainData, int index) => true;
    public bool OnConditionChange(CONDITION condition, ref CHARA_MODE motion) => false;
    public static void OnModeChange(BattlePlayer player, CHARA_MODE mode) { }
    public void OnSuperSkillSuccess(CHARA_MODE motion) { }
}
