/*
 * Shows an award name with its icon and plays the animator states that open and close it, while
 * ShownWidth tells the mini gauge how much room to keep.
 */
namespace Tomoshibi;

/// <summary>The title of somebody else in the fight.</summary>
public sealed class BattleAwardDisplayCtrl : Component
{
    [Wired] Text m_AwardName = null!;
    [Wired] Image m_AwardIcon = null!;
    [Wired] Animator m_Animator = null!;

    /// <summary>With its sign; 0 while it is closed.</summary>
    public float ShownWidth => Node.ActiveInScene && !m_Animator.RestsIn("CloseLoop") ? m_AwardName.Node.SizeDelta.X + 2f * m_AwardIcon.Node.SizeDelta.X : 0f;

    public void Init(string awardName, Sprite? awardIcon)
    {
        m_AwardName.Value = awardName;
        m_AwardIcon.Sprite = awardIcon;
        // Comes after the text, whose preferred size it takes over; ShownWidth is reckoned from
        // that size.
        SetNativeSize();
    }

    public void SetNativeSize() => m_AwardName.Node.SizeDelta = m_AwardName.PreferredSize;
    public void SetOpen() => Play("OpenLoop");
    public void SetClose() => Play("CloseLoop");
    public void CloseRq() => Play("Close");

    void Play(string state)
    {
        if (Node.ActiveInScene)
            m_Animator.Play(state);
    }
}
