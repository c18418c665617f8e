namespace Tomoshibi;

/// <summary>Takes a picture of the person and what lies behind.</summary>
public sealed class CharacterViewShutterButtonCtrl : CharacterViewPressedPart
{
    [Wired] ButtonCtrl m_ShutterButton = null!;

    protected override ButtonCtrl Button => m_ShutterButton;
}
