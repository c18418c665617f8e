namespace Tomoshibi.BattleDefine;

/// <summary>How a pet follows.</summary>
public enum PET_RUN
{
    RUN = 0,
    ON_PARENT = 1,
}
