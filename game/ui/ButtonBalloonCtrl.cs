namespace Tomoshibi;

public sealed class ButtonBalloonCtrl : Component
{
    [Wired] Text m_Text = null!;

    /// <summary>Without a text there is no balloon.</summary>
    public void SetTextMessage(string? message)
    {
        Node.Active = !message.IsNullOrNullStringOrEmpty();
        if (Node.Active)
            m_Text.Value = message!;
    }
}
