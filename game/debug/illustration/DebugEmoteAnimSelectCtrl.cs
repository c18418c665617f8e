/*
 * Builds buttons for main timelines, diff timelines and table motions, and passes each tap to the
 * callback given for its kind. Init may be called again for another character: it removes the old
 * buttons before adding new ones. Timelines and motions have separate views, of which one is shown
 * at a time.
 */
namespace Tomoshibi;

/// <summary>What the loaded person can do: by timelines, or by the motions of the table.</summary>
public sealed class DebugEmoteAnimSelectCtrl : DebugEmotePanel
{
    [Wired] Node m_PlayTimelineUI = null!, m_PlayAnimMastUI = null!;
    [Wired] ButtonCtrl m_MainTimelineButton = null!, m_DiffTimelineButton = null!, m_AnimMastButton = null!, m_SwitchAnimButton = null!;
    [Wired] Text m_MainTimelineLabelText = null!, m_DiffTimelineLabelText = null!;
    [Wired] public ButtonCtrl m_PlayAnimationButton = null!, m_CloseButton = null!;

    /// <summary>
    /// Remember the buttons made by Init, so that RefleshList can destroy just these and leave the
    /// patterns they are made from.
    /// </summary>
    readonly List<ButtonCtrl> m_MainTimelineButtons = [], m_DiffTimelineButtons = [], m_AnimMastButtons = [];
    bool m_PlayTimelineMode;

    protected override void Awake()
    {
        m_SwitchAnimButton.SetOnPointerClickCallback(OnSwitchModeButton);
        Show(true);
    }

    public void Init(List<string> mainLabels, List<string> diffLabels, List<chara_anime_mast_VO> motions,
        Action<string> mainCallback, Action<string> diffCallback, Action<int> motionCallback)
    {
        // Must come before the adding, or the buttons of the last character would stay beside the
        // new ones.
        RefleshList();
        m_MainTimelineLabelText.Value = m_DiffTimelineLabelText.Value = "";
        AddLabels(m_MainTimelineButtons, m_MainTimelineButton, mainLabels, m_MainTimelineLabelText, mainCallback);
        AddLabels(m_DiffTimelineButtons, m_DiffTimelineButton, diffLabels, m_DiffTimelineLabelText, diffCallback);
        // A motion reports its face as a number, while a timeline reports its label. The loop
        // variable is new in each round, so every button keeps its own motion.
        foreach (var motion in motions)
            m_AnimMastButtons.Add(Add(m_AnimMastButton, motion.name, motion.name, () => motionCallback((int)motion.face)));
    }

    public void RefleshList()
    {
        // Clearing the lists alone would leave the buttons on the screen, so their nodes are
        // destroyed first.
        foreach (var list in (List<ButtonCtrl>[])[m_MainTimelineButtons, m_DiffTimelineButtons, m_AnimMastButtons])
        {
            list.ForEach(static button => Destroy(button.Node));
            list.Clear();
        }
    }

    public void OnSwitchModeButton() => Show(!m_PlayTimelineMode);

    void Show(bool isTimelines)
    {
        // Sets the view and the remembered mode together, so OnSwitchModeButton can flip from what
        // is really shown.
        m_PlayTimelineUI.Active = m_PlayTimelineMode = isTimelines;
        m_PlayAnimMastUI.Active = !isTimelines;
    }

    /// <summary>
    /// The label is shown as the chosen one before the callback runs.
    /// </summary>
    static void AddLabels(List<ButtonCtrl> buttons, ButtonCtrl pattern, List<string> labels, Text shown, Action<string> callback)
    {
        foreach (var label in labels)
            buttons.Add(Add(pattern, label, label, () =>
            {
                shown.Value = label;
                callback(label);
            }));
    }
}
