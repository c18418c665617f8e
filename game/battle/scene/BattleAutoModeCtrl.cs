/*
 * Holds the current auto mode and works out which one follows when it is switched. Init must come
 * first, since it fixes the game mode on which the preference key, the cycle and the clamping in
 * SetAuto depend. OnDestroy stores the last mode under that same key, where a later Init finds it.
 */
namespace Tomoshibi;

/// <summary>Who steers: the player, or the lantern-bearers themselves, also twice as fast. The next battle begins as this one ended.</summary>
public sealed class BattleAutoModeCtrl(SQ_BattleCtrl battle)
{
    public enum GAME_MODE { NOMAL, COOP, AUTO_ONLY }

    public enum AUTO_MODE { NON, SPEED_1, SPEED_2 }

    GAME_MODE m_GameMode;
    AUTO_MODE m_CurrentAutoMode;

    public AUTO_MODE AutoMode { get => m_CurrentAutoMode; set => SetAuto(value); }
    /// <summary>At any time in this battle.</summary>
    public bool IsUseAuto { get; private set; }
    public string AutoModeKey => m_GameMode == GAME_MODE.COOP ? Define.BATTLE_COOP_AUTOMODE_KEY : Define.BATTLE_AUTOMODE_KEY;

    public void Init()
    {
        if (!battle.IsCoop && SVO.battle_quest is { } quest && (int)quest.AutoFlag != 0)
        {
            (m_GameMode, m_CurrentAutoMode, IsUseAuto) = (GAME_MODE.AUTO_ONLY, AUTO_MODE.SPEED_1, true);
            return;
        }
        // Set before the stored value is read, because AutoModeKey chooses its key by m_GameMode.
        m_GameMode = battle.IsCoop ? GAME_MODE.COOP : GAME_MODE.NOMAL;
        var stored = (AUTO_MODE)PlayerPrefsEx.GetInt(AutoModeKey, 0);
        SetAuto(Enum.IsDefined(stored) ? stored : AUTO_MODE.NON);
    }

    /// <summary>
    /// NOMAL runs NON, SPEED_1, SPEED_2 and back to NON; COOP swaps NON and SPEED_1; AUTO_ONLY
    /// swaps SPEED_1 and SPEED_2.
    /// </summary>
    public AUTO_MODE GetNextAuto()
    {
        var isAutoOnly = m_GameMode == GAME_MODE.AUTO_ONLY
            || battle.IsTutorialBattle && battle.TutorialCtrl != null && battle.TutorialCtrl.IsForceAutoTutorial();
        return m_CurrentAutoMode switch
        {
            AUTO_MODE.NON => AUTO_MODE.SPEED_1,
            AUTO_MODE.SPEED_1 => m_GameMode == GAME_MODE.COOP && !isAutoOnly ? AUTO_MODE.NON : AUTO_MODE.SPEED_2,
            _ => isAutoOnly ? AUTO_MODE.SPEED_1 : AUTO_MODE.NON,
        };
    }

    public void SetAuto(AUTO_MODE autoMode)
    {
        // In COOP a requested SPEED_2 is held as SPEED_1.
        m_CurrentAutoMode = m_GameMode == GAME_MODE.COOP && autoMode != AUTO_MODE.NON ? AUTO_MODE.SPEED_1 : autoMode;
        IsUseAuto |= autoMode != AUTO_MODE.NON;
    }

    public void OnDestroy()
    {
        // A mode forced by the quest must not overwrite the player's own stored choice.
        if (m_GameMode != GAME_MODE.AUTO_ONLY)
            PlayerPrefsEx.SetInt(AutoModeKey, (int)m_CurrentAutoMode);
    }
}
