/*
 * Runs the search side of the follow scene and owns only the words to search for; mode, screen,
 * sort settings and the shown list belong to the scene. Taps reach Open, Show, ChangeFollowType,
 * Run and Leave, which ask the screen to open or close things and set a mode. The scene's Update
 * then calls Step, which goes on once the screen is ready. A search runs from Call to TakeAnswer,
 * which either passes the players to TakeWords or shows a message that ends in Reopen.
 */
using System.Globalization;
using static Tomoshibi.FollowUICtrl;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

public sealed partial class SQ_FollowCtrl
{
    /// <summary>Finding others: by number, name or level, or by looking around.</summary>
    sealed class FollowSearch(SQ_FollowCtrl scene)
    {
        /// <summary>
        /// The 12 holds for names too, since Prepare knows only these two limits.
        /// </summary>
        const int LongestNumber = 12, LongestLevel = 3;

        /// <summary>
        /// Filled by Run and emptied by Show. It outlives the call because TakeAnswer checks it
        /// again, and because Reread repeats a search with it after a profile has changed
        /// something.
        /// </summary>
        string m_SearchCondition = "";

        SceneModes<MODE> Mode => scene.m_Mode;
        FollowUICtrl Screen => scene.m_FollowUICtrl;
        bool IsRace => Screen.m_SearchFollowTabType == SearchFollowTabType.PvpFollow;
        /// <summary>
        /// Proxy and result list are both picked by the tab at the moment of asking, so the tab
        /// must stay the same from the call until TakeAnswer, or one kind would be awaited and the
        /// other shown.
        /// </summary>
        BaseProxy GetSearchProxy() => IsRace ? FollowProxy.m_PvpSearch : FollowProxy.m_Search;
        FollowlistVO GetFollowUserSearch() => IsRace ? SVO.m_PvpFollowUserSearch : SVO.m_FollowUserSearch;

        /// <summary>
        /// A case whose guard fails does nothing, so waiting for the screen means being tried again
        /// at the next Update.
        /// </summary>
        public void Step()
        {
            switch (Mode.Now)
            {
                // The closing requests have a mode of their own, so they go out once and aren't
                // repeated while the next mode waits for them.
                case MODE.SEARCH_WINDOW_UI_INIT:
                    Screen.LeftTopCloseRq(null);
                    Screen.RightTopCloseRq(null);
                    Screen.RightBottomCloseRq(null);
                    Screen.AllContentDisable();
                    Mode.Change(MODE.SEARCH_WINDOW_INIT);
                    break;
                case MODE.SEARCH_WINDOW_INIT when Screen.WaitForAllContentDisable()
                    && Screen.IsLeftTopClose && Screen.IsRightTopClose && Screen.IsRightBottomClose:
                    Screen.ShowSearchWindow();
                    Mode.Change(MODE.SEARCH_WINDOW_LOOP);
                    break;
                case MODE.SEARCH_WINDOW_LOOP when Screen.IsLeftTopOpen && Screen.IsSearchWindowOpen: Mode.Change(MODE.INPUT_WAIT_INIT); break;

                // The input is cleared and the window changed only when the old contents are gone.
                case MODE.CHANGE_TAB_LOOP when Screen.WaitForAllContentDisable():
                    Screen.ClearInput();
                    Screen.ChangeSearchWindow(Screen.followViewType, null);
                    Mode.Change(MODE.SEARCH_WINDOW_LOOP);
                    break;

                case MODE.BACK_KEY_SEARCH_WINDOW_STATE_INIT when Screen.WaitForAllContentDisable() && Screen.IsSearchWindowClose && Screen.IsLeftTopClose:
                    Screen.ShowFollowWindow();
                    // Open had put the search settings in place, so those of the lists must be
                    // back before the new answer is sorted.
                    scene.m_FollowSortVO = FollowProxy.LoadFollowSortVO_Follow();
                    Screen.UpdateSortTypeDisplay();
                    Mode.Change(MODE.BACK_KEY_SEARCH_WINDOW_STATE_LOOP);
                    break;
                case MODE.BACK_KEY_SEARCH_WINDOW_STATE_LOOP when Screen.IsLeftTopOpen && Screen.IsRightTopOpen:
                    // With FollowTop set again, the next tap on the return button leaves the scene
                    // instead of the search.
                    scene.m_ViewState = ViewState.FollowTop;
                    scene.Reread();
                    break;
                case MODE.BACK_KEY_SEARCH_RESULT_STATE_INIT when Screen.WaitForAllContentDisable() && Screen.IsRightTopClose && Screen.IsRightBottomClose:
                    Reopen();
                    break;

                case MODE.CALL_SEARCH_USER_API_INIT when Screen.WaitForAllContentDisable(): Call(); break;
                // The call is already out by now, but its answer is taken only after the window
                // has closed, so messages and results don't meet a window that is still moving.
                case MODE.CALL_SEARCH_USER_API_LOOP when Screen.IsSearchWindowClose: Mode.Await(GetSearchProxy(), TakeAnswer, Refuse); break;
                case MODE.CALL_SEARCH_USER_API_COMPLETE when Screen.IsLeftTopOpen && Screen.IsRightTopOpen: Mode.Change(MODE.UPDATE_VIEW_LIST_INIT); break;
            }
        }

        /// <summary>From the lists to the window in which the player writes.</summary>
        public void Open()
        {
            scene.m_ViewState = ViewState.SearchWindow;
            scene.m_FollowSortVO = FollowProxy.LoadFollowSortVO_Search();
            // Nobody who was found has been followed since some day.
            if (scene.m_FollowSortVO.m_SortKind == (int)FollowSortDialogCtrl.SortType.FollowRegistationOrder)
                scene.m_FollowSortVO.m_SortKind = (int)FollowSortDialogCtrl.SortType.PlayerLv;
            Screen.UpdateSortTypeDisplay();
            SA.m_HadoopLogManager.Add("FOLLOW_CLICK_SEARCH");
            Prepare(FollowViewType.UserID);
            Mode.Change(MODE.SEARCH_WINDOW_UI_INIT);
        }

        /// <summary>One of the four ways to search. The last needs no words.</summary>
        public void Show(FollowViewType way)
        {
            m_SearchCondition = "";
            // Recommended players need no input, so the call starts here without Run.
            // CALL_SEARCH_USER_API_LOOP waits for a closed window, which is why closing is
            // requested even on this way.
            if (way == FollowViewType.Recommended)
            {
                scene.m_ViewState = ViewState.SearchResult;
                Screen.SearchWindowCloseRq(null);
                Screen.RightBottomCloseRq(null);
                Mode.Change(MODE.CALL_SEARCH_USER_API_INIT);
                return;
            }
            scene.m_ViewState = ViewState.SearchWindow;
            Screen.RightTopCloseRq(null);
            Screen.RightBottomCloseRq(null);
            Screen.SetNonUserLabelActive(false);
            Prepare(way);
            Mode.Change(MODE.CHANGE_TAB_LOOP);
        }

        /// <summary>
        /// Switches between journeys and races and starts the current way of searching afresh:
        /// Recommended asks again at once, the others come back with an empty input.
        /// </summary>
        public void ChangeFollowType(SearchFollowTabType type)
        {
            Screen.SetSearchFollowTabType(type);
            Screen.SetFollowLabel(type == SearchFollowTabType.PvpFollow ? FollowViewType.PvpFollow : FollowViewType.Follow);
            // Both modes that Show can set wait until the contents are gone, so that must be
            // started first. OnClickTabButtonCallback does the same before it calls Show.
            Screen.AllContentDisable();
            Show(Screen.followViewType);
        }

        public void Run()
        {
            scene.m_ViewState = ViewState.SearchResult;
            // Read before the window starts to close, so the search uses what stood there at the
            // tap.
            m_SearchCondition = Screen.searchWindowInput.Value;
            Screen.SearchWindowCloseRq(null);
            Screen.RightBottomCloseRq(null);
            Mode.Change(MODE.CALL_SEARCH_USER_API_INIT);
        }

        /// <summary>From what was found to the window, from there to the lists.</summary>
        public void Leave()
        {
            Screen.AllContentDisable();
            // Results of a written search lead back to the window with the same way still chosen.
            // Recommended players had no window to return to, so from them, as from the window
            // itself, the way goes straight to the lists.
            if (scene.m_ViewState == ViewState.SearchResult && Screen.followViewType != FollowViewType.Recommended)
            {
                Screen.RightTopCloseRq(null);
                Screen.RightBottomCloseRq(null);
                Mode.Change(MODE.BACK_KEY_SEARCH_RESULT_STATE_INIT);
                return;
            }
            Screen.SearchWindowCloseRq(null);
            Screen.LeftTopCloseRq(null);
            Mode.Change(MODE.BACK_KEY_SEARCH_WINDOW_STATE_INIT);
        }

        /// <summary>
        /// Must match the way before the player writes: only names take more than digits, and a
        /// level has at most three, so it ends at 999.
        /// </summary>
        void Prepare(FollowViewType way)
        {
            Screen.searchWindowInput.DigitsOnly = way != FollowViewType.Name;
            Screen.searchWindowInput.CharacterLimit = way == FollowViewType.PlayerLv ? LongestLevel : LongestNumber;
        }

        /// <summary>
        /// Settles what needs no server and asks for the rest. The cases are tried from the top, so
        /// the player's own number is caught before the general one for numbers.
        /// </summary>
        void Call()
        {
            switch (Screen.followViewType)
            {
                case FollowViewType.UserID when m_SearchCondition == SVO.user_data.user_uqid: Tell("FOLLOW_SEARCH_RESULT_OWN_ID"); break;
                case FollowViewType.UserID: Ask(m_SearchCondition, -1, ""); break;
                case FollowViewType.Name: Ask("", -1, m_SearchCondition); break;
                // NumberStyles.None takes plain digits only: "25" asks for level 25, while an
                // empty input fails to parse and is told that nothing was found, without a call.
                case FollowViewType.PlayerLv when int.TryParse(m_SearchCondition, NumberStyles.None, CultureInfo.InvariantCulture, out var level):
                    Ask("", level, null);
                    break;
                case FollowViewType.PlayerLv: Tell("FOLLOW_SEARCH_RESULT_NOTHING"); break;
                // Recommended passes neither text, and -1 as the level, as the searches by number
                // and name do too.
                default: Ask(null, -1, null); break;
            }
        }

        void Ask(string? user_uqid, int level, string? name) => Mode.Call(MODE.CALL_SEARCH_USER_API_LOOP, () => SearchCall(user_uqid, level, name));

        void SearchCall(string? user_uqid, int level, string? name)
        {
            if (IsRace)
                FollowProxy.PvpSearch_Call(user_uqid, level, name);
            else
                FollowProxy.Search_Call(user_uqid, level, name);
        }

        void TakeAnswer()
        {
            var (found, way) = (GetFollowUserSearch().search_result_list, Screen.followViewType);
            // The count is checked first, which keeps found[0] below from reading an empty list.
            // Call lets an empty number or name through, so that ends here as nothing found,
            // whatever was answered. After a search by number the first hit alone decides:
            // somebody already followed, or a follower, gets a message, while the other ways list
            // such players as well.
            if (way != FollowViewType.Recommended
                && (found.Count == 0 || m_SearchCondition.IsNullOrNullStringOrEmpty() || m_SearchCondition == SVO.user_data.user_uqid))
                Tell("FOLLOW_SEARCH_RESULT_NOTHING");
            else if (way == FollowViewType.UserID && found[0].relation is FollowDataVO.RELATION_FOLLOW or FollowDataVO.RELATION_MUTUAL_FOLLOW)
                Tell("FOLLOW_SEARCH_RESULT_FOLLOWED_ID");
            else if (way == FollowViewType.UserID && found[0].relation == FollowDataVO.RELATION_FOLLOWER)
                Tell("FOLLOW_SEARCH_RESULT_FOLLOWER_ID");
            else
            {
                // Sorted before the platform's words arrive, because TakeWords moves the mode on.
                // COMPLETE then waits for the parts of the screen that show the result.
                scene.m_TargetViewList = FollowSortDialogCtrl.SortList(scene.m_FollowSortVO, found);
                Screen.ShowSearchResultWindow(null);
                scene.TakeWords(found, MODE.CALL_SEARCH_USER_API_COMPLETE);
            }
        }

        /// <summary>Whoever gives up a search can write something else.</summary>
        void Refuse(string code) => Mode.HandleError(code, Mode.Recover, () => Reopen());

        /// <summary>
        /// Ends a search without a list. The button of the dialog runs Reopen, which brings back
        /// the window that the search had closed.
        /// </summary>
        void Tell([TextKey] string key)
        {
            // This mode lies outside the range that Update gives to Step, so the search rests
            // while the dialog is open.
            Mode.Change(MODE.INPUT_WAIT_INIT);
            MessageDialog.Open(CommonDialogCtrl.TYPE_ERROR, text_mast_Proxy.Get_string("FOLLOW_SEARCH_RESULT"), text_mast_Proxy.Get_string(key),
                center: MessageDialog.Closing("TEXT_CLOSE", COMMON_SE_CLOSE, Reopen));
        }

        /// <summary>
        /// Reached from the back key, from a message and from a refused call, so it sets the whole
        /// state itself and doesn't rely on what was open before.
        /// </summary>
        void Reopen()
        {
            scene.m_ViewState = ViewState.SearchWindow;
            Screen.SetNonUserLabelActive(false);
            Screen.LeftTopOpenRq(null);
            Screen.RightTopCloseRq(null);
            Screen.RightBottomCloseRq(null);
            if (Screen.followViewType == FollowViewType.Recommended)
            {
                // There is nothing to write for those.
                Prepare(FollowViewType.UserID);
                Screen.ShowSearchWindow();
            }
            Screen.SearchWindowOpenRq(null);
            // From here the mode waits until the window is open and only then listens to the
            // player again.
            Mode.Change(MODE.SEARCH_WINDOW_LOOP);
        }
    }
}
