/*
 * Picks a skin from the owner's direction and the turn type. Init has to come first with an owner;
 * whoever turns him later calls ChangeSkinParentDirection again, since nothing here watches him.
 */
namespace Tomoshibi;

/// <summary>Wears the skin "left" or "right", as its owner faces.</summary>
public sealed class BattleEffectChangeSkin : Component
{
    [Wired(Optional = true)] Skeleton? m_Anim;
    BattleCharacterBase? m_Parent;
    EFFECT_TURN_TYPE m_TurnType;

    public void Init(BattleCharacterBase? parent, EFFECT_TURN_TYPE turnType)
    {
        if (parent == null || m_Anim == null)
            return;
        (m_Parent, m_TurnType) = (parent, turnType);
        ChangeSkinParentDirection();
    }

    public void ChangeSkinParentDirection()
    {
        // An owner facing left gives "left", but "right" with REVERSE or ALWAYS_RIGHT.
        var isLeft = m_TurnType switch
        {
            EFFECT_TURN_TYPE.REVERSE => !m_Parent!.IsLeft,
            EFFECT_TURN_TYPE.ALWAYS_RIGHT => false,
            _ => m_Parent!.IsLeft,
        };
        SetAnimSkin(m_Anim, isLeft ? "left" : "right");
    }

    public static void SetAnimSkin(Skeleton? anim, string skinName)
    {
        // A figure without that skin keeps the one it wears.
        if (anim != null && anim.HasSkin(skinName) && anim.InitialSkin != skinName)
            anim.InitialSkin = skinName;
    }
}
