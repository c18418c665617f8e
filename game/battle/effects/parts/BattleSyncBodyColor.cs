/*
 * Links the target's colour object to the parent's through AddSync and undoes the link on
 * destruction or a new Init. Part must run before the fields are replaced, since it needs the old
 * pair.
 */
namespace Tomoshibi;

/// <summary>A bullet takes the colours of whoever sent it.</summary>
public sealed class BattleSyncBodyColor : Component
{
    BattleEventObjectColor? m_Anim, m_Parent;

    public void Init(BattleCharacterBase target, BattleCharacterBase parent)
    {
        Part();
        (m_Anim, m_Parent) = (target.AnimEventObjectColor, parent.AnimEventObjectColor);
        if (m_Anim is not null)
            m_Parent?.AddSync(m_Anim);
    }

    protected override void OnDestroy() => Part();

    void Part()
    {
        if (m_Anim is not null)
            m_Parent?.RemoveSync(m_Anim);
    }
}
