/*
 * Opens and closes the question about a favourite through a PanelSwitch, which Update has to serve
 * for requests to move on. SetDialog chooses whether the inner character dialog is shown, and
 * callers follow the state by IsOpen and IsClose.
 */
namespace Tomoshibi;

/// <summary>Asks whether somebody shall take a place among the favourites.</summary>
public sealed class UserInfoFavoriteDialogCtrl : BaseDialogCtrl
{
    public const int TYPE_CONFORM_SET = 0;
    public const int TYPE_ALREADY_SET = 1;

    [Wired] CharacterFavoriteDialogCtrl m_CharacterFavoriteDialogCtrl = null!;
    Animator m_Animator = null!;
    PanelSwitch panel = null!;

    /// <summary>What "back" does while it asks.</summary>
    public Action? Refused { get; set; }

    public CharacterFavoriteDialogCtrl characterFavoriteDialogCtrl => m_CharacterFavoriteDialogCtrl;
    public bool IsOpen() => panel.IsOpen;
    public bool IsClose() => panel.IsClose;

    protected override void Awake()
    {
        m_Animator = Get<Animator>()!;
        // Made before base.Awake, so the panel is there for whatever runs in it. Refused is looked
        // up when "back" is used and may be set later or left null.
        panel = new(m_Animator, back: () => Refused?.Invoke());
        base.Awake();
    }

    protected override void Update() => panel.Serve();

    public void SetDialog(int type)
    {
        // An unknown type leaves the inner dialog as it was.
        if (type is TYPE_CONFORM_SET or TYPE_ALREADY_SET)
            m_CharacterFavoriteDialogCtrl.Node.Active = type == TYPE_CONFORM_SET;
    }

    public void OpenRq(bool isPlaySe)
    {
        if (isPlaySe)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        panel.OpenRq();
    }

    public void CloseRq()
    {
        // A closed panel gets no second request to close.
        if (!IsClose())
            panel.CloseRq();
    }
}
