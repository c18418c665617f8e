namespace Tomoshibi;

/// <summary>A place for a show of its own around a gift; there is none.</summary>
public sealed class CharacterGiftingRenditionCtrl : Component
{
    public void DoRendition(Action? a_OpenGiftingRendition, Action? a_CloseGiftingRendition)
    {
    }
}
