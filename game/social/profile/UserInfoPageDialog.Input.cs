/*
 * Handles the writing of the name and the profile text. An Activate method stores what shall
 * happen at the end, opens the field to touch and gives it the focus. When the writing ends, the
 * corrected text is put into the field first, and then EndEdit runs the stored callback, so the
 * callback can read the final text by GetInputtedUserName or GetInputtedProfile. One callback slot
 * serves both fields, so only one can be edited at a time.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

// What the player writes about himself.
public sealed partial class UserInfoPageDialog
{
    [Wired] CustomInputField m_UserNameText = null!, m_ProfileText = null!, m_PlayerDetailUserNameText = null!;
    [Wired] ButtonCtrl m_UserNameChangeButton = null!, m_ProfileChangeButton = null!;

    Action? m_CallbackEndEdit;
    string m_InputUserNameString = "";

    public CustomInputField userNameText => m_UserNameText;
    public CustomInputField profileText => m_ProfileText;
    public ButtonCtrl userNameChangeButton => m_UserNameChangeButton;
    public ButtonCtrl profileChangeButton => m_ProfileChangeButton;

    public void SetUsername(string name) => m_UserNameText.Value = m_PlayerDetailUserNameText.Value = name;
    public string GetInputtedUserName() => m_UserNameText.Value;
    public string GetInputtedProfile() => m_ProfileText.Value;
    public void SetEnableInputUserName(bool isEnabled) => m_UserNameText.IsEnableTouch = isEnabled;
    public void SetEnableInputProfile(bool isEnabled) => m_ProfileText.IsEnableTouch = isEnabled;

    public void ActivateUserNameInputField(Action? endEdit)
    {
        m_CallbackEndEdit = endEdit;
        SetEnableInputUserName(true);
        m_UserNameText.Activate();
    }

    public void ActivateProfileInputField(Action? endEdit)
    {
        m_CallbackEndEdit = endEdit;
        SetEnableInputProfile(true);
        m_ProfileText.Activate();
    }

    /// <summary>
    /// Keeps the corrected name at each change but leaves the field alone while the player is still
    /// typing; OnEndEditUserName puts it in.
    /// </summary>
    public void OnValueChangedUserName(string text) => m_InputUserNameString = RegexUtil.GetCorrectionUserName(text);

    public void OnEndEditUserName(string text)
    {
        m_UserNameText.Value = m_InputUserNameString;
        EndEdit(m_UserNameText);
    }

    public void OnEndEditProfile(string text)
    {
        m_ProfileText.Value = RegexUtil.GetCorrectionProfile(text);
        EndEdit(m_ProfileText);
    }

    void BindInput()
    {
        // Both fields stay closed to touch until their Activate method is called. The handlers are
        // added, not replaced, so a second call would make each of them run twice.
        SetEnableInputUserName(false);
        SetEnableInputProfile(false);
        m_PlayerDetailUserNameText.IsEnableTouch = false;
        m_UserNameText.ValueChanged += OnValueChangedUserName;
        m_UserNameText.EndEdit += OnEndEditUserName;
        m_ProfileText.EndEdit += OnEndEditProfile;
        m_ProfileText.ValueChanged += EndWithLine;
    }

    /// <summary>Line breaks are taken out anyway, so the key for one ends the writing.</summary>
    void EndWithLine(string text)
    {
        // Text set by code while the field has no focus passes by, even with a line break in it.
        if (m_ProfileText.IsFocused && text.Contains('\n'))
            m_ProfileText.Deactivate();
    }

    void EndEdit(CustomInputField field)
    {
        var ended = m_CallbackEndEdit;
        // Emptied before the call, so the callback runs only once and may itself start the editing
        // of the other field.
        m_CallbackEndEdit = null;
        ended?.Invoke();
        field.IsEnableTouch = false;
        // An emptied field closes without a sound.
        if (field.Value.Length > 0)
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
    }
}
