namespace Tomoshibi;

public sealed partial class SQ_QuestPageCtrl
{
    /// <summary>Why the player goes into a battle with others.</summary>
    public enum COOP_SORTIE { NONE, GO_NORMAL, GO_FORCE }

    /// <summary>Whom the owner of a room waits for before the battle.</summary>
    public List<CoopReadyCheck>? m_CoopReadyChecks => rooms.m_CoopReadyChecks;

    /// <summary>The game server knows that this member comes along.</summary>
    public sealed class CoopReadyCheck
    {
        public long user_id;
        public bool is_ready;
    }
}
