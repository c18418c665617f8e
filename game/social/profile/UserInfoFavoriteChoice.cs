/*
 * Lets the player fill or empty a favorite place, from the press on the place to the server call.
 * Load fetches the list and its sort dialog, Build wires them once both are there, and Step,
 * called by the page's Update, runs the modes. A press on a place darkens the screen and swaps the
 * notebook for the list; a press on a character leads to a question, and a yes to the call. The
 * chosen place, the ids and the answer wait in fields between these steps. Closing the list hands
 * over to BASIC_WINDOW_OPEN_INIT, which belongs to the page.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_UserInfoPageCtrl;

namespace Tomoshibi;

/// <summary>The player chooses whom he shows in one of the places of his notebook, out of all his people.</summary>
sealed class UserInfoFavoriteChoice(SceneModes<MODE> mode, ClickLock clicks,
    PageFrame<MODE> page, UserInfoPageDialog dialog, UserInfoFavoriteDialogCtrl question)
{
    readonly string m_SetMainFavoriteTitle = text_mast_Proxy.Get_string("USER_INFO_SET_FAVORITE_TITLE"),
        m_SetSubFavoriteTitle = text_mast_Proxy.Get_string("USER_INFO_SET_SUB_FAVORITE_TITLE");

    /// <summary>
    /// Null until the prefab has been loaded, and on another player's page altogether, as Load
    /// isn't called there.
    /// </summary>
    SortableCharaListCtrl m_CharaListCtrl = null!;
    CharaSortDialogCtrl m_CharaSortDialogCtrl = null!;
    /// <summary>
    /// Set by the press on a place and kept through list, question and call. The same character may
    /// be allowed in one place and refused in another.
    /// </summary>
    FavoriteCharaIndex m_FavoriteCharaIndex;
    /// <summary>Empty when the place shall be.</summary>
    string m_FavoriteCharaId = "", m_FavoriteCharaGroupId = "";
    /// <summary>
    /// The answer to the question, kept until its dialog has closed and the next step is chosen.
    /// </summary>
    bool m_SetFavorite;

    public bool IsLoaded => m_CharaListCtrl != null && m_CharaSortDialogCtrl != null;
    /// <summary>
    /// The return button asks this on any page, so it must also give an answer where the list was
    /// never loaded.
    /// </summary>
    public bool IsShown => m_CharaListCtrl != null && m_CharaListCtrl.Node.Active;

    static FavoriteVO Favorites => SVO.user_data.favorite;

    public void Load(Node listPlace, Node dialogPlace)
    {
        dialog.FavoritePage.SetOnPointerClickCallback(OnFavoriteButtonClickCallback);
        dialog.SetMainFavoriteButton.SetOnPointerClickCallback(() => OnFavoriteButtonClickCallback(FavoriteCharaIndex.MAIN));
        question.characterFavoriteDialogCtrl.SetButtonCallback(() => Answer(true), () => Answer(false));
        // The dialog can be refused in two ways, and both end as a no.
        question.Refused = () => Answer(false);
        // The two prefabs arrive through callbacks and in no promised order, so neither callback
        // goes on by itself. IsLoaded tells when both are in.
        ResourceUtil.LoadUIPrefab("CommonUI/SortAbleCharaListPrefab",
            template => m_CharaListCtrl = PrefabHolder.InstantiatePrefabTo<SortableCharaListCtrl>(template!, listPlace));
        ResourceUtil.LoadUIPrefab("CommonUI/CharaSortDialogPrefab",
            template => m_CharaSortDialogCtrl = PrefabHolder.InstantiatePrefabTo<CharaSortDialogCtrl>(template!, dialogPlace));
    }

    /// <summary>
    /// Needs both controls, so the page calls it only after IsLoaded has become true.
    /// </summary>
    public void Build()
    {
        m_CharaListCtrl.Init(SortableCharaListType.FAVORITE, null, null,
            () => page.Take(COMMON_SE_OK, MODE.CHARA_SORT_DIALOG_OPEN_INIT), OnCharaClickCallback, _ => OnRemoveClickCallback());
        // Each switch sets the order opposite to its name: the ascending one asks for descending,
        // and the other way round.
        m_CharaListCtrl.AscendingSwitchButton.SetOnPointerClickCallback(() => SwitchOrder(CharaSortVO.SORT_ORDER_MODE_DESCENDING));
        m_CharaListCtrl.DescendingSwitchButton.SetOnPointerClickCallback(() => SwitchOrder(CharaSortVO.SORT_ORDER_MODE_ASCENDING));
        // The first callback closes the dialog without saving, the second saves the sort settings
        // before it closes.
        m_CharaSortDialogCtrl.Init(() => page.Take(COMMON_SE_CANCEL, MODE.CHARA_SORT_DIALOG_CLOSE_INIT), () => page.Take(COMMON_SE_OK, () =>
        {
            Save();
            mode.Change(MODE.CHARA_SORT_DIALOG_CLOSE_INIT);
        }), m_CharaListCtrl);
        // Both stay hidden until a place is pressed. IsShown reads this flag, so the return button
        // would otherwise try to close a list that nobody opened.
        m_CharaListCtrl.Node.Active = m_CharaSortDialogCtrl.Node.Active = false;
    }

    public void Clear()
    {
        MemUtil.SafeDestroy(ref m_CharaListCtrl);
        MemUtil.SafeDestroy(ref m_CharaSortDialogCtrl);
    }

    public static void Save() => CharaProxy.SaveCharaSortVO(SortableCharaListType.FAVORITE);

    public void Step()
    {
        switch (mode.Now)
        {
            case MODE.BASIC_WINDOW_CLOSE_INIT: Darken(MODE.BASIC_WINDOW_CLOSE_LOOP); break;
            // The notebook disappears only when the fade has ended, so the swap isn't seen.
            case MODE.BASIC_WINDOW_CLOSE_LOOP when !SA.m_CommonCanvasCtrl.IsFade():
                dialog.Node.Active = false;
                mode.Change(MODE.CHARA_LIST_OPEN_INIT);
                break;
            case MODE.CHARA_LIST_OPEN_INIT: OpenList(); break;
            case MODE.CHARA_LIST_OPEN_LOOP when !SA.m_CommonCanvasCtrl.IsFade() && m_CharaListCtrl.IsOpen(): mode.Change(MODE.CLICK_INIT); break;
            case MODE.CHARA_SORT_DIALOG_OPEN_INIT:
                m_CharaSortDialogCtrl.OpenRq();
                mode.Change(MODE.CHARA_SORT_DIALOG_OPEN_LOOP);
                break;
            case MODE.CHARA_SORT_DIALOG_OPEN_LOOP when m_CharaSortDialogCtrl.IsOpen(): mode.Change(MODE.CLICK_INIT); break;
            case MODE.CHARA_SORT_DIALOG_CLOSE_INIT:
                m_CharaSortDialogCtrl.CloseRq();
                mode.Change(MODE.CHARA_SORT_DIALOG_CLOSE_LOOP);
                break;
            case MODE.CHARA_SORT_DIALOG_CLOSE_LOOP when m_CharaSortDialogCtrl.IsClose():
                m_CharaSortDialogCtrl.Node.Active = false;
                mode.Change(MODE.CLICK_INIT);
                break;

            case MODE.SET_FAVORITE_CONFORM_DIALOG_OPEN_INIT: Ask(); break;
            case MODE.SET_FAVORITE_CONFORM_DIALOG_OPEN_LOOP when question.IsOpen(): mode.Change(MODE.CLICK_INIT); break;
            case MODE.SET_FAVORITE_CONFORM_DIALOG_CLOSE_INIT:
                question.CloseRq();
                mode.Change(MODE.SET_FAVORITE_CONFORM_DIALOG_CLOSE_LOOP);
                break;
            case MODE.SET_FAVORITE_CONFORM_DIALOG_CLOSE_LOOP when question.IsClose():
                // Decided after the dialog has closed: a yes goes on to the call, a no back to the
                // list, which is still open.
                mode.Change(m_SetFavorite ? MODE.SET_FAVORITE_API_INIT : MODE.CLICK_INIT);
                break;
            case MODE.ALREADY_SET_FAVORITE_DIALOG_OPEN_INIT:
                // No step waits in this mode. The message's button alone leads on to CLICK_INIT.
                mode.Change(MODE.ALREADY_SET_FAVORITE_DIALOG_OPEN_LOOP);
                MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("USER_INFO_ALREADY_SET_FAVORITE"),
                    center: MessageDialog.Closing("TEXT_OK", COMMON_SE_CANCEL, () => mode.Change(MODE.CLICK_INIT)));
                break;

            case MODE.SET_FAVORITE_API_INIT:
                m_SetFavorite = false;
                // Sends the group id and the place; an empty group id stands for emptying the
                // place. The character's own id is used only in the question.
                mode.Call(MODE.SET_FAVORITE_API_LOOP, () => CharaProxy.SetFavorite(m_FavoriteCharaGroupId, m_FavoriteCharaIndex), MODE.CLICK_INIT);
                break;
            case MODE.SET_FAVORITE_API_LOOP:
                mode.Await(CharaProxy.m_SetFavorite, () =>
                {
                    // The notebook is refreshed while it is still hidden behind the list, so it
                    // comes back with the new favorite.
                    dialog.UpdateMyFavoriteCharaProfile();
                    mode.Change(MODE.CHARA_LIST_CLOSE_INIT);
                });
                break;
            case MODE.CHARA_LIST_CLOSE_INIT: Darken(MODE.CHARA_LIST_CLOSE_LOOP); break;
            case MODE.CHARA_LIST_CLOSE_LOOP when !SA.m_CommonCanvasCtrl.IsFade():
                m_CharaListCtrl.Node.Active = false;
                dialog.Node.Active = true;
                mode.Change(MODE.BASIC_WINDOW_OPEN_INIT);
                break;
        }
    }

    void Darken(MODE next)
    {
        SA.m_CommonCanvasCtrl.Fade2DIn();
        mode.Change(next);
    }

    void OnFavoriteButtonClickCallback(FavoriteCharaIndex index)
    {
        if (index == FavoriteCharaIndex.MAX)
            return;
        page.Take(COMMON_SE_OK, () =>
        {
            var demands = SVO.m_CharaSortVO.m_FixedSortFilter;
            // The demands sit in the shared sort settings. Without clearing, those of the place
            // pressed before would still count, and the list would be filtered for two places at
            // once.
            demands.Clear();
            demands.AddFixedElementFilter(index.ToElement());
            demands.AddFixedTypeFilter(index.ToCharacterType());
            m_FavoriteCharaIndex = index;
            mode.Change(MODE.BASIC_WINDOW_CLOSE_INIT);
        });
    }

    void OpenList()
    {
        var isMain = m_FavoriteCharaIndex == FavoriteCharaIndex.MAIN;
        m_CharaListCtrl.Node.Active = true;
        // The main place passes null, the others whoever stands there now. This and the sorting
        // come before the fade out, so the list appears finished.
        m_CharaListCtrl.SetCurrentFavoriteChara(isMain ? null : Favorites.GetCharaVO(m_FavoriteCharaIndex, isProxy: false),
            m_FavoriteCharaIndex == FavoriteCharaIndex.SUB_DEFAULT);
        m_CharaListCtrl.Sort();
        m_CharaListCtrl.OpenRq(null);
        SA.m_CommonCanvasCtrl.Fade2DOut();
        SA.m_HeaderCtrl.SetTitleName(isMain ? m_SetMainFavoriteTitle : m_SetSubFavoriteTitle);
        mode.Change(MODE.CHARA_LIST_OPEN_LOOP);
    }

    void OnCharaClickCallback(cCharaIconCtrl icon)
    {
        if (!clicks.Take())
            return;
        // Only the main place turns away the character it already holds; for the others the
        // question follows in any case.
        if (m_FavoriteCharaIndex == FavoriteCharaIndex.MAIN && icon.CharaVO!.chara_id == SVO.chara_list.favorite_chara_id)
        {
            mode.Change(MODE.ALREADY_SET_FAVORITE_DIALOG_OPEN_INIT);
            return;
        }
        (m_FavoriteCharaId, m_FavoriteCharaGroupId) = (icon.CharaVO!.chara_id, icon.CharaVO.chara_group_id);
        mode.Change(MODE.SET_FAVORITE_CONFORM_DIALOG_OPEN_INIT);
    }

    void OnRemoveClickCallback()
    {
        // The main place and SUB_DEFAULT can't be emptied. The lock is tried last, so a press that
        // is refused for its place doesn't use it up.
        if (m_FavoriteCharaIndex is FavoriteCharaIndex.MAIN or FavoriteCharaIndex.SUB_DEFAULT or FavoriteCharaIndex.MAX || !clicks.Take())
            return;
        // Empty ids mark the removal and then take the same way through question and call as a
        // character does.
        m_FavoriteCharaId = m_FavoriteCharaGroupId = "";
        mode.Change(MODE.SET_FAVORITE_CONFORM_DIALOG_OPEN_INIT);
    }

    void Ask()
    {
        // Gives the question the character before and after. An empty place yields "" for before,
        // just as a removal does for after.
        var before = Favorites.GetCharaVO(m_FavoriteCharaIndex, isProxy: m_FavoriteCharaIndex == FavoriteCharaIndex.SUB_DEFAULT)?.chara_id ?? "";
        question.SetDialog(UserInfoFavoriteDialogCtrl.TYPE_CONFORM_SET);
        question.characterFavoriteDialogCtrl.Setup(before, m_FavoriteCharaId, m_FavoriteCharaIndex);
        question.OpenRq(isPlaySe: true);
        mode.Change(MODE.SET_FAVORITE_CONFORM_DIALOG_OPEN_LOOP);
    }

    void Answer(bool isYes) => page.Take(isYes ? COMMON_SE_DECIDE : COMMON_SE_CANCEL, () =>
    {
        // Set on a no as well, so a former yes can't slip through to the next step.
        m_SetFavorite = isYes;
        mode.Change(MODE.SET_FAVORITE_CONFORM_DIALOG_CLOSE_INIT);
    });

    void SwitchOrder(int order)
    {
        // The lock is looked at but not taken, since the mode stays as it is and the player may
        // switch again at once.
        if (clicks.IsOn)
            return;
        // The order has to be in the list's settings before Sort, or the list would be sorted the
        // old way.
        m_CharaListCtrl.GetCharaSortVO().m_SortOrderMode = order;
        Save();
        m_CharaListCtrl.Sort();
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
    }
}
