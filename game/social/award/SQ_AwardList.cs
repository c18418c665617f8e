/*
 * Runs the screen of the player's titles as a state machine: Update looks at m_Mode.Now, and a
 * step either starts something and moves on or waits under a "when" guard until it is finished.
 * START leads through the list call and BuildScreen to INPUT_WAIT_LOOP, where buttons bring in the
 * next mode through page.Take. Changes to the list go through Renew and Change, so that it is
 * rebuilt while it is closed. The two dialogs rest in DIALOG_LOOP, the one mode in which Answer
 * accepts their buttons. Wearing or taking off a title is called on the server first and then
 * copied into m_AwardList by Wear.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The player's titles: looked at, worn, taken off. He comes from his profile and returns to it.</summary>
public sealed partial class SQ_AwardList : Component
{
    public enum CHANGE_PAGE_TYPE { FORWARD_TYPE, BACK_TYPE, MAX_TYPE }

    [Wired] AwardUICtrl m_AwardUICtrl = null!;
    [Wired] AwardInfoDialogCtrl m_InfoDialogCtrl = null!;
    [Wired] AwardSortDialogCtrl m_SortDialog = null!;

    readonly SceneModes<MODE> m_Mode;
    readonly ClickLock m_ClickLock = new();
    PageFrame<MODE> page = null!;
    List<AwardVO> m_AwardList = [];
    /// <summary>
    /// The title whose dialog was opened last. Closing the dialog doesn't clear it, and HandleError
    /// relies on that: null means that no title was opened yet, so a failure closes the screen,
    /// otherwise it goes to DIALOG_LOOP.
    /// </summary>
    AwardVO? shown;
    /// <summary>
    /// Carries the direction from the button's press to TurnPage, which runs in a later step.
    /// </summary>
    CHANGE_PAGE_TYPE m_ChangePage;
    /// <summary>What changes once the list has left.</summary>
    Action? change;

    public SQ_AwardList() => m_Mode = new(MODE.NONE, HandleError);

    protected override void Awake()
    {
        // The frame has to be there before Start sets the first mode, since the START step already
        // uses it.
        page = new(m_Mode, m_ClickLock, OnReturnButtonCallback);
        m_AwardUICtrl.SetOnViewChangeButtonCallback(OnViewChangeButtonCallback);
        m_AwardUICtrl.SetOnSortButtonCallback(OnSortButtonCallback);
        m_AwardUICtrl.SetOnSortOrderButtonCallback(OnSortOrderButtonCallback);
        m_AwardUICtrl.SetOnForwardPageButtonCallback(OnForwardPageButtonCallback);
        m_AwardUICtrl.SetOnBackPageButtonCallback(OnBackPageButtonCallback);
        m_AwardUICtrl.SetOnAwardIconButtonCallback(OnAwardIconButtonCallback);
        // Icons and banners both hand over an award_id, so one handler serves the two ways of
        // showing the list.
        m_AwardUICtrl.SetOnAwardBannerButtonCallback(OnAwardIconButtonCallback);
        m_InfoDialogCtrl.Decided = OnAwardInfoAttachOrRemoveButtonCallback;
        m_InfoDialogCtrl.Closed = OnAwardInfoDialogCloseButtonCallback;
        m_SortDialog.Decided = OnSortDialogDecisionButtonCallback;
        m_SortDialog.Closed = OnSortDialogCloseButtonCallback;
    }

    void OnReturnButtonCallback() => page.Take(COMMON_SE_CANCEL, MODE.CLOSE_INIT);
    void OnViewChangeButtonCallback() => page.Take(COMMON_SE_OK, () => Renew(MODE.AWARD_LIST_CLOSE_FROM_CHANGE_LIST_TYPE_LOOP, m_AwardUICtrl.ChangeListType));
    void OnSortButtonCallback() => page.Take(COMMON_SE_OK, () => Renew(MODE.CHANGE_SORT_TYPE_AWARD_LIST_LOOP, m_AwardUICtrl.ChangeSortType));
    void OnSortOrderButtonCallback() => page.Take(COMMON_SE_OPEN, MODE.AWARD_SORT_DIALOG_OPEN_INIT);
    void OnForwardPageButtonCallback() => Turn(CHANGE_PAGE_TYPE.FORWARD_TYPE);
    void OnBackPageButtonCallback() => Turn(CHANGE_PAGE_TYPE.BACK_TYPE);
    /// <summary>
    /// The flag decides between the two calls: a worn title is taken off, another is put on. It is
    /// read before Answer checks the mode, so shown must be set by the time this button can be
    /// pressed.
    /// </summary>
    void OnAwardInfoAttachOrRemoveButtonCallback() => Answer(COMMON_SE_OK, shown!.is_set ? MODE.AWARD_REMOVE_API_INIT : MODE.AWARD_ATTACH_API_INIT);
    void OnAwardInfoDialogCloseButtonCallback() => Answer(COMMON_SE_CLOSE, MODE.AWARD_INFO_DIALOG_CLOSE_INIT);
    void OnSortDialogDecisionButtonCallback() => Answer(COMMON_SE_OK, MODE.CHANGE_SORT_FILTER_AWARD_LIST_INIT);
    void OnSortDialogCloseButtonCallback() => Answer(COMMON_SE_CLOSE, MODE.AWARD_SORT_DIALOG_CLOSE_INIT);

    protected override void Start() => m_Mode.Change(MODE.START);
    protected override void OnDestroy() => page.End();

    protected override void Update()
    {
        switch (m_Mode.Now)
        {
            case MODE.START:
                page.Enter(m_AwardUICtrl.BGTransfrom);
                m_Mode.Change(MODE.AWARD_LIST_API_INIT);
                break;
            case MODE.AWARD_LIST_API_INIT: m_Mode.Call(MODE.AWARD_LIST_API_LOOP, () => AwardProxy.AwardList(OnSuccessAwardListAPICallback)); break;
            // OnSuccessAwardListAPICallback fills m_AwardList, and BuildScreen depends on it.
            case MODE.AWARD_LIST_API_LOOP: m_Mode.Await(AwardProxy.m_List, MODE.UI_CREATE_INIT); break;
            case MODE.UI_CREATE_INIT: BuildScreen(); break;
            case MODE.UI_CREATE_LOOP when page.IsOpen: m_Mode.Change(MODE.AWARD_LIST_OPEN_INIT); break;

            case MODE.AWARD_LIST_OPEN_INIT:
                m_AwardUICtrl.OpenRq();
                m_Mode.Change(MODE.AWARD_LIST_OPEN_LOOP);
                break;
            case MODE.AWARD_LIST_OPEN_LOOP when m_AwardUICtrl.IsOpen: m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            // The guard holds for all three modes, not just for the last one. Until the list is
            // closed nothing matches and the mode stays.
            case MODE.CHANGE_VIEW_CATEGORY_AWARD_LIST_LOOP or MODE.AWARD_LIST_CLOSE_FROM_CHANGE_LIST_TYPE_LOOP
                or MODE.CHANGE_SORT_TYPE_AWARD_LIST_LOOP when m_AwardUICtrl.IsClose:
                Change();
                break;
            // Two things were told to close here, the list and the sort dialog. Both must be gone
            // before the list is rebuilt and opened again.
            case MODE.CHANGE_SORT_FILTER_AWARD_LIST_LOOP when m_AwardUICtrl.IsClose && m_SortDialog.IsClose(): Change(); break;
            case MODE.AWARD_LIST_CHANGE_PAGE_INIT: TurnPage(); break;
            // Takes away the loading display that TurnPage opened. Without this step it would stay
            // over the new page.
            case MODE.AWARD_LIST_CHANGE_PAGE_LOOP when m_AwardUICtrl.AllFinishedIconLoad:
                SA.m_APILoadingCtrl.CloseRq();
                m_Mode.Change(MODE.INPUT_WAIT_INIT);
                break;

            case MODE.AWARD_INFO_DIALOG_OPEN_INIT:
                m_InfoDialogCtrl.MakeInfoDialog(shown!);
                m_InfoDialogCtrl.OpenRq(null);
                m_Mode.Change(MODE.AWARD_INFO_DIALOG_OPEN_LOOP);
                break;
            case MODE.AWARD_INFO_DIALOG_OPEN_LOOP when m_InfoDialogCtrl.IsOpen(): m_Mode.Change(MODE.DIALOG_LOOP); break;
            case MODE.AWARD_INFO_DIALOG_CLOSE_INIT:
                m_InfoDialogCtrl.CloseRq(null);
                m_Mode.Change(MODE.AWARD_INFO_DIALOG_CLOSE_LOOP);
                break;
            case MODE.AWARD_INFO_DIALOG_CLOSE_LOOP when m_InfoDialogCtrl.IsClose(): m_Mode.Change(MODE.INPUT_WAIT_INIT); break;
            case MODE.AWARD_ATTACH_API_INIT: m_Mode.Call(MODE.AWARD_ATTACH_API_LOOP, () => AwardProxy.AwardAttach(shown!.award_id)); break;
            // The local flags change only after the server's answer, so a refused call leaves the
            // list as it was.
            case MODE.AWARD_ATTACH_API_LOOP: m_Mode.Await(AwardProxy.m_Attach, () => Wear(shown)); break;
            case MODE.AWARD_REMOVE_API_INIT: m_Mode.Call(MODE.AWARD_REMOVE_API_LOOP, AwardProxy.AwardRemove); break;
            case MODE.AWARD_REMOVE_API_LOOP: m_Mode.Await(AwardProxy.m_Remove, () => Wear(null)); break;

            case MODE.AWARD_SORT_DIALOG_OPEN_INIT:
                m_SortDialog.OpenRq(null);
                m_Mode.Change(MODE.AWARD_SORT_DIALOG_OPEN_LOOP);
                break;
            case MODE.AWARD_SORT_DIALOG_OPEN_LOOP when m_SortDialog.IsOpen(): m_Mode.Change(MODE.DIALOG_LOOP); break;
            case MODE.CHANGE_SORT_FILTER_AWARD_LIST_INIT:
                m_SortDialog.CloseRq(null);
                // The dialog's choice is taken over by TakeOrder only when the list has closed.
                // Leaving the dialog by its close button goes past this step, so the list keeps
                // its former sort kind and filter.
                Renew(MODE.CHANGE_SORT_FILTER_AWARD_LIST_LOOP, TakeOrder);
                break;
            case MODE.AWARD_SORT_DIALOG_CLOSE_INIT:
                m_SortDialog.CloseRq(null);
                m_Mode.Change(MODE.AWARD_SORT_DIALOG_CLOSE_LOOP);
                break;
            case MODE.AWARD_SORT_DIALOG_CLOSE_LOOP when m_SortDialog.IsClose(): m_Mode.Change(MODE.INPUT_WAIT_INIT); break;

            case MODE.INPUT_WAIT_INIT: page.Listen(MODE.INPUT_WAIT_LOOP); break;
            case MODE.CLOSE_INIT: page.Cover(MODE.CLOSE_LOOP); break;
            case MODE.CLOSE_LOOP when page.IsCovered: page.GoTo(UserInfoArrival.BackFromAwards(), MODE.CLOSE); break;
        }
    }

    /// <summary>Only "try again" repeats a call. A title that stays as it is can still be looked at; without a list the profile is all there is.</summary>
    void HandleError(string code) => m_Mode.HandleError(code, m_Mode.Recover, () => m_Mode.Change(shown is not null ? MODE.DIALOG_LOOP : MODE.CLOSE_INIT));

    /// <summary>
    /// Replaces the whole list. A title in shown is one of these objects, found by
    /// OnAwardIconButtonCallback.
    /// </summary>
    void OnSuccessAwardListAPICallback(List<AwardVO> awards) => m_AwardList = awards;

    void BuildScreen()
    {
        // Hands the dialog's present sort kind and filter to the list control before Make gets the
        // titles.
        TakeOrder();
        m_AwardUICtrl.Make(m_AwardList, ModeChangeFromSelectCategory);
        page.ShowHeader(m_AwardUICtrl.HeaderTransform, "AWARD_SCENE_TITLE_NAME");
        page.Open();
        m_Mode.Change(MODE.UI_CREATE_LOOP);
    }

    void TakeOrder() => (m_AwardUICtrl.m_SortKind, m_AwardUICtrl.m_FilterFlg) = (m_SortDialog.sortKind, m_SortDialog.CheckBoxFlg);

    void ModeChangeFromSelectCategory(AwardVO.CATEGORY category)
    {
        // A press on the category that is already selected does nothing, not even a sound.
        if (category != m_AwardUICtrl.m_SelectCategory)
            page.Take(COMMON_SE_HORIZONTAL_TAB_TAP,
                () => Renew(MODE.CHANGE_VIEW_CATEGORY_AWARD_LIST_LOOP, () => m_AwardUICtrl.ChangeListFromCategory(category)));
    }

    /// <summary>The list leaves, changes, and comes back.</summary>
    void Renew(MODE waiting, Action changed)
    {
        // Kept until Change runs it. There is one place for it, so a second Renew before then
        // would replace the first change.
        change = changed;
        m_AwardUICtrl.CloseRq();
        m_Mode.Change(waiting);
    }

    void Change()
    {
        // The change comes before MakeListFromListType, so the new list is made with the new view,
        // sort or category. AWARD_LIST_OPEN_INIT then opens it again.
        change?.Invoke();
        m_AwardUICtrl.MakeListFromListType();
        m_Mode.Change(MODE.AWARD_LIST_OPEN_INIT);
    }

    void Turn(CHANGE_PAGE_TYPE where) => page.Take(COMMON_SE_PAGE_CHANGE, () =>
    {
        // Stored inside the action, so the direction changes only together with the mode that uses
        // it.
        m_ChangePage = where;
        m_Mode.Change(MODE.AWARD_LIST_CHANGE_PAGE_INIT);
    });

    void TurnPage()
    {
        SA.m_APILoadingCtrl.OpenRq();
        // Anything but FORWARD_TYPE turns back.
        if (m_ChangePage == CHANGE_PAGE_TYPE.FORWARD_TYPE)
            m_AwardUICtrl.BannerTypeListForwardPage();
        else
            m_AwardUICtrl.BannerTypeListBackPage();
        m_Mode.Change(MODE.AWARD_LIST_CHANGE_PAGE_LOOP);
    }

    void OnAwardIconButtonCallback(string awardId)
    {
        // An id that isn't in the list ends here, before a sound is played or the mode changes.
        if (m_AwardList.Find(award => award.award_id == awardId) is not { } award)
            return;
        page.Take(COMMON_SE_OPEN, () =>
        {
            // Has to be set before the mode changes, because AWARD_INFO_DIALOG_OPEN_INIT builds
            // the dialog from it.
            shown = award;
            m_Mode.Change(MODE.AWARD_INFO_DIALOG_OPEN_INIT);
        });
    }

    /// <summary>A dialog's buttons act while it rests.</summary>
    void Answer(int sound, MODE next)
    {
        // While a dialog still opens or already closes the mode is another one, so a press then is
        // dropped without a sound.
        if (m_Mode.Now != MODE.DIALOG_LOOP)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
        m_Mode.Change(next);
    }

    /// <summary>One at most.</summary>
    void Wear(AwardVO? worn)
    {
        // Clearing comes first, then one flag is set. With A worn and B chosen, A becomes false
        // and B true; with null all stay false, which is how a title is taken off.
        ResetAwardIsSet();
        if (worn is not null)
            worn.is_set = true;
        m_InfoDialogCtrl.CloseRq(null);
        // DIALOG_LOOP has no step in Update, so the screen rests until the message's button moves
        // it on.
        m_Mode.Change(MODE.DIALOG_LOOP);
        ShowAwardAttachRemoveDialog(text_mast_Proxy.Get_string(worn is null ? "AWARD_REMOVE_DIALOG_TEXT" : "AWARD_ATTACH_DIALOG_TEXT"));
    }

    void ResetAwardIsSet() => m_AwardList.ForEach(static award => award.is_set = false);

    void ShowAwardAttachRemoveDialog(string message) =>
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", message,
            center: MessageDialog.Closing("TEXT_CLOSE", COMMON_SE_CANCEL, AwardAttachRemoveDialogCloseButtonCallback));

    /// <summary>
    /// Goes to the LOOP and not to CLOSE_INIT, because Wear has already told the info dialog to
    /// close. What is left is to wait for it.
    /// </summary>
    void AwardAttachRemoveDialogCloseButtonCallback() => m_Mode.Change(MODE.AWARD_INFO_DIALOG_CLOSE_LOOP);
}
