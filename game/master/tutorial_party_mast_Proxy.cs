/*
 * Finds the party of a tutorial stage by its stage id, and tells special chapters by their
 * constants.
 */
namespace Tomoshibi;

public sealed class tutorial_party_mast_Proxy : StaticProxy<tutorial_party_mast_Proxy, tutorial_party_mast_VOs, tutorial_party_mast_VO>
{
    protected override string KeyOf(tutorial_party_mast_VO row) => row.stage_id;

    public static tutorial_party_mast_VO? GetTutorialPartyByStageId(string stageId) => Find(stageId);

    /// <summary>
    /// Compares with a constant only, so the answer doesn't depend on the table.
    /// </summary>
    public static bool IsTutorialChapter(string chapterId) => chapterId == OutGameConst.HIDE_TUTORIAL_QUEST;
    public static bool IsPrologueChapter(string chapterId) => chapterId == OutGameConst.PROLOGUE_CHAPTER_ID;
}
