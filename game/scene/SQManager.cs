/*
 * Changes scenes and keeps the books about them. Each load checks the id, lets ChangeSQ update the
 * ids and the pools, and then loads at once or through CoLoadSceneAsync. A single load replaces
 * the present scene and resets the additive count; an additive one leaves the present id alone.
 * ChangeSQ may turn a way to MY_PAGE into one to LOGIN_BONUS, so single loads have to read
 * m_CurrentSQ after it and not their own argument.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>Owns every scene change: the ids of the present and the previous scene, the bookkeeping of a change, and the three hard resets.</summary>
public sealed partial class SQManager : Component
{
    /// <summary>Scene ids and the names of their scenes.</summary>
    public static readonly IReadOnlyDictionary<SQ, string> m_SQ_List = new Dictionary<SQ, string>
    {
        [SQ.INTRO] = "SQ_Intro",
        [SQ.LOGO] = "SQ_Logo",
        [SQ.GAME_START] = "SQ_GameStart",
        [SQ.DATA_LOAD] = "SQ_DataLoad",
        [SQ.LOGIN_BONUS] = "SQ_LoginBonus",
        [SQ.MY_PAGE] = "SQ_MyPage",
        [SQ.QUEST_PAGE] = "SQ_QuestPage",
        [SQ.BATTLE] = "SQ_Battle",
        [SQ.COOP] = "SQ_Coop",
        [SQ.QUEST_RESULT] = "SQ_QuestResult",
        [SQ.REQUEST] = "SQ_Request",
        [SQ.ACCESSORY] = "SQ_Accessory",
        [SQ.PRESENT_BOX] = "SQ_PresentBox",
        [SQ.PARTY] = "SQ_Party",
        [SQ.GACHA] = "SQ_Gacha",
        [SQ.GACHA_RENDITION] = "SQ_GachaRendition",
        [SQ.SHOP] = "SQ_Shop",
        [SQ.SHOP_DIALOG] = "SQ_ShopDialog",
        [SQ.FOLLOW] = "SQ_Follow",
        [SQ.ITEM_BOX] = "SQ_ItemBox",
        [SQ.SETTING] = "SQ_Setting",
        [SQ.USER_INFO] = "SQ_UserInfo",
        [SQ.NOTICE] = "SQ_Notice",
        [SQ.DAILY_MISSION] = "SQ_DailyMission",
        [SQ.SCENARIO_MISSION] = "SQ_ScenarioMission",
        [SQ.CHARACTER_INFO] = "SQ_CharacterInfo",
        [SQ.CHARACTER_BURNISH] = "SQ_CharacterBurnish",
        [SQ.CHARACTER_LIST] = "SQ_CharacterList",
        [SQ.ADVENTURE] = "SQ_Adventure",
        [SQ.ACT_POINT_RECOVER] = "SQ_ActPointRecover",
        [SQ.TAKEOVER] = "SQ_Takeover",
        [SQ.NEW_PLAYER] = "SQ_NewPlayer",
        [SQ.ARCHIVE] = "SQ_Archive",
        [SQ.AWARD_LIST] = "SQ_AwardList",
        [SQ.TUTORIAL_NAVIGATOR] = "SQ_TutorialNavigator",
        [SQ.DEBUG_EMOTE] = "SQ_Debug_Emote",
        [SQ.EMPTY] = "Empty",
    };

    SQ m_PreviousSQ;
    SQ m_CurrentSQ;
    readonly string m_CurrentSQMode = "";
    /// <summary>
    /// Raised as soon as LoadAsyncAdditive is asked, before the scene is there. PageFrame compares
    /// it with its own depth to ignore "back" while something lies above.
    /// </summary>
    int m_AdditiveSceneCount;

    public SQ PreviousSQ => m_PreviousSQ;
    public SQ CurrectSQ => m_CurrentSQ;
    /// <summary>Scenes that lie on top of the present one.</summary>
    public int AdditiveSceneCount => m_AdditiveSceneCount;

    protected override void Awake() => SA.m_SQManager = this;

    public SQ GetCurrentSQ() => m_CurrentSQ;
    public bool IsSameScene(SQ sq) => sq == m_CurrentSQ;
    /// <summary>
    /// True if any id in the array is the present one; an empty array gives false.
    /// </summary>
    public bool IsSameScene(SQ[] scenes) => Array.IndexOf(scenes, m_CurrentSQ) >= 0;
    public string GetCurrentSQMode() => m_CurrentSQMode;
    public void SetCurrentSQMode(string mode) { }

    public void Load(SQ sq, Action? callbackFinished)
    {
        if (!IsKnown(sq))
            return;
        ChangeSQ(sq, false);
        // Reads m_CurrentSQ because ChangeSQ may have put LOGIN_BONUS in place of the requested
        // id.
        Scenes.Load(m_SQ_List[m_CurrentSQ], SceneMode.Single, Uncovered(callbackFinished));
    }

    public void LoadAdditive(SQ sq, Action? callbackFinished)
    {
        if (!IsKnown(sq))
            return;
        ChangeSQ(sq, true);
        Scenes.Load(m_SQ_List[sq], SceneMode.Additive, callbackFinished);
    }

    public void LoadAsync(SQ sq, Action? callbackFinished)
    {
        if (!IsKnown(sq))
            return;
        ChangeSQ(sq, false);
        StartRoutine(CoLoadSceneAsync(m_CurrentSQ, SceneMode.Single, callbackFinished));
    }

    /// <summary>
    /// The argument is read before ChangeSQ swaps the ids. With PARTY present and GACHA previous,
    /// this loads GACHA and leaves PARTY as previous, so a second call leads back.
    /// </summary>
    public void LoadPreAsync(Action? callbackFinished) => LoadAsync(m_PreviousSQ, callbackFinished);

    public void LoadAsyncAdditive(SQ sq, Action? callbackFinished)
    {
        if (!IsKnown(sq))
            return;
        m_AdditiveSceneCount++;
        ChangeSQ(sq, true);
        StartRoutine(CoLoadSceneAsync(sq, SceneMode.Additive, callbackFinished));
    }

    /// <summary>The scene counts until it has gone, so that its controller takes only its own "back" along.</summary>
    public void Unload(SQ sq)
    {
        if (!IsKnown(sq))
            return;
        // The count falls only when the unloading reports its end. A single change may have set it
        // to 0 meanwhile, and Math.Max keeps it from becoming -1.
        Scenes.Unload(m_SQ_List[sq], () => m_AdditiveSceneCount = Math.Max(0, m_AdditiveSceneCount - 1));
    }

    /// <summary>The bookkeeping of a change; loads nothing.</summary>
    public void ChangeSQ(SQ sq, bool isAdditive)
    {
        if (!isAdditive)
        {
            // A single load removes the scenes on top as well, so none are left to count.
            m_AdditiveSceneCount = 0;
            m_PreviousSQ = m_CurrentSQ;
            m_CurrentSQ = sq;
            // Records the requested id, before the log-in bonus may replace it.
            CrashReport.Breadcrumb($"SQ:{sq}");
            if (MiniCharaManagerCtrl.Instance != null)
                MiniCharaManagerCtrl.Instance.OnChangeSQ();
            if (SA.m_WebViewCtrl != null)
                SA.m_WebViewCtrl.Forget();
            // The first way to MY_PAGE on a new game day leads over the log-in bonus. From
            // QUEST_PAGE the ids become previous MY_PAGE and present LOGIN_BONUS. When LOGIN_BONUS
            // then loads MY_PAGE, the previous id is LOGIN_BONUS, so it isn't diverted again.
            if (m_PreviousSQ != SQ.LOGIN_BONUS && m_CurrentSQ == SQ.MY_PAGE && OutGameUtility.IsNeedDailyLoginAPI())
            {
                m_PreviousSQ = SQ.MY_PAGE;
                m_CurrentSQ = SQ.LOGIN_BONUS;
            }
            if (SA.m_ServerResourceManager != null)
                SA.m_ServerResourceManager.OnChangeSQ();
            SVO.continual_battle_room?.OnChangeSQ(sq);
        }

        // Also runs for additive changes, where m_CurrentSQ is still the scene below. A scene
        // opened on top of MY_PAGE therefore keeps multi-touch on.
        var isBattle = m_CurrentSQ == SQ.BATTLE;
        OutGameUtility.EnabledMultiTouch(isBattle || m_CurrentSQ == SQ.MY_PAGE);
        SA.poolDictionaryCtrl.CountDownPoolItems(isBattle);
        if (SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Init(isBattle);
    }

    /// <summary>Stops the bundle queue for scenes that need none of its results; the scenes of the start-up leave it running.</summary>
    public bool IsAssetbundleLoadStop(SQ sq)
    {
        if (sq is SQ.INTRO or SQ.LOGO or SQ.GAME_START or SQ.DATA_LOAD or SQ.LOGIN_BONUS or SQ.NEW_PLAYER)
            return false;
        // Only asks the queue to stop. The true below tells CoLoadSceneAsync to wait until it no
        // longer runs.
        SA.m_AssetBundleManager.AllStop();
        return true;
    }

    IEnumerator CoLoadSceneAsync(SQ sq, SceneMode mode, Action? callbackFinished)
    {
        if (mode == SceneMode.Single)
        {
            // The header may hang inside the page that is left, so it is taken out before the load
            // destroys that scene.
            SA.m_HeaderCtrl.ResetParent();
            SA.m_ItemIconPoolCtrl.ReturnAll(m_PreviousSQ);
            // The time scale is global and would otherwise carry a slowed or halted clock into the
            // next scene.
            Clock.TimeScale = 1f;
            if (IsAssetbundleLoadStop(sq))
                while (SA.m_AssetBundleManager.IsRunningQueue())
                    yield return null;
        }

        // Only a single load gets the clean-up of Uncovered; an additive one leaves the loading
        // sign and the touch mask as they are.
        yield return Scenes.Load(m_SQ_List[sq], mode, mode == SceneMode.Single ? Uncovered(callbackFinished) : callbackFinished);
        Resources.FreeUnused();
    }

    /// <summary>The scene before may have ended while it waited. The next one begins without its sign of waiting, and with touches that reach it.</summary>
    static Action Uncovered(Action? callbackFinished) => () =>
    {
        if (SA.m_APILoadingCtrl != null)
            SA.m_APILoadingCtrl.CloseRq();
        if (SA.m_CommonCanvasCtrl != null)
            SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
        // Comes last, so a callback that opens the sign or sets the mask again keeps them.
        callbackFinished?.Invoke();
    };

    /// <summary>An id without a scene changes nothing, so that a wrong one can't fail halfway.</summary>
    static bool IsKnown(SQ sq)
    {
        if (m_SQ_List.ContainsKey(sq))
            return true;
        // The caller's callback isn't run for a refused id; this log entry is the only sign of it.
        Log.Error($"no scene has the id {(int)sq}");
        return false;
    }
}
