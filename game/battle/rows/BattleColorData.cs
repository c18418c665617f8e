namespace Tomoshibi;

/// <summary>A tint during one window of an action.</summary>
public sealed class BattleColorData(color_VO row) : IBattleRow
{
    public Color Color { get; } = new(row.r, row.g, row.b, row.a);
    public color_VO color_VO { get; } = row;
    public int Id => color_VO.id;
    public float EndTime => color_VO.end_time;
    public float FadeTime => color_VO.fade_time;
    /// <summary>1 the body, 2 the layer before it, below zero both.</summary>
    public int TargetAnim => color_VO.target_anim;
}
