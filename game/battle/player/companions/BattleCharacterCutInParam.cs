namespace Tomoshibi;

/// <summary>Somebody's faces for the display and the cut-ins.</summary>
public sealed class BattleCharacterCutInParam : Component
{
    [Wired(Optional = true)] public Skeleton? m_BreakCutIn;
    [Wired] public Sprite m_CharacterIcon = null!;
    /// <summary>Hurt, or near her end.</summary>
    [Wired] public Sprite m_CharacterBreakIcon = null!;
    [Wired] public Sprite m_SwitchIcon = null!;
    [Wired] public Sprite m_SwitchBreakIcon = null!;
}
