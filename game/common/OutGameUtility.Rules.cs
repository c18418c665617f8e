/*
 * Rules for the character on view: its trust state, the costume it wears and the chance of its
 * sleep animation. They read the shared SVO data, and NaviCharaIdConfig and
 * ChangeOnViewCharaTrustState write their results back to SVO.on_view_chara.
 */
namespace Tomoshibi;

public static partial class OutGameUtility
{
    /// <summary>1 reserved, 2 fond, 3 devoted.</summary>
    public static int TrustStateOf(int trustLevel) =>
        trustLevel < OutGameConst.characterTrustStatusLike ? 1 : trustLevel < OutGameConst.characterTrustStatusLove ? 2 : 3;

    public static void ChangeOnViewCharaTrustState()
    {
        // Looks up the id on view; if the list lacks it, both states stay as they are.
        if (SVO.chara_list.GetCharaVOByCharaId(SVO.on_view_chara.chara_id) is not { } character)
            return;
        character.trust_state = TrustStateOf(character.trust_level);
        SVO.on_view_chara.trust_state = character.trust_state;
    }

    /// <summary>The guide wears the costume whose hours have come.</summary>
    public static void NaviCharaIdConfig(string charaId)
    {
        // The first entry that passes all three tests wins; without a list there is no costume,
        // and the plain id is used.
        var costume = SVO.user_data.appearanceCharaVoList?.Find(entry => entry.chara_id == charaId
            && IsWithinHours(entry.occurrence_from, entry.occurrence_to, SVO.server_time) && !IsEndNaviCharaCostumeValidationTime(entry.validation_to));
        SVO.m_IsChangedNaviCharaCostume = costume is not null;
        SVO.on_view_chara.chara_id = costume?.e_mote_id ?? charaId;
    }

    /// <summary>After the one time of day, up to the other; also across midnight UTC, which is nine in the morning here.</summary>
    public static bool IsWithinHours(long from, long to, long now)
    {
        var (start, end, time) = (SecondOfDay(from), SecondOfDay(to), SecondOfDay(now));
        // From 22:00 to 02:00, 23:00 passes the first test and 01:00 the second. The start itself
        // is outside, the end inside, and equal times admit nothing.
        return start <= end ? start < time && time <= end : start < time || time <= end;
    }

    public static bool IsTooTimeNaviCharaCostumeoccurrenceTime(long time) => SecondOfDay(time) < SecondOfDay(SVO.server_time);
    /// <summary>
    /// Measured against the latest server time; the exact moment of the end still counts as valid.
    /// </summary>
    public static bool IsEndNaviCharaCostumeValidationTime(long time) => TimeUtil.GetRemainTimeFromNowTime(time).TotalMinutes < 0;

    static int SecondOfDay(long unixTime) => (int)TimeUtil.UnixTimeToDateTime(unixTime).TimeOfDay.TotalSeconds;

    public static bool IsPlayNaveCharaSleepAnimetion() => Dice.Value <= OutGameConst.NaviCharaSleepAnimePlayProbability;
    public static float GetNaviCharaLeaveAnimationPlayTime(bool sleep) => sleep ? OutGameConst.CostumeSleepAnimePlayTime : OutGameConst.LeaveAnimPlayTime;
}
