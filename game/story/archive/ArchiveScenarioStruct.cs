namespace Tomoshibi;

/// <summary>A story around a battle, and the moment it is told in.</summary>
public readonly record struct ArchiveScenarioStruct(AdventureConst.enBattleScenario scenario_type, string scenario_id);
