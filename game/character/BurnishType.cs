/*
 * Tells three kinds of burnish apart, with NONE as the default value.
 */
namespace Tomoshibi;

public enum BurnishType { NONE, COMMON, UNIQUE }
