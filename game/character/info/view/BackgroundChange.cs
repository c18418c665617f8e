/*
 * Drives the choice of a background as a chain of modes: OnUpdate is handed the current mode, does
 * that step and writes the next one to Common.mode. The path closes the info, loads the list if
 * there is none, fills and opens it, and then waits for input. A tap on a place runs through the
 * DATA_LOAD pair and back to input. Deciding or cancelling leads to API_INIT, where Settle either
 * sends the change or loads the unchanged place again, before the list closes and the info
 * returns. m_SelectBgId carries the choice through all of this.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharacterInfoBoardCtrl;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The player looks at places, each at its full size and without the person, and keeps one.</summary>
public sealed class BackgroundChange(SQ_CharacterInfo_InfoBoard board, AppearanceChange page)
{
    /// <summary>
    /// The place picked last, kept or not; TakeCharacter, LoadOwn and a cancel set it back to the
    /// person's own.
    /// </summary>
    string m_SelectBgId = "";
    /// <summary>Where the page goes on once a place is there.</summary>
    MODE afterLoading;

    CharacterInfo_Common Common => board.m_CharacterInfo_Common;
    ChangeBackgroundCtrl? List => board.m_CharacterInfoBoardCtrl.changeBackgroundCtrl;
    /// <summary>
    /// Decides both whether Settle has something to send and which of the two API_LOOP cases
    /// applies.
    /// </summary>
    bool IsChanged => m_SelectBgId != SVO.on_view_chara.background_id;

    /// <summary>
    /// Without this or LoadOwn after a change of person, IsChanged would compare the last choice
    /// with somebody else's place.
    /// </summary>
    public void TakeCharacter() => m_SelectBgId = SVO.on_view_chara.background_id;

    public void OnUpdate(MODE mode)
    {
        switch (mode)
        {
            case MODE.CHARACTER_INFO_CHANGE_BACKGROUND_CLOSE_INFO_INIT:
                board.m_EmoteRenderImageCtrl.CloseRq();
                page.CloseInfo(CharacterInfo_State_Scene_MoveMode.SCENE_MOVEMODE_CHANGE_BACKGROUND, MODE.CHARACTER_INFO_CHANGE_BACKGROUND_CLOSE_INFO_LOOP);
                break;
            // Until both are closed no case matches, so the mode stays and the test is repeated on
            // the next call.
            case MODE.CHARACTER_INFO_CHANGE_BACKGROUND_CLOSE_INFO_LOOP when page.IsInfoClosed && board.m_EmoteRenderImageCtrl.IsClose():
                board.characterInfoSubMenuCtrl.Node.Active = false;
                Common.mode = MODE.CHARACTER_INFO_CHANGE_BACKGROUND_LOAD_INIT;
                break;
            case MODE.CHARACTER_INFO_CHANGE_BACKGROUND_LOAD_INIT:
                // A list that is already there is used again, so no second load is started.
                if (List == null)
                    board.m_CharacterInfoBoardCtrl.LoadAsyncCtrl(StatusType.Background);
                Common.mode = MODE.CHARACTER_INFO_CHANGE_BACKGROUND_LOAD_LOOP;
                break;
            case MODE.CHARACTER_INFO_CHANGE_BACKGROUND_LOAD_LOOP when !board.m_CharacterInfoBoardCtrl.IsLoadCtrl: Fill(); break;
            case MODE.CHARACTER_INFO_CHANGE_BACKGROUND_OPEN_INIT:
                page.OpenPage(StatusType.Background, "CHARACTER_INFO_BG", MODE.CHARACTER_INFO_CHANGE_BACKGROUND_OPEN_LOOP);
                break;
            case MODE.CHARACTER_INFO_CHANGE_BACKGROUND_OPEN_LOOP when board.m_CharacterInfoBoardCtrl.IsOpen(): Common.mode = MODE.INPUT_WAIT_INIT; break;

            case MODE.CHANGE_BACKGROUND_DATA_LOAD_INIT:
                SA.m_APILoadingCtrl.OpenRq();
                board.m_CharacterInfoBGCtrl.LoadBackground(m_SelectBgId);
                Common.mode = MODE.CHANGE_BACKGROUND_DATA_LOAD_WAIT;
                break;
            case MODE.CHANGE_BACKGROUND_DATA_LOAD_WAIT when board.m_CharacterInfoBGCtrl.IsCompleteLoad: FinishLoading(afterLoading); break;

            case MODE.CHARACTER_INFO_CHANGE_BACKGROUND_API_INIT: Settle(); break;
            // Settle enters this mode by two roads. With a change a request is under way, and Keep
            // is handed over for its answer; without one only a picture is loading, and the case
            // below waits for that. The picture must not end the wait while a change is unsaved,
            // so this case stands first.
            case MODE.CHARACTER_INFO_CHANGE_BACKGROUND_API_LOOP when IsChanged: Common.m_Mode.Await(CharaProxy.m_SetBackground, Keep); break;
            case MODE.CHARACTER_INFO_CHANGE_BACKGROUND_API_LOOP when board.m_CharacterInfoBGCtrl.IsCompleteLoad:
                FinishLoading(MODE.CHARACTER_INFO_CHANGE_BACKGROUND_CLOSE_INIT);
                break;
            case MODE.CHARACTER_INFO_CHANGE_BACKGROUND_CLOSE_INIT:
                board.m_CharacterInfoBoardCtrl.CloseRq();
                Common.mode = MODE.CHARACTER_INFO_CHANGE_BACKGROUND_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_INFO_CHANGE_BACKGROUND_CLOSE_LOOP when board.m_CharacterInfoBoardCtrl.IsClose():
                board.m_EmoteRenderImageCtrl.OpenRq();
                page.ReturnToInfo();
                break;
        }
    }

    /// <summary>Whether something else is shown than that place.</summary>
    public bool IsOther(string bg_id) => m_SelectBgId != bg_id;

    /// <summary>The place of the person who is viewed now, then on.</summary>
    public void LoadOwn(MODE next)
    {
        m_SelectBgId = SVO.on_view_chara.background_id;
        afterLoading = next;
        Common.mode = MODE.CHANGE_BACKGROUND_DATA_LOAD_INIT;
    }

    public void OnCancelBackgroundButton()
    {
        // Take comes before any change, so a refused tap leaves choice and mode as they were.
        if (!page.Take(COMMON_SE_CLOSE))
            return;
        // Makes IsChanged false, so Settle sends nothing and only brings the old picture back.
        m_SelectBgId = SVO.on_view_chara.background_id;
        Common.mode = MODE.CHARACTER_INFO_CHANGE_BACKGROUND_API_INIT;
    }

    void OnDecisionBackgroundButton()
    {
        if (page.Take(COMMON_SE_DECIDE))
            Common.mode = MODE.CHARACTER_INFO_CHANGE_BACKGROUND_API_INIT;
    }

    bool OnChangeBackgroundItemClickCallback(string bg_id)
    {
        // A tap on the place already chosen is turned down before Take is called and starts no
        // load. The result tells the list whether to move its mark.
        if (bg_id == m_SelectBgId || !page.Take(COMMON_SE_OK))
            return false;
        m_SelectBgId = bg_id;
        afterLoading = MODE.INPUT_WAIT_INIT;
        Common.mode = MODE.CHANGE_BACKGROUND_DATA_LOAD_INIT;
        return true;
    }

    void Fill()
    {
        // With no list after the loading there is nothing to open, so the closing modes bring the
        // info back.
        if (List == null)
        {
            Common.mode = MODE.CHARACTER_INFO_CHANGE_BACKGROUND_CLOSE_INIT;
            return;
        }
        List.Make();
        List.SetButtonCallback(OnDecisionBackgroundButton, OnCancelBackgroundButton, OnChangeBackgroundItemClickCallback);
        Common.mode = MODE.CHARACTER_INFO_CHANGE_BACKGROUND_OPEN_INIT;
    }

    /// <summary>
    /// Own place a and choice b: the change is sent. Own place a and choice a: no request, but a is
    /// loaded again, since a cancel may have left another place on the screen.
    /// </summary>
    void Settle()
    {
        if (IsChanged)
        {
            SA.m_HadoopLogManager.Add("CHARACTER_INFO_CLICK_CHANGE_BACKGROUND_CHANGE", "chara_id", SVO.on_view_chara.chara_id, "background_id", m_SelectBgId);
            Common.m_Mode.Call(MODE.CHARACTER_INFO_CHANGE_BACKGROUND_API_LOOP, () => CharaProxy.SetBackground(m_SelectBgId), MODE.INPUT_WAIT_INIT);
            return;
        }
        SA.m_APILoadingCtrl.OpenRq();
        board.m_CharacterInfoBGCtrl.LoadBackground(m_SelectBgId);
        Common.mode = MODE.CHARACTER_INFO_CHANGE_BACKGROUND_API_LOOP;
    }

    void Keep()
    {
        // The person's data takes the choice only here, after the request; from now on IsChanged
        // is false.
        SVO.on_view_chara.background_id = m_SelectBgId;
        List!.SetInitialBackground(m_SelectBgId);
        Common.mode = MODE.CHARACTER_INFO_CHANGE_BACKGROUND_CLOSE_INIT;
    }

    /// <summary>
    /// Pairs with the OpenRq in DATA_LOAD_INIT and in the unchanged branch of Settle; each of those
    /// roads has to end here, or the loading sign stays open.
    /// </summary>
    void FinishLoading(MODE next)
    {
        SA.m_APILoadingCtrl.CloseRq();
        Common.mode = next;
    }
}
