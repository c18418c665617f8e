/*
 * Finds by enemy_id which motions of an enemy trigger messages, and keeps a built-in row for
 * enemies that have none. Get_From_enemy_id doesn't fall back by itself: a caller that gets null
 * has to take DefaultVo.
 */
namespace Tomoshibi;

public sealed class enemy_coop_trigger_motion_mast_Proxy
    : SingletonProxy<enemy_coop_trigger_motion_mast_Proxy, enemy_coop_trigger_motion_mast_VOs, enemy_coop_trigger_motion_mast_VO>
{
    // the kinds of messages that the default row asks for
    const int StartMotion = 10;
    const int EndMotion = 90;

    static readonly CHARA_MODE[] s_Announced =
    [
        CHARA_MODE.ATTACK1, CHARA_MODE.SKILL1, CHARA_MODE.SKILL2, CHARA_MODE.SKILL3, CHARA_MODE.SKILL4,
        CHARA_MODE.SKILL5, CHARA_MODE.SKILL6, CHARA_MODE.SKILL7, CHARA_MODE.SKILL8,
    ];

    /// <summary>
    /// The two arrays run in parallel, ten entries each: the nine announced modes pair with
    /// StartMotion, and WAIT, appended last, pairs with EndMotion.
    /// </summary>
    readonly enemy_coop_trigger_motion_mast_VO m_default_vo = new()
    {
        motion_id = [.. s_Announced.Select(static mode => (int)mode), (int)CHARA_MODE.WAIT],
        trigger_type = [.. s_Announced.Select(static _ => StartMotion), EndMotion],
    };

    /// <summary>For enemies without a row; null before the first load.</summary>
    public static enemy_coop_trigger_motion_mast_VO? DefaultVo => singletonInstance?.m_default_vo;

    public static enemy_coop_trigger_motion_mast_VO? Get_From_enemy_id(string a_enemy_id) => Find(a_enemy_id);

    protected override string KeyOf(enemy_coop_trigger_motion_mast_VO row) => row.enemy_id;
}
