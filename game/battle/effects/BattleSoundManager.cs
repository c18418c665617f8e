using System.Globalization;
using static Tomoshibi.Adx2Const;

namespace Tomoshibi;

/// <summary>Loads the sounds that a battle needs, plays them in its own scale of pitch, and brings the menu's sounds back afterwards.</summary>
public partial class BattleSoundManager : Component
{
    public const string BATTLE_VOICE_KEY_FORMAT = "battle_voice_{0}";
    public const string BATTLE_SE_SOURCE_NAME = "external_se_battle";

    readonly List<string> m_LoadVoiceKeys = [];

    /// <summary>The menu's sounds are back after a battle.</summary>
    public bool IsFinalized { get; private set; }

    public static string CreateVoiceResourceKey(string charaId) => string.Format(CultureInfo.InvariantCulture, BATTLE_VOICE_KEY_FORMAT, charaId);

    /// <summary>Remembers a voice for the next load; a second time counts nothing.</summary>
    void Collect(string? voiceId)
    {
        if (!string.IsNullOrEmpty(voiceId) && !m_LoadVoiceKeys.Contains(voiceId))
            m_LoadVoiceKeys.Add(voiceId);
    }

    /// <summary>The completions come together, except that of effects which are there already: it comes at once.</summary>
    public void LoadStart(Action onCompleteCommonSe, Action onCompleteBattlenSe, Action onCompleteVoice)
    {
        var sound = SA.m_SoundManagerCtrl;
        if (sound.IsLoadExternalSe())
            onCompleteCommonSe();
        else
            sound.LoadExternalSe(true, onCompleteCommonSe);
        sound.UnloadExternalOutgameSe();
        sound.LoadAsync(CATEGORY.SE, BATTLE_SE_SOURCE_NAME, BATTLE_SE_SOURCE_NAME + EXTENSION_ACB,
            BATTLE_SE_SOURCE_NAME + EXTENSION_AWB, false, onCompleteBattlenSe);
        sound.LoadVoicesAsync(CATEGORY.VOICE, BATTLE_VOICE_KEY_FORMAT, BATTLE_VOICE_ACB_FORMAT, null, m_LoadVoiceKeys, false, onCompleteVoice);
        m_LoadVoiceKeys.Clear();
    }

    /// <summary>For the first battle, before anything was downloaded.</summary>
    public void LoadStartFromStreamingAsset(Action onCompleteCommonSe, Action onCompleteVoice)
    {
        var sound = SA.m_SoundManagerCtrl;
        sound.LoadAsync(CATEGORY.SE, "external_se_common", STREAMING_ASSET_COMMON_SE_ACB_PATH, "", true, onCompleteCommonSe);
        sound.UnloadExternalOutgameSe();
        sound.LoadVoicesAsync(CATEGORY.VOICE, BATTLE_VOICE_KEY_FORMAT, STREAMING_ASSET_BATTLE_VOICE_ACB_FORMAT, null, m_LoadVoiceKeys, true, onCompleteVoice);
        m_LoadVoiceKeys.Clear();
    }

    public void FinalizeBattle(bool isUsedStreamingAssetBattle)
    {
        IsFinalized = false;
        var sound = SA.m_SoundManagerCtrl;
        sound.StopAllSE();
        sound.UnloadByCategory(CATEGORY.VOICE);
        sound.UnloadByCategoryAndName(CATEGORY.SE, BATTLE_SE_SOURCE_NAME);
        sound.UnloadCharaSongBGM();
        if (isUsedStreamingAssetBattle)
            IsFinalized = true;
        else
            sound.LoadExternalOutgameSe(true, () => IsFinalized = true);
    }

    public void PlaySe(string key, Vector3 position, float volume, float pitch) =>
        SA.m_SoundManagerCtrl.PlaySE(key, volume, BattleUtili.ToADXPitch(pitch), position);

    /// <summary>Heard where the battle is looked at from.</summary>
    public void PlaySe2D(string key, float volume, float pitch) => SA.m_SoundManagerCtrl.PlaySE(key, volume, BattleUtili.ToADXPitch(pitch));

    public void PlayVoice2D(string key, float volume, float pitch) => SA.m_SoundManagerCtrl.PlayVoice(key, volume, BattleUtili.ToADXPitch(pitch));

    public void StopSE(string key) => SA.m_SoundManagerCtrl.StopSE(key);
}
