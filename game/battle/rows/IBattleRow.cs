namespace Tomoshibi;

/// <summary>A row that holds for a window of an action's time.</summary>
public interface IBattleRow
{
    int Id { get; }

    /// <summary>In seconds since the action began; -1 for a window that never ends.</summary>
    float EndTime { get; }
}
