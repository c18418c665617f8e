/*
 * Keeps a character's stories in four lists and answers whether any are new and how many are open
 * or unread. UpdateReadFlag changes the read flags that the queries test, so a later count already
 * reflects it. IsExistNewStory and the counts by display mode choose their lists through separate
 * helpers, so changing one grouping does not change the other.
 */
namespace Tomoshibi;

/// <summary>The stories of a person, by kind.</summary>
public partial class CharaStoryListVO
{
    public enum STORY_TYPE { MAIN, SUB, COSTUME, AWAKE }

    public List<CharaStoryVO> main = [];
    public List<CharaStoryVO> sub = [];
    public List<CharaStoryVO> costume = [];
    public List<CharaStoryVO> awake = [];

    /// <summary>Only of awakened people may several stories share an id; all of them are read together.</summary>
    public void UpdateReadFlag(string scenarioEventId)
    {
        // The first match in this order is the only one marked; awake is searched only when these
        // three lists hold no such id.
        if ((Find(main) ?? Find(sub) ?? Find(costume)) is { } story)
            story.read = true;
        else
            foreach (var awakened in awake.Where(awakened => awakened.scenario_id == scenarioEventId))
                awakened.read = true;

        CharaStoryVO? Find(List<CharaStoryVO> stories) => stories.Find(candidate => candidate.scenario_id == scenarioEventId);
    }

    public bool IsExistNewStory(STORY_TYPE type) => ShownWith(type).Any(static story => story is { open: true, read: false });
    public int GetOpenedStoryCntByDisplayMode(STORY_TYPE type) => CountedWith(type).Sum(GetOpenedStoryCnt);
    public int GetUnreadStoryCntByDisplayMode(STORY_TYPE type) => CountedWith(type).Sum(GetUnreadStoryCnt);
    /// <summary>
    /// An open story is not counted while its condition row is null; CharaStoryVO.GetClientMaster
    /// looks that row up.
    /// </summary>
    public int GetOpenedStoryCnt(List<CharaStoryVO> list) => list.Count(static story => story is { m_chara_story_condition_mast_VO: not null, open: true });
    public int GetUnreadStoryCnt(List<CharaStoryVO> list) =>
        list.Count(static story => story is { m_chara_story_condition_mast_VO: not null, open: true, read: false });

    IEnumerable<CharaStoryVO> ShownWith(STORY_TYPE type) => type == STORY_TYPE.SUB ? sub : main.Concat(costume).Concat(awake);
    List<CharaStoryVO>[] CountedWith(STORY_TYPE type) => type == STORY_TYPE.MAIN ? [main, costume, awake] : [sub];
}
