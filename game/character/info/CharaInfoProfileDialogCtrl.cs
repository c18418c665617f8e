namespace Tomoshibi;

/// <summary>Who the viewed person is, in words and pictures.</summary>
public sealed class CharaInfoProfileDialogCtrl : BaseDialogCtrl
{
    [Wired] public ButtonCtrl m_CloseButton = null!, m_VoiceButton = null!;

    public void Init()
    {
    }

    public void UpdateInfomation()
    {
    }
}
