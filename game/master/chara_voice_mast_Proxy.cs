namespace Tomoshibi;

/// <summary>The spoken lines.</summary>
public sealed class chara_voice_mast_Proxy : StaticProxy<chara_voice_mast_Proxy, chara_voice_mast_VOs, chara_voice_mast_VO>
{
    public static int TRUST_STATE_NORMAL_LEVEL = 1;
    public static int TRUST_STATE_LIKE_LEVEL = 20;
    public static int TRUST_STATE_LOVE_LEVEL = 35;
    public static int ALL_UNLOCKED_LEVEL = 45;

    public static List<chara_voice_mast_VO> Get_chara_voice_mast_VOs_From_chara_id(string chara_id) =>
        FindAll(chara_id, static (row, id) => row.chara_id == id);

    /// <summary>The trust level at which a person speaks whom the player has asked to speak as in that trust state.</summary>
    public static int SpecifiedTrustLvBasedOnNormalization(int trust_state, int trust_level)
    {
        var limit = trust_state switch
        {
            1 => TRUST_STATE_LIKE_LEVEL,
            2 => TRUST_STATE_LOVE_LEVEL,
            _ => ALL_UNLOCKED_LEVEL,
        };
        return Math.Min(limit - 1, trust_level);
    }

    /// <summary>The line must not be heard while the program is under review.</summary>
    public static bool CheckAppleFlag(chara_voice_mast_VO row) => row.apple_flg == 0 && SVO.common_defines.apple_flag;

    /// <summary>
    /// A line of the highest tier that the trust level opens; if it opens none, one of the highest tier there is.
    /// Null when the person has no such line.
    /// </summary>
    public static chara_voice_mast_VO? Get_chara_voice_mast_VO_From_TrustLevel(string chara_id,
        int trust_level, IReadOnlyCollection<string> voice_ids, int trust_state)
    {
        trust_level = SpokenTrustLevel(trust_state, trust_level);
        var lines = GetLines(chara_id, voice_ids);
        lines.Sort(DecendingSortByTrustLevel);
        return lines.Find(line => line.trust_level <= trust_level) ?? lines.FirstOrDefault();
    }

    /// <summary>Every line of one tier: the last, in the order in which the table brings the tiers, that the trust level opens.</summary>
    public static List<chara_voice_mast_VO> Get_chara_voice_mast_VOs_From_TrustLevel(string chara_id,
        int trust_level, IReadOnlyCollection<string> voice_ids, int trust_state)
    {
        trust_level = SpokenTrustLevel(trust_state, trust_level);
        var lines = GetLines(chara_id, voice_ids);
        var tier = lines.Select(static line => line.trust_level).Distinct().LastOrDefault(level => level <= trust_level);
        return lines.FindAll(line => line.trust_level == tier);
    }

    public static int DecendingSortByTrustLevel(chara_voice_mast_VO a, chara_voice_mast_VO b) => b.trust_level.CompareTo(a.trust_level);

    static int SpokenTrustLevel(int trust_state, int trust_level) =>
        trust_state > 0 ? SpecifiedTrustLvBasedOnNormalization(trust_state, trust_level) : trust_level;

    static List<chara_voice_mast_VO> GetLines(string chara_id, IReadOnlyCollection<string> voice_ids) =>
        FindAll((chara_id, voice_ids), static (row, key) => row.chara_id == key.chara_id && key.voice_ids.Contains(row.voice_id) && !CheckAppleFlag(row));
}
