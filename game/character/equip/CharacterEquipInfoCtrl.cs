namespace Tomoshibi;

/// <summary>What the viewed person wears.</summary>
public sealed class CharacterEquipInfoCtrl : Component
{
    [Wired] public Node m_StatusObject = null!;
}
