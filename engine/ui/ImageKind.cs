/*
 * Selects how Image.Fill builds its mesh; Simple is the default.
 */
namespace Tomoshibi.Engine;

public enum ImageKind { Simple, Sliced, Tiled, Filled }
