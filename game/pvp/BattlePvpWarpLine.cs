/*
 * Moves the lines that mark how far racers may drift apart. UpdateManual sets the back line at
 * WarpStartRange behind the leader and, when the race is run together, the front line as far ahead
 * of the last racer. LineX and FrontLineX hand the places out. Init comes first and hides both
 * lines until they have a place.
 */
namespace Tomoshibi;

/// <summary>Whoever falls behind the one line is fetched; in company there is another ahead of the last.</summary>
public sealed class BattlePvpWarpLine
{
    const float Glide = 0.25f;

    Node? m_LineObject, m_FrontLineObject;
    bool m_isCoop;

    /// <summary>Nobody is behind a line, or past one, before it has come.</summary>
    public float LineX => m_LineObject is { Active: true } ? m_LineObject.Position.X : float.MinValue;
    public float FrontLineX => m_FrontLineObject is { Active: true } ? m_FrontLineObject.Position.X : float.MaxValue;

    public void Init(Node? backLineObject, Node? frontLineObject, bool isCoop)
    {
        (m_LineObject, m_FrontLineObject, m_isCoop) = (backLineObject, frontLineObject, isCoop);
        foreach (var line in (Node?[])[backLineObject, frontLineObject])
            if (line != null)
                line.Active = false;
    }

    public void UpdateManual()
    {
        // While game time stands still the lines stand still too.
        if (SQ_BattleCtrl.Instance is not { GameDeltTime: > 0f, PvpManager: { } race })
            return;
        UpdateLine(m_LineObject, race.TopPlayer, -race.WarpStartRange);
        if (m_isCoop)
            UpdateLine(m_FrontLineObject, race.LastPlayer, race.WarpStartRange);
    }

    static void UpdateLine(Node? lineTransform, BattlePlayer? player, float warpRange)
    {
        if (lineTransform == null || player == null || BattlePvpManager.IsIgnorePositionMotion(player))
            return;
        var (now, target) = (lineTransform.LocalPosition.X, player.Node.Position.X + warpRange);
        // The first time the line jumps to its target; later it closes a quarter of the gap per
        // call. From 100 towards 140 it goes to 110, then to 117.5.
        lineTransform.SetLocalPositionX(lineTransform.Active ? now + (target - now) * Glide : target);
        lineTransform.Active = true;
    }
}
