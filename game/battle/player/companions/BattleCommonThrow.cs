/*
 * Shows a grab effect on the character that a first attack would seize. Init must come first, as
 * it takes the attack row from the parent. Update then searches anew at each call, ends the effect
 * when there is no target and otherwise moves a single effect to the one found.
 */
namespace Tomoshibi;

/// <summary>Marks whom the player would seize and throw if he struck now.</summary>
public sealed class BattleCommonThrow
{
    BattlePlayer m_Parent = null!;

    public BattleAttackData? ThrowAttackData { get; set; }
    public BattleEffectGrab? ThrowGrabEffect { get; set; }
    public bool IsCommonThrowEnable => BattleUI.Instance != null && BattleUI.Instance.IsStickInputWithoutAi;

    static SQ_BattleCtrl Battle => SQ_BattleCtrl.Instance!;

    public void Init(BattlePlayer parent)
    {
        m_Parent = parent;
        // Find gives null without such a row, and Update then shows nothing.
        ThrowAttackData = parent.m_BattleAttack!.GetAll().Find(static row => row.Id == (int)CHARA_MODE.ATTACK1);
    }

    public void Update()
    {
        var target = ThrowAttackData is not null && !Battle.IsEvent && m_Parent.CanFirstAttack && IsCommonThrowEnable ? FindTarget(ThrowAttackData) : null;
        if (target == null)
        {
            if (ThrowGrabEffect != null)
                ThrowGrabEffect.SetEnd();
            ThrowGrabEffect = null;
            return;
        }
        if (ThrowGrabEffect == null)
        {
            if (Battle.EffectManager.GetLastPool(Define.GRAB_EFFECT).Alive() is { } shown)
                shown.DestroySelf(false);
            ThrowGrabEffect = Battle.EffectManager.GetInstance(Define.GRAB_EFFECT) as BattleEffectGrab;
        }
        // A live effect that already hangs on this target is left alone; Init would otherwise
        // start it again at each update.
        if (ThrowGrabEffect == null || !ThrowGrabEffect.IsEnd && ThrowGrabEffect.Parent == target)
            return;
        ThrowGrabEffect.Node.SetParent(target.Node, keepWorldPlace: false);
        ThrowGrabEffect.Init(target, Vector3.UnitY * target.DamageBodySize, Vector3.UnitY * Dice.Range(0, 360), new(target.DamageBodySize));
    }

    BattleCharacterBase? FindTarget(BattleAttackData row)
    {
        // The list is shared, so the first hit is taken at once and the list isn't kept.
        var found = Battle.BattleFindTargetsCache;
        m_Parent.AttackCollider!.FindTargets(m_Parent, m_Parent, row, row.GetTargetRegion(m_Parent), false, found);
        return found is [var nearest, ..] ? nearest.Target : null;
    }
}
