/*
 * Tells character types apart by explicit numbers with gaps (2, 6 to 20), so they are no dense
 * index.
 */
namespace Tomoshibi;

public enum CharacterType { UNDEFINED = 0, NORMAL = 1, SPEED = 3, LANCE = 4, BOW = 5, AREA = 21, TANK = 22, DAMAGE = 23 }
