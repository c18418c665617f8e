namespace Tomoshibi;

/// <summary>The five lights of the world; shown as lamp, tide, wind, stone and shadow.</summary>
public enum Element { NON, JIN, GI, REI, CHI, SHIN, MU, COUNT }
