namespace Tomoshibi;

public sealed partial class SQ_QuestPageCtrl
{
    /// <summary>Whom the owner of a room waits for before the battle.</summary>
    public List<CoopReadyCheck>? m_CoopReadyChecks { get; set; }

    /// <summary>The game server knows that this member comes along.</summary>
    public sealed class CoopReadyCheck
    {
        public long user_id;
        public bool is_ready;
    }
}
