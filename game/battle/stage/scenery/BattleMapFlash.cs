/*
 * Repeats a cycle of flashes at the wired time points. Start takes the materials and shows them
 * unlit; Update advances the time, moves the index on when a point is passed, and hands the fading
 * light to Show, which colours both groups.
 */
namespace Tomoshibi;

/// <summary>Lightning and the like: some things flash at moments of a cycle, others turn dark with them.</summary>
public sealed class BattleMapFlash : Component
{
    [Wired(Optional = true)] Renderer[] m_FlashTarget = [], m_BlackTarget = [];
    [Wired(Optional = true)] float m_FadeTime = 1f;
    /// <summary>The start of the cycle, the flashes, and its end.</summary>
    [Wired] float[] m_FlashTimePoints = [];
    int m_FlashTimePointIndex;
    float m_Time;
    Material[] m_Materials = [], m_BlackMaterials = [];

    protected override void Start()
    {
        m_Materials = [.. m_FlashTarget.Select(static picture => picture.OwnMaterial)];
        m_BlackMaterials = [.. m_BlackTarget.Select(static picture => picture.OwnMaterial)];
        Show(0f);
    }

    protected override void Update()
    {
        var battle = SQ_BattleCtrl.Instance;
        if (battle == null)
            return;
        var before = m_Time;
        m_Time += battle.GameDeltTime;
        // Needs at least two time points. The index goes back to 0 on reaching the last one, so
        // index + 1 stays inside the array.
        var next = m_FlashTimePoints[m_FlashTimePointIndex + 1];
        // With points 0, 2 and 5, passing 2 sets the index to 1 and begins a flash; passing 5
        // starts the cycle anew.
        if (before <= next && next < m_Time && ++m_FlashTimePointIndex + 1 >= m_FlashTimePoints.Length)
        {
            (m_FlashTimePointIndex, m_Time) = (0, 0f);
            return;
        }
        // Falls from 1 to 0 over m_FadeTime after the point: 0.25 later, with a fade of 1, it is
        // 0.75.
        var light = (m_FadeTime - (m_Time - m_FlashTimePoints[m_FlashTimePointIndex])) / m_FadeTime;
        if (m_FlashTimePointIndex >= 1 && light > 0f)
            Show(light);
    }

    void Show(float light)
    {
        foreach (var material in m_Materials)
            material.Color = Color.White.WithAlpha(light);
        foreach (var material in m_BlackMaterials)
            material.Color = new(1f - light, 1f - light, 1f - light, 1f);
    }
}
