namespace Tomoshibi;

/// <summary>The viewed person alone, as large as the screen, to look at and to listen to.</summary>
public sealed class SQ_CharacterInfo_View : SQ_CharacterInfo_Base
{
    [Wired] CharacterViewInputCtrl m_CharacterViewInputCtrl = null!;

    public CharacterViewInputCtrl characterViewInputCtrl => m_CharacterViewInputCtrl;
    public int ScreenOrientation { get; private set; } = 5;
    /// <summary>The sub menu is closed.</summary>
    public bool IsClickSystemButton { get; private set; } = true;
    public bool m_IsPressedPlayButton { get; private set; }
    /// <summary>A lesson waits for the person to refuse.</summary>
    public bool IsProgresBurnishCancelTutorial { get; set; }

    public string GetCharaViewFaceName() => "";

    public void SetBurnishCancelAction(Action<chara_voice_mast_VO, bool> action)
    {
    }
}
