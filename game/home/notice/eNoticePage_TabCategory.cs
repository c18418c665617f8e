/*
 * Names the tabs; SetTabDisplay logs their numbers, so reordering changes what is logged.
 */
namespace Tomoshibi;

public enum eNoticePage_TabCategory { ALL, ADMIN, FOLLOW, STORY }
