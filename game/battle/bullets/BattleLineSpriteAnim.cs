/*
 * Shows the next material at each update, starting again after the last; the list needs at least
 * one entry for the remainder to work.
 */
namespace Tomoshibi;

/// <summary>A line that looks different in every picture.</summary>
public sealed class BattleLineSpriteAnim : Component
{
    [Wired] LineRenderer m_LineRenderer = null!;
    [Wired] Material[] m_Materials = [];
    int m_MaterialIndex;

    protected override void Update() => UpdateManual();

    public void UpdateManual()
    {
        m_MaterialIndex = (m_MaterialIndex + 1) % m_Materials.Length;
        m_LineRenderer.Material = m_Materials[m_MaterialIndex];
    }
}
