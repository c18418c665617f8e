namespace Tomoshibi.Tables;

/// <summary>The limits of all buffs of one kind together.</summary>
public sealed class buff_cap_mast_VO
{
    [Key] public int buff_type;
    public float cap;
    public int cap_type; // 0: upper limit, 1: lower limit, 2: both
    public float down_cap;
}
