/*
 * Creates and places the bullets, gimmicks and shadow that an effect row asks for, and keeps the
 * lists of those still alive. SendBullet takes a bullet from the pool or copies one, lets
 * PlaceBullet choose parent and place, initialises it, tells the other players if the row is
 * synced, and registers it. On their side PlaySyncBullet builds the matching bullet from the
 * message. Bullets and gimmicks report their end to OnDeadEndBullet and OnDeadEndGimmick, which
 * take them off the lists.
 */
namespace Tomoshibi;

/// <summary>Actors that an action sends out: bullets, things, and the own shadow.</summary>
public partial class BattleCharacterBase
{
    /// <summary>
    /// Mode for rows whose StartMode is negative.
    /// </summary>
    const int FirstBulletMode = (int)CHARA_MODE.WAIT;
    /// <summary>
    /// Clone modes lie 100 apart from here on; PlaceGimmick works the clone's number out of them.
    /// </summary>
    const int FirstCloneMode = 8000;

    void SendBullet(BattleEffectData row, int count)
    {
        // Only the side whose root may attack sends a synced bullet; the others get theirs through
        // PlaySyncBullet.
        if (row.IsCoopSyncBullet && !RootParent.IsAttackEnable)
            return;
        var mode = row.StartMode < 0 ? FirstBulletMode : row.GetStartMode(m_RandomTable);
        if (row.IsBulletBrelvanRacesDice)
        {
            // EffectParam is an index into the thrown children here. If it is no number, out of
            // range or points to one that is gone, no bullet is sent.
            if (!TryNumber(row.EffectParam, out int index) || index < 0 || index >= m_ThrowChildren.Count || m_ThrowChildren[index].Alive() is not { } held)
                return;
            // The first race shifts the mode, but only if the row sets none; an enemy without
            // races keeps the first mode.
            if (row.StartMode < 0 && held.Races is [var race, ..])
                mode = FirstBulletMode + (int)BattleUtili.EnemyRaceStringToBrelvantoDiceNumber(race);
        }
        var bullet = m_BattleBulletPool?.GetBullet(row.EffectId!);
        if (bullet == null)
            bullet = MakeBullet(row.EffectId!);
        if (bullet == null)
            return;

        // Also sets the bullet's parent, so it has to come before the init that is given the
        // place.
        var (place, isLeft) = PlaceBullet(bullet, row, count);
        var motionId = row.IsCopyLeaderSkillCharaAnim && BattleCopyOtherCharaAnim is var copy && copy != null ? copy.CopyCharaID : row.EffectId!;
        bullet.InitByEffectCopyAnim(IsAttackEnable ? CHARACTER_TYPE.BULLET : CHARACTER_TYPE.PHOTON_BULLET,
            this, null, isLeft, place, row.EffectId!, (CHARA_MODE)mode, OnDeadEndBullet, motionId);
        // Sends the bullet's position and side, so it has to follow the init.
        if (Battle.IsCoop && row.IsCoopSyncBullet)
            TellOthers(bullet, row);
        bullet.IsNoWaveDelete = row.IsNoWaveDeleteBullet;
        // Replaces the handler given to the init instead of adding to it. The root's
        // OnDeadEndBullet also clears the list of the bullet's creator.
        if (row.IsCoopSyncBullet)
            bullet.SetDeadEndEvent(RootParent.OnDeadEndBullet);
        if (row.IsNoTimeScaleBullet)
            bullet.SetNoGameTimeScale(NO_TIME_SCALE_TYPE.NO_SCALE);
        Register(bullet);
    }

    /// <summary>One for a single shot.</summary>
    static BattleBullet? MakeBullet(string id)
    {
        if (Battle.EffectManager.GetBulletPrefab(id).Alive() is not { } template)
            return null;
        var bullet = Node.Copy(template.Node).Get<BattleBullet>()!;
        bullet.PoolNum = 0;
        return bullet;
    }

    void Register(BattleBullet bullet)
    {
        // A pooled bullet may still be listed, and a second entry would outlive its removal.
        if (!m_BulletList.Contains(bullet))
            m_BulletList.Add(bullet);
        Battle.AddBullet(bullet);
    }

    void TellOthers(BattleBullet bullet, BattleEffectData row)
    {
        // Wraps round, which keeps each unit in its own block of ids. Were the maximum 10, unit 3
        // would use the start id plus 30 to 39, and reuse them in turn.
        SyncBulletCount = (SyncBulletCount + 1) % Define.SYNC_BULLET_MAX_COUNT;
        bullet.UnitId = (ushort)(Define.UNIT_ID_START_BULLET + RootParent.UnitId * Define.SYNC_BULLET_MAX_COUNT + SyncBulletCount);
        bullet.UpdateObjectName();
        SA.m_PhotonNetworkCtrl.SendStartBullet((short)RootParent.UnitId, (short)bullet.UnitId, row.UqId, bullet.Node.Position, bullet.IsLeft);
    }

    (Vector3 Place, bool IsLeft) PlaceBullet(BattleBullet bullet, BattleEffectData row, int count)
    {
        var isLeft = IsTurnedLeft(row);
        // The cases go from special to general and the first match wins. Children always come back
        // as not turned left, whatever the row's turn type.
        if (row.IsChild || row.IsAnimChild)
        {
            bullet.Node.SetParent(row.IsChild ? Node : m_AnimParent.Alive() ?? Node, keepWorldPlace: false);
            bullet.IsCopyAnimSyncTimeScale = row.IsAnimChild && row.EffectParam == Define.COPY_PARENT_ANIM_SYNC_TIME_SCALE;
            return (Node.Position + row.Offset, false);
        }
        // count picks the target from the hit list; if there are fewer hits, the bullet is placed
        // by the rules below.
        if (row.IsAttackTargetChild && m_AttackCollider != null && count < m_AttackCollider.HitList.Count
            && m_AttackCollider.HitList[count].Alive() is { } target)
        {
            bullet.Node.SetParent(target.Node, keepWorldPlace: false);
            var height = row.EffectParam == Define.ATTACK_TARGET_CHILD_POS_PARAM_DAMAGE_CENTER ? target.DamageBodyHeight / 2f : target.MiniHpHeight;
            return (target.Node.Position + Vector3.UnitY * height + row.Offset, isLeft);
        }
        bullet.Node.SetParent(Battle.EffectParent, keepWorldPlace: false);
        if (row.IsSpeedAngle)
            return (Node.LocalPosition + (m_IsLeft ? row.Offset with { X = -row.Offset.X } : row.Offset), isLeft);
        if (row.IsMapCenterEffect)
            return (GetMapCenterPosition() + Mirrored(row.Offset), isLeft);
        // The last remembered place goes before the bone, and either one replaces the row's
        // offset. The fixed Z comes last, so it applies to all three.
        var place = Node.LocalPosition + Mirrored(row.Offset);
        if (row.IsLastSpecifyTimeEffectPos)
            place = m_LastSpecifyTimeEffectPos;
        else if (row.IsSpineBonePos && m_Anim != null && m_Anim.Bone(row.EffectParam) is { } bone)
            place = Node.Position + Mirrored(new(bone.X * m_Anim.Node.LocalScale.X, bone.Y * m_Anim.Node.LocalScale.Y, 0f));
        if (row.IsCenterZBaseEffect)
            place.Z = row.Offset.Z;
        return (place, isLeft);
    }

    /// <summary>
    /// ALWAYS_RIGHT gives false, REVERSE the opposite of the actor's side, and the rest its own
    /// side.
    /// </summary>
    bool IsTurnedLeft(BattleEffectData row) => row.TurnType != EFFECT_TURN_TYPE.ALWAYS_RIGHT && IsLeft != (row.TurnType == EFFECT_TURN_TYPE.REVERSE);

    /// <summary>Somebody else in the room has sent it; a row that this battle does not know is passed over.</summary>
    public void PlaySyncBullet(short unitId, int effectDataUqID, Vector3 position, bool isAnimLeft)
    {
        // Uses a fresh copy, not the pool, and takes place and side from the message without
        // adding the row's offset.
        if (Battle.FindEffectData(effectDataUqID) is not { EffectId: { } id } row || MakeBullet(id).Alive() is not { } bullet)
            return;
        bullet.Node.SetParent(Battle.EffectParent, keepWorldPlace: false);
        bullet.InitByEffect(CHARACTER_TYPE.PHOTON_BULLET, this, null, isAnimLeft, position, id,
            (CHARA_MODE)(row.StartMode < 0 ? FirstBulletMode : row.GetStartMode(m_RandomTable)), OnDeadEndBullet);
        // Undoes the sender's cast to short: an id of 40000 travels as -25536 and becomes 40000
        // again.
        bullet.UnitId = (ushort)unitId;
        bullet.UpdateObjectName();
        Register(bullet);
    }

    void PlaceGimmick(BattleEffectData row)
    {
        // Stays null for anything but a breakable box; a box whose drops cannot be read is not
        // placed at all.
        List<BattleMapEnemyParam.DropItem>? drops = null;
        if (row.IsBreakableBox && (drops = ReadDrops(row.EffectParam)) is null)
            return;
        var region = Region switch
        {
            REGION.ENEMY => REGION.ENEMY_GIMMICK,
            REGION.PLAYER => row.IsReverseRegion ? REGION.ENEMY_GIMMICK : REGION.PLAYER_GIMMICK,
            _ => REGION.NON,
        };
        var place = Node.LocalPosition + Mirrored(row.Offset);
        if (row.IsGroundEffect)
            place.Y = 0f;
        if (row.IsCenterZBaseEffect)
            place.Z = row.Offset.Z;
        var mode = row.IsRandomCannon ? GetRandomCannon(row) : row.StartMode < 0 ? FirstBulletMode : row.GetStartMode(m_RandomTable);
        var former = row.IsFakeClone ? this as BattleEnemy : null;
        // Mode 8300 gives (8300 - 8000) / 100 = 3. Only a fake clone made by an enemy gets such an
        // id.
        var unitId = former != null ? former.GetFakeGimmickUnitId((mode - FirstCloneMode) / 100) : Define.UNIT_ID_UNDEFINE;
        var gimmick = Battle.Map.AddGimmick(drops, this, row.EffectId!, row.IsBreakableBox ? 1 : Level,
            region, place, IsTurnedLeft(row), row.Angle, Vector3.One, null, (CHARA_MODE)mode, unitId, null);
        if (gimmick == null)
            return;
        gimmick.OnDeadEndEvent += OnDeadEndGimmick;
        m_Gimmicks.Add(gimmick);
        if (former != null)
            former.OnCreateFakeClone(gimmick);
    }

    /// <summary>Who drops what, as "id:level,id:level"; null if it makes no sense.</summary>
    List<BattleMapEnemyParam.DropItem>? ReadDrops(string text)
    {
        var drops = new List<BattleMapEnemyParam.DropItem>();
        foreach (var entry in text.Split(','))
        {
            var parts = entry.Split(':');
            // One bad entry voids the whole list, and so does an empty text, which splits into a
            // single empty entry.
            if (parts.Length < 2 || !TryNumber(parts[1], out int level))
                return null;
            // Level -1 stands for the actor's own: at level 30, "a:5,b:-1" gives 5 and 30.
            drops.Add(new() { m_EnemyId = parts[0], m_Lv = level == -1 ? Level : level });
        }
        return drops;
    }

    public virtual int GetRandomCannon(BattleEffectData row) => row.StartMode;

    void CallShadow(BattleEffectData row)
    {
        if (this is not BattlePlayer { ShadowAvater: { } shadow })
            return;
        var own = Node.Position;
        // Puts the shadow on the far side of the target, at the actor's height: own X 4 and target
        // X 10 give 2 * 10 - 4 = 16.
        var place = m_HomingTarget != null ? (m_HomingTarget.Node.Position * 2f - own) with { Y = own.Y } : own + Mirrored(row.Offset);
        shadow.Start(m_HomingTarget, place, (CHARA_MODE)row.StartMode);
    }

    public void OnDeadEndBullet(BattleCharacterBase bullet)
    {
        // Unhooked first, so that a bullet used again from the pool does not report twice.
        bullet.OnDeadEndEvent -= OnDeadEndBullet;
        m_BulletList.RemoveSame(bullet);
        // One that a bullet sent for somebody else stands in that bullet's list too.
        if (bullet is BattleBullet { CreatorObject: { } creator } && creator != this)
            creator.m_BulletList.RemoveSame(bullet);
    }

    public void OnDeadEndGimmick(BattleCharacterBase gimmick)
    {
        gimmick.OnDeadEndEvent -= OnDeadEndGimmick;
        m_Gimmicks.RemoveSame(gimmick);
    }

    /// <summary>
    /// Assigns, so handlers that were there before are dropped.
    /// </summary>
    void SetDeadEndEvent(Action<BattleCharacterBase> handler) => OnDeadEndEvent = handler;
}
