/*
 * Turns one row of the chain table into two arrays of ten, where the same index pairs a condition
 * with the motion it leads to. BattleChain.Load builds the rows, and BattleChain.Get picks one by
 * Id and then by place or time. Whether a condition holds is not decided here: GetJustArrow hands
 * the row and an index to its caller's delegate and gathers flags from the answers. Contains and
 * GetContainsMotionId only search the column, so a hit there does not mean that the condition
 * holds now.
 */
using static Tomoshibi.BattleDefine.CONDITION;

namespace Tomoshibi;

/// <summary>
/// What may follow an action during one window: ten conditions, each with the action that it leads to. Of those that hold the last one counts.
/// </summary>
public sealed class BattleChainData : IBattleRow
{
    /// <summary>
    /// Answers whether the condition at that index of NextConditionTypes holds now. It gets the
    /// whole row, so it can also read the motion at the same index.
    /// </summary>
    public delegate bool CheckCondition(BattleChainData chainData, int index);

    /// <summary>Which arrows, and whether the mark for the right moment, show a player what he could do next.</summary>
    public readonly record struct ArrowResult(bool IsJust, bool Is2Arrow, bool Is4Arrow, bool Is6Arrow, bool Is8Arrow)
    {
        public bool IsEqueal(ArrowResult other) => this == other;
    }

    public int Id { get; }
    public float EndTime { get; }
    public CONDITION[] NextConditionTypes { get; }
    public CHARA_MODE[] NextMotionIds { get; }

    public BattleChainData(chain_VO row)
    {
        Id = row.id;
        EndTime = row.end_time;
        // The order must match that of the motions below, since only the index ties them:
        // next_condition_type_3 and next_motion_id_3 both land at index 2.
        int[] conditions =
        [
            row.next_condition_type_1, row.next_condition_type_2, row.next_condition_type_3, row.next_condition_type_4, row.next_condition_type_5,
            row.next_condition_type_6, row.next_condition_type_7, row.next_condition_type_8, row.next_condition_type_9, row.next_condition_type_10,
        ];
        int[] motions =
        [
            row.next_motion_id_1, row.next_motion_id_2, row.next_motion_id_3, row.next_motion_id_4, row.next_motion_id_5,
            row.next_motion_id_6, row.next_motion_id_7, row.next_motion_id_8, row.next_motion_id_9, row.next_motion_id_10,
        ];
        NextConditionTypes = Array.ConvertAll(conditions, static condition => (CONDITION)condition);
        NextMotionIds = Array.ConvertAll(motions, static motion => (CHARA_MODE)motion);
    }

    public bool Contains(CONDITION condition) => Array.IndexOf(NextConditionTypes, condition) >= 0;

    /// <summary>Where the first pair with that condition leads; 0 without one.</summary>
    public CHARA_MODE GetContainsMotionId(CONDITION condition)
    {
        var index = Array.IndexOf(NextConditionTypes, condition);
        return index < 0 ? CHARA_MODE.NONE : NextMotionIds[index];
    }

    public ArrowResult GetJustArrow(CheckCondition checkCondition)
    {
        var arrows = default(ArrowResult);
        for (var index = 0; index < NextConditionTypes.Length; index++)
        {
            if (!checkCondition(this, index))
                continue;
            // Each case adds its flag to those already set, so FLICK_2 and FLICK_8 holding
            // together show two arrows. Other conditions change nothing.
            arrows = NextConditionTypes[index] switch
            {
                ON_JUST_ATTACK or ON_JUST_RELEASE_ATTACK or ON_JUST_RELEASE_ATTACK2 => arrows with { IsJust = true },
                FLICK_2 or EX_ATTACK_FLICK_2 or MODE_CHANGE_ON_FLICK_2 => arrows with { Is2Arrow = true },
                FLICK_4 or EX_ATTACK_FLICK_4 or MODE_CHANGE_ON_FLICK_4 => arrows with { Is4Arrow = true },
                FLICK_6 or EX_ATTACK_FLICK_6 or MODE_CHANGE_ON_FLICK_6 => arrows with { Is6Arrow = true },
                FLICK_8 or EX_ATTACK_FLICK_8 or MODE_CHANGE_ON_FLICK_8 => arrows with { Is8Arrow = true },
                _ => arrows,
            };
        }
        return arrows;
    }
}
