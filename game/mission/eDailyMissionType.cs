/*
 * Numbers the mission types from MAIN_QUEST at 0 to PVP at 6.
 */
namespace Tomoshibi;

public enum eDailyMissionType { NONE = -1, MAIN_QUEST, ACC_LEVEL_UP, REQUEST, GIFTING, FREE_GACHA, COOP, PVP }
