/*
 * Runs two questions on one panel: first the input of year and month, then a confirmation that
 * shows both again. Each opening brings its own callbacks, and the register button reports through
 * them whether the input was refused. The numbers are taken when a field's editing ends and stay
 * in the dialog, so the owner can open the second question and read them after it. The dialog does
 * not close itself; its owner does that from the callbacks and waits for IsClose before the next
 * opening.
 */
using System.Globalization;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>Asks for the player's year and month of birth, and once more whether they are right. Its owner registers them.</summary>
public sealed class ShopRegisterBirthDayDialogCtrl : BaseDialogCtrl
{
    const int YEAR_MIN = 1900, YEAR_MAX = 2020, MONTH_MIN = 1, MONTH_MAX = 12;

    [Wired] Animator m_Animator = null!;
    [Wired] Text m_TextTitle = null!, m_TextMessage = null!, m_TextWarningMessage = null!,
        m_TextConditionMessage = null!, m_TextYearParam = null!, m_TextMonthParam = null!, m_TextButtonRegister = null!;
    [Wired] InputField m_InputFieldYear = null!, m_InputFieldMonth = null!;
    /// <summary>What only the first question shows.</summary>
    [Wired] Node m_Inputs = null!;
    [Wired] ButtonCtrl m_ButtonClose = null!, m_ButtonRegister = null!;
    PanelSwitch? panel;
    Action<bool>? m_CallbackRegister;
    Action? m_CallbackClose, m_CallbackErrorClose;
    /// <summary>
    /// 0 until the field has been filled with a number. They outlive closing, because the
    /// confirmation and the owner's request both read them.
    /// </summary>
    int m_InputtedYear, m_InputtedMonth;
    bool m_IsPlaySe;

    /// <summary>
    /// Built on first use. OnDestroy goes to the field instead, so that a dialog never used does
    /// not create a panel just to close it.
    /// </summary>
    PanelSwitch Panel => panel ??= new(m_Animator, back: OnClickClose);

    public int GetInputtedYear() => m_InputtedYear;
    public int GetInputtedMonth() => m_InputtedMonth;
    public void SetPlaySe(bool isPlaySe) => m_IsPlaySe = isPlaySe;
    public void SetActive(bool active) => Node.Active = active;
    public bool IsOpen() => Panel.IsOpen;
    /// <summary>
    /// A switched-off dialog counts as closed without asking the panel, so an owner who waits for
    /// this before the first opening is not held up.
    /// </summary>
    public bool IsClose() => !Node.ActiveInScene || Panel.IsClose;

    protected override void Update() => Panel.Serve();
    protected override void OnDestroy() => panel?.CloseRq();

    protected override void Awake()
    {
        base.Awake();
        m_InputFieldYear.EndEdit += _ => OnInputFinishYear();
        m_InputFieldMonth.EndEdit += _ => OnInputFinishMonth();
    }

    public void Init()
    {
        m_TextTitle.Value = text_mast_Proxy.Get_string("SHOP_BIRTHDAY_DIALOG_TITLE");
        m_TextMessage.Value = text_mast_Proxy.Get_string("SHOP_BIRTHDAY_DIALOG_MESSAGE");
        m_TextWarningMessage.Value = text_mast_Proxy.Get_string("SHOP_BIRTHDAY_DIALOG_WARNING_MESSAGE");
        m_TextConditionMessage.Value = text_mast_Proxy.Get_string("SHOP_BIRTHDAY_DIALOG_CONDITION_MESSAGE").ToCorrectLine();
        m_TextYearParam.Value = text_mast_Proxy.Get_string("SHOP_BIRTHDAY_YEAR_TEXT");
        m_TextMonthParam.Value = text_mast_Proxy.Get_string("SHOP_BIRTHDAY_MONTH_TEXT");
        m_TextButtonRegister.Value = text_mast_Proxy.Get_string("SHOP_BIRTYDAY_REGISTER_BUTTON_TEXT");
        m_ButtonClose.SetOnPointerClickCallback(OnClickClose);
        m_ButtonRegister.SetOnPointerClickCallback(OnClickRegister);
        m_IsPlaySe = true;
    }

    /// <param name="callbackRegister">Gets whether the input was refused; the player has been told why.</param>
    /// <param name="callbackErrorClose">He has read it.</param>
    public void OpenRqWithRegister(Action<bool>? callbackRegister, Action? callbackErrorClose, Action? callbackClose)
    {
        // Besides showing the fields, this tells OnClickRegister which of the two questions is
        // open, and so which sound to play.
        m_Inputs.Active = true;
        m_TextMessage.Value = text_mast_Proxy.Get_string("SHOP_BIRTHDAY_DIALOG_MESSAGE");
        m_TextButtonRegister.Value = text_mast_Proxy.Get_string("SHOP_BIRTYDAY_REGISTER_BUTTON_TEXT");
        OpenRq(callbackRegister, callbackErrorClose, callbackClose);
    }

    public void OpenRqWithConfirm(Action<bool>? callbackRegister, Action? callbackClose)
    {
        // The fields are only hidden and keep their text, so the checks in OnClickRegister run on
        // the same input again.
        m_Inputs.Active = false;
        m_TextMessage.Value = text_mast_Proxy.Format("SHOP_BIRTHDAY_CONFIRM_MESSAGE", m_InputtedYear, m_InputtedMonth).ToCorrectLine();
        m_TextButtonRegister.Value = text_mast_Proxy.Get_string("SHOP_BIRTYDAY_REGISTER_CONFIRM_BUTTON_TEXT");
        // No callback for a closed error message here: if the second check refuses, closing the
        // message leads nowhere by itself.
        OpenRq(callbackRegister, null, callbackClose);
    }

    /// <summary>
    /// Replaces the callbacks of the previous question, a null included, before the panel opens.
    /// </summary>
    public void OpenRq(Action<bool>? callbackRegister, Action? callbackErrorClose, Action? callbackClose)
    {
        (m_CallbackRegister, m_CallbackErrorClose, m_CallbackClose) = (callbackRegister, callbackErrorClose, callbackClose);
        Panel.OpenRq();
        if (m_IsPlaySe)
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
    }

    public void CloseRq()
    {
        Panel.CloseRq();
        if (m_IsPlaySe)
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
    }

    public void OnInputFinishYear() => m_InputtedYear = Take(m_InputFieldYear, YEAR_MIN, YEAR_MAX);
    public void OnInputFinishMonth() => m_InputtedMonth = Take(m_InputFieldMonth, MONTH_MIN, MONTH_MAX);

    /// <summary>What is no number is 0, and its field empty again; what is out of range is moved to its end.</summary>
    static int Take(InputField field, int least, int most)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
        // A number too large for an int fails here as well, so it empties the field instead of
        // becoming the upper end.
        if (!int.TryParse(field.Value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
        {
            field.Value = "";
            return 0;
        }
        // A year of 1890 becomes 1900 and a month of 13 becomes 12. The field is rewritten, so the
        // player sees the number that counts.
        number = Math.Clamp(number, least, most);
        field.Value = number.ToString(CultureInfo.InvariantCulture);
        return number;
    }

    void OnClickClose()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        m_CallbackClose?.Invoke();
    }

    void OnClickRegister()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(m_Inputs.Active ? COMMON_SE_OK : COMMON_SE_DECIDE);
        if (m_CallbackRegister is not { } register)
            return;
        var today = TimeUtil.GetNowUnixDateTime();
        // Emptiness is checked on the fields, since Take clears whatever it could not read; the
        // comparison with today thus meets only numbers within range.
        if (m_InputFieldYear.Value.Length == 0)
            Refuse("SHOP_BIRTHDAY_YEAR_INPUT_ERROR_MESSAGE");
        else if (m_InputFieldMonth.Value.Length == 0)
            Refuse("SHOP_BIRTHDAY_MONTH_INPUT_ERROR_MESSAGE");
        else if (m_InputtedYear > today.Year || m_InputtedYear == today.Year && m_InputtedMonth >= today.Month)
            Refuse("SHOP_BIRTHDAY_NOW_ERROR_MESSAGE");
        else
            register(false);

        void Refuse([TextKey] string message)
        {
            // The message is opened before the owner hears of the refusal, so it is already up
            // when the owner closes this dialog. The callback for its closing is the one from the
            // current opening.
            MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("TEXT_ERROR"), text_mast_Proxy.Get_string(message),
                center: MessageDialog.Closing("TEXT_CLOSE", COMMON_SE_CANCEL, m_CallbackErrorClose));
            SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(false);
            register(true);
        }
    }
}
