namespace Tomoshibi;

public sealed partial class CharacterInfoBoardCtrl
{
    /// <summary>The pages of the board.</summary>
    public enum StatusType { None, Info, Background, Costume, Story, Equip, Gift, EventEquip }
}
