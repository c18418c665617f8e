namespace Tomoshibi;

/// <summary>How far each stat of a person is raised, and how far it can be.</summary>
[Answered]
public partial class CharaStatusReviseVO
{
    public int reset_fee;
    public int attack;
    public int max_attack;
    public int defense;
    public int max_defense;
    public int hp;
    public int max_hp;
    public int speed;
    public int max_speed;
    public int tech;
    public int max_tech;
    public int luck;
    public int max_luck;
    public bool append_action_01;
    public bool append_action_02;
    public bool append_action_03;
}
