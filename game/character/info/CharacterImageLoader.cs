namespace Tomoshibi;

/// <summary>Marks a picture of the page.</summary>
public sealed class CharacterImageLoader : BaseUI;
