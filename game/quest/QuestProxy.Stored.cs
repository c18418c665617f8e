/*
 * Keeps what the quest page remembers between visits in Preferences. Viewed events go through
 * StoredIds, while opened events are one text joined by colons. The page position is four numbers
 * joined by hyphens, copied from SVO on saving and put back on loading, with a reset when the text
 * can't be read.
 */
using System.Globalization;

namespace Tomoshibi;

public static partial class QuestProxy
{
    public static List<string> Load_ViewedEventIds() => StoredIds.Load(OutGameConst.m_KeyViewedEventQuestIds);
    public static void Save_ViewedEventIds(List<string> a_Ids) => StoredIds.Save(OutGameConst.m_KeyViewedEventQuestIds, a_Ids);

    /// <summary>
    /// Absent or empty text is caught first, since splitting it would give a list with one empty
    /// id. An id must not contain a colon, or it comes back as two.
    /// </summary>
    public static List<string> LoadQuestPageOpenEventIds() =>
        Preferences.GetText(OutGameConst.key_SaveQuestPageOpenEventIds) is { } text && !text.IsNullOrNullStringOrEmpty() ? [.. text.Split(':')] : [];

    public static void SaveQuestPageOpenEventIds(List<string> eventIdList)
    {
        Preferences.Set(OutGameConst.key_SaveQuestPageOpenEventIds, string.Join(':', eventIdList));
        Preferences.Save();
    }

    /// <summary>Where the player was on the quest page. Only the story has parts.</summary>
    public static void SaveQuestPageHierarchy()
    {
        // This changes SVO itself, not just the stored text: outside category 0 the part number is
        // lost.
        if (SVO.m_SelectChapterCategoryId != 0)
            SVO.m_SelectQuestPartNo = 0;
        // Category 0, part 2, count 1 and tab 3 become "0-2-1-3".
        Preferences.Set(OutGameConst.key_SaveQuestPageHierarchy, string.Create(CultureInfo.InvariantCulture,
            $"{SVO.m_SelectChapterCategoryId}-{SVO.m_SelectQuestPartNo}-{SVO.m_MoveNormalQuestPartCount}-{SVO.m_SelectEventTabSubCategory}"));
        Preferences.Save();
    }

    public static void LoadQuestPageHierarchy()
    {
        var numbers = new List<int>();
        foreach (var part in (Preferences.GetText(OutGameConst.key_SaveQuestPageHierarchy) ?? "").Split('-'))
        {
            // Digits alone are accepted, without sign or spaces. A missing preference yields one
            // empty part, which fails here and leads to the reset.
            if (!int.TryParse(part, NumberStyles.None, CultureInfo.InvariantCulture, out var number))
            {
                numbers.Clear();
                break;
            }
            numbers.Add(number);
        }
        // Three numbers are enough; "0-2-1" loads with 0 for the tab.
        if (numbers is [var category, var partNo, var count, ..])
            (SVO.m_SelectChapterCategoryId, SVO.m_SelectQuestPartNo, SVO.m_MoveNormalQuestPartCount, SVO.m_SelectEventTabSubCategory) =
                (category, partNo, count, numbers.ElementAtOrDefault(3));
        else
            SVO.ResetJumpQuestPageHierarchy();
    }
}
