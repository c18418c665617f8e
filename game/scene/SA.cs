/*
 * Holds static references to the resident services, so that scenes and services reach each other
 * without passing them around. CommonMenuCtrl and SQManager, for instance, fill their slots in
 * Awake, and from then on other code calls them through here. The order of creation matters: a
 * slot read too early is null, although its type doesn't say so. Code that may run during the
 * start-up, such as ChangeSQ, therefore compares some slots with null first.
 */
namespace Tomoshibi;

/// <summary>
/// The one place where the program finds its resident services.
/// Each writes itself into its slot when it is created; code that can run without one tests the slot.
/// </summary>
public static class SA
{
    /// <summary>
    /// The null! only quiets the compiler; the slot really is null until SQManager.Awake has run.
    /// The same holds for the other slots written this way.
    /// </summary>
    public static SQManager m_SQManager = null!;
    public static CommonCanvasCtrl m_CommonCanvasCtrl = null!;
    /// <summary>
    /// One header serves all pages: PageFrame hangs it into the page, and it must be taken out
    /// again before that page's scene goes, or it would go along with it.
    /// </summary>
    public static HeaderCtrl m_HeaderCtrl = null!;
    public static WebViewCtrl m_WebViewCtrl = null!;
    /// <summary>
    /// ChangeSQ tests this slot, while an asynchronous change to a single scene uses it untested.
    /// It has to be filled before the first such change.
    /// </summary>
    public static cItemIconPoolManager m_ItemIconPoolCtrl = null!;
    public static FontManager m_FontManager = null!;
    public static MaterialManager m_MaterialManager = null!;
    public static APILoadingCtrl m_APILoadingCtrl = null!;
    /// <summary>
    /// The curtain for scene changes. An action given to its OpenRq is how the menu and SQManager
    /// put a load behind it.
    /// </summary>
    public static ChangeViewLoadingCtrl m_ChangeViewLoadingCtrl = null!;
    public static TipLoadingCtrl m_TipLoadingCtrl = null!;
    public static BattleLoadingBarCtrl m_BattleLoadingBarCtrl = null!;
    public static CommonDialogCtrl m_CommonDialogCtrl = null!;
    public static APIErrorDialogCtrl m_APIErrorDialogCtrl = null!;
    /// <summary>
    /// Needed by asynchronous single loads outside the start-up scenes, which stop its queue and
    /// wait until it has run out.
    /// </summary>
    public static AssetBundleManager m_AssetBundleManager = null!;
    public static ServerResourceManager m_ServerResourceManager = null!;
    public static Adx2Installer m_Adx2Installer = null!;
    public static PhotonNetworkCtrl m_PhotonNetworkCtrl = null!;
    public static SoundManagerCtrl m_SoundManagerCtrl = null!;
    public static Adx2Manager m_Adx2Manager = null!;
    public static CommonMenuCtrl m_CommonMenuCtrl = null!;
    public static FPSMemoryCtrl m_FPSMemoryCtrl = null!;
    public static BattleDebugMenuCtrl m_BattleDebugMenuCtrl = null!;
    public static BattleQuestDebugMenuCtrl m_BattleQuestDebugMenuCtrl = null!;
    public static BattleDebugParam m_BattleDebugParam = null!;
    public static BattleDebugCoopStart m_BattleDebugCoopStart = null!;
    public static CoopDebugMenuCtrl m_CoopDebugMenuCtrl = null!;
    public static EmoteDebugMenuCtrl m_EmoteDebugMenuCtrl = null!;
    public static AssetBundleDebug m_AssetBundleDebug = null!;
    public static ResidentResourceManager m_ResidentResourceManager = null!;
    public static ADVDebugMenuCtrl m_ADVDebugMenuCtrl = null!;
    public static SendPresentDebugCtrl m_SendPresentDebugCtrl = null!;
    public static cSendNoticeDebugCtrl m_SendNoticeDebugCtrl = null!;
    public static SwitchServerDebugMenuCtrl m_SwitchServerDebugMenuCtrl = null!;
    public static CharaExpDebugMenuCtrl m_CharaExpDebugMenuCtrl = null!;
    public static SetCharaLevelDebugMenuCtrl m_SetCharaLevelDebugMenuCtrl = null!;
    public static SetCharaNameDebugMenuCtrl m_SetCharaNameDebugMenuCtrl = null!;
    public static SetAccessoryLevelDebugMenuCtrl m_SetAccessoryLevelDebugMenuCtrl = null!;
    public static SetRequestCtrl m_SetRequestCtrl = null!;
    public static SetDailyMissionDebugMenuCtrl m_SetDailyMissionDebugMenuCtrl = null!;
    public static AchievementDebugCtrl m_AchievementDebugCtrl = null!;
    public static GachaBoxResetDebugCtrl m_GachaBoxResetDebugCtrl = null!;
    public static GachaBoxAdjustmentDebugCtrl m_GachaBoxAdjustmentDebugCtrl = null!;
    /// <summary>
    /// This and the two flags below are plain values that start as false, so they can be read
    /// before any service exists.
    /// </summary>
    public static bool m_NoCountGachaDebugFlg;
    public static bool m_AlwaysReturnWhenGiftingDebugFlg;
    public static bool m_DropProbabilityUpDebugFlg;
    public static CharaFatigueDebugCtrl m_CharaFatigueDebugCtrl = null!;
    public static CharaLeftDebugCtrl m_CharaLeftDebugCtrl = null!;
    public static CharaVoiceDebugCtrl m_CharaVoiceDebugCtrl = null!;
    public static EventPointDebugCtrl m_EventPointDebugCtrl = null!;
    public static SetOpenQuestDebugCtrl m_SetOpenQuestDebugCtrl = null!;
    public static MaxLvDebugCtrl m_MaxLvDebugCtrl = null!;
    public static DebugMenuCtrl m_DebugMenuCtrl = null!;
    public static AssetBundleDebugLogList m_AssetBundleDebugLog = null!;
    /// <summary>
    /// Keeps the actions for the device's "back". Pages push theirs on entering, and a reset before
    /// a scene change clears them.
    /// </summary>
    public static AndroidBackKeyCtrl m_AndroidBackKeyCtrl = null!;
    /// <summary>
    /// Created together with this class instead of by a service, so ChangeSQ can use it without a
    /// test.
    /// </summary>
    public static PoolDictionaryCtrl poolDictionaryCtrl = new();
    public static ThreadManager m_ThreadManager = null!;
    /// <summary>
    /// ReturnTitle tests this slot, so the way back to the title also works without a tutorial
    /// manager.
    /// </summary>
    public static TutorialManager m_TutorialManager = null!;
    public static HadoopLogManager m_HadoopLogManager = null!;
    public static ShakePhysicsCtrl m_ShakePhysicsCtrl = null!;
    public static InputEffectCtrl m_InputEffectCtrl = null!;
    public static GlimmetEventCallback m_GlimmetEventCallback = null!;
}
