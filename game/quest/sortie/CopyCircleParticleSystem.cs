/*
 * Makes four small copies of a target node and draws them in along a shrinking circle until they
 * meet at the target. The order of calls matters: SetCopyParticleTarget, then Init, which makes
 * and places the copies, then Play, then Advance once a frame. Length and angle are the shared
 * state: Advance lowers both, and UpdateParticlePos turns them into a position for each copy. When
 * the length is used up, the particles stop and the completion callback runs.
 */
namespace Tomoshibi;

/// <summary>Four copies of a light that spiral into it.</summary>
public sealed class CopyCircleParticleSystem : Component
{
    const float ANIM_PLAY_TIME = 0.5f, CIRCLE_LENGTH_INIT = 800f, CIRCLE_DEGREE_INIT = 180f, SIZE_RESCALLING = 0.15f;
    const int CIRCLE_VERTEX_COUNT = 4;

    readonly List<Node> CopyParticleObject = [];
    Node? m_CopyParticleTarget;
    Action? m_OnCompleteCallback;
    float m_Length, m_Degree, m_LenDelta, m_DegDelta;
    bool m_IsPlaying;

    public void SetCopyParticleTarget(Node target) => m_CopyParticleTarget = target;
    public void Play() => m_IsPlaying = true;

    public void Init(Action? onCompleteCallback)
    {
        // The steps are sized per call of Advance, not by elapsed time. At 60 frames a second
        // there are 30 frames, so each call takes off about 26.7 of length and 6 degrees.
        var frames = ANIM_PLAY_TIME * FPSManager.FPS;
        (m_Length, m_Degree, m_LenDelta, m_DegDelta) = (CIRCLE_LENGTH_INIT, CIRCLE_DEGREE_INIT, CIRCLE_LENGTH_INIT / frames, CIRCLE_DEGREE_INIT / frames);
        // Null keeps the callback of an earlier Init; it doesn't remove it.
        m_OnCompleteCallback = onCompleteCallback ?? m_OnCompleteCallback;
        Clear();
        if (m_CopyParticleTarget == null)
            return;
        for (var i = 0; i < CIRCLE_VERTEX_COUNT; i++)
        {
            // The copy gets the target's own parent, so both local positions are in the same
            // space.
            var copy = Node.Copy(m_CopyParticleTarget, m_CopyParticleTarget.Parent);
            copy.LocalScale = m_CopyParticleTarget.LocalScale * SIZE_RESCALLING;
            copy.Active = true;
            copy.Get<ParticleSystem>()?.Play();
            CopyParticleObject.Add(copy);
        }
        UpdateParticlePos();
    }

    /// <summary>
    /// The copies stay in place after this; the next Init destroys them.
    /// </summary>
    public void Stop()
    {
        m_IsPlaying = false;
        foreach (var copy in CopyParticleObject)
            if (copy != null)
                copy.Get<ParticleSystem>()?.Stop();
    }

    /// <summary>One frame further; whoever shows the circle calls it.</summary>
    public void Advance()
    {
        if (!m_IsPlaying)
            return;
        m_Length -= m_LenDelta;
        m_Degree -= m_DegDelta;
        UpdateParticlePos();
        if (m_Length > 0f)
            return;
        // Stopping comes before the callback, so a callback that calls Init and Play again isn't
        // undone by it.
        Stop();
        m_OnCompleteCallback?.Invoke();
    }

    public void UpdateParticlePos()
    {
        for (var i = 0; i < CopyParticleObject.Count; i++)
            CopyParticleObject[i].LocalPosition = GetCircleVertexPos(m_CopyParticleTarget!.LocalPosition, i);
    }

    public Vector3 GetCircleVertexPos(Vector3 center, int index)
    {
        // With 180 degrees at the start, copies 0 to 3 stand at 180, 270, 0 and 90 degrees; copy 0
        // is thus 800 to the left of the centre.
        var (sin, cos) = MathF.SinCos((m_Degree + 360f / CIRCLE_VERTEX_COUNT * index) % 360f * MathF.PI / 180f);
        return new(m_Length * cos + center.X, m_Length * sin + center.Y, 0f);
    }

    void Clear()
    {
        foreach (var copy in CopyParticleObject)
            Destroy(copy);
        CopyParticleObject.Clear();
    }
}
