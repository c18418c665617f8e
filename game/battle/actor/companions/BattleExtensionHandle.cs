/*
 * Folds a list of flags into one mask in Awake, which the queries then read; until Awake has run
 * the mask is NON.
 */
namespace Tomoshibi;

/// <summary>Habits that a template switches off.</summary>
public sealed class BattleExtensionHandle : Component
{
    [Flags]
    public enum ExceptionHandle
    {
        NON = 0,
        ANIM_RESET_IS_NULL = 1,
        DO_UPDATE_IS_INIT_BONE_TRACE = 2,
        PARENT_SUPER_SKILL_SUCCESS_IS_NO_GAME_TIME_SCALE = 4,
        COUNTER_HITSTOP_AND_PARENT = 8,
        LINE_NO_LIMIT_ANGLE = 16,
    }

    [Wired(Optional = true)] readonly List<ExceptionHandle> m_ExceptionHandleList = [];
    ExceptionHandle m_ExceptionHandle;

    public ExceptionHandle GetExceptionHandle => m_ExceptionHandle;

    /// <summary>
    /// Values without a name in the enum are dropped: a listed 3 is lost, while 1 and 2 together
    /// give 3.
    /// </summary>
    protected override void Awake() =>
        m_ExceptionHandle = m_ExceptionHandleList.Where(Enum.IsDefined).Aggregate(ExceptionHandle.NON, static (all, one) => all | one);

    /// <summary>
    /// Asks for all the given bits, so NON gives true.
    /// </summary>
    public bool IsExceptionHandle(ExceptionHandle exceptionHandle) => (m_ExceptionHandle & exceptionHandle) == exceptionHandle;
}
