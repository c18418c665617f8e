/*
 * Hands out one input field as unparsed text, from a panel that registers in SA and starts hidden.
 */
namespace Tomoshibi;

public sealed class GachaBoxResetDebugCtrl : Component
{
    [Wired] InputField m_ValueInputField = null!;

    public bool IsShow => Node.Active;
    public string Value => m_ValueInputField.Value;

    protected override void Awake()
    {
        SA.m_GachaBoxResetDebugCtrl = this;
        Node.Active = false;
    }

    public void OnOffToggle() => Node.Active = !Node.Active;
}
