/*
 * Chooses whether scrolled content ignores its ends, springs back or stops.
 */
namespace Tomoshibi.Engine;

public enum ScrollMovement { Unrestricted, Elastic, Clamped }
