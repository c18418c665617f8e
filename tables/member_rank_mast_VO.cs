/*
 * Maps a rank number, which is the key, to its name.
 */
namespace Tomoshibi.Tables;

/// <summary>A member rank.</summary>
public sealed class member_rank_mast_VO
{
    [Key] public uint rank;
    public string user_rank_name = "";
}
