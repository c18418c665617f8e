/*
 * Selects the node property a tween drives; Value only reports numbers.
 */
namespace Tomoshibi.Engine;

public enum TweenKind { Value, Move, Scale, Turn, Fade }
