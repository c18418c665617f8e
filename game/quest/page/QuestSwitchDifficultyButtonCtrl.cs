/*
 * Shows which of two difficulties, 1 for easy or 3 for hard, is in force and passes a tap on its
 * button to a callback. A tap alone changes no image: the caller keeps the difficulty and reports
 * it through SwitchDifficultyButton.
 */
namespace Tomoshibi;

/// <summary>Changes between the two difficulties of a list of chapters.</summary>
public sealed class QuestSwitchDifficultyButtonCtrl : Component
{
    static readonly Color off = new(0.5f, 0.5f, 0.5f);

    [Wired] Sprite m_SpriteDifficultyEasyText = null!, m_SpriteDifficultyHardText = null!;
    [Wired] Image m_ImageDifficultyText = null!, m_ImageDifficultyEasyPoint = null!, m_ImageDifficultyHardPoint = null!;
    [Wired] float m_SwitchDifficultyUIHeight;
    [Wired] ButtonCtrl m_SwitchDifficultyButton = null!;

    public void Init() => m_SwitchDifficultyButton.SetTitle(text_mast_Proxy.Get_string("QUEST_SWITCH_DIFFICULTY"));
    public void SetDifficultyButtonCallback(Action callback) => m_SwitchDifficultyButton.SetOnPointerClickCallback(callback);

    public void SwitchDifficultyButton(int difficulty)
    {
        // Another number, such as 2, leaves the text and both points as they were.
        if (difficulty is not (1 or 3))
            return;
        var isHard = difficulty == 3;
        // For 3 the hard text shows, the hard point turns white and the easy one grey.
        m_ImageDifficultyText.Sprite = isHard ? m_SpriteDifficultyHardText : m_SpriteDifficultyEasyText;
        m_ImageDifficultyEasyPoint.Color = isHard ? off : Color.White;
        m_ImageDifficultyHardPoint.Color = isHard ? Color.White : off;
    }

    public float GetUIHeight() => m_SwitchDifficultyUIHeight;
    public void SetActive(bool active) => Node.Active = active;
    public void SetParent(Node parent) => Node.SetParent(parent, keepWorldPlace: false);
}
