/*
 * Grades emote quality in three steps, numbered from zero at High.
 */
namespace Tomoshibi;

public enum EmoteQualityState { High, Low, SuperLow }
