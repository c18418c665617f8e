using static Tomoshibi.CharacterInfo_Common;

namespace Tomoshibi;

/// <summary>Another place or other clothes for the viewed person.</summary>
public sealed class AppearanceChange(SQ_CharacterInfo_InfoBoard board)
{
    /// <summary>The first page has opened: what is worn now is what a cancelled change goes back to.</summary>
    public void TakeCharacter()
    {
    }

    public void OnUpdate(MODE mode) => board.m_CharacterInfo_Common.mode = MODE.INPUT_WAIT_INIT;

    public void OnChangeBackgroundButton()
    {
    }

    public void OnChangeCostumeButton()
    {
    }

    public void OnCancelBackgroundButton()
    {
    }

    public void OnCancelCostumeButton()
    {
    }
}
