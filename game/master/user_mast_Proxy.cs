/*
 * Finds the rank row whose rank equals the player's exactly, or null.
 */
namespace Tomoshibi;

public sealed class user_mast_Proxy : StaticProxy<user_mast_Proxy, member_rank_mast_VOs, member_rank_mast_VO>
{
    public static member_rank_mast_VO? Get_member_rank_mast_VO_From_User_Rank(uint a_UserRank) => Find(a_UserRank, static (row, rank) => row.rank == rank);
}
