namespace Tomoshibi;

/// <summary>Pools by the width of the picture.</summary>
public enum SPRITE_POOL_TYPE { LESSTHAN_W128, LESSTHAN_W256, LESSTHAN_W512, OTHER_SIZE, MAX }
