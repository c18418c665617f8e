namespace Tomoshibi;

/// <summary>Where salvage quests are. No table holds any.</summary>
public sealed class battle_salvage_area_mast_VO : request_type_mast_VO;
