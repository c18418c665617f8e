namespace Tomoshibi;

/// <summary>A quest in a list.</summary>
public sealed class QuestLineCtrl : Component
{
    public bool IsLoadCompleted => Node.Active;
    public void Set(QuestVO a_QuestVO, QuestListVO? a_QuestListVO, Action<string, QuestVO>? a_QuestInfoBuutonCallback, bool showBossWeakness) => _ = Node;
    public void SetOnStartButtonClickCallback(Action<int, QuestVO>? callback) => _ = Node;
    public void SetDisable() => _ = Node;
    public void SetInteractiveInfoButtonWithColorChange(bool enable) => _ = Node;
    public void SetClearCntAndRecommendedForce(QuestVO? a_QuestVO, string a_event_type, bool isLvUpAnimePrev) => _ = Node;
    public void LevelUpEffectPlay() => _ = Node;
    public void ResetLevelUpEffect() => _ = Node;
    public bool IsLevelUpEffect() => !Node.Active;
}
