namespace Tomoshibi;

public enum MissionCategory { DAILY, EVENT, TITLE, AWAKE }

/// <summary>What a list of missions is; <see cref="ALL"/> stands for every mission of one category.</summary>
public enum eDailyMission_TabCategory { DAILY_MISSION, ACHIEVEMENT, EVENT_MISSION, ALL }
