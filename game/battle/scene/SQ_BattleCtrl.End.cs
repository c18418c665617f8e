/*
 * Takes the battle apart. Leave gives back what is shared with the rest of the game, such as the
 * clock, the frame rate and Instance, and calls AllDestroyGameObjectAndCtrl for screens, map,
 * players, bullets and child nodes. Because Leave runs twice, the steps rely on null checks and on
 * Instance being cleared the first time.
 */
namespace Tomoshibi;

/// <summary>What the battle leaves behind: nothing.</summary>
public partial class SQ_BattleCtrl
{
    /// <summary>Runs at the end of the battle and again when its scene goes.</summary>
    void Leave()
    {
        if (TutorialCtrl != null && Instance != null)
            TutorialCtrl.Finish();
        m_AutoModeCtrl.OnDestroy();
        // Only the battle that is still Instance may reset the clock. The second run finds
        // Instance cleared and leaves alone whatever speed has been set since.
        if (Instance == this)
        {
            FPSManager.Set(FPSManager.MODE.NORMAL);
            Clock.MaximumDelta = Define.MAXIMUM_DELTA_TIME_DEFAULT;
            Clock.TimeScale = 1f;
            Instance = null;
        }
        if (IsCoop || IsOsd)
            RadioChatCtrl.Destroy();
        SA.m_AndroidBackKeyCtrl.CallbackCleanupByAdditiveSceneCount();
        AllDestroyGameObjectAndCtrl();
        ResourceUtil.UnLoadBattlePrefab("BattleUI");
        ResourceUtil.UnLoadBattlePrefab("BattleUILoading");
        // Whoever begins anew has paid that price.
        SVO.is_battle_actpoint_campaign &= SVO.m_BattleRetriedFlg;
    }

    public void AllDestroyGameObjectAndCtrl()
    {
        dialogs.Destroy();
        pause.Destroy();
        ending.Destroy();
        Component?[] screens = [m_BattleUI, m_TimeUp, m_RetireLimit, .. BattleUILoading ?? []];
        foreach (var screen in screens)
            if (screen != null)
                Destroy(screen.Node);
        (m_BattleUI, m_TimeUp, m_RetireLimit, BattleUILoading) = (null!, null, null, null);
        if (m_Map != null)
            m_Map.Delete(isReset: false);
        foreach (var player in m_AllPlayers)
            if (player != null)
                Destroy(player.Node);
        m_AllPlayers.Clear();
        m_FieldPlayers.Clear();
        m_BackGroundPlayers.Clear();
        m_Player = m_Friend = null;
        DestroyAllBullets();
        if (m_Camera != null)
            m_Camera.Release();
        // Walks a copy, since destroying a child may change the list being walked.
        foreach (var child in Node.Children.ToArray())
            Destroy(child);
        // The unload needs the scene's name, so the name is cleared only afterwards.
        if (HasNavMesh)
            Scenes.Unload(m_AdditiveSceneName);
        m_AdditiveSceneName = "";
    }

    /// <summary>Those that outlive a wave stay while the next stage loads.</summary>
    public void DestroyAllBullets()
    {
        var isLoading = m_Mode is MODE.LOAD_INIT or MODE.LOAD_LOOP;
        var kept = m_Bullets.FindAll(bullet => bullet != null && isLoading && bullet.IsNoWaveDelete);
        var leaving = m_Bullets.FindAll(bullet => bullet != null && !kept.Contains(bullet));
        m_Bullets.Clear();
        foreach (var bullet in leaving)
        {
            // A PoolNum below 1 means the node is destroyed; other bullets end through OnDeadEnd
            // and keep their node here.
            if (bullet.PoolNum < 1)
                Destroy(bullet.Node);
            else
                bullet.OnDeadEnd();
        }
        // Drops anything that was added while the bullets were ending, so that exactly the kept
        // ones remain.
        m_Bullets.Clear();
        m_Bullets.AddRange(kept);
    }
}
