namespace Tomoshibi;

public static class AccessorySceneDefine
{
    /// <summary>From this rarity on, the player is asked before an accessory is used up or sold.</summary>
    public const RarityType NEED_CONFIRM_RARITY = RarityType.SR;
}
