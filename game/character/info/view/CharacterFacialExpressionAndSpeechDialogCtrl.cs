/*
 * Lets the player pick which of three stages of trust the viewed person's expression and speech
 * follow, up to the stage that trust has reached. Awake sets the fixed texts; Init has to run for
 * each person, as it works out the reached stage, draws the buttons and connects the callbacks. A
 * tap on a stage only reports its number. The choice changes when
 * ChangeOfFacialExpressionIconAndIntimacyButton is called, which stores it in GetTrustState and
 * draws all stages again.
 */
namespace Tomoshibi;

/// <summary>
/// How the viewed person looks and speaks: as trust has made it, or still as in one of the earlier times that trust has opened.
/// The choice stays on the screen until somebody asks for it.
/// </summary>
public sealed class CharacterFacialExpressionAndSpeechDialogCtrl : BaseDialogCtrl
{
    /// <summary>
    /// Starts at 1, which leaves 0 for following the trust. The values must rise with trust,
    /// because locking compares them as numbers.
    /// </summary>
    public enum TrustState { LOW = 1, MIDDLE, HIGH }

    /// <summary>
    /// At these two levels only the hint changes; the two below also move the stage.
    /// </summary>
    const int FACIAL_EXPRESSION_AND_SPEECH_STATE_1 = 28, FACIAL_EXPRESSION_AND_SPEECH_STATE_2 = 44;
    const int FACIAL_EXPRESSION_AND_SPEECH_STATE_MIDDLE = 20, FACIAL_EXPRESSION_AND_SPEECH_STATE_HIGH = 35;

    static readonly Color TRUST_STATE_ICON_MONOCHROME = Color.FromBytes(200, 200, 200);
    static readonly Color m_ButtonBGColorSelected = Color.FromBytes(228, 123, 161),
        m_IconBGColorSelected = Color.FromBytes(236, 191, 207), m_ButtonBGColorUnavailable = Color.FromBytes(171, 171, 171);
    static readonly Color m_ButtonBGTextColorEnable = Color.FromBytes(75, 101, 95), m_ButtonBGTextColorDisable = Color.FromBytes(255, 250, 252);
    static readonly Vector2 m_ButtonPoaitionEnable = new(5f, -65f), m_ButtonSizeEnable = new(160f, 54f),
        m_ButtonPoaitionDisable = new(0f, -60f), m_ButtonSizeDisable = new(150f, 44f);

    [Wired] Text m_TitleText = null!, m_FunctionDescriptionText = null!, m_TrustStateSettingText = null!, m_DynamicMessageDescriptionText = null!;
    /// <summary>Of the three times, from the first on, like the pictures.</summary>
    [Wired] List<ButtonCtrl> m_FacialExpressionAndSpeechButtonControllerList = [];
    [Wired] List<Image> m_TrustStateImageList = [], m_TrustStateBGList = [];
    /// <summary>Usual and chosen.</summary>
    [Wired] List<Sprite> m_TrustStateBGImageList = [];
    /// <summary>What the next step of trust brings.</summary>
    [Wired] Text m_DynamicMessageText = null!;
    [Wired] ButtonCtrl m_ClosingButton = null!, m_ResetButton = null!, m_ConfirmButton = null!;
    [Wired] Material m_MonoMaterial = null!;
    /// <summary>Free; chosen or out of reach.</summary>
    [Wired] List<Sprite> m_ButtonBackgroundSpriteList = [];

    /// <summary>
    /// The highest stage that trust has opened, whereas GetTrustState is the chosen one.
    /// </summary>
    TrustState m_TrustState = TrustState.LOW;

    /// <summary>0 follows the trust.</summary>
    public int GetTrustState { get; private set; }

    protected override void Awake()
    {
        base.Awake();
        m_FunctionDescriptionText.Value = text_mast_Proxy.Get_string("FACIAL_EXPRESSION_AND_SPEECH_FUNCTION_DESCRIPTION_TEXT");
        m_TrustStateSettingText.Value = text_mast_Proxy.Get_string("FACIAL_EXPRESSION_AND_SPEECH_TRUST_STATE_SETTING_TEXT");
        m_DynamicMessageDescriptionText.Value = text_mast_Proxy.Get_string("FACIAL_EXPRESSION_AND_SPEECH_MESSAGE_DESCRIPTION");
        // The keys stand in the order of the buttons, low first, and the list needs at least three
        // buttons or the index fails.
        foreach (var (i, key) in new[] { "TRUST_STATE_LOW_TEXT", "TRUST_STATE_MIDDLE_TEXT", "TRUST_STATE_HIGH_TEXT" }.Index())
            m_FacialExpressionAndSpeechButtonControllerList[i].SetTitle(text_mast_Proxy.Get_string(key));
        m_ClosingButton.SetTitle(text_mast_Proxy.Get_string("FACIAL_EXPRESSION_AND_SPEECH_DIALOG_CLOSING_BUTTON_TEXT"));
        m_ResetButton.SetTitle(text_mast_Proxy.Get_string("FACIAL_EXPRESSION_AND_SPEECH_DIALOG_SETTING_CANCELLATION_BUTTON_TEXT"));
        m_ConfirmButton.SetTitle(text_mast_Proxy.Get_string("FACIAL_EXPRESSION_AND_SPEECH_DIALOG_DETERMINING_BUTTON_TEXT"));
    }

    public void Init(Action confirmButtonCallback, Action closingButtonCallback,
        Action<int> trustStateSettingButtonCallback, Action ResetButtonCallback, int userTrustState)
    {
        var person = SVO.on_view_chara;
        // A missing master entry gives null, which adds nothing, so the title then has no name in
        // front.
        m_TitleText.Value = person.m_chara_mast_VO?.chara_name + text_mast_Proxy.Get_string("FACIAL_EXPRESSION_AND_SPEECH_DIALOG_TITLE_TEXT");
        // Must come before the drawing, which locks each stage above this one.
        m_TrustState = TrustStateCalculation(person.trust_level);
        ChangeOfFacialExpressionIconAndIntimacyButton(userTrustState);
        SetDynamicMessage(person.trust_level);
        m_ConfirmButton.SetOnPointerClickCallback(confirmButtonCallback);
        m_ClosingButton.SetOnPointerClickCallback(closingButtonCallback);
        m_ResetButton.SetOnPointerClickCallback(ResetButtonCallback);
        // Each round has its own i, so each button keeps its number: the first reports 1, the
        // third 3.
        foreach (var (i, button) in m_FacialExpressionAndSpeechButtonControllerList.Index())
            button.SetOnPointerClickCallback(() => trustStateSettingButtonCallback(i + 1));
    }

    void SetDynamicMessage(int trustLevel)
    {
        var number = MessageAt(trustLevel);
        // Its frame also holds the hint that more may come.
        m_DynamicMessageText.Node.Parent!.Active = number is not null;
        m_DynamicMessageText.Value = number is null ? "" : text_mast_Proxy.Get_string($"FACIAL_EXPRESSION_AND_SPEECH_MESSAGE_STATE_{number}");
    }

    /// <summary>
    /// Covers the same six buttons that Init connects, so Init has to run again before they are
    /// used.
    /// </summary>
    public void ResetAllButtonCallbackProcessing()
    {
        foreach (var button in (ButtonCtrl[])[.. m_FacialExpressionAndSpeechButtonControllerList, m_ConfirmButton, m_ClosingButton, m_ResetButton])
            button.SetOnPointerClickCallback(null);
    }

    /// <summary>
    /// The bounds belong to the upper stage: 19 is LOW, 20 and 34 are MIDDLE, 35 is HIGH.
    /// </summary>
    public static TrustState TrustStateCalculation(int trustLevel) => trustLevel switch
    {
        < FACIAL_EXPRESSION_AND_SPEECH_STATE_MIDDLE => TrustState.LOW,
        < FACIAL_EXPRESSION_AND_SPEECH_STATE_HIGH => TrustState.MIDDLE,
        _ => TrustState.HIGH,
    };

    /// <summary>The number of the line that says what comes next; null when nothing does.</summary>
    public static int? MessageAt(int trustLevel) => trustLevel switch
    {
        < FACIAL_EXPRESSION_AND_SPEECH_STATE_MIDDLE => 1,
        < FACIAL_EXPRESSION_AND_SPEECH_STATE_1 => 2,
        < FACIAL_EXPRESSION_AND_SPEECH_STATE_HIGH => 3,
        < FACIAL_EXPRESSION_AND_SPEECH_STATE_2 => 4,
        _ => null,
    };

    /// <summary>
    /// With trust at MIDDLE and trustState 1, the first button is drawn as chosen, the second as
    /// free and the third as locked. With 0 none is chosen, and all opened stages are free.
    /// </summary>
    public void ChangeOfFacialExpressionIconAndIntimacyButton(int trustState)
    {
        GetTrustState = trustState;
        for (var state = 1; state <= m_FacialExpressionAndSpeechButtonControllerList.Count; state++)
            Draw(state - 1, isLocked: state > (int)m_TrustState, isChosen: state == trustState);
    }

    /// <summary>
    /// Locked goes before chosen: a chosen stage out of reach gets the unavailable colour and the
    /// usual backing.
    /// </summary>
    void Draw(int index, bool isLocked, bool isChosen)
    {
        var (button, icon, behind) = (m_FacialExpressionAndSpeechButtonControllerList[index], m_TrustStateImageList[index], m_TrustStateBGList[index]);
        // Chosen and locked buttons share the smaller shape, the second sprite and the refusal of
        // taps; colour, icon and backing tell them apart.
        var isFree = !isLocked && !isChosen;
        button.SetInteractiveExceptColor(isFree);
        button.SetImageSprite(m_ButtonBackgroundSpriteList[isFree ? 0 : 1]);
        button.SetColor(isLocked ? m_ButtonBGColorUnavailable : isChosen ? m_ButtonBGColorSelected : Color.White);
        button.SetTextColor(isFree ? m_ButtonBGTextColorEnable : m_ButtonBGTextColorDisable);
        button.RectTransform.LocalPosition = new(isFree ? m_ButtonPoaitionEnable : m_ButtonPoaitionDisable, 0f);
        button.RectTransform.SizeDelta = isFree ? m_ButtonSizeEnable : m_ButtonSizeDisable;
        // Null puts back the usual look, which matters when the same icon was locked in an earlier
        // drawing.
        icon.Material = isLocked ? m_MonoMaterial : null;
        icon.Color = isLocked ? TRUST_STATE_ICON_MONOCHROME : Color.White;
        behind.Sprite = m_TrustStateBGImageList[isChosen && !isLocked ? 1 : 0];
        behind.Color = isChosen && !isLocked ? m_IconBGColorSelected : Color.White;
    }
}
