namespace Tomoshibi;

/// <summary>A lord that several people fight: one of them leads it. Alone nobody else has to know what it does.</summary>
public class BattleCoopBoss : Component
{
    public Random? SystemRandom => null;

    public int GetNextRandomTable() => 0;
    public void OnAiCoolTime(int state, float coolTime) { }
    public void StartFormation(BattleCharacterBase? target, float angle, int state) { }
}
