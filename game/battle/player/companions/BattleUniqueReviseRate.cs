namespace Tomoshibi;

/// <summary>One person's reach grows in a way of her own.</summary>
public sealed class BattleUniqueReviseRate
{
    public const string ZEZEV_ID = "c08060";

    public Dictionary<CharaReviseType, Vector3> MoveRateDic { get; set; } = [];
    public Dictionary<CharaReviseType, Vector3> RangeRateDic { get; set; } = [];

    public void Init(BattlePlayer player)
    {
        if (player.CharacterVo?.chara_id != ZEZEV_ID)
            return;
        MoveRateDic[CharaReviseType.ZEZEV_ATTACK_RANGE_UP] = new(game_const_mast_Proxy.Get_float("ZEZEV_REVISE_MOVE_X_RATE"),
            1f, game_const_mast_Proxy.Get_float("ZEZEV_REVISE_MOVE_Z_RATE"));
        RangeRateDic[CharaReviseType.ZEZEV_ATTACK_RANGE_UP] = new(game_const_mast_Proxy.Get_float("ZEZEV_REVISE_RANGE_X_RATE"),
            1f, game_const_mast_Proxy.Get_float("ZEZEV_REVISE_RANGE_Z_RATE"));
    }
}
