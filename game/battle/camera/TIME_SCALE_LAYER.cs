namespace Tomoshibi;

/// <summary>Who has a say in how fast a battle runs.</summary>
public enum TIME_SCALE_LAYER
{
    /// <summary>The whole presentation, never the game's own time.</summary>
    DEFAULT,
    DODGE,
    SPECIAL_SKILL,
    SPECIAL_SKILL_COOP,
    SYSTEM_PAUSE,
    /// <summary>Stops both, whatever the others want.</summary>
    SYSTEM_PAUSE_FORCE,
    NUM,
}
