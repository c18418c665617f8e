/*
 * Names six character parameters, numbered by position from Hp = 0 to Luck = 5.
 */
namespace Tomoshibi;

public enum ParamType { Hp, Attack, Defence, Speed, Tech, Luck }
