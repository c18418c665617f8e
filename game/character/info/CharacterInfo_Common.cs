using static Tomoshibi.CharacterInfo_State_Scene_MoveMode;
using static Tomoshibi.TutorialManager;

namespace Tomoshibi;

/// <summary>What everybody who works on a person's page shares, for one visit: where the page stands and what the player chose.</summary>
public sealed partial class CharacterInfo_Common
{
    /// <summary>The name that the viewed person's voice is loaded under.</summary>
    public const string VOICE_LOAD_KEY = "character_info_voice";

    /// <summary>
    /// For calls and waits: <see cref="SceneModes{TMode}.Call"/> opens the sign of waiting,
    /// <see cref="SceneModes{TMode}.Await(BaseProxy, Action, Action{string})"/> closes it, on both ways.
    /// </summary>
    public readonly SceneModes<MODE> m_Mode;

    public CharacterInfo_Common() => m_Mode = new(MODE.ERROR_DIALOG_LOOP, HandleError);

    public MODE mode { get => m_Mode.Now; set => m_Mode.Change(value); }
    /// <summary>Where the answer to an error leads.</summary>
    public MODE recoverMode { get => m_Mode.Recover; set => m_Mode.Recover = value; }
    MODE refused;
    /// <summary>Something is being carried out, and no tap counts.</summary>
    public bool clickLock { get; set; } = true;
    public CharacterInfo_State_Scene_MoveMode sceneMovemode { get; set; } = SCENE_MOVEMODE_CHARA_INFO;
    public string charaStorySelectedScenarioID { get; set; } = "";
    public bool charaStorySelectedIsRead { get; set; }
    /// <summary>The greeting has been said, or another page came first.</summary>
    public bool isFirstVisit { get; set; }
    public CATEGORY TutorialCategory { get; set; } = CATEGORY.NONE;
    public MODE TutorialRecoverMode { get; set; }
    /// <summary>The story that lies over the page.</summary>
    public SQ_AdventureCtrl? sqAdventureCtrl { get; set; }

    /// <summary>Tells the player what went wrong; the answer leads to <see cref="recoverMode"/>, which may still be set after this.</summary>
    public void HandleError(string responseCode) => m_Mode.HandleError(responseCode, recoverMode, GiveUp);

    /// <summary>What is refused twice is refused for good. Without its lists there is no page to return to.</summary>
    void GiveUp()
    {
        var isForGood = refused == recoverMode;
        refused = recoverMode;
        if (isForGood && recoverMode < MODE.DATA_LOAD_INIT)
            SA.m_SQManager.ReturnTitle();
        else
            mode = isForGood && recoverMode is MODE.CHARACTER_REVISE_CHECK_API_INIT
                or MODE.GET_DROP_LOCATION_INIT or MODE.CHARACTER_EQUIP_ACCESSORY_LIST_API_INIT
                ? MODE.INPUT_WAIT_INIT : recoverMode;
    }

    /// <summary>Whether a lesson is due. Who hears so changes to TUTORIAL_LOAD_INIT; after the lesson the page goes on at <paramref name="recover"/>.</summary>
    public bool IsTriggerTutorial(CATEGORY category, MODE recover)
    {
        (TutorialCategory, TutorialRecoverMode) = (category, recover);
        var hasNothingToTell = category != CATEGORY.CHARAINFO_EVENT_EQUIP && !SVO.on_view_chara.burnish_flg && HasSeenTips;
        return !hasNothingToTell && !SVO.user_data.IsFinishedTutorial(category);
    }

    /// <summary>The help pages have been seen on this device.</summary>
    public static bool HasSeenTips
    {
        get => Preferences.GetInt(OutGameConst.key_FinishedCharacterInfoTutorialTips) != 0;
        set => Preferences.Set(OutGameConst.key_FinishedCharacterInfoTutorialTips, value ? 1 : 0);
    }
}
