namespace Tomoshibi;

public partial class CoopPartyVO
{
    public CoopPlayerVO? player;
    public List<CoopPlayerVO> sub_players = [];

    /// <summary>Everybody in the room, by place.</summary>
    public List<CoopPlayerVO> PlayerList => player is null ? [.. sub_players.OrderBy(static other => other.index)] : [.. sub_players.Prepend(player).OrderBy(static other => other.index)];
}
