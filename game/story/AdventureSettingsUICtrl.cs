using static Tomoshibi.AdventureConst;

namespace Tomoshibi;

/// <summary>What can be set during a story. The speed of the lines is stored when the window goes.</summary>
public sealed class AdventureSettingsUICtrl : Component
{
    [Wired] ButtonCtrl m_CloseButton = null!;
    [Wired] SettingEmoteAnimationConfigCtrl m_EmoteAnimationCtrl = null!;
    [Wired] SettingAdventureMessageSpeedCtrl m_SettingMessageSpeedCtrl = null!;
    [Wired] SettingSoundConfigCtrl m_SettingSoundVolumeCtrl = null!;

    public ButtonCtrl CloseButton => m_CloseButton;
    public MessageSpeed m_MessageSpead { get; private set; }

    public void Init(MessageSpeed messageSpeed)
    {
        m_MessageSpead = messageSpeed;
        m_SettingMessageSpeedCtrl.Init(messageSpeed);
        m_SettingSoundVolumeCtrl.Init();
        m_EmoteAnimationCtrl.Init();
    }

    /// <summary>Those who are there change their movement at once.</summary>
    public void InitEmoteAnimation(EmoteCtrl[] emotes) => m_EmoteAnimationCtrl.InitAdventure(emotes);

    protected override void Update()
    {
        if (Input.Touches.Count == 0)
            Preferences.Save();
    }

    public void SetActiveAndSaveSettings(bool active)
    {
        Node.Active = active;
        if (active)
            return;
        m_MessageSpead = m_SettingMessageSpeedCtrl.m_MessageSpeed;
        Preferences.Set(OutGameConst.settingAdvMessageSpeedPrefsKey, (int)m_MessageSpead);
    }
}
