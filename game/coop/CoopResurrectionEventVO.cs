/*
 * Tells the others by a record of a single short which character goes on after a defeat; Serialize
 * writes it and Deserialize reads it back.
 */
namespace Tomoshibi;

/// <summary>Somebody goes on after a defeat.</summary>
public sealed class CoopResurrectionEventVO
{
    public short m_AttackerID;

    /// <summary>
    /// The id must fit into a short to arrive unchanged.
    /// </summary>
    public CoopResurrectionEventVO(BattleCharacterBase player) => m_AttackerID = (short)player.UnitId;

    CoopResurrectionEventVO(short id) => m_AttackerID = id;

    public static byte[] Serialize(object value)
    {
        var record = new ByteWriter();
        record.Write(((CoopResurrectionEventVO)value).m_AttackerID);
        return record.Written.ToArray();
    }

    /// <summary>Null for what is too short.</summary>
    public static CoopResurrectionEventVO? Deserialize(byte[] bytes)
    {
        var record = new ByteReader(bytes);
        var player = new CoopResurrectionEventVO(record.ReadShort());
        // IsBroken is known only after the read, so the object is made first and dropped if the
        // bytes ran out.
        return record.IsBroken ? null : player;
    }
}
