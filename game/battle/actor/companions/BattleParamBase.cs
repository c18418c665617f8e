namespace Tomoshibi;

/// <summary>Further numbers and words that a template gives its actor.</summary>
public abstract class BattleParamBase : Component
{
    [Wired(Optional = true)] protected string[] m_Params = [];
}
