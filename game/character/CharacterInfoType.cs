namespace Tomoshibi;

/// <summary>Why the character info scene opens, and so what it shows first.</summary>
public enum CharacterInfoType { Normal, Equip, Gift, Story, Revise, EquipToParty, GiftToBurnish, BurnishToInfo, EquipToQuest }
