/*
 * Runs the costume page as a chain of modes: in OnUpdate an INIT mode starts a step, and the LOOP
 * or WAIT mode after it holds until that step is done. The way in fetches the ids of the forms,
 * loads and fills the list and waits for input. A click dresses the viewed person at once and
 * swaps the picture; only the decision goes to the server, first about a lost seat, then the form,
 * then the clothes. Cancelling writes the m_Pre values back, so TakeCharacter must run while the
 * person still wears the accepted look.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharacterInfoBoardCtrl;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>
/// The viewed person tries clothes on, or comes in another form; until the server has agreed, a cancelled choice brings the old look back.
/// A form of another element can't keep the seat that the element has among the player's favourites.
/// </summary>
public sealed class CostumeChange(SQ_CharacterInfo_InfoBoard board, AppearanceChange page, BackgroundChange background)
{
    /// <summary>
    /// Follows the costume id in the file name, both for loading and for the comparison with
    /// LastLoadedFileName.
    /// </summary>
    const string ILLUSTRATION = "psb";

    /// <summary>
    /// The m_Select values are what is being tried on, the m_Pre values what a cancel returns to.
    /// Each m_Pre value moves on only after its own server call: the form in TakeForm, the costume
    /// in Keep.
    /// </summary>
    string m_SelectCostumeId = "", m_PreCostumeId = "";
    string m_SelectCharaId = "", m_PreCharaId = "";
    /// <summary>All forms of the person.</summary>
    List<string> m_ChangeCostumeCharaIdList = [];
    /// <summary>Seats that must be given up before the form can change.</summary>
    readonly List<FavoriteCharaIndex> m_RemoveFavoriteList = [];

    CharacterInfo_Common Common => board.m_CharacterInfo_Common;
    ChangeCostumeCtrl? List => board.m_CharacterInfoBoardCtrl.changeCostumeCtrl;
    static CharaVO Person => SVO.on_view_chara;

    /// <summary>
    /// Starts with both pairs equal, so a decision without any choice goes straight to closing.
    /// </summary>
    public void TakeCharacter() =>
        (m_SelectCostumeId, m_PreCostumeId, m_SelectCharaId, m_PreCharaId) = (Person.costume_id, Person.costume_id, Person.chara_id, Person.chara_id);

    public void OnUpdate(MODE mode)
    {
        // A case whose condition fails matches nothing, so the mode stays as it is and the
        // condition is tested again at the next call.
        switch (mode)
        {
            case MODE.CHARACTER_INFO_CHANGE_COSTUME_CLOSE_INFO_INIT:
                page.CloseInfo(CharacterInfo_State_Scene_MoveMode.SCENE_MOVEMODE_CHANGE_COSTUME, MODE.CHARACTER_INFO_CHANGE_COSTUME_CLOSE_INFO_LOOP);
                break;
            case MODE.CHARACTER_INFO_CHANGE_COSTUME_CLOSE_INFO_LOOP when page.IsInfoClosed:
                board.characterInfoSubMenuCtrl.Node.Active = false;
                Common.mode = MODE.CHARACTER_INFO_CHANGE_COSTUME_CHARA_GROUP_ID_LOAD_INIT;
                break;
            case MODE.CHARACTER_INFO_CHANGE_COSTUME_CHARA_GROUP_ID_LOAD_INIT:
                // Emptied first, so that the forms of an earlier person can't reach the list.
                m_ChangeCostumeCharaIdList = [];
                // Without the list there is nothing to choose from, and the first page comes back.
                Common.m_Mode.Call(MODE.CHARACTER_INFO_CHANGE_COSTUME_CHARA_GROUP_ID_LOAD_LOOP,
                    () => CharaProxy.GetIdList(Person.chara_group_id, ids => m_ChangeCostumeCharaIdList = ids), MODE.CHARACTER_INFO_CHANGE_COSTUME_CLOSE_INIT);
                break;
            case MODE.CHARACTER_INFO_CHANGE_COSTUME_CHARA_GROUP_ID_LOAD_LOOP:
                Common.m_Mode.Await(CharaProxy.m_GetIdList, MODE.CHARACTER_INFO_CHANGE_COSTUME_LOAD_INIT);
                break;
            case MODE.CHARACTER_INFO_CHANGE_COSTUME_LOAD_INIT:
                // The page is loaded only when it isn't there yet; otherwise the next mode can
                // pass at once.
                if (List == null)
                    board.m_CharacterInfoBoardCtrl.LoadAsyncCtrl(StatusType.Costume);
                Common.mode = MODE.CHARACTER_INFO_CHANGE_COSTUME_LOAD_LOOP;
                break;
            case MODE.CHARACTER_INFO_CHANGE_COSTUME_LOAD_LOOP when !board.m_CharacterInfoBoardCtrl.IsLoadCtrl: Fill(); break;
            case MODE.CHARACTER_INFO_CHANGE_COSTUME_OPEN_INIT:
                board.m_EmoteRenderImageCtrl.OpenRq();
                page.OpenPage(StatusType.Costume, "CHARACTER_INFO_COSTUME", MODE.CHARACTER_INFO_CHANGE_COSTUME_OPEN_LOOP);
                break;
            case MODE.CHARACTER_INFO_CHANGE_COSTUME_OPEN_LOOP when board.m_CharacterInfoBoardCtrl.IsOpen() && board.m_EmoteRenderImageCtrl.IsOpen():
                Common.mode = MODE.INPUT_WAIT_INIT;
                break;

            case MODE.CHANGE_COSTUME_CHARA_FADE_OUT:
                board.m_EmoteRenderImageCtrl.CloseRq();
                Common.mode = MODE.CHANGE_COSTUME_CHARA_FADE_OUT_WAIT;
                break;
            // The old picture has to be gone before the new file is loaded, so the swap is not
            // seen.
            case MODE.CHANGE_COSTUME_CHARA_FADE_OUT_WAIT when board.m_EmoteRenderImageCtrl.IsClose():
                board.m_EmoteCtrl.LoadPSB(m_SelectCostumeId + ILLUSTRATION, null);
                Common.mode = MODE.CHANGE_COSTUME_DATA_LOAD_WAIT;
                break;
            case MODE.CHANGE_COSTUME_DATA_LOAD_WAIT when board.m_EmoteCtrl.IsLoadedFile(): Appear(); break;
            case MODE.CHANGE_COSTUME_CHARA_FADE_IN_WAIT when board.m_EmoteRenderImageCtrl.IsOpen(): Common.mode = MODE.INPUT_WAIT_INIT; break;

            case MODE.CHARACTER_INFO_CHANGE_COSTUME_CHANGE_CHARA_API_INIT:
                // The last mode is the way out when the call does not succeed: the page waits for
                // input again, with the tried look still on the person.
                Common.m_Mode.Call(MODE.CHARACTER_INFO_CHANGE_COSTUME_CHANGE_CHARA_API_LOOP,
                    () => CharaProxy.ChangeChara(m_SelectCharaId, Person.chara_group_id), MODE.INPUT_WAIT_INIT);
                break;
            case MODE.CHARACTER_INFO_CHANGE_COSTUME_CHANGE_CHARA_API_LOOP: Common.m_Mode.Await(CharaProxy.m_ChangeChara, TakeForm); break;
            case MODE.CHARACTER_INFO_CHANGE_COSTUME_API_INIT:
                // Also reached after a change of form, through TakeForm. Wear has already written
                // the chosen form, so the log gets the new chara_id.
                SA.m_HadoopLogManager.Add("CHARACTER_INFO_CLICK_CHANGE_COSTUME_CHANGE", "chara_id", Person.chara_id, "costume_id", m_SelectCostumeId);
                Common.m_Mode.Call(MODE.CHARACTER_INFO_CHANGE_COSTUME_API_LOOP, () => CharaProxy.SetCostume(m_SelectCostumeId), MODE.INPUT_WAIT_INIT);
                break;
            case MODE.CHARACTER_INFO_CHANGE_COSTUME_API_LOOP: Common.m_Mode.Await(CharaProxy.m_SetCostume, Keep); break;
            // Voices load on their own, and the loading display stays up until they are there.
            case MODE.CHARACTER_INFO_CHANGE_COSTUME_VOICE_LOAD_LOOP when !SA.m_SoundManagerCtrl.m_IsLoading:
                SA.m_APILoadingCtrl.CloseRq();
                Common.mode = MODE.CHARACTER_INFO_CHANGE_COSTUME_CLOSE_INIT;
                break;
            case MODE.CHARACTER_INFO_CHANGE_COSTUME_CLOSE_INIT:
                board.m_CharacterInfoBoardCtrl.CloseRq();
                // The question about the seat may still be open on this way, and the next mode
                // waits for it to be closed.
                if (SA.m_CommonDialogCtrl.IsOpen())
                    SA.m_CommonDialogCtrl.CloseRq();
                Common.mode = MODE.CHARACTER_INFO_CHANGE_COSTUME_CLOSE_LOOP;
                break;
            // Board, loading display and dialog close independently; the first page returns only
            // when the last of them is done.
            case MODE.CHARACTER_INFO_CHANGE_COSTUME_CLOSE_LOOP when board.m_CharacterInfoBoardCtrl.IsClose()
                && SA.m_APILoadingCtrl.IsClose() && SA.m_CommonDialogCtrl.IsClose():
                page.ReturnToInfo();
                break;

            case MODE.CHARACTER_INFO_SUB_FAVORITE_OPEN_INIT: AskForSeat(); break;
            case MODE.CHARACTER_INFO_SUB_FAVORITE_OPEN_LOOP when SA.m_CommonDialogCtrl.IsOpen(): Common.mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.CHARACTER_INFO_SUB_FAVORITE_CLOSE_INIT:
                SA.m_CommonDialogCtrl.CloseRq();
                Common.mode = MODE.CHARACTER_INFO_SUB_FAVORITE_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_INFO_SUB_FAVORITE_CLOSE_LOOP when SA.m_CommonDialogCtrl.IsClose(): Common.mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.CHARACTER_INFO_SUB_FAVORITE_API_INIT:
                // An empty id clears the seat. The list must not be empty here;
                // IsRemoveSubFavorite has put a seat in before this mode can be reached.
                Common.m_Mode.Call(MODE.CHARACTER_INFO_SUB_FAVORITE_API_LOOP, () => CharaProxy.SetFavorite("", m_RemoveFavoriteList[0]), MODE.INPUT_WAIT_INIT);
                break;
            case MODE.CHARACTER_INFO_SUB_FAVORITE_API_LOOP: Common.m_Mode.Await(CharaProxy.m_SetFavorite, GiveUpSeat); break;
        }
    }

    public void OnCancelCostumeButton()
    {
        if (!page.Take(COMMON_SE_CLOSE))
            return;
        (m_SelectCostumeId, m_SelectCharaId) = (m_PreCostumeId, m_PreCharaId);
        Wear();
        // Loads only if another picture came in between: from "a" to "b" and back, the last file
        // is "b" with the suffix, so "a" is loaded again; without a choice the names agree and the
        // picture stays.
        if (board.m_EmoteCtrl.LastLoadedFileName != m_SelectCostumeId + ILLUSTRATION)
            board.m_EmoteCtrl.LoadPSB(m_SelectCostumeId + ILLUSTRATION,
                () => board.m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_LEFT_POSITION, 1f));
        board.PlaySpecialBGM(m_SelectCostumeId);
        Common.mode = MODE.CHARACTER_INFO_CHANGE_COSTUME_CLOSE_INIT;
    }

    void OnDecisionCostumeButton()
    {
        // Taken without a sound, because the decision sound belongs only to the ways that don't
        // lead to the question.
        if (!page.Take())
            return;
        // Asked before any call is sent, so a refusal of the question leaves the server's data as
        // it was.
        if (m_PreCharaId != m_SelectCharaId && IsRemoveSubFavorite())
        {
            Common.mode = MODE.CHARACTER_INFO_SUB_FAVORITE_OPEN_INIT;
            return;
        }
        // The form is tested before the clothes, because a form from the second list changes both
        // ids. If only the clothes were looked at, the form would never be sent. After a new form,
        // TakeForm goes on to the costume call by itself.
        Common.mode = m_PreCharaId != m_SelectCharaId ? MODE.CHARACTER_INFO_CHANGE_COSTUME_CHANGE_CHARA_API_INIT
            : m_PreCostumeId != m_SelectCostumeId ? MODE.CHARACTER_INFO_CHANGE_COSTUME_API_INIT
            : MODE.CHARACTER_INFO_CHANGE_COSTUME_CLOSE_INIT;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
    }

    bool OnChangeCostumeItemClickCallback(string costume_id)
    {
        // Pressing what is already worn ends here before page.Take, so it makes no sound and takes
        // no input; false tells the list that the click did not count.
        if (costume_id == m_SelectCostumeId || !page.Take(COMMON_SE_OK))
            return false;
        m_SelectCostumeId = costume_id;
        // The second list has forms, each in its own clothes; clothes of the first list are for the form that the person has.
        m_SelectCharaId = List!.m_CostumeListType == ChangeCostumeCtrl.CostumeListType.SPECIAL ? costume_id : Person.chara_id;
        Wear();
        Common.mode = MODE.CHANGE_COSTUME_CHARA_FADE_OUT;
        return true;
    }

    void Fill()
    {
        // Loading can end without a page; then the costume page closes instead of waiting for
        // buttons that don't exist.
        if (List == null)
        {
            Common.mode = MODE.CHARACTER_INFO_CHANGE_COSTUME_CLOSE_INIT;
            return;
        }
        List.Make(m_ChangeCostumeCharaIdList);
        List.SetButtonCallback(OnDecisionCostumeButton, OnCancelCostumeButton, OnChangeCostumeItemClickCallback);
        Common.mode = MODE.CHARACTER_INFO_CHANGE_COSTUME_OPEN_INIT;
    }

    /// <summary>
    /// Writes to the shared SVO.on_view_chara, so everything that reads it sees the tried look
    /// before the server has agreed. Whoever changes the m_Select values must call this for them to
    /// show.
    /// </summary>
    void Wear()
    {
        (Person.costume_id, Person.chara_id) = (m_SelectCostumeId, m_SelectCharaId);
        // Looked up by the costume id, not the chara_id: the picture's place depends on the
        // clothes.
        Person.m_chara_image_position_mast_VO = chara_image_position_mast_Proxy.Get_chara_image_position_mast_VO_From_chara_id(m_SelectCostumeId);
    }

    void Appear()
    {
        board.m_EmoteRenderImageCtrl.SetPosition(EmoteRenderImageCtrl.AT_LEFT_POSITION, 1f);
        board.m_EmoteRenderImageCtrl.OpenRq();
        board.m_EmoteCtrl.PlayAppearAnimation();
        board.PlaySpecialBGM(m_SelectCostumeId);
        Common.mode = MODE.CHANGE_COSTUME_CHARA_FADE_IN_WAIT;
    }

    /// <summary>The proxy has put the new form into the place of the old one.</summary>
    void TakeForm()
    {
        // From here on a cancel keeps the new form, since the server already has it.
        m_PreCharaId = m_SelectCharaId;
        board.m_CharacterInfoBoardCtrl.UpdateInfomation();
        board.m_characterInfoDialogParent.charaInfoProfileDialog.UpdateInfomation();
        board.characterInfoSubMenuCtrl.UpdateSoulReviseButton(Person.IsSpecialSheetOpen());
        // Compared by group, because the chara_id has just changed while the group is common to
        // the forms. Without this the battles would go on with the old form.
        if (SVO.battle_coop_chara?.chara_group_id == Person.chara_group_id)
            SVO.battle_coop_chara = Person;
        if (SVO.battle_PvP_chara?.chara_group_id == Person.chara_group_id)
            SVO.battle_PvP_chara = Person;
        // The form is only half of the choice; its clothes still need their own call.
        Common.mode = MODE.CHARACTER_INFO_CHANGE_COSTUME_API_INIT;
    }

    void Keep()
    {
        m_PreCostumeId = m_SelectCostumeId;
        board.m_EmoteRenderImageCtrl.InitDecisionRects();
        // Unloads the whole voice category, so it has to come before the new voice is asked for.
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
        SA.m_SoundManagerCtrl.LoadOutgameVoice(VOICE_LOAD_KEY, Person.voice_key_id);
        // Both ways end in the mode that waits for the voice; with another background, LoadOwn is
        // given that mode to go to afterwards.
        if (background.IsOther(Person.background_id))
            background.LoadOwn(MODE.CHARACTER_INFO_CHANGE_COSTUME_VOICE_LOAD_LOOP);
        else
        {
            SA.m_APILoadingCtrl.OpenRq();
            Common.mode = MODE.CHARACTER_INFO_CHANGE_COSTUME_VOICE_LOAD_LOOP;
        }
    }

    /// <summary>Whether the new form has another element than the seat that the person has.</summary>
    bool IsRemoveSubFavorite()
    {
        // The list outlives a question, so seats from an earlier one must go first.
        m_RemoveFavoriteList.Clear();
        // Searched with the accepted form, because the seat is held under that id while the person
        // already carries the tried one. MAX means that no seat was found.
        var seat = SVO.user_data.favorite.FindCharaIndex(m_PreCharaId, FavoriteType.SUB_ELEMENT);
        if (seat != FavoriteCharaIndex.MAX && ElementOf(m_PreCharaId) != ElementOf(m_SelectCharaId))
            m_RemoveFavoriteList.Add(seat);
        return m_RemoveFavoriteList.Count > 0;

        // An unknown id gives null, which differs from any real element and so counts as a change.
        static uint? ElementOf(string id) => chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(id)?.element_type;
    }

    /// <summary>The question takes a single answer, and a quick one comes before the page waits again. Nothing of it stays when the server refuses.</summary>
    void Answer(Action answer)
    {
        SA.m_CommonDialogCtrl.CloseRq();
        // Freed before the answer runs, since both answers begin with page.Take and do nothing
        // when it refuses.
        Common.clickLock = false;
        answer();
    }

    void AskForSeat()
    {
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("CHARACTER_INFO_DIALOG_SUB_FAVORITE_DIALOG_TITLE"),
            text_mast_Proxy.Get_string("CHARA_INFO_SUB_FAVORITE_REMOVE_TEXT"),
            left: new("TEXT_NO", () => Answer(OnCancelSubFavoriteRemoveButton)), right: new("TEXT_YES", () => Answer(OnDecisionSubFavoriteRemoveButton)));
        Common.mode = MODE.CHARACTER_INFO_SUB_FAVORITE_OPEN_LOOP;
    }

    void OnDecisionSubFavoriteRemoveButton()
    {
        if (page.Take(COMMON_SE_DECIDE))
            Common.mode = MODE.CHARACTER_INFO_SUB_FAVORITE_API_INIT;
    }

    /// <summary>
    /// Only the question is dropped: the tried look stays on, and the player can choose again,
    /// decide again or cancel the page.
    /// </summary>
    void OnCancelSubFavoriteRemoveButton()
    {
        if (!page.Take(COMMON_SE_CLOSE))
            return;
        m_RemoveFavoriteList.Clear();
        Common.mode = MODE.CHARACTER_INFO_SUB_FAVORITE_CLOSE_INIT;
    }

    /// <summary>
    /// Takes off the seat that was just cleared at place 0. With one seat the list is now empty and
    /// the form change follows; with more, the same call runs again for the next.
    /// </summary>
    void GiveUpSeat()
    {
        m_RemoveFavoriteList.RemoveAt(0);
        Common.mode = m_RemoveFavoriteList.Count == 0 ? MODE.CHARACTER_INFO_CHANGE_COSTUME_CHANGE_CHARA_API_INIT : MODE.CHARACTER_INFO_SUB_FAVORITE_API_INIT;
    }
}
