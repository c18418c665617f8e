namespace Tomoshibi;

/// <summary>What a letter is about.</summary>
public enum eNoticeCategory { ALL, STORY, ACHIEVEMENT, FOLLOW, COOP, ADMIN, REQUEST, GACHA }
