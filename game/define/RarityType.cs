/*
 * Ranks rarity in steps of ten, so comparing numbers orders N below UR.
 */
namespace Tomoshibi;

public enum RarityType { NON = 0, N = 10, R = 20, SR = 30, UR = 40 }
