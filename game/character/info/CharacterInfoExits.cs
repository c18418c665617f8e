/*
 * Turns "back" on a person's page into a change of mode, and carries out the modes that leave for
 * another scene. Return picks a closing mode from the page on view; OnUpdate then runs an exit in
 * two steps, an INIT that asks the loading cover to open and a LOOP that waits until it is open
 * before the next scene is loaded. The shared sceneMovemode has two uses: for Return it is the
 * page on view, for Leave the destination, so it must be right before CLOSE_INIT begins. Where
 * Return chose a closing mode, it leaves the click lock on.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharacterInfo_State_Scene_MoveMode;

namespace Tomoshibi;

/// <summary>One step back, and the ways into other scenes.</summary>
public sealed class CharacterInfoExits(CharacterInfo_Common common, SQ_CharacterInfo_InfoBoard board, Action clear)
{
    /// <summary>The button in the header, the viewer's own, and "back".</summary>
    public void Return()
    {
        // Taken before the mode is chosen, so a second tap can't replace a closing mode that is
        // already under way.
        if (common.clickLock)
            return;
        common.clickLock = true;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
        switch (common.sceneMovemode)
        {
            case SCENE_MOVEMODE_GIFT: common.mode = MODE.CHARACTER_GIFT_CLOSE_INIT; break;
            case SCENE_MOVEMODE_EQUIP:
                common.mode = SVO.m_CharacterInfoType switch
                {
                    CharacterInfoType.EquipToParty => MODE.CLOSE_GOTO_SQ_PARTY_INIT,
                    CharacterInfoType.EquipToQuest => MODE.CLOSE_GOTO_SQ_QUEST_INIT,
                    _ => MODE.CHARACTER_EQUIP_INFO_CLOSE_RETURN_TOP_INIT,
                };
                break;
            case SCENE_MOVEMODE_EQUIP_TOP: common.mode = MODE.CHARACTER_EQUIP_ACCESSORY_LIST_CLOSE_INIT; break;
            case SCENE_MOVEMODE_STORY: common.mode = MODE.CHARACTER_STORY_LIST_CLOSE_INIT; break;
            case SCENE_MOVEMODE_CHARA_VIEW: common.mode = MODE.CHARACTER_VIEW_CLOSE_INIT; break;
            case SCENE_MOVEMODE_CHARA_REVISE: common.mode = MODE.CHARACTER_REVISE_UI_CLOSE_INIT; break;
            case SCENE_MOVEMODE_CHARA_INFO:
                // Changes the destination first: Leave reads it after the cover has opened and
                // then loads the character list with RETURN_LIST.
                common.sceneMovemode = SCENE_MOVEMODE_LIST;
                common.mode = MODE.CLOSE_INIT;
                break;
            case SCENE_MOVEMODE_CHANGE_COSTUME:
                // No closing mode follows here, since the page stays, so the lock is released
                // before the board cancels the change.
                common.clickLock = false;
                board.OnCancelCostumeButton();
                break;
            case SCENE_MOVEMODE_CHANGE_BACKGROUND:
                common.clickLock = false;
                board.OnCancelBackgroundButton();
                break;
            // Nothing is left from here; a lock kept on would swallow the next tap on "back".
            default: common.clickLock = false; break;
        }
    }

    public void OnUpdate(MODE mode)
    {
        switch (mode)
        {
            case MODE.CLOSE_INIT:
                SA.m_ChangeViewLoadingCtrl.OpenRq();
                if (common.sceneMovemode == SCENE_MOVEMODE_BURNISH)
                    SA.m_ChangeViewLoadingCtrl.ComicImageCtrl.IsShowComicImage = false;
                common.mode = MODE.CLOSE_LOOP;
                break;
            // While the cover is still opening no case matches and the mode stays, so the question
            // is asked again at the next update.
            case MODE.CLOSE_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen(): Leave(); break;
            case MODE.CLOSE_GOTO_SQ_PARTY_INIT: Cover(MODE.CLOSE_GOTO_SQ_PARTY_LOOP); break;
            case MODE.CLOSE_GOTO_SQ_PARTY_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen(): Load(SQ.PARTY, MODE.NONE); break;
            case MODE.CLOSE_GOTO_SQ_QUEST_INIT: Cover(MODE.CLOSE_GOTO_SQ_QUEST_LOOP); break;
            case MODE.CLOSE_GOTO_SQ_QUEST_LOOP when SA.m_ChangeViewLoadingCtrl.IsOpen(): Load(SQ.QUEST_PAGE, MODE.NONE); break;
        }
    }

    void Leave()
    {
        // Read before clear() runs, so the destination doesn't depend on what clearing does to the
        // shared state.
        var page = common.sceneMovemode;
        if (page == SCENE_MOVEMODE_CLOSE)
            SaveSeenAccessories();
        clear();
        switch (page)
        {
            case SCENE_MOVEMODE_CLOSE: Load(SQ.CHARACTER_LIST, MODE.CLOSE); break;
            case SCENE_MOVEMODE_LIST: Load(SQ.CHARACTER_LIST, MODE.RETURN_LIST); break;
            case SCENE_MOVEMODE_BURNISH: Load(SQ.CHARACTER_BURNISH, MODE.MOVE_CHARACTER_BURNISH); break;
            // This page and the revise page load no scene here; they only hand over to another
            // mode.
            case SCENE_MOVEMODE_EQUIP: common.mode = MODE.MOVE_CHARACTER_EQUIP; break;
            case SCENE_MOVEMODE_CHARA_REVISE: common.mode = MODE.MOVE_CHARACTER_REVISE; break;
            case SCENE_MOVEMODE_QUEST: Load(SQ.QUEST_PAGE, MODE.CLOSE); break;
            case SCENE_MOVEMODE_REQUEST: Load(SQ.REQUEST, MODE.CLOSE); break;
        }
    }

    void Cover(MODE next)
    {
        SVO.m_TransrateCharacterInfoId = null;
        SaveSeenAccessories();
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        common.mode = next;
    }

    void Load(SQ scene, MODE last)
    {
        // The mode moves off the LOOP step along with the request, or the next update would ask
        // for the same scene again.
        common.mode = last;
        SA.m_SQManager.LoadAsync(scene, null);
    }

    static void SaveSeenAccessories()
    {
        if (SVO.m_KnownAccessoryUniqueIDs is { } seen)
            AccessoryProxy.SaveKnownAccessoryUniqueIDs(seen);
    }
}
