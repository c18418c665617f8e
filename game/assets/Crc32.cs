/*
 * Computes a CRC-32 with eight lookup tables, built once when the type is first used. Append folds
 * in eight bytes per round and finishes the remainder singly.
 */
using System.Buffers.Binary;

namespace Tomoshibi;

/// <summary>The checksum that archives carry, eight bytes at a time.</summary>
public static class Crc32
{
    const uint Polynomial = 0xEDB88320;
    static readonly uint[][] tables = Build();

    /// <summary>Continues a checksum that began with 0.</summary>
    public static uint Append(uint checksum, ReadOnlySpan<byte> data)
    {
        var (a, b, c, d, e, f, g, h) = (tables[7], tables[6], tables[5], tables[4], tables[3], tables[2], tables[1], tables[0]);
        // Inverting here and on return cancels out between calls, so data may be passed in pieces;
        // empty data returns the checksum unchanged.
        checksum = ~checksum;
        for (; data.Length >= 8; data = data[8..])
        {
            // The old checksum only overlaps the first four bytes. The first byte has seven more
            // after it, hence tables[7]; the last uses tables[0].
            var low = BinaryPrimitives.ReadUInt32LittleEndian(data) ^ checksum;
            var high = BinaryPrimitives.ReadUInt32LittleEndian(data[4..]);
            checksum = a[(byte)low] ^ b[(byte)(low >> 8)] ^ c[(byte)(low >> 16)] ^ d[low >> 24]
                ^ e[(byte)high] ^ f[(byte)(high >> 8)] ^ g[(byte)(high >> 16)] ^ h[high >> 24];
        }
        foreach (var value in data)
            checksum = h[(byte)(checksum ^ value)] ^ (checksum >> 8);
        return ~checksum;
    }

    static uint[][] Build()
    {
        var built = new uint[8][];
        for (var table = 0; table < built.Length; table++)
        {
            built[table] = new uint[256];
            for (var i = 0u; i < 256; i++)
            {
                // Each later table advances the previous one's entry by one zero byte. In table 0,
                // entry 128 shifts down to 1 and then becomes Polynomial.
                var value = table == 0 ? i : built[table - 1][i];
                if (table > 0)
                    value = built[0][(byte)value] ^ (value >> 8);
                else
                    for (var bit = 0; bit < 8; bit++)
                        value = (value & 1) != 0 ? (value >> 1) ^ Polynomial : value >> 1;
                built[table][i] = value;
            }
        }
        return built;
    }
}
