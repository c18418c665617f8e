namespace Tomoshibi;

/// <summary>Marks a page of a help list, so that its owner finds it.</summary>
public sealed class HelpContentCtrl : Component;
