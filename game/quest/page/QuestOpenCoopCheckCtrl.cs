namespace Tomoshibi;

/// <summary>Whether quests of several players can be played at all: their event runs, and the player has come far enough.</summary>
public sealed class QuestOpenCoopCheckCtrl
{
    long m_FromTimeStamp, m_ToTimeStamp;
    int m_OpenUserRank;

    public bool CanPlayCoopQuest { get; private set; }
    /// <summary>What whoever can't is told.</summary>
    public string WhyNot { get; private set; } = "";

    public void SetParam(long fromTimeStamp, long toTimeStamp, int openUserRank, string sentenceForExpiration, string sentenceForRank)
    {
        (m_FromTimeStamp, m_ToTimeStamp, m_OpenUserRank) = (fromTimeStamp, toTimeStamp, openUserRank);
        CanPlayCoopQuest = !IsOutOfTerm() && !IsUnderCoopStartUserRank();
        WhyNot = CanPlayCoopQuest ? "" : IsOutOfTerm() ? sentenceForExpiration : sentenceForRank;
    }

    public bool IsOutOfTerm()
    {
        var now = TimeUtil.GetNowUnixTimeStamp();
        return now <= m_FromTimeStamp || now >= m_ToTimeStamp;
    }

    public bool IsUnderCoopStartUserRank() => SVO.user_data.rank < m_OpenUserRank;
}
