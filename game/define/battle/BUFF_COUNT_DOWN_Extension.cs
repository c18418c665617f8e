namespace Tomoshibi.BattleDefine;

/// <summary>What kind of countdown a buff has.</summary>
public static class BUFF_COUNT_DOWN_Extension
{
    public static bool IsIgnoreMonochormShaderCountDownType(this BUFF_COUNT_DOWN type) =>
        type is BUFF_COUNT_DOWN.ROOT_ATTACKER_SPECIAL or BUFF_COUNT_DOWN.EFFECT_TIME_SCALE_BATTLE_SCENE;
}
