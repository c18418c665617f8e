/*
 * Holds a racer's results and turns them into a byte array of fixed length and back. Writer and
 * reader share no description of the layout, only the same order of fields, so a change to one
 * must be made in the other. What is read back is checked against plain limits before anyone gets
 * it.
 */
namespace Tomoshibi;

public sealed partial class BattlePvpPlayerCtrl
{
    /// <summary>What a racer has done.</summary>
    public sealed class PvpRecord
    {
        public int Coin;
        /// <summary>What was left of the health counts, not more.</summary>
        public float TotalDamage;
        public int TotalAttackHitCount, TotalKill;
        /// <summary>
        /// Indexed by ADD_COIN_TYPE, so a new kind of coin lengthens both arrays and with them the
        /// packed record.
        /// </summary>
        public int[] TotalGetCoins = new int[(int)ADD_COIN_TYPE.MAX], TotalLostCoins = new int[(int)ADD_COIN_TYPE.MAX];
        public float TotalMoveDistance;
        public int TotalWarpCount, TotalItemUseCount;
        /// <summary>In milliseconds; 0 until the race is over for the racer.</summary>
        public int ClearTime;

        /// <summary>Somebody can have done this.</summary>
        internal bool IsPossible =>
            Coin >= 0 && TotalDamage is >= 0f and < float.PositiveInfinity && TotalMoveDistance is >= 0f and < float.PositiveInfinity
            && TotalAttackHitCount >= 0 && TotalKill >= 0 && TotalWarpCount >= 0 && TotalItemUseCount >= 0 && ClearTime >= 0
            && Array.TrueForAll(TotalGetCoins, static coins => coins is >= 0 and <= MostCoins)
            && Array.TrueForAll(TotalLostCoins, static coins => coins is <= 0 and >= -MostCoins);
    }

    /// <summary>
    /// At four bytes a value, the 24 values (8 single ones and two arrays of 8) take 96 bytes, and
    /// the rest stays zero. A record that outgrows the length makes CopyTo in SerializePvpRecord
    /// throw.
    /// </summary>
    const int RecordLength = 128;
    /// <summary>Eight of these still make a sum.</summary>
    const int MostCoins = 100_000_000;

    public static byte[] SerializePvpRecord(object value)
    {
        var (record, bytes) = ((PvpRecord)value, new ByteWriter());
        bytes.Write(record.Coin);
        bytes.Write(record.TotalDamage);
        bytes.Write(record.TotalAttackHitCount);
        bytes.Write(record.TotalKill);
        // All gains go first, then all losses; the reader's loop relies on it.
        foreach (var coins in (ReadOnlySpan<int>)[.. record.TotalGetCoins, .. record.TotalLostCoins])
            bytes.Write(coins);
        bytes.Write(record.TotalMoveDistance);
        bytes.Write(record.TotalWarpCount);
        bytes.Write(record.TotalItemUseCount);
        bytes.Write(record.ClearTime);
        var whole = new byte[RecordLength];
        bytes.Written.CopyTo(whole);
        return whole;
    }

    /// <summary>Null for what is too short or senseless to be a record.</summary>
    public static PvpRecord? DeserializePvpRecord(byte[] value)
    {
        var bytes = new ByteReader(value);
        // Initialisers run in the order written, so these four lines are the layout itself and
        // can't be rearranged freely.
        var record = new PvpRecord
        {
            Coin = bytes.ReadInt(), TotalDamage = bytes.ReadFloat(), TotalAttackHitCount = bytes.ReadInt(), TotalKill = bytes.ReadInt()
        };
        foreach (var totals in (int[][])[record.TotalGetCoins, record.TotalLostCoins])
            for (var i = 0; i < totals.Length; i++)
                totals[i] = bytes.ReadInt();
        (record.TotalMoveDistance, record.TotalWarpCount, record.TotalItemUseCount, record.ClearTime) =
            (bytes.ReadFloat(), bytes.ReadInt(), bytes.ReadInt(), bytes.ReadInt());
        // NaN fails the range tests in IsPossible, since no comparison with it holds, and so
        // doesn't get into the distance or the damage.
        return !bytes.IsBroken && record.IsPossible ? record : null;
    }
}
