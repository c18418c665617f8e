namespace Tomoshibi;

/// <summary>What is special about a thing of a stage.</summary>
public sealed class BattleMapUniqueFlag : Component
{
    [Flags]
    public enum UNIQUE_FLAG
    {
        NON,
        /// <summary>Whoever fights by himself goes for it.</summary>
        CONDITION_TARGET,
    }

    [Wired] UNIQUE_FLAG m_UniqueFlag;

    public bool GetFlag(UNIQUE_FLAG key) => (m_UniqueFlag & key) != 0;
    public void SetFlag(UNIQUE_FLAG key, bool value) => m_UniqueFlag = value ? m_UniqueFlag | key : m_UniqueFlag & ~key;
}
