/*
 * Deals one hit and passes on the news of it. The OnDamage with two parameters gives the target
 * its damage, after queueing further hits if a buff grants them, then calls the longer one. That
 * one sends the hit to a coop party if IsTold allows it for this kind of target, and calls m_OnHit
 * with or without a party.
 */
using static Tomoshibi.BattleCharacterBase;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC;
using static Tomoshibi.BattleDefine.ATTACK_CHARACTERISTIC_2;

namespace Tomoshibi;

/// <summary>One hit, and whom it is told.</summary>
public sealed partial class BattleAttackCollider
{
    public BattleDamageUtili.DamageResult? OnDamage(BattleCharacterBase target, Vector3 pos)
    {
        // Kept in locals because the damage below can replace the blow or its attacker, and the
        // report must name those that struck.
        var (attacker, row) = (m_Attacker, m_AttackData!);
        var rate = 1f;
        // The cast drops the fraction: a buff sum of 2.9 gives 2 extra hits, and 0.9 gives none.
        var extraHits = attacker != null && !row.DamageMode.IsThrown() && row.Power > 0f && attacker is not BattleBullet
            ? (int)(attacker.Buff?.GetBuffParamSum(BUFF_ID.DAMAGE_HIT_NUM, 1f) ?? 0f) : 0;
        if (extraHits >= 1)
        {
            if (m_DelayAttack is null)
                (m_DelayAttack = new()).Init(this);
            // Queued before rate changes, so the entry carries the full rate of 1 while the hit
            // dealt now gets the rate for index 0.
            m_DelayAttack.HitEntry(new(target, new(attacker, row, m_Skill, pos, rate, true, null), extraHits, ExtraHitDelay));
            rate = BattleDelayAttackEntry.GetDamageRate(extraHits, 0);
        }
        var result = target.Damage(new(attacker, row, m_Skill, pos, rate, true, null));
        OnDamage(target, attacker, row, result, pos);
        return result;
    }

    /// <summary>Tells the room and the attacker of a hit.</summary>
    public void OnDamage(BattleCharacterBase target, BattleCharacterBase? attacker,
        BattleAttackData? attackData, BattleDamageUtili.DamageResult? res, Vector3 hitPos)
    {
        var player = attacker != null ? attacker.RootParent as BattlePlayer : null;
        // Without a result nothing is sent, yet m_OnHit is still called and gets the null.
        if (res is not null && SVO.battle_coop_party is { } party && attacker != null && attackData is not null)
        {
            if (IsTold(target, player, party.IsMasterClient))
            {
                var hit = new CoopDamageEventVO(attacker, attackData, player != null ? player.CurrentSkillindex : -1, target, res);
                SA.m_PhotonNetworkCtrl.SendDamage(hit);
                SA.m_PhotonNetworkCtrl.SendDamageCoin(hit, attackData, target, hitPos);
            }
            if (player != null && attackData.Characteristic.Exists(COOP_ALL_MEMBER_ADD_TOTAL_DAMAGE) && !res.m_IsDead)
                Battle.AddAllPlayerTotalDamage(player, target, res);
        }
        m_OnHit?.Invoke(target, res, attackData is not null && (attackData.IsBodyBullet || attackData.Characteristic2.Exists(SUPER_SKILL_GAUGE_NO_RECOVERY)));
    }

    /// <summary>
    /// A PHOTON_NPC is told outright by the master; for anybody else it falls to the later arm,
    /// where PARTY_BUFF or an OSD versus fight by an enabled player decides.
    /// </summary>
    bool IsTold(BattleCharacterBase target, BattlePlayer? player, bool isMaster) => target.CharacterType switch
    {
        CHARACTER_TYPE.PHOTON_ENEMY or CHARACTER_TYPE.ENEMY or CHARACTER_TYPE.PLAYER => true,
        CHARACTER_TYPE.GIMMICK => target.UnitId != Define.UNIT_ID_UNDEFINE,
        CHARACTER_TYPE.PHOTON_NPC when isMaster => true,
        CHARACTER_TYPE.PHOTON_PLAYER or CHARACTER_TYPE.PHOTON_NPC => m_AttackData?.Characteristic.Exists(PARTY_BUFF) == true
            || Battle.IsOsdVs && player != null && player.IsAttackEnable,
        _ => false,
    };
}
