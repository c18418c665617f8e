/*
 * Opens and closes the archive's lists one at a time and works out which comes next. An Open
 * method fills a list, starts its slide and moves to the mode that waits for it; after the
 * closing, a SetModeAfter method picks the next INIT mode. For parts, events, chapters and sounds
 * the choice made in the list decides: set leads deeper, empty leads back, so opening such a list
 * clears it. m_ReturnButtonState remembers which list the return button leads to.
 */
using static Tomoshibi.ArchiveChoice;
using static Tomoshibi.SQ_ArchiveCtrl;

namespace Tomoshibi;

/// <summary>The archive's lists: each comes when the one before has gone, and the return button leads the same way back.</summary>
public sealed class ArchiveLists(SceneModes<MODE> mode, ArchiveChoice choice, Func<ArchiveUI> screen)
{
    readonly ListSlide slide = new();
    /// <summary>
    /// The list last opened through Open. The main list isn't kept here; SetModeAfterMainListClosed
    /// hides that one.
    /// </summary>
    QuestBaseListCtrl? shown;
    ReturnButtonState m_ReturnButtonState;

    /// <summary>
    /// The state names the list that return leads to, not the one on screen: this is true while
    /// songs or voices are open, not while their categories are.
    /// </summary>
    public bool IsSoundCategoryShown => m_ReturnButtonState == ReturnButtonState.SOUND_CATEGORY_LIST;

    public void OpenMain(List<string> texts, Action<int> chosen)
    {
        SetListAnimationInit(ReturnButtonState.MY_PAGE);
        (choice.m_SelectMainListType, choice.m_SelectSubListType) = (NOTHING, NOTHING);
        (choice.m_SelectPartVO, choice.m_SelectEventVO) = (null, null);
        screen().m_Scribe.Active = false;
        var menu = screen().m_ArchiveMainListCtrl;
        menu.Init(texts, chosen);
        menu.Node.Active = true;
        menu.OpenRq();
        mode.Change(MODE.OPEN_MAIN_LIST_LOOP);
    }

    public void CloseMain()
    {
        screen().m_ArchiveMainListCtrl.CloseRq(true);
        mode.Change(MODE.CLOSE_MAIN_LIST_LOOP);
    }

    public void OpenParts()
    {
        // A part still set would lead into its chapters after the closing, even when the player
        // wanted to go back.
        choice.m_SelectPartVO = null;
        Open(screen().m_ArchivePartListCtrl, ReturnButtonState.MAIN_LIST);
    }

    public void OpenEvents()
    {
        choice.m_SelectEventVO = null;
        Open(screen().m_ArchiveEventListCtrl, ReturnButtonState.MAIN_LIST);
    }

    public void OpenChapters()
    {
        choice.m_SelectChapterVO = null;
        // A part goes before an event; OpenMain clears both, so no choice from an earlier visit
        // gets in.
        var chapters = choice.m_SelectPartVO?.chapter_list ?? choice.m_SelectEventVO?.chapter_list;
        if (chapters is null)
            Log.Error("不正なフローで章リストオープンが実行されています");
        screen().m_ArchiveChapterListCtrl.Init(chapters);
        // With several parts, return leads to the part list; a single part was never listed, so
        // from its chapters return leads to the main list.
        Open(screen().m_ArchiveChapterListCtrl, choice.m_SelectPartVO is null ? ReturnButtonState.EVENT_LIST
            : choice.CanMoveToNormalQuestPartOneOrLater ? ReturnButtonState.PART_LIST : ReturnButtonState.MAIN_LIST);
    }

    public void OpenQuests()
    {
        // The chapter stays selected, as SetModeAfterQuestListClosed needs it to go back to the
        // chapters.
        screen().m_ArchiveQuestListCtrl.Init(choice.m_SelectChapterVO?.quest_list);
        Open(screen().m_ArchiveQuestListCtrl, ReturnButtonState.QUEST_CHAPTER_LIST);
    }

    /// <summary>
    /// Clears the main type too. If both stay NOTHING, the closed list leads back to the main list,
    /// and Back finds its way through its last arm for MAIN_LIST, CLOSE_SOUND_LIST_INIT. Going on
    /// to the contents needs both types set again.
    /// </summary>
    public void OpenSoundCategories(List<string> texts, Action<int> chosen)
    {
        (choice.m_SelectMainListType, choice.m_SelectSubListType) = (NOTHING, NOTHING);
        screen().m_ArchiveSoundListCtrl.Init(texts, chosen);
        Open(screen().m_ArchiveSoundListCtrl, ReturnButtonState.MAIN_LIST);
    }

    public void OpenContents()
    {
        screen().m_ArchiveContentListCtrl.Init(choice.Contents);
        Open(screen().m_ArchiveContentListCtrl,
            choice.m_SelectMainListType == MAIN_LIST_TYPE_MOVIE ? ReturnButtonState.MAIN_LIST : ReturnButtonState.SOUND_CATEGORY_LIST);
    }

    void SetListAnimationInit(ReturnButtonState state)
    {
        m_ReturnButtonState = state;
        slide.Begin();
    }

    void Open(QuestBaseListCtrl list, ReturnButtonState state)
    {
        SetListAnimationInit(state);
        shown = list;
        // Shown with each list opened here except that of songs, voices and films.
        screen().m_Scribe.Active = list != screen().m_ArchiveContentListCtrl;
        list.Node.Active = true;
        list.OpenRq();
        // Counts on the order of MODE: the mode that waits for a list must stand directly after
        // its INIT mode, and Open must be called while that INIT mode is current.
        mode.Change(mode.Now + 1);
    }

    public void Close()
    {
        slide.Begin();
        shown!.CloseRq(true);
        // The same rule holds for the closing modes, so Close must be called in the INIT mode of
        // the list that goes.
        mode.Change(mode.Now + 1);
    }

    public void CloseContents()
    {
        if (IsSoundCategoryShown)
        {
            // SetModeAfterContentListClosed reads this type: SOUND leads back to the sound
            // categories, anything else to the main list.
            choice.m_SelectMainListType = MAIN_LIST_TYPE_SOUND;
            SA.m_SoundManagerCtrl.UnloadCharaSongBGM();
        }
        choice.m_SelectSubListType = NOTHING;
        Close();
    }

    /// <summary>Asked every frame while one comes.</summary>
    public bool IsOpen() => slide.IsIn(shown!);

    /// <summary>Asked every frame while one goes; it is hidden then.</summary>
    public bool IsClosed()
    {
        // Needs a list in shown, so it is asked after Close. The list must stay active until the
        // slide is out, or it would vanish on its way.
        if (!slide.IsOut(shown!))
            return false;
        shown!.Node.Active = false;
        return true;
    }

    public void SetModeAfterMainListClosed()
    {
        screen().m_ArchiveMainListCtrl.Node.Active = false;
        switch (choice.m_SelectMainListType)
        {
            case MAIN_LIST_TYPE_NORMAL_QUEST:
                // Exactly one part is chosen in advance: with 1 its chapters open at once, with 0
                // or 2 the part list does.
                choice.m_SelectPartVO = choice.m_MainStoryList is [var only] ? only : null;
                mode.Change(choice.m_SelectPartVO is null ? MODE.OPEN_PART_LIST_INIT : MODE.OPEN_CHAPTER_LIST_INIT);
                break;
            case MAIN_LIST_TYPE_EVENT_QUEST: mode.Change(MODE.OPEN_EVENT_LIST_INIT); break;
            case MAIN_LIST_TYPE_SOUND: mode.Change(MODE.OPEN_SOUND_LIST_INIT); break;
            case MAIN_LIST_TYPE_MOVIE: mode.Change(MODE.OPEN_CONTENT_LIST_INIT); break;
        }
    }

    public void SetModeAfterPartListClosed() => mode.Change(choice.m_SelectPartVO is null ? MODE.OPEN_MAIN_LIST_INIT : MODE.OPEN_CHAPTER_LIST_INIT);
    public void SetModeAfterEventListClosed() => mode.Change(choice.m_SelectEventVO is null ? MODE.OPEN_MAIN_LIST_INIT : MODE.OPEN_CHAPTER_LIST_INIT);

    public void SetModeAfterChapterListClosed()
    {
        // The deepest choice is asked first: a chapter leads on to its quests, and without one the
        // part or the event tells which list to return to.
        if (choice.m_SelectChapterVO is not null)
            mode.Change(MODE.OPEN_QUEST_LIST_INIT);
        else if (choice.m_SelectPartVO is not null)
            mode.Change(choice.CanMoveToNormalQuestPartOneOrLater ? MODE.OPEN_PART_LIST_INIT : MODE.OPEN_MAIN_LIST_INIT);
        else if (choice.m_SelectEventVO is not null)
            mode.Change(MODE.OPEN_EVENT_LIST_INIT);
        else
            Fail("メインとイベントが選択されていません");
    }

    public void SetModeAfterQuestListClosed()
    {
        if (choice.m_SelectChapterVO is not null)
            mode.Change(MODE.OPEN_CHAPTER_LIST_INIT);
        else
            Fail("異常フロー：章が選択されていません");
    }

    /// <summary>
    /// One type left at NOTHING is enough to go back.
    /// </summary>
    public void SetModeAfterSoundListClosed() =>
        mode.Change(choice.m_SelectMainListType != NOTHING && choice.m_SelectSubListType != NOTHING ? MODE.OPEN_CONTENT_LIST_INIT : MODE.OPEN_MAIN_LIST_INIT);

    /// <summary>
    /// Films have no category list above them, so they lead back to the main list.
    /// </summary>
    public void SetModeAfterContentListClosed() =>
        mode.Change(choice.m_SelectMainListType == MAIN_LIST_TYPE_SOUND ? MODE.OPEN_SOUND_LIST_INIT : MODE.OPEN_MAIN_LIST_INIT);

    void Fail(string what)
    {
        Log.Error(what);
        // The log alone would leave the closing mode in force; this change ends it.
        mode.Change(MODE.CLICK_INIT);
    }

    /// <summary>Where the return button leads.</summary>
    public MODE Back => m_ReturnButtonState switch
    {
        ReturnButtonState.MY_PAGE => MODE.CLOSE_INIT,
        ReturnButtonState.MAIN_LIST => choice.m_SelectMainListType switch
        {
            MAIN_LIST_TYPE_MOVIE => MODE.CLOSE_CONTENT_LIST_INIT,
            MAIN_LIST_TYPE_EVENT_QUEST => MODE.CLOSE_EVENT_LIST_INIT,
            MAIN_LIST_TYPE_NORMAL_QUEST => choice.m_MainStoryList.Count == 1 ? MODE.CLOSE_CHAPTER_LIST_INIT : MODE.CLOSE_PART_LIST_INIT,
            _ => MODE.CLOSE_SOUND_LIST_INIT,
        },
        ReturnButtonState.PART_LIST or ReturnButtonState.EVENT_LIST => MODE.CLOSE_CHAPTER_LIST_INIT,
        ReturnButtonState.QUEST_CHAPTER_LIST => MODE.CLOSE_QUEST_LIST_INIT,
        ReturnButtonState.SOUND_CATEGORY_LIST => MODE.CLOSE_CONTENT_LIST_INIT,
        _ => mode.Now,
    };
}
