using System.Collections;

namespace Tomoshibi;

/// <summary>Lessons in a battle. Nobody teaches yet.</summary>
public class BattleTutorialCtrl : Component
{
    /// <summary>The lesson is about fighting by itself.</summary>
    public bool IsForceAutoTutorial => false;

    public IEnumerator PlayTutorial(int timing) { yield break; }
    public IEnumerator CoPlayTutorial(tutorial_battle_mast_VO tutorial_mast) { yield break; }
}
