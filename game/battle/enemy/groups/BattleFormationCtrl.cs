/*
 * Keeps four places on a turning circle around a target and steers whoever stands in them. Init
 * takes the unit numbers from the map, StartFormation empties the places, and SetFormationMember
 * fills them. UpdateMove is then called with the time passed: it turns the circle, pushes each
 * member's stick towards its place and stores an animation offset by its depth. CoFakeCloneControl
 * later adds that offset to a mode, so UpdateMove has to run before it for the offsets to fit the
 * places. A place that falls empty stays empty, and the others keep their angles.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>A shade and the false images it has made of itself: they circle about its target, and move one after another.</summary>
public sealed class BattleFormationCtrl
{
    public enum FormationId { CIRCLE }

    public const int CIRCLE_MEMBER_NUM = 4;
    /// <summary>
    /// Minus a third of pi each second, so a full turn takes six seconds.
    /// </summary>
    const float CIRCLE_RADIAN_SPEED_PER_SEC = -1.0471976f;
    const float CIRCLE_RADIUS_BASE = 3.5f;
    const float CIRCLE_RADIUS_RANGE = 0.5f;
    /// <summary>
    /// Sines of 67.5, 22.5, -22.5 and -67.5 degrees, which cut the circle at the middles between
    /// its eight main directions.
    /// </summary>
    const float THRESHOLD_DRECTLY_IN_FRONT = 0.9238795f;
    const float THRESHOLD_FRONT = 0.38268343f;
    const float THRESHOLD_SIDE = -0.3826834f;
    const float THRESHOLD_BACK = -0.9238795f;
    const float Near = 0.25f;

    readonly BattleCharacterBase?[] m_FormationMember = new BattleCharacterBase?[CIRCLE_MEMBER_NUM];
    readonly ushort[] m_FormationGimmickID = new ushort[CIRCLE_MEMBER_NUM];
    float m_CircleRotRadian;

    public float CircleRotRadian => m_CircleRotRadian;

    /// <summary>Every image has its number from the start, the same for everybody in a room.</summary>
    public void Init()
    {
        // Moves the map's counter on by four, so everybody in a room must call this at the same
        // point of the count to get equal numbers.
        var map = SQ_BattleCtrl.Instance!.Map;
        for (var i = 0; i < CIRCLE_MEMBER_NUM; i++)
            m_FormationGimmickID[i] = map.GimmickUnitId++;
    }

    public void StartFormation()
    {
        Array.Clear(m_FormationMember);
        m_CircleRotRadian = 0f;
    }

    public void SetFormationMember(int memberId, BattleCharacterBase? member)
    {
        if (memberId is >= 0 and < CIRCLE_MEMBER_NUM)
            m_FormationMember[memberId] = member;
    }

    public void SetFormationAngleForCoop(float circleRotRadian) => m_CircleRotRadian = circleRotRadian;
    public ushort GetFormationMemberUnitId(int memberId) => memberId is >= 0 and < CIRCLE_MEMBER_NUM ? m_FormationGimmickID[memberId] : Define.UNIT_ID_UNDEFINE;
    /// <summary>
    /// Needs a memberId from 0 to 3, unlike the two methods above that check it.
    /// </summary>
    public BattleCharacterBase? GetFormationMember(int memberId) => m_FormationMember[memberId];
    public List<BattleCharacterBase?> GetFormationMembers() => [.. m_FormationMember];

    public void UpdateMove(float deltaTime, BattleCharacterBase target)
    {
        // Kept between -pi and pi by one full turn: -3.10 less 0.10 is -3.20, which becomes about
        // 3.08.
        m_CircleRotRadian += deltaTime * CIRCLE_RADIAN_SPEED_PER_SEC;
        if (m_CircleRotRadian > MathF.PI)
            m_CircleRotRadian -= MathF.Tau;
        else if (m_CircleRotRadian < -MathF.PI)
            m_CircleRotRadian += MathF.Tau;

        var center = OnGround(target);
        // The circle breathes as it turns: 4.0 wide at angle 0 and 3.0 at half a turn.
        var radius = CIRCLE_RADIUS_BASE + CIRCLE_RADIUS_RANGE * MathF.Cos(m_CircleRotRadian);
        for (var i = 0; i < CIRCLE_MEMBER_NUM; i++)
        {
            if (m_FormationMember[i].Alive() is not { } member)
                continue;
            if (member.Mode is CHARA_MODE.WAIT or CHARA_MODE.WAIT2)
                member.ModeChange(CHARA_MODE.RUN2);
            // Places lie a quarter turn apart. At angle 0, member 0 has depth 0 and gets offset
            // 30, member 1 has depth 1 and gets 10, and member 3 has depth -1 and gets 50.
            var (depth, side) = MathF.SinCos(m_CircleRotRadian + i * MathF.PI / 2f);
            var way = center + new Vector2(side, depth) * radius - OnGround(member);
            // Close to its place a member lets go of the stick. That stops it from trembling about
            // the spot, and a zero vector is never normalized, which would give NaN.
            member.InputStickByFormation(way.LengthSquared() < Near * Near ? default : Vector2.Normalize(way));
            member.FormationBasePos = target.Node.Position;
            member.AnimDirModeOffset = (ANIM_DIR_MODE_OFFSET)(depth switch
            {
                > THRESHOLD_DRECTLY_IN_FRONT => 10,
                > THRESHOLD_FRONT => 20,
                > THRESHOLD_SIDE => 30,
                > THRESHOLD_BACK => 40,
                _ => 50,
            });
        }
    }

    static Vector2 OnGround(BattleCharacterBase actor) => new(actor.Node.Position.X, actor.Node.Position.Z);

    public void StopMove()
    {
        foreach (var member in m_FormationMember)
            if (member != null)
                member.InputStickByFormation(default);
    }

    public IEnumerator CoFakeCloneControl(CHARA_MODE mode, float time)
    {
        // Shuffled anew on each run, so the order in which they act cannot be foretold.
        int[] order = [0, 1, 2, 3];
        order.Shuffle();
        for (var i = 0; i < CIRCLE_MEMBER_NUM; i++)
        {
            if (m_FormationMember[order[i]].Alive() is not { } member || member.IsDead || member.IsDeadMotion)
                continue;
            // The offset is read when the member's turn comes, not at the start: mode 100 with
            // offset 30 becomes 130. Members that are gone or dying are skipped without a wait.
            member.ModeChange((CHARA_MODE)((int)mode + (int)member.AnimDirModeOffset));
            if (i < CIRCLE_MEMBER_NUM - 1)
                yield return Wait.Seconds(time);
        }
    }

    /// <summary>
    /// Empty places and the owner do not count against the answer, so a formation without images is
    /// ready at once.
    /// </summary>
    public bool IsCommonAllMember(BattleCharacterBase owner) =>
        Array.TrueForAll(m_FormationMember, member => member == null || member == owner || member.IsCommon);
    public bool IsAliveAnyMember(BattleCharacterBase owner) => Array.Exists(m_FormationMember, member => member != null && member != owner);

    public void HitStopSync(BattleCharacterBase owner, float time)
    {
        foreach (var member in m_FormationMember)
            if (member is BattleGimmick image && image != null && !image.IsDead && image != owner)
                image.OverrideHitStop(time);
    }

    public void Remove(BattleCharacterBase member)
    {
        // Leaves a gap instead of closing up, because the index decides the angle.
        for (var i = 0; i < CIRCLE_MEMBER_NUM; i++)
            if (m_FormationMember[i] == member)
                m_FormationMember[i] = null;
    }
}
