/*
 * Keeps track of what comes and goes in the fight: bullets, effects, billboards, rows of attack
 * and effect data, and the combo. Adding a bullet or effect subscribes to the event of its end,
 * and the handler of that event unsubscribes and takes it off the list again. Other code reaches
 * characters by unit id and rows by number through the lookups, which give null when nothing fits.
 * The combo is raised by hits and runs out by the frame update.
 */
namespace Tomoshibi;

/// <summary>Where everybody finds what flies, shines and counts, and whom a number means.</summary>
public partial class SQ_BattleCtrl
{
    readonly List<BattleBullet> m_Bullets = [];
    readonly List<BattleEffectBase> m_Effects = [];
    readonly List<BattleBillboard> m_BattleBillboards = [];
    readonly Dictionary<int, BattleAttackData> m_AllAttackDataList = [];
    readonly Dictionary<int, BattleEffectData> m_EffectDataList = [];
    int m_ComboNum;
    /// <summary>
    /// Game time left until the combo is lost. A hit sets it back to the full span instead of
    /// adding to it.
    /// </summary>
    float m_ComboTime;

    public List<BattleBullet> Bullets => m_Bullets;
    public List<BattleEffectBase> Effects => m_Effects;
    public int ComboNum => m_ComboNum;
    public float ComboTime => m_ComboTime;

    /// <summary>
    /// The arms are tried from top to bottom, so their order carries the ranges. A player's id is a
    /// place in m_FieldPlayers, and after a switch it finds whoever stands there now; enemies,
    /// gimmicks and bullets are searched by their own UnitId. Gimmicks own the ids on both sides of
    /// the bullets' range.
    /// </summary>
    public BattleCharacterBase? GetCharacterByUnitId(short unitId) => unitId switch
    {
        (short)Define.UNIT_ID_UNDEFINE or < 0 => null,
        < (short)Define.UNIT_ID_END_PLAYER => m_FieldPlayers.ElementAtOrDefault(unitId),
        < (short)Define.UNIT_ID_END_ENEMY => m_Map.Enemies.Find(enemy => enemy != null && enemy.UnitId == unitId),
        < (short)Define.UNIT_ID_START_BULLET or >= (short)Define.UNIT_ID_END_BULLET => m_Map.Gimmicks.Find(thing => thing != null && thing.UnitId == unitId),
        _ => m_Bullets.Find(bullet => bullet != null && bullet.UnitId == unitId),
    };

    /// <param name="count">0 only keeps a running combo alive.</param>
    public void AddCombo(int count)
    {
        // With no combo running, a count of 0 does nothing. At 5 hits, 0 renews the time and
        // leaves 5, while 1 makes it 6 and also reaches the display and the record.
        if (count <= 0 && m_ComboNum <= 0)
            return;
        m_ComboNum += count;
        m_ComboTime = GameConstComboTime;
        if (count < 1)
            return;
        m_BattleUI.Combo.OnAddCombo();
        var record = SVO.m_QuestRegisterBattleVO;
        // The record holds the best of the whole battle, so ResetCombo leaves it alone.
        record.m_MaxCombo = Math.Max(record.m_MaxCombo, m_ComboNum);
    }

    public void ResetCombo() => (m_ComboNum, m_ComboTime) = (0, 0f);

    void UpdateComboTime()
    {
        // Runs only outside events, so a story or a loading phase doesn't cost the combo. With no
        // combo the time is set back to 0 on each call and can't sink further.
        m_ComboTime -= GameDeltTime;
        if (m_ComboTime <= 0f)
            ResetCombo();
    }

    public void AddBullet(BattleBullet bullet)
    {
        // Taking the handler off first keeps it attached just once, even if the same bullet is
        // added again.
        bullet.OnDeadEndEvent -= OnDeadEndBullet;
        bullet.OnDeadEndEvent += OnDeadEndBullet;
        if (!m_Bullets.Contains(bullet))
            m_Bullets.Add(bullet);
    }

    void OnDeadEndBullet(BattleCharacterBase actor)
    {
        if (actor is not BattleBullet bullet)
            return;
        bullet.OnDeadEndEvent -= OnDeadEndBullet;
        m_Bullets.Remove(bullet);
        // A bullet without a pool, or whose owner is gone, is destroyed. Any other is switched off
        // and hung under its owner again.
        if (bullet.PoolNum < 1 || bullet.RootParent == null)
        {
            Destroy(bullet.Node);
            return;
        }
        bullet.Node.Active = false;
        bullet.Node.SetParent(bullet.RootParent.Node, keepWorldPlace: false);
    }

    public void AddEffect(BattleEffectBase effect)
    {
        // Guards the subscription as well as the list: a second add would otherwise attach the
        // handler twice.
        if (m_Effects.Contains(effect))
            return;
        effect.Released += OnComleteEffect;
        m_Effects.Add(effect);
    }

    public void OnComleteEffect(BattleEffectBase effect)
    {
        // Detached first, so a direct call from outside isn't followed by a second one when the
        // effect is released.
        effect.Released -= OnComleteEffect;
        m_Effects.Remove(effect);
    }

    /// <summary>
    /// Duplicates aren't filtered, so each add needs its own remove.
    /// </summary>
    public void AddBattleBillboard(BattleBillboard billboard) => m_BattleBillboards.Add(billboard);
    public void RemoveBattleBillboard(BattleBillboard billboard) => m_BattleBillboards.Remove(billboard);

    void UpdateBillboards()
    {
        foreach (var billboard in m_BattleBillboards)
            if (billboard != null)
                billboard.UpdateManual();
    }

    public void SetDamageNumberOnTop(bool isOnTop)
    {
        if (m_BattleUI != null)
            m_BattleUI.SetDamageNumberParentOntoTopFade(isOnTop);
    }

    // Rows have the same numbers in every program of a room.
    public void AddAttackData(int uqid, BattleAttackData row) => m_AllAttackDataList[uqid] = row;
    /// <summary>
    /// Null for a number without a row. Adding a row under a known number replaces the old one.
    /// </summary>
    public BattleAttackData? FindAttackData(int uqid) => m_AllAttackDataList.GetValueOrDefault(uqid);
    public void AddEffectData(int uqid, BattleEffectData row) => m_EffectDataList[uqid] = row;
    public BattleEffectData? FindEffectData(int uqid) => m_EffectDataList.GetValueOrDefault(uqid);

    /// <summary>
    /// Stages count from 1, and StageCount is 1 when there is no rarity row, so such a battle is on
    /// its last map from the start.
    /// </summary>
    public bool IsLastMap() => m_StageNo == StageCount;

    /// <summary>Some attacks count for everybody in the room. The attacker counts his own.</summary>
    public void AddAllPlayerTotalDamage(BattleCharacterBase attacker, BattleCharacterBase target, BattleDamageUtili.DamageResult damageResult)
    {
        var owner = attacker.RootParent;
        // What a shadow does is put down to its caster while he is alive, so the caster is the one
        // skipped below.
        if (owner.IsShadowAvater && owner.ShadowAvaterParent.Alive() is { } caster)
            owner = caster;
        foreach (var player in m_AllPlayers)
        {
            if (player.UnitId == owner.UnitId)
                continue;
            // The && binds before the ||: outside OSD everything counts, while in OSD the player
            // must not have reached the goal and the target must not be a gimmick.
            var isCounted = !IsOsd || player.PvpCtrl?.IsGoal != true && target is not BattleGimmick;
            if (isCounted && damageResult is { m_Damage: > 0f, m_IsDead: false })
                player.AddTotalDamage(damageResult.m_Damage, damageResult.m_DamageOverKill);
            // Tested apart from the damage, so a kill counts even where m_Damage is 0.
            if (IsOsd && isCounted && damageResult.m_IsKilled && player.PvpCtrl is { } race)
                race.TotalKill++;
        }
    }
}
