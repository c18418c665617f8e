/*
 * Decides which buff effects are visible and what colour the body takes. EnableTopPriorityEffect
 * goes through m_BuffList, shows the NoHide entries and one winner among the others, then hides
 * the rest. ShowBuffEffect switches the whole display through m_IsVisible, and Forget cuts the
 * link to an effect that no longer belongs to a buff.
 */
namespace Tomoshibi;

/// <summary>What is seen of buffs: of those that can be hidden only the weightiest, and a colour mixed from all.</summary>
public sealed partial class BattleBuff
{
    bool m_IsVisible = true;

    public void EnableTopPriorityEffect()
    {
        if (!m_IsVisible)
            return;
        var tint = Color.White;
        BattleBuffData? top = null;
        foreach (var entry in m_BuffList)
        {
            if (entry.NoHide)
            {
                tint *= entry.BodyColor;
                Show(entry.StartEffect, true);
                Show(entry.LoopEffect, true);
                continue;
            }
            // With no winner yet the mark is -1, so priority 0 can win. On a tie the younger entry
            // wins: 2 seconds old beats 4.
            var (priority, highest) = (entry.BuffVo!.effect_priority, top?.BuffVo!.effect_priority ?? -1);
            if (priority > highest || (priority == highest && Age(entry) < Age(top!)))
                top = entry;
            entry.HideCount++;
        }
        // Of the entries that can be hidden only the winner lends its colour.
        BodyColor = top is null ? tint : tint * top.BodyColor;
        if (top is not null)
        {
            // The loop above has just counted the winner as well. Never hidden, it goes 0, 1 and
            // back to 0, and its start effect shows; hidden once before, it goes 1, 2, 1, and the
            // loop effect takes over without the start.
            var wasHidden = top.HideCount-- > 1;
            Show(top.StartEffect, !wasHidden);
            if (wasHidden && top.LoopEffect != null)
                top.LoopEffect.SetNextLoopAnim();
            Show(top.LoopEffect, true);
        }
        foreach (var entry in m_BuffList)
            if (entry != top && !entry.NoHide)
                Hide(entry);

        static float Age(BattleBuffData entry) => entry.DefaultEffectTime - entry.EffectTime;
    }

    static void Show(BattleEffectBase? effect, bool isShown)
    {
        // Acts only on a real change, so an effect already in the wanted state isn't started
        // again.
        if (effect != null && effect.Node.Active != isShown)
            effect.ShowEffect(isShown);
    }

    static void Hide(BattleBuffData entry)
    {
        Show(entry.StartEffect, false);
        Show(entry.LoopEffect, false);
    }

    public void ShowBuffEffect(bool isShow)
    {
        // Set before the call below, which does nothing while it is false. Hiding includes the
        // NoHide entries.
        m_IsVisible = isShow;
        if (isShow)
            EnableTopPriorityEffect();
        else
            m_BuffList.ForEach(Hide);
    }

    /// <summary>It is over, or its ring has handed it to somebody else.</summary>
    public void Forget(BattleEffectBase effect)
    {
        foreach (var entry in m_BuffList)
        {
            if (entry.StartEffect == effect)
                entry.StartEffect = null;
            if (entry.LoopEffect == effect)
                entry.LoopEffect = null;
        }
    }

    public bool IsBuffEffect(BattleEffectBase effect) => GetSameEffectBuffData(effect) is not null;
    public BattleBuffData? GetSameEffectBuffData(BattleEffectBase effect) =>
        m_BuffList.Find(entry => entry.StartEffect == effect || entry.LoopEffect == effect);
}
