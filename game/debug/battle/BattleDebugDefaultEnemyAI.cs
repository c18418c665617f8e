namespace Tomoshibi;

/// <summary>How opponents behave in a test.</summary>
public sealed class BattleDebugDefaultEnemyAI : Component
{
    public sealed record EnemyAIParam(string m_ID, string m_AI, int m_GroupAI);

    public List<EnemyAIParam> m_EnemyAIList = [];
}