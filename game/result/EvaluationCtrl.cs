/*
 * Rates a quest by clear time and damage taken, and shows a rank as a stamp. CalcEvaluation turns
 * both into percentages, each percentage into an index from 0, the worst, to 4, the best, and
 * looks up the pair in RANK_TABLE. The rest serves the stamp: Init picks the sprite, AnimStart
 * shows it, and SkipAnim sets its final look.
 */
namespace Tomoshibi;

/// <summary>How well a quest was done, as a stamp.</summary>
public sealed class EvaluationCtrl : Component
{
    public const int RANK_C = 0, RANK_B = 1, RANK_A = 2, RANK_S = 3;

    /// <summary>How much of its health a party may lose, in percent, by kind of quest.</summary>
    static readonly int[][] EVALUATION_TABLE_DAMAGE = [[5, 10, 15, 25], [20, 30, 40, 50]];

    /// <summary>By time, then by health.</summary>
    static readonly int[][] RANK_TABLE = [[0, 0, 0, 0, 0], [0, 0, 0, 0, 0], [0, 0, 0, 0, 1], [0, 0, 0, 1, 2], [0, 0, 1, 2, 3]];

    [Wired] Sprite[] m_Evaluation = null!;
    [Wired] Image m_Image = null!;
    [Wired] Animator m_Animator = null!;

    /// <summary>
    /// Time 110 of 100 gives row 3; damage 7 percent with type 0 gives column 3; the rank is 1, B.
    /// </summary>
    public static int CalcEvaluation(float receiveDamage, float totalMaxHp, float clearTime, float aimTime, int iEvaluationType) =>
        RANK_TABLE[GetTableClearTimeIndex(Percent(clearTime, aimTime))][GetTableDamageIndex(Percent(receiveDamage, totalMaxHp), iEvaluationType)];

    static int Percent(float part, float whole) =>
        whole <= 0f ? (part > 0f ? int.MaxValue : 0) : (int)Math.Min(MathF.Round(part / whole * 100f), int.MaxValue / 2);

    public static int GetTableDamageIndex(int percentage, int iEvaluationType)
    {
        var limits = EVALUATION_TABLE_DAMAGE[Math.Clamp(iEvaluationType, 0, EVALUATION_TABLE_DAMAGE.Length - 1)];
        // Finds the first limit not exceeded: for type 0, 5 percent gives 4, 25 gives 1, and 26
        // finds none and gives 0.
        var index = Array.FindIndex(limits, limit => limit >= percentage);
        return index < 0 ? 0 : 4 - index;
    }

    public static int GetTableClearTimeIndex(int percentage) => percentage switch { < 101 => 4, < 121 => 3, < 131 => 2, < 141 => 1, _ => 0 };

    public void Init() => m_Image.Sprite = m_Evaluation[SVO.m_QuestRegisterBattleVO.m_ClearRank];

    public void AnimStart()
    {
        m_Image.Enabled = true;
        m_Animator.SetTrigger("Open");
    }

    public bool IsFinish() => m_Animator.RestsIn("OpenLoop");

    public void SkipAnim()
    {
        // A running animator could overwrite the colour and scale set below.
        m_Animator.Enabled = false;
        m_Image.Color = Color.White;
        Node.LocalScale = Vector3.One;
    }

    public void OnEventPressingStamp() => SA.m_SoundManagerCtrl.PlaySE("se042");
}
