namespace Tomoshibi;

/// <summary>The blows of an actor's actions.</summary>
public sealed class BattleAttack : BattleRows<BattleAttackData>
{
    readonly List<BattleAttackData> m_LastDataChache = [];

    /// <summary>The first one that hits.</summary>
    public BattleAttackData? GetEnableAttackData(int id)
    {
        foreach (var place in PlacesOf(id))
            if (Datas[place].Power >= 0f)
                return Datas[place];
        return null;
    }

    /// <summary>The blow of the moment, and before it those that were over before anybody asked. The list holds until the next call, by whomever.</summary>
    public List<BattleAttackData> GetDatas(int id, float time, BattleAttackData? beforeData)
    {
        var found = m_LastDataChache;
        found.Clear();
        if (beforeData?.Id == id && (beforeData.IsEndress || time < beforeData.EndTime))
        {
            found.Add(beforeData);
            return found;
        }
        var hasPassed = false;
        foreach (var place in PlacesOf(id))
        {
            var row = Datas[place];
            if (IsOpen(row, time))
            {
                found.Add(row);
                break;
            }
            if (hasPassed && row.EndTime >= 0f)
                found.Add(row);
            hasPassed |= row.UqId == beforeData?.UqId;
        }
        return found;
    }

    internal void Load(IReadOnlyList<string> owners, BattleSkill? skill)
    {
        BattleAttackData? main = null;
        foreach (var position in attack_Proxy.PositionsOf(owners))
        {
            var row = new BattleAttackData(attack_Proxy.Get_attack_VOs()!.elements[position], Datas.Count, skill, position);
            Add(row);
            if (SQ_BattleCtrl.Instance is { IsCoop: true } battle)
                battle.AddAttackData(position, row);
            if (main?.Id != row.Id || !Attach(main, row))
                main = row;
        }
    }

    /// <summary>What a hit goes on doing while it throws its target about stands behind it, with a mark in place of a time.</summary>
    static bool Attach(BattleAttackData main, BattleAttackData row)
    {
        if (row.IsBodyBullet)
            main.m_BodyBullet = row;
        else if (row.EndTime == Define.MASTER_WALL_DAMAGE_END_TIME || MathUtil.IsNear(row.EndTime, Define.MASTER_WALL_DAMAGE2_END_TIME))
            main.m_WallDamage = row;
        else if (row.EndTime == Define.MASTER_WALL_DAMAGE_FIELD_ON_END_TIME)
            main.m_WallDamageFieldOn = row;
        else if (row.EndTime == Define.MASTER_GROUND_DAMAGE_END_TIME)
            main.m_GroundDamage = row;
        else if (MathUtil.IsNear(row.EndTime, Define.MASTER_CAMERA_SIDE_DAMAGE_END_TIME))
            main.m_CameraSideDamage = row;
        else
            return false;
        return true;
    }
}
