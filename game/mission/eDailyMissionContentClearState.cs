/*
 * Tells whether a mission is unattained, attained, or already received.
 */
namespace Tomoshibi;

public enum eDailyMissionContentClearState { NOATTAIN, ATTAINED, RECEIVED }
