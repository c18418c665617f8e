/*
 * Links a character to its NavMeshAgent. InitNavMeshAgent has to come first. After that
 * UpdateAndGetAngle gives the agent speed and goal and returns the direction to its next position;
 * the character walks by itself and reports its place through SetNextPos or Warp. Update runs down
 * the wait between two plans. When the agent is missing or off the mesh, the direction leads
 * straight to the target.
 */
namespace Tomoshibi;

/// <summary>Which way somebody goes on the ground. The agent only plans; whoever it serves walks by his own rules and tells it where he came to.</summary>
public sealed class BattleNavMesh
{
    const float NEXT_UPDATE_GOAL_TIME = 0.5f;
    const float UnitsOfSpeed = 0.04f;

    BattleCharacterBase m_Parent = null!;
    NavMeshAgent agent = null!;
    float m_UpdateGoalWaitTime;
    bool m_IsInitAreaMask;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    bool IsPlanning => agent != null && agent.IsOnNavMesh;

    public Vector3 NextPosition => agent == null ? m_Parent.Node.Position : agent.NextPosition;

    public void InitNavMeshAgent(BattleCharacterBase parent)
    {
        m_Parent = parent;
        var place = parent.Node.Position;
        // A later call keeps the agent with its radius and destination, and renews only the areas
        // and the place.
        if (agent == null)
        {
            agent = parent.Node.Ensure<NavMeshAgent>();
            if (parent.BodyCollider is { } body)
                agent.Radius = body.BodySize;
            // The agent plans from the place it has stored, so this must come before
            // SetDestination.
            agent.Warp(place);
            if (IsPlanning)
                agent.SetDestination(Battle.IsOsd ? EndOfCourse : place);
        }
        UpdateNavmeshArea();
        agent.NextPosition = place;
    }

    /// <summary>
    /// The left edge when the stage scrolls in reverse, else the right one.
    /// </summary>
    static Vector3 EndOfCourse => new(Battle.Map.IsReverseScroll ? Battle.Map.MoveArea.X : Battle.Map.MoveArea.XMax, 0f, 0f);

    /// <summary>Only the first time says where it may walk at all; later ones say how gladly.</summary>
    public void UpdateNavmeshArea()
    {
        if (IsPlanning)
        {
            if (Battle.IsOsd && Battle.PvpManager.Alive()?.NavMeshAreaSettings is { } settings && settings.Any())
                foreach (var setting in settings)
                    Apply(setting, m_Parent.IsFlying ? setting.Flying : setting.Nomal);
            else
                SetAreaMask(1 << NavMeshArea.GetAreaFromName(NavMeshArea.GroundGimmick), m_Parent.IsFlying);
        }
        // From here on SetAreaMask does nothing, while the costs in Apply can still change.
        m_IsInitAreaMask = true;
    }

    void Apply(BattlePvpManager.NavMeshAreaSetting setting, BattlePvpManager.NavMeshAreaSetting.PassingType passing)
    {
        switch (passing)
        {
            case BattlePvpManager.NavMeshAreaSetting.PassingType.DEFAULT:
                SetAreaMask(1 << setting.AreaIndex, true);
                agent.SetAreaCost(setting.AreaIndex, setting.DefaultAreaCost);
                break;
            case BattlePvpManager.NavMeshAreaSetting.PassingType.IMPOSSIBLE:
                SetAreaMask(1 << setting.AreaIndex, false);
                break;
            case BattlePvpManager.NavMeshAreaSetting.PassingType.COST_DOWN:
                // The mask is left alone: an area that was closed stays closed.
                agent.SetAreaCost(setting.AreaIndex, 1f);
                break;
        }
    }

    public void SetAreaMask(int areaMask, bool isPossible)
    {
        // Only the given bits change: taking 2 out of a mask of 7 leaves 5.
        if (!m_IsInitAreaMask && agent != null)
            agent.AreaMask = isPossible ? agent.AreaMask | areaMask : agent.AreaMask & ~areaMask;
    }

    public void Update(float deltaTime)
    {
        if (m_UpdateGoalWaitTime > 0f)
            m_UpdateGoalWaitTime -= Battle.GameDeltTime;
    }

    public void ResetDestination(Vector3 targetPos)
    {
        if (!IsPlanning)
            return;
        agent.SetDestination(targetPos);
        // Every new plan starts the wait again, so UpdateAndGetAngle does not search on each call.
        m_UpdateGoalWaitTime = NEXT_UPDATE_GOAL_TIME;
    }

    /// <param name="targetReset">The way is planned anew as soon as it is asked for.</param>
    public void Warp(Vector3 pos, bool targetReset)
    {
        if (IsPlanning)
        {
            agent.Warp(pos);
            // The agent's Warp drops its corners, so without this there is no planned way until
            // the wait has run out.
            if (targetReset)
                m_UpdateGoalWaitTime = 0f;
        }
        UpdateNavmeshArea();
    }

    public void SetNextPos(Vector3 pos)
    {
        if (IsPlanning)
            agent.NextPosition = pos;
    }

    /// <summary>Off the plan everybody goes straight.</summary>
    public Vector2 UpdateAndGetAngle(Vector3 targetPos)
    {
        var goal = targetPos;
        if (IsPlanning)
        {
            // A Spd of 50 becomes a speed of 2.
            agent.Speed = m_Parent.Spd * UnitsOfSpeed;
            if (m_UpdateGoalWaitTime <= 0f)
                ResetDestination(targetPos);
            goal = agent.NextPosition;
        }
        var way = goal - m_Parent.Node.Position;
        // Height is left out; Y of the result is the Z direction on the ground.
        return new Vector2(way.X, way.Z).Direction();
    }
}
