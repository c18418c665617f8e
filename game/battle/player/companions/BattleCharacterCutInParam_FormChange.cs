namespace Tomoshibi;

/// <summary>Her faces while she is somebody else.</summary>
public sealed class BattleCharacterCutInParam_FormChange : Component
{
    [Wired] public Sprite m_CharacterIcon = null!;
    [Wired] public Sprite m_CharacterBreakIcon = null!;
    [Wired] public Sprite m_SwitchIcon = null!;
    [Wired] public Sprite m_SwitchBreakIcon = null!;
}
