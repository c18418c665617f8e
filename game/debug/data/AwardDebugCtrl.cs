/*
 * Keeps two toggles and an id field whose state is read at the moment of asking, with no check of
 * the text; the panel starts hidden and OnClickOpen flips it.
 */
namespace Tomoshibi;

/// <summary>Whose titles are shown, for trying out.</summary>
public sealed class AwardDebugCtrl : Component
{
    [Wired] Toggle m_HelperToggle = null!, m_FollowToggle = null!;
    [Wired] InputField m_CoopAwardIdField = null!;

    public bool IsHelperAward => m_HelperToggle.IsOn;
    public bool IsFollowAward => m_FollowToggle.IsOn;
    public string CoopAwardId => m_CoopAwardIdField.Value;

    protected override void Awake() => Node.Active = false;

    public void OnClickOpen() => Node.Active = !Node.Active;
}
