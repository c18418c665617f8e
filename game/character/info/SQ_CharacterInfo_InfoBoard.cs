using static Tomoshibi.CharacterInfo_Common;

namespace Tomoshibi;

/// <summary>The first page of the viewed person: greets, waits, and leads to everything that can be done there.</summary>
public sealed class SQ_CharacterInfo_InfoBoard : SQ_CharacterInfo_Base
{
    [Wired] CharacterInfoSubMenuCtrl m_CharacterInfoSubMenuCtrl = null!;
    [Wired] SQ_CharacterInfoCtrl m_SQ_CharacterInfoCtrl = null!;

    AppearanceChange appearance = null!;

    public CharacterInfoSubMenuCtrl characterInfoSubMenuCtrl => m_CharacterInfoSubMenuCtrl;
    /// <summary>Replaces the illustration.</summary>
    public SQ_CharacterInfoCtrl Scene => m_SQ_CharacterInfoCtrl;

    protected override void Awake() => appearance = new(this);

    public override void OnUpdate(MODE mode)
    {
        if (mode is >= MODE.CHARACTER_INFO_CHANGE_BACKGROUND_LOAD_INIT and <= MODE.CHARACTER_INFO_SUB_FAVORITE_API_LOOP)
            appearance.OnUpdate(mode);
    }

    public void OnCancelBackgroundButton() => appearance.OnCancelBackgroundButton();
    public void OnCancelCostumeButton() => appearance.OnCancelCostumeButton();

    /// <summary>The person grows impatient when nothing happens.</summary>
    public void LeaveModeEnable()
    {
    }

    public void LeaveModeDisable()
    {
    }
}
