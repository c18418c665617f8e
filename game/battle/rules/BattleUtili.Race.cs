namespace Tomoshibi;

public static partial class BattleUtili
{
    /// <summary>The battle is a race.</summary>
    public static bool IsOsd => SQ_BattleCtrl.Instance is { IsOsd: true };

    public static OSD_TYPE GetOsdType() => SVO.battle_coop_party is null ? OSD_TYPE.NON : SVO.battle_quest_list_type switch
    {
        OutGameConst.EVENT_TYPE_PVP => OSD_TYPE.VS,
        OutGameConst.EVENT_TYPE_PVP2 => OSD_TYPE.COOP,
        _ => OSD_TYPE.NON,
    };

    /// <summary>In a race against each other, what hits shades and things hits the other racers too.</summary>
    public static REGION UpdateOsdTargetRegion(BattleCharacterBase? attacker, REGION region, bool isBodyBullet)
    {
        const REGION shades = REGION.ENEMY | REGION.ENEMY_GIMMICK;
        return SQ_BattleCtrl.Instance is { IsOsdVs: true } && !isBodyBullet && attacker != null && attacker.RootParent is BattlePlayer
            && (region & (shades | REGION.PLAYER)) == shades ? region | REGION.PLAYER_AND_NOT_SELF : region;
    }
}
