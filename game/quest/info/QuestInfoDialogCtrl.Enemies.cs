/*
 * Fills the dialog's enemy icons and the panel of boss weaknesses. MakeEnemyIconPrefabs clears the
 * icons and starts a routine, which shows the enemies named in the difficulty row, if any, then
 * reads the stages one after another through GetEnemyListFromStageData. Without named enemies,
 * SortEnemyList picks the icons from what was read. m_IsEnemyListLoad tells the rest of the dialog
 * when it need not wait any more.
 */
using System.Collections;
using System.Globalization;

namespace Tomoshibi;

/// <summary>Who waits there: one picture for each kind, the strongest and the most different first.</summary>
public sealed partial class QuestInfoDialogCtrl
{
    /// <summary>One kind, at its highest level.</summary>
    public sealed class EnemyIconParam(string id, int race, int rank, int level, bool isBoss)
    {
        public string Id => id;
        public int Race => race;
        public int Level => level;
        /// <summary>
        /// Boss, rank and level take separate decimal places, so one number sorts by them in that
        /// order, as long as rank stays below 10 and level below 1000. No boss, rank 2, level 35
        /// and a sixth character "4" make 20000000 + 350000 + 4 = 20350004.
        /// </summary>
        public int GradeInRace { get; } = (isBoss ? 100000000 : 0) + rank * 10000000 + level * 10000 + DigitAt(id, 5);
        /// <summary>
        /// Fills the tens, left free above, so that between equals the lower race digit comes
        /// first: race 3 adds 60 and turns 20350004 into 20350064.
        /// </summary>
        public int Grade => GradeInRace + (9 - race) * 10;

        public static int DigitAt(string id, int place) => id.Length > place && char.IsAsciiDigit(id[place]) ? id[place] - '0' : 0;
    }

    Routine? readingEnemies;

    void MakeEnemyIconPrefabs(QuestVO a_QuestVO)
    {
        // An older routine would go on filling the icons for the former quest.
        StopRoutine(readingEnemies);
        m_IsEnemyListLoad = false;
        foreach (var icon in m_EnemyIconList)
            icon.Make("", "", SmallIcon);
        // On an inactive node no routine is started, so the list has to count as loaded, or
        // m_IsLoaded would go on waiting for it.
        if (Node.ActiveInScene)
            readingEnemies = StartRoutine(CoCreateEnemyIconsFromStageData(a_QuestVO));
        else
            m_IsEnemyListLoad = true;
    }

    /// <summary>The tables may name them; their weak points come from the stages in any case.</summary>
    IEnumerator CoCreateEnemyIconsFromStageData(QuestVO quest)
    {
        string[] named = quest.m_battle_quest_dificality_VO?.enemy_list is { } list && !list.IsNullOrNullStringOrEmpty() ? list.Split(',') : [];
        for (var i = 0; i < Math.Min(named.Length, m_EnemyIconList.Length); i++)
        {
            var parts = named[i].Split(':');
            m_EnemyIconList[i].Make(parts[0], parts.ElementAtOrDefault(1), SmallIcon);
        }
        // Named enemies are already up, so the dialog need not wait for the stages that follow.
        m_IsEnemyListLoad = named.Length > 0;
        List<EnemyIconParam> found = [];
        if (quest.m_battle_quest_rarity_VO is { map_num: > 0 } own)
            foreach (var rarity in battle_quest_rarity_mast_Proxy.Get_battle_quest_rarity_List_From_id(own.chapter_id, own.quest_id, own.dificality))
                for (var stage = 1; stage <= (battle_quest_rarity_mast_Proxy.Get_battle_quest_rarity_VO_From_id(own.chapter_id,
                    own.quest_id, own.dificality, rarity)?.map_num ?? 0); stage++)
                {
                    var isRead = false;
                    GetEnemyListFromStageData(quest, rarity, stage, enemies =>
                    {
                        found.AddRange(enemies);
                        isRead = true;
                    });
                    while (!isRead)
                        yield return null;
                }
        m_IsEnemyListLoad = true;
        if (named.Length == 0)
        {
            var shown = SortEnemyList(found);
            for (var i = 0; i < Math.Min(shown.Count, m_EnemyIconList.Length); i++)
                m_EnemyIconList[i].Make(shown[i].Id, shown[i].Level.ToString(CultureInfo.InvariantCulture), SmallIcon);
        }
        m_BossWeaknessCtrl.UpdateWeaknessElementIcon(quest.boss_id_list);
    }

    public static void GetEnemyListFromStageData(QuestVO a_QuestVO, int rarityNum, int stageNum, Action<List<EnemyIconParam>> callback) =>
        ResourceUtil.LoadBattleMapEnemyPrefab(a_QuestVO.GetBattleMapFileName(rarityNum), stageNum, template =>
        {
            List<EnemyIconParam> enemies = [];
            List<string> bosses = [];
            // A stage that can't be loaded still reaches the callback, with empty lists, or the
            // waiting routine would never go on.
            if (template != null && template.Get<BattleStageParam>() is { } stage)
            {
                stage.Init(null);
                // A percentage: with map_mul_lv 20 and a MapAddLv of 4, a placed level of 15
                // becomes 4 + 15 * 120 / 100 = 22. The division drops fractions, and the added
                // levels aren't scaled.
                var rate = (int)(a_QuestVO.m_battle_quest_rarity_VO?.map_mul_lv ?? 0) + 100;
                foreach (var placement in stage.MapParams.SelectMany(static map => map.WaveParams)
                    .SelectMany(static wave => wave.EnemyParams).Where(static placement => placement.IsEnemy))
                {
                    var id = placement.m_EnemyId;
                    enemies.Add(new(id, EnemyIconParam.DigitAt(id, 2), (int)BattleUtili.GetEnemyRank(id),
                        a_QuestVO.MapAddLv + placement.m_Lv * rate / 100, placement.m_BossFlag));
                    if (placement.m_BossFlag
                        && a_QuestVO.m_battle_quest_mast_VO?.battle_type is OutGameConst.BATTLE_TYPE_BOSS or OutGameConst.BATTLE_TYPE_BOSS_AND_LIMIT_TIME)
                        bosses.Add(id);
                }
            }
            // Must be set before the callback, which lets the routine go on to use it for the
            // weakness panel.
            a_QuestVO.boss_id_list = bosses;
            callback(enemies);
        });

    public static List<EnemyIconParam> SortEnemyList(List<EnemyIconParam> enemies)
    {
        List<EnemyIconParam> kinds = [.. enemies.GroupBy(static enemy => enemy.Id).Select(static same => same.MaxBy(static enemy => enemy.Level)!)];
        // Kin stay together: a race is sorted within itself, then whole races are ordered by the
        // Grade of their first member.
        List<EnemyIconParam> sorted = [.. kinds.GroupBy(static enemy => enemy.Race)
            .Select(static race => race.OrderByDescending(static enemy => enemy.GradeInRace).ToArray())
            .OrderByDescending(static race => race[0].Grade).SelectMany(static race => race)];
        while (sorted.Count > MAX_ENEMY_ICON_NUM)
        {
            // Of those with kin the weakest goes.
            var spare = Enumerable.Range(0, sorted.Count).Reverse().Where(i => sorted.Count(other => other.Race == sorted[i].Race) > 1).ToArray();
            // Division by 10 leaves out the last digit, so 20350004 and 20350007 tie, and as the
            // places are counted from the back, the later one goes. If no race has two members,
            // the last entry goes.
            sorted.RemoveAt(spare.Length > 0 ? spare.MinBy(i => sorted[i].GradeInRace / 10) : sorted.Count - 1);
        }
        return sorted;
    }
}
