namespace Tomoshibi;

/// <summary>
/// What a lantern-bearer has learned beyond his rows: more power, new actions, and a longer reach, for which his attack rows have better copies.
/// </summary>
public sealed class BattleReviseCtrl
{
    public readonly record struct ReviseAttackData(BattleAttackData m_Origin, BattleAttackData m_Revise);

    BattlePlayer m_Parent = null!;
    Dictionary<CharaReviseType, float> m_ReviseValues = [];
    Dictionary<int, ReviseAttackData>? m_ReviseAttackDatas;

    public Dictionary<CharaReviseType, float> ReviseValues => m_ReviseValues;

    /// <summary>In a race everybody is the same.</summary>
    public void Init(BattlePlayer parent)
    {
        m_Parent = parent;
        m_ReviseValues = BattleUtili.IsOsd ? [] : parent.CharacterVo!.GetReviseValueAll();
    }

    public float GetReviseValue(CharaReviseType reviseType) => m_ReviseValues.GetValueOrDefault(reviseType);

    public Vector3 GetReviseRangeUpValue(CharaReviseType type)
    {
        var value = GetReviseValue(type);
        var range = type switch
        {
            CharaReviseType.ATTACK_RANGE_Z_UP => new Vector3(0f, 0f, value),
            CharaReviseType.ZEZEV_ATTACK_RANGE_UP => new(value, 0f, value),
            _ => new(value),
        };
        return m_Parent.UniqueReviseRate.RangeRateDic.TryGetValue(type, out var rate) ? range * rate : range;
    }

    public Vector3 GetReviseMoveUpValue(CharaReviseType type) =>
        new Vector3(GetReviseValue(type)) * (m_Parent.UniqueReviseRate.MoveRateDic.TryGetValue(type, out var rate) ? rate : Vector3.One);

    public void InitForRevise(BattleMasterData master)
    {
        var range = GetReviseRangeUpValue(CharaReviseType.ATTACK_RANGE_Z_UP) + GetReviseRangeUpValue(CharaReviseType.ZEZEV_ATTACK_RANGE_UP);
        var move = GetReviseMoveUpValue(CharaReviseType.BOW_MOVE_UP);
        if (range == default && move == default)
            return;
        m_ReviseAttackDatas ??= [];
        foreach (var row in master.m_BattleAttack.GetAll())
            if (row.Power >= 0f && !m_ReviseAttackDatas.ContainsKey(row.UqId) && Revise(row, range, move) is { } better)
                m_ReviseAttackDatas.Add(row.UqId, new(row, better));
    }

    /// <summary>Null if nothing of it applies to the row.</summary>
    BattleAttackData? Revise(BattleAttackData row, Vector3 range, Vector3 move)
    {
        var isFront = row.Characteristic2.Exists(ATTACK_CHARACTERISTIC_2.REVISE_FRONT_RANGE_UP);
        var isBack = row.Characteristic2.Exists(ATTACK_CHARACTERISTIC_2.REVISE_BACK_RANGE_UP_BY_MOVE_UP);
        var isDeep = !row.Characteristic2.Exists(ATTACK_CHARACTERISTIC_2.REVISE_Z_RANGE_UP_DISABLE)
            && (row.Characteristic.Exists(ATTACK_CHARACTERISTIC.REVISE_Z_RANGE_UP)
                || m_Parent.TypeVo is { } type && chara_sort_mast_Proxy.IsCommonAttack2(type, row.Id));
        if (!((isDeep || isFront) && range != default || isBack && move != default))
            return null;
        var better = row.Clone();
        if (isFront)
            Widen(better.Shape, range.X / 2f, 1f);
        if (isBack)
            Widen(better.Shape, move.X / 2f, -1f);
        if (isDeep)
            better.Shape.Depth += range.Z;
        return better;
    }

    static void Widen(BattleShape shape, float by, float side)
    {
        shape.OffsetX += by * side;
        shape.Width += by;
    }

    public void ConvReviceAttackData(ref List<BattleAttackData>? attackDatas)
    {
        if (m_ReviseAttackDatas is null || attackDatas is null)
            return;
        for (var i = 0; i < attackDatas.Count; i++)
            if (m_ReviseAttackDatas.TryGetValue(attackDatas[i].UqId, out var known))
                attackDatas[i] = known.m_Revise;
    }

    public void ConvReviceAttackData(ref BattleAttackData? attackData)
    {
        if (attackData is not null && m_ReviseAttackDatas?.TryGetValue(attackData.UqId, out var known) == true)
            attackData = known.m_Revise;
    }

    public void ConvOriginAttackData(ref BattleAttackData? attackData)
    {
        if (attackData is not null && m_ReviseAttackDatas?.TryGetValue(attackData.UqId, out var known) == true)
            attackData = known.m_Origin;
    }
}
