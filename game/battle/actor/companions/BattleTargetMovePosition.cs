/*
 * Pairs names with offsets by their index in two lists, and adds the offset to a point
 * DamageBodyHeight above the body's position.
 */
namespace Tomoshibi;

/// <summary>Places on a large body that moves can aim at by name.</summary>
public sealed class BattleTargetMovePosition : Component
{
    [Wired(Optional = true)] readonly List<string> m_KeyList = [];
    [Wired(Optional = true)] readonly List<Vector3> m_MovePositionList = [];

    public Vector3 GetTargetPositionFromString(string param, BattleCharacterBase battleCharacterBase)
    {
        var center = battleCharacterBase.Node.Position + new Vector3(0f, battleCharacterBase.DamageBodyHeight, 0f);
        var index = m_KeyList.IndexOf(param);
        // An unknown name, or one without an offset at its index, gives that point itself.
        return index >= 0 && index < m_MovePositionList.Count ? center + m_MovePositionList[index] : center;
    }
}
