namespace Tomoshibi;

/// <summary>Stories in a battle. Nobody tells one yet: each is over at once.</summary>
public class BattleAdventureCtrl : Component
{
    public bool IsStarted => true;
    public bool IsFinished => true;

    public void Play(string scenarioName, string? restoreBgm, bool isOverlay) { }
    public void Release() { }
}
