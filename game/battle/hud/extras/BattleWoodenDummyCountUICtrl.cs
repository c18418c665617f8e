/*
 * Shows how many wooden dummies a player's buffs add up to; Init writes the count outright, and
 * DisplayUpdate writes and animates it only when it differs from the last one.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Her wooden stand-ins.</summary>
public sealed class BattleWoodenDummyCountUICtrl : BattleExtraUICtrl
{
    [Wired] Text m_Counter = null!;
    [Wired(Optional = true)] string m_CountFormat = "";
    [Wired(Optional = true)] Animator? m_Animator;
    [Wired(Optional = true)] Node[] m_CountMinHideObjects = [];
    int m_PrevCount;

    /// <summary>
    /// -1 stands for a missing buff list, which keeps it distinct from a count of 0.
    /// </summary>
    int Count => m_Player!.Buff is null ? -1 : SumOf(BUFF_ID.WOODEN_DUMMY);

    public override void Init(BattlePlayer player)
    {
        base.Init(player);
        // Stored before SetText, so that the forced first text plays no animation.
        m_PrevCount = Count;
        SetText(m_PrevCount, true);
    }

    public override void DisplayUpdate()
    {
        base.DisplayUpdate();
        if (Node.Active)
            SetText(Count, false);
    }

    void SetText(int count, bool forced)
    {
        if (count == m_PrevCount && !forced)
            return;
        // Has to compare before m_PrevCount is overwritten below.
        if (m_Animator != null && count != m_PrevCount)
            m_Animator.Play(count > m_PrevCount ? "add" : "subtract");
        m_PrevCount = count;
        m_Counter.Value = m_CountFormat.IsNullOrNullStringOrEmpty()
            ? count.ToString(CultureInfo.InvariantCulture)
            : string.Format(CultureInfo.InvariantCulture, m_CountFormat, count);
        foreach (var part in m_CountMinHideObjects)
            part.Active = count > 0;
    }
}
