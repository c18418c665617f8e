/*
 * Keeps the archive's contents and the current selection as public state that the lists read and
 * write. GetContentsListAPICallback sorts the fetched contents into sound and movie categories;
 * Contents then picks the one list that the selected types point to.
 */
using static Tomoshibi.ArchiveContentVO;
using static Tomoshibi.SQ_ArchiveCtrl;

namespace Tomoshibi;

/// <summary>What the archive holds, and what was chosen in it.</summary>
public sealed class ArchiveChoice
{
    public const int MAIN_LIST_TYPE_NORMAL_QUEST = 0, MAIN_LIST_TYPE_EVENT_QUEST = 1, MAIN_LIST_TYPE_SOUND = 2, MAIN_LIST_TYPE_MOVIE = 3;
    public const int SUB_LIST_TYPE_SOUND_CHARACTER_SONG = 0, SUB_LIST_TYPE_SOUND_SPECIAL_VOICE = 1;
    /// <summary>
    /// Lies below the list types, which start at 0.
    /// </summary>
    public const int NOTHING = -1;

    public List<ArchivePartVO> m_MainStoryList = [];
    public List<ArchiveEventVO> m_EventStoryList = [];
    public List<ArchiveCategoryList> m_SoundCategoryContentsList = [], m_MovieCategoryContentsList = [];

    public int m_SelectMainListType = NOTHING, m_SelectSubListType = NOTHING;
    public ArchivePartVO? m_SelectPartVO;
    public ArchiveEventVO? m_SelectEventVO;
    public ArchiveChapterVO? m_SelectChapterVO;

    /// <summary>With one part alone its chapters are shown at once.</summary>
    public bool CanMoveToNormalQuestPartOneOrLater => m_MainStoryList.Count > 1;

    /// <summary>The songs, voices or films that were chosen.</summary>
    public List<ArchiveContentVO> Contents => m_SelectMainListType == MAIN_LIST_TYPE_MOVIE
        ? m_MovieCategoryContentsList[0].contentsList
        : m_SoundCategoryContentsList.First(category => category.subCategory == m_SelectSubListType + 1).contentsList;

    public void GetContentsListAPICallback(List<ArchiveContentVO> contents)
    {
        // Both sound categories are made even when empty, so that Contents has an entry to find.
        // It seeks the sub list type + 1: type 0 needs category 1, and type 1 needs category 2.
        m_SoundCategoryContentsList = [Select(ARCHIVE_CONTENT_SUB_CATEGORY.CHARACTER_SONG), Select(ARCHIVE_CONTENT_SUB_CATEGORY.VOICE)];
        m_MovieCategoryContentsList = [Select(ARCHIVE_CONTENT_SUB_CATEGORY.DEFAULT)];

        // Contents with the same no keep the order in which they came, as OrderBy is stable.
        ArchiveCategoryList Select(ARCHIVE_CONTENT_SUB_CATEGORY kind) =>
            new((int)kind, [.. contents.Where(content => content.sub_category_type == (int)kind).OrderBy(static content => content.no)]);
    }
}
