namespace Tomoshibi;

/// <summary>What somebody is worth in battle.</summary>
public partial class BattleStatus
{
    public float MaxHp { get; private set; }
    public float Atk { get; private set; }
    public float Def { get; private set; }
    public float Critical { get; private set; }
    public float Spd { get; private set; }

    /// <summary>The person's own values, without what leader and helper add.</summary>
    public static BattleStatus Create(CharaVO chara, CharaVO? leader, CharaVO? helper) => new()
    {
        MaxHp = chara.current_hp,
        Atk = chara.current_attack,
        Def = chara.current_defense,
        Critical = chara.current_tech,
        Spd = chara.current_speed,
    };
}
