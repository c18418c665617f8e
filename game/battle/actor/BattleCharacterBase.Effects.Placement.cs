/*
 * Gives each effect its parent, place and angle, and enters it in the lists of those it belongs
 * to. ShowEffect takes an instance from the effect manager and follows the first placement flag
 * that holds, so the order of its branches decides when a row has several. Hang fastens the effect
 * to a node and lists it as a child of its owner; Place puts it under the battle's common effect
 * parent. Both finish in Start, and ShowEffect then sets life time and bone traces and lists the
 * effect with the actor.
 */
namespace Tomoshibi;

/// <summary>Where an effect of the actor appears, which way it looks, and who lists it.</summary>
public partial class BattleCharacterBase
{
    void ShowEffect(BattleEffectData row)
    {
        if (row.IsSelfEffect && RootParent.CharacterType is CHARACTER_TYPE.NPC or CHARACTER_TYPE.PHOTON_PLAYER or CHARACTER_TYPE.PHOTON_NPC)
            return;
        var hit = m_AttackCollider != null && m_AttackCollider.HitList is [var first, ..] ? first : null;
        // The hit is tested before an instance is asked for, so a row that needs a target and has
        // none takes nothing from the manager.
        if (row.IsAttackTargetChild && hit == null || Battle.EffectManager.GetInstance(row.EffectId!).Alive() is not { } effect)
            return;

        // The left-hand animation is used only if the row names an animation, asks for LEFT_ANIM
        // and the actor faces left. Only the first and the last branch below use it.
        var facingAnimation = row.AnimeId is { } anime && IsLeft && row.EffectParam == Define.LEFT_ANIM ? anime + Define.LEFT_EFFECT : row.AnimeId;
        var isFirstStepDue = row.IsOneFrameUpdateEffect;
        if (row.IsChild || row.IsOneFrameUpdateEffectToChild)
        {
            Hang(effect, row, Node, facingAnimation, this);
            isFirstStepDue |= row.IsOneFrameUpdateEffectToChild;
        }
        else if (row.IsAnimChild)
            Hang(effect, row, m_AnimParent.Alive() ?? Node, row.AnimeId, this);
        else if (row.IsAnimSpineChild)
            Hang(effect, row, m_Anim != null ? m_Anim.Node : Node, row.AnimeId, this);
        else if (row.IsSpeedAngle)
            PlaceAlongSpeed(effect, row);
        else if (row.IsTargetPos && m_HomingTarget != null)
            Place(effect, row, row.AnimeId, m_HomingTarget.Node.LocalPosition + Mirrored(row.Offset), Turned(row.Angle), row.Scale);
        else if (row.IsTargetChild && m_HomingTarget != null)
            Hang(effect, row, m_HomingTarget.Node, row.AnimeId, this);
        else if (row.IsAttackTargetChild)
        {
            // The target is the owner here: his list holds the effect and his OnChildEffectDelete
            // is called at its end. The actor lists it too, further down.
            Hang(effect, row, hit!.Node, row.AnimeId, hit);
            hit.List(effect, hit.m_Effects);
        }
        else
            PlaceInWorld(effect, row, facingAnimation);

        if (row.IsSpecifyNoScaleTimeEffect || row.IsSpecifyTimeEffect)
        {
            m_LastSpecifyTimeEffectPos = effect.Node.Position;
            effect.DestroyTime = row.AnimeTime;
            effect.UseNoScaleTime = row.IsSpecifyNoScaleTimeEffect;
        }
        if (row.IsBoneTraceEffect && m_Anim != null)
            foreach (var trace in effect.Node.GetAll<BattleBoneTrace>())
                trace.Init(m_Anim);
        // The first step waits until place, life time and traces are set, since it already works
        // with them.
        if (isFirstStepDue)
            effect.OneFrameUpdate();
        List(effect, m_Effects);
    }

    /// <summary>
    /// Mirrors the turn about Y: facing left, 30 becomes 150.
    /// </summary>
    Vector3 Turned(Vector3 angle) => IsLeft ? angle with { Y = 180f - angle.Y } : angle;

    /// <summary>
    /// Offset and Angle go in as written, relative to the parent, with sign 1; Place gets values
    /// already turned, and a sign of -1 for an actor who faces left.
    /// </summary>
    void Hang(BattleEffectBase effect, BattleEffectData row, Node parent, string? animation, BattleCharacterBase owner)
    {
        effect.Node.SetParent(parent, keepWorldPlace: false);
        Start(effect, row, animation, row.Offset, row.Angle, 1f, row.Scale, owner.OnChildEffectDelete);
        owner.List(effect, owner.m_ChildEffects);
    }

    void Place(BattleEffectBase effect, BattleEffectData row, string? animation, Vector3 place, Vector3 angle, Vector3 scale)
    {
        effect.Node.SetParent(Battle.EffectParent, keepWorldPlace: false);
        Start(effect, row, animation, place, angle, m_IsLeft ? -1f : 1f, scale, OnEffectDelete);
    }

    void Start(BattleEffectBase effect, BattleEffectData row, string? animation, Vector3 place,
        Vector3 angle, float sign, Vector3 scale, Action<BattleEffectBase> onComplete) =>
        effect.Init(animation, row.AnimeSpeed, m_GameTimeScaleSelf, row.AnimeOffsetTime, place, angle, sign, row.TurnType, scale, row.Color,
            row.IsEndWithRootParentDamage ? RootParent : this,
            row.IsEndWithParentDamage || row.IsEndWithRootParentDamage, row.IsEndWithParentAttack, onComplete);

    void PlaceAlongSpeed(BattleEffectBase effect, BattleEffectData row)
    {
        // Flying left, the picture is mirrored and the direction reversed, so it isn't turned
        // upside down. Speed (-3, 3) becomes (3, -3) and adds -45 degrees to Z; speed (3, 3) adds
        // 45 without mirroring.
        var (offset, angle, scale, way) = (row.Offset, row.Angle, row.Scale, m_Speed);
        if (m_Speed.X < 0f)
        {
            (offset.X, scale.X, angle.Y) = (-offset.X, -scale.X, 0f);
            way = -way;
        }
        angle.Z += MathUtil.ToDegrees(MathF.Atan2(way.Y, way.X));
        Place(effect, row, row.AnimeId, Node.LocalPosition + offset, angle, scale);
    }

    void PlaceInWorld(BattleEffectBase effect, BattleEffectData row, string? animation)
    {
        // Later steps overrule earlier ones: homing, map centre and motion centre replace the
        // whole place, with the ground height and Z set before them.
        var offset = Mirrored(row.Offset);
        var place = Node.LocalPosition + offset;
        var angle = row.TurnType == EFFECT_TURN_TYPE.ALWAYS_RIGHT ? row.Angle : Turned(row.Angle);
        if (row.IsMoveEndPos && m_MoveEndPos is { } end)
        {
            place = end + offset;
            if (row.EffectParam == Define.IN_BATTLE_MAP_AREA_Z)
                place.Z = Math.Clamp(place.Z, Battle.Map.MoveArea.Y, Battle.Map.MoveArea.YMax);
        }
        if (row.IsGroundEffect)
            place.Y = 0f;
        // Z is the row's own number here, not a distance from the actor.
        if (row.IsCenterZBaseEffect)
            place.Z = row.Offset.Z;

        if (row.IsHomingTargetPosAndAngle && m_HomingTarget != null)
        {
            var (own, target) = (Node.Position, m_HomingTarget.Node.Position);
            place = target with { Y = 0f } + offset;
            // Turns the effect from the actor towards the target on the ground plane: a target 3
            // further in X and 3 further in Z gives -45 degrees.
            angle.Y = MathUtil.ToDegrees(MathF.Atan2(own.Z - target.Z, target.X - own.X));
        }
        else if (row.IsHomingTargetPosAndAngle)
        {
            // Without a target the effect stands the given distance ahead of the actor. Empty text
            // counts as 0 and puts it on him; Offset isn't used.
            TryNumber(row.EffectParam, out float distance);
            place = Node.Position + Vector3.UnitX * (m_IsLeft ? -distance : distance);
        }
        else if (row.IsMapCenterEffect)
            place = GetMapCenterPosition() + offset;
        else if (row.IsMotionCenterPos)
            place = m_MotionCenterPos + offset;
        Place(effect, row, animation, place, angle, row.Scale);
    }
}
