/*
 * Shows the list of stories of the viewed person and lets a chosen one be told. The list is loaded
 * if need be, filled by MakeList, opened by CharacterStoryListOpenInit and brought to waiting by
 * Rest. A tap on a line keeps the story's ID and read state in the common controller; LoadStory
 * passes them on through SVO and loads the adventure scene on top, BringIn starts it, and EndStory
 * clears it away and returns to the list. The steps follow each other through the shared mode, and
 * the list can be used only once the board has loaded it.
 */
using System.Collections;
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharacterInfo_State_Scene_MoveMode;
using static Tomoshibi.CharacterInfoBoardCtrl;
using static Tomoshibi.CharaStoryListVO;

namespace Tomoshibi;

/// <summary>The page of stories: opens it, and lets a chosen story be told.</summary>
public sealed class SQ_CharacterInfo_Story : SQ_CharacterInfo_Base
{
    static readonly Wait interval = Wait.Seconds(0.1f);

    /// <summary>
    /// The "!" holds only after CHARACTER_STORY_LIST_LOAD_LOOP; code that can run earlier has to
    /// check characterStoryListCtrl for null first.
    /// </summary>
    CharacterStoryListCtrl List => m_CharacterInfoBoardCtrl.characterStoryListCtrl!;
    MODE Mode { set => m_CharacterInfo_Common.mode = value; }
    /// <summary>
    /// True while the scene was entered for the stories directly. Rest sets the type back to
    /// Normal, so it counts for the first opening only.
    /// </summary>
    static bool IsEntry => SVO.m_CharacterInfoType == CharacterInfoType.Story;

    public override void OnUpdate(MODE mode)
    {
        switch (mode)
        {
            case MODE.CHARACTER_STORY_LIST_LOAD_INIT:
                // Loaded once and then kept: on a later visit this is skipped, but MakeList still
                // fills the list anew.
                if (m_CharacterInfoBoardCtrl.characterStoryListCtrl == null)
                    m_CharacterInfoBoardCtrl.LoadAsyncCtrl(StatusType.Story);
                Mode = MODE.CHARACTER_STORY_LIST_LOAD_LOOP;
                break;
            case MODE.CHARACTER_STORY_LIST_LOAD_LOOP when !m_CharacterInfoBoardCtrl.IsLoadCtrl: MakeList(); break;
            // On direct entry the person and the fade are waited for too, because
            // CharacterStoryListOpenInit starts both in that case.
            case MODE.CHARACTER_STORY_LIST_OPEN_LOOP when m_CharacterInfoBoardCtrl.IsOpen()
                && (!IsEntry || m_EmoteRenderImageCtrl.IsOpen() && !SA.m_CommonCanvasCtrl.IsFade()):
                Rest();
                break;
            case MODE.CHARACTER_STORY_NEW_CONTENT_ANIM_INIT:
                List.PlayNewContentFocusAnimationRq();
                Mode = MODE.CHARACTER_STORY_NEW_CONTENT_ANIM_LOOP;
                break;
            case MODE.CHARACTER_STORY_NEW_CONTENT_ANIM_LOOP when !List.IsPlayingAnimation(): Mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.CHARACTER_STORY_LIST_CLOSE_INIT:
                m_CharacterInfoUnderLeftObjects.CloseRq();
                m_CharacterInfoBoardCtrl.CloseRq();
                m_EmoteRenderImageCtrl.TweenPosition(EmoteRenderImageCtrl.AT_LEFT_POSITION);
                Mode = MODE.CHARACTER_STORY_LIST_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_STORY_LIST_CLOSE_LOOP when m_CharacterInfoBoardCtrl.IsClose():
                // The gift button on this page sets SCENE_MOVEMODE_GIFT before the list closes;
                // any other value leads back to the first page.
                Mode = m_CharacterInfo_Common.sceneMovemode == SCENE_MOVEMODE_GIFT ? MODE.CHARACTER_GIFT_LOAD_INIT : MODE.CHARACTER_INFO_OPEN_INIT;
                break;

            case MODE.ADV_INIT: LoadStory(); break;
            // "is var" always matches and only gives the controller a name. A missing controller
            // counts as finished, so a failed load also ends in EndStory.
            case MODE.ADV_LOOP when m_CharacterInfo_Common.sqAdventureCtrl is var story && (story == null || story.IsFinish): EndStory(); break;
            case MODE.CHARACTER_STORY_ADV_CLOSE:
                m_HeaderCtrl.Node.Active = true;
                m_HeaderCtrl.OpenRq();
                Mode = MODE.CHARACTER_STORY_LIST_RETURN_ADV_OPEN_INIT;
                break;
            case MODE.CHARACTER_STORY_LIST_RETURN_ADV_OPEN_LOOP when !SA.m_SoundManagerCtrl.m_IsLoading && m_CharacterInfoBoardCtrl.IsOpen():
                PlaySpecialBGM(SVO.on_view_chara.costume_id);
                Return();
                Mode = MODE.INPUT_WAIT_INIT;
                break;
        }
    }

    public override void CharacterGiftGiftingApiLoop()
    {
        // A gift can be accepted before the story list has ever been loaded; then there is nothing
        // to refresh.
        if (m_CharacterInfoBoardCtrl.characterStoryListCtrl != null)
            List.Refresh();
    }

    /// <summary>
    /// Forgets the last chosen story. MakeList runs before this and has already used it to choose
    /// the page of the list.
    /// </summary>
    public override bool CharacterStoryListOpenInit()
    {
        (m_CharacterInfo_Common.charaStorySelectedScenarioID, m_CharacterInfo_Common.charaStorySelectedIsRead) = ("", false);
        m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("CHARACTER_INFO_STORY"));
        List.Node.Active = m_CharacterInfoBoardCtrl.Node.Active = true;
        m_CharacterInfoBoardCtrl.ChangeInformation(StatusType.Story);
        m_CharacterInfoBoardCtrl.OpenRq();
        m_CharacterInfoUnderLeftObjects.MakeCharacterInformation();
        m_CharacterInfoUnderLeftObjects.ChangeInformation(CharacterInfoUnderLeftObjects.DisplayType.GiftAndStoryAndRevise);
        m_CharacterInfoUnderLeftObjects.OpenRq();
        m_EmoteRenderImageCtrl.TweenPosition(EmoteRenderImageCtrl.AT_CHARA_EQUIP_POSITION);
        // Entered directly, the first page was never opened, so the loading view, header, person
        // and fade that it would have handled are dealt with here.
        if (IsEntry)
        {
            SA.m_ChangeViewLoadingCtrl.CloseRq();
            m_HeaderCtrl.SetActiveCommonObject(false);
            m_HeaderCtrl.OpenRq();
            m_EmoteRenderImageCtrl.OpenRq();
            SA.m_CommonCanvasCtrl.Fade2DOut();
        }
        return true;
    }

    void MakeList()
    {
        List.Make();
        // Whoever was told of a new story finds the page on which it stands.
        var stories = SVO.on_view_chara.chara_story;
        // On entry the SUB page is chosen only if it has a new story and MAIN has none; with new
        // ones in both, MAIN stays. Otherwise SUB is chosen when the story last picked is one of
        // its stories, so the player comes back to the same page.
        if (IsEntry
            ? !stories.IsExistNewStory(STORY_TYPE.MAIN) && stories.IsExistNewStory(STORY_TYPE.SUB)
            : stories.sub.Exists(story => story.scenario_id == m_CharacterInfo_Common.charaStorySelectedScenarioID))
            List.ChangeDispMode(STORY_TYPE.SUB);
        List.SetOnCharacterStoryLineClickCallback(OnCharacterStoryLineClickCallback);
        List.SetButtonCallback(OnStoryButtonCallback, OnSecretButtonCallback);
        Mode = MODE.CHARACTER_STORY_LIST_OPEN_INIT;
    }

    void OnStoryButtonCallback() => ShowPage(STORY_TYPE.MAIN);
    void OnSecretButtonCallback() => ShowPage(STORY_TYPE.SUB);

    void ShowPage(STORY_TYPE page)
    {
        if (!m_CharacterInfo_Common.clickLock && List.IsSubStory())
            List.ChangeDispMode(page);
    }

    void Rest()
    {
        Return();
        SVO.m_CharacterInfoType = CharacterInfoType.Normal;
        // The animation leads the eye to a new MAIN story, so it is skipped while the SUB page is
        // shown.
        Mode = !List.IsSubShown && SVO.on_view_chara.chara_story.IsExistNewStory(STORY_TYPE.MAIN)
            ? MODE.CHARACTER_STORY_NEW_CONTENT_ANIM_INIT : MODE.INPUT_WAIT_INIT;
    }

    /// <summary>After a gift the screen is still dark.</summary>
    void Return()
    {
        // Asked before sceneMovemode is overwritten below; afterwards the way from the gifts could
        // no longer be told.
        if (m_CharacterInfo_Common.sceneMovemode == SCENE_MOVEMODE_GIFT)
            SA.m_CommonCanvasCtrl.Fade2DOut();
        m_CharacterInfo_Common.sceneMovemode = SCENE_MOVEMODE_STORY;
    }

    void OnCharacterStoryLineClickCallback(CharacterStoryLineCtrl line)
    {
        if (m_CharacterInfo_Common.clickLock || line.IsLock())
            return;
        m_CharacterInfo_Common.clickLock = true;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        (m_CharacterInfo_Common.charaStorySelectedScenarioID, m_CharacterInfo_Common.charaStorySelectedIsRead) = (line.GetScenarioID(), line.IsRead());
        Mode = MODE.ADV_INIT;
    }

    void LoadStory()
    {
        var (person, story) = (SVO.on_view_chara.chara_id, m_CharacterInfo_Common.charaStorySelectedScenarioID);
        SA.m_HadoopLogManager.Add("CHARACTER_INFO_CLICK_STORY_CONFIRM", "chara_id", person, "story_id", story);
        SVO._AdventureScriptParsed = null;
        SVO._AdventureIsReady = true;
        SVO._AdventureCharaID = person;
        SVO._AdventureScenarioID = story;
        // Only a story not yet read asks for the read call; the state was taken from the line when
        // it was tapped.
        SVO._AdventureCallCsRead = !m_CharacterInfo_Common.charaStorySelectedIsRead;
        // OnUpdate has no case for ADV_WAIT, so this page does nothing until the callback or
        // BringIn sets ADV_LOOP.
        Mode = MODE.ADV_WAIT;
        SA.m_SQManager.LoadAsyncAdditive(SQ.ADVENTURE, () =>
        {
            m_CharacterInfo_Common.sqAdventureCtrl = SQ_AdventureCtrl.Instance;
            if (m_CharacterInfo_Common.sqAdventureCtrl == null)
            {
                Log.Error("the story scene came without its controller");
                // With the controller null, ADV_LOOP goes straight to EndStory, which unloads the
                // scene and brings the list back.
                Mode = MODE.ADV_LOOP;
                return;
            }
            m_CharacterInfo_Common.sqAdventureCtrl.Run(false, true, false);
            StartRoutine(BringIn(m_CharacterInfo_Common.sqAdventureCtrl));
        });
    }

    IEnumerator BringIn(SQ_AdventureCtrl story)
    {
        // The screen is dark at once, before the page is hidden, so the player does not see it
        // vanish.
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        ShowPage(false);
        // A story that could not be loaded has finished without ever being ready.
        while (!story.IsLoadFinish && !story.IsFinish)
            yield return interval;
        SA.m_CommonCanvasCtrl.Fade2DOut();
        if (!story.IsFinish)
            story.StartAdv(true);
        Mode = MODE.ADV_LOOP;
    }

    void EndStory()
    {
        var story = m_CharacterInfo_Common.sqAdventureCtrl;
        if (story != null)
        {
            // Only a story that stands at FINISH is marked as read; the flag is set before
            // List.Refresh below, so the list shows it.
            if (story.m_Mode == SQ_AdventureCtrl.MODE.FINISH)
                SVO.on_view_chara.chara_story.UpdateReadFlag(m_CharacterInfo_Common.charaStorySelectedScenarioID);
            Destroy(story.Node);
        }
        m_CharacterInfo_Common.sqAdventureCtrl = null;
        SA.m_SQManager.Unload(SQ.ADVENTURE);
        List.Refresh();
        ShowPage(true);
        // Set dark and then faded out, so that the page comes back softly.
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        SA.m_CommonCanvasCtrl.Fade2DOut();
        Mode = MODE.CHARACTER_STORY_ADV_CLOSE;
    }

    /// <summary>Nothing of the page lies behind a story.</summary>
    void ShowPage(bool isShown)
    {
        // Showing brings back the person and the background only. The header returns in
        // CHARACTER_STORY_ADV_CLOSE, and the list's node is switched on in
        // CharacterStoryListOpenInit.
        m_EmoteCtrl.Node.Active = m_CharacterInfoBGCtrl.Node.Active = isShown;
        if (!isShown)
            List.Node.Active = m_HeaderCtrl.Node.Active = false;
    }
}
