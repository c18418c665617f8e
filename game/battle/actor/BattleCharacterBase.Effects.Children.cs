/*
 * Keeps track of the effects tied to the actor and decides how they leave it. List records an
 * effect and subscribes to its release, which leads to Forget; ClearChildEffect ends the children,
 * while ChildEffectToWorld lets one play on under the common effect parent. The delete callbacks
 * take an effect off the lists before destroying it.
 */
namespace Tomoshibi;

/// <summary>
/// The effects that the actor answers for. Those from a ring come back in other hands: whatever ends, is let go or is handed on leaves both lists.
/// </summary>
public partial class BattleCharacterBase
{
    void List(BattleEffectBase effect, List<BattleEffectBase> list)
    {
        if (!list.Contains(effect))
            list.Add(effect);
        // Removing first keeps a single subscription however often the effect is listed; removing
        // an absent handler does nothing.
        effect.Released -= Forget;
        effect.Released += Forget;
    }

    void Forget(BattleEffectBase effect)
    {
        m_Effects.RemoveSame(effect);
        m_ChildEffects.RemoveSame(effect);
        m_Buff?.Forget(effect);
    }

    bool IsOfBuff(BattleEffectBase effect) => m_Buff?.IsBuffEffect(effect) == true;

    public void ClearChildEffect()
    {
        // A copy, because ending an effect can take it off the list. Effects of buffs are spared.
        foreach (var effect in m_ChildEffects.ToArray())
            if (effect != null && !IsOfBuff(effect))
                effect.SetEnd();
    }

    /// <summary>It stays where it is, and ends without us.</summary>
    public void ChildEffectToWorld(int index)
    {
        // Also catches the -1 from IndexOf for an effect that is not a child.
        if (index < 0)
            return;
        var effect = m_ChildEffects[index];
        // A stopped effect would otherwise hang in the world without ever ending.
        if (effect.TimeScale <= 0f)
            effect.TimeScale = 1f;
        effect.Node.SetParent(Battle.EffectParent);
        effect.ResetComplete(null);
        m_ChildEffects.RemoveAt(index);
    }

    public void ChildEffectToWorld(BattleEffectBase child) => ChildEffectToWorld(m_ChildEffects.IndexOf(child));

    void LetEffectsGo(BattleEffectData row)
    {
        var name = row.EffectId + "(Clone)";
        for (var index = 0; index < m_ChildEffects.Count;)
        {
            var effect = m_ChildEffects[index];
            var isMeant = effect != null && effect.Name.EndsWith(name, StringComparison.Ordinal);
            if (isMeant && row.IsAllStopChildParticleEffect)
                effect!.StopParticle();
            if (!isMeant || row.IsAllStopChildParticleEffect)
            {
                index++;
                continue;
            }
            // This removes the entry, so index stays put: with matches at 1 and 2, the second has
            // moved to 1. Unless the row means all, the first match ends the search.
            ChildEffectToWorld(index);
            if (!row.IsAllChildEffectToWorld)
                return;
        }
    }

    void LetBulletsGo(BattleEffectData row)
    {
        // Only the parent changes; the bullets stay in m_BulletList, so their hits and end still
        // count.
        foreach (var bullet in m_BulletList)
            if (bullet != null && bullet.Name.Contains(row.EffectId + ":", StringComparison.Ordinal))
                bullet.Node.SetParent(Battle.EffectParent);
    }

    public void OnChildEffectDelete(BattleEffectBase effect)
    {
        m_ChildEffects.RemoveSame(effect);
        OnEffectDelete(effect);
    }

    public void OnEffectDelete(BattleEffectBase effect)
    {
        m_Effects.RemoveSame(effect);
        effect.DestroySelf(true);
    }
}
