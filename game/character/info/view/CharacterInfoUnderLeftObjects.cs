namespace Tomoshibi;

/// <summary>Who the page is about, in the lower left corner, when the board shows something else.</summary>
public sealed class CharacterInfoUnderLeftObjects : BaseUI
{
    public enum DisplayType { None, Equip, GiftAndStoryAndRevise }

    public void ChangeInformation(DisplayType type)
    {
    }

    public void MakeCharacterInformation()
    {
    }

    public void MakeCharacterInformationRevise()
    {
    }

    public void OpenRq() => OpenRq(null);
    public void CloseRq() => CloseRq(null);
}
