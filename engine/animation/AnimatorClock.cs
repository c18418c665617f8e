/*
 * Names three clocks to choose from; Normal is the default value.
 */
namespace Tomoshibi.Engine;

public enum AnimatorClock { Normal, Physics, Unscaled }
