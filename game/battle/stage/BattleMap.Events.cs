/*
 * Lets the fight change the running map: its level, its waiting waves, the element pillars and the
 * effect areas in use. The wave methods filter the current map's waves down to those that are
 * ready but not active and pass them to Activate. Between maps there are no such waves, and the
 * calls do nothing. PlayEffect runs the event of the place directly, or through the network when a
 * party is in a room.
 */
namespace Tomoshibi;

/// <summary>How those who fight change the place: new shades, broken scenery, spots that somebody claims.</summary>
public partial class BattleMap
{
    int m_Level;
    bool[] m_AreaUsedFlags = [];

    /// <summary>
    /// Evaluated while it is walked, not beforehand, so a wave that becomes ready during Activate
    /// can still be met. Turning it into a list would lose that.
    /// </summary>
    IEnumerable<BattleWave> WavingWaves => CurrentMapParam == null ? [] : CurrentMapParam.WaveParams.Where(static wave => !wave.IsActive && wave.IsReady);
    IEnumerable<BattleWave> EventWaves => WavingWaves.Where(static wave => wave.m_ActiveType == BattleWave.ACTIVE_TYPE.BOSS_EVENT_ALIVE_ENEMY_NUM);
    IEnumerable<BattleWave> ManualWaves => WavingWaves.Where(static wave => wave.m_ActiveType == BattleWave.ACTIVE_TYPE.MANUAL);

    public bool FieldDisp
    {
        get => m_FieldParam != null && m_FieldParam.Node.Active;
        set
        {
            if (m_FieldParam != null)
                m_FieldParam.Node.Active = value;
        }
    }

    /// <summary>
    /// A negative count would make the array creation throw, so it is raised to 0.
    /// </summary>
    void ResetAreaUsedFlags() => m_AreaUsedFlags = new bool[Math.Max(0, SQ_BattleCtrl.Instance!.GameConstMapEffectAreaMaxNum)];

    public void ChangeLevel(int level)
    {
        m_Level = level;
        // Only the part whose index is the level shows: of three parts, level 1 shows the second
        // and level 5 none.
        if (m_FieldParam != null)
            for (var part = 0; part < m_FieldParam.ChangeParts.Length; part++)
                m_FieldParam.ChangeParts[part].Active = part == level;
        // Every waiting wave up to the level starts, so a jump from 0 to 2 also brings those meant
        // for 1.
        Activate(ManualWaves.Where(wave => wave.m_ActiveParam <= level));
    }

    public void ActivateAllEventWave() => Activate(EventWaves.Where(static wave => wave.GetElement == Element.NON));
    /// <summary>
    /// Of several waves with this name only the first that is waiting starts, so a further call can
    /// start the next.
    /// </summary>
    public void ActivateEventWave(string waveName) => Activate(EventWaves.Where(wave => wave.GetElement == Element.NON && wave.Name == waveName).Take(1));
    public void ActivateAllManualWave() => Activate(ManualWaves);

    /// <summary>One wave may make the next one ready, so each is judged when its turn comes.</summary>
    static void Activate(IEnumerable<BattleWave> waves)
    {
        foreach (var wave in waves)
            wave.SetActive();
    }

    /// <summary>
    /// Goes through all waves of the map, active or not, since a pillar that stands belongs to a
    /// wave that is no longer waiting.
    /// </summary>
    public void DestroyOldElementPillar()
    {
        foreach (var wave in CurrentMapParam == null ? [] : CurrentMapParam.WaveParams)
            if (wave.GetElement != Element.NON)
                wave.AllGimmickSuicide();
    }

    /// <summary>
    /// Starts the waiting pillar waves that match the player's element. The player and its
    /// CharacterVo must be there.
    /// </summary>
    public void ActivateElementPillar(Vector3 rootPos, Vector3 posOffset, Vector3 scale)
    {
        var element = SQ_BattleCtrl.Instance!.Player!.CharacterVo!.element;
        foreach (var wave in EventWaves.Where(wave => wave.GetElement == element))
        {
            // Placed before the wave is activated, so that its gimmicks appear at the new spot.
            wave.SetElementPillarRamdomPostion(rootPos, posOffset, scale);
            wave.SetActive();
        }
    }

    /// <summary>In a room its first decides for all.</summary>
    public void PlayEffect(BattleEffectData data)
    {
        // Without a party the event runs here. In a room the master client sends it and the others
        // do nothing at this point.
        if (SVO.battle_coop_party is not { } party)
            m_FieldParam.Alive()?.RunEvent(data);
        else if (party.IsMasterClient)
            SA.m_PhotonNetworkCtrl.SendMapEvent(data);
    }

    public void SetAreaUsedFlag(int no, bool isUsed)
    {
        if (no >= 0 && no < m_AreaUsedFlags.Length)
            m_AreaUsedFlags[no] = isUsed;
    }

    /// <summary>
    /// A number outside the array reads as unused, just as setting one is ignored.
    /// </summary>
    public bool GetAreaUsedFlag(int no) => no >= 0 && no < m_AreaUsedFlags.Length && m_AreaUsedFlags[no];
}
