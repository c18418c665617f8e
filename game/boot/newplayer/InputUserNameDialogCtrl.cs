namespace Tomoshibi;

/// <summary>Asks a new player for a name. Who writes none gets the usual one.</summary>
public sealed class InputUserNameDialogCtrl : QuestionDialogCtrl
{
    [Wired] Text m_TextTitle = null!;
    [Wired] Text m_TextMessage = null!;
    [Wired] Text m_TextSubMessage = null!;
    [Wired] Text m_TextPlaceHolder = null!;
    [Wired] CustomInputField m_InputUserName = null!;
    [Wired] ButtonCtrl m_ButtonRegister = null!;

    string m_DefaultPlayerName = "";
    string m_TmpInputString = "";
    protected override void Awake()
    {
        base.Awake();
        m_InputUserName.ValueChanged += _ => OnValueChanged();
        m_InputUserName.EndEdit += _ => OnEndEdit();
    }

    public void Init(Action callbackRegister)
    {
        m_DefaultPlayerName = game_const_mast_Proxy.Get_string("DEFAULT_PLAYER_NAME");
        m_TmpInputString = m_InputUserName.Value;
        m_TextTitle.Value = text_mast_Proxy.Get_string("INPUT_USER_NAME_DIALOG_TITLE");
        m_TextMessage.Value = text_mast_Proxy.Get_string("INPUT_USER_NAME_DIALOG_MESSAGE");
        m_TextSubMessage.Value = text_mast_Proxy.Get_string("INPUT_USER_NAME_DIALOG_SUB_MESSAGE");
        m_TextPlaceHolder.Value = m_DefaultPlayerName;
        m_ButtonRegister.SetOnPointerClickCallback(callbackRegister);
    }

    /// <summary>An empty field is an answer too.</summary>
    public static bool IsInputtedName() => true;

    public string GetInputtedUserName() => string.IsNullOrEmpty(m_InputUserName.Value) ? m_DefaultPlayerName : m_InputUserName.Value;
    public void SetPlayOpenSe(bool isPlaySe) => m_IsPlaySe = isPlaySe;

    /// <summary>What can't stay in a name goes when the writing ends, not under the player's fingers; but he is told at once.</summary>
    void OnValueChanged()
    {
        m_TmpInputString = RegexUtil.GetCorrectionUserName(m_InputUserName.Value);
        m_TextSubMessage.Value = text_mast_Proxy.Get_string(m_TmpInputString == m_InputUserName.Value
            ? "INPUT_USER_NAME_DIALOG_SUB_MESSAGE" : "INPUT_USER_NAME_CUT");
    }

    void OnEndEdit()
    {
        m_InputUserName.Value = m_TmpInputString;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
    }
}
